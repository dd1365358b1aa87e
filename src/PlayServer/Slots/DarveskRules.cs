using Zelk.Sheets;
using static Zelk.Sheets.DarveskSheet;

namespace Zelk.PlayServer;

/// <summary>
/// An open book opens the next shelf, and all reels turn again within the same spin. Whoever finds one when all shelves are
/// open reads on in the free games, in which each shelf stays open. Ink runs from a blot over its whole reel.
/// </summary>
sealed class DarveskRules : SlotRules<DarveskRules.Reading>
{
    const int InkOnceIn = 4,
        InkOnceInFreeGames = 2;

    /// <summary>How many shelves were open before the last free game, and after it.</summary>
    public sealed record Reading(int Before, int After)
    {
        public Reading()
            : this(FirstFree, FirstFree) { }
    }

    public override SlotSheet Sheet => DarveskSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(base.Moments)
        {
            ["one shelf"] = static result => ShelvesOf(result) == 1 && result.FreeGames == 0,
            ["three shelves"] = static result => ShelvesOf(result) == 3 && result.FreeGames == 0,
            ["ink"] = static result =>
                Array.Exists(result.Scripts, static script => Array.Exists(script.Scheme, static word => (word & SlotReply.WildCell) != 0)),
            ["free games"] = static result => result.FreeGames > 0,
        };

    public override Dictionary<string, object> RecordOf(string memory, Room room)
    {
        var reading = Read<Reading>(memory);
        return new() { ["external"] = new { curState = reading.Before, nextState = reading.After } };
    }

    protected override SlotResult Play(SlotSpin spin, Reading reading)
    {
        var scripts = new List<SlotOutcome>();
        if (spin.Game == SlotGame.Free)
        {
            var after = Math.Min(Shut, reading.After + (Turn(spin, scripts, reading.After) ? 1 : 0));
            Tell(scripts, reading.After, after);
            return new([.. scripts]) { Memory = new Reading(reading.After, after) };
        }

        for (var shelves = 0; ; shelves++)
        {
            var isFound = Turn(spin, scripts, shelves);
            if (isFound && shelves < Shut)
            {
                Tell(scripts, shelves, shelves + 1);
                continue;
            }

            Tell(scripts, shelves, isFound ? shelves : 0);
            if (!isFound)
                return new([.. scripts]);
            var books = SlotMaths.CellsOf(scripts[^1].Window, Sheet.NumberOf('S'));
            scripts[^1] = scripts[^1] with { Features = [new(SlotSheet.FreeGameFeature, BookGames, books)] };
            return new([.. scripts]) { Memory = new Reading() };
        }
    }

    /// <summary>All reels turn with so many shelves open. Says whether an open book has been found.</summary>
    bool Turn(SlotSpin spin, List<SlotOutcome> scripts, int shelves)
    {
        var isFree = spin.Game == SlotGame.Free;
        var fallen = SlotMaths.Fall(Sheet, spin.Chance, isFree);
        int[] shut = [.. Enumerable.Range(0, (Shut - shelves) * Sheet.Reels)];
        fallen = SlotMaths.Put(fallen, shut, Sheet.NumberOf('X'));
        fallen = fallen with { Scheme = [.. fallen.Window.Select(static _ => SlotReply.Rolls)] };
        var (wild, book) = (Sheet.NumberOf('W'), Sheet.NumberOf('S'));
        int[] blots = [.. SlotMaths.CellsOf(fallen.Window, wild)];
        var onceIn = isFree ? InkOnceInFreeGames : InkOnceIn;
        if (blots.Length == 0 || spin.Chance.Next(onceIn) > 0)
            scripts.Add(Pay(fallen));
        else
        {
            // It runs over everything but a book, which is still to be read.
            int[] inked =
            [
                .. Enumerable
                    .Range(0, fallen.Window.Length)
                    .Where(cell =>
                        cell >= shut.Length
                        && fallen.Window[cell] != wild
                        && fallen.Window[cell] != book
                        && blots.Any(blot => blot % Sheet.Reels == cell % Sheet.Reels)
                    ),
            ];
            scripts.Add(
                fallen with
                {
                    Scheme = [.. fallen.Scheme.Select((word, cell) => word | (inked.Contains(cell) ? SlotReply.WildCell : 0))],
                }
            );
            scripts.Add(Pay(SlotMaths.Put(fallen, inked, wild) with { Scheme = [] }));
        }

        return fallen.Window.Contains(book);

        SlotOutcome Pay(SlotOutcome outcome) => SlotMaths.Pay(Sheet, outcome, spin.Bet, 1);
    }

    static void Tell(List<SlotOutcome> scripts, int before, int after) =>
        scripts[^1] = scripts[^1] with
        {
            Sp = new() { ["cur_state"] = before, ["next_state"] = after },
        };

    static int ShelvesOf(SlotResult result) =>
        result.Scripts.Max(static script => script.Sp.TryGetValue("cur_state", out var state) ? (int)state : 0);
}
