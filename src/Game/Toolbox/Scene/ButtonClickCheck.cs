public class CameraEvent : SceneEvent<Camera>;

/// <summary>Tells once when a press has lasted long enough, and through which eye something is looked for meanwhile.</summary>
public sealed class ButtonClickCheck : Component, IFrame
{
    public float Ping;
    public Camera _mainCamera;
    public readonly SceneEvent _OnLongPress = new();
    public readonly CameraEvent _OnCameraEvent = new();

    double _since;
    bool _isPressed,
        _isSelecting;

    public void LongPress(bool start)
    {
        _isPressed = start;
        _since = Clock.Now;
    }

    /// <summary>Has the camera told in each frame, to whoever looks for what the player means.</summary>
    public void CheckTarget(bool start) => _isSelecting = start;

    public void EachFrame()
    {
        if (_isPressed && Ping > 0 && Clock.Now - _since > Ping)
        {
            _isPressed = false;
            _OnLongPress.Raise();
        }

        if (_isSelecting)
            _OnCameraEvent.Raise(_mainCamera);
    }
}
