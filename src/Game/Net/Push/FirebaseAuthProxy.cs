/// <summary>
/// Follows who is signed in with the sign-in service, so that adverts can be told from chance. This machine has no such
/// service: whoever has one tells of its users here.
/// </summary>
public sealed class FirebaseAuthProxy : MonoSingletonDontDestroyOnLoad<FirebaseAuthProxy>
{
    string? _user;

    /// <param name="user">The user's number with the service; null after signing out.</param>
    public void AuthStateChanged(string? user, string email = "")
    {
        if (user == _user)
            return;
        _user = user;
        if (user is null)
            Debug.LogError("[Error] FirebaseAuthProxy can't signedIn ");
        else if (email.Length == 0)
            Debug.LogError("[Error] FirebaseAuthProxy AuthStateChanged user email is empty ");
        else
            EventJournal.Write("analytics", "conversion", ["known by mail"]);
    }
}
