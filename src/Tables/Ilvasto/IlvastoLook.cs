/*
 * Paints a fishing game's underwater pictures: swim frames with a looping motion for each fish,
 * bubbles, the net and the background. Kinds feeds Swims, and Swims feeds Swimming, through static
 * initialisers that run in text order, so the three must keep that order. A fish is known by its
 * position in Kinds, which the controller also uses as its sprite key. Net and Bubble are asked
 * from Look under a name, while PaintPlace draws straight onto the canvas it is given.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Below a fishing boat at night: its light, its net, and who lives there.</summary>
static class IlvastoLook
{
    const float NetSize = 230,
        Ground = 632;

    /// <summary>In the order of the sheet: the small ones first.</summary>
    static readonly (float Length, float Height, FishCoat Coat)[] Kinds =
    [
        (118, 62, new(0x1E9BE8, 0xD8F6FF, 0xFF6A7A)),
        (118, 72, new(0xFF7A1A, 0xFFC36A, 0xFF8A2A) { Bands = 0xFFFFFF }),
        (106, 86, new(0xE8B23A, 0xFFF8DC, 0xC87A1E) { Spots = true, Shape = Creatures.Puffer }),
        (58, 120, new(0xFF8A5A, 0xFFE08A, 0xFF5A8A) { Shape = Creatures.Seahorse }),
        (124, 86, new(0x3AA05A, 0xC8E08A, 0xE8F0A0) { Shape = Creatures.Turtle }),
        (118, 104, new(0xE84A6A, 0xFFC2B0, 0xFF8AA0) { Spots = true, Shape = Creatures.Octopus }),
        (142, 68, new(0x5A7A9A, 0xF4FAFF, 0x4A6A8A) { Shape = Creatures.Shark }),
        (142, 88, new(0x3A7AC8, 0xE8F6FF, 0x2A5AA8) { Shape = Creatures.Whale }),
    ];

    /// <summary>Of each kind the pictures of one stroke.</summary>
    public static readonly Sprite[][] Swims =
    [
        .. Kinds.Select(static (kind, i) => FishPainter.Swimming(new FishKind($"net {i}", 0, kind.Length, kind.Height), kind.Coat)),
    ];

    /// <summary>They stay where they are, and are never still. Large ones take their time.</summary>
    public static readonly Controller[] Swimming =
    [
        .. Swims.Select(
            static (frames, i) =>
                new Controller().State(
                    "Swim",
                    new Clip(0.9f + i * 0.12f, loops: true).Move(Motions.Frames(frames)).Move(Motions.Slide(0, 5, ease: Eases.Hump))
                )
        ),
    ];

    public static readonly BurstStyle Bubbles = new()
    {
        Sprite = Bubble,
        Size = 16,
        Life = 1.3f,
        Speed = 170,
        Gravity = 220,
        Drag = 0.8f,
        Spin = 0,
    };

    static Sprite Bubble => Look.Get("harbour bubble", static () => new Sprite(32, 32, static canvas =>
            {
                // The radius of 14 is half the 28-pixel square, which turns the rounded rectangle
                // into a circle.
                canvas.Fill(SKRect.Create(2, 2, 28, 28), 14, SKColors.White.WithAlpha(40));
                canvas.Line(SKRect.Create(2, 2, 28, 28), 14, SKColors.White.WithAlpha(170), 2);
            }));

    /// <summary>A round net with knots, corks and a rope that goes up.</summary>
    public static Sprite Net => Look.Get("harbour net", static () => new Sprite(NetSize, NetSize, static canvas =>
            {
                // Middle is 115 and Reach 103, which leaves 12 pixels around the rim for the
                // corks.
                const float Middle = NetSize / 2,
                    Reach = Middle - 12;
                const int Cords = 16,
                    Rings = 5;
                using var cord = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeCap = SKStrokeCap.Round,
                };
                canvas.Fill(SKRect.Create(12, 12, NetSize - 24, NetSize - 24), Reach, Palette.Of(0xFFF0C8).WithAlpha(26));
                // The whole mesh is drawn dark and 4 wide first, then light and 2 wide. Done cord
                // by cord, the dark edge of a later cord would cut through the light of an earlier
                // one.
                foreach (
                    var (color, width) in (ReadOnlySpan<(SKColor, float)>)
                        [(Palette.Of(0x2A1C10).WithAlpha(150), 4), (Palette.Of(0xF0DCA8), 2)]
                )
                {
                    (cord.Color, cord.StrokeWidth) = (color, width);
                    // Each ring's knots lie between those of the next, so that the mesh has the shape of diamonds.
                    for (var ring = 0; ring < Rings; ring++)
                    for (var i = 0; i < Cords; i++)
                    {
                        var from = Knot(ring, i);
                        // Odd rings are turned by half a step. From an even ring, knot i therefore
                        // joins i and i - 1 of the next ring, and from an odd one i and i + 1,
                        // which are the two nearest knots.
                        foreach (var next in (ReadOnlySpan<SKPoint>)[Knot(ring + 1, i), Knot(ring + 1, i + (ring % 2 == 0 ? -1 : 1))])
                            canvas.DrawLine(from, next, cord);
                    }
                }

                (cord.Color, cord.StrokeWidth) = (Palette.Of(0x8A5A2A), 6);
                canvas.DrawCircle(Middle, Middle, Reach, cord);
                (cord.Color, cord.StrokeWidth) = (Palette.Of(0xE0B070), 3);
                canvas.DrawCircle(Middle, Middle, Reach, cord);
                // Sixteen corks are an even number, so red and white still alternate where the
                // circle closes.
                for (var i = 0; i < Cords; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / Cords);
                    canvas.Ball(Middle + cos * Reach, Middle + sin * Reach, 7, i % 2 == 0 ? Palette.Of(0xE8442E) : Palette.Of(0xF8F0E0));
                }

                // Ring 0 has reach 0, so its knots all fall on the middle; ring 5 lies on the rim.
                // An i of -1 or 16 needs no wrapping, since sine and cosine repeat after a full
                // turn.
                static SKPoint Knot(int ring, int i)
                {
                    var (sin, cos) = MathF.SinCos((i + ring % 2 * 0.5f) * MathF.Tau / Cords);
                    var reach = Reach * ring / Rings;
                    return new(Middle + cos * reach, Middle + sin * reach);
                }
            }));

    public static void PaintPlace(SKCanvas canvas)
    {
        // The ground stands on the bar with the chips.
        canvas.FillDown(SKRect.Create(0, Ground - 4, 1280, 724 - Ground), 0, Palette.Of(0x8A7450), Palette.Of(0x4A3C2A));
        // The harbour is squeezed by 632/720, so that its y of 720 lands on Ground and the strip
        // below stays free. Without the Restore the boat and the lamps would be squeezed too.
        canvas.Save();
        canvas.Scale(1, Ground / 720);
        Seas.PaintHarbour(canvas);
        canvas.Restore();
        // The name stands on the boat's side.
        canvas.Glow(SKRect.Create(390, 70, 500, 70), 30, SKColors.Black.WithAlpha(130), 14);
        canvas.Shape("M370,0 L910,0 C900,70 850,124 760,128 L520,128 C430,124 380,70 370,0 Z", Palette.Of(0xB8442E), Palette.Of(0x6A1E1C));
        canvas.Shape("M376,40 L904,40 C902,50 899,58 895,66 L385,66 C381,58 378,50 376,40 Z", Palette.Of(0xF8ECD8), Palette.Of(0xC8B090));
        foreach (var x in (float[])[352, 928])
        {
            canvas.Glow(SKRect.Create(x - 50, 60, 100, 100), 50, Palette.Of(0xFFD070).WithAlpha(150), 26);
            canvas.Fill(SKRect.Create(x - 2, 60, 4, 30), 1, Palette.Of(0x3A2A1A));
            canvas.Ball(x, 104, 14, Palette.Of(0xFFC850));
        }

        // The fixed seed gives the same bubbles at each painting. Sizes run from 4 to 14, and half
        // the size as radius makes each a circle.
        var chance = new Random(7);
        for (var i = 0; i < 40; i++)
        {
            var size = chance.Next(4, 15);
            canvas.Line(SKRect.Create(chance.Next(1280), chance.Next(140, 600), size, size), size / 2f, SKColors.White.WithAlpha(70), 1.5f);
        }
    }
}
