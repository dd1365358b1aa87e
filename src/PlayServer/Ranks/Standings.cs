namespace Zelk.PlayServer;

/// <summary>
/// Who stands where. What real players have comes from the server's books; made-up players gather theirs by the clock, so that
/// nobody ever loses what he had, and the last places are within an evening's reach.
/// </summary>
sealed class Standings
{
    readonly (Player Player, long Amount)[] _all;

    Standings((Player, long)[] all) => _all = all;

    /// <param name="real">What a player of flesh and blood has.</param>
    /// <param name="made">What a made-up one has.</param>
    public static Standings Of(Turn turn, Func<Player, long> real, Func<Player, long> made)
    {
        var players = turn.Store.All<Player>($"SELECT * FROM player WHERE nickname <> ''").Select(player => (player, real(player)));
        var all = turn.House.Options.Guests > 0 ? players.Concat(Cast.All.Select(member => (member, made(member)))) : players;
        return new([.. all.Where(static row => row.Item2 > 0).OrderByDescending(static row => row.Item2)]);
    }

    /// <summary>From 1 on; 0 for nobody.</summary>
    public int PlaceOf(string uid) => Array.FindIndex(_all, row => row.Player.Uid == uid) + 1;

    public long AmountOf(string uid) => Array.Find(_all, row => row.Player.Uid == uid).Amount;

    public IEnumerable<T> First<T>(int count, Func<int, Player, long, T> line) =>
        _all.Take(count).Select((row, place) => line(place + 1, row.Player, row.Amount));

    /// <summary>
    /// What a made-up player has gathered since a season began: much for a few, something for all, in a handful of visits.
    /// </summary>
    public static long Gathered(Player member, Season season, long now, string what, double most, double least)
    {
        const int visits = 8;
        var chance = House.ChanceOf((int)season.Number, $"{member.Uid} {what}");
        var goal = most * Math.Pow(chance.NextDouble(), 4) + least;
        var (span, share) = (season.Ends - season.Begins, 0.0);
        for (var visit = 0; visit < visits; visit++)
        {
            var (at, length) = (season.Begins + (long)(chance.NextDouble() * span * 0.95), 1800 + chance.Next(5400));
            share += Math.Clamp((now - at) / (double)length, 0, 1) / visits;
        }

        return (long)(goal * share);
    }
}
