/*
 * Plays the client against a running server, plans faults for single paths and checks what the
 * player, the caller and the server's database see of them. Ask sends through the first
 * RpcRequester of the scene and notes reply, error and end in _told, whose order and number the
 * tests compare. Read and Reports look into the database, because a call whose answer was lost may
 * still have been carried out. A fault has to be planned, or the tokens expired, before the
 * request that is to meet it.
 */
using System.Globalization;
using Microsoft.Data.Sqlite;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>What becomes of requests when the real server, or the way to it, fails.</summary>
public sealed class RequestTests
{
    /// <summary>
    /// xUnit makes a new instance for each test and each row of a theory, so the list starts empty
    /// there; tests that loop over cases clear it themselves.
    /// </summary>
    readonly List<string> _told = [];

    [Fact]
    public void Every_request_ends_once_whatever_happens_on_its_way()
    {
        using var evening = EnterLobby();
        (string Case, Fault? Fault, int Times, string? Alert, string Ends)[] cases =
        [
            ("all is well", null, 0, null, "reply"),
            ("the answer is lost", Fault.Drop, 2, null, "reply"),
            ("the answer is cut off", Fault.Cut, 1, null, "reply"),
            ("the web server is away", Fault.Status(502), 3, null, "reply"),
            ("the web server is in trouble", Fault.Status(500), 1, "CODE:[500]", "reply"),
            ("noise comes back", Fault.Garble, 1, "The connection was lost.", ""),
            ("the feature says no", Fault.Refuse("073.008", "no", new { left = 3 }), 1, null, "073.008 no 3"),
            ("everything is resting", Fault.Refuse("413"), 1, "This feature is resting.", ""),
            ("the server has a word for the player", Fault.Refuse("406", "Mind the step"), 1, "Mind the step", ""),
            ("the server talks to itself", Fault.Refuse("400", "hm"), 1, null, ""),
        ];
        // The cases share one evening, so a fault has to be used up by its own case. Times says
        // how often it strikes: with 502 three times, the reply can come with the fourth attempt
        // at the earliest, and no alert may show until then.
        foreach (var (name, fault, times, alert, ends) in cases)
        {
            _told.Clear();
            if (fault is not null)
                evening.Server.Faults.Plan("/api/favorite/list", fault, times);
            Ask(evening, "/api/favorite/list");
            // The window has to be closed before the case can go on: after CODE:[500] it is OK
            // that leads to the second attempt, and that one brings the reply.
            if (alert is not null)
            {
                evening.WaitFor(alert);
                evening.Press("OK");
            }

            evening.WaitFor($"an end when {name}", () => _told.Contains("end"));
            // Leaves time for a second end to turn up, which would make the text "reply end end"
            // and fail the comparison.
            evening.Stage.Run(0.1);
            // The name stands on both sides only so that a failure shows which case it was. An
            // empty Ends gives " end", hence the Trim.
            Assert.Equal((name, $"{ends} end".Trim()), (name, string.Join(' ', _told)));
        }

        // What can't be read may be half a login, so nothing of it is passed on.
        Assert.Matches(
            @"^analytics jsonParseError backJson=\d+$",
            Assert.Single(EventJournal.Entries, static entry => entry.Contains("jsonParseError"))
        );
    }

