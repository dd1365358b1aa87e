using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A made-up player at a machine; one who has gone for a while keeps it.</summary>
sealed record Guest(string Uid, long Until, bool IsAway);

/// <summary>Made-up players who come, play, win now and then, and go. They live in memory only.</summary>
sealed class Guests(int inEachHall)
{
    const int ShortestStay = 40, LongestStay = 400, AwaySeconds = 90;

    readonly Dictionary<(string GameId, int Room, int Number), Guest> _seats = [];

    public Guest? At(string gameId, int room, int number) => _seats.GetValueOrDefault((gameId, room, number));

    [Every(2)]
    static void Live(Turn turn) => turn.House.Guests.Step(turn);

    /// <summary>Fills the halls at once, then moves one guest in each.</summary>
    public void Step(Turn turn)
    {
        var chance = turn.Chance("guests");
        foreach (var game in Games.All.Where(static game => game.Kind == GameKind.Slot))
        {
            foreach (var room in Rooms.All)
            {
                var isNew = !_seats.Keys.Any(seat => seat.GameId == game.Id && seat.Room == room.Number);
                for (var moves = isNew ? inEachHall : 1; moves > 0 && inEachHall > 0; moves--) Move(turn, chance, game, room.Number);
            }
        }
    }

    void Move(Turn turn, Random chance, Game game, int room)
    {
        var here = _seats.Where(seat => seat.Key.GameId == game.Id && seat.Key.Room == room).ToArray();
        if (here.FirstOrDefault(seat => seat.Value.Until <= turn.Now) is { Value: { } guest, Key: var seat })
        {
            if (guest.IsAway || chance.Next(4) > 0) _seats.Remove(seat);
            else _seats[seat] = guest with { IsAway = true, Until = turn.Now + AwaySeconds };
            Tell(turn, "out", seat);
        }
        else if (here.Length < inEachHall)
        {
            var free = Enumerable.Range(1, game.Machines).Where(number => Machines.IsFree(turn, game.Id, room, number)).ToArray();
            if (free.Length == 0) return;
            var place = (game.Id, room, free[chance.Next(free.Length)]);
            _seats[place] = new Guest($"guest{chance.Next(100_000)}", turn.Now + chance.Next(ShortestStay, LongestStay), false);
            Tell(turn, "in", place);
        }
        else if (chance.Next(3) == 0 && here[chance.Next(here.Length)] is { Value.IsAway: false } winner)
        {
            Tell(turn, "win", winner.Key);
        }
    }

    static void Tell(Turn turn, string action, (string GameId, int Room, int Number) seat) =>
        turn.Push(TopicNames.OfHall(seat.GameId, seat.Room), new { action, slotMac = Machines.Describe(turn, seat.GameId, seat.Room, seat.Number, viewer: null) });
}
