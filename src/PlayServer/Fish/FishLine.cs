/*
 * Answers the messages that a player sends from a fish machine, with handlers tied to them by
 * their Said names. A visit can start with get_seat, which takes a free chair; seat_entry then
 * puts a FishSeat with its stored purse at the table, and seat_exit gives the place up. In
 * between, handlers find table and seat through FishTables, check the request, change the purse,
 * and leave shots to FishShots and coins to FishPurses. News for the whole machine goes to the
 * table's topic, while the sender gets the returned value, a refusal or null.
 */
using System.Globalization;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What is said on a fish machine's line.</summary>
static class FishLine
{
    /// <summary>Whoever sits down again so soon has only changed his cannon.</summary>
    const int StepSeconds = 30;

    /// <summary>More groups of fish than any machine has.</summary>
    const int MostGroups = 40;

    [Said("ms", IsOpen = true)]
    static object Clock(Call call) =>
        new { serverTs = call.House.Clock.Now.ToUnixTimeMilliseconds(), requestTs = call.Body.Text("timestamp") };

    [Said("seat_entry")]
    static object Enter(Call call)
    {
        if (Seats.Of(call, call.Uid, GameKind.Fish) is not { } place || call.House.Of<FishTables>().At(place) is not { } table)
            return call.Refuse("5501.002", "fishgame0002");
        // A guest has to be shown out first, since the next step only looks for this player's own
        // seat and would write over the guest's entry. Chairs count from one, the array from zero.
        if (table.Seats[place.Chair - 1] is { IsGuest: true } guest)
            FishGuests.Leave(call, table, guest);
        // A player who still sits here keeps his seat in memory with its coins and bullets; only
        // otherwise is a new one made from the store.
        var seat = table.SeatOf(call.Uid) ?? (table.Seats[place.Chair - 1] = Sit(call, table, call.Uid, place.Chair));
        // Has to stand before the refund below: if the step is undone, the seat is built again
        // from the disk.
        FishPurses.Guard(call, table, seat);
        // Who comes back after his line was cut has lost sight of his bullets.
        if (seat.Bullets.Count > 0)
            FishShots.GiveBack(call, table, seat, [.. seat.Bullets.Values]);
        FishShoals.Wake(call, table);
        FishGuests.Come(call, table);
        var (info, holdList) = (Describe(call, table, seat), FishHall.Held(call, table));
        // Settle notes in Left when a player went. Remove takes the note away whichever branch
        // follows, so it serves one entry only. Gone at 100 and back at 129 is a change of seat;
        // back at 130 is a new entry.
        if (table.Left.Remove(call.Uid, out var left) && call.Now - left < StepSeconds)
            call.Say(
                table.Topic,
                "change_seat",
                new
                {
                    seatNumber = seat.Chair,
                    playerList = new[] { info },
                    holdList,
                }
            );
        else
            call.Say(table.Topic, "other_entry", new { playerInfo = info, holdList });
        // The entry is announced before this line joins the topic; the newcomer finds the players
        // and the held seats in the returned value instead.
        call.Line!.Join(table.Topic);
        call.Line.Say("director_init", new { code = "200", data = FishShoals.Describe(table, table.Groups.Values, FishShots.Now(call)) });
        // The bets are shown times the room's ratio, while the purse keeps them without it.
        // exchangeCoins is true when the coins don't cover one bet, the same comparison by which
        // Fire refuses a plain shot.
        return new
        {
            seatNumber = seat.Chair,
            extra = new
            {
                isGoldLimited = table.TakesOnlyGold,
                betList = table.Game.Bets.Select(bet => bet * table.Ratio),
                competition = FishTreasure.Counts(seat),
            },
            me = new
            {
                seatNumber = seat.Chair,
                tableId = $"{table.Id}",
                fishCoins = seat.Coins,
                exchangeCoins = seat.Coins < table.BetOf(seat),
                betWeights = seat.Purse.Weight,
                rebateInfo = FishShots.RebateOf(table, seat),
            },
            playerList = table.Seats.OfType<FishSeat>().Select(other => Describe(call, table, other)),
            holdList = FishHall.Held(call, table),
        };
    }

