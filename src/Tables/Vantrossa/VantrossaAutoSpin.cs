/*
 * Keeps amounts for each room, ranked by how long or short the odds are, and bets them by itself.
 * The panel's methods change the present room's arrays and raise events with the new amounts and
 * with what the buttons may do. Betting begins in StartAutoBet, or in CheckAutoBet when the
 * table's status comes round, and both lead to Bet, which raises the amounts and takes one off
 * AutoSpiner's count. The amounts are loaded on creation and saved on pausing and on destruction.
 */
using BetModule;

namespace BetGameModule;

/// <summary>
/// Automatic bets that go where the odds are: so much on the longest ones, so much on the shortest, in each room its own.
/// </summary>
public sealed class VantrossaAutoSpin : Component
{
    const int Rooms = 10,
        Places = 5;

    public sealed class DataInRoom
    {
        /// <summary>On the place with the highest odds, or the lowest, on the next one, and so on.</summary>
        public int[] valueArray = new int[Places];
    }

    public sealed class VantrossaAutoSpinInfo
    {
        public DataInRoom[] highestValueList = Each<DataInRoom>(Rooms),
            lowestValueList = Each<DataInRoom>(Rooms);
    }

    /// <summary>When bets are made, and how many seconds after that has begun.</summary>
    public BetModule.TableStatus _autoStatus = BetModule.TableStatus.bet;

    public float _AutoBetTime = 3;

    /// <summary>With the amounts for the highest odds, and for the lowest.</summary>
    public readonly IntTwoArrEvent _OnAutoBetBet = new();

    public readonly SceneEvent _OnCancelReady = new();
    /// <summary>
    /// True on the two limit events means that the total is above the room's most, or below its
    /// least.
    /// </summary>
    public readonly BoolEvent _AutoBetStateChange = new(),
        _OnRoomBetLimit = new(),
        _OnRoomMinBetLimit = new();
    public readonly IntEvent[] _HighestSettingEvent = Each<IntEvent>(Places),
        _LowestSettingEvent = Each<IntEvent>(Places);
    public readonly BoolEvent[] _HighestMinusEvent = Each<BoolEvent>(Places),
        _HighestAddEvent = Each<BoolEvent>(Places),
        _LowestMinusEvent = Each<BoolEvent>(Places),
        _LowestAddEvent = Each<BoolEvent>(Places);

    /// <summary>
    /// Holds the bet that is waiting: CheckAutoBet puts it in, Pause stops it.
    /// </summary>
    readonly RoutineSlot _placement;

    public VantrossaAutoSpin() => _placement = new RoutineSlot(this);

    public VantrossaAutoSpinInfo _VantrossaAutoSpinInfo { get; } = new();

    /// <summary>What the room takes at most and at least, and by how much an amount grows.</summary>
    public int TotalMaxBet { get; set; }

    public int TotalMinBet { get; set; }

    public int AreaValue { get; set; }

    /// <summary>Of the room in which the player is; empty outside of all.</summary>
    public int[] HighestValueList
    {
        get => Here(_VantrossaAutoSpinInfo.highestValueList)?.valueArray ?? [];
        // Outside of all rooms there is nothing to assign to, and the value is dropped.
        set => Here(_VantrossaAutoSpinInfo.highestValueList)?.valueArray = value;
    }

    public int[] LowestValueList
    {
        get => Here(_VantrossaAutoSpinInfo.lowestValueList)?.valueArray ?? [];
        set => Here(_VantrossaAutoSpinInfo.lowestValueList)?.valueArray = value;
    }

    /// <summary>
    /// In lower case because it is compared with the names of the enum, such as bet. Without a
    /// RoomProxy it is empty and equals none of them.
    /// </summary>
    static string Status => RoomProxy.IsExist() ? RoomProxy.Instance.Status.ToLowerInvariant() : "";

    static int Count => AutoSpiner.IsExist() ? AutoSpiner.Instance.CurrentCount : 0;

    public void OpenPanel()
    {
        Show(HighestValueList, _HighestSettingEvent, _HighestMinusEvent);
        Show(LowestValueList, _LowestSettingEvent, _LowestMinusEvent);
        Check();
    }

    public void AddHighestAreaValue(int index) => Add(HighestValueList, index, _HighestSettingEvent, _HighestMinusEvent);

    public void AddLowestAreaValue(int index) => Add(LowestValueList, index, _LowestSettingEvent, _LowestMinusEvent);

    public void MinusHighestAreaValue(int index) => Minus(HighestValueList, index, _HighestSettingEvent, _HighestMinusEvent);

    public void MinusLowestAreaValue(int index) => Minus(LowestValueList, index, _LowestSettingEvent, _LowestMinusEvent);

    public void ResetAutoSetting()
    {
        (HighestValueList, LowestValueList) = (new int[Places], new int[Places]);
        // Assigning the arrays raises nothing, so the panel is told here.
        OpenPanel();
    }

    public void ChangeAddBtnActive()
    {
        // One answer serves all the add buttons, since the limits are on the total and not on a
        // place.
        var may = CheckCanAddBet();
        foreach (var button in _HighestAddEvent.Concat(_LowestAddEvent))
            button.Raise(may);
    }

    public void CheckSpecialBtn()
    {
        CheckMaxBet();
        CheckMinBet();
    }

    public void CheckMaxBet() => _OnRoomBetLimit.Raise(TotalMaxBet < GetAllTotalBet());

