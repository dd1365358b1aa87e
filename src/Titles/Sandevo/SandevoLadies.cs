/*
 * Paints the queen and the princess at full length, one sprite for each value of isQueen. Picture
 * sets the origin and passes Queen or Princess to Thing as the painter. Both work from back to
 * front: cloth behind the body, gown, arms, joined hands, and the head from SandevoSymbols last,
 * so these figures share their faces with the small symbols. The bodies must keep to the
 * coordinates of those heads, where x = 0 is the axis and the chin is at y = 30.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The queen and the princess from head to foot, as they stand in their halls.</summary>
static class SandevoLadies
{
    static readonly SKColor Skin = Palette.Of(0xFFDCC0);

    /// <summary>
    /// The flag is part of the key, so the two ladies are never stored under one name.
    /// </summary>
    public static Sprite Picture(bool isQueen) => Look.Get($"Sandevo lady {isQueen}", () => new Sprite(190, 340, canvas =>
            {
                // Half of the width of 190 is 95, the axis of the figures; 97 leaves room above
                // for the crown, whose points reach y = -76.
                canvas.Translate(95, 97);
                canvas.Thing(0, 0, 1.13f, 0, SandevoSymbols.Ink, isQueen ? Queen : Princess, reach: 220);
            }) { Margin = 8 });

    static void Queen(SKCanvas canvas)
    {
        // A cloak to the floor, and in front of it a gown with a train of glass.
        canvas.Shape(
            "M-32 36 C-58 70 -62 140 -74 204 C-30 214 30 214 74 204 C62 140 58 70 32 36 Z",
            Palette.Of(0x7A3460),
            Palette.Of(0x2E1026)
        );
        canvas.Shape(
            "M-28 36 C-36 56 -27 76 -21 92 C-36 122 -50 162 -56 204 C-24 212 24 212 56 204 C50 162 36 122 21 92 C27 76 36 56 28 36 Z",
            Palette.Of(0xE084B0),
            Palette.Of(0xA8487C),
            Palette.Of(0x5A2448)
        );
        canvas.Shape("M-9 94 C-14 130 -22 170 -25 208 H25 C22 170 14 130 9 94 Z", SandevoSymbols.Glass);
        canvas.Stroke("M-34 128 C-40 150 -44 172 -47 196 M34 128 C40 150 44 172 47 196", Palette.Of(0x5A2448).WithAlpha(150), 3.5f);
        canvas.Stroke("M-54 199 C-24 207 24 207 54 199", SandevoSymbols.Ice, 5);
        // The limb is given for the right side only and ends at (8, 100), so the ball drawn next
        // covers both wrists as one pair of folded hands.
        canvas.Twice(static c => c.Limb("M30 50 C46 70 40 92 8 100", 15, Palette.Of(0xC0608E)));
        canvas.Ball(0, 101, 10, Skin);
        SandevoSymbols.QueenHead(canvas);
    }

    static void Princess(SKCanvas canvas)
    {
        canvas.Shape(
            "M0 -64 C54 -60 58 10 62 70 C66 130 70 170 76 204 C30 214 -30 214 -76 204 C-70 170 -66 130 -62 70 C-58 10 -54 -60 0 -64 Z",
            Palette.Of(0xFFE0EC).WithAlpha(230),
            Palette.Of(0xFF9AC0).WithAlpha(225)
        );
        canvas.Shape(
            "M-25 36 C-32 56 -24 76 -19 92 C-34 122 -46 162 -52 204 C-22 212 22 212 52 204 C46 162 34 122 19 92 C24 76 32 56 25 36 Z",
            Palette.Of(0xFFF8E4),
            Palette.Of(0xFFDCA0),
            Palette.Of(0xD88A48)
        );
        canvas.Stroke(
            "M-30 126 C-36 150 -40 172 -43 198 M0 112 V204 M30 126 C36 150 40 172 43 198",
            Palette.Of(0xC8783A).WithAlpha(120),
            3
        );
        canvas.Stroke("M-19 92 Q0 99 19 92", Palette.Of(0xFF5A9A), 7);
        canvas.Stroke("M-50 199 C-22 207 22 207 50 199", Palette.Of(0xFF8AB4), 5);
        canvas.Twice(static c => c.Limb("M27 50 C42 70 36 90 8 97", 13, Palette.Of(0xFFC890)));
        canvas.Ball(0, 98, 9, Skin);
        // Neck and shoulders lie over the top of the gown, and their straight upper edge at y = 26
        // disappears under the hair and face drawn next.
        canvas.Shape("M-30 26 H30 C30 46 14 54 0 54 C-14 54 -30 46 -30 26 Z", Skin);
        SandevoSymbols.PrincessHead(canvas);
    }
}
