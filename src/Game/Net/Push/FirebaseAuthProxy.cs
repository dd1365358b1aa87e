/// <summary>A service with which players sign in, beside the game's own.</summary>
public interface IAuthService
{
    /// <summary>The player's number with the service, and his mail address; null while nobody is signed in.</summary>
    (string Id, string Email)? CurrentUser { get; }

    SceneEvent StateChanged { get; }
}

/// <summary>Follows who is signed in with the sign-in service, so that adverts can be told from chance.</summary>
public sealed class FirebaseAuthProxy : MonoSingletonDontDestroyOnLoad<FirebaseAuthProxy>
{
    IAuthService? auth;
    string? user;

    /// <summary>A build for a machine with such a service puts it here before its first scene.</summary>
    public static IAuthService? Service { get; set; }

    public void InitializeFirebase()
    {
        if (auth is not null || Service is null)
            return;
        auth = Service;
        auth.StateChanged.Add(AuthStateChanged);
        AuthStateChanged();
    }

    protected override void Destroyed()
    {
        auth?.StateChanged.Remove(AuthStateChanged);
        auth = null;
        base.Destroyed();
    }

    void AuthStateChanged()
    {
        var current = auth!.CurrentUser;
        if (current?.Id == user)
            return;
        user = current?.Id;
        if (current is not var (_, email))
            Debug.LogError("[Error] FirebaseAuthProxy can't signedIn ");
        else if (email.Length == 0)
            Debug.LogError("[Error] FirebaseAuthProxy AuthStateChanged user email is empty ");
        else
            EventJournal.Write("analytics", "conversion", ["known by mail"]);
    }
}
