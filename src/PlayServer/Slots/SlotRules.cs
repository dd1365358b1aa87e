using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

enum SlotGame
{
    Main,
    Free,

    /// <summary>Rounds that are played one by one: respins, picks, turns of a wheel.</summary>
    Bonus,

    /// <summary>The player says how the games that he has won are to be played.</summary>
    Choice,
}

/// <summary>What a title is to play now.</summary>
/// <param name="Chance">There is no other: the same draws bring the same result.</param>
sealed record SlotSpin(SlotGame Game, long Bet, Random Chance)
{
    /// <summary>
    /// Which of the spin's choices the player has taken, also in all games that follow from it; -1 where there was
    /// none.
    /// </summary>
    public int SelectType { get; init; } = -1;

    /// <summary>What he picks in this round.</summary>
    public int SelectItem { get; init; } = -1;

    /// <summary>What the title has kept of this player.</summary>
    public string Memory { get; init; } = "";

    /// <summary>What stands written on the numbered machine, whoever has played it.</summary>
    public string Board { get; init; } = "";

    public Room Room { get; init; } = Rooms.All[0];

    /// <summary>What lies in the title's own jackpots.</summary>
    public long[] Pools { get; init; } = [];

    /// <summary>What whoever wins one of them gets.</summary>
    public long PoolOf(SlotSheet sheet, int place) => place < Pools.Length ? Pools[place] : sheet.Pools[place].Start * Room.Ratio;

    /// <summary>Somebody wants to see a certain moment, and plays until it comes.</summary>
    public bool IsWished { get; init; }

    /// <summary>
    /// A jackpot is the same for every bet, so whoever bets more has to win it more often: draw it only where this is
    /// true.
    /// </summary>
    public bool MayWinPool(SlotSheet sheet) => IsWished || Chance.NextDouble() * sheet.Bets[^1] * Room.Ratio < Bet;
}

/// <summary>What a spin has come to: one window after the other, each with what it pays.</summary>
sealed record SlotResult(params SlotOutcome[] Scripts)
{
    /// <summary>A round of a bonus game, as only the title tells it, and what it pays beyond its windows.</summary>
    public object? Round { get; init; }

    public long RoundWin { get; init; }

    /// <summary>What only the title tells with the result itself, neither with its windows nor with its round.</summary>
    public Dictionary<string, object> Told { get; init; } = [];

    /// <summary>What only the title tells beside its reels.</summary>
    public Dictionary<string, object> ToldWithReels { get; init; } = [];

    /// <summary>What a bonus game shows to whoever comes back into it.</summary>
    public object? Record { get; init; }

    /// <summary>Which of the title's own jackpots were won, by their places. What they pay is told like any other prize.</summary>
    public int[] PoolsWon { get; init; } = [];

    /// <summary>A jackpot was won that no pool holds, since it belongs to the player's own bets.</summary>
    public bool HasOwnJackpot { get; init; }

    /// <summary>Which of the machine's own great prizes was won, by its name.</summary>
    public string? OwnPrize { get; init; }

    /// <summary>Any jackpot was won. Many players want to see one before they spin on.</summary>
    public bool HasJackpot => HasOwnJackpot || PoolsWon.Length > 0 || Jackpot is { Place: >= 0 };

    /// <summary>One of the jackpots that all machines fill.</summary>
    public SharedJackpot? Jackpot { get; init; }

    /// <summary>What has filled a whole window: any one symbol, or the words for a family of them; null where nothing has.</summary>
    public string? WholeIn(SlotSheet sheet) =>
        Array.FindLast(Scripts, static script => script.WholeWindow is not null)?.WholeWindow?.Number is not { } number ? null
        : number < SlotFamily.First ? (sheet.HasWholeWindows ? SlotFamily.OneSymbol : null)
        : sheet.Families.ElementAtOrDefault(number - SlotFamily.First)?.Words;

    /// <summary>Each of its windows is what is left of the one before, fallen down: coins fall along.</summary>
    public bool Falls { get; init; }

    /// <summary>How many rounds are still to be played.</summary>
    public int RoundsLeft { get; init; }

    /// <summary>What the title keeps of this player. Nothing leaves it as it was.</summary>
    public object? Memory { get; init; }

    /// <summary>
    /// What the game shows for each kind of game, room and bet: <c>mg</c> or <c>fg</c>, then the room's number, then
    /// the bet. Nothing leaves it as it was.
    /// </summary>
    public object? PerBet { get; init; }

