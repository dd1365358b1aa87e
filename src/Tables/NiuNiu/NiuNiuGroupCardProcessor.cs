using static Zelk.Sheets.NiuNiuSheet;

namespace BetGameModule;

/// <summary>
/// The player looks for his niu: three cards that make ten, twenty or thirty. The other two are what counts.
/// </summary>
public sealed class NiuNiuGroupCardProcessor : MonoSingleton<NiuNiuGroupCardProcessor>
{
    /// <summary>Seconds in which the hand lies there unseen; until it is laid by itself, and then until it is told.</summary>
    public double _SetDataToRotateCardDelayTime = 1,
        _AutoSortCardTime = 5,
        _AutoBestSortTime = 5;

    public readonly SceneEvent _OnInit = new(),
        _OnStart = new(),
        _OnErrorMsg = new(),
        _OnAutoBestSort = new(),
        _OnGroupFinish = new(),
        _OnReconnect = new(),
        _OnStop = new();
    public readonly StringEvent _OnMsg = new(),
        _OnWinType = new();

    /// <summary>The player's seat has laid its hand.</summary>
    public readonly IntBoolEvent _OnGroupIconFinish = new();

    readonly RoutineSlot _group,
        _auto;
    readonly List<NiuNiuPokerInfo> _currentThridPokerInfo = [];
    List<NiuNiuPokerInfo> _currentHandPokerInfo = [];
    NiuNiuPlayersHandInfo? _own;
    bool _isGroupFinish;

    public NiuNiuGroupCardProcessor() => (_group, _auto) = (new RoutineSlot(this), new RoutineSlot(this));

    public NiuNiuGameParameter GameParameter { get; init; } = new();

    /// <summary>How many cards make a niu.</summary>
    public int CanClickCardLimit { get; init; } = Niu;

    /// <summary>The hand has been laid elsewhere: there is nothing to look for.</summary>
    public bool IsSortDone { get; set; }

    public required NiuNiuPokerItem[] _PokerItemList { get; init; }

    /// <summary>The points of the chosen cards, and what they add up to.</summary>
    public required Label[] _PlusValues { get; init; }

    public required Label _TotalValue { get; init; }

    public required Button _AutoBtn { get; init; }

    public required Button _HaveBtn { get; init; }

    public required Button _NoneBtn { get; init; }

    /// <summary>The player has nothing to do any more.</summary>
    public bool IsGroupCardProcess { get; set; }

    static bool IsTime => BetGameTableProxy.Instance.Status == TableStatus.sort;

    /// <summary>Bets are made by themselves, and so are hands.</summary>
    static bool IsAuto => BetAutoButton.IsExist() && BetAutoButton.Instance.isInAutoSpinState;

    /// <summary>The player's place in the lists of a round; -1 while he has no seat.</summary>
    public static int SelfSeatIndex => (BetGamePlayerController.Instance.GetSelfBetGamePlayerItem()?.Number ?? 0) - 1;

    public void Play() => Play(NiuNiuGameProbability.Instance.GameResponse);

    public void Play(NiuNiuGameResponse? response)
    {
        if (!IsSortDone && _group.Start(Group(response)))
            NiuNiuSocketIOProcessor.Instance.IsReconnectGame = false;
    }

    /// <summary>He comes in time to lay his cards, or has laid them before he went: the round is still his.</summary>
    public void Return()
    {
        if (!_isGroupFinish)
            Play();
        NiuNiuSocketIOProcessor.Instance.IsReconnectGame = false;
    }

    public void Init()
    {
        _auto.Stop();
        (_isGroupFinish, IsGroupCardProcess, _own) = (false, false, null);
        _currentThridPokerInfo.Clear();
        SetWinInfo();
        GroupCardButtonGroupInit();
        _OnInit.Raise();
    }

    public void Click(NiuNiuPokerInfo info, bool isClick)
    {
        if (isClick)
            _currentThridPokerInfo.Add(info);
        else
            _currentThridPokerInfo.Remove(info);
        SetWinInfo();
    }

    public bool GroupCardCanClick() => _currentThridPokerInfo.Count < CanClickCardLimit;

    public void GroupCardButtonGroupInit() => (_AutoBtn.Usable, _HaveBtn.Usable, _NoneBtn.Usable) = (false, false, false);

    public void GroupCardButtonGroup(bool isHas) => (_AutoBtn.Usable, _HaveBtn.Usable, _NoneBtn.Usable) = (true, isHas, !isHas);

    /// <summary>Lays the hand as it is chosen; without a choice, as it is best.</summary>
    public void GroupFin(bool hasNiu)
    {
        if (_isGroupFinish || _own?._BestHandPokerInfo is not { } best)
            return;
        if (hasNiu && (GroupCardCanClick() || NiuNiuGameProbability.GetAllCardWinType(_currentHandPokerInfo) == NiuNiuWinType.None))
        {
            _OnErrorMsg.Raise();
            _OnMsg.Raise(GameParameter.ErrorMessage);
            return;
        }

        NiuNiuSocketIOProcessor.Instance.GameSortCard(
            NiuNiuGameProbability.SetSpinData(_currentHandPokerInfo.Count < GameParameter.GroupCardCount ? best : _currentHandPokerInfo)
        );
        Finish();
    }