    /// <summary>Whoever offers another try tells it himself; everybody else is told in the same way, and sets right what he has shown.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_question_without_a_good_answer_is_told_once_and_can_be_asked_again(bool tellsItself)
    {
        using var evening = EnterLobby();
        var requester = evening.Stage.World.Scenes.FindAll<RpcRequester>()[0];
        var doubts = 0;
        // Counts the answers that couldn't be read and that the caller doesn't tell himself; the
        // request may have been carried out all the same.
        requester.OnUnread.To(_ => doubts++);
        // One object serves all the cases, so that Send returning true each time shows that a
        // failed question leaves it ready for the next.
        var ask = new Ask(requester, "/api/favorite/list", "GET");
        (Fault Fault, string Told, bool IsRefused, bool MayBeDone)[] cases =
        [
            (Fault.Refuse("073.008", "Not for you"), "Not for you", true, false),
            (Fault.Refuse("413"), "This feature is resting. Please come back later.", false, false),
            (Fault.Refuse("406", "Mind the step"), "Mind the step", false, false),
            (Fault.Refuse("400", "hm"), tellsItself ? "The connection was interrupted. Please try again." : "", false, false),
            (Fault.Garble, "The connection was lost. Please try again.", false, true),
            (Fault.Reword(static reply => reply["d"] = 1_000_000), "The connection was lost. Please try again.", false, true),
        ];
        foreach (var (fault, told, isRefused, mayBeDone) in cases)
        {
            _told.Clear();
            doubts = 0;
            evening.Server.Faults.Plan("/api/favorite/list", fault);
            Assert.True(
                ask.Send(
                    answered: _ => _told.Add("reply"),
                    refused: _ => _told.Add("refused"),
                    failed: () => _told.Add("failed"),
                    lost: tellsItself ? why => _told.Add(why.Message) : null,
                    ended: () => _told.Add("end")
                )
            );
            evening.WaitFor("the end", () => _told.Contains("end"));
            // A refusal goes to refused and into a window, whoever tells the rest. With 413 a
            // caller who tells it himself gets the text through lost, then failed and end, and no
            // window opens; without lost the same text stands in a window and he gets only failed
            // and end.
            var isToldHere = tellsItself && !isRefused;
            Assert.Equal(
                isRefused ? ["refused", "failed", "end"]
                    : isToldHere ? [told, "failed", "end"]
                    : ["failed", "end"],
                _told
            );
            Assert.Equal(
                isToldHere || told.Length == 0 ? [] : [told],
                WindowManager.Instance.Alerts.Select(static window => window.Content)
            );
            // The window has to go before the next case, since the comparison above takes in all
            // alerts that are open.
            if (WindowManager.Instance.IsAsking)
                evening.Press("OK");
            // Only the garbled and the reworded reply leave it open whether the server did the
            // work, and OnUnread is raised for them only if no lost handler was given.
            Assert.Equal(mayBeDone && !tellsItself ? 1 : 0, doubts);
        }
    }

    /// <summary>The last column: how many bets stand at a server that carries out a repeated call again, and so isn't asked twice.</summary>
    public static readonly TheoryData<string, Fault?, int> BadWays = new()
    {
        { "lost", Fault.Drop, 1 },
        { "cut", Fault.Cut, 1 },
        { "garbled", Fault.Garble, 1 },
        { "silent for long", Fault.Slow(TimeSpan.FromSeconds(1)), 1 },
        { "silent for too long", Fault.Slow(TimeSpan.FromSeconds(4)), 1 },
        { "no web server", Fault.Status(502), 0 },
        { "busy", Fault.Status(500), 0 },
        { "old token", null, 1 },
    };

    [Theory]
    [MemberData(nameof(BadWays))]
    public void A_bet_is_placed_once_whatever_becomes_of_its_answer(string what, Fault? fault, int elsewhere)
    {
        // This server doesn't carry out a repeated call again, so the client may ask until it gets
        // an answer: one bet stands even after 502 and 500.
        Bet(what, fault, repeatsCalls: false, bets: 1);
        // Here a repeat could place a second bet, so it isn't risked: 502 and 500 leave no bet at
        // all, while an answer that was lost after the work was done leaves one.
        Bet(what, fault, repeatsCalls: true, elsewhere);
    }

    static void Bet(string what, Fault? fault, bool repeatsCalls, int bets)
    {
        using var evening = EnterLobby();
        evening.Server.Faults.RepeatsCalls = repeatsCalls;
        evening.EnterHall().Press("05");
        evening.WaitForScene("Dunmora_MainGame");
        // Looked up only once the game's scene is there, so that the times are set for its
        // requester. With a time-out of 2 seconds the answer that takes 1 still arrives, and the
        // one that takes 4 comes too late.
        var requester = evening.Stage.World.Scenes.FindAll<WebRequester>()[0];
        (requester.Patience, requester.TimeOut) = (0.2, 2);
        // The row without a fault is the one with the old token, which is brought about for all
        // tokens and not planned for a path.
        if (fault is null)
            evening.Server.Faults.ExpireTokens();
        else
            evening.Server.Faults.Plan("/api/game/slot/play", fault);
        evening.Press("SPIN");
        // The pattern is tested first and then the server: only these two ways open a window that
        // has to be pressed, and only where the call may be repeated.
        if (what is "busy" or "silent for too long" && !repeatsCalls)
            evening.Press("OK");
        // The number of bets alone wouldn't do: where 0 are expected it is right before the spin
        // has even begun.
        evening.WaitFor("the end of the spin", () => !SlotModule.GameProxy.IsInSloting && Bets() == bets && evening.IsReady);
        // After a lost answer the client can't know what was won, so the credit it holds has to
        // come to match the sum of both currencies in the wallet.
        evening.WaitFor("the player's true credit", () =>
            Read(evening, "SELECT sum(amount) FROM wallet WHERE currency IN ('Chip', 'Gold')")
            == $"{PlayerProxy.Instance.PlayerScoreCredit}"
        );
        // Counted again, because a late repeat could have placed another bet while the credit was
        // awaited.
        Assert.Equal(bets, Bets());
        Assert.Empty(evening.Stage.Errors);

        int Bets() => int.Parse(Read(evening, "SELECT count(*) FROM book WHERE reason LIKE 'bet %'"), CultureInfo.InvariantCulture);
    }

