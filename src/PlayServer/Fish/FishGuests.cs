/*
 * Seats members of the cast at fish machines, lets them shoot and takes them away again. Come
 * fills a machine at once, while Live makes small changes at random machines, and both go through
 * Join and Leave, which change table.Seats first and then tell the table and the hall. Play works
 * in two steps that share table.Landing: it lands the shots that are due, then has guests fire new
 * ones at the places Aim foresees.
 */
using System.Numerics;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Made-up players at fish machines. They come and go like others; where somebody plays beside them they shoot too, and aim
/// where a fish will be when the bullet gets there.
/// </summary>
static class FishGuests
{
    /// <summary>At least one seat stays free.</summary>
    const int Most = 2;

    /// <summary>
    /// Added to turn.Now as a stay of 60 to 599, since the upper bound is left out. A guest whose
    /// time is up stays until Live happens to pick that machine.
    /// </summary>
    const int ShortestStay = 60,
        LongestStay = 600;

    /// <summary>A sleeping machine with a real player's seat has made-up neighbours at once.</summary>
    public static void Come(Turn turn, FishTable table)
    {
        if (turn.House.Options.Guests == 0)
            return;
        var chance = turn.Chance("fish guests");
        // Join returns false when seats or idle cast members run short, which ends the loop before
        // Most is reached.
        while (table.Seats.Count(static seat => seat is { IsGuest: true }) < Most && Join(turn, table, chance))
            continue;
    }

    [Every(3)]
    static void Live(Turn turn)
    {
        if (turn.House.Options.Guests == 0)
            return;
        var (tables, chance) = (turn.House.Of<FishTables>(), turn.Chance("fish guests"));
        foreach (var game in Games.All.OfType<FishGame>())
        {
            var table = tables.At(game, chance.Next(Rooms.All.Length), chance.Next(1, game.Machines + 1));
            var gone = table.Seats.FirstOrDefault(seat => seat is { IsGuest: true } && seat.Until < turn.Now);
            // One change at most for each game and run. The draw gives 0, 1 or 2, so an empty
            // machine gets a guest in two of three cases, one with a single player in one of
            // three, and a fuller one gets none.
            if (gone is not null)
                Leave(turn, table, gone);
            else if (table.Seats.Count(static seat => seat is not null) < chance.Next(Most + 1))
                Join(turn, table, chance);
        }
    }

    public static void Leave(Turn turn, FishTable table, FishSeat guest)
    {
        table.Seats[guest.Chair - 1] = null;
        // Shots still on their way go with the guest, or Play would later land them for a seat
        // that is no longer at the table.
        table.Landing.RemoveAll(shot => shot.Seat == guest);
        turn.Say(
            table.Topic,
            "leave",
            new
            {
                seatNumber = guest.Chair,
                bulletList = guest.Bullets.Keys,
                holdList = FishHall.Held(turn, table),
            }
        );
        FishHall.Tell(turn, "out", table, guest.Chair);
    }

    static bool Join(Turn turn, FishTable table, Random chance)
    {
        var taken = Seats.Around(turn, table.Game.Id, table.Room, table.Number).Select(static seat => seat.Chair).ToHashSet();
        // A chair must be free in both places: table.Seats knows the made-up players, Seats.Around
        // also the chairs taken or held through the hall.
        int[] free = [.. Enumerable.Range(1, FishSheet.Seats).Where(chair => table.Seats[chair - 1] is null && !taken.Contains(chair))];
        // The last free seat is for who comes through the door.
        if (free.Length < 2)
            return false;
        // Gathered over all fish machines, so that the same cast member does not sit at two of
        // them.
        var here = turn
            .House.Of<FishTables>()
            .All.SelectMany(static other => other.Seats)
            .OfType<FishSeat>()
            .Select(static seat => seat.Uid)
            .ToHashSet();
        string[] idle = [.. Cast.In(table.Game, Rooms.All[table.Room]).Where(uid => !here.Contains(uid))];
        if (idle.Length == 0)
            return false;
        var (player, chair) = (Cast.Find(idle[chance.Next(idle.Length)])!, free[chance.Next(free.Length)]);
        var guest = new FishSeat(player.Uid, player.Nickname, player.Avatar, chair)
        {
            IsGuest = true,
            Until = turn.Now + chance.Next(ShortestStay, LongestStay),
            Purse = new() { Coins = chance.Next(20_000, 400_000) * table.Ratio, Bet = table.Game.Bets[chance.Next(1, 6)] },
        };
        // Has to come before the hall is told, because the hall reads the chair's state from
        // table.Seats.
        table.Seats[chair - 1] = guest;
        turn.Say(
            table.Topic,
            "other_entry",
            new { playerInfo = FishLine.Describe(turn, table, guest), holdList = FishHall.Held(turn, table) }
        );
        FishHall.Tell(turn, "in", table, chair);
        return true;
    }

    public static void Play(Turn turn, FishTable table, double now)
    {
        // Backwards, because removing an entry moves those behind it.
        for (var i = table.Landing.Count - 1; i >= 0; i--)
        {
            var shot = table.Landing[i];
            if (shot.At > now)
                continue;
            table.Landing.RemoveAt(i);
            FishShots.Land(turn, table, shot.Seat, shot.Bullet, [shot.Fish]);
        }

        foreach (var seat in table.Seats)
        {
            if (seat is not { IsGuest: true } || turn.Chance("fish").Next(3) == 0)
                continue;
            if (Aim(turn, table, seat, now) is not var (fish, angle, flight))
                continue;
            // A guest who cannot pay for the shot is given more coins, so he goes on playing.
            if (seat.Coins < table.BetOf(seat))
                seat.Coins += 100_000 * table.Ratio;
            table.Landing.Add((now + flight, seat, FishShots.Shoot(turn, table, seat, angle), fish));
        }
    }

    static (string Fish, double Angle, double Flight)? Aim(Turn turn, FishTable table, FishSeat seat, double now)
    {
        var (fort, turned) = FishSheet.Forts[seat.Chair - 1];
        var (all, chance) = (table.Fish.Values.ToArray(), turn.Chance("fish"));
        for (var tries = 0; tries < 6 && all.Length > 0; tries++)
        {
            var fish = all[chance.Next(all.Length)];
            // Flight time and goal depend on each other, so a guess of 0.5 is improved three
            // times. If the fish will then be 600 away and a bullet flies 1000 per unit of time,
            // the next round looks where it is after 0.6.
            var flight = 0.5;
            Vector2 goal = default;
            for (var i = 0; i < 3; i++)
            {
                goal = fish.Group.Path.At(fish.Order, now + flight - fish.Group.Since).Place;
                flight = Vector2.Distance(fort, goal) / FishSheet.BulletSpeed;
            }

            // A fish that would be outside the field, or within 60 of its edge, is passed over and
            // another one tried, six times in all.
            if (MathF.Abs(goal.X) > FishSheet.Half.X - 60 || MathF.Abs(goal.Y) > FishSheet.Half.Y - 60)
                continue;
            var way = goal - fort;
            // Zero degrees is straight up and angles grow to the left: a way of (-1, 0) gives 90.
            // The cannon's own turn is then taken off.
            return (fish.Id, MathF.Atan2(-way.X, way.Y) * 180 / MathF.PI - turned, flight);
        }

        return null;
    }
}
