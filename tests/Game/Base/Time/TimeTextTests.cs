/*
 * Checks the components that put a span of time into words: a full duration, a brief one, how long
 * ago something was, and what remains. The constructor adds a SystemProxy set to English, since
 * the unit words follow the language. Results are collected through the components' events and
 * compared as text.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class TimeTextTests : IDisposable
{
    readonly Stage _stage = new();

    public TimeTextTests() => _stage.Show(static scene => scene.Add(new SystemProxy()).LanguageCode = "en");

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// 700,000 seconds are 8 days (691,200), 2 hours, 26 minutes and 40 seconds. The brief form
    /// keeps the largest unit alone, so 8 days become 1 week; it goes no lower than minutes, which
    /// makes 59 seconds "0 min".
    /// </summary>
    [Theory]
    [InlineData(90061, "1 d 1 h 1 min 1 s", "1 d")]
    [InlineData(700_000, "8 d 2 h 26 min 40 s", "1 wk")]
    [InlineData(3725, "1 h 2 min 5 s", "1 h")]
    [InlineData(60, "1 min 0 s", "1 min")]
    [InlineData(59, "59 s", "0 min")]
    public void Durations_begin_with_their_largest_unit(long seconds, string full, string brief)
    {
        var heard = "";
        var writer = new TextCompleteTime();
        writer.OnTimeSet.To(text => heard = text);
        writer.SetCompleteTime(seconds);
        Assert.Equal((full, brief), (heard, TextRemainTime.Of(seconds)));
    }

    /// <summary>
    /// Now and the future give an empty text. One second short of 30 days is still 29 days, and a
    /// year is counted from 360 days, 31,104,000 seconds.
    /// </summary>
    [Theory]
    [InlineData(-5, "")]
    [InlineData(0, "")]
    [InlineData(59, "59 s ago")]
    [InlineData(3600, "1 h ago")]
    [InlineData(2_591_999, "29 d ago")]
    [InlineData(31_104_000, "1 yr ago")]
    public void What_has_happened_is_so_long_ago(int seconds, string told)
    {
        var (ago, heard) = (new TimeTransDuration(), new List<string>());
        ago.OnSetTime.To(heard.Add);
        // The moment is accepted as text or as a number with the same result; an empty text gives
        // an empty answer.
        ago.GetDiffTime($"{UTC.GetUtcTimeStamp() - seconds}");
        ago.GetDiffTime("");
        ago.GetDiffTime(UTC.GetUtcTimeStamp() - seconds);
        Assert.Equal([told, "", told], heard);
    }

    /// <summary>
    /// The expected words are the unit's event, the text event and the format left in the
    /// neighbour. Weeks have no event among those listened to, so that line is shorter. With
    /// mostDays at 3, ten days are told as 3, while 0 sets no limit.
    /// </summary>
    [Theory]
    [InlineData(700_000, false, 0, "8 8 {0} d")]
    [InlineData(700_000, true, 0, "1 {0} wk")]
    [InlineData(864_000, false, 3, "3 3 {0} d")]
    [InlineData(7300, false, 3, "2 2 {0} h")]
    public void What_is_left_is_told_in_one_unit_with_words_beside_it(int seconds, bool isInWeeks, int mostDays, string told)
    {
        var (left, words) = (new TextRemainTime { checkDay = mostDays }, new TextFormator());
        var clock = new SceneObject("Clock");
        clock.SetParent(_stage.World.Scenes.On[^1].Root);
        // The formatter sits on the same object and is never handed over, so the time component
        // has to find it there to set its format.
        clock.Add(words);
        clock.Add(left);
        var heard = new List<string>();
        foreach (var unit in (LongEvent[])[left.OnDayEvent, left.OnHourEvent, left.OnMinEvent])
            unit.To(amount => heard.Add($"{amount}"));
        left.OnTimeSet.To(heard.Add);
        left.SetRemainWeekTime(seconds, isInWeeks);
        Assert.Equal(told, string.Join(' ', [.. heard, words.Format]));
        if (isInWeeks)
            return;
        heard.Clear();
        left.SetRemainTime(seconds);
        Assert.Equal(told, string.Join(' ', [.. heard, words.Format]));
    }
}
