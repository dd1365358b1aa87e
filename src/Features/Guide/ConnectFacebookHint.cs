/*
 * Chooses one of four reminders to link an account and shows it in a single dialog. Build lays out
 * the dialog and wires its events; Begin runs at the start of the scene and picks a reminder by
 * visit count and chips. The Show methods check their conditions and leave a number in openIndex,
 * which OpenFaceBookHintIndex turns into an active view when the panel opens. Closing hides the
 * views and stamps each refusal that is set, and later checks measure the hours from that stamp.
 */
using Zelk.Sheets;

/// <summary>
/// Reminds a player to link his account: after a purchase, when he comes in, when he has run out of chips and when he holds
/// many. Who does not want to hear of it is left alone for a day.
/// </summary>
public sealed class ConnectFacebookHint : PanelProxy
{
    public sealed class ConnectFacebookData
    {
        public bool _isBootToLobbyHint;
        public long _BootToLobbyHintTimeStamp,
            _TooMuchHintTimeStamp;
        public bool _PlayerPressDontHintTooMuch,
            _PlayerPressDontHintBootToLobby;
    }

    sealed class Records : RecordKeeper<Records>
    {
        /// <summary>
        /// Loading and saving work on this one object, which is never replaced, so the reference
        /// that Created hands to _data stays valid.
        /// </summary>
        public readonly ConnectFacebookData Data = new();

        public override void _LoadData() => PlayerPrefsUtility.LoadDataOverwrite(Data);

        public override void _SaveData() => PlayerPrefsUtility.SaveData(Data);
    }

    /// <summary>How often this run of the program has brought the player into the lobby.</summary>
    sealed class Visit
    {
        /// <summary>
        /// Begin raises it ahead of its early returns, so a visit counts even when no reminder
        /// comes of it; the first is 1.
        /// </summary>
        public int Lobbies;
    }

    /// <summary>
    /// The hours are compared with &gt;=: at a limit of 24, a refused reminder stays away at 86,399
    /// seconds and may return at 86,400.
    /// </summary>
    public double BootToLobbyHintHoursLimit = 24,
        ChipLimit = 100_000,
        TooMuchHintHoursLimit = 24;

    /// <summary>With the chips that linking brings.</summary>
    public readonly IntEvent OnGetFBChip = new();

    public readonly SceneEvent FacebookLogin = new();

    ConnectFacebookData _data = null!;
    /// <summary>
    /// Index into Views of the reminder to open next, or -1 when none is chosen.
    /// </summary>
    int openIndex = -1;

    public required SceneObject BuyQuarvelHint { get; init; }

    public required SceneObject BootToLobbyHint { get; init; }

    public required SceneObject NotEnoughChipHint { get; init; }

    public required SceneObject TooMuchHint { get; init; }

    /// <summary>A purchase asks for the reminder.</summary>
    public bool isBuyQuarvelHint { get; set; }

    public bool isBootToLobbyHint
    {
        get => _data._isBootToLobbyHint;
        set => _data._isBootToLobbyHint = value;
    }

    public bool PlayerPressDontHintBootToLobby
    {
        get => _data._PlayerPressDontHintBootToLobby;
        set => _data._PlayerPressDontHintBootToLobby = value;
    }

    public long BootToLobbyHintTimeStamp
    {
        get => _data._BootToLobbyHintTimeStamp;
        set => _data._BootToLobbyHintTimeStamp = value;
    }

    public bool PlayerPressDontHintTooMuch
    {
        get => _data._PlayerPressDontHintTooMuch;
        set => _data._PlayerPressDontHintTooMuch = value;
    }

    public long TooMuchHintTimeStamp
    {
        get => _data._TooMuchHintTimeStamp;
        set => _data._TooMuchHintTimeStamp = value;
    }

    /// <summary>
    /// The order is a contract with the numbers passed to Show: 0 purchase, 1 arrival, 2 too few
    /// chips, 3 many chips.
    /// </summary>
    SceneObject[] Views => [BuyQuarvelHint, BootToLobbyHint, NotEnoughChipHint, TooMuchHint];

    static bool MayAsk => PlayerProxy.Instance.class1 == 0;

