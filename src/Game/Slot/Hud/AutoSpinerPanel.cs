/// <summary>
/// Where the player sets how many rounds run by themselves and what ends them; at a slot machine how fast they do, too.
/// </summary>
public sealed class AutoSpinerPanel : Component
{
    const float Left = -330;

    /// <summary>The counts on offer; after them comes "without end".</summary>
    static readonly int[] Counts = [10, 25, 50, 100, 500];

    /// <summary>The panel opens while a voucher pays, or while the player does.</summary>
    public readonly SceneEvent OpenFreeSpinAutoPanel = new(),
        OpenNormalAutoPanel = new();

    /// <summary>The window in which it stands is to open, and to close.</summary>
    public readonly SceneEvent OpenAutoSpinerPanel = new(),
        CloseAutoSpinerPanel = new();

    public readonly SceneEvent _OnClickAudio = new(),
        _OnCloseAudio = new();

    /// <summary>With what is set now: the rounds of a run, the win in bets that ends it, and the limits of the balance.</summary>
    public readonly IntEvent AutoCount = new();

    public readonly DoubleEvent WinTimes = new(),
        AtLeastValue = new(),
        AtMostValue = new();

    /// <summary>A tab for each count, and the last for a run without end.</summary>
    public required Toggle[] CountTabs { get; init; }

    /// <summary>The tabs for how fast spins run, which only a slot machine has.</summary>
    public Toggle[] Pace { get; init; } = [];

    /// <summary>The pace that is chosen here holds for nothing.</summary>
    public bool NoSaveSkipType;

    public Toggle? FeatureGame { get; init; }

    public Toggle? Jackpot { get; init; }

    public required (Toggle Switch, NumberAdjustmentTool Value) WinLimit { get; init; }

    public required (Toggle Switch, NumberAdjustmentTool Value) LeastLimit { get; init; }

    public required (Toggle Switch, NumberAdjustmentTool Value) MostLimit { get; init; }

    /// <summary>What is set, and seen here as soon as it is.</summary>
    public int SkipType
    {
        get => Settings.SkipType;
        set
        {
            Pace.ElementAtOrDefault(value)?.IsOn = true;
            if (!NoSaveSkipType)
                Settings.SkipType = value;
        }
    }

    public bool isStopAtCount
    {
        get => Settings.isStopAtCount;
        set
        {
            Settings.isStopAtCount = value;
            ShowCount();
        }
    }

    public int StopAtCount
    {
        get => Settings.StopAtCount;
        set
        {
            Settings.StopAtCount = value;
            AutoCount.Raise(value);
        }
    }

    public bool isStopAtFeatureGame
    {
        get => Settings.isStopAtFeatureGame;
        set => Settings.isStopAtFeatureGame = Show(FeatureGame, value);
    }

    public bool isStopAtJpWin
    {
        get => Settings.isStopAtJpWin;
        set => Settings.isStopAtJpWin = Show(Jackpot, value);
    }

    public bool isStopAtWinTimes
    {
        get => Settings.isStopAtWinTimes;
        set => Settings.isStopAtWinTimes = Show(WinLimit.Switch, value);
    }

    public double StopAtWinTimes
    {
        get => Settings.StopAtWinTimes;
        set
        {
            Settings.StopAtWinTimes = value;
            WinTimes.Raise(value);
        }
    }

    public bool isStopAtLeastValue
    {
        get => Settings.isStopAtLeastValue;
        set => Settings.isStopAtLeastValue = Show(LeastLimit.Switch, value);
    }

    public double StopAtLeastValue
    {
        get => Settings.StopAtLeastValue;
        set
        {
            Settings.StopAtLeastValue = value;
            AtLeastValue.Raise(value);
        }
    }

    public bool isStopAtMostValue
    {
        get => Settings.isStopAtMostValue;
        set => Settings.isStopAtMostValue = Show(MostLimit.Switch, value);
    }

    public double StopAtMostValue
    {
        get => Settings.StopAtMostValue;
        set
        {
            Settings.StopAtMostValue = value;
            AtMostValue.Raise(value);
        }
    }

    static string[] CountNames => [.. Counts.Select(static count => $"{count}"), "∞"];

    static AutoSpiner Settings => AutoSpiner.Instance;

