namespace SlotModule;

/// <summary>What can be bet at this machine, and what is bet.</summary>
public sealed class SlotBets : MonoSingleton<SlotBets>
{
    public readonly DoubleEvent OnBet = new();

    /// <summary>Whether there is a lower and a higher bet.</summary>
    public readonly SceneEvent<bool, bool> OnEnds = new();

    public double[] Bets { get; private set; } = [];

    public double Bet => Bets.Length > 0 ? Bets[SubBetLevel] : 0;

    /// <summary>The place of the chosen bet; the player's record keeps it for each room.</summary>
    public int SubBetLevel
    {
        get => Math.Clamp(PlayerProxy.Instance.ChildBetLevel, 0, Math.Max(0, Bets.Length - 1));
        set
        {
            PlayerProxy.Instance.ChildBetLevel = Math.Clamp(value, 0, Math.Max(0, Bets.Length - 1));
            Tell();
        }
    }

    /// <summary>While a spin is under way, its bet stands.</summary>
    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            TellEnds();
        }
    }

    /// <summary>Takes the server's bets by room; only the player's room has any.</summary>
    public void SetData(double[][] rooms)
    {
        var room = PlayerProxy.Instance.BetLevel;
        Bets = room >= 0 && room < rooms.Length ? rooms[room] : [];
        Tell();
    }

    public void BetLevelUp() => SubBetLevel++;

    public void BetLevelDown() => SubBetLevel--;

    void Tell()
    {
        OnBet.Raise(Bet);
        TellEnds();
    }

    void TellEnds() => OnEnds.Raise(!IsLocked && SubBetLevel > 0, !IsLocked && SubBetLevel < Bets.Length - 1);
}
