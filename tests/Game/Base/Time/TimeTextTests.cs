using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class TimeTextTests : IDisposable
{
    readonly Stage _stage = new();

    public TimeTextTests() => _stage.Show(static scene => scene.Add(new SystemProxy()).LanguageCode = "en");

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(90061, "1 d 1 h 1 min 1 s", "1 d")]
    [InlineData(700_000, "8 d 2 h 26 min 40 s", "1 wk")]
    [InlineData(3725, "1 h 2 min 5 s", "1 h")]
    [InlineData(60, "1 min 0 s", "1 min")]
    [InlineData(59, "59 s", "0 min")]
    public void Durations_begin_with_their_largest_unit(long seconds, string full, string brief)
    {
        Assert.Equal((full, brief), (TextCompleteTime.Of(seconds), TextRemainTime.Of(seconds)));
        Assert.Equal(brief, TimeTransDuration.Since(UTC.GetUtcTimeStamp() - seconds));
    }
}
