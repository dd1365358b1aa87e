using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A made-up player at a machine; one who has gone for a while keeps it.</summary>
sealed record Guest(string Uid, long Until, bool IsAway)
{
    public string Nickname => Cast.Find(Uid)!.Nickname;
}

/// <summary>Made-up players who come, play, win now and then, and go. They live in memory only.</summary>
sealed class Guests
{
    const int ShortestStay = 40, LongestStay = 400, AwaySeconds = 90;

    readonly Dictionary<(string GameId, int Room, int Number), Guest> _seats = [];

    public Guest? At(string gameId, int room, int number) => _seats.GetValueOrDefault((gameId, room, number));

    public string? PlaceOf(string uid) => _seats.FirstOrDefault(seat => seat.Value.Uid == uid && !seat.Value.IsAway) is { Value: not null, Key: var (gameId, room, number) } ? $"{gameId}_{room}_{number}" : null;

    [Every(2)]
    static void Live(Turn turn) => turn.House.Of<Guests>().Step(turn);

    /// <summary>Fills a hall that is empty; later one guest in each does something.</summary>
    void Step(Turn turn)
    {
        var inEachHall = turn.House.Options.Guests;
        if (inEachHall == 0) return;
        foreach (var game in Games.All.Where(static game => game.Kind == GameKind.Slot))
        {
            foreach (var room in Rooms.All)
            {
                var here = _seats.Where(seat => seat.Key.GameId == game.Id && seat.Key.Room == room.Number).ToArray();
                if (here.Length > 0) Move(turn, game, room, here);
                else for (var i = 0; i < inEachHall; i++) Come(turn, game, room);
            }
        }
    }

    void Move(Turn turn, Game game, Room room, KeyValuePair<(string, int, int Number), Guest>[] here)
    {
        var chance = turn.Chance("guests");
        var (seat, guest) = here.MinBy(static pair => pair.Value.Until);
        if (guest.Until <= turn.Now)
        {
            if (guest.IsAway || chance.Next(4) > 0) _seats.Remove(seat);
            else _seats[seat] = guest with { IsAway = true, Until = turn.Now + AwaySeconds };
            Tell(turn, "out", game, room, seat.Number);
            return;
        }

        if (here.Length < turn.House.Options.Guests)
        {
            Come(turn, game, room);
            return;
        }

        (seat, guest) = here[chance.Next(here.Length)];
        if (guest.IsAway || chance.Next(4) > 0) return;
        Tell(turn, "win", game, room, seat.Number);
        if (chance.Next(20) == 0) Marquee.Praise(turn, guest.Uid, guest.Nickname, Faces.PathOf(guest.Uid), game, room.Number, room.MinBet * chance.Next(100, 5000));
    }

    void Come(Turn turn, Game game, Room room)
    {
        var (chance, free) = (turn.Chance("guests"), Machines.FreeNumbers(turn, game, room.Number));
        if (free.Length == 0) return;
        var number = free[chance.Next(free.Length)];
        var sitting = _seats.Where(seat => seat.Key.GameId == game.Id && seat.Key.Room == room.Number).Select(static seat => seat.Value.Uid).ToHashSet();
        var idle = Cast.All.Where(member => !sitting.Contains(member.Uid)).ToArray();
        if (idle.Length == 0) return;
        _seats[(game.Id, room.Number, number)] = new Guest(idle[chance.Next(idle.Length)].Uid, turn.Now + chance.Next(ShortestStay, LongestStay), false);
        Tell(turn, "in", game, room, number);
    }

    static void Tell(Turn turn, string action, Game game, Room room, int number) =>
        turn.Push(TopicNames.OfHall(game.Id, room.Number), new { action, slotMac = Machines.Describe(turn, game.Id, room.Number, number, viewer: null) });
}
