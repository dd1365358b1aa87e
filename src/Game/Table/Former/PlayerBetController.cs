using BetModule;

/// <summary>
/// The bets of an older table: whether the player may make one, what a long press adds up to, and everybody's chips.
/// </summary>
public sealed partial class PlayerBetController : Component
{
    /// <summary>
    /// By the seats on the screen: what holds a player's chips, with a child for each place; and his face, to which they return.
    /// </summary>
    public SceneObject[] PlayerBetRoots = [],
        playerUIRoots = [];

    /// <summary>The chips' name in the pool.</summary>
    public string BetEffectName = "";

    /// <summary>From which amounts on a heap of chips looks higher.</summary>
    public int[] BetLevelValue = [];

    public readonly SceneEvent _OnStart = new(),
        _OnStop = new(),
        _OnStartSpin = new(),
        _OnOverTotalMaxBet = new(),
        _OnOverPlayerAssetEvent = new();

    /// <summary>Whether the player has bet less than the table wants.</summary>
    public readonly BoolEvent _OnMiniBet = new();

    public readonly BetInfoEvent _OnBet = new(),
        _OnAutoBet = new();

    /// <summary>With what lies on a place while it is pressed, and with the last amount that it takes.</summary>
    public readonly BetInfoEvent _OnSetPressBetEvent = new(),
        _OnResetPlayerBetEvent = new();

    /// <summary>With the place on which the player bets, and later on which his bet lies.</summary>
    public readonly IntEvent _OnBetEffect = new(),
        _OnBetHitFlag = new();

    public readonly IntEvent _OnTotalBet = new();

    readonly RoutineSlot _wait;
    SceneObject[][] betRoots = [];
    bool _EffectStop,
        _isPressRefused;
    int _pressCounter;

    public PlayerBetController() => _wait = new RoutineSlot(this);

    /// <summary>The most that the player may have on the table.</summary>
    public int TotalMaxBet { get; set; }

    /// <summary>The most on each place. Without any only the total counts.</summary>
    public int[] AreaMaxBet { get; set; } = [];

    /// <summary>The chip that is chosen.</summary>
    public int BetValue { get; private set; }

    /// <summary>Who has bet nothing has not bet too little.</summary>
    public bool TotalMinZero { get; set; } = true;

    public double MiniBet { get; set; }

    public int MiniBetInt
    {
        get => (int)MiniBet;
        set => MiniBet = value;
    }

    static BetGameProxy Table => BetGameProxy.Instance;

    static string OwnId => PlayerProxy.Instance.Id;

    static int[] OwnBet => Table.SelfPlayerInfo()?.Bet ?? [];

    static bool IsAutomatic => AutoSpiner.IsExist() && AutoSpiner.Instance.CurrentCount >= 1;

    /// <summary>All that a player has on the table.</summary>
    public static BetInfo GetBetinfo(PlayerInfo player)
    {
        int[] places = [.. Enumerable.Range(0, player.Bet.Length).Where(place => player.Bet[place] > 0)];
        return new()
        {
            PlayerID = player.PlayerID,
            locArray = places,
            betArray = Array.ConvertAll(places, place => player.Bet[place]),
        };
    }

    /// <summary>A place is held down: one chip more.</summary>
    public void PressBet(int index)
    {
        // Why there may be no more is said once.
        if (RoomProxy.Instance.Status != $"{TableStatus.bet}" || BetValue < 1 || _isPressRefused)
            return;
        _isPressRefused = !isCanBet(Chips(index, _pressCounter + 1), false);
        if (!_isPressRefused)
            _pressCounter++;
        (_isPressRefused ? _OnResetPlayerBetEvent : _OnSetPressBetEvent).Raise(
            new BetInfo
            {
                PlayerID = OwnId,
                loc = index,
                bet = OwnBet.ElementAtOrDefault(index) + BetValue * _pressCounter,
            }
        );
    }

    /// <summary>A tap, or the end of a long press.</summary>
    public void OnBet(int index, int count)
    {
        var (chips, isRefused) = (_pressCounter, _isPressRefused);
        ResetPressCounter();
        if (chips == 0 && !isRefused)
            OnBetEffect(index);
        if (chips == 0 || BetValue < 1)
            return;
        _OnBet.Raise(Chips(index, chips));
        _OnBetEffect.Raise(index);
    }

    public void OnBetEffect(int index)
    {
        if (BetValue < 1 || One(index) is not { } bet || !isCanBet(bet, false))
            return;
        bet.betIndex = index;
        _OnBet.Raise(bet);
        _OnBetEffect.Raise(index);
    }

    public void OnBet(BetInfo bet)
    {
        if (isCanBet(bet, false))
            _OnBet.Raise(bet);
    }

    public void OnAutoBet(BetInfo bet)
    {
        if (isCanBet(bet, true))
            _OnAutoBet.Raise(bet);
    }

