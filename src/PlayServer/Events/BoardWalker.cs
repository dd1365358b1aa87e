using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A player on the shore.</summary>
sealed record BoardWalker : IKept
{
    public static string KeptAs => "BoardWalker";

    /// <summary>What a star is worth when the week is over.</summary>
    public const int ChipsForAStar = 100;

    const int MostLog = 30;

    /// <param name="First">Who had most stars.</param>
    public sealed record Outcome(int Place, int Stars, Walked[] First);

    public sealed record Walked(string Uid, long Stars);

    public long Week { get; init; }

    public string Uid { get; init; } = "";

    /// <summary>Empty until the player has chosen one.</summary>
    public string Map { get; set; } = "";

    public int Site { get; set; }

    public bool IsRising { get; set; } = true;

    public int Stars { get; set; } = 400;

    public int Points { get; set; } = 60;

    /// <summary>The day on which the player last played for steps, and how many that has brought.</summary>
    public long Day { get; set; }

    public int PointsToday { get; set; }

    public bool MayDraw { get; set; }

    /// <summary>A card has called one, which takes him to any map for nothing as long as he stays.</summary>
    public bool HasTram { get; set; }

    public bool IsFreeRoll { get; set; }

    public bool IsFreeToll { get; set; }

    /// <summary>Until when each place is his.</summary>
    public Dictionary<string, long> Lands { get; init; } = [];

    public Dictionary<string, int> Props { get; init; } = new() { [BoardMaps.FreeRoll] = 1 };

    /// <summary>They stay over the weeks, and so does what whole groups have paid.</summary>
    public HashSet<string> Pictures { get; init; } = [];

    /// <summary>Found since he has last looked into his book.</summary>
    public HashSet<string> NewPictures { get; init; } = [];

    public List<string> Log { get; init; } = [];

    /// <summary>Somebody has paid him since he has last looked.</summary>
    public bool HasNewLog { get; set; }

    /// <summary>How the last walk ended, until it has been told.</summary>
    public Outcome? Last { get; set; }

    internal BoardSite[] Sites => BoardMaps.Of(Map).Sites;

    public string[] Own(long now) => [.. Lands.Where(land => land.Value > now).Select(static land => land.Key)];

    internal BoardSite Here => Sites[Site];

    /// <summary>Whoever comes back after a walk is over is paid for his stars.</summary>
    public static BoardWalker Of(Call call)
    {
        var (walker, week) = (call.Store.Load<BoardWalker>(call.Uid), Seasons.WeekOf(call.Now));
        if (walker.Week == week.Number)
            return walker;
        var next = new BoardWalker
        {
            Week = week.Number,
            Uid = call.Uid,
            Pictures = walker.Pictures,
            NewPictures = walker.NewPictures,
            Last = walker.Last,
        };
        if (walker.Map.Length > 0)
        {
            var before = week.Later((int)(walker.Week - week.Number));
            var standings = Standing(call, before, before.Ends);
            next.Last = new(
                standings.PlaceOf(call.Uid),
                walker.Stars,
                [.. standings.First(3, static (_, player, stars) => new Walked(player.Uid, stars))]
            );
            Mails.Send(
                call,
                call.Uid,
                new("walk.title", "walk.paid")
                {
                    Picture = "walk",
                    Chip = (long)walker.Stars * ChipsForAStar,
                    Words = [$"{walker.Stars}"],
                }
            );
        }

        next.Keep(call);
        return next;
    }

    public static Standings Standing(Turn turn, Season week, long at) =>
        Standings.Of(
            turn,
            player =>
                turn.Store.Load<BoardWalker>(player.Uid) is { Map.Length: > 0 } walker && walker.Week == week.Number ? walker.Stars : 0,
            member => Standings.Gathered(member, week, Math.Min(at, week.Ends), "walk", 2_800, 220)
        );

    public void Keep(Call call)
    {
        call.IsOnce = true;
        call.Store.Save(call.Uid, this);
    }

    public void Write(Call call, string key, params object[] words)
    {
        Log.Insert(0, string.Format(System.Globalization.CultureInfo.InvariantCulture, call.Say(key), words));
        if (Log.Count > MostLog)
            Log.RemoveRange(MostLog, Log.Count - MostLog);
    }
}
