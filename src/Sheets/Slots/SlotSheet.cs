namespace Zelk.Sheets;

public enum SymbolKind
{
    Plain,

    /// <summary>Stands for every plain symbol.</summary>
    Wild,

    /// <summary>Counts wherever it lies.</summary>
    Scatter,

    Jackpot,

    /// <summary>Ends a bonus game.</summary>
    Exit,

    Lucky,
    Heart,
}

/// <summary>A symbol of a slot title. Its letter stands for it on the strips.</summary>
/// <param name="Pays">
/// What the fewest that win bring, then one more, and so on: in parts of the bet that falls on a line, or in tenths of the bet
/// where there are no lines. Of a scatter: what so many of them bring, in whole bets; the place in the list is their number.
/// More than the list has bring what its last place says.
/// </param>
public sealed record SlotSymbol(char Letter, SymbolKind Kind, params int[] Pays)
{
    /// <summary>By which the title's own steps know it. Without one the plain symbols are numbered from the highest down, and the other kinds in their order.</summary>
    public string Rank { get; init; } = "";

    /// <summary>The key of its name in the pay table, and with "Text" behind it, that of what it does; without one its kind speaks for it.</summary>
    public string Words { get; init; } = "";

    /// <summary>How many games so many of these scatters bring, and which.</summary>
    public int[] Games { get; init; } = [];

    public int Feature { get; init; } = SlotSheet.FreeGameFeature;

    /// <summary>A shut door, behind which nobody would see a coin.</summary>
    public bool IsDoor { get; init; }

    /// <summary>From so many scatters on they bring something; 0 where only the title's rules know.</summary>
    public int Fewest =>
        Enumerable.Range(0, Math.Max(Pays.Length, Games.Length)).FirstOrDefault(count => PayOf(count) > 0 || GamesOf(count) > 0);

    public int PayOf(int count) => At(Pays, count);

    public int GamesOf(int count) => At(Games, count);

    static int At(int[] list, int place) => place < 0 || list.Length == 0 ? 0 : list[Math.Min(place, list.Length - 1)];
}

/// <summary>What makes equal symbols win.</summary>
public enum PayBy
{
    /// <summary>They lie along a line, from the left.</summary>
    Lines,

    /// <summary>They touch each other's sides.</summary>
    Groups,

    /// <summary>They lie on neighbouring reels from the left, in any row. Each way through them pays.</summary>
    Ways,
}

/// <summary>A small symbol that may lie on the others.</summary>
/// <param name="Letter">Its picture's; no other symbol has it.</param>
/// <param name="Number">By which results name it.</param>
public sealed record SlotAttachment(char Letter, int Number, SymbolKind Kind = SymbolKind.Plain);

/// <summary>Some plain symbols, by their letters.</summary>
/// <param name="Words">The key of its name.</param>
/// <param name="Pays">What a window full of them brings, in whole bets.</param>
public sealed record SlotFamily(string Letters, string Words, int Pays)
{
    /// <summary>The first family has this number among the kinds of windows that are won as a whole; below it are those of one symbol.</summary>
    public const int First = 14;

    /// <summary>Stands for all of those below it.</summary>
    public const string OneSymbol = "whole";

    /// <summary>The kind of a window that this symbol fills.</summary>
    public static int KindOf(int symbol) => symbol + 1;

    /// <summary>The symbol that fills a window of a kind below <see cref="First"/>.</summary>
    public static int SymbolOf(int kind) => kind - 1;
}

/// <summary>Everything that decides a title's spins. The client shows by it, and the server pays by it.</summary>
public sealed record SlotSheet(string Id, string Name) : Game(Id, Name)
{
    /// <summary>Further bonus games of a title have the numbers after that.</summary>
    public const int FreeGameFeature = 1,
        BonusGameFeature = 2;

    /// <summary>The house has a picture for it.</summary>
    public static readonly SlotAttachment JackpotCoin = new('$', 1, SymbolKind.Jackpot);

    /// <summary>In heart time they pass by on every machine, and lie where a spin has gathered some. The house has a picture for it, too.</summary>
    public static readonly SlotAttachment Heart = new('♥', 200, SymbolKind.Heart);

