/*
 * Runs a slot whose main game is either a plain spin (Calm) or a gale spin (Storm), whose free
 * games climb through a row of multipliers (Blow), and whose bonus is a choice of finds (Pick) or
 * a ring (Turn). Play chooses among them by the game and by Weather, the immutable memory that
 * each result hands to the next spin. Calm decides which bonus follows and stores it in IsRing, so
 * it has to come before Pick or Turn. PriceOf, BetOf and IsOwing read the same memory before a
 * spin, to charge nothing while a gale lasts.
 */
using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.YlvaneSheet;

namespace Zelk.PlayServer;

/// <summary>
/// A gale keeps the middle reel wild for some spins, which take no bet. In the free games the wolf blows one house
/// down after the
/// other, and wins count more behind each. Baskets lead to the soup, or to the wolf's own ring.
/// </summary>
sealed class YlvaneRules : SlotRules<YlvaneRules.Weather>
{
    /// <summary>
    /// The odds are one in so many: a gale starts on 1 of 200 main spins that find none blowing,
    /// and a house falls on 1 of 3 free spins. MostTurns caps the ring, whose eighth turn must end
    /// it.
    /// </summary>
    const int GaleOnceIn = 200,
        HouseFallsOnceIn = 3,
        MostTurns = 8;

    /// <summary>
    /// One record serves the gale, the free games and both bonus games; Calm replaces it with a
    /// fresh one, which is how finished counts and sums are cleared.
    /// </summary>
    public sealed record Weather
    {
        /// <summary>Spins of the gale that are still to come, and the bet that began it.</summary>
        public int Left { get; init; }

        public long Bet { get; init; }

        /// <summary>The house that stands before the wolf.</summary>
        public int House { get; init; }

        /// <summary>
        /// Set by a coin toss in Calm, and read by Play to send bonus rounds to Turn or to Pick.
        /// </summary>
        public bool IsRing { get; init; }

        /// <summary>
        /// Bonus rounds played, the current one included once Pick or Turn has raised it.
        /// </summary>
        public int Played { get; init; }

        /// <summary>
        /// How often Pick has found Wood in this bonus game.
        /// </summary>
        public int Wood { get; init; }

        /// <summary>By the gale, or by the bonus game, until now.</summary>
        public long Won { get; init; }
    }

    public override SlotSheet Sheet => YlvaneSheet.Sheet;

