/*
 * Plays a slot whose spins may get wild columns or a second landing, and a bonus round in which
 * sacks are opened one by one. Play chooses the kind of spin, and its local Lead starts the bonus
 * round when the last window shows that feature. From then on each bonus call goes to Open, which
 * takes the Mail left by the call before and returns a new one, until no picks are left. The
 * multiplier is paid only with the last pick, and PriceAgain works out that same sum from the
 * reply.
 */
using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.KorviSheet;

namespace Zelk.PlayServer;

/// <summary>
/// Planes turn columns wild, or two columns start again and come down on the best of three landings. Three mail sacks lead to
/// the mail that lies on the grass.
/// </summary>
sealed class KorviRules : SlotRules<KorviRules.Mail>
{
    const int PlanesOnceIn = 45,
        PlanesOnceInFreeGames = 7,
        StartsOnceIn = 30,
        Landings = 3;

    /// <summary>
    /// The state of a bonus round between two picks. Won is the plain sum of the finds; Times is
    /// kept apart and applied only at the end.
    /// </summary>
    public sealed record Mail
    {
        /// <summary>Which of the <see cref="Sacks"/> was found at each place; -1 where none was opened.</summary>
        public int[] Opened { get; init; } = [];

        public int Picks { get; init; }

        public int Times { get; init; } = 1;

        public long Won { get; init; }
    }

    public override SlotSheet Sheet => KorviSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(base.Moments)
        {
            ["mail"] = static result => result.RoundsLeft > 0,
            ["both engines"] = static result => result.Scripts.Length > 1,
            ["one plane"] = static result => PlanesOf(result) == 1,
            ["two planes"] = static result => PlanesOf(result) == 2,
        };

    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        if (result.Round is null)
            return 0;
        var round = JsonSerializer.SerializeToElement(result.Round);
        long win = Number("win"),
            total = Number("total_win");
        // Must agree with RoundWin in Open. On the last pick total / multi is the plain sum, so
        // the rest is what the multiplier adds. With finds of 300 and then 200 at times 2, the
        // total is 1000, and this pick pays 1000 - 500 + 200 = 700.
        return Number("exit") == 0 ? win : total - total / Number("multi") + win;

