/*
 * Gives the slot machine its travel look: colours, sounds, backdrops, frame, reels and symbols.
 * Most of the painting is handed to Painting, RastoloBureau and RastoloSymbols; only the frame is
 * drawn here, in layers from the leather up to the corner plates. The flag isFreeGame picks
 * another backdrop and another set of reel colours, while the frame's painter doesn't look at it.
 * Nothing here changes after construction, so the members can be asked in any order.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Leather straps, brass buckles and stickers of everywhere.</summary>
public sealed class RastoloTheme : SlotTheme
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x4C88B0),
            Sky = Palette.Of(0x1E4A6A),
            Rays = Palette.Of(0xF8E08A),
            Bar = Palette.Of(0x7A2424),
            DeepBar = Palette.Of(0x3E0E12),
            Panel = Palette.Of(0x94342E),
            DeepPanel = Palette.Of(0x4A1416),
        };

    protected override SlotSounds MakeSounds() => RastoloSounds.Make();

    /// <summary>The free games begin before the posters, and go on in one of them.</summary>
    public override Sprite Backdrop(bool isFreeGame) => isFreeGame ? RastoloBureau.Counter : RastoloBureau.Picture;

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Rastolo", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 20, Palette.Of(0xC8743A), Palette.Of(0x8A3E1C), Palette.Of(0x5A2210));
            foreach (var inset in (float[])[5, 19])
            {
                using var seam = SKPathEffect.CreateDash([9, 6], 0);
                using var thread = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 2,
                    PathEffect = seam,
                    Color = Palette.Of(0xFFE0A8),
                };
                // SKRect is a struct, so this is a copy. The negative Inflate shrinks only the
                // copy, and area stays whole for the second seam and for the buckles and stickers
                // below.
                var line = area;
                line.Inflate(-inset, -inset);
                // The radius shrinks with the inset to keep the seams in step with the corners:
                // 14.5 for inset 5, 7.5 for inset 19.
                canvas.DrawRoundRect(line, 17 - inset / 2, 17 - inset / 2, thread);
            }

            // Buckles are 27 high, so the lower pair starts 27 above the bottom and ends flush
            // with the edge.
            foreach (var x in (float[])[0.25f, 0.75f])
            foreach (var y in (float[])[area.Top, area.Bottom - 27])
                Buckle(canvas, area.Left + area.Width * x, y);
            for (var i = 0; i < 7; i++)
                foreach (var x in (float[])[area.Left + 13, area.Right - 13])
                {
                    // The right column runs two stickers ahead of the left: row 0 shows 0 and 2,
                    // row 3 shows 3 and 1. With four stickers no row has the same one twice; a
                    // list of two would break that.
                    var (paper, sun) = Stickers[(i + (x > area.MidX ? 2 : 0)) % Stickers.Length];
                    // Seven stickers leave six gaps, hence the division by 6. A frame 732 high
                    // gives steps of 100, from 66 below the top to 66 above the bottom.
                    RastoloSymbols.Sticker(canvas, x, area.Top + 66 + i * (area.Height - 132) / 6, 12, i * 47 + x, paper, sun);
                }

            // Painted last, so that the plates cover the seams where they turn the corners.
            foreach (var x in (float[])[area.Left, area.Right - 32])
            foreach (var y in (float[])[area.Top, area.Bottom - 32])
            {
                canvas.FillDown(SKRect.Create(x, y, 32, 32), 12, Palette.Of(0xFFF2B0), Palette.Of(0xE0A83A), Palette.Of(0x8A5A14));
                canvas.Ball(x + 16, y + 16, 5, Palette.Of(0xC88A2A));
            }
        });

    public override Sprite Reel(bool isFreeGame) =>
        isFreeGame
            ? Painting.Reel("Rastolo", true, Palette.Of(0xF8D88A), Palette.Of(0xFFF6DA), Palette.Of(0xFFF6DA), Palette.Of(0xE8B870))
            : Painting.Reel("Rastolo", false, Palette.Of(0xD8E4E8), Palette.Of(0xFFFAEC), Palette.Of(0xFFFAEC), Palette.Of(0xDCD0B0));

    public override Sprite Symbol(char letter) =>
        Painting.Symbol("Rastolo", letter, RastoloSymbols.Ink, canvas => RastoloSymbols.Paint(canvas, letter));

    static readonly (SKColor Paper, SKColor Sun)[] Stickers =
    [
        (Palette.Of(0x3A9AD8), Palette.Of(0xFFE48A)),
        (Palette.Of(0xFFF2D2), Palette.Of(0xD23A34)),
        (Palette.Of(0x4AB87A), SKColors.White),
        (Palette.Of(0xFFC83A), Palette.Of(0xD23A34)),
    ];

    static void Buckle(SKCanvas canvas, float x, float y)
    {
        canvas.FillDown(SKRect.Create(x - 24, y, 48, 27), 3, Palette.Of(0x6A2A12), Palette.Of(0x3A1408));
        canvas.Line(SKRect.Create(x - 14, y + 4, 28, 19), 4, Palette.Of(0xF0C050), 5);
        // Path data needs a point as decimal sign. In a culture that writes 13,5 the comma would
        // split the number in two, so the text is formatted invariantly.
        canvas.Stroke(FormattableString.Invariant($"M{x - 12} {y + 13.5f} H{x + 14}"), Palette.Of(0xFFF2B0), 3);
    }
}
