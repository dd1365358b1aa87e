using SkiaSharp;
using SlotModule;

/// <summary>The strokes that the pictures of several titles share.</summary>
static class Painting
{
    /// <summary>A symbol as large as a cell, drawn around the middle of it, with a soft shadow at its foot.</summary>
    public static Sprite Symbol(string title, char letter, Action<SKCanvas> paint) => Look.Get($"{title} {letter}", () =>
        new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, canvas =>
        {
            canvas.Translate(SlotTheme.Cell.X / 2, SlotTheme.Cell.Y / 2);
            canvas.Glow(SKRect.Create(-48, 55, 96, 12), 6, SKColors.Black.WithAlpha(80), 5);
            paint(canvas);
        }));

    public static Sprite Reel(string title, bool isFreeGame, params SKColor[] colors) => Look.Get($"{title} reel {isFreeGame}", () =>
        new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3, canvas =>
        {
            var area = SKRect.Create(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3);
            canvas.FillDown(area, 8, colors);
            canvas.FillDown(SKRect.Create(area.Width, 26), 8, SKColors.Black.WithAlpha(110), SKColors.Transparent);
            canvas.FillDown(SKRect.Create(0, area.Height - 26, area.Width, 26), 8, SKColors.Transparent, SKColors.Black.WithAlpha(110));
        }));

    /// <summary>The colours of a card's letter, the same in every title, so that players know them by heart.</summary>
    public static (SKColor Top, SKColor Foot) CardColors(char letter) => letter switch
    {
        'A' => (Palette.Of(0xFF9A8B), Palette.Of(0xC2183A)),
        'K' => (Palette.Of(0xB7A1FF), Palette.Of(0x4B2BB8)),
        'Q' => (Palette.Of(0x9EE7FF), Palette.Of(0x0B6FB8)),
        'J' => (Palette.Of(0xB8F5B0), Palette.Of(0x1C8A36)),
        _ => throw new ArgumentOutOfRangeException(nameof(letter), letter, "There is no such symbol"),
    };

    public static void Card(this SKCanvas canvas, char letter, SKColor edge)
    {
        var (top, foot) = CardColors(letter);
        canvas.LargeText(letter.ToString(), 0, 44, 128, edge, top, foot);
    }
}
