/*
 * Checks the tools that shorten, compare, multiply and pick numbers, the progress bars and sliders
 * that show them, and the ratios of the rooms. Tools without a place in a scene are used directly,
 * the others are put on the Stage and moved on with Run. Their events write into _heard, which
 * AssertHeard compares as one line and empties. Because the texts contain separators, the culture
 * is fixed for the duration of a test and given back in Dispose.
 */
using System.Globalization;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class NumberToolTests : IDisposable
{
    readonly Stage _stage = new();
    /// <summary>
    /// Field initializers run before the constructor's body, so this keeps the culture that was set
    /// before the test changed it.
    /// </summary>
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

    /// <summary>
    /// The unit is chosen before rounding: 999,999 becomes 999.999 thousand and then 1,000K, not
    /// 1M. Numbers below a thousand are not shortened, and neither is -5000, which just gets its
    /// separator.
    /// </summary>
    [Theory]
    [InlineData(999, "N0", "999")]
    [InlineData(1600, "N0", "2K")]
    [InlineData(1600, "N1", "1.6K")]
    [InlineData(999_999, "N0", "1,000K")]
    [InlineData(2_500_000, "N1", "2.5M")]
    [InlineData(-5000, "N0", "-5,000")]
    public void Large_numbers_are_shortened(double value, string format, string text) =>
        Assert.Equal(text, SpecificDigitalConverter.Abbreviate(value, format));

    /// <summary>
    /// With both ends in force, 10 and 20 belong to the range. Where one end is ignored, the other
    /// no longer includes its own number: without a maximum 10 is left out, without a minimum 20
    /// is. If both are ignored, the result is that of ignoring the minimum.
    /// </summary>
    [Theory]
    [InlineData(false, false, "10 15 20")]
    [InlineData(false, true, "15 20 25")]
    [InlineData(true, false, "5 10 15")]
    [InlineData(true, true, "5 10 15")]
    public void A_range_tells_of_the_numbers_in_it(bool ignoreMin, bool ignoreMax, string inside)
    {
        var converter = new SpecificDigitalConverter { _convertConditions = [new() { Max = 1 }] };
        converter._convertConditions[0].OnLayout.To(v => _heard.Add($"{v}"));
        var ranges = new ConvertConditionEvent();
        ranges.To(converter, static (c, range) => c.ChangeConvertCondition(0, range));
        ranges.Raise(
            new()
            {
                Min = 10,
                Max = 20,
                IgnoreMin = ignoreMin,
                IgnoreMax = ignoreMax,
            }
        );
        // There is a single condition, so index 5 reaches none. The call must neither throw nor
        // disturb the range at index 0.
        converter.ChangeConvertCondition(5, default);
        foreach (var number in (int[])[5, 10, 15])
            converter.CheckCondition(number);
        foreach (var number in (float[])[20, 25])
            converter.CheckCondition(number);
        AssertHeard(inside);
    }

    /// <summary>
    /// The kit is read as least, most and start: 1, 10 and 9. In steps of 3 the picker would go
    /// from 9 to 12 but is held at 10, then falls to 7, 4 and 1. The button that leads beyond an
    /// end becomes unusable there. Each new number is passed on, the starting one included.
    /// </summary>
    [Fact]
    public void A_picker_stays_between_its_ends()
    {
        NumberAdjustmentTool picker = null!;
        _stage.Show(scene => picker = scene.NumberPicker(0, 0, 200));
        var told = new List<double>();
        picker._ShowNumberOverEvent[0].To(() => _heard.Add("top"));
        picker._ShowNumberOverEvent[1].To(() => _heard.Add("foot"));
        picker._OnValueZeroEvent.To(() => _heard.Add("none"));
        picker._OnPassFinalNumEvent.To(told.Add);
        picker.Number = 3;
        var kits = new NumberKitEvent();
        kits.To(picker, static (p, kit) => p.Init(kit));
        kits.Raise(new(1, 10, 9));
        Assert.True(picker.Plus.Click());
        Assert.Equal(("10", 10, false, true), (picker.Text.Text, picker.FinalNumInt, picker.Plus.Usable, picker.Minus.Usable));
        for (var i = 0; i < 3; i++)
            Assert.True(picker.Minus.Click());
        Assert.Equal((true, false), (picker.Plus.Usable, picker.Minus.Usable));
        picker.TestFunction();
        Assert.Equal((false, false), (picker.Plus.Usable, picker.Minus.Usable));
        Assert.Equal([9, 10, 7, 4, 1], told);
        AssertHeard("top foot none");

        // Fewer than the least that can be chosen.
        picker.Init(new(2, 0, 2));
        // The most, 0, lies below the least, 2. The picker then offers 0, locks both buttons and
        // raises the zero event.
        Assert.Equal((false, false, 0), (picker.Plus.Usable, picker.Minus.Usable, picker.FinalNumInt));
        AssertHeard("none");
    }

    [Fact]
    public void A_bar_grows_from_what_was_seen_last()
    {
        ProgressBarManager bar = null!;
        _stage.Show(scene =>
            bar = scene.Child("Bar").Add(new ProgressBarManager { _progressBar = scene.Bar(Tone.Green, 0, 0, 200), Text = new Label() })
        );
        bar.Show("task", 40, 100);
        _stage.Run(1);
        Assert.Equal((0.4f, "40 / 100"), (bar._progressBar.FillAmount, bar.Text!.Text));
        // The bar starts from the 0.4 it showed before and grows to full. The excess over 100
        // appears neither in the fill nor in the text. A smaller value, as the 10 below, is shown
        // at once without movement.
        bar.Show("task", 150, 100);
        Assert.Equal(0.4f, bar._progressBar.FillAmount, 2);
        _stage.Run(1);
        Assert.Equal((1, "100 / 100"), (bar._progressBar.FillAmount, bar.Text.Text));
        bar.Show("task", 10, 100);
        Assert.Equal(0.1f, bar._progressBar.FillAmount);

        // Out of sight it is there at once, and grows when somebody looks.
        bar.Owner.Active = false;
        bar.Show("task", 60, 100);
        Assert.Equal(0.6f, bar._progressBar.FillAmount);
        bar.Owner.Active = true;
        // While hidden the bar jumped to 0.6, but that was not seen. It therefore starts again
        // from 0.1, the last fill that was visible.
        bar.Show("task", 60, 100);
        Assert.Equal(0.1f, bar._progressBar.FillAmount, 2);
    }

    /// <summary>
    /// Builds a bar that takes half a second and records three events: full before the end is
    /// reached, after once it is, and stop with the target.
    /// </summary>
    ProgressBarManager Bar(double max, double value)
    {
        ProgressBarManager bar = null!;
        _stage.Show(scene =>
            bar = scene.Add(new ProgressBarManager { _progressBar = scene.Bar(Tone.Green, 0, 0, 200), _PlayDuration = 0.5f })
        );
        bar._OnBeforeFullSingle.To(v => _heard.Add($"full({v})"));
        bar._OnAfterFullInt.To(v => _heard.Add($"after({v})"));
        bar._OnStopDouble.To(v => _heard.Add($"stop({v})"));
        (bar.MaxValue, bar.CurrentValue) = (max, value);
        return bar;
    }

    /// <summary>
    /// The stop event tells the target as it was asked for, while the bar's value is held at its
    /// maximum: a target of 10.5 stops at 10. A target below the present value, 30 after 80, makes
    /// the bar run up to full and stay at 100. The 0.65 seconds in total cover the duration of 0.5.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 10.5, "full(10) after(10) stop(10.5)", 10)]
    [InlineData(10, 0, 5, "stop(5)", 5)]
    [InlineData(100, 80, 30, "full(100) after(100) stop(30)", 100)]
    [InlineData(10, 5, 5, "stop(5)", 5)]
    public void A_bar_fills_in_its_time(double max, double from, double to, string heard, double value)
    {
        var bar = Bar(max, from);
        bar.ProgressBarProcessing();
        bar.SetValuePlay(to);
        _stage.Run(0.3);
        Assert.InRange(bar.CurrentValue, from, value);
        _stage.Run(0.35);
        Assert.Equal((value, (float)(value / max)), (bar.CurrentValue, bar._progressBar.FillAmount));
        AssertHeard(heard);
    }

    [Fact]
    public void A_bar_falls_to_its_target_and_not_beyond()
    {
        var bar = Bar(1, 0);
        var least = double.MaxValue;
        // Keeps the lowest value seen during the play. It would stay at double.MaxValue if _OnPlay
        // were never raised, so the 0 proves both that it was raised and that the bar did not pass
        // below zero.
        bar._OnPlay.To(() => least = Math.Min(least, bar.CurrentValue));
        bar.TestDecreaseToZero();
        _stage.Run(0.7);
        Assert.Equal((0, 0), (least, bar.CurrentValue));
        AssertHeard("stop(0)");

        // Whoever steers the bar finds his mark again, and each number in the form that he has.
        (bar.IsAverage, bar.MaxValueDouble) = (true, 2.5);
        Assert.Equal((true, 2.5, 2), (bar.IsAverage, bar.MaxValue, bar.MaxValueInt));
    }

    /// <summary>
    /// The target of 55 is five rounds of 10 and a rest of 5. So full and after come five times,
    /// twice in the first 0.3 seconds and three times later, and the bar ends at 5.
    /// </summary>
    [Fact]
    public void More_than_a_bar_holds_goes_around_and_what_can_not_move_ends()
    {
        var bar = Bar(1, 0);
        bar.PlaySpeed = 8;
        bar.TestCodeForFullContinue();
        _stage.Run(0.3);
        AssertHeard("full(10) after(10) full(10) after(10)");
        _stage.Run(0.6);
        Assert.Equal(5, bar.CurrentValue, 3);
        AssertHeard("full(10) after(10) full(10) after(10) full(10) after(10) stop(55)");
        // A bar with a maximum of 0 has no way to go. The play must end with its stop event
        // instead of going around forever.
        bar.MaxValue = 0;
        bar.AddValuePlay(5);
        _stage.Run(0.2);
        AssertHeard("stop(5)");

        bar.UpdateBarInfo(10);
        bar.PlaySpeed = 40;
        // 25 makes two rounds of 10 and a rest of 5. Here after carries 0, and full is not raised.
        bar.AverageSpeedPlay(25);
        _stage.Run(1);
        Assert.Equal(5, bar.CurrentValue, 3);
        AssertHeard("after(0) after(0) stop(5)");
    }

    /// <summary>
    /// Each slider covers the stretch from the previous target to its own, so 5 gives 5, 10 and 30.
    /// A value that meets a target exactly puts the head on the next slider, as 30 does, while at
    /// 60 it stays on the last one.
    /// </summary>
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
    public void Rooms_have_their_ratio_and_labels_are_told_of_it_hidden_ones_too()
    {
        _stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(
                new GameRatioProxy { _RatioParameter = new() { GameMachineRatioParameterInfo = [new("1001", [new(1, 5)], "{0:N2}")] } }
            );
            var label = scene.Child("Label");
            label.Active = false;
            foreach (var ratio in (PlayerRatio[])[new() { IsInit = true }, new() { InitialByBetLevel = 2 }])
                label.Add(ratio)._OnRatioEvent.To(_heard.Add);
        });
        var proxy = GameRatioProxy.Instance;
        // The bet level has to be known before Initialize, which tells the labels their ratios
        // right away: 10 of room1 and 100 of room2. The inactive label is reached as well.
        PlayerProxy.Instance.BetLevel = 1;
        var told = new GameRatioDataEvent();
        told.To(proxy, static (p, ratios) => p.Initialize(ratios));
        told.Raise(new() { Ratios = [new() { key = "room1", ratio = 10 }, new() { key = "room2", ratio = 100 }] });
        AssertHeard("10 100");
        Assert.Equal(1, proxy.GetRatio(3));
        // From here the machine's own table is used. It knows room 1 with a ratio of 5; for room 2
        // it does not fall back to the general 100 but gives 1 and logs an error, as the unknown
        // room 3 did before.
        PlayerProxy.Instance._PlayerMachineInfo.GameId = "1001";
        Assert.Equal((5, 1, "{0:N2}"), (proxy.GetRatio(1), proxy.GetRatio(2), proxy.GetRatioFormat()));
        var format = new AssetRatioText();
        format._OnRatioFormatEvent.To(_heard.Add);
        // The step of 5 asks for the rooms 0 and 5, whose formats differ in their decimals.
        for (var room = 0; room < 6; room += 5)
            format.Initialize(room);
        AssertHeard("{0:N0} {0:N1}");
        Assert.Equal(["[Error] GameRatioProxy GetRatio room = 3", "[Error] GameRatioProxy GetRatio room = 2"], _stage.Errors);
    }

    /// <summary>
    /// A match passes on _targetString, here yes, and a mismatch the value that was checked. The
    /// offset of 1 is added to the target, so 4 becomes 5 and -1 becomes 0.
    /// </summary>
    [Fact]
    public void Numbers_and_texts_are_compared_with_what_the_scene_has_set()
    {
        var check = new SpecificDigitalConverter
        {
            _targetNumberOffset = 1,
            _checkString = "win",
            _targetString = "yes",
            _abbreviateFormat = "N1",
        };
        check._comfirmNumber.To(_heard.Add);
        check._comfirmString.To(_heard.Add);
        check._notComfirmNumber.To(number => _heard.Add($"not({number})"));
        check._notComfirmString.To(text => _heard.Add($"not({text})"));
        check._OnAbbreviateNumber.To(_heard.Add);
        check.SetTargetNumber(4f);
        check.CheckNumberEqualTargetNumber(5);
        check.CheckNumberIsZero(4.0);
        check.SetTargetNumber(-1);
        check.CheckNumberIsZero(0);
        AssertHeard("yes not(4) yes");
        check.SetTargetNumber(4);
        // The comparison is strict against 4 plus 1: 4 is less, 5 is not. A failed comparison of
        // this kind tells nothing, unlike the checks above.
        check.CheckLessTargetNumber(4);
        check.CheckLessTargetNumber(5);
        AssertHeard("yes");
        // Case matters for the text that is looked for. Null and the empty string both count as
        // empty, a single space does not.
        foreach (var text in (string[])["win", "Win"])
            check.CheckStringIsTargetString(text);
        foreach (var text in (string?[])[null, "", " "])
            check.CheckStringIsEmpty(text);
        AssertHeard("yes not(Win) yes yes not( )");
        check.ConvertAbbreviateNumber(1600f);
        check.ConvertAbbreviateNumber(2_500_000);
        AssertHeard("1.6K 2.5M");
    }

    /// <summary>
    /// A value is multiplied when it is set: 10 by 2.5, 0.5 by 3, then 3 by 0.5. Changing the
    /// factor raises no event and does not recompute the previous value.
    /// </summary>
    [Fact]
    public void A_factor_counts_for_what_comes_after_it()
    {
        var factor = new MultipleCalculator { Multiple = 2.5 };
        factor._OnValue.To(value => _heard.Add($"{value}"));
        factor.Int = 10;
        factor.MultipleInt = 3;
        factor.Float = 0.5f;
        factor.MultipleFloat = 0.5f;
        factor.Double = 3;
        AssertHeard("25 1.5 1.5");
    }

    [Fact]
    public void A_bar_tells_its_numbers_and_shows_others_without_keeping_them()
    {
        var bar = Bar(1, 0);
        bar._OnMaxValueWithInt.To(max => _heard.Add($"max({max})"));
        bar._OnCurrentValueWithInt.Add(value => _heard.Add($"now({value})"));
        bar.MaxValueInt = 200;
        bar.NextMaxValueInt = 300;
        bar.SetNewNextMaxValue();
        // The fill becomes 50 of 200, a quarter, while the stored value remains 0 and no value
        // event is raised. The announced next maximum of 300 does not replace the 200 yet.
        // SetValueDirectly without a number paints the stored value again.
        bar.SetPercentValueDirectly(50);
        Assert.Equal((200, 0.25f, 0), (bar.MaxValueDouble, bar._progressBar.FillAmount, bar.CurrentValueInt));
        Assert.Equal((200, 300), (bar.MaxValueInt, bar.NextMaxValueInt));
        bar.SetValueDirectly(100);
        Assert.Equal(0.5f, bar._progressBar.FillAmount);
        bar.SetValueDirectly();
        Assert.Equal(0, bar._progressBar.FillAmount);
        // Listeners for whole numbers hear 2 for the stored 2.5.
        bar.AddCurValue(2.5);
        bar.CurrentValueInt = 7;
        bar.ResetCurrentValue();
        AssertHeard("max(200) max(300) now(2) now(7) now(0)");

        // Whoever follows the value hears of it at each step, evenly.
        bar._OnCurrentValueWithInt.RemoveAll();
        var steps = new List<float>();
        bar._OnCurrentValueWithSingle.Add(steps.Add);
        bar.SetDecreseShow();
        bar.SetAddShow();
        // Sets a maximum of 10 and aims at 10.5, so the steps run from 0 to 10 and the stop tells
        // 10.5. The middle entry lies near 5 only if the bar moves evenly.
        bar.TestCodeForFullStop();
        _stage.Run(0.7);
        AssertHeard("max(10) full(10) after(10) stop(10.5)");
        Assert.Equal((0, 10), (steps[0], steps[^1]));
        Assert.InRange(steps[steps.Count / 2], 4.5f, 5.5f);
    }
}
