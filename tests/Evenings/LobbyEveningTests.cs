/*
 * Plays the lobby as a player meets it: an Evening joins a Stage, which runs the scene, to a
 * Server that answers it, and a test waits for words or states before it goes on. Tests that
 * depend on the hour or on settled data begin at Enter, which moves the clock and lets the first
 * requests finish. Tiles and Tile then look tiles up afresh, since a new list or scene may bring
 * other ones. Replies are shaped through Faults.Plan, so a plan has to stand before the call that
 * it is to meet. One test does without a server and builds a bare scene.
 */
using System.Text.Json.Nodes;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>The lobby's games, as servers list them and players like them.</summary>
public sealed class LobbyEveningTests
{
    /// <summary>Of a window that he has left before its answer came he hears no more.</summary>
    [Fact]
    public void Whoever_goes_on_while_an_answer_is_awaited_is_not_called_back()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Stage.Run(3);
        var world = evening.Stage.World;
        // The list is made once, from what is active in the lobby now, so entrances inside windows
        // that open later are not visited.
        var entrances = world.Scenes.FindAll<Entrance>().FindAll(static one => one.Owner.ActiveInTree);
        var mail = entrances.Find(static one => one.Owner.Name == "To mail.title")!;
        // The seven looks below, a Run(1) apart, outlast this 6, so an answer still on its way
        // when the player left falls within the watch.
        world.Of<SlowLine>().Longest = 6;
        // For each other entrance: ask, leave before the answer, open the mail in its place, and
        // see again and again that no late window joins or replaces it.
        foreach (var entrance in entrances)
        {
            // The wheel turns in a scene of its own.
            if (entrance == mail || entrance.Owner.Name == "To wheel.short")
                continue;
            evening.Press(entrance.Button.Owner.Position);
            Leave(entrance);
            evening.Press(mail.Button.Owner.Position);
            for (var second = 0; second < 7; second++)
            {
                evening.Stage.Run(1);
                var open = world.Scenes.FindAll<Dialog>().FindAll(static one => one.Owner.ActiveInTree);
                // The entrance's name stands on both sides so that a failure tells which one it
                // was; the joined names show a second window as well as none at all.
                Assert.Equal(
                    $"{entrance.Owner.Name}: Dialog mail.title",
                    $"{entrance.Owner.Name}: {string.Join(", ", open.Select(static one => one.Owner.Name))}"
                );
            }

            Leave(mail);
        }

        Assert.Empty(evening.Stage.Errors);

