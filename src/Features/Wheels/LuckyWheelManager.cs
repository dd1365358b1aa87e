/// <summary>The wheels as the server sends them, the one that is seen, and what it has brought last.</summary>
public sealed partial class LuckyWheelManager : MonoSingleton<LuckyWheelManager>
{
    /// <summary>
    /// The first two are keys in the server's data, and Gifts also begins the name of a background.
    /// The last two are reward types that WinPrize compares with.
    /// </summary>
    const string Gifts = "entity",
        Amounts = "virtual",
        Chip = "chip",
        Gold = "gold";

    /// <summary>
    /// Wheels of other costs in a reply are not read. The order here is the order of the wheels
    /// within each kind.
    /// </summary>
    static readonly int[] Costs = [10, 30, 100];

    public readonly SceneEvent _OnStart = new(),
        _OnChangeWheelType = new();

    /// <summary>With what a turn costs.</summary>
    public readonly IntEvent _OnDiamondUseSet = new(),
        _setDiamondCount = new();

    /// <summary>A prize is to be shown: with its amount, or with 0 for a gift.</summary>
    public readonly DoubleEvent _getPrize = new(),
        _getPrizeGold = new(),
        _getPrizeEntity = new();

    /// <summary>Seconds from the end of a turn to its prize.</summary>
    public required float _winPrizeDuration;

    /// <summary>"chip", "gold" or "entity".</summary>
    public string _rewardTypeGetString = "";

    /// <summary>
    /// WinPrize reads it only after its wait, so a change during that time changes the amount that
    /// is told.
    /// </summary>
    public double _thePrize;

    public float _index;

    /// <summary>
    /// A position in LuckyWheelPrizeDataAllList. Writing the field itself, as
    /// SetLuckyWheelAwardList does, tells no listener; the property does.
    /// </summary>
    int _curWheelIndex;

    public required StateMachine _animator { get; init; }

    public required WheelRollController _wheelRollController { get; init; }

    public List<LuckyWheelPrizeDataList> LuckyWheelPrizeDataAllList { get; } = [];

    public LuckyWheelFree[] LuckyWheelFrees { get; set; } = [];

    public string AwardContent { get; set; } = "";

    /// <summary>
    /// Turns true with the first wheel that SetPrizeDataSingleList accepts, so that
    /// _setDiamondCount is raised for that one and not again for those after it.
    /// </summary>
    public bool isInitialValue { get; private set; }

    public int CurWheelIndex
    {
        get => _curWheelIndex;
        // The value is not checked against the list; outside it, GetCurPrizeList gives null.
        // Listeners are told even when the value is the same as before.
        set
        {
            _curWheelIndex = value;
            _OnChangeWheelType.Raise();
        }
    }

    public void OpenLuckyWheel() => _OnStart.Raise();

    /// <summary>Null while there are no wheels.</summary>
    public LuckyWheelPrizeDataList? GetCurPrizeList() => LuckyWheelPrizeDataAllList.ElementAtOrDefault(_curWheelIndex);

    /// <summary>
    /// Searches by the prize's own index, not by its position in the list, so the server may send
    /// the fields in any order. Null if there is no wheel or no such field.
    /// </summary>
    public LuckyWheelPrizeData? PrizeAt(int index) => GetCurPrizeList()?._dataList.Find(prize => prize.index == index);

    /// <summary>How often wheels of that cost can be turned freely.</summary>
    public int FreeTurns(int cost) => Math.Max(0, Array.Find(LuckyWheelFrees, free => free.Type == cost).Remaining);

    public bool HasFreeTurn => GetCurPrizeList() is { } wheel && FreeTurns(wheel.bet) > 0;

    /// <summary>That wheel, unless only others can be turned freely: a red dot has led the player to these.</summary>
    public int FirstToTurn(int index)
    {
        // The index must not be negative; one past the end comes back unchanged. With wheels for
        // 10, 30 and 100 and free turns only for 30, index 0 gives 1, while index 1 stays 1.
        var all = LuckyWheelPrizeDataAllList;
        return index < all.Count && FreeTurns(all[index].bet) == 0 && all.FindIndex(wheel => FreeTurns(wheel.bet) > 0) is >= 0 and var free
            ? free
            : index;
    }

    /// <summary>Takes over all wheels that the server has. The one that was seen stays, where it is still there.</summary>
    public void SetLuckyWheelAwardList(Dictionary<string, object?> reply)
    {
        // Empties the prize lists themselves before the wheels are dropped, so whoever still holds
        // an old wheel finds no prizes on it.
        ClearAwardToList();
        LuckyWheelPrizeDataAllList.Clear();
        var data = reply.Map("data");
        // Gifts come first, then amounts, each by rising cost. If all six are there, positions 0
        // to 2 have gifts and position 4 is the wheel of amounts for 30.
        foreach (var kind in (string[])[Gifts, Amounts])
            if (data.Map(kind) is { } wheels)
                foreach (var cost in Costs)
                    SetPrizeDataSingleList(wheels, cost, kind == Gifts);
        // The inner Max is needed because Clamp throws when its upper bound is below the lower, as
        // it would be at -1 without wheels. Position 5 becomes 2 when only three wheels came.
        _curWheelIndex = Math.Clamp(_curWheelIndex, 0, Math.Max(0, LuckyWheelPrizeDataAllList.Count - 1));
        TakeFreeTurns(reply);
    }

