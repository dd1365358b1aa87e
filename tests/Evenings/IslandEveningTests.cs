/*
 * Plays evenings on the jackpot islands: the hall that shows them all, the near view of one
 * island, the machines there and the pools they share. The tests act through the visible labels,
 * and where chance or other players would be needed, they call the hall's own methods or plan the
 * server's answers. PlayerProxy's machine info, read here through Seat, is the state that runs
 * through it all, because each opening, closing and sitting down changes which game, island and
 * machine it names. Most waits look for a page label such as "01 / 02", which shows that the list
 * has arrived.
 */
using SkiaSharp;
using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>The islands, their machines, and the jackpots that each island has for itself.</summary>
public sealed class IslandEveningTests
{
    /// <summary>A wide window, or a high one, has room beside the pages. The bay, as it is seen from afar, would end there at once.</summary>
    [Theory]
    [InlineData(1680, 720)]
    [InlineData(1280, 960)]
    public void An_island_from_near_goes_on_around_its_page(int width, int height)
    {
        using var evening = new Evening().EnterLobby().EnterHall("CityTram");
        evening.Stage.World.Fit(new(width, height));
        evening.WaitFor("01 / 02");
        Find<IslandMachineList>(evening).OpenMachineInfoUI(Islands.All[0].Id);
        evening.Stage.Run(1);
        using var picture = SKBitmap.FromImage(evening.Stage.Picture());
        // Along the page's left edge, or its lower one.
        var step = Enumerable.Range(100, 500).Average(at => width > 1280 ? Step(at, 200, 8, 0) : Step(at, 840, 0, 8));
        // Averaging 500 places lets single sharp details pass, while a seam along the whole edge
        // would raise the mean. 30 is the sum over three colours, so about 10 for each.
        Assert.InRange(step, 0, 30);

        // Compares the colours 8 pixels before and behind the edge. A page of 1280 by 720 in the
        // middle of a 1680 wide window begins at x = 200, so x = 192 is set against 208; in one
        // 960 high it ends at y = 840, so 832 is set against 848.
        int Step(int at, int edge, int across, int down)
        {
            var (x, y) = across > 0 ? (edge, at) : (at, edge);
            var (one, other) = (picture.GetPixel(x - across, y - down), picture.GetPixel(x + across, y + down));
            return Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue);
        }
    }

    [Fact]
    public void A_player_goes_from_island_to_island_looks_at_a_machine_and_sits_down()
    {
        // The guests take seats, and the test needs at least one machine with the status "playing"
        // further down.
        using var evening = new Evening(
            server: Evening.StartServer(Directory.CreateTempSubdirectory("islands").FullName, guests: 14)
        ).EnterLobby();
        evening.Server.Clock.Advance(TimeSpan.FromSeconds(20));
        evening.WaitFor("the island’s tile", () => evening.Sees("Jackpot Islands"));
        Look(evening, "lobby");
        evening.Press("Jackpot Islands");
        evening.WaitForScene("MachineHall_Island");
        evening.WaitFor("01 / 02");
        // The scores reach the client after the scene has loaded; until then a pool can be below
        // its starting value.
        evening.WaitFor("the pools", static () =>
            JackpotUpdater.Instance.GetJackpotScore(0, Jackpots.IdOnIsland(0), "island4") >= Jackpots.Islands[0].Start
        );
        Look(evening, "hall");
        // The card must be on the first page, or the presses below would not reach it.
        Assert.Contains(Find<IslandMachinePage>(evening, static page => page.MachinePages == 0).IslandMachineGroups, static card =>
            card.IslandId == "island4"
        );
        // Below the card lies a hut of the island that it opens: who presses twice doesn't sit down there.
        for (var press = 0; press < 2; press++)
            evening.Press(Find<IslandMachineGroupUI>(evening, static card => card.IslandId == "island4").Owner.Position);
        evening.WaitFor("Palm Cove 4");
        Look(evening, "near");
        // The count picks the view with one page for each island and not the hall's own pages. Its
        // pages count from 0, so 4 is the fifth island.
        Find<PageView>(evening, static view => view.Count == Islands.Count).GoTo(4);
        evening.WaitFor("Gull Rock 5");
        evening.Stage.Run(1);
        // Turning the page alone changes the seat's island, before any machine is chosen.
        Assert.Equal(("island5", 2), (Seat.islandId, Seat.islandSeries));

        var info = Find<IslandMachineGroup>(evening);
        Assert.Equal((Seat.islandId, Seat.islandSeries), (info.IslandID, info.IslandSeries));
        // Both seats are taken from the near view as it stands now, so their ids are labels that
        // can be pressed.
        var free = info.GetAllSeatMachine().Find(static seat => seat.status == "free")!;
        var busy = info.GetAllSeatMachine().Find(static seat => seat.status == "playing")!;
        evening.Press(busy.machineId);
        evening.WaitFor("50 times the bet and more");
        Look(evening, "info");
        Assert.Equal((busy.gameId, busy.machineId), (Seat.GameId, Seat.islandMachineId));
        Assert.Equal(IslandMachineInfoUI.MachineStatus.Winning, Find<IslandMachineInfoUI>(evening)._status);
        // Closes the machine's info, which takes the choice back: the game is then 8xxx, the mark
        // for the islands as a whole, and the machine is empty.
        evening.Stage.World.Input.KeyDown(Key.Escape);
        evening.Stage.World.Input.KeyUp(Key.Escape);
        evening.Stage.Run(0.5);
        // What happens elsewhere no longer changes which game the player looks at.
        Find<IslandMachineList>(evening)
            .RealTimeSlotMachineValueChanged(
                new()
                {
                    action = "in",
                    gameId = free.gameId,
                    number = 1,
                    status = "playing",
                }
            );
        // The news was about the very machine to be pressed next, so a wrong reaction would show
        // here as its game id.
        Assert.Equal(("8xxx", ""), (Seat.GameId, Seat.islandMachineId));
        evening.Press(free.machineId);
        evening.WaitForScene($"{SlotSheets.Find(free.gameId)!.Name}_MainGame");
        evening.WaitFor($"Machine {free.machineId}");
        Look(evening, "machine");

        evening.Press(Find<CheckStateMahcine>(evening).Owner.Position);
        evening.Press("Just leave");
        evening.WaitForScene("MachineHall_Island");
        evening.WaitFor("01 / 02");
        evening.Stage.Run(1);
        // After leaving, the seat names the islands again and not the game just played.
        Assert.Equal("8xxx", Seat.GameId);
        evening.Stage.World.Input.KeyDown(Key.Escape);
        evening.WaitForScene("Lobby");
        // The ordinary hall has four pages, so this shows that the choice of the islands doesn't
        // linger after the lobby.
        evening.EnterHall().WaitFor("01 / 04");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void An_island_jackpot_is_won_at_any_of_its_machines_and_begins_anew_for_all()
    {
        using var evening = new Evening().Sit("SkiHut");
        // Reads the score the client shows for one of the three pools of island1, the island on
        // which this machine stands.
        double Pool(int place) => JackpotUpdater.Instance.GetJackpotScore(0, Jackpots.IdOnIsland(place), "island1");
        evening.WaitFor("the pools", () => Pool(0) > 0);
        // Has the server let the next spin win one of the shared jackpots, which would otherwise
        // be left to chance.
        evening.Server.Wish = SharedJackpot.Wish;
        // Both must be read before the spin, since they are what the win is measured against.
        var (before, credit) = (Enumerable.Range(0, 3).Select(Pool).ToArray(), PlayerProxy.Instance.PlayerScoreCredit);
        evening.Press("SPIN");
        evening.WaitFor("JACKPOT", 60);
        evening.WaitFor("the end", static () => !GameProxy.IsInSloting, 60);
        // Which pool falls isn't fixed, so the bound is the starting value of the last one, less
        // 100 of leeway.
        Assert.True(PlayerProxy.Instance.PlayerScoreCredit >= credit + Jackpots.Islands[^1].Start - 100);
        // A pool that was won is lower than before but not below its starting value. Counting
        // exactly one also shows that the other two were left alone.
        evening.WaitFor("one pool to begin anew", () =>
            Enumerable.Range(0, 3).Count(place => Pool(place) < before[place] && Pool(place) >= Jackpots.Islands[place].Start) == 1
        );
        evening.AssertSameAsServer();
        Assert.False(evening.Sees("Palm Cove"));
        // The island's name is not on the machine's screen until this button opens the board.
        Find<Entrance>(evening, static entrance => entrance.Owner.Name == "To machine.info").Button.Click();
        evening.WaitFor("Palm Cove");
        Look(evening, "board");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_win_is_seen_once_at_its_hut_and_a_seat_keeps_its_name()
    {
        using var evening = new Evening().EnterLobby();
        // A link of this form leads straight into the island hall, without a press in the lobby.
        CallerProxy.Instance.Analysis("/machine/8xxx");
        evening.WaitForScene("MachineHall_Island");
        evening.WaitFor("01 / 02");
        var list = Find<IslandMachineList>(evening);
        // Makes one island of the planned answer, with a single machine whose number equals its
        // place. The thirteenth has no sort, to show what becomes of a missing one. The cast is
        // needed because the two anonymous types have no common type otherwise.
        object IslandOf(int sort) =>
            new
            {
                island = sort == 13
                    ? new { islandId = "last", series = 1 }
                    : (object)
                        new
                        {
                            islandId = $"{sort}",
                            series = 2,
                            sort,
                        },
                slotMac = new[]
                {
                    new
                    {
                        gameId = "8001",
                        room = 0,
                        number = sort,
                        status = "free",
                        canBeHold = "Y",
                        sort = 1,
                    },
                },
            };
        evening.Server.Faults.Plan(
            "/api/island/list",
            Fault.Say(new { gameIdList = new[] { "8001" }, list = Enumerable.Range(1, 13).Select(IslandOf) })
        );
        // The player has looked at another window, and is back: before the same island, though there are more of them now.
        list.OpenMachineInfoUI(list.NowIslandList[3].islandId);
        var near = Find<IslandMachineGroup>(evening);
        evening.Stage.World.Notices.FocusChanged.Raise(true);
        evening.WaitFor("more islands", () => list.NowIslandList.Count == 13);
        evening.Stage.Run(0.2);
        // Index 3 is still the page in view, and it now shows the island with id 4 from the new
        // list.
        Assert.Equal((3, "4"), (near._scrollSnap.Current, near.IslandID));
        Assert.True(near._scrollSnap.Content.Children[3].Active);
        near.ClosePanel();
        evening.WaitFor("01 / 03");
        // A machine's id is its island's sort and its own, joined by a dash. The twelfth island
        // gives 12-1, and the last, without a sort, counts as -1 and gives -1-1.
        Assert.Equal(["12-1", "-1-1"], list.NowIslandList.Skip(11).Select(static island => island.seatMacList[0].machineId));

        // The thirteenth island is on the third page, and its hut must be on show for the coins to
        // be seen.
        list._scrollRect.GoTo(2);
        evening.WaitFor("03 / 03");
        // All machines of the planned list are of game 8001, so the number 13 alone decides which
        // one has won.
        list.RealTimeSlotMachineValueChanged(
            new()
            {
                action = "win",
                gameId = "8001",
                number = 13,
                status = "reserve",
            }
        );
        var seat = list.NowIslandList[12].seatMacList[0];
        Assert.Equal(("-1-1", "win"), (seat.machineId, seat.action));
        Assert.True(IsCelebrated(evening));
        // The coins hang below the hut they belong to, so the one with a Burst in it is the
        // winner's.
        var hut = Find<IslandMachineGroupSetItem>(evening, static hut => hut.Owner.Find<Burst>() is not null);
        // The effect wears the picture of its own hut, whichever island that is.
        Assert.Equal(hut.Owner.Get<Image>()!.Sprite, hut._bigWinEffectRoot!.Find<Image>()!.Sprite);
        evening.Stage.Run(0.25);
        evening.Stage.SavePicture("out/island-win.png");
        // The action is emptied when the coins end. Were it kept, the next news about this seat
        // could celebrate the old win again.
        evening.WaitFor("the end of the coins", () => seat.action.Length == 0);
        // News of somebody leaving updates the same seat but must not bring the coins back.
        list.RealTimeSlotMachineValueChanged(
            new()
            {
                action = "out",
                gameId = "8001",
                number = 13,
                status = "free",
            }
        );
        Assert.False(IsCelebrated(evening));
        // No machine has the number 99, so the news must be passed over without coins and without
        // an error.
        list.RealTimeSlotMachineValueChanged(
            new()
            {
                action = "win",
                gameId = "8001",
                number = 99,
                status = "playing",
            }
        );
        Assert.False(IsCelebrated(evening));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Developers_see_a_great_win_in_the_halls_without_waiting_for_one()
    {
        using var evening = new Evening().EnterLobby().EnterHall();
        evening.WaitFor("01 / 04");
        Assert.False(IsCelebrated(evening));
        // Only a tile that is on show can be used, as IsCelebrated doesn't count coins in hidden
        // parts.
        Find<MachineUI>(evening, static tile => tile.Owner.ActiveInTree).Test();
        Assert.True(IsCelebrated(evening));

        CallerProxy.Instance.Analysis("/machine/8xxx");
        evening.WaitForScene("MachineHall_Island");
        evening.WaitFor("01 / 02");
        var list = Find<IslandMachineList>(evening);
        // Each win waits until the coins before it are gone; otherwise the check after it would be
        // met by the earlier ones.
        foreach (var win in (Action[])[list.TestWin1, list.TestWin2])
        {
            evening.WaitFor("a quiet hall", () => !IsCelebrated(evening));
            win();
            Assert.True(IsCelebrated(evening));
        }

        // The tenth stands on the next page.
        list.TestWin3();
        // That hut is out of sight, so the test looks at the seat's data and not for coins.
        Assert.Equal("win", list.NowIslandList[9].seatMacList.Find(static seat => seat.gameId == "8003")!.action);
        Find<IslandMachineGroupSetItem>(evening, static hut => hut.Owner.ActiveInTree).Test();
        // A new player is below level 10, so the change is refused and the first hall's pages are
        // still there after OK.
        list.ChangeHallType(1);
        evening.WaitFor("You need level 10 for this.");
        evening.Press("OK");
        evening.WaitFor("01 / 02");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>He was told that all machines were taken.</summary>
    [Fact]
    public void Who_wants_to_play_before_the_islands_of_another_hall_are_listed_gets_a_machine_there()
    {
        using var evening = new Evening().EnterLobby();
        // Enough level and VIP rank for the better hall, so that only the missing list can stand
        // in the way.
        evening.Server.House.Do(static turn => turn.Store.Run($"UPDATE player SET level = 60, vip = 4"));
        CallerProxy.Instance.Analysis("/machine/8xxx");
        evening.WaitForScene("MachineHall_Island");
        evening.WaitFor("01 / 02");
        var (list, slow) = (Find<IslandMachineList>(evening), evening.Stage.World.Of<SlowLine>());
        list.ChangeHallType(1);
        evening.WaitFor("the other hall", static () => PlayerProxy.Instance.BetLevel == 1);
        // Holds up the answer with the new hall's islands. The line is slowed only once the bet
        // level has changed, and is quick again before the press, so that later requests aren't
        // held up too.
        slow.Longest = 60;
        evening.Stage.Run(0.3);
        slow.Longest = 0;
        // The old hall's machines are gone and the new ones not yet there: this is the moment in
        // which Play now is pressed.
        Assert.Empty(list.AllMachine);
        evening.Press("Play now");
        evening.WaitFor("a machine", () => evening.Scene.EndsWith("_MainGame", StringComparison.Ordinal));
        // Room 1 shows that the machine belongs to the new hall and not to the one he came from.
        Assert.Equal((1, true), (PlayerProxy.Instance._PlayerMachineInfo.Room, PlayerProxy.Instance._PlayerMachineInfo.island));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Coins exist as Burst objects, and only those whose whole chain of owners is active count as
    /// seen.
    /// </summary>
    static bool IsCelebrated(Evening evening) =>
        evening.Stage.World.Scenes.FindAll<Burst>().Exists(static burst => burst.Owner.ActiveInTree);

    [Fact]
    public void A_kept_machine_opens_to_who_knows_the_password_at_the_second_try()
    {
        using var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis("/machine/8xxx");
        evening.WaitForScene("MachineHall_Island");
        evening.WaitFor("01 / 02");
        Find<IslandMachineList>(evening).OpenMachineInfoUI("island1");
        // Coins fly on the next island, too, and are seen once.
        var (list, next) = (Find<IslandMachineList>(evening), Find<IslandMachineList>(evening).NowIslandList[1]);
        list.RealTimeSlotMachineValueChanged(
            new()
            {
                action = "win",
                gameId = next.seatMacList[3].gameId,
                number = next.seatMacList[3].number,
                status = "playing",
            }
        );
        Assert.Equal("win", next.seatMacList[3].action);
        evening.WaitFor("the end of the coins", () => next.seatMacList[3].action.Length == 0, 10);

        var seat = Find<IslandMachineGroup>(evening).GetAllSeatMachine()[2];
        // Set only on the client's copy, which is enough for the press to ask for a password. The
        // server knows nothing of it, hence the planned refusal further down.
        seat.status = "reserve";
        // Whoever gives up is in the hall of all islands again.
        evening.Press(seat.machineId);
        evening.WaitFor("Please enter the password of this seat.");
        Assert.Equal(seat.gameId, Seat.GameId);
        // The first Escape gives up the password, the second the machine, after which the seat
        // names the islands as a whole again.
        evening.Press(Key.Escape);
        evening.Press(Key.Escape);
        evening.Stage.Run(0.5);
        Assert.Equal(("8xxx", ""), (Seat.GameId, Seat.islandMachineId));
        // One try of three is used up, so the message must say 3 - 1 = 2 left. The refusal is
        // planned once, and the second entry goes through.
        evening.Server.Faults.Plan("/api/slotMac/entry", Fault.Refuse("034.008", data: new { holdRetry = 1, holdRetryMax = 3 }));
        evening.Press(seat.machineId);
        evening.Write("Password", "shut");
        evening.Press("Enter");
        evening.WaitFor("Tries left: 2 of 3");
        evening.Press("OK");
        evening.Write("Password", "open");
        evening.Press("Enter");
        evening.WaitForScene($"{SlotSheets.Find(seat.gameId)!.Name}_MainGame");
        // The refused password is the one message expected here, so the list is compared with it
        // and not with an empty one.
        Assert.Equal([Wording.Format("a034", 2, 3)], evening.Stage.Errors);
    }

    /// <summary>
    /// Reads the proxy anew at each use, so checks before and after a step see the state of that
    /// moment.
    /// </summary>
    static PlayerProxy.PlayerMachineInfo Seat => PlayerProxy.Instance._PlayerMachineInfo;

    /// <summary>
    /// Gives the first match, or the first of all without a condition. If none fits, the result is
    /// null despite the exclamation mark, and the caller fails at its next use.
    /// </summary>
    static T Find<T>(Evening evening, Predicate<T>? which = null)
        where T : class => evening.Stage.World.Scenes.FindAll<T>().Find(which ?? (static _ => true))!;

    /// <summary>
    /// The second of running time lets pages and windows come to rest before the picture is saved.
    /// </summary>
    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(1);
        evening.Stage.SavePicture($"out/island-{name}.png");
    }
}
