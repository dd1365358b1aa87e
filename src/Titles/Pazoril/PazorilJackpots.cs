using Zelk.Sheets;

namespace SlotModule;

/// <summary>The jackpots belong to the bet that fills them. On some servers all bets fill the same, and only the windows tell of them.</summary>
public sealed class PazorilJackpots : PerBet<double[]>
{
    bool _areForAll;

    public override void BetInit()
    {
        if (!_areForAll)
            base.BetInit();
    }

    public void Reconnect(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Count > 0)
            Take(lastRoll);
        BetInit();
    }

    public void Spin(Dictionary<string, object?> reply) => Take(reply.Map("spinData"));

    void Take(Dictionary<string, object?>? from)
    {
        var pots = from.Map("symbolRecord").Map("sp").Map("mg");
        _areForAll = pots is null;
        KeepAll(pots, static pot => pot.List<double>("jp"));
    }

    public static double[] OrNew(double[]? jackpots) =>
        jackpots is { Length: > 0 } ? jackpots : [.. PazorilSheet.JackpotBets.Select(static bets => bets * PayTable.Instance.Bet)];
}
