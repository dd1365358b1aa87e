/// <summary>Tells which client runs. What is no Windows counts as a phone, as it does for the servers.</summary>
public sealed class PlatformChecker : Component
{
    public readonly SceneEvent _OnAndroidPlatformEvent = new(),
        _OnIOSPlatformEvent = new(),
        _OnWindowsPlatformEvent = new();

    protected override void Started() => (RpcRequester.PlatformCode == "pc" ? _OnWindowsPlatformEvent : _OnAndroidPlatformEvent).Raise();
}