    /// <summary>Twenty lines over five reels of three: the row on each reel, 0 at the top.</summary>
    public static readonly string[] TwentyLines =
    [
        "11111",
        "00000",
        "22222",
        "01210",
        "21012",
        "00122",
        "22100",
        "10001",
        "12221",
        "01110",
        "21112",
        "10101",
        "12121",
        "01010",
        "21212",
        "11011",
        "11211",
        "02020",
        "20202",
        "10121",
    ];

    /// <summary>Five lines over three reels of three.</summary>
    public static readonly string[] FiveLines = ["111", "000", "222", "012", "210"];

    /// <summary>Twenty-five lines over five reels of four.</summary>
    public static readonly string[] TwentyFiveLines =
    [
        "11111",
        "22222",
        "00000",
        "33333",
        "01210",
        "32123",
        "12321",
        "21012",
        "01110",
        "32223",
        "10001",
        "23332",
        "12221",
        "21112",
        "00122",
        "33211",
        "11233",
        "22100",
        "10101",
        "23232",
        "01233",
        "32100",
        "12121",
        "21212",
        "11211",
    ];

    public override GameKind Kind => IsOnIslands ? GameKind.Island : GameKind.Slot;

    /// <summary>Its machines stand on islands, and each fills the jackpots of its own.</summary>
    public bool IsOnIslands { get; init; }

    public string GameId => Id;

    /// <summary>Played for mai, the coins of old cabinets. They are worth the same in every room, and the title's rules say what a game takes.</summary>
    public bool IsPaidInMai { get; init; }

    public override long[] BetsIn(Room room) => IsPaidInMai ? [.. Bets.Select(static bet => (long)bet)] : base.BetsIn(room);

    public int Rows { get; init; } = 3;

    /// <summary>Of taller reels only so many rows are seen, and only those pay. Each spin says from which row on.</summary>
    public int Seen
    {
        get => field > 0 ? field : Rows;
        init;
    }

    public PayBy PayBy { get; init; }

    /// <summary>So many equal symbols win.</summary>
    public int Fewest { get; init; } = 3;

    /// <summary>Each cell of the window is a reel of its own; those of a column turn through the same strip.</summary>
    public bool HasCellReels { get; init; }

    /// <summary>Both ends know a symbol by its place in this list, counted from 1.</summary>
    public required SlotSymbol[] Symbols { get; init; }

    /// <summary>The reels, each a round of letters.</summary>
    public required string[] Strips { get; init; }

    public required string[] FreeStrips { get; init; }

    /// <summary>More strips, all of them for each mode after the first. The spin's rules say which mode a reel turns in.</summary>
    public string[][] Modes { get; init; } = [];

    public string[] Lines
    {
        get => PayBy == PayBy.Lines ? field : [];
        init;
    } = TwentyLines;

    /// <summary>By default the coin of the jackpots that all machines fill. A title with attachments of its own has no part in those.</summary>
    public SlotAttachment[] Attachments { get; init; } = [JackpotCoin];

    /// <summary>The attachments that pass by on every turning reel, each at its place; any other letter is none. By default the coins of the jackpots, where the title shares those.</summary>
    public string AttachmentStrip
    {
        get => field ?? (SharesJackpots ? Scatter(JackpotCoin, 13) : "");
        init;
    }

    /// <summary>The hearts that pass by on every turning reel in heart time.</summary>
    public string HeartStrip => Scatter(Heart, 5);

    public bool SharesJackpots => Jackpots == JackpotFamily.Slot && Attachments.Contains(JackpotCoin);

    /// <summary>One of them in so many places, along the longest strip that there is.</summary>
    string Scatter(SlotAttachment attachment, int among) =>
        string.Concat(
            Enumerable
                .Range(0, Strips.Concat(FreeStrips).Concat(Modes.SelectMany(static strips => strips)).Max(static strip => strip.Length))
                .Select(place => place % among == among / 2 ? attachment.Letter : '.')
        );

    /// <summary>Wins of free games count so many times.</summary>
    public int FreeMultiplier { get; init; } = 2;

    /// <summary>Once in so many spins, on average, one symbol fills the whole window; 0 is never.</summary>
    public int WholeWindowOnceIn { get; init; } = 8000;