    public bool isCanBet(BetInfo bet, bool isAutoBet)
    {
        var added = Added(bet).ToArray();
        var amount = added.Sum(static chips => chips.Value);
        if (!isAutoBet && IsAutomatic)
        {
            Refusals.Prompt("040211");
            return false;
        }

        if (OwnBet.Sum() + amount > TotalMaxBet)
            _OnOverTotalMaxBet.Raise();
        else if (Table.SelfPlayerInfo() is { } own && own.Chip + own.Gold < amount)
            _OnOverPlayerAssetEvent.Raise();
        else if (Array.Find(added, IsOver) is { Value: > 0 } full)
            BetGameModule.BetGameSelfBetController.ShowWindowAlert("BET0033", AreaMaxBet[full.Place]);
        else
            return true;
        if (IsAutomatic)
            AutoSpiner.Instance.Stop();
        return false;

        bool IsOver((int Place, int Value) chips) =>
            (uint)chips.Place < AreaMaxBet.Length && OwnBet.ElementAtOrDefault(chips.Place) + chips.Value > AreaMaxBet[chips.Place];
    }

    /// <summary>What a bet puts on each place, besides what lies there.</summary>
    public static IEnumerable<(int Place, int Value)> Added(BetInfo bet) =>
        bet.locArray is { } places
            ? places.Zip(bet.betValueArray ?? bet.betArray ?? [])
            : [(bet.loc, bet.betValue > 0 ? bet.betValue : bet.bet)];

    /// <summary>A bet has been taken, whoever has made it. What the player himself may still bet is no matter here.</summary>
    public void WindowsBetChipUpdate(BetInfo chipData)
    {
        if (ConversionTools.GetPlayerData(chipData.PlayerID) is not { } player)
            return;
        if (chipData.betArray is { Length: > 0 } amounts)
            foreach (var (place, amount) in chipData.locArray!.Zip(amounts))
                Put(player, place, amount);
        else if (chipData.bet > 0)
            Put(player, chipData.loc, chipData.bet);
        if (player.PlayerID != OwnId)
            return;
        _OnBetHitFlag.Raise(chipData.loc);
        CheckPlayerTotalBet();
    }

    /// <summary>Shows everybody's chips as the table has told them.</summary>
    public void CheckPlayerBetChip()
    {
        foreach (var player in Table._playerInfo)
        {
            var all = GetBetinfo(player);
            TakeAway(player, place => !all.locArray!.Contains(place));
            WindowsBetChipUpdate(all);
        }
    }

    /// <summary>The round is over. What was bet in it is still known.</summary>
    public void TakeChips()
    {
        foreach (var root in PlayerBetRoots)
            root.FindAll<ChipEffect>().ForEach(static chips => chips.Owner.Get<AnimationEffect>()!.End());
    }

    public void WindowsClearBet(string playerName)
    {
        if (ConversionTools.GetPlayerData(playerName) is not { } player)
            return;
        player.Bet = new int[player.Bet.Length];
        TakeAway(player, static _ => true);
    }

    public void WindowsClearBet() => WindowsClearBet(OwnId);

    public void CheckPlayerTotalBet()
    {
        var total = OwnBet.Sum();
        _OnTotalBet.Raise(total);
        _OnMiniBet.Raise((!TotalMinZero || total >= 1) && MiniBet > total);
    }

    public void GetBetValue(int value) => BetValue = Table.playerBetValue = value;

    public void GetBetLevelValue(int[] values) => BetLevelValue = values;

    public void SaveAutoBetData() => Table.playerData.LastBet = [.. OwnBet];

    public void ResetPressCounter() => (_pressCounter, _isPressRefused) = (0, false);

    protected override void Created() => betRoots = Array.ConvertAll(PlayerBetRoots, static root => root.Children.ToArray());

    IEnumerator<Wait> UntilStop()
    {
        yield return Wait.Until(() => _EffectStop);
    }

    BetInfo One(int index) =>
        new()
        {
            PlayerID = OwnId,
            loc = index,
            bet = OwnBet.ElementAtOrDefault(index) + BetValue,
            betValue = BetValue,
        };

    BetInfo Chips(int index, int count)
    {
        int[] amount = [BetValue * count];
        return new()
        {
            PlayerID = OwnId,
            locArray = [index],
            betArray = amount,
            betValueArray = amount,
            betIndex = index,
        };
    }

    void Put(PlayerInfo player, int place, int amount)
    {
        if ((uint)place >= player.Bet.Length)
            return;
        player.Bet[place] = amount;
        if (betRoots.ElementAtOrDefault(player.Index)?.ElementAtOrDefault(place) is not { } spot)
            return;
        var root = PlayerBetRoots[player.Index];
        if (root.FindAll<ChipEffect>().Find(chip => chip.BetId == place) is { } known)
        {
            known.TotlaBet(amount);
            return;
        }

        var effect = EffectPool.Instance.GetEffect(BetEffectName, spot, root);
        effect.Owner.LocalScale = spot.LocalScale;
        effect.Play();
        var chips = effect.Owner.Get<ChipEffect>()!;
        (chips.BetId, chips.PlayNumber) = (place, player.Number);
        chips.BetLevelSet(BetLevelValue);
        chips.BetColorSet(player);
        chips.TotlaBet(amount);
        if (playerUIRoots.ElementAtOrDefault(player.Index) is { } face)
            chips.PlayerPos = ConversionTools.GetScreenPointToLocalPointInRectangle(face);
    }

    void TakeAway(PlayerInfo player, Func<int, bool> isGone)
    {
        foreach (var chips in PlayerBetRoots.ElementAtOrDefault(player.Index)?.FindAll<ChipEffect>() ?? [])
            if (isGone(chips.BetId))
                chips.Owner.Get<AnimationEffect>()!.End();
    }
}
