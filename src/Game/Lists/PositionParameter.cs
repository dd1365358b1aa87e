/// <summary>Places on the screen by name.</summary>
public sealed class PositionParameter
{
    public readonly record struct ObjPosition(string Key, SceneObject Position);

    public ObjPosition[] _ObjPosition { get; init; } = [];

    /// <summary>
    /// Without such a row Find gives an empty struct, so the result is null.
    /// </summary>
    public SceneObject? GetRect(string key) => Array.Find(_ObjPosition, row => row.Key == key).Position;
}
