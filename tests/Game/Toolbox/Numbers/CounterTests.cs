/*
 * Checks counters that move a shown number to its target over time, for double, int and float.
 * Money builds the usual counter and writes its stop events into _heard, which AssertHeard
 * compares in order and then empties. GetCurrentValue reads the number as it is shown at the
 * moment, whereas reading Value settles a running count first, so the two are not interchangeable
 * in these tests.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class CounterTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    /// <summary>Twelve frames a count.</summary>
    DoubleCounter Money(double from = 0)
    {
        var counter = _stage.Show(static scene => scene.Child("Item")).Children[0].Add(new DoubleCounter { Duration = 0.2f, Value = from });
        counter._OnStop.To(v => _heard.Add($"stop({v})"));
        return counter;
    }

    void AssertHeard(string expected)
    {
        Assert.Equal(expected, string.Join(' ', _heard));
        _heard.Clear();
    }

    /// <summary>
    /// Halfway from 100 to 300.7 lies 200.35. At the end the target must be met exactly, without a
    /// remainder from adding up steps.
    /// </summary>
    [Fact]
    public void It_counts_evenly_and_ends_exactly()
    {
        var money = Money(100);
        money.Play(300.7);
        Assert.Equal(100, money.GetCurrentValue());
        _stage.Run(0.1);
        Assert.InRange(money.GetCurrentValue(), 199, 202);
        _stage.Run(0.1);
        Assert.Equal(300.7, money.GetCurrentValue());
        AssertHeard("stop(300.7)");
    }

    /// <summary>At a spin's end its whole win is told once more.</summary>
    [Fact]
    public void A_count_that_leads_there_already_goes_on()
    {
        var money = Money();
        // The count waits 0.1 seconds and then runs for 0.2, so after 0.2 it is near 25. PlayOn
        // with the same target leaves it alone; a restart without the wait would already show 50.
        // A different target, 70, first completes the old count, hence stop(50).
        money.PlayAdd(50, 0.1);
        money.PlayOn(50);
        _stage.Run(0.2);
        Assert.InRange(money.GetCurrentValue(), 20, 30);
        money.PlayOn(70);
        AssertHeard("stop(50)");
    }

    /// <summary>
    /// The count from 0 to 50 is interrupted at about 25, and each way of interrupting must first
    /// tell stop(50). That is why adding 5 gives 55 and not 30. PlayUp to the smaller 20 sets the
    /// number without a count and without a second stop.
    /// </summary>
    [Theory]
    [InlineData("read", "stop(50)", 50)]
    [InlineData("play", "stop(50) stop(70)", 70)]
    [InlineData("add", "stop(50) stop(55)", 55)]
    [InlineData("up", "stop(50)", 20)]
    [InlineData("hide", "stop(50)", 50)]
    public void Whatever_comes_between_the_running_count_gets_there_first(string between, string heard, double value)
    {
        var money = Money();
        money.Play(50);
        _stage.Run(0.1);
        _heard.Clear();
        switch (between)
        {
            case "play":
                money.Play(70);
                break;
            case "add":
                money.PlayAdd(5);
                break;
            case "up":
                money.PlayUp(20);
                break;
            case "hide":
                (money.Owner.Active, money.Owner.Active) = (false, true);
                break;
            default:
                _ = money.Value;
                break;
        }

        _stage.Run(0.3);
        Assert.Equal(value, money.Value);
        AssertHeard(heard);
    }

    /// <summary>
    /// About 25 is shown when 40 is asked for, yet 40 is below the target of 50 and therefore
    /// counts as a fall, which PlayUp does not animate.
    /// </summary>
    [Fact]
    public void What_is_spent_in_the_middle_of_a_count_is_gone_at_once()
    {
        var money = Money();
        money.PlayUp(50);
        _stage.Run(0.1);
        money.PlayUp(40);
        Assert.Equal(40, money.GetCurrentValue());
    }

    /// <summary>
    /// Each win is counted within 0.2 seconds and stays readable until the clearing at 0.5. The
    /// second PlayAdd comes before that moment and still shows 70, not 120, so a pending clear
    /// takes effect before anything is added.
    /// </summary>
    [Fact]
    public void A_cleared_number_can_be_read_for_a_moment_and_adds_nothing_to_the_next()
    {
        var money = Money();
        foreach (var win in (int[])[50, 70])
        {
            money.PlayAdd(win);
            money.Clear(0.5);
            _stage.Run(0.3);
            Assert.Equal(win, money.GetCurrentValue());
        }

        _stage.Run(0.3);
        Assert.Equal(0, money.GetCurrentValue());
    }

    [Fact]
    public void Hidden_it_needs_no_time()
    {
        var money = Money();
        money.Owner.Active = false;
        money.Play(80);
        Assert.Equal(80, money.GetCurrentValue());
    }

    /// <summary>
    /// The count takes two frames, and the middle between 4 and 1 is 2.5. Rounding to even shows 2,
    /// where rounding away from zero would show 3. The listener also hears the starting value.
    /// </summary>
    [Fact]
    public void Whole_numbers_round_halves_to_even()
    {
        var (count, seen) = (new IntCounter { Duration = 2 / 60f, Value = 4 }, new List<int>());
        _stage.Show(scene => scene.Add(count));
        count._OnValue.To(seen.Add);
        count.Play(1);
        _stage.Run(0.1);
        Assert.Equal([4, 2, 1], seen);
    }

    [Fact]
    public void It_tells_what_comes_and_what_was_there()
    {
        var money = Money(3);
        money._OnPlayValue.To(v => _heard.Add($"play({v})"));
        money._OnPlayEffect.To(v => _heard.Add($"effect({v})"));
        money._OnClear.To(v => _heard.Add($"clear({v})"));
        // The effect type serves one play: the first addition tells 7, the next one 0. AddValue
        // announces itself before the running count is settled, so stop(8) comes after its events
        // and is followed by stop(10).
        money.EffectType = 7;
        money.PlayAdd(5);
        money.AddValue(2);
        AssertHeard("play(5) effect(7) play(2) effect(0) stop(8) stop(10)");
        // Subtracting 20 from 10 ends at 0, not below. Skip is set after the play, since a wish
        // set earlier is dropped when a new count starts.
        money.PlaySub(20);
        money.Skip = true;
        _stage.Step();
        AssertHeard("effect(0) stop(0)");
        // The number is 0 already, so there is nothing to clear and no clear event. Later, with 6
        // in it, the event carries the value that was removed.
        money.Clear();
        money.SubValue(4);
        AssertHeard("stop(0)");
        money.Value = 6;
        money.Clear();
        AssertHeard("clear(6)");
        money.Value = 6;
        money.PlayValueToZero();
        money.Skip = true;
        _stage.Step();
        AssertHeard("effect(0) stop(0)");
    }

    /// <summary>Who taps a great win away sees the next one counted again.</summary>
    [Fact]
    public void A_count_is_not_skipped_for_the_last_one()
    {
        var money = Money();
        money.Skip = true;
        money.Play(50);
        _stage.Run(0.1);
        Assert.InRange(money.GetCurrentValue(), 20, 30);
    }

    /// <summary>
    /// With _JumpDestination off, reading Value halts the count near 25 instead of completing it to
    /// 50.
    /// </summary>
    [Fact]
    public void Without_a_jump_it_stays_where_it_was_stopped()
    {
        var money = Money();
        money._JumpDestination = false;
        money.Play(50);
        _stage.Run(0.1);
        Assert.InRange(money.Value, 24, 26);
    }

    [Fact]
    public void Whole_numbers_can_be_counted_one_by_one()
    {
        var count = _stage.Show(static scene => scene.Child("Item")).Children[0].Add(new IntCounter { Duration = 0.2f, Value = 2 });
        count._OnPlusValueAudio.To(() => _heard.Add("up"));
        count._OnMinusValueAudio.To(() => _heard.Add("down"));
        count._OnStop.To(v => _heard.Add($"stop({v})"));
        // In this mode the number moves by whole steps. The first is taken within Play, so 3 is
        // shown before any frame has passed, and each step raises the sound event of its
        // direction.
        count.IsAverage = true;
        count.Play(4);
        Assert.Equal(3, count.GetCurrentValue());
        _stage.Run(0.3);
        AssertHeard("up up");
        _stage.Run(0.2);
        AssertHeard("stop(4)");
        count.SubValue(1);
        AssertHeard("down stop(3)");

        // A count that was cut short has not used up the wish.
        count.IsAverage = true;
        count.Play(9);
        count.Stop();
        Assert.True(count.IsAverage);
        count.Play(10);
        _stage.Run(0.3);
        Assert.False(count.IsAverage);
    }

    /// <summary>
    /// Halfway from 1 to 2.5 lies 1.75. The subtraction settles 2.5 first, and taking 4 from it
    /// stops at 0.
    /// </summary>
    [Fact]
    public void Broken_numbers_of_less_precision_count_the_same_way()
    {
        var speed = _stage.Show(static scene => scene.Child("Item")).Children[0].Add(new FloatCounter { Duration = 0.2f, Value = 1 });
        speed._OnStop.To(value => _heard.Add($"{value}"));
        speed.Play(2.5f);
        _stage.Run(0.1);
        Assert.InRange(speed.GetCurrentValue(), 1.7f, 1.8f);
        speed.PlaySub(4);
        _stage.Run(0.3);
        AssertHeard("2.5 0");
    }
}