    /// <summary>Where no network is there, there is nothing to link.</summary>
    public static void Build(ScenePlaces places)
    {
        if (!FacebookProxy.IsThere)
            return;
        var managers = places.Managers;
        var dialog = Dialog.Build(places.Scene, "link.account", 680, 470);
        var panel = dialog.Panel;
        var (arrival, many) = (View("link.arrived"), View("link.many"));
        var hint = places
            .Scene.Child("Link hint")
            .Add(
                new ConnectFacebookHint
                {
                    BuyQuarvelHint = View("link.bought"),
                    BootToLobbyHint = arrival,
                    NotEnoughChipHint = View("link.few"),
                    TooMuchHint = many,
                    // Newcomers begin with a million.
                    ChipLimit = 5_000_000,
                }
            );
        Never(arrival).OnChange.To(hint, static (h, isOn) => h.PlayerPressDontHintBootToLobby = isOn);
        Never(many).OnChange.To(hint, static (h, isOn) => h.PlayerPressDontHintTooMuch = isOn);
        var gift = panel.Pill("🪙", 0, 0, 220);
        gift.Owner.Parent!.Active = false;
        hint.OnGetFBChip.To(gift, static (label, chips) => (label.Text, label.Owner.Parent!.Active) = ($"{chips:N0}", chips > 0));
        dialog.AddClose().OnClick.To(hint, static h => h.CloseAllFacebookHint());
        panel.Button("link.now", Tone.Green, 0, -84, 260, 62).OnClick.To(hint, static h => h.ClickFacebookLogin());
        // The view is chosen ahead of the dialog's opening; keep these two in this order.
        hint.OnOpenPanel.To(hint, static h => h.OpenFaceBookHintIndex());
        hint.OnOpenPanel.To(dialog, static d => d.Open());
        hint.OnClosePanel.To(dialog, static d => d.Close());
        // The login handlers are registered in the order they are needed: close the reminder, note
        // the place, then start the binding.
        hint.FacebookLogin.To(hint, static h => h.CloseAllFacebookHint());
        var account = hint.Owner.Add(new AccountBind { RpcRequester = managers.Requester });
        hint.FacebookLogin.To(hint, static h => PlayerProxy.Instance._ConnectFBPos = h.Owner);
        hint.FacebookLogin.To(account, static a => a.BindFaceBook());
        account.OnBindFB.To(static () => GuideFingerProxy.Instance.CheckFBTelPanel());
        managers.Visit.OnGetFbChip.To(hint, static (h, chips) => h.SetGetFBChip(chips));
        managers.Starter.OnStart.To(hint, static h => h.Begin());

        SceneObject View(string words)
        {
            // The views share one spot in the dialog, so they start inactive and only the chosen
            // one is switched on.
            var view = panel.Child(words).At(0, 60, 580, 130);
            view.Child("Text").At(0, 20, 580, 90).Write("", Styles.Reading.Sized(20)).Speak(words);
            view.Active = false;
            return view;
        }

        static Toggle Never(SceneObject view)
        {
            view.Child("Never").At(60, -222, 300, 30).Write("", Styles.Left.Sized(16)).Speak("link.never");
            return view.Switch(-142, -222);
        }
    }

    public void ShowLobbyFacebookHint()
    {
        if (isBootToLobbyHint)
            ShowBootToLobbyHint();
        else
            ShowTooMuchHint();
    }

    public void ShowBootToLobbyHint()
    {
        // The request is used up before the checks, so one that is turned down isn't tried again;
        // the copy keeps its value for the test below.
        var isAsked = isBootToLobbyHint;
        isBootToLobbyHint = false;
        if (
            !MayAsk
            || !isAsked
            || (PlayerPressDontHintBootToLobby && !isTimeStampMatchShow(BootToLobbyHintTimeStamp, BootToLobbyHintHoursLimit))
        )
            return;
        PlayerPressDontHintBootToLobby = false;
        Show(1);
    }

    public void ShowTooMuchHint()
    {
        // With the 5,000,000 that Build sets as ChipLimit, 4,999,999 chips are too few. A refusal
        // holds only until its hours are over.
        if (
            !MayAsk
            || PlayerProxy.Instance.PlayerScoreCredit < ChipLimit
            || (PlayerPressDontHintTooMuch && !isTimeStampMatchShow(TooMuchHintTimeStamp, TooMuchHintHoursLimit))
        )
            return;
        PlayerPressDontHintTooMuch = false;
        Show(3);
    }

    public void ShowBuyQuarvelHint()
    {
        if (!MayAsk || !isBuyQuarvelHint)
            return;
        // Used up on showing, so that one purchase brings one reminder.
        isBuyQuarvelHint = false;
        Show(0);
    }

