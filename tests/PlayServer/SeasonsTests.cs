using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class SeasonsTests
{
    static readonly long Monday = new DateTimeOffset(2026, 3, 2, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    [Fact]
    public void Theme_events_take_turns_on_Mondays()
    {
        string[] themes = [Seasons.Siege, Seasons.Words, Seasons.BoardWalk];
        string On(long now) => Assert.Single(themes, theme => Seasons.IsOn(theme, now));
        Assert.Equal(3, Enumerable.Range(0, 3).Select(week => On(Monday + week * 7 * 86400)).Distinct().Count());
        Assert.NotEqual(On(Monday - 1), On(Monday));
        Assert.Equal(On(Monday), On(Monday + 7 * 86400 - 1));
        Assert.Equal((1, 7 * 86400), (Seasons.WeekOf(Monday - 1).Left(Monday - 1), Seasons.WeekOf(Monday).Left(Monday)));
    }

    [Fact]
    public void Every_hour_begins_with_heart_time_in_another_game_of_each_room()
    {
        foreach (var hour in Enumerable.Range(0, 200))
        {
            var times = Rooms.All.Select(room => Seasons.HeartTimeOf(Monday + hour * 3600 + 60, room.Number)).ToArray();
            Assert.All(times, static time => Assert.IsType<SlotSheet>(Games.Find(time.GameId)));
            Assert.Equal(Rooms.All.Length, times.Select(static time => time.GameId).Distinct().Count());
            Assert.NotEqual(times[0].GameId, Seasons.HeartTimeOf(Monday + hour * 3600 - 60).GameId);
        }

        var first = Seasons.HeartTimeOf(Monday).Time;
        Assert.True(first.IsOn(Monday + 899) && !first.IsOn(Monday + 900));
    }
}
