/// <summary>Ends the player's stay: by wish, or because the server says so.</summary>
public sealed class LogoutProxy : MonoSingleton<LogoutProxy>
{
    const string Address = "/api/auth/logout";

    /// <summary>What follows once the player is signed out.</summary>
    public delegate void RunLogoutEvent();

    public required RpcRequester _RpcRequester { get; init; }

    SceneObject Waiting => field ??= WaitPanel.Build(Owner);

    /// <summary>
    /// The question that ends the stay, while it is answered. The player presses nothing else until then: anywhere else he would hear that
    /// somebody has taken his account.
    /// </summary>
    public string? Leaving
    {
        get => _RpcRequester.Leaving;
        set => Waiting.Active = (_RpcRequester.Leaving = value) is not null;
    }

    /// <summary>Whoever sits at a game leaves it first, as at its door. That leads back here.</summary>
    public void LogoutToBoot()
    {
        var door = Singles.Find<IWayOut>();
        if (door is null)
            Logout(Restart);
        else if (!door.LeaveFor("/", isSure: true))
            // Without a seat he can't stay, whatever the server says.
            Logout(Restart, Restart);
    }

    /// <summary>The player was sent away while nothing could be told him where he was.</summary>
    public static void LogoutToBootByKick() => RpcRequester.ShowErrorAndGoToExitRoom("a039", true);

    static void Restart() => CallerProxy.Instance.Analysis("/");

    /// <param name="refused">Follows when the player has read why he is still signed in.</param>
    public void Logout(RunLogoutEvent runEvent, Action? refused = null)
    {
        if (Leaving is not null)
            return;
        Leaving = Address;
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
            error =>
            {
                error.Log();
                WindowManager.Instance.Alert(error.Message, refused);
            },
            finished: () => Leaving = isOut ? Address : null,
            lost: why => WindowManager.Instance.Alert(why.Message, refused)
        );
    }
}
