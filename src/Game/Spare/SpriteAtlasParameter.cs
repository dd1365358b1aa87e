/// <summary>Pictures that stay in memory as long as somebody has their list.</summary>
public sealed class SpriteAtlasParameter
{
    public required AtlasSource AtlasSource { get; init; }
}
