/// <summary>A picture that the loading screen shows between two dates.</summary>
public readonly record struct SpriteConfigData(string name, string startDate, string endDate);

public readonly record struct DefaultSpriteConfigData(string name, Sprite sprite);

/// <summary>The pictures of the loading screen.</summary>
public sealed class LoadingConfigSpriteParameter
{
    public SpriteConfigData[] Table { get; init; } = [];

    /// <summary>Since when the newest of them are shown.</summary>
    public string Version => Table.Select(static picture => picture.startDate).DefaultIfEmpty("").Max(StringComparer.Ordinal)!;

    /// <summary>For the time in which no other is to be seen.</summary>
    public required DefaultSpriteConfigData DefaultTable { get; init; }
}
