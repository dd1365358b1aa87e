/*
 * Paints one symbol for a letter around the origin, in layers from back to front. Paint picks the
 * method: seven letters have a picture of their own, and the rest go to Pelt, which fills the
 * letter's outline with a pattern. Flamingo and Calabash can also be called directly, without
 * Paint. The canvas can come back shifted from Paint, so a caller that goes on drawing on it needs
 * its own Save and Restore around the call.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The guests of the ball, what they make music with, and letters in their patterns.</summary>
static class KevranoSymbols
{
    /// <summary>
    /// These are public, so a change of tone may reach drawings outside this class.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x3A1408),
        Pink = Palette.Of(0xFF6A8E),
        Teal = Palette.Of(0x1FB0A0),
        Clay = Palette.Of(0xD8622A),
        Sun = Palette.Of(0xFFC03A),
        Cream = Palette.Of(0xFFF0D0);

    static readonly SKColor[] Gourd = [Palette.Of(0xFFD88A), Palette.Of(0xE0903A), Palette.Of(0x8A4618)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        // The shift by 4 for 'Z' is not undone here, nor is the one inside Pelt.
        switch (letter)
        {
            case 'W':
                Flamingo(canvas);
                break;
            case 'S':
                Rattle(canvas);
                break;
            case 'B':
                Calabash(canvas);
                break;
            case 'E':
                Elephant(canvas);
                break;
            case 'Z':
                canvas.Translate(0, 4);
                Zebra(canvas);
                break;
            case 'G':
                Giraffe(canvas);
                break;
            case 'M':
                Meerkat(canvas);
                break;
            default:
                Pelt(canvas, letter);
                break;
        }
    }

    /// <summary>On one leg, as always.</summary>
    public static void Flamingo(SKCanvas canvas)
    {
        // The legs come first so that the body covers their upper ends: they start at y = 14, and
        // the body reaches down to 26 there.
        canvas.Stroke("M2 14 L6 66 M6 66 H20 M6 40 L-16 34 L-8 22", Palette.Of(0xE0506E), 5.5f);
        canvas.Shape(
            "M-58 -8 C-44 -32 -6 -34 22 -16 C38 -6 34 20 8 26 C-18 32 -44 18 -58 -8 Z",
            Palette.Of(0xFFC0CC),
            Pink,
            Palette.Of(0xD8345E)
        );
        canvas.Shape("M-66 -16 C-46 -22 -18 -16 -2 2 C-22 14 -46 8 -66 -16 Z", Palette.Of(0xFFE0E6), Palette.Of(0xF0507A));
        // The neck is laid twice, 14 wide and then 5 wide in a paler tone, moved a little up and
        // left, which gives it a lit edge. The ball of the head follows and covers its end.
        canvas.Stroke("M16 -8 C52 -4 58 -28 38 -40 C22 -50 22 -66 38 -64", Pink, 14);
        canvas.Stroke("M14 -12 C48 -8 54 -28 36 -42 C22 -52 24 -64 36 -66", Palette.Of(0xFFB4C4), 5);
        canvas.Ball(38, -60, 12, Pink);
        canvas.Shape("M46 -66 C62 -64 68 -52 60 -38 C54 -44 50 -50 44 -52 Z", Cream, Palette.Of(0xF0B878));
        canvas.Shape("M64 -54 C66 -46 64 -42 60 -38 C57 -42 55 -45 53 -47 Z", Ink);
        canvas.Ball(40, -63, 3, Ink);
    }

    static void Rattle(SKCanvas canvas)
    {
        // Up to Restore the rattle is drawn upright and tilted as a whole by 28 degrees. The two
        // pairs of arcs afterwards keep the canvas's own direction.
        canvas.Save();
        canvas.RotateDegrees(28);
        canvas.FillDown(SKRect.Create(-7, 14, 14, 54), 6, Palette.Of(0xB0602A), Palette.Of(0x5A2A10));
        foreach (var y in (float[])[24, 36, 48])
            canvas.FillDown(SKRect.Create(-9, y, 18, 6), 3, Teal.Lighter(0.3f), Teal);
        canvas.Ball(0, -20, 42, Palette.Of(0xE8802E));
        canvas.Fill(SKRect.Create(-42, -26, 84, 14), 3, Cream);
        // Six triangles of 14 fill the band exactly, from -42 to 42, and their height of 14 is the
        // band's. If count or width changes, the product has to stay 84. The numbers are whole, so
        // no decimal separator can get into the path.
        for (var i = 0; i < 6; i++)
            canvas.Shape($"M{-42 + i * 14} -12 l7 -14 l7 14 Z", i % 2 == 0 ? Teal : Clay);
        // The beads hang in a bow: y is 4 at both ends, 7 next to them and 9 in the middle.
        for (var i = 0; i < 5; i++)
            canvas.Ball(
                -28 + i * 14,
                4
                    + (
                        i == 2 ? 5
                        : i is 1 or 3 ? 3
                        : 0
                    ),
                5,
                i % 2 == 0 ? Sun : Pink
            );
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-16, -44), (4, -48), (22, -40)])
            canvas.Ball(x, y, 4.5f, Cream);
        canvas.Restore();
        canvas.Stroke("M-62 -30 C-70 -14 -70 -2 -64 12 M58 -52 C66 -40 70 -26 68 -12", Cream, 5);
    }

    /// <summary>What is in it nobody knows before it is opened.</summary>
    public static void Calabash(SKCanvas canvas)
    {
        canvas.Stroke("M4 -48 C2 -66 18 -70 24 -60", Palette.Of(0x5A7A2A), 8);
        canvas.Shape("M-18 -46 C-24 -14 -62 -12 -58 26 C-54 74 54 74 58 26 C62 -12 24 -14 18 -46 C12 -58 -12 -58 -18 -46 Z", Gourd);
        canvas.Shape("M-57 16 C-30 30 30 30 57 16 L58 32 C30 46 -30 46 -58 32 Z", Teal.Lighter(0.25f), Teal.Darker(0.8f));
        // The squares bend both rows along the curved band: in the middle the triangles stand at
        // 34 and the beads at 49, at i = -3 and 3 they rise to 24.1 and 34.6. Comparing i % 2 with
        // 0 also works left of the middle, where odd numbers give -1.
        for (var i = -3; i < 4; i++)
        {
            canvas.Shape(FormattableString.Invariant($"M{i * 15 - 6} {34 - i * i * 1.1f} l6 -12 l6 12 Z"), Cream);
            canvas.Ball(i * 14.5f, 49 - i * i * 1.6f, 4, i % 2 == 0 ? Sun : Pink);
        }

        canvas.Stroke("M-22 -26 C-14 -20 14 -20 22 -26", Clay.Darker(0.7f), 5);
        canvas.Fill(SKRect.Create(-40, -2, 16, 26), 8, SKColors.White.WithAlpha(110));
        canvas.LargeText("?", 0, 12, 46, Ink, Cream, Sun);
    }

    static void Elephant(SKCanvas canvas)
    {
        // One set of tones for ears, head and trunk, so that they match where they overlap.
        SKColor[] hide = [Palette.Of(0xC8D0E0), Palette.Of(0x8A96B0), Palette.Of(0x56607C)];
        // Only one side is written, with x above 0 throughout, and Twice is left to give the pair.
        // The ears come before the head, which covers their inner edges.
        canvas.Twice(c =>
        {
            c.Shape("M18 -34 C40 -66 78 -46 70 -2 C66 28 40 34 24 16 Z", hide);
            c.Shape("M26 -26 C42 -46 62 -34 58 -4 C54 14 38 18 28 8 Z", Palette.Of(0xFFC0B0), Palette.Of(0xD07A7A));
        });
        canvas.Shape("M-32 -30 C-30 -62 30 -62 32 -30 C36 0 28 20 18 26 H-18 C-28 20 -36 0 -32 -30 Z", hide);
        canvas.Shape("M-14 6 C-16 34 -12 52 2 62 C18 72 36 62 34 48 C28 54 18 52 15 40 C13 26 14 16 14 6 Z", hide);
        // These floats print as plain 20, 30 and 40. A value such as 22.5 would need the invariant
        // format, as used for the calabash.
        foreach (var y in (float[])[20, 30, 40])
            canvas.Stroke($"M-11 {y} q12 6 25 0", Palette.Of(0x4A5470).WithAlpha(150), 2.5f);
        canvas.Twice(static c =>
        {
            c.Shape("M15 16 C24 20 32 32 28 44 C22 38 16 32 13 24 Z", SKColors.White, Palette.Of(0xE8D8B0));
            c.Fill(SKRect.Create(12, -22, 12, 14), 6, SKColors.White);
            c.Fill(SKRect.Create(14, -18, 8, 10), 4, Ink);
        });
        // The headband follows the brow: the middle bead sits at y = -50, the outer ones at -41.2.
        for (var i = -2; i < 3; i++)
            canvas.Ball(i * 12, -50 + i * i * 2.2f, 5.5f, i % 2 == 0 ? Sun : Teal);
        canvas.Ball(0, -38, 6.5f, Clay);
    }

    static void Zebra(SKCanvas canvas)
    {
        // Ears and mane are painted before the head, so their lower ends vanish behind it.
        canvas.Shape(
            "M-20 -60 C-30 -76 -44 -68 -36 -44 L-24 -34 Z M20 -60 C30 -76 44 -68 36 -44 L24 -34 Z",
            SKColors.White,
            Palette.Of(0xC8CCD8)
        );
        canvas.Shape("M-12 -70 C-6 -78 6 -78 12 -70 L10 -26 H-10 Z", Palette.Of(0x4A4A5A), Palette.Of(0x1A1A26));
        const string head = "M-34 -40 C-28 -58 28 -58 34 -40 C38 -14 26 14 24 36 C24 70 -24 70 -24 36 C-26 14 -38 -14 -34 -40 Z";
        canvas.Shape(head, SKColors.White, Palette.Of(0xF0F2F8), Palette.Of(0xC0C6D4));
        canvas.Save();
        // The path may be disposed before anything is drawn through it, because the canvas keeps
        // the clip until Restore.
        using (var path = SKPath.ParseSvgPathData(head))
            canvas.ClipPath(path, antialias: true);
        canvas.Twice(static c =>
        {
            // Each stripe is a wedge that starts at x = 44, outside the head, and points inward to
            // x = 8. The clip cuts the outer end along the cheek.
            for (var i = 0; i < 5; i++)
                c.Shape($"M44 {-46 + i * 15} L8 {-38 + i * 14} L44 {-37 + i * 15} Z", Palette.Of(0x24243A));
            c.Shape("M2 -54 L12 -54 L3 -20 Z", Palette.Of(0x24243A));
        });
        // The muzzle relies on the clip too: it reaches down to 76, while the head ends near 61.5.
        // It must therefore stay before Restore.
        canvas.Shape("M-30 36 C-14 28 14 28 30 36 V76 H-30 Z", Palette.Of(0x5A5A70), Palette.Of(0x2A2A3C));
        canvas.Restore();
        canvas.Twice(static c =>
        {
            c.Fill(SKRect.Create(13, -20, 14, 17), 7, SKColors.White);
            c.Fill(SKRect.Create(16, -15, 9, 12), 4.5f, Ink);
            c.Fill(SKRect.Create(6, 46, 7, 9), 3.5f, Palette.Of(0x101018));
        });
        canvas.Stroke("M-10 59 Q0 64 10 59", Palette.Of(0x101018), 3);
        foreach (var x in (float[])[-38, 38])
            canvas.Ball(x, -30, 7, Pink);
    }

    static void Giraffe(SKCanvas canvas)
    {
        canvas.Shape("M-4 4 L-20 72 H36 L26 0 Z", Palette.Of(0xFFD88A), Palette.Of(0xE0A04A));
        // Each patch is an uneven pentagon around its centre, kept irregular by the small offsets.
        // For (0, 34, 9) the corners are (-9, 31), (-2, 25), (9, 30), (6, 42) and (-6, 43). The
        // head is painted later and hides those that reach up under it.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(0, 34, 9), (18, 26, 8), (-2, 56, 9), (17, 46, 10), (24, 64, 8)])
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x - size} {y - 3} L{x - 2} {y - size} L{x + size} {y - 4} L{x + size - 3} {y + size - 1} L{x - size + 3} {y + size} Z"
                ),
                Palette.Of(0xB05A24),
                Palette.Of(0x7A3414)
            );
        canvas.Stroke("M-14 -44 L-18 -66 M14 -44 L18 -66", Palette.Of(0xE8B05A), 7);
        foreach (var x in (float[])[-18, 18])
            canvas.Ball(x, -67, 7, Palette.Of(0x7A3414));
        canvas.Shape(
            "M-26 -38 C-48 -52 -66 -40 -62 -28 C-50 -20 -36 -22 -26 -26 Z M26 -38 C48 -52 66 -40 62 -28 C50 -20 36 -22 26 -26 Z",
            Palette.Of(0xFFD88A),
            Palette.Of(0xC87A30)
        );
        canvas.Shape(
            "M-28 -34 C-24 -54 24 -54 28 -34 C32 -14 20 0 22 14 C24 34 -24 34 -22 14 C-20 0 -32 -14 -28 -34 Z",
            Palette.Of(0xFFE6A4),
            Palette.Of(0xF0B860),
            Palette.Of(0xD08A3C)
        );
        canvas.Shape("M-22 8 C-12 0 12 0 22 8 C26 34 -26 34 -22 8 Z", Palette.Of(0xFFF4D8), Palette.Of(0xE8C088));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0, -40), (-13, -42), (12, -41)])
            canvas.Ball(x, y, 5, Palette.Of(0xB05A24));
        canvas.Twice(static c =>
        {
            c.Fill(SKRect.Create(9, -26, 15, 17), 7.5f, SKColors.White);
            c.Fill(SKRect.Create(11, -22, 10, 13), 5, Ink);
            c.Fill(SKRect.Create(5, 8, 6, 5), 2.5f, Palette.Of(0x7A3414));
        });
        canvas.Stroke("M-10 20 Q0 27 10 20", Palette.Of(0x7A3414), 3.5f);
        // The beads alternate between y = 40 and 43, since i % 2 * 3 is worked out from the left
        // as (i % 2) * 3.
        for (var i = 0; i < 5; i++)
            canvas.Ball(-8 + i * 9, 40 + i % 2 * 3, 5, i % 2 == 0 ? Teal : Pink);
    }

    static void Meerkat(SKCanvas canvas)
    {
        SKColor[] fur = [Palette.Of(0xFFDCA8), Palette.Of(0xD8A068), Palette.Of(0x9A6434)];
        canvas.Stroke("M18 58 C46 62 56 44 50 24", Palette.Of(0x9A6434), 8);
        canvas.Shape("M-24 66 C-36 20 -22 -14 0 -14 C22 -14 36 20 24 66 Z", fur);
        canvas.Shape("M-13 62 C-20 26 -12 0 0 0 C12 0 20 26 13 62 Z", Cream, Palette.Of(0xF0D0A0));
        canvas.Stroke("M-20 8 C-34 20 -22 34 -8 30 M20 8 C34 20 22 34 8 30", Palette.Of(0xB87A44), 9);
        canvas.Twice(static c => c.Ball(24, -52, 9, Palette.Of(0x9A6434)));
        canvas.Shape("M-29 -44 C-28 -76 28 -76 29 -44 C28 -24 14 -8 0 -8 C-14 -8 -28 -24 -29 -44 Z", fur);
        canvas.Twice(static c =>
        {
            // Patch, white and pupil share the middle x = 14.5, so a change of width calls for
            // moving x by half as much the other way.
            c.Fill(SKRect.Create(4, -52, 21, 19), 9.5f, Palette.Of(0x5A3418));
            c.Fill(SKRect.Create(8, -49, 13, 13), 6.5f, SKColors.White);
            c.Fill(SKRect.Create(10, -46, 9, 9), 4.5f, Ink);
        });
        canvas.Shape("M-12 -28 C-8 -38 8 -38 12 -28 C8 -12 -8 -12 -12 -28 Z", Cream, Palette.Of(0xE8C898));
        canvas.Fill(SKRect.Create(-5, -32, 10, 7), 3.5f, Ink);
        // The beads run in an arch, with y = -3 in the middle and -7 at both ends.
        for (var i = -2; i < 3; i++)
            canvas.Ball(i * 8, -3 - i * i, 4.2f, i % 2 == 0 ? Clay : Teal);
    }

    /// <summary>Each in another guest's coat.</summary>
    static void Pelt(SKCanvas canvas, char letter)
    {
        // The path serves four times, for two outlines, the fill and the clip, and is disposed
        // when the method ends.
        using var path = Painting.Letter(letter, 128);
        var (top, foot) = Painting.ColorsOf(letter);
        // This comes before Save, so the Restore at the end takes back the clip but not this
        // shift.
        canvas.Translate(0, -3);
        // The widths shrink from 11 to 5 to the plain fill, so of each layer only a border stays
        // visible around the next. Another order would bury the narrower ones.
        canvas.StrokePath(path, Cream, 11);
        canvas.StrokePath(path, foot.Darker(0.6f), 5);
        canvas.FillPath(path, top, foot);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        // Seeded with the letter's character code, such as 65 for 'A', so a letter gets the same
        // coat at each painting.
        var (chance, dark) = (new Random(letter), foot.Darker(0.55f).WithAlpha(190));
        // Nine rows of eight marks cover more than the letter, and the clip drops what falls
        // outside.
        for (var y = -60; y < 66; y += 15)
        for (var x = -66; x < 70; x += 17)
        {
            // The shift of 0 to 5 across and 0 to 4 down is used only by the patches of 'A' and
            // the rings of 'Q'. The stripes of 'K' and the zigzag of the remaining letters take x
            // and y as they are, which keeps their rows even.
            var (at, high) = (x + chance.Next(6), y + chance.Next(5));
            switch (letter)
            {
                case 'A':
                    canvas.Shape($"M{at} {high} l13 3 l-2 9 l-12 -1 Z", dark);
                    break;
                case 'K':
                    canvas.Shape($"M{x - 4} {y} q12 -7 22 2 q-10 1 -22 -2 Z", dark);
                    break;
                case 'Q':
                    canvas.Line(SKRect.Create(at, high, 9, 8), 4, dark, 3.4f);
                    break;
                default:
                    canvas.Stroke($"M{x - 4} {y} l9 -7 l9 7", dark, 3.6f);
                    break;
            }
        }

        canvas.Restore();
    }
}
