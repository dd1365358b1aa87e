using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// The jackpots of all rooms. A part of every bet goes into them, also of those that made-up players place, and whoever asks is
/// told the same amounts.
/// </summary>
static class Pools
{
    const int Beat = 5;

    /// <summary>What a made-up player bets in a second, in the first room.</summary>
    const double BetsOfGuest = 1500;

    [Tables("Pools.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE pool (id TEXT, room INTEGER, gameId TEXT NOT NULL, start REAL NOT NULL, share REAL NOT NULL, ratio REAL NOT NULL, amount REAL NOT NULL, PRIMARY KEY (id, room)) WITHOUT ROWID",
    ];

    /// <param name="GameId">The title or island that it belongs to; empty for one that all slot machines fill.</param>
    /// <param name="Start">What it begins with again in this room.</param>
    public sealed record Pool(string Id, int Room, string GameId, double Start, double Share, double Amount)
    {
        /// <summary>By then it has doubled, on average.</summary>
        public double ChanceOf(double bet) => bet * Share / Start;
    }

    public static List<Pool> All(Turn turn)
    {
        turn.House.Of<Filled>().Begin(turn);
        return turn.Store.All<Pool>($"SELECT id, room, gameId, start, share, amount FROM pool ORDER BY gameId, id, room");
    }

    /// <summary>The title's own, the greatest first.</summary>
    public static long[] Of(Turn turn, SlotSheet sheet, int room) =>
        sheet.Pools.Length == 0
            ? []
            : [.. All(turn).Where(pool => pool.GameId == sheet.Id && pool.Room == room).Select(static pool => (long)pool.Amount)];

    /// <summary>Those that a machine fills together with others: all in the room, or those of its island. The greatest first.</summary>
    public static Pool[] Shared(Turn turn, string gameId, int room, int number)
    {
        var owner = OwnerOf(gameId, number);
        return [.. All(turn).Where(pool => pool.GameId == owner && pool.Room == room)];
    }

    /// <summary>A bet goes its ways: to the pools that the machine fills with others, and to the title's own.</summary>
    public static void Fill(Turn turn, string gameId, int room, int number, long bet)
    {
        turn.House.Of<Filled>().Begin(turn);
        turn.Store.Run(
            $"UPDATE pool SET amount = amount + {(double)bet} * share WHERE room = {room} AND gameId IN ({OwnerOf(gameId, number)}, {gameId})"
        );
    }

    static string OwnerOf(string gameId, int number) => Islands.Of(gameId, number)?.Id ?? "";

    /// <summary>Tables and fish machines have a pool of their own.</summary>
    /// <param name="id"><see cref="Jackpots.Tables"/> or <see cref="Jackpots.FishMachines"/>.</param>
    /// <returns>What lies in it then.</returns>
    public static double Fill(Turn turn, string id, int room, long bet)
    {
        turn.House.Of<Filled>().Begin(turn);
        if (bet > 0)
            turn.Store.Run($"UPDATE pool SET amount = amount + {(double)bet} * share WHERE room = {room} AND id = {id}");
        return turn.Store.One<double>($"SELECT amount FROM pool WHERE room = {room} AND id = {id}");
    }

    /// <summary>Somebody has won it: it begins anew, and everybody hears of it.</summary>
    /// <param name="isNews">Set to false, it is seen to begin anew and no more.</param>
    public static void Empty(Turn turn, string id, int room, Player winner, Game game, long amount, bool isNews = true)
    {
        turn.Store.Run($"UPDATE pool SET amount = start WHERE id = {id} AND room = {room}");
        LeaderBoards.Remember(turn, winner.Uid, game.Id, amount, id, room);
        MedalCase.Remember(turn, id, room, winner, game, amount);
        JackpotNews.Tell(turn, new(room, winner, game, amount));
        turn.Push(
            TopicNames.Everyone,
            new
            {
                type = "jackpot",
                data = new
                {
                    id,
                    room,
                    gameId = game.Id,
                    win = amount,
                    isNews,
                    playerInfo = new
                    {
                        uid = winner.Uid,
                        nickname = winner.Nickname,
                        avatar = Players.PictureOf(turn.House, winner.Avatar),
                    },
                },
            }
        );
    }

    /// <summary>Made-up players bet, and win now and then. As often as anybody would who bets as much.</summary>
    [Every(Beat)]
    static void Live(Turn turn)
    {
        var bets = turn.House.Options.Guests * BetsOfGuest * Beat;
        if (bets == 0)
            return;
        var (chance, titles, islands) = (turn.Chance("pools"), SlotSheets.All.Length, Islands.All.Length);
        var halls = SlotSheets.All.Except(Islands.Titles).ToArray();
        foreach (var pool in All(turn).Where(static pool => pool.Id is not (Jackpots.Tables or Jackpots.FishMachines)))
        {
            var (title, island) = (Games.Find(pool.GameId), Array.Find(Islands.All, island => island.Id == pool.GameId));
            var own =
                bets
                * Rooms.All[pool.Room].Ratio
                / (
                    island is not null ? islands
                    : title is not null ? titles
                    : 1
                );
            if (chance.NextDouble() >= pool.ChanceOf(own))
                continue;
            var game = title ?? chance.GetItems(island is null ? halls : Islands.Titles, 1)[0];
            if (island is not null)
                MachineLog.Note(turn, game.Id, pool.Room, island.Sort, pool.Id);
            var winner = Cast.AnyHere(turn, "pools");
            Empty(turn, pool.Id, pool.Room, winner, game, (long)pool.Amount, turn.House.Of<Guests>().MayTell(turn, pool.Room));
        }

        turn.Store.Run(
            $"UPDATE pool SET amount = amount + {bets} * share * ratio / (CASE WHEN gameId = '' THEN 1 WHEN id LIKE {Jackpots.Island + "%"} THEN {islands} ELSE {titles} END)"
        );
    }

    /// <summary>Every pool that the sheets know has a row by then.</summary>
    sealed class Filled
    {
        static readonly int Rows =
            Rooms.All.Length
            * (2 + Jackpots.Slots.Length + Islands.All.Length * Jackpots.Islands.Length + Games.All.Sum(static game => game.Pools.Length));

        bool _isDone;

        /// <summary>The step that filled them may have been undone.</summary>
        public void Begin(Turn turn)
        {
            if (_isDone && turn.Store.One<int>($"SELECT COUNT(*) FROM pool") >= Rows)
                return;
            foreach (var room in Rooms.All)
            {
                foreach (var (place, pool) in Jackpots.Slots.Index())
                    Add(Jackpots.IdOf(place), "", pool, room);
                // What slot machines fill has no game's name.
                Add(Jackpots.Tables, Jackpots.Tables, Jackpots.Table, room);
                Add(Jackpots.FishMachines, Jackpots.FishMachines, Jackpots.Fish, room);
                foreach (var island in Islands.All)
                foreach (var (place, pool) in Jackpots.Islands.Index())
                    Add($"{Jackpots.IdOnIsland(place)}.{island.Id}", island.Id, pool, room, Before(island.Sort));
                foreach (var (number, game) in Games.All.Index())
                foreach (var (place, pool) in game.Pools.Index())
                    Add(Jackpots.IdOf(game.Id, place), game.Id, pool, room, Before(number));
            }

            _isDone = true;

            // Others have played there before: no two islands or games have the same to win, nor the same last digits.
            static double Before(int number) => 1 + number * 0.618034 % 1 * 0.8;

            void Add(string id, string gameId, JackpotPool pool, Room room, double filled = 1) =>
                turn.Store.Run(
                    $"""
                    INSERT INTO pool VALUES ({id}, {room.Number}, {gameId}, {(double)pool.Start * room.Ratio}, {pool.Share}, {(double)
                        room.Ratio}, {(double)pool.Start * room.Ratio * filled})
                    ON CONFLICT DO UPDATE SET start = excluded.start, share = excluded.share, amount = MAX(amount, excluded.start)
                    """
                );
        }
    }
}
