/*
 * Paints the CityTram background and the sprites that go with it: a raindrop, the tram from the
 * front and from the side, and a reel of rails. The public members ask Look.Get for a sprite by
 * name and give it the painter to use. Paint builds the street from back to front: sky, houses,
 * wet ground, wires, lamps, tram and shelter. Random numbers come from fixed seeds and the rest
 * from plain arithmetic on an index, so a repainted picture looks the same.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The street in the evening rain, and when the rain has washed the night clean.</summary>
static class CityTramStreet
{
    /// <summary>
    /// Kerb is the line where houses end and the road begins. The wires, the stars, the rails and
    /// the light on the tram have 1280, 720 or 540 written out, so they need changing along with
    /// these.
    /// </summary>
    const float Width = 1280,
        Height = 720,
        Kerb = 540;

    /// <summary>
    /// House picks its sign from here and Street its reflections, so both stay in the same colours.
    /// </summary>
    static readonly uint[] Signs = [0xFF5A8A, 0x4AE0D0, 0xFFC83A, 0x8A7AFF, 0xFF8A4A, 0x5AE08A];

    /// <summary>
    /// The flag is part of the name, which keeps the rainy and the clear street apart.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"CityTram street {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    public static Sprite Drop =>
        Look.Get("CityTram drop", static () =>
            new Sprite(6, 60, static canvas =>
                canvas.FillDown(SKRect.Create(2, 0, 2, 60), 1, SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(200))
            )
        );

    /// <summary>From the front, as it comes up a reel.</summary>
    public static Sprite Tram => Look.Get("CityTram tram", static () => new Sprite(158, 190, static canvas =>
            {
                canvas.Glow(SKRect.Create(14, 60, 130, 120), 50, Palette.Of(0xFFE88A).WithAlpha(170), 18);
                // Enlarged 1.32 times, the tram reaches from 74 above its middle to 66 below,
                // about 98 up and 87 down. With the middle at 98 that just fits the height of 190.
                canvas.Thing(79, 98, 1.32f, 0, CityTramSymbols.Ink, CityTramSymbols.Tram);
            }) { Margin = 8 });

    /// <summary>Wet stones with rails, as long as a reel.</summary>
    public static Sprite Rails =>
        Look.Get("CityTram rails", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3, static canvas =>
            {
                var (width, height) = (SlotTheme.Cell.X, SlotTheme.Cell.Y * 3);
                canvas.FillDown(SKRect.Create(width, height), 0, Palette.Of(0x2A3A62), Palette.Of(0x4A5A8A), Palette.Of(0x1E2A4C));
                for (var y = 0; y < height; y += 22)
                for (var x = y / 22 % 2 * -17f; x < width; x += 34)
                    canvas.Line(SKRect.Create(x + 1, y + 1, 32, 20), 4, Palette.Of(0x141C38), 2);
                foreach (var x in (float[])[width / 2 - 34, width / 2 + 28])
                    canvas.FillDown(SKRect.Create(x, 0, 7, height), 0, Palette.Of(0xE8F0FF), Palette.Of(0x8A98B8), Palette.Of(0xE8F0FF));
            }));

    /// <summary>From the side, with its windows lit.</summary>
    public static Sprite Side => Look.Get("CityTram side", static () => new Sprite(560, 250, static canvas =>
            {
                canvas.Glow(SKRect.Create(20, 60, 520, 160), 40, Palette.Of(0xFFD88A).WithAlpha(130), 20);
                canvas.Stroke("M250 60 L290 14 L330 60 M262 14 H318", Palette.Of(0x8A94A8), 6);
                // The wheels run below its skirt, two and two.
                foreach (var x in (int[])[100, 160, 400, 460])
                {
                    canvas.Fill(SKRect.Create(x - 24, 192, 48, 48), 24, CityTramSymbols.Ink);
                    canvas.FillDown(SKRect.Create(x - 18, 198, 36, 36), 18, Palette.Of(0x8A94A8), Palette.Of(0x4A5468));
                    canvas.Fill(SKRect.Create(x - 7, 209, 14, 14), 7, CityTramSymbols.Ink);
                }

                // The bars are centred at 130 and 430, midway between the two wheels of a pair.
                foreach (var x in (int[])[130, 430])
                    canvas.FillDown(SKRect.Create(x - 42, 212, 84, 9), 4, Palette.Of(0x5A6478), Palette.Of(0x2A3044));
                canvas.FillDown(
                    SKRect.Create(16, 56, 528, 162),
                    34,
                    Palette.Of(0xFFF8E0),
                    Palette.Of(0xFFF0D0),
                    Palette.Of(0xE8303A),
                    Palette.Of(0x8A1420)
                );
                canvas.Line(SKRect.Create(16, 56, 528, 162), 34, CityTramSymbols.Ink, 5);
                var chance = new Random(4);
                uint[] coats = [0x3A6AB0, 0x2A8A7A, 0xB0583A, 0x7A4A9A, 0x4A5A78];
                for (var i = 0; i < 7; i++)
                {
                    var window = SKRect.Create(40 + i * 70, 80, 58, 56);
                    canvas.FillDown(window, 8, Palette.Of(0xFFFBD0), Palette.Of(0xFFC05A));
                    // Windows 1 and 4 stay empty; the other five get a passenger.
                    if (i % 3 != 1)
                    {
                        canvas.Save();
                        // The clip keeps head and shoulders inside the pane. It is lifted before
                        // the frame is drawn, because half of the frame's stroke lies outside the
                        // window.
                        canvas.ClipRect(window);
                        canvas.Onlooker(window.MidX, 112, 26, Palette.Of(coats[i % coats.Length]), 0.94f, chance);
                        canvas.Restore();
                    }

                    canvas.Line(window, 8, CityTramSymbols.Ink, 4);
                }

                canvas.Fill(SKRect.Create(20, 148, 520, 5), 2, Palette.Of(0xE8B84A));
                canvas.Ball(534, 176, 11, Palette.Of(0xFFF4A0));
            }));

    static void Paint(SKCanvas canvas, bool isClear)
    {
        canvas.FillDown(
            SKRect.Create(Width, Kerb),
            0,
            isClear
                ? [Palette.Of(0x1A1A4A), Palette.Of(0x5A3A8A), Palette.Of(0xE87A8A)]
                : [Palette.Of(0x101830), Palette.Of(0x2A3E68), Palette.Of(0x5A7098)]
        );
        if (isClear)
        {
            // The stars reach down to 300, past the roofs, and the houses painted next hide the
            // lower ones.
            var chance = new Random(5);
            for (var i = 0; i < 70; i++)
                canvas.Star(chance.Next(1280), chance.Next(70, 300), 4, 1 + chance.NextSingle() * 4, 0.8f, SKColors.White.WithAlpha(200));
        }

        for (var i = 0; i < 9; i++)
            House(canvas, i * 150 - 30, 150 + i * 67 % 110, i, isClear);
        Street(canvas, isClear);
        canvas.Stroke("M0 92 C320 116 960 116 1280 88 M0 104 C420 126 860 126 1280 106", Palette.Of(0x0A0E1C), 2.4f);
        foreach (var x in (float[])[30, 1250])
            StreetLamp(canvas, x);
        canvas.Thing(130, 486, 1.45f, 0, CityTramSymbols.Ink, CityTramSymbols.Tram);
        // The light belongs to the tram's headlamp, which lies 34 below its middle: 486 + 34 *
        // 1.45 is about 535.
        new Lamp(130, 540, 150, Palette.Of(0xFFD88A)).Paint(canvas, 130);
        Shelter(canvas, 1112);
    }

    static void House(SKCanvas canvas, float x, float top, int seed, bool isClear)
    {
        // The wall colour comes in three shades by seed % 3, so neighbouring houses differ.
        var wall = Palette.Of(isClear ? 0x4A3468U : 0x2C3C60U).Lighter(seed % 3 * 0.06f);
        canvas.FillDown(SKRect.Create(x, top, 146, Kerb - top), 0, wall, wall.Darker(0.66f));
        canvas.FillDown(SKRect.Create(x - 4, top - 9, 154, 13), 2, wall.Lighter(0.25f), wall);
        for (var row = 0; row < 5; row++)
        for (var i = 0; i < 4; i++)
        {
            var window = SKRect.Create(x + 13 + i * 33, top + 18 + row * 58, 21, 34);
            // Rows that would run into the shop sign are left out. With the roof at 150 the fifth
            // row ends at 434 and stays; with the roof at 246 it would end at 530, past the limit
            // of 474.
            if (window.Bottom > Kerb - 66)
                continue;
            canvas.FillDown(
                window,
                2,
                (seed * 7 + row * 5 + i * 3) % 5 < 2
                    ? [Palette.Of(0xFFF0B0), Palette.Of(0xFFB85A)]
                    : [Palette.Of(0x1E2A4A), Palette.Of(0x3A4C78)]
            );
        }

        var sign = Palette.Of(Signs[seed % Signs.Length]);
        canvas.FillDown(SKRect.Create(x + 8, Kerb - 56, 130, 52), 4, Palette.Of(0xFFE8B0), sign.Lighter(0.3f), sign.Darker(0.5f));
        canvas.Glow(SKRect.Create(x + 8, Kerb - 72, 130, 16), 5, sign.WithAlpha(170), 7);
        canvas.FillDown(SKRect.Create(x + 8, Kerb - 72, 130, 16), 5, sign.Lighter(0.35f), sign);
    }

    /// <summary>Everything that shines above runs down over the wet stones.</summary>
    static void Street(SKCanvas canvas, bool isClear)
    {
        canvas.FillDown(SKRect.Create(0, Kerb, Width, Height - Kerb), 0, Palette.Of(isClear ? 0x5A3A6AU : 0x34466CU), Palette.Of(0x0E1428));
        var chance = new Random(8);
        for (var i = 0; i < 54; i++)
        {
            // Fifty-four strips at steps of 24 reach 1272 and so span the road.
            var x = i * 24f;
            canvas.Glow(
                SKRect.Create(x, Kerb + 4, 9 + chance.Next(14), 40 + chance.Next(120)),
                6,
                Palette.Of(i % 3 == 0 ? 0xFFD88AU : Signs[i / 6 % Signs.Length]).WithAlpha((byte)chance.Next(50, 120)),
                6
            );
        }

        // Two tracks of two rails. The first begins at 96 and 164, 34 to either side of the tram
        // at 130, and both spread towards the viewer.
        foreach (var (from, to) in (ReadOnlySpan<(int, int)>)[(96, -160), (164, 60), (560, 420), (640, 620)])
            canvas.Stroke($"M{from} {Kerb + 30} L{to} 720", Palette.Of(0xC8D4F0).WithAlpha(190), 4);
        // The kerb comes last, to cover the seam between houses and road and the upper ends of the
        // reflections.
        canvas.FillDown(SKRect.Create(0, Kerb - 4, Width, 12), 0, Palette.Of(0x8A94B0), Palette.Of(0x2A3450));
    }

    static void StreetLamp(SKCanvas canvas, float x)
    {
        canvas.FillDown(SKRect.Create(x - 5, 180, 10, 380), 3, Palette.Of(0x3A5060), Palette.Of(0x101A2A));
        new Lamp(x, 172, 200, Palette.Of(0xFFD88A)).Paint(canvas, 190);
        // x is a float, and some cultures write a decimal comma, which would break the path text;
        // the invariant format rules that out. The glass is 42 wide above and 24 below.
        canvas.Shape(FormattableString.Invariant($"M{x - 21} 146 h42 l-9 44 h-24 Z"), SKColors.White, Palette.Of(0xFFC85A));
        canvas.Shape(FormattableString.Invariant($"M{x - 27} 148 L{x} 126 L{x + 27} 148 Z"), Palette.Of(0x4A6474), Palette.Of(0x1A2A3A));
    }

    /// <summary>Somebody waits there, with an umbrella.</summary>
    static void Shelter(SKCanvas canvas, float x)
    {
        canvas.FillDown(SKRect.Create(x - 62, 352, 172, 15), 5, Palette.Of(0x9AB8C8), Palette.Of(0x3A5068));
        // The posts stand at x - 54 and x + 96 and are 7 wide, so the pane from x - 47, 143 wide,
        // fits between them at its left and right edges.
        foreach (var post in (float[])[x - 54, x + 96])
            canvas.FillDown(SKRect.Create(post, 364, 7, 220), 2, Palette.Of(0x8AA0B4), Palette.Of(0x2A3A50));
        canvas.FillDown(SKRect.Create(x - 47, 372, 143, 150), 3, Palette.Of(0xB8E0F8).WithAlpha(80), Palette.Of(0x6A90C0).WithAlpha(60));
        canvas.FillDown(SKRect.Create(x - 30, 534, 112, 9), 3, Palette.Of(0xE0A860), Palette.Of(0x7A4E24));
        CityTramWoman.Stand(canvas, x + 66, 598);
    }
}