    /// <summary>What the whole window brings beside its lines, in whole bets, for each plain symbol in the order of the list.</summary>
    public int[] WholeWindowPrizes { get; init; } = [];

    /// <summary>What it brings altogether.</summary>
    public int[] WholeWindowPays =>
        [
            .. Symbols
                .Where(static symbol => symbol.Kind == SymbolKind.Plain)
                .Zip(WholeWindowPrizes, (symbol, prize) => prize + FullPay(symbol)),
        ];

    /// <summary>Symbols that belong together. A window of nothing else is won as a whole, beside what its lines pay.</summary>
    public SlotFamily[] Families { get; init; } = [];

    /// <summary>Great prizes that only this machine has. What it has paid of them is listed by itself, each under "specialType_" and its name.</summary>
    public string[] OwnPrizes { get; init; } = [];

    /// <summary>The plain symbols, each with the kind of the window that it fills.</summary>
    public IEnumerable<(int Kind, SlotSymbol Symbol)> OneSymbolKinds =>
        Symbols
            .Select(static (symbol, place) => (SlotFamily.KindOf(place + 1), symbol))
            .Where(static kind => kind.symbol.Kind == SymbolKind.Plain);

    public bool HasWholeWindows => WholeWindowOnceIn > 0 && WholeWindowPrizes.Length > 0;

    /// <summary>How many bonus games are played in scenes of their own.</summary>
    public int BonusScenes { get; init; }

    /// <summary>An older title: it asks for its spins in another tongue.</summary>
    public bool IsClassic { get; init; }

    /// <summary>The player chooses among several kinds of free games, or of bonus games, in a scene before them.</summary>
    public bool HasFreeGameChoice { get; init; }

    public bool HasBonusChoice { get; init; }

    public bool HasChoice(int feature) => feature == FreeGameFeature ? HasFreeGameChoice : HasBonusChoice;

    /// <summary>A win can be staked for its double.</summary>
    public bool HasDoubleGame { get; init; }

    /// <summary>It is staked on what two dice will show, not on a colour.</summary>
    public bool HasDice { get; init; }

    /// <summary>What comes back of each piece that is bet, in the long run.</summary>
    public required double Return { get; init; }

    public int Reels => Strips.Length;

    public int Cells => Reels * Rows;

    /// <summary>In how many parts the bet falls: each brings what the symbols pay.</summary>
    public int Parts => PayBy == PayBy.Lines ? Lines.Length : 10;

    /// <summary>The strip that a reel turns through, main game or free game, in one of its modes.</summary>
    public string StripOf(int reel, bool isFree, int mode = 0) =>
        (
            mode > 0 ? Modes[mode - 1]
            : isFree ? FreeStrips
            : Strips
        )[reel];

    /// <summary>The numbers of the scatters, kind by kind.</summary>
    public int[] Scatters => [.. Enumerable.Range(1, Symbols.Length).Where(number => this[number].Kind == SymbolKind.Scatter)];

    public int NumberOf(char letter) => Array.FindIndex(Symbols, symbol => symbol.Letter == letter) + 1;

    public SlotSymbol this[int number] => Symbols[number - 1];

    /// <summary>So many of them can land in one window of the main game.</summary>
    public int MostOf(char letter) =>
        Strips.Sum(strip =>
            HasCellReels
                ? strip.Contains(letter)
                    ? Rows
                    : 0
                : Enumerable
                    .Range(0, strip.Length)
                    .Max(stop => Enumerable.Range(stop, Seen).Count(place => strip[place % strip.Length] == letter))
        );

    /// <summary>What the ordinary rules pay, in whole bets, where a symbol lies everywhere.</summary>
    int FullPay(SlotSymbol symbol) =>
        PayBy switch
        {
            PayBy.Groups => symbol.PayOf(Cells - Fewest) / Parts,
            PayBy.Ways => (int)Math.Pow(Rows, Reels) * symbol.PayOf(Reels - Fewest) / Parts,
            _ => symbol.PayOf(Reels - Fewest),
        };
}

public static class SlotSheets
{
    public static readonly SlotSheet[] All = [.. Games.All.OfType<SlotSheet>()];

    public static SlotSheet? Find(string gameId) => Games.Find(gameId) as SlotSheet;
}
