/*
 * Plays whole evenings at a slot machine with automatic spins and checks when a run goes on, when
 * it ends and what the player is told. A test sits down, waits until the machine is ready, sets
 * the stop conditions on the shared AutoSpiner, names the outcome it wants in Server.Wish and only
 * then starts the run. From there WaitFor moves the stage on until a condition holds, while
 * Granted tells how many outcomes the server has dealt. Conditions are set after sitting down and
 * before StartAutoSpin, since the first spin is already judged by them.
 */
using Zelk.PlayServer;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>Automatic spins, and what comes between them.</summary>
public sealed class AutoSpinEveningTests
{
    /// <summary>
    /// Looked up anew at each use and not kept in a field, so the tests act on whichever instance
    /// is current at that moment.
    /// </summary>
    static AutoSpiner Auto => AutoSpiner.Instance;

    /// <summary>Free games and bonus games are a part of the run, wherever they are played.</summary>
    [Theory]
    [InlineData("Dunmora", "free games", false)]
    [InlineData("Dunmora", "free games", true)]
    [InlineData("Norvu", "doors", false)]
    [InlineData("Norvu", "doors", true)]
    [InlineData("Sunolet", "respins", false)]
    [InlineData("Sunolet", "respins", true)]
    public void A_run_goes_on_after_every_game_or_ends_and_says_so(string title, string moment, bool isToStop)
    {
        // Both cases of a title take the same path up to the wish. With isToStop false the run
        // must reach a second spin, with true it must end and show its message.
        using var evening = new Evening().Sit(title);
        evening.WaitFor("the machine", () => evening.IsReady);
        (Auto.isStopAtCount, Auto.isStopAtFeatureGame, Auto.isStopAtJpWin) = (false, isToStop, false);
        evening.Server.Wish = moment;
        Auto.StartAutoSpin();
        evening.WaitFor("the wish", () => evening.Server.Granted > 0);
        // The special outcome may come once only. With the wish left in place, the spin after it
        // would bring the same games again and the wait below would not see a plain next spin.
        evening.Server.Wish = "nothing";
        var told = false;
        // The condition is also the observer: it is evaluated again and again while the games
        // play, so it can catch a message that is gone before the wait is over.
        evening.WaitFor(
            "the next spin",
            () =>
            {
                told |= evening.Sees("Auto spin stopped after");
                // The message belongs in the main game. Seen in another scene, it would announce
                // the end while the free games or respins are still being played.
                Assert.False(told && !evening.Scene.EndsWith("MainGame"), "told too early");
                // Two ways out, one for each case: a second grant means that the run went on, a
                // ready machine outside the auto spin state means that it ended.
                return evening.Server.Granted > 1 || (evening.IsReady && !Auto.isInAutoSpinState);
            },
            600
        );
        // A message that comes just after the run has ended still gets half a second to appear.
        evening.Stage.Run(0.5);
        // Both halves must agree with isToStop: (true, true) when the run has to end, (false,
        // false) when it has to go on. A run that ends silently gives (false, true) and fails.
        Assert.Equal((isToStop, isToStop), (told || evening.Sees("Auto spin stopped after"), !Auto.isInAutoSpinState));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Free_games_begin_and_end_when_the_player_has_closed_his_window()
    {
        // The window is opened twice, once before the free games begin and once while they are
        // played. Each time the scene has to wait for it, and move on within 60 seconds after it
        // is closed.
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Server.Wish = "free games";
        evening.Spin();
        Chat(() => evening.Scene.EndsWith("MainGame"));
        // The scene alone is not enough. A count above zero shows that a free game has begun, so
        // the second chat interrupts the games and not just the way into them.
        evening.WaitFor("the free games", () => evening.Scene.EndsWith("FreeGame") && GameProxy.Instance.FreeGameCurrentCount > 0, 60);
        Chat(() => evening.Scene.EndsWith("FreeGame"));
        evening.WaitFor("the machine", () => evening.IsReady && evening.Scene.EndsWith("MainGame"), 60);
        Assert.Empty(evening.Stage.Errors);

        // Opens the community window by pressing its entrance, leaves it open for 50 seconds and
        // closes it with Escape. isThere is checked at the end of that time, so a scene change
        // behind the open window fails here.
        void Chat(Func<bool> isThere)
        {
            evening.Stage.Run(0.5);
            evening.Press(
                evening
                    .Stage.World.Scenes.FindAll<Entrance>()
                    .Find(static entrance => entrance.Owner.Name == "To community.title")!
                    .Owner.Position
            );
            evening.WaitFor("Say something");
            evening.Stage.Run(50);
            Assert.True(isThere() && evening.Sees("Say something"));
            evening.Stage.World.Input.KeyDown(Zelk.Engine.Key.Escape);
            // One step lets the key take effect before the caller goes on.
            evening.Stage.Step();
        }
    }

    /// <summary>Each free game may win little. What the player is told as their win is what he has set the limit for.</summary>
    [Fact]
    public void Free_games_end_the_run_by_what_they_win_together()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        (Auto.isStopAtCount, Auto.isStopAtWinTimes, Auto.StopAtWinTimes, evening.Server.Wish) = (false, true, 1e6, "free games");
        Auto.StartAutoSpin();
        evening.WaitFor("TOTAL WIN", 600);
        // A limit of a million times the bet can't be what ends the run here, so it has to be
        // still going when the total is shown.
        Assert.True(Auto.isInAutoSpinState);
        // The limit is now exactly what the free games won together: with a bet of 500 and a win
        // of 6000 it becomes 12. Reaching it has to be enough, and a comparison with the win of
        // one small free game would let the run go on.
        Auto.StopAtWinTimes = GameProxy.Instance.FeatureGameWin / PayTable.Instance.Bet;
        evening.WaitFor("the end of the run", () => evening.IsReady && !Auto.isInAutoSpinState, 60);
        // A second grant would mean that another spin had begun before the total was judged.
        Assert.Equal(1, evening.Server.Granted);
        evening.WaitFor("Auto spin stopped: you won", 5);
    }

