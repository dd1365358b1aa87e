using System.Reflection;

namespace Zelk.Sheets;

/// <summary>Both ends also know the kinds by their numbers.</summary>
public enum GameKind
{
    Slot,
    Table,
    Fish,

    /// <summary>Played alone and without seats.</summary>
    Single,

    /// <summary>Slot machines that stand together on an island and share its jackpots.</summary>
    Island,
}

/// <summary>How a game talks to its server.</summary>
public enum GameLine
{
    Http,
    Socket,
}

/// <summary>Whose jackpots can be won in a game.</summary>
public enum JackpotFamily
{
    None,
    Slot,
    Table,
    Fish,
}

/// <summary>What stands for a game wherever it is offered: a picture character on two colours.</summary>
public readonly record struct Face(string Emoji, uint Top, uint Foot);

/// <summary>
/// A game that can be played. Whoever declares one as a static field has put it into the casino: nothing else has to know of
/// it. Players read the text "game" followed by its id, and "about" says what it is about.
/// </summary>
/// <param name="Name">What its scenes are called after.</param>
public abstract record Game(string Id, string Name)
{
    readonly JackpotFamily? _jackpots;

    public abstract GameKind Kind { get; }

    /// <summary>Whoever plays it sits at a numbered machine, wherever that stands.</summary>
    public bool HasMachines => Kind is GameKind.Slot or GameKind.Island;

    public required Face Face { get; init; }

    /// <summary>The bets of the first room.</summary>
    public int[] Bets { get; init; } = [100, 200, 500, 1000, 2000, 5000, 10_000];

    /// <summary>The VIP level that each bet takes, in any room.</summary>
    public int[] BetVips { get; init; } = [0, 0, 0, 0, 0, 1, 2];

    /// <summary>How many numbered machines stand in each room.</summary>
    public int Machines { get; init; } = 40;

    public bool IsNew { get; init; }

    public GameLine Line { get; init; }

    /// <summary>By default that of the game's kind.</summary>
    public JackpotFamily Jackpots
    {
        get =>
            _jackpots
            ?? Kind switch
            {
                GameKind.Table => JackpotFamily.Table,
                GameKind.Fish => JackpotFamily.Fish,
                GameKind.Single => JackpotFamily.None,
                _ => JackpotFamily.Slot,
            };
        init => _jackpots = value;
    }

    /// <summary>Jackpots of the game's own, the greatest first. Its rules say who wins them.</summary>
    public JackpotPool[] Pools { get; init; } = [];

    /// <summary>Without one, the lobby leads straight into the game.</summary>
    public bool HasHall { get; init; } = true;

    public virtual long[] BetsIn(Room room) => [.. Bets.Select(bet => (long)bet * room.Ratio)];

    /// <summary>What a voucher plays here, also where the player's own VIP level doesn't open that bet.</summary>
    /// <param name="stage">"min", "max", or "betStage1" to "betStage6".</param>
    public long BetOf(string stage, Room room)
    {
        var bets = BetsIn(room);
        var place = stage switch
        {
            "max" or "betStage6" => bets.Length - 1,
            ['b', .., >= '2' and <= '5' and var step] => step - '1',
            _ => 0,
        };
        return bets[Math.Min(place, bets.Length - 1)];
    }
}

/// <summary>All games that the casino offers, in the lobby's order.</summary>
public static class Games
{
    public const string Dunmora = "1011",
        Ostrevy = "1012";

    public static readonly Game[] All = InOrder(
        typeof(Games)
            .Assembly.GetTypes()
            .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly))
            .Where(static field => field.FieldType.IsSubclassOf(typeof(Game)))
            .Select(static field => (Game)field.GetValue(null)!)
    );

    /// <summary>Who has less than this can play nowhere.</summary>
    public static readonly long LowestBet = All.OfType<SlotSheet>()
        .Where(static sheet => !sheet.IsPaidInMai)
        .Min(static sheet => sheet.BetsIn(Rooms.All[0]).Min());

    public static Game? Find(string id) => Array.Find(All, game => game.Id == id);

    /// <summary>Slots as <see cref="SlotOrder"/> has them, then all others by their ids. Two games with one id or name are an error.</summary>
    public static Game[] InOrder(IEnumerable<Game> games)
    {
        var (ids, names) = (
            SlotOrder.All.ToDictionary(static known => known.Id, static known => known.Name),
            new Dictionary<string, Game>(StringComparer.OrdinalIgnoreCase)
        );
        foreach (var game in games)
        {
            if (ids.TryGetValue(game.Id, out var owner) && owner != game.Name)
                throw new InvalidDataException($"{game.Name} has the id {game.Id}, which is {owner}'s");
            ids[game.Id] = game.Name;
            if (!names.TryAdd(game.Name, game))
                throw new InvalidDataException(
                    $"{game.Name} ({game.Id}) and {names[game.Name].Name} ({names[game.Name].Id}) have one name"
                );
        }

        return
        [
            .. names
                .Values.OrderBy(static game => (uint)Array.FindIndex(SlotOrder.All, known => known.Id == game.Id))
                .ThenBy(static game => game.Id, StringComparer.Ordinal),
        ];
    }
}
