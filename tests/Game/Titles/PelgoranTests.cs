/*
 * Checks the bonus ride of one title: the prize behind a door, the levels of the ride, the guest
 * of the suite and the countdown clock. The tests share one Stage per test instance, which Dispose
 * takes down, and build their player inside Show, because it needs a scene. Some players reach the
 * round through GameProxy.Instance, so a GameProxy is added before they are used. Callbacks write
 * into local lists or counters, and Stage.Run moves the time on between an order and its check.
 */
using SlotModule;
using Zelk.Engine;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class PelgoranTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Halves go to the even neighbour: 2.5 counts as 2 and 3.5 as 4. A prize of 0 shows the
    /// Nothing label in place of the amount.
    /// </summary>
    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(2.5, 2, true)]
    [InlineData(3.5, 4, true)]
    public void A_prize_is_counted_where_it_was_won(double prize, double counted, bool isSeen)
    {
        Label amount = null!,
            nothing = null!;
        Pelgoran_BonusDynamicEffectPlayer player = null!;
        _stage.Show(scene =>
        {
            scene.Add(new GameProxy { GameId = "1033" });
            // The callback hands the two labels out to the test, so that the checks look at the
            // same labels that Pelgoran_BonusEffectStop switches.
            Effects.Build(scene, new(160, 150), root => Effects.Add(root, "Prize", item =>
                {
                    (amount, nothing) = (item.Child("Amount").Write("", Styles.Text), item.Child("Nothing").Write("0", Styles.Text));
                    var effect = item.PlayOnce(new DynamicEffect(), Effects.Once(new Clip(5)));
                    item.Add(
                        new Pelgoran_BonusEffectStop
                        {
                            dynamicEffect = effect,
                            Amount = amount,
                            Nothing = nothing,
                        }
                    );
                }));
            player = scene.Add(new Pelgoran_BonusDynamicEffectPlayer { Transform = scene.Child("Door"), EffectName = "Prize" });
        });
        var step = GameProxy.Instance.SlotModule_BonusGameResponse = new();
        player.Play(prize);
        // Nothing has run since Play, so score and labels must be set within the call and not when
        // the effect is over.
        Assert.Equal((counted, isSeen, !isSeen), (step.CurrentScore, amount.Owner.Active, nothing.Owner.Active));
        _stage.Run(0.1);
        var effect = amount.Owner.Parent!.Get<DynamicEffect>()!;
        effect.Owner.Get<Pelgoran_BonusEffectStop>()!.PlayEffectStop();
        // When the effect stops, an effect with an amount stays on the scene, while one that
        // showed nothing is put away.
        Assert.Equal(isSeen, effect.Owner.Active);

        player.EffectName = "";
        player.Play(1); // it counts, though nothing is seen of it
        Assert.Equal(counted + 1, step.CurrentScore);
    }

    [Fact]
    public void A_developers_ride_brings_the_suite_on_each_level_and_ends_after_the_seventh()
    {
        _stage.Show(static scene => scene.Add(new GameProxy { GameId = "1033" }));
        var player = new Pelgoran_BonusPlayer
        {
            OpenDoorDelayTime = 0,
            _BonusParameters = null!,
            _EffectRoot = null!,
            SpecialEffect = null!,
        };
        var step = new SlotModule_BonusResponse();
        player.CallDllCheat(step);
        // Without UseChear the call leaves the step as it was, so Win is still 0. The flag has to
        // be set before the calls that are recorded.
        Assert.Equal(0, step.BonusChooseData.Win);
        player.UseChear = true;
        List<(int State, int Next)> told = [];
        for (var i = 0; i < 6; i++)
        {
            player.CallDllCheat(step);
            told.Add((step.BonusChooseData.State, step.BonusChooseData.Next));
        }

        // State goes up by one with each call and Next stays 1 until State is 6. States count from
        // 0 and levels from 1, so State 6 is the seventh level, and there Next turns 0.
        Assert.Equal([(1, 1), (2, 1), (3, 1), (4, 1), (5, 1), (6, 0)], told);
        Assert.Equal((PelgoranSheet.Suite, 1000), (step.BonusChooseData.Id, step.BonusChooseData.Win));

        List<int> floors = [];
        foreach (var floor in player._Floor)
            floor._OnStart.To(_ => floors.Add(floor._floor));
        player.PlayTestData();
        // The level isn't known beforehand, so it is bounded first and the expected floors are
        // then worked out from it. They must start in order, from 0 up to and including CheckFloor
        // of that level.
        Assert.InRange(player.Level, 1, 6);
        Assert.Equal(Enumerable.Range(0, Pelgoran_BonusPlayer.CheckFloor(player.Level) + 1), floors);
    }

    /// <summary>Without a ride nobody is taken anywhere.</summary>
    [Theory]
    [InlineData("{}", 1)]
    [InlineData("""{"bg_script":{"state":0,"total_win":0}}""", 1)]
    [InlineData("""{"bg_script":{"state":2,"total_win":500}}""", 3)]
    public void The_lift_goes_up_to_where_the_player_was(string lastRoll, int level)
    {
        _stage.Show(static scene => scene.Add(new GameProxy { GameId = "1033" }));
        var player = new Pelgoran_BonusPlayer
        {
            OpenDoorDelayTime = 0,
            _BonusParameters = null!,
            _EffectRoot = null!,
            SpecialEffect = null!,
        };
        // The level is the stored state plus one: state 2 leads to level 3. An empty roll and
        // state 0 both leave the player on level 1.
        player.InitState(JsonText.ReadMap(lastRoll)!);
        Assert.Equal(level, player.Level);
    }

    /// <summary>It is told at once what follows; and in the suite the ride ends.</summary>
    [Theory]
    [InlineData(1, 5, 2, "next")]
    [InlineData(0, 5, 4, "finish")]
    [InlineData(0, 7, 0, "finish end")]
    public void A_ride_goes_on_or_ends(int next, int state, int id, string expected)
    {
        Pelgoran_BonusNextPlayer player = null!;
        _stage.Show(scene => player = scene.Add(new Pelgoran_BonusNextPlayer()));
        List<string> told = [];
        player._OnNext.To(_ => told.Add("next"));
        player._OnAniEnd.To(() => told.Add("end"));
        player._OnFinish.To(_ => told.Add("finish"));
        player.Play(
            new()
            {
                BonusChooseData = new()
                {
                    Next = next,
                    State = state,
                    Id = id,
                },
            }
        );
        // No time is run after Play, so the callbacks have to come within it. With Next 1 nothing
        // but "next" is told; with Next 0 the finish is told, and in the last case the end follows
        // it.
        Assert.Equal(expected, string.Join(' ', told));
    }

    /// <summary>
    /// The guest starts at 100. With half a second to run it gets down to 0; with no time to run it
    /// comes to rest at 60.
    /// </summary>
    [Theory]
    [InlineData(0, 60)]
    [InlineData(0.5f, 0)]
    public void The_guest_of_the_suite_comes_onto_the_stage(float seconds, float height)
    {
        Pelgoran_BonusSpecialEffect mover = null!;
        Effect guest = null!;
        _stage.Show(scene =>
        {
            var stage = scene.Child("Stage").At(0, 0);
            guest = stage.Child("Guest").At(0, 100).PlayOnce(new AnimationEffect(), Effects.Once(new Clip(9)));
            mover = scene.Add(
                new Pelgoran_BonusSpecialEffect
                {
                    _SpecialEffectRoot = stage,
                    _DelayTime = 0.2f,
                    _RunEffectTime = seconds,
                    _Speed = 0.3f,
                }
            );
        });
        mover.Play(guest);
        _stage.Run(0.1);
        // A tenth of a second is still within _DelayTime, so the guest is already held in
        // _SpecialEffect but hasn't moved.
        Assert.Equal((guest.Owner, 100), (mover._SpecialEffect, guest.Owner.AnchoredPosition.Y));
        _stage.Run(1);
        // The reference is let go once the move is over, which also tells that the mover is free.
        Assert.Null(mover._SpecialEffect);
        Assert.Equal(height, guest.Owner.AnchoredPosition.Y, 0.1);
    }

    /// <summary>
    /// The first tick comes at once, so 3.5 seconds hold four: 62, 61, 60 and 59. The 60 is passed
    /// over in silence, though the clock goes on to write 59. The final 0 is heard.
    /// </summary>
    [Theory]
    [InlineData(3, "3 2 1 0", "00:00:00")]
    [InlineData(62, "62 61 59", "00:00:59")]
    public void Each_second_is_heard_but_no_whole_minute(int seconds, string expected, string written)
    {
        Pelgoran_CountDownTimer timer = null!;
        _stage.Show(scene =>
            timer = scene.Add(
                new Pelgoran_CountDownTimer { CountDownTime = seconds, _timerText = scene.Child("Clock").Write("", Styles.Text) }
            )
        );
        List<int> heard = [];
        timer._OnTimer.To(() => heard.Add(timer.Left));
        timer.Play();
        _stage.Run(3.5);
        Assert.Equal(expected, string.Join(' ', heard));
        Assert.Equal(written, timer._timerText!.Text);
    }

    /// <summary>Whoever stops it early sees its board leave, and the rest of the first second goes by.</summary>
    [Fact]
    public void A_stopped_clock_is_put_away()
    {
        Pelgoran_CountDownTimer timer = null!;
        _stage.Show(scene =>
            timer = scene.Add(
                new Pelgoran_CountDownTimer { CountDownTime = 9, _timerText = scene.Child("Board").Child("Clock").Write("", Styles.Text) }
            )
        );
        var ended = 0;
        // The callback starts the clock again from inside its own end, so Play has to work there
        // too.
        timer._OnStop.To(() =>
        {
            ended++;
            timer.Play();
        });
        timer.Play();
        _stage.Run(0.4);
        timer.TimerStop();
        _stage.Run(0.4);
        // At 0.8 seconds the board, which is the parent of the text, is gone, but the end hasn't
        // been told, because the first second isn't over.
        Assert.Equal((0, false), (ended, timer._timerText!.Owner.Parent!.Active));
        _stage.Run(0.4);
        // At 1.2 seconds the end has come once, and the Play in the callback has brought the board
        // back with the full 9 seconds.
        Assert.Equal((1, true, 9), (ended, timer._timerText.Owner.Parent.Active, timer.Left));
    }

    /// <summary>
    /// The clock has 3 seconds and gets 4.5 in all. Left alone or stopped it ends once. TimerPass
    /// and TimerKill take the end away and set IsPass. TimeStart after 2 seconds begins anew, so
    /// the end would be due at 5, after the test is over.
    /// </summary>
    [Theory]
    [InlineData("", 1, false)]
    [InlineData("stop", 1, false)]
    [InlineData("pass", 0, true)]
    [InlineData("kill", 0, true)]
    [InlineData("again", 0, false)]
    public void Time_runs_out_unless_it_does_not_matter_any_more(string what, int ends, bool isPassed)
    {
        Pelgoran_CountDownTimer timer = null!;
        _stage.Show(scene => timer = scene.Add(new Pelgoran_CountDownTimer { CountDownTime = 3 }));
        var ended = 0;
        timer._OnStop.To(() => ended++);
        timer.Play();
        _stage.Run(2);
        switch (what)
        {
            case "stop":
                timer.TimerStop();
                break;
            case "pass":
                timer.TimerPass();
                break;
            case "kill":
                timer.TimerKill();
                break;
            case "again":
                timer.TimeStart();
                break;
        }

        _stage.Run(2.5);
        Assert.Equal((ends, isPassed), (ended, timer.IsPass));
    }
}