    /// <param name="hasFeatures">Off where no free or bonus games can end a run.</param>
    /// <param name="hasJackpot">The same for jackpots.</param>
    public static Dialog Build(SceneObject scene, bool hasFeatures = true, bool hasJackpot = true)
    {
        var dialog = Dialog.Build(scene, SceneCheck.OfRound("auto.title"), 760, 610);
        var (panel, close) = (dialog.Panel, dialog.AddClose());
        Name(panel, SceneCheck.OfRound("auto.count"), 188, 120);
        Name(panel, "auto.pace", 132, 120);
        panel.Child("Stop").At(0, 76, 680, 36).Write("", Styles.Small.Sized(20)).Speak("auto.stop");
        var first = hasFeatures || hasJackpot ? -26 : 20;
        var settings = dialog.Owner.Add(
            new AutoSpinerPanel
            {
                CountTabs = panel.Tabs(Left + 130, 188, CountNames),
                Pace = panel.Tabs(Left + 130, 132, "auto.paceFull", "auto.paceQuick", "auto.paceFastest"),
                FeatureGame = hasFeatures ? Condition(panel, "auto.stopFree", 30, 260) : null,
                Jackpot = hasJackpot ? Condition(panel, "auto.stopJackpot", 30, 220, hasFeatures ? Left + 380 : Left) : null,
                WinLimit = Limit(panel, "auto.stopWin", first),
                LeastLimit = Limit(panel, "auto.stopLeast", first - 56),
                MostLimit = Limit(panel, "auto.stopMost", first - 112),
            }
        );
        settings.Join();
        HouseSounds.Follow(settings._OnClickAudio, scene, HouseSounds.Click);
        HouseSounds.Follow(settings._OnCloseAudio, scene, HouseSounds.Cancel);
        var voucher = panel.Child("Voucher").At(0, -178, 680, 28).Write("", Styles.Small.Sized(17)).Speak("auto.voucher");
        settings.OpenFreeSpinAutoPanel.To(voucher, static label => label.Owner.Active = true);
        settings.OpenNormalAutoPanel.To(voucher, static label => label.Owner.Active = false);
        var start = panel.Button("auto.start", Tone.Green, 0, -228, 260, 66);
        start.Sound = close.Sound = HouseSounds.None;
        close.OnClick.To(settings, static s => s.CloseAudio());
        start.OnClick.To(settings, static s => s.ClickAudio());
        start.OnClick.To(settings, static s => s.CloseSettingPanel());
        start.OnClick.To(static () => AutoSpiner.Instance.StartAutoSpin());
        return dialog;
    }

    /// <summary>The panel for a machine on which chips are staked.</summary>
    public static Dialog BuildForBets(SceneObject scene) => Dialog.Build(scene, "auto.title.table", 760, 500, static dialog =>
        {
            AddTo(dialog.Panel.Child("Rounds").At(0, 24, 720, 300), hasJackpot: false);
            var start = dialog.Panel.Button("auto.start", Tone.Green, 0, -184, 260, 66);
            start.OnClick.To(dialog, static d => d.Close());
            start.OnClick.To(static () => AutoSpiner.Instance.StartAutoSpin());
            dialog.AddClose();
        });

    /// <summary>Puts the choice on a page of a table's own panel.</summary>
    public static void AddTo(SceneObject page) => AddTo(page, hasJackpot: true);

    static void AddTo(SceneObject page, bool hasJackpot)
    {
        Name(page, "auto.count.table", 90, 120);
        page.Child("Stop").At(0, 42, 680, 36).Write("", Styles.Small.Sized(20)).Speak("auto.stop");
        var (first, step) = hasJackpot ? (-44, 46) : (-10, 56);
        page.Add(
                new AutoSpinerPanel
                {
                    CountTabs = page.Tabs(Left + 130, 90, CountNames),
                    Jackpot = hasJackpot ? Condition(page, "auto.stopJackpot", 2, 300) : null,
                    WinLimit = Limit(page, "auto.stopWin", first),
                    LeastLimit = Limit(page, "auto.stopLeast", first - step),
                    MostLimit = Limit(page, "auto.stopMost", first - 2 * step),
                }
            )
            .Join();
    }

    /// <summary>Leads to the panel or, during a run, ends it. The button counts what is left.</summary>
    public static void Lead(Button button, AutoSpiner auto, Dialog panel)
    {
        auto.ExtremelySetting.ExtremelyAutoSpin = panel.Owner.Get<AutoSpinerPanel>()?.Pace.LastOrDefault()?.Owner;
        var again = new Emphasis();
        button.OnClick.To(() =>
        {
            if (auto.isInAutoSpinState)
            {
                auto.Stop();
                again.Begin();
            }
            else if (!again.GoesOn)
                panel.Open();
        });
        auto.OnCurrentCount.To(button.TextOf(), static (label, left) => label.Text = left < 1 ? Wording.Of("slot.auto") : $"⏹ {left}");
        auto.UnlimitedSpin.To(button.TextOf(), static label => label.Text = "⏹ ∞");
    }

    protected override void Shown() => SetOpenDefault();

    /// <summary>Shows what is set as soon as it is seen.</summary>
    public void OpenSettingPanel() => OpenAutoSpinerPanel.Raise();

    public void CloseSettingPanel() => CloseAutoSpinerPanel.Raise();

    public void ClickAudio() => _OnClickAudio.Raise();

    public void CloseAudio() => _OnCloseAudio.Raise();

