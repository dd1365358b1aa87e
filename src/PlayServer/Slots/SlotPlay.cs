/*
 * Plays one request to spin, from the seat check to the answer. Play finds the seat and the title,
 * sends machine sheets and double games elsewhere, and hands the rest to Spin with the player's
 * last roll. That roll decides which game comes next and, outside the main game, at which bet.
 * Spin refuses, charges, draws, pays and returns the new roll unkept; whoever calls it must keep
 * that roll, or the next request is judged by the old one.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A spin that was played and paid.</summary>
/// <param name="Gained">Experience, and the reward where it has brought a new level.</param>
sealed record SlotTurn(SlotSpin Spin, SlotResult Result, SlotRoll Roll, int Gained, LevelReward? Reward);

/// <summary>One spin of a slot machine: paid, played by the title's rules, and paid out in one step.</summary>
static class SlotPlay
{
    [Post("/api/game/slot/play")]
    static object Play(Call call)
    {
        // The title named in the request must be the one at the player's seat; a player without a
        // seat is refused the same way.
        if (Seats.Of(call, call.Uid) is not { } seat || seat.GameId != call.Body.Text("gameId"))
            return call.Refuse("202.004", "a155");
        Seats.Touch(call, call.Uid);
        if (Games.Find(seat.GameId) is MachineSheet machine)
            return MachineRules.Of(machine).Play(call, seat);
        if (SlotSheets.Find(seat.GameId) is not { } sheet)
            return call.Refuse("202.004", "a155");
        if (call.Query.Text("type") == "doubleGameSpin")
            return DoubleGame.Play(call, sheet);
        // Stands behind the double game, so a classic title can still reach that one, but no spin.
        if (sheet.IsClassic)
            return call.Refuse("202.005", "NetworkReboot");
        var last = SlotRoll.Of(call, call.Uid, sheet.Id);
        // A request out of step with the kept roll, such as a main spin while free games are due,
        // ends here before anything is charged.
        if (call.Body.Text("clientGameType") != SlotRoll.NameOf(last.Next))
            return call.Refuse("202.005", "NetworkReboot");
        if (
            Spin(call, seat, sheet, last, call.Body.Long("bet"), call.Body.Int("selectType"), call.Body.Int("selectItem"), out var turn) is
            { } refusal
        )
            return refusal;
        var reply = SlotReply.Of(sheet, turn.Spin, turn.Result);
        // Remember puts the described windows into the roll, so it has to come before Keep;
        // otherwise a player who comes back would not get them.
        var roll = reply.Remember(turn.Roll);
        roll.Keep(call, call.Uid, sheet.Id);
        var spinData = reply.Describe(roll, turn.Gained, DoubleGame.MayPlay(sheet, roll), sheet.IsPaidInMai);
        if (turn.Spin.Game == SlotGame.Main && !sheet.IsPaidInMai)
        {
            // Overwrites the 0 that Describe has set. The hearts can still be laid afterwards,
            // because spinData holds the same reel dictionary that LayHearts changes.
            spinData["heartValue"] = HeartTimes.Gain(call, seat, turn.Spin.Bet, out var hearts);
            reply.LayHearts(sheet, hearts, call.Chance($"hearts {sheet.Id}"));
        }

        return new
        {
            spinData,
            playerData = new Dictionary<string, object>(Levels.Describe(call, turn.Reward)) { ["freeSpinSet"] = Vouchers.Describe(call) },
        };
    }

    /// <summary>Takes the bet, plays and pays, whatever tongue the title speaks. The roll is still to be kept.</summary>
    public static Refusal? Spin(
        Call call,
        Seat seat,
        SlotSheet sheet,
        SlotRoll last,
        long bet,
        int selectType,
        int selectItem,
        out SlotTurn turn
    )
    {
        // Stays null on each refusal, so callers may read it only when null is returned.
        turn = null!;
        var isMain = last.Next == SlotGame.Main;
        if (!isMain)
            bet = last.Bet;
        if (isMain && Refused(call, seat, sheet, bet) is { } refusal)
            return refusal;
        var (room, rules, board) = (Rooms.All[seat.Room], SlotRules.Of(sheet), SlotBoard.Of(call, seat));
        var spin = last.Spin(bet, call.Chance($"slot {sheet.Id}"), selectType, selectItem) with
        {
            Room = room,
            Board = board,
            Pools = Pools.Of(call, sheet, room.Number),
        };
        // The rules have the last word on the bet. Spin and local variable change together, as
        // charge, pools and experience below go by the local one.
        spin = spin with { Bet = bet = rules.BetOf(spin) };
        // The cast turns a negative choice into a huge number, so one comparison covers both ends:
        // of three choices 0 to 2 pass, while 3 and -1 are refused.
        if (spin.Game == SlotGame.Choice && (uint)spin.SelectType >= last.Choices.Length)
            return call.Refuse("202.005", "NetworkReboot");
        // The last step that can refuse. Whatever follows runs to its end once the price is paid.
        if (isMain && Charge(call, seat, sheet, bet, rules.PriceOf(spin)) is { } unpaid)
            return unpaid;

        if (isMain)
            Pools.Fill(call, sheet.Id, room.Number, seat.Number, InChips(bet));
        var isMissed = false;
        // An order takes precedence; the rules play only where there is none, and only they can
        // report a wish as missed.
        var result = SpinOrders.Play(call, rules, spin) ?? rules.Play(spin, call.House.Wish, out isMissed);
        if (isMissed)
            Marquee.Tell(call, call.Uid, "wish.missed", call.House.Wish!);
        else if (isMain && call.House.Wish is not null && !rules.IsOwing(spin))
            call.House.Granted++;
        // Drawn after the play, since Draw looks at the result and lays coins only where no other
        // games follow.
        result = result with { Jackpot = SharedJackpot.Draw(call, sheet, seat.Number, spin, result) };
        if (result.Jackpot is { Place: >= 0 } jackpot)
        {
            Pools.Empty(call, jackpot.Id, room.Number, call.Player, sheet, jackpot.Amount);
            if (sheet.IsOnIslands)
                MachineLog.Note(call, sheet.Id, room.Number, seat.Number, jackpot.Id);
        }

        foreach (var won in result.PoolsWon)
            Pools.Empty(call, Jackpots.IdOf(sheet.Id, won), room.Number, call.Player, sheet, spin.PoolOf(sheet, won));
        call.Wallet.Give(sheet.IsPaidInMai ? Currency.Mai : call.Wallet.WinsIn, result.Win, $"win {sheet.Id}");
        var roll = last.After(spin, result) with { SpinId = SlotRoll.NewId(call, spin.Chance) };
        if (result.Board is not null)
            SlotBoard.Write(call, seat, result.Board);
        // Some choices are played at once.
        if (spin.Game != SlotGame.Choice || result.Round is not null)
        {
            // What the game had won before this spin; a main spin starts from 0.
            var before = isMain ? 0 : InChips(last.Win);
            var goesOn = roll.Next != SlotGame.Main;
            Plays.Tell(
                call,
                new(sheet.Id, seat.Room, InChips(bet), InChips(result.Win), !isMain, before, goesOn, result.WholeIn(sheet), result.OwnPrize)
            );
        }

        var gained = isMain ? Levels.ExperienceOf(bet, room) : 0;
        turn = new(spin, result, roll, gained, Levels.Gain(call, gained, isMain ? InChips(rules.PriceOf(spin)) : 0));
        // Ten bets or more are told: at a bet of 100, a win of 1000 is, one of 999 is not.
        if (InChips(result.Win) >= bet * 10)
            Seats.Tell(call, "win", seat);
        return null;

        // Mai fill no jackpot, and count in no rank.
        long InChips(long amount) => sheet.IsPaidInMai ? 0 : amount;
    }

    /// <summary>A card or a voucher pays in the wallet's place, where the request names one and the spin costs no more than its bet.</summary>
    static Refusal? Charge(Call call, Seat seat, SlotSheet sheet, long bet, long price)
    {
        var (card, voucher) = (call.Body.Map("useCard"), call.Body.Map("freeSpin"));
        // A free spin goes this way too, so it uses up no card or voucher.
        if (price == 0 || !Vouchers.ArePaying(call))
            return Pay(call, sheet, price) ? null : call.Refuse("202.006", "05020a");
        // The price is compared first: at a bet of 100 and a price of 150 neither is touched, and
        // the spin is refused. A card with a groupId goes before a voucher.
        var isPaid =
            price <= bet
            && (card.Has("groupId") ? PropCards.Pay(call, seat, card.Text("groupId"), bet) : Vouchers.Pay(call, seat, sheet, voucher, bet));
        return isPaid ? null : call.Refuse("202.008", "card.notHere");
    }

    static bool Pay(Call call, SlotSheet sheet, long price) =>
        sheet.IsPaidInMai ? call.Wallet.Take(Currency.Mai, price, $"bet {sheet.Id}") : call.Wallet.Pay(price, $"bet {sheet.Id}");

    static Refusal? Refused(Call call, Seat seat, SlotSheet sheet, long bet)
    {
        // The bet must be exactly one of the room's. Its place is also the index into BetVips, so
        // both lists have to keep the same order.
        var place = Array.IndexOf(sheet.BetsIn(Rooms.All[seat.Room]), bet);
        if (place < 0)
            return call.Refuse("202.003", "NetworkReboot");
        var player = call.Player;
        // A voucher's bet is open to everybody who has one.
        return player.Vip < sheet.BetVips[place] && !Vouchers.IsNamed(call)
            ? call.Refuse("202.007", "06081", new { vip = player.Vip, vipExp = player.VipExp })
            : null;
    }
}