    public void CheckMinBet() => _OnRoomMinBetLimit.Raise(GetAllTotalBet() < TotalMinBet);

    /// <summary>
    /// The pattern always matches and only names the sum. Both limits may be reached exactly: with
    /// 90 placed, a step of 10 and a most of 100, a credit of 100 is enough; the next step would
    /// make 110 and is refused.
    /// </summary>
    public bool CheckCanAddBet() =>
        GetAllTotalBet() + AreaValue is var next && TotalMaxBet >= next && PlayerProxy.Instance.PlayerScoreCredit >= next;

    public int GetAllTotalBet() => HighestValueList.Sum() + LowestValueList.Sum();

    public void StartAutoBet()
    {
        // The first reason that applies is the one shown. Without a SelfPlayerInfo the comparison
        // is false, and the next one is tried.
        var refusal =
            Status != $"{BetModule.TableStatus.bet}" ? "BET0013"
            : BetGameProxy.Instance.SelfPlayerInfo()?.Bet.Sum() >= 1 ? "BET0030"
            : PlayerProxy.Instance.PlayerScoreCredit < GetAllTotalBet() ? "BET0021"
            : "";
        if (refusal.Length > 0)
        {
            Refusals.Prompt(refusal);
            return;
        }

        AutoSpiner.Instance.StartAutoBet();
        CheckAutoBet("autobetstart");
    }

    public void CheckAutoBet(string state)
    {
        state = state.ToLowerInvariant();
        // A status that has just come waits in BetLater; a start by hand while it already lasts
        // bets at once.
        if (state == $"{_autoStatus}" && Count > 0)
            _placement.Replace(BetLater());
        else if (state == "autobetstart" && Status == $"{_autoStatus}" && HighestValueList.Length > 0)
        {
            _AutoBetStateChange.Raise(true);
            Bet();
        }
    }

    public void SetAutoBetStateChange()
    {
        if (Count > 0)
            _AutoBetStateChange.Raise(true);
    }

    public void AutoBetStop()
    {
        // Once betting is closed the state stays on, and no cancelling is offered.
        var isOpen = Status == $"{BetModule.TableStatus.bet}";
        _AutoBetStateChange.Raise(!isOpen);
        if (isOpen)
            _OnCancelReady.Raise();
    }

    protected override void Created()
    {
        PlayerPrefsUtility.LoadDataOverwrite(_VantrossaAutoSpinInfo);
        World.Notices.Paused.Add(Pause);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(Pause);
        Save();
    }

    /// <summary>Whoever looks away before his bet is made is told on his return whether he still can.</summary>
    void Pause()
    {
        // A bet stopped while waiting costs nothing, as the count goes down only in Bet.
        _placement.Stop();
        Save();
    }

    void Save() => PlayerPrefsUtility.SaveData(_VantrossaAutoSpinInfo);

    /// <summary>
    /// Each entry is an object of its own; a shared one would give all rooms the same amounts.
    /// </summary>
    static T[] Each<T>(int count)
        where T : new() => [.. Enumerable.Range(0, count).Select(static _ => new T())];

    static DataInRoom? Here(DataInRoom[] rooms) => rooms.ElementAtOrDefault(PlayerProxy.Instance.BetLevel);

    static void Show(int[] amounts, IntEvent[] shown, BoolEvent[] minus)
    {
        for (var i = 0; i < Math.Min(amounts.Length, Places); i++)
        {
            shown[i].Raise(amounts[i]);
            minus[i].Raise(amounts[i] > 0);
        }
    }

    void Add(int[] amounts, int index, IntEvent[] shown, BoolEvent[] minus)
    {
        // As a uint, -1 becomes 4294967295, so one comparison refuses negative indices too.
        if ((uint)index < amounts.Length && CheckCanAddBet())
            Change(amounts, index, amounts[index] + AreaValue, shown, minus);
    }

    void Minus(int[] amounts, int index, IntEvent[] shown, BoolEvent[] minus)
    {
        // Never below zero: 30 less a step of 50 gives 0.
        if ((uint)index < amounts.Length)
            Change(amounts, index, Math.Max(0, amounts[index] - AreaValue), shown, minus);
    }

    void Change(int[] amounts, int index, int amount, IntEvent[] shown, BoolEvent[] minus)
    {
        // Stored before Check, whose total must already contain the new amount.
        shown[index].Raise(amounts[index] = amount);
        Check();
        minus[index].Raise(amount > 0);
    }

    void Check()
    {
        ChangeAddBtnActive();
        CheckSpecialBtn();
    }

    void Bet()
    {
        // The arrays are read only now, so changes made during the wait count.
        _OnAutoBetBet.Raise(HighestValueList, LowestValueList);
        AutoSpiner.Instance.AddCurrentCount(-1);
    }

    IEnumerator<Wait> BetLater()
    {
        _AutoBetStateChange.Raise(true);
        // Whoever is asked whether he wants to go makes none meanwhile.
        for (var passed = 0.0; Count > 0 && (passed < _AutoBetTime || MachineGameReserved.IsAsking); passed += Clock.Delta)
        {
            if (Status != $"{_autoStatus}")
                yield break;
            yield return Wait.Frame;
        }

        // The loop also ends when the count has run out, and the player may have left the room
        // meanwhile, so both are asked again.
        if (Count > 0 && HighestValueList.Length > 0)
            Bet();
    }
}
