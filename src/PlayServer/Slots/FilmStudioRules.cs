/*
 * Rolls once per spin to choose between an ordinary spin, paid as it falls, and one where some
 * plain cells turn wild before the window is paid.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>When the clapperboard falls, spotlights find two to four cells, and these are wild.</summary>
sealed class FilmStudioRules : SlotRules
{
    const int OnceIn = 55,
        OnceInFreeGames = 20,
        Fewest = 2,
        Most = 4;

    public override SlotSheet Sheet => FilmStudioSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(base.Moments) { ["spotlights"] = static result => result is { Scripts.Length: 2, Win: > 0 } };

    public override SlotResult Play(SlotSpin spin)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        if (chance.Next(isFree ? OnceInFreeGames : OnceIn) > 0)
            return new(SlotMaths.Spin(Sheet, chance, spin.Bet, isFree));
        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        // Only plain symbols may turn, so wilds and special symbols stay where they fell.
        // Shuffling these places and taking the first few picks cells without repeats.
        int[] plain = [.. Enumerable.Range(0, Sheet.Cells).Where(cell => Sheet[fallen.Window[cell]].Kind == SymbolKind.Plain)];
        chance.Shuffle(plain);
        // The upper bound is left out of the draw, so Next(2, 5) gives 2, 3 or 4.
        return SlotMaths.Change(
            fallen,
            plain.Take(chance.Next(Fewest, Most + 1)).ToDictionary(static cell => cell, _ => Sheet.NumberOf('W')),
            SlotReply.WildCell,
            window => SlotMaths.Pay(Sheet, window, spin.Bet, isFree ? Sheet.FreeMultiplier : 1)
        );
    }
}
