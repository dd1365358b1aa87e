using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Sometimes the stall is filled up: wherever one kind of price tag stands, there is fruit instead, all of one kind.</summary>
sealed class MarketStallRules : SlotRules
{
    const int OnceIn = 20,
        OnceInFreeGames = 6;

    public override SlotSheet Sheet => MarketStallSheet.Sheet;

    /// <summary>The free games come last: they lead away from what else is to be seen at the machine.</summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(base.Moments.OrderBy(static moment => moment.Key == "free games"))
        {
            ["fresh fruit"] = static result => result is { Scripts.Length: 2, Win: > 0 },
        };

    public override SlotResult Play(SlotSpin spin)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        if (chance.Next(isFree ? OnceInFreeGames : OnceIn) > 0)
            return new(SlotMaths.Spin(Sheet, chance, spin.Bet, isFree));
        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        var (tag, fruit) = (Sheet.NumberOf("AKQJ"[chance.Next(4)]), Sheet.NumberOf("PGNT"[chance.Next(4)]));
        return SlotMaths.Change(
            fallen,
            SlotMaths.CellsOf(fallen.Window, tag).ToDictionary(static cell => cell, _ => fruit),
            SlotReply.BecomesByReels,
            window => SlotMaths.Pay(Sheet, window, spin.Bet, isFree ? Sheet.FreeMultiplier : 1)
        );
    }
}