    public void SetPrizeDataSingleList(Dictionary<string, object?> data, int bet, bool isSpecial)
    {
        // A cost that is missing adds no empty wheel; those after it move up by one position.
        if (!data.Has($"{bet}"))
            return;
        if (!isInitialValue)
        {
            isInitialValue = true;
            _setDiamondCount.Raise(bet);
        }

        AddAwardToList(
            new()
            {
                bet = bet,
                isSN = isSpecial,
                _dataList = JoinPairs([.. data.Maps($"{bet}").Select(LuckyWheelPrizeData.Read)]),
            }
        );
    }

    public void AddAwardToList(LuckyWheelPrizeDataList dataList) => LuckyWheelPrizeDataAllList.Add(dataList);

    public void ClearAwardToList()
    {
        foreach (var wheel in LuckyWheelPrizeDataAllList)
            wheel._dataList.Clear();
    }

    /// <summary>
    /// Replaces the whole array, so a cost that is missing from the new reply counts as having no
    /// free turns in FreeTurns.
    /// </summary>
    public void TakeFreeTurns(Dictionary<string, object?> reply) =>
        LuckyWheelFrees = [
            .. reply.Maps("lucykWheelFreeSpin").Select(static free => new LuckyWheelFree(free.Int("type"), free.Int("remaining"))),
        ];

    public void NextWheelType() => Turn(1);

    public void PreWheelType() => Turn(-1);

    /// <summary>Makes ready what is seen when the wheel stops there.</summary>
    public void SetPrizeIndex(int index)
    {
        // Kept even if no prize lies there; the animator and the roll controller then stay as they
        // were.
        _index = index;
        if (PrizeAt(index) is not { } prize)
            return;
        _animator.Set("RankUpdate", prize.onBoard);
        SetAnimatorReward(prize.onBoard ? 1 : 2);
        SetAnimatorTragetFrame(prize.isSN ? 2 : 1);
        _wheelRollController.SetPrizeCountAndIndex(_wheelItems.Length, index);
    }

    public void SetRewardType(string type) => _rewardTypeGetString = type;

    public void SetPrizeCount(int value) => _thePrize = value;

    /// <summary>
    /// The kind of prize is fixed at the call, the amount only after the wait. Any type other than
    /// chip and gold counts as a gift.
    /// </summary>
    public void WinPrize() =>
        Run(
            Pay(
                _rewardTypeGetString switch
                {
                    Chip => _getPrize,
                    Gold => _getPrizeGold,
                    _ => _getPrizeEntity,
                }
            )
        );

    public void ShowAwardContent() => WindowManager.Instance.Prompt(AwardContent);

    public void SetAnimatorTragetFrame(int value) => _animator.Set("TargetFrame", value);

    public void SetAnimatorReward(int value) => _animator.Set("Reward", value);

    public void ResetRotation() => _wheelRollController.ResetRotation();

    /// <summary>Six wheels made up for developers.</summary>
    public void SetFakeData()
    {
        // Here amounts come first and gifts last, the reverse of the server's order. JoinPairs
        // isn't used, so the first fields 0, 5 and 10 of the three gifts are marked by hand.
        LuckyWheelPrizeDataAllList.Clear();
        foreach (var hasGifts in (bool[])[false, true])
        foreach (var cost in (int[])[10, 20, 30])
            AddAwardToList(
                new()
                {
                    bet = cost,
                    isSN = hasGifts,
                    _dataList =
                    [
                        .. Enumerable
                            .Range(0, 16)
                            .Select(i => new LuckyWheelPrizeData
                            {
                                index = i,
                                title = $"{i * 100 * cost}K",
                                onBoard = !hasGifts && i is 0 or 1 or 5 or 6 or 10 or 11,
                                isSN = hasGifts && i is 0 or 1 or 5 or 6 or 10 or 11,
                                isSNFirst = hasGifts && i is 0 or 5 or 10,
                            }),
                    ],
                }
            );
    }

    /// <summary>Marks the first field of every gift. One may lie on the last field and the first.</summary>
    static List<LuckyWheelPrizeData> JoinPairs(List<LuckyWheelPrizeData> prizes)
    {
        // A field is a gift's first if it has a gift and the one before has none: with gifts on 4
        // and 5, 4 is marked. Field 0 has none before it in the list, so it is marked only if
        // field 1 is a gift too. With a gift on 15 and 0, that leaves 15 as its first. It relies
        // on the list being in field order.
        for (var i = 1; i < prizes.Count; i++)
        {
            if (!prizes[i].isSN)
                continue;
            if (i == 1 && prizes[0].isSN)
                prizes[0].isSNFirst = true;
            if (!prizes[i - 1].isSN)
                prizes[i].isSNFirst = true;
        }

        return prizes;
    }

    void Turn(int by)
    {
        var count = LuckyWheelPrizeDataAllList.Count;
        if (count == 0)
            return;
        // Adding the count keeps the remainder from going negative: of six wheels, one step back
        // from 0 gives 5, and one step on from 5 gives 0. The setter tells of the new wheel before
        // its cost is told below.
        CurWheelIndex = (_curWheelIndex + by + count) % count;
        _OnDiamondUseSet.Raise(GetCurPrizeList()!.bet);
    }

    IEnumerator<Wait> Pay(DoubleEvent told)
    {
        yield return Wait.Seconds(_winPrizeDuration);
        // Listeners for gifts get 0, whatever amount an earlier prize has left in _thePrize.
        told.Raise(told == _getPrizeEntity ? 0 : _thePrize);
    }
}
