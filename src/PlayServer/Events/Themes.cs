namespace Zelk.PlayServer;

/// <summary>Which theme events are on. Each event adds its own word to the answer.</summary>
static class Themes
{
    [Get("/api/theme/list")]
    static object List(Call call) => new { };

    /// <summary>Whoever plays on into a new week sees its event come and the old one go; and each day brings new tasks.</summary>
    [Every(1)]
    static void Tell(Turn turn)
    {
        var (day, known) = (Seasons.DayOf(turn.Now).Number, turn.House.Of<Known>());
        var isNew = known.Day > 0 && known.Day != day;
        known.Day = day;
        if (!isNew)
            return;
        foreach (var uid in Sessions.Players(turn))
            turn.Push(TopicNames.OfPlayer(turn, uid), new { action = "themeList" });
    }

    sealed class Known
    {
        public long Day { get; set; }
    }
}