    /// <summary>They cost nothing: also a server that carries out a repeated call again is asked once more.</summary>
    [Theory]
    [InlineData("9002", "MachineHall_Bet", "Roulette_MainGame", "/api/table/entry", "/api/game/bet/entry", "/api/table/exit")]
    [InlineData("1011", "MachineHall_Slot", "Dunmora_MainGame", "/api/slotMac/entry", "/api/game/slot/entry", "/api/slotMac/exit")]
    public void Nobody_notices_lost_answers_on_his_way_to_a_game_and_back(string id, string hall, string game, params string[] lost)
    {
        using var evening = EnterLobby();
        evening.Server.Faults.RepeatsCalls = true;
        foreach (var call in lost)
            evening.Server.Faults.Plan(call, Fault.Drop);
        CallerProxy.Instance.Analysis($"/machine/{id}");
        evening.WaitForScene(hall);
        // Tables are chosen by the name of their room and slot machines by their number, so the
        // button depends on the kind of game.
        evening.Press(id == "9002" ? GameTables.TableRooms.NameOf(id, 5) : "05");
        evening.WaitForScene(game);
        // Plans is true for a path as long as a fault is still to strike there; the player may
        // leave only after the entry has lost its answer, or that step would go untested.
        evening.WaitFor("the game", () => !evening.Server.Faults.Plans(lost[1]));
        evening.Live(2);
        evening.Stage.World.Scenes.Find("🚪")!.Get<Button>()!.Click();
        evening.Press("Just leave");
        evening.WaitForScene(hall);
        Assert.False(WindowManager.Instance.IsAsking);
        // Shows that all three faults have struck. Without it the test would also pass if one of
        // the calls had not been sent.
        Assert.DoesNotContain(lost, evening.Server.Faults.Plans);
    }

    [Fact]
    public void Requests_that_meet_an_old_token_share_a_new_one_and_go_out_once_each()
    {
        using var evening = EnterLobby();
        evening.Server.Faults.ExpireTokens();
        foreach (var code in new[] { "a", "b", "c" })
            Ask(
                evening,
                "/api/log/clientErrorLog",
                new()
                {
                    ["type"] = "Test",
                    ["code"] = code,
                    ["log"] = "{}",
                }
            );
        evening.WaitFor("three ends", () => _told.Count(static word => word == "end") == 3);
        Assert.Equal(3, _told.Count(static word => word == "reply"));
        // A request that went out twice would show here, for instance as "abbc". The reports are
        // sorted by code, so it doesn't matter which came first.
        Assert.Equal("abc", Reports(evening, "Test", "code"));
        Assert.Empty(evening.Stage.Errors);

        var tokens = evening.Stage.World.Scenes.FindAll<WebRequesterForToken>()[0];
        // Asked for directly, to see that IsRequesting is true as soon as the call returns and
        // false once the callback has been told of the new token.
        tokens.UpdateToken(false, true, isNew => _told.Add($"new {isNew}"));
        Assert.True(tokens.IsRequesting);
        evening.WaitFor("new tokens", () => _told.Contains("new True"));
        Assert.False(tokens.IsRequesting);
    }

    [Fact]
    public void A_game_that_was_left_on_for_long_needs_one_new_token_and_not_one_for_each_call()
    {
        using var evening = EnterLobby();
        var requester = evening.Stage.World.Scenes.FindAll<RpcRequester>()[0];
        // The tokens expire once, before the loop, so only the first of the three calls has a
        // reason to renew them.
        evening.Server.Faults.ExpireTokens();
        var tokens = new List<string>();
        for (var call = 1; call <= 3; call++)
        {
            requester.Request("/api/game/jpList", "GET", [], null, _ => _told.Add("reply"), static _ => { }, isGameToken: true);
            evening.WaitFor("a reply", () => _told.Count(static word => word == "reply") == call);
            // Read after each reply: another renewal would show as a different highest generation,
            // and the list would then hold more than one value.
            tokens.Add(Read(evening, "SELECT MAX(generation) FROM token"));
        }

        Assert.Single(tokens.Distinct());
    }

