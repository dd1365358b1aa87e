using SkiaSharp;

/// <summary>The ways in which the game writes.</summary>
public static class Styles
{
    public static readonly TextStyle Text = new() { Size = 18 };

    public static readonly TextStyle Left = Text with { Across = Align.Start };

    /// <summary>What a player calls himself: a long one is cut before it gets too small to be read.</summary>
    public static readonly TextStyle Name = Left with { Size = 19, Smallest = 15 };

    public static readonly TextStyle Small = Text with { Size = 14, Color = Palette.Gold };

    public static readonly TextStyle Amount = Text with { Size = 20, Color = Palette.PaleGold, Across = Align.End };

    public static readonly TextStyle Reading = Text with { Wrap = true, Size = 20, Marks = true };

    /// <summary>Golden letters with a dark edge.</summary>
    public static readonly TextStyle Golden = new()
    {
        Size = 34,
        Color = Palette.PaleGold,
        LowerColor = Palette.Of(0xF2A01E),
        Outline = 2.2f,
        Shadow = 0.4f,
    };

    public static readonly TextStyle Title = Golden with { Font = FontRole.Display, Size = 54, Outline = 3.5f };

    public static TextStyle Sized(this TextStyle style, float size) =>
        style with
        {
            Size = size,
            Outline = style.Outline * size / style.Size,
        };

    public static TextStyle Colored(this TextStyle style, SKColor color) => style with { Color = color };
}
