/*
 * Draws a dragon as SkiaSharp vector shapes, in one of three colour sets. Fly and Coil work alike:
 * they walk along a curve from tail to neck, lay overlapping balls on it for the body, and then
 * call Head on a moved and scaled canvas, so that the head lies over the neck. What is painted
 * later covers what came before, so the order of the calls decides what is in front. InFlight
 * hands Fly to a sprite, which it asks Look for by name and phase. Y grows downwards here.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The dragons of the storm, each in its own colours: red, green and, rarest of all, gold.</summary>
sealed record SuvalricDragon(SKColor Light, SKColor Body, SKColor Shade, SKColor Mane, SKColor Belly)
{
    public static readonly SuvalricDragon Red =
            new(Palette.Of(0xFF8A62), Palette.Of(0xD8202A), Palette.Of(0x6A0616), Palette.Of(0xFFB43A), Palette.Of(0xFFE2A0)),
        Green = new(Palette.Of(0x9CF0A0), Palette.Of(0x1E9A56), Palette.Of(0x063E2E), Palette.Of(0xF4F0C0), Palette.Of(0xE0F8B0)),
        Gold = new(Palette.Of(0xFFF8D0), Palette.Of(0xF4B42A), Palette.Of(0x8A4A06), Palette.Of(0xFF5A2A), Palette.Of(0xFFFFF0));

    static readonly SKColor Ink = Palette.Of(0x1A0408);

    /// <summary>The head from the side, 130 wide, with its jaws open. It looks to the right.</summary>
    public void Head(SKCanvas canvas)
    {
        // The mane streams behind it.
        foreach (
            var (y, x, tip) in (ReadOnlySpan<(float, float, float)>)
                [(-30, -70, -44), (-12, -80, -20), (8, -78, 6), (28, -72, 34), (44, -56, 62)]
        )
            canvas.Shape(
                FormattableString.Invariant(
                    $"M-22 {y - 12} C-40 {y - 14} -54 {tip - 4} {x} {tip} C-56 {tip + 6} -40 {y + 14} -18 {y + 12} Z"
                ),
                Mane.Lighter(0.3f),
                Mane,
                Mane.Darker(0.6f)
            );
        // The neck goes over the roots of the mane and under the jaw and the skull, so it must
        // stay between them.
        canvas.Shape("M-26 64 C-44 34 -40 -8 -20 -26 L18 -14 L16 40 L6 64 Z", Body, Shade);
        foreach (var y in (float[])[26, 38, 50])
            canvas.Stroke($"M-2 {y} C4 {y + 5} 10 {y + 5} 14 {y}", Belly, 4);
        // Horns.
        canvas.Shape(
            "M-8 -26 C-20 -44 -42 -52 -62 -48 C-48 -60 -22 -62 2 -36 Z",
            SKColors.White,
            Palette.Of(0xF0D8A0),
            Palette.Of(0x8A6A3A)
        );
        // The feet of both horns, at (-8, -26) and (8, -30), lie inside the outline of the skull,
        // which is painted later and hides them.
        canvas.Shape("M8 -30 C4 -48 -10 -62 -30 -66 C-12 -74 12 -66 20 -36 Z", SKColors.White, Palette.Of(0xF0D8A0), Palette.Of(0x9A7A4A));
        // The lower jaw, the throat, and then the head over both.
        canvas.Shape("M-18 18 C0 20 18 26 48 22 C56 26 54 38 42 42 C22 50 -6 48 -24 36 Z", Light, Body, Shade);
        // The dark of the mouth and then the tongue lie on the lower jaw. The skull comes next and
        // covers their upper edge, which leaves the gap between the jaws.
        canvas.Shape("M-8 8 L50 6 L44 26 C24 28 8 24 -10 20 Z", Palette.Of(0x5A0410), Palette.Of(0xA81020));
        canvas.Shape("M4 20 C18 14 34 18 46 10 C42 24 22 26 4 22 Z", Palette.Of(0xFF8A8A), Palette.Of(0xD83A4A));
        canvas.Shape(
            "M-30 6 C-34 -24 -12 -40 10 -34 C20 -32 24 -24 34 -24 C44 -32 58 -28 62 -14 C66 -2 60 8 50 8 C32 12 16 8 -4 14 C-18 18 -28 16 -30 6 Z",
            Light,
            Body,
            Shade
        );
        // The last number is the length of the tooth: (14, 9, 9) has its root at y 9 and its tip
        // at 18. These are whole positive numbers; a fraction would need the invariant format that
        // Fly uses, or a decimal comma could get into the path.
        foreach (var (x, y, up) in (ReadOnlySpan<(float, float, float)>)[(14, 9, 9), (28, 10, 8), (40, 8, 12), (52, 7, 10)])
            canvas.Shape($"M{x - 5} {y} L{x + 5} {y - 1} L{x} {y + up} Z", SKColors.White, Palette.Of(0xE8E0D0));
        // Here the length is subtracted, so the teeth point up: (22, 25, 8) ends at y 17.
        foreach (var (x, y, up) in (ReadOnlySpan<(float, float, float)>)[(22, 25, 8), (44, 23, 11)])
            canvas.Shape($"M{x - 5} {y} L{x + 5} {y} L{x + 1} {y - up} Z", SKColors.White, Palette.Of(0xE8E0D0));
        // Brow, eye, nostril.
        canvas.Glow(SKRect.Create(-4, -22, 26, 16), 8, Mane.WithAlpha(150), 4);
        canvas.Shape("M-2 -10 C4 -22 18 -22 24 -12 C16 -6 6 -6 -2 -10 Z", SKColors.White, Palette.Of(0xFFE84A));
        canvas.Fill(SKRect.Create(10, -19, 5, 12), 2.5f, Ink);
        // The brow follows the eye and the pupil because it cuts off their upper edge.
        canvas.Shape("M-10 -14 C0 -30 20 -30 30 -16 C18 -20 6 -20 -10 -14 Z", Light, Shade);
        canvas.Fill(SKRect.Create(49, -18, 8, 5), 2.5f, Shade);
        canvas.Stroke("M-22 0 C-14 -10 -14 -22 -6 -26 M-12 8 C-4 0 -2 -2 4 -2", Light.WithAlpha(190), 2.5f);
        // Whiskers and beard.
        canvas.Stroke("M58 -2 C76 6 74 26 58 34", Mane, 4);
        canvas.Stroke("M54 2 C64 14 58 24 48 30", Mane.Lighter(0.4f), 2.5f);
        canvas.Shape(
            "M14 44 C18 56 12 66 2 70 C6 60 0 52 -4 46 Z M28 44 C34 54 30 62 24 66 C24 58 20 52 18 46 Z",
            Mane.Lighter(0.3f),
            Mane
        );
    }

    /// <summary>The whole dragon in flight, 330 long, to the right.</summary>
    /// <param name="phase">Where its waves are, from 0 to 1.</param>
    public void Fly(SKCanvas canvas, float phase = 0)
    {
        const int joints = 64;
        // Tail at t 0, neck at t 1. The wave has 1.6 turns and sinks from 30 high to 16. The phase
        // counts whole turns, so 0 and 1 give the same pose.
        SKPoint At(float t) => new(-160 + t * 250, MathF.Sin((t * 1.6f + phase) * MathF.Tau) * (30 - t * 14));
        // The radius is about 4 at the tail, 20 at t 0.77 and 18 at the neck.
        float Girth(float t) => 3 + 17 * MathF.Sin(MathF.PI * Math.Min(1, t * 0.62f + 0.02f));
        for (var i = 0; i < joints; i++)
        {
            // Divided by one less than the number of balls, so that the last one sits exactly at t
            // 1, where the head is put.
            var t = i / (joints - 1f);
            var (place, size) = (At(t), Girth(t));
            // The fin is painted before its ball, which hides its foot; its tip stands 9 above the
            // ball's edge.
            if (i % 3 == 0)
                canvas.Shape(
                    FormattableString.Invariant(
                        $"M{place.X - 6} {place.Y - size * 0.6f} L{place.X - 9} {place.Y - size - 9} L{place.X + 6} {place.Y - size * 0.7f} Z"
                    ),
                    Mane.Lighter(0.3f),
                    Mane
                );
            canvas.Ball(place.X, place.Y, size, i % 2 == 0 ? Body : Body.Lighter(0.12f));
            canvas.Fill(SKRect.Create(place.X - 4, place.Y + size * 0.35f, 7, size * 0.5f), 3, Belly.WithAlpha(200));
        }

        foreach (var t in (float[])[0.34f, 0.74f])
        {
            var (place, size) = (At(t), Girth(t));
            canvas.Stroke(
                FormattableString.Invariant($"M{place.X} {place.Y + size - 4} q14 10 4 22 m0 0 l-10 4 m10 -4 l-1 9 m1 -9 l9 6"),
                Body,
                6
            );
            // The claws start where the leg ends: 4 to the right and, from size - 4 with 22 added,
            // at size + 18. Whoever changes the leg's curve must move them too.
            canvas.Stroke(FormattableString.Invariant($"M{place.X + 4} {place.Y + size + 18} l-10 4 m10 -4 l-1 9 m1 -9 l9 6"), Belly, 3);
        }

        var neck = At(1);
        canvas.Save();
        // Moved before it is scaled, so the 26 and -6 are in the body's units.
        canvas.Translate(neck.X + 26, neck.Y - 6);
        canvas.Scale(0.72f);
        Head(canvas);
        canvas.Restore();
    }

    /// <summary>Coiled round itself, asleep or so it seems; about 120 across.</summary>
    public void Coil(SKCanvas canvas)
    {
        const int joints = 90;
        for (var i = 0; i < joints; i++)
        {
            var t = i / (joints - 1f);
            // The spiral starts at 0.9 radians and makes 1.42 turns, while its reach shrinks from
            // 48 to 28; the thin tail is therefore outside and the neck inside.
            var (sin, cos) = MathF.SinCos(0.9f + t * MathF.Tau * 1.42f);
            var (reach, size) = (48 - t * 20, 4 + 13 * MathF.Sin(MathF.PI * Math.Min(1, t * 0.7f + 0.03f)));
            var (x, y) = (cos * reach - 2, sin * reach * 0.86f + 10);
            if (i % 4 == 0)
                canvas.Shape(
                    FormattableString.Invariant(
                        $"M{x + sin * 5} {y - cos * 5} L{x + cos * (size + 9)} {y + sin * (size + 9)} L{x - sin * 5} {y + cos * 5} Z"
                    ),
                    Mane
                );
            canvas.Ball(x, y, size, i % 2 == 0 ? Body : Body.Lighter(0.14f));
        }

        canvas.Save();
        canvas.Translate(6, -20);
        // The negative x scale mirrors the head, which looks to the left here.
        canvas.Scale(-0.68f, 0.68f);
        Head(canvas);
        canvas.Restore();
    }

    /// <summary>
    /// The key holds the name and the phase but no colour, so dragons of different colours need
    /// different names.
    /// </summary>
    public Sprite InFlight(string name, float phase = 0) => Look.Get($"Suvalric {name} {phase}", () => new Sprite(360, 150, canvas =>
            {
                // Fly draws round the origin; this puts the tail's end at x 16 of the 360.
                canvas.Translate(176, 76);
                Fly(canvas, phase);
            }) { Margin = 8 });
}
