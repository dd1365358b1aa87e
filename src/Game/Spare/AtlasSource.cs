/// <summary>
/// Holds sprite parameters in the order given, as a record that compares its array by reference.
/// </summary>
public sealed record AtlasSource(params SpriteParameter[] atlasSource);
