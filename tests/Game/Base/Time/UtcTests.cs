/*
 * Checks the UTC helper against a stage whose clock and time zone are fixed, so the results do not
 * depend on the machine. The clock stands at Now and the zone is eight hours ahead of UTC, which
 * makes a forgotten or doubled shift visible as 28,800 seconds. The constructor also sets the
 * invariant culture for the thread and Dispose restores the former one; single tests then choose a
 * culture of their own.
 */
using System.Globalization;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class UtcTests : IDisposable
{
    /// <summary>An even number of seconds.</summary>
    const long Now = 1_800_000_000;

    readonly Stage _stage = new() { Zone = TimeZoneInfo.CreateCustomTimeZone("Taipei", TimeSpan.FromHours(8), "Taipei", "Taipei") };
    readonly CultureInfo _culture = CultureInfo.CurrentCulture;

    public UtcTests()
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        _stage.Utc = DateTimeOffset.FromUnixTimeSeconds(Now);
    }

    public void Dispose()
    {
        CultureInfo.CurrentCulture = _culture;
        _stage.Dispose();
    }

    /// <summary>
    /// A half goes to the even neighbour: Now + 0.5 falls to Now, and Now + 1.5 rises to Now + 2.
    /// Unit 1 returns milliseconds, where nothing is rounded away.
    /// </summary>
    [Theory]
    [InlineData(0, 500, Now)]
    [InlineData(0, 501, Now + 1)]
    [InlineData(0, 1500, Now + 2)]
    [InlineData(1, 500, Now * 1000 + 500)]
    public void Halves_go_to_the_even_second(int unit, int milliseconds, long stamp)
    {
        _stage.Utc = _stage.Utc.AddMilliseconds(milliseconds);
        Assert.Equal(stamp, UTC.GetUtcTimeStamp(unit));
    }

    /// <summary>
    /// The time left stops at 0 unless isPositive is false, and the time passed stops at 0 for a
    /// moment still ahead. The present moment itself already counts as over.
    /// </summary>
    [Theory]
    [InlineData(-5, 0, -5, 5, true)]
    [InlineData(0, 0, 0, 0, true)]
    [InlineData(100, 100, 100, 0, false)]
    public void A_moment_is_so_far_ahead_or_past(int away, int left, int signedLeft, int passed, bool isOver)
    {
        Assert.Equal(left, UTC.GetRemainTime(Now + away));
        Assert.Equal(signedLeft, UTC.GetRemainTime(Now + away, isPositive: false));
        Assert.Equal(passed, UTC.GetPeriodTime(Now + away));
        Assert.Equal(isOver, UTC.IsCheckTimeOverUTCTime(Now + away));
    }

    /// <summary>A server elsewhere may be a little ahead when it begins something.</summary>
    [Theory]
    [InlineData(62, 60)]
    [InlineData(0, 0)]
    [InlineData(3600, 0)]
    public void What_has_begun_by_a_clock_a_little_ahead_is_not_over(int away, int left) =>
        Assert.Equal(left, UTC.GetRemainTime(Now + away, 60));

    [Fact]
    public void What_no_longer_fits_is_an_error_and_no_wrong_number()
    {
        // The difference is 2,147,483,648, one more than an int holds, and must not wrap into a
        // negative number.
        Assert.Throws<OverflowException>(() => UTC.GetRemainTime(Now + int.MaxValue + 1L));
        Assert.ThrowsAny<Exception>(() => UTC.StrToConvertToDateTime("soon"));
        Assert.ThrowsAny<Exception>(() => UTC.GetSpecTimeZoneTimeStamp("Nowhere/Else"));
    }

    /// <summary>
    /// Stamp 0 is midnight UTC and so 08:00 in the stage's zone. With unit 1 the stamp is in
    /// milliseconds, so 1500 is 1.5 seconds.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "{0:yyyy/MM/dd HH:mm}", "1970/01/01 08:00")]
    [InlineData(1500, 1, "{0:HH:mm:ss.f}", "08:00:01.5")]
    public void Dates_are_shown_by_the_players_clock(long stamp, int unit, string format, string text) =>
        Assert.Equal(text, UTC.GetDate(stamp, format, unit));

    [Theory]
    [InlineData("th-TH")]
    [InlineData("en-SA")]
    [InlineData("fa-IR")]
    public void The_house_has_one_calendar_wherever_the_player_lives(string culture)
    {
        // The culture is set on the device, from which a default calendar could slip in; Thai, for
        // one, would write 1970 as 2513.
        _stage.World.Device.Culture = new(culture);
        Assert.Equal("1970 01 02", UTC.GetDate(86400, "{0:yyyy MM dd}"));
    }

    /// <summary>
    /// A text without a zone is read two ways: ConvertToTimeStamp takes its digits as they are,
    /// 86400, and StrToConvertToTimeStamp takes them as local time, eight hours less. A zone in the
    /// text decides by itself, and a null text gives the first moment of year 1 unshifted.
    /// </summary>
    [Theory]
    [InlineData("1970-01-02 00:00:00", 86400L, 86400 - 8 * 3600)]
    [InlineData("1970-01-02T00:00:00Z", null, 86400)]
    [InlineData("1970-01-02T00:00:00+02:00", null, 86400 - 2 * 3600)]
    [InlineData(null, -62135596800, -62135596800)]
    public void Texts_are_wall_clock_times_unless_they_say_where(string? text, long? wallClock, long utc)
    {
        if (wallClock is not null)
            Assert.Equal(wallClock, UTC.ConvertToTimeStamp(text));
        Assert.Equal(utc, UTC.StrToConvertToTimeStamp(text));
    }

    [Fact]
    public void Servers_write_dates_by_their_own_calendar()
    {
        CultureInfo.CurrentCulture = new("ar-SA");
        Assert.Equal(86400, UTC.StrToConvertToTimeStamp("1970-01-02T00:00:00Z"));
    }

    [Fact]
    public void Periods_include_both_ends_and_days_are_full_days()
    {
        // The local stamp is the UTC stamp moved by the zone's eight hours, so it is not a true
        // Unix time.
        Assert.Equal(Now + 8 * 3600, UTC.GetLocalTimeStamp());
        var local = UTC.UnixTimeStampToDateTime(Now + 8 * 3600).ToString("s");
        // Start and end are the same second, so this holds just when both ends belong to the
        // period.
        Assert.True(UTC.CheckNowInPeriodTime(local, local));
        Assert.True(UTC.CheckTimeStampInPeriodTime(Now, Now));
        Assert.False(UTC.CheckTimeStampInPeriodTime(Now + 1, Now + 9));
        Assert.True(UTC.CheckTimeStampNotSameDay(Now - 86400));
        // Now is 16:00 in the stage's zone, so this moment lies on the previous calendar date. It
        // still counts as the same day, because a day here is 86,400 elapsed seconds.
        Assert.False(UTC.CheckTimeStampNotSameDay(Now - 86399));
        // With a second argument the time is added to that stamp instead of the current one: 60 +
        // 5.
        Assert.Equal((Now + 60, 65), (UTC.GetFutureTimeStamp(60), UTC.GetFutureTimeStamp(5, 60)));
    }
}
