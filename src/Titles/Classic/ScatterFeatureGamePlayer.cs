using SlotModule;

/// <summary>Celebrates the games that scatters have brought, and leads into them.</summary>
public sealed class ScatterFeatureGamePlayer : FeatureGamePlayer;
