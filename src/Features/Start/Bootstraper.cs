/// <summary>
/// Takes the game from its first picture to the lobby, or back to the seat that the player still holds. Each step is begun
/// by an event and ended by a call of the one who did the work.
/// </summary>
public sealed class Bootstraper : Component
{
    /// <summary>News and push messages are a comfort: nobody is kept waiting longer for them.</summary>
    const double Patience = 6;

    public required RpcRequester _requester { get; init; }

    public readonly SceneEvent _OnGetCountryCode = new();
    public readonly SceneEvent _OnGateList = new();

    /// <summary>With the kind of server.</summary>
    public readonly StringEvent _OnSharedInformation = new();

    public readonly SceneEvent _OnInit = new();
    public readonly SceneEvent _OnInitStart = new();
    public readonly SceneEvent _OnWaitGoToLobby = new();
    public readonly SceneEvent _OnSavePushToken = new();
    public readonly SceneEvent _OnSaveTopic = new();
    public readonly SceneEvent _OnGoToLobby = new();
    public readonly SceneEvent _MachinEntry = new();
    public readonly SceneEvent _OnTableRoomEntry = new();
    public readonly SceneEvent _OnFishMachineEntry = new();
    public readonly DictionaryEvent _OnLastWinDataEvent = new();
    public readonly SceneEvent _OnFirstLogin = new();
    public readonly SceneEvent _OnAlreadyLogin = new();

    /// <summary>With the terms' address and the way of signing in.</summary>
    public readonly StringStringEvent _OnNeedToAgree = new();

    public readonly SceneEvent _OnNoWaitGoToLobby = new();
    public readonly SceneEvent _OnLobbyLoginEvent = new();

    readonly RoutineSlot _boot,
        _login;
    bool _IsInit,
        _IsCheckCountry,
        _IsNotMaintain,
        _IsStart,
        _IsLogin,
        _IsFBLogin,
        _IsLineLogin,
        _IsAppleLogin,
        _IsSelectLogin;

    public Bootstraper() => (_boot, _login) = (new RoutineSlot(this), new RoutineSlot(this));

    CheckVertivication _CheckVertivication => field ??= Get<CheckVertivication>()!;

    static SharedInformationProxy Shared => SharedInformationProxy.Instance;

    static PlayerProxy Player => PlayerProxy.Instance;

    public void IsCheckCountry() => _IsCheckCountry = true;

    public void IsStart() => _IsStart = true;

    public void IsNotMaintain() => _IsNotMaintain = true;

    public void IsInit() => _IsInit = true;

    public void IsSelectLogin() => _IsSelectLogin = true;

    public void IsLogin() => _IsLogin = true;

    public void IsFBLogin() => _IsFBLogin = true;

    public void IsLineLogin() => _IsLineLogin = true;

    public void IsAppleLogin() => _IsAppleLogin = true;

    /// <summary>The server and its packages are chosen before anything waits for them.</summary>
    public void IsGateSelect() { }

    public void IsBundleSelect() { }

    protected override void Started() => ReStart();

    /// <summary>Goes through all steps again. Those that are done are not waited for.</summary>
    public void ReStart() => _boot.Replace(Boot());

    public void GameReBoot() => SystemProxy.GotoBoot();

    /// <summary>Shows what there is to read before the lobby.</summary>
    public void LobbyLoginDirectly() => _OnWaitGoToLobby.Raise();

    /// <summary>Tells the platform that the player comes, and learns where the player was.</summary>
    public void LobbyLogin()
    {
        var body = new Dictionary<string, object?> { ["mobileModel"] = World.Device.Model, ["osVersion"] = World.Device.OsVersion };
        if (SystemProxy.Instance.IpAddr is { Length: > 0 } address)
            body["ip"] = address;
        _requester.Request("/api/lobby/login", body, TakeLobbyLogin, error => AskAgain(error.Message), lost: why => AskAgain(why.Message));
    }

    /// <summary>To the lobby, or to the game in which the player still sits.</summary>
    public void BootGoToWhere()
    {
        if (Player.onlineStatus is "lobby" or "offline" or "" or null)
        {
            var seat = Player._PlayerMachineInfo;
            (seat.GameId, seat.TableId, seat.Number, seat.SeatNumber) = ("", "", 0, 0);
            _OnGoToLobby.Raise();
            return;
        }

        switch (Player.GetGameType)
        {
            case 0:
                _MachinEntry.Raise();
                break;
            case 1:
                _OnTableRoomEntry.Raise();
                break;
            case 2:
                _OnFishMachineEntry.Raise();
                break;
            default:
                _OnGoToLobby.Raise();
                break;
        }
    }