    /// <summary>What is written on the machine from now on, for all who sit there. Nothing leaves it as it was.</summary>
    public object? Board { get; init; }

    /// <summary>
    /// The next game, where it is told before it is played: a window for each way in which the player's hand may end
    /// it.
    /// </summary>
    public SlotOutcome[] Announced { get; init; } = [];

    /// <summary>
    /// What a spin lets the player choose among, before the games that its windows tell of. How many there are is said
    /// to his choice.
    /// </summary>
    public object[] Choices { get; init; } = [];

    /// <summary>Free games that no window tells of, since the player has chosen them.</summary>
    public int ChosenGames { get; init; }

    public int FreeGames => Choices.Length > 0 ? 0 : ChosenGames + Scripts.Sum(static script => script.FreeGames);

    /// <summary>The first of the title's bonus games that its windows lead to.</summary>
    public int BonusNumber =>
        Math.Max(
            0,
            Scripts
                .SelectMany(static script => script.Features)
                .FirstOrDefault(static feature => feature.Id >= SlotSheet.BonusGameFeature)
                ?.Id - SlotSheet.BonusGameFeature
                ?? 0
        );

    public bool BringsGames => FreeGames + RoundsLeft + Choices.Length > 0;

    public long Win => Scripts.Sum(static script => script.Win) + RoundWin + (Jackpot?.Amount ?? 0);
}

/// <summary>
/// How a title plays. Rules take no bet and pay nothing, and they remember nothing by themselves: a result may be thrown away
/// and played again. A title without rules of its own plays by its sheet alone.
/// </summary>
abstract class SlotRules
{
    /// <summary>Several moments seldom meet, and most that can do so within far fewer spins than the rarest one takes.</summary>
    const int MostTries = 1_000_000,
        MostTriesForSeveral = 300_000;

    static readonly Lazy<Dictionary<string, SlotRules>> All = new(static () =>
        Join(
            typeof(SlotRules)
                .Assembly.GetTypes()
                .Where(static type => type.IsSubclassOf(typeof(SlotRules)) && !type.IsAbstract && type != typeof(PlainRules))
                .Select(static type => (SlotRules)Activator.CreateInstance(type)!)
        )
    );

    /// <summary>Those of the titles that don't play by their sheets alone.</summary>
    /// <exception cref="InvalidOperationException">Two say how one title plays.</exception>
    [KnownAtStart]
    public static Dictionary<string, SlotRules> Own => All.Value;

    public abstract SlotSheet Sheet { get; }

    /// <summary>What can be wished for, to see it at once. Each must come within some hundred thousand spins.</summary>
    public virtual Dictionary<string, Func<SlotResult, bool>> Moments => field ??= MomentsOf(Sheet);

    public static SlotRules Of(SlotSheet sheet) => Own.GetValueOrDefault(sheet.Id) ?? new PlainRules(sheet);

    public abstract SlotResult Play(SlotSpin spin);

    /// <summary>
    /// A result has what developers order beside its window, by the names that their panels give it. Symbols that become others become
    /// those of the second window.
    /// </summary>
    public virtual bool Follows(SlotResult result, Fields order) =>
        SecondOf(order) is not { Length: > 0 } second
        || result.Scripts is not [var first, var last, ..]
        || first.Scheme.Index().All(mark => (mark.Item & SlotReply.Becomes) == 0 || last.Window[mark.Index] == second[mark.Index]);

    /// <summary>Some panels list the windows.</summary>
    static int[] SecondOf(Fields order) =>
        order.Maps("roll") is [_, var next, ..] && next.Has("symbol") ? next.List<int>("symbol") : order.List<int>("second_roll");

    /// <summary>What this game takes, where that isn't the bet.</summary>
    public virtual long PriceOf(SlotSpin spin) => spin.Bet;

    /// <summary>What it is played for, where an earlier spin has settled that.</summary>
    public virtual long BetOf(SlotSpin spin) => spin.Bet;

    /// <summary>
    /// The title's memory has settled what comes next, such as games that the player is owed at the machine itself. No wish takes
    /// that from him: it comes after it.
    /// </summary>
    public virtual bool IsOwing(SlotSpin spin) => false;

    /// <summary>
    /// What the title's own prizes of a spin or a round come to, reckoned from what the player is told of them and not as <see cref="Play(SlotSpin)"/>
    /// has done it. The tests hold the two against each other; titles whose lines, groups and scatters are all that pays have none.
    /// </summary>
    public virtual long PriceAgain(SlotSpin spin, SlotResult result) => 0;

