namespace SlotModule;

/// <summary>Where the player sets how many spins run by themselves, how fast, and what ends them.</summary>
public sealed class AutoSpinerPanel : Component
{
    const float Left = -330;

    /// <summary>The counts on offer; after them comes "without end".</summary>
    static readonly int[] Counts = [10, 25, 50, 100, 500];

    public required Toggle[] Count { get; init; }

    public required Toggle[] Pace { get; init; }

    public required Toggle FeatureGame { get; init; }

    public required (Toggle Switch, Stepper Value) WinTimes { get; init; }

    public required (Toggle Switch, Stepper Value) LeastValue { get; init; }

    public required (Toggle Switch, Stepper Value) MostValue { get; init; }

    static AutoSpiner.AutoSpinInfo Info => AutoSpiner.Instance.Info;

    public static Dialog Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "auto.title", 760, 610);
        dialog.AddClose();
        var panel = dialog.Panel;
        Name(panel, "auto.count", 188, 120);
        Name(panel, "auto.pace", 132, 120);
        panel.Child("Stop").At(0, 76, 680, 36).Write("", Styles.Small.Sized(20)).Speak("auto.stop");
        var settings = dialog.Owner.Add(new AutoSpinerPanel
        {
            Count = panel.Tabs(Left + 130, 188, [.. Counts.Select(static count => $"{count}"), "∞"]),
            Pace = panel.Tabs(Left + 130, 132, "auto.paceFull", "auto.paceQuick", "auto.paceFastest"),
            FeatureGame = Condition(panel, "auto.stopFree", 30, 560),
            WinTimes = Limit(panel, "auto.stopWin", -26),
            LeastValue = Limit(panel, "auto.stopLeast", -82),
            MostValue = Limit(panel, "auto.stopMost", -138),
        });
        settings.Join();
        var start = panel.Button("auto.start", Tone.Green, 0, -228, 260, 66);
        start.OnClick.To(dialog, static d => d.Close());
        start.OnClick.To(static () => AutoSpiner.Instance.StartAutoSpin());
        return dialog;
    }

    /// <summary>Shows what is set. The limits of the balance begin a fifth below and above it.</summary>
    protected override void Shown()
    {
        var (info, credit) = (Info, Math.Floor(PlayerProxy.Instance.PlayerScoreCredit));
        var count = Array.IndexOf(Counts, info.StopAtCount);
        Count[info.isStopAtCount && count >= 0 ? count : Counts.Length].IsOn = true;
        Pace[Math.Clamp(info.SkipType, 0, Pace.Length - 1)].IsOn = true;
        FeatureGame.IsOn = info.isStopAtFeatureGame;
        WinTimes.Switch.IsOn = info.isStopAtWinTimes;
        (WinTimes.Value.Min, WinTimes.Value.Step) = (5, 5);
        WinTimes.Value.Value = info.StopAtWinTimes;
        LeastValue.Switch.IsOn = info.isStopAtLeastValue;
        MostValue.Switch.IsOn = info.isStopAtMostValue;
        LeastValue.Value.Step = MostValue.Value.Step = Math.Pow(10, Math.Max(0, $"{credit:F0}".Length - 2));
        LeastValue.Value.Max = MostValue.Value.Min = credit;
        LeastValue.Value.Value = Math.Floor(credit * 0.8);
        MostValue.Value.Value = Math.Floor(credit * 1.2);
    }

    void Join()
    {
        for (var i = 0; i < Count.Length; i++) Chosen(Count[i], i, SetCount);
        for (var i = 0; i < Pace.Length; i++) Chosen(Pace[i], i, static pace => Info.SkipType = pace);
        FeatureGame.OnChange.To(static on => Info.isStopAtFeatureGame = on);
        WinTimes.Switch.OnChange.To(static on => Info.isStopAtWinTimes = on);
        WinTimes.Value.OnChange.To(static value => Info.StopAtWinTimes = value);
        LeastValue.Switch.OnChange.To(static on => Info.isStopAtLeastValue = on);
        LeastValue.Value.OnChange.To(static value => Info.StopAtLeastValue = value);
        MostValue.Switch.OnChange.To(static on => Info.isStopAtMostValue = on);
        MostValue.Value.OnChange.To(static value => Info.StopAtMostValue = value);
    }

    static void SetCount(int place)
    {
        Info.isStopAtCount = place < Counts.Length;
        if (Info.isStopAtCount) Info.StopAtCount = Counts[place];
    }

    static void Chosen(Toggle tab, int place, Action<int> choose) => tab.OnChange.To(on =>
    {
        if (on) choose(place);
    });

    static (Toggle, Stepper) Limit(SceneObject panel, string key, float y) => (Condition(panel, key, y, 300), panel.Stepper(205, y, 250));

    static Toggle Condition(SceneObject panel, string key, float y, float width)
    {
        Name(panel, key, y, width, Left + 100);
        return panel.Switch(Left + 42, y);
    }

    static void Name(SceneObject panel, string key, float y, float width, float left = Left) =>
        panel.Child(key).At(left + width / 2, y, width, 40).Write("", Styles.Left.Sized(21)).Speak(key);
}