    /// <summary>Developers ask whether there is anybody.</summary>
    [Said("hello", IsForTools = true)]
    static object Hello(Call call) => new { nickname = call.Body.Text("nickname") };

    /// <summary>Any free cannon of a machine, without a way through its hall.</summary>
    [Said("get_seat")]
    static object? GetSeat(Call call)
    {
        var (id, tables) = (call.Body.Int("tableId"), call.House.Of<FishTables>());
        // A table's id is its room times 100 plus its machine: 312 is machine 12 of room 3, and
        // 300 is refused because machines start at 1. The order matters, since later checks use
        // the game and room found by earlier ones, and a chair is looked for only when the room's
        // door lets the player in.
        if (
            Games.Find(call.Body.Text("gameId")) is not FishGame game
            || Rooms.Find(id / 100) is not { } room
            || id % 100 < 1
            || id % 100 > game.Machines
            || RoomDoors.RefusalFor(call, room.Number, "1003") is not null
            || FishHall.FreeChair(call, tables.At(game, room.Number, id % 100), call.Uid) is not { } chair
        )
        {
            // This answer has a name of its own, and only there is a refusal heard.
            call.Line!.Say("get_seat_result", new { code = "500", message = call.Say("fishgame0001") });
            return null;
        }

        // The old place has to be read before Take gives the player a new one, or his line would
        // go on hearing the machine that he left.
        if (Seats.Of(call, call.Uid, GameKind.Fish) is { } left && tables.At(left) is { } before)
            call.Line!.Leave(before.Topic);
        Seats.Take(call, call.Uid, game, room.Number, id % 100, chair);
        // The chair goes to Take as FreeChair counts it, but the answer adds one: chair 2 is told
        // as seat 3.
        call.Line!.Say(
            "get_seat_result",
            new
            {
                code = "200",
                data = new
                {
                    gameId = game.Id,
                    tableId = $"{id}",
                    seatNumber = chair + 1,
                },
            }
        );
        return null;
    }

    [Said("seat_exit")]
    static object Leave(Call call)
    {
        // Who has no seat here gets the same empty answer as one who has just left, so a repeated
        // seat_exit is no error.
        if (
            Seats.Of(call, call.Uid, GameKind.Fish) is { } place
            && call.House.Of<FishTables>().At(place) is { } table
            && table.SeatOf(call.Uid) is { } seat
        )
        {
            // A weapon in the purse, fired or not, keeps its player at the machine.
            if (seat.Purse.Weapons.Count > 0)
                return call.Refuse("5507.001", "fishgame0003");
            Seats.Leave(call, call.Uid);
            call.Line!.Leave(table.Topic);
        }

        return new { };
    }

    /// <summary>Several shots at a time, since they are fired in the time of a few rounds elsewhere.</summary>
    static void CountForLevel(Call call, FishTable table, FishStay stay)
    {
        const int shots = 20,
            rounds = 4;
        // NewShots can also fall, because TakeBack takes a refunded bullet off it again.
        if (stay.NewShots < shots)
            return;
        // Twenty shots count as four rounds, so a fifth of the bet is passed on: shots worth 500
        // chips give 500 * 4 / 20 = 100. Both counters are then cleared, or the same shots would
        // count again.
        Levels.GainAndTell(call, Rooms.All[table.Room], stay.NewBet / FishSheet.CoinsPerChip * rounds / shots);
        (stay.NewShots, stay.NewBet) = (0, 0);
    }

    [Said("fire")]
    static object? Fire(Call call)
    {
        var (table, seat) = FishTables.Controlled(call);
        // The limit is on bullets still in flight, not on shots fired in all.
        if (seat.Bullets.Count >= FishSheet.MostBullets)
            return new Refusal("5510.004", "", new { seatNumber = seat.Chair });
        // The invariant culture reads "1.5" alike whatever the server's locale is. An angle that
        // can't be read is fired as 0, not refused.
        if (!double.TryParse(call.Body.Text("fortAngle"), CultureInfo.InvariantCulture, out var angle))
            angle = 0;
        if (call.Body.Text("weaponType") == "0")
        {
            if (seat.Coins < table.BetOf(seat))
                return new Refusal("5510.002", "", new { seatNumber = seat.Chair });
            FishShots.Shoot(call, table, seat, angle, call.Body.Flag("isLockTarget"));
            // Controlled can also hand over a guest's seat, and a guest's shots must not raise the
            // caller's level.
            if (!seat.IsGuest)
                CountForLevel(call, table, seat.Purse.Stay);
            return null;
        }

