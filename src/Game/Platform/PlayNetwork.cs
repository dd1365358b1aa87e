/// <summary>
/// Where the server plays a network of players, it also takes this machine's word for who sits before it. Other servers could not
/// check that, and are not offered it.
/// </summary>
public sealed class PlayNetwork : IAppleService
{
    const string Word = "play";

    public static bool IsThere => FacebookProxy.baseWebLoginUrl.Length > 0;

    public void LogIn(Action<AppleCredential?> done) =>
        WindowManager.Instance.Confirm(
            Wording.Format("network.machine", Environment.UserName),
            Wording.Of("login.signIn"),
            Wording.Of("b017"),
            () => done(new(Environment.UserName, Word, Word)),
            () => done(null)
        );
}
