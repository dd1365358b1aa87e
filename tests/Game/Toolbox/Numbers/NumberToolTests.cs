using System.Globalization;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class NumberToolTests : IDisposable
{
    readonly Stage _stage = new();
    readonly CultureInfo _culture = CultureInfo.CurrentCulture;
    readonly List<string> _heard = [];

    public NumberToolTests() => CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");

    public void Dispose()
    {
        CultureInfo.CurrentCulture = _culture;
        _stage.Dispose();
    }

    void AssertHeard(string expected)
    {
        Assert.Equal(expected, string.Join(' ', _heard));
        _heard.Clear();
    }

    [Theory]
    [InlineData(999, "N0", "999")]
    [InlineData(1600, "N0", "2K")]
    [InlineData(1600, "N1", "1.6K")]
    [InlineData(999_999, "N0", "1,000K")]
    [InlineData(2_500_000, "N1", "2.5M")]
    [InlineData(-5000, "N0", "-5,000")]
    public void Large_numbers_are_shortened(double value, string format, string text) =>
        Assert.Equal(text, SpecificDigitalConverter.Abbreviate(value, format));

    [Theory]
    [InlineData(false, false, "10 15 20")]
    [InlineData(false, true, "15 20 25")]
    [InlineData(true, false, "5 10 15")]
    [InlineData(true, true, "5 10 15")]
    public void A_range_tells_of_the_numbers_in_it(bool ignoreMin, bool ignoreMax, string inside)
    {
        var converter = new SpecificDigitalConverter { _convertConditions = [new() { Max = 1 }] };
        converter._convertConditions[0].OnLayout.To(v => _heard.Add($"{v}"));
        converter.ChangeConvertCondition(
            0,
            new ConvertCondition
            {
                Min = 10,
                Max = 20,
                IgnoreMin = ignoreMin,
                IgnoreMax = ignoreMax,
            }
        );
        converter.ChangeConvertCondition(5, default);
        for (var i = 5; i <= 25; i += 5)
            converter.CheckCondition(i);
        AssertHeard(inside);
    }

    [Fact]
    public void A_picker_stays_between_its_ends()
    {
        var (plus, minus) = (new Button(), new Button());
        _stage.Show(scene =>
        {
            scene.Child("+").Add(plus);
            scene.Child("-").Add(minus);
        });
        var picker = new NumberAdjustmentTool { Number = 3, _methodButtonStatus = [plus, minus] };
        picker._OnPassFinalNumEvent.To(v => _heard.Add($"{v}"));
        picker._ShowNumberOverEvent[0].To(() => _heard.Add("top"));
        picker._ShowNumberOverEvent[1].To(() => _heard.Add("foot"));
        picker._OnValueZeroEvent.To(() => _heard.Add("none"));

        picker.Init(
            new NumberKit
            {
                Min = 1,
                Max = 10,
                Current = 9,
            }
        );
        picker.GetMethodType("+");
        Assert.Equal((false, true), (plus.Usable, minus.Usable));
        picker.GetMethodType("-");
        Assert.Equal((true, true), (plus.Usable, minus.Usable));
        picker.GetFinalNum("-", 50);
        Assert.Equal((true, false), (plus.Usable, minus.Usable));
        AssertHeard("9 top 10 7 foot 1");
        picker.Init(new NumberKit());
        Assert.Equal((false, false), (plus.Usable, minus.Usable));
        AssertHeard("none");
    }

    ProgressBarManager Bar(float max, float value, Image? image = null)
    {
        var bar = new ProgressBarManager { _PlayDuration = 0.5f };
        bar._OnBeforeFullSingle.To(v => _heard.Add($"full({v})"));
        bar._OnAfterFullInt.To(v => _heard.Add($"after({v})"));
        bar._OnStopDouble.To(v => _heard.Add($"stop({v})"));
        var item = _stage.Show(static scene => scene.Child("Bar").At(0, 0, 200, 10)).Children[0];
        if (image is not null)
            bar._progressBar = item.Add(image).Owner;
        item.Add(bar);
        (bar.MaxValue, bar.CurrentValue) = (max, value);
        return bar;
    }

    [Theory]
    [InlineData(10, 0, 10.5f, "full(10) after(10) stop(10.5)", 10)]
    [InlineData(10, 0, 5, "stop(5)", 5)]
    [InlineData(100, 80, 30, "full(100) after(100) stop(30)", 100)]
    [InlineData(10, 5, 5, "stop(5)", 5)]
    public void A_bar_fills_in_its_time(float max, float from, float to, string heard, float value)
    {
        var image = new Image();
        var bar = Bar(max, from, image);
        bar.SetValueDirectly();
        bar.SetValuePlay(to);
        _stage.Run(0.3);
        Assert.InRange(image.FillAmount, Math.Min(from, value) / max - 0.01f, Math.Max(from, value) / max);
        _stage.Run(0.35);
        Assert.Equal(value, bar.CurrentValue);
        Assert.Equal(value / max, image.FillAmount, 3);
        AssertHeard(heard);
    }

    [Fact]
    public void A_bar_falls_to_its_target_and_not_beyond()
    {
        var bar = Bar(1000, 853);
        bar.SetDecreseShow();
        var least = float.MaxValue;
        bar._OnPlay.To(() => least = Math.Min(least, bar.CurrentValue));
        bar.SetValuePlay(0);
        _stage.Run(0.7);
        Assert.Equal((0, 0), (least, bar.CurrentValue));
        AssertHeard("stop(0)");
    }

    [Fact]
    public void More_than_a_bar_holds_goes_around_and_what_can_not_move_ends()
    {
        var bar = Bar(10, 0);
        bar.PlaySpeed = 4;
        bar.AddValuePlay(25);
        _stage.Run(0.6);
        AssertHeard("full(10) after(10) full(10) after(10)");
        _stage.Run(0.2);
        Assert.Equal(5, bar.CurrentValue, 3);
        AssertHeard("stop(25)");
        bar.MaxValue = 0;
        bar.AddValuePlay(5);
        _stage.Run(0.2);
        AssertHeard("stop(5)");

        bar.UpdateBarInfo(10);
        bar.PlaySpeed = 40;
        bar.AverageSpeedPlay(25);
        _stage.Run(1);
        Assert.Equal(5, bar.CurrentValue, 3);
        AssertHeard("after(0) after(0) stop(5)");
        bar.UpdateBarInfo(10);
        bar.AverageSpeedPlay(20);
        _stage.Run(1);
        AssertHeard("after(0) after(0) stop(0)");
    }

    [Theory]
    [InlineData(5, 0)]
    [InlineData(30, 2)]
    [InlineData(60, 2)]
    public void A_chain_of_sliders_marks_where_the_value_is(int value, int head)
    {
        var chain = new MultiSliderBarController();
        _stage.Show(scene =>
        {
            for (var i = 0; i < 3; i++)
            {
                chain._sliders = [.. chain._sliders, scene.Slider(Tone.Green, 0, i * 50, 200)];
                chain._headObjs = [.. chain._headObjs, scene.Child("Head")];
            }
        });
        chain.SetTargetValues([10, 30, 60]);
        chain.SetCurrentValue(value);
        Assert.Equal([head], Enumerable.Range(0, 3).Where(i => chain._headObjs[i].Active));
        Assert.Equal([Math.Min(value, 10), Math.Clamp(value, 10, 30), Math.Clamp(value, 30, 60)], chain._sliders.Select(s => (int)s.Value));
    }

    [Fact]
    public void Rooms_have_their_ratio_and_some_games_their_own()
    {
        _stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new GameRatioProxy { _RatioParameter = new() { GameMachineRatioParameterInfo = [new("1001", [new(1, 5)])] } });
        });
        var proxy = GameRatioProxy.Instance;
        PlayerProxy.Instance.BetLevel = 1;
        proxy.Initialize(new GameRatioData { Ratios = [new() { key = "room1", ratio = 10 }, new() { key = "room2", ratio = 100 }] });
        Assert.Equal((10, 100, 1), (proxy.GetRatio(1), proxy.GetRatio(2), proxy.GetRatio(3)));
        PlayerProxy.Instance._PlayerMachineInfo.GameId = "1001";
        Assert.Equal((5, 1), (proxy.GetRatio(1), proxy.GetRatio(2)));
        Assert.Equal(["[Error] GameRatioProxy GetRatio room = 3", "[Error] GameRatioProxy GetRatio room = 2"], _stage.Errors);
    }
}