        void Leave(Entrance from)
        {
            evening.Stage.Run(0.4);
            // Escape may be needed twice, as one press may close just one layer. The step between
            // down and up gives the scene a frame in which the key is held.
            for (var i = 0; i < 2 && Layers.AreOpen; i++)
            {
                world.Input.KeyDown(Key.Escape);
                evening.Stage.Step();
                world.Input.KeyUp(Key.Escape);
                evening.Stage.Run(0.4);
            }

            Assert.False(Layers.AreOpen, $"{from.Owner.Name} can't be left while it waits");
        }
    }

    [Fact]
    public void The_lobby_s_clocks_are_right_when_the_machine_has_slept_for_a_day()
    {
        using var evening = new Evening().EnterLobby();
        // The clock stands at 71:5x, and a day less is 47:5x. The last digit is left open because
        // time runs on during the test.
        evening.WaitFor("71:5");
        evening.Skip(TimeSpan.FromDays(1));
        evening.Stage.World.Notices.Woken.Raise();
        evening.WaitFor("47:5", 10);
        evening.WaitForScene("Lobby");
    }

    [Fact]
    public void A_favourite_stays_one_until_the_player_changes_his_mind()
    {
        using var evening = Enter();
        evening.Press("Favourites");
        evening.WaitFor("No favourites yet");
        evening.Press("All");
        Tile(evening, "1012").SwitchFavorite();
        Tile(evening, "1011").SwitchFavorite();
        evening.WaitFor("both hearts", () => Tiles(evening).Count(static tile => tile.IsFavorite) == 2);
        evening.Press("Favourites");
        evening.WaitFor("small tiles", () => Tiles(evening) is [{ Game.IsBig: false }, { Game.IsBig: false }]);
        Look(evening, "favourites");
        Tile(evening, "1012").SwitchFavorite();
        evening.WaitFor("one tile", () => Tiles(evening) is [{ CurrentGameID: "1011" }]);
        // A heart that the server didn't take is as it was.
        var last = Tile(evening, "1011");
        // The list is refused along with the removal, so a fresh list of favourites can't be what
        // puts the heart right.
        foreach (var call in (string[])["remove", "list"])
            evening.Server.Faults.Plan($"/api/favorite/{call}", Fault.Refuse("413"));
        last.SwitchFavorite();
        // The heart goes out at once, before the refusal has reached the scene; after the message
        // it must be lit again.
        Assert.False(last.IsFavorite);
        evening.WaitFor("This feature is resting");
        evening.Press("OK");
        evening.WaitFor("the heart", () => last.IsFavorite, 5);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Whoever_takes_one_of_many_favourites_out_stays_where_he_is()
    {
        using var evening = Enter();
        var lobby = evening.Stage.World.Scenes.FindAll<LobbyMiddleLayout>()[0];
        // Thirty games are to make the row more than 300 wider than its window, which a wait below
        // checks: in a shorter row an offset of 300 would have nowhere to go.
        foreach (var game in lobby.OnlineGame.Take(30))
            lobby.AddFavoriteList(game.Information.GameId);
        evening.WaitFor("the hearts", () => !evening.Stage.World.MainThread.IsExpecting);
        evening.Press("Favourites");
        evening.WaitFor("all favourites", () => lobby.View.Content.Size.X > lobby.View.Owner.Size.X + 300);
        // A list still on its way could rebuild the row after the offset is set, so nothing may be
        // awaited any more by then.
        evening.WaitFor("the newest list", () => !evening.Stage.World.MainThread.IsExpecting);
        lobby.View.Offset = new(300, 0);
        evening.Stage.Run(0.2);
        var tile = Tiles(evening)[^1];
        var id = tile.CurrentGameID;
        tile.SwitchFavorite();
        // Once the tile is gone the row has changed, and that is when the offset could have
        // jumped.
        evening.WaitFor("one less", () => Tile(evening, id) is null);
        Assert.Equal(300, lobby.View.Offset.X);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Whoever_comes_back_from_a_game_or_changes_the_hall_finds_the_list_as_he_left_it()
    {
        // Three lists are tried: a hall's games scrolled by 300, the tables from their beginning,
        // and the favourites in the order in which they were liked.
        using var evening = Enter();
        View().Offset = new(300, 0);
        PlayAndComeBack();
        Assert.Equal(300, View().Offset.X);

        // Level 10 is written straight into the store because Silver Hall asks for it.
        evening.Server.House.Do(static turn => turn.Store.Run($"UPDATE player SET level = 10"));
        evening.Press("Garden Hall");
        evening.Press("Silver Hall");
        evening.WaitFor("Bets from 1,000");
        evening.WaitFor("the other hall’s games", () => !evening.Stage.World.MainThread.IsExpecting);
        Assert.Equal(300, View().Offset.X);

        evening.Press("Tables");
        // Distinct keeps the order of first appearance, so [1, 0] means that type 1 comes first,
        // type 0 after it, and no third type is there.
        evening.WaitFor("tables, and machines without reels after them", () =>
            Tiles(evening).Select(static tile => tile.CurrentGameType).Distinct().SequenceEqual([1, 0])
        );
        PlayAndComeBack();
        // Another kind starts at its beginning: the 300 from before must not come along, not even
        // after a game.
        Assert.Equal(("9002", 0), (Tiles(evening)[0].CurrentGameID, View().Offset.X));

        // 1012 is liked before 1011, so the comparison below would notice a list that had been
        // sorted by number.
        string[] liked = ["1012", "1011"];
        evening.Press("All");
        foreach (var id in liked)
            Tile(evening, id).SwitchFavorite();
        evening.Press("Favourites");
        evening.WaitFor("the favourites", () => Tiles(evening).Count == liked.Length);
        PlayAndComeBack();
        Assert.Equal(liked, Tiles(evening).Select(static tile => tile.CurrentGameID));

        // Looked up at each use, for the lobby is left and entered again in between, and a layout
        // kept from before could belong to the old scene.
        ScrollView View() => evening.Stage.World.Scenes.FindAll<LobbyMiddleLayout>()[0].View;

        // Goes into the last tile's game as far as its hall and back by a command; the caller then
        // compares the list. The last tile has to be one that leads to MachineHall_Slot.
        void PlayAndComeBack()
        {
            evening.Stage.Run(0.2);
            Tiles(evening)[^1].LoadBundleName();
            evening.WaitForScene("MachineHall_Slot");
            CallerProxy.Instance.Analysis("/lobby");
            evening.WaitForScene("Lobby");
        }
    }

    [Fact]
    public void Tiles_say_what_is_the_matter_with_their_games()
    {
        using var evening = Enter();
        var lobby = evening.Stage.World.Scenes.FindAll<LobbyMiddleLayout>()[0];
        List("coming soon", "close");
        evening.WaitFor("Coming soon");
        evening.WaitFor("Resting");
        // The player is in hall 0. The 50 seconds belong to room 1 and must stay hidden, hence no
        // "00:" below. The entry without a room counts for hall 0, and its 95 seconds are 01:35,
        // soon 01:3x.
        lobby.SetHeartTime(
            new HeartTimeMain
            {
                heartTimeList =
                [
                    new()
                    {
                        gameId = "1011",
                        room = 1,
                        remaining = 50,
                    },
                    new() { gameId = "1012", remaining = 95 },
                ],
            }
        );
        evening.WaitFor("01:3");
        Assert.False(evening.Sees("00:"));
        Look(evening, "marks");
        Assert.Equal((false, true), (Tile(evening, "1011").isNew, Tile(evening, "1012").isNew));
        Tile(evening, "1011").TmpShowHeartTimePnl();
        evening.WaitFor("01:1");
        // Trying to enter a game that is announced but not open has to leave the player in the
        // lobby.
        Tile(evening, "1011").LoadBundleName();
        evening.Stage.Run(1);
        Assert.Equal("Lobby", evening.Scene);

        List("online", "online");
        evening.WaitFor("open games", () => !evening.Sees("Resting"));
        Assert.True(evening.Sees("01:")); // a new list doesn't end a heart time
        // In hall 1 it is the other way round: the entry for room 1, under a minute, shows as
        // 00:xx, and the one without a room disappears.
        PlayerProxy.Instance.BetLevel = 1;
        List("online", "online");
        evening.WaitFor("the other hall’s heart time", () => evening.Sees("00:") && !evening.Sees("01:"));
        PlayerProxy.Instance.BetLevel = 0;
        evening.Server.Faults.Plan("/api/game/list", Fault.Refuse("019.002"));
        // Set to false first so that the check below proves something: even a refused call has to
        // end with true.
        GameEventProxy.Instance.Initial = false;
        lobby.CallGameListAPI();
        evening.WaitFor("You need VIP 0 for this.");
        Assert.True(GameEventProxy.Instance.Initial);
        evening.Press("OK");
        evening.WaitFor("Choose your hall");
        Assert.Empty(evening.Stage.Errors);

        // Plans the reply and then asks, as the plan has to be there when the request comes. Games
        // come in groups, and the null in the second group must neither raise an error nor keep
        // the others from being listed.
        void List(string first, string second)
        {
            object[] games =
            [
                new object?[]
                {
                    new
                    {
                        id = "1011",
                        status = first,
                        jpClass = "slotGameJp",
                        haveJp = 1,
                    },
                    new
                    {
                        id = "1012",
                        status = second,
                        isNew = 1,
                    },
                },
                new object?[] { new { id = "9999", status = "online" }, null },
            ];
            evening.Server.Faults.Plan(
                "/api/game/list",
                Fault.Say(
                    new
                    {
                        game = games,
                        roomInfo = new { id = 0 },
                        @event = new { pic = $"{evening.Server.GateUrl[..evening.Server.GateUrl.LastIndexOf('/')]}/faces/3.png" },
                    }
                )
            );
            lobby.CallGameListAPI();
        }
    }

    [Fact]
    public void A_game_without_a_hall_is_entered_at_once_if_it_is_open()
    {
        // The managers are built offline, and the event that asks for a game is caught in a list.
        // The same list takes the end point after each try, so it shows both what was entered and
        // where.
        using var stage = new Zelk.Engine.Stage();
        LobbyGameEntranceItem tile = null!;
        stage.Show(
            scene =>
            {
                Managers.Build(scene, isOnline: false);
                tile = scene.Add(new LobbyGameEntranceItem());
            },
            "Lobby"
        );
        var entered = new List<string>();
        tile._OnEnterGame.Add(entered.Add);
        PlayerProxy.Instance.GameEndPoint = "https://all.example";
        var fish = new GamePlatformParameterInformation
        {
            GameId = "3001",
            GameType = 2,
            MainGameBundleName = "Reef",
            isGoToGameScene = true,
        };
        foreach (
            var (status, endPoint) in new[]
            {
                (LobbyGameStatus.Offline, "https://closed.example"),
                (LobbyGameStatus.Online, ""),
                (LobbyGameStatus.Online, "https://reef.example"),
            }
        )
        {
            // Closed: no event, so just the old end point is noted. Open with an empty end point:
            // "Reef", and the old one stays. Open with its own: "Reef", and the tile's takes its
            // place. That makes 1 + 2 + 2 = 5 entries.
            tile.Game = new LobbyGame { Information = fish, Status = status };
            tile.EndPoint = endPoint;
            tile.LoadBundleName();
            entered.Add(PlayerProxy.Instance.GameEndPoint);
        }

        Assert.Equal(["https://all.example", "Reef", "https://all.example", "Reef", "https://reef.example"], entered);
        Assert.Equal(
            ("3001", 2, -1),
            (
                PlayerProxy.Instance._PlayerMachineInfo.GameId,
                PlayerProxy.Instance.GetGameType,
                PlayerProxy.Instance._PlayerMachineInfo.Number
            )
        );
    }

    [Fact]
    public void Several_held_seats_are_listed_until_one_is_left()
    {
        using var evening = Enter();
        var now = evening.Stage.Utc.ToUnixTimeSeconds();
        // This seat is held for 500 seconds, or 08:20, and the next for 20, so the "00:" awaited
        // below comes from the second.
        PlayerProxy.Instance.SetPlayerHoldData(
            new()
            {
                ["gameId"] = "1011",
                ["room"] = 1,
                ["number"] = 4,
                ["expire"] = now + 500,
            },
            0
        );
        PlayerProxy.Instance.SetPlayerHoldData(
            new()
            {
                ["gameId"] = "1012",
                ["tableId"] = "7",
                ["expire"] = now + 20,
            },
            1
        );
        evening.Stage.World.Scenes.FindAll<MachineHoldListProxy>()[0].StartMachineHold();
        evening.WaitFor("Dunmora, Silver Hall");
        evening.Press("2");
        evening.WaitFor("00:");
        Look(evening, "held");
        // When the short hold has run out, the list must turn to the seat that is left without a
        // press.
        evening.WaitFor("the end of one hold", () => !evening.Sees("00:") && evening.Sees("Dunmora, Silver Hall"));
        evening.Press("Back to my seat");
        // The seat is in Silver Hall and this player has not been raised to level 10, so the way
        // back ends in words and not in an error.
        evening.WaitFor("You need level 10 for this.");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_window_that_was_long_in_coming_covers_no_other()
    {
        using var evening = Enter();
        // The quests wait half a second for their data, and meanwhile the box is opened. When the
        // late answer is in, the box must still be in view and the quests must not have come over
        // it.
        evening.Server.Faults.Plan("quests.getList", Fault.Slow(TimeSpan.FromSeconds(0.5)));
        evening.Press("Quest");
        CallerProxy.Instance.Analysis("/box");
        evening.WaitFor("the answer", () => !evening.Stage.World.MainThread.IsExpecting);
        evening.Stage.Run(0.5);
        Assert.True(evening.Sees("Collect all"));
        Assert.False(evening.Sees("Quest of the day"));
    }

    /// <summary>
    /// Gives a lobby that has settled; the caller owns the evening and disposes of it.
    /// </summary>
    static Evening Enter()
    {
        var evening = new Evening();
        // Half past ten: no heart time of the house beside those of a test, and Little Mary is away.
        var halfPastTen = TimeSpan.FromDays(1) + new TimeSpan(10, 30, 0);
        // Goes forward to the next 10:30. The extra day keeps the difference positive, and the
        // remainder takes it off where it is too much: at 22:00 it is 34:30 − 22:00 = 750 minutes,
        // at 09:00 it is 1530 % 1440 = 90. Parts of a minute are dropped, so the clock may stop
        // just short of the half hour.
        evening.Skip(
            TimeSpan.FromMinutes(
                (int)(halfPastTen - Seasons.ClockAt(evening.Server.Clock.Now.ToUnixTimeSeconds()).TimeOfDay).TotalMinutes % 1440
            )
        );
        evening.EnterLobby().WaitFor("Dunmora");
        // What it has asked for itself would take the place of what a test puts there.
        evening.WaitFor("the lobby’s own answers", () => !evening.Stage.World.MainThread.IsExpecting);
        return evening;
    }

    /// <summary>
    /// Tiles that are switched off are left out, so counts and positions in this list are those of
    /// the tiles in use.
    /// </summary>
    static List<LobbyGameEntranceItem> Tiles(Evening evening) =>
        evening.Stage.World.Scenes.FindAll<LobbyGameEntranceItem>().FindAll(static tile => tile.Owner.ActiveInTree);

    /// <summary>
    /// Null where no active tile has the game, in spite of the mark at the end; the test that waits
    /// for a tile to go relies on it.
    /// </summary>
    static LobbyGameEntranceItem Tile(Evening evening, string gameId) => Tiles(evening).Find(tile => tile.CurrentGameID == gameId)!;

    /// <summary>
    /// Gives movements time to come to rest and saves a picture to look at; nothing is compared
    /// with it.
    /// </summary>
    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture($"out/lobby-{name}.png");
    }

    [Fact]
    public void The_first_hall_and_its_slots_are_there_where_a_server_leaves_out_a_zero()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Garden Hall");
        var (lobby, kinds) = (evening.Stage.World.Scenes.FindAll<LobbyMiddleLayout>()[0], Array.Empty<int>());
        // Listens before the list is asked for and starts from an empty array, so that the wait
        // below ends when kinds have been told.
        lobby.OnKinds.To(told => kinds = told);
        evening.Server.Faults.Plan(
            "/api/game/list",
            Fault.Reword(static reply =>
            {
                // Rewords the server's own reply: the hall's id is taken out, and gameType
                // wherever it is 0. A gameType that is missing already compares as null, not 0,
                // and null entries don't match the pattern.
                reply["roomInfo"]!.AsObject().Remove("id");
                foreach (var game in reply["game"]!.AsArray().SelectMany(static group => group!.AsArray()))
                    if (game is JsonObject told && (int?)told["gameType"] == 0)
                        told.Remove("gameType");
            })
        );
        lobby.CallGameListAPI();
        evening.WaitFor("the games", () => kinds.Length > 0);
        evening.Stage.Run(0.5);
        // A kind whose zero was left out must not turn up as -1.
        Assert.DoesNotContain(-1, kinds);
        Assert.True(evening.Sees("Garden Hall"));
    }
}