    /// <summary>The next spin begins as soon as the win has been counted.</summary>
    [Theory]
    [InlineData(AutoSpiner.Normal)]
    [InlineData(AutoSpiner.Quick)]
    public void A_run_lets_its_wins_be_read(int pace)
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        (Auto.isStopAtCount, Auto.SkipType, evening.Server.Wish) = (false, pace, "win");
        var (spins, won) = (0, 0.0);
        // Keeps the last score that was reported, as the amount the counter has to show later.
        evening.Stage.World.Scenes.FindAll<SlotModule.CommonScorePlayer>()[0]._OnGetScore.Add(win => won = win);
        SlotsMachine.Instance._OnAsked.Add(() => spins++);
        Auto.StartAutoSpin();
        // The first ask starts the run, the second one shows that the pause after the win is over.
        evening.WaitFor("the second spin", () => spins > 1);
        evening.Stage.Run(0.5);
        var shown = evening.Stage.World.Scenes.FindAll<DoubleCounter>().Find(static counter => counter.Owner.Parent!.Name == "slot.win")!;
        // Half a second into the second spin the counter must still hold the full amount. A
        // counter that was cut off while counting up, or cleared at once, would show less.
        Assert.Equal(won, shown.GetCurrentValue());
    }

    [Theory]
    [InlineData("BrisvaneHeroes", "great barrel")]
    [InlineData("Lumo38", "street jackpot")]
    [InlineData("Lumo38", "king jackpot")]
    [InlineData("Ondravel", "jackpot coins")]
    [InlineData("Pazoril", "jackpot on a cell")]
    [InlineData("Sunolet", "jackpot coin")]
    [InlineData("Dunmora", "jackpot")]
    public void A_jackpot_ends_the_run_whoever_keeps_it(string title, string moment)
    {
        using var evening = new Evening().Sit(title);
        evening.WaitFor("the machine", () => evening.IsReady);
        // Only the count is switched off. isStopAtJpWin isn't set here, so the run has to end by
        // the setting that is in force after sitting down.
        Auto.isStopAtCount = false;
        evening.Server.Wish = moment;
        Auto.StartAutoSpin();
        var spins = 0;
        // Added after the run was started, and still expected to count its first spin: the event
        // has to come when the stage moves on, not inside StartAutoSpin.
        SlotsMachine.Instance.SlotModuleOnSpin.Add(_ => spins++);
        evening.WaitFor("the end of the run", () => evening.IsReady && !Auto.isInAutoSpinState, 400);
        // Zero would mean that the spin went unnoticed, two that the run went on after the
        // jackpot.
        Assert.Equal(1, spins);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Others than the button end runs, too: a picture is being taken, a voucher is used up. The next spin has its own pace.</summary>
    [Fact]
    public void Whoever_ends_a_run_between_two_spins_leaves_the_button_ready()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        (Auto.isStopAtCount, Auto.SkipType) = (false, AutoSpiner.Fastest);
        // Zero until a speed is reported, so the 1 at the end can only come from the event.
        var speed = 0f;
        ZelkPlusModuleProxy.Instance.OnPayResultSpeed.Add(now => speed = now);
        Auto.StartAutoSpin();
        // The stage has not moved since the start, so the run ends before its first spin is under
        // way.
        Auto.Stop();
        // A press that was meant for the run comes too late.
        evening.Press(Zelk.Engine.Key.Space);
        // Nor does one that lasts begin another run.
        var (input, place) = (evening.Stage.World.Input, evening.PlaceOf("SPIN")!.Value);
        // Pressed and released by hand with a second between, which makes it a long press. Neither
        // a spin nor a run may come of it.
        input.Press(place.X, place.Y);
        evening.Stage.Run(1);
        input.Release(place.X, place.Y);
        evening.Stage.Run(0.5);
        Assert.False(GameProxy.IsInSloting || Auto.isInAutoSpinState);
        evening.Press("SPIN");
        evening.WaitFor("the spin", static () => GameProxy.IsInSloting, 5);
        // The run was set to the fastest pace. The spin started by hand afterwards must skip
        // nothing and report speed 1, so nothing of that pace may be left over.
        Assert.Equal((false, false, 1), (SlotsMachine.Instance.Skip, ZelkPlusModuleProxy.Instance.SpinPlayerSkip, speed));
    }

    /// <summary>The reels still turn after the first press, so he presses again.</summary>
    [Fact]
    public void Whoever_presses_twice_to_end_a_run_is_not_led_to_its_settings()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        Auto.isStopAtCount = false;
        Auto.StartAutoSpin();
        // While a run goes on the button carries this label, and pressing it ends the run at once.
        evening.Press("⏹ ∞");
        Assert.False(Auto.isInAutoSpinState);
        evening.Stage.Run(0.6);
        // The button already reads Auto again, but a press 0.6 seconds after the first one still
        // counts as meant for the run.
        evening.Press("Auto");
        evening.Stage.Run(0.3);
        Assert.False(evening.Sees("Stop when"));
        // The presses are ignored for a short time only. About 1.9 seconds after the first one
        // (0.6 + 0.3 + 1) the same button has to open the settings.
        evening.Stage.Run(1);
        evening.Press("Auto");
        evening.WaitFor("Stop when", 5);
    }

    /// <summary>STOP means the reels there, and the run as well: he sees the one and reads of the other.</summary>
    [Fact]
    public void A_press_in_free_games_stops_the_reels_and_ends_the_run()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        (Auto.isStopAtCount, evening.Server.Wish) = (false, "free games");
        Auto.StartAutoSpin();
        // The pattern asks for exactly one spin button, and for its Stop state, so the press below
        // meets turning reels.
        evening.WaitFor("the reels of a free game", () =>
            evening.IsIn("Dunmora_FreeGame") && evening.Stage.World.Scenes.FindAll<SpinButton>() is [{ State: SpinButton.Stop }]
        );
        evening.Press("STOP");
        Assert.False(Auto.isInAutoSpinState);
        // The short limit is the point: the reels must stop because of the press, not because they
        // have run their time.
        evening.WaitFor("the reels", static () => !SlotsMachine.Instance.SlotModule_IsSpin, 0.7);
        evening.WaitFor("Auto spin ends with these games.", 1);
        // The run has ended, but the free games that were won are still played to their end. One
        // grant shows that no automatic spin follows them.
        evening.WaitFor("the machine", () => evening.IsReady && evening.Scene.EndsWith("MainGame"), 200);
        Assert.Equal(1, evening.Server.Granted);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The word passes, and whoever lets a machine play may not be looking.</summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(40, true)]
    public void Whoever_looks_up_later_reads_why_the_run_has_ended(double away, bool isToldAgain)
    {
        const string Word = "Automatic spins played: 1.";
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        (Auto.isStopAtCount, Auto.StopAtCount, evening.Server.Wish) = (true, 1, "nothing");
        Auto.StartAutoSpin();
        evening.WaitFor(Word, 60);
        // Both times are long enough for the message to disappear. They differ in whether the
        // player counts as having been away: 4 seconds do not, 40 do.
        evening.Stage.Run(away);
        Assert.False(evening.Sees(Word));
        // Moving the pointer is the sign that somebody is looking again.
        evening.Stage.World.Input.Move(600, 300);
        evening.Stage.Run(0.5);
        Assert.Equal(isToldAgain, evening.Sees(Word));
    }

    /// <summary>Its show has gone by itself, and all that is left of it is an amount.</summary>
    [Fact]
    public void Whoever_looks_up_after_a_jackpot_reads_that_it_was_one()
    {
        const string Word = "you won a jackpot";
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        (Auto.isStopAtCount, evening.Server.Wish) = (false, "jackpot");
        Auto.StartAutoSpin();
        evening.WaitFor("the end of the run", () => evening.IsReady && !Auto.isInAutoSpinState, 400);
        evening.Stage.Run(0.5);
        // Right after the end the reason isn't shown. It is kept for the player who returns.
        Assert.False(evening.Sees(Word));
        // Twenty seconds without input are enough to count as away, so the next movement of the
        // pointer brings the reason.
        evening.Stage.Run(20);
        evening.Stage.World.Input.Move(600, 300);
        evening.Stage.Run(0.5);
        Assert.True(evening.Sees(Word));
    }
}
