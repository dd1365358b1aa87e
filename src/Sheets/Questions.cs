namespace Zelk.Sheets;

/// <summary>Something of the evening to bet tickets on. Its words are the texts "bet.{Key}" and "bet.{Key}.{option}".</summary>
/// <param name="Chances">How likely each answer is, in percent.</param>
public sealed record EveningQuestion(string Key, params int[] Chances);

public static class EveningQuestions
{
    /// <summary>Chips that a ticket brings into the pot.</summary>
    public const int Single = 1_000;

    /// <summary>One a day, in turn.</summary>
    public static readonly EveningQuestion[] All =
    [
        new("parade", 40, 30, 20, 10),
        new("cook", 35, 30, 20, 15),
        new("band", 45, 25, 18, 12),
        new("cat", 30, 30, 25, 15),
    ];

    public static EveningQuestion Of(long day) => All[day % All.Length];
}
