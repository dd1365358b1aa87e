/*
 * Plays a fishing machine whose ordinary spins can open a bonus game of several casts. Play spins
 * the reels, and when the bonus feature falls it stores a Trip with the number of casts; each
 * later bonus round goes to Cast, which uses up one and stores the next Trip. RoundsLeft and
 * Trip.Left carry the same number, so the two must change together. A cast pays only for its
 * second window, and PriceAgain counts that window again from the round's description.
 */
using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.OberluxSheet;

namespace Zelk.PlayServer;

/// <summary>
/// Three rings in the water bring casts. Each is played in two windows: what the lamp lures, and what the strike lifts
/// with it.
/// </summary>
sealed class OberluxRules : SlotRules<OberluxRules.Trip>
{
    /// <summary>
    /// The limit holds for casts made and still to come together; it stops further ones from being
    /// added.
    /// </summary>
    const int ShoalOnceIn = 6,
        AnotherCastOnceIn = 8,
        MostCasts = 8;

    /// <param name="Left">Casts that are still to be made.</param>
    /// <param name="Shoal">With so many left, the pikes come; 0 where they don't.</param>
    public sealed record Trip(int Left, int Played, int Shoal)
    {
        public Trip()
            : this(0, 0, 0) { }
    }

    public override SlotSheet Sheet => OberluxSheet.Sheet;

    /// <summary>What is played at the machine comes before what leads away from it.</summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(
            new Dictionary<string, Func<SlotResult, bool>>
            {
                ["casts"] = static result => result is { RoundsLeft: > 0, Memory: Trip { Shoal: 0 } },
                ["shoal of pikes"] = static result => result is { RoundsLeft: > 0, Memory: Trip { Shoal: > 0 } },
            }.Concat(base.Moments)
        );

    /// <summary>The net is counted once more.</summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        // Only casts have a round; spins of the reels add nothing here.
        if (result.Round is null)
            return 0;
        // The second window holds the whole net. The first shows part of the same fish, so
        // counting it too would count them twice.
        var net = JsonSerializer.SerializeToElement(result.Round).GetProperty("script")[1].GetProperty("symbol");
        return net.EnumerateArray()
            .Select(static cell => cell.GetInt32())
            .Where(static cell => cell != Empty)
            .Sum(cell => Array.Find(Lake, fish => fish.Letter == Sheet[cell].Letter).Tenths * spin.Bet / 10);
    }

    protected override SlotResult Play(SlotSpin spin, Trip trip)
    {
        if (spin.Game == SlotGame.Bonus)
            return Cast(spin, trip);
        var script = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, spin.Game == SlotGame.Free);
        // The shoal's number lies between 1 and casts, and the pikes come when so many are left:
        // with 3 casts and a shoal of 2, normally at the second. A cast takes at most one from
        // Left, so the number can't be skipped.
        var casts = script.Features.Where(static feature => feature.Id == SlotSheet.BonusGameFeature).Sum(static feature => feature.Times);
        return casts == 0
            ? new(script)
            : new(script)
            {
                RoundsLeft = casts,
                Memory = new Trip(casts, 0, spin.Chance.Next(ShoalOnceIn) == 0 ? spin.Chance.Next(casts) + 1 : 0),
            };
    }

    SlotResult Cast(SlotSpin spin, Trip trip)
    {
        // A shoal of 0 matches no cast, as Left is at least 1 while casts are to be made.
        var (chance, isShoal) = (spin.Chance, trip.Shoal == trip.Left);
        int[] cells = [.. Enumerable.Range(0, Sheet.Cells)];
        // The shuffled order decides everything below: the first cells hold the fish, and the very
        // first of them are those that the lamp lures.
        chance.Shuffle(cells);
        var lured = chance.Next(1, 4);
        // One to three are lured and one to four more lifted, so 2 to 7 are caught; a shoal brings
        // 10 to 12. The window must have at least 12 cells.
        var caught = isShoal ? chance.Next(10, 13) : lured + chance.Next(1, 5);
        var net = Enumerable.Repeat(Empty, Sheet.Cells).ToArray();
        foreach (var cell in cells[..caught])
            net[cell] = Sheet.NumberOf(isShoal ? 'D' : Lake[chance.Weighted([.. Lake.Select(static fish => fish.Share)])].Letter);
        // The place in the shuffled order tells who is seen early: with 2 lured and 5 caught,
        // places 0 and 1 show now, 2 to 4 only in the net.
        int[] first = [.. net.Select((fish, cell) => Array.IndexOf(cells, cell) < lured ? fish : Empty)];
        var more = !isShoal && trip.Left + trip.Played < MostCasts && chance.Next(AnotherCastOnceIn) == 0 ? 1 : 0;

        // The further cast is tied to the last cell caught. It is never among the lured, so it
        // first shows when the net is lifted.
        var lifted = new SlotOutcome([], net, [], [])
        {
            Lines = [.. Lake.Select(fish => Pay(fish, net, spin.Bet)).Where(static win => win.Amount > 0)],
            Features = more == 0 ? [] : [new(SlotSheet.BonusGameFeature, more, [cells[caught - 1]])],
        };
        var presses = new Dictionary<string, object>
        {
            ["first_press_count"] = chance.Next(1, 3),
            ["second_press_count"] = chance.Next(1, 4),
        };
        // A further cast makes up for the one just played, so Left then stays as it was.
        var left = trip.Left - 1 + more;
        return new()
        {
            Round = new { script = SlotReply.Describe(Sheet, [new([], first, [], []) { Sp = presses }, lifted]) },
            RoundWin = lifted.Win,
            RoundsLeft = left,
            Memory = new Trip(left, trip.Played + 1, isShoal ? 0 : trip.Shoal),
        };
    }

    /// <summary>All fish of a kind, wherever they lie.</summary>
    SlotWin Pay(Fish fish, int[] net, long bet)
    {
        // Multiplies before it divides, so fractions are dropped once for the whole kind: 3 fish
        // of 5 tenths at a bet of 10 pay 15. A kind that isn't in the net pays 0 and is left out
        // by Cast.
        var number = Sheet.NumberOf(fish.Letter);
        var cells = SlotMaths.CellsOf(net, number);
        return new(-1, number, cells, [.. cells.Select(_ => number)], cells.Length * fish.Tenths * bet / 10);
    }
}
