/*
 * Gives the mountain rescue its look: the palette, the frame around the reels and the colours
 * behind them. The constructor passes the painters of symbols and backdrop and the maker of sounds
 * to PaintedTheme as methods. Frame lays two ropes with Rope and fastens them with Hook, all drawn
 * in code.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A rescue hut in the mountains, on a bright morning after snow.</summary>
public sealed class BrisvaneHeroesTheme()
    : PaintedTheme(
        "BrisvaneHeroes",
        BrisvaneHeroesSymbols.Night,
        BrisvaneHeroesSymbols.Paint,
        BrisvaneHeroesSlope.Picture,
        BrisvaneHeroesSounds.Make
    )
{
    static readonly SKColor Red = Palette.Of(0xF2542D);

    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xC4E4F6),
            Sky = Palette.Of(0x2A5274),
            Rays = Palette.Of(0xFFF0C8),
            Bar = Palette.Of(0x3A6E98),
            DeepBar = Palette.Of(0x12283C),
            Panel = Palette.Of(0x4A84B0),
            DeepPanel = Palette.Of(0x183650),
        };

    /// <summary>Climbing rope, held by a snap hook at each corner.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("BrisvaneHeroes", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 18, SKColors.White, Palette.Of(0xB4D4EC), Palette.Of(0x7AA8CC));
            // The insets lie 10 apart, as much as the broadest stroke in Rope, so the red and the
            // blue rope run side by side without covering each other.
            foreach (var (inset, color) in (ReadOnlySpan<(float, SKColor)>)[(7, Red), (17, Palette.Of(0x2E7AC8))])
                Rope(canvas, SKRect.Inflate(area, -inset, -inset), color);
            // Three hooks on each side, painted after the ropes so that they lie over them. At 14
            // from the edge a hook spans 5 to 23 and so grips both ropes.
            foreach (var x in (float[])[area.Left + 14, area.Right - 14])
            {
                Hook(canvas, x, area.Top + 26);
                Hook(canvas, x, area.Bottom - 26);
                Hook(canvas, x, area.MidY);
            }
        });

    /// <summary>Two strands, turned around each other.</summary>
    static void Rope(SKCanvas canvas, SKRect area, SKColor color)
    {
        canvas.Line(area, 14, color.Darker(0.4f), 10);
        canvas.Line(area, 14, color, 7.5f);
        // Light dashes of 4 with gaps of 7 repeat every 11 units and read as the second strand. At
        // 6 wide they leave a rim of the 7.5 wide rope.
        using var twist = SKPathEffect.CreateDash([4, 7], 0);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 6,
            PathEffect = twist,
            Color = color.Lighter(0.6f),
        };
        canvas.DrawRoundRect(area, 14, 14, paint);
    }

    static void Hook(SKCanvas canvas, float x, float y)
    {
        var area = SKRect.Create(x - 9, y - 20, 18, 40);
        canvas.Line(area, 9, Palette.Of(0x3A4654), 8);
        canvas.Line(area, 9, Palette.Of(0xDCE6F0), 5);
        canvas.FillDown(SKRect.Create(x + 6, y - 8, 6, 17), 3, Red.Lighter(0.3f), Red.Darker(0.6f));
    }

    /// <summary>
    /// The two middle colours are equal, which keeps the area between them even, with shade only
    /// towards the ends.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xE8A8B8), Palette.Of(0xFFF0F0), Palette.Of(0xFFF0F0), Palette.Of(0xC88AA8)]
            : [Palette.Of(0xA8CCE8), Palette.Of(0xF4FAFF), Palette.Of(0xF4FAFF), Palette.Of(0x94BCDC)];
}
