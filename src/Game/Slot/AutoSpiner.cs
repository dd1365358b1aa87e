using System.Globalization;
using SlotModule;

/// <summary>
/// Counts the rounds that go on by themselves, and ends them when their number is up or something happens that the player
/// wants to see. Who plays the rounds hears of it and tells their results.
/// </summary>
public sealed partial class AutoSpiner : MonoSingleton<AutoSpiner>, IAutoPlay
{
    public const int Normal = 0,
        Quick = 1,
        Fastest = 2;

    const string ParticularList = "AutoSpinParticularList",
        WonJackpot = "a1321";

    /// <summary>What the player has set.</summary>
    public sealed class AutoSpinInfo
    {
        /// <summary>0 shows everything, 1 shortens the show, and 2 shortens it most.</summary>
        public int SkipType = 1;

        public bool isStopAtFeatureGame;
        public bool isStopAtJpWin = true;
        public bool isStopAtCount;
        public int StopAtCount = 50;
        public bool isStopAtWinTimes;
        public double StopAtWinTimes = 5;
        public bool isStopAtLeastValue;
        public double StopAtLeastValue;
        public bool isStopAtMostValue;
        public double StopAtMostValue = 10000;

        public AutoSpinInfo Copy() => (AutoSpinInfo)MemberwiseClone();
    }

    /// <summary>What the player has chosen for automatic spins at one game alone.</summary>
    public sealed class ParticularAutoSpinInfo
    {
        public string gameId = "";
        public AutoSpinInfo autoSpinInfo = new();
    }

    /// <summary>What a run keeps in mind while its scenes change.</summary>
    public sealed class RunNote
    {
        /// <summary>What the last run was stopped by, until the player has read it.</summary>
        public string StopKey = "";

        /// <summary>The pace that a long press, or a run with one of its own, has put aside; -1 without one.</summary>
        public int SkipType = -1;

        /// <summary>The player's own count, which a run with one of its own has put aside; 0 for none.</summary>
        public int StopAtCount;
        public bool isStopAtCount;

        /// <summary>Rounds of the run whose count was up last.</summary>
        public int Played;

        /// <summary>What the player had when the run began.</summary>
        public double Credit;
    }

    public readonly SceneEvent OnStartAutoSpin = new(),
        OnStopAutoSpin = new();
    public readonly IntEvent OnCurrentCount = new(),
        OnTotalCount = new();

    /// <summary>Ends before the end, or when the player or the machine says so.</summary>
    public readonly SceneEvent LimitedSpin = new(),
        UnlimitedSpin = new();

    /// <summary>A voucher pays for the run, or the player does.</summary>
    public readonly SceneEvent OpenFreeSpinAutoPanel = new(),
        OpenNormalAutoPanel = new();

    /// <summary>A run of bets has been taken at a table.</summary>
    public readonly SceneEvent OpenAutoSpinComfirm = new();

    /// <summary>Each game keeps its own settings.</summary>
    public bool ParticularSaveAutoInfo;

    /// <summary>The quickest way of showing is on offer.</summary>
    public bool ExtremelyFast;

    readonly AutoSpinInfo _info = new();

    string autoSpinGameId = "";

    readonly RunNote _ownNote = new();

    /// <summary>What the player can pay with here.</summary>
    public static double Credit => SlotsMachine.IsExist() ? SlotsMachine.Instance.Credit : PlayerProxy.Instance.PlayerScoreCredit;

    RunNote Note => GameProxy.IsExist() ? GameProxy.Instance.AutoRun : _ownNote;

    string stopKey
    {
        get => Note.StopKey;
        set => Note.StopKey = value;
    }

    int longPressSkipType
    {
        get => Note.SkipType;
        set => Note.SkipType = value;
    }

    public List<ParticularAutoSpinInfo> ParticularAutoInfoList { get; private set; } = [];

    public bool isInAutoSpinState { get; private set; }

    /// <summary>What is being bought arrives between two rounds, so the next one waits for it.</summary>
    public static Wait UntilNothingIsBought => Wait.Until(static () => !IsBuying);

    public static bool IsBuying => Singles.Find<IPurchases>() is { IsOpen: true };

    /// <summary>The counts where no slot machine keeps them, whose free games and bonus games have scenes of their own.</summary>
    public int BetCurrentCount { get; private set; }

    public int BetTotalCount { get; private set; }

    /// <summary>Spins that are left. A run without end keeps its count.</summary>
    public int CurrentCount
    {
        get => GameProxy.IsExist() ? GameProxy.Instance.AutoCurrentCount : BetCurrentCount;
        set
        {
            if (CurrentCount == value)
                return;
            if (GameProxy.IsExist())
                GameProxy.Instance.AutoCurrentCount = value;
            else
                BetCurrentCount = value;
            OnCurrentCount.Raise(value);
            if (value >= 1 || !isInAutoSpinState)
                return;
            (stopKey, Note.Played) = ("a133", TotalCount);
            Stop();
        }
    }

