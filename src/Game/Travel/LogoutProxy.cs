/// <summary>Ends the player's stay: by wish, or because the server says so.</summary>
public sealed class LogoutProxy : MonoSingleton<LogoutProxy>
{
    const string Address = "/api/auth/logout";

    public required RpcRequester _RpcRequester { get; init; }

    bool _IsLogout
    {
        get => _RpcRequester.Leaving is not null;
        set => _RpcRequester.Leaving = value ? Address : null;
    }

    /// <summary>Nobody is signed out by a slip of the hand.</summary>
    public void Ask() =>
        WindowManager.Instance.Confirm(
            Refusals.Text("lobby.signOut"),
            Refusals.Text("settings.signOut"),
            Refusals.Text("b017"),
            LogoutToBoot
        );

    public void LogoutToBoot() => Logout(static () => CallerProxy.Instance.Analysis("/"));

    public void Logout(Action runEvent)
    {
        if (_IsLogout)
            return;
        _IsLogout = true;
        var isOut = false;
        _RpcRequester.Request(
            Address,
            [],
            reply =>
            {
                isOut = true;
                WebRequesterForToken.StoreTokens(reply);
                PlayerProxy.Instance.AlreadyLogin = false;
                PlayerProxy.Instance.FBLogOut();
                runEvent();
            },
            static error => WindowManager.Instance.Alert(error.Message),
            finished: () => _IsLogout = isOut
        );
    }

    public void LogoutToBootByKick() => RpcRequester.ShowErrorAndGoToExitRoom("a039", true);
}
