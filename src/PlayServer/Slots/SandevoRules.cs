/*
 * Plays a slot game whose wilds can fill their reel, together with its two-hall bonus game. A
 * plain or free spin draws a window, grows reels, pays, and offers the halls as choices when the
 * keys have come. The choice starts a fresh Visit; each bonus round then settles one mirror, pays
 * at once and passes the updated Visit on as Memory, until RoundsLeft is 0. PriceAgain works out
 * the price of a bonus round from the multiplier told in it.
 */
using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.SandevoSheet;

namespace Zelk.PlayServer;

/// <summary>
/// A mirror grows over its whole reel. Three keys open a hall of mirrors: in the queen's the game lasts until the princess
/// looks out, in that of the princess until there is nothing but sand.
/// </summary>
sealed class SandevoRules : SlotRules<SandevoRules.Visit>
{
    /// <summary>
    /// Grown finds the cells of a grown reel by the Expands bit that Play hands to
    /// SlotMaths.Change. EndsOnceIn serves both halls: one in three for the queen's, and with one
    /// added, one in four for the sand.
    /// </summary>
    const int Expands = 8,
        GrowsOnceIn = 2,
        EndsOnceIn = 3;

    /// <summary>What a mirror may bring, in bets.</summary>
    static readonly int[] Queens = [2, 2, 3, 3, 4, 5, 8],
        Princesses = [5, 6, 8, 10, 15, 30],
        Shards = [1, 2, 2, 3, 4, 6, 10];

    /// <param name="Won">In this hall so far.</param>
    /// <param name="Seen">The mirrors of the second hall that are gone.</param>
    public sealed record Visit(long Won, int[] Seen)
    {
        public Visit()
            : this(0, []) { }
    }

    public override SlotSheet Sheet => SandevoSheet.Sheet;

    /// <summary>
    /// One grown reel counts only if the spin also wins, while two or more count even without a
    /// win.
    /// </summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(SandevoSheet.Sheet))
        {
            ["mirror"] = static result => Grown(result) == 1 && result.Win > 0,
            ["two mirrors"] = static result => Grown(result) >= 2,
            ["keys"] = static result => result.Choices.Length > 0,
        };

    /// <summary>
    /// The round is an anonymous object, so its multiplier is read back through JSON. The name
    /// multi must stay the same here and in both Ask methods, or GetProperty throws.
    /// </summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        result.Round is null ? 0 : JsonSerializer.SerializeToElement(result.Round).GetProperty("multi").GetInt64() * spin.Bet;

    protected override SlotResult Play(SlotSpin spin, Visit visit)
    {
        switch (spin.Game)
        {
            case SlotGame.Choice:
                return new()
                {
                    RoundsLeft = 1,
                    Memory = new Visit(),
                    Record = Describe([]),
                };
            case SlotGame.Bonus:
                // Visit does not hold the hall, so SelectType decides it in each round.
                return spin.SelectType == 0 ? AskQueen(spin, visit) : AskPrincess(spin, visit);
        }

        var (chance, isFree) = (spin.Chance, spin.Game == SlotGame.Free);
        var (fallen, wild) = (SlotMaths.Fall(Sheet, chance, isFree), Sheet.NumberOf('W'));
        var grown = new Dictionary<int, int>();
        for (var reel = 0; reel < Sheet.Reels; reel++)
        {
            var cells = SlotMaths.Column(Sheet, reel);
            // A reel that holds a scatter stays as it fell, even with a wild on it, so growth
            // never covers the scatter.
            if (!cells.Any(cell => fallen.Window[cell] == wild) || cells.Any(cell => Sheet[fallen.Window[cell]].Kind == SymbolKind.Scatter))
                continue;
            if (isFree || chance.Next(GrowsOnceIn) == 0)
                foreach (var cell in cells)
                    grown[cell] = wild;
        }

        var result = SlotMaths.Change(fallen, grown, Expands, window => SlotMaths.Pay(Sheet, window, spin.Bet, 1));
        // The last script holds the window after any growth.
        var hasKeys = Array.Exists(result.Scripts[^1].Features, static feature => feature.Id == SlotSheet.BonusGameFeature);
        // The keys and free games cannot be played at the same time.
        if (hasKeys && result.FreeGames > 0)
            return Play(spin, visit);
        return hasKeys ? result with { Choices = [.. Mirrors.Select(static mirrors => new { mirrors })] } : result;
    }

