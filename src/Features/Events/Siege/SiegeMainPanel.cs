/// <summary>The siege: the boss that all players storm together, and what the player can do against it today.</summary>
public sealed class SiegeMainPanel : MonoSingleton<SiegeMainPanel>
{
    const float Wide = 1160,
        High = 650;

    const string NoSiege = "520.001";

    public required Dialog Dialog { get; init; }

    public required SiegeBossPanel Boss { get; init; }

    public required SiegeTaskPanel Tasks { get; init; }

    public required SiegeRewardPanel Reward { get; init; }

    public required Label Title { get; init; }

    public required Label About { get; init; }

    public required Label Own { get; init; }

    public required CountDownTimerManager Left { get; init; }

    /// <summary>The siege is on; it is over.</summary>
    public readonly SceneEvent _HasSiegeEvent = new(),
        _NoSiegeEvent = new();

    Ask Detail => field ??= new(Proxy._RpcRequester, "/api/siege/detail", "GET") { Sign = WaitPanel.BuildOver(this) };

    static SiegeProxy Proxy => SiegeProxy.Instance;

    public static void Build(ScenePlaces places)
    {
        if ((places.Board ?? places.Shelf) is not { } side)
            return;
        var (scene, managers) = (places.Scene, places.Managers);
        var item = scene.Child("Siege");
        var hint = item.Add(new HintHold());
        var proxy = item.Add(new SiegeProxy { _RpcRequester = managers.Requester, Hint = hint });
        var entrance = side.Hang("⚔️", "siege.short", tone: Tone.Red);
        entrance.Owner.Active = false;
        proxy._SiegeHintActive.To(entrance, static (e, _) => e.HasNews = true);
        proxy._SiegeNotHintActive.To(entrance, static (e, _) => e.HasNews = false);
        places.Themes.OnSiege.To(entrance, static (e, isOn) => e.Owner.Active = isOn);
        proxy._SiegeBtnActive.To(entrance, static (e, isOn) => e.Owner.Active = isOn);
        places.Themes.OnCheckSiege.To(proxy, static p => p.GetSiegeProxy());
        managers.Notices.OnSiegeTaskEvent.To(proxy, static p =>
        {
            if (p.isSiegeOpen)
                p.GetHint();
            else
                ThemeListProxy.Instance.ReloadGetThemeList();
        });
        SiegeMainPanel? main = null;
        var dialog = Dialog.Build(scene, "siege.title", Wide, High, d => main = Fill(d));
        entrance.Button.OnClick.To(proxy, static p => p.OpenPanel());
        proxy._OpenPanel.To(dialog, static d => d.Open());
        proxy._ClosePanel.To(dialog, static d => d.Close());
        dialog.OnOpen.To(() => main!.GetDetail());
        NewDay.Watch(dialog, () => main!.GetDetail());
        dialog.OnOpen.To(static () => ThemeListProxy.Instance.CloseBGM());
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
        dialog.OnClose.To(static () => ThemeListProxy.Instance.OpenBGM());
    }

    public void OpenMainPanel() => Dialog.Open();

    void GetDetail()
    {
        Reward.CloseRewardPanel();
        Detail.Send(
            answered: reply =>
            {
                Proxy.SetDetail(reply);
                _HasSiegeEvent.Raise();
                OpenMainUI();
            },
            refused: error =>
            {
                if (error.Code == NoSiege)
                {
                    _NoSiegeEvent.Raise();
                    CloseMainUI();
                }

                CloseMainPanel();
            }
        );
    }

    public void CloseMainPanel() => Dialog.Close();

    public void ReloadMainPanel()
    {
        CloseMainPanel();
        OpenMainPanel();
    }

    public void OpenMainUI()
    {
        var detail = Proxy.siegeDetail;
        Tasks.OpenTaskPanel();
        Boss.OpenBossPanel();
        (Title.Text, About.Text) = (detail.title, detail.description);
        Own.Text = Refusals.Format("siege.own", detail.totalDamages, detail.lottery);
        Left.Restart(detail.remaining);
    }

    /// <summary>The next siege has another boss and other tasks.</summary>
    public void CloseMainUI()
    {
        Tasks.CloseTaskPanel();
        Boss.CloseBossPanel();
    }

    static SiegeMainPanel Fill(Dialog dialog)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        var boss = SiegeBossPanel.Build(panel);
        var left = panel.Child("Left").At(360, 234, 260, 28).Write("", Styles.Text.Sized(16).Colored(Palette.PaleGold));
        var main = panel.Add(
            new SiegeMainPanel
            {
                Dialog = dialog,
                Boss = boss,
                Tasks = SiegeTaskPanel.Build(panel),
                Reward = SiegeRewardPanel.Build(boss),
                Title = panel.FindObject("Title")!.Get<Label>()!,
                About = panel.Child("About").At(216, 188, 640, 56).Write("", Styles.Reading.Sized(17).Colored(Palette.PaleGold)),
                Own = panel.Child("Own").At(116, -270, 440, 30).Write("", Styles.Text.Sized(18)),
                Left = left.Owner.LongCountDown(left, "theme.left"),
            }
        );
        panel.Button("siege.board", Tone.Blue, 450, -270, 190, 44).OnClick.To(boss, static b => b.OpenLeaderboardUrl());
        // What there is no room for can be read in full.
        main.About.Owner.Add(new Button()).OnClick.To(boss, static b => b.OpenDescriptionPanel());
        boss._OpenleaderboardUrlEvent.To(PageReader.Open);
        boss._OpenSiegeDescriptionEvent.To(static text => WindowManager.Instance.Alert(text));
        main.Tasks.OnCollected.To(main.Reward, static (r, group) => r.OpenRewardPanel(group));
        main.Reward.OnStruck.To(main, static m => m.OpenMainUI());
        dialog.OnClose.To(main.Reward, static r => r.Tell());
        main._HasSiegeEvent.To(Proxy, static p => p.isSiegeOpen = true);
        main._NoSiegeEvent.To(Proxy, static p => p.isSiegeOpen = false);
        return main;
    }
}
