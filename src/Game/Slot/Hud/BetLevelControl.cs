namespace SlotModule;

/// <summary>The buttons for the next lower, the next higher and the highest bet. While a spin is under way, its bet stands.</summary>
public sealed class BetLevelControl : Component
{
    public required Button PlusButton { get; init; }

    public required Button MinusButton { get; init; }

    public required Button MaxBetButton { get; init; }

    /// <summary>With the place of the bet that was chosen here.</summary>
    public readonly IntEvent OnSubBetLevel = new();

    /// <summary>With the hall whose bets these are, and with the amount of the bet that stands.</summary>
    public readonly IntEvent OnBetLevel = new();

    public readonly DoubleEvent OnBet = new();

    /// <summary>What stands already is told again when it is set.</summary>
    public bool forceChange;

    int? _betLevel;

    /// <summary>The bets of all halls.</summary>
    public static BetArray[] Bets => PayTable.IsExist() ? PayTable.Instance.SlotModule_Bets : [];

    /// <summary>The bets of the hall that is shown here.</summary>
    double[] SubBets => Bets.ElementAtOrDefault(BetLevel).SubBet ?? [];

    /// <summary>The place of the highest one there; where no table says it, there are six.</summary>
    int Last => PayTable.IsExist() ? Math.Max(0, SubBets.Length - 1) : 5;

    public int SubBetLevel
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, Last);
            if (value != field || forceChange)
            {
                field = value;
                OnSubBetLevel.Raise(value);
                if (PayTable.IsExist())
                    TellBet();
            }

            BetLevelChk(true);
        }
    }

    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            BetLevelChk(true);
        }
    }

    /// <summary>The hall whose bets these are; the player's own until another is set.</summary>
    public int BetLevel
    {
        get => _betLevel ?? (PlayerProxy.IsExist() ? PlayerProxy.Instance.BetLevel : 0);
        set
        {
            value = Math.Clamp(value, 0, Math.Max(0, Bets.Length - 1));
            if (value != BetLevel || forceChange)
            {
                _betLevel = value;
                OnBetLevel.Raise(value);
                TellBet();
            }

            BetLevelChk(true);
        }
    }

    /// <summary>With a new VIP level, MAX leads further.</summary>
    protected override void Started()
    {
        if (BetLevelAPI.IsExist())
            BetLevelAPI.Instance.OnCanBet.To(this, static (c, _) => c.BetLevelChk(true));
    }

    /// <summary>Takes up the player's bet in his hall.</summary>
    public void Initialize() => ChangeMainBet(PlayerProxy.Instance.BetLevel);

    /// <summary>Takes up the player's bet in another hall.</summary>
    public void ChangeMainBet(int level)
    {
        (var before, forceChange) = (forceChange, true);
        PlayerProxy.Instance.BetLevel = Math.Clamp(level, 0, Math.Max(0, Bets.Length - 1));
        BetLevel = level;
        SubBetLevel = PlayerProxy.Instance.ChildBetLevel;
        forceChange = before;
    }

    public void BetLevelUp() => SubBetLevel++;

    public void BetLevelDown() => SubBetLevel--;

    public void BetMax() => SubBetLevel = Highest;

    void TellBet() => OnBet.Raise(SubBets.ElementAtOrDefault(SubBetLevel));

    int Highest => BetLevelAPI.IsExist() ? BetLevelAPI.Instance.HighestOpen : Last;

    /// <summary>Only what can still be chosen can be pressed.</summary>
    /// <param name="check">Off, all stays as it is.</param>
    public void BetLevelChk(bool check)
    {
        if (!check || !PayTable.IsExist())
            return;
        PlusButton.Usable = !IsLocked && SubBetLevel < Last;
        MaxBetButton.Usable = !IsLocked && SubBetLevel != Highest;
        MinusButton.Usable = !IsLocked && SubBetLevel > 0;
    }
}
