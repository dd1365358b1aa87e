using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class TimeTextTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];
    SceneObject _item = null!;

    public TimeTextTests()
    {
        _stage.Show(scene =>
        {
            scene.Add(new SystemProxy()).LanguageCode = "en";
            _item = scene.Child("Time");
        });
    }

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(90061, "1 d 1 h 1 min 1 s")]
    [InlineData(3725, "1 h 2 min 5 s")]
    [InlineData(60, "1 min 0 s")]
    [InlineData(59, "59 s")]
    public void Durations_begin_with_their_largest_unit(long seconds, string text)
    {
        var time = _item.Add(new TextCompleteTime());
        time.OnTimeSet.To(_heard.Add);
        time.SetCompleteTime(seconds);
        Assert.Equal([text], _heard);
    }

    [Theory]
    [InlineData(700_000, true, 0, "1 wk")]
    [InlineData(700_000, false, 0, "8 d")]
    [InlineData(864_000, false, 3, "3 d")]
    [InlineData(7_300, false, 0, "2 h")]
    [InlineData(59, false, 0, "0 min")]
    public void What_is_left_is_told_in_one_unit(long seconds, bool weeks, int mostDays, string text)
    {
        var formator = _item.Add(new TextFormator());
        formator._OnFormat.To(_heard.Add);
        var time = _item.Add(new TextRemainTime { checkDay = mostDays });
        time.OnTimeSet.To(formator, static (f, value) => f.String = value);
        time.SetRemainWeekTime(seconds, weeks);
        Assert.Equal([text], _heard);
    }

    [Theory]
    [InlineData(3600, "1小時前")]
    [InlineData(59, "59秒前")]
    [InlineData(0, "")]
    [InlineData(-5, "")]
    public void Ages_are_told_in_their_largest_unit(int age, string text)
    {
        var time = _item.Add(new TimeTransDuration());
        time.OnSetTime.To(_heard.Add);
        time.GetDiffTime(UTC.GetUtcTimeStamp() - age);
        Assert.Equal([text], _heard);
    }
}
