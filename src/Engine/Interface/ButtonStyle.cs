using SkiaSharp;

namespace Zelk.Engine;

/// <summary>How a button looks in each of its states. The colours multiply those of all that is on it.</summary>
public sealed record ButtonStyle
{
    public SKColorF Color { get; init; } = Tints.White;

    public SKColorF UnusableColor { get; init; } = new(0.45f, 0.45f, 0.45f);

    /// <summary>Shown in place of the button's own picture while the pointer is over it.</summary>
    public Sprite? OverPicture { get; init; }

    public Sprite? PressedPicture { get; init; }

    public Sprite? UnusablePicture { get; init; }

    public float OverSize { get; init; } = 1.03f;

    public float PressedSize { get; init; } = 0.94f;
}
