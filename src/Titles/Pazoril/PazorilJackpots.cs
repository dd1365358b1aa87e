using Zelk.Sheets;

namespace SlotModule;

/// <summary>The jackpots belong to the bet that fills them.</summary>
public sealed class PazorilJackpots : PerBet<double[]>
{
    public void Reconnect(Dictionary<string, object?> lastRoll)
    {
        KeepAll(lastRoll.Map("symbolRecord").Map("sp").Map("mg"), static pot => pot.List<double>("jp"));
        BetInit();
    }

    public void Spin(Dictionary<string, object?> reply) =>
        KeepAll(reply.Map("spinData").Map("symbolRecord").Map("sp").Map("mg"), static pot => pot.List<double>("jp"));

    public static double[] OrNew(double[]? jackpots) =>
        jackpots is { Length: > 0 } ? jackpots : [.. PazorilSheet.JackpotBets.Select(static bets => bets * PayTable.Instance.Bet)];
}