    /// <summary>The answer is lost, and the server takes a token for new ones only once.</summary>
    const string Elsewhere = "elsewhere";

    [Theory]
    [InlineData("", "CODE:[0]", "reply end", "Lobby")]
    [InlineData(Elsewhere, "Please sign in again.", "end", "ExitRoom")]
    [InlineData("999", "CODE:[999]", "reply end", "Lobby")]
    [InlineData("405", "Please relaunch app.", "end", "Boot")]
    [InlineData("010.001", null, "end", "Boot")]
    [InlineData("418", "This account was signed in elsewhere.", "end", "ExitRoom")]
    public void A_token_that_is_not_renewed_leaves_no_request_behind(string code, string? alert, string ends, string scene)
    {
        using var evening = EnterLobby();
        var scenes = new List<string>();
        // The names are collected as the scenes load, because Boot may already have given way to
        // the next scene when the condition below is looked at.
        evening.Stage.World.Scenes.Loaded.Add((loaded, _) => scenes.Add(loaded.Name));
        evening.Server.Faults.RepeatsCalls = code == Elsewhere;
        // The empty code and Elsewhere both lose the answer to the renewal and differ only in
        // RepeatsCalls. Where a repeat isn't carried out again, OK leads to new tokens and the
        // reply; otherwise the player has to sign in again.
        evening.Server.Faults.Plan("/api/auth/refresh", code is "" or Elsewhere ? Fault.Drop : Fault.Refuse(code));
        evening.Server.Faults.ExpireTokens();
        Ask(evening, "/api/favorite/list");
        if (alert is not null)
        {
            evening.WaitFor(alert);
            evening.Press("OK");
        }

        // Lobby means that the player stays where he is. No scene is loaded then, so the end alone
        // is awaited.
        evening.WaitFor("an end", () => _told.Contains("end") && (scene == "Lobby" || scenes.Contains(scene)));
        Assert.Equal(ends, string.Join(' ', _told));
    }

    [Fact]
    public void A_server_that_keeps_refusing_a_new_token_sends_the_player_to_sign_in_again()
    {
        using var evening = EnterLobby();
        // The first refusal shows CODE:[999] and OK tries again; the second ends in the sign-in.
        // With a single refusal, as in the theory above, the same OK still brings the reply.
        evening.Server.Faults.Plan("/api/auth/refresh", Fault.Refuse("999"), times: 2);
        evening.Server.Faults.ExpireTokens();
        Ask(evening, "/api/favorite/list");
        evening.WaitFor("CODE:[999]");
        evening.Press("OK");
        evening.WaitFor("Please sign in again.");
        evening.Press("OK");
        evening.WaitForScene("Boot");
        evening.WaitForScene("Lobby");
        // The request isn't taken along into the new lobby: it has ended without a reply, and only
        // once.
        Assert.Equal(["end"], _told);
    }

    [Fact]
    public void Without_a_network_an_old_token_leads_back_to_the_start()
    {
        using var evening = EnterLobby();
        var world = evening.Stage.World;
        evening.Server.Faults.Plan("/api/auth/refresh", Fault.Drop);
        evening.Server.Faults.ExpireTokens();
        // Only this sets the test apart from the row with the empty code above, where OK brings
        // the reply and the player stays in the lobby.
        world.Http.Reachable = false;
        Ask(evening, "/api/favorite/list");
        evening.WaitFor("CODE:[0]");
        // The network is given back before OK is pressed, so the way to Boot doesn't depend on its
        // still being away.
        world.Http.Reachable = null;
        evening.Press("OK");
        evening.WaitForScene("Boot");
        Assert.Equal(["end"], _told);
    }

    [Fact]
    public void What_is_asked_while_an_alert_stands_waits_for_its_button_and_all_goes_out_once()
    {
        using var evening = EnterLobby();
        evening.Server.Faults.Plan("/api/log/clientErrorLog", Fault.Status(500), times: 2);
        Report("a");
        Report("b");
        // Both failures have to be in before c is asked; otherwise c could go out before the alert
        // stands and take one of the two faults.
        evening.WaitFor("both answers", () => !evening.Stage.World.MainThread.IsExpecting);
        evening.WaitFor("CODE:[500]");
        Report("c");
        // Half a second in which neither c nor a repeat of a or b may come to an end, as the
        // button hasn't been pressed.
        evening.Stage.Run(0.5);
        Assert.Empty(_told);
        evening.Press("OK");
        evening.WaitFor("three ends", () => _told.Count(static word => word == "end") == 3);
        // The text "abc" shows that the server stored each report once, and the 0 that a single OK
        // was enough for both failures.
        Assert.Equal(("abc", 0), (Reports(evening, "Test", "code"), WindowManager.Instance.Alerts.Count));

        void Report(string code) =>
            Ask(
                evening,
                "/api/log/clientErrorLog",
                new()
                {
                    ["type"] = "Test",
                    ["code"] = code,
                    ["log"] = "{}",
                }
            );
    }

