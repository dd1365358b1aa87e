using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Three bags of sweets lead from door to door and up the house, until somebody says good night. In the free games each
/// wild pumpkin lights another one beside the window, and all wins count so much more.
/// </summary>
sealed class NorvuRules : SlotRules<NorvuRules.Night>
{
    /// <summary>Once in so many rides nobody sleeps yet.</summary>
    const int LuckyOnceIn = 40;

    /// <param name="Floor">Where the player knocks next.</param>
    /// <param name="Lit">The pumpkins beside the window.</param>
    public sealed record Night(int Floor, long Won, bool IsLucky, int Lit)
    {
        public Night()
            : this(0, 0, false, 0) { }
    }

    public override SlotSheet Sheet => NorvuSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(base.Moments)
        {
            ["doors"] = static result => result is { RoundsLeft: > 0, Memory: Night { IsLucky: false } },
            ["attic"] = static result => result is { RoundsLeft: > 0, Memory: Night { IsLucky: true } },
        };

    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        if (result.Round is null)
            return 0;
        var round = JsonSerializer.SerializeToElement(result.Round);
        return NorvuSheet.Floors[round.GetProperty("floor").GetInt32()][round.GetProperty("result").GetInt32()] * spin.Bet;
    }

    protected override SlotResult Play(SlotSpin spin, Night night)
    {
        switch (spin.Game)
        {
            case SlotGame.Bonus:
                return Knock(spin, night);
            case SlotGame.Free:
                return Light(spin, night);
        }

        var script = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, isFree: false);
        return !Array.Exists(script.Features, static feature => feature.Id == SlotSheet.BonusGameFeature)
            ? new(script) { Memory = new Night() }
            : new(script)
            {
                RoundsLeft = 1,
                Memory = new Night(0, 0, spin.Chance.Next(LuckyOnceIn) == 0, 0),
                Record = new { clientScene = 1 },
            };
    }

    static SlotResult Knock(SlotSpin spin, Night night)
    {
        var heads = NorvuSheet.Floors[night.Floor];
        // Nobody goes home with an empty bag: on the ground floor all are awake.
        var head = spin.Chance.Next(night.IsLucky || night.Floor == 0 ? heads.Length - 1 : heads.Length);
        var win = heads[head] * spin.Bet;
        var isOver = win == 0 || night.Floor == NorvuSheet.Floors.Length - 1;
        return new()
        {
            Round = new
            {
                result = head,
                floor = night.Floor,
                win,
                total_win = night.Won + win,
                next = isOver ? 0 : 1,
                exit = isOver ? 1 : 0,
            },
            RoundWin = win,
            RoundsLeft = isOver ? 0 : 1,
            Record = new { clientScene = night.Floor + 2 },
            Memory = night with { Floor = night.Floor + 1, Won = night.Won + win },
        };
    }

    SlotResult Light(SlotSpin spin, Night night)
    {
        var fallen = SlotMaths.Fall(Sheet, spin.Chance, isFree: true);
        var isLit = Array.Exists(fallen.Window, symbol => Sheet[symbol].Kind == SymbolKind.Wild);
        night = night with { Lit = Math.Min(NorvuSheet.Pumpkins, night.Lit + (isLit ? 1 : 0)) };
        return new(SlotMaths.Pay(Sheet, fallen, spin.Bet, 1 + night.Lit)) { Memory = night };
    }
}
