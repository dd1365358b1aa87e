/*
 * Keeps VIP points twice: as a running total on the player, from which the level is made, and by
 * week and way in vipPoint, which feeds the detail page, the weekly cap on betting and the store's
 * event. Gain writes both, and Count and GainByEvent go through it. Count turns bets into points
 * and carries the rest over in Betting, whose HasRisen flag waits there until TakeNews hands it
 * out and clears it.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>VIP points, where they came from week by week, and the level that they make.</summary>
static class Vip
{
    /// <summary>
    /// These words are stored in the way column, so changing one cuts its readers off from the
    /// points already kept.
    /// </summary>
    public const string ByBuying = "buy",
        ByEvent = "event",
        ByBetting = "bet";
    const int BetPerPoint = 20_000,
        MostByBetting = 500,
        ShownWeeks = 5;

    [Tables("Vip.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE vipPoint (uid TEXT, week INTEGER, way TEXT, points INTEGER NOT NULL, PRIMARY KEY (uid, week, way)) WITHOUT ROWID",
    ];

    /// <summary>
    /// Takes the last level that fits, so the sheet must list levels by rising points and begin
    /// with one that 0 points reach: Last throws when nothing fits.
    /// </summary>
    public static int LevelAt(int points) => VipLevels.All.Last(level => level.Points <= points).Level;

    /// <summary>Percent that the level adds to free chips.</summary>
    public static int BonusAt(int level) => level * 10;

    public static void Gain(Turn turn, string uid, int points, string way)
    {
        var player = Players.Find(turn, uid)!;
        var (exp, week) = (player.VipExp + points, KeyOf(Seasons.WeekOf(turn.Now)));
        // A level that was given in another way stays.
        turn.Store.Run($"UPDATE player SET vipExp = {exp}, vip = {Math.Max(player.Vip, LevelAt(exp))} WHERE uid = {uid}");
        // The first gain of a week and way makes the row; a later one meets the primary key and is
        // added to what stands there.
        turn.Store.Run(
            $"INSERT INTO vipPoint VALUES ({uid}, {week}, {way}, {points}) ON CONFLICT DO UPDATE SET points = points + {points}"
        );
    }

    /// <summary>What was bet and is not yet a point stays for the next one.</summary>
    [CountsPlays]
    static void Count(Call call, Play play)
    {
        if (play.IsFree || play.Bet <= 0)
            return;
        var betting = call.Store.Load<Betting>(call.Uid);
        var bet = betting.Bet + play.Bet;
        // With 15,000 left over, a bet of 50,000 makes 65,000: 3 points, and 5,000 stay. If
        // betting has already brought 499 this week, 1 point is gained and the other two lapse.
        // The limit comes before the cast, so a huge bet cannot overflow the int.
        var points = (int)Math.Min(bet / BetPerPoint, MostByBetting);
        if (points > 0)
            points = Math.Min(points, MostByBetting - PointsOf(call, call.Uid, Seasons.WeekOf(call.Now), ByBetting));
        var before = call.Player.Vip;
        if (points > 0)
            Gain(call, call.Uid, points, ByBetting);
        call.Store.Save(call.Uid, betting with { Bet = bet % BetPerPoint, HasRisen = betting.HasRisen || call.Player.Vip > before });
    }

    /// <summary>Events bring some too.</summary>
    public static void GainByEvent(Call call, int points)
    {
        var before = call.Player.Vip;
        Gain(call, call.Uid, points, ByEvent);
        if (call.Player.Vip > before)
            call.Store.Save(call.Uid, call.Store.Load<Betting>(call.Uid) with { HasRisen = true });
    }

    /// <summary>Whether playing has brought a new level that the player has not heard of.</summary>
    public static bool TakeNews(Call call)
    {
        var betting = call.Store.Load<Betting>(call.Uid);
        if (betting.HasRisen)
            call.Store.Save(call.Uid, betting with { HasRisen = false });
        // The copy saved above has the flag cleared; betting itself is unchanged and still holds
        // the answer.
        return betting.HasRisen;
    }

    [Get("/api/vip/detail")]
    static object Show(Call call)
    {
        var (week, bet) = (Seasons.WeekOf(call.Now), call.Store.Load<Betting>(call.Uid).Bet);
        return new
        {
            useVipMonth = Packs.HasMonthCard(call, call.Uid),
            total = call.Player.VipExp,
            data = Enumerable
                .Range(0, ShownWeeks)
                .Select(ago => week.Later(-ago))
                .Select(one => new
                {
                    buy = PointsOf(call, call.Uid, one, ByBuying),
                    @event = PointsOf(call, call.Uid, one, ByEvent),
                    bet = PointsOf(call, call.Uid, one, ByBetting),
                    date = one.Begins,
                    isLast = false,
                }),
            vipBetInfo = new
            {
                vipBetGold = bet,
                vipBetGoldTreshold = BetPerPoint,
                vipBetGoldSubtraction = BetPerPoint - bet,
            },
            vipBarConfig = VipLevels.All.Select(static level => new { vip = level.Level, minExp = level.Points }),
        };
    }

    /// <summary>
    /// Weeks are matched by KeyOf. Day 0 of Unix time was a Thursday, so week 0 begins on day 4, a
    /// Monday, at second 345,600.
    /// </summary>
    public static int PointsOf(Turn turn, string uid, Season week, string way) =>
        turn.Store.One<int>($"SELECT points FROM vipPoint WHERE uid = {uid} AND week = {KeyOf(week)} AND way = {way}");

    /// <summary>A week is kept by its Monday in UTC, so that a traveller finds it again.</summary>
    static long KeyOf(Season week) => (week.Number * 7 + 4) * 24 * 3600;

    sealed record Betting : IKept
    {
        public static string KeptAs => "Vip.Betting";

        public long Bet { get; init; }

        public bool HasRisen { get; init; }
    }
}
