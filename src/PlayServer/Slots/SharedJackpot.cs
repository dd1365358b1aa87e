using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Coins on a window. Enough of them win one of the jackpots that the machine fills with others; fewer are only seen.
/// </summary>
/// <param name="Coins">A 1 for each cell that has one, row by row.</param>
/// <param name="Place">Which jackpot it is, the greatest 0; none below.</param>
sealed record SharedJackpot(int[] Coins, int Place = -1, long Amount = 0)
{
    /// <summary>The pool that is won.</summary>
    public string Id { get; init; } = "";

    /// <summary>What can be wished for on every machine that has a part in them.</summary>
    public const string Wish = "jackpot";

    /// <summary>That is any of them; each can be had by its name, too, the greatest first.</summary>
    public static readonly string[] Wishes = [Wish, "grand jackpot", "major jackpot", "minor jackpot"];

    /// <summary>Once in so many spins a coin or two lie there, to remind of the jackpots.</summary>
    const int RemindsOnceIn = 14;

    /// <summary>Lies on spins that bring nothing else to play, and whose windows stay as they are or only fall.</summary>
    public static SharedJackpot? Draw(Turn turn, SlotSheet sheet, int number, SlotSpin spin, SlotResult result)
    {
        if (spin.Game != SlotGame.Main || !sheet.SharesJackpots || result.BringsGames || result.Scripts.Length != 1 && !result.Falls)
            return null;
        var (chance, wish) = (turn.Chance("jackpots"), Array.IndexOf(Wishes, turn.House.Wish));
        var pools = Pools.Shared(turn, sheet.Id, spin.Room.Number, number);
        var won = wish switch
        {
            0 => chance.Next(pools.Length),
            > 0 => wish - 1,
            _ => Array.FindIndex(pools, pool => chance.NextDouble() < pool.ChanceOf(spin.Bet)),
        };
        if (won >= 0)
            return new(Lay(Jackpots.MostCoins - won), won, (long)pools[won].Amount) { Id = pools[won].Id };

        return chance.Next(RemindsOnceIn) == 0 ? new(Lay(chance.Next(1, 3))) : null;

        // On as many reels as there are, where they are seen.
        int[] Lay(int count)
        {
            int[] cells =
            [
                .. Enumerable
                    .Range(0, sheet.Cells)
                    .Where(cell => !sheet[result.Scripts[0].Window[cell]].IsDoor)
                    .OrderBy(_ => chance.Next()),
            ];
            var taken = cells
                .GroupBy(cell => cell % sheet.Reels)
                .SelectMany(static reel => reel.Index())
                .OrderBy(static cell => cell.Index)
                .Take(count)
                .Select(static cell => cell.Item)
                .ToHashSet();
            return [.. Enumerable.Range(0, sheet.Cells).Select(cell => taken.Contains(cell) ? 1 : 0)];
        }
    }
}
