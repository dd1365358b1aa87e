/*
 * Checks the seats at machines over the calls of a client: entering, leaving, losing a seat with
 * time, holding it with a password, and the history that each machine shows. At, Enter and
 * StatusOf build the requests for game 1011, while Count tells the server of a play without
 * spinning, so that a test can choose bet and win. The order matters throughout: a player must
 * have entered a machine before a play can count there or a hold be asked for. Refusals come back
 * as codes in the answer, which the tests compare.
 */
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Zelk.PlayServer.Tests;

public sealed class HallTests : ServerTest
{
    /// <summary>
    /// Any number below 1 leaves the machine out: At(3) ends in slotMacNumber=3, while At(0) asks
    /// for the whole hall and At(-1) lets the house choose.
    /// </summary>
    static string At(int number, int room = 0) => $"gameId=1011&room={room}" + (number > 0 ? $"&slotMacNumber={number}" : "");

    /// <summary>
    /// Gives back the answer as it is, also when entry is refused, so a caller who needs the seat
    /// should look at its code.
    /// </summary>
    static Task<JsonElement> Enter(GameClient game, int number, string pwd = "", int room = 0) =>
        game.Post("/api/slotMac/entry", new { pwd, reconnect = false }, At(number, room));

    /// <summary>
    /// The status depends on who looks: the same held machine is myReserve to its holder and
    /// reserve to others. Single throws if the hall doesn't list the machine.
    /// </summary>
    async Task<string> StatusOf(int number, GameClient viewer) =>
        (await viewer.Get("/api/slotMac/list", At(0)))
            .GetProperty("slotMac")
            .EnumerateArray()
            .Single(machine => machine.Text("number") == $"{number}")
            .Text("status");

