/// <summary>Signing in with the device maker's own account, on devices that have such a service.</summary>
public interface IAppleService
{
    /// <summary>Asks for the player's name and mail address too. Without a credential the login failed; the answer comes on the game's thread.</summary>
    void LogIn(Action<AppleCredential?> done);
}

/// <summary>Who the player is to the device's maker. A stored password brings the user alone.</summary>
public sealed record AppleCredential(string User, string? AuthorizationCode = null, string? IdentityToken = null);

/// <summary>Signs the player in with the device maker's account, and keeps what the game's servers want to see of it.</summary>
public sealed class AppleLoginProxy : MonoSingleton<AppleLoginProxy>
{
    public readonly SceneEvent OnLoginEvent = new();
    public readonly SceneEvent OnErrorEvent = new();

    /// <summary>Whether this device has the service.</summary>
    public readonly BoolEvent OnSupportEvent = new();

    /// <summary>A build for such a device puts its service here before its first scene. The own server plays one.</summary>
    public static IAppleService? Service
    {
        get => field ?? (PlayNetwork.IsThere ? new PlayNetwork() : null);
        set;
    }

    /// <summary>What the last sign-in has brought.</summary>
    public readonly record struct AppleSingInData(string userId, string authorizationCode, string identityToken);

    AppleSingInData appleSingInData = new("", "", "");

    public string UserId => appleSingInData.userId;

    public string AuthorizationCode => appleSingInData.authorizationCode;

    public string IdentityToken => appleSingInData.identityToken;

    protected override void Started() => OnSupportEvent.Raise(Service is not null);

    public void SignInWithApple()
    {
        if (Service is null)
            OnErrorEvent.Raise();
        else
            Service.LogIn(Take);
    }

    void Take(AppleCredential? credential)
    {
        if (!this.Exists())
            return;
        if (credential is null)
        {
            OnErrorEvent.Raise();
            return;
        }

        appleSingInData = new(
            credential.User,
            credential.AuthorizationCode ?? AuthorizationCode,
            credential.IdentityToken ?? IdentityToken
        );
        Debug.Log(SetupAppleData(credential));
        OnLoginEvent.Raise();
    }

    /// <summary>What came, for the log: never what opens the account.</summary>
    public static string SetupAppleData(AppleCredential credential) =>
        credential is { AuthorizationCode: null, IdentityToken: null }
            ? $"A stored password of {credential.User}"
            : $"An account of {credential.User}, with a code of {credential.AuthorizationCode?.Length ?? 0} bytes and a token of {credential.IdentityToken?.Length ?? 0}";
}
