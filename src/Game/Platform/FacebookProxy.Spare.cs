using System.Security.Cryptography;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class FacebookProxy
{
    public string Id => Service.UserId is { Length: > 0 } id ? id : Web.fbId;

    /// <summary>For devices whose players may not be followed without their word.</summary>
    public void LoginLimited()
    {
        if (IsInitialized && !IsLoggedIn)
            Service.LogInLimited([Permissions[0]], RandomNumberGenerator.GetHexString(8, lowercase: true), Take);
    }

    public static void SetAdvertiserTrackingEnabled(bool isAllowed) => Service.IsTracking = isAllowed;

    // For developers: they say what has come of it, and no word of what it opens.

    public void LoginTest()
    {
        if (IsInitialized && !IsLoggedIn)
            Service.LogIn(Permissions, result => OnToken.Raise(WordsOf(result) ?? "Login is success"));
    }

    public void LoginTrackingPreference()
    {
        if (IsInitialized && !IsLoggedIn)
            Service.LogInLimited([], RandomNumberGenerator.GetHexString(8, lowercase: true), result =>
                OnToken.Raise(WordsOf(result) ?? "Limited login is success")
            );
    }

    public void LogoutTest()
    {
        FBLogOut();
        OnToken.Raise("FB is logout");
    }

    /// <summary>The player has left the network: nothing of him stays on this device.</summary>
    public void FBDisconnect() => AccountWipe.Run();
}
