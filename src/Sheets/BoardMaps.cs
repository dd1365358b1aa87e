namespace Zelk.Sheets;

/// <summary>A place on the walk. Land can be bought with stars, and whoever stops there pays a toll to its owner.</summary>
public sealed record BoardSite(string Id, string Kind, string Emoji, int Price = 0)
{
    public const string Land = "land",
        Chance = "chance",
        Gift = "gift",
        Rest = "rest";

    public int Toll => Price / 4;

    public string Name => $"walk.{Id}";
}

public sealed record BoardMap(string Id, BoardSite[] Sites)
{
    public string Name => $"walk.map.{Id}";
}

/// <summary>Pictures that are found on the way. The book has a theme for each map.</summary>
/// <param name="Id">Stands with a number below each of them.</param>
/// <param name="Page">For which group of players they lie there. The others come to them once they have all of their own.</param>
/// <param name="Key">Under which they are kept.</param>
public sealed record PictureGroup(string Id, string Theme, string Page, string Key, string[] Pictures, int Chips, int Diamonds)
{
    public string Name => $"walk.group.{Key}";
}

/// <summary>The walk along the shore: maps, things and pictures that game and server share.</summary>
public static class BoardMaps
{
    public const string FreeRoll = "shoes",
        Umbrella = "umbrella",
        Postcard = "postcard";

    /// <summary>From this level on players are ranked among themselves.</summary>
    const int Experienced = 30;

    public const string Beginners = "group1",
        Walkers = "group2";

    /// <summary>Those who compare their stars with each other.</summary>
    public static readonly string[] Groups = [Beginners, Walkers];

    public static readonly string[] Props = [FreeRoll, Umbrella, Postcard];

    public static readonly BoardMap[] All =
    [
        new(
            "bay",
            [
                new("pier", BoardSite.Rest, "⚓"),
                new("kiosk", BoardSite.Land, "🍦", 80),
                new("beach", BoardSite.Land, "🏖️", 120),
                new("card1", BoardSite.Chance, "🃏"),
                new("lighthouse", BoardSite.Land, "🗼", 160),
                new("gift1", BoardSite.Gift, "🎁"),
                new("harbour", BoardSite.Land, "⛵", 200),
                new("cafe", BoardSite.Land, "☕", 140),
                new("card2", BoardSite.Chance, "🃏"),
                new("carousel", BoardSite.Land, "🎠", 240),
                new("gift2", BoardSite.Gift, "🎁"),
                new("theatre", BoardSite.Land, "🎭", 300),
                new("card3", BoardSite.Chance, "🃏"),
                new("palace", BoardSite.Rest, "🏰"),
            ]
        ),
        new(
            "hill",
            [
                new("gate", BoardSite.Rest, "⛩️"),
                new("garden", BoardSite.Land, "🌷", 90),
                new("gift3", BoardSite.Gift, "🎁"),
                new("mill", BoardSite.Land, "🌾", 130),
                new("card4", BoardSite.Chance, "🃏"),
                new("vineyard", BoardSite.Land, "🍇", 180),
                new("bridge", BoardSite.Land, "🌉", 150),
                new("card5", BoardSite.Chance, "🃏"),
                new("bakery", BoardSite.Land, "🥐", 210),
                new("gift4", BoardSite.Gift, "🎁"),
                new("cablecar", BoardSite.Land, "🚡", 260),
                new("observatory", BoardSite.Land, "🔭", 320),
                new("card6", BoardSite.Chance, "🃏"),
                new("summit", BoardSite.Rest, "🏔️"),
            ]
        ),
    ];

    public static readonly PictureGroup[] Pictures =
    [
        new("A", "bay", Beginners, "shells", ["🐚", "🦀", "🐙", "🐠", "🦞", "🐳"], 60_000, 10),
        new("B", "bay", Beginners, "sweets", ["🍦", "🍩", "🍭", "🧁", "🍉", "🥥"], 60_000, 10),
        new("C", "bay", Beginners, "evening", ["🌅", "🎆", "🎷", "🪩", "🌙", "🎇"], 120_000, 20),
        new("D", "hill", Beginners, "meadow", ["🌷", "🌻", "🌹", "🌺", "🌸", "🌼"], 60_000, 10),
        new("E", "hill", Beginners, "farm", ["🐓", "🐄", "🐑", "🐖", "🐴", "🦆"], 60_000, 10),
        new("F", "bay", Walkers, "harbour", ["⛵", "🚤", "🚢", "⚓", "🎣", "🪝"], 60_000, 10),
        new("G", "bay", Walkers, "fair", ["🎡", "🎠", "🎢", "🎯", "🎪", "🧸"], 120_000, 20),
        new("H", "hill", Walkers, "cellar", ["🍇", "🍷", "🧀", "🍞", "🫒", "🌿"], 60_000, 10),
        new("I", "hill", Walkers, "sky", ["⭐", "☄️", "🪐", "🌌", "🚀", "🔭"], 120_000, 20),
    ];

    public static BoardSite Site(string id) => Find(id)!;

    public static BoardSite? Find(string id) => All.SelectMany(static map => map.Sites).FirstOrDefault(site => site.Id == id);

    /// <summary>The picture of a place, or of its kind where only the server knows the place.</summary>
    public static string EmojiOf(string id, string kind) =>
        Find(id)?.Emoji
        ?? kind switch
        {
            BoardSite.Land => "🏠",
            BoardSite.Chance => "🃏",
            BoardSite.Gift => "🎁",
            _ => "📍",
        };

    public static string GroupOf(int level) => Groups[level < Experienced ? 0 : 1];

    public static BoardMap Of(string id) => Array.Find(All, map => map.Id == id) ?? All[0];

    /// <summary>Step by step along the line, turning back at its ends.</summary>
    public static IEnumerable<(int Index, bool IsRising)> Walk(int count, int index, bool isRising, int steps)
    {
        Turn();
        for (var i = 0; i < steps; i++)
        {
            index += isRising ? 1 : -1;
            Turn();
            yield return (index, isRising);
        }

        void Turn()
        {
            if (index + 1 >= count)
                isRising = false;
            else if (index < 1)
                isRising = true;
        }
    }
}