        var spec = call.Body.Text("weaponIndex");
        // Only an installed weapon with shots left will do, and no coins are asked for it. With
        // three shots, Fired may be 0, 1 or 2; at 3 it is passed over, and the search goes on to
        // another of the same spec.
        if (
            seat.Purse.Weapons.Find(weapon =>
                weapon.Spec == spec && weapon.Kind.Action == FishAction.Install && weapon.Fired < weapon.Kind.Shots
            ) is
            { } held
        )
        {
            FishShots.Shoot(call, table, seat, angle, weapon: held);
            return null;
        }

        // The game has lost count: it hears what there is.
        return new Refusal(
            "5512.004",
            "",
            new
            {
                seatNumber = seat.Chair,
                playerWeaponList = seat
                    .Purse.Weapons.Where(static weapon => weapon.Kind.Action != FishAction.GoOff)
                    .Select(FishShots.Describe),
            }
        );
    }

    [Said("catch_fish")]
    static object? Catch(Call call)
    {
        var (table, seat) = FishTables.Controlled(call);
        // Orders come before the landing, because Take may put a doomed fish in the place of the
        // one that the bullet is about to hit. Without the tools option it changes nothing.
        foreach (var fish in call.Body.Maps("fishList"))
            FishOrders.Take(call, table, seat, fish.Text("fishId"), fish.Map("debug"));
        // A bullet that this seat doesn't have in flight is passed over without a refusal.
        if (seat.Bullets.TryGetValue(call.Body.Text("bulletId"), out var bullet))
            FishShots.Land(call, table, seat, bullet, call.Body.Maps("fishList").Select(static fish => fish.Text("fishId")));
        return null;
    }

    [Said("change_bet")]
    static object? ChangeBet(Call call)
    {
        var (table, seat) = FishTables.Controlled(call);
        // The game sends the bet as it shows it, times the ratio. At a ratio of 10, a bet of 50 is
        // looked up as 5.
        var bet = call.Body.Long("bet") / table.Ratio;
        if (!table.Game.Bets.Contains((int)bet))
            return call.Refuse("5511.001", "fishgame0001");
        seat.Purse.Bet = (int)bet;
        // KeepAll would not notice this change, since its mark covers coins, bullets and weapons
        // but not the bet. For a guest, Keep does nothing.
        FishPurses.Keep(call, seat);
        TellBet(call, table, seat, "change_bet");
        return null;
    }

    [Said("set_weights")]
    static object? SetWeight(Call call)
    {
        var (table, seat) = FishTables.Controlled(call);
        var weight = call.Body.Int("betWeights");
        if (weight is not (1 or 2))
            return call.Refuse("5511.001", "fishgame0001");
        seat.Purse.Weight = weight;
        // The weight is missing from KeepAll's mark as well, so it has to be saved here.
        FishPurses.Keep(call, seat);
        TellBet(call, table, seat, "set_weights");
        return null;
    }

    [Said("switch_mode")]
    static object? Lock(Call call)
    {
        var (_, seat) = FishTables.Of(call);
        // Negative groups are dropped before the limit is applied, so they take up no room: 3, -1,
        // 7 becomes 3, 7. Switching the lock off empties the list.
        seat.Purse.LockFish = call.Body.Flag("lockStatus")
            ? [.. call.Body.List<int>("lockFish").Where(static group => group >= 0).Take(MostGroups)]
            : [];
        FishPurses.Keep(call, seat);
        return null;
    }