    /// <summary>Shows what is set. The limits of the balance begin a fifth below and above it.</summary>
    public void SetOpenDefault()
    {
        var credit = Math.Floor(AutoSpiner.Credit);
        // Where the quickest way is not on offer, the next one takes its place.
        SkipType = Pace.ElementAtOrDefault(Settings.SkipType) is { Owner.Active: false } ? AutoSpiner.Quick : Settings.SkipType;
        isStopAtFeatureGame = Settings.isStopAtFeatureGame;
        isStopAtJpWin = Settings.isStopAtJpWin;
        // What isn't on offer is seen as a run without end, and has to be one.
        isStopAtCount = Settings.isStopAtCount && Counts.Contains(Settings.StopAtCount);
        StopAtCount = Settings.StopAtCount;
        isStopAtWinTimes = Settings.isStopAtWinTimes;
        WinLimit.Value.Number = 5;
        WinLimit.Value.Init(new(5, double.MaxValue, Settings.StopAtWinTimes));
        isStopAtLeastValue = Settings.isStopAtLeastValue;
        isStopAtMostValue = Settings.isStopAtMostValue;
        LeastLimit.Value.Number = MostLimit.Value.Number = Math.Pow(10, Math.Max(0, $"{credit:F0}".Length - 2));
        LeastLimit.Value.Init(new(0, credit, Math.Floor(credit * 0.8)));
        MostLimit.Value.Init(new(credit, double.MaxValue, Math.Floor(credit * 1.2)));
        (BetLevelAPI.IsPaidByVoucher ? OpenFreeSpinAutoPanel : OpenNormalAutoPanel).Raise();
    }

    public void SetStopAtWinTimes(double times) => StopAtWinTimes = times;

    void Join()
    {
        OpenAutoSpinerPanel.To(this, static p => p.Owner.FindUp<Dialog>()!.Open());
        CloseAutoSpinerPanel.To(this, static p => p.Owner.FindUp<Dialog>()!.Close());
        foreach (var (place, tab) in CountTabs.Index())
        {
            var preset = tab.Owner.Add(new AutoSpinToggle { DefaultValue = Counts.ElementAtOrDefault(place) });
            tab.OnChange.To(preset, static (p, on) => p.SetDefaultToggle(on));
            preset._OnDefault.To(SetCount);
        }

        for (var i = 0; i < Pace.Length; i++)
            Chosen(Pace[i], i, pace => SkipType = pace);
        FeatureGame?.OnChange.To(on => isStopAtFeatureGame = on);
        Jackpot?.OnChange.To(on => isStopAtJpWin = on);
        AutoCount.To(this, static (p, _) => p.ShowCount());
        WinTimes.To(WinLimit.Value, Show);
        AtLeastValue.To(LeastLimit.Value, Show);
        AtMostValue.To(MostLimit.Value, Show);
        WinLimit.Switch.OnChange.To(on => isStopAtWinTimes = on);
        WinLimit.Value._OnPassFinalNumEvent.To(SetStopAtWinTimes);
        LeastLimit.Switch.OnChange.To(on => isStopAtLeastValue = on);
        LeastLimit.Value._OnPassFinalNumEvent.To(value => StopAtLeastValue = value);
        MostLimit.Switch.OnChange.To(on => isStopAtMostValue = on);
        MostLimit.Value._OnPassFinalNumEvent.To(value => StopAtMostValue = value);
    }

    /// <summary>A count that isn't on offer is seen as a run without end.</summary>
    void ShowCount()
    {
        var count = Array.IndexOf(Counts, StopAtCount);
        CountTabs[isStopAtCount && count >= 0 ? count : Counts.Length].IsOn = true;
    }

    static bool Show(Toggle? toggle, bool on)
    {
        toggle?.IsOn = on;
        return on;
    }

    /// <summary>What can't be chosen there is told back as what can.</summary>
    static void Show(NumberAdjustmentTool picker, double value)
    {
        if (picker.FinalNum != value)
            picker.FinalNum = value;
    }

    /// <param name="count">0 is without end.</param>
    static void SetCount(int count)
    {
        Settings.isStopAtCount = count > 0;
        if (Settings.isStopAtCount)
            Settings.StopAtCount = count;
    }

    static void Chosen(Toggle tab, int place, Action<int> choose) =>
        tab.OnChange.To(on =>
        {
            if (on)
                choose(place);
        });

    static (Toggle, NumberAdjustmentTool) Limit(SceneObject panel, string key, float y) =>
        (Condition(panel, key, y, 300), panel.NumberPicker(205, y, 250));

    static Toggle Condition(SceneObject panel, string key, float y, float width, float left = Left)
    {
        Name(panel, key, y, width, left + 100);
        return panel.Switch(left + 42, y);
    }

    static void Name(SceneObject panel, string key, float y, float width, float left = Left) =>
        panel.Child(key).At(left + width / 2, y, width, 40).Write("", Styles.Left.Sized(21)).Speak(key);
}

/// <summary>Offers a count that was settled before.</summary>
public sealed class AutoSpinToggle : Component
{
    public required int DefaultValue { get; init; }

    public readonly IntEvent _OnDefault = new();

    public void SetDefaultToggle(bool on)
    {
        if (on)
            _OnDefault.Raise(DefaultValue);
    }
}
