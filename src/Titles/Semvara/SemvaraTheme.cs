/*
 * Dresses the slot as an Advent calendar: it hands the painters and sounds of its sister classes
 * to PaintedTheme and adds the colours, the reel shades and the frame. Frame paints red card with
 * glitter and then sets a small door at each point that Places yields. The order of those points
 * matters, because Frame counts them to number the doors and to choose the open ones.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>An Advent calendar: red card, glitter and snow.</summary>
public sealed class SemvaraTheme()
    : PaintedTheme("Semvara", SemvaraSymbols.Ink, SemvaraSymbols.Paint, SemvaraTown.Picture, SemvaraSounds.Make)
{
    /// <summary>
    /// The property has the name of its type. Palette.Of in here still means the static method.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xC02634),
            Sky = Palette.Of(0x1E4A34),
            Rays = Palette.Of(0xFFF2D0),
            Bar = Palette.Of(0x1E5A3E),
            DeepBar = Palette.Of(0x0A2418),
            Panel = Palette.Of(0x2A6A4A),
            DeepPanel = Palette.Of(0x0E3020),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Semvara", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 12, Palette.Of(0xE8404E), Palette.Of(0xC02634), Palette.Of(0x86141F));
            // A fixed seed makes the glitter fall the same way each time the frame is painted at
            // one size.
            var chance = new Random(12);
            for (var i = 0; i < 900; i++)
                canvas.Fill(
                    SKRect.Create(area.Left + chance.NextSingle() * area.Width, area.Top + chance.NextSingle() * area.Height, 1.8f, 1.8f),
                    0.9f,
                    Palette.Of(i % 3 == 0 ? 0xFFFFFFu : 0xFFD87Au).WithAlpha((byte)chance.Next(60, 220))
                );
            using var dashes = SKPathEffect.CreateDash([4, 3], 0);
            using var punched = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = 1.8f,
                Color = Palette.Of(0xFFF2D0),
                PathEffect = dashes,
            };
            // Counts closed and open doors alike, but only in the base game.
            var number = 0;
            foreach (var place in Places(area))
            {
                var door = SKRect.Create(place.X - 10, place.Y - 10, 20, 20);
                // In free games every door is open and the count stands still. Otherwise every
                // third one is.
                var isOpen = isFreeGame || ++number % 3 == 0;
                if (isOpen)
                {
                    canvas.Glow(SKRect.Inflate(door, 3, 3), 4, Palette.Of(0xFFD87A).WithAlpha(180), 4);
                    canvas.FillDown(door, 1, Palette.Of(0xFFFDE0), Palette.Of(0xFFC04A));
                    // The leaf is hinged on the door's left side and reaches 7 outwards.
                    canvas.Shape($"M{door.Left} {door.Top} l-7 4 l0 20 l7 -4 Z", Palette.Of(0xF05A64), Palette.Of(0x8A1424));
                }
                else
                {
                    canvas.DrawRect(door, punched);
                    // Doors 1 and 2 read 2 and 3, door 3 is open, and door 23 reads 24. Door 25
                    // starts again at 2.
                    canvas.LargeText($"{number % 24 + 1}", door.MidX, door.MidY + 4.5f, 12, Palette.Of(0x6A0E18), Palette.Of(0xFFF2D0));
                }
            }

            canvas.Line(SKRect.Inflate(area, -1, -1), 12, Palette.Of(0xFFF2D0), 2.5f);
        });

    /// <summary>
    /// Four shades in both cases: the darker ones outside and the light one twice in the middle.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xB8C8F0), Palette.Of(0xEEF2FF), Palette.Of(0xEEF2FF), Palette.Of(0x98A8E0)]
            : [Palette.Of(0xE8DCC4), Palette.Of(0xFFFBF0), Palette.Of(0xFFFBF0), Palette.Of(0xE0D0B8)];

    /// <summary>The middles of the doors along the frame.</summary>
    static IEnumerable<SKPoint> Places(SKRect area)
    {
        // Wanted distance between doors, and how far their middles lie inside the area's edge.
        const float step = 58,
            edge = 16;
        // Rounding down and then spreading over the full length keeps doors at least 58 apart. A
        // width of 600 gives 10 doors, 60 apart, the first at 30.
        var (across, down) = ((int)(area.Width / step), (int)(area.Height / step));
        for (var i = 0; i < across; i++)
            yield return new(area.Left + (i + 0.5f) * area.Width / across, area.Top + edge);
        // The sides leave out their first and last place, because the rows already fill the
        // corners.
        for (var i = 1; i < down - 1; i++)
            yield return new(area.Right - edge, area.Top + (i + 0.5f) * area.Height / down);
        // Bottom and left run backwards, so the doors are counted clockwise from the top left.
        for (var i = across - 1; i >= 0; i--)
            yield return new(area.Left + (i + 0.5f) * area.Width / across, area.Bottom - edge);
        for (var i = down - 2; i > 0; i--)
            yield return new(area.Left + edge, area.Top + (i + 0.5f) * area.Height / down);
    }
}