    /// <summary>Spins of the whole run.</summary>
    public int TotalCount
    {
        get => GameProxy.IsExist() ? GameProxy.Instance.AutoTotalCount : BetTotalCount;
        set
        {
            if (TotalCount == value)
                return;
            if (GameProxy.IsExist())
                GameProxy.Instance.AutoTotalCount = value;
            else
                BetTotalCount = value;
            OnTotalCount.Raise(value);
        }
    }

    public bool isStopAtJpWin
    {
        get => GetAutoSpinInfo().isStopAtJpWin;
        set => GetAutoSpinInfo().isStopAtJpWin = value;
    }

    public bool isStopAtCount
    {
        get => GetAutoSpinInfo().isStopAtCount;
        set => GetAutoSpinInfo().isStopAtCount = value;
    }

    public int StopAtCount
    {
        get => GetAutoSpinInfo().StopAtCount;
        set => GetAutoSpinInfo().StopAtCount = value;
    }

    public bool isStopAtWinTimes
    {
        get => GetAutoSpinInfo().isStopAtWinTimes;
        set => GetAutoSpinInfo().isStopAtWinTimes = value;
    }

    public double StopAtWinTimes
    {
        get => GetAutoSpinInfo().StopAtWinTimes;
        set => GetAutoSpinInfo().StopAtWinTimes = value;
    }

    public bool isStopAtLeastValue
    {
        get => GetAutoSpinInfo().isStopAtLeastValue;
        set => GetAutoSpinInfo().isStopAtLeastValue = value;
    }

    public double StopAtLeastValue
    {
        get => GetAutoSpinInfo().StopAtLeastValue;
        set => GetAutoSpinInfo().StopAtLeastValue = value;
    }

    public bool isStopAtMostValue
    {
        get => GetAutoSpinInfo().isStopAtMostValue;
        set => GetAutoSpinInfo().isStopAtMostValue = value;
    }

    public double StopAtMostValue
    {
        get => GetAutoSpinInfo().StopAtMostValue;
        set => GetAutoSpinInfo().StopAtMostValue = value;
    }

    public int SkipType
    {
        get => GetAutoSpinInfo().SkipType;
        set => GetAutoSpinInfo().SkipType = value;
    }

    public bool isStopAtFeatureGame
    {
        get => GetAutoSpinInfo().isStopAtFeatureGame;
        set => GetAutoSpinInfo().isStopAtFeatureGame = value;
    }

    protected override void Created()
    {
        base.Created();
        PlayerPrefsUtility.LoadDataOverwrite(_info);
        if (ParticularSaveAutoInfo)
            ParticularAutoInfoList = [.. PlayerPrefsUtility.LoadArrayData<ParticularAutoSpinInfo>(ParticularList) ?? []];
        World.Notices.Paused.Add(SaveData);
    }

    /// <summary>A run goes on through free games and bonus games, and ends with any other change of scene.</summary>
    protected override void Started()
    {
        if (!IsBetweenGames())
        {
            Stop();
            stopKey = "";
        }

        isInAutoSpinState = CurrentCount > 0;
        ExtremelySetting.ExtremelyAutoSpin?.Active = ExtremelyFast;
        Initial();
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(SaveData);
        SaveData();
        base.Destroyed();
    }

    public void SaveData()
    {
        PlayerPrefsUtility.SaveData(_info);
        if (!ParticularSaveAutoInfo || autoSpinGameId.Length == 0)
            return;
        if (!ParticularAutoInfoList.Exists(own => own.gameId == autoSpinGameId))
            ParticularAutoInfoList.Add(new() { gameId = autoSpinGameId, autoSpinInfo = _info.Copy() });
        PlayerPrefsUtility.SaveArrayData(ParticularAutoInfoList.ToArray(), ParticularList);
    }

    /// <summary>What holds at this machine.</summary>
    public AutoSpinInfo GetAutoSpinInfo()
    {
        if (!ParticularSaveAutoInfo)
            return _info;
        autoSpinGameId = PlayerProxy.Instance._PlayerMachineInfo.GameId;
        return ParticularAutoInfoList.Find(own => own.gameId == autoSpinGameId)?.autoSpinInfo ?? _info;
    }

    /// <summary>Tells how the run stands.</summary>
    public void Initial()
    {
        OnCurrentCount.Raise(CurrentCount);
        OnTotalCount.Raise(TotalCount);
        SetAutoSpinState();
    }

    public void SetAutoSpinState()
    {
        SetAutoBetInitial();
        (BetLevelAPI.IsPaidByVoucher ? OpenFreeSpinAutoPanel : OpenNormalAutoPanel).Raise();
    }

    /// <summary>Tells whether the run has an end, if there is one.</summary>
    public void SetAutoBetInitial()
    {
        if (CurrentCount > 0)
            (isStopAtCount ? LimitedSpin : UnlimitedSpin).Raise();
    }

