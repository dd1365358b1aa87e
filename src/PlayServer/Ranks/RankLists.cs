/*
 * Answers the two ranking requests and tells other code a player's place among today's spinners.
 * Each entry of the table pairs a deed with a season and with the range that made-up players aim
 * for. Of turns such an entry into sorted standings, anew at each call, so no result is kept
 * between requests.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The ranks: who has won most this week, and who has played most today.</summary>
static class RankLists
{
    const int Shown = 50;

    /// <summary>
    /// PlaceToday takes the second entry by its position, so daySpins has to stay there. Most and
    /// Least bound a made-up player's goal: for daySpins a chance of 0.5 gives 900 * 0.0625 + 15,
    /// about 71 spins.
    /// </summary>
    static readonly (string Name, Deed Deed, Func<long, Season> Season, double Most, double Least)[] All =
    [
        ("weekWin", Deed.Won, Seasons.WeekOf, 6_000_000, 8_000),
        ("daySpins", Deed.Spins, Seasons.DayOf, 900, 15),
    ];

    [Get("/api/rank/getList")]
    static object List(Call call) => new { data = All.Select(rank => new { name = rank.Name, showName = call.Say($"rank.{rank.Name}") }) };

    [Get("/api/rank/getDetail")]
    static object Detail(Call call)
    {
        var rank = Array.Find(All, rank => rank.Name == call.Query.Text("name"));
        // The entries are value tuples, so a search without a match gives an empty tuple, known by
        // its null name.
        if (rank.Name is null)
            return call.Refuse("517.001", "rank.none");
        var standings = Of(call, rank);
        return new
        {
            selfRank = standings.PlaceOf(call.Uid),
            selfValue = standings.AmountOf(call.Uid),
            valueType = "gold",
            data = standings.First(Shown, (place, player, amount) => new
                {
                    rank = place,
                    uid = player.Uid,
                    nickname = player.Nickname,
                    avatar = Players.PictureOf(call.House, player.Avatar),
                    lv = player.Level,
                    gold = amount,
                }),
        };
    }

    /// <summary>Among those who play today, from 1 on; 0 for who has not begun.</summary>
    public static int PlaceToday(Turn turn, string uid) => Of(turn, All[1]).PlaceOf(uid);

    static Standings Of(Turn turn, (string Name, Deed Deed, Func<long, Season> Season, double Most, double Least) rank)
    {
        var season = rank.Season(turn.Now);
        var since = Seasons.DayOf(season.Begins).Number;
        // Everybody has heard of a jackpot.
        var won = rank.Deed == Deed.Won ? LeaderBoards.JackpotsSince(turn, season.Begins) : [];
        return Standings.Of(
            turn,
            player => Deeds.Of(turn, player.Uid).Since(since, rank.Deed),
            member => Standings.Gathered(member, season, turn.Now, rank.Name, rank.Most, rank.Least) + won.GetValueOrDefault(member.Uid)
        );
    }
}
