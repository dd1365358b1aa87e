using BetGameModule;

/// <summary>A jackpot at an older table: the round's result learns of it, and its winner shares it when he wants to.</summary>
public sealed class JackPotPlayer : BetJackpotPlayer
{
    /// <summary>The winner wants the others to have their parts.</summary>
    public readonly SceneEvent OnShare = new();

    public JackPotWin? JackPotWin
    {
        get;
        set
        {
            field = value;
            if (value is not null)
                JackpotWinData = new(value.player?.PlayerID ?? "", value.JpWin);
        }
    }

    /// <summary>For developers: the wheel turns for the first two at the table, whatever they have bet.</summary>
    public bool DebugSwitch { get; private set; }

    public void DebugSet(bool isOn) => DebugSwitch = isOn;

    protected override void Created()
    {
        _OnPlay.Add(AddToResult);
        OnResult.Add(OfferShare);
        OnShared.Add(AddSharesToResult);
    }

    /// <summary>Who has bet alone has nobody to share with.</summary>
    void OfferShare(JackpotResult result)
    {
        if (!Self || result.ShareButton is not { } button)
            return;
        button.Owner.Active =
            !Share && Array.Exists(BetGameProxy.Instance._playerInfo, static player => player.Index > 0 && player.Bet.Sum() > 0);
        button.OnClick.RemoveAll();
        button.OnClick.Add(OnShare.Raise);
    }

    /// <summary>Marks and totals of the round have the jackpot in them.</summary>
    void AddToResult()
    {
        if (DebugSwitch)
            LetTwoBet();
        if (JackPotWin is { player: { } winner } && BetGameProxy.Instance.GetRandResultPrize(winner.Number) is { } prize)
            prize.total_win += JackPotWin.JpWin;
    }

    void AddSharesToResult()
    {
        foreach (var (number, share) in ShareScore.Index())
            if (number != JackPotWin?.player?.Number && BetGameProxy.Instance.GetRandResultPrize(number) is { } prize)
                prize.total_win += share;
    }

    static void LetTwoBet()
    {
        const int Stake = 50;
        foreach (var (seat, player) in BetGameProxy.Instance._playerInfo.Take(2).Index())
        {
            (player.PlayerColor, player.Number, player.Index) = (seat == 0 ? "red" : "blue", seat, seat);
            player.Bet = [Stake, .. player.Bet.Skip(1)];
            if (BetGamePlayerController.IsExist())
                BetGamePlayerController.Instance.UpdateBetChipList(
                    new() { PlayerId = player.PlayerID, BetChipList = [new() { Index = 0, Value = Stake }] }
                );
        }
    }
}

/// <summary>Tells an effect in which room it is played, for the look that belongs there.</summary>
public sealed class JackpotWinEffectCtrl : Component
{
    public readonly IntEvent _OnRoomImageEvent = new();

    public void Initialize() => _OnRoomImageEvent.Raise(PlayerProxy.Instance._PlayerMachineInfo.Room);
}
