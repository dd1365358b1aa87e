/*
 * Gives the title its look: the palette, the colours behind the reels, the frame around them and
 * the picture for the pay table. The base class receives the ink and the functions that paint
 * symbols and stage and make the sounds. The frame is painted here in layers, from velvet bands to
 * gold edge, fringe and tassels, and borrows its folds and its gold from VelmiraSymbols.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A puppet theatre at the evening show: red velvet in the footlights.</summary>
public sealed class VelmiraTheme()
    : PaintedTheme("Velmira", VelmiraSymbols.Ink, VelmiraSymbols.Paint, VelmiraStage.Picture, VelmiraSounds.Make)
{
    /// <summary>
    /// Built once for a theme. The property bears the name of its type, yet Palette.Of inside it
    /// still means the type's static method.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x9A1C48),
            Sky = Palette.Of(0x30081C),
            Rays = Palette.Of(0xFFDC96),
            Bar = Palette.Of(0x5E1030),
            DeepBar = Palette.Of(0x1E0410),
            Panel = Palette.Of(0x8A1C46),
            DeepPanel = Palette.Of(0x300A1C),
        };

    public override Sprite[] PayTablePictures => [VelmiraBill.Of(room: 0)];

    /// <summary>
    /// The two middle colours are the same, so the shading happens only toward the ends and the
    /// middle stays even behind the symbols.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x9AC0E0), Palette.Of(0xE4F4FC), Palette.Of(0xE4F4FC), Palette.Of(0x7AA8D0)]
            : [Palette.Of(0xE8C8B0), Palette.Of(0xFFF2E2), Palette.Of(0xFFF2E2), Palette.Of(0xFFDCA0)];

    /// <summary>Velvet in folds, with a fringe and a tassel at each corner.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Velmira", isFreeGame, size, static (canvas, area) =>
        {
            // Colours the whole area, as the bands of velvet cover only 34 along the edges. The
            // painting function is static and isn't given isFreeGame, so it draws the same frame
            // for both kinds of game.
            canvas.Fill(area, 16, Palette.Of(0x6A0C2E));
            canvas.Save();
            // The bands are plain rectangles, and without this clip their corners would stick out
            // of the rounded frame. It holds until Restore, so the gold edge and the tassels
            // aren't cut by it.
            using (var round = new SKRoundRect(area, 16))
                canvas.ClipRoundRect(round, antialias: true);
            VelmiraSymbols.Drape(canvas, SKRect.Create(area.Left, area.Top, area.Width, 34), 46);
            VelmiraSymbols.Drape(canvas, SKRect.Create(area.Left, area.Bottom - 34, area.Width, 34), 46);
            // The upright bands come after the level ones and therefore cover them in the corners.
            VelmiraSymbols.Drape(canvas, SKRect.Create(area.Left, area.Top, 34, area.Height), 2);
            VelmiraSymbols.Drape(canvas, SKRect.Create(area.Right - 34, area.Top, 34, area.Height), 2);
            canvas.Restore();
            canvas.GoldEdge(SKRect.Inflate(area, -2, -2), 15, 4);
            // 25 from the edge is still on the velvet, which is 34 wide: the upper threads hang
            // from 24 to 33 and so end just before it does.
            var fringe = SKRect.Inflate(area, -25, -25);
            // Threads 3 wide at steps of 5 leave gaps of 2. The last one may reach almost 3 past
            // the right end.
            for (var x = fringe.Left; x < fringe.Right; x += 5)
            {
                canvas.Fill(SKRect.Create(x, fringe.Top - 1, 3, 9), 1, Palette.Of(0xF4C870));
                canvas.Fill(SKRect.Create(x, fringe.Bottom - 6, 3, 6), 1, Palette.Of(0xC8923A));
            }

            canvas.Line(fringe, 8, Palette.Of(0xFFE0A0), 3);
            foreach (
                var (x, y) in (ReadOnlySpan<(float, float)>)
                    [
                        (area.Left + 17, area.Top + 15),
                        (area.Right - 17, area.Top + 15),
                        (area.Left + 17, area.Bottom - 34),
                        (area.Right - 17, area.Bottom - 34),
                    ]
            )
            {
                canvas.Save();
                canvas.Translate(x, y);
                canvas.Shape("M-11 10 L11 10 L14 40 L-14 40 Z", VelmiraSymbols.Gold);
                // Five threads that spread downward, from 4 apart at the top to 5 apart at the
                // foot, as the tassel itself widens.
                for (var i = -2; i <= 2; i++)
                    canvas.Stroke($"M{i * 4} 12 L{i * 5} 39", Palette.Of(0x8A5A14), 1.6f);
                canvas.Ball(0, 4, 12, Palette.Of(0xF4C870));
                canvas.Restore();
            }
        });
}
