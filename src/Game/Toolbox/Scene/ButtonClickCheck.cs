/// <summary>Tells once when a press has lasted long enough.</summary>
public sealed class ButtonClickCheck : Component, IFrame
{
    public float Ping;
    public readonly SceneEvent _OnLongPress = new();

    double _since;
    bool _isPressed;

    public void LongPress(bool start)
    {
        _isPressed = start;
        _since = Clock.Now;
    }

    public void EachFrame()
    {
        if (!_isPressed || Ping <= 0 || Clock.Now - _since <= Ping)
            return;
        _isPressed = false;
        _OnLongPress.Raise();
    }
}
