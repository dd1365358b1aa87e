namespace Zelk.Sheets;

/// <summary>Something to do for a theme event, renewed each day, with what it brings.</summary>
public sealed record ThemeTask(string Id, Deed Deed, long Goal, int Chips = 0, int Diamonds = 0, int Points = 0)
{
    /// <summary>The text of what is done; the bar says how often.</summary>
    public string Name => $"quest.do.{Deed}";
}

public sealed record SiegeBoss(string Name, int Health);

/// <summary>Rows of letters, or of pictures, that are collected ball by ball, and the tasks that bring the balls.</summary>
/// <param name="Bonus">What every tenth ball pays.</param>
public sealed record WordHunt(ThemeTask[] Tasks, int Bonus, params (string Row, int Chips)[] Wanted)
{
    /// <summary>Pictures are shown another way than letters.</summary>
    public bool IsOfPictures => !Wanted[0].Row.All(char.IsAsciiLetter);

    /// <summary>Its one word is spelled letter by letter, and begins anew whenever it has paid.</summary>
    public bool Repeats { get; init; }

    /// <summary>So many players are paid for a whole row; without a number, all are.</summary>
    public int Prizes { get; init; }

    public bool IsWhole(string row, string held) => Repeats ? held.Length == row.Length : row.All(held.Contains);
}

/// <summary>The theme events: their tasks, and what they are about. What only luck brings comes last.</summary>
public static class ThemeTasks
{
    /// <summary>Points that fill a chest, and the chips in it.</summary>
    public const int PointsForAChest = 10,
        ChestChips = 25_000;

    public static readonly ThemeTask[] Daily =
    [
        new("walk", Deed.Games, 2, 2_000, 0, 1),
        new("turn", Deed.Spins, 40, 3_000, 0, 2),
        new("catch", Deed.Wins, 15, 3_000, 0, 2),
        new("feast", Deed.BigWins, 1, 8_000, 1, 3),
    ];

    /// <summary>Points are the strength of the blow.</summary>
    public static readonly ThemeTask[] Siege =
    [
        new("stone", Deed.Spins, 20, 2_000, 0, 800),
        new("ram", Deed.Wins, 15, 3_000, 0, 1_200),
        new("tower", Deed.Spins, 100, 8_000, 1, 3_000),
        new("fire", Deed.BigWins, 1, 10_000, 2, 4_000),
    ];

    public static readonly SiegeBoss[] Bosses =
    [
        new("siege.boss1", 40_000),
        new("siege.boss2", 60_000),
        new("siege.boss3", 80_000),
        new("siege.boss4", 100_000),
        new("siege.boss5", 140_000),
    ];

    /// <summary>Each brings a letter.</summary>
    public static readonly ThemeTask[] Words =
    [
        new("first", Deed.Spins, 10),
        new("second", Deed.Wins, 8),
        new("third", Deed.Games, 2),
        new("fourth", Deed.Spins, 60),
    ];

    static readonly ThemeTask[] FewWords = [new("fifth", Deed.Wins, 4), new("sixth", Deed.Spins, 30)];

    /// <summary>What is collected in a week. Some weeks have a smaller hunt beside the great one.</summary>
    public static readonly WordHunt[][] Hunts =
    [
        [new(Words, 30_000, ("LUCKY", 80_000), ("COINS", 60_000)), new(FewWords, 15_000, ("☕⏰⚡⭐", 40_000)) { Prizes = 100 }],
        [new(Words, 30_000, ("HEART", 60_000), ("CROWN", 80_000))],
        [new(Words, 30_000, ("STARS", 60_000), ("NIGHT", 80_000))],
        [new(Words, 30_000, ("☔⛄⛺⚽", 60_000), ("☔⛵⚓⛲⛳", 80_000)), new(FewWords, 15_000, ("GOLD", 20_000)) { Repeats = true }],
    ];
}
