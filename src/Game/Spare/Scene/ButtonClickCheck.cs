public class CameraEvent : SceneEvent<Camera>;

/// <summary>Tells once when a press has lasted long enough, and through which eye something is looked for meanwhile.</summary>
public sealed class ButtonClickCheck : Component, IFrame
{
    public float Ping;
    public Camera _mainCamera;
    public readonly SceneEvent _OnLongPress = new();
    public readonly CameraEvent _OnCameraEvent = new();

    /// <summary>When the press began; null while there is none.</summary>
    double? LastTime;

    bool IsSelectStart;

    public void LongPress(bool start)
    {
        if (start)
            Debug.Log("==>長按開始");
        else if (LastTime is not null)
            Debug.Log("==>長按取消");
        LastTime = start ? Clock.Now : null;
    }

    /// <summary>Has the camera told in each frame, to whoever looks for what the player means.</summary>
    public void CheckTarget(bool start) => IsSelectStart = start;

    public void EachFrame()
    {
        if (Ping > 0 && Clock.Now - LastTime > Ping)
        {
            LastTime = null;
            Debug.Log("==>長按觸發");
            _OnLongPress.Raise();
        }

        if (IsSelectStart)
            _OnCameraEvent.Raise(_mainCamera);
    }
}
