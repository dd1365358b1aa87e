/*
 * Plays a slot whose bonus is a run of rounds, each a spin of its own that gets the Bench left by
 * the one before. A main or free spin that brings keys lays out a fresh Bench. Each bonus spin
 * then spends a key in Unlock, and once none is left the next goes to OpenSafe, which multiplies
 * the sum won and clears the Bench. Each round reports only its own gain as RoundWin, so the
 * rounds add up to the total.
 */
using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.DrustelSheet;

namespace Zelk.PlayServer;

/// <summary>Three strongboxes bring keys. Each opens one padlock, and then one of the safes multiplies what was found.</summary>
sealed class DrustelRules : SlotRules<DrustelRules.Bench>
{
    public sealed record Bench
    {
        /// <summary>Which of the <see cref="Locks"/> was found at each place of the wall; -1 where none was opened.</summary>
        public int[] Opened { get; init; } = [];

        public int Keys { get; init; }

        /// <summary>
        /// The sum of the opened padlocks, not yet multiplied.
        /// </summary>
        public long Won { get; init; }
    }

    public override SlotSheet Sheet => DrustelSheet.Sheet;

    /// <summary>
    /// RoundsLeft counts the keys and one more round for the safe, so four keys show as 5.
    /// </summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(base.Moments)
        {
            ["four keys"] = static result => result.RoundsLeft == 5,
            ["six keys"] = static result => result.RoundsLeft == 7,
        };

    /// <summary>
    /// Works out a bonus round's gain from what it told, read by the names "win" and "multi", which
    /// must stay the same in Unlock and OpenSafe. A padlock tells multi 0 and gains its whole win.
    /// A safe tells the multiplied total, of which win / times was gained before: 900 at 3 gives
    /// 900 - 300 = 600.
    /// </summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        if (result.Round is null)
            return 0;
        var round = JsonSerializer.SerializeToElement(result.Round);
        var (win, times) = (round.GetProperty("win").GetInt64(), round.GetProperty("multi").GetInt64());
        return times == 0 ? win : win - win / times;
    }

    protected override SlotResult Play(SlotSpin spin, Bench bench)
    {
        if (spin.Game == SlotGame.Bonus)
            return bench.Keys > 0 ? Unlock(spin, bench) : OpenSafe(spin, bench);
        var script = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, spin.Game == SlotGame.Free);
        var keys = script.Features.Sum(static feature => feature.Id == SlotSheet.BonusGameFeature ? feature.Times : 0);
        if (keys == 0)
            return new(script);
        bench = new() { Opened = [.. Locks.Select(static _ => -1)], Keys = keys };
        return new(script)
        {
            RoundsLeft = keys + 1,
            Memory = bench,
            Record = Describe(spin, bench),
        };
    }

    static SlotResult Unlock(SlotSpin spin, Bench bench)
    {
        // As uint a negative place becomes huge, so one comparison covers both ends. A place that
        // is out of range or already open is replaced by the first closed one.
        var place =
            (uint)spin.SelectItem < bench.Opened.Length && bench.Opened[spin.SelectItem] < 0
                ? spin.SelectItem
                : Array.IndexOf(bench.Opened, -1);
        // These are indexes into Locks, not amounts, so padlocks of equal worth stay apart. One is
        // drawn only now, so the chosen place has no bearing on the prize.
        int[] hidden = [.. Enumerable.Range(0, Locks.Length).Except(bench.Opened)];
        spin.Chance.Shuffle(hidden);
        int[] opened = [.. bench.Opened];
        opened[place] = hidden[0];
        var win = Locks[hidden[0]] * spin.Bet;
        bench = new()
        {
            Opened = opened,
            Keys = bench.Keys - 1,
            Won = bench.Won + win,
        };
        var isLast = bench.Keys == 0;
        return new()
        {
            Round = new
            {
                id = place,
                win,
                total_win = bench.Won,
                multi = 0,
                exit = win == 0 ? 1 : 0,
                next = 1,
                state = isLast ? 1 : 0,
                remain_win = isLast ? hidden[1..].Select(which => Locks[which] * spin.Bet) : [],
            },
            RoundWin = win,
            RoundsLeft = bench.Keys + 1,
            Memory = bench,
            Record = Describe(spin, bench),
        };
    }

    static SlotResult OpenSafe(SlotSpin spin, Bench bench)
    {
        // Copied because Shuffle works in place and Safes is shared. The multiplier is the first
        // after shuffling; the player's place is only told back.
        int[] safes = [.. Safes];
        spin.Chance.Shuffle(safes);
        var (times, place) = (safes[0], Math.Clamp(spin.SelectItem, 0, Safes.Length - 1));
        var total = bench.Won * times;
        return new()
        {
            Round = new
            {
                id = place,
                win = total,
                total_win = total,
                multi = times,
                exit = 1,
                next = 0,
                state = 1,
                remain_win = safes[1..].Select(static other => Array.IndexOf(Safes, other)),
            },
            RoundWin = total - bench.Won,
            RoundsLeft = 0,
            Memory = new Bench(),
        };
    }

    static object Describe(SlotSpin spin, Bench bench) =>
        new
        {
            aSelectedItemList = bench.Opened.Select(which => which < 0 ? -1 : Locks[which] * spin.Bet),
            bSelectedItemList = Safes.Select(static _ => -1),
            clientScene = 0,
        };
}
