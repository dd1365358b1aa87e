/*
 * Plays draw poker in two calls, a deal and a draw, with a Table stored per player and room in
 * between. Play sends a call to Draw if that Table still has cards, otherwise to Deal. Deal takes
 * the bet and settles all the cards and seals that the hand can need; Draw picks among them by the
 * places held, pays, and stores a Table without cards, so that the next deal can begin. PokerHand
 * ranks the cards, while the seals decide whether a jackpot pool is emptied. Engine answers the
 * same two steps from memory, without wallet, seals or store.
 */
using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.DrawPokerSheet;

namespace Zelk.PlayServer;

/// <summary>A hand is paid when it is dealt. The draw belongs to it, however long the player thinks.</summary>
sealed class DrawPokerRules : MachineRules
{
    /// <summary>
    /// With a bet of 100, a draw that brings 1000 or more is told through Seats.
    /// </summary>
    const int BigWin = 10;

    /// <summary>
    /// These two wishes have no cards in Moments, so the pack is left to chance; SealsOf turns the
    /// first into Seals seals and the second into a full Hand of them.
    /// </summary>
    const string OwnJackpot = "jackpot",
        HallJackpot = "hall jackpot";

    /// <summary>What can be wished for, and the cards that are dealt then.</summary>
    public static readonly Dictionary<string, int[]> Moments = new()
    {
        ["royal flush"] = [0, 9, 10, 11, 12],
        ["five of a kind"] = [12, 25, 38, 51, Joker],
        ["royal with joker"] = [Joker, 9, 10, 11, 12],
        ["straight flush"] = [15, 16, 17, 18, 19],
        ["four of a kind"] = [7, 20, 33, 46, 2],
        ["full house"] = [7, 20, 33, 2, 15],
        ["dragon"] = [15, 18, 20, 23, 24],
        ["tiger"] = [2, 5, 7, 10, 11],
        [OwnJackpot] = [],
        [HallJackpot] = [],
    };

    public override MachineSheet Sheet => DrawPokerSheet.Sheet;

    public override IEnumerable<string> Wishes => Moments.Keys;

    /// <summary>Where a player stands in a room.</summary>
    sealed record Table : IKept
    {
        public static string KeptAs => "DrawPokerRules.Table";

        /// <summary>The five that he has, and those that would take their places. Without any, nothing is owed.</summary>
        public int[] Cards { get; init; } = [];

        /// <summary>
        /// Stays 0 until the first deal, and then Enter has no last roll to tell. A finished hand
        /// keeps its bet.
        /// </summary>
        public long Bet { get; init; }

        /// <summary>Which places have a seal after the deal, and after the draw.</summary>
        public int[] Seals { get; init; } = [];

        /// <summary>
        /// Settled at the deal but told only at the draw. It covers every place in Seals, because
        /// both are cut from the same shuffled places.
        /// </summary>
        public int[] LastSeals { get; init; } = [];

        public string SpinId { get; init; } = "";

        /// <summary>
        /// Stays 0 while the hand is open; after the draw it holds pay, award and jackpot together.
        /// </summary>
        public long Win { get; init; }

        /// <summary>Where the player has played it.</summary>
        public string Device { get; init; } = "";
    }

