namespace Zelk.PlayServer;

/// <summary>A horse and what it can, from one to five stars each.</summary>
sealed record Racehorse(int Speed, int Stamina, int Finish)
{
    /// <summary>So many of them share each lane; in every race another one runs there.</summary>
    public const int OfLane = 3;

    /// <summary>By lane. Their names are texts of the same numbers.</summary>
    public static readonly Racehorse[] All =
    [
        new(4, 3, 4),
        new(2, 4, 3),
        new(3, 3, 2),
        new(3, 5, 3),
        new(4, 2, 2),
        new(2, 3, 3),
        new(5, 3, 3),
        new(3, 2, 4),
        new(2, 3, 2),
        new(3, 4, 5),
        new(4, 3, 3),
        new(2, 2, 4),
        new(4, 4, 2),
        new(3, 3, 3),
        new(1, 4, 3),
        new(5, 2, 4),
        new(3, 4, 2),
        new(2, 3, 4),
    ];

    public int Stars => Speed + Stamina + Finish;

    /// <summary>How likely it is to win, beside the others. Nobody is the same every day.</summary>
    public double StrengthAt(int form) => Math.Exp(0.15 * (Stars - 9) + 0.13 * form);

    /// <summary>What the racing paper thinks of it today.</summary>
    public string RatingAt(int form) =>
        StrengthAt(form) switch
        {
            > 1.55 => "S",
            > 1.15 => "A",
            > 0.85 => "B",
            _ => "C",
        };
}