    /// <summary>
    /// What the title's memory has to say to whoever comes to a machine in this room, by its place in the last spin's
    /// record: <c>mg.name</c> and <c>fg.name</c> stand with the window of that game, <c>reel.name</c> with its reels.
    /// </summary>
    public virtual Dictionary<string, object> RecordOf(string memory, Room room) => [];

    /// <summary>What an engine without a house tells of the title, beside what all tell, to whoever plays for that bet.</summary>
    public virtual Dictionary<string, object> TablesOf(string memory, long bet) => [];

    /// <summary>Those that the sheet alone brings.</summary>
    protected static Dictionary<string, Func<SlotResult, bool>> MomentsOf(SlotSheet sheet)
    {
        var moments = new Dictionary<string, Func<SlotResult, bool>>
        {
            ["nothing"] = static result => result is { Win: 0, BringsGames: false },
            ["win"] = static result => result is { Win: > 0, BringsGames: false },
        };
        if (sheet.Symbols.Any(static symbol => symbol.Feature == SlotSheet.FreeGameFeature && symbol.Games.Length > 0))
            moments["free games"] = static result => Array.Exists(result.Scripts, static script => script.FreeGames > 0);
        if (sheet.HasWholeWindows)
            moments["whole window"] = static result => result.Scripts[0].WholeWindow is { Number: < SlotFamily.First };
        for (var i = 0; i < sheet.Families.Length; i++)
        {
            var number = SlotFamily.First + i;
            moments[$"family {i + 1}"] = result => result.Scripts[0].WholeWindow?.Number == number;
        }

        return moments;
    }

    public static Dictionary<string, SlotRules> Join(IEnumerable<SlotRules> all)
    {
        var joined = new Dictionary<string, SlotRules>();
        foreach (var rules in all)
            if (!joined.TryAdd(rules.Sheet.Id, rules))
                throw new InvalidOperationException(
                    $"{rules.GetType().Name} and {joined[rules.Sheet.Id].GetType().Name} both say how {rules.Sheet.Name} plays"
                );
        return joined;
    }

    /// <summary>
    /// What the title would keep of a player who is about to have his wish. Only for what takes many spins to gather.
    /// </summary>
    protected virtual object? MemoryBefore(string wish) => null;

    /// <summary>What was kept as text; without any, it begins anew.</summary>
    protected static T Read<T>(string kept)
        where T : new() => kept.Length > 0 ? JsonSerializer.Deserialize<T>(kept, Json.Options)! : new T();

    /// <summary>Plays until it comes as wished, for as long as anybody would wait.</summary>
    /// <param name="wish">A moment, or several at once: "ring+free games".</param>
    /// <param name="isMissed">It can't come from where the player stands, or not at all: some moments shut each other out. This is a spin like any other.</param>
    public SlotResult Play(SlotSpin spin, string? wish, out bool isMissed)
    {
        isMissed = false;
        string[] names = wish?.Split('+') ?? [];
        if (names.Length == 0 || spin.Game != SlotGame.Main || IsOwing(spin) || !Array.TrueForAll(names, Moments.ContainsKey))
            return Play(spin);
        var (moments, wished) = (Array.ConvertAll(names, name => Moments[name]), spin with { IsWished = true });
        if (names.Select(MemoryBefore).FirstOrDefault(static memory => memory is not null) is { } memory)
            wished = wished with { Memory = JsonSerializer.Serialize(memory, Json.Options) };
        for (var tries = names.Length > 1 ? MostTriesForSeveral : MostTries; tries > 0; tries--)
            if (Play(wished) is var result && Array.TrueForAll(moments, isThere => isThere(result)))
                return result;
        isMissed = true;
        return Play(spin);
    }
}

/// <summary>Rules of a title that keeps something of each player.</summary>
abstract class SlotRules<TMemory> : SlotRules
    where TMemory : new()
{
    public sealed override SlotResult Play(SlotSpin spin) => Play(spin, Read<TMemory>(spin.Memory));

    protected abstract SlotResult Play(SlotSpin spin, TMemory memory);
}

/// <summary>Lines, scatters and free games, as the sheet has them.</summary>
sealed class PlainRules(SlotSheet sheet) : SlotRules
{
    public override SlotSheet Sheet => sheet;

    public override SlotResult Play(SlotSpin spin) => new(SlotMaths.Spin(sheet, spin.Chance, spin.Bet, spin.Game == SlotGame.Free));
}