    /// <summary>What is played at the machine comes before what leads away from it.</summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(
            new Dictionary<string, Func<SlotResult, bool>>
            {
                ["gale"] = static result => result is { RoundsLeft: 0, Memory: Weather { Left: > 0 } },
                ["baskets"] = static result => result is { RoundsLeft: > 0, Memory: Weather { IsRing: false } },
                ["wolf's ring"] = static result => result is { RoundsLeft: > 0, Memory: Weather { IsRing: true } },
            }.Concat(base.Moments)
        );

    /// <summary>
    /// The spin that starts a gale is still paid for, as Left is 0 before it.
    /// </summary>
    public override long PriceOf(SlotSpin spin) => IsOwing(spin) ? 0 : spin.Bet;

    /// <summary>A gale is played for the bet that began it.</summary>
    public override long BetOf(SlotSpin spin) =>
        Read<Weather>(spin.Memory) is { Left: > 0 } gale && spin.Game == SlotGame.Main ? gale.Bet : spin.Bet;

    /// <summary>
    /// Left does not count the spin just played, so anything above 0 is a spin still owed.
    /// </summary>
    public override bool IsOwing(SlotSpin spin) => Read<Weather>(spin.Memory).Left > 0;

    /// <summary>
    /// Works the win of a bonus round out again from the places it reports, not from its reported
    /// win, so the rules here must match those in Pick and Turn.
    /// </summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        // Calm, Storm and Blow set no Round, so they have nothing to add here.
        if (result.Round is null)
            return 0;
        // The rounds are anonymous objects and can be read by name only as JSON; a property
        // renamed in Pick or Turn must be renamed here too.
        var round = JsonSerializer.SerializeToElement(result.Round);
        // Pick reports this property and Turn does not, which tells the two kinds of round apart.
        if (round.TryGetProperty("item_collent", out var wood))
        {
            var found = round.GetProperty("result").GetInt32();
            return (Finds[found] + (found == Wood && wood[0].GetInt32() == WoodNeeded ? SoupBets : 0)) * spin.Bet;
        }

        // A place worth 5 bets, with Twice on the inner ring and a bet of 100, gives 5 * 2 * 100 =
        // 1000.
        return WolfRing[round.GetProperty("outer_result").GetInt32()].Bets
            * (round.GetProperty("inner_result")[0].GetInt32() == Twice ? 2 : 1)
            * spin.Bet;
    }

    protected override SlotResult Play(SlotSpin spin, Weather now) =>
        spin.Game switch
        {
            SlotGame.Bonus => now.IsRing ? Turn(spin, now) : Pick(spin, now),
            SlotGame.Free => Blow(spin, now),
            _ => now.Left > 0 || spin.Chance.Next(GaleOnceIn) == 0 ? Storm(spin, now) : Calm(spin, now),
        };

    /// <summary>
    /// A main spin without a gale; if it brings the bonus feature, it also settles which of the two
    /// bonus games follows.
    /// </summary>
    SlotResult Calm(SlotSpin spin, Weather now)
    {
        var script = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, isFree: false) with { Sp = new() { ["mini_fg_flag"] = 0 } };
        // Drops what an ended gale, free games or a bonus game left behind.
        now = new();
        if (!Array.Exists(script.Features, static feature => feature.Id == SlotSheet.BonusGameFeature))
            return new(script) { Memory = now };
        now = now with { IsRing = spin.Chance.Next(2) == 0 };
        // The ring is the second of the games, and has the next number.
        return new(
            script with
            {
                Features =
                [
                    .. script.Features.Select(feature =>
                        feature.Id == SlotSheet.BonusGameFeature && now.IsRing ? feature with { Id = feature.Id + 1 } : feature
                    ),
                ],
            }
        )
        {
            // The ring has no fixed length, so 1 just means that a turn follows; Turn keeps giving
            // 1 until the exit.
            RoundsLeft = now.IsRing ? 1 : Picks,
            Memory = now,
            Record = new { game = now.IsRing ? 1 : 0 },
        };
    }

    SlotResult Storm(SlotSpin spin, Weather now)
    {
        // The first spin counts as one of the gale: if GaleSpins were 5, it would store 4, and the
        // spin that finds 1 would store 0 and be the last. House returns to 0, so later free games
        // start at the first house again.
        now = now.Left > 0 ? now with { Left = now.Left - 1, House = 0 } : new() { Left = GaleSpins - 1, Bet = spin.Bet };
        // Reels are counted from 0, so the whole division finds the middle one: 5 / 2 = 2.
        int[] cells = SlotMaths.Column(Sheet, Sheet.Reels / 2);
        var fallen = SlotMaths.Put(SlotMaths.Fall(Sheet, spin.Chance, isFree: false), cells, Sheet.NumberOf('W'));
        // Baskets are closed as long as it blows.
        fallen = SlotMaths.Put(fallen, SlotMaths.CellsOf(fallen.Window, Sheet.NumberOf('B')), Sheet.NumberOf('J'));
        // Paid only after wilds and closed baskets are in place, so the wilds count and no basket
        // does.
        var script = SlotMaths.Mark(SlotMaths.Pay(Sheet, fallen, spin.Bet, 1), cells, SlotReply.WildReel);
        now = now with { Won = now.Won + script.Win };
        return new(
            script with
            {
                Sp = new()
                {
                    ["mini_fg_flag"] = 1,
                    ["times"] = now.Left,
                    ["total_win"] = now.Won,
                },
            }
        )
        {
            Memory = now,
        };
    }

    SlotResult Blow(SlotSpin spin, Weather now)
    {
        // At most one house falls per spin, and before paying, so this spin already gets the
        // higher multiplier. The bound keeps House a valid index into Houses.
        if (now.House < Houses.Length - 1 && spin.Chance.Next(HouseFallsOnceIn) == 0)
            now = now with { House = now.House + 1 };
        return new(
            SlotMaths.Pay(Sheet, SlotMaths.Fall(Sheet, spin.Chance, isFree: true), spin.Bet, Houses[now.House]) with
            {
                Sp = new() { ["multi_index"] = now.House },
            }
        )
        {
            Memory = now,
        };
    }

    SlotResult Pick(SlotSpin spin, Weather now)
    {
        // The result is an index into Finds, so the weights must keep its order; the third has 2
        // chances in 11.
        var found = spin.Chance.Weighted(3, 3, 2, 3);
        var wood = now.Wood + (found == Wood ? 1 : 0);
        // The equality pays the soup on the very pick that completes the wood, and not again if
        // more is found.
        var (normal, soup) = (Finds[found] * spin.Bet, found == Wood && wood == WoodNeeded ? SoupBets * spin.Bet : 0);
        now = now with { Played = now.Played + 1, Wood = wood, Won = now.Won + normal + soup };
        var left = Picks - now.Played;
        return new()
        {
            Round = new
            {
                result = found,
                times = left,
                rounds = now.Played,
                item_collent = new[] { wood },
                remain_id = Enumerable.Range(0, Finds.Length).Where(item => item != found),
                win = normal + soup,
                total_win = now.Won,
                next = left > 0 ? 1 : 0,
                exit = left > 0 ? 0 : 1,
                sp = new { collect_win = soup, normal_win = normal },
            },
            RoundWin = normal + soup,
            RoundsLeft = left,
            Memory = now,
        };
    }

    static SlotResult Turn(SlotSpin spin, Weather now)
    {
        // The outer place pays even when the inner ring says Exit, because leaving only sets left
        // to 0.
        var (outer, inner) = (spin.Chance.Weighted([.. WolfRing.Select(static place => place.Share)]), spin.Chance.Weighted(5, 2, 3));
        now = now with { Played = now.Played + 1 };
        // Overrides the draw, so a Twice drawn on the last turn does not double.
        if (now.Played == MostTurns)
            inner = Exit;
        var (bets, left) = (WolfRing[outer].Bets * spin.Bet, inner == Exit ? 0 : 1);
        var win = bets * (inner == Twice ? 2 : 1);
        now = now with { Won = now.Won + win };
        return new()
        {
            Round = new
            {
                outer_result = outer,
                inner_result = new[] { inner },
                outer_win = bets,
                win,
                total_win = now.Won,
                times = left,
                next = left,
                exit = 1 - left,
            },
            RoundWin = win,
            RoundsLeft = left,
            Memory = now,
        };
    }
}
