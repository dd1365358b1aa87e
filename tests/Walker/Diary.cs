namespace Zelk.Walker;

/// <summary>What all evenings of a walk have come to. What is missing here was never tried.</summary>
sealed class Diary
{
    public Dictionary<string, int> Pressed { get; } = [];

    public Dictionary<string, int> Opened { get; } = [];

    /// <summary>What was paid for, after which press.</summary>
    public Dictionary<string, int> Paid { get; } = [];

    public static void Count(Dictionary<string, int> what, string name) => what[name] = what.GetValueOrDefault(name) + 1;

    public void Write(string folder)
    {
        foreach (
            var (file, what) in (ReadOnlySpan<(string, Dictionary<string, int>)>)[("pressed", Pressed), ("opened", Opened), ("paid", Paid)]
        )
            File.WriteAllLines(
                Path.Combine(folder, $"{file}.txt"),
                what.OrderBy(static thing => thing.Key, StringComparer.Ordinal).Select(static thing => $"{thing.Value, 5} {thing.Key}")
            );
    }
}
