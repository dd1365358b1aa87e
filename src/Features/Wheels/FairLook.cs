/*
 * Paints the scene behind the lucky wheel in code and holds the colours that go with it. Backdrop
 * hands Look.Get a key and a painter, which works from back to front on a canvas of 1280 by 720:
 * sky, stars, fireworks, big wheel, tents, ground, garlands and last a warm glow. The helpers keep
 * no state and draw straight onto that canvas, so the order of the calls decides what covers what.
 */
using SkiaSharp;

/// <summary>The fair at night, behind the lucky wheel.</summary>
static class FairLook
{
    const float Wide = 1280,
        High = 720;

    public static readonly Palette Colors = new()
    {
        Heart = Palette.Of(0x7A2E8E),
        Sky = Palette.Of(0x2A1250),
        Rays = Palette.Of(0xFFB4E0),
        Bar = Palette.Of(0x4A1A5E),
        DeepBar = Palette.Of(0x1E0A34),
        Panel = Palette.Of(0x7A2A6E),
        DeepPanel = Palette.Of(0x2E0E40),
    };

    public static Sprite Backdrop => Look.Get("fair", static () => new Sprite(Wide, High, static canvas =>
            {
                canvas.FillDown(
                    SKRect.Create(Wide, High),
                    0,
                    Palette.Of(0x12092E),
                    Palette.Of(0x3A1460),
                    Palette.Of(0x9A3A7E),
                    Palette.Of(0xF08A5E)
                );
                // The fixed seed gives the same stars at each painting. A star takes four numbers
                // in turn (size, x, y, alpha), so one more draw in the loop would move those that
                // follow.
                var chance = new Random(7);
                for (var i = 0; i < 110; i++)
                {
                    var size = chance.NextSingle() * 2 + 0.5f;
                    canvas.Fill(
                        SKRect.Create(chance.NextSingle() * Wide, chance.NextSingle() * 380, size, size),
                        1,
                        Palette.PaleGold.WithAlpha((byte)chance.Next(60, 220))
                    );
                }

                Firework(canvas, 236, 150, 74, Palette.Of(0xFF7AB0));
                Firework(canvas, 1080, 126, 88, Palette.Of(0x7AE0FF));
                Firework(canvas, 1190, 250, 46, Palette.Of(0xFFD76A));
                BigWheel(canvas, 168, 470, 172);
                foreach (
                    var (x, width, height, light, dark) in (ReadOnlySpan<(float, float, float, uint, uint)>)
                        [
                            (1120, 330, 250, 0xF4E6D8, 0xC83A5A),
                            (930, 240, 180, 0xF4E6D8, 0x2E8EA8),
                            (350, 250, 170, 0xF4E6D8, 0xE0902E),
                            (20, 260, 150, 0xF4E6D8, 0x7A4BC8),
                        ]
                )
                    Tent(canvas, x, width, height, Palette.Of(light), Palette.Of(dark));
                // Comes after the tents and the big wheel, whose feet reach down to 650, and so
                // covers their last 10 units.
                canvas.FillDown(SKRect.Create(0, 640, Wide, 80), 0, Palette.Of(0x3A1638), Palette.Of(0x14081E));
                // Neighbours share their ends at 430 and 860, and the outer ends lie beyond the
                // picture, so the chain seems to go on.
                foreach (var (from, to, depth) in (ReadOnlySpan<(float, float, float)>)[(-20, 430, 84), (430, 860, 70), (860, 1300, 84)])
                    Garland(canvas, from, to, 76, depth);
                canvas.Glow(SKRect.Create(340, 120, 600, 600), 300, Palette.Of(0xFFB43A).WithAlpha(70), 70);
            }));

    static void Firework(SKCanvas canvas, float x, float y, float reach, SKColor color)
    {
        canvas.Glow(SKRect.Create(x - reach, y - reach, reach * 2, reach * 2), reach, color.WithAlpha(36), reach / 3);
        for (var i = 0; i < 18; i++)
        {
            // Sine goes to x and minus cosine to y, which grows downwards: ray 0 points straight
            // up and the rest follow clockwise, 20 degrees apart.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 18);
            var length = i % 2 == 0 ? 1 : 0.72f;
            // Starts at 3 to leave the middle open. Sparks grow outwards from 1.9 to 3.4 and their
            // alpha from 78 to 208; a step of 10 would give 260, more than a byte holds.
            for (var step = 3; step < 9; step++)
            {
                var (at, size) = (reach * length * step / 8, 1 + step * 0.3f);
                canvas.Fill(
                    SKRect.Create(x + sin * at - size / 2, y - cos * at - size / 2, size, size),
                    size / 2,
                    color.Lighter(0.4f).WithAlpha((byte)(step * 26))
                );
            }
        }
    }