    public void ShowNotEnoughChipHint()
    {
        if (MayAsk)
            Show(2);
    }

    public void OpenFaceBookHintIndex()
    {
        if (openIndex >= 0 && openIndex < Views.Length)
            Views[openIndex].Active = true;
        else
            Debug.LogError("OpenFaceBookHintIndex裡的openIndex非法！");
        // Reset after use, so that opening without a new Show ends in the error above and not in
        // an old view.
        openIndex = -1;
    }

    public void CloseAllFacebookHint()
    {
        foreach (var view in Views)
            view.Active = false;
        // The hours count from the closing, not from the tick. A flag that is off leaves its old
        // stamp as it is.
        if (PlayerPressDontHintBootToLobby)
            BootToLobbyHintTimeStamp = UTC.GetUtcTimeStamp();
        if (PlayerPressDontHintTooMuch)
            TooMuchHintTimeStamp = UTC.GetUtcTimeStamp();
        End();
    }

    public void ClickFacebookLogin()
    {
        // Cleared before the event, because its handler closes the panel and would otherwise stamp
        // the refusals.
        PlayerPressDontHintTooMuch = PlayerPressDontHintBootToLobby = false;
        FacebookLogin.Raise();
    }

    public void SetGetFBChip(int chip) => OnGetFBChip.Raise(chip);

    /// <summary>Whether so many hours have passed since then.</summary>
    public bool isTimeStampMatchShow(long OldTimeStamp, double Limit) => (UTC.GetUtcTimeStamp() - OldTimeStamp) / 3600.0 >= Limit;

    protected override void Created() => _data = Owner.Add(new Records()).Data;

    /// <summary>Reminds guests, who could not be found again elsewhere, and only where there is something to win by it.</summary>
    void Begin()
    {
        // Counts the visit and reads the flag before anything can return; the flag is cleared
        // next, so it doesn't reach a later visit.
        var (player, lobbies, isBroke) = (PlayerProxy.Instance, ++PlayerMemory.Of<Visit>().Lobbies, NoChipsLeft.LeadsToLobby);
        NoChipsLeft.LeadsToLobby = false;
        if (
            GameUserDataProxy.Instance.Data.getFbChip == 0
            || player is not { RegType: "AN", getIsFacebookConnected: false, GetTelStatus: not PhoneBindRequest.Verified }
        )
            return;
        // Hooked up ahead of the HasPlayed check, so a newcomer's purchase is answered too. The
        // link is looked at again at that moment, as he may have connected since the start.
        MoneyFlow.Instance._OpenDepositSucceed.To(this, static (h, _) =>
        {
            h.isBuyQuarvelHint = !PlayerProxy.Instance.getIsFacebookConnected;
            h.ShowBuyQuarvelHint();
        });
        if (!GuideFingerProxy.Instance.HasPlayed)
            return;
        // Visit 1 asks for the arrival reminder; on visit 2 this is false, and
        // ShowLobbyFacebookHint turns to the one for many chips.
        isBootToLobbyHint = lobbies == 1;
        // He may have stayed after all, and bought some.
        if (isBroke && player.PlayerScoreCredit < GameUserDataProxy.Instance.Data.getFbChip || player.PlayerScoreCredit < Games.LowestBet)
            ShowNotEnoughChipHint();
        else if (lobbies <= 2)
            // Whoever comes back from each game would hear it each time.
            Run(Remind());
    }

    /// <summary>Whoever is told something else when he comes in has heard enough for this visit.</summary>
    IEnumerator<Zelk.Engine.Wait> Remind()
    {
        // No curtain at all counts as lifted, too. Whatever opens during the extra second makes
        // the check below drop the reminder.
        yield return Zelk.Engine.Wait.Until(static () => PanelOrderManager.Instance.Curtain is not { ActiveInTree: true });
        yield return Zelk.Engine.Wait.Seconds(1);
        if (!Layers.AreOpen)
            ShowLobbyFacebookHint();
    }

    /// <summary>Of two that wait, the later one is shown.</summary>
    void Show(int index)
    {
        // Set even when the panel is already waiting: Show(1) and then Show(0) before it opens
        // gives view 0, with Wait called once.
        openIndex = index;
        if (PanelStatus == PanelStatus.Close)
            Wait();
    }
}
