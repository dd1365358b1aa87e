/*
 * Builds the player's news list, the weekly announcement and the reward for a known link, from the
 * calendar in Seasons and small records kept for each player. List notes the latest start the
 * player has been shown, and IsNew compares that note with the calendar to light the red dot.
 * Weekly asks whether the week's text was already read, which Save records by its version. Link
 * pays by mail and remembers the key. FestivalOf stands apart and depends on the date alone.
 */
namespace Zelk.PlayServer;

/// <summary>What the house announces: whatever the calendar has on, each with the way there.</summary>
static class HouseNews
{
    const string WelcomeLink = "welcome";

    const int LinkChips = 30_000,
        LongestVersion = 20;

    /// <summary>
    /// The first theme that is on wins, and its key becomes part of text names, picture and path:
    /// siege gives news.siege, news.siege.text and /event/siege. One of the three has to be on, as
    /// Array.Find otherwise yields a null key.
    /// </summary>
    static readonly (string Theme, string Key)[] InTurn = [(Seasons.Siege, "siege"), (Seasons.Words, "words"), (Seasons.BoardWalk, "walk")];

    /// <summary>Which theme this week has, by the name of its news.</summary>
    public static string ThemeOf(long now) => Array.Find(InTurn, one => Seasons.IsOn(one.Theme, now)).Key;

    [Get("/api/activity/list")]
    static object List(Call call)
    {
        var (week, competition, heart) = (Seasons.WeekOf(call.Now), Seasons.CompetitionOf(call.Now), HeartTimes.Next(call.Now));
        var theme = ThemeOf(call.Now);
        var lastActivityStartTime = LastStart(call.Now);
        // The note only moves forward, so a clock that was set back doesn't make old news new
        // again.
        if (call.Store.Load<LookedAt>(call.Uid).Start < lastActivityStartTime)
            call.Store.Save(call.Uid, new LookedAt { Start = lastActivityStartTime });
        // What has begun last has lit the red dot.
        var (themeNews, contestNews) = (
            Describe("theme", theme, week, "orange", $"/event/{theme}"),
            Describe("competition", "competition", competition, "orange", "/competition")
        );
        // Whichever of theme and competition began later stands first; when both began at the same
        // moment the theme does.
        object[] news =
        [
            .. competition.Begins > week.Begins ? [contestNews, themeNews] : (object[])[themeNews, contestNews],
            Describe("heart", "heart", heart, "", "/heartTime"),
            Describe("question", "question", Seasons.DayOf(call.Now), "", "/gambling"),
            Describe("pets", "pets", week, "", "/petSystem"),
            new
            {
                id = "questions",
                title = call.Say("paper.questions"),
                type = "webview",
                url = PrintedPage.AddressOf(call, "questions"),
            },
        ];
        // The game can send this start time back as lastActivityStartTime, which IsNew weighs
        // against the kept one.
        return new { data = news, lastActivityStartTime };

        // The id stays the same for the game, while the key picks the texts and the picture, so
        // the theme's entry changes its look with the theme but not its id.
        object Describe(string id, string key, Season time, string color, string path) =>
            new
            {
                id,
                title = call.Say($"news.{key}"),
                type = "text",
                times = $"{Date(time.Begins)} – {Date(time.Ends)}",
                target = "",
                image = Painting.Folder + key,
                content = call.Say($"news.{key}.text"),
                gift = "",
                memo = "",
                buttonColor = color,
                url = path,
                urlOpenBlank = "n",
            };
    }

    /// <summary>Something has begun that the player has not read of. His game knows what it has shown him; for whoever came later it is not new.</summary>
    [Shines("loudPublic")]
    static bool IsNew(Call call) =>
        LastStart(call.Now)
        > Math.Max(call.Player.Created, Math.Max(call.Query.Long("lastActivityStartTime"), call.Store.Load<LookedAt>(call.Uid).Start));

    static long LastStart(long now) => Math.Max(Seasons.WeekOf(now).Begins, Seasons.CompetitionOf(now).Begins);

    /// <summary>What is new this week is told once.</summary>
    [Post("lobby.getAnnouncement")]
    static object Weekly(Call call)
    {
        var week = Seasons.WeekOf(call.Now);
        // Who has only just come in has enough to look at.
        var isNew = call.Player.Created >= week.Begins;
        // The version is the week's number, and only an exact match with the saved one counts as
        // read: after 41 was saved, week 42 answers "1" again, unless the player joined in it.
        return new
        {
            version = $"{week.Number}",
            content = call.Say($"news.{ThemeOf(call.Now)}.text"),
            isAnnouncement = isNew || call.Store.Load<Read>(call.Uid).Version == $"{week.Number}" ? "0" : "1",
        };
    }

    [Post("lobby.saveAnnouncement")]
    static object? Save(Call call)
    {
        call.Store.Save(call.Uid, new Read { Version = call.Body.Text("version", LongestVersion) });
        return null;
    }

    /// <summary>A link that is known brings a chest, to each player once.</summary>
    [Post("/api/dynamicLink/detail")]
    static object Link(Call call)
    {
        var (id, taken) = (call.Body.Text("key"), call.Store.Load<Links>(call.Uid));
        // The link is tested first, so an unknown key never gets into the set; Add then gives
        // false for one that is already there.
        if (id != WelcomeLink || !taken.Taken.Add(id))
            return new { };
        // Kept before the letter goes out, as this record is what stops a second chest.
        call.Store.Save(call.Uid, taken);
        Mails.Send(
            call,
            call.Uid,
            new("link.title", "link.letter")
            {
                Kind = "treasureBox",
                TreasureLevel = 3,
                Chip = LinkChips,
            }
        );
        return new { data = new { pic = "chest" } };
    }

    /// <summary>The house is decorated through the year.</summary>
    public static string FestivalOf(DateTimeOffset now) =>
        (now.Month, now.Day) switch
        {
            (12, _) or (1, < 8) => "winter",
            (1, > 20) or (2, < 20) => "newyear",
            (3, > 19) or (4, _) => "spring",
            (7, _) or (8, _) => "summer",
            (10, _) or (11, < 12) => "autumn",
            _ => "",
        };

    static string Date(long time) => Seasons.ClockAt(time).ToString("yyyy/MM/dd HH:mm", System.Globalization.CultureInfo.InvariantCulture);

    sealed record LookedAt : IKept
    {
        public static string KeptAs => "HouseNews.LookedAt";

        public long Start { get; init; }
    }

    sealed record Read : IKept
    {
        public static string KeptAs => "HouseNews.Read";

        public string Version { get; init; } = "";
    }

    sealed record Links : IKept
    {
        public static string KeptAs => "HouseNews.Links";

        public HashSet<string> Taken { get; init; } = [];
    }
}
