using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class CounterTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    /// <summary>Twelve frames a count, as heard by a listener who ignores the steps between.</summary>
    T Counter<T, TValue, TEvent>(T counter, bool stepsToo = false)
        where T : Counter<TValue, TEvent>
        where TValue : struct, System.Numerics.INumber<TValue>
        where TEvent : SceneEvent<TValue>, new()
    {
        counter.Duration = 0.2f;
        counter._OnPlayValue.To(v => _heard.Add($"play({v})"));
        counter._OnPlayEffect.To(v => _heard.Add($"effect({v})"));
        counter._OnStop.To(v => _heard.Add($"stop({v})"));
        counter._OnClear.To(v => _heard.Add($"clear({v})"));
        if (stepsToo)
            counter._OnValue.To(v => _heard.Add($"{v}"));
        return _stage.Show(static scene => scene.Child("Item")).Children[0].Add(counter);
    }

    DoubleCounter Money(double from = 0)
    {
        var counter = Counter<DoubleCounter, double, DoubleEvent>(new DoubleCounter());
        counter.Value = from;
        return counter;
    }

    void AssertHeard(string expected)
    {
        Assert.Equal(expected, string.Join(' ', _heard));
        _heard.Clear();
    }

    [Fact]
    public void It_counts_evenly_and_ends_exactly()
    {
        var money = Money(100);
        money.EffectType = 7;
        money.Play(300.7);
        Assert.Equal(100, money.GetCurrentValue());
        _stage.Run(0.1);
        Assert.InRange(money.GetCurrentValue(), 199, 202);
        _stage.Run(0.1);
        Assert.Equal(300.7, money.GetCurrentValue());
        AssertHeard("play(200.7) effect(7) stop(300.7)");
        money.PlaySub(400);
        _stage.Run(0.3);
        AssertHeard("effect(0) stop(0)");
    }

    [Theory]
    [InlineData("read", "stop(50)", 50)]
    [InlineData("play", "stop(50) play(20) effect(0) stop(70)", 70)]
    [InlineData("add", "play(5) effect(0) stop(50) stop(55)", 55)]
    [InlineData("sub", "stop(50) stop(0)", 0)]
    [InlineData("clear", "stop(50) clear(50)", 0)]
    [InlineData("skip", "stop(50)", 50)]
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
                money.AddValue(5);
                break;
            case "sub":
                money.SubValue(80);
                break;
            case "clear":
                money.Clear();
                break;
            case "skip":
                money.Skip = true;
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

    [Fact]
    public void Without_a_jump_it_stays_where_it_was_stopped_and_hidden_it_needs_no_time()
    {
        var money = Money();
        money._JumpDestination = false;
        money.Play(50);
        _stage.Run(0.1);
        Assert.InRange(money.Value, 24, 26);
        money.Owner.Active = false;
        _heard.Clear();
        money.Play(80);
        money.Clear();
        money.Clear();
        money.Stop();
        AssertHeard($"play({80 - 25:0}) effect(0) clear(80)");
    }

    [Fact]
    public void Whole_numbers_round_halves_to_even_and_can_go_one_by_one()
    {
        var count = Counter<IntCounter, int, IntEvent>(new IntCounter(), stepsToo: true);
        count._OnPlusValueAudio.To(() => _heard.Add("up"));
        count._OnMinusValueAudio.To(() => _heard.Add("down"));
        count.Value = 2;
        _heard.Clear();
        count.IsAverage = true;
        count.Play(4);
        _stage.Run(0.1);
        AssertHeard("play(2) effect(0) up 3");
        _stage.Run(0.4);
        AssertHeard("up 4 4 stop(4)");

        count.Duration = 2 / 60f;
        count.Play(1);
        _stage.Run(0.1);
        AssertHeard("effect(0) 4 down 2 down 1 stop(1)");
    }
}
