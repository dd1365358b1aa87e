/*
 * Paints the bathroom as two sorts of sprite: the room seen from the water, dry or flooded with
 * foam, and the tub from above. Picture and Rim hand Look.Get a name and a painter that works on
 * the sprite's canvas. The painters go from back to front, each shape covering what lies under it,
 * so Tiles, which clears the canvas, has to run first. Scattered details come from generators with
 * fixed seeds, so painting again gives the same picture.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// A bathroom on a bright afternoon, seen from the water: the window is on the right. In the free games the tap is
/// open, and the foam climbs over everything.
/// </summary>
static class FomarelBath
{
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Ink = FomarelSymbols.Ink,
        Light = Palette.Of(0xFFF2C0);

    static readonly SKColor[] Enamel = [SKColors.White, Palette.Of(0xF0ECFF), Palette.Of(0xB4A8DC)];

    /// <summary>
    /// The flag goes into the name as well as into the painter: without it in the name, the dry and
    /// the flooded room would ask Look for the same sprite.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Fomarel bath {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>The tub from above: its rim, and a calm sea within.</summary>
    public static Sprite Rim => Look.Get("Fomarel rim", static () => new Sprite(Width, Height, static canvas =>
            {
                Tiles(canvas, new Lamp(1280, 60, 1300, Palette.Of(0x5A5238)), new Lamp(0, 700, 900, Palette.Of(0x30284A)));
                var tub = SKRect.Create(166, 10, 948, 700);
                canvas.Glow(SKRect.Create(172, 28, 948, 700), 330, Palette.Of(0x2A1A5E).WithAlpha(190), 20);
                canvas.FillDown(tub, 320, Enamel);
                canvas.Line(SKRect.Inflate(tub, -4, -4), 316, SKColors.White, 5);
                // A negative inflation shrinks: 118 off each side leaves water of 712 by 464. The
                // radius of 226 stays just under half that height, and must be the same in the
                // fill and in the path below, or waves and bubbles would leave the shore.
                var sea = SKRect.Inflate(tub, -118, -118);
                canvas.Glow(SKRect.Inflate(sea, 8, 8), 230, Palette.Of(0x6A58B0).WithAlpha(170), 10);
                canvas.FillDown(sea, 226, Palette.Of(0x8ADCF8), Palette.Of(0x4AA4E4), Palette.Of(0x3A62C0));
                using var water = new SKPathBuilder();
                water.AddRoundRect(new SKRoundRect(sea, 226));
                using var path = water.Detach();
                // The clip trims waves that start near the edge and run out of the water. It has
                // to end before the bubbles, which sit astride that edge and would lose their
                // outer halves.
                canvas.Save();
                canvas.ClipPath(path, antialias: true);
                var chance = new Random(7);
                for (var i = 0; i < 34; i++)
                {
                    var (x, y) = (sea.Left + chance.NextSingle() * sea.Width, sea.Top + chance.NextSingle() * sea.Height);
                    // The invariant format matters because x and y are fractions: a culture with a
                    // decimal comma would write 412,5, which path data reads as two numbers.
                    canvas.Stroke(FormattableString.Invariant($"M{x} {y} q14 -9 28 0 q14 9 28 0"), SKColors.White.WithAlpha(90), 3);
                }

                canvas.Restore();
                foreach (var place in path.Along(26))
                {
                    var size = 9 + chance.NextSingle() * 13;
                    FomarelSymbols.Bubble(canvas, place.X, place.Y, size);
                    if (chance.Next(2) == 0)
                        FomarelSymbols.Bubble(canvas, place.X + (640 - place.X) * 0.06f, place.Y + (360 - place.Y) * 0.06f, size * 0.6f);
                }

                new Lamp(1180, 40, 700, Light).Paint(canvas, 40);
            }));

    static void Paint(SKCanvas canvas, bool isFlood)
    {
        Tiles(canvas, new Lamp(1200, 200, 1300, Palette.Of(0x6A6240)), new Lamp(60, 300, 900, Palette.Of(isFlood ? 0x503048u : 0x38305Au)));
        Window(canvas);
        Shelf(canvas);
        Faucet(canvas, isFlood);
        // The enamel comes after the faucet to hide the foot of its water, which runs on to 626
        // while the tub's edge lies near 570 there.
        canvas.Shape("M-10 574 C300 560 980 560 1290 574 L1290 730 L-10 730 Z", Enamel);
        canvas.Stroke("M-10 577 C300 563 980 563 1290 577", SKColors.White, 5);
        new Lamp(1180, 190, 620, Light).Paint(canvas, 46);
        Beams(canvas);
        if (isFlood)
        {
            // Y grows downwards, so the sine makes a hollow: the foam stands at about 330 by the
            // walls and 480 in the middle, give or take a ripple of 26. At the duck's x of 106 the
            // line is near 389, which carries a duck placed at 372.
            Suds(canvas, 3, static x => 330 + 150 * MathF.Sin(MathF.PI * x / Width) + 26 * MathF.Sin(x / 47), 30);
            canvas.Thing(106, 372, 0.95f, -9, Ink, FomarelSymbols.Duck);
            canvas.Thing(1180, 366, 0.9f, 8, Ink, FomarelSymbols.Boat);
        }
        else
        {
            canvas.Thing(96, 566, 0.95f, -4, Ink, FomarelSymbols.Duck);
            canvas.Thing(1190, 566, 0.86f, 5, Ink, FomarelSymbols.Boat);
        }

        // Level is where the foam stands at the sides, hollow how much lower it lies in the
        // middle: 452 and 612 in the flood, 616 and 638 otherwise, before the ripple of 12.
        var (level, hollow) = isFlood ? (452, 160) : (616, 22);
        Suds(canvas, 9, x => level + hollow * MathF.Sin(MathF.PI * x / Width) + 12 * MathF.Sin(x / 31), 24);
        var chance = new Random(12);
        // Even bubbles go left and odd ones right, which keeps the middle clear. Each takes three
        // draws in a fixed order, so the first sixteen stand at the same places in both pictures
        // and differ only in size.
        for (var i = 0; i < (isFlood ? 46 : 16); i++)
        {
            var left = i % 2 == 0;
            FomarelSymbols.Bubble(
                canvas,
                left ? chance.Next(10, 200) : chance.Next(1084, 1270),
                chance.Next(70, 560),
                4 + chance.NextSingle() * (isFlood ? 20 : 12)
            );
        }
    }

    static void Tiles(SKCanvas canvas, params Lamp[] lamps)
    {
        // This colour stays visible as the joints: each tile is inset by 1.5 on every side, which
        // leaves 3 between neighbours.
        canvas.Clear(Palette.Of(0x6A5AA8));
        const float size = 64;
        for (var row = 0; row * size < Height; row++)
        for (var column = 0; column * size < Width; column++)
        {
            var (x, y) = (column * size, row * size);
            var tile = (row + column) % 7 == 3 ? Palette.Of(0xA88CF0) : Palette.Of(0xCBB8F4);
            // Light is measured once, at the tile's centre, so the lamps fade in steps of a whole
            // tile.
            var color = Lamp.Light(tile, x + size / 2, y + size / 2, 0.7f, lamps);
            canvas.FillDown(SKRect.Create(x + 1.5f, y + 1.5f, size - 3, size - 3), 5, color.Lighter(0.16f), color, color.Darker(0.86f));
            canvas.Glow(SKRect.Create(x + size - 22, y + 8, 12, 5), 3, SKColors.White.WithAlpha(110), 2);
        }
    }

    /// <summary>Frosted, with a plant on its sill.</summary>
    static void Window(SKCanvas canvas)
    {
        var area = SKRect.Create(1096, 74, 170, 226);
        canvas.Glow(area, 20, Light, 26);
        canvas.FillDown(area, 16, SKColors.White, Palette.Of(0xE0D4F8));
        canvas.FillDown(SKRect.Inflate(area, -12, -12), 9, Palette.Of(0xBEEBFF), Palette.Of(0xFFF8D8), Palette.Of(0xD8F0B8));
        canvas.Glow(SKRect.Create(1190, 118, 60, 60), 30, Palette.Of(0xFFF4A0).WithAlpha(220), 10);
        canvas.FillDown(SKRect.Create(1199, 127, 42, 42), 21, SKColors.White, Palette.Of(0xFFE46A));
        canvas.Shape(
            "M1108 288 L1108 244 C1130 214 1158 228 1168 240 C1190 206 1232 222 1254 250 L1254 288 Z",
            Palette.Of(0xA8DC7A),
            Palette.Of(0x5AAE6A)
        );
        canvas.FillDown(SKRect.Create(1176, 86, 9, 204), 0, Enamel);
        canvas.FillDown(SKRect.Create(1108, 178, 146, 9), 0, Enamel);
        canvas.FillDown(SKRect.Create(1084, 296, 196, 17), 5, Enamel);
        canvas.Shape("M1106 262 L1144 262 L1138 298 L1112 298 Z", Palette.Of(0xFF9A6A), Palette.Of(0xC04A2E));
        foreach (
            var leaf in (string[])
                [
                    "M1125 262 C1100 250 1094 230 1100 214 C1116 222 1126 240 1125 262 Z",
                    "M1125 262 C1118 236 1124 216 1134 204 C1142 222 1140 244 1125 262 Z",
                    "M1125 262 C1138 246 1152 238 1166 240 C1160 256 1144 264 1125 262 Z",
                ]
        )
            canvas.Shape(leaf, Palette.Of(0x8ADC6A), Palette.Of(0x2A8A4A));
    }

    static void Shelf(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(1092, 430, 188, 13), 4, SKColors.White, Palette.Of(0xA898D8));
        // Here x is the middle of a bottle, and height is measured up from the board at 430: 74
        // puts its top at 356, and the cap, from 344 to 359, overlaps it by 3. Above a height of
        // 105 a cap would reach the window sill.
        foreach (
            var (x, height, color) in (ReadOnlySpan<(float, float, uint)>)
                [(1112, 74, 0xFF7AA8), (1154, 56, 0x5AC8B8), (1196, 84, 0xFFC83A), (1240, 62, 0x7A8AF0)]
        )
        {
            var tone = Palette.Of(color);
            canvas.FillDown(SKRect.Create(x - 16, 430 - height, 32, height), 9, tone.Lighter(0.5f), tone, tone.Darker(0.7f));
            canvas.FillDown(SKRect.Create(x - 8, 418 - height, 16, 15), 4, Palette.Of(0xFFF4DC), Palette.Of(0xB8A080));
            canvas.FillDown(SKRect.Create(x - 12, 446 - height, 24, height * 0.42f), 4, SKColors.White, Palette.Of(0xE4DCF8));
        }
    }

    static void Faucet(SKCanvas canvas, bool isOpen)
    {
        if (isOpen)
        {
            canvas.FillDown(SKRect.Create(134, 226, 26, 400), 12, SKColors.White, Palette.Of(0x9AE0FF), Palette.Of(0x5AB4F0));
            canvas.Stroke("M141 236 L141 600 M152 236 L152 600", SKColors.White.WithAlpha(190), 3);
        }

        canvas.Thing(88, 190, 1.5f, 0, Ink, FomarelSymbols.Tap);
        canvas.FillDown(SKRect.Create(-20, 164, 16, 60), 4, Palette.Of(0xE8B03A), Palette.Of(0x8A5A18));
        // With the tap open, the rail and its towel are left out: the flooded room sets the duck
        // in the place where the towel would hang.
        if (isOpen)
            return;
        canvas.Stroke("M-8 330 L176 330", Palette.Of(0x8A78C0), 12);
        canvas.Stroke("M-8 328 L174 328", SKColors.White, 5);
        canvas.Shape(
            "M26 324 L138 324 C144 376 136 424 140 470 C100 462 64 476 24 468 C30 420 20 376 26 324 Z",
            Palette.Of(0xFFE27A),
            Palette.Of(0xF0B02E),
            Palette.Of(0xC8821E)
        );
        canvas.Stroke("M26 424 C60 432 104 418 139 426 M26 440 C60 448 104 434 139 442", SKColors.White.WithAlpha(230), 6);
        canvas.Stroke("M58 334 C62 374 56 394 60 414 M104 334 C108 374 102 394 106 410", Palette.Of(0x9A5A0E).WithAlpha(110), 4);
    }

    static void Beams(SKCanvas canvas)
    {
        using var soft = SKImageFilter.CreateBlur(14, 14);
        using var paint = new SKPaint { ImageFilter = soft, BlendMode = SKBlendMode.Plus };
        foreach (var (from, to, alpha) in (ReadOnlySpan<(int, int, byte)>)[(110, 330, 22), (170, 520, 18), (240, 700, 14)])
        {
            paint.Color = Light.WithAlpha(alpha);
            // A beam widens from 46 at the window to 160 at the left: the first goes from 110 to
            // 156 over to 430 to 590. Where two overlap, Plus adds their light.
            using var beam = SKPath.ParseSvgPathData($"M1180 {from} L1180 {from + 46} L-20 {to + 260} L-20 {to + 100} Z");
            canvas.DrawPath(beam, paint);
        }
    }

    /// <summary>Foam from a line down to the foot of the picture.</summary>
    public static void Suds(SKCanvas canvas, int seed, Func<float, float> top, float size)
    {
        // A solid body under the circles, so that no gap between them shows the room. It reaches
        // 20 past the picture at the sides and the foot to keep its edges out of sight, so top is
        // called with x from -20 to 1300.
        using var body = new SKPathBuilder();
        body.MoveTo(-20, Height + 20);
        for (var x = -20f; x <= Width + 20; x += 20)
            body.LineTo(x, top(x));
        body.LineTo(Width + 20, Height + 20);
        body.Close();
        using var path = body.Detach();
        canvas.FillPath(path, SKColors.White, Palette.Of(0xECE4FF), Palette.Of(0xC4B4F0));
        var chance = new Random(seed);
        // The rows lie 0.9 of a size apart: with size 24 the last is about 238 below the line, and
        // further down the body alone is the foam. Lower rows overlap the ones above.
        for (var row = 0; row < 12; row++)
        for (var x = -10f; x < Width + 20; x += size * 1.15f)
        {
            var radius = size * (0.55f + chance.NextSingle() * 0.55f);
            var (at, y) = (x + (chance.NextSingle() - 0.5f) * size, top(x) + row * size * 0.9f + chance.NextSingle() * size * 0.5f);
            canvas.FillDown(
                SKRect.Create(at - radius, y - radius, radius * 2, radius * 2),
                radius,
                SKColors.White,
                Palette.Of(0xF0EAFF),
                Palette.Of(0xC8BAF0)
            );
            if (chance.Next(4) == 0)
                FomarelSymbols.Bubble(canvas, at, y - radius * 0.4f, radius * 0.7f);
        }
    }
}