    /// <summary>The table lays the best hand for who was too slow.</summary>
    public void TimeOutGroupFin()
    {
        if (_own is { _isWatch: false })
            Finish();
    }

    public void AutoBestGroup() => _auto.Replace(AutoGroup());

    public void StopCoro()
    {
        _group.Stop();
        _auto.Stop();
    }

    protected override void Created()
    {
        base.Created();
        World.Notices.Paused.Add(StopCoro);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(StopCoro);
        base.Destroyed();
    }

    void Finish()
    {
        _isGroupFinish = true;
        GroupCardButtonGroupInit();
        _OnGroupFinish.Raise();
    }

    IEnumerator<Wait> Group(NiuNiuGameResponse? response)
    {
        if (response is null)
            yield break;
        yield return Wait.Until(static () => SelfSeatIndex >= 0 || !IsTime);
        Init();
        _own = NiuNiuGameProbability.Instance.GameResponse?._PlayersHandInfo?.ElementAtOrDefault(SelfSeatIndex);
        if (_own is { _isWatch: false, _CurrentHandPokerInfo: { Length: Hand } cards })
        {
            _OnStart.Raise();
            for (var i = 0; i < _PokerItemList.Length; i++)
                _PokerItemList[i].SetView(cards[i], init: true);
            yield return Wait.Seconds(_SetDataToRotateCardDelayTime);
            foreach (var card in _PokerItemList)
                card.RotateCard();
            GroupCardButtonGroup(_own._bestTypeRank > NiuNiuWinType.None);
            var start = Clock.Now;
            yield return Wait.Until(() => _isGroupFinish || !IsAuto || Clock.Now - start >= _AutoSortCardTime);
            if (!_isGroupFinish && IsAuto)
                AutoBestGroup();
            yield return Wait.Until(() => _isGroupFinish);
            _OnGroupIconFinish.Raise(SelfSeatIndex, true);
        }

        _OnReconnect.Raise();
        _OnStop.Raise();
        IsGroupCardProcess = true;
        // Nobody lays his cards twice.
        yield return Wait.Until(static () => !IsTime);
    }

    IEnumerator<Wait> AutoGroup()
    {
        if (_own?._BestHandPokerInfo is not { } best)
            yield break;
        _OnAutoBestSort.Raise();
        _currentThridPokerInfo.Clear();
        for (var i = 0; i < _PokerItemList.Length; i++)
        {
            _PokerItemList[i].SetView(best[i], init: false);
            _PokerItemList[i].IsSelected = i < CanClickCardLimit;
            if (i < CanClickCardLimit)
                _currentThridPokerInfo.Add(best[i]);
        }

        SetWinInfo();
        yield return Wait.Seconds(_AutoBestSortTime);
        GroupFin(_own._bestTypeRank > NiuNiuWinType.None);
    }

    /// <summary>What the chosen cards come to, and whether there is a better choice.</summary>
    public void SetWinInfo()
    {
        for (var i = 0; i < _PlusValues.Length; i++)
            _PlusValues[i].Text = i < _currentThridPokerInfo.Count ? $"{_currentThridPokerInfo[i].point}" : "";
        var sum = _currentThridPokerInfo.Sum(static card => card.point);
        _TotalValue.Text = _currentThridPokerInfo.Count > 0 ? $"{sum}" : "";
        if (GroupCardCanClick())
        {
            _currentHandPokerInfo = [];
            _OnMsg.Raise(GetCurrentMsg(null));
            _OnWinType.Raise("");
            return;
        }

        _currentHandPokerInfo = GetCurrentSelectPokerInfoArray(_own!._CurrentHandPokerInfo!);
        var type = NiuNiuGameProbability.GetAllCardWinType(_currentHandPokerInfo);
        _OnMsg.Raise(GetCurrentMsg(type == NiuNiuWinType.None ? null : _currentHandPokerInfo));
        _OnWinType.Raise(GameParameter.GetWinType(sum % 10 == 0 ? type : NiuNiuWinType.None));
    }

    /// <summary>The chosen cards first, and then the others as they are held.</summary>
    public List<NiuNiuPokerInfo> GetCurrentSelectPokerInfoArray(NiuNiuPokerInfo[] hand)
    {
        List<NiuNiuPokerInfo> rest = [.. hand];
        foreach (var card in _currentThridPokerInfo)
            rest.Remove(card);
        return [.. _currentThridPokerInfo, .. rest];
    }

    /// <param name="hand">As it would be laid; none while there is no niu in it.</param>
    public string GetCurrentMsg(List<NiuNiuPokerInfo>? hand) =>
        hand is null
        || (
            NiuNiuGameProbability.GetAllCardWinType(hand) == _own!._bestTypeRank
            && NiuNiuGameProbability.GetBetterGroupCard(hand, _own._BestHandPokerInfo!)
        )
            ? GameParameter.NormalMessage
            : GameParameter.BetterMessage;
}