    [Fact]
    public void What_the_game_asks_by_itself_fails_without_a_word()
    {
        using var evening = EnterLobby();
        Fault[] faults = [Fault.Status(500), Fault.Garble, Fault.Drop, Fault.Refuse("500"), Fault.Refuse("413"), Fault.Status(502)];
        foreach (var fault in faults)
        {
            // Planned three times, so that an attempt made again without asking the player meets
            // the same fault.
            evening.Server.Faults.Plan("/api/heartbeat/do", fault, times: 3);
            evening.Stage.World.Scenes.FindAll<HeartBeatProxy>()[0].CallHeartBeatAPI();
            evening.Stage.Run(4);
            evening.WaitFor("an end", () => !evening.Stage.World.MainThread.IsExpecting);
            Assert.False(WindowManager.Instance.IsAsking);
            // A fault that led to fewer than three attempts leaves some of its plan behind, which
            // would strike in the next round.
            evening.Server.Faults.Clear();
        }

        Assert.Equal("Lobby", evening.Scene);
    }

    [Theory]
    [InlineData("asked")]
    [InlineData("scene begins anew")]
    [InlineData("stopped")]
    public void A_server_that_never_answers_keeps_nobody_waiting_for_ever(string how)
    {
        using var evening = EnterLobby();
        var requester = evening.Stage.World.Scenes.FindAll<RpcRequester>()[0].webRequester;
        // One second of patience against an answer that takes three, so the request runs into its
        // time-out and the alert shows CODE:[0].
        requester.TimeOut = 1;
        evening.Server.Faults.Plan("/api/favorite/list", Fault.Slow(TimeSpan.FromSeconds(3)));
        // With a listener here OK doesn't ask again: the request ends without a reply and the
        // listener is called after that. Without one the second attempt, which isn't slowed down,
        // brings the reply.
        if (how == "scene begins anew")
            requester._OnErrorReLoad.To(() => _told.Add("anew"));
        Ask(evening, "/api/favorite/list");
        if (how == "stopped")
            requester.StopRequest();
        else
        {
            evening.WaitFor("CODE:[0]");
            evening.Press("OK");
        }

        evening.WaitFor("an end", () => _told.Contains("end"));
        // In the case of the new beginning "anew" comes after the end, so the list may not be
        // complete yet; a second end would show up here too.
        evening.Stage.Run(0.1);
        Assert.Equal(
            how switch
            {
                "asked" => "reply end",
                "stopped" => "end",
                _ => "end anew",
            },
            string.Join(' ', _told)
        );
    }

    /// <summary>
    /// Lets the test say whether the player has already given up his seat. LeaveFor does nothing
    /// and answers false.
    /// </summary>
    sealed class Door : MonoSingleton<Door>, IWayOut
    {
        public bool HasLeft { get; set; }

        public bool LeaveFor(string path, bool isSure = false) => false;
    }

    /// <summary>He may have asked for his seat just before he gave it up.</summary>
    [Fact]
    public void Only_who_is_still_there_hears_that_his_seat_is_gone()
    {
        const string Call = "/api/favorite/list";
        using var evening = EnterLobby();
        var world = evening.Stage.World;
        var (door, refused) = (world.Scenes.On[0].Root.Add(new Door { HasLeft = true }), 0);
        // Nothing is to be seen when the player has already left, so this event is the sign that
        // the refusal has arrived.
        world.Scenes.FindAll<RpcRequester>()[0]._OnErrorEvent.Add(_ => refused++);
        evening.Server.Faults.Plan(Call, Fault.Refuse("412"), times: 2);
        Ask(evening, Call);
        evening.WaitFor("the refusal", () => refused > 0);
        // Gives a wrong change of scene time to happen before the lobby is checked.
        evening.Stage.Run(3);
        Assert.Equal("Lobby", evening.Scene);
        // The second of the two planned refusals now meets a player who still has his seat, and
        // the same code leads him out.
        door.HasLeft = false;
        Ask(evening, Call);
        evening.WaitForScene("ExitRoom");
    }

    sealed class Feature : CallAPI;

