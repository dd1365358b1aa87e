using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A made-up player at a machine; one who has gone for a while keeps it.</summary>
sealed record Guest(string Uid, long Until, bool IsAway)
{
    public string Nickname => Cast.Find(Uid)!.Nickname;
}

/// <summary>Where made-up players are whom this feature has brought to life.</summary>
interface ICompany
{
    /// <summary>As the lobby tells it; null for whoever is not here.</summary>
    string? PlaceOf(string uid);

    /// <summary>What everybody sees before him, where that is seen.</summary>
    long? ChipsOf(string uid) => null;
}

/// <summary>Made-up players who come, play, win now and then, and go. They live in memory only.</summary>
sealed class Guests : ICompany
{
    const int ShortestStay = 40,
        LongestStay = 400,
        AwaySeconds = 90,
        StepSeconds = 2,
        NewsSeconds = 20;

    /// <summary>What fits whatever a player has said, at tables and at fish machines.</summary>
    public static readonly string[] Nods = ["basic_👍", "basic_🍀"];

    /// <summary>When the strip of a room has place for another line.</summary>
    readonly long[] _nextNews = new long[Rooms.All.Length];

    /// <summary>Hall by hall, by the machine's number.</summary>
    readonly Dictionary<(string GameId, int Room), Dictionary<int, Guest>> _halls = [];

    public Guest? At(string gameId, int room, int number) => _halls.GetValueOrDefault((gameId, room))?.GetValueOrDefault(number);

    public string? PlaceOf(string uid) =>
        (
            from hall in _halls
            from seat in hall.Value
            where seat.Value.Uid == uid && !seat.Value.IsAway
            select $"{hall.Key.GameId}_{hall.Key.Room}_{seat.Key}"
        ).FirstOrDefault();

    Dictionary<int, Guest> In(string gameId, int room) =>
        _halls.TryGetValue((gameId, room), out var hall) ? hall : _halls[(gameId, room)] = [];

    [Every(StepSeconds)]
    static void Live(Turn turn) => turn.House.Of<Guests>().Step(turn);

    /// <summary>Fills a hall that is empty; later one guest in each does something.</summary>
    void Step(Turn turn)
    {
        if (turn.House.Options.Guests == 0)
            return;
        foreach (var game in Games.All.Where(static game => game.HasMachines))
        {
            var inEachHall = Most(turn, game);
            foreach (var room in Rooms.All)
            {
                var here = In(game.Id, room.Number);
                if (here.Count > 0)
                {
                    Move(turn, game, room, here);
                    continue;
                }

                var free = Machines.FreeNumbers(turn, game, room.Number).ToList();
                for (var i = 0; i < inEachHall; i++)
                    Come(turn, game, room, free);
            }
        }

        Mention(turn);
    }

    /// <summary>Half of the machines stay free, however few there are.</summary>
    static int Most(Turn turn, Game game) => Math.Min(turn.House.Options.Guests, game.Machines / 2);

    void Move(Turn turn, Game game, Room room, Dictionary<int, Guest> here)
    {
        var chance = turn.Chance("guests");
        var (number, guest) = here.MinBy(static pair => pair.Value.Until);
        if (guest.Until <= turn.Now)
        {
            if (guest.IsAway || chance.Next(4) > 0 || !Machines.CanBeHeld(number))
                here.Remove(number);
            else
                here[number] = guest with { IsAway = true, Until = turn.Now + AwaySeconds };
            Tell(turn, "out", game, room, number);
            return;
        }

        if (here.Count < Most(turn, game))
        {
            Come(turn, game, room, [.. Machines.FreeNumbers(turn, game, room.Number)]);
            return;
        }

        (number, guest) = here.ElementAt(chance.Next(here.Count));
        if (guest.IsAway || chance.Next(4) > 0)
            return;
        Tell(turn, "win", game, room, number);
    }

    /// <summary>Now and then all hear of a guest's win: of one in the whole house, however many halls it has.</summary>
    void Mention(Turn turn)
    {
        if (turn.Now < _nextNews[0])
            return;
        var ((gameId, room), here) = _halls.ElementAt(turn.Chance("news").Next(_halls.Count));
        // What is won in the first room interests nobody in the others.
        foreach (var other in Rooms.All.Take(room == 0 ? 1 : Rooms.All.Length))
            MayTell(turn, other.Number);
        // Nobody wins chips where mai are played for.
        if (
            Games.Find(gameId) is not SlotSheet { IsPaidInMai: true } and { } game
            && here.Values.FirstOrDefault(static guest => !guest.IsAway) is { } guest
        )
            Marquee.Mention(turn, guest.Uid, guest.Nickname, game, room, Rooms.All[room].MinBet * turn.Chance("news").Next(100, 5000));
    }

    /// <summary>Whether a room can read another line about made-up players. All that they win comes one after the other.</summary>
    public bool MayTell(Turn turn, int room)
    {
        if (turn.Now < _nextNews[room])
            return false;
        _nextNews[room] = turn.Now + turn.Chance("news").Next(NewsSeconds / 2, NewsSeconds * 3 / 2);
        return true;
    }

    void Come(Turn turn, Game game, Room room, List<int> free)
    {
        if (free.Count == 0)
            return;
        var chance = turn.Chance("guests");
        var number = free[chance.Next(free.Count)];
        free.Remove(number);
        var here = In(game.Id, room.Number);
        var sitting = here.Values.Select(static guest => guest.Uid).ToHashSet();
        var idle = Cast.In(game, room).Where(uid => !sitting.Contains(uid)).ToArray();
        if (idle.Length == 0)
            return;
        here[number] = new Guest(idle[chance.Next(idle.Length)], turn.Now + chance.Next(ShortestStay, LongestStay), false);
        Tell(turn, "in", game, room, number);
    }

    /// <summary>Most halls have nobody who looks at them.</summary>
    static void Tell(Turn turn, string action, Game game, Room room, int number)
    {
        var topic = TopicNames.OfHall(game.Id, room.Number);
        if (turn.House.Sockets.IsHeard(topic))
            turn.Push(topic, new { action, slotMac = Machines.Describe(turn, game.Id, room.Number, number) });
    }
}
