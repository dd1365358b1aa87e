/// <summary>The siege: the boss that all players storm together, and what the player can do against it today.</summary>
public sealed class SiegeMainPanel : MonoSingleton<SiegeMainPanel>
{
    const float Wide = 1160,
        High = 650;

    /// <summary>
    /// The one refusal that GetDetail takes to mean that the siege is over. Any other code closes
    /// the window but leaves the entrance and the known data alone.
    /// </summary>
    const string NoSiege = "520.001";

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    /// <summary>The siege is on; it is over.</summary>
    public readonly SceneEvent _HasSiegeEvent = new(),
        _NoSiegeEvent = new();

    /// <summary>With the seconds until it ends.</summary>
    public readonly IntEvent OnRemaining = new();

    /// <summary>
    /// Made at its first use, and LoadingWaitPanel is read only then. Fill must have set it by that
    /// time, or the request keeps null as its sign.
    /// </summary>
    Ask Detail => field ??= new(Proxy._RpcRequester, "/api/siege/detail", "GET") { Sign = LoadingWaitPanel, IsRenewed = true };

    /// <summary>Stands in the window, which can be closed meanwhile.</summary>
    public SceneObject? LoadingWaitPanel { get; private set; }

    static SiegeProxy Proxy => SiegeProxy.Instance;

    /// <summary>
    /// Makes the siege's objects and ties them together by events. The proxy decides whether the
    /// entrance is seen and has news, the main panel opens and closes the dialog, and neither holds
    /// a reference to what it steers.
    /// </summary>
    public static void Build(ScenePlaces places)
    {
        // The entrance needs a board or a shelf to hang on. Without either, nothing of the siege
        // is made here.
        if ((places.Board ?? places.Shelf) is not { } side)
            return;
        var (scene, managers) = (places.Scene, places.Managers);
        var item = scene.Child("Siege");
        var hint = item.Add(new HintHold());
        var proxy = item.Add(new SiegeProxy { _RpcRequester = managers.Requester, Hint = hint });
        var entrance = side.Hang("⚔️", "siege.short", tone: Tone.Red);
        // Hidden until OnSiege or the proxy says that there is a siege. Both set the same flag, so
        // the later word counts.
        entrance.Owner.Active = false;
        proxy._SiegeHintActive.To(entrance, static (e, _) => e.HasNews = true);
        proxy._SiegeNotHintActive.To(entrance, static (e, _) => e.HasNews = false);
        places.Themes.OnSiege.To(entrance, static (e, isOn) => e.Owner.Active = isOn);
        proxy._SiegeBtnActive.To(entrance, static (e, isOn) => e.Owner.Active = isOn);
        places.Themes.OnCheckSiege.To(proxy, static p => p.GetSiegeProxy());
        // A finished task only calls for a hint while the siege is known to be open. Otherwise the
        // theme list is loaded again, since that may tell of a siege.
        managers.Notices.OnSiegeTaskEvent.To(proxy, static p =>
        {
            if (p.isSiegeOpen)
                p.GetHint();
            else
                ThemeListProxy.Instance.ReloadGetThemeList();
        });
        var main = item.Add(new SiegeMainPanel());
        // Setting isSiegeOpen raises _SiegeBtnActive, and through it the entrance is shown or
        // hidden.
        main._HasSiegeEvent.To(proxy, static p => p.isSiegeOpen = true);
        main._NoSiegeEvent.To(proxy, static p => p.isSiegeOpen = false);
        // The next siege has another boss and other tasks.
        main._NoSiegeEvent.To(proxy, static p => p.ClearData());
        // Fill is handed over as the builder of the window's content, so the main panel has to
        // exist before the dialog.
        var dialog = Dialog.Build(scene, "siege.title", Wide, High, main.Fill);
        entrance.Button.OnClick.To(proxy, static p => p.OpenPanel());
        main._OpenPanel.To(dialog, static d => d.Open());
        main._ClosePanel.To(dialog, static d => d.Close());
        NewDay.Watch(dialog, main.GetDetail);
        dialog.OnOpen.To(
            dialog.Owner.Add(
                new AudioSource
                {
                    Group = HouseSounds.MusicGroup,
                    Clip = SiegeSounds.March,
                    Loops = true,
                }
            ),
            static march => march.Play()
        );
    }

    /// <summary>
    /// Shows the window with what the proxy remembers, then asks the server, whose answer draws it
    /// again through GetDetail.
    /// </summary>
    public void OpenMainPanel()
    {
        // The window's own music begins with it, and must not be hushed with the room's.
        ThemeListProxy.Instance.CloseBGM();
        _OpenPanel.Raise();
        // What is known already can be seen at once. If nothing is, nobody has fallen either, and the siege isn't over.
        if (Proxy.siegeTasks.Count > 0)
            OpenMainUI();
        else
            CloseMainUI();
        // Asked even when something is shown already, as tasks and boss may have changed since the
        // last reply.
        GetDetail();
    }