    [Said("assets_preview")]
    static object Preview(Call call)
    {
        var (table, seat) = FishTables.Of(call);
        var (chips, gold) = (call.Wallet[Currency.Chip], call.Wallet[Currency.Gold]);
        // The purse knows how many of its coins came from gold; the rest count as chips.
        var fromGold = seat.Purse.GoldIn(seat.Coins);
        var fromChips = seat.Coins - fromGold;
        // An empty cannon is loaded from where there is something.
        var next =
            table.TakesOnlyGold ? Currency.Gold
            : seat.Coins > 0 || call.Wallet[seat.Purse.From] > 0 ? seat.Purse.From
            : gold > 0 ? Currency.Gold
            : Currency.Chip;
        // Nothing moves here. The settle figures are the wallet plus what the coins would bring:
        // if ten coins made a chip, 1000 coins with 400 from gold would add 40 gold and 60 chips.
        return new
        {
            ratio = FishSheet.CoinsPerChip,
            inputType = next == Currency.Gold ? "gold" : "chip",
            gold,
            chip = chips,
            settleGold = gold + fromGold / FishSheet.CoinsPerChip,
            settleChip = chips + fromChips / FishSheet.CoinsPerChip,
            fishCoins = seat.Coins,
            fishChip = fromChips,
            fishGold = fromGold,
            mix = fromGold > 0 && fromChips > 0,
        };
    }

    [Said("exc_fishCoins")]
    static object? Exchange(Call call)
    {
        var (table, seat) = FishTables.Of(call);
        // The cost of bullets in flight is not in seat.Coins, and Exchange reckons with seat.Coins
        // alone.
        if (seat.Bullets.Count > 0)
            return call.Refuse("5508.001", "fishgame0003");
        var currency = call.Body.Text("type") == "gold" ? Currency.Gold : Currency.Chip;
        // fishCoins is the number to end with, not one to add: 300 coins and a wish for 500 leave
        // 500. The gold rule is checked first because Exchange already moves the money; it returns
        // false for a wish of zero or less, or when the wallet and the old coins together don't
        // suffice.
        if ((table.TakesOnlyGold && currency != Currency.Gold) || !FishPurses.Exchange(call, seat, currency, call.Body.Long("fishCoins")))
            return call.Refuse("5514.001", "fishgame0001");
        call.Say(
            table.Topic,
            "exc_fishCoins",
            new
            {
                tableId = table.Id,
                seatNumber = seat.Chair,
                seat.Nickname,
                remainFishCoins = seat.Coins,
            }
        );
        return null;
    }

    /// <summary>A cannon is let go while its player looks at his purse; there is nothing that the others would have to know.</summary>
    [Said("unlock")]
    static object? Unlock(Call call) => null;

    /// <summary>Only what a result has promised is told to all players, and only once.</summary>
    [Said("marquee_send")]
    static object? Praise(Call call)
    {
        var (table, seat) = FishTables.Of(call);
        if (seat.Praise > 0)
            Marquee.Praise(call, call.Player, $"game{table.Game.Id}", table.Room, seat.Praise);
        seat.Praise = 0;
        return null;
    }

    /// <summary>Passed on to the others as it is, but for the seat, which must be the sender's own.</summary>
    [Said("notification")]
    static object? Notify(Call call)
    {
        var (table, seat) = FishTables.Of(call);
        // A message that names another seat is dropped without a refusal.
        if (call.Body.Map("message").Int("seatNumber") == seat.Chair)
            call.Say(table.Topic, "notification", new { message = call.Body.Values("message") });
        return null;
    }

    /// <summary>
    /// Holding a second seat needs a yes first: the answer names the one already held and changes
    /// nothing. ExchangeHold then goes on without asking.
    /// </summary>
    [Said("seat_hold")]
    static object Hold(Call call) =>
        Seats.HeldBy(call, call.Uid, GameKind.Fish) is { } held && held != Seats.Of(call, call.Uid)
            ? new { action = "exchange", fishTable = Held(call, held) }
            : Keep(call, "1005");

    /// <summary>
    /// The group only sets the start of most refusal codes, so a missing VIP level is 1006.010 here
    /// and 1005.010 from Hold.
    /// </summary>
    public static object ExchangeHold(Call call) => Keep(call, "1006");

