/*
 * Paints two full backgrounds of a travel bureau: the hall with its open door, and the wall behind
 * a counter. Each is a sprite asked of Look under its own key, and its painter works from back to
 * front, so the order of the calls decides what covers what. Both begin with Wall; the other
 * helpers serve the hall alone. The ship and the posters come from RastoloPlaces, the globe,
 * suitcase and stickers from RastoloSymbols, so a change there shows here too.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The bureau at the pier: posters and luggage inside, and a steamer before its doors.</summary>
static class RastoloBureau
{
    const float Width = 1280,
        Height = 720;

    public static Sprite Picture => Look.Get("Rastolo bureau", static () => new Sprite(Width, Height, static canvas =>
            {
                // Floor has to follow Door: its skirting starts at 552 and covers the last 18
                // pixels of a door that ends at 570. Light brightens what is already painted, so
                // Luggage, coming after it, keeps its own colours.
                Wall(canvas);
                Door(canvas, SKRect.Create(1096, 70, 176, 500));
                Poster(canvas, 22, 82, 0);
                Poster(canvas, 116, 150, 1);
                Floor(canvas);
                Light(canvas);
                Luggage(canvas);
            }));

    /// <summary>The wall with the posters, seen from close: where the player chooses.</summary>
    public static Sprite Counter => Look.Get("Rastolo counter", static () => new Sprite(Width, Height, static canvas =>
            {
                Wall(canvas);
                canvas.FillDown(SKRect.Create(0, 596, Width, 22), 0, Palette.Of(0xE8A868), Palette.Of(0x8A4A20));
                canvas.FillDown(SKRect.Create(0, 618, Width, 102), 0, Palette.Of(0x7A3A1C), Palette.Of(0x3A160C));
                for (var x = 20; x < Width; x += 155)
                    canvas.Line(SKRect.Create(x, 634, 135, 74), 4, Palette.Of(0xC88A50).WithAlpha(120), 3);
                // The upper corners lie about 707 from this centre, just past the radius of 700,
                // so the wall darkens all the way out to them. The globe and the suitcase come
                // later and stay untinted.
                using var glow = SKShader.CreateRadialGradient(
                    new SKPoint(640, 300),
                    700,
                    [Palette.Of(0xFFF2C0).WithAlpha(130), Palette.Of(0x0E2A3E).WithAlpha(150)],
                    SKShaderTileMode.Clamp
                );
                using var paint = new SKPaint { Shader = glow };
                canvas.DrawRect(0, 0, Width, 596, paint);
                canvas.Thing(92, 540, 0.95f, 0, RastoloSymbols.Ink, RastoloSymbols.Globe);
                canvas.Thing(1192, 546, 0.95f, 0, RastoloSymbols.Ink, RastoloSymbols.Suitcase);
            }));

    static void Wall(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x6AA8CC), Palette.Of(0x4C88B0), Palette.Of(0x2A5A7E));
        for (var x = 0; x < Width; x += 40)
        {
            canvas.Fill(SKRect.Create(x, 0, 2, Height), 0, Palette.Of(0x1E4A6A).WithAlpha(150));
            canvas.Fill(SKRect.Create(x + 2, 0, 2, Height), 0, SKColors.White.WithAlpha(44));
        }
    }

    static void Door(SKCanvas canvas, SKRect area)
    {
        canvas.Glow(area, 8, Palette.Of(0xFFF4C8).WithAlpha(230), 34);
        canvas.Save();
        // At 1.15 the ship's hull spans about 1073 to 1358, wider than the opening from 1096 to
        // 1272, so without the clip it would sail over the wall. The glow came before, and may
        // spill.
        canvas.ClipRect(area);
        canvas.FillDown(area, 0, Palette.Of(0x8AD4F4), Palette.Of(0xF4F8E0), Palette.Of(0xFFF4C8));
        canvas.FillDown(SKRect.Create(area.Left, 390, area.Width, 200), 0, Palette.Of(0x6AC4E0), Palette.Of(0x1E6A9A));
        // The factor 37 scatters the waves without chance. The remainder is 109 at most, so a wave
        // 54 wide still ends inside the door's 176.
        for (var y = 400; y < 560; y += 14)
            canvas.Fill(SKRect.Create(area.Left + y * 37 % 110, y, 54, 4), 2, SKColors.White.WithAlpha(130));
        RastoloPlaces.Ship(canvas, area.MidX + 34, 404, 1.15f);
        canvas.FillDown(SKRect.Create(area.Left, 520, area.Width, 60), 0, Palette.Of(0xD8A868), Palette.Of(0x8A5A2E));
        canvas.Restore();
        // Only the middle post passes both tests and is 8 wide. The outer ones are 15 and reach 2
        // into the opening, which hides the clipped edge.
        foreach (var x in (float[])[area.Left - 13, area.MidX - 4, area.Right - 2])
            canvas.FillDown(
                SKRect.Create(x, area.Top - 12, x > area.Left && x < area.Right - 20 ? 8 : 15, area.Height + 12),
                2,
                SKColors.White,
                Palette.Of(0xC8D8E0)
            );
        foreach (var y in (float[])[area.Top - 14, area.Top + 96])
            canvas.FillDown(SKRect.Create(area.Left - 13, y, area.Width + 26, 12), 2, SKColors.White, Palette.Of(0xB8CCD8));
    }

    static void Poster(SKCanvas canvas, float x, float y, int trip)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(0.31f);
        canvas.Glow(SKRect.Create(6, 12, 280, 380), 6, SKColors.Black.WithAlpha(130), 14);
        using var paint = new SKPaint();
        RastoloPlaces.Poster(trip).Draw(canvas, SKRect.Create(280, 380), paint);
        canvas.Restore();
    }

    static void Floor(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(0, 552, Width, 18), 0, Palette.Of(0xF4F8FA), Palette.Of(0xA8BCC8));
        canvas.FillDown(SKRect.Create(0, 570, Width, 150), 0, Palette.Of(0xB4703E), Palette.Of(0x5A2C16));
        for (var i = -20; i < 21; i++)
            canvas.Stroke($"M{640 + i * 50} 570 L{640 + i * 92} 720", Palette.Of(0x4A2010).WithAlpha(150), 2);
    }

    /// <summary>The forenoon falls through the doors, and over the wall.</summary>
    static void Light(SKCanvas canvas)
    {
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(1100, 200),
            new SKPoint(120, 640),
            [Palette.Of(0xFFF0B8).WithAlpha(120), Palette.Of(0xFFF0B8).WithAlpha(0)],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint
        {
            Shader = shader,
            BlendMode = SKBlendMode.Plus,
            IsAntialias = true,
        };
        // The beam's right side is the door's left edge, from 70 down to 570, so it has to move
        // whenever the door's rectangle does.
        using var beam = SKPath.ParseSvgPathData("M1096 70 L0 330 V720 H1000 L1096 570 Z");
        canvas.DrawPath(beam, paint);
    }

    static void Luggage(SKCanvas canvas)
    {
        canvas.Thing(92, 560, 1.15f, 0, RastoloSymbols.Ink, RastoloSymbols.Suitcase);
        canvas.Thing(88, 458, 0.82f, 0, RastoloSymbols.Ink, static c =>
        {
            c.Stroke("M-18 -30 V-44 C-18 -52 18 -52 18 -44 V-30", Palette.Of(0x123A4A), 10);
            c.FillDown(SKRect.Create(-64, -32, 128, 82), 12, Palette.Of(0x5AB0B8), Palette.Of(0x2A7A8A), Palette.Of(0x124A5A));
            RastoloSymbols.Sticker(c, -26, 8, 22, -12, Palette.Of(0xFFD86A), RastoloSymbols.Red);
            RastoloSymbols.Sticker(c, 28, 14, 16, 14, Palette.Of(0xFFF2D2), Palette.Of(0x3A9AD8));
        });
        // The pile is balanced by numbers: the globe's foot is at 372 + 66 * 0.62, about 413, just
        // where the handle of the bag below ends. Another size for either needs another y.
        canvas.Thing(82, 372, 0.62f, 0, RastoloSymbols.Ink, RastoloSymbols.Globe);
    }
}
