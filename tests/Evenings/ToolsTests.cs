/*
 * Plays through the developers' tools from end to end: each test starts its own server and stage,
 * enters the lobby or sits down at a machine, opens the tools window and orders a result, a fish,
 * a card or a favour. Buttons are pressed by the text they show, and the outcome is read from the
 * game's proxies, the scene tree or the test server. Proxies are reached through static instances,
 * so steps depend on their order: a machine must be ready before it is given an order, and the
 * order is meant for the next game. Waiting on a condition replaces fixed pauses wherever there is
 * something to observe.
 */
using System.Collections.Concurrent;
using BetGameModule;
using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>
/// Tests build their evening with Begin and continue with EnterLobby or Sit; Open and Look are the
/// shared steps after that. New tests should keep that sequence, because Open needs a scene that
/// already has the header and the tools' button.
/// </summary>
public sealed class ToolsTests
{
    /// <summary>
    /// Gives each test a temporary folder of its own, used by both the server and the stage, so no
    /// saved player carries over from one test to another. The evening comes back before any scene
    /// is entered, and the caller owns it and must dispose of it.
    /// </summary>
    static Evening Begin()
    {
        var folder = Directory.CreateTempSubdirectory("tools").FullName;
        var evening = new Evening(folder, Evening.StartServer(folder, hasTools: true));
        // A static switch, set here so that the tools are on before the caller goes into the lobby
        // or to a machine.
        DeveloperTools.AreOn = true;
        // Hands the result source the function that supplies engines. The tests that choose
        // BackendType.Dll rely on it, since their rounds are worked out on this machine instead of
        // by the server.
        evening.Stage.World.Of<ResultSource>().EngineOf = SlotEngine.Of;
        return evening;
    }

    /// <summary>
    /// Returns when the tools' heading can be seen, so the caller may press a page's button at
    /// once. The header and the button must exist in the current scene: the null-forgiving lookups
    /// throw if either is missing.
    /// </summary>
    static void Open(Evening evening)
    {
        // The window that opens by itself there would lie over the tools.
        if (evening.Scene == "CoralBay_MainGame")
            evening.WaitFor("Load the cannon");
        // Where fish are shot, the strip comes only when it is wanted.
        evening.Stage.World.Scenes.Find("Header")!.Active = true;
        // Clicks the component itself instead of a place on the screen, so whatever is drawn above
        // the button cannot take the press.
        evening.Stage.World.Scenes.Find("To tools.title")!.Get<Engine.Button>()!.Click();
        evening.WaitFor("Developers’ tools");
    }

