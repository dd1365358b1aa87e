using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The last rounds at each machine without reels, whoever has played them.</summary>
static class BetHistory
{
    const int Rows = 10,
        SecondsOfGuest = 40;

    /// <summary>What those of the cast get back, in bets.</summary>
    static readonly int[] GuestWins = [0, 0, 0, 0, 1, 2, 2, 3, 5];

    [Get("/api/slotMac/bet/detail")]
    static object Detail(Call call)
    {
        var (gameId, room, number) = (call.Query.Text("gameId"), Rooms.Find(call.Query.Int("room")), call.Query.Int("slotMacNumber"));
        if (Games.Find(gameId) is not MachineSheet game || room is null || number < 1 || number > game.Machines)
            return call.Refuse("023.001", "a036");
        var key = KeyOf(gameId, room.Number, number);
        var log = call.Store.Load<Log>(key);
        // Nobody else plays where a player sits and thinks, or which he holds.
        if (log.Rounds.Length == 0 || Seats.At(call, gameId, room.Number, number) is null)
            call.Store.Save(key, log = WithGuests(call, log, game, room, number));
        return new { rounds = log.Rounds };
    }

    [CountsPlays]
    static void Note(Call call, Play play)
    {
        if (
            play.IsFree
            || Games.Find(play.GameId) is not MachineSheet
            || Seats.Of(call, call.Uid, GameKind.Slot) is not { } seat
            || seat.GameId != play.GameId
        )
            return;
        var key = KeyOf(seat.GameId, seat.Room, seat.Number);
        call.Store.Save(key, call.Store.Load<Log>(key).With(new(call.Now, call.Player.Nickname, play.Bet, play.Win)));
    }

    /// <summary>The cast has played there since somebody last did: whoever is seen there now, if anybody is.</summary>
    static Log WithGuests(Call call, Log log, Game game, Room room, int number)
    {
        var guest = call.House.Of<Guests>().At(game.Id, room.Number, number);
        var count = call.House.Options.Guests == 0 ? 0 : (int)Math.Min((call.Now - log.At) / SecondsOfGuest, Rows);
        var (chance, bets) = (call.Chance("bet history"), game.BetsIn(room));
        for (var i = count; i > 0; i--)
        {
            var bet = bets[chance.Next(bets.Length)];
            log = log.With(
                new(
                    call.Now - i * SecondsOfGuest + chance.Next(SecondsOfGuest),
                    guest is { IsAway: false } ? guest.Nickname : Cast.AnyHere(call, "bet history").Nickname,
                    bet,
                    bet * GuestWins[chance.Next(GuestWins.Length)]
                )
            );
        }

        return log;
    }

    static string KeyOf(string gameId, int room, int number) => $"bets {gameId}_{room}_{number}";

    sealed record Round(long Time, string Nickname, long Bet, long Win);

    sealed record Log : IKept
    {
        public static string KeptAs => "BetHistory.Log";

        public Round[] Rounds { get; init; } = [];

        /// <summary>When the last of them was played.</summary>
        public long At => Rounds.Length > 0 ? Rounds[0].Time : 0;

        public Log With(Round round) => new() { Rounds = [round, .. Rounds.Take(Rows - 1)] };
    }
}
