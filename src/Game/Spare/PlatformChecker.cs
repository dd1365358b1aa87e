/// <summary>Tells which client runs.</summary>
public sealed class PlatformChecker : Component
{
    public readonly SceneEvent _OnAndroidPlatformEvent = new(),
        _OnIOSPlatformEvent = new(),
        _OnWindowsPlatformEvent = new();

    /// <summary>
    /// Only the code "pc" counts as Windows; any other code raises the Android event.
    /// </summary>
    protected override void Started() => (RpcRequester.PlatformCode == "pc" ? _OnWindowsPlatformEvent : _OnAndroidPlatformEvent).Raise();
}