    /// <summary>
    /// Lets the stage run on for 0.8 so that opening windows come to rest, then writes a picture
    /// for a person to look at. Nothing is compared, so a changed look does not fail a test; the
    /// time that passes can matter to the steps that follow.
    /// </summary>
    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.8);
        evening.Stage.SavePicture($"out/tools-{name}.png");
    }

    /// <summary>
    /// Plays every numbered result of a bet machine with the local engine while the server's play
    /// call is set to fail. The game id leads to the hall through its path, and the name is the
    /// first half of the scene that must load.
    /// </summary>
    [Theory]
    [InlineData("9302", "Ilvasto")]
    [InlineData("9311", "Lamberic")]
    [InlineData("9312", "BexoltHero")]
    [InlineData("9305", "DragonTiger")]
    public void A_bet_machine_is_played_by_its_engine_on_this_machine(string gameId, string name)
    {
        using var evening = Begin().EnterLobby();
        CallerProxy.Instance.Analysis($"/machine/{gameId}");
        evening.Press("05");
        evening.WaitForScene($"{name}_MainGame");
        evening.Stage.World.Of<ResultSource>().Choose(BackendType.Dll);
        // Choosing another source loads the machine again, so for a while there may be no
        // instance. IsExist is asked first for that reason, and the type then shows that the new
        // machine, not the old one, has answered.
        evening.WaitFor("the machine again", static () =>
            BetMachine.IsExist() && BetMachine.Instance._BetBackendType == BetBackendType.Dll
        );
        evening.WaitForScene($"{name}_MainGame");
        // Planned once the machine stands again, so that loading is not touched. From here a round
        // that turned to the server for its result would meet the fault.
        evening.Server.Faults.Plan("api/game/slot/play", Fault.Away);
        var tests = evening.Stage.World.Scenes.FindAll<BetTestBtn>().Single();
        // The upper bound is included, so there is one round more than there are entries: with
        // three entries the buttons 0, 1, 2 and 3 are clicked. Numbers from 1 upwards stand for
        // the entries, and 0 is tried as well.
        for (var result = 0; result <= tests._betDatas.Length; result++)
        {
            tests.btnClick(result);
            // A stake may still lie there from the round before. Betting only at a total of zero
            // keeps the stake from growing with each round.
            if (BetGameSelfProxy.Instance.PlayerTotalBet == 0)
                BetGameSelfBetController.Instance.ClickBetIndex(0);
            BetMachine.Instance.GameSpin();
            // Checked with no stage time in between: GameSpin itself must move the table from
            // betting to showing. Otherwise the wait below could find the old bet status and take
            // the round for finished.
            Assert.Equal(TableStatus.show, BetGameTableProxy.Instance.Status);
            // A round ends in one of two ways: the table goes back to betting, or it stops to
            // offer a guess. The wait accepts both, since which one comes depends on the result
            // that was chosen.
            evening.WaitFor($"the end of {result}, or a guess", () =>
                BetGameTableProxy.Instance.Status == TableStatus.bet || evening.Sees("BIG 7–12")
            );
            if (BetGameTableProxy.Instance.Status != TableStatus.bet)
                evening.Press("BIG 7–12");
            evening.WaitFor($"the end of {result}", static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        }

        // Rounds played here must leave no trace: no dates in the game record, the same account as
        // on the server, and the credit at exactly 1,000,000 although stakes were laid and results
        // shown.
        Assert.Empty(PlayerProxy.Instance.GameRecordDates);
        evening.AssertSameAsServer();
        Assert.Equal(1_000_000, PlayerProxy.Instance.PlayerScoreCredit);
    }

    /// <summary>
    /// Goes through the pages that the lobby's tools offer: gifts of chips, notices, test switches,
    /// texts and the quest's chest. It stays in one evening, so the pages must also work one after
    /// the other.
    /// </summary>
    [Fact]
    public void A_developer_gives_himself_chips_in_the_lobby()
    {
        using var evening = Begin().EnterLobby();
        Open(evening);
        Look(evening, "player");
        var chips = PlayerProxy.Instance.Chip;
        // The amount is found by the name of its owner, because several elements of this type can
        // be on the page.
        var amount = evening.Stage.World.Scenes.FindAll<HackerToolElement>().Find(static element => element.Owner.Name == "tools.chips")!;
        amount.ClickPlus();
        evening.Press("Give");
        // One click on plus sets the amount, so the gift is a single step of 100,000. The chips
        // before it were read first, which keeps the check independent of what a new player starts
        // with.
        evening.WaitFor("the chips", () => PlayerProxy.Instance.Chip == chips + 100_000);
        evening.AssertSameAsServer();
        evening.Press("Events");
        Look(evening, "events");
        // The cast gives the collection expression a type, which a foreach needs.
        foreach (var notice in (string[])["Urgent notices", "Own notice", "Great win"])
            evening.Press(notice);
        // The pattern is also false while there is no instance, so the wait simply goes on until
        // the text runs.
        evening.WaitFor("an urgent notice", static () => MarqueeProxy.Instance is { UrgentMarqueeTextObject.IsRunning: true });
        evening.WaitFor("his own", static () => MarqueeProxy.Instance is { SelfMarqueeTextObject.IsRunning: true });
        // One switch is found by name, and its parent then yields all that stand beside it. A
        // switch added to that group is therefore clicked here too; the two flags checked below
        // are what must come of it.
        foreach (var toggle in evening.Stage.World.Scenes.Find("tools.vipTest")!.Parent!.FindAll<Engine.Toggle>())
            toggle.Click();
        Assert.Equal((true, true), (VipOnePieceProxy.Instance._IsTestResult, QuestSystemProxy.Instance._TestMode));
        evening.Press("House");
        Look(evening, "house");
        evening.Press("Auto play");
        Look(evening, "auto");
        evening.Press("Texts");
        // The field takes a text or its key. Here a key is written, and the sentence waited for
        // next is the text that the key leads to.
        evening.Write("A text, or its key", "about9306");
        evening.WaitFor("Cinco cartas junto a la estufa");
        Look(evening, "texts");
        evening.Press("Events");
        evening.Press("Quest’s chest");
        evening.WaitFor("Great!");
        evening.Stage.Run(0.8);
        Look(evening, "quest-chest");
        // The chest's picture is driven by an integer of its state machine, so the enum is cast to
        // compare the two. It proves that the silver chest is shown and not just any chest.
        var silver = (int)QuestRewardInfo.eQuestRewardState.eLevelSilver;
        Assert.Equal(silver, evening.Stage.World.Scenes.FindAll<QuestBoxWin>()[0].Get<Engine.StateMachine>()!.GetInt("Chest"));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Each of the house's favours is granted, and told.</summary>
    [Fact]
    public void A_tester_s_player_gets_whatever_he_needs()
    {
        using var evening = Begin().EnterLobby();
        var (tools, player, opened) = (HackerToolProxy.Instance, PlayerProxy.Instance, 0);
        // Initialize is called twice with a value set in between: the 5 must be gone after the
        // second call, which shows that it clears old entries.
        tools.Initialize();
        tools.SetPetSystemKey = 5;
        tools.Initialize();
        Assert.Equal(0, tools.SetPetSystemKey);
        // Counts the successes. The listener is added before the first request, so a refused one
        // that was counted by mistake would show in the total below.
        tools._OnSuccessEvent.Add(() => opened++);
        (tools.Tel, tools.SetLvExpStr, tools.SetCreditStr, tools.SetVipStr) = ("0912345678", "30", "70", "none");
        (tools.SetFreeSpinGameId, tools.SetFreeSpinRoom, tools.SetFreeSpinCountStr) = ("1001", "0", "3");
        // Asked on purpose before a room has been named, to get the refusal. The game and the room
        // follow on the next lines, and the same request then succeeds as one of the favours.
        tools.HeartTimeStart();
        evening.WaitFor("HeartTimeStart Error room = 0 !");
        (tools.SetHeartTimeGameId, tools.SetHeartTimeRoom) = ("1001", "1");
        (Action Ask, string Told)[] favours =
        [
            (tools.rpcTelUnbind, "telUnbind Success !"),
            (tools.rpcUnbindTel, "unbindTel Success !"),
            (tools.rpcResetFirstBilling, "resetFirstBilling Success !"),
            (tools.HeartTimeStart, "HeartTimeSchedule Success !"),
            (tools.rpcUpdatePetSystemAsset, "Update PetSystem Asset Success !"),
            (tools.rpcSetAssetUpdate, "Set Asset Success !"),
            (tools.rpcSetAssetFreeSpinItem, "Set FreeSpin Success !"),
            (() => tools.rpcSetAssetPaid("Y"), "Set Paid Success !"),
            (() => tools.rpcSetRedDot("gmList"), "Set RedDot Success !"),
            (tools.LittleMaryOpen, "LittleMaryOpen Success !"),
        ];
        // Each answer is awaited before the next favour is asked for, so a message can be matched
        // to its request.
        foreach (var (ask, told) in favours)
        {
            ask();
            evening.WaitFor(told);
        }

        // All ten favours must have raised the event once each, and the refused request must not
        // have. The 30 and 70 were entered as text above and must arrive as numbers.
        Assert.Equal((favours.Length, 30, 70, true), (opened, player.Exp, player.Credit, player.isPaid));
        evening.WaitFor("the red dot", () => player.PlayerRedDotData.gmList);
        tools.rpcSetCloseRedDot("gmList");
        evening.WaitFor("the red dot to go", () => !player.PlayerRedDotData.gmList);
        // The case of the letter decides: the capital Y among the favours set the flag, and the
        // small y takes it away again.
        tools.rpcSetAssetPaid("y");
        evening.WaitFor("the flag to fall", () => !player.isPaid);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Follows orders from the tools to the reels at a server-played machine: a painted window, a
    /// named result, a replay, a script of several results and free games. The parts build on each
    /// other, since each begins with the machine at rest after the one before.
    /// </summary>
    [Fact]
    public void A_machine_brings_what_was_ordered()
    {
        using var evening = Begin().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        Open(evening);
        // The list is read from the proxy only after one of its entries can be seen, as it may not
        // be there at the moment the window opens.
        evening.WaitFor("free games");
        Assert.Contains(GameToolProxy.Instance.GetGameToolDatas(), static entry => entry.script);
        Look(evening, "results");
        evening.Press("Window");
        Look(evening, "window");
        // The choice is already an order by itself, as the message shows; Bring this then sends
        // the window as it is painted.
        evening.Press("Wins nothing");
        evening.WaitFor("It comes from the next game on.");
        Look(evening, "window-none");
        evening.Press("Bring this");
        evening.WaitFor("It comes from the next game on.");
        evening.Press("Spins");
        Look(evening, "spins");
        evening.Press("Spin once");
        // Two waits are needed for one spin. The machine is still ready just after the button is
        // pressed, so waiting for readiness alone would succeed before the reels had moved.
        evening.WaitFor("the spin", () => !evening.IsReady);
        evening.WaitFor("its end", () => evening.IsReady);
        var shown = GameProxy.Instance.SlotModule_Response!;
        Assert.Equal(0, shown.TotalScore);
        // The window that wins nothing is made of four different symbols. Checking the ranks as
        // well as the zero score tells the ordered window from one that lost by chance.
        Assert.Equal(4, shown.WindowSymbolAndAttachementRanks.Select(static cell => cell.Rank).Distinct().Count());

        evening.Press("Results");
        evening.Press("win");
        // The order is a message to the server, so the test waits until it has arrived. A spin
        // sent earlier could be played without it.
        evening.WaitFor("a win to be ordered", () => evening.Server.Wish == "win");
        evening.Press("Spins");
        evening.Press("Spin once");
        evening.WaitFor("the win", () => !evening.IsReady);
        evening.WaitFor("its end", () => evening.IsReady);
        // Credit and win are noted after the win has been paid. The replay first shows the credit
        // without the win and then adds it again: with 1,050 and a win of 50 it goes to 950... no
        // stake is taken a second time, and it must end where it began.
        var (credit, win) = (PlayerProxy.Instance.PlayerScoreCredit, GameProxy.Instance.SlotModule_Response!.TotalScore);
        evening.Press("The last spin again");
        evening.WaitFor("the same spin", () => !evening.IsReady && PlayerProxy.Instance.PlayerScoreCredit == credit - win);
        evening.WaitFor("its end", () => evening.IsReady);
        Assert.Equal((credit, win), (PlayerProxy.Instance.PlayerScoreCredit, GameProxy.Instance.SlotModule_Response!.TotalScore));
        evening.AssertSameAsServer();

        evening.Press("Results");
        evening.Press("one after the other");
        // A script holds several results in order. The first, nothing, waits at the server, and
        // spinning uses it up and moves win into its place, which the test sees before the reels
        // have stopped.
        evening.WaitFor("the first of them", () => evening.Server.Wish == "nothing");
        evening.Press("Spins");
        evening.Press("Spin once");
        evening.WaitFor("the next", () => evening.Server.Wish == "win");
        evening.WaitFor("the end of the first", () => evening.IsReady);

        evening.Press("Results");
        evening.Press("free games");
        // This order takes the place of the win that the script had left waiting, so the next spin
        // leads into free games.
        evening.WaitFor("free games to be ordered", () => evening.Server.Wish == "free games");
        evening.Press("Spins");
        evening.Press("Spin once");
        evening.WaitForScene("Dunmora_FreeGame");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Each moment that a title has, to its end: spins, rounds, choices, free games. The server hears of nothing, and pays nothing.</summary>
    [
        Theory,
        InlineData("Dunmora"),
        InlineData("Brisvane"),
        InlineData("Kevrano"),
        InlineData("Ludrevan"),
        InlineData("Lumo38"),
        InlineData("Rastolo"),
        InlineData("Suvalric"),
        InlineData("Wenkiro"),
    ]
    public void A_title_is_played_by_its_engine_on_this_machine(string title)
    {
        // The two names under which a spin can be asked for. Both get a planned fault, whichever
        // of them a title uses.
        string[] calls = ["api/game/slot/play", "game.spin"];
        using var evening = Begin().Sit(title);
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Stage.World.Of<ResultSource>().Choose(BackendType.Dll);
        evening.WaitFor("the machine again", () => evening.IsReady && SlotsMachine.Instance._BackendType == BackendType.Dll);
        evening.WaitForScene($"{title}_MainGame");
        foreach (var call in calls)
            evening.Server.Faults.Plan(call, Fault.Away);
        // The moments come from the title's own rules, so a moment added there is tested without a
        // change here. The title must be in the list of sheets, since a name that is not found
        // would pass null on.
        foreach (var moment in SlotRules.Of(Array.Find(SlotSheets.All, sheet => sheet.Name == title)!).Moments.Keys)
        {
            // Writes an order such as {"wish":"win"} straight to the proxy, without the tools'
            // window. It has to come before the spin that is to fulfil it.
            SlotToolProxy.Instance.Bring(JsonText.Write(new Dictionary<string, object?> { ["wish"] = moment }));
            evening.Spin();
            evening.WaitFor($"{moment}: the reels", static () => GameProxy.IsInSloting);
            // All three conditions are needed: a moment can lead through another scene, and there
            // the reels may rest although the game is not over. The limit is raised to 100 because
            // free games and rounds take long.
            evening.WaitFor(
                $"{moment}: the end",
                () => !GameProxy.IsInSloting && evening.Scene == $"{title}_MainGame" && evening.IsReady,
                100
            );
            evening.WaitForScene($"{title}_MainGame");
            evening.AssertSameAsServer();
        }

        // The faults must still be waiting for both calls after all moments have been played. A
        // request would have used one up, so this shows that the server was not asked.
        Assert.All(calls, call => Assert.True(evening.Server.Faults.Plans(call)));
        Assert.Empty(PlayerProxy.Instance.GameRecordDates);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// The third source: the window painted in the tools is shown as it is, with neither the server
    /// nor the engine choosing it. Two titles are tried with the same steps.
    /// </summary>
    [Theory, InlineData("Dunmora"), InlineData("Wenkiro")]
    public void A_machine_stops_on_a_painted_window_without_the_server(string title)
    {
        using var evening = Begin().Sit(title);
        evening.WaitFor("the machine", () => evening.IsReady);
        Open(evening);
        evening.Press("Spins");
        Look(evening, "source");
        evening.Press("The painted window");
        evening.WaitFor("the machine again", () => evening.IsReady && SlotsMachine.Instance._BackendType == BackendType.Clinet);
        evening.WaitForScene($"{title}_MainGame");
        // Loading the machine again closed the tools along with the old scene, so they are opened
        // a second time before a window is chosen.
        Open(evening);
        evening.Press("Window");
        evening.Press("Wins nothing");
        evening.Press("Bring this");
        evening.WaitFor("It comes from the next game on.");
        evening.Press("Spins");
        evening.Press("Spin once");
        evening.WaitFor("the spin", () => !evening.IsReady);
        evening.WaitFor("its end", () => evening.IsReady);
        var shown = GameProxy.Instance.SlotModule_Response!;
        Assert.Equal(0, shown.TotalScore);
        Assert.Equal(4, shown.WindowSymbolAndAttachementRanks.Select(static cell => cell.Rank).Distinct().Count());
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Also in the middle of free games the next source begins with a machine that waits for the player.</summary>
    [Fact]
    public void A_source_leaves_nothing_to_the_next()
    {
        using var evening = Begin().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        // First change, from the server to this machine. Change opens the tools itself and leaves
        // a machine at rest in its main scene.
        Change("This machine, unpaid", BackendType.Dll);
        Open(evening);
        evening.Press("free games");
        evening.Press("Spins");
        evening.Press("Spin once");
        evening.WaitForScene("Dunmora_FreeGame");
        // Changes the source while free games are running, which is the point of the test: Change
        // waits for the main scene, so the free games must have been given up.
        Change("The server", BackendType.Server);
        // An empty entry counts as in force when nothing is ordered, so this shows that the order
        // for free games did not pass to the new source.
        Assert.True(GameToolProxy.IsInForce(new()));
        Change("This machine, unpaid", BackendType.Dll);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);

        // Waits for readiness together with the new type, because the old machine may be ready as
        // well. The button's text also names the wait, so a failure tells which change it was.
        void Change(string source, BackendType type)
        {
            Open(evening);
            evening.Press("Spins");
            evening.Press(source);
            evening.WaitFor(source, () => evening.IsReady && SlotsMachine.Instance._BackendType == type);
            evening.WaitForScene("Dunmora_MainGame");
        }
    }

    /// <summary>What is played on this machine is no spin of the player's, whenever it ends.</summary>
    [Fact]
    public void Free_games_of_this_machine_are_not_missed_on_the_next_evening()
    {
        // Declared without using, because coming back returns another evening and a using variable
        // cannot be assigned again. The last one is disposed of by hand at the end.
        var evening = Begin().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        // A new machine plays by the server, so this first spin is a real one. After the power cut
        // the server still has it, and must not take it for the interrupted game.
        evening.Spin();
        evening.WaitFor("the spin", () => !evening.IsReady);
        evening.WaitFor("its end", () => evening.IsReady);
        evening.Stage.World.Of<ResultSource>().Choose(BackendType.Dll);
        evening.WaitFor("the machine again", () => evening.IsReady && SlotsMachine.Instance._BackendType == BackendType.Dll);
        evening.WaitForScene("Dunmora_MainGame");
        SlotToolProxy.Instance.Bring(JsonText.Write(new Dictionary<string, object?> { ["wish"] = "free games" }));
        evening.Spin();
        evening.WaitForScene("Dunmora_FreeGame");
        // Lets the free games get under way, so that the power fails in the middle of them and not
        // at their edge.
        evening.Stage.Run(5);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the machine", () => evening.IsReady);
        // The notice about an interrupted game must not appear, because those free games were
        // never played at the server.
        Assert.False(evening.Sees("interrupted"));
        evening.AssertSameAsServer();
        evening.Dispose();
    }

    /// <summary>By the server, and by the engine on this machine, which are told by other names.</summary>
    [Theory]
    [InlineData(BackendType.Server)]
    [InlineData(BackendType.Dll)]
    public void Scatters_lie_on_the_rows_that_were_chosen(BackendType source)
    {
        using var evening = Begin().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        // A machine begins with the server as its source, so only the other case has to change it
        // and wait for the new machine.
        if (source != BackendType.Server)
        {
            evening.Stage.World.Of<ResultSource>().Choose(source);
            evening.WaitFor("the machine again", () => evening.IsReady && SlotsMachine.Instance._BackendType == source);
            evening.WaitForScene("Dunmora_MainGame");
        }

        Open(evening);
        evening.Press("Rows");
        var chooser = evening.Stage.World.Scenes.FindAll<GameToolSpecialItem>().Single();
        chooser.ScatterToggle.Click();
        // Pairs of a reel, counted from 0, and an item in its list. Item 2 on reel 0 means the
        // second row and item 1 on reel 2 the first row, so an item's number is one more than the
        // row's index.
        foreach (var (reel, row) in ((int, int)[])[(0, 2), (2, 1)])
        {
            chooser.Scatterlayout[reel].OpenDropDown();
            // The list's items are looked for only after it has had a moment to open.
            evening.Stage.Run(0.1);
            chooser.Scatterlayout[reel].root.FindAll<DropDownItem>()[row].SelectItem();
        }

        Look(evening, $"rows-{source}");
        evening.Press("Bring this");
        HackerToolProxy.Instance.Close();
        var sheet = SlotsMachine.Instance.Sheet;
        // Symbols are numbered from 1, and the sheet is indexed by that number. The scatter is
        // looked up instead of written down, so a reordered sheet does not break the test.
        var scatter = Enumerable.Range(1, sheet.Symbols.Length).First(number => sheet[number].Kind == SymbolKind.Scatter);
        // Three spins, because the chosen rows must hold for more than the next game. If free
        // games begin, the loop ends early, since the window then no longer belongs to the main
        // scene.
        for (var spin = 0; spin < 3; spin++)
        {
            evening.Spin();
            evening.WaitFor("the spin", static () => GameProxy.IsInSloting, 10);
            // Chance may add the scatter that free games still lack.
            evening.WaitFor("its end", () => evening.IsReady || !evening.IsIn("Dunmora_MainGame"), 30);
            if (!evening.IsIn("Dunmora_MainGame"))
                break;
            var window = SlotsMachine.Instance.SlotModule_GetWindowSymbols();
            // The window lies reel after reel, each with sheet.Rows cells. Reel 0, second row is
            // index 1; reel 2, first row is index 2 times the rows, which would be 6 with three
            // rows.
            Assert.Equal(scatter, RandEngineProxy.Instance.NumberOf(window[1].Rank));
            Assert.Equal(scatter, RandEngineProxy.Instance.NumberOf(window[2 * sheet.Rows].Rank));
        }

        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Covers two ways of spinning without pressing the button each time: the up key held down, and
    /// automatic spins that stop at a count. One counter runs through both.
    /// </summary>
    [Fact]
    public void A_machine_is_kept_spinning_by_a_key_and_its_automatic_spins_are_timed()
    {
        using var evening = Begin().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        // The server is told directly to give nothing, so no win or free games come between the
        // counted spins.
        evening.Server.Wish = "nothing";
        var spins = 0;
        SlotsMachine.Instance._OnAsked.Add(() => spins++);
        evening.Stage.World.Input.KeyDown(Engine.Key.Up);
        evening.WaitFor("three spins", () => spins == 3);
        evening.Stage.World.Input.KeyUp(Engine.Key.Up);
        // Pressed again while the third spin is still running. That must not ask for a further
        // spin, as the total at the end shows.
        evening.Stage.World.Input.KeyDown(Engine.Key.Up);
        evening.WaitFor("the end of the last", () => evening.IsReady);
        Open(evening);
        evening.Press("Spins");
        var auto = AutoSpiner.Instance;
        (auto.isStopAtCount, auto.StopAtCount, auto.SkipType) = (true, 2, AutoSpiner.Normal);
        auto.StartAutoSpin();
        evening.WaitFor("滾動次數: 2");
        Look(evening, "timed");
        // Three spins from the held key and two automatic ones make five. A spin too many from the
        // second key press, or one past the stop, would change the number.
        Assert.Equal(5, spins);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>With the bet under both names, with the rows that were chosen, and where a title's rules look for it.</summary>
    [Fact]
    public void An_order_for_the_engine_on_this_machine_says_all_that_it_reads()
    {
        using var evening = Begin().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Stage.World.Of<ResultSource>().Choose(BackendType.Dll);
        evening.WaitFor("the machine again", () => evening.IsReady && SlotsMachine.Instance._BackendType == BackendType.Dll);
        evening.WaitForScene("Dunmora_MainGame");
        Open(evening);
        evening.WaitFor("free games");
        evening.Press("Rows");
        // The page for rows hides the list of results; ShowLayout(true) brings it back, while the
        // entries can be read from the proxy.
        Assert.False(evening.Sees("free games"));
        SlotToolProxy.Instance.ShowLayout(true);
        evening.WaitFor("free games");
        Assert.Contains(SlotToolProxy.Instance.GetGameToolDatas(), static entry => entry.memo == "free games");
        HackerToolProxy.Instance.Close();
        var (tools, engine, row) = (SlotToolProxy.Instance, SlotsMachine.Instance._DllBackend!, SlotsMachine.Instance.Owner.Child("Row"));
        var item = row.Add(
            new SlotToolItem
            {
                Light = row.Add(new Engine.Toggle()),
                SpecialPackageData = "pack",
                SpecialInputData = "inside",
            }
        );
        // The item takes the object under pack, as its SpecialPackageData says, and puts it into
        // the order under inside. On the way debug_key is dropped and freeRoll becomes roll, so
        // only {"roll":[1,2]} is left.
        item.Initialize(new() { slottype = "mg", info = """{"memo":"a","pack":{"debug_key":"b","freeRoll":[1,2]}}""" });
        item.Setting();
        Assert.Equal("""{"roll":[1,2]}""", JsonText.Write(engine.InputData["inside"]));
        // The bet has to stand under bet_idx and bet_rank, with the hall beside it. The keys are
        // sorted first, because a dictionary's order is nothing to rely on.
        Assert.Equal(
            ["bet_idx", "bet_rank", "hall_idx"],
            engine.InputData.Keys.Where(static key => key.Contains("_idx") || key.Contains("rank")).Order()
        );

        (tools.ScatterRow, tools.AutoScatterRow) = ([1, 0, 0, 0, 0], [1, 0, 0, 0, 0]);
        // The rows set just before must go into the order along with the wish. Once they are
        // forgotten, even an empty round must carry none of them.
        tools.Bring("""{"wish":"win"}""");
        Assert.Equal(("win", true), (engine.InputData["wish"], engine.InputData.ContainsKey("scatter_column")));
        tools.ForgetRows();
        tools.BringRound([]);
        Assert.False(engine.InputData.ContainsKey("auto_scatter"));

        // A list's own members go by the names that the engine has for them.
        tools.Variables =
        [
            new("K", "L", VariablesManager.Type.String),
            new("K", "L", VariablesManager.Type.Int),
            new("N", variableType: VariablesManager.Type.IntArray),
        ];
        // Variables give K the engine's name L. K is listed both as text and as a whole number,
        // and the later entry decides: 9.0 arrives as the int 9, and the old name is gone.
        tools.Bring("""{"K":9.0,"N":[3.0],"rollType":2}""");
        Assert.Equal((9, false), (engine.InputData["L"], engine.InputData.ContainsKey("K")));
        Assert.Equal("[3] 2", $"{JsonText.Write(engine.InputData["N"])} {engine.InputData["roll_type"]}");
        // For a bonus game the members of special are lifted to the top of the order: result is
        // found directly with the value 3, and special itself is not passed on.
        GameToolProxy.BgTargetKey = """{"memo":"a","special":{"result":3}}""";
        tools.Setting("bg");
        Assert.Equal(("3", false), ($"{engine.InputData["result"]}", engine.InputData.ContainsKey("special")));
        var door = BackDoorProxy.Build(row.Child("Door"), 800, 400);
        // Orders a game without score through the door's button. The values are compared as text,
        // so their number type does not matter; L must now be 0 in place of the 9 from before.
        row.Add(new NoScoreBtn { Door = door, GameID = "1028" }).NoScore();
        Assert.Equal(("1", "0"), ($"{engine.InputData["auto_roll"]}", $"{engine.InputData["L"]}"));
        door.Owner.DestroyNow();
        var written = row.Add(new TestBtn { _rollDatas = [new("a", new TestBtn.IntRoll(1))] });
        // The check runs while btnClick hands its input over. Buttons are counted from 1, so 1
        // picks the single entry of _rollDatas.
        written._OnInputResult.Add(static input => Assert.Equal(PlayerProxy.Instance.ChildBetLevel, input["bet_idx"]));
        written.btnClick(1);

        GameToolData script = new()
        {
            slottype = "mg",
            key = "k",
            memo = "m",
            info = """{"list":[{"wish":"win"}]}""",
            script = true,
        };
        // Each entry of a script's list becomes an order of its own and gets the script's memo and
        // key as debug_key. The comparison is by exact text, so the order of the members counts
        // too.
        GameToolProxy.Setting(script, script.info);
        Assert.Equal(["""{"wish":"win","memo":"m","debug_key":"k"}"""], GameToolProxy.ScriptDataList);
        GameToolProxy.IsHackerBonus = true;
        const string entry = """{"special":{}}""";
        Assert.NotEqual(entry, GameToolProxy.WithRows(entry));
        // Listeners hear the entry's own text, and the rows stand in what is in force; a bonus game has none.
        var listed = row.Child("Listed").Add(new GameToolItem { Light = item.Light });
        var heard = new List<string>();
        listed._OnDebugKeyEvent.Add(key => heard.Add(key.info));
        // The same entry is set once for the main game and once for the bonus game, to compare
        // what listeners hear with what is put in force.
        foreach (var game in (string[])["mg", "bg"])
        {
            listed.Initialize(new() { slottype = game, info = entry });
            listed.Setting();
            Assert.True(GameToolProxy.IsInForce(listed._toolData));
        }

        Assert.Equal([entry, entry], heard);
        // For the main game the text with the rows is in force; for the bonus game it is the entry
        // as written.
        Assert.Equal((listed.info, entry), (GameToolProxy.MgTargetKey, GameToolProxy.BgTargetKey));
        Assert.NotEqual(entry, listed.info);
        // With IsBonusRow off, nothing but spaces may differ from the entry. With IsSpServer off
        // as well, the text must come back untouched, even with its leading space.
        GameToolProxy.IsBonusRow = false;
        Assert.Equal(entry, GameToolProxy.WithRows(entry).Replace(" ", ""));
        GameToolProxy.IsSpServer = false;
        Assert.Equal(" {}", GameToolProxy.WithRows(" {}"));

        // Free games call their panels by another name.
        var scene = row.Parent!;
        (Action<TestPanel> Choose, TestPanel Panel)[] panels =
        [
            (static p => ((Lotravi_TextBtn)p).BtnClick(3), new Lotravi_TextBtn()),
            (static p => ((Mapesco_TextBtn)p).BtnClick(3), new Mapesco_TextBtn()),
            (static p => ((Tuvessa_TextBtn)p).BtnClick(1), new Tuvessa_TextBtn()),
            (static p => ((ZarupelBackdoor)p).AllSame(), new ZarupelBackdoor()),
        ];
        // The order is emptied before each panel, so a roll found afterwards can only come from
        // that panel.
        foreach (var (choose, panel) in panels)
        {
            engine.InputData = [];
            choose(scene.Child("Panel").Add(panel));
            Assert.True(engine.InputData.ContainsKey("roll"), $"{panel}");
        }

        engine.InputData = [];
        // A number for which this panel has no window must leave the order empty.
        panels[0].Panel.btnClick(8);
        Assert.Empty(engine.InputData);
        // An empty text is accepted as an order; the check for errors after it would show an
        // exception that was logged.
        tools.Bring("");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Every window of its list can be brought, by the server and by the engine on this machine.</summary>
    [Theory]
    [InlineData("Brisvane")]
    [InlineData("Drustel")]
    [InlineData("Dunmora")]
    [InlineData("Lotravi")]
    [InlineData("Mapesco")]
    [InlineData("Ostrevy")]
    [InlineData("Quilbe")]
    [InlineData("Tuvessa")]
    [InlineData("Ulmarro")]
    [InlineData("Zarupel")]
    public void A_title_is_tried_with_windows_of_its_own(string title)
    {
        // The method runs once for each title in the list above, with the server as the source.
        using var evening = Begin().Sit(title);
        evening.WaitFor("the machine", () => evening.IsReady);
        Open(evening);
        evening.Press("Try out");
        Look(evening, $"tests-{title}");
        var page = evening.Stage.World.Scenes.FindAll<ToolPage>().Single(static page => page.Title == ToolPage.Tests).Owner;
        // A title's page carries one of two kinds of component. The first kind is looked for, then
        // the other, and both are used through the same delegate, so the loop need not know which
        // it is.
        Action<int> choose = page.Get<TestPanel>() is { } panel ? panel.btnClick : page.Get<TestBtn>()!.btnClick;
        for (var result = 1; result <= 10; result++)
        {
            choose(result);
            evening.Stage.Run(0.5);
            // The message would mean that the chosen number leads to no window. Half a unit of
            // stage time passes first, so that it could have appeared.
            Assert.False(evening.Sees("This machine has no such window."), $"{result}");
        }

        // Number 0 is clicked apart from the others: it is held only to raising no error.
        choose(0);
        evening.Stage.Run(0.5);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// The server is told to open the doors, so the bonus game is sure to come; the tools are then
    /// used inside it to order the win of that game.
    /// </summary>
    [Fact]
    public void A_bonus_game_brings_what_was_ordered()
    {
        using var evening = Begin().Sit("Norvu");
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Server.Wish = "doors";
        evening.Press("SPIN");
        evening.WaitForScene("Norvu_BonusGame");
        evening.Stage.Run(2);
        // The button is found in the tree by its sign and pressed at its place, after the scene
        // has had time to settle.
        evening.Press(evening.Stage.World.Scenes.Find("🛠️")!.Position);
        evening.Press("win 500");
        evening.WaitFor("It comes from the next game on.");
        Look(evening, "bonus");
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        // Whoever does not knock is led to a door.
        evening.WaitFor("the win", static () => GameProxy.Instance.SlotModule_BonusGameResponse is { TotalScore: 500 });
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Like the bonus game above, but the order is put together from numbers on the wheel's own
    /// page.
    /// </summary>
    [Fact]
    public void The_conjuror_s_wheel_finds_the_numbers_that_were_ordered()
    {
        using var evening = Begin().Sit("Ludrevan");
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Server.Wish = "wheel";
        evening.Press("SPIN");
        // The scene's name is not written down in full: it must contain Bonus, and the stage must
        // really be in it before anything is pressed.
        evening.WaitFor("the wheel", () => evening.Scene.Contains("Bonus") && evening.IsIn(evening.Scene));
        evening.Stage.Run(2);
        evening.Press(evening.Stage.World.Scenes.Find("🛠️")!.Position);
        evening.Press("Try out");
        Look(evening, "wheel");
        evening.Press("Light: star");
        evening.Press("Three the same");
        evening.WaitFor("It comes from the next game on.");
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        // The expected score is worked out from the sheet, 100 times its value for three the same,
        // so it follows a change of that value.
        evening.WaitFor("the win", static () =>
            GameProxy.Instance.SlotModule_BonusGameResponse is { TotalScore: 100 * LudrevanSheet.Equal }
        );
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// The tools must also serve games that have no reels. Each case names a game, the hall it is
    /// entered from, the seat to press and one result that its list offers.
    /// </summary>
    [Theory]
    [InlineData("9311", "MachineHall_Slot", "05", "full star")]
    [InlineData("9004", "MachineHall_Bet", "Table 05", "third cards")]
    [InlineData("2001", "MachineHall_Fish", "Play now", "fire lance")]
    public void Tables_and_machines_without_reels_bring_it_too(string game, string hall, string seat, string moment)
    {
        using var evening = Begin().EnterLobby();
        CallerProxy.Instance.Analysis($"/machine/{game}");
        evening.WaitForScene(hall);
        evening.Press(seat);
        evening.WaitFor("the game", () => evening.Scene.EndsWith("_MainGame", StringComparison.Ordinal) && evening.IsIn(evening.Scene));
        Open(evening);
        evening.Press(moment);
        Look(evening, moment);
        evening.WaitFor("the order", () => evening.Server.Wish == moment);
        // Clean takes the order back: the server's wish must be null again, not just another text.
        evening.Press("Clean");
        evening.WaitFor("its end", () => evening.Server.Wish is null);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Shows a finished round from the tools at the table; the test watches the screen alone, and
    /// no order at the server is involved.
    /// </summary>
    [Fact]
    public void A_round_that_lies_ready_is_shown_at_niu_niu()
    {
        using var evening = Begin().EnterLobby();
        CallerProxy.Instance.Analysis("/machine/9006");
        evening.Press("Table 05");
        evening.WaitForScene("NiuNiu_MainGame");
        Open(evening);
        evening.Press("Niu-niu");
        evening.Press("👑");
        evening.WaitFor("FIVE PICTURES");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Works through the page for fish: which ones swim, the two lists, the gathered amount for a
    /// weapon and the pearl hunt.
    /// </summary>
    [Fact]
    public void Developers_choose_which_fish_swim()
    {
        using var evening = Begin().EnterLobby();
        CallerProxy.Instance.Analysis("/machine/2001");
        evening.WaitForScene("MachineHall_Fish");
        evening.Press("Play now");
        evening.WaitFor("the sea", () => evening.Scene.EndsWith("_MainGame", StringComparison.Ordinal) && evening.IsIn(evening.Scene));
        Open(evening);
        evening.Press("Fish");
        evening.WaitFor("Every hit kills");
        Look(evening, "fish");
        // The first fish is marked before the switch is pressed, so that the selection is not
        // empty when it comes into use.
        evening.Press(evening.Stage.World.Scenes.FindAll<FishToolSelectItem>()[0].Owner.Position);
        evening.Press("Only these fish");
        Assert.True(FishMachineProxy.Instance._fishMachineToolSetting.showFishUsing);
        var choices = evening.Stage.World.Scenes.FindAll<DropDownController>();
        foreach (var choice in choices)
        {
            evening.Press(choice.Owner.Position);
            Look(evening, "choice");
            // Takes the third item, index 2, of each list. Both lists must then report 2, and the
            // setting for the kind of fish must follow.
            evening.Press(choice.root.Children[2].Position);
        }

        Assert.Equal([2, 2], choices.Select(static choice => choice.index));
        Assert.Equal(2, FishMachineProxy.Instance._fishMachineToolSetting.tmpFeatureFishTypeSelect);
        // The debug value is given as text, and pressing Gather must then report the weapon's
        // store as full.
        RebateProxy.Instance.DebugModifyRebateValue("1000000");
        evening.Press("Gather");
        evening.WaitFor("what is gathered for a weapon", static () => RebateProxy.Instance.IsFull);
        evening.Press("Pearl hunt");
        evening.WaitFor("the hunt", () => evening.Stage.World.Scenes.Find("Hunt") is { ActiveInTree: true });
        FishMachineProxy.Instance.ActivityTurnOnSpecified();
        var tools = evening.Stage.World.Scenes.FindAll<FishMachineToolProxy>()[0];
        tools.CloseFishTool();
        // Closing must also remove the items from the tree, not merely hide them.
        Assert.Empty(tools._root!.FindAll<FishToolSelectItem>());
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Covers moving to another machine by its number, with one refusal first, and having several
    /// cannons at the same machine.
    /// </summary>
    [Fact]
    public void Developers_sit_down_at_any_fish_machine_and_have_several_cannons_there()
    {
        using var evening = Begin().EnterLobby();
        CallerProxy.Instance.Analysis("/machine/2001");
        evening.WaitForScene("MachineHall_Fish");
        evening.Press("Play now");
        evening.WaitForScene("CoralBay_MainGame");
        // The id is empty until the machine has been entered, so the tools are not opened before
        // it is known.
        evening.WaitFor("the machine", static () => FishMachineProxy.Instance.TableId.Length > 0);
        Open(evening);
        evening.Press("Cannons");
        evening.WaitFor("Three cannons at once");
        Look(evening, "cannons");
        var login = evening.Stage.World.Scenes.FindAll<FishMachineLoginTmp>()[0];
        login.Machine.Text = "99";
        evening.Press("Other cannon");
        evening.WaitFor("That did not work. Please try again.");
        evening.Press("OK");
        // After the refused number 99 both places that keep the id must still say 1: the machine
        // and the player's own record.
        Assert.Equal(("1", "1"), (FishMachineProxy.Instance.TableId, PlayerProxy.Instance._PlayerMachineInfo.TableId));
        login.Machine.Text = "6";
        evening.Press("Other cannon");
        evening.WaitFor("the other machine", static () => FishMachineProxy.Instance.TableId == "6");
        var (own, change) = (FishMachineProxy.Instance.OwnerFortIndex, evening.Stage.World.Scenes.FindAll<PlayerChangeController>()[0]);
        // The two ids must have changed together; this message would show that one still said 1
        // while the other said 6.
        Assert.False(evening.Sees("GameID is error !!! 1,6"));
        // The machine asks for coins meanwhile, above the tools.
        change.TmpAddPlayerForts();
        Assert.True(change._mainButton.Active);
        change.OpenButtonList();
        Look(evening, "other cannons");
        Assert.False(change._listChangeButton[own].Active);
        // There are three cannons, numbered 0 to 2, and the remainder leads from the last back to
        // the first: from 2 the next is 0. The own cannon is hidden in the list, so another has to
        // be chosen.
        var next = (own + 1) % 3;
        change._listChangeButton[next].Get<Engine.Button>()!.Click();
        Assert.Equal((next, false), (FishMachineProxy.Instance.OwnerFortIndex, change._listPanel.Active));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// On a test build the line must not enter a machine by itself. It stops in a ready state until
    /// a number has been given in the tools.
    /// </summary>
    [Fact]
    public void A_test_server_waits_until_a_developer_has_said_where_he_sits()
    {
        using var evening = Begin().EnterLobby();
        CallerProxy.Instance.Analysis("/machine/2001");
        evening.WaitForScene("MachineHall_Fish");
        evening.Press("Play now");
        evening.WaitForScene("CoralBay_MainGame");
        // It would come to lie over the developers' window.
        evening.WaitFor("Load the cannon");
        evening.Press("Load the cannon");
        evening.WaitFor("the load", () => !evening.Sees("Load the cannon"));
        var (line, entry) = (SocketIOManager.Instance, evening.Stage.World.Scenes.FindAll<FishGameEntryProxy>()[0]);
        // The line is broken off first, then build, token, address and entry state are set, and
        // only then does Begin connect again. Begin reads them, so they have to be in place by
        // then.
        line.ConnectInterrupt();
        (line._BuildVersion, line.DefaultToken) = (BuildVersion.BuildTestServerVersion, SystemProxy.Instance._ZelkToken);
        line._ServerUrl = [new() { version = line._BuildVersion, serverUrl = PlayerProxy.Instance.GameEndPoint }];
        (entry.IsLogin, entry.InputSeatNumber) = (false, -1);
        line.Begin();
        evening.WaitFor("Cannons");
        // The window has come by itself, and still grows.
        evening.Stage.Run(0.5);
        evening.Press("Cannons");
        evening.WaitFor("Other cannon");
        // The line is up but nobody is logged in: StateReady is where it waits for the developer's
        // choice.
        Assert.Equal((false, FishGameEntryProxy.LoginState.StateReady), (entry.IsLogin, entry.State));
        evening.Stage.World.Scenes.FindAll<FishMachineLoginTmp>()[0].Machine.Text = "6";
        evening.Press("Other cannon");
        evening.WaitFor("the other machine", static () => FishMachineProxy.Instance.TableId == "6");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Choosing a message's name on the log page must make the line write that message down, with
    /// its contents but without the token.
    /// </summary>
    [Fact]
    public void Developers_choose_what_a_fish_machines_line_writes_down()
    {
        using var evening = Begin().EnterLobby();
        CallerProxy.Instance.Analysis("/machine/2001");
        evening.WaitForScene("MachineHall_Fish");
        evening.Press("Play now");
        evening.WaitForScene("CoralBay_MainGame");
        Open(evening);
        evening.Press("Log");
        evening.WaitFor("seat_entry");
        Look(evening, "log");
        // A concurrent queue, so that entries may be added from another thread while the test
        // searches it.
        var log = new ConcurrentQueue<string>();
        evening.Stage.World.Log.Written += entry => log.Enqueue(entry.Message);
        evening.Press("seat_entry");
        // Connecting again sends seat_entry once more, now that writing it down has been switched
        // on.
        evening.Stage.World.Scenes.FindAll<FishGameEntryProxy>()[0].StartConnect();
        evening.WaitFor("what was sent", () => log.Any(static line => line.StartsWith("seat_entry {", StringComparison.Ordinal)));
        Assert.DoesNotContain(log, static line => line.Contains("Token", StringComparison.Ordinal));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Changes one card of the hand that the page offers and checks that the deal brings exactly
    /// that hand, in that order.
    /// </summary>
    [Fact]
    public void Poker_deals_the_cards_that_were_chosen()
    {
        using var evening = Begin().EnterLobby();
        CallerProxy.Instance.Analysis($"/machine/{DrawPokerSheet.Sheet.Id}");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitForScene("DrawPoker_MainGame");
        evening.WaitFor("DEAL");
        Open(evening);
        evening.Press("Cards");
        // The king of the third suit, in place of the ace of the first.
        evening.Press(evening.Stage.World.Scenes.Find("Card 39")!.Position);
        Look(evening, "cards");
        evening.Press("Bring this");
        evening.WaitFor("It comes from the next game on.");
        var hands = new List<DragonTigerData>();
        var engine = evening.Stage.World.Scenes.FindAll<DragonTigerRandEngine>()[0];
        // Both deals are collected in one list, so a count of 1 means that the first has come and
        // the second has not.
        engine._OnGetFirstDragonTigerData.Add(hands.Add);
        engine._OnGetSecondDragonTigerData.Add(hands.Add);
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        evening.Press("DEAL");
        evening.WaitFor("the deal", () => hands.Count == 1);
        // Cards are numbered through the suits, 13 to each: card 39 is 2 times 13 plus 13, the
        // king of suit 3. It stands first, where the ace was, and the two to the five of suit 1
        // stay.
        Assert.Equal([(3, 13), (1, 2), (1, 3), (1, 4), (1, 5)], hands[0].suit.Zip(hands[0].value));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Lets the automatic tester play a whole set of games, then checks from the scenes and the log
    /// that it visited each of them.
    /// </summary>
    [Fact]
    public void Machines_play_themselves_one_after_the_other()
    {
        using var evening = Begin().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        var visited = new List<string>();
        // The listeners for scenes and log are added before the start, so the first machine is not
        // missed.
        evening.Stage.World.Scenes.Loaded.Add((scene, _) => visited.Add(scene.Name));
        var log = new ConcurrentQueue<string>();
        evening.Stage.World.Log.Written += entry => log.Enqueue(entry.Message);
        var tester = HackerGameAutoPlay.Instance;
        tester.LoadAutoPlayData();
        // The sets are loaded apart from the call, so they are awaited before one is chosen. Index
        // 1 is then set, and the games checked at the end are those of the set at position 0.
        evening.WaitFor("the sets", () => tester._data.data.Length > 0);
        tester.Index = 1;
        var chips = PlayerProxy.Instance.Chip;
        tester.StartAutoPlay();
        // Waits for the message that automatic play has ended. The limit of 3000 allows for
        // several whole games.
        evening.WaitFor("自動遊玩已經結束了。", 3000);
        foreach (var id in tester._data.data[0].gameId)
        {
            Assert.Contains($"{SlotSheets.Find(id)!.Name}_MainGame", visited);
            Assert.Contains($"[HackerGameAutoPlay]In {id}", log);
        }

        Assert.Contains(visited, static name => name.EndsWith("_FreeGame", StringComparison.Ordinal));
        // The mode used for replaying results must be off again, or later spins would still be
        // played in it. Account and chips must also be as before.
        Assert.False(GameProxyStorage.isReproduceMode);
        evening.AssertSameAsServer();
        Assert.Equal(chips, PlayerProxy.Instance.Chip);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Opening the tools is itself counted, so the page has an entry to show before anything is
    /// chosen.
    /// </summary>
    [Fact]
    public void A_developer_sees_what_is_counted_and_counts_something_by_its_name()
    {
        using var evening = Begin().EnterLobby();
        Open(evening);
        evening.Press("Counts");
        evening.WaitFor("analytics entrance name=tools.title");
        // Pressed once before a name has been picked, which must cause no error.
        evening.Press("Count it");
        // The same label is pressed for both choices, so the order matters: first the event, then
        // its parameter.
        foreach (var name in (string[])["EventStore", "ParameterLevel"])
        {
            evening.Press("Pick...");
            evening.Press(name);
        }

        evening.Write("Value", "7");
        Look(evening, "counts");
        evening.Press("Count it");
        // The names picked are turned into the journal's own words: EventStore becomes store, and
        // ParameterLevel with 7 becomes level=7.
        Assert.Equal("analytics store level=7", EventJournal.Entries.Last());
        evening.WaitFor("analytics store level=7");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>From the lobby to a table, and at the table a bet, by plain forms.</summary>
    [Fact]
    public void A_developer_speaks_to_the_servers_form_by_form()
    {
        using var evening = Begin().EnterLobby();
        Open(evening);
        evening.Press("Server");
        evening.Press("captcha/get");
        var digits = evening.Stage.World.Scenes.Find("Digits")!.Get<Engine.Image>()!;
        // The picture has no sprite until the answer has come, and that is what is waited for.
        evening.WaitFor("the digits", () => digits.Sprite is not null);
        Look(evening, "server");
        evening.Press("lobby/login");
        evening.WaitFor("lobby");
        // The game is set before table/entry is pressed, because that form takes the id along.
        evening.Stage.World.Scenes.FindAll<ServerProxy>()[0].GameId = 2;
        evening.Press("table/entry");
        evening.WaitForScene("Vantrossa_MainGame");
        evening.WaitFor("the bets", static () => RoomProxy.IsExist() && RoomProxy.Instance.Status == "bet");
        Open(evening);
        evening.Press("Forms");
        evening.Press("entry");
        evening.Press("getTableInfo");
        // The label shows the answers as text; finding spinId in it means that the table's
        // information has arrived.
        var said = evening.Stage.World.Scenes.FindAll<GameServerProxy>()[0].Owner.FindObject("Said")!.Find<Engine.Label>()!;
        evening.WaitFor("the table", () => said.Text.Contains("spinId", StringComparison.Ordinal));
        Look(evening, "forms");
        evening.Press("bet");
        var staked = 0L;
        evening.WaitFor("the bet", () =>
        {
            // The stake is read from the server's own round, inside its turn, and carried out
            // through a local variable. The bet counts as made only when the server itself holds
            // 100 for this player.
            evening.Server.House.Do(turn => staked = TableRounds.Of(turn, new("9003", 0, 1)).StakeOf(PlayerProxy.Instance.Id));
            return staked == 100;
        });
        Assert.Empty(evening.Stage.Errors);
    }
}
