/*
 * Checks how durations, numbers, moments, languages and errors become text. Assigning a value to a
 * formatter raises an event with the finished text, and _heard collects these in order. The
 * constructor sets the culture to en-US because number formats depend on it, and Dispose puts the
 * former one back.
 */
using System.Globalization;
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SpareTextToolTests : IDisposable
{
    readonly Stage _stage = new();
    readonly CultureInfo _culture = CultureInfo.CurrentCulture;
    readonly List<string> _heard = [];

    public SpareTextToolTests() => CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");

    public void Dispose()
    {
        CultureInfo.CurrentCulture = _culture;
        _stage.Dispose();
    }

    /// <summary>
    /// 90000 s are 25 h, or 1 day and 1 hour: the largest unit is "1天" by days and "25" by hours.
    /// 172800 s, 48 h, are written in full although the largest unit was asked for.
    /// </summary>
    [Theory]
    [InlineData(TimeFormator.TimeFormatorType.TransformToBeginDay, true, 90000, "1天")]
    [InlineData(TimeFormator.TimeFormatorType.TransformToBeginDay, false, 90000, "1:01:00:00")]
    [InlineData(TimeFormator.TimeFormatorType.TransformToBeginDay, true, 3599, "00:59:59")]
    [InlineData(TimeFormator.TimeFormatorType.TransformToBeginHour, true, 3600, "01")]
    [InlineData(TimeFormator.TimeFormatorType.TransformToBeginHour, true, 90000, "25")]
    [InlineData(TimeFormator.TimeFormatorType.TransformToBeginHour, true, 172800, "48:00:00")]
    [InlineData(TimeFormator.TimeFormatorType.TransformToSecond, false, 90000, "")]
    public void A_duration_as_a_text(TimeFormator.TimeFormatorType type, bool onlyLargest, int seconds, string text)
    {
        var formator = new TimeFormator { _Type = type, _OnlyLargestUnit = onlyLargest };
        formator._OnFormatEvent.To(_heard.Add);
        // The added 0.9 must be cut and not rounded, or 3599 would become a full hour.
        formator.Double = seconds + 0.9;
        Assert.Equal([text], _heard);
    }

    [Fact]
    public void A_number_is_written_anew_in_another_format_and_a_moment_in_the_player_s_own_time()
    {
        var formator = new TextFormator { Format = "{0}", Float = 1.5f };
        formator._OnFormat.To(_heard.Add);
        formator.SetStringFormatWithFloat("{0:0.00}x");
        var time = new TimeFormator { _timestampFormat = "{0:yyyy}" };
        time._OnFormatEvent.To(_heard.Add);
        // This moment lies in September 2001, so the year is the same in whatever time zone the
        // test runs.
        time.ConvertTimestampToFormat(1_000_000_000);
        time._Type = TimeFormator.TimeFormatorType.TransformToBeginHour;
        time.Int = 61;
        Assert.Equal(["1.50x", "2001", "00:01:01"], _heard);
        _heard.Clear();
        formator.SetStringFormat("<{0}>");
        formator.Language = SystemLanguage.Thai;
        formator.Error = new() { Code = "204.002", Message = " late" };
        formator.StringComma = "12";
        // Null is written as 0. The format "<{0}>" applies to StringComma, while language and
        // error come out without it.
        formator.StringComma = null;
        Assert.Equal(["Thai", "Code: 204.002, Message late", "<12>", "<0>"], _heard);
    }
}
