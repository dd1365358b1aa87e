using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

public enum Align
{
    Start,
    Middle,
    End,
}

/// <summary>Over what the colour of a text changes.</summary>
public enum ColorRange
{
    Line,
    Text,
    Box,
}

/// <summary>How a text looks and how it sits in its box.</summary>
public sealed record TextStyle
{
    public FontRole Font { get; init; } = FontRole.Text;

    public float Size { get; init; } = 20;

    public SKColor Color { get; init; } = SKColors.White;

    /// <summary>Set, the colour runs from <see cref="Color"/> at the top of each line to this at its foot.</summary>
    public SKColor? LowerColor { get; init; }

    /// <summary>Whether the colour runs so over each line, over all lines, or over the whole box.</summary>
    public ColorRange ColorRange { get; init; }

    /// <summary>The colour runs from left to right.</summary>
    public bool ColorsAcross { get; init; }

    public float Outline { get; init; }

    public SKColor OutlineColor { get; init; } = new(0x3B, 0x16, 0x00);

    /// <summary>A second outline, around the first.</summary>
    public float Rim { get; init; }

    public SKColor RimColor { get; init; }

    /// <summary>Strength of the soft shadow below, 0 to 1.</summary>
    public float Shadow { get; init; } = 0.55f;

    public SKColor ShadowColor { get; init; } = SKColors.Black;

    /// <summary>How far to the right and up it lies. Without a value it follows from the size.</summary>
    public Vector2? ShadowPlace { get; init; }

    public Align Across { get; init; } = Align.Middle;

    public Align Down { get; init; } = Align.Middle;

    /// <summary>Breaks lines at the box's width; otherwise only where the text does.</summary>
    public bool Wrap { get; init; }

    /// <summary>A text too large for its box is drawn smaller, down to this; then it is cut with an ellipsis.</summary>
    public float Smallest { get; init; } = 9;

    /// <summary>From line to line, as a share of the size.</summary>
    public float LineHeight { get; init; } = 1.25f;

    /// <summary>Reads marks such as <c>&lt;color=#FFD76A&gt;</c> and <c>&lt;size=30&gt;</c>.</summary>
    public bool Marks { get; init; }
}
