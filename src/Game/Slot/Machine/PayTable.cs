namespace SlotModule;

/// <summary>The bets of a room, from the lowest to the highest.</summary>
public readonly record struct BetArray(double[] SubBet);

/// <summary>What can be bet at this machine. Only the player's own room has bets.</summary>
public sealed class PayTable : MonoSingleton<PayTable>
{
    public BetArray[] SlotModule_Bets { get; private set; } = [];

    /// <summary>Those of the player's room.</summary>
    public double[] SubBets => PlayerProxy.Instance.BetLevel is >= 0 and var room && room < SlotModule_Bets.Length ? SlotModule_Bets[room].SubBet : [];

    /// <summary>The one that the player has chosen.</summary>
    public double Bet => SubBets is { Length: > 0 } bets ? bets[Math.Clamp(PlayerProxy.Instance.ChildBetLevel, 0, bets.Length - 1)] : 0;

    public void SetData(double[][] rooms) => SlotModule_Bets = [.. rooms.Select(static bets => new BetArray(bets))];
}