    /// <summary>Only VIP players may hold seats, and no call makes one yet.</summary>
    void MakeVip()
    {
        // Writes to the host's database through a second connection. Pooling is off so that
        // closing it lets go of the file at once. The update reaches only rows that exist, so
        // players have to be registered before it is called.
        using var file = new SqliteConnection($"Data Source={Path.Combine(Folder, "playserver.db")};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = "UPDATE player SET vip = 1";
        command.ExecuteNonQuery();
    }

    [Fact]
    public async Task A_machine_counts_no_plays_of_others_while_a_player_sits_there()
    {
        using var alice = new GameClient(Host);
        var uid = await alice.Play();
        await Enter(alice, 3);
        Play();
        var before = await SinceTheLastWin();
        // Twelve minutes pass in steps of four, with one play without a win after each. The count
        // may grow by these three alone; a guest playing in between would make it more.
        for (var i = 0; i < 3; i++)
        {
            Host.Clock.Advance(TimeSpan.FromMinutes(4));
            Play();
        }

        Assert.Equal(before + 3, await SinceTheLastWin());

        void Play() => Count(uid, new("1011", 0, 100, 0, IsFree: false));

        async Task<int> SinceTheLastWin() =>
            (await alice.Get("/api/slotMac/bigWinList", At(3))).GetProperty("noWin15TimesSpinCount").GetInt32();
    }

    [Fact]
    public async Task A_machine_counts_a_spin_once_with_all_games_that_it_has_brought()
    {
        using var alice = new GameClient(Host);
        var uid = await alice.Play();
        await Enter(alice, 3);
        // A plain spin without a win first, so that the counts taken next already include a play
        // of hers.
        Count(uid, new("1011", 0, 100, 0, IsFree: false));
        var before = await alice.Get("/api/slotMac/bigWinList", At(3));
        // One spin told in three parts: it wins 200, then 2,000, then 3,500. Before carries what
        // was won so far (200, then 2,200), and the part without GoesOn ends it. That makes 5,700
        // at a bet of 100, hence ×57.
        Count(uid, new("1011", 0, 100, 200, IsFree: false, GoesOn: true));
        Count(uid, new("1011", 0, 100, 2_000, IsFree: true, Before: 200, GoesOn: true));
        Count(uid, new("1011", 0, 100, 3_500, IsFree: true, Before: 2_200));
        var after = await alice.Get("/api/slotMac/bigWinList", At(3));
        Assert.Equal(before.GetProperty("totalBigWin").GetInt32() + 1, after.GetProperty("totalBigWin").GetInt32());
        Assert.Equal(before.GetProperty("total15TimesBigWin").GetInt32(), after.GetProperty("total15TimesBigWin").GetInt32());
        var last = after.GetProperty("log")[0];
        // The count of spins up to the win is one more than before, although three plays were
        // told: the free games belong to the spin that brought them.
        Assert.Equal(
            ("×57", before.GetProperty("noWinSpinCount").GetInt32() + 1),
            (last.Text("winType"), last.GetProperty("spinCount").GetInt32())
        );
        // A win with Whole is logged by that name and not by its multiple, which would be ×90. The
        // log has the newest first, so ×57 moves to second place.
        Count(uid, new("1011", 0, 100, 9_000, IsFree: false, Whole: "whole"));
        var log = (await alice.Get("/api/slotMac/bigWinList", At(3))).GetProperty("log");
        Assert.Equal(("allPlate_whole", "×57"), (log[0].Text("winType"), log[1].Text("winType")));
    }

    /// <summary>
    /// A play names no machine, so it counts where the player with this uid sits. Without a seat
    /// there would be no machine to count it for.
    /// </summary>
    void Count(string uid, Play play)
    {
        var call = new Call(Host.House, "play", Fields.None, Fields.None) { Session = new Session("", "", uid, "", IsOver: false) };
        Host.House.Do(call, () =>
        {
            Plays.Tell(call, play);
            return true;
        });
    }

    [Fact]
    public async Task Each_machine_has_a_past_of_its_own()
    {
        using var alice = new GameClient(Host);
        await alice.Play();
        var pasts = new List<string>();
        // The machines are looked at without sitting down, and their logs compared as raw text.
        foreach (var number in (int[])[13, 22, 31])
            pasts.Add((await alice.Get("/api/slotMac/bigWinList", At(number))).GetProperty("15TimesLog").GetRawText());
        Assert.Distinct(pasts);
    }

    [Fact]
    public async Task A_seat_is_one_players_until_he_leaves_and_survives_a_restart()
    {
        using var alice = new GameClient(Host);
        using var bob = new GameClient(Host, "machine-2");
        await alice.Play();
        await bob.Play();
        var entry = await Enter(alice, 3);
        Assert.Equal(("3", "Y"), (entry.Text("slotMac.number"), entry.Text("slotMac.canBeHold")));
        Assert.NotEmpty(alice.GameToken);
        // The three refusals have codes of their own: a taken machine, the number 41, and a room
        // that is still closed to him.
        Assert.Equal("034.006", (await Enter(bob, 3)).Code());
        Assert.Equal("playing", await StatusOf(3, bob));
        Assert.Equal("034.004", (await Enter(bob, 41)).Code());
        Assert.Equal("027.001", (await Enter(bob, 1, room: 1)).Code());
        // Where the house chooses, it is a free machine that may be kept.
        for (var time = 0; time < 40; time++)
        {
            // Forty tries, since one might hit a proper machine by chance. Machine 3 must not come
            // up, because Alice sits there.
            var chosen = await Enter(bob, -1);
            Assert.Equal("Y", chosen.Text("slotMac.canBeHold"));
            Assert.NotEqual("3", chosen.Text("slotMac.number"));
        }

        Assert.Equal("100", (await alice.Post("/api/game/slot/entry", new { hacker = false }, "type=gameSpin")).Text("betList.bet.0"));

        await Restart();
        // Made after the restart, since it has to talk to the new host, but with the old token, so
        // that it is Alice who comes back.
        using var back = new GameClient(Host) { Token = alice.Token };
        await back.Play();
        var login = await back.Post("/api/lobby/login", new { });
        Assert.Equal(("1011_0_3", "slot"), (login.Text("onlineStatus"), login.Text("onlineType")));
        Assert.Equal("200", (await Enter(back, 3)).Code());
        // Twenty minutes without a sign cost her the seat. A heartbeat that still names the
        // machine is refused, while one from the lobby is accepted.
        Host.Clock.Advance(TimeSpan.FromMinutes(20));
        Assert.Equal("417", (await back.Post("/api/heartbeat/do", new { position = "1011_0_3" })).Code());
        Assert.Equal("200", (await back.Post("/api/heartbeat/do", new { position = "lobby" })).Code());
        Assert.Equal("200", (await Enter(back, 3)).Code());
        Assert.Equal("200", (await back.Post("/api/slotMac/exit", null, At(3))).Code());
        Assert.Equal("free", await StatusOf(3, back));
        // Without a seat the game can't be entered, though she could do so before the restart.
        Assert.Equal("412", (await back.Post("/api/game/slot/entry", new { hacker = false }, "type=gameSpin")).Code());
    }

    [Fact]
    public async Task Whoever_sits_down_again_where_he_has_lost_his_seat_keeps_it()
    {
        using var alice = new GameClient(Host);
        await alice.Play();
        await Enter(alice, 3);
        Host.Clock.Advance(TimeSpan.FromMinutes(20));
        // The login shows that the seat is really lost, so the entry that follows has to give a
        // new one. A heartbeat from the machine would otherwise be refused with 417.
        Assert.Equal("lobby", (await alice.Post("/api/lobby/login", new { })).Text("onlineStatus"));
        Assert.Equal("200", (await Enter(alice, 3)).Code());
        Assert.Equal("200", (await alice.Post("/api/heartbeat/do", new { position = "1011_0_3" })).Code());
    }

    [Fact]
    public async Task A_held_seat_opens_to_its_holder_and_to_the_password_until_its_time_is_up()
    {
        using var alice = new GameClient(Host);
        using var bob = new GameClient(Host, "machine-2");
        await alice.Play();
        await bob.Play();
        await Enter(alice, 3);
        // The order shows which rule refuses: first she is no VIP, then she is one but asks for
        // machine 4 while sitting at 3.
        Assert.Equal("032.007", (await Hold(3)).Code());
        MakeVip();
        Assert.Equal("032.005", (await Hold(4)).Code());
        var held = await Hold(3);
        Assert.Equal(("reserve", "600"), (held.Text("action"), held.Text("slotMac.seconds")));
        await alice.Post("/api/slotMac/exit", null, At(3));
        Assert.Equal(("myReserve", "reserve"), (await StatusOf(3, alice), await StatusOf(3, bob)));
        var hold = (await alice.Get("/api/me/profile")).GetProperty("holdInfo");
        Assert.Equal("3", hold.Text("number"));
        // The hold lasts 600 seconds. The range leaves ten for the calls in between.
        Assert.InRange(long.Parse(hold.Text("expire")) - Host.Clock.Now.ToUnixTimeSeconds(), 590, 600);
        Assert.False(hold.TryGetProperty("password", out _));

        // With machine 3 still held, a hold on 5 changes nothing yet: the answer offers an
        // exchange and names the old machine. The call to exchange then moves the hold and frees
        // 3.
        await Enter(alice, 5);
        var asked = await Hold(5);
        Assert.Equal(("exchange", "3"), (asked.Text("action"), asked.Text("slotMac.number")));
        Assert.Equal("5", (await alice.Post("/api/slotMac/exchange", new { pwd = "open", reminder = "0" }, At(5))).Text("slotMac.number"));
        Assert.Equal("free", await StatusOf(3, bob));
        await alice.Post("/api/slotMac/exit", null, At(5));

        Assert.Equal("034.007", (await Enter(bob, 5)).Code());
        var wrong = await Enter(bob, 5, "wrong");
        Assert.Equal(("034.008", "1", "3"), (wrong.Code(), wrong.Text("data.holdRetry"), wrong.Text("data.holdRetryMax")));
        // The right password gives Bob the seat and uses up the hold, so Alice's profile shows
        // none afterwards.
        Assert.Equal("200", (await Enter(bob, 5, "open")).Code());
        Assert.Equal("", (await alice.Get("/api/me/profile")).Text("holdInfo"));

        await Enter(alice, 6);
        await Hold(6);
        // Cut off before he has got up, he plays on.
        await alice.Post("/api/game/slot/entry");
        await alice.Post("/api/slotMac/exit", null, At(6));
        Assert.Equal("free", await StatusOf(6, bob));
        // The same again without entering the game after the hold. This time the hold outlives her
        // leaving, and the password is asked for.
        await Enter(alice, 6);
        await Hold(6);
        await alice.Post("/api/slotMac/exit", null, At(6));
        // The third wrong try locks him out, and from then on even the right password is refused.
        for (var i = 0; i < 3; i++)
            wrong = await Enter(bob, 6, "wrong");
        Assert.Equal("034.009", wrong.Code());
        Assert.Equal("034.009", (await Enter(bob, 6, "pass")).Code());
        await Enter(alice, 7);
        await alice.Post("/api/slotMac/exchange", new { pwd = "", reminder = "1" }, At(7));
        await alice.Post("/api/slotMac/exit", null, At(7));
        Assert.Equal("034.007", (await Enter(bob, 7, "guess")).Code());
        // Eleven minutes are just past the 600 seconds of the hold, so the machine is free and the
        // holder is told so in her profile.
        Host.Clock.Advance(TimeSpan.FromMinutes(11));
        await alice.Register();
        Assert.Equal("free", await StatusOf(7, alice));
        Assert.Equal("True", (await alice.Get("/api/me/profile")).Text("data.holdNotice"));

        Task<JsonElement> Hold(int number) => alice.Post("/api/slotMac/hold", new { pwd = "pass", reminder = "1" }, At(number));
    }

    [Fact]
    public async Task The_lobby_lists_playable_games_and_remembers_favourites()
    {
        using var game = new GameClient(Host);
        await game.Play();
        Assert.Equal(("online", "0"), await Tile());
        // An id that is no game is dropped without an error, and the rest of the request still
        // counts.
        Assert.Equal(
            """["1012"]""",
            (await game.Post("/api/favorite/add", new { gameId = new[] { "1012", "no game" } })).Text("favoriteGame")
        );
        Assert.Equal(("online", "1"), await Tile());
        Assert.Equal("[]", (await game.Post("/api/favorite/remove", new { gameId = new[] { "1012" } })).Text("favoriteGame"));
        var closed = await game.Post("/api/room/change", new { room = 2 });
        Assert.Equal(("027.001", "30"), (closed.Code(), closed.Text("data.lvThreshold")));
        Assert.Equal("019.004", (await game.Get("/api/game/list", "room=9")).Code());

        // Looks for game 1012 across the groups of the list. Entries that are no objects are
        // skipped before their id is read, and Single also makes sure that the game is listed
        // once.
        async Task<(string, string)> Tile()
        {
            var groups = (await game.Get("/api/game/list", "room=0")).GetProperty("game").EnumerateArray();
            var tile = groups
                .SelectMany(static group => group.EnumerateArray())
                .Single(static tile => tile.ValueKind == JsonValueKind.Object && tile.Text("id") == "1012");
            return (tile.Text("status"), tile.Text("favorite"));
        }
    }
}
