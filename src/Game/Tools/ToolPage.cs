/// <summary>What a title adds to the developers' window of its scene.</summary>
public sealed class ToolPage : Component
{
    /// <summary>The key of the word on its tab.</summary>
    public required string Title { get; init; }

    public required Recipe Fill { get; init; }
}