    [Fact]
    public void A_row_is_busy_until_its_call_has_ended_in_whatever_way()
    {
        const string Call = "/api/favorite/list";
        using var evening = EnterLobby();
        var row = new CallAPI.APIEventSwitcher { EventName = Call };
        row.IsSendingCallback.To(() => _told.Add("busy"));
        row.DefaultError.To(error => _told.Add(error.Code));
        row.ResultNull.To(() => _told.Add("nothing"));
        var feature = evening
            .Stage.World.Scenes.On[0]
            .Root.Add(new Feature { _rpcRequester = evening.Stage.World.Scenes.FindAll<RpcRequester>()[0], _apiEventSwitchers = [row] });
        feature._rpcRequester!.webRequester.UpdateZelkToken();
        void Get(Action? then = null) => feature.GetRequest(Call, "GET", null, null, _ =>
            {
                _told.Add("reply");
                then?.Invoke();
            });

        // The second Get of each round finds the row busy and sends nothing. The end then comes
        // through ResultNull for 413 and through DefaultError for 073.008, and after both the row
        // has to be free again.
        foreach (var code in (string[])["413", "073.008"])
        {
            evening.Server.Faults.Plan(Call, Fault.Refuse(code));
            Get();
            Get();
            evening.WaitFor("the end", () => !row.Sending);
        }

        // What follows from a reply is a call of its own.
        Get(then: () => Get());
        evening.WaitFor("the first reply", () => _told.Contains("reply"));
        // The call made inside the first reply is under way by now, so this one is told "busy".
        // For that to work the row has to be free before the handler of the reply runs.
        Get();
        evening.WaitFor("the end", () => !row.Sending);
        // The first four words belong to the two refusals, in pairs of "busy" and outcome. The
        // last three are the first reply, the call that was turned away and the reply to the call
        // made inside the first one.
        Assert.Equal(["busy", "nothing", "busy", "073.008", "reply", "busy", "reply"], _told);

        feature.MessageAlert(new ErrorInfo { Message = "Not now" });
        evening.WaitFor("Not now");
        evening.Press("OK");
        feature.MultiLanguageAlert("a152");
        evening.WaitFor("This feature is resting.");
        evening.Press("OK");
        // The two plain alerts leave the player where he is; the two that follow take him through
        // a new start.
        Assert.Equal("Lobby", evening.Scene);
        feature.MessageAlertToBoot(new ErrorInfo { Message = "Begin anew" });
        evening.WaitFor("Begin anew");
        BeginAnew(evening, () => evening.Press("OK"));
        // The lobby with the first feature is gone, so a new one is used that belongs to no scene:
        // the alert and the way to the start have to work without one.
        new Feature().MultiLanguageAlertToBoot("a152");
        evening.WaitFor("This feature is resting.");
        BeginAnew(evening, () => evening.Press("OK"));
    }

    [Fact]
    public void Who_is_sent_away_reads_why_and_begins_anew()
    {
        using var evening = EnterLobby();
        LogoutProxy.LogoutToBootByKick();
        evening.WaitForScene("ExitRoom");
        evening.WaitFor("You have been signed out.");
        evening.Press("OK");
        evening.WaitForScene("Lobby");
        BeginAnew(evening, SystemProxy.Instance.RestartGame);
    }

    /// <summary>The start may be over at once: the player is signed in.</summary>
    static void BeginAnew(Evening evening, Action step)
    {
        // The old root is kept so that its end can be seen. Waiting for the name alone would be
        // satisfied at once by the lobby that still stands.
        var lobby = evening.Stage.World.Scenes.On[0].Root;
        step();
        evening.WaitFor("the end of this lobby", () => !lobby.Exists());
        evening.WaitForScene("Lobby");
    }

    /// <summary>Two tasks that are collected in a row, and one of them with a double click.</summary>
    [Fact]
    public void What_is_pressed_while_an_answer_is_awaited_is_asked_for_in_its_turn_and_once()
    {
        const string Call = "/api/favorite/add";
        using var evening = EnterLobby();
        var row = new CallAPI.APIEventSwitcher { EventName = Call, TakesTurns = true };
        var feature = evening
            .Stage.World.Scenes.On[0]
            .Root.Add(new Feature { _rpcRequester = evening.Stage.World.Scenes.FindAll<RpcRequester>()[0], _apiEventSwitchers = [row] });
        // The first call goes out, 1012 waits for its turn, and the last two are dropped because
        // the same is already asked for. A repeat is thus known by its body and not by its path,
        // which is the same for all four.
        foreach (var game in (string[])["1011", "1012", "1011", "1012"])
            feature.GetRequest(Call, "POST", new() { ["gameId"] = new[] { game } }, null, _ => _told.Add(game));
        evening.WaitFor("both", () => _told.Count >= 2);
        // Time for a third or fourth answer, which would show that a double click was sent twice.
        evening.Stage.Run(0.5);
        Assert.Equal(["1011", "1012"], _told);
    }

