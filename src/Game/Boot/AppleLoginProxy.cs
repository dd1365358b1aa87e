/// <summary>Signing in with the device maker's own account, which this platform does not have.</summary>
public sealed class AppleLoginProxy : MonoSingleton<AppleLoginProxy>
{
    public readonly SceneEvent OnLoginEvent = new();
    public readonly SceneEvent OnErrorEvent = new();
    public readonly BoolEvent OnSupportEvent = new();

    public string UserId => "";

    public string AuthorizationCode => "";

    public string IdentityToken => "";

    protected override void Started() => OnSupportEvent.Raise(false);

    public void SignInWithApple() => OnErrorEvent.Raise();
}
