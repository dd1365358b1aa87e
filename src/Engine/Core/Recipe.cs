namespace Zelk.Engine;

/// <summary>
/// Builds an object: its children, components, fields and wires. A scene, a list row, a window and an effect are
/// recipes; to copy one is to run its recipe again.
/// </summary>
public delegate void Recipe(SceneObject item);