    /// <summary>All mirrors are new each time. What the others show, the player has only missed.</summary>
    static SlotResult AskQueen(SlotSpin spin, Visit visit)
    {
        // Drawn ahead of the mirrors because the one at place 0, the only one that pays, must
        // agree with it: the princess there ends the hall. The others draw for themselves. ToArray
        // keeps the draws fixed, as each new pass over the query would draw again.
        var isOver = spin.Chance.Next(EndsOnceIn) == 0;
        var seen = Enumerable
            .Range(0, Mirrors[0])
            .Select(place => Look(spin.Chance, place == 0 ? isOver : spin.Chance.Next(EndsOnceIn) == 0))
            .ToArray();
        var win = seen[0].Bets * spin.Bet;
        return new()
        {
            Round = new
            {
                result = seen[0].Who,
                multi = seen[0].Bets,
                win,
                total_win = visit.Won + win,
                remain_id = seen[1..].Select(static other => other.Who),
                remain_win = seen[1..].Select(other => other.Bets * spin.Bet),
                next = isOver ? 0 : 1,
                exit = isOver ? 1 : 0,
            },
            RoundWin = win,
            RoundsLeft = isOver ? 0 : 1,
            Memory = visit with { Won = visit.Won + win },
        };

        static (int Who, int Bets) Look(Random chance, bool isPrincess) =>
            isPrincess ? (Princess, chance.GetItems(Princesses, 1)[0]) : (Queen, chance.GetItems(Queens, 1)[0]);
    }

    /// <summary>The first mirror always shows her.</summary>
    static SlotResult AskPrincess(SlotSpin spin, Visit visit)
    {
        int[] left = [.. Enumerable.Range(0, Mirrors[1]).Except(visit.Seen)];
        // A choice that is out of range or already opened falls back to the first closed mirror.
        // One must still be closed, which holds because the last one ends the hall.
        var place = left.Contains(spin.SelectItem) ? spin.SelectItem : left[0];
        // After the first mirror, sand comes once in four and pays one bet in place of a shard: at
        // a bet of 50 it adds 50 and closes the hall.
        var isSand = visit.Seen.Length > 0 && spin.Chance.Next(EndsOnceIn + 1) == 0;
        var isOver = isSand || left.Length == 1;
        var multi = isSand ? 1 : spin.Chance.GetItems(Shards, 1)[0];
        var (win, seen) = (multi * spin.Bet, (int[])[.. visit.Seen, place]);
        return new()
        {
            Round = new
            {
                id = place,
                result = isSand ? Sand : Princess,
                multi,
                win,
                total_win = visit.Won + win,
                next = isOver ? 0 : 1,
                exit = isOver ? 1 : 0,
            },
            RoundWin = win,
            RoundsLeft = isOver ? 0 : 1,
            Memory = new Visit(visit.Won + win, seen),
            Record = Describe(seen),
        };
    }

    /// <summary>
    /// One flag for each mirror of the second hall, by place: with four mirrors and seen [2, 0] the
    /// list is 1, 0, 1, 0.
    /// </summary>
    static object Describe(int[] seen) =>
        new { game3 = new { selectedItemList = Enumerable.Range(0, Mirrors[1]).Select(place => seen.Contains(place) ? 1 : 0).ToArray() } };

    /// <summary>
    /// Whole columns are marked, so cells divided by rows give reels: with three rows, six marked
    /// cells are two reels.
    /// </summary>
    static int Grown(SlotResult result) => result.Scripts[0].Scheme.Count(static word => (word & Expands) != 0) / SandevoSheet.Sheet.Rows;
}
