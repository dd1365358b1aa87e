/*
 * Paints the cave behind the machine in two states, Quiet with torches and Burning with falls of
 * lava and embers. Both go the same way: lamps are set up, Rock lights its facets by them, the
 * fires and their glow follow, and Treasure lies in front. One Random with a fixed seed passes
 * through these steps, so each step's look depends on how many draws came before it. Rock comes
 * first in both, with the same seed and the same number of draws, and so the walls have the same
 * shape in either state.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The cave around the machine: by torchlight, and with the mountain's fire let loose.</summary>
static class DunmoraCave
{
    /// <summary>Where a fire burns on the right, from the middle of the screen; there is another on the left.</summary>
    public const float FireX = 564,
        FireY = 172;

    /// <summary>
    /// FireX counts from the middle of the screen and Side from its edge: 640 - 564 = 76. The fires
    /// stand at x = 76 and, mirrored, at 1204.
    /// </summary>
    const float Width = 1280,
        Height = 720,
        Side = Width / 2 - FireX;

    static readonly SKColor Flame = Palette.Of(0xFF9A3A),
        Lava = Palette.Of(0xFF5A14);

    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Dunmora cave {isFreeGame}", () => new Sprite(Width, Height, isFreeGame ? Burning : Quiet));

    static void Quiet(SKCanvas canvas)
    {
        var chance = new Random(7);
        // The heart only lights the rock. Unlike the other two it is not painted, so no glow of
        // its own hangs in the middle.
        Lamp left = new(Side, 210, 300, Flame),
            right = new(Width - Side, 210, 300, Flame),
            heart = new(Width / 2, 300, 620, Palette.Of(0xA83048));
        Rock(canvas, chance, 0.2f, left, right, heart);
        left.Paint(canvas, 70);
        right.Paint(canvas, 70);
        Torch(canvas, left);
        Torch(canvas, right);
        Treasure(canvas, chance);
    }

    static void Burning(SKCanvas canvas)
    {
        var chance = new Random(7);
        Lamp left = new(Side, 560, 620, Lava),
            right = new(Width - Side, 560, 620, Lava),
            heart = new(Width / 2, 260, 640, Palette.Of(0xFF7A1E));
        Rock(canvas, chance, 0.22f, left, right, heart);
        foreach (var x in (float[])[Side, Width - Side])
            LavaFall(canvas, x, chance);
        left.Paint(canvas, 120);
        right.Paint(canvas, 120);
        Treasure(canvas, chance);
        // Plus adds the ember's colour to what lies below, so embers can only brighten the
        // picture.
        using var ember = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Plus };
        for (var i = 0; i < 160; i++)
        {
            ember.Color = Palette.Of(i % 3 == 0 ? 0xFFE08Au : 0xFF8A2Au).WithAlpha((byte)chance.Next(90, 255));
            canvas.DrawCircle(chance.NextSingle() * Width, chance.NextSingle() * Height, 0.8f + chance.NextSingle() * 2.2f, ember);
        }
    }

    /// <summary>Walls of many facets, each turned a little otherwise to the light.</summary>
    static void Rock(SKCanvas canvas, Random chance, float own, params Lamp[] lamps)
    {
        const int columns = 30,
            rows = 17;
        // Two columns fewer than there are, because the grid starts one step outside the left edge
        // and ends one step beyond the right. A step is about 45.7.
        const float step = Width / (columns - 2);
        // All corners are fixed before a facet is drawn, since neighbours share them and the wall
        // would otherwise show holes. A corner strays by at most 0.4 of a step, so two neighbours
        // in a row keep at least 0.2 between them and don't change places.
        var corners = new SKPoint[columns + 1, rows + 1];
        for (var column = 0; column <= columns; column++)
        for (var row = 0; row <= rows; row++)
            corners[column, row] = new SKPoint(
                (column - 1 + (chance.NextSingle() - 0.5f) * 0.8f) * step,
                (row - 1 + (chance.NextSingle() - 0.5f) * 0.8f) * step
            );

        // The thin stroke in the colour of the fill closes the fine seams that smoothed edges
        // would leave between neighbouring facets.
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = 0.7f,
        };
        for (var column = 0; column < columns; column++)
        for (var row = 0; row < rows; row++)
        {
            // The two triangles of a cell meet along the line from its upper right corner to its
            // lower left one.
            Facet(corners[column, row], corners[column + 1, row], corners[column, row + 1]);
            Facet(corners[column + 1, row], corners[column + 1, row + 1], corners[column, row + 1]);
        }

        void Facet(SKPoint a, SKPoint b, SKPoint c)
        {
            // Lies between 0.62 and 1.22, so the largest channel reaches 88 * 1.22 = 107 and fits
            // in a byte.
            var tilt = 0.62f + chance.NextSingle() * 0.6f;
            var stone = new SKColor((byte)(88 * tilt), (byte)(52 * tilt), (byte)(64 * tilt));
            // Light is measured once, at the middle of the triangle. That gives each facet one
            // flat colour and the wall its cut look.
            paint.Color = Lamp.Light(stone, (a.X + b.X + c.X) / 3, (a.Y + b.Y + c.Y) / 3, own, lamps);
            using var builder = new SKPathBuilder();
            builder.MoveTo(a);
            builder.LineTo(b);
            builder.LineTo(c);
            builder.Close();
            using var path = builder.Detach();
            canvas.DrawPath(path, paint);
        }
    }

    static void Torch(SKCanvas canvas, Lamp lamp)
    {
        canvas.Save();
        canvas.Translate(lamp.X, lamp.Y);
        canvas.Fill(SKRect.Create(-20, 84, 40, 26), 6, Palette.Of(0x1E0C0C));
        canvas.Shape("M-9 30 L9 30 L5 130 L-5 130 Z", Palette.Of(0x8A5A32), Palette.Of(0x3A1E10));
        canvas.FillDown(SKRect.Create(-16, 90, 32, 9), 4, Palette.Of(0xA8783A), Palette.Of(0x4A2A10));
        canvas.Shape("M-24 22 L24 22 L15 46 L-15 46 Z", Palette.Gold, Palette.Of(0x8A5A12));
        // Moves before it scales, so the 22 are full units and only the glow and the flames
        // shrink.
        canvas.Translate(0, -22);
        canvas.Scale(0.78f);
        canvas.Glow(SKRect.Create(-34, -30, 68, 80), 34, Palette.Of(0xFFC85A).WithAlpha(230), 22);
        DunmoraSymbols.Flames(canvas);
        canvas.Restore();
    }

    static void LavaFall(SKCanvas canvas, float x, Random chance)
    {
        (float Width, uint Color)[] streams = [(62, 0xB01E08), (46, 0xFF5A10), (28, 0xFFA62A), (12, 0xFFF0A0)];
        // From wide and dark to narrow and bright, each stream over the one before, which leaves a
        // hot core with darker borders.
        foreach (var (width, color) in streams)
        {
            using var builder = new SKPathBuilder();
            builder.MoveTo(x - width / 2, 0);
            // Down the left edge and then back up the right one, so that the points form one
            // outline. Each side spreads by 0.02 of the height, 14.4 at the foot, and the chance
            // part only pulls inwards, by less than 9.
            for (var y = 0; y <= 720; y += 40)
                builder.LineTo(x - width / 2 - y * 0.02f + chance.NextSingle() * 9, y);
            for (var y = 720; y >= 0; y -= 40)
                builder.LineTo(x + width / 2 + y * 0.02f - chance.NextSingle() * 9, y);
            using var path = builder.Detach();
            using var round = SKPathEffect.CreateCorner(30);
            using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2.5f);
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Color = Palette.Of(color),
                PathEffect = round,
                MaskFilter = soft,
            };
            canvas.DrawPath(path, paint);
        }
    }

    /// <summary>What the dragon has gathered, heaped up on both sides.</summary>
    static void Treasure(SKCanvas canvas, Random chance)
    {
        using var paint = new SKPaint { IsAntialias = true };
        // Fetched once here, so that the loops don't look it up again for each coin.
        var coin = Coin;
        foreach (var side in (int[])[1, -1])
        {
            canvas.Save();
            // With the origin moved to the right edge and x turned round, the same loops build the
            // right heap inwards from its side. The draws go on from the first heap, so the two
            // are no exact mirror images.
            if (side < 0)
                canvas.Translate(Width, 0);
            canvas.Scale(side, 1);
            // Rows run downwards, so nearer coins cover those behind. The heap widens as it goes:
            // three coins in the row at 440, twenty in the last one at 713.
            for (var y = 440f; y < Height; y += 7)
            for (var x = -10f; x < 40 + (y - 440) * 1.15f; x += 19)
            {
                canvas.Save();
                // The term x * x / 900 lets the heap slope away from the wall: 1 at x = 30, but
                // 137 at x = 351.
                canvas.Translate(x + chance.NextSingle() * 12, y + chance.NextSingle() * 8 + x * x / 900);
                canvas.RotateDegrees(chance.Next(-35, 35));
                // Called after the turn, so the coin is flattened along its own axis and the
                // turned oval stays an oval.
                canvas.Scale(1, 0.5f + chance.NextSingle() * 0.3f);
                // The size of the sprite itself, placed so that the middle of the coin's face,
                // (13, 13), falls on the origin and the turn goes round it.
                coin.Draw(canvas, SKRect.Create(-13, -13, 26, 30), paint);
                canvas.Restore();
            }

            canvas.Restore();
        }

        canvas.Thing(66, 440, 0.72f, -14, Palette.Ink, static c => DunmoraSymbols.Paint(c, 'H'));
        canvas.Thing(104, 566, 0.42f, 20, Palette.Ink, static c => DunmoraSymbols.Paint(c, 'P'));
        canvas.Thing(Width - 70, 440, 0.78f, 10, Palette.Ink, static c => DunmoraSymbols.Paint(c, 'L'));
        canvas.Thing(Width - 108, 570, 0.4f, -24, Palette.Ink, static c => DunmoraSymbols.Paint(c, 'P'));
    }

    /// <summary>One coin for the whole heap, shown a thousand times.</summary>
    static Sprite Coin => Look.Get("Dunmora coin", () => new Sprite(26, 30, static canvas =>
            {
                // A dark disc whose middle lies 4 below that of the face. What sticks out under
                // the face is the coin's thickness.
                canvas.Fill(SKRect.Create(1, 5, 24, 24), 12, Palette.Of(0x6A3206));
                DunmoraSymbols.Coin(canvas, 13, 13, 12);
            }));
}
