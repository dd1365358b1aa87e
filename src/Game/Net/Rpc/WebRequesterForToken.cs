/// <summary>Renews the player's token: one renewal at a time, for all who wait.</summary>
public sealed class WebRequesterForToken : Component
{
    const string _method = "/api/auth/refresh";

    public readonly ErrorEvent _OnError = new();
    public readonly SceneEvent _OnErrorReLoad = new();
    public readonly SceneEvent _OnFinishUpdate = new();

    /// <summary>Both silent: a reply with tokens is shown to nobody, and whoever waits hears the end by himself.</summary>
    public readonly StringEvent _OnText = new();
    public readonly SceneEvent _OnStop = new();

    readonly List<(Action<bool> Done, bool IsQuiet)> _waiting = [];
    HttpTransfer? _transfer;
    bool _isGameToken;
    bool _wasRefused;
    int _askedInVain;

    /// <summary>By the player, not only by what the game asks of its own accord.</summary>
    bool IsAwaited => !_waiting.TrueForAll(static one => one.IsQuiet);

    /// <summary>A question for new tokens is on its way.</summary>
    public bool IsRequesting => _transfer is { IsDone: false, IsReleased: false };

    protected override void Destroyed() => _transfer?.Dispose();

    /// <summary>Nobody waits for new tokens any more.</summary>
    public void StopRequest()
    {
        _transfer?.Dispose();
        End(false);
    }

    /// <summary>Tells whether there is a new token. When there is none, the player is already on the way elsewhere.</summary>
    /// <param name="isQuiet">The player has asked for nothing: if there is no answer, he isn't told.</param>
    public void UpdateToken(bool isGameToken, bool isQuiet, Action<bool> done)
    {
        _waiting.Add((done, isQuiet));
        if (_waiting.Count > 1)
            return;
        (_isGameToken, _wasRefused, _askedInVain) = (isGameToken, false, 0);
        Send();
    }

    void Send()
    {
        var address =
            _isGameToken && PlayerProxy.IsExist() && PlayerProxy.Instance.GameEndPoint is { Length: > 0 } game ? game
            : RpcRequester.GetUrl() is { Length: > 0 } platform ? platform
            : Servers.Boot.GetRpcUri();
        var url = RpcRequester.Join(address, _method) + RpcRequester.Query(null, RpcRequester.NextId(), withAddress: false);
        _transfer = World.Http.Send(
            new HttpRequest(url)
            {
                Method = "POST",
                Body = MessagePackText.Write(
                    JsonText.Write(new Dictionary<string, object?> { ["refreshToken"] = SystemProxy.Instance._RefreshToken })
                ),
                Headers = RpcRequester.Headers(isGameToken: false),
                Patience = World.Of<RepeatedCalls>().AreSafeAt(url) ? Get<WebRequester>()!.Patience : 0,
            },
            transfer =>
            {
                if (transfer.IsConnectionError)
                    Lose(transfer);
                else
                    Take(transfer);
            }
        );
    }

    void Take(HttpTransfer transfer)
    {
        if (!MessagePackText.TryRead(transfer.Bytes, out var value) || value is not Dictionary<string, object?> reply)
        {
            Lose(transfer);
            return;
        }

        World.Of<RepeatedCalls>().Hear(transfer);
        var code = reply.Text("code");
        switch (code)
        {
            case "200":
            case not ("405" or "010.001" or "418") when reply.Text("zelkToken").Length > 0:
                // Without another one, the token that was sent serves again.
                if (!reply.Has("refreshToken"))
                    reply.Remove("refreshToken");
                StoreTokens(reply);
                _OnFinishUpdate.Raise();
                End(true);
                return;
            case "405":
                End(false);
                WindowManager.Instance.Alert(Wording.Of("relaunch"), static () =>
                {
                    AccountWipe.Run();
                    SystemProxy.GotoBoot();
                });
                return;
            case "010.001":
                End(false);
                SystemProxy.Instance.DeleteServiceToken();
                Singles.Find<IGuide>()!.Analysis("/");
                return;
            case "418":
                End(false);
                if (PlayerProxy.IsExist())
                    PlayerProxy.Instance.AlreadyLogin = false;
                RpcRequester.ShowErrorAndGoToExitRoom(WebRequester.ErrorOf(transfer), "01008", true);
                return;
            case var _ when _wasRefused:
                End(false);
                SignInAgain(code);
                return;
            default:
                _wasRefused = true;
                AskAgain(new ErrorInfo { Code = code, Message = reply.Text("message") });
                return;
        }
    }

    /// <summary>Takes over the tokens of a reply that brings some.</summary>
    public static void StoreTokens(Dictionary<string, object?> reply)
    {
        var system = SystemProxy.Instance;
        if (reply.ContainsKey("zelkToken"))
            system._ZelkToken = reply.Text("zelkToken");
        if (reply.ContainsKey("refreshToken"))
            system._RefreshToken = reply.Text("refreshToken");
        if (reply.Has("expiresIn"))
            system.ExpireTime = (float)Clock.Real + (float)reply.Number("expiresIn");
    }

    /// <summary>Takes over new tokens from the headers of any reply.</summary>
    public static void TakeTokens(HttpTransfer transfer)
    {
        var system = SystemProxy.Instance;
        if (transfer.ReplyHeaders.GetValueOrDefault("zelkToken") is { Length: > 0 } token)
        {
            system._ZelkToken = token;
            system.ExpireTime = (float)World.Current.Clock.Real + system.TokenExpireEachTime;
        }

        if (transfer.ReplyHeaders.GetValueOrDefault("gameToken") is { Length: > 0 } gameToken)
            system._ZelkGameToken = gameToken;
    }

    /// <summary>The token that was sent may serve only once, and at some servers nobody knows whether it has.</summary>
    void Lose(HttpTransfer transfer)
    {
        var error = WebRequester.ErrorOf(transfer);
        if (World.Of<RepeatedCalls>().MayGoOutAgain(transfer, _method))
        {
            AskAgain(error);
            return;
        }

        SystemProxy.Instance._RefreshToken = "";
        _OnError.Raise(error);
        var isAwaited = IsAwaited;
        End(false);
        if (isAwaited)
            SignInAgain(error.Code);
    }

    static void SignInAgain(string code)
    {
        SystemProxy.Instance.DeleteServiceToken();
        RpcRequester.ShowErrorAndGoToExitRoom(new ErrorInfo { Code = code }, "loginAgain", true);
    }

    /// <summary>Nobody is let go until the player has answered, so that no request is lost.</summary>
    void AskAgain(ErrorInfo error)
    {
        _OnError.Raise(error);
        if (!IsAwaited)
        {
            End(false);
            return;
        }

        var isReachable = World.Http.IsReachable;
        HeldCalls.Ask(WebRequester.TextOf(error), ++_askedInVain, GoOn, () => End(false));

        void GoOn()
        {
            if (isReachable && _OnErrorReLoad.StoredCount == 0)
            {
                Send();
                return;
            }

            End(false);
            if (isReachable)
                _OnErrorReLoad.Raise();
            else
                SystemProxy.GotoBoot();
        }
    }

    void End(bool isRenewed)
    {
        var waiting = _waiting.ToArray();
        _waiting.Clear();
        foreach (var (done, _) in waiting)
            done(isRenewed);
    }
}
