/*
 * Checks the calendar of the game: weekly theme events, the bounds of hours, days and weeks, and
 * the heart time that opens each hour. Times are Unix seconds, while the bounds follow the local
 * clock of the machine. One test therefore changes the time zone of the whole process and must put
 * it back. The others count from a fixed Monday at local midnight.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class SeasonsTests
{
    /// <summary>In a week in which no clock is changed.</summary>
    static readonly long Monday = new DateTimeOffset(new DateTime(2026, 1, 12)).ToUnixTimeSeconds();

    [Fact]
    public void Theme_events_take_turns_on_Mondays()
    {
        string[] themes = [Seasons.Siege, Seasons.Words, Seasons.BoardWalk];
        // Assert.Single fails both when no theme is on and when two are, so each call also proves
        // that exactly one runs.
        string On(long now) => Assert.Single(themes, theme => Seasons.IsOn(theme, now));
        Assert.Equal(3, Enumerable.Range(0, 3).Select(week => On(Monday + week * 7 * 86400)).Distinct().Count());
        Assert.NotEqual(On(Monday - 1), On(Monday));
        Assert.Equal(On(Monday), On(Monday + 7 * 86400 - 1));
        // One second before Monday the old week has 1 second left; at Monday itself the new one
        // has all 604,800.
        Assert.Equal((1, 7 * 86400), (Seasons.WeekOf(Monday - 1).Left(Monday - 1), Seasons.WeekOf(Monday).Left(Monday)));
    }

    /// <summary>Clocks change in the night, in some countries at midnight itself.</summary>
    [Theory]
    [InlineData("Asia/Taipei")]
    [InlineData("America/Los_Angeles")]
    [InlineData("Pacific/Auckland")]
    [InlineData("Africa/Cairo")]
    [InlineData("Asia/Kathmandu")]
    public void Hours_days_and_weeks_begin_by_the_players_clock_also_when_it_changes(string zone)
    {
        var before = Environment.GetEnvironmentVariable("TZ");
        try
        {
            // .NET keeps the local zone once it has read it, so a new TZ counts only after the
            // cache is cleared.
            Environment.SetEnvironmentVariable("TZ", zone);
            TimeZoneInfo.ClearCachedData();
            Assert.Equal(zone, TimeZoneInfo.Local.Id);
            // Half past the hour in UTC, then 3600 seconds a step through 366 days, so that each
            // change of the clock in that time is crossed. In Kathmandu, at 5:45 ahead, the first
            // step is 6:15 local time.
            var now = new DateTimeOffset(2026, 1, 7, 0, 30, 0, TimeSpan.Zero).ToUnixTimeSeconds();
            var today = Seasons.DayOf(now);
            for (var hour = 0; hour < 366 * 24; hour++, now += 3600)
            {
                var (day, week, clock) = (Seasons.DayOf(now), Seasons.WeekOf(now), DateTimeOffset.FromUnixTimeSeconds(now).ToLocalTime());
                Assert.True(day.IsOn(now) && week.IsOn(now));
                Assert.Equal(clock.AddMinutes(-clock.Minute), DateTimeOffset.FromUnixTimeSeconds(Seasons.HeartTimeOf(now).Time.Begins));
                Assert.Equal(clock.Date, DateTimeOffset.FromUnixTimeSeconds(day.Begins).ToLocalTime().Date);
                Assert.Equal(DayOfWeek.Monday, DateTimeOffset.FromUnixTimeSeconds(week.Begins).ToLocalTime().DayOfWeek);
                Assert.Equal(day, today.Later((int)(day.Number - today.Number)));
                // Holds for days of 23 and 25 hours too, so a day's end can't be its beginning
                // plus 86,400.
                Assert.Equal(day.Ends, day.Later(1).Begins);
            }
        }
        finally
        {
            Environment.SetEnvironmentVariable("TZ", before);
            TimeZoneInfo.ClearCachedData();
        }
    }

    [Fact]
    public void Every_hour_begins_with_heart_time_in_another_game_of_each_room()
    {
        foreach (var hour in Enumerable.Range(0, 200))
        {
            var times = Rooms.All.Select(room => Seasons.HeartTimeOf(Monday + hour * 3600 + 60, room.Number)).ToArray();
            Assert.All(times, static time => Assert.IsType<SlotSheet>(Games.Find(time.GameId)));
            Assert.Equal(Rooms.All.Length, times.Select(static time => time.GameId).Distinct().Count());
            // A minute before the hour against a minute after it: the game of the first room must
            // have changed.
            Assert.NotEqual(times[0].GameId, Seasons.HeartTimeOf(Monday + hour * 3600 - 60).GameId);
        }

        var first = Seasons.HeartTimeOf(Monday).Time;
        // Heart time lasts 900 seconds, and its end no longer belongs to it.
        Assert.True(first.IsOn(Monday + 899) && !first.IsOn(Monday + 900));
    }
}
