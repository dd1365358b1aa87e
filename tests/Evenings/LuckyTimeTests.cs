/*
 * Takes a timed bonus phase at the machine Telquisa from offer to report, through power cuts,
 * changes of bet and games that run by themselves. Begin brings a test to a running clock with the
 * kind it needs, Play starts a run of automatic games, and the tests then wait on LuckyTimeProxy,
 * on LuckyTimeTimer or on words in view. The timer is searched for in the current world, so it is
 * found again after a power cut. Tests that cut the power go on with the evening that comes back
 * and dispose of it by hand.
 */
using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class LuckyTimeTests
{
    [Fact]
    public void A_phase_counts_what_is_played_goes_on_after_a_power_cut_and_ends_in_time()
    {
        // Not a using variable, since the evening is replaced after the power cut and C# forbids
        // assigning to one.
        var evening = new Evening().Sit("Telquisa");
        evening.WaitFor("Lucky");
        evening.Press("Lucky");
        evening.WaitFor("Start");
        evening.Press("Start");
        evening.WaitFor("the clock", static () => LuckyTimeTimer.IsLuckyTime);
        var panel = evening.Stage.World.Scenes.FindAll<LuckyTimePanelManager>()[0];
        var place = panel.Owner.Position.X;
        // The first press on the edge folds the panel away by more than 50 to the left, the second
        // brings it back.
        foreach (var isFolded in (bool[])[true, false])
        {
            evening.Press(panel.Edge.Owner.Position);
            evening.Stage.Run(0.4);
            Assert.Equal(isFolded, panel.Owner.Position.X < place - 50);
        }

        // Held on to here so that the timer after the power cut can be compared with the TimeStamp
        // from before it.
        var phase = LuckyTimeProxy.Instance.LuckyTimeKeepData;
        evening.Server.Wish = "whole window"; // large enough for a kind that counts wins, and any spin does for the others
        evening.Press("SPIN");
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end", static () => !GameProxy.IsInSloting, 60);
        var won = LuckyTimeProxy.Instance.accumulateNum;
        // The kind on offer isn't fixed in this test, and kinds count different things: tickets,
        // experience or a score. The sum is above zero as soon as one of them has counted.
        Assert.True(won._totalPrizeTicketOnceGame + won._totalGetExpOnceGame + phase.CurrentScore > 0, $"{phase.Type} has counted nothing");
        evening.Stage.Run(0.8);
        evening.Stage.SavePicture("out/lucky-time.png");
        evening.AssertSameAsServer();
        panel.SetTimeUpWin();
        // The rays stand for something won: experience in a LevelUpTime phase, tickets in the
        // others.
        Assert.Equal(
            phase.Type == LuckyTimeType.LevelUpTime ? won._totalGetExpOnceGame > 0 : won._totalPrizeTicketOnceGame > 0,
            panel.Result.Rays.Active
        );

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Telquisa_MainGame");
        Assert.True(LuckyTimeTimer.IsLuckyTime);
        // The same stamp means that the phase goes on and has not been begun anew; it must then
        // end by itself.
        Assert.Equal(phase.TimeStamp, Timer.TimeStamp);
        evening.WaitFor("what it has brought", () => evening.Sees("Lucky Time is over"), 90);
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture("out/lucky-time-over.png");
        Assert.Null(Timer.LuckyTimeID);
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>The bet that fills the bar sets the next goal.</summary>
    [Fact]
    public void Whoever_raises_his_bet_sees_how_far_the_next_goal_is()
    {
        using var evening = Begin(LuckyTimeType.RollingTime);
        // One bet short of the goal, so the next spin is the one that fills the bar.
        Play(LuckyTimePrizes.BetsToGoal - 1);
        evening.WaitFor("the last of them", () => AutoSpiner.Instance.CurrentCount == 0 && evening.IsReady);
        // For a moment the button would still end the run.
        evening.Stage.Run(0.5);
        var small = PayTable.Instance.Bet;
        evening.Press(evening.Stage.World.Scenes.FindAll<BetLevelControl>()[0].PlusButton!.Owner.Position);
        // The first spin at the higher bet fills the bar and brings the one gift; the second is
        // the first towards the new goal. That goal is reckoned from the higher bet, so one spin
        // is 1/BetsToGoal of it; measured by the smaller bet it would be more.
        for (var game = 0; game < 2; game++)
        {
            evening.Press("SPIN");
            evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
            evening.WaitFor("the end", () => evening.IsReady && !GameProxy.IsInSloting);
        }

        Assert.True(PayTable.Instance.Bet > small);
        Assert.Equal(LuckyTimePrizes.Gift, LuckyTimeProxy.Instance.TotalPrizeTicketOnceGame);
        // Gives the bar time to reach its new length before it is measured.
        evening.Stage.Run(3);
        Assert.Equal(1f / LuckyTimePrizes.BetsToGoal, evening.Stage.World.Scenes.FindAll<LuckyTimePanelManager>()[0].Bar.FillAmount, 0.01f);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Also where the server would say so again and again.</summary>
    [Fact]
    public void Whoever_enters_the_lobby_when_lucky_time_is_back_hears_so_once()
    {
        using var evening = new Evening();
        // The same answer is planned nine times, so a lobby that went on asking would be told
        // again.
        evening.Server.Faults.Plan("lobby.luckyTimeBack", Fault.Say(new { back = 0 }), times: 9);
        evening.EnterLobby();
        List<int> told = [];
        evening.WaitFor("Lucky Time is back");
        // The listener is added after the first notice has been seen, so a 6 among what it
        // collects would be a repeat.
        NotificationProxy.Instance._ShowNotification.Add(told.Add);
        evening.Stage.Run(15);
        Assert.DoesNotContain(6, told);
    }

    [Fact]
    public void Where_the_server_names_no_kind_one_is_drawn_here_and_then_another()
    {
        using var evening = new Evening();
        evening.Server.Faults.Plan("lobby.luckyTimeBack", Fault.Say(new { back = 0 }), times: 3);
        evening.Sit("Telquisa");
        var proxy = LuckyTimeProxy.Instance;
        // The planned reply names no kind, so the one that appears must have been chosen on this
        // side.
        evening.WaitFor("a kind", () => proxy.LuckyTimeKeepData.Type != LuckyTimeType.None);
        // Twenty turns, because a draw that allowed repeats could pass a few by luck: with four
        // equal kinds it would get through all twenty about once in 300 runs (0.75 to the 20th
        // power).
        for (var drawn = 0; drawn < 20; drawn++)
        {
            var kind = proxy.LuckyTimeKeepData.Type;
            Assert.NotEqual(LuckyTimeType.None, kind);
            Timer.ChangeType();
            Assert.NotEqual(kind, proxy.LuckyTimeKeepData.Type);
        }
    }

    [Theory, InlineData(LuckyTimeType.GoalTime), InlineData(LuckyTimeType.LevelUpTime)]
    public void What_a_phase_has_brought_can_be_read_while_games_begin_by_themselves(LuckyTimeType kind)
    {
        using var evening = Begin(kind);
        Play(20);
        if (kind == LuckyTimeType.LevelUpTime)
            evening.WaitFor(" X 2 = ", 30);
        evening.Stage.Run(1);
        // The skip is as long as a whole phase, so the clock has run out however little of it was
        // used, while automatic games are still to come.
        evening.Skip(TimeSpan.FromSeconds(LuckyTimePrizes.Seconds));
        evening.WaitFor("what it has brought", () => evening.Sees("Lucky Time is over"), 90);
        evening.Stage.Run(3);
        // The report must still be there although games remain; then it has to make way within
        // three seconds without a press.
        Assert.True(evening.Sees("Lucky Time is over"));
        Assert.True(AutoSpiner.Instance.CurrentCount > 0);
        evening.WaitFor("the reels again", () => !evening.Sees("Lucky Time is over"), 3);
    }

    [Fact]
    public void Whoever_presses_on_still_reads_what_a_phase_has_brought()
    {
        using var evening = Begin(LuckyTimeType.RollingTime);
        evening.Skip(TimeSpan.FromSeconds(LuckyTimePrizes.Seconds));
        evening.WaitFor("what it has brought", () => evening.Sees("Lucky Time is over"), 20);
        // A press begins the next game but may not wipe out the report: after one second both are
        // there, and within one more the report has to be gone.
        evening.Press("SPIN");
        evening.Stage.Run(1);
        Assert.True(GameProxy.IsInSloting);
        Assert.True(evening.Sees("Lucky Time is over"));
        evening.WaitFor("the reels", () => !evening.Sees("Lucky Time is over"), 1);
    }

    [Fact]
    public void What_a_spin_has_brought_is_kept_before_it_is_seen()
    {
        var evening = Begin(LuckyTimeType.BigWinTime);
        evening.Server.Wish = "whole window";
        evening.Press("SPIN");
        // The power goes as soon as the gift has been counted, with no wait for the reels to end.
        // A gift kept only once it was shown would be lost after the restart.
        evening.WaitFor("the reply", static () => LuckyTimeProxy.Instance.TotalPrizeTicketOnceGame > 0, 20);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Telquisa_MainGame");
        Assert.Equal(LuckyTimePrizes.Gift, LuckyTimeProxy.Instance.TotalPrizeTicketOnceGame);
        // No time is skipped: the phase taken up again has to run out by itself, and its report
        // must name the gift from before the cut.
        evening.WaitFor("the end of the phase", static () => !LuckyTimeTimer.IsLuckyTime, 90);
        evening.WaitFor("what it has brought", () => evening.Sees($"💎 {LuckyTimePrizes.Gift}"), 5);
        evening.Dispose();
    }

    [Fact]
    public void A_phase_may_begin_with_a_spin_and_tells_its_end_only_once()
    {
        using var evening = Begin(LuckyTimeType.GoalTime, isSpun: true);
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/lucky-spin.png");
        var (told, phase) = (0, LuckyTimeProxy.Instance.LuckyTimeKeepData);
        var panel = evening.Stage.World.Scenes.FindAll<LuckyTimePanelManager>()[0];
        // The goal stands behind the score as "/ 900". For a kind without one the text has to be
        // built anew, or the old 900 would stay in view.
        Timer.LuckyTimeTargetScore = 900;
        panel.SetTitleInfo();
        Timer.InitScore();
        Assert.EndsWith("/ 900", panel.Sum.Text);
        panel.SetLuckyTimeTypeByInt((int)LuckyTimeType.LevelUpTime); // which has no goal
        Timer.InitScore();
        Assert.False(panel.Sum.Text.EndsWith("900"));
        Timer._OnTimeOutSet.Add((_, _, _) => told++);
        Action[] moments = [Timer.CheckDoTimeUp, Timer.CheckDoTimeUpScoreStop, Timer.CheckDoTimeUpProgressBarEnd];
        // One digit for each of the three moments, in the order of the array above: "110" means
        // that LevelUpTime tells its end at the first and the second but not at the third. The
        // character less '0' gives the number that told must reach.
        foreach (
            var (kind, heard) in (ReadOnlySpan<(LuckyTimeType, string)>)
                [
                    (LuckyTimeType.BigWinTime, "100"),
                    (LuckyTimeType.LevelUpTime, "110"),
                    (LuckyTimeType.RollingTime, "010"),
                    (LuckyTimeType.GoalTime, "101"),
                ]
        )
        foreach (var (place, moment) in moments.Index())
        {
            phase.Type = kind;
            // Prepares the end anew for each case, and told is cleared after it so that nothing
            // from the preparation counts. The moment then comes twice, yet told may be 1 at most:
            // the second call must stay silent.
            Timer.TestTimeUp();
            told = 0;
            moment();
            moment();
            Assert.True(told == heard[place] - '0', $"{kind} at moment {place}");
        }
    }

    /// <summary>
    /// Gives a seated player, the wanted kind and a running clock; the caller owns the evening.
    /// Other kinds are paid for until the right one comes, which is what the gold is for. After a
    /// hundred tries it fails with the name of the kind instead of going on for ever.
    /// </summary>
    static Evening Begin(LuckyTimeType kind, bool isSpun = false)
    {
        var evening = new Evening().Sit("Telquisa");
        evening.Server.House.Do(turn => turn.WalletOf(PlayerProxy.Instance.Id).Give(Currency.Gold, 100_000, "test"));
        evening.WaitFor("Lucky");
        for (var asked = 0; LuckyTimeProxy.Instance.LuckyTimeKeepData.Type != kind; asked++)
        {
            Assert.True(asked < 100, $"{kind} does not come");
            Timer.PayForOther();
            evening.Stage.Run(0.3);
        }

        evening.Press("Lucky");
        if (isSpun)
        {
            evening.Stage.Run(0.5);
            evening.Stage.SavePicture("out/lucky-offer.png");
            // The switch is known by its surroundings: its parent holds an object called "Spin".
            evening.Press(
                evening
                    .Stage.World.Scenes.FindAll<Toggle>()
                    .Find(static toggle => toggle.Owner.Parent!.FindObject("Spin") is not null)!
                    .Owner.Position
            );
        }

        evening.Press("Start");
        evening.WaitFor("the clock", static () => LuckyTimeTimer.IsLuckyTime);
        return evening;
    }

    /// <summary>
    /// Starts the run and doesn't wait for its games, which is left to the caller. Count and pace
    /// are set before the start so that the run begins with them.
    /// </summary>
    static void Play(int games)
    {
        var auto = AutoSpiner.Instance;
        (auto.isStopAtCount, auto.StopAtCount, auto.SkipType) = (true, games, AutoSpiner.Fastest);
        auto.StartAutoSpin();
    }

    /// <summary>
    /// Searched for at each use, so after a power cut it gives the timer of the world that runs
    /// now; with none in the scenes the index fails.
    /// </summary>
    static LuckyTimeTimer Timer => World.Current.Scenes.FindAll<LuckyTimeTimer>()[0];
}