    /// <summary>
    /// Both answers share the cards and the bet captured here, so the first question must come
    /// before the second.
    /// </summary>
    public override Dictionary<string, Func<string, string>> Engine()
    {
        int[] cards = [];
        var bet = 0L;
        return new()
        {
            ["Rand_GetFirstResult"] = question =>
            {
                var input = new Fields(JsonSerializer.Deserialize<JsonElement>(question));
                int[] wished = CardsOf(input),
                    pack = [.. Enumerable.Range(0, DrawPokerSheet.Cards).Except(wished)];
                Random.Shared.Shuffle(pack);
                (cards, bet) = ([.. wished, .. pack], input.Long("player_bet"));
                return Write(new { transmit = Describe(cards[..Hand], new int[Hand]) });
            },
            ["Rand_GetSecondResult"] = question =>
            {
                var input = new Fields(JsonSerializer.Deserialize<JsonElement>(question));
                var held = input.List<int>("player_hold_pos");
                // The answer is empty when no hand is open or when there is not one hold mark for
                // each place.
                if (cards.Length == 0 || held.Length != Hand)
                    return "";
                // Cards named in this question go before the rest of the pack, without those
                // already dealt. A place that is not held takes the card at its own index, however
                // many others are swapped.
                int[] drawn = [.. CardsOf(input).Except(cards[..Hand]), .. cards[Hand..]],
                    last = [.. held.Select((isHeld, place) => isHeld == 0 ? drawn[place] : cards[place])];
                var rank = PokerHand.RankOf(last);
                var award = PokerHand.AwardOf(last, rank);
                // The hand is used up, so another draw from it gets the empty answer.
                cards = [];
                return Write(
                    Describe(
                        last,
                        new int[Hand],
                        isLast: true,
                        rank > 0 ? Pays[rank - 1] * bet : 0,
                        award,
                        award > 0 ? Awards[award - 1] * bet : 0
                    )
                );
            },
        };

        static string Write(object transmit) => JsonSerializer.Serialize(new { transmit }, Json.Options);
    }

    /// <summary>
    /// Lets a returning player go on where he stopped. An open hand is told as a Main roll with its
    /// cards and first seals, a finished one as a Free roll with its win. The waiting cards and the
    /// last seals are not told.
    /// </summary>
    public override object Enter(Call call, Seat seat)
    {
        var table = call.Store.Load<Table>(OwnerOf(seat));
        var isOpen = table.Cards.Length > 0;
        return new
        {
            betList = new
            {
                bet = Sheet.BetsIn(Rooms.All[seat.Room]),
                vipRule = Sheet.BetVips,
                jpRule = Sheet.Bets.Select(static _ => 0),
            },
            lastRoll = table.Bet == 0
                ? null
                : new
                {
                    // A hand that is still open has nothing to tell yet.
                    spinId = isOpen ? "" : table.SpinId,
                    randType = isOpen ? SlotRoll.Main : SlotRoll.Free,
                    bet = table.Bet,
                    allTotalWin = table.Win,
                    isElsewhere = call.IsElsewhere(table.Device),
                    allJpWin = 0,
                    jpType = 0,
                    fgRemainder = 0,
                    bgRemainder = 0,
                    transmit = isOpen ? Describe(table.Cards[..Hand], table.Seals) : null,
                },
        };
    }

    public override object Play(Call call, Seat seat)
    {
        var table = call.Store.Load<Table>(OwnerOf(seat));
        var isDraw = table.Cards.Length > 0;
        // The client calls a draw Free, and that must agree with the stored Table. A draw without
        // an open hand and a deal over an open one are both refused before any money moves.
        if (call.Query.Text("type") != "gameSpin" || isDraw != (call.Body.Text("clientGameType") == SlotRoll.Free))
            return call.Refuse("202.005", "NetworkReboot");
        return isDraw ? Draw(call, seat, table) : Deal(call, seat);
    }