    /// <summary>
    /// The level is found from the plain bet, but the bet itself is sent times the ratio. Weapons
    /// that go off by themselves are left out of the list.
    /// </summary>
    public static object Describe(Turn turn, FishTable table, FishSeat seat) =>
        new
        {
            seatNumber = seat.Chair,
            tableId = $"{table.Id}",
            seat.Nickname,
            seat.Uid,
            fishCoins = seat.Coins,
            avatar = Players.PictureOf(turn.House, seat.Avatar),
            betLevel = FishSheet.LevelOf(table.Game, seat.Purse.Bet),
            bet = seat.Purse.Bet * table.Ratio,
            lockStatus = seat.IsLocking ? "1" : "0",
            lockFish = seat.Purse.LockFish,
            betWeights = seat.Purse.Weight,
            weaponList = seat.Purse.Weapons.Where(static weapon => weapon.Kind.Action != FishAction.GoOff).Select(FishShots.Describe),
        };

    /// <summary>
    /// Reads bet and weight from the purse, so the new value must be set before the call.
    /// </summary>
    static void TellBet(Turn turn, FishTable table, FishSeat seat, string name) =>
        turn.Say(
            table.Topic,
            name,
            new
            {
                seatNumber = seat.Chair,
                betLevel = FishSheet.LevelOf(table.Game, seat.Purse.Bet),
                bet = seat.Purse.Bet * table.Ratio,
                betWeights = seat.Purse.Weight,
                rebateInfo = FishShots.RebateOf(table, seat),
            }
        );

    static object Keep(Call call, string group)
    {
        if (Seats.Of(call, call.Uid, GameKind.Fish) is not { } seat || call.House.Of<FishTables>().At(seat) is not { } table)
            return call.Refuse($"{group}.005", "a0361");
        if (!FishHall.CanBeHeld(table))
            return call.Refuse($"{group}.012", "a099");
        if (call.Player.Vip < 1)
            return call.Refuse($"{group}.010", "fishgame0004");
        // A seat can't be held while bullets are in flight or weapons are left.
        if (table.SeatOf(call.Uid) is { } own && (own.Bullets.Count > 0 || own.Purse.Weapons.Count > 0))
            return call.Refuse("5505.001", "fishgame0003");
        var password = call.Body.Text("pwd");
        // Times are in seconds: 30 minutes held from 1000 end at 2800. Only a hash of the password
        // is handed on, and null when none was given.
        Seats.Hold(
            call,
            seat,
            call.Now + VipLevels.Of(call.Player.Vip).HoldMinutes * 60,
            password.Length > 0 ? Passwords.Hash(password) : null,
            call.Body.Flag("reminder")
        );
        return new { action = "reserve", fishTable = Held(call, Seats.HeldBy(call, call.Uid, GameKind.Fish)!) };
    }

    /// <summary>
    /// Sends the seconds that are left, not the moment of the end: held until 2800, it gives 1800
    /// at 1000.
    /// </summary>
    static object Held(Call call, Seat seat) =>
        new
        {
            seat.GameId,
            tableId = $"{seat.TableId}",
            seatNumber = seat.Chair,
            seconds = seat.HeldUntil - call.Now,
        };

    /// <summary>A player with what the store knows that he has.</summary>
    public static FishSeat Sit(Turn turn, FishTable table, string uid, int chair)
    {
        // The uid must belong to a known player, since the result of Find is used unchecked.
        var (player, purse) = (Players.Find(turn, uid)!, FishPurses.Load(turn, uid));
        // In another room the same bet would be many times as much.
        if (purse.Room != table.Room)
            (purse.Room, purse.Bet, purse.Weight) = (table.Room, table.Game.Bets[0], 1);
        // What went off before the server ended, and swept over nothing, is paid as coins.
        purse.Coins += purse.Weapons.Where(static weapon => weapon.Kind.Action == FishAction.GoOff).Sum(FishDraws.ValueOf);
        // Removed only after their worth was added above, or it would be lost.
        purse.Weapons.RemoveAll(static weapon => weapon.Kind.Action == FishAction.GoOff);
        // A shot that was on its way is still to be fired.
        foreach (var weapon in purse.Weapons.Where(static weapon => weapon.Kind.Action == FishAction.Install))
            weapon.Fired = weapon.Caught / weapon.Kind.CatchesPerShot;
        // Fired now counts only shots whose catches are complete: 7 catches at 3 a shot make 2, so
        // the third is fired again. Nothing is saved here; that is left to a later Keep.
        return new(uid, player.Nickname, player.Avatar, chair) { Purse = purse, Kept = purse.Coins };
    }
}
