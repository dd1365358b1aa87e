/// <summary>A key and what follows from it.</summary>
public sealed class KeyEvent
{
    public string key = "";
    public readonly SceneEvent _OnSceneEvent = new();
}
