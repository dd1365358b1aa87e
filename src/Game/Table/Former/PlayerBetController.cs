using BetModule;

/// <summary>
/// The bets of an older table: whether the player may make one, what a long press adds up to, and everybody's chips.
/// </summary>
public sealed class PlayerBetController : Component
{
    public bool WaitEffectStop;

    /// <summary>By the seats on the screen: where a player's chips lie, and his face, to which they return.</summary>
    public SceneObject[] PlayerBetRoots = [],
        playerUIRoots = [];

    /// <summary>The chips' name in the pool. Without one the scene shows stakes in its own way.</summary>
    public string BetEffectName = "";

    /// <summary>From which amounts on a heap of chips looks higher.</summary>
    public int[] BetLevelValue = [];

    public readonly SceneEvent _OnStart = new(),
        _OnReady = new(),
        _OnStopAutoBetEvent = new(),
        _OnStop = new(),
        _OnStartSpin = new(),
        _OnOverTotalMaxBet = new(),
        _OnOverPlayerAssetEvent = new(),
        _OnContinuousAutoBet = new();
    public readonly BoolEvent _OnBetMaskEvent = new(),
        _OnMiniBet = new();
    public readonly BetInfoEvent _OnBet = new(),
        _OnAutoBet = new(),
        _OnResetPlayerBetEvent = new(),
        _OnSetPressBetEvent = new();
    public readonly IntEvent _OnBetEffect = new(),
        _OnTotalBet = new(),
        _OnBetHitFlag = new();

    readonly RoutineSlot _wait;
    bool _EffectStop;
    int _pressCounter;
    bool _isPressRefused;
    List<SceneObject>[] betRoots = [];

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

    public static BetInfo GetBetinfo(PlayerInfo player)
    {
        int[] places = [.. Enumerable.Range(0, player.Bet.Length).Where(place => player.Bet[place] > 0)];
        return new BetInfo
        {
            PlayerID = player.PlayerID,
            locArray = places,
            betArray = Array.ConvertAll(places, place => player.Bet[place]),
        };
    }

    /// <summary>Whether the total falls short of what the table wants.</summary>
    public static bool IsTooLittle(int total, double least, bool isZeroEnough) => (!isZeroEnough || total >= 1) && total < least;

    public void PressBet(int index)
    {
        // Why there may be no more is said once.
        if (RoomProxy.Instance.Status != $"{TableStatus.bet}" || BetValue < 1 || _isPressRefused)
            return;
        var (current, pending) = (OwnBet.ElementAtOrDefault(index), BetValue * (_pressCounter + 1));
        var isAllowed = isCanBet(
            new BetInfo
            {
                locArray = [index],
                betArray = [pending],
                betValueArray = [pending],
            },
            false
        );
        _isPressRefused = !isAllowed;
        if (isAllowed)
            _pressCounter++;
        (isAllowed ? _OnSetPressBetEvent : _OnResetPlayerBetEvent).Raise(
            new BetInfo
            {
                PlayerID = OwnId,
                loc = index,
                bet = current + BetValue * _pressCounter,
            }
        );
    }

    public void OnBet(int index, int count)
    {
        var (isRefused, isTap) = (_isPressRefused, _pressCounter == 0);
        _isPressRefused = false;
        if (isTap && !isRefused)
            OnBetEffect(index);
        if (isTap || BetValue < 1)
            return;
        int[] amount = [_pressCounter * BetValue];
        _OnBet.Raise(
            new BetInfo
            {
                PlayerID = OwnId,
                locArray = [index],
                betArray = amount,
                betValueArray = amount,
                betIndex = index,
            }
        );
        _OnBetEffect.Raise(index);
        _pressCounter = 0;
    }

    public void OnBetEffect(int index)
    {
        if (BetValue < 1 || Single(index) is not { } bet || !isCanBet(bet, false))
            return;
        bet.betIndex = index;
        _OnBet.Raise(bet);
        _OnBetEffect.Raise(index);
    }

    public void OnBet(int index)
    {
        if (BetValue >= 1)
            OnBet(Single(index));
    }

    public void OnBet(int[] index) => OnBet(index, [.. index.Select(static _ => 1)]);

    public void OnBet(int[] index, int[] count)
    {
        if (BetValue < 1)
            return;
        int[] added = [.. index.Zip(count, (_, times) => BetValue * times)];
        OnBet(
            new BetInfo
            {
                PlayerID = OwnId,
                locArray = index,
                betValue = BetValue,
                betValueArray = added,
                betArray = [.. index.Zip(added, static (place, amount) => OwnBet.ElementAtOrDefault(place) + amount)],
            }
        );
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
        var amount = (bet.betArray?.Sum() ?? 0) + Math.Max(0, bet.betValue);
        if (!isAutoBet && IsAutomatic)
        {
            Refusals.Prompt("040211");
            return false;
        }

        if (OwnBet.Sum() + amount > TotalMaxBet)
            _OnOverTotalMaxBet.Raise();
        else if (FullPlace(bet) is { } most)
            BetGameModule.BetGameSelfBetController.ShowWindowAlert("BET0033", most);
        else if (Table.SelfPlayerInfo() is { } own && own.Chip + own.Gold < amount)
            _OnOverPlayerAssetEvent.Raise();
        else
            return true;
        if (IsAutomatic)
            AutoSpiner.Instance.Stop();
        return false;
    }

