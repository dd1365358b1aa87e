/*
 * Ties the title together: it passes its name, symbol painter, background picture and sound
 * builder to PaintedTheme, and overrides the colours and the reel frame. Frame draws in layers,
 * first Planks under a rounded clip, then three calls to Band, then the outline.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A mill brook in a blue valley: wet planks, iron bands and a fresh morning.</summary>
public sealed class AzulbeckTheme()
    : PaintedTheme("Azulbeck", AzulbeckSymbols.Deep, AzulbeckSymbols.Paint, AzulbeckValley.Picture, AzulbeckSounds.Make)
{
    /// <summary>
    /// Inside this class Palette names both the property and its type; the calls to Of bind to the
    /// type. DeepBar repeats the value of AzulbeckSymbols.Deep by hand, so a new Deep does not
    /// reach it.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x4C9CF0),
            Sky = Palette.Of(0x1C3E72),
            Rays = Palette.Of(0xCCF46E),
            Bar = Palette.Of(0x24508E),
            DeepBar = Palette.Of(0x0E2444),
            Panel = Palette.Of(0x2E62AA),
            DeepPanel = Palette.Of(0x122C54),
        };

    /// <summary>
    /// The painting callback does not look at isFreeGame, so both modes get the same picture.
    /// </summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Azulbeck", isFreeGame, size, (canvas, area) =>
        {
            canvas.Save();
            using var round = new SKRoundRect(area, 12);
            canvas.ClipRoundRect(round, antialias: true);
            Planks(canvas, area);
            // The clip must end here, because the bands start 1 above the area and end 1 below it.
            canvas.Restore();
            // Bands are 20 wide: the outer two lie 60 in from their edges and the middle one is
            // centred. On an area narrower than 180 they would overlap.
            foreach (var x in (float[])[area.Left + 60, area.MidX - 10, area.Right - 80])
                Band(canvas, SKRect.Create(x, area.Top - 1, 20, area.Height + 2));
            canvas.Line(SKRect.Inflate(area, -1, -1), 12, AzulbeckSymbols.Deep, 3);
        });

    /// <summary>
    /// The two middle colours are equal in both sets, so the centre of the reel stays pale behind
    /// the symbols.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xA8E4FF), Palette.Of(0xF0FFE8), Palette.Of(0xF0FFE8), Palette.Of(0xA4DC8A)]
            : [Palette.Of(0xA4CCF0), Palette.Of(0xF0F8FF), Palette.Of(0xF0F8FF), Palette.Of(0x8CBCE4)];

    /// <summary>Wet boards that lie across.</summary>
    public static void Planks(SKCanvas canvas, SKRect area)
    {
        // The fixed seed gives the same boards for the same area. The number of grain lines
        // depends on the width, and each uses up draws, so another width also changes the shade of
        // later boards.
        var chance = new Random(8);
        // Boards are 24 high on a step of 25, leaving a gap of 1. The last may reach below the
        // area: at height 110 it runs from 100 to 124. Frame clips that away, and other callers
        // need a clip of their own.
        for (var y = area.Top; y < area.Bottom; y += 25)
        {
            var wood = Palette.Of(0x8A5C38).Darker(0.75f + chance.NextSingle() * 0.35f);
            canvas.FillDown(SKRect.Create(area.Left, y, area.Width, 24), 3, wood.Lighter(0.3f), wood, wood.Darker(0.55f));
            // Grain starts 0 to 59 in from the left and repeats every 70 to 159. A line is 30 to
            // 59 long, so it can run past the right edge.
            for (var x = area.Left + chance.Next(60); x < area.Right; x += 70 + chance.Next(90))
                canvas.Stroke(
                    FormattableString.Invariant($"M{x} {y + 6 + chance.Next(12)} q{18} {chance.Next(-3, 4)} {30 + chance.Next(30)} 0"),
                    wood.Darker(0.5f).WithAlpha(160),
                    2
                );
            canvas.Fill(SKRect.Create(area.Left, y + 1, area.Width, 2.5f), 1, Palette.Of(0xCDEFFF).WithAlpha(90));
        }
    }

    static void Band(SKCanvas canvas, SKRect area)
    {
        canvas.FillDown(area, 3, Palette.Of(0x9AA8BC), Palette.Of(0x566478), Palette.Of(0x2E3848));
        canvas.Fill(SKRect.Create(area.Left + 2, area.Top, 3, area.Height), 1, SKColors.White.WithAlpha(70));
        // Rivets sit 12 in from each end, so they follow the band's height.
        foreach (var y in (float[])[area.Top + 12, area.Bottom - 12])
            canvas.Ball(area.MidX, y, 5, Palette.Of(0xC8D4E4));
    }
}
