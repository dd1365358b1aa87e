using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// For three days a handful of games compete: who has the best single win, counted in bets, so that small ones can lead. One is on,
/// the last can still be looked at, and the next is announced. Every fourth is held at the tables.
/// </summary>
static class Competitions
{
    const int GamesInOne = 3,
        Shown = 30,
        Kept = 12,
        Kinds = 4;

    static readonly int[] Prizes = [150_000, 100_000, 70_000, 50_000, 40_000, 30_000, 20_000, 20_000, 20_000, 20_000];

    [Get("/api/lobby/getEventList")]
    static object List(Call call)
    {
        PayLast(call);
        var now = Seasons.CompetitionOf(call.Now);
        var week = Seasons.WeekOf(call.Now);
        return new
        {
            data = new object[]
            {
                Describe(call, now, "open"),
                Describe(call, now.Later(1), "comingSoon"),
                Describe(call, now.Later(-1), "close"),
            }.Append(
                new
                {
                    eventId = VipReward.Id,
                    title = call.Say("vipReward.title"),
                    startTime = week.Begins,
                    endTime = week.Ends,
                    isMain = 0,
                    // It is no competition, and stands on no list of them.
                    status = VipReward.Id,
                    type = VipReward.Id,
                    gameType = "",
                    joinGame = false,
                    detail = new
                    {
                        info = call.Say("vipReward.info"),
                        price = "",
                        imgUrl = "",
                    },
                }
            ),
        };
    }

    [Post("/api/activity/competition/rank")]
    static object Rank(Call call)
    {
        var season = Seasons.CompetitionOf(call.Now).Later(Math.Clamp(call.Body.Int("later"), -1, 0));
        var standings = call.Body.Flag("friends")
            ? Standing(call, season, [call.Uid, .. Friends.Of(call, call.Uid)])
            : Standing(call, season);
        var place = standings.PlaceOf(call.Uid);
        return new
        {
            data = new
            {
                tHead = new[] { "#", call.Say("activity.player"), call.Say("competition.win"), call.Say("activity.prize") },
                tBody = standings.First(Shown, (place, player, tenths) => Row(place, player, tenths)),
            },
            lastUpdateTime = call.Now,
            playerData = place == 0 ? null : Row(place, call.Player, standings.AmountOf(call.Uid)),
        };

        // Whose row it is comes last, below no title.
        string[] Row(int place, Player player, long tenths) =>
            [
                $"{place}",
                player.Nickname,
                string.Create(System.Globalization.CultureInfo.InvariantCulture, $"× {tenths / 10.0:0.0}"),
                place <= Prizes.Length && !call.Body.Flag("friends") ? $"{Prizes[place - 1]:N0}" : "",
                player.Uid,
            ];
    }

    [CountsPlays]
    static void Count(Call call, Play play)
    {
        var now = Seasons.CompetitionOf(call.Now);
        if (play.Bet <= 0 || !GamesOf(now).Contains(play.GameId))
            return;
        var best = call.Store.Load<Scores>(call.Uid);
        // Free games and rounds belong to the spin that brought them.
        var tenths = (play.Before + play.Win) * 10 / play.Bet;
        if (tenths <= best.Of(now.Number))
            return;
        best.Best[now.Number] = tenths;
        // By number, not by the clock: it may be wrong for a while.
        foreach (var old in best.Best.Keys.OrderDescending().Skip(Kept).ToArray())
            best.Best.Remove(old);
        call.Store.Save(call.Uid, best);
    }

