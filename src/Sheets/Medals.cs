namespace Zelk.Sheets;

/// <summary>Something that a player reaches once and for all, with the diamonds that it brings.</summary>
public sealed record Medal(string Id, Deed Deed, long Goal, int Diamonds)
{
    /// <summary>The text of what is done; the bar says how often.</summary>
    public string Name { get; init; } = $"quest.do.{Deed}";
}

/// <summary>Medals that belong together, and the picture above them.</summary>
public sealed record MedalGroup(string Title, string Emoji, Medal[] Medals);

/// <summary>The medals of the whole house, and those that each game has of its own.</summary>
public static class Medals
{
    public static readonly MedalGroup[] House =
    [
        Of("medals.regular", "🎰", Deed.Spins, (100, 3), (2_000, 10), (20_000, 40)),
        Of("medals.traveller", "🧭", Deed.Games, (3, 3), (15, 10), (40, 40)),
        Of("medals.lucky", "🍀", Deed.BigWins, (5, 3), (50, 10), (500, 40)),
        Of("medals.guest", "🎈", Deed.FreeGames, (10, 3), (200, 10), (2_000, 40)),
    ];

    public static Medal[] At(string gameId) =>
        [
            new($"{gameId}.0", Deed.Spins, 100, 1) { Name = "medals.here" },
            new($"{gameId}.1", Deed.Wins, 150, 2),
            // The best hand at niu-niu brings less than four stakes.
            gameId == NiuNiuSheet.Sheet.Id
                ? new($"{gameId}.2", Deed.Wins, 500, 5)
                : new($"{gameId}.2", Deed.BigWins, 10, 5),
        ];

    static MedalGroup Of(string title, string emoji, Deed deed, params (long Goal, int Diamonds)[] steps) =>
        new(title, emoji, [.. steps.Select((step, place) => new Medal($"{deed}.{place}", deed, step.Goal, step.Diamonds))]);
}