    static void BigWheel(SKCanvas canvas, float x, float y, float radius)
    {
        var dark = Palette.Of(0x1E0A34);
        // Path data needs a point in its decimals, so the text is formatted invariantly; a culture
        // with a decimal comma would spoil it.
        canvas.Stroke(FormattableString.Invariant($"M{x} {y}L{x - 90} 650M{x} {y}L{x + 90} 650"), dark, 12);
        canvas.Line(SKRect.Create(x - radius, y - radius, radius * 2, radius * 2), radius, dark, 8);
        canvas.Line(SKRect.Create(x - radius + 18, y - radius + 18, radius * 2 - 36, radius * 2 - 36), radius, dark, 3);
        for (var i = 0; i < 14; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 14);
            canvas.Stroke(FormattableString.Invariant($"M{x} {y}L{x + sin * radius} {y - cos * radius}"), dark, 3);
            var (cabinX, cabinY) = (x + sin * radius, y - cos * radius);
            // Painted after its spoke, so the cabin hangs over the spoke's end, with the lamp on
            // top of both.
            canvas.FillDown(SKRect.Create(cabinX - 13, cabinY - 2, 26, 24), 8, Palette.Of(i % 2 == 0 ? 0xFF8A3Du : 0x3FA8FFu), dark);
            canvas.Ball(cabinX, cabinY, 4, Palette.PaleGold);
        }
    }

    static void Tent(SKCanvas canvas, float x, float width, float height, SKColor light, SKColor dark)
    {
        // For a height of 250 the peak is at 400 and the eaves at 520, with the ground line at
        // 650.
        var (top, eaves) = (650 - height, 650 - height * 0.52f);
        const int stripes = 8;
        for (var i = 0; i < stripes; i++)
        {
            // The edges of stripe i at the eaves. A tent at 1120, 330 wide, has stripes of 41.25,
            // the first from 955 to 996.25. The roof piece runs from there to the peak, the wall
            // straight down.
            var (left, right, color) = (
                x - width / 2 + i * width / stripes,
                x - width / 2 + (i + 1) * width / stripes,
                i % 2 == 0 ? light : dark
            );
            canvas.Shape(FormattableString.Invariant($"M{x} {top}L{right} {eaves}H{left}Z"), color.Darker(0.9f), color.Darker(0.6f));
            canvas.Shape(FormattableString.Invariant($"M{left} {eaves}H{right}V650H{left}Z"), color.Darker(0.62f), color.Darker(0.3f));
            // Lies across the seam of roof and wall, so it has to come after both.
            canvas.Fill(SKRect.Create(left, eaves - 4, width / stripes, 16), 8, color.Darker(0.95f));
        }

        canvas.Shape(
            FormattableString.Invariant($"M{x} {top}V{top - 34}L{x + 30} {top - 24}L{x} {top - 14}"),
            Palette.Gold,
            Palette.Of(0xE8703A)
        );
        canvas.Glow(SKRect.Create(x - 26, eaves + 40, 52, 650 - eaves - 40), 16, Palette.Of(0xFFC05A).WithAlpha(190), 10);
    }

    static void Garland(SKCanvas canvas, float from, float to, float y, float depth)
    {
        // A quadratic curve comes halfway to its control point, so that point is set at twice the
        // depth to make the middle sag by the depth.
        canvas.Stroke(FormattableString.Invariant($"M{from} {y}Q{(from + to) / 2} {y + depth * 2} {to} {y}"), Palette.Of(0x1E0A34), 2.5f);
        uint[] colors = [0xFFD23A, 0xFF6A8A, 0x6AE08A, 0x6AB8FF];
        for (var i = 1; i < 16; i++)
        {
            var share = i / 16f;
            // The same curve worked out by hand, 8 lower so that the bulbs hang from the cord.
            // With a depth of 84, bulb 8 has share 0.5 and lies at 76 + 84 + 8 = 168.
            var (x, bulbY) = (from + (to - from) * share, y + 4 * depth * share * (1 - share) + 8);
            var color = Palette.Of(colors[i % colors.Length]);
            canvas.Glow(SKRect.Create(x - 9, bulbY - 9, 18, 18), 9, color.WithAlpha(170), 7);
            canvas.Ball(x, bulbY, 5.5f, color);
        }
    }
}
