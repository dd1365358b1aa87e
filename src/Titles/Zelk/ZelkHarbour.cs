/*
 * Paints the harbour at 1280 by 720 for the clear night and the fog, the lobby picture with the
 * tower in the middle, and the bay of the bonus game. Paint works from back to front: sky, town,
 * water, beam, glints, lighthouse, rocks, quay and, in fog, the banks with the beam once more. One
 * Random runs through these steps, so an added or removed draw changes what is painted after it.
 * The tower comes from ZelkSymbols, and the lantern, gallery and beam are placed by fixed
 * coordinates that must move with it.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// The harbour around the machine: a clear night with the beam over the water, and the fog that only the beam gets
/// through.
/// </summary>
static class ZelkHarbour
{
    /// <summary>
    /// Sea is the height of the waterline: the houses end on it, the water is filled from it and
    /// the glints are measured from it.
    /// </summary>
    const float Width = 1280,
        Height = 720,
        Sea = 400;

    static readonly SKColor Light = Palette.Of(0xFFE08A),
        Stone = Palette.Of(0x34506E),
        Foam = Palette.Of(0xC4DCEA),
        Spray = Palette.Of(0x4A84A8);

    /// <summary>
    /// The flag is part of the key, so the clear night and the fog go by different names. Free
    /// games are the ones with fog.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Zelk harbour {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>The title's picture for the lobby: the lighthouse stands in the middle of the bay.</summary>
    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // Open has no tower, beam or rocks. With Picture here a second lighthouse would stand at
        // the right.
        canvas.Cover(Open, width, height, 0.16f);
        // From here on the numbers are those of a small figure around x = 0, no longer of the
        // given width and height.
        canvas.ToFigure(width, height);
        // The light goes down before the tower, so that the tower stands in front of the place
        // where both arms meet.
        Beam(canvas, new(0, -53), "M0 -56 L-210 -112 L-210 6 L0 -50 Z M0 -56 L210 -112 L210 6 L0 -50 Z", 175, 5, 230, 120);
        new Lamp(0, -53, 70, Light).Paint(canvas, 200, isDark: true);
        canvas.Thing(0, 4, 1.3f, 0, ZelkSymbols.Ink, ZelkSymbols.Tower);
        // x is the middle of a rock and 112 its foot: the first one covers x from -72 to 4 and y
        // from 68 to 112. The last argument follows from x and so differs from rock to rock, 46
        // for the first and 120 for the second.
        foreach (
            var (x, wide, high) in (ReadOnlySpan<(float, float, float)>)
                [(-34, 76, 44), (40, 70, 40), (2, 74, 34), (-62, 50, 24), (66, 46, 22)]
        )
            canvas.Rock(SKRect.Create(x - wide / 2, 112 - high, wide, high), Stone, (int)x + 80);
        using var surf = SKPath.ParseSvgPathData("M-92 112 C-60 117 -30 108 0 113 S60 108 92 113");
        canvas.Foam(surf, 9, Foam, Spray, 1);
    }

    /// <summary>The harbour by night before anybody has built a lighthouse.</summary>
    static Sprite Open =>
        Look.Get("Zelk harbour open", static () => new Sprite(Width, Height, static canvas => Paint(canvas, false, false)));

    /// <summary>
    /// Beam, Lighthouse and Rocks take nothing from chance, so the harbour without a tower has the
    /// same stars, houses and glints as the clear night. The fog skips the stars and their draws,
    /// and so gets other houses.
    /// </summary>
    static void Paint(SKCanvas canvas, bool isFog, bool hasTower = true)
    {
        // The fixed seed gives the same picture each time it is painted.
        var chance = new Random(8);
        if (isFog)
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x2A4A68),
                Palette.Of(0x5A7E98),
                Palette.Of(0x88A8B8),
                Palette.Of(0x2E4E68)
            );
        else
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x0A1834),
                Palette.Of(0x123A5C),
                Palette.Of(0x2A6484),
                Palette.Of(0x0A1C30)
            );
        if (!isFog)
            for (var i = 0; i < 120; i++)
                canvas.Ball(
                    chance.Next(1280),
                    chance.Next(330),
                    0.8f + chance.NextSingle() * 1.5f,
                    SKColors.White.WithAlpha((byte)chance.Next(90, 255))
                );
        // The town comes before the water, which then covers whatever of the houses reaches below
        // the waterline.
        Town(canvas, chance, isFog);
        Water(canvas, isFog);
        if (hasTower)
            Beam(canvas, isFog);
        for (var i = 0; i < 260; i++)
        {
            // The power crowds the glints towards the horizon: a draw of 0.5 becomes 0.33 and
            // lands at about y = 482, not 525. They end at 650.
            var y = Sea + MathF.Pow(chance.NextSingle(), 1.6f) * 250;
            // Glints widen as they come nearer: 10 at the horizon, between 32 and 87 at y = 650.
            var (x, wide) = (chance.Next(-30, 1280), 10 + (y - Sea) * 0.22f * (0.4f + chance.NextSingle()));
            canvas.Fill(
                SKRect.Create(x, y, wide, 1.5f + (y - Sea) * 0.01f),
                1,
                (chance.Next(4) == 0 ? Light : Palette.Of(0x9AD0F0)).WithAlpha((byte)chance.Next(30, 130))
            );
        }

        // The tower's foot is at y = 485 and the rocks rise to 450, so they have to be painted
        // after it.
        if (hasTower)
        {
            Lighthouse(canvas);
            Rocks(canvas, isFog);
        }

        Quay(canvas, isFog);
        if (!isFog)
            return;
        // The banks lie over all that is painted so far, the quay included.
        for (var i = 0; i < 34; i++)
            canvas.Glow(
                SKRect.Create(chance.Next(-200, 1200), 150 + chance.Next(460), 260 + chance.Next(340), 26 + chance.Next(50)),
                30,
                Palette.Of(0xD0E4EC).WithAlpha((byte)chance.Next(28, 66)),
                22
            );
        // The banks have dulled the first beam, so it is added once more on top of them.
        Beam(canvas, true);
    }

    /// <summary>
    /// Rocks calls this again under a clip. The gradient has to span the same rectangle both times,
    /// or a seam would show where the clip begins.
    /// </summary>
    static void Water(SKCanvas canvas, bool isFog) =>
        canvas.FillDown(
            SKRect.Create(0, Sea, Width, Height - Sea),
            0,
            isFog ? [Palette.Of(0x6A8CA0), Palette.Of(0x1E3A52)] : [Palette.Of(0x2E6E90), Palette.Of(0x0E3450), Palette.Of(0x061424)]
        );

    static void Lighthouse(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(1184, 330);
        canvas.Scale(2.5f);
        canvas.Rim(ZelkSymbols.Ink, ZelkSymbols.Tower, 1.3f);
        ZelkSymbols.Tower(canvas);
        // The gallery and panes below are in picture coordinates, so the scale has to be gone by
        // then.
        canvas.Restore();
        // The gallery around the lantern, and the panes.
        canvas.Stroke("M1128 226 H1240 M1128 236 H1240 M1130 224 V246 M1146 224 V246 M1222 224 V246 M1238 224 V246", ZelkSymbols.Ink, 2.5f);
        // These bars match the tower's pane, which runs from -54 to -34: times 2.5 and plus 330,
        // that is 195 to 245.
        canvas.Stroke("M1184 195 V245 M1162 220 H1206", ZelkSymbols.Ink.WithAlpha(150), 2);
    }

    /// <summary>What it stands on. The sea breaks at its foot.</summary>
    static void Rocks(SKCanvas canvas, bool isFog)
    {
        var stone = isFog ? Palette.Of(0x5E7A90) : Stone;
        // x is the middle and foot the lower edge. The rows are sorted by foot, from 560 to 616,
        // so that nearer rocks cover those behind.
        foreach (
            var (x, foot, wide, high) in (ReadOnlySpan<(float, float, float, float)>)
                [
                    (1112, 560, 150, 92),
                    (1262, 560, 150, 100),
                    (1186, 566, 150, 116),
                    (1068, 604, 130, 78),
                    (1236, 606, 150, 92),
                    (1142, 612, 128, 84),
                    (1292, 616, 110, 70),
                ]
        )
            canvas.Rock(SKRect.Create(x - wide / 2, foot - high, wide, high), stone, (int)(x + foot));
        // The stone darkens from nothing at 560 to its darkest at 610, where the water begins.
        canvas.FillDown(SKRect.Create(1000, 560, 320, 50), 0, stone.Darker(0.3f).WithAlpha(0), stone.Darker(0.3f).WithAlpha(150));
        canvas.Save();
        // Two rocks have their feet at 612 and 616. Painting the water again from 610 down cuts
        // them off level, and the surf then hides the edge.
        canvas.ClipRect(SKRect.Create(980, 610, 320, 110));
        Water(canvas, isFog);
        canvas.Restore();
        using var surf = SKPath.ParseSvgPathData("M1000 610 C1030 612 1060 590 1078 606 S1150 616 1176 604 S1220 616 1250 610 L1300 604");
        canvas.Foam(surf, 16, isFog ? Foam.Lighter(0.5f) : Foam, isFog ? Palette.Of(0x8AAABC) : Spray, 1);
    }

    /// <summary>Two arms of light from the lantern on the right. Fog is bright by itself, and has them before and behind it.</summary>
    static void Beam(SKCanvas canvas, bool isFog)
    {
        // Both arms start at the lantern and leave the picture. The left one opens from 14 high to
        // 330 at x = -60.
        const string arms = "M1184 206 L-60 70 L-60 400 L1184 220 Z M1184 208 L1300 170 L1300 262 L1184 218 Z";
        // In fog each pass is weaker, because Paint calls this twice. A reach of 1250 from x =
        // 1184 ends at -66, just beyond the left arm.
        Beam(canvas, new(1184, 212), arms, 1250, 10, (byte)(isFog ? 110 : 200), (byte)(isFog ? 60 : 90));
        new Lamp(1184, 212, 190, Light).Paint(canvas, (byte)(isFog ? 50 : 220));
    }

    /// <param name="reach">There it has faded away.</param>
    /// <param name="near">How strong it is at the lantern, and halfway.</param>
    static void Beam(SKCanvas canvas, SKPoint lantern, string arms, float reach, float softness, byte near, byte halfway)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness);
        // Without positions the three colours are spread evenly, so the middle one is met at half
        // the reach.
        using var shader = SKShader.CreateRadialGradient(
            lantern,
            reach,
            [Light.WithAlpha(near), Light.WithAlpha(halfway), Light.WithAlpha(0)],
            SKShaderTileMode.Clamp
        );
        // Plus adds the light to what is already there. It can only brighten, and a second pass
        // adds up with the first.
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = shader,
            MaskFilter = soft,
            BlendMode = SKBlendMode.Plus,
        };
        using var path = SKPath.ParseSvgPathData(arms);
        canvas.DrawPath(path, paint);
    }

    /// <summary>Houses on the far shore, with their lights in the water.</summary>
    static void Town(SKCanvas canvas, Random chance, bool isFog)
    {
        // A house is 34 to 79 wide with a gap of 2, and the last one may run over the right edge.
        for (var x = -20f; x < Width; )
        {
            var (width, high) = (34 + chance.Next(46), 26f + chance.Next(56));
            var color = (isFog ? Palette.Of(0x547488) : Palette.Of(0x16405E)).Darker(0.75f + chance.NextSingle() * 0.3f);
            canvas.FillDown(SKRect.Create(x, Sea - high, width, high + 4), 0, color, color.Darker(0.7f));
            // The first house begins at x = -20, so the path holds negative numbers. The invariant
            // culture writes signs and decimal points as the path parser reads them.
            canvas.Shape(
                FormattableString.Invariant($"M{x - 4} {Sea - high} L{x + width / 2} {Sea - high - 20} L{x + width + 4} {Sea - high} Z"),
                color.Lighter(0.1f),
                color.Darker(0.8f)
            );
            // The remainder gives the column and the whole division the row: window 3 is on the
            // right in the second row. In a low house the lower rows fall below the waterline,
            // where the water covers them.
            for (var window = 0; window < 5; window++)
                if (chance.Next(2) == 0)
                    canvas.Fill(
                        SKRect.Create(x + 6 + window % 2 * (width - 22), Sea - high + 8 + window / 2 * 17, 8, 9),
                        1,
                        Light.WithAlpha((byte)(isFog ? 110 : 235))
                    );
            x += width + 2;
        }
    }

    /// <summary>Planks, bollards and a lantern before the water, on the left.</summary>
    static void Quay(SKCanvas canvas, bool isFog)
    {
        canvas.Shape("M-10 560 L210 560 L258 720 L-10 720 Z", Palette.Of(0x8A6A48), Palette.Of(0x3A2818));
        // The quay's right edge moves out 48 over 160 down, which is 6 for each 20, so the planks
        // end on it.
        for (var i = 0; i < 8; i++)
            canvas.Stroke($"M-10 {566 + i * 20} L{212 + i * 6} {566 + i * 20}", Palette.Of(0x1E1208), 3);
        foreach (var x in (float[])[40, 178])
        {
            canvas.FillDown(SKRect.Create(x - 16, 506, 32, 66), 8, Palette.Of(0x6E90B4), Palette.Of(0x1E3450));
            canvas.FillDown(SKRect.Create(x - 22, 498, 44, 15), 7, Palette.Of(0xA8C8E8), Palette.Of(0x2A4464));
        }

        canvas.Stroke("M46 530 C80 580 136 580 172 530", Palette.Of(0xF4E4C0), 8);
        canvas.FillDown(SKRect.Create(104, 230, 9, 340), 2, Palette.Of(0x4A6A8A), Palette.Of(0x14263A));
        // The glow goes first and the lantern's glass and roof over it, which keeps their edges
        // sharp.
        new Lamp(108, 222, 150, Light).Paint(canvas, (byte)(isFog ? 90 : 190));
        canvas.Shape("M84 196 L132 196 L122 240 L94 240 Z", SKColors.White, Light, Palette.Of(0xFFA82E));
        canvas.Shape("M78 198 L138 198 L108 174 Z", Palette.Of(0x6E90B4), Palette.Of(0x1E3450));
    }

    /// <summary>The bay of the bonus game, seen from above: the quay runs round black water.</summary>
    public static Sprite Bay => Look.Get("Zelk bay", () => new Sprite(1120, 600, canvas =>
            {
                canvas.Glow(SKRect.Create(20, 20, 1080, 570), 280, SKColors.Black.WithAlpha(170), 12);
                canvas.FillDown(SKRect.Create(8, 4, 1104, 588), 290, Palette.Of(0xA8845A), Palette.Of(0x6A4A2C), Palette.Of(0x3A2414));
                // 88 joints, about 4 degrees apart, run from an inner to an outer ellipse. Their
                // inner ends lie under the water, which is painted afterwards and gives them a
                // clean end.
                for (var i = 0; i < 88; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 88);
                    canvas.Stroke(
                        FormattableString.Invariant($"M{560 + cos * 436:0} {298 + sin * 192:0} L{560 + cos * 550:0} {298 + sin * 290:0}"),
                        Palette.Of(0x2A180A).WithAlpha(150),
                        2.5f
                    );
                }

                // The dark shape is 10 wider than the water on either side, and what shows of it
                // is the quay's inner edge.
                canvas.Fill(SKRect.Create(112, 96, 896, 404), 200, Palette.Of(0x0A1420));
                canvas.FillDown(SKRect.Create(122, 104, 876, 390), 194, Palette.Of(0x2A6A8E), Palette.Of(0x0E3450), Palette.Of(0x061424));
                var chance = new Random(3);
                for (var i = 0; i < 90; i++)
                    canvas.Fill(
                        SKRect.Create(210 + chance.Next(660), 130 + chance.Next(330), 14 + chance.Next(40), 2),
                        1,
                        Palette.Of(0xA8DCF8).WithAlpha((byte)chance.Next(30, 110))
                    );
            }));
}
