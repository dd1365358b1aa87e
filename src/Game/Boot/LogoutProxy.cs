/// <summary>Ends the player's stay: by wish, or because the server says so.</summary>
public sealed class LogoutProxy : MonoSingleton<LogoutProxy>
{
    public required RpcRequester _RpcRequester { get; init; }

    /// <summary>
    /// True while a logout is under way, so a second press sends no second request.
    /// </summary>
    bool _IsLogout;

    public void LogoutToBoot() => Logout(static () => CallerProxy.Instance.Analysis("/"));

    /// <summary>
    /// Runs runEvent only after a successful reply, once tokens and login state are updated; an
    /// error shows an alert and leaves the player signed in here.
    /// </summary>
    public void Logout(Action runEvent)
    {
        if (_IsLogout) return;
        _IsLogout = true;
        _RpcRequester.Request("/api/auth/logout", [], reply =>
        {
            WebRequesterForToken.StoreTokens(reply);
            PlayerProxy.Instance.AlreadyLogin = false;
            PlayerProxy.Instance.FBLogOut();
            runEvent();
        }, static error => WindowManager.Instance.Alert(error.Message), finished: () => _IsLogout = false);
    }

    /// <summary>
    /// Sends no logout request of its own.
    /// </summary>
    public void LogoutToBootByKick() => RpcRequester.ShowErrorAndGoToExitRoom("a039", true);
}
