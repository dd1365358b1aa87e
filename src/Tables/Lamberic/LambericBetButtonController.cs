/*
 * Holds what is staked on each place of the lamp game and hands it on to Bets. The sums live
 * twice: in the items, whose events tell of each change, and in CurrentBetChipList, which Bets is
 * given. Click passes a chip to its item, and the item calls back into SetCurrentBetArray, which
 * adds it to the list. An item's index in _BetButtonItems is the place number that chips, limits
 * and area infos use as well.
 */
namespace BetGameModule;

/// <summary>The stakes stay from one play to the next, and one button puts a chip on every place.</summary>
public sealed class LambericBetButtonController : LampBetPanel<LambericBetButtonController>
{
    public bool isGameTempSave = true;

    public readonly SceneEvent _OverTotalMaxValueEvent = new(),
        _BetValueZeroEvent = new(),
        _BetValueNoZeroEvent = new();

    LambericBetButtonItem[] _BetButtonItems = [];

    /// <summary>The button for all places is held down; after a refusal the rest of the same hold does nothing.</summary>
    bool isPress,
        _IsPressSuccee = true;

    /// <summary>In what the stakes are counted.</summary>
    public double GameBet { get; set; }

    public void Initialize() => SetCurrentBetArray(null, isInit: true);

    /// <param name="inputBetChip">Joins what lies there. Without one all stakes are counted anew.</param>
    public void SetCurrentBetArray(BetChip? inputBetChip, bool isInit)
    {
        if (inputBetChip is null)
            CurrentBetChipList = [.. _BetButtonItems.Select((item, place) => new BetChip { Index = place, Value = isInit ? 0 : item.Bet })];
        else if (CurrentBetChipList.Find(chip => chip.Index == inputBetChip.Index) is { } known)
            known.Value += inputBetChip.Value;
        Report();
        CheckAllItemZero();
    }

    public void InitialAllStatus()
    {
        ClearBet(init: true);
        foreach (var place in BetGameBetItems)
            place.Get<TableSpot>()!.IsWinner = false;
        Own.SetPlayerTotalWin(0);
    }

    public void ClearBet(bool init)
    {
        // InitialAllStatus comes here with init set. With isGameTempSave the stakes then stay, and
        // it takes a call with init false to clear them all.
        if (init && isGameTempSave)
            return;
        Own.ClearTempBetChipList();
        // The items are emptied first: CheckAllItemZero, at the end of SetCurrentBetArray, reads
        // their sums and would otherwise announce that something is still staked.
        foreach (var item in _BetButtonItems)
            item.Clear();
        SetCurrentBetArray(null, isInit: true);
    }

    public void SetBetInfoPrize(BetChip betChip, bool isClear)
    {
        if (isClear)
            _BetButtonItems[betChip.Index].Clear();
        else
            _BetButtonItems[betChip.Index].Set(betChip);
    }

    public void AllBet()
    {
        // A click and the end of a hold both arrive here. During a hold PressAllBet has done the
        // betting, so this call only resets the two flags.
        if (isPress)
        {
            (isPress, _IsPressSuccee) = (false, true);
            return;
        }

        BetOnAll();
    }

    public void PressAllBet()
    {
        isPress = true;
        if (_IsPressSuccee)
            _IsPressSuccee = BetOnAll();
    }

    public bool GetAllBetMax() => Enumerable.Range(0, _BetButtonItems.Length).All(GetIndexBetMax);

    public bool GetIndexBetMax(int index) => _BetButtonItems[index].Bet == Bets.GameBetPosLimit[index];

    public void ClearIndexCurrentBetArray(int index)
    {
        if (CurrentBetChipList.Find(chip => chip.Index == index) is not { } known)
            return;
        // With the value at zero, Click clears the item instead of adding to it. That way leads
        // past SetCurrentBetArray, so Report has to be called here.
        known.Value = 0;
        if (index < Bets.BetAreaInfos.Count)
            Bets.BetAreaInfos[index].betDic.Clear();
        _BetButtonItems[index].Click(known);
        Report();
    }

    public void CheckAllItemZero() =>
        (Array.TrueForAll(_BetButtonItems, static item => item.Bet == 0) ? _BetValueZeroEvent : _BetValueNoZeroEvent).Raise();

    protected override void Created()
    {
        base.Created();
        _BetButtonItems = [.. Owner.FindAll<LambericBetButtonItem>(hiddenToo: true)];
    }

    protected override void Started() => Initialize();

    protected override void Click(BetChip chip) => _BetButtonItems[chip.Index].Click(chip);

    protected override bool Refuses(double sum)
    {
        // Refuses without an event while automatic plays are left. Further down, a sum over
        // TotalMaxValue and one that can't be paid raise the same event.
        if (AutoSpiner.Instance.CurrentCount > 0)
            return true;
        if (sum <= Bets.TotalMaxValue && CanPay(sum))
            return false;
        BetMachine.Instance._OutOfCoinsEvent.Raise();
        return true;
    }

    /// <summary>A chip on every place that has room for more.</summary>
    bool BetOnAll()
    {
        if (GetAllBetMax())
        {
            BetGameSelfBetController.ShowWindowAlert("BET0006", Bets.TotalMaxValue);
            _OverTotalMaxValueEvent.Raise();
            return false;
        }

        // Reckons a chip for all places, full ones too: with 50 staked, a chip of 10 and 8 places,
        // 130 must be payable, or no chip is laid at all.
        if (!CanPay(Staked + Own.PlayerBet * BetGameBetItems.Count))
        {
            BetMachine.Instance._OutOfCoinsEvent.Raise();
            return false;
        }

        for (var place = 0; place < _BetButtonItems.Length; place++)
            if (!GetIndexBetMax(place))
                Bets.ClickBetIndex(place);
        return true;
    }

    void Report()
    {
        Bets.SelfBetChipArray = CurrentBetChipList;
        Bets.SetBetChipValue(CurrentBetChipList);
    }
}

/// <summary>What lies on one place.</summary>
public sealed class LambericBetButtonItem : Component
{
    /// <summary>In units of the largest chip.</summary>
    public readonly DoubleEvent _OnBet = new(),
        _OnSet = new();

    public readonly IntEvent _OnLongCount = new();
    public readonly SceneEvent _OnClear = new();

    public double Bet { get; private set; }

    static LambericBetButtonController Panel => LambericBetButtonController.Instance;

    public void Click(BetChip betChip)
    {
        if (betChip.Value <= 0)
        {
            Clear();
            return;
        }

        // Bet has to grow before SetCurrentBetArray, which looks at it to tell whether anything is
        // staked. The event carries only the added chip: 500 at a GameBet of 100 is 5.
        Bet += betChip.Value;
        _OnBet.Raise(betChip.Value / Panel.GameBet);
        Panel.SetCurrentBetArray(betChip, isInit: false);
    }

    public void Set(BetChip betChip)
    {
        if (betChip.Value <= 0)
        {
            Clear();
            return;
        }

        Bet = betChip.Value;
        _OnSet.Raise(Bet / Panel.GameBet);
    }

    public void Clear()
    {
        Bet = 0;
        _OnClear.Raise();
    }

    /// <summary>
    /// Whole units only: 250 at a GameBet of 100 gives 2. A GameBet below 1 is cut to 0 and gives
    /// 0, without a division.
    /// </summary>
    public void ShowLongString(int count) => _OnLongCount.Raise((int)Panel.GameBet is > 0 and var unit ? count / unit : 0);
}