    [Fact]
    public void A_request_that_has_to_be_alone_keeps_others_out()
    {
        using var evening = EnterLobby();
        var requester = evening.Stage.World.Scenes.FindAll<RpcRequester>()[0];
        requester.webRequester.Sendcontinuously = false;
        Assert.True(requester.Request("/api/favorite/list", "GET", null, null, _ => _told.Add("reply"), null));
        // Turned away because the first request is under way. Its finished is called all the same,
        // and at once, so "end" stands before "reply" in the list.
        Assert.False(
            requester.Request("/api/favorite/list", "GET", null, null, _ => _told.Add("another"), null, finished: () => _told.Add("end"))
        );
        evening.WaitFor("the reply", () => _told.Count > 1);
        // PUT is turned away as well, though the reply is already in, and its handler isn't
        // called.
        Assert.False(requester.Request("/api/favorite/list", "PUT", null, null, _ => _told.Add("another"), null));
        Assert.Equal(["end", "reply"], _told);
    }

    [Fact]
    public void The_server_learns_of_a_fault_once_and_two_farewells_are_one()
    {
        using var evening = EnterLobby();
        // The same exception three times has to make one report, or a fault that comes back again
        // and again would flood the server.
        for (var i = 0; i < 3; i++)
            evening.Stage.World.Log.Exception(new InvalidOperationException("a screw is loose"), "a test");
        evening.WaitFor("the report", () => Reports(evening, "Exception", "log").Length > 0);
        evening.Stage.Run(0.2);
        var report = Reports(evening, "Exception", "log");
        // Reports joins the logs of all the exceptions, and text that occurs once splits them into
        // 2 parts; a second report would make it 3.
        Assert.Equal((2, true), (report.Split("a screw is loose").Length, report.Contains("\"position\":\"Lobby\"")));

        // Both requests are refused with a code that sends the player away, yet one window and one
        // OK have to be enough to get him back to the lobby.
        evening.Server.Faults.Plan("/api/favorite/list", Fault.Refuse("500"), times: 2);
        Ask(evening, "/api/favorite/list");
        Ask(evening, "/api/favorite/list");
        evening.WaitForScene("ExitRoom");
        evening.WaitFor("Something went wrong on our side.");
        evening.Press("OK");
        evening.WaitForScene("Lobby");
    }

    [Fact]
    public void Developers_see_a_connection_that_is_lost_with_every_answer()
    {
        using var evening = EnterLobby();
        SystemProxy.Instance.ForceShowErrorAlert = true;
        var report = new Dictionary<string, object?>
        {
            ["type"] = "Test",
            ["code"] = "a",
            ["log"] = "{}",
        };
        var requester = evening.Stage.World.Scenes.FindAll<RpcRequester>()[0];
        // No fault is planned, so the call succeeds. The alert comes from the switch above alone,
        // and the caller still gets his reply.
        Assert.True(requester.Request("/api/log/clientErrorLog", report, new() { ["more"] = 1 }, _ => _told.Add("reply"), null));
        evening.WaitFor("The connection was lost.");
        Assert.Equal(["reply"], _told);
    }

    [Fact]
    public void An_address_leads_to_its_own_server_and_keeps_what_players_write()
    {
        // Join puts one slash between server and path, whether neither side brings one, as here,
        // or both do, as in the next line.
        Assert.Equal("https://zelk.example/quests.getList", RpcRequester.Join("https://zelk.example", "quests.getList"));
        Assert.Equal("https://zelk.example/api/game/list", RpcRequester.Join("https://zelk.example/", "/api/game/list"));
        using var stage = new Stage();
        stage.Show(static scene => scene.Add(new SystemProxy()));
        // The name holds & and =, which have to become %26 and %3D; otherwise "lang=xx" would
        // count as a parameter of its own. What follows appid is left open.
        Assert.StartsWith(
            "?nickName=Ann%26lang%3Dxx&bet=0.5&appid=",
            RpcRequester.Query(new() { ["nickName"] = "Ann&lang=xx", ["bet"] = 0.5 }, 1, withAddress: false)
        );
    }

