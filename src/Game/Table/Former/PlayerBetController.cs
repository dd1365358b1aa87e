using BetModule;

/// <summary>
/// The bet panel of an older table: whether the player may make a bet, what a long press adds up to, and what everybody has on
/// which place.
/// </summary>
public sealed class PlayerBetController : Component
{
    public readonly SceneEvent _OnOverTotalMaxBet = new(),
        _OnOverPlayerAssetEvent = new();
    public readonly BetInfoEvent _OnBet = new(),
        _OnAutoBet = new();

    /// <summary>What a place would have after the press, as far as it may go on, and where it ends.</summary>
    public readonly BetInfoEvent _OnSetPressBetEvent = new(),
        _OnResetPlayerBetEvent = new();

    int _pressCounter;
    bool _isPressRefused;

    /// <summary>The most that the player may have on the table.</summary>
    public int TotalMaxBet { get; set; }

    /// <summary>The most on each place. Without any only the total counts.</summary>
    public int[] AreaMaxBet { get; set; } = [];

    /// <summary>The chip that is chosen.</summary>
    public int BetValue { get; private set; }

    static BetGameProxy Table => BetGameProxy.Instance;

    static string OwnId => PlayerProxy.Instance.Id;

    static int[] OwnBet => Table.SelfPlayerInfo()?.Bet ?? [];

    static bool IsAutomatic => AutoSpiner.IsExist() && AutoSpiner.Instance.CurrentCount >= 1;

    /// <summary>One step of a long press: the chips are counted now and put down when it ends.</summary>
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
        if (BetValue < 1)
            return;
        if (chips > 0)
            _OnBet.Raise(Chips(index, chips));
        else if (!isRefused)
            OnBet(Chips(index, 1));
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
        var amount = bet.betValueArray!.Sum();
        if (!isAutoBet && IsAutomatic)
        {
            Refusals.Prompt("040211");
            return false;
        }

        if (OwnBet.Sum() + amount > TotalMaxBet)
            _OnOverTotalMaxBet.Raise();
        else if (Table.SelfPlayerInfo() is { } own && own.Chip + own.Gold < amount)
            _OnOverPlayerAssetEvent.Raise();
        else if (bet.locArray!.Zip(bet.betValueArray!).FirstOrDefault(IsOver) is { Second: > 0 } full)
            BetGameModule.BetGameSelfBetController.ShowWindowAlert("BET0033", AreaMaxBet[full.First]);
        else
            return true;
        if (IsAutomatic)
            AutoSpiner.Instance.Stop();
        return false;

        bool IsOver((int Place, int Value) chips) =>
            (uint)chips.Place < AreaMaxBet.Length && OwnBet.ElementAtOrDefault(chips.Place) + chips.Value > AreaMaxBet[chips.Place];
    }

    /// <summary>A bet has been taken, whoever has made it. What the player himself may still bet is no matter here.</summary>
    public void WindowsBetChipUpdate(BetInfo chipData)
    {
        if (ConversionTools.GetPlayerData(chipData.PlayerID) is not { } player)
            return;
        foreach (var (place, amount) in chipData.locArray!.Zip(chipData.betArray!))
            if ((uint)place < player.Bet.Length)
                player.Bet[place] = amount;
    }

    public void WindowsClearBet(string playerName)
    {
        if (ConversionTools.GetPlayerData(playerName) is { } player)
            player.Bet = new int[player.Bet.Length];
    }

    public void GetBetValue(int value) => BetValue = value;

    public void SaveAutoBetData() => Table.playerData.LastBet = [.. OwnBet];

    public void ResetPressCounter() => (_pressCounter, _isPressRefused) = (0, false);

    BetInfo Chips(int index, int count)
    {
        int[] amount = [BetValue * count];
        return new()
        {
            PlayerID = OwnId,
            locArray = [index],
            betArray = amount,
            betValueArray = amount,
        };
    }
}