    object Deal(Call call, Seat seat)
    {
        var (room, bet, chance) = (Rooms.All[seat.Room], call.Body.Long("bet"), call.Chance("draw poker"));
        // The order matters: the bet must be one of the room's before it is paid, and only a paid
        // bet goes on to the pools.
        if (!Sheet.BetsIn(room).Contains(bet))
            return call.Refuse("202.003", "NetworkReboot");
        if (!call.Wallet.Pay(bet, $"bet {Sheet.Id}"))
            return call.Refuse("202.006", "05020a");
        Pools.Fill(call, Sheet.Id, room.Number, seat.Number, bet);
        // Ordered cards come before a wish. With neither, or with a wish that Moments does not
        // know, the list is empty and chance deals everything.
        var wished = Ordered(call) is { Length: > 0 } ordered ? ordered : Moments.GetValueOrDefault(call.House.Wish ?? "") ?? [];
        int[] pack = [.. Enumerable.Range(0, DrawPokerSheet.Cards).Except(wished)];
        chance.Shuffle(pack);
        // Wished cards stay in front of the shuffled rest: the first Hand of them are dealt, and
        // further ones wait for the draw.
        int[] cards = [.. wished, .. pack],
            places = [.. Enumerable.Range(0, Hand)];
        chance.Shuffle(places);
        // Some seals lie there at once, and the draw may bring more.
        var last = SealsOf(call, room, bet);
        // The first seals must not give a jackpot away. If it ends below Seals, 0 to last are
        // shown, so 0 or 1 for a last of 1; otherwise at least 2 but fewer than Seals.
        var first = last < Seals ? chance.Next(last + 1) : chance.Next(2, Seals);
        var table = new Table
        {
            Cards = cards[..(2 * Hand)],
            Bet = bet,
            Seals = Sealed(first),
            LastSeals = Sealed(last),
            SpinId = SlotRoll.NewId(call, chance),
            Device = call.Session.Device,
        };
        // Stored before the answer is built, so Enter can show the open hand again if the player
        // comes back.
        call.Store.Save(OwnerOf(seat), table);
        var gained = Levels.ExperienceOf(bet, room);
        return Reply(call, table, Describe(cards[..Hand], table.Seals), gained, Levels.Gain(call, gained, bet));

        // A place is sealed if it is among the first count of the shuffled places. With places 3,
        // 0, 4, 1, 2 a count of 2 seals 3 and 0, and a higher count keeps those and adds others.
        int[] Sealed(int count) => [.. Enumerable.Range(0, Hand).Select(place => Array.IndexOf(places, place) < count ? 1 : 0)];
    }

    object Draw(Call call, Seat seat, Table table)
    {
        var held = call.Body.Texts("playerHoldPos");
        if (held.Length != Hand)
            return call.Refuse("202.003", "NetworkReboot");
        // "0" gives a place up for the card waiting at Hand + place; any other text keeps it. With
        // a Hand of 5, giving up place 1 brings Cards[6].
        int[] cards = [.. held.Select((isHeld, place) => table.Cards[isHeld == "0" ? Hand + place : place])];
        var rank = PokerHand.RankOf(cards);
        var award = PokerHand.AwardOf(cards, rank);
        // Ranks and awards count from 1, and 0 means none, hence the step back by one in both
        // tables.
        var (win, extra) = (rank > 0 ? Pays[rank - 1] * table.Bet : 0, award > 0 ? Awards[award - 1] * table.Bet : 0);
        // Follows from seals fixed at the deal, whatever the player has held.
        var jackpot = WinJackpot(call, seat, table.LastSeals.Sum());
        var all = win + extra + jackpot;
        call.Wallet.Win(all, $"win {Sheet.Id}");
        Plays.Tell(call, new Play(Sheet.Id, seat.Room, table.Bet, all, IsFree: false));
        if (all >= table.Bet * BigWin)
            Seats.Tell(call, "win", seat);
        // The jackpot is not part of this prize; Reply tells it apart as allJpWin and within the
        // total.
        var told = Describe(cards, table.LastSeals, isLast: true, win, award, extra);
        // Cards stay empty here, which is what marks the hand as finished and makes Play expect a
        // deal next.
        table = new()
        {
            Bet = table.Bet,
            Win = all,
            SpinId = SlotRoll.NewId(call, call.Chance("draw poker")),
            Device = call.Session.Device,
        };
        call.Store.Save(OwnerOf(seat), table);
        call.IsOnce = true;
        return Reply(call, table, told, jackpot: jackpot);
    }

    /// <summary>The cards that a developer has chosen: those that are dealt, and after them those that wait for the draw.</summary>
    static int[] Ordered(Call call)
    {
        return CardsOf(SpinOrders.Of(call, DrawPokerSheet.Sheet.Id));
    }

    /// <summary>
    /// Turns suit and value, both counted from 1, into one number; value 0 is the joker. With 13
    /// ranks, suit 2 and value 3 give 13 + 3 - 1 = 15. Numbers outside the pack and repeats are
    /// dropped. The lists are joined, so if the first is short, cards of the second move up into
    /// the deal.
    /// </summary>
    static int[] CardsOf(Fields order) =>
        [
            .. order
                .Maps("first_result")
                .Concat(order.Maps("second_result"))
                .Select(static card => card.Int("value") == 0 ? Joker : (card.Int("suit") - 1) * Ranks + card.Int("value") - 1)
                .Where(static card => card is >= 0 and < DrawPokerSheet.Cards)
                .Distinct(),
        ];

