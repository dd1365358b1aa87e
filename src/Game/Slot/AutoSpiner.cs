using System.Globalization;
using SlotModule;

/// <summary>Spins by itself until its count runs out or something happens that the player wants to see.</summary>
public sealed class AutoSpiner : MonoSingleton<AutoSpiner>
{
    const int Normal = 0, Quick = 1, Fastest = 2;

    /// <summary>What the player has set.</summary>
    public sealed class AutoSpinInfo
    {
        public bool isStopAtJpWin = true;
        public bool isStopAtCount;
        public int StopAtCount = 50;
        public bool isStopAtWinTimes;
        public double StopAtWinTimes = 5;
        public bool isStopAtLeastValue;
        public double StopAtLeastValue;
        public bool isStopAtMostValue;
        public double StopAtMostValue = 10000;

        /// <summary>0 shows everything, 1 shortens the show, and 2 shortens it most.</summary>
        public int SkipType = 1;

        public bool isStopAtFeatureGame;
    }

    public readonly SceneEvent OnStartAutoSpin = new(), OnStopAutoSpin = new(), OnSpin = new();
    public readonly IntEvent OnCurrentCount = new(), OnTotalCount = new();
    public readonly BoolEvent OnSpinPlayerSkip = new(), OnSlotMachineSkip = new();

    /// <summary>Ends before the end, or when the player or the machine says so.</summary>
    public readonly SceneEvent LimitedSpin = new(), UnlimitedSpin = new();

    /// <summary>What the last run was stopped by.</summary>
    string stopKey = "";

    /// <summary>What a long press has put aside; -1 without one.</summary>
    int longPressSkipType = -1;

    public AutoSpinInfo Info { get; } = new();

    public bool isInAutoSpinState { get; private set; }

    public int CurrentCount
    {
        get => GameProxy.IsExist() ? GameProxy.Instance.AutoCurrentCount : 0;
        private set
        {
            if (!GameProxy.IsExist() || CurrentCount == value) return;
            GameProxy.Instance.AutoCurrentCount = value;
            OnCurrentCount.Raise(value);
            if (value >= 1 || !isInAutoSpinState) return;
            stopKey = "a133";
            Stop();
        }
    }

    protected override void Created()
    {
        base.Created();
        PlayerPrefsUtility.LoadDataOverwrite(Info);
        World.Notices.Paused.Add(SaveData);
    }

    /// <summary>A run goes on through free games, and ends with any other change of scene.</summary>
    protected override void Started()
    {
        if (!IsBetweenGames()) CurrentCount = 0;
        isInAutoSpinState = CurrentCount > 0;
        OnCurrentCount.Raise(CurrentCount);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(SaveData);
        SaveData();
        base.Destroyed();
    }

    public void SaveData() => PlayerPrefsUtility.SaveData(Info);

    public void StartAutoSpin()
    {
        isInAutoSpinState = true;
        CurrentCount = Info.StopAtCount;
        OnTotalCount.Raise(Info.StopAtCount);
        (Info.isStopAtCount ? LimitedSpin : UnlimitedSpin).Raise();
        OnStartAutoSpin.Raise();
    }

    /// <summary>A run without end, as quick as it can be shown well, whatever else is set.</summary>
    public void SetLongPress()
    {
        longPressSkipType = Info.SkipType;
        (Info.SkipType, Info.isStopAtCount) = (Quick, false);
        StartAutoSpin();
    }

    public void Stop()
    {
        if (longPressSkipType >= 0) Info.SkipType = longPressSkipType;
        longPressSkipType = -1;
        isInAutoSpinState = false;
        CurrentCount = 0;
        OnStopAutoSpin.Raise();
    }

    /// <summary>Hears each state of the spin button, and presses it when its turn has come.</summary>
    public void CheckAutoSpin(string state)
    {
        if (state == SpinButton.AutoSpin && CurrentCount > 0) Run(Spin());
    }

    /// <summary>Whether the spin that has just been counted ends the run. The last reason is the one that is told.</summary>
    public void CheckAutoSpinSop(double scoreTimes)
    {
        if (CurrentCount < 1 || GameProxy.Instance.ShownResponse is not { } response) return;
        var credit = response.PlayerScore;
        var kind = PlayerProxy.Instance.GameRecordDates is [var newest, ..] ? newest.GameType : "";
        StopIf(Info.isStopAtFeatureGame && kind is "FreeGame" or "BonusGame", "a132");
        if (Info.isStopAtJpWin && response.JackpotPayResult.Score > 0) Stop();
        StopIf(Info.isStopAtLeastValue && credit <= Info.StopAtLeastValue, "a135");
        StopIf(Info.isStopAtMostValue && credit >= Info.StopAtMostValue, "a136");
        StopIf(Info.isStopAtWinTimes && scoreTimes >= Info.StopAtWinTimes, "a134");
    }

    /// <summary>Tells once why the last run has ended.</summary>
    public void ShowStopPanel()
    {
        var value = stopKey switch { "a133" => Info.StopAtCount, "a134" => Info.StopAtWinTimes, "a135" => Info.StopAtLeastValue, "a136" => Info.StopAtMostValue, _ => 0 };
        if (stopKey.Length > 0) WindowManager.Instance.Prompt(Refusals.Format(stopKey, value.ToString("N0", CultureInfo.CurrentCulture)));
        stopKey = "";
    }

    /// <summary>What it was set to stop at, for a report.</summary>
    public IEnumerable<(string Name, object Value)> StopSettings() =>
        typeof(AutoSpinInfo).GetFields().Select(field => (field.Name, field.GetValue(Info)!));

    void StopIf(bool condition, string key)
    {
        if (!condition) return;
        Stop();
        stopKey = key;
    }

    IEnumerator<Wait> Spin()
    {
        yield return Wait.Seconds(0.05);
        if (CurrentCount < 1) yield break;
        OnSpinPlayerSkip.Raise(Info.SkipType != Normal);
        OnSlotMachineSkip.Raise(Info.SkipType == Fastest);
        OnSpin.Raise();
        if (Info.isStopAtCount) CurrentCount--;
    }

    static bool IsBetweenGames() => LoadingControl.IsExist() && LoadingControl.Instance is { FromScene: "freegame" or "maingame", ToScene: "freegame" or "maingame" };
}
