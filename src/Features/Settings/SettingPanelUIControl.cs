/// <summary>What the settings change with the servers, and where they lead out of the game.</summary>
public sealed partial class SettingPanelUIControl : Component
{
    /// <summary>
    /// Has to be set when the component is made, since the switch for notices sends its wish
    /// through it.
    /// </summary>
    public required RpcRequester RpcRequester { get; init; }

    public WebAddressPathParameter WebAddressPathParameter { get; init; } = Servers.Pages;

    public readonly SceneEvent _OpenSettingPanel = new(),
        _CloseSettingPanel = new(),
        OpenMultiLanguageChoose = new();

    /// <summary>How the switch for notices is to stand, and that it stands otherwise than before.</summary>
    public readonly SceneEvent OpenNotification = new(),
        CloseNotification = new(),
        NotificationResult = new();

    /// <summary>Whether the account is one of the social network's.</summary>
    public readonly SceneEvent IsConnectFB = new(),
        NotConnectFB = new(),
        OpenDisConnectComfirm = new();

    public readonly StringEvent PlayerUID = new();

    /// <summary>The knobs of the two switches, and how many seconds they slide.</summary>
    public SceneObject? AudioButton,
        NotificationButton;

    public float AudioSwitchDuration = 0.16f,
        NotificationDuration = 0.16f;

    /// <summary>
    /// Each knob has a slot of its own, so a slide of one does not make the other count as moving.
    /// </summary>
    readonly RoutineSlot _audio,
        _notification;

    public SettingPanelUIControl() => (_audio, _notification) = (new RoutineSlot(this), new RoutineSlot(this));

    public bool OnNotificationButtonMoving => _notification.IsRunning;

    static PlayerProxy Player => PlayerProxy.Instance;

    /// <summary>
    /// Made at first use and kept, because RpcRequester is set only after the constructor has run.
    /// </summary>
    Ask Notices => field ??= new(RpcRequester, "setting.switchNotification") { Refusing = Refusing.InPassing, IsRenewed = true };

    public void OpenSettingPanel()
    {
        OpenMultiLanguageChoose.Raise();
        _OpenSettingPanel.Raise();
        PlayerUID.Raise(Player.Id);
        // Any class1 other than 0 or 1 raises neither event.
        if (Player.class1 is 0 or 1)
            (Player.class1 == 1 ? IsConnectFB : NotConnectFB).Raise();
    }

    public void CloseSettingPanel() => _CloseSettingPanel.Raise();

    /// <summary>What the server refuses is switched back.</summary>
    public void SwitchNotificationButton()
    {
        // A press during the slide is dropped. So is one while isPush is neither 0 nor 1, because
        // 1 - isPush flips only between these two: 2 would become -1.
        if (OnNotificationButtonMoving || Player.isPush is not (0 or 1))
            return;
        // Changed before the server has answered, so whoever hears NotificationResult below
        // already reads the new state.
        Player.isPush = 1 - Player.isPush;
        // Back reckons from this copy and not from isPush: if 1 was asked for and refused, 0 is
        // restored whatever isPush holds by then.
        var wanted = Player.isPush;
        Notices.Send(new() { ["isPush"] = $"{wanted}" }, failed: Back);
        NotificationResult.Raise();

        void Back()
        {
            Player.isPush = 1 - wanted;
            NotificationResult.Raise();
        }
    }

    public void NotificationButtonState(int value) => Tell(value, OpenNotification, CloseNotification);

    /// <param name="EndPlace">Where the knob comes to rest, from the middle of its switch.</param>
    public void NotificationButtonPlace(float EndPlace) =>
        _notification.Replace(Slide(NotificationButton!, EndPlace, NotificationDuration));

    public void ClickRateNow()
    {
        // The rating is reported only where AppsFlyerProxy exists; the store page is asked for
        // either way.
        if (AppsFlyerProxy.IsExist())
            AppsFlyerProxy.Instance.AppFlyerEvent("af_rating");
        Open("StorePage");
    }

    public void OpenFaceBookFanPage() => Open("FacebookFanPage");

    public void ReStartGame() =>
        WindowManager.Instance.Confirm(Wording.Of("settings.restartAsk"), Wording.Of("settings.restart"), Wording.Of("b017"), static () =>
            CallerProxy.Instance.Analysis("/")
        );

    /// <summary>
    /// Moves the knob along X only; Y stays as it was at the start. From -20 to 20, a share of 0.25
    /// puts it at -20 + 40 * 0.25 = -10.
    /// </summary>
    static IEnumerator<Wait> Slide(SceneObject knob, float to, float duration)
    {
        var start = knob.AnchoredPosition;
        // A knob that is already in its place has nothing to wait for.
        if (start.X != to)
            yield return Wait.For(
                Motions.Over(duration, share => knob.AnchoredPosition = start with { X = start.X + (to - start.X) * share })
            );
        // Sets the exact end, since the sum above can miss it by rounding and the next slide
        // compares X with its goal for equality.
        knob.AnchoredPosition = start with { X = to };
    }

    static void Tell(int value, SceneEvent on, SceneEvent off)
    {
        // Other values raise nothing, so an unknown state is not shown as off.
        if (value is 0 or 1)
            (value == 1 ? on : off).Raise();
    }

    void Open(string page)
    {
        // A page without an address, null or empty, opens nothing and tells nobody.
        if (WebAddressPathParameter.GetSpokenAddress(page) is { Length: > 0 } address)
            PageReader.Open(address);
    }
}
