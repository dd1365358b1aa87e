/*
 * Paints the symbols and the lanterns as vector shapes. Paint picks a figure by its letter, and a
 * letter without a figure goes to Juggled, which builds the letter itself out of balls. Figures
 * are laid down from back to front, so the order of the calls decides what covers what. They
 * expect the origin in the middle of their cell, while Lantern makes a sprite of its own and moves
 * the origin itself. HulmazeTent borrows the acrobat and some of the colours.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>Who works under the big top. Everything is painted around the middle of its cell.</summary>
static class HulmazeSymbols
{
    /// <summary>
    /// Night and Cream are read by HulmazeTent too, so a change to them also shows in the scenery
    /// around the reels.
    /// </summary>
    public static readonly SKColor Night = Palette.Of(0x2A0812),
        Wine = Palette.Of(0xB8203C),
        Blue = Palette.Of(0x2C5CC4),
        Cream = Palette.Of(0xFFF0C0);

    static readonly SKColor Skin = Palette.Of(0xF8C8A0);

    /// <summary>
    /// Three shades from light to dark, handed over whole as a gradient so that flat shapes look
    /// round.
    /// </summary>
    static readonly SKColor[] Brass = [Palette.Of(0xFFF2B8), Palette.Of(0xF0B43A), Palette.Of(0x8A5210)],
        Iron = [Palette.Of(0xA8B8E8), Palette.Of(0x40528E), Palette.Of(0x161E40)],
        Red = [Palette.Of(0xFF7A82), Palette.Of(0xD8283E), Palette.Of(0x7A0E22)];

    /// <summary>
    /// Letters are matched by exact case: a small w is no wild but goes to Juggled like any other
    /// letter.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // The word is painted after Restore, so only the figure shrinks to 86% and the
                // caption keeps its size and place.
                canvas.Save();
                canvas.Scale(0.86f);
                Acrobat(canvas);
                canvas.Restore();
                canvas.LargeText("WILD", 0, 62, 44, Night, SKColors.White, Cream, Palette.Of(0xFFC23A));
                break;
            case 'S':
                canvas.Save();
                // Since y grows downwards, this lifts the cannon by 10 to leave room for the
                // caption.
                canvas.Translate(0, -10);
                Cannon(canvas);
                canvas.Restore();
                canvas.LargeText("FREE", 0, 66, 40, Night, SKColors.White, Palette.Of(0xC8E0FF), Palette.Of(0x6AA0FF));
                break;
            case 'M':
                // Nothing is painted after the figure here, so the scale is left on the canvas. A
                // caller that goes on drawing has to save and restore around Paint.
                canvas.Scale(0.94f);
                StrongWoman(canvas);
                break;
            case 'U':
                Unicycle(canvas);
                break;
            case 'P':
                Poodle(canvas);
                break;
            case 'T':
                Trapeze(canvas);
                break;
            default:
                Juggled(canvas, letter);
                break;
        }
    }

    /// <summary>Two feet stick out of it.</summary>
    public static void Cannon(SKCanvas canvas)
    {
        // With y growing downwards a negative angle turns the mouth, on the right, upwards. Legs,
        // barrel and rings share this turn; the wheel comes after Restore and stands level.
        canvas.Save();
        canvas.RotateDegrees(-32);
        // The cast gives the list a type, which foreach needs. The legs come first so that the
        // barrel and the ring at its mouth, from 44 to 56, hide where they begin.
        foreach (var y in (float[])[-17, 5])
        {
            canvas.FillDown(SKRect.Create(44, y, 26, 13), 3, Palette.Of(0xFFFFFF), Palette.Of(0xE06A7A), Palette.Of(0xFFFFFF));
            // Invariant writes decimals with a point whatever the system's language is. A decimal
            // comma would be read as a separator and break the path, which goes for the other
            // paths built from numbers as well.
            canvas.Shape(
                FormattableString.Invariant($"M66 {y + 15} V{y - 12} C78 {y - 16} 84 {y - 6} 78 {y + 1} V{y + 15} Z"),
                Palette.Of(0x6A4030),
                Palette.Of(0x2A1410)
            );
        }

        canvas.Shape("M-58 -26 C-30 -34 20 -32 50 -28 V24 C20 28 -30 30 -58 22 C-74 14 -74 -18 -58 -26 Z", Red);
        foreach (var x in (float[])[-44, -6, 30])
            canvas.FillDown(SKRect.Create(x, -32, 12, 60), 4, Brass);
        canvas.FillDown(SKRect.Create(44, -34, 12, 64), 5, Brass);
        canvas.Fill(SKRect.Create(-52, -22, 92, 6), 3, SKColors.White.WithAlpha(110));
        canvas.Restore();
        Wheel(canvas, -22, 36, 31);
    }

    /// <summary>
    /// The sizes are fractions of the radius, so the wheel can be made larger or smaller with that
    /// one number.
    /// </summary>
    static void Wheel(SKCanvas canvas, float x, float y, float radius)
    {
        canvas.FillDown(SKRect.Create(x - radius, y - radius, radius * 2, radius * 2), radius, Iron);
        canvas.FillDown(
            SKRect.Create(x - radius * 0.72f, y - radius * 0.72f, radius * 1.44f, radius * 1.44f),
            radius,
            Palette.Of(0x3A0C16),
            Palette.Of(0x5A1826)
        );
        // Each stroke is a whole diameter, so four of them 45 degrees apart make eight spokes. The
        // 0.2 radians, about 11 degrees, keep them off the upright, and 0.78 of the radius carries
        // their ends past the inner disc at 0.72 onto the rim.
        for (var i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4 + 0.2f);
            var (dx, dy) = (cos * radius * 0.78f, sin * radius * 0.78f);
            canvas.Stroke(FormattableString.Invariant($"M{x - dx} {y - dy} L{x + dx} {y + dy}"), Palette.Of(0xF0B43A), radius * 0.15f);
        }

        // The hub goes on last to cover the point where the spokes cross.
        canvas.Ball(x, y, radius * 0.26f, Palette.Of(0xFFD870));
    }

    /// <summary>On his way, with his cape behind him.</summary>
    public static void Acrobat(SKCanvas canvas)
    {
        // Cape and legs come before the body, which then hides where they join it.
        canvas.Shape(
            "M-6 -22 C-34 -44 -58 -34 -76 -48 C-70 -20 -72 2 -62 22 C-44 8 -22 12 0 6 Z",
            Palette.Of(0xFFE27A),
            Palette.Of(0xF0A01E),
            Palette.Of(0xA85A0A)
        );
        canvas.Stroke("M-20 4 C-40 16 -54 20 -72 34", Palette.Of(0xEAF0FF), 14);
        canvas.Stroke("M-24 -2 C-44 2 -58 6 -76 10", Palette.Of(0xC4D2F4), 14);
        // The boots begin exactly where the two legs end, at (-72, 34) and (-76, 10), so legs and
        // boots have to be moved together.
        canvas.Stroke("M-72 34 L-80 38 M-76 10 L-84 11", Wine, 13);
        canvas.Shape(
            "M-28 4 C-24 -20 4 -32 26 -26 C34 -12 28 2 14 10 C0 16 -16 16 -28 4 Z",
            Palette.Of(0x7AA8FF),
            Blue,
            Palette.Of(0x163074)
        );
        canvas.Star(0, -6, 5, 12, 5, Palette.Of(0xFFE27A));
        // The arms lie over the suit and run into the fists: this one stops at (66, -44), under
        // the ball of radius 8 around (69, -47).
        canvas.Stroke("M20 -14 C36 -22 52 -30 66 -44", Skin, 11);
        canvas.Stroke("M18 -2 C38 -6 56 -12 72 -22", Skin, 11);
        canvas.Ball(69, -47, 8, Skin);
        canvas.Ball(76, -24, 8, Skin);
        canvas.Ball(34, -34, 22, Skin);
        canvas.Shape("M12 -38 C10 -62 46 -70 56 -44 C44 -50 30 -50 12 -38 Z", Palette.Of(0x8A4A2A), Palette.Of(0x3A1A0E));
        canvas.Stroke("M32 -36 v5 M44 -38 v5", Night, 4);
        canvas.Stroke("M34 -24 C39 -20 45 -22 48 -27", Wine, 4);
    }

    public static void StrongWoman(SKCanvas canvas)
    {
        // The bar spans y -62 to -54, so its middle is at -58, the height of the weights, and the
        // arms painted next end on its lower edge.
        canvas.FillDown(SKRect.Create(-58, -62, 116, 8), 3, Iron);
        foreach (var side in (int[])[-1, 1])
            canvas.Ball(side * 60, -58, 20, Palette.Of(0x3A4A80));
        canvas.Stroke("M-24 14 C-50 6 -48 -30 -34 -54", Skin, 16);
        canvas.Stroke("M24 14 C50 6 48 -30 34 -54", Skin, 16);
        canvas.Ball(-42, -14, 13, Skin);
        canvas.Ball(42, -14, 13, Skin);
        canvas.Shape("M-30 10 C-18 2 18 2 30 10 L24 66 C10 70 -10 70 -24 66 Z", Red);
        // x takes -18, -6, 6 and 18. The factor 1.2 spreads the outer stripes to 21.6 at the top,
        // so they follow the suit as it narrows; the belt is painted over them afterwards.
        for (var x = -18; x <= 18; x += 12)
            canvas.Stroke(FormattableString.Invariant($"M{x * 1.2f} 12 L{x} 64"), Cream.WithAlpha(190), 4);
        canvas.FillDown(SKRect.Create(-27, 40, 54, 11), 3, Brass);
        canvas.Ball(0, -18, 25, Skin);
        canvas.Shape("M-25 -14 C-30 -50 30 -50 25 -14 C16 -28 -14 -30 -25 -14 Z", Palette.Of(0xC2542A), Palette.Of(0x6A2410));
        canvas.Ball(0, -46, 11, Palette.Of(0xA8421E));
        canvas.Stroke("M-9 -18 v4 M9 -18 v4", Night, 4.5f);
        canvas.Stroke("M-9 -5 C-4 0 4 0 9 -5", Wine, 4);
        foreach (var side in (int[])[-1, 1])
            canvas.Ball(side * 15, -9, 4.5f, Palette.Of(0xF08A80));
    }

    static void Unicycle(SKCanvas canvas)
    {
        // A square whose corner radius is half its side comes out as a circle: 76 with 38 here and
        // 56 with 28 below, both around (0, 28).
        canvas.FillDown(SKRect.Create(-38, -10, 76, 76), 38, Iron);
        canvas.FillDown(SKRect.Create(-28, 0, 56, 56), 28, Palette.Of(0xDCE8FF), Palette.Of(0x9AB4E8));
        // Six diameters 30 degrees apart make twelve spokes. The hub lies at y 28, hence 28 plus
        // or minus sin * 28; for i = 3 the line runs from (0, 0) to (0, 56).
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 6);
            canvas.Stroke(
                FormattableString.Invariant($"M{-cos * 28} {28 - sin * 28} L{cos * 28} {28 + sin * 28}"),
                Palette.Of(0x5A70B0),
                2.4f
            );
        }

        // Both bars run from the hub to y -48, where the saddle painted next covers their ends.
        canvas.Stroke("M0 28 L-10 -48 M0 28 L10 -48", Palette.Of(0xF0B43A), 8);
        canvas.Shape("M-42 -54 C-30 -72 20 -66 44 -62 C42 -46 16 -46 0 -42 C-16 -40 -40 -42 -42 -54 Z", Red);
        canvas.Stroke("M-32 -56 C-14 -64 12 -62 32 -59", SKColors.White.WithAlpha(150), 4);
        canvas.Stroke("M0 28 L22 42", Palette.Of(0xC88A1E), 7);
        canvas.FillDown(SKRect.Create(14, 38, 28, 10), 4, Brass);
        canvas.Ball(0, 28, 9, Palette.Of(0xFFD870));
    }

    public static void Poodle(SKCanvas canvas)
    {
        var curl = Palette.Of(0xF6E4F4);
        // These darker curls go behind the face, while the paler group further down goes over its
        // upper edge, which gives the head its depth.
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(-48, 4, 20), (-50, 24, 17), (48, 4, 20), (50, 24, 17), (-42, -14, 17), (42, -14, 17)]
        )
            canvas.Ball(x, y, size, curl.Darker(0.86f));
        canvas.Shape(
            "M-32 -16 C-32 -40 32 -40 32 -16 C34 20 20 58 0 60 C-20 58 -34 20 -32 -16 Z",
            Palette.Of(0xFFF6FC),
            Palette.Of(0xE4C4E0)
        );
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(-26, -40, 19), (26, -40, 19), (0, -54, 21), (-13, -34, 16), (14, -34, 16)]
        )
            canvas.Ball(x, y, size, curl);
        canvas.Ball(-13, 0, 7, Night);
        canvas.Ball(13, 0, 7, Night);
        canvas.Fill(SKRect.Create(-14, -4, 4, 4), 2, SKColors.White);
        canvas.Fill(SKRect.Create(12, -4, 4, 4), 2, SKColors.White);
        canvas.Shape("M-10 24 C-10 16 10 16 10 24 C10 32 -10 32 -10 24 Z", Palette.Of(0x4A2030), Night);
        canvas.Stroke("M0 30 V38 M-10 42 C-5 46 5 46 10 42", Palette.Of(0x8A4A5A), 3.5f);
        // The bow is painted over the chin, which ends at y 60, and its knot over the middle of
        // the bow.
        canvas.Shape("M-28 62 L0 56 L28 62 L24 74 L0 66 L-24 74 Z", Palette.Of(0x7AA8FF), Blue);
        canvas.Ball(0, 62, 7, Palette.Of(0xFFD870));
    }

    static void Trapeze(SKCanvas canvas)
    {
        // On the way down the ropes spread from 30 to 50 either side of the middle. The brass bar
        // covers their lower ends at y 36.
        canvas.Stroke("M-30 -70 L-50 36 M30 -70 L50 36", Palette.Of(0xE8C890), 8);
        // Each twist moves 2.3 outwards and 11 down, close to the slope of the rope, 20 over 106.
        // The ninth starts at y 26, just above the bar at 30.
        for (var i = 0; i < 9; i++)
            canvas.Stroke(
                FormattableString.Invariant($"M{-29 - i * 2.3f} {-62 + i * 11} l-5 6 M{29 + i * 2.3f} {-62 + i * 11} l5 6"),
                Palette.Of(0x9A6A34),
                2.5f
            );
        canvas.FillDown(SKRect.Create(-68, 30, 136, 18), 9, Brass);
        canvas.FillDown(SKRect.Create(-40, 28, 80, 22), 8, Red);
        // x runs from -34 to 22 and gives five stripes. Each leans 8 to the right, so the last
        // ends at 30, inside the red grip that reaches to 40.
        for (var x = -34; x < 36; x += 14)
            canvas.Stroke(FormattableString.Invariant($"M{x} 46 l8 -14"), Cream, 5);
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Ball(side * 68, 39, 12, Blue);
            // Multiplying by side mirrors the tassel: for 1 the corners lie at x 62, 74, 77 and
            // 59, for -1 at the same numbers with a minus.
            canvas.Shape(
                FormattableString.Invariant($"M{side * 62} 50 h{side * 12} l{side * 3} 18 h{side * -18} Z"),
                Palette.Of(0x7AA8FF),
                Blue
            );
        }

        canvas.Shape(
            "M0 -44 L9 -20 L34 -18 L14 -2 L22 22 L0 8 L-22 22 L-14 -2 L-34 -18 L-9 -20 Z",
            Palette.Of(0xFFF2B8),
            Palette.Of(0xF0A82E)
        );
    }

    /// <summary>Thrown into the air as juggling balls, which make the letter for a moment.</summary>
    static void Juggled(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter, 126);
        // A stroke of 16 lies half on each side of the outline, so 8 of it remains as a dark edge
        // once the letter is filled.
        canvas.StrokePath(path, foot.Darker(0.5f), 16);
        canvas.FillPath(path, top, foot);
        // Balls of radius 7.6 are 15.2 wide at a spacing of 15, so neighbours just touch. The
        // colours go round in threes by the ball's place on the path.
        foreach (var (place, point) in path.Along(15).Index())
            canvas.Ball(
                point.X,
                point.Y,
                7.6f,
                place % 3 == 0 ? Cream
                    : place % 3 == 1 ? top
                    : foot.Lighter(0.15f)
            );
    }

    /// <summary>Hangs on the string above the reels.</summary>
    public static Sprite Lantern(int kind, bool isLit) => Look.Get($"Hulmaze lantern {kind} {isLit}", () => new Sprite(84, 84, canvas =>
            {
                // Puts the origin 2 below the middle of the 84 by 84 sprite. The sprite's name
                // holds kind and isLit, the two inputs of this painting; a further input would
                // have to join the name to keep the looks apart.
                canvas.Translate(42, 44);
                var isGold = kind == HulmazeSheet.Gold;
                SKColor[] paper = isGold
                    ? [Palette.Of(0xFFF8C8), Palette.Of(0xFFC83A), Palette.Of(0xD8780E)]
                    : [Palette.Of(0xFFF4D8), Palette.Of(0xFF8A5A), Palette.Of(0xC82A3C)];
                // Has to come before Rim, because Body reads paper at the moment it is called.
                // Only the paper and its ribs go dark; the brass and the gold star keep their
                // colours.
                if (!isLit)
                    paper = [.. paper.Select(static color => color.Darker(0.36f))];
                // Body is handed to Rim for the dark edge and then run once more for the lantern
                // itself, so it must paint the same shape each time.
                canvas.Rim(Night, Body);
                Body(canvas);

                void Body(SKCanvas c)
                {
                    c.FillDown(SKRect.Create(-14, -39, 28, 10), 3, Brass);
                    c.FillDown(SKRect.Create(-12, 27, 24, 8), 3, Brass);
                    c.FillDown(SKRect.Create(-38, -31, 76, 60), 28, paper);
                    // Five ribs, x from -28 to 28. They start and end at half of x and bend
                    // towards 1.4 times x, so the outermost goes from 14 out to about 33 and back,
                    // inside the paper's edge at 38, and the middle one is straight.
                    for (var x = -28; x <= 28; x += 14)
                        c.Stroke(
                            FormattableString.Invariant($"M{x * 0.5f} -30 C{x * 1.4f} -16 {x * 1.4f} 14 {x * 0.5f} 28"),
                            paper[2].WithAlpha(110),
                            2
                        );
                    if (isGold)
                        c.Star(0, -37, 5, 11, 5, Palette.Of(0xFFF8C8));
                }
            }) { Margin = 6 });
}
