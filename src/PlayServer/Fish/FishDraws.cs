/*
 * Plays out a held weapon whose action is a draw, each time its player sends "draw". Draw finds
 * the weapon in the purse and either turns all cards at once or takes a staged game one step on:
 * Begin, then Advance for each stage, then Finish. Progress lives on the weapon itself, in Stages,
 * Won and Caught, and coins reach the seat when the weapon is removed. Each change is kept before
 * Say tells the table.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Weapons that end in a draw: cards to turn over, and a game of taps in stages.</summary>
static class FishDraws
{
    const int Cards = 8,
        Opened = 3;

    /// <summary>How often the player has to tap in each stage.</summary>
    static readonly int[] Taps = [8, 12, 16];

    /// <summary>Of a game in stages: the part that comes without any tapping, and those of the stages.</summary>
    const double First = 0.4;

    /// <summary>
    /// Together with First these add up to 1, so a total of 1000 splits into 400, 150, 200 and 250.
    /// There must be as many as in Taps, since Extra looks up the taps by the same index.
    /// </summary>
    static readonly double[] Stages = [0.15, 0.2, 0.25];

    public static bool IsInStages(HeldWeapon weapon) => weapon.Spec == FishWeapons.Transformations;

    /// <summary>What is told of a draw in stages wherever its weapon is described.</summary>
    public static object? Extra(HeldWeapon weapon) =>
        weapon.Kind.Action != FishAction.Draw ? null
        : IsInStages(weapon)
            ? new
            {
                type = "paipai",
                normalWin = weapon.Stages.Length > 0 ? weapon.Stages[0] : 0,
                bonusWin = weapon.Won,
                stage = weapon.Caught,
                script = weapon
                    .Stages.Skip(1)
                    .Select(
                        (win, i) =>
                            new
                            {
                                click = Taps[i],
                                win,
                                multi = win / weapon.Bet,
                            }
                    ),
            }
        : new { type = "bonusGame" };

    /// <summary>What a weapon brings that is not used, in fish coins.</summary>
    public static long ValueOf(HeldWeapon weapon) =>
        weapon switch
        {
            // Its player went away in the middle: he has what he reached.
            { Stages.Length: > 0 } => weapon.Won,
            { Spec: FishWeapons.FreeBullets } => (long)(weapon.Bet * FishSheet.BulletReturn * (weapon.Kind.Shots - weapon.Caught)),
            _ => (long)(weapon.Left * weapon.Bet),
        };

    [Said("draw")]
    static object? Draw(Call call)
    {
        var (table, seat) = FishTables.Of(call);
        var uk = call.Body.Text("uk");
        // A weapon that has been paid out is gone from the purse, so a repeated message is refused
        // here and cannot pay twice.
        if (seat.Purse.Weapons.Find(weapon => weapon.Uk == uk && weapon.Kind.Action == FishAction.Draw) is not { } weapon)
            return call.Refuse("5515.001", "fishgame0001");
        // The order matters: empty Stages mean the game has not begun, so the first message begins
        // it whatever it carries. Later "action" ends it with what was reached, "specId" repeats
        // the state without changing it, and anything else wins the next stage.
        if (!IsInStages(weapon))
            TurnCards(call, table, seat, weapon);
        else if (weapon.Stages.Length == 0)
            Begin(call, table, seat, weapon);
        else if (call.Body.Has("action"))
            Finish(call, table, seat, weapon);
        else if (call.Body.Has("specId"))
            Answer(call, table, seat, weapon, 0, isFinished: false);
        else
            Advance(call, table, seat, weapon);
        return null;
    }

    static void TurnCards(Turn turn, FishTable table, FishSeat seat, HeldWeapon weapon)
    {
        var chance = turn.Chance("fish");
        var total = FishOdds.OfDraw(chance, weapon.Kind, weapon.Bet);
        // The three of the highest ranks are opened whichever cards are touched: together they are the win.
        long[] won = [total / 2, total / 4, total - total / 2 - total / 4];
        // The first three get ranks 100, 99 and 98 and the true values, for a total of 1003 these
        // are 501, 250 and 252. The other five get ranks 3 to 7 and values of about 5 to 145
        // percent of the total, in tens. ToArray fixes the shuffle: ranks and values are read in
        // two passes and must stay in step.
        var cards = Enumerable
            .Range(0, Cards)
            .Select(i =>
                (
                    Rank: i < Opened ? 100 - i : i,
                    Value: i < Opened ? won[i] : (long)Math.Round(total * (0.05 + chance.NextDouble() * 1.4) / 10) * 10
                )
            )
            .OrderBy(_ => chance.Next())
            .ToArray();
        seat.Purse.Weapons.Remove(weapon);
        seat.Win(total);
        FishPurses.Keep(turn, seat);
        Say(
            turn,
            table,
            seat,
            weapon,
            total,
            new
            {
                specId = weapon.Spec,
                bg = new { bgScore = cards.Select(static card => card.Rank), scriptInfo = cards.Select(static card => card.Value) },
            }
        );
    }

    /// <summary>
    /// The whole win is drawn here and split, so later taps reveal amounts that are already settled
    /// and kept. Fractions are cut off in each part.
    /// </summary>
    static void Begin(Turn turn, FishTable table, FishSeat seat, HeldWeapon weapon)
    {
        var total = FishOdds.OfDraw(turn.Chance("fish"), weapon.Kind, weapon.Bet);
        weapon.Stages = [(long)(total * First), .. Stages.Select(share => (long)(total * share))];
        weapon.Won = weapon.Stages[0];
        FishPurses.Keep(turn, seat);
        Answer(turn, table, seat, weapon, 0, isFinished: false);
    }

    static void Advance(Turn turn, FishTable table, FishSeat seat, HeldWeapon weapon)
    {
        // Entry 0 was given by Begin, so the count goes up before it is used as index and runs
        // from 1 to 3. With a total of 1000, Won goes 400, 550, 750, 1000.
        var win = weapon.Stages[++weapon.Caught];
        weapon.Won += win;
        FishPurses.Keep(turn, seat);
        Answer(turn, table, seat, weapon, win, isFinished: false);
        // This is the length of the shares, 3, not of weapon.Stages, which has one entry more. The
        // last stage sends its own answer first and then the final one.
        if (weapon.Caught == Stages.Length)
            Finish(turn, table, seat, weapon);
    }

    static void Finish(Turn turn, FishTable table, FishSeat seat, HeldWeapon weapon)
    {
        seat.Purse.Weapons.Remove(weapon);
        seat.Win(weapon.Won);
        FishPurses.Keep(turn, seat);
        Answer(turn, table, seat, weapon, weapon.Won, isFinished: true);
    }

    /// <summary>
    /// The win is what this step brought: 0 at the beginning or on a repeat, the stage's part on an
    /// advance, everything at the end.
    /// </summary>
    static void Answer(Turn turn, FishTable table, FishSeat seat, HeldWeapon weapon, long win, bool isFinished) =>
        Say(
            turn,
            table,
            seat,
            weapon,
            weapon.Won,
            new
            {
                specId = weapon.Spec,
                isFinished,
                fishCoins = win,
                weapon = new { totalWinFishCoins = weapon.Won, extra = Extra(weapon) },
            }
        );

    /// <summary>
    /// The remaining coins are read from the seat here, so a payment has to be made before this
    /// call.
    /// </summary>
    static void Say(Turn turn, FishTable table, FishSeat seat, HeldWeapon weapon, long win, object result) =>
        turn.Say(
            table.Topic,
            "draw",
            new
            {
                seatNumber = seat.Chair,
                tableId = $"{table.Id}",
                seat.Nickname,
                weapon.Uk,
                targetId = IsInStages(weapon) ? "paipai" : "bonusGame",
                totalWinFishCoins = win,
                remainFishCoins = seat.Coins,
                spinId = table.NewId("s"),
                weaponDefaultWinFishCoins = 0,
                result,
                extra = seat.IsGuest ? null : FishTreasure.Describe(seat, prize: 0),
            }
        );
}
