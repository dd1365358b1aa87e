/*
 * Plays evenings in which heart time, the stretch when a game's spins bring diamonds, is reached
 * from the lobby, used up, run out or missed. Each test builds its own Evening, a client stage
 * together with a play server, and drives it by pressing labels, running the stage and moving the
 * server's clock. HeartTimeProxy holds what the client knows of heart time, and the tests read it
 * after waiting, because the server's news arrives only while the stage runs. Heart time is either
 * found in the schedule and skipped to, or called by hand with HeartTimes.CallFor.
 */
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class HeartTimeTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_lobby_leads_to_heart_time_and_its_spins_bring_diamonds_until_it_is_over(bool isClassic)
    {
        using var evening = new Evening().EnterLobby();
        // Level 10 opens room 1 but none above it, so the list checked below has exactly rooms 0
        // and 1.
        evening.Server.House.Do(static turn => turn.Store.Run($"UPDATE player SET level = 10"));
        // The next hour with a game whose spins are quick to play.
        var time = Enumerable
            .Range(1, 2000)
            .Select(hour => Seasons.HeartTimeOf(evening.Server.Clock.Now.ToUnixTimeSeconds() + hour * 3600))
            .First(time => SlotSheets.Find(time.GameId)!.IsClassic == isClassic);
        // The search starts an hour ahead, so the skip goes forward and lands 30 seconds after the
        // beginning.
        evening.Skip(DateTimeOffset.FromUnixTimeSeconds(time.Time.Begins + 30) - evening.Server.Clock.Now);
        HeartTimeProxy.Instance.RecvInitialize();
        evening.WaitFor("Hearts");
        // On a busy day it is further down on the board.
        evening.Stage.World.Scenes.Find("To heart.short")!.Get<Engine.Button>()!.Click();
        evening.WaitFor("Go there");
        // The better halls have heart time, too, but not for him.
        Assert.Equal([0, 1], HeartTimeProxy.Instance.HeartTimeMain.heartTimeList.Select(static one => one.room));
        Look(evening, "lobby");
        // Both handlers write into one list, so the comparison with a single true shows that
        // exactly one event was raised, and the right one.
        var (panel, isSomewhere) = (evening.Stage.World.Scenes.FindAll<HeartTimeLobby>()[0], new List<bool>());
        panel._OnDataNotEmpty.Add(() => isSomewhere.Add(true));
        panel._OnDataIsEmpty.Add(() => isSomewhere.Add(false));
        panel.CheckIsDataEmpty();
        Assert.Equal([true], isSomewhere);
        var games = evening.Stage.World.Scenes.FindAll<HeartTimeGameList>()[0];
        var game = evening.Stage.World.Scenes.FindAll<HeartTimeGameInfo>()[0];
        game.Despawn();
        Assert.False(game.Owner.Active);
        games.Despawn();
        Assert.Empty(games.Rows.Records);
        panel.Close();
        Assert.False(panel.Dialog.Owner.Active);
        // The panel was closed just before; filling it again brings back the button pressed next.
        panel.Initialize(HeartTimeProxy.Instance.HeartTimeMain);
        evening.Press("Go there");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitFor("the machine", () => evening.IsReady, 90);
        evening.WaitFor("heart time", static () => HeartTimeProxy.Instance.IsInHeartTime);
        var diamonds = PlayerProxy.Instance.Dimond;
        // A spin need not bring a diamond, so up to 25 are tried, and the loop ends with the first
        // gain.
        for (var spin = 0; spin < 25 && PlayerProxy.Instance.Dimond == diamonds; spin++)
        {
            evening.Spin();
            // Without this half second the machine could still count as ready from before the
            // spin, and the wait would end at once.
            evening.Stage.Run(0.5);
            // The diamond may be credited while the reels are still busy, so either sign ends the
            // wait; full readiness is awaited after the loop.
            evening.WaitFor("the spin's end", () => evening.IsReady || PlayerProxy.Instance.Dimond > diamonds, 90);
        }

        Assert.True(PlayerProxy.Instance.Dimond > diamonds);
        evening.WaitFor("the end of the spin", () => evening.IsReady, 90);
        evening.Press("Hearts");
        evening.WaitFor("Heart time");
        Look(evening, "bets");
        var here = evening.Stage.World.Scenes.FindAll<HeartTimeInGame>()[0];
        var others = evening.Stage.World.Scenes.FindAll<HeartTimeListInGame>()[0];
        others.Despawn();
        Assert.Empty(others.Others.Rows.Records);
        here.Close();
        Assert.False(here.Dialog.Owner.Active);
        here.InitializeList(HeartTimeProxy.Instance.HeartTimeMain);
        // Other numbers of bets leave the table as it was laid out.
        var (table, bets) = (evening.Stage.World.Scenes.FindAll<HeartTimeReward>()[0], SlotModule.PayTable.Instance.SubBets.Length);
        // A known starting value shows whether Initialize changes it.
        table.HeartRewardStatus = HeartTimeReward.eHeartRewardStatus.e4Bet;
        table.Initialize(show: true);
        // Three, four and five bets give 0, 1 and 2. With eight bets, for example, the status
        // stays at 1, the e4Bet set above.
        Assert.Equal(bets is >= 3 and <= 5 ? bets - 3 : 1, (int)table.HeartRewardStatus);

        // From there, too, the way leads to the other game, past his own seat.
        evening.Press("Go there");
        evening.WaitFor("Just leave");
        Look(evening, "offer");
        evening.Press("Just leave");
        evening.WaitForScene("MachineHall_Slot");
        // The hall already has the game of the heart time chosen, though no machine there has been
        // taken yet.
        Assert.Equal(time.GameId, PlayerProxy.Instance._PlayerMachineInfo.GameId);

        // The lobby leads back to where he has just sat.
        evening.Stage.World.Scenes.Load("Lobby");
        evening.WaitForScene("Lobby");
        evening.WaitFor("Hearts");
        evening.Stage.World.Scenes.Find("To heart.short")!.Get<Engine.Button>()!.Click();
        evening.WaitFor("Go there");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Whoever played on there for more would wait in vain.</summary>
    [Fact]
    public void A_game_calls_no_longer_once_all_its_diamonds_are_won()
    {
        using var evening = new Evening().EnterLobby();
        evening.Server.House.Do(static turn =>
        {
            // The call and the record are made in one turn, so both see the same Now. The single
            // diamond left, asserted below, shows that a record with the negated Now as its hour
            // counts for this call.
            HeartTimes.CallFor(turn, Games.Dunmora, 0);
            var nearlyAll = $"{{\"inRooms\":{{\"0\":{{\"hour\":{-turn.Now},\"count\":599}}}}}}";
            turn.Store.Run($"INSERT INTO record VALUES ({PlayerProxy.Instance.Id}, 'HeartTimes.Hearts', {nearlyAll})");
        });
        evening.EnterHall().Press("05");
        evening.WaitForScene("Dunmora_MainGame");
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.WaitFor("heart time", static () => HeartTimeProxy.Instance.IsInHeartTime);
        // 599 are already won and one is left, so the limit here is 600.
        Assert.Equal(1, HeartTimeProxy.Instance.Here!.maxDiamond);
        var diamonds = PlayerProxy.Instance.Dimond;
        evening.Spin();
        evening.WaitFor("the last one", () => PlayerProxy.Instance.Dimond == diamonds + 1);
        // The clock is not moved on here: it is the last diamond that ends the heart time.
        evening.WaitFor("its end", static () => !HeartTimeProxy.Instance.IsInHeartTime);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Nobody sees it there, but the server hears of it with each play.</summary>
    [Theory]
    [InlineData("9302", "Ilvasto")]
    [InlineData("9306", "DrawPoker")]
    public void Machines_without_reels_know_their_heart_time(string gameId, string name)
    {
        using var evening = MachineEveningTests.Sit(gameId, name);
        // Asked before the call, so that the later yes can only come from it.
        Assert.False(IsHeartTime());
        (GameIdleProxy.Instance.promtSec, GameIdleProxy.Instance.kickSec) = (9999, 9999);
        // The call only sets the heart time up in the house; Tell then sends the news that the
        // client waits for.
        evening.Server.House.Do(turn => HeartTimes.CallFor(turn, gameId, 0));
        evening.Server.House.Do(HeartTimes.Tell);
        evening.WaitFor("heart time", IsHeartTime, 5);
        // One second more than what remains, so that the end has surely passed. The idle limits
        // raised above keep the player from being prompted or sent away meanwhile.
        evening.Stage.Run(HeartTimeProxy.Instance.Here!.remaining + 1);
        Assert.False(IsHeartTime());

        bool IsHeartTime() => Singles.Find<IHeartTime>()!.IsHeartTime(gameId, PlayerProxy.Instance.BetLevel);
    }

    [Fact]
    public void Whoever_presses_gets_his_answer_though_another_question_was_refused()
    {
        using var evening = new Evening().EnterLobby();
        var answers = 0;
        HeartTimeProxy.Instance._OnClickEvent.Add(_ => answers++);
        // Two faults for the same request: the first question, from RecvInitialize, is refused,
        // and the second, from the click, is answered a second late. The refusal must not take the
        // click's answer with it.
        evening.Server.Faults.Plan("heartTime.getList", Fault.Refuse("1"));
        evening.Server.Faults.Plan("heartTime.getList", Fault.Slow(TimeSpan.FromSeconds(1)));
        HeartTimeProxy.Instance.RecvInitialize();
        HeartTimeProxy.Instance.ClickInitialize();
        evening.WaitFor("the answer", () => answers == 1);
    }

    [Fact]
    public void Between_two_heart_times_its_banner_says_when_the_next_one_begins()
    {
        using var evening = new Evening().EnterLobby();
        var intoTheHour = evening.Server.Clock.Now.ToUnixTimeSeconds() % 3600;
        // Lands at half past the next hour. At twenty past, 1200 seconds are gone, so the skip is
        // 3600 - 1200 + 1800 = 4200 seconds.
        evening.Skip(TimeSpan.FromSeconds(3600 - intoTheHour + 1800));
        // Hidden banners are included, since the one wanted is the last and need not be on show.
        var banners = evening.Stage.World.Scenes.Find("Banners")!.FindAll<LobbyBannerItem>(hiddenToo: true);
        banners[^1].CheckUrlOpenBlank();
        evening.WaitFor("The next heart time begins at the full hour.");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// The pause lets windows finish opening before the picture is taken. Nothing compares the
    /// pictures; they are for looking at.
    /// </summary>
    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.8);
        evening.Stage.SavePicture($"out/heart-{name}.png");
    }
}
