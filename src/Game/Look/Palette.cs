using SkiaSharp;

/// <summary>The colours of a scene: its sky, its panels and what shines.</summary>
public sealed record Palette
{
    public static readonly SKColor Gold = Of(0xFFD76A),
        DeepGold = Of(0x8A5A12),
        PaleGold = Of(0xFFF3C0),
        Ink = Of(0x3B1600);

    public static readonly Palette Night = new()
    {
        Heart = Of(0x3A2A86),
        Sky = Of(0x160F3F),
        Rays = Of(0x9FB4FF),
        Bar = Of(0x221A5A),
        DeepBar = Of(0x0F0A2C),
        Panel = Of(0x3B2F8A),
        DeepPanel = Of(0x171040),
    };

    public static readonly Palette Wine = new()
    {
        Heart = Of(0x6A1B3A),
        Sky = Of(0x2A0B2E),
        Rays = Gold,
        Bar = Of(0x2B1038),
        DeepBar = Of(0x140720),
        Panel = Of(0x5A1F4E),
        DeepPanel = Of(0x220B25),
    };

    /// <summary>The middle of the background, and what surrounds it.</summary>
    public SKColor Heart { get; init; }

    public SKColor Sky { get; init; }

    public SKColor Rays { get; init; }

    /// <summary>Header and footer, from top to foot.</summary>
    public SKColor Bar { get; init; }

    public SKColor DeepBar { get; init; }

    public SKColor Panel { get; init; }

    public SKColor DeepPanel { get; init; }

    public static SKColor Of(uint rgb) => new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);
}

/// <summary>What a button is for, told by its colour.</summary>
public enum Tone
{
    Green,
    Red,
    Blue,
    Violet,
    Gold,
    Indigo,
    Grey,
}
