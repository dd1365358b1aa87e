namespace BetGameModule;

/// <summary>The player's own stakes: of this round, of the last, and those that are repeated by themselves.</summary>
public sealed class BetGameSelfProxy : MonoSingleton<BetGameSelfProxy>
{
    public readonly DoubleEvent PlayerTotalBetEvent = new(),
        PlayerTotalWinEvent = new();

    /// <summary>Whether the player has staked less than the table wants.</summary>
    public readonly BoolEvent PlayerMinBetEvent = new();

    public int SeatNumber { get; set; } = -1;

    public double PlayerTotalBet
    {
        get;
        set => PlayerTotalBetEvent.Raise(field = value);
    }

    public double PlayerTotalWin
    {
        get;
        set => PlayerTotalWinEvent.Raise(field = value);
    }

    /// <summary>The chip that is chosen, and those on offer.</summary>
    public double PlayerBet { get; set; }

    public double[] GameBetList { get; set; } = [];

    public List<BetChip> PreBetChipList { get; set; } = [];

    /// <summary>What the server has taken in this round.</summary>
    public List<BetChip> TempBetChipList { get; set; } = [];

    public List<BetChip> AutoBetChipList { get; set; } = [];

    public void SetPlayerTotalWin(double value) => PlayerTotalWin = value;

    public void AddPlayerTotalWin(double value) => PlayerTotalWin += value;

    /// <summary>None while the player only watches.</summary>
    public BetGamePlayerItem? GetSelfBetGamePlayerItem() =>
        BetGamePlayerController.IsExist() ? BetGamePlayerController.Instance.GetSelfBetGamePlayerItem() : null;

    public PlayerData? GetSelfPlayerData() =>
        BetGamePlayerController.IsExist() ? BetGamePlayerController.Instance.GetSelfPlayerData() : null;

    public void AddTempBetChipList(List<BetChip> chips) => TempBetChipList.AddRange(chips);

    /// <summary>What the player finds on the table when he comes back to it.</summary>
    public void TakeLying(List<BetChip> chips)
    {
        if (chips.Exists(static chip => chip.Value > 0))
            TempBetChipList = [.. chips.Select(static chip => new BetChip { Index = chip.Index, Value = chip.Value })];
    }

    public void ClearTempBetChipList() => TempBetChipList = [];

    /// <summary>What lies on the table now is repeated. The next round has a list of its own.</summary>
    public void InitialAutoBetInfo() => AutoBetChipList = TempBetChipList;

    public void ClearAutoBetChipList() => AutoBetChipList = [];

    public void CheckMiniBet(double totalBet)
    {
        var limits = BetGameSelfBetController.Instance;
        PlayerMinBetEvent.Raise((!limits.TotalMinZero || totalBet > 0) && totalBet < limits.TotalMinValue);
    }
}