    /// <summary>
    /// The seat's number is not in the key, so an open hand follows the player to another machine
    /// in the same room.
    /// </summary>
    static string OwnerOf(Seat seat) => $"{seat.Uid}_{seat.Room}";

    /// <summary>How many places will have one in the end.</summary>
    static int SealsOf(Call call, Room room, long bet)
    {
        var (chance, wish) = (call.Chance("draw poker seals"), call.House.Wish);
        if (wish is OwnJackpot or HallJackpot)
            return wish == OwnJackpot ? Seals : Hand;
        // The hall's jackpot is tried first, and the game's own only when that one misses.
        if (chance.NextDouble() < PoolOf(call, room, Hand).ChanceOf(bet))
            return Hand;
        // Without a jackpot a number from -3 to Seals - 1 is drawn and negatives become 0, so 0
        // comes four times as often as any other count.
        return chance.NextDouble() < PoolOf(call, room, Seals).ChanceOf(bet) ? Seals : Math.Max(0, chance.Next(-3, Seals));
    }

    /// <summary>
    /// A count of Seals means the game's own pool in this room, any other count the hall's. Both
    /// must exist for the room, as callers use the result without a null check.
    /// </summary>
    static Pools.Pool PoolOf(Call call, Room room, int seals)
    {
        var id = seals == Seals ? Jackpots.IdOf(DrawPokerSheet.Sheet.Id, 0) : Jackpots.IdOf(0);
        return Pools.All(call).Find(pool => pool.Id == id && pool.Room == room.Number)!;
    }

    static long WinJackpot(Call call, Seat seat, int seals)
    {
        if (seals < Seals)
            return 0;
        var pool = PoolOf(call, Rooms.All[seat.Room], seals);
        Pools.Empty(call, pool.Id, pool.Room, call.Player, DrawPokerSheet.Sheet, (long)pool.Amount);
        return (long)pool.Amount;
    }

    /// <summary>
    /// The Table decides the kind of roll: with cards it was a deal, without them a draw. Draw must
    /// therefore pass the finished Table, not the one it loaded.
    /// </summary>
    static object Reply(Call call, Table table, object transmit, int exp = 0, LevelReward? reward = null, long jackpot = 0) =>
        new
        {
            spinData = new
            {
                table.SpinId,
                randType = table.Cards.Length > 0 ? SlotRoll.Main : SlotRoll.Free,
                table.Bet,
                exp,
                totalWin = table.Win,
                allTotalWin = table.Win,
                allJpWin = jackpot,
                jpType = jackpot > 0 ? 1 : 0,
                fgRemainder = 0,
                canDoubleGame = false,
                transmit,
            },
            playerData = Levels.Describe(call, reward),
        };

    /// <summary>
    /// After the deal it suggests what to hold, after the draw it marks the winning places; the
    /// other list is all zeros. The rank is told both times, but wins stay 0 until the draw.
    /// </summary>
    static object Describe(int[] cards, int[] seals, bool isLast = false, long win = 0, int award = 0, long extra = 0)
    {
        var rank = PokerHand.RankOf(cards);
        return new
        {
            script = new
            {
                attach_pos = seals,
                auto_hold_pos = isLast ? new int[Hand] : PokerHand.Keep(cards),
                win_pos = isLast ? PokerHand.Winning(cards, rank) : new int[Hand],
                current_hand = cards.Select(static card =>
                    card == Joker ? new { suit = 0, value = 0 } : new { suit = card / Ranks + 1, value = card % Ranks + 1 }
                ),
            },
            prize = new
            {
                base_type = rank,
                base_win = win,
                special_type = award,
                special_win = extra,
                total_win = win + extra,
                allTotalWin = win + extra,
            },
        };
    }
}
