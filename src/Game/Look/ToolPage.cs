/// <summary>What a title adds to the developers' window of its scene.</summary>
public sealed class ToolPage : Component
{
    /// <summary>The pages of windows to try a title with, of the window to paint, and of rows to choose.</summary>
    public const string Tests = "tools.tests",
        Window = "tools.window",
        Rows = "tools.rows",
        Results = "tools.results";

    /// <summary>Leads to another page, by the key of its tab.</summary>
    public readonly StringEvent _OnLead = new();

    /// <summary>The key of the word on its tab.</summary>
    public required string Title { get; init; }

    public required Recipe Fill { get; init; }

    /// <summary>One that leaves all to chance, and one for each result.</summary>
    public static void Choices(SceneObject page, IEnumerable<string> names, Action<int> choose)
    {
        const int columns = 4;
        const float wide = 250,
            high = 62;
        foreach (var (i, name) in names.Prepend("tools.none").Index())
            page.Button(
                    name,
                    i > 0 ? Tone.Indigo : Tone.Grey,
                    (i % columns - (columns - 1) / 2f) * wide,
                    120 - i / columns * high,
                    wide - 14,
                    52,
                    18
                )
                .OnClick.To(() => choose(i));
    }
}
