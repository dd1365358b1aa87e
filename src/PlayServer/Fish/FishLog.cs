using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A player's time at a cannon, in shots and fish coins.</summary>
sealed class FishStay
{
    public int Shots { get; set; }

    public long Bet { get; set; }

    /// <summary>The last shots and what they have cost, until they count for the player's level.</summary>
    public int NewShots { get; set; }

    public long NewBet { get; set; }

    /// <summary>Coins that were bought, less those that were given back.</summary>
    public long Bought { get; set; }

    /// <summary>The most that was won at once.</summary>
    public long Best { get; set; }

    /// <summary>The last special weapon that was fired.</summary>
    public string Spec { get; set; } = "";

    public void Fire(Bullet bullet)
    {
        Count(1, bullet.Cost);
        if (bullet.Weapon is { } weapon)
            Spec = weapon.Spec;
    }

    public void TakeBack(Bullet bullet) => Count(-1, -bullet.Cost);

    void Count(int shots, long bet)
    {
        Shots += shots;
        NewShots += shots;
        Bet += bet;
        NewBet += bet;
    }
}

/// <summary>The last times that a player was at the fish machines.</summary>
static class FishLog
{
    const int Most = 50;

    public static void Note(Turn turn, FishTable table, string uid, FishStay stay, long coins)
    {
        if (stay.Shots <= 0)
            return;
        var log = turn.Store.Load<Log>(uid);
        var last = new Entry(table.Game.Id, table.Id, stay.Shots, stay.Bet, stay.Spec, coins - stay.Bought + stay.Bet, turn.Now);
        turn.Store.Save(uid, new Log { Stays = [last, .. log.Stays.Take(Most - 1)] });
        Deeds.Win(turn, uid, last.Win / FishSheet.CoinsPerChip);
        MedalCase.Remember(turn, uid, table.Game, table.Room, table.Number, stay.Best / FishSheet.CoinsPerChip);
    }

    [Get("/api/fishTable/gameLog")]
    static object Show(Call call) =>
        new
        {
            data = call
                .Store.Load<Log>(call.Uid)
                .Stays.Select(stay => new
                {
                    game = call.Say($"game{stay.GameId}"),
                    mac = $"{call.Say($"hall{stay.Table / 100}")} {stay.Table % 100:00}",
                    totalFire = stay.Shots,
                    totalBet = stay.Bet,
                    specId = stay.Spec.Length > 0 ? call.Say($"fish.{stay.Spec}") : "",
                    totalWin = stay.Win,
                    time = stay.At,
                    ratio = Rooms.All[stay.Table / 100].Ratio,
                }),
        };

    sealed record Entry(string GameId, int Table, int Shots, long Bet, string Spec, long Win, long At);

    sealed record Log : IKept
    {
        public static string KeptAs => "FishLog.Log";

        public Entry[] Stays { get; init; } = [];
    }
}
