/*
 * Lists the tables of a game in a room, shows who is at one of them, and seats players or lets
 * them leave. The table routes name a table by its number; the betTable routes use an id that ends
 * in the number, which Named turns into a place. Both entry routes go through Sit, whose refusal
 * must be looked at first, because the chair is 0 when there is one. Comings and goings end in the
 * public Tell, which informs the hall and the table; guests use it directly, seats by way of the
 * private one.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The tables of a game in each room: looking at them, sitting down, and leaving.</summary>
static class TableHall
{
    [Post("/api/table/list")]
    static object List(Call call)
    {
        var room = call.Body.Int("room");
        // The room is checked before LowestBet uses it as an index into Rooms.All.
        if (TableSheets.Find(call.Body.Text("gameId")) is not { } sheet || Rooms.Find(room) is null)
            return call.Refuse("034.013", "a178");
        Seats.LookAround(call, sheet.Id, room);
        RoomDoors.Enter(call, room);
        return new
        {
            table = from table in Tables(call, sheet, room)
            select new
            {
                table.Number,
                table.PlayerCounts,
                playerLimit = sheet.Seats,
                joinCondition = new { vip = sheet.VipAt(table.Number) },
                minBetForPlay = LowestBet(sheet, room),
            },
        };
    }

    /// <summary>Lists the tables of games in which they have names.</summary>
    [Get("/api/betTable/list")]
    static object ListNamed(Call call)
    {
        // The player's own room, as this request names none; List takes it from the body instead.
        var room = call.Player.Room;
        if (TableSheets.Find(call.Query.Text("gameId")) is not { } sheet)
            return call.Refuse("034.013", "a178");
        Seats.LookAround(call, sheet.Id, room);
        return new
        {
            betTable = from table in Tables(call, sheet, room)
            select new
            {
                // Joined the way Named takes it apart again: the number must stay the last part
                // after an underscore.
                tableId = $"{sheet.Id}_{table.Number}",
                betTableNumber = table.Number,
                playerCounts = $"{table.PlayerCounts}",
                playerLimit = $"{sheet.Seats}",
                vipLimit = sheet.VipAt(table.Number),
                betMin = LowestBet(sheet, room),
            },
        };
    }

    [Post("/api/table/detail")]
    static object Look(Call call)
    {
        // Taken from the request unchecked, so RefusalOf has to come before the seats and the
        // history are read.
        var place = new TablePlace(call.Body.Text("gameId"), call.Body.Int("room"), call.Body.Int("tableNumber"));
        if (RefusalOf(call, place) is { } refusal)
            return refusal;
        return new { playerInfo = Seated(call, place), history = place.Rules.History(call, place) };
    }

    [Post("/api/betTable/detail")]
    static object LookNamed(Call call)
    {
        // An id without a readable number gives -1, which is refused here, though at entry it
        // means that any table will do.
        var place = Named(call, call.Body.Text("gameId"), call.Body.Text("tableId"));
        if (RefusalOf(call, place) is { } refusal)
            return refusal;
        return new
        {
            tableInfo = Seated(call, place),
            gameInfo = place.Rules.History(call, place),
            isHold = true,
        };
    }

    [Post("/api/table/entry")]
    static object Enter(Call call)
    {
        // A negative table number lets Sit choose, so the place that comes back may differ from
        // the one asked for.
        var (place, _, refusal) = Sit(call, new(call.Body.Text("gameId"), RoomOf(call), call.Body.Int("tableNumber")));
        if (refusal is not null)
            return refusal;
        // Only after the refusal is ruled out, so that a refused entry wakes no table. Wake
        // returns the round whose status is told.
        var status = TableRounds.Wake(call, place).Status;
        return new
        {
            table = new
            {
                place.GameId,
                place.Room,
                place.Number,
                status,
            },
            gameEndPoint = call.House.Address,
        };
    }

    [Post("/api/betTable/entry")]
    static object EnterNamed(Call call)
    {
        // Named puts in the player's own room; a room in the request replaces it.
        var (place, chair, refusal) = Sit(
            call,
            Named(call, call.Body.Text("gameId"), call.Body.Text("tableId")) with
            {
                Room = RoomOf(call),
            }
        );
        if (refusal is not null)
            return refusal;
        // The seat is told by the sheet's number for the chair, not as chair less one as in the
        // details. The round is not woken here; the game's own entry call does that.
        return new
        {
            table = new
            {
                place.GameId,
                place.Room,
                tableId = $"{place.GameId}_{place.Number}",
                seatNumber = place.Sheet.NumberOf(chair),
            },
            gameEndPoint = call.House.Address,
        };
    }

    /// <summary>What the player has on the table stays there, and is paid to him wherever he is.</summary>
    [Post("/api/table/exit")]
    static object? Leave(Call call)
    {
        // An exit that names another game than the one he sits at is passed over, so a late one
        // cannot take him from his new seat. The answer is the same.
        if (Seats.Of(call, call.Uid, GameKind.Table)?.GameId == call.Body.Text("gameId"))
            Seats.Leave(call, call.Uid);
        return null;
    }

    [TellsHall(GameKind.Table)]
    static void Tell(Turn turn, string action, Seat seat)
    {
        // Reached with the seat as it changed; the public Tell below needs only place, chair and
        // uid, which guests can give without a seat.
        var place = TablePlace.Of(seat);
        // Whoever keeps his seat while he is away is still seen there.
        if (action == "out" && Seats.At(turn, place.GameId, place.Room, place.Number, seat.Chair) is { Holder: { } holder })
        {
            // The table sees him as away, and the return keeps "out" from the hall: his chair is
            // still taken and the number of people is the same.
            turn.Push(place.Topic, new { action = "reserve", value = holder });
            TableLine.TellOf(turn, place, holder);
            return;
        }

        // Sent for each arrival, whether or not the seat had been kept for him.
        if (action == "in")
            turn.Push(place.Topic, new { action = "cancelReserve", value = seat.Uid });
        // A seat with nobody sitting on it is told under the name of its holder.
        Tell(turn, action, place, seat.Chair, seat.Uid ?? seat.Holder ?? "");
    }

    /// <summary>Somebody came, went or won much: the hall hears of it, and the table.</summary>
    public static void Tell(Turn turn, string action, TablePlace place, int chair, string uid)
    {
        // People are counted here, so the change must be made before this is called: guests are
        // put on their chair, or taken off it, first.
        var (sheet, people) = (place.Sheet, Sitter.Around(turn, place));
        turn.Push(
            TopicNames.OfTables(place.GameId, place.Room),
            new
            {
                action,
                tableInfo = new
                {
                    place.GameId,
                    place.Room,
                    tableId = $"{place.GameId}_{place.Number}",
                    place.Number,
                    playerCounts = people.Count,
                    playerLimit = sheet.Seats,
                },
                playerInfo = new
                {
                    number = chair - 1,
                    uid,
                    avatar = Players.PictureOf(turn.House, Players.Find(turn, uid)?.Avatar ?? ""),
                },
            }
        );
        // The table gets the full description only if the newcomer is found among its people, for
        // Describe needs his chair and money.
        if (action == "in" && people.Find(person => person.Uid == uid) is { } person)
            turn.Push(
                place.Topic,
                new { action = "newPlayer", playerInfo = TableCalls.Describe(turn, place, TableRounds.Of(turn, place), person) }
            );
        if (action == "in")
            TableLine.TellOf(turn, place, uid);
        // Other news, such as a big win, ends here; only a departure removes somebody from the
        // table.
        if (action != "out")
            return;
        // Told twice, by topic and by line, as tables may listen on either.
        turn.Push(place.Topic, new { action = "removePlayer", value = uid });
        turn.Say(place.Line, "leave", new { uid });
    }

    /// <summary>The player's own, unless he names another.</summary>
    static int RoomOf(Call call) => call.Body.Has("room") ? call.Body.Int("room") : call.Player.Room;

    /// <summary>A player who has a seat of the game in that room already, or keeps one, gets that.</summary>
    static (TablePlace Place, int Chair, Refusal? Refusal) Sit(Call call, TablePlace place)
    {
        // Comes first because the sheet is needed further down, also by Take.
        if (TableSheets.Find(place.GameId) is not { } sheet)
            return (place, 0, call.Refuse("034.013", "a178"));
        // The seat he sits on is tried before one that is kept for him. With a kept seat at table
        // 4, asking for 4 or for any (-1) gives that seat, while asking for 7 goes on as a new
        // entry. His own seat is not subject to the checks of door, level and free chair below.
        if (
            new[] { Seats.Of(call, call.Uid, GameKind.Table), Seats.HeldBy(call, call.Uid, GameKind.Table) }.FirstOrDefault(seat =>
                seat?.GameId == place.GameId && seat.Room == place.Room && (place.Number < 0 || seat.Number == place.Number)
            ) is
            { } own
        )
        {
            // No uid on the seat means that it was only kept. Noted before Take sits him down
            // again.
            if (own.Uid is null)
                call.House.Of<TableHolds>().Returned.Add(call.Uid);
            // Built from the seat, since the number asked for may have been -1.
            Take(TablePlace.Of(own), own.Chair);
            return (TablePlace.Of(own), own.Chair, null);
        }

        if (RoomDoors.RefusalFor(call, place.Room, "027") is { } closed)
            return (place, 0, closed);
        // Who doesn't choose wants company.
        if (place.Number < 0)
            place = place with
            {
                Number = Enumerable
                    .Range(1, sheet.Machines)
                    .Where(number => call.Player.Vip >= sheet.VipAt(number) && FreeChair(call, place with { Number = number }) > 0)
                    .OrderByDescending(number => Sitter.Around(call, place with { Number = number }).Count)
                    .FirstOrDefault(),
            };
        // Also catches a search that found nothing: FirstOrDefault then leaves the number 0.
        if (place.Number < 1 || place.Number > sheet.Machines)
            return (place, 0, call.Refuse("870.005", "BET0012"));
        // Matters for a table he named himself; the search above leaves out those he may not
        // enter.
        if (call.Player.Vip < sheet.VipAt(place.Number))
            return (place, 0, call.Refuse("870.006", "BET0022"));
        // A table is full when players, kept seats and guests fill it. Only a guest gets up, so
        // with 8 chairs, 6 players and 2 guests one chair becomes free.
        if (FreeChair(call, place) == 0)
            call.House.Of<TableGuests>().MakeRoom(call, place);
        // Asked again, because MakeRoom does not say which chair it freed, nor whether there was a
        // guest at all.
        var chair = FreeChair(call, place);
        if (chair == 0)
            return (place, 0, call.Refuse("870.005", "BET0012"));
        Take(place, chair);
        return (place, chair, null);

        // Shared by both ways in, so a returning player is let into the room and given a token
        // just like a new one.
        void Take(TablePlace place, int chair)
        {
            Seats.Take(call, call.Uid, sheet, place.Room, place.Number, chair);
            RoomDoors.Enter(call, place.Room);
            Sessions.GiveGameToken(call);
        }
    }

    /// <summary>
    /// Counts guests and kept seats along with players. The query is lazy, so people are counted
    /// when the list is read.
    /// </summary>
    static IEnumerable<(int Number, int PlayerCounts)> Tables(Call call, TableSheet sheet, int room) =>
        Enumerable.Range(1, sheet.Machines).Select(number => (number, Sitter.Around(call, new(sheet.Id, room, number)).Count));

    /// <summary>
    /// Chairs are numbered from 1 inside and from 0 in this answer: chair 1 is told as 0.
    /// </summary>
    static IEnumerable<object> Seated(Call call, TablePlace place) =>
        Sitter
            .Around(call, place)
            .Select(person => new
            {
                number = person.Chair - 1,
                person.Uid,
                avatar = Players.PictureOf(call.House, Players.Find(call, person.Uid)!.Avatar),
                status = person.IsAway ? "reserve" : "playing",
            });

    /// <summary>
    /// Game and room come first, since the number can be judged only by the sheet's count of
    /// machines. Numbers run from 1 to that count, both included.
    /// </summary>
    static Refusal? RefusalOf(Call call, TablePlace place) =>
        TableSheets.Find(place.GameId) is not { } sheet || Rooms.Find(place.Room) is null ? call.Refuse("034.013", "a178")
        : place.Number < 1 || place.Number > sheet.Machines ? call.Refuse("034.004", "a036")
        : null;

    /// <summary>
    /// "abc_12" and "12" both give 12; "abc_x" gives -1. Split returns at least one part, so the
    /// last one exists even for an empty id.
    /// </summary>
    static TablePlace Named(Call call, string gameId, string tableId) =>
        new(gameId, call.Player.Room, int.TryParse(tableId.Split('_')[^1], out var number) ? number : -1);

    /// <summary>
    /// Widened before multiplying: a chip of 1,000,000 at a ratio of 10,000 would overflow an int.
    /// </summary>
    static long LowestBet(TableSheet sheet, int room) => (long)sheet.Chips[0] * Rooms.All[room].Ratio;

    /// <summary>
    /// Gives the lowest free chair, or 0 when there is none, which no real chair uses. With 1, 2
    /// and 4 taken it is 3. Kept seats and guests count as taken.
    /// </summary>
    static int FreeChair(Turn turn, TablePlace place)
    {
        var taken = Sitter.Around(turn, place).ConvertAll(static person => person.Chair);
        return Enumerable.Range(1, place.Sheet.Seats).FirstOrDefault(chair => !taken.Contains(chair));
    }
}