    /// <summary>What may lie on the first place that the bet would fill over; none when it fits.</summary>
    int? FullPlace(BetInfo bet)
    {
        if (bet.betValue > 0 && bet.locArray is null)
            return IsOver(bet.loc, bet.betValue) ? AreaMaxBet[bet.loc] : null;
        foreach (var (place, value) in (bet.locArray ?? []).Zip(bet.betValueArray ?? []))
            if (IsOver(place, value))
                return AreaMaxBet[place];
        return null;

        bool IsOver(int place, int value) =>
            (uint)place < AreaMaxBet.Length && OwnBet.ElementAtOrDefault(place) + value > AreaMaxBet[place];
    }

    /// <summary>A bet has been taken, whoever has made it. What the player himself may still bet is no matter here.</summary>
    public void WindowsBetChipUpdate(BetInfo chipData)
    {
        if (ConversionTools.GetPlayerData(chipData.PlayerID) is not { } player)
            return;
        if (chipData.betArray is { Length: > 0 } amounts)
            foreach (var (place, amount) in chipData.locArray!.Zip(amounts))
                Put(player, place, amount);
        else
            Put(player, chipData.loc, chipData.bet);
        if (player.PlayerID != OwnId)
            return;
        _OnBetHitFlag.Raise(chipData.loc);
        CheckPlayerTotalBet();
    }

    public void CheckPlayerBetChip()
    {
        foreach (var player in Table._playerInfo)
            WindowsBetChipUpdate(GetBetinfo(player));
    }

    public void WindowsClearBet(string playerName)
    {
        if (ConversionTools.GetPlayerData(playerName) is not { } player)
            return;
        player.Bet = new int[player.Bet.Length];
        PlayerBetRoots.ElementAtOrDefault(player.Index)?.FindAll<AnimationEffect>().ForEach(static chip => chip.End());
    }

    public void WindowsClearBet() => WindowsClearBet(OwnId);

    public void WndowsClearAllBet()
    {
        foreach (var player in Table._playerInfo)
            WindowsClearBet(player.PlayerID);
    }

    public void CheckPlayerTotalBet()
    {
        var total = OwnBet.Sum();
        _OnTotalBet.Raise(total);
        _OnMiniBet.Raise(IsTooLittle(total, MiniBet, TotalMinZero));
    }

    public void GetBetValue(int value) => BetValue = Table.playerBetValue = value;

    public void GetBetLevelValue(int[] values) => BetLevelValue = values;

    public void SaveAutoBetData() => Table.playerData.LastBet = [.. OwnBet];

    public void ResetPressCounter() => (_pressCounter, _isPressRefused) = (0, false);

    public void Play()
    {
        _EffectStop = !WaitEffectStop;
        _OnStart.Raise();
        if (WaitEffectStop)
            _wait.Replace(UntilStop());
    }

    public void EffectStop() => _EffectStop = true;

    public void StartSpin() => _OnStartSpin.Raise();

    public void Stop() => _OnStop.Raise();

    public void OverTotleMax() => WindowManager.Instance.Alert("[Log] OverTotleMax");

    protected override void Created() => betRoots = Array.ConvertAll(PlayerBetRoots, static root => new List<SceneObject>(All(root)));

    static IEnumerable<SceneObject> All(SceneObject root) => root.Children.SelectMany(All).Prepend(root);

    IEnumerator<Wait> UntilStop()
    {
        yield return Wait.Until(() => _EffectStop);
    }

    BetInfo Single(int index) =>
        new()
        {
            PlayerID = OwnId,
            loc = index,
            betValue = BetValue,
            bet = OwnBet.ElementAtOrDefault(index) + BetValue,
        };

    void Put(PlayerInfo player, int place, int amount)
    {
        if ((uint)place >= player.Bet.Length)
            return;
        player.Bet[place] = amount;
        if (
            BetEffectName.Length == 0
            || PlayerBetRoots.ElementAtOrDefault(player.Index) is not { } root
            || betRoots[player.Index].ElementAtOrDefault(place) is not { } spot
        )
            return;
        if (root.FindAll<ChipEffect>().Find(chip => chip.BetId == place) is { } known)
        {
            known.TotlaBet(amount);
            return;
        }

        var effect = EffectPool.Instance.GetEffect(BetEffectName, spot, root);
        effect.Owner.LocalScale = spot.LocalScale;
        effect.Play();
        if (effect.Owner.Get<ChipEffect>() is not { } chip)
            return;
        (chip.BetId, chip.PlayNumber, chip.BetLevelValue) = (place, player.Number, BetLevelValue);
        chip.BetColorSet(player);
        chip.TotlaBet(amount);
        if (playerUIRoots.ElementAtOrDefault(player.Index) is { } face)
            chip.PlayerPos = ConversionTools.GetScreenPointToLocalPointInRectangle(face);
    }
}
