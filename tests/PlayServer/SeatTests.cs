/*
 * Checks who sits where: seats taken and held at slots, tables and fish games, and what lobby and
 * profile tell of them. Requests go through a GameClient, while Host.House.Do reaches the same
 * state directly for setting up and for looking. A player sits on one seat at a time but may keep
 * one held for each kind of game. Other tests cover requests that arrive late, deleted accounts, a
 * database with an older seat table, and the reading of lists from a request body.
 */
using System.Text.Json;
using Microsoft.Data.Sqlite;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class SeatTests : ServerTest
{
    /// <summary>
    /// A game of whatever kind the test asks for, with nothing else to it.
    /// </summary>
    sealed record Other(string Id, GameKind Sort) : Game(Id, "Other")
    {
        public override GameKind Kind => Sort;
    }

    static readonly Game Table = BaccaratSheet.Sheet,
        Fish = new Other("7901", GameKind.Fish) { Face = default };

    [Fact]
    public async Task A_table_seats_several_and_a_player_holds_one_seat_of_each_kind()
    {
        using var alice = new GameClient(Host);
        using var bob = new GameClient(Host, "machine-2");
        var (a, b) = (await alice.Play(), await bob.Play());
        Host.House.Do(turn =>
        {
            // Taking the table seat moves the player off the fish seat, which stays his because it
            // was held first.
            Sit(turn, a, Fish, room: 1, number: 4, chair: 3);
            Sit(turn, a, Table, room: 0, number: 2, chair: 1);
            Seats.Take(turn, b, Table, 0, 2, 5);
            Assert.Equal([(1, a), (5, b)], Seats.Around(turn, Table.Id, 0, 2).Select(static seat => (seat.Chair, seat.Uid!)));
        });
        // The seat taken last is what the lobby shows.
        Assert.Equal(("9004_0_2", "bet"), await Online());

        // Entering a slot is a third kind, so the holds on table and fish seat must outlive it.
        // The slot itself isn't held, which leaves holdInfo empty.
        await alice.Post("/api/slotMac/entry", new { pwd = "" }, "gameId=1011&room=0&slotMacNumber=3");
        Assert.Equal(("1011_0_3", "slot"), await Online());
        var profile = await alice.Get("/api/me/profile");
        Assert.Equal(("3", "", ""), (profile.Text("playingSlotMac.number"), profile.Text("playingTable"), profile.Text("holdInfo")));
        Assert.Equal(
            ("2", "104", "10", "3"),
            (
                profile.Text("tableHoldInfo.number"),
                profile.Text("fishGameHoldInfo.tableId"),
                profile.Text("fishGameHoldInfo.tableRatio"),
                profile.Text("fishGameHoldInfo.seatNumber")
            )
        );

        // Going back to the held seat makes it the current one again. Table 4 of room 1 is told as
        // 104.
        Host.House.Do(turn => Seats.Take(turn, a, Fish, 1, 4, 3));
        Assert.Equal(("7901_104_3", "fish"), await Online());
        // The holds were made for 100 seconds, so after 120 the one on the table has lapsed.
        Host.Clock.Advance(TimeSpan.FromMinutes(2));
        Host.House.Do(turn => Assert.Null(Seats.HeldBy(turn, a, GameKind.Table)));

        static void Sit(Turn turn, string uid, Game game, int room, int number, int chair)
        {
            // Take must come first, since Hold is given the seat that Seats.Of finds the player
            // on.
            Seats.Take(turn, uid, game, room, number, chair);
            Seats.Hold(turn, Seats.Of(turn, uid)!, turn.Now + 100, null, remind: true);
        }

        async Task<(string, string)> Online() =>
            await alice.Post("/api/lobby/login", new { }) is var login ? (login.Text("onlineStatus"), login.Text("onlineType")) : default;
    }

    /// <summary>A game asks for its lists and for a seat side by side, and the lists may be answered last.</summary>
    [Fact]
    public async Task What_was_asked_before_the_seat_takes_nobody_from_it()
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        Host.House.Do(turn => turn.Store.Run($"UPDATE player SET level = 200, vip = 5 WHERE uid = {uid}"));
        await game.Post("/api/room/change", new { room = 1 });
        // Last numbers the requests. If the room change had n, the entry gets n+3, and after the
        // step back the two lists go out as n+1 and n+2, as if asked before it.
        game.Last += 2;
        await game.Post("/api/table/entry", new { gameId = "9002", tableNumber = 3 });
        game.Last -= 3;
        await game.Get("/api/game/list", "room=1");
        await game.Post("/api/table/list", new { gameId = "9004", room = 0 });
        // Neither late list frees the seat, and the one for room 0 doesn't move the player out of
        // room 1 either.
        Assert.Equal(("9002_1_3", 1), Where());
        // Now the list is numbered after the entry, so it means that the player has left the
        // table; his room stays.
        game.Last += 1;
        await game.Get("/api/game/list", "room=1");
        Assert.Equal(("", 1), Where());

        (string, int) Where()
        {
            var place = ("", 0);
            Host.House.Do(turn => place = (Seats.Of(turn, uid)?.Position ?? "", Players.Find(turn, uid)!.Room));
            return place;
        }
    }

    [Fact]
    public async Task Nobody_waits_for_a_seat_whose_holder_has_given_up_his_account()
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        Host.House.Do(turn =>
        {
            Seats.Take(turn, uid, Table, 0, 2, 1);
            // The hold has 100 seconds to run, so it is the deletion and not the clock that must
            // empty the table.
            Seats.Hold(turn, Seats.Of(turn, uid)!, turn.Now + 100, null, remind: true);
        });
        await game.Post("/api/auth/delete");
        Host.House.Do(turn => Assert.Empty(Seats.Around(turn, Table.Id, 0, 2)));
    }

    [Fact]
    public async Task Seats_from_before_there_were_chairs_stay_taken_and_held()
    {
        using var alice = new GameClient(Host);
        var uid = await alice.Play();
        // The server has to let go of the database before the test rewrites it. Restart disposes
        // this host once more, so Dispose must bear a second call.
        Host.Dispose();
        // Without pooling the file is closed together with the connection and is free for the
        // restarted server.
        using (var file = new SqliteConnection($"Data Source={Path.Combine(Folder, "playserver.db")};Pooling=False"))
        {
            file.Open();
            using var command = file.CreateCommand();
            // Builds a seat table without chairs, in which the player sits at number 7 of one slot
            // and holds number 8 of another for 500 seconds. Setting the count in built back to 1
            // makes the next start bring the table up to date.
            command.CommandText = $"""
                DROP TABLE seat;
                CREATE TABLE seat (
                    gameId TEXT, room INTEGER, number INTEGER, uid TEXT UNIQUE, seen INTEGER NOT NULL DEFAULT 0,
                    holder TEXT UNIQUE, heldUntil INTEGER NOT NULL DEFAULT 0, password TEXT, remind INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (gameId, room, number)
                ) WITHOUT ROWID;
                INSERT INTO seat (gameId, room, number, uid, seen) VALUES ('1011', 0, 7, '{uid}', {Host.Clock.Now.ToUnixTimeSeconds()});
                INSERT INTO seat (gameId, room, number, holder, heldUntil) VALUES ('1012', 0, 8, '{uid}', {Host.Clock.Now.ToUnixTimeSeconds()
                    + 500});
                UPDATE built SET count = 1 WHERE feature = 'Seats.Tables';
                """;
            command.ExecuteNonQuery();
        }

        await Restart();
        // The old token shows that this is the same player, whose seat and hold must both have
        // come through.
        using var back = new GameClient(Host) { Token = alice.Token };
        var profile = await back.Get("/api/me/profile");
        Assert.Equal(("7", "8"), (profile.Text("playingSlotMac.number"), profile.Text("holdInfo.number")));
    }

    [Fact]
    public void Lists_of_objects_are_read_from_what_a_game_sends()
    {
        // A number missing from an entry reads as -1, and a field that is no list gives no entries
        // instead of failing.
        var body = new Fields(JsonSerializer.Deserialize<JsonElement>("""{"bets":[{"spot":2,"amount":500},{"spot":3}],"none":7}"""));
        Assert.Equal([(2, 500L), (3, -1L)], body.Maps("bets").Select(static bet => (bet.Int("spot"), bet.Long("amount"))));
        Assert.Empty(body.Maps("none"));
    }
}