        long Number(string name) => round.GetProperty(name).GetInt64();
    }

    protected override SlotResult Play(SlotSpin spin, Mail mail)
    {
        if (spin.Game == SlotGame.Bonus)
            return Open(spin, mail);
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        if (chance.Next(isFree ? PlanesOnceInFreeGames : PlanesOnceIn) == 0)
            return Lead(FlyOver(spin, isFree));
        // Drawn only when no planes came, and not in free games.
        if (!isFree && chance.Next(StartsOnceIn) == 0)
            return Lead(SlotMaths.WithoutLoss(Sheet, spin.Bet, () => StartAgain(spin)));
        return Lead(new(SlotMaths.Spin(Sheet, chance, spin.Bet, isFree)));

        SlotResult Lead(SlotResult result)
        {
            // The last script counts: after a second start it holds the window in which the
            // columns came down.
            var features = result.Scripts[^1].Features;
            if (!Array.Exists(features, static feature => feature.Id == SlotSheet.BonusGameFeature))
                return result;
            var fresh = new Mail { Opened = [.. Sacks.Select(static _ => -1)], Picks = Picks };
            return result with { RoundsLeft = Picks, Memory = fresh, Record = Describe(fresh) };
        }
    }

    /// <summary>One or two columns anywhere, or in free games up to three side by side.</summary>
    SlotResult FlyOver(SlotSpin spin, bool isFree)
    {
        var (chance, fallen) = (spin.Chance, SlotMaths.Fall(Sheet, spin.Chance, isFree));
        int[] reels = [.. Enumerable.Range(0, Sheet.Reels)];
        if (isFree)
        {
            // One, two or three columns, in 5, 3 and 2 of ten cases. The start is drawn so that
            // the whole run fits on the reels.
            var count = 1 + chance.Weighted(5, 3, 2);
            reels = [.. reels.Skip(chance.Next(Sheet.Reels - count + 1)).Take(count)];
        }
        else
        {
            chance.Shuffle(reels);
            reels = [.. reels.Take(1 + chance.Weighted(3, 1))];
        }

        int[] cells = [.. reels.SelectMany(static reel => SlotMaths.Column(KorviSheet.Sheet, reel))];
        var window = SlotMaths.Put(fallen, cells, Sheet.NumberOf('W'));
        return new(SlotMaths.Mark(SlotMaths.Pay(Sheet, window, spin.Bet, 1), cells, SlotReply.WildReel));
    }

    SlotResult StartAgain(SlotSpin spin)
    {
        var fallen = SlotMaths.Fall(Sheet, spin.Chance, isFree: false);
        var reels = SlotMaths.DrawReels(Sheet, fallen, spin.Chance, 2);
        // Without two columns to start again, the first fall is paid as it is.
        if (reels.Length < 2)
            return new(SlotMaths.Pay(Sheet, fallen, spin.Bet, 1));
        // Each landing redraws only the chosen columns and keeps the others from the first fall.
        // The one with the highest win is taken, on a tie the earliest.
        var best = Enumerable.Range(0, Landings).Select(_ => SlotMaths.Pay(Sheet, Land(), spin.Bet, 1)).MaxBy(static landed => landed.Win)!;
        // Two scripts, the fall before the new start and the paid landing; the "both engines"
        // moment knows this feature by their number.
        return new(
            fallen with
            {
                Scheme = [.. fallen.Window.Select(static _ => SlotReply.Rolls)],
            },
            best with
            {
                Sp = new() { ["reel_id"] = reels.Select(static reel => reel + 1) },
            }
        );

        SlotOutcome Land()
        {
            var again = SlotMaths.Fall(Sheet, spin.Chance, isFree: false);
            return fallen with
            {
                Window = [.. fallen.Window.Select((symbol, cell) => reels.Contains(cell % Sheet.Reels) ? again.Window[cell] : symbol)],
            };
        }
    }

    static SlotResult Open(SlotSpin spin, Mail mail)
    {
        // The cast turns a negative choice into a huge number, so one comparison checks both ends.
        // A place out of range or already opened gives way to the first closed one.
        var place =
            (uint)spin.SelectItem < mail.Opened.Length && mail.Opened[spin.SelectItem] < 0
                ? spin.SelectItem
                : Array.IndexOf(mail.Opened, -1);
        // What a sack holds is decided only now, among those not yet found. The -1 of closed
        // places lies outside the range and takes nothing away.
        int[] hidden = [.. Enumerable.Range(0, Sacks.Length).Except(mail.Opened)];
        spin.Chance.Shuffle(hidden);
        int[] opened = [.. mail.Opened];
        opened[place] = hidden[0];
        var (find, win) = (Sacks[hidden[0]], Sacks[hidden[0]].Bets * spin.Bet);
        var (picks, times, won) = (
            mail.Picks - (find.Id == OneMore ? 0 : 1),
            mail.Times
                * find.Id switch
                {
                    FiveTimes => 5,
                    Twice => 2,
                    _ => 1,
                },
            mail.Won + win
        );
        // Until the last pick the total is the plain sum, so RoundWin is just this find. The last
        // pick also pays won * times - won.
        var (isOver, total) = (picks == 0, picks == 0 ? won * times : won);
        mail = new()
        {
            Opened = opened,
            Picks = picks,
            Times = times,
            Won = won,
        };
        return new()
        {
            Round = new
            {
                id = find.Id,
                win,
                total_win = total,
                multi = times,
                times = picks,
                exit = isOver ? 1 : 0,
                next = isOver ? 0 : 1,
                remain_id = isOver ? hidden[1..].Select(static which => Sacks[which].Id) : [],
            },
            RoundWin = win + total - won,
            RoundsLeft = picks,
            Memory = mail,
            Record = Describe(mail),
        };
    }

    static object Describe(Mail mail) =>
        new { selectedItemList = mail.Opened.Select(static which => which < 0 ? -1 : Sacks[which].Id), clientScene = 0 };

    /// <summary>
    /// A plane marks a whole column of three cells. Replies of the bonus round have no scripts and
    /// count as 0.
    /// </summary>
    static int PlanesOf(SlotResult result) =>
        result.Scripts.Length == 0 ? 0 : result.Scripts[0].Scheme.Count(static word => (word & SlotReply.WildReel) != 0) / 3;
}
