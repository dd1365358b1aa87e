/*
 * Checks a stored waiting time and a written clock against a time of day that the test sets
 * itself. Both tests move _stage.Utc by hand, so no real waiting is needed.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What a device remembers, and what the clock on the wall says.</summary>
public sealed class DeviceMemoryTests : IDisposable
{
    /// <summary>
    /// Two seconds before a full minute, so that a small push of the clock changes the written
    /// time.
    /// </summary>
    readonly Stage _stage = new() { Utc = new(2026, 1, 5, 20, 59, 58, TimeSpan.Zero), Zone = TimeZoneInfo.Utc };
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_wait_is_not_begun_anew_and_never_grows()
    {
        var wait = new CaptchaRemainTimeCheck { Key = "code" };
        _stage.Show(scene => scene.Add(wait));
        wait.OnRemainTime.To(seconds => _heard.Add($"{seconds}"));
        wait.CheckRemainTime();
        wait.SetRemainTimeBySec(30);
        // The wait of 30 seconds is still running, so this longer one is ignored and 30 is told
        // next.
        wait.SetRemainTimeBySec(50);
        wait.CheckRemainTime();
        _stage.Utc += TimeSpan.FromSeconds(31);
        wait.CheckRemainTime();
        wait.SetRemainTime((int)_stage.Utc.AddHours(1).ToUnixTimeSeconds());
        wait.CheckRemainTime();
        // The clock on the wall was wrong, and is put right.
        _stage.Utc -= TimeSpan.FromDays(1);
        // Plain subtraction would now give 90000 seconds, the 3600 and a day of 86400. A wait that
        // has grown beyond what was set counts as over, so 0 is told.
        wait.CheckRemainTime();
        Assert.Equal(["0", "30", "0", "3600", "0"], _heard);
    }

    [Fact]
    public void The_time_is_written_once_a_minute()
    {
        var text = new TextRealTime.TextRealTimeStruct();
        text.OnTimeSet.To(_heard.Add);
        _stage.Show(scene => scene.Add(new TextRealTime { textRealTimeStruct = [text] }));
        _stage.Run(1);
        _stage.Utc += TimeSpan.FromSeconds(10);
        _stage.Run(1);
        Assert.Equal(["20:59", "21:00"], _heard);
    }
}
