/*
 * Paints the tea house garden in either weather, the bamboo frame, and the sprites for a tile face
 * down and turned. Picture works from back to front, so a step hides what earlier ones left
 * beneath it, and the helpers rely on that order instead of clipping. Sprites are asked for
 * through Look.Get under a name, with their drawing handed over as a callback. Random numbers come
 * from fixed seeds, so painting again gives the same garden.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A tea garden in the rain. When it ends, the garden steams in the sun.</summary>
static class TrenquilGarden
{
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Ink = TrenquilSymbols.Ink;

    public static Sprite Picture(bool isFreeGame) => Look.Get($"Trenquil garden {isFreeGame}", () => new Sprite(Width, Height, canvas =>
            {
                if (isFreeGame)
                    canvas.FillDown(
                        SKRect.Create(Width, Height),
                        0,
                        Palette.Of(0xFFE8A8),
                        Palette.Of(0xFFF4D0),
                        Palette.Of(0xD8E8A0),
                        Palette.Of(0x6A9A58)
                    );
                else
                    canvas.FillDown(
                        SKRect.Create(Width, Height),
                        0,
                        Palette.Of(0xB8C8C4),
                        Palette.Of(0xE0E8E0),
                        Palette.Of(0xA8C4AC),
                        Palette.Of(0x5A8468)
                    );
                // Lamp and rays share the point 1060, 180 and go on before the hills, which then
                // cover what falls below the skyline.
                if (isFreeGame)
                {
                    new Lamp(1060, 180, 620, Palette.Of(0xFFC85A)).Paint(canvas, 200);
                    canvas.Rays(1060, 180, 18, 1500, 0.05f, Palette.Of(0xFFF4C0).WithAlpha(70));
                }

                // Ridges run from far to near, and each path closes along the bottom at 720, so
                // the next covers its lower part. The first factor given to Darker falls from 1.05
                // - 0.34 * 0.35 = 0.931 to 0.735. Invariant formatting keeps the decimal point
                // that path data needs.
                foreach (
                    var (y, height, shade) in (ReadOnlySpan<(float, float, float)>)[(300, 120, 0.34f), (360, 100, 0.6f), (420, 80, 0.9f)]
                )
                    canvas.Shape(
                        FormattableString.Invariant(
                            $"M0 {y} C160 {y - height} 260 {y - height * 0.4f} 400 {y - height * 0.7f} C560 {y - height * 1.2f} 660 {y} 820 {y - height * 0.5f} C980 {y - height} 1120 {y - height * 0.3f} 1280 {y - height * 0.8f} V720 H0 Z"
                        ),
                        (isFreeGame ? Palette.Of(0xB8CC80) : Palette.Of(0x9AB4A4)).Darker(1.05f - shade * 0.35f),
                        (isFreeGame ? Palette.Of(0xE0E8A8) : Palette.Of(0xC0D4C4)).Darker(1.05f - shade * 0.3f)
                    );
                House(canvas, 1010, 420);
                Pond(canvas, isFreeGame);
                // One generator serves the bushes and then the three stalks, so a stalk added or
                // moved in this sequence changes the leaves of those painted after it.
                var chance = new Random(12);
                foreach (var (x, size) in (ReadOnlySpan<(float, float)>)[(1012, 44), (1098, 34), (1168, 42), (1238, 36)])
                    Bush(canvas, chance, x, 474, size);
                Stalk(canvas, chance, 1272, -9, 26);
                // Heron's feet lie 64 to 66 below its middle, which from 530 puts them near 598.
                // The rings below are set there by hand, so shift them along with the bird.
                canvas.Thing(1158, 530, 1.04f, 0, Ink, TrenquilSymbols.Heron);
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(1148, 600), (1178, 598)])
                    canvas.Stroke($"M{x - 20} {y} a20 6 0 1 0 40 0 a20 6 0 1 0 -40 0", SKColors.White.WithAlpha(190), 2);
                Lantern(canvas, 122, 520);
                Stalk(canvas, chance, 52, -28, 17);
                Stalk(canvas, chance, 14, 22, 25);
                // Painted last so that the shade, fading out at 150, also lies over the tops of
                // the stalks.
                canvas.FillDown(SKRect.Create(Width, 150), 0, Ink.WithAlpha(190), Ink.WithAlpha(100), Ink.WithAlpha(0));
            }));

    /// <summary>
    /// x is the left edge of the wall, and the parts hang on y, from the ridge at y - 176 to the
    /// post feet at y + 48. The roof path is formatted in the current culture; whole numbers keep
    /// decimal separators out of it.
    /// </summary>
    static void House(SKCanvas canvas, float x, float y)
    {
        canvas.FillDown(SKRect.Create(x, y - 90, 240, 100), 0, Palette.Of(0xF8ECC8), Palette.Of(0xC8B080));
        for (var i = 0; i < 5; i++)
            canvas.Fill(SKRect.Create(x + i * 58, y - 92, 9, 104), 1, Palette.Of(0x6A3A24));
        canvas.Fill(SKRect.Create(x, y - 50, 240, 5), 1, Palette.Of(0x6A3A24));
        // It stands on posts, above the damp.
        for (var i = 0; i < 6; i++)
            canvas.FillDown(SKRect.Create(x - 8 + i * 50, y + 14, 8, 34), 1, Palette.Of(0x5A3220), Palette.Of(0x2A1C14));
        // The deck comes after the posts and hides their tops: they start at y + 14, it reaches
        // down to y + 19.
        canvas.FillDown(SKRect.Create(x - 18, y + 8, 276, 11), 2, Palette.Of(0xB07A4A), Palette.Of(0x5A3420));
        canvas.Shape(
            $"M{x - 50} {y - 78} C{x - 10} {y - 92} {x + 30} {y - 130} {x + 60} {y - 168} L{x + 180} {y - 168} C{x + 210} {y - 130} {x + 250} {y - 92} {x + 290} {y - 78} L{x + 278} {y - 70} L{x - 38} {y - 70} Z",
            Palette.Of(0x5A7A6A),
            Palette.Of(0x2C4A3A)
        );
        canvas.Fill(SKRect.Create(x + 52, y - 176, 136, 10), 4, Palette.Of(0x1E342A));
    }

    static void Bush(SKCanvas canvas, Random chance, float x, float foot, float size)
    {
        for (var i = 0; i < 9; i++)
        {
            // i * 4 % 9 visits 0, 4, 8, 3, 7, 2, 6, 1, 5, so each direction from -4 to 4 comes up
            // once, but neighbours are not painted one after the other. At i = 0 the angle is
            // -1.44, which for size 44 puts the tip about 52 to the left and 6 up.
            var (sin, cos) = MathF.SinCos((i * 4 % 9 - 4) * 0.36f);
            canvas.Strand(
                chance,
                new Vector2(x, foot),
                new Vector2(x + sin * size * 1.2f, foot - cos * size),
                sin * 6,
                size * 0.42f,
                44,
                Palette.Of(0x2C5A34),
                Palette.Of(0x3A6A42),
                Palette.Of(0x5A8A54),
                Palette.Of(0x86B078)
            );
        }
    }

    static void Pond(SKCanvas canvas, bool isFreeGame)
    {
        canvas.Shape(
            "M-20 600 C200 540 420 580 640 560 C900 540 1100 590 1300 560 V740 H-20 Z",
            isFreeGame ? Palette.Of(0xFFF0B0) : Palette.Of(0xC8DCD8),
            isFreeGame ? Palette.Of(0x8AB878) : Palette.Of(0x5A8A88)
        );
        // A generator of its own keeps the ripples the same in both weathers, however many numbers
        // the plants draw.
        var chance = new Random(5);
        for (var i = 0; i < 26; i++)
        {
            var (x, y, size) = (chance.Next(0, 1280), 590 + chance.Next(0, 110), 10 + chance.Next(24));
            using var ring = new SKPathBuilder();
            ring.AddOval(new SKRect(x - size, y - size * 0.32f, x + size, y + size * 0.32f));
            using var path = ring.Detach();
            canvas.StrokePath(path, SKColors.White.WithAlpha(130), 2);
        }

        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(240, 640, 40), (310, 664, 30), (940, 650, 38), (1040, 676, 30)])
        {
            canvas.Fill(SKRect.Create(x - size, y - size * 0.3f, size * 2, size * 0.6f), size * 0.3f, Palette.Of(0x3E7A54));
            canvas.Fill(SKRect.Create(x - size * 0.8f, y - size * 0.26f, size * 1.4f, size * 0.3f), size * 0.15f, Palette.Of(0x7AB88A));
        }
    }

    static void Lantern(SKCanvas canvas, float x, float y)
    {
        SKColor[] stone = [Palette.Of(0xD0D4C8), Palette.Of(0x8A9488), Palette.Of(0x4A544A)];
        canvas.Glow(SKRect.Create(x - 46, y - 96, 92, 80), 40, Palette.Of(0xFFB04A).WithAlpha(150), 16);
        // It stands in the shallow water, on a flat stone.
        canvas.Glow(SKRect.Create(x - 50, y + 66, 100, 16), 8, Ink.WithAlpha(90), 5);
        // The shaft spans y - 20 to y + 64 and is painted before the foot and the ledge, which
        // overlap its ends by 4 and 6.
        canvas.Shape($"M{x - 14} {y - 20} h28 l6 84 h-40 Z", stone);
        canvas.Shape(
            $"M{x - 30} {y + 60} h60 C{x + 48} {y + 64} {x + 46} {y + 76} {x + 30} {y + 78} h-60 C{x - 46} {y + 76} {x - 48} {y + 64} {x - 30} {y + 60} Z",
            stone
        );
        canvas.Stroke($"M{x - 56} {y + 74} C{x - 40} {y + 92} {x + 40} {y + 92} {x + 56} {y + 74}", SKColors.White.WithAlpha(130), 2.5f);
        canvas.Shape($"M{x - 40} {y - 30} h80 l-8 14 h-64 Z", stone);
        canvas.FillDown(SKRect.Create(x - 26, y - 84, 52, 54), 4, stone);
        canvas.FillDown(SKRect.Create(x - 16, y - 76, 32, 38), 3, Palette.Of(0xFFF4B0), Palette.Of(0xFFA83A));
        canvas.Shape(
            $"M{x - 62} {y - 78} C{x - 30} {y - 90} {x - 16} {y - 108} {x} {y - 122} C{x + 16} {y - 108} {x + 30} {y - 90} {x + 62} {y - 78} Z",
            stone
        );
    }

    /// <summary>Bamboo that leans a little, with a ring at each joint and leaves at some of them.</summary>
    static void Stalk(SKCanvas canvas, Random chance, float x, float lean, float width)
    {
        const float Joint = 88;
        SKColor green = Palette.Of(0x6AA050),
            dark = Palette.Of(0x2C5A34);
        // Segments start at 760, below the canvas, and go up in steps of 88; the ninth runs from
        // 56 to -32, so both cut ends stay out of sight.
        for (var y = 760f; y > 0; y -= Joint)
        {
            // lean is the sideways shift over 700 of height. The top of one segment and the foot
            // of the next come from the same formula, so they meet. With x = 14 and lean = 22, the
            // segment at 144 goes from about 33.4 to 36.1.
            var (foot, top) = (x + lean * (760 - y) / 700, x + lean * (760 - y + Joint) / 700);
            canvas.Limb(FormattableString.Invariant($"M{foot} {y} L{top} {y - Joint}"), width, green);
        }

        // Joints get a second loop so that their rings lie over both segments they connect.
        for (var (y, place) = (760f - Joint, 0); y > -20; y -= Joint, place++)
        {
            var at = x + lean * (760 - y) / 700;
            var half = width / 2;
            canvas.Stroke(FormattableString.Invariant($"M{at - half} {y + 1} q{half} 5 {width} 0"), dark, 3.5f);
            canvas.Stroke(FormattableString.Invariant($"M{at - half} {y - 3} q{half} 5 {width} 0"), Palette.Of(0xC8E0A0), 2.5f);
            // Leaves grow at odd places that are not too near the top: at 584, 408 and 232. The
            // joint at 56 is odd too, but fails the limit of 130.
            if (place % 2 == 0 || y < 130)
                continue;
            foreach (var side in (int[])[-1, 1])
                for (var twig = 0; twig < 2; twig++)
                {
                    var from = new Vector2(at + side * half * 0.8f, y - 2);
                    canvas.Strand(
                        chance,
                        from,
                        from + new Vector2(side * (44 + chance.Next(30)), twig * 34 - 26 + chance.Next(-8, 9)),
                        side * -8,
                        38 - twig * 6,
                        34,
                        dark,
                        Palette.Of(0x3E7A40),
                        Palette.Of(0x5A9A4A),
                        Palette.Of(0x8ABE62)
                    );
                }
        }
    }

    /// <summary>Poles of bamboo, held by tiles at the corners.</summary>
    public static void Frame(SKCanvas canvas, SKRect area)
    {
        SKColor[] pole = [Palette.Of(0xE0F0B0), Palette.Of(0x9AC068), Palette.Of(0x4A7A3A)];
        // Pieces are 90 long at steps of 92, which leaves a gap of 2 as a joint. The last is cut
        // at the edge: a width of 200 gives 90, 90 and 16.
        foreach (var y in (float[])[area.Top + 3, area.Bottom - 25])
            for (var x = area.Left; x < area.Right; x += 92)
                canvas.FillDown(SKRect.Create(x, y, Math.Min(90, area.Right - x), 22), 7, pole);
        foreach (var x in (float[])[area.Left + 3, area.Right - 25])
            for (var y = area.Top; y < area.Bottom; y += 92)
            {
                var joint = SKRect.Create(x, y, 22, Math.Min(90, area.Bottom - y));
                canvas.FillDown(joint, 7, Palette.Of(0xA8CC78), Palette.Of(0x7AA850), Palette.Of(0x5A8A44));
                // A last piece shorter than 12 would give the highlight a negative height, hence
                // the floor of 0.
                canvas.Fill(SKRect.Create(x + 4, joint.Top + 6, 5, Math.Max(0, joint.Height - 12)), 2, SKColors.White.WithAlpha(110));
            }

        // Tiles of 38 reach 1 past the area on both outer sides and cover the crossings of the
        // poles, so they come last.
        foreach (
            var (x, y) in (ReadOnlySpan<(float, float)>)
                [
                    (area.Left - 1, area.Top - 1),
                    (area.Right - 37, area.Top - 1),
                    (area.Left - 1, area.Bottom - 37),
                    (area.Right - 37, area.Bottom - 37),
                ]
        )
        {
            canvas.FillDown(SKRect.Create(x, y, 38, 38), 7, SKColors.White, TrenquilSymbols.Bone, Palette.Of(0xC8C0A0));
            canvas.Ball(x + 19, y + 19, 8, TrenquilSymbols.Red);
        }
    }

    /// <summary>A tile face down.</summary>
    public static Sprite Back => Look.Get("Trenquil back", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, static canvas =>
            {
                // Also between two tiles nothing is seen of what turns below them.
                canvas.Fill(SKRect.Create(SlotTheme.Cell.X, SlotTheme.Cell.Y), 4, Palette.Of(0xE6E0CA));
                // The green leaves 5 free at the bottom. The bone body, the same shape moved down
                // by 5, ends exactly at the cell's edge and shows there as the tile's thickness.
                var area = SKRect.Create(4, 3, SlotTheme.Cell.X - 8, SlotTheme.Cell.Y - 8);
                canvas.FillDown(
                    SKRect.Create(area.Left, area.Top + 5, area.Width, area.Height),
                    14,
                    TrenquilSymbols.Bone,
                    Palette.Of(0xB8B090)
                );
                canvas.FillDown(area, 14, Palette.Of(0x8AD0A0), Palette.Of(0x3E8A60), Palette.Of(0x1E5A3E));
                canvas.Line(SKRect.Inflate(area, -12, -12), 8, Palette.Of(0xC8F0D0).WithAlpha(150), 2.5f);
                canvas.Save();
                canvas.Translate(SlotTheme.Cell.X / 2, SlotTheme.Cell.Y / 2);
                for (var i = 0; i < 4; i++)
                {
                    // The turns add up to 90, 180, 270 and 360, so one petal path serves all four.
                    // Restore then brings back the cell's corner as origin for the shine.
                    canvas.RotateDegrees(90);
                    canvas.Stroke("M0 -8 C-16 -20 -12 -38 0 -42 C12 -38 16 -20 0 -8", Palette.Of(0xD8F8E0).WithAlpha(170), 3);
                }

                canvas.Restore();
                canvas.Fill(SKRect.Create(area.Left + 8, area.Top + 6, area.Width - 16, 12), 6, SKColors.White.WithAlpha(70));
            }));

    /// <summary>The rim of a tile that was turned; its face is the symbol below.</summary>
    public static Sprite Face => Look.Get("Trenquil face", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, static canvas =>
            {
                // Just lines are drawn, which leaves the middle open for the symbol. This darker
                // one ends 2 lower than the bone rim painted over it and stays visible as a lower
                // edge.
                canvas.Line(SKRect.Create(5, 4, SlotTheme.Cell.X - 10, SlotTheme.Cell.Y - 8), 14, Palette.Of(0xB8B090), 4);
                canvas.Line(SKRect.Create(4, 3, SlotTheme.Cell.X - 8, SlotTheme.Cell.Y - 9), 14, TrenquilSymbols.Bone, 3);
                canvas.Stroke($"M14 {SlotTheme.Cell.Y - 4} H{SlotTheme.Cell.X - 14}", Palette.Of(0x3E8A60), 4);
            }));
}
