namespace Zelk.Sheets;

public enum PetEars
{
    Cat,
    Rabbit,
    Bear,
    Fox,
    Horns,
    Tufts,
    Floppy,
    Gills,
}

public enum PetTail
{
    Curl,
    Brush,
    Puff,
    Spade,
}

/// <summary>A pet. Its element is one of <see cref="Pets.Elements"/>, its level says how rare it is.</summary>
public sealed record Pet(string Id, string Element, int Level, uint Color, uint Belly, PetEars Ears, PetTail Tail)
{
    /// <summary>The text with its name.</summary>
    public string Name => $"pet.{Id}";
}

/// <summary>The pets, what they hatch from, and what is found on the way to them. No id holds a "_": egg and nest are joined with it.</summary>
public static class Pets
{
    public const string Blue = "blue",
        Red = "red",
        Green = "green";

    public const int MostLevel = 3;

    public static readonly string[] Elements = [Blue, Red, Green];

    /// <summary>What is found for each element's stone.</summary>
    public static readonly IReadOnlyDictionary<string, string[]> Finds = new Dictionary<string, string[]>
    {
        [Blue] = ["shell", "drop", "pearl"],
        [Red] = ["ember", "chili", "feather"],
        [Green] = ["leaf", "acorn", "clover"],
    };

    public static readonly Pet[] All =
    [
        new("p01", Blue, 1, 0x6FB7F5, 0xE9F6FF, PetEars.Rabbit, PetTail.Puff),
        new("p02", Red, 1, 0xF58A3C, 0xFFF0DC, PetEars.Fox, PetTail.Brush),
        new("p03", Green, 1, 0x7CC65A, 0xF1FBDD, PetEars.Bear, PetTail.Puff),
        new("p04", Blue, 1, 0x4E7FE0, 0xDDE8FF, PetEars.Cat, PetTail.Curl),
        new("p05", Red, 1, 0xC98A55, 0xFFF1DE, PetEars.Floppy, PetTail.Curl),
        new("p06", Green, 1, 0x4FB58B, 0xE2FFF0, PetEars.Tufts, PetTail.Puff),
        new("p07", Blue, 1, 0x9CC7D9, 0xF2FBFF, PetEars.Floppy, PetTail.Puff),
        new("p08", Red, 1, 0xE26D5A, 0xFFE9DA, PetEars.Bear, PetTail.Curl),
        new("p09", Green, 1, 0xA9C77B, 0xFAFFE6, PetEars.Cat, PetTail.Brush),
        new("p10", Blue, 2, 0xF4A6C8, 0xFFEAF3, PetEars.Gills, PetTail.Curl),
        new("p11", Red, 2, 0xE5484D, 0xFFE2B8, PetEars.Horns, PetTail.Spade),
        new("p12", Green, 2, 0xB7D84B, 0xFBFFDD, PetEars.Rabbit, PetTail.Puff),
        new("p13", Blue, 2, 0xCFE4FF, 0xFFFFFF, PetEars.Bear, PetTail.Puff),
        new("p14", Red, 2, 0xB5532E, 0xFFD9B0, PetEars.Tufts, PetTail.Brush),
        new("p15", Green, 2, 0x5E9E4A, 0xE9F7C9, PetEars.Gills, PetTail.Spade),
        new("p16", Blue, 2, 0x2F9CB5, 0xD6F7F4, PetEars.Horns, PetTail.Spade),
        new("p17", Red, 2, 0xFFB08A, 0xFFF3E6, PetEars.Rabbit, PetTail.Curl),
        new("p18", Green, 2, 0x3F8F6B, 0xD9F5E3, PetEars.Fox, PetTail.Brush),
        new("p19", Blue, 3, 0x8F7BEF, 0xEFE9FF, PetEars.Fox, PetTail.Brush),
        new("p20", Red, 3, 0xFFC13B, 0xFFF7D6, PetEars.Tufts, PetTail.Brush),
        new("p21", Green, 3, 0x19A874, 0xD8FFEB, PetEars.Horns, PetTail.Spade),
        new("p22", Blue, 3, 0xB9C3F2, 0xF7F4FF, PetEars.Gills, PetTail.Puff),
        new("p23", Red, 3, 0xC2265B, 0xFFD3DF, PetEars.Cat, PetTail.Spade),
        new("p24", Green, 3, 0x2E7D5B, 0xFFE9A8, PetEars.Rabbit, PetTail.Brush),
    ];

    public static string EggOf(string element, int level) => $"egg-{element}-{level}";

    public static string NestOf(string element) => $"nest-{element}";

    /// <summary>The element and the level that an egg's, a nest's or a pet's id tells.</summary>
    public static (string Element, int Level) Read(string id) =>
        Find(id) is { } pet ? (pet.Element, pet.Level)
        : id.Split('-') is [_, var element, .. var rest]
            ? (element, rest is [var level] && int.TryParse(level, out var number) ? number : 1)
        : ("", 0);

    public static Pet? Find(string id) => Array.Find(All, pet => pet.Id == id);
}
