/*
 * Paints the guests from vector shapes, chosen by id: 0 is the lady, 1 the dog, 2 a symbol and any
 * other id a hat box. Paint gives the short form for lists, and Stand the whole figure on a floor
 * at y 0, with things set on a table. Star makes a sprite of the lady alone. Lady and Pug reuse
 * the heads that Paint shows, shifted and scaled between Save and Restore, so the canvas comes
 * back as it was.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Who or what is behind the doors. Each stands on the floor, or on a table that does.</summary>
static class PelgoranGuests
{
    static readonly SKColor Skin = Palette.Of(0xF6C4A4),
        Teal = Palette.Of(0x2EA89C);

    /// <summary>The best guest of the house, with a feather in her hair; as large as the stage that she is used to.</summary>
    public static Sprite Star => Look.Get("Pelgoran star guest", static () => new Sprite(190, 330, static canvas =>
            {
                // Puts her shoes at the middle, 8 above the lower edge. Her feather reaches up to
                // about 226 + 98 * 0.92 = 316, which fits into the 322 above them.
                canvas.Translate(95, 322);
                canvas.Rim(PelgoranSymbols.Ink, Lady, reach: 340);
                Lady(canvas);
            }));

    /// <summary>Only the head of one, or the thing alone: for lists.</summary>
    public static void Paint(SKCanvas canvas, int id)
    {
        switch (id)
        {
            case 0:
                // The head comes first so that the shoulders cover the end of the neck side of the
                // picture.
                Head(canvas);
                canvas.Shape("M-46 72 C-46 44 -24 38 -9 32 L9 32 C24 38 46 44 46 72 Z", Palette.Of(0x6AE0D4), Palette.Of(0x1F7A74));
                break;
            case 1:
                PelgoranSymbols.Lapdog(canvas);
                break;
            case 2:
                PelgoranSymbols.Paint(canvas, 'H');
                break;
            default:
                PelgoranSymbols.HatBox(canvas);
                break;
        }
    }

    /// <summary>The floor is at the middle, and what stands there is no wider than a door.</summary>
    public static void Stand(SKCanvas canvas, int id)
    {
        // The shadow is painted before the figure, which then stands on it.
        canvas.Glow(SKRect.Create(-56, -7, 112, 12), 6, SKColors.Black.WithAlpha(110), 5);
        if (id == 0)
            canvas.Thing(0, 0, 0.94f, 0, PelgoranSymbols.Ink, Lady, reach: 340);
        else if (id == 1)
            canvas.Thing(0, 0, 1, 0, PelgoranSymbols.Ink, Pug, reach: 200);
        else
        {
            // The table must come first, for the thing is painted over its top. Paint is reached
            // here with ids other than 0 and 1 alone, so it gives the symbol or the hat box.
            canvas.Thing(0, 0, 1, 0, PelgoranSymbols.Ink, Table, reach: 160);
            canvas.Thing(0, -150, 0.86f, 0, PelgoranSymbols.Ink, c => Paint(c, id));
        }
    }

    static void Table(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-6, -74, 12, 66), 4, Palette.Of(0xFFE08A), Palette.Of(0xA86A1E));
        canvas.Shape("M0 -22 C-10 -6 -30 -10 -36 0 H36 C30 -10 10 -6 0 -22 Z", Palette.Of(0xF0C05A), Palette.Of(0x8A5414));
        canvas.Shape(
            "M-60 -92 H60 L66 -58 C54 -50 48 -62 36 -56 C24 -48 18 -62 4 -56 C-10 -48 -18 -62 -32 -56 C-44 -50 -52 -60 -66 -56 Z",
            SKColors.White,
            Palette.Of(0xF8DCE4),
            Palette.Of(0xC89AB0)
        );
        canvas.FillDown(SKRect.Create(-62, -97, 124, 11), 5.5f, SKColors.White, Palette.Of(0xE0C0D0));
    }

    /// <summary>He sits, and waits for whoever has knocked.</summary>
    static void Pug(SKCanvas canvas)
    {
        SKColor fur = Palette.Of(0xE8C088);
        // The tail goes before the body, which hides where it starts.
        canvas.Taper(fur.Darker(0.85f), (36, -30, 14), (56, -40, 12), (52, -62, 10), (42, -56, 7));
        canvas.Shape("M-34 -78 C-46 -40 -48 -16 -40 -4 H40 C48 -16 46 -40 34 -78 Z", Palette.Of(0xF8DCB0), fur, Palette.Of(0xB8844E));
        // side mirrors the legs: the haunch spans -51 to -17 on one side and 17 to 51 on the
        // other.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.FillDown(SKRect.Create(side * 34 - 17, -34, 34, 33), 16, fur, Palette.Of(0xB8844E));
            canvas.Limb($"M{side * 14} -62 V-12", 20, fur);
            canvas.FillDown(SKRect.Create(side * 15 - 14, -15, 28, 15), 7, Palette.Of(0xF8DCB0), Palette.Of(0xC89458));
        }

        canvas.Save();
        canvas.Translate(0, -112);
        canvas.Scale(0.82f);
        PelgoranSymbols.Lapdog(canvas);
        canvas.Restore();
    }

    /// <summary>Her shoes are at the middle.</summary>
    static void Lady(SKCanvas canvas)
    {
        foreach (var (x, turn) in (ReadOnlySpan<(int, int)>)[(-13, 0), (15, 8)])
        {
            // The format :0 rounds to a whole number, 19.8 to 20, so no decimal separator gets
            // into the path.
            canvas.Limb($"M{x} -92 L{x + turn * 0.6f:0} -14", 15, Skin);
            canvas.Shape(
                $"M{x + turn - 10} 0 L{x + turn - 8} -18 C{x + turn} -10 {x + turn + 10} -8 {x + turn + 18} 0 Z",
                PelgoranSymbols.Rose
            );
        }

        // One hand on her hip, the other waves.
        canvas.Limb("M-28 -176 C-56 -160 -58 -140 -30 -124", 15, Skin);
        // Follows the lower part of the arm and is 1 wider, so that no skin shows at its edges.
        // The same holds for the raised arm below.
        canvas.Limb("M-50 -152 C-54 -140 -46 -130 -28 -123", 16, Palette.Of(0xF4F0FA));
        canvas.Shape(
            "M-31 -180 C-24 -190 24 -190 31 -180 C30 -150 28 -130 36 -88 L32 -80 C16 -74 -16 -74 -32 -80 L-36 -88 C-28 -130 -30 -150 -31 -180 Z",
            Palette.Of(0x7AE8DC),
            Teal,
            Palette.Of(0x176A64)
        );
        // Three rows of nine strokes, 20 apart and 19 long, spreading outwards with i. Invariant
        // is needed because the numbers have fractions: with a decimal comma, 7.6 would be read in
        // the path as two numbers.
        for (var row = 0; row < 3; row++)
        for (var i = -4; i <= 4; i++)
            canvas.Stroke(
                FormattableString.Invariant($"M{i * 8 - row * 0.4f} {-122 + row * 20} l{i * 0.5f} 19"),
                Palette.Of(row % 2 == 0 ? 0xFFE08Au : 0xC8FFF4u).WithAlpha(220),
                3.4f
            );
        // The beads hang in a parabola: at i = 5 or -5 they lie at y -168, and at i = 0 at
        // -136.75.
        for (var i = -5; i <= 5; i++)
            canvas.Ball(i * 5.4f, -168 + (25 - i * i) * 1.25f, 3.4f, SKColors.White);
        canvas.Limb("M27 -176 C44 -168 52 -178 58 -206", 15, Skin);
        canvas.Limb("M50 -180 L58 -208", 16, Palette.Of(0xF4F0FA));
        canvas.FillDown(SKRect.Create(51, -227, 16, 18), 8, SKColors.White, Palette.Of(0xD4CCE0));
        canvas.FillDown(SKRect.Create(-9, -204, 18, 22), 6, Skin, Skin.Darker(0.9f));
        canvas.Save();
        // Brings the origin of Head, which is the middle of the face, up to her neck. It is
        // painted last so that it covers the neck.
        canvas.Translate(0, -226);
        canvas.Scale(0.92f);
        Head(canvas);
        canvas.Restore();
    }

    static void Head(SKCanvas canvas)
    {
        // Built from back to front: feather, hair, face, eyes, mouth, then the band over the hair.
        // Another order would hide the smaller parts.
        canvas.Shape("M20 -44 C30 -92 66 -98 70 -78 C58 -74 40 -62 28 -36 Z", PelgoranSymbols.Rose);
        canvas.Shape(
            "M-38 -10 C-44 -58 44 -58 38 -10 L36 18 C30 24 26 14 26 4 L-26 4 C-26 14 -30 24 -36 18 Z",
            Palette.Of(0x4A2A2A),
            Palette.Of(0x1E0E14)
        );
        canvas.Shape("M-26 -26 L26 -26 C30 8 18 28 0 28 C-18 28 -30 8 -26 -26 Z", Palette.Of(0xFFE8D4), Palette.Of(0xF0B090));
        // The eye is described for positive x only, and Twice supplies the other one.
        canvas.Twice(static c =>
        {
            c.Shape("M5 -6 C8 -13 18 -13 22 -7 C17 -1 9 -1 5 -6 Z", SKColors.White);
            c.Ball(13, -7, 4, Palette.Of(0x2A8A7A));
            c.Stroke("M4 -8 C9 -14 18 -14 24 -9", PelgoranSymbols.Ink, 3);
        });
        canvas.Shape("M-9 14 C-4 10 4 10 9 14 C5 22 -5 22 -9 14 Z", Palette.Of(0xF03A5A), Palette.Of(0xB01A3A));
        canvas.Stroke("M-36 -26 C-14 -36 14 -36 36 -26", Palette.Of(0xFFD65A), 7);
        canvas.Star(24, -32, 5, 10, 5, SKColors.White);
    }
}
