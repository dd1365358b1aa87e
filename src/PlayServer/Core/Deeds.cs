using System.Text.Json.Serialization;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Something to reach from a day on.</summary>
/// <param name="Action">The push by which the player hears that he has reached it.</param>
/// <param name="Title">Goes with it, where the push has to name what was done.</param>
readonly record struct Goal(string Action, Deed Deed, long Amount, long SinceDay, string? Title = null);

/// <summary>Names the goals that are open to a player.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class SetsGoalsAttribute : Attribute;

/// <summary>
/// The one book of what a player has done, day by day. Quests, calendar, theme events, activities and ranks read it; none of them counts.
/// </summary>
sealed record Deeds : IKept
{
    public static string KeptAs => "Deeds";

    const int DaysKept = 40,
        BigWin = 10;

    static readonly Lazy<Func<Call, IEnumerable<Goal>>[]> Found = new(static () =>
        [.. Features.Methods<SetsGoalsAttribute>().Select(static found => found.Method.As<Func<Call, IEnumerable<Goal>>>())]
    );

    public Dictionary<long, Day> Days { get; init; } = [];

    /// <exception cref="InvalidOperationException">One has not the shape of a function that names goals.</exception>
    [KnownAtStart]
    public static Func<Call, IEnumerable<Goal>>[] Goals => Found.Value;

    /// <summary>Days after it are none: the machine's clock was set back.</summary>
    [JsonIgnore]
    public long Today { get; init; } = long.MaxValue;

    public static Deeds Of(Turn turn, string uid) => turn.Store.Load<Deeds>(uid) with { Today = Seasons.DayOf(turn.Now).Number };

    /// <summary>How much of it was done since the beginning of that day, by the number of <see cref="Seasons.DayOf"/>.</summary>
    public long Since(long day, Deed deed)
    {
        var days = Days.Where(one => one.Key >= day && one.Key <= Today).Select(static one => one.Value);
        return deed == Deed.Games ? days.SelectMany(static one => one.Games).Distinct().Count() : days.Sum(one => one.Of(deed));
    }

    /// <summary>How much of it was done on one day.</summary>
    public long On(long day, Deed deed) => Days.GetValueOrDefault(day)?.Of(deed) ?? 0;

    [CountsPlays]
    static void Count(Call call, Play play)
    {
        var deeds = Of(call, call.Uid);
        var goals = Goals.SelectMany(set => set(call)).Where(goal => deeds.Since(goal.SinceDay, goal.Deed) < goal.Amount).ToArray();
        deeds.Open().Add(play);
        call.Store.Save(call.Uid, deeds);
        foreach (
            var push in goals
                .Where(goal => deeds.Since(goal.SinceDay, goal.Deed) >= goal.Amount)
                .Select(static goal => (goal.Action, goal.Title))
                .Distinct()
        )
            call.Push(TopicNames.OfPlayer(call, call.Uid), new { action = push.Action, data = new { title = push.Title } });
    }

    /// <summary>What was won where there are no rounds to count.</summary>
    public static void Win(Turn turn, string uid, long amount)
    {
        var deeds = Of(turn, uid);
        deeds.Open().Count(Deed.Won, amount);
        turn.Store.Save(uid, deeds);
    }

    /// <summary>Today's page. The oldest ones make room for it.</summary>
    Day Open()
    {
        if (!Days.TryGetValue(Today, out var day))
            Days[Today] = day = new Day();
        foreach (var old in Days.Keys.Order().SkipLast(DaysKept).ToArray())
            Days.Remove(old);
        return day;
    }

    public sealed record Day
    {
        /// <summary>By the number of the deed.</summary>
        public Dictionary<Deed, long> Done { get; init; } = [];

        public HashSet<string> Games { get; init; } = [];

        public long Of(Deed deed) => Done.GetValueOrDefault(deed);

        public void Add(Play play)
        {
            Games.Add(play.GameId);
            Count(Deed.Won, play.Win);
            if (play.Win > 0)
                Count(Deed.Wins, 1);
            // A spin has one, with all games that it has brought.
            if (IsBig(play.Before + play.Win) && !IsBig(play.Before))
                Count(Deed.BigWins, 1);
            Count(play.IsFree ? Deed.FreeGames : Deed.Spins, 1);
            if (!play.IsFree)
                Count(Deed.Bet, play.Bet);

            bool IsBig(long win) => win > 0 && win >= play.Bet * BigWin;
        }

        public void Count(Deed deed, long amount) => Done[deed] = Of(deed) + amount;
    }
}
