namespace Zelk.PlayServer;

/// <summary>An offer that ends. Some bring more by mail on the days that follow.</summary>
sealed record Pack(string Type, string Name, string Text, int Most, Good Good)
{
    public int Days { get; init; }

    public int DiamondsADay { get; init; }
}

/// <summary>
/// One pack for new players, and others that come anew each week. Their clocks are the calendar's, so they tell the truth.
/// </summary>
static class Packs
{
    public const string ForNewcomers = "newer",
        ForAll = "period";
    const int Day = 24 * 3600,
        NewSeconds = 3 * Day;

    static readonly Pack MonthCard = new(ForAll, "pack.month", "pack.monthText", 1, new("packMonth", 15, 1_000_000))
    {
        Days = 30,
        DiamondsADay = 15,
    };

    static readonly Pack[] All =
    [
        new(ForNewcomers, "pack.new", "pack.newText", 1, new("packNew", 2, 600_000) { Diamond = 60 }),
        new(ForAll, "pack.week", "pack.weekText", 3, new("packWeek", 10, 1_800_000) { Diamond = 40 }) { Days = 3, DiamondsADay = 30 },
        MonthCard,
    ];

    /// <summary>Whatever is due later was bought by a wrong clock.</summary>
    static readonly long Longest = (All.Max(static pack => pack.Days) + 1) * Day;

    [Tables("Packs.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE packDay (sale TEXT, due INTEGER, uid TEXT NOT NULL, pack TEXT NOT NULL, diamond INTEGER NOT NULL, PRIMARY KEY (sale, due)) WITHOUT ROWID",
        "CREATE INDEX packDayOf ON packDay (uid, due)",
    ];

    public static Pack? Find(string goodId) => Array.Find(All, pack => pack.Good.Id == goodId);

    public static bool IsOffered(Call call, Pack pack) => SecondsOf(call, pack) > 0 && Left(call, pack) > 0;

    /// <summary>Each part is there from midnight on, at whatever hour the pack was bought.</summary>
    public static void Begin(Turn turn, Sale sale, Pack pack)
    {
        var today = Seasons.DateAt(turn.Now);
        for (var day = 1; day <= pack.Days; day++)
            turn.Store.Run(
                $"INSERT INTO packDay VALUES ({sale.Id}, {Seasons.MidnightOf(today + day)}, {sale.Uid}, {pack.Good.Id}, {pack.DiamondsADay})"
            );
    }

    /// <summary>As long as it still brings something.</summary>
    public static bool HasMonthCard(Turn turn, string uid) =>
        turn.Store.One<int>($"SELECT COUNT(*) FROM packDay WHERE uid = {uid} AND pack = {MonthCard.Good.Id} AND due > {turn.Now}") > 0;

    [Get("/api/pack/list")]
    static object List(Call call) =>
        new
        {
            packList = All.Where(pack => IsOffered(call, pack))
                .Select(pack => new
                {
                    id = pack.Good.Id,
                    productId = pack.Good.Id,
                    pack.Type,
                    pack.Good.Price,
                    pack.Good.VipPoint,
                    Goods.Currency,
                    remainingSec = SecondsOf(call, pack),
                    remainingAmount = Left(call, pack),
                    detail = new
                    {
                        bannerB = "",
                        bannerS = $"{Painting.Folder}pack",
                        infoDetail = $"{call.Say(pack.Name)}\n{Contents(call, pack)}",
                    },
                }),
        };

    /// <summary>Whether something of a pack is due today, and whether more will come.</summary>
    [Post("/api/pack/check")]
    static object Check(Call call) =>
        new { hasPackList = Due(call).Count > 0, hasBuy = call.Store.One<int>($"SELECT COUNT(*) FROM packDay WHERE uid = {call.Uid}") > 0 };

    [Post("/api/pack/collect")]
    static object? Collect(Call call)
    {
        foreach (var pack in Due(call).GroupBy(static part => part.Pack))
            Mails.Send(call, call.Uid, new Letter(Find(pack.Key)!.Name, "letter.pack") { Diamond = pack.Sum(static part => part.Diamond) });
        call.Store.Run($"DELETE FROM packDay WHERE uid = {call.Uid} AND (due <= {call.Now} OR due > {call.Now + Longest})");
        call.IsOnce = true;
        return null;
    }

    static List<Part> Due(Call call) =>
        call
            .Store.All<Part>(
                $"SELECT pack, diamond FROM packDay WHERE uid = {call.Uid} AND (due <= {call.Now} OR due > {call.Now + Longest})"
            )
            .FindAll(static part => Find(part.Pack) is not null);

    static string Contents(Call call, Pack pack) =>
        string.Format(call.Say(pack.Text), pack.Good.AllGold, pack.Good.Diamond, pack.Days, pack.DiamondsADay).Replace("\\n", "\n");

    /// <summary>How long it is still on offer. Who came while his clock was ahead has no more than his days, either.</summary>
    static long SecondsOf(Call call, Pack pack) =>
        pack.Type == ForNewcomers
            ? Math.Clamp(call.Player.Created + NewSeconds - call.Now, 0, NewSeconds)
            : Seasons.WeekOf(call.Now).Left(call.Now);

    static int Left(Call call, Pack pack)
    {
        var since = pack.Type == ForNewcomers ? 0 : Seasons.WeekOf(call.Now).Begins;
        return Math.Max(
            0,
            pack.Most - call.Store.One<int>($"SELECT COUNT(*) FROM sale WHERE uid = {call.Uid} AND good = {pack.Good.Id} AND at >= {since}")
        );
    }

    sealed record Part(string Pack, int Diamond);
}
