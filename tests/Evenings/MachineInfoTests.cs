/*
 * Follows what a machine remembers and shows of itself: its wins, the pictures of great ones, what
 * the hall tells of one machine after another, and the seat of a player who has gone away. Tests
 * feed it through counted plays, a wished spin or planned replies, then open its window and wait
 * for words. Answers arrive in their own time, so where a late one must change nothing, a test
 * first waits until MainThread expects no more and then lets the stage run.
 */
using SlotModule;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class MachineInfoTests
{
    [Fact]
    public void A_machine_tells_what_it_has_paid_and_keeps_the_pictures_of_large_wins()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the reels", () => evening.IsReady);
        // Two wins are booked without a spin; their Whole names are what "Full window" and "All
        // fruit" further down come from.
        foreach (var whole in (string[])["whole", "marketStall.fruit"])
            evening.Count(new Play(GameProxy.Instance.GameId, 0, 100, 9_000, IsFree: false, Whole: whole));
        var greetings = evening.Stage.World.Scenes.FindAll<MachineUploadGreetings>()[0];
        // Nobody is thrown out amid his great win because its picture can't be kept.
        const string upload = "/api/slotMac/uploadGreetings";
        evening.Server.Faults.Plan(upload, Fault.Refuse("500"));
        greetings.CheckScoreTimes(500);
        greetings.ScoreTimesSnapShot();
        greetings.StartScreenShot = true;
        Look("picture");
        evening.WaitFor("the refusal", () => !evening.Server.Faults.Plans(upload));
        // Waits in real time without moving the stage, so that the refusal is in before the half
        // second in which the scene could act on it.
        SpinWait.SpinUntil(() => !evening.Stage.World.MainThread.IsExpecting, TimeSpan.FromSeconds(3));
        evening.Stage.Run(0.5);
        Assert.NotEqual("ExitRoom", evening.Stage.World.Scenes.ActiveName);
        // 499 is one too few and 500 is enough. As the first upload was refused, just one picture
        // may be listed later on.
        greetings.CheckScoreTimes(499);
        greetings.ScoreTimesSnapShot();
        greetings.CheckScoreTimes(500);
        greetings.ScoreTimesSnapShot();
        greetings.StartScreenShot = true;
        evening.Stage.World.Scenes.FindAll<Entrance>().Find(static entrance => entrance.Owner.Name == "To machine.info")!.Button.Click();
        evening.WaitFor("50 times the bet and more");
        evening.WaitFor("in all");
        Assert.True(evening.Sees("Full window") && evening.Sees("All fruit"));
        Look("wins");
        evening.Press("How it pays");
        evening.WaitFor("From VIP 2 on");
        Look("rate");
        // What lies far above is drawn closer, with its number.
        evening.Stage.World.Scenes.FindAll<MachineWinRate>()[0].TestDraw();
        evening.WaitFor("1,400%");
        // The list is opened after the picture has arrived, or it might be asked for too early and
        // come back without it.
        evening.WaitFor("the picture to arrive", static () => GuideFingerProxy.Instance.IsGreetings);
        evening.Press("Greetings");
        evening.WaitFor("the picture", () =>
            evening.Stage.World.Scenes.FindAll<MachineGreetingItem>().Count(static item => item.Owner.ActiveInTree) == 1
        );
        evening.Stage.Run(2);
        Look("greetings");

        evening.Stage.World.Scenes.FindAll<MachineInfoUI>()[0].ClosePanel();
        evening.Press(evening.Stage.World.Scenes.FindAll<CheckStateMahcine>()[0].Owner.Position);
        evening.Press("Just leave");
        evening.WaitForScene("MachineHall_Slot");
        evening.WaitFor("06");
        evening.Stage.World.Scenes.FindAll<MachineList>()[0].SelectMachine(40);
        var info = evening.Stage.World.Scenes.FindAll<MachineInfoUI>()[0];
        info.MachineIndexChange(1);
        info.MachineIndexChange(-1);
        evening.WaitFor("39");
        Look("hall");
        evening.Press("Sit down");
        evening.WaitForScene("Dunmora_MainGame");
        Assert.Empty(evening.Stage.Errors);

        void Look(string name)
        {
            evening.Stage.Run(1);
            evening.Stage.SavePicture($"out/machine-{name}.png");
        }
    }

    /// <summary>What a game beside the machine brings is celebrated there, and its spin was counted before.</summary>
    [Fact]
    public void A_great_win_leaves_its_own_picture_and_not_that_of_a_smaller_one_after_it()
    {
        using var evening = new Evening().Sit("ZELKStar");
        evening.Server.Wish = "rocket";
        evening.Press("SPIN");
        evening.WaitForScene("ZELKStar_BonusGame");
        // The spin that led here is over, yet no picture may be there: it comes with the show of
        // the win, not with the spin.
        Assert.False(GuideFingerProxy.Instance.IsGreetings);
        // Its show ends the game beside the machine.
        Assert.Equal(1, Win(500));
        evening.WaitForScene("ZELKStar_MainGame");
        evening.WaitFor("the machine", () => evening.IsReady);
        Assert.True(GuideFingerProxy.Instance.IsGreetings);
        // The limit is 500 times the bet, itself included. The 20 follows the 500 to show that an
        // earlier great win isn't taken for the new one.
        Assert.Equal([0, 1, 0], new[] { 499, 500, 20 }.Select(Win));
        Assert.Empty(evening.Stage.Errors);

        int Win(int bets)
        {
            // Looked up at each call, as the first win is shown in the bonus scene and the later
            // ones at the machine.
            var (show, pictures) = (evening.Stage.World.Scenes.FindAll<HighScoreEffect>()[0], 0);
            // Each call counts in a variable of its own, so a handler left from an earlier call
            // adds nothing to the new count.
            evening.Stage.World.Scenes.FindAll<MachineUploadGreetings>()[0]._prepareTakePhoto.Add(() => pictures++);
            // The prize is a multiple of the bet in the last reply, so a spin must have been
            // answered before.
            show.Play(bets * GameProxy.Instance.SlotModule_Response!.Bet, new BigWinEvent("hold.total", 1, 0.2f));
            evening.Stage.Run(1);
            evening.Stage.SavePicture("out/machine-great.png");
            evening.WaitFor("the end of the show", () => !show.IsPlaying);
            return pictures;
        }
    }

    [Fact]
    public void What_is_known_of_one_machine_is_never_shown_for_another()
    {
        using var evening = new Evening().EnterLobby().EnterHall();
        evening.WaitFor("06");
        const string question = "/api/slotMac/bigWinList";
        // The answer for the first machine is held back a second. Waiting until this plan is used
        // up makes sure that it meets the first question, and that the 77 goes to the next.
        evening.Server.Faults.Plan(question, Fault.Slow(TimeSpan.FromSeconds(1)));
        evening.Stage.World.Scenes.FindAll<MachineList>()[0].SelectMachine(5);
        evening.WaitFor("the first question", () => !evening.Server.Faults.Plans(question));
        evening.Server.Faults.Plan(question, Fault.Say(new { totalBigWin = 77, noWinSpinCount = 1 }));
        var info = evening.Stage.World.Scenes.FindAll<MachineInfoUI>()[0];
        info.MachineIndexChange(1);
        evening.WaitFor("77 in all");
        // Lets the late answer for the first machine come in as well; 77 must outlast it.
        SpinWait.SpinUntil(() => !evening.Stage.World.MainThread.IsExpecting, TimeSpan.FromSeconds(3));
        evening.Stage.Run(0.5);
        Assert.True(evening.Sees("77 in all"));
        var wins = info._winningContent.Find<MachineBigWinList>()!;
        Assert.False(wins._loadingPanel.Active);
        evening.Server.Faults.Plan(question, Fault.Say(new { totalBigWin = 88, noWinSpinCount = 1 }));
        wins.GetBigWin();
        // The unused plan proves that no question was sent: for a machine whose wins are known,
        // GetBigWin asks nothing until NeedReload is set.
        Assert.True(evening.Server.Faults.Plans(question));
        wins.NeedReload = true;
        wins.GetBigWin();
        evening.WaitFor("88 in all");
        info.MachineIndexChange(-1);
        // Checked without a wait: the figures of the machine before have to be gone before a new
        // answer is in.
        Assert.False(evening.Sees("88 in all"));

        var left = new { nickname = "Somebody", imgType = "v" };
        evening.Server.Faults.Plan("/api/slotMac/greetings", Fault.Say(new { data = new[] { left, left } }));
        evening.Press("Greetings");
        evening.WaitFor("Somebody");
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/machine-upright.png");
        // A shape that this version doesn't know has no place.
        evening.Server.Faults.Plan(
            "/api/slotMac/greetings",
            Fault.Say(new { data = new[] { new { nickname = "Somebody", imgType = "round" } } })
        );
        info.MachineIndexChange(1);
        evening.WaitFor("the answer", () => !evening.Stage.World.MainThread.IsExpecting);
        evening.Stage.Run(0.3);
        // The picture can't be shown, but there is one, so the words for an empty list must not
        // appear either.
        Assert.False(evening.Sees("Somebody") || evening.Sees("Nobody has left a picture here yet."));
        evening.Server.Faults.Plan("/api/slotMac/greetings", Fault.Refuse("023.001"));
        info.MachineIndexChange(-1);
        evening.Press("Big wins");
        evening.Press("Greetings");
        // A refusal reads like an empty list, and nothing of the machine seen before may remain.
        evening.WaitFor("Nobody has left a picture here yet.");
        Assert.False(evening.Sees("Somebody"));
    }

    /// <summary>A street of neon has jackpots of its own, and the dragons' cabinet counts bonuses in place of bets.</summary>
    [Theory]
    [InlineData("1074", "Prizes that only this machine has")]
    [InlineData("1058", "REGULAR")]
    public void Some_machines_tell_what_only_they_have(string gameId, string words)
    {
        using var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis($"/machine/{gameId}");
        evening.WaitForScene("MachineHall_Slot");
        evening.WaitFor("06");
        evening.Stage.World.Scenes.FindAll<MachineList>()[0].SelectMachine(5);
        evening.WaitFor(words);
        evening.Stage.Run(1);
        evening.Stage.SavePicture($"out/machine-own-{gameId}.png");
        // Neither machine lists this middle class of wins. The top class is there for 1074 but not
        // for 1058.
        Assert.False(evening.Sees("15 to 49 times the bet"));
        Assert.Equal(gameId == "1074", evening.Sees("50 times the bet and more"));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Its scene asks on and on how the jackpots stand, and where it is heart time now: that is no sign of him.</summary>
    [Fact]
    public void Who_has_gone_away_from_a_machine_gives_up_his_seat()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the reels", () => evening.IsReady);
        (GameIdleProxy.Instance.promtSec, GameIdleProxy.Instance.kickSec) = (130, 190);
        // 60 and 80 make 140: past the 130 for the question, short of the 190 for the seat. Had
        // the heart time at 60 counted as a sign of the player, the question would not come before
        // 190. Another 60 make 200, and the seat is given up.
        evening.Stage.Run(60);
        evening.Server.House.Do(static turn => HeartTimes.CallFor(turn, Games.Dunmora, 0));
        evening.Server.House.Do(HeartTimes.Tell);
        evening.WaitFor("heart time", static () => HeartTimeProxy.Instance.IsInHeartTime);
        evening.Stage.Run(80);
        Assert.True(evening.Sees("Are you still there?"));
        evening.Stage.Run(60);
        evening.WaitFor("your seat is free for others again", 5);
    }
}
