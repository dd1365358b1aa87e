using System.Globalization;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class NumberToolTests : IDisposable
{
    readonly Stage _stage = new();
    readonly CultureInfo _culture = CultureInfo.CurrentCulture;

    public NumberToolTests() => CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");

    public void Dispose()
    {
        CultureInfo.CurrentCulture = _culture;
        _stage.Dispose();
    }

    [Fact]
    public void A_picker_stays_between_its_ends()
    {
        NumberAdjustmentTool picker = null!;
        _stage.Show(scene => picker = scene.NumberPicker(0, 0, 200));
        var told = new List<double>();
        picker._OnPassFinalNumEvent.To(told.Add);
        picker.Number = 3;
        picker.Init(new(1, 10, 9));
        Assert.True(picker.Plus.Click());
        Assert.Equal(("10", false, true), (picker.Text.Text, picker.Plus.Usable, picker.Minus.Usable));
        for (var i = 0; i < 3; i++)
            Assert.True(picker.Minus.Click());
        Assert.Equal((true, false), (picker.Plus.Usable, picker.Minus.Usable));
        // Where there is nothing to choose, whoever listens must not keep the last number.
        picker.Init(new(0, 0, 0));
        Assert.Equal((false, false), (picker.Plus.Usable, picker.Minus.Usable));
        Assert.Equal([9, 10, 7, 4, 1, 0], told);
    }

    [Fact]
    public void A_bar_grows_from_what_was_seen_last()
    {
        ProgressBarManager bar = null!;
        _stage.Show(scene =>
            bar = scene.Add(new ProgressBarManager { _progressBar = scene.Bar(Tone.Green, 0, 0, 200), Text = new Label() })
        );
        bar.Show("task", 40, 100);
        _stage.Run(1);
        Assert.Equal((0.4f, "40 / 100"), (bar._progressBar.FillAmount, bar.Text!.Text));
        bar.Show("task", 150, 100);
        Assert.Equal(0.4f, bar._progressBar.FillAmount, 2);
        _stage.Run(1);
        Assert.Equal((1, "100 / 100"), (bar._progressBar.FillAmount, bar.Text.Text));
        bar.Show("task", 10, 100);
        Assert.Equal(0.1f, bar._progressBar.FillAmount);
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
