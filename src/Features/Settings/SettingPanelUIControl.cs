/// <summary>What the settings change with the servers, and where they lead out of the game.</summary>
public sealed class SettingPanelUIControl : Component
{
    public required RpcRequester RpcRequester { get; init; }

    public WebAddressPathParameter WebAddressPathParameter { get; init; } = Servers.Pages;

    public readonly SceneEvent _OpenSettingPanel = new(),
        _CloseSettingPanel = new(),
        OpenMultiLanguageChoose = new();

    public readonly SceneEvent OpenAudio = new(),
        CloseAudio = new(),
        AudioResult = new();

    /// <summary>How the switch for notices is to stand, and that it stands otherwise than before.</summary>
    public readonly SceneEvent OpenNotification = new(),
        CloseNotification = new(),
        NotificationResult = new();

    /// <summary>Whether the account is one of the social network's.</summary>
    public readonly SceneEvent IsConnectFB = new(),
        NotConnectFB = new(),
        OpenDisConnectComfirm = new();

    /// <summary>With what is to be asked before the account is linked.</summary>
    public readonly StringEvent OpenConnectComfirm = new();

    public readonly StringEvent PlayerUID = new();

    /// <summary>With the address of the terms in the player's language.</summary>
    public readonly StringEvent _OpenTermsofServices = new();

    static PlayerProxy Player => PlayerProxy.Instance;

    static SharedInformationProxy Shared => SharedInformationProxy.Instance;

    Ask Notices => field ??= new(RpcRequester, "setting.switchNotification") { Refusing = Refusing.InPassing, IsRenewed = true };

    public void OpenSettingPanel()
    {
        OpenMultiLanguageChoose.Raise();
        _OpenSettingPanel.Raise();
        PlayerUID.Raise(Player.Id);
        if (Player.class1 is 0 or 1)
            (Player.class1 == 1 ? IsConnectFB : NotConnectFB).Raise();
    }

    public void CloseSettingPanel() => _CloseSettingPanel.Raise();

    /// <summary>What the server refuses is switched back.</summary>
    public void SwitchNotificationButton()
    {
        if (Player.isPush is not (0 or 1))
            return;
        Player.isPush = 1 - Player.isPush;
        var wanted = Player.isPush;
        Notices.Send(new() { ["isPush"] = $"{wanted}" }, refused: _ =>
        {
            Player.isPush = 1 - wanted;
            NotificationResult.Raise();
        });
        NotificationResult.Raise();
    }

    public void NotificationButtonState(int value) => Tell(value, OpenNotification, CloseNotification);

    public void SwitchAudioButton()
    {
        Shared.IsMusic = Shared.IsMusic == 1 ? 0 : 1;
        AudioResult.Raise();
    }

    public void AudioButtonState(int value) => Tell(value, OpenAudio, CloseAudio);

    public void ConnectFBOrNot(string key)
    {
        if (Player.class1 == 0)
            OpenConnectComfirm.Raise(key);
        else if (Player.class1 == 1)
            OpenDisConnectComfirm.Raise();
    }

    public void ClickRateNow()
    {
        if (AppsFlyerProxy.IsExist())
            AppsFlyerProxy.Instance.AppFlyerEvent("af_rating");
        Open("StorePage");
    }

    public void OpenFaceBookMessager() => Open("FacebookMessager");

    public void OpenFaceBookFanPage() => Open("FacebookFanPage");

    public void OpenTermsofServices()
    {
        if (AddressOf("TermsofServices") is { Length: > 0 } address)
            _OpenTermsofServices.Raise(address);
    }

    public void ReStartGame() =>
        WindowManager.Instance.Confirm(
            Refusals.Text("settings.restartAsk"),
            Refusals.Text("settings.restart"),
            Refusals.Text("b017"),
            static () => CallerProxy.Instance.Analysis("/")
        );

    static void Tell(int value, SceneEvent on, SceneEvent off)
    {
        if (value is 0 or 1)
            (value == 1 ? on : off).Raise();
    }

    void Open(string page)
    {
        if (AddressOf(page) is { Length: > 0 } address)
            PageReader.Open(address);
    }

    /// <summary>Empty for a page that is not there.</summary>
    string AddressOf(string page) =>
        WebAddressPathParameter.GetAddress(page) is { Length: > 0 } address ? $"{address}&lang={SystemProxy.Instance.LanguageCode}" : "";
}