    /// <summary>Forgets how the player signed in, and asks again.</summary>
    public void RemoveLogin()
    {
        _IsAppleLogin = _IsSelectLogin = _IsLogin = _IsFBLogin = Player.AlreadyLogin = false;
        if (Shared.LoginType == "fb")
            FacebookProxy.Instance.LogOut();
        Shared.LoginType = "";
        if (_login.IsRunning || !_boot.IsRunning)
            _login.Replace(_LoginAccount());
    }

    public void CancelFBLogin() => RemoveLogin();

    public void CancelAppleLogin() => RemoveLogin();

    public void CancelFBBind() => Player.FBLogOut();

    /// <summary>Of a link that was not made nothing is left.</summary>
    public void CancelAppleBind() { }

    IEnumerator<Wait> Boot()
    {
        _OnGetCountryCode.Raise();
        yield return Wait.Until(() => _IsCheckCountry);
        Shared.RpcServerString = AssetBundleUrl.Bundle = "prod";
        _OnGateList.Raise();
        yield return Wait.Until(() => _IsStart);
        _OnSharedInformation.Raise(Shared.RpcServerString);
        yield return Wait.Until(() => _IsNotMaintain);
        if (SocketDataBaseProxy.IsExist() && Shared.CommunityServer.Length > 0)
        {
            SocketDataBaseProxy.Instance.IsSocketIOReady = false;
            SocketDataBaseProxy.Instance.Initialized();
            yield return Patiently(static () => SocketDataBaseProxy.Instance.IsDecided);
        }

        _OnInit.Raise();
        yield return Wait.Until(() => _IsInit);
        (Player.AlreadyLogin ? _OnAlreadyLogin : _OnFirstLogin).Raise();
        yield return Wait.Until(() => _IsSelectLogin);
        _login.Replace(_LoginAccount());
    }

    IEnumerator<Wait> _LoginAccount()
    {
        yield return Wait.Until(() => _IsSelectLogin);
        if (!Player.AlreadyLogin)
        {
            switch (Shared.LoginType)
            {
                case "fb":
                    _IsFBLogin = false;
                    yield return Wait.Until(static () => FacebookProxy.Instance.IsInitializeFB());
                    FacebookProxy.Instance.Login(CancelFBBind);
                    yield return Wait.Until(() => _IsFBLogin);
                    break;
                case "line":
                    _IsLineLogin = false;
                    yield return Wait.Until(() => _IsLineLogin);
                    break;
                case "apple":
                    _IsAppleLogin = false;
                    AppleLoginProxy.Instance.SignInWithApple();
                    yield return Wait.Until(() => _IsAppleLogin);
                    break;
            }
        }

        yield return Wait.Until(() => _IsLogin);
        _OnSavePushToken.Raise();
        yield return Patiently(static () => FirebaseProxy.Instance.IsSavePushToken);
        _OnSaveTopic.Raise();
        yield return Patiently(static () => FirebaseProxy.Instance.IsInitEnd);
        _OnInitStart.Raise();
    }

    void TakeLobbyLogin(Dictionary<string, object?> reply)
    {
        _CheckVertivication.isNeedToAgree = reply.Flag("isNeedToAgree");
        Player.onlineStatus = reply.Text("onlineStatus");
        var place = Array.IndexOf(["slot", "bet", "fish"], reply.Text("onlineType"));
        if (place < 0)
            Player.onlineStatus = "lobby";
        else
            Player.GetGameType = place;
        if (place == 1 && reply.Map("lastWin") is { } lastWin)
            _OnLastWinDataEvent.Raise(lastWin);
        Player.SetTopics(reply);
        // The last visit's server may have had another address; the profile brings the picture anew.
        Player.Pic = "";
        AppsFlyerProxy.Instance.AppFlyerEvent("af_login", "af_vip_level", Player.Vip);
        _OnLobbyLoginEvent.Raise();
        Run(_LoginProcess(reply.Text("useRegulationsUrl")));
    }

    /// <summary>Terms to agree to and news to read come before the lobby.</summary>
    IEnumerator<Wait> _LoginProcess(string url)
    {
        if (_CheckVertivication.isNeedToAgree)
            _OnNeedToAgree.Raise(url, "playnow");
        yield return Wait.Until(() => !_CheckVertivication.isNeedToAgree);
        if (_CheckVertivication.IsShowAnnouncement)
            LobbyLoginDirectly();
        yield return Wait.Until(() => !_CheckVertivication.IsShowAnnouncement);
        Player.PlayerRedDotData.chatRoom = false;
        Player.AlreadyLogin = true;
        _OnNoWaitGoToLobby.Raise();
    }

    void AskAgain(string why) => WindowManager.Instance.Alert(why, Wording.Of("b011"), LobbyLogin);

    static Wait Patiently(Func<bool> ready)
    {
        var end = Clock.Real + Patience;
        return Wait.Until(() => ready() || Clock.Real > end);
    }
}
