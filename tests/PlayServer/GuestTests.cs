/*
 * Checks the players that the server makes up: where they sit at machines and tables, when they
 * bet, what they leave on the boards and how they answer in the chat. A test reaches the server as
 * a player would, through a GameClient, or from inside, through Host.House.Do, which gives it a
 * turn to read and change the state of the house. Tests move the time themselves with
 * Host.Clock.Advance and look afterwards at what the guests have done meanwhile. Several put a win
 * or a play in directly, then read it back through the calls of a client.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class GuestTests : ServerTest
{
    /// <summary>
    /// Twelve is what the first test counts in a single hall, room 0 of game 1012. Over the halls
    /// together there are more than a thousand, as the second test asks.
    /// </summary>
    protected override PlayServerOptions Options => base.Options with { Guests = 12 };

    [Fact]
    public async Task Made_up_players_fill_the_halls_the_same_for_the_same_seed_and_move_on()
    {
        // Taken before the clock is moved on, since the twin below is compared at its own start.
        var before = await Playing(Host);
        Assert.Equal(12, before.Length);
        // The twin differs in its data folder alone, so both hosts have the same settings but
        // share no files. Equal arrays mean the same guests in the same order of machines, not
        // just as many of them.
        using (var twin = await PlayServerHost.Start(Options with { DataFolder = Path.Combine(Folder, "twin") }))
            Assert.Equal(before, await Playing(twin));
        // A hundred steps of 4 seconds make 400 seconds, long enough for some guests to get up or
        // change places. Their number may therefore fall, but not below 4 nor above the 12 of the
        // options.
        for (var i = 0; i < 100; i++)
            Host.Clock.Advance(TimeSpan.FromSeconds(4));
        var after = await Playing(Host);
        Assert.InRange(after.Length, 4, 12);
        Assert.NotEqual(before, after);
    }

    [Fact]
    public void Each_of_them_sits_at_one_machine_and_can_be_found_there_by_his_name()
    {
        Host.Clock.Advance(TimeSpan.Zero);
        Host.House.Do(static turn =>
        {
            var guests = turn.House.Of<Guests>();
            // Looks at each machine of each hall and notes who is there, so a guest who sat at two
            // machines would be listed twice, with two places.
            var all = (
                from game in Games.All
                where game.HasMachines
                from room in Rooms.All
                from number in Enumerable.Range(1, game.Machines)
                let guest = guests.At(game.Id, room.Number, number)
                where guest is not null
                select (guest.Uid, guest.Nickname, Place: $"{game.Id}_{room.Number}_{number}")
            ).ToArray();
            // Assert.All passes on an empty list, so this makes sure that there is something to
            // check.
            Assert.True(all.Length > 1000);
            // PlaceOf gives one place for a uid. A guest listed at both 1012_0_3 and 1012_0_7
            // would fail for one of the two. The nickname must lead back to the same uid as well,
            // so no two members can share one.
            Assert.All(all, guest => Assert.Equal((guest.Place, guest.Uid), (guests.PlaceOf(guest.Uid), Cast.Named(guest.Nickname)!.Uid)));
        });
    }

    [Fact]
    public void They_keep_only_machines_that_a_player_could_keep_too()
    {
        for (var i = 0; i < 100; i++)
            Host.Clock.Advance(TimeSpan.FromSeconds(4));
        Host.House.Do(static turn =>
        {
            // A guest who is away still has his machine: At returns him with IsAway set, and such
            // machines count as kept. They come about with time, which is why the clock runs for
            // 400 seconds first.
            var kept = (
                from game in Games.All
                where game.HasMachines
                from room in Rooms.All
                from number in Enumerable.Range(1, game.Machines)
                where turn.House.Of<Guests>().At(game.Id, room.Number, number) is { IsAway: true }
                select number
            ).ToArray();
            Assert.True(kept.Length > 100);
            // Guests are bound by the same rule as players, Machines.CanBeHeld, which goes by the
            // number of the machine alone.
            Assert.All(kept, static number => Assert.True(Machines.CanBeHeld(number)));
        });
    }

    [Fact]
    public void At_the_tables_too_each_of_them_sits_at_one_only() =>
        Host.House.Do(static turn =>
        {
            // A table seats several, so At gives a list here, and each sitter becomes an entry of
            // his own with the place of his table. As with the machines, a second seat would show
            // as a place that differs from PlaceOf.
            var guests = turn.House.Of<TableGuests>();
            var all = (
                from sheet in TableSheets.All
                from room in Rooms.All
                from number in Enumerable.Range(1, sheet.Machines)
                from sitter in guests.At(turn, new(sheet.Id, room.Number, number))
                select (sitter.Uid, Place: $"{sheet.Id}_{room.Number}_{number}")
            ).ToArray();
            Assert.True(all.Length > 100);
            Assert.All(all, guest => Assert.Equal(guest.Place, guests.PlaceOf(guest.Uid)));
        });

    /// <summary>Their chips flew through the air before the dice, while these were shaken in front of the cloth.</summary>
    [Fact]
    public void They_bet_at_the_dice_once_the_cloth_is_seen()
    {
        // Six tables are watched together, as the bets are summed and one table without any
        // doesn't decide the test.
        TablePlace[] places = [.. Enumerable.Range(1, 6).Select(static number => new TablePlace("9005", 0, number))];
        Host.House.Do(turn => Assert.All(places, place => TableRounds.Wake(turn, place)));
        // The two calls add up: the first looks 2 seconds after the tables were woken, the second
        // 8 seconds later, at 10 seconds.
        Assert.Equal(0, BetsAfter(2));
        Assert.NotEqual(0, BetsAfter(8));

        // Lets the clock run second by second, then counts the stakes that lie on the six tables
        // at that moment. It is not a sum over the time that has passed.
        int BetsAfter(int seconds)
        {
            for (var i = 0; i < seconds; i++)
                Host.Clock.Advance(TimeSpan.FromSeconds(1));
            var bets = 0;
            Host.House.Do(turn => bets = places.Sum(place => TableRounds.Of(turn, place).Stakes.Count));
            return bets;
        }
    }

    /// <summary>One of them may just have won the jackpot, and is named.</summary>
    [Fact]
    public async Task Who_has_a_bet_on_the_table_still_sits_there_when_the_server_was_off()
    {
        // The member is picked from the cast by index, without asking whether he sits at this
        // table already.
        var (place, member) = (new TablePlace("9004", 0, 3), Cast.All[7].Uid);
        // Put returns the table with the bet on it, and Keep has to be given that result, or there
        // would be nothing to find after the restart.
        Host.House.Do(turn =>
        {
            var table = TableRounds.Wake(turn, place);
            TableRounds.Keep(turn, place, TableBets.Put(turn, place, table, member, [(0, 100)], isAuto: false));
        });
        await Restart();
        // Asked right after the restart, without moving the clock, so the seat has to follow from
        // the bet that was kept.
        Host.House.Do(turn => Assert.Contains(turn.House.Of<TableGuests>().At(turn, place), sitter => sitter.Uid == member));
    }

    [Fact]
    public async Task The_board_of_jackpots_has_a_past_also_when_one_was_won_before_anybody_looked()
    {
        // This win comes before the first look at the board. A board that made up its past only
        // while still empty would then show this one entry, and not more than 20.
        Host.House.Do(static turn => LeaderBoards.Remember(turn, Cast.All[0].Uid, "1011", 10_000, "1011", 0));
        using var game = new GameClient(Host);
        var uid = await game.Play();
        var board = await game.Post("leaderBoard.jp");
        Assert.True(board.GetProperty("board").GetArrayLength() > 20);
        Assert.Equal("", board.Text("player.ranking"));

        // Whoever stands below the last that is shown has a place, too.
        Host.House.Do(turn =>
        {
            // The player's 8,000 stands below the 101 wins told here, one of 10,000 and a hundred
            // of 9,000. His place, 126, is further down still, because wins from the made-up past
            // are counted above him too.
            for (var i = 0; i < 100; i++)
                LeaderBoards.Remember(turn, Cast.All[0].Uid, "1011", 9_000, "1011", 0);
            LeaderBoards.Remember(turn, uid, "1011", 8_000, "1011", 0);
        });
        Assert.Equal("126", (await game.Post("leaderBoard.jp")).Text("player.ranking"));
    }

    [Fact]
    public async Task Whoever_won_a_great_jackpot_this_week_leads_the_week_and_the_richest()
    {
        // More than an int can hold (about 2.1 billion), so the amounts are parsed as long below.
        const long pot = 9_000_000_000;
        var winner = Cast.All[3].Uid;
        // One remembered win has to show in several places at once: the ranking of the week, the
        // board of chips, the player's own chips and his medals. The first and the third may be
        // more than the pot, while the medals name it exactly.
        Host.House.Do(turn => LeaderBoards.Remember(turn, winner, "1011", pot, Jackpots.IdOf(0), 0));
        using var game = new GameClient(Host);
        await game.Play();
        var week = await game.Get("/api/rank/getDetail", "name=weekWin");
        Assert.Equal(winner, week.Text("data.0.uid"));
        Assert.True(long.Parse(week.Text("data.0.gold")) >= pot);
        Assert.Equal(winner, (await game.Post("leaderBoard.chip", new { type = "g", countryCode = "TW" })).Text("board.0.uid"));
        Assert.True(long.Parse((await game.Get("/api/player/info", $"uid={winner}")).Text("data.chip")) >= pot);
        var medals = await game.Get("/api/achievement/getDetail", $"uid={winner}");
        Assert.Equal($"{pot}", medals.Text("data.bestValue.topScore.score"));
        Assert.Equal($"{pot}", medals.Text("data.bestValue.topJp1.score"));
        // After 31 days the wealth has to be below the pot again, but not gone: from 1 to pot - 1.
        Host.Clock.Advance(TimeSpan.FromDays(31));
        Host.House.Do(turn => Assert.InRange(LeaderBoards.WealthOf(turn, Cast.All[3]), 1, pot - 1));
    }

    [Fact]
    public async Task They_play_at_no_machine_at_which_a_player_sits_and_thinks_or_which_he_holds()
    {
        const string place = "gameId=9301&room=0&slotMacNumber=1";
        using var game = new GameClient(Host);
        var uid = await game.Play();
        Assert.Equal("200", (await game.Post("/api/slotMac/entry", new { pwd = "" }, place)).Code());
        // The time of the newest round serves as a mark: if it is still the same after three
        // minutes, nobody has played here since.
        var last = (await Rounds())[0].Text("time");
        Host.Clock.Advance(TimeSpan.FromMinutes(3));
        Assert.Equal((10, last), ((await Rounds()).Length, (await Rounds())[0].Text("time")));
        // The session is built by hand with the player's uid, so that the play counts as his
        // without a spin over HTTP.
        var call = new Call(Host.House, "play", Fields.None, Fields.None) { Session = new Session("", "", uid, "", IsOver: false) };
        Host.House.Do(call, () =>
        {
            // The odd bet of 123 makes this round easy to tell from those of guests. As long as it
            // stands first, none has been played after it.
            Plays.Tell(call, new Play("9301", 0, 123, 0, IsFree: false));
            return true;
        });
        Host.Clock.Advance(TimeSpan.FromMinutes(3));
        Assert.Equal("123", (await Rounds())[0].Text("bet"));
        // Hold needs the seat that Seats.Of finds for the player, so it comes before Leave. The
        // 600 seconds outlast the three minutes that follow.
        Host.House.Do(turn =>
        {
            Seats.Hold(turn, Seats.Of(turn, uid)!, turn.Now + 600, password: null, remind: false);
            Seats.Leave(turn, uid);
        });
        Host.Clock.Advance(TimeSpan.FromMinutes(3));
        Assert.Equal("123", (await Rounds())[0].Text("bet"));

        // Where a guest is seen, it is he who has played.
        var (number, guest) = (1, (Guest?)null);
        Host.House.Do(turn =>
        {
            // The number is raised before the look, so the search begins at machine 2 and passes
            // over the one that the player holds. The pattern goes on past empty machines (null)
            // and guests who are away, and stops at one who is present.
            while (guest is not { IsAway: false })
                guest = turn.House.Of<Guests>().At("9301", 0, ++number);
        });
        var played = await Rounds($"gameId=9301&room=0&slotMacNumber={number}");
        Assert.All(played, round => Assert.Equal(guest!.Nickname, round.Text("nickname")));

        // Rounds come newest first, so index 0 is the latest. Without an argument it asks for the
        // player's own machine.
        async Task<JsonElement[]> Rounds(string at = place) =>
            [.. (await game.Get("/api/slotMac/bet/detail", at)).GetProperty("rounds").EnumerateArray()];
    }

    [Fact]
    public async Task Who_has_just_won_stands_above_them_on_the_board_of_his_game()
    {
        var sheet = Array.Find(SlotSheets.All, static sheet => sheet.IsClassic)!;
        using var game = new GameClient(Host);
        var uid = await game.Play();
        var call = new Call(Host.House, "win", Fields.None, Fields.None) { Session = new Session("", "", uid, "", IsOver: false) };
        // A win of 20,000 at a bet of 100 is 200 times the bet, which has to be enough for the
        // first place under mega.
        var win = new SlotTurn(
            new SlotSpin(SlotGame.Main, 100, new Random(1)),
            new SlotResult { RoundWin = 20_000 },
            new SlotRoll(),
            0,
            null
        );
        Host.House.Do(call, () =>
        {
            GameBoard.Note(call, sheet, 0, win);
            return true;
        });
        var mega = (await game.Post("game.board", new { gameId = sheet.Id, useBet = 0 })).GetProperty("mega");
        Assert.Equal(uid, mega[0].Text("mxid"));
    }

    [Fact]
    public async Task They_answer_in_the_language_that_the_player_has_just_chosen()
    {
        using var game = new GameClient(Host);
        await game.Play();
        // Set after Play, so the player has already been known to the server in another language
        // when he chooses this one.
        game.Language = "es";
        var hello = new
        {
            class1 = "0",
            message = "hello",
            type = "0",
        };
        Assert.Equal("200", (await game.Post("/api/chat/send", hello)).Code());
        Host.Clock.Advance(TimeSpan.FromSeconds(10));
        // The newest line has to be the answer and not the player's own: his hello has no '¡',
        // with which Spanish exclamations begin.
        var heard = Host.House.Store.All<string>($"SELECT message FROM said ORDER BY id DESC LIMIT 1").Single();
        Assert.Contains('¡', heard);
    }

    [Fact]
    public async Task Who_greets_one_of_them_alone_is_greeted_by_his_name_and_whoever_thanks_him_is_welcome()
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        Assert.Contains(Players.Find(new Turn(Host.House), uid)!.Nickname, await Answer("Hi!"));
        // The answer has to be one of these two as a whole, whereas the greeting above need only
        // contain the nickname.
        Assert.Contains(await Answer("Thanks for the gold!"), (string[])["You’re welcome!", "Any time. Enjoy it!"]);

        // Writes to one member alone and gives him ten seconds. The query goes by his uid, so the
        // player's own message is not found, and takes his newest line, so the second call gets
        // the thanks and not the greeting before it.
        async Task<string> Answer(string message)
        {
            var said = new
            {
                class1 = "2",
                uid = Cast.All[3].Uid,
                message,
                type = "0",
            };
            Assert.Equal("200", (await game.Post("/api/chat/send", said)).Code());
            Host.Clock.Advance(TimeSpan.FromSeconds(10));
            return Host.House.Store.One<string>($"SELECT message FROM said WHERE uid = {Cast.All[3].Uid} ORDER BY id DESC LIMIT 1")!;
        }
    }

    [Fact]
    public async Task Each_new_friend_thanks_in_other_words_than_the_last_and_is_not_away_when_he_does()
    {
        using var game = new GameClient(Host);
        await game.Play();
        var last = "";
        foreach (var member in Cast.All[..12])
        {
            Assert.Equal("200", (await game.Post("/api/friend", new { action = "add", uid = member.Uid })).Code());
            // A hello to nobody in particular, which the new friend might answer as well. His
            // thanks must be found apart from that.
            await game.Post(
                "/api/chat/send",
                new
                {
                    class1 = "0",
                    message = "hello",
                    type = "0",
                }
            );
            Host.Clock.Advance(TimeSpan.FromSeconds(10));
            // Leaves out what he has said under topic 0, so an answer to the hello is not taken
            // for his thanks.
            var thanks = Host.House.Store.One<string>($"SELECT message FROM said WHERE uid = {member.Uid} AND topic <> '0' LIMIT 1");
            // Compared with the friend just before and no other, so the same words may come back
            // later in the row.
            Assert.NotEqual(last, thanks);
            Assert.NotEqual("offline", Friends.StatusOf(new Turn(Host.House), member));
            last = thanks!;
        }
    }

    /// <summary>
    /// Takes the host as an argument, since the twin is asked as well. The client registers but
    /// takes no seat, so the uids are those of guests, in the order in which the list has the
    /// machines.
    /// </summary>
    static async Task<string[]> Playing(PlayServerHost host)
    {
        using var game = new GameClient(host);
        await game.Play();
        host.Clock.Advance(TimeSpan.Zero);
        var machines = (await game.Get("/api/slotMac/list", "gameId=1012&room=0")).GetProperty("slotMac").EnumerateArray();
        return
        [
            .. machines
                .Where(static machine => machine.Text("status") == "playing")
                .Select(static machine => machine.Text("playerInfo.uid")),
        ];
    }
}