    [Fact]
    public void A_file_is_fetched_and_once_more_when_the_player_says_so()
    {
        using var evening = EnterLobby();
        var gate = new Uri(Servers.GateUrl);
        var item = evening.Stage.World.Scenes.On[0].Root.Child("Loader");
        // Notes whether the bytes could be read as JSON, so "True" stands for a file that arrived
        // whole and not merely for some answer.
        item.Add(new WebRequester())._OnBytes.To(bytes => _told.Add($"{JsonText.TryRead(bytes, out _)}"));
        var loader = item.Add(
            new JsonLoader
            {
                _JsonName = gate.AbsolutePath.TrimStart('/'),
                _WebParameter = new()
                {
                    _WebInformation = new()
                    {
                        Scheme = WebScheme.Http,
                        Host = gate.Host,
                        Port = gate.Port,
                    },
                },
            }
        );
        // Struck once: the first attempt ends in the alert, and OK makes the loader fetch the file
        // again, this time with success.
        evening.Server.Faults.Plan(gate.AbsolutePath, Fault.Status(500));
        loader.Load();
        evening.WaitFor("CODE:[500]");
        evening.Press("OK");
        evening.WaitFor("the file", () => _told.Count > 0);
        Assert.Equal(["True"], _told);

        // The same requester now gets the full address without the loader; its answer arrives
        // through the same _OnBytes and makes the second entry.
        item.Get<WebRequester>()!.RequestGetText(Servers.GateUrl, null);
        evening.WaitFor("the file by its address", () => _told.Count > 1);
    }

    [Fact]
    public void An_answer_that_nobody_waits_for_is_told_in_the_log()
    {
        using var evening = EnterLobby();
        var root = evening.Stage.World.Scenes.On[0].Root;
        // Two objects, because the log tells two cases apart: a requester with no RpcRequester
        // beside it, and one that has it but no call the answer belongs to.
        var (alone, asks) = (root.Child("Alone").Add(new WebRequester()), root.Child("Asks").Add(new WebRequester()));
        asks.Owner.Add(new RpcRequester());
        alone.RequestText(Servers.GateUrl);
        // The second request waits until the first is in the log, so that the order of the two
        // messages is certain.
        evening.WaitFor("the first", () => evening.Stage.Errors.Count == 1);
        asks.RequestText(Servers.GateUrl);
        evening.WaitFor("the second", () => evening.Stage.Errors.Count == 2);
        Assert.Equal(
            ["[ERROR] rpc is null, obj Name:Alone", "[Error] Api Error not have ResponseDic rpcId = -1 , method = "],
            evening.Stage.Errors
        );
    }

    static Evening EnterLobby()
    {
        var evening = new Evening().EnterLobby();
        // The lobby asks for things by itself. If that were still going on, it could use up a
        // planned fault or meet the expired tokens in place of the test's own request.
        evening.WaitFor("the end of the lobby's own requests", () => !evening.Stage.World.MainThread.IsExpecting);
        return evening;
    }

    /// <summary>
    /// Without a body it is a GET, with one a POST. An error is noted as code, message and the
    /// "left" of its data, for instance "073.008 no 3"; if there is no such data, that part stays
    /// empty.
    /// </summary>
    void Ask(Evening evening, string method, Dictionary<string, object?>? body = null) =>
        evening
            .Stage.World.Scenes.FindAll<RpcRequester>()[0]
            .Request(
                method,
                body is null ? "GET" : "POST",
                body,
                null,
                _ => _told.Add("reply"),
                error => _told.Add($"{error.Code} {error.Message} {error.errorData?["left"]}"),
                finished: () => _told.Add("end")
            );

    /// <summary>
    /// Sorted by code, so the result doesn't depend on the order of arrival. Without a matching
    /// report it is an empty text, which lets a test wait for the first one. Type and column become
    /// part of the SQL as they are, so they have to be plain names without quotes.
    /// </summary>
    static string Reports(Evening evening, string type, string column) =>
        Read(evening, $"SELECT group_concat({column}, '') FROM (SELECT * FROM report WHERE type = '{type}' ORDER BY code)");

    static string Read(Evening evening, string query)
    {
        // Opened anew for each query while the server is running. Without pooling the file is let
        // go as soon as the connection is disposed, so that nothing holds on to the evening's
        // folder.
        using var file = new SqliteConnection($"Data Source={Path.Combine(evening.Folder, "playserver.db")};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = query;
        // Only the first column of the first row counts; NULL or no row at all becomes an empty
        // text.
        return $"{command.ExecuteScalar()}";
    }
}