    public void StartAutoSpin() => Begin(StopAtCount, SetAutoSpinState);

    /// <summary>A run with a count and a pace of its own. With its end all is set again as the player has it.</summary>
    public void StartAutoSpin(int count, int pace)
    {
        (Note.SkipType, Note.StopAtCount, Note.isStopAtCount) = (SkipType, StopAtCount, isStopAtCount);
        SaveData(); // this game has its own settings from now on: others never see those of the run
        (SkipType, StopAtCount, isStopAtCount) = (pace, count, true);
        StartAutoSpin();
    }

    /// <summary>Begins automatic bets at a table, which must be open for them.</summary>
    public void StartAutoBet()
    {
        if (Singles.Find<IRoom>() is { Status: not "bet" })
            Refusals.Prompt("BET0013");
        else
            Begin(StopAtCount, () =>
            {
                SetAutoBetInitial();
                OpenAutoSpinComfirm.Raise();
            });
    }

    /// <summary>A run without end, as quick as it can be shown well, whatever else is set. It begins only where a spin could.</summary>
    public void SetLongPress()
    {
        if (ButtonSwitcherState != SpinButton.Spin)
            return;
        longPressSkipType = SkipType;
        SaveData();
        (SkipType, isStopAtCount) = (Quick, false);
        Begin(2, SetAutoSpinState);
    }

    public void Stop()
    {
        isInAutoSpinState = false;
        CurrentCount = TotalCount = 0;
        if (longPressSkipType >= 0)
            SkipType = longPressSkipType;
        longPressSkipType = -1;
        if (Note.StopAtCount > 0)
            (StopAtCount, isStopAtCount, Note.StopAtCount) = (Note.StopAtCount, Note.isStopAtCount, 0);
        OnStopAutoSpin.Raise();
    }

    /// <summary>A run without end only grows.</summary>
    public void AddCurrentCount(int delta)
    {
        if ((delta >= 0 || isStopAtCount) && CurrentCount + delta >= 0)
            CurrentCount += delta;
    }

    /// <summary>Whether the round that has just been counted ends the run. The last reason is the one that is told.</summary>
    /// <param name="credit">What the player has, with what he has just won.</param>
    /// <param name="winTimes">The win in bets.</param>
    public void StopAfter(double credit, double winTimes, bool hasJackpot, bool hasFeature)
    {
        if (CurrentCount < 1)
            return;
        StopIf(isStopAtFeatureGame && hasFeature, "a132");
        StopIf(isStopAtJpWin && hasJackpot, stopKey.Length > 0 ? stopKey : WonJackpot);
        // A run begins without its panel, too: a limit that was passed before has ended an earlier one.
        StopIf(isStopAtLeastValue && credit <= StopAtLeastValue && Note.Credit >= StopAtLeastValue, "a135");
        StopIf(isStopAtMostValue && credit >= StopAtMostValue && Note.Credit <= StopAtMostValue, "a136");
        StopIf(isStopAtWinTimes && winTimes >= StopAtWinTimes, "a134");
    }

    /// <summary>Ends automatic bets at a table for what a round has brought.</summary>
    /// <param name="hasJackpot">It was the player's own.</param>
    public void CheckAutoBetStop(double winTimes, bool hasJackpot) => StopAfter(Credit, winTimes, hasJackpot, hasFeature: false);

    /// <summary>Tells once why the last run has ended.</summary>
    public void ShowStopPanel()
    {
        var value = stopKey switch
        {
            "a133" => Note.Played,
            "a134" => StopAtWinTimes,
            "a135" => StopAtLeastValue,
            "a136" => StopAtMostValue,
            _ => 0,
        };
        if (stopKey.Length == 0)
            return;
        var text = Wording.Format(SceneCheck.OfRound(stopKey), Math.Round(value).ToString("N0", CultureInfo.CurrentCulture));
        // A jackpot's show tells enough to whoever sees it.
        if (stopKey == WonJackpot)
            WindowManager.Instance.PromptOnReturn(text);
        else
            WindowManager.Instance.PromptAlsoLater(text);
        stopKey = "";
    }

    public IEnumerable<(string Name, object Value)> StopSettings()
    {
        var info = GetAutoSpinInfo();
        return typeof(AutoSpinInfo).GetFields().Select(field => (field.Name, field.GetValue(info)!));
    }

    void Begin(int count, Action tell)
    {
        isInAutoSpinState = true;
        Note.Credit = Credit;
        CurrentCount = TotalCount = count;
        tell();
        OnStartAutoSpin.Raise();
    }

    void StopIf(bool condition, string key)
    {
        if (!condition)
            return;
        Stop();
        stopKey = key;
    }

    static bool IsBetweenGames() =>
        LoadingControl.IsExist() && IsGame(LoadingControl.Instance.FromScene) && IsGame(LoadingControl.Instance.ToScene);

    static bool IsGame(string kind) => kind is "maingame" or "selectgame" or "freegame" or "bonusgame";
}