    static object Describe(Call call, Season season, string status)
    {
        return new
        {
            eventId = $"competition{season.Number}",
            title = call.Say($"competition.{season.Number % Kinds}"),
            startTime = season.Begins,
            endTime = season.Ends,
            isMain = status == "open" ? 1 : 0,
            imgUrl = status == "open" ? "news/competition" : "",
            status,
            type = "competition",
            bgm = "competition",
            gameType = IsAtTables(season) ? "betGame" : "slotGame",
            joinGame = true,
            detail = new
            {
                info = call.Say("competition.info"),
                price = $"{Prizes[0]:N0}",
                imgUrl = "",
            },
            gameList = GamesOf(season),
            roomList = IsAtTables(season) ? [] : Rooms.All.Select(static room => room.Number),
            rankFeqInfo = call.Say("competition.fresh"),
            rankList = status == "comingSoon"
                ? []
                : new[] { Board("competition.board", friends: false), Board("competition.friends", friends: true) },
        };

        object Board(string key, bool friends) =>
            new
            {
                title = call.Say(key),
                endPoint = "/competition/rank",
                body = new { later = status == "close" ? -1 : 0, friends },
            };
    }

    /// <summary>Whoever plays on while one ends hears of his prize then.</summary>
    [AddsTo("/api/theme/list", "competition")]
    static object IsOn(Call call)
    {
        PayLast(call);
        return true;
    }

    /// <summary>Whoever comes back after one is over finds his prize in the mail, however long he was away.</summary>
    static void PayLast(Call call)
    {
        var (now, paid) = (Seasons.CompetitionOf(call.Now), call.Store.Load<Paid>(call.Uid));
        if (paid.Number == now.Number)
            return;
        var best = call.Store.Load<Scores>(call.Uid).Best.Keys;
        long[] done = [.. paid.Done.Intersect(best)];
        foreach (var number in best.Where(one => one >= paid.Number && one < now.Number).Except(done).Order())
        {
            var place = Standing(call, now.Later((int)(number - now.Number))).PlaceOf(call.Uid);
            if (place is not > 0 || place > Prizes.Length)
                continue;
            done = [.. done, number];
            Mails.Send(
                call,
                call.Uid,
                new("competition.won", "competition.letter")
                {
                    Kind = "special",
                    Picture = "competition",
                    Chip = Prizes[place - 1],
                    Words = [$"{place}"],
                }
            );
        }

        call.Store.Save(call.Uid, new Paid { Number = now.Number, Done = done });
    }

    /// <summary>Nobody leads with less than his bet.</summary>
    /// <param name="among">All, if null.</param>
    static Standings Standing(Turn turn, Season season, HashSet<string>? among = null) =>
        Standings.Of(
            turn,
            player => among?.Contains(player.Uid) == false ? 0 : turn.Store.Load<Scores>(player.Uid).Of(season.Number),
            member =>
                among?.Contains(member.Uid) != false
                && Standings.Gathered(member, season, Math.Min(turn.Now, season.Ends), "competition", IsAtTables(season) ? 300 : 3_000, 40)
                    is >= 10
                        and var best
                    ? best
                    : 0
        );

    static bool IsAtTables(Season season) => season.Number % Kinds == Kinds - 1;

    static string[] GamesOf(Season season)
    {
        string[] games =
        [
            .. IsAtTables(season)
                ? Games.All.Where(static game => game.Kind == GameKind.Table).Select(static game => game.Id)
                : SlotSheets.All.Where(static sheet => !sheet.IsPaidInMai).Select(static sheet => sheet.Id),
        ];
        return
        [
            .. Enumerable.Range(0, GamesInOne).Select(game => games[(season.Number * GamesInOne + game) * 7 % games.Length]).Distinct(),
        ];
    }

    /// <summary>A player's best win in each competition, in tenths of the bet.</summary>
    sealed record Scores : IKept
    {
        public static string KeptAs => "Competitions.Scores";

        public Dictionary<long, long> Best { get; init; } = [];

        public long Of(long competition) => Best.GetValueOrDefault(competition);
    }

    sealed record Paid : IKept
    {
        public static string KeptAs => "Competitions.Paid";

        public long Number { get; init; }

        /// <summary>What brought a prize while the machine's clock was ahead ends once more when it is right again.</summary>
        public long[] Done { get; init; } = [];
    }
}
