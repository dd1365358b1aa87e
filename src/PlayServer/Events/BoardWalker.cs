using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A player on the shore.</summary>
sealed record BoardWalker : IKept, IOfATime<BoardWalker>
{
    public static string KeptAs => "BoardWalker";

    /// <summary>What a star is worth when the week is over.</summary>
    public const int ChipsForAStar = 100;

    public const int FreezeSeconds = 3 * 3600;

    const int MostLog = 30;

    /// <param name="First">Who had most stars.</param>
    public sealed record Outcome(int Place, int Stars, Walked[] First)
    {
        /// <summary>Who had most stars in the groups to which he does not belong.</summary>
        public Dictionary<string, Walked[]> Others { get; init; } = [];
    }

    public sealed record Walked(string Uid, long Stars);

    public long Week { get; init; }

    public BoardWalker? Aside { get; set; }

    long IOfATime<BoardWalker>.Time => Week;

    /// <summary>Stars that have become chips already.</summary>
    public int Paid { get; set; }

    public string Uid { get; init; } = "";

    /// <summary>Empty until the player has chosen one.</summary>
    public string Map { get; set; } = "";

    public int Site { get; set; }

    public bool IsRising { get; set; } = true;

    public int Stars { get; set; } = 400;

    /// <summary>What he had when the day of the last change began.</summary>
    public long StarsDay { get; set; }

    public int StarsBefore { get; set; }

    public int Points { get; set; } = 60;

    /// <summary>The day on which the player last played for steps, and how many that has brought.</summary>
    public long Day { get; set; }

    public int PointsToday { get; set; }

    /// <summary>The day that he played on before: the machine's clock may have been wrong for a while.</summary>
    public long DayBefore { get; set; }

    public int PointsBefore { get; set; }

    public bool MayDraw { get; set; }

    /// <summary>A card has called one, which takes him to any map for nothing as long as he stays.</summary>
    public bool HasTram { get; set; }

    public bool IsFreeRoll { get; set; }

    public bool IsFreeToll { get; set; }

    /// <summary>Until when each place is his.</summary>
    public Dictionary<string, long> Lands { get; init; } = [];

    /// <summary>Until when nothing in his bag can be used.</summary>
    public long FrozenUntil { get; set; }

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

    /// <summary>How long a place is still his: no longer than the walk.</summary>
    public long LeftOf(Turn turn, string land) => Math.Min(Lands[land], Seasons.WeekOf(turn.Now).Ends) - turn.Now;

    /// <summary>Places that would be his for longer than the walk are sold when it is over.</summary>
    int StarsAtTheEnd(Season week) => Stars + Own(week.Ends).Sum(static land => BoardMaps.Site(land).Price);

    internal BoardSite Here => Sites[Site];

    public long FrozenFor(Turn turn) => turn.Left(FrozenUntil, FreezeSeconds);

    public void Put(string prop) => Props[prop] = Props.GetValueOrDefault(prop) + 1;

    /// <summary>For what it has cost.</summary>
    public void Sell(string land)
    {
        Lands.Remove(land);
        Stars += BoardMaps.Site(land).Price;
    }

    /// <summary>Whoever comes back after a walk is over is paid for his stars.</summary>
    public static BoardWalker Of(Call call)
    {
        var (walker, week, today) = (call.Store.Load<BoardWalker>(call.Uid), Seasons.WeekOf(call.Now), Seasons.DayOf(call.Now).Begins);
        if (walker.Week == week.Number)
        {
            if (walker.StarsDay != today)
                (walker.StarsDay, walker.StarsBefore) = (today, walker.Stars);
            return walker;
        }

        var next = IOfATime<BoardWalker>.Of(walker, week.Number, () => new()
            {
                Week = week.Number,
                Uid = call.Uid,
                StarsDay = today,
                // What he has found and not used stays in his bag, and nobody begins without shoes.
                Props = new(walker.Props) { [BoardMaps.FreeRoll] = Math.Max(1, walker.Props.GetValueOrDefault(BoardMaps.FreeRoll)) },
            });
        next.Pictures.UnionWith(walker.Pictures);
        next.NewPictures.UnionWith(walker.NewPictures);
        next.Last = walker.Last;
        if (walker.Map.Length > 0 && walker.Week < week.Number && walker.Stars > walker.Paid)
            walker.Settle(call, next, week.Later((int)(walker.Week - week.Number)));
        next.Keep(call);
        return next;
    }

    void Settle(Call call, BoardWalker next, Season week)
    {
        var own = BoardMaps.GroupOf(call.Player.Level);
        var standings = Standing(call, week, week.Ends, own);
        var others = BoardMaps
            .Groups.Where(group => group != own)
            .ToDictionary(group => group, group => First(Standing(call, week, week.Ends, group)));
        var places = Own(week.Ends);
        // At what they had cost: whoever buys on the last evening loses nothing by it.
        Array.ForEach(places, Sell);
        next.Last = new(standings.PlaceOf(Uid), Stars, First(standings)) { Others = others };
        var stars = Stars - Paid;
        Mails.Send(
            call,
            Uid,
            new("walk.title", places.Length > 0 ? "walk.paidPlaces" : "walk.paid")
            {
                Picture = "walk",
                Chip = (long)stars * ChipsForAStar,
                Words = [$"{stars}"],
            }
        );
        Paid = Stars;

        static Walked[] First(Standings all) => [.. all.First(3, static (_, player, stars) => new Walked(player.Uid, stars))];
    }

    public static Standings Standing(Turn turn, Season week, long at, string group) =>
        Standings.Of(
            turn,
            player =>
                BoardMaps.GroupOf(player.Level) == group
                && turn.Store.Load<BoardWalker>(player.Uid) is var kept
                // Whoever has looked in since the week was over has begun anew.
                && (kept.Week == week.Number ? kept : kept.Aside) is { Map.Length: > 0 } walker
                && walker.Week == week.Number
                    ? at <= walker.StarsDay
                        ? walker.StarsBefore
                        : at >= week.Ends
                            ? walker.StarsAtTheEnd(week)
                            : walker.Stars
                    : 0,
            member =>
                BoardMaps.GroupOf(member.Level) == group ? Standings.Gathered(member, week, Math.Min(at, week.Ends), "walk", 2_800, 220) : 0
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
