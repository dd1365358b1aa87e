/*
 * Checks the countdown timer with the components that filter its time or convert it into units.
 * Build places a timer on the stage and writes its events into _heard as words, so that a run can
 * be compared as one sentence such as "play 3 2 1 0 stop end". Tests then start the timer and let
 * the stage run, and where the exact moment matters they use fractions of a second that keep clear
 * of a change of number.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class CountDownTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];
    /// <summary>
    /// Null until Build has run, so each test that uses the timer calls Build first.
    /// </summary>
    CountDownTimerManager _timer = null!;

    public void Dispose() => _stage.Dispose();

    void Build(Action<CountDownTimerManager>? set = null) =>
        _stage.Show(scene =>
        {
            _timer = scene.Child("Timer").Add(new CountDownTimerManager());
            _timer._OnPlay.To(() => _heard.Add("play"));
            _timer._OnTimerVal.To(left => _heard.Add($"{left}"));
            _timer._OnStop.To(() => _heard.Add("stop"));
            _timer._OnTimeEnd.To(() => _heard.Add("end"));
            _timer._OnTimeKill.To(() => _heard.Add("kill"));
            // Runs last, with the timer already on its object, so a test can hang labels below the
            // owner or add listeners of its own.
            set?.Invoke(_timer);
        });

    /// <summary>
    /// Each way of ending has its own events: running out and TimerStop raise stop and end,
    /// TimerPass just end, TimerKill just kill, while a reset or hiding is silent. In each case no
    /// more seconds may follow.
    /// </summary>
    [Theory]
    [InlineData("", "play 3 2 1 0 stop end")]
    [InlineData("stop", "play 3 stop end")]
    [InlineData("pass", "play 3 end")]
    [InlineData("kill", "play 3 kill")]
    [InlineData("reset", "play 3")]
    [InlineData("hide", "play 3")]
    public void It_tells_each_second_and_its_end(string after, string heard)
    {
        Build();
        _timer.TimerStart(3.5);
        // TimerStart has already begun the count, and "play" is expected once, so this second call
        // must have no effect.
        _timer.Play();
        // With the game's clock standing still, the count has to go on by real time.
        _stage.World.Clock.Scale = 0;
        // 3.1 seconds are left now, so 3 is the one number told before the timer is interrupted.
        _stage.Run(0.4);
        switch (after)
        {
            case "stop":
                _timer.TimerStop();
                break;
            case "pass":
                _timer.TimerPass();
                break;
            case "kill":
                _timer.TimerKill();
                break;
            case "reset":
                _timer.TimeReset(0);
                break;
            // The tuple assigns from left to right, so the object goes off and on again at once;
            // the count must not resume.
            case "hide":
                (_timer.Owner.Active, _timer.Owner.Active) = (false, true);
                break;
        }

        _stage.Run(3.5);
        Assert.Equal(heard, string.Join(' ', _heard));

        // Whatever ended it, it can be started anew.
        _heard.Clear();
        // Clears whatever the case has left behind. Nothing is counting by now, so no "kill" is
        // heard.
        _timer.TimerKill();
        _timer.TimerStart(0.5);
        _stage.Run(1);
        Assert.Equal(["play", "stop", "end"], _heard);
    }

    [Fact]
    public void It_does_not_start_without_time_or_on_a_hidden_object()
    {
        Build();
        // The object is still visible here, so the zero alone prevents the start; the next start
        // has time but a hidden object.
        _timer.TimerStart(0);
        _timer.Owner.Active = false;
        _timer.TimerStart(5);
        _stage.Run(0.1);
        Assert.Empty(_heard);
    }

    /// <summary>
    /// 90061 is 86400 + 3600 + 60 + 1, one of each unit, so a mixed-up unit shows. The number is in
    /// hours (25) or minutes (1501) for two of the types and in seconds for the others; types that
    /// have a text form leave the larger units whole, as in 1501:01, unless days are shown.
    /// </summary>
    [Theory]
    [InlineData(CountDownTimerManager.CountDownType.UseDefault, 90061, "")]
    [InlineData(CountDownTimerManager.CountDownType.TransformToHour, 25, "")]
    [InlineData(CountDownTimerManager.CountDownType.TransformToMinute, 1501, "")]
    [InlineData(CountDownTimerManager.CountDownType.TransformToFormat, 90061, "25:01:01")]
    [InlineData(CountDownTimerManager.CountDownType.TransformToFormatMinute, 90061, "1501:01")]
    [InlineData(CountDownTimerManager.CountDownType.TransformToFormatHoursAndMinute, 90061, "25:01")]
    [InlineData(CountDownTimerManager.CountDownType.TransformBeginDay, 90061, "1:01:01:01")]
    [InlineData(CountDownTimerManager.CountDownType.TransformBeginHour, 90061, "25:01:01")]
    public void A_day_an_hour_a_minute_and_a_second_in_every_form(CountDownTimerManager.CountDownType type, int number, string text)
    {
        (int, string) shown = default;
        Build(timer =>
        {
            timer._CountDownType = type;
            timer.TimerFormat.To(n => shown.Item1 = n);
            timer.TimerStringFormat.To(t => shown.Item2 = t);
        });
        // The fraction is dropped, not rounded, and leaves room for the step without reaching
        // 90060.
        _timer.TimerStart(90061.9);
        _stage.Step();
        Assert.Equal((number, text), shown);

        // Ten years are told in full, too.
        _timer.Restart(315_360_000);
        _stage.Step();
        Assert.Equal(
            type switch
            {
                CountDownTimerManager.CountDownType.TransformToHour => 87_599,
                CountDownTimerManager.CountDownType.TransformToMinute => 5_255_999,
                _ => 315_359_999,
            },
            shown.Item1
        );
    }

    [Fact]
    public void A_label_shows_the_hours_of_the_day_and_a_running_clock_wastes_nothing()
    {
        Label label = null!;
        Build(timer => timer._timerText = label = timer.Owner.Child("Left").Write(""));
        // 26 hours show as 02, because the label leaves out full days. The fraction of 0.95 keeps
        // the steps below within one second, so the measured step has no new text to show.
        _timer.TimerStart(26 * 3600 + 0.95);
        _stage.Step();
        Assert.Equal("02:00:00", label.Text);
        _stage.Run(0.1);
        Assert.Equal(0, Waste.Of(() => _stage.World.Step(0.001)));
    }

    /// <summary>
    /// Whole seconds are compared with the limit: 10.4 passes as 10, while 11 does not. Zero is
    /// passed on just where _stopCall is set; null stands for nothing heard.
    /// </summary>
    [Theory]
    [InlineData(11, false, null)]
    [InlineData(10.4, false, 10)]
    [InlineData(0, false, null)]
    [InlineData(0, true, 0)]
    public void A_condition_lets_only_short_times_through(double time, bool zeroToo, int? passed)
    {
        int? heard = null;
        var condition = new CountDownTimerCondition { _condition = 10, _stopCall = zeroToo };
        condition._OnConditionEvent.To(t => heard = t);
        condition.ConditionEvent(time);
        Assert.Equal(passed, heard);
    }

    [Fact]
    public void A_time_is_told_in_each_unit()
    {
        var (share, told) = (new ShareTimeData(), new List<int>());
        foreach (var unit in (IntEvent[])[share._OnSeconedsFormet, share._OnMinutesFormet, share._OnHoursFormet, share._OnDaysFormet])
            unit.To(told.Add);
        // Each event gets the entire time in its own unit, rounded down, not the remainder beside
        // larger units.
        share.DoShareTime(90_061);
        Assert.Equal([90_061, 1501, 25, 1], told);
    }

    [Fact]
    public void The_next_count_s_length_is_set_in_any_number_and_a_count_can_end_in_silence()
    {
        Build(timer => timer._timerText = timer.Owner.Child("Plate").Write(""));
        _timer.CountDownTimeDouble = 2.75;
        // The three properties are views of one time; the whole-number one drops the fraction.
        Assert.Equal((2.75, 2.75f, 2), (_timer.CountDownTimeDouble, _timer.CountDownTimeFloat, _timer.CountDownTime));
        _timer.CountDownTimeFloat = 1.5f;
        // Play without TimerStart counts from the time set above, 1.5, and so tells 1.
        _timer.Play();
        _stage.Run(0.1);
        _timer.TimerStopWithClose();
        _stage.Run(0.1);
        // What showed the time stays.
        Assert.True(_timer.Owner.Active);
        Assert.Equal("play 1 stop end", string.Join(' ', _heard));

        // To a moment that has passed nothing counts.
        _heard.Clear();
        // The value is a moment, not a length: five seconds ago starts nothing, and nine seconds
        // ahead counts from 9.
        _timer.TimerStart(UTC.GetUtcTimeStamp() - 5);
        Assert.Empty(_heard);
        _timer.TimerStart(UTC.GetUtcTimeStamp() + 9);
        Assert.Equal((9, "play 9"), (_timer.CountDownTime, string.Join(' ', _heard)));
        // The reset ends the running count without an event, so the next start is heard directly
        // after "play 9".
        _timer.TimeReset(0);
        _timer.TimerStart(2.5f);
        Assert.Equal("play 9 play 2", string.Join(' ', _heard));
    }
}