    /// <summary>
    /// Fetches the state of the siege and settles what becomes of the window: an answer fills it, a
    /// refusal closes it, and a failed call closes it only if there is nothing to show.
    /// </summary>
    public void GetDetail() =>
        Detail.Send(
            answered: reply =>
            {
                // Must come first, because OpenMainUI and the panels that it opens read from the
                // proxy and not from the reply.
                Proxy.SetDetail(reply);
                _HasSiegeEvent.Raise();
                OpenMainUI();
            },
            refused: error =>
            {
                // The event comes before the closing: its listeners in Build hide the entrance and
                // empty the proxy.
                if (error.Code == NoSiege)
                    _NoSiegeEvent.Raise();
                CloseMainPanel();
            },
            failed: () =>
            {
                // What is known already can still be seen.
                if (Proxy.siegeTasks.Count == 0)
                    CloseMainPanel();
            }
        );

    /// <summary>The player can do so, too, and what follows is the same.</summary>
    public void CloseMainPanel() => _ClosePanel.Raise();

    public void ReloadMainPanel()
    {
        CloseMainPanel();
        OpenMainPanel();
    }

    /// <summary>
    /// Draws both halves and restarts the countdown from the proxy, without asking the server.
    /// SiegeRewardPanel calls it as well, once a blow has been seen.
    /// </summary>
    public void OpenMainUI()
    {
        SiegeTaskPanel.Instance.OpenTaskPanel();
        SiegeBossPanel.Instance.OpenBossPanel();
        OnRemaining.Raise(Proxy.siegeDetail.remaining);
    }

    public void CloseMainUI()
    {
        SiegeTaskPanel.Instance.CloseTaskPanel();
        SiegeBossPanel.Instance.CloseBossPanel();
    }

    /// <summary>
    /// Undoes OpenMainPanel. It hangs on the dialog's OnClose and not on CloseMainPanel, so it also
    /// runs when the player closes the window himself.
    /// </summary>
    void Leave()
    {
        Detail.Forget();
        CloseMainUI();
        ThemeListProxy.Instance.OpenBGM();
    }

    /// <summary>
    /// Builds the boss panel first, since the title, the description and the line of the player's
    /// own damage all follow its events.
    /// </summary>
    void Fill(Dialog dialog)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        var boss = SiegeBossPanel.Build(panel);
        SiegeTaskPanel.Build(panel);
        panel.FindObject("Title")!.Get<Label>()!.Follow(boss._titleEvent);
        var about = panel.Child("About").At(216, 188, 640, 56).Write("", Styles.Reading.Sized(17).Colored(Palette.PaleGold));
        about.Follow(boss._siegeDescriptionEvent);
        panel
            .Child("Own")
            .At(116, -270, 440, 30)
            .Write("", Styles.Text.Sized(18))
            .Follow(boss._lotteryEvent, static tickets =>
                Wording.Format("siege.own", SiegeProxy.Instance.siegeDetail.totalDamages, tickets)
            );
        var left = panel.Child("Left").At(360, 234, 260, 28).Write("", Styles.Text.Sized(16).Colored(Palette.PaleGold));
        // The clock runs by itself between replies, and each OnRemaining sets it anew.
        OnRemaining.To(left.Owner.LongCountDown(left, "theme.left"), static (clock, seconds) => clock.Restart(seconds));
        panel.Button("siege.board", Tone.Blue, 450, -270, 190, 44).OnClick.To(boss, static b => b.OpenLeaderboardUrl());
        // What there is no room for can be read in full.
        about.Owner.Add(new Button()).OnClick.To(boss, static b => b.OpenDescriptionPanel());
        boss._OpenleaderboardUrlEvent.To(PageReader.Open);
        // An empty description opens no window.
        boss._OpenSiegeDescriptionEvent.To(static text =>
        {
            if (text.Length > 0)
                WindowManager.Instance.Alert(text);
        });
        // Hidden at first. Detail takes it as its sign when that request is made.
        LoadingWaitPanel = panel.Child("Wait").At(0, 0, 100, 100);
        WaitPanel.BuildSmall(LoadingWaitPanel);
        LoadingWaitPanel.Active = false;
        dialog.OnClose.To(SiegeBlow.Build(boss), static b => b.Leave());
        dialog.OnClose.To(this, static m => m.Leave());
    }
}
