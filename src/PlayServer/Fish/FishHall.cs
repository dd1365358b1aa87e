/*
 * Answers the hall's requests for fish machines: the list of seats, entry, recent big catches and
 * short calls, and pushes seat changes to those who listen. A seat's state comes from two places,
 * Seats for real players and holders and table.Seats for made-up ones, and StatusOf joins them for
 * the list, for entry and for pushes. Enter narrows the wished machine and chair down to free
 * places, picks one and takes it through Seats. Past catches are kept per seat and filled up with
 * invented ones when somebody reads or adds to them.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The fish machines of a game, four cannons each, grouped by what a shot costs.</summary>
static class FishHall
{
    /// <summary>
    /// At most 20 catches are kept per seat, one is invented for each full 3600 that went by, and a
    /// call may have up to 40 characters.
    /// </summary>
    const int MostListed = 20,
        CatchSeconds = 3600,
        LongestCall = 40;

    /// <summary>What was caught at a seat lately.</summary>
    sealed record Catches : IKept
    {
        public static string KeptAs => "FishHall.Catches";

        /// <summary>
        /// When the list was last filled up or added to. Zero means that nothing was kept yet.
        /// </summary>
        public long At { get; init; }

        /// <summary>
        /// Newest first, so cutting the list at its end drops the oldest.
        /// </summary>
        public List<Catch> All { get; init; } = [];

        /// <summary>Those of the cast shoot there too, so each cannon has a past.</summary>
        public Catches Until(long now, string place, Room room, FishGame game)
        {
            // A seat without a past starts with 10. Otherwise whole hours count: after 9000
            // seconds it is 2, and after a long silence no more than 20. Below one hour the same
            // object goes back, which tells PastOf that there is nothing to save.
            var hours = At == 0 ? MostListed / 2 : (int)Math.Min((now - At) / CatchSeconds, MostListed);
            if (hours == 0)
                return this;
            // Built from the number of the hour and the place instead of the turn's own chance.
            var chance = House.ChanceOf((int)(now / CatchSeconds), $"catches {place}");
            var found = Enumerable
                .Range(0, hours)
                .Select(_ =>
                {
                    var (member, kind) = (Cast.All[chance.Next(Cast.All.Length)], Great[chance.Next(Great.Length)]);
                    // The lowest bet, entry 0, is left out.
                    var bet = game.Bets[chance.Next(1, game.Bets.Length)] * (long)room.Ratio;
                    return new Catch(member.Nickname, member.Avatar, kind.Type, kind.Pays, kind.Pays * bet);
                });
            return new() { At = now, All = [.. found.Concat(All).Take(MostListed)] };
        }
    }

    /// <summary>
    /// The kinds that pay enough to be listed, from which invented catches are drawn.
    /// </summary>
    static readonly FishKind[] Great = [.. FishKinds.All.Where(static kind => kind.Pays >= FishShots.Listed)];

    sealed record Catch(string Nickname, string Avatar, string FishType, int FishMultiply, long TotalWin);

    [Get("/api/fishTable/list")]
    static object List(Call call)
    {
        if (Games.Find(call.Query.Text("gameId")) is not FishGame game)
            return call.Refuse("034.013", "a178");
        Seats.LookAround(call, game.Id);
        var tables = call.House.Of<FishTables>();
        return new
        {
            fishTable = Rooms.All.Select(room => new
            {
                tableRatio = room.Ratio,
                tableList = Enumerable
                    .Range(1, game.Machines)
                    .Select(number => tables.At(game, room.Number, number))
                    .Select(table => new
                    {
                        tableId = $"{table.Id}",
                        canBeHold = CanBeHeld(table) ? "Y" : "N",
                        changeType = table.TakesOnlyGold ? "gold" : "all",
                        seatList = Enumerable.Range(1, FishSheet.Seats).Select(chair => Describe(call, table, chair, call.Uid)),
                    }),
            }),
            condition = Rooms.All.ToDictionary(
                static room => $"{room.Ratio}",
                static room => new { vip = room.MinVip, lv = room.MinLevel }
            ),
        };
    }

    [Post("/api/fishTable/entry")]
    static object Enter(Call call)
    {
        // A table id is the room times 100 plus the machine: 203 is machine 3 in room 2. Zero for
        // the table or the chair means that the player leaves the choice open.
        var (id, chair, ratio) = (call.Query.Int("tableId"), call.Query.Int("seatNumber"), call.Query.Int("currentRatio"));
        if (Games.Find(call.Query.Text("gameId")) is not FishGame game)
            return call.Refuse("034.013", "a178");
        // Without a table the room is found by its ratio. An unknown ratio gives -1 from the
        // search, which Max turns into the first room.
        var room = id > 0 ? id / 100 : Math.Max(0, Array.FindIndex(Rooms.All, room => room.Ratio == ratio));
        if (RoomDoors.RefusalFor(call, room, "1003") is { } closed)
            return new Refusal("1003.006", closed.Message, new[] { closed.Message });
        // Ids such as 200 or one beyond the game's last machine have to stop here, before a table
        // is asked for by that number.
        if (id > 0 && (id % 100 < 1 || id % 100 > game.Machines))
            return call.Refuse("1001.001", "a0063");
        var tables = call.House.Of<FishTables>();
        // All places that fit the wish: one if machine and chair are both given, otherwise each
        // open part is run through. A chair number that is too high leaves the list empty, which
        // is refused below as if all were full.
        var places = (
            from number in id > 0 ? [id % 100] : Enumerable.Range(1, game.Machines)
            from place in chair > 0 ? [chair] : Enumerable.Range(1, FishSheet.Seats)
            select (Table: tables.At(game, room, number), Chair: place)
        )
            .Where(static place => place.Chair <= FishSheet.Seats)
            .ToArray();
        // A seat he holds counts as free to him, and so does the one he is sitting at, as StatusOf
        // reports that as "free" to its own player.
        var free = places.Where(place => StatusOf(call, place.Table, place.Chair, call.Uid).Status is "free" or "myReserve").ToArray();
        if (free.Length == 0 && places.Length != 1)
            return call.Refuse("1001.010", "b120");
        // With exactly one place wished for, he is told why he cannot have it. No refusal means
        // that he gave the password of a held seat, and that place is then taken although it is
        // not in the free list.
        if (free.Length == 0 && RefusalFor(call, places[0].Table, places[0].Chair) is { } refusal)
            return refusal;
        // Where others play it is livelier than at an empty machine. Among equals, one that he may keep when he goes. Who has
        // not chosen a machine himself may have no gold.
        var (table, seat) = (free.Length > 0 ? free : places).MaxBy(static place =>
            (!place.Table.TakesOnlyGold, place.Table.Seats.Count(static other => other is not null), CanBeHeld(place.Table))
        );
        Seats.Take(call, call.Uid, game, room, table.Number, seat);
        Sessions.GiveGameToken(call);
        return new
        {
            fishTable = new
            {
                gameId = game.Id,
                canBeHold = CanBeHeld(table) ? "Y" : "N",
                tableId = $"{table.Id}",
                seatNumber = seat,
                tableRatio = table.Ratio,
            },
            gameEndPoint = call.House.Address,
        };
    }

    [Get("/api/fishTable/bigWinList")]
    static object BigWins(Call call) => List(call, PastOf(call));

    /// <summary>Whoever caught a boss here has left his greetings with it.</summary>
    [Get("/api/fishTable/greetings")]
    static object Greetings(Call call) => List(call, PastOf(call).Where(static one => FishKinds.Find(one.FishType) is { IsBoss: true }));

    /// <summary>
    /// Names of fish are put into words for the caller here, as the kept catches hold the bare
    /// type.
    /// </summary>
    static object List(Call call, IEnumerable<Catch> catches) =>
        new
        {
            data = catches.Select(one => new
            {
                one.Nickname,
                one.FishType,
                fishName = call.Say($"fish.{one.FishType}"),
                one.FishMultiply,
                one.TotalWin,
                avatar = Players.PictureOf(call.House, one.Avatar),
            }),
        };

    static List<Catch> PastOf(Call call)
    {
        var (table, chair) = (call.Query.Int("tableId"), call.Query.Int("seatNumber"));
        // All parts are checked before the key is built, because looking up a past may also save
        // one. Anything that does not name a real seat gives an empty list and leaves nothing in
        // the store.
        return
            Games.Find(call.Query.Text("gameId")) is FishGame game
            && Rooms.Find(table / 100) is { } room
            && table % 100 >= 1
            && table % 100 <= game.Machines
            && chair is >= 1 and <= FishSheet.Seats
            ? PastOf(call, game, room, $"{game.Id}_{table}_{chair}").All
            : [];
    }

    static Catches PastOf(Turn turn, FishGame game, Room room, string place)
    {
        var known = turn.Store.Load<Catches>(place);
        // With guests switched off the past is shown as kept, without inventing more.
        var past = turn.House.Options.Guests > 0 ? known.Until(turn.Now, place, room, game) : known;
        // What was invented is saved at once, so the next reader sees the same catches and the
        // count of hours starts anew.
        if (past != known)
            turn.Store.Save(place, past);
        return past;
    }

    /// <summary>A face that all at the machine see over the player's cannon.</summary>
    [Post("/api/fishTable/cannedMsg")]
    static object? Say(Call call)
    {
        if (Seats.Of(call, call.Uid, GameKind.Fish) is not { } seat)
            return call.Refuse("200.005", "a155");
        // A call that is empty, too long or not allowed at the moment is dropped without a
        // refusal.
        if (call.Body.Text("cannedMsg") is not { Length: > 0 and <= LongestCall } message || !Talkers.MaySpeak(call))
            return null;
        Tell(call, seat.Chair, message);
        var (chance, table) = (call.Chance("fish talk"), call.House.Of<FishTables>().At(seat));
        // The first made-up neighbour, by order of seats, answers with a nod after a delay of 2 to
        // 4.
        if (table?.Seats.FirstOrDefault(static other => other is { IsGuest: true }) is { } guest)
        {
            var nod = Guests.Nods[chance.Next(Guests.Nods.Length)];
            SaidLater.Add(call, call.Now + chance.Next(2, 5), later =>
            {
                // Checked again when the time comes, as the guest may have left in between.
                if (table.SeatOf(guest.Uid) == guest)
                    Tell(later, guest.Chair, nod);
            });
        }

        return null;

        // Inside this method the name means this local function, not the Tell methods of the
        // class. It pushes to the calls of the player's machine, for his own chair or the guest's.
        void Tell(Turn turn, int chair, string said) =>
            turn.Push(
                TopicNames.OfFishCalls(seat.GameId, seat.TableId),
                new
                {
                    tableId = $"{seat.TableId}",
                    seatNumber = chair,
                    message = said,
                }
            );
    }

    public static void Remember(Turn turn, FishTable table, FishSeat seat, SeaFish fish, long win)
    {
        // Has to be formed just as in PastOf for a call, or the lists would read another record
        // than the one written here.
        var place = $"{table.Game.Id}_{table.Id}_{seat.Chair}";
        // Read first so that the hours before this catch are filled up. The real one then goes on
        // top, with the 19 newest behind it.
        var past = PastOf(turn, table.Game, Rooms.All[table.Room], place);
        var last = new Catch(seat.Nickname, seat.Avatar, fish.Kind.Type, fish.Pays, win);
        turn.Store.Save(place, new Catches { At = turn.Now, All = [last, .. past.All.Take(MostListed - 1)] });
        if (!seat.IsGuest)
            Activities.Land(turn, seat.Uid);
    }

    /// <summary>Another one than the player sits at.</summary>
    public static int? FreeChair(Turn turn, FishTable table, string uid) =>
        Enumerable
            .Range(1, FishSheet.Seats)
            .Where(chair => table.Seats[chair - 1]?.Uid != uid && StatusOf(turn, table, chair, uid).Status is "free" or "myReserve")
            .Select(static chair => (int?)chair)
            .FirstOrDefault();

    /// <summary>Who holds seats at a machine that nobody sits at.</summary>
    public static object[] Held(Turn turn, FishTable table) =>
        [
            .. Seats
                .Around(turn, table.Game.Id, table.Room, table.Number)
                .Where(static seat => seat is { Holder: not null, Uid: null })
                .Select(static seat => new
                {
                    seatNumber = seat.Chair,
                    uid = seat.Holder,
                    isShut = seat.Password is null,
                }),
        ];

    /// <summary>
    /// Every third machine cannot be held: 1 and 2 can, 3 cannot, 4 and 5 can, 6 cannot.
    /// </summary>
    public static bool CanBeHeld(FishTable table) => table.Number % 3 != 0;

    [TellsHall(GameKind.Fish)]
    static void Tell(Turn turn, string action, Seat seat)
    {
        // Seat changes arrive here for real players. Guests have no such seat change and call the
        // other Tell directly.
        if (turn.House.Of<FishTables>().At(seat) is not { } table)
            return;
        // Who leaves gets his coins back. A held seat is left by its player just the same.
        if (action == "out" && seat.Uid is { } uid)
            FishPurses.Settle(turn, table, uid);
        Tell(turn, action, table, seat.Chair);
    }

    public static void Tell(Turn turn, string action, FishTable table, int chair)
    {
        var topic = TopicNames.OfFish(table.Game.Id);
        // The description takes several look-ups, so it is made only if somebody listens. It goes
        // to all listeners alike, hence no viewer: a held seat is then "reserve", even to its
        // holder.
        if (turn.House.Sockets.IsHeard(topic))
            turn.Push(topic, new { action, fishTable = Describe(turn, table, chair, viewer: null) });
    }

    /// <summary>
    /// The viewer decides how his own seat looks. A seat is shut if it is held by another and has
    /// no password that could open it. Where no player record is found, the picture comes from
    /// Faces.
    /// </summary>
    static object Describe(Turn turn, FishTable table, int chair, string? viewer)
    {
        var (status, uid) = StatusOf(turn, table, chair, viewer);
        return new
        {
            id = $"{chair}",
            tableId = $"{table.Id}",
            seatNumber = chair,
            status,
            isShut = status == "reserve" && Seats.At(turn, table.Game.Id, table.Room, table.Number, chair)?.Password is null,
            playerInfo = uid is null
                ? null
                : new { uid, avatar = Players.PictureOf(turn.House, Players.Find(turn, uid)?.Avatar ?? Faces.PathOf(uid)) },
        };
    }

    static (string Status, string? Uid) StatusOf(Turn turn, FishTable table, int chair, string? viewer)
    {
        var seat = Seats.At(turn, table.Game.Id, table.Room, table.Number, chair);
        // A real player goes before a guest, and sitting goes before holding, so the order of the
        // cases matters. If A holds an empty seat, A gets "myReserve" and B "reserve"; once B sits
        // there, B gets "free" and A "playing".
        return (seat?.Uid ?? (table.Seats[chair - 1] is { IsGuest: true } guest ? guest.Uid : null), seat?.Holder) switch
        {
            ({ } uid, _) when uid == viewer => ("free", null),
            ({ } uid, _) => ("playing", uid),
            (_, null) => ("free", null),
            var (_, holder) => (holder == viewer ? "myReserve" : "reserve", null),
        };
    }

    /// <summary>
    /// Why a single wished place that is not free stays closed, or null if the password opens it.
    /// </summary>
    static Refusal? RefusalFor(Call call, FishTable table, int chair)
    {
        // Somebody sits there, a guest included, or nobody holds it: a password could not help.
        if (Seats.At(call, table.Game.Id, table.Room, table.Number, chair) is not { Uid: null, Holder: not null } seat)
            return call.Refuse("1001.006", "a029");
        // Either he sent no password yet, or the holder set none and the seat cannot be opened by
        // one.
        if (call.Body.Text("pwd").Length == 0 || seat.Password is not { } hash)
            return call.Refuse("1001.007", "a0291");
        return Machines.RefusalOf(call, $"{table.Game.Id}_{table.Id}_{chair}", hash, "1001.008", "1001.009");
    }
}
