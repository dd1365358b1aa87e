/*
 * Draws a carousel in two ways from the same painters. Build makes a moving one from layers in the
 * scene, where a state machine lets the horses ride; Paint puts a still one on a canvas that
 * belongs to a larger picture. The painters take 0, 0 as the middle, so each caller must first
 * move the canvas there. Both ways keep one order, house, horses, roof, because each covers part
 * of the one before.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The carousel on the square: a striped roof, mirrors in the middle, and horses that rise and fall on their poles.</summary>
static class PazorilCarousel
{
    /// <summary>Where the horses ride, from the middle.</summary>
    const float Ride = 116;

    static readonly SKColor[] Brass = [Palette.Of(0xFFF8D0), Palette.Of(0xF4C04A), Palette.Of(0xB8741E)],
        Rose = [Palette.Of(0xFF9ABC), Palette.Of(0xE03A7A), Palette.Of(0x9A1450)];

    /// <summary>
    /// Share runs from 0 to 1 over the clip, so the sine is 0 at both ends and the loop has no
    /// jump. The signs are opposite: at a quarter of the way one horse is moved by 14 and the other
    /// by -14. The names must match the children made in Build.
    /// </summary>
    static readonly Controller Riding = new Controller().State(
        "Ride",
        new Clip(1.5f, loops: true)
            .Move("Left", static (pose, share) => pose.Move(0, 14 * MathF.Sin(share * MathF.Tau)))
            .Move("Right", static (pose, share) => pose.Move(0, -14 * MathF.Sin(share * MathF.Tau)))
    );

    /// <summary>What it brings stands in its middle, before the mirrors.</summary>
    public static void Build(SceneObject show)
    {
        var carousel = show.Child("Carousel").At(0, 10, 460, 470);
        carousel.Draw(House);
        // The side is also the sign of the place, which puts the horses at -116 and 116, on the
        // poles that PaintHouse draws.
        foreach (var (name, side) in new[] { ("Left", -1), ("Right", 1) })
            carousel.Child(name).At(side * Ride, -18, Horse.Size.X, Horse.Size.Y).Draw(Horse);
        carousel.Child("Roof").Fill().Draw(Roof);
        carousel.Add(new StateMachine { Controller = Riding });
    }

    /// <summary>The whole of it, as a part of the square.</summary>
    public static void Paint(SKCanvas canvas)
    {
        PaintHouse(canvas);
        foreach (var side in (int[])[-1, 1])
        {
            // Without the restore, the second shift would be added to the first. The heights are 6
            // and 30, so the still horses look caught in mid ride.
            canvas.Save();
            canvas.Translate(side * Ride, 18 + side * 12);
            PaintHorse(canvas);
            canvas.Restore();
        }

        PaintRoof(canvas);
    }

    static Sprite House => Layer("house", PaintHouse);

    static Sprite Roof => Layer("roof", PaintRoof);

    /// <summary>
    /// The shift is half the size, which brings the painters' middle to the middle of the sprite.
    /// The size is also that of the carousel in Build, so all three change together.
    /// </summary>
    static Sprite Layer(string name, Action<SKCanvas> paint) => Look.Get($"Pazoril carousel {name}", () => new Sprite(460, 470, canvas =>
            {
                canvas.Translate(230, 235);
                paint(canvas);
            }) { Margin = 16 });

    /// <summary>
    /// Here too 65, 65 is the middle of 130 by 130, so that the horse sits centred on its pole.
    /// </summary>
    static Sprite Horse =>
        Look.Get("Pazoril horse", static () =>
            new Sprite(130, 130, static canvas => canvas.Thing(65, 65, 1, 0, PazorilSymbols.Plum, PaintHorse))
        );

    static void PaintHouse(SKCanvas canvas)
    {
        // Mirrors behind, so that nobody looks through it.
        canvas.FillDown(SKRect.Create(-178, -100, 356, 262), 4, Palette.Of(0x7A2A6A), Palette.Of(0xB84A8A), Palette.Of(0x5A1A5A));
        // Five mirrors, 60 wide and 70 apart, with their middles from -140 to 140.
        for (var i = -2; i <= 2; i++)
        {
            var mirror = SKRect.Create(i * 70 - 30, -80, 60, 226);
            canvas.FillDown(mirror, 30, Palette.Of(0xFFF0D8), Palette.Of(0xF8B0C8), Palette.Of(0xC87AC0));
            // The invariant format keeps a decimal point in the path; a culture with decimal
            // commas could spoil it.
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{mirror.Left + 12} {mirror.Top + 90} l28 -50 M{mirror.Left + 12} {mirror.Top + 130} l36 -66"
                ),
                SKColors.White.WithAlpha(110),
                6
            );
            canvas.Line(mirror, 30, Brass[1], 4);
            canvas.Line(SKRect.Inflate(mirror, 2.5f, 2.5f), 32, Brass[2], 1.6f);
        }

        canvas.FillDown(SKRect.Create(-204, 170, 408, 38), 14, Palette.Of(0xFFE27A), Palette.Of(0xF0A83A), Palette.Of(0xB8641E));
        // Adding 6 keeps the remainder from going below 0, so the colours run 1, 2, 3 and start
        // again, from the first ball at -180 to the last at 180.
        for (var i = -6; i <= 6; i++)
            canvas.Ball(i * 30, 190, 6, PazorilSymbols.ColorOf(1 + (i + 6) % 3));
        canvas.FillDown(SKRect.Create(-186, 150, 372, 26), 12, Rose);
        foreach (var side in (int[])[-1, 1])
        {
            // Half the width is taken off, so the pole's middle is exactly at Ride. It is part of
            // the house, and so behind the horse.
            canvas.FillDown(SKRect.Create(side * Ride - 3.5f, -100, 7, 256), 3, Brass);
            canvas.Limb($"M{side * 178} -96 V152", 12, Brass[1]);
            foreach (var y in (int[])[-70, 30, 130])
                canvas.FillDown(SKRect.Create(side * 178 - 9, y, 18, 9), 4, Brass);
        }
    }

    static void PaintRoof(SKCanvas canvas)
    {
        // Ten stripes fan out from the top, each ending 42 further on, from -210 to 210. The right
        // edge of one uses the numbers of the next one's left edge, so no gap opens. Odd negative
        // numbers leave -1 and not 0, so the colours alternate across the middle as well.
        for (var i = -5; i < 5; i++)
            canvas.Shape(
                FormattableString.Invariant(
                    $"M0 -222 C{i * 12} -170 {i * 30} -140 {i * 42} -118 H{(i + 1) * 42} C{(i + 1) * 30} -140 {(i + 1) * 12} -170 0 -222 Z"
                ),
                i % 2 == 0 ? [SKColors.White, Palette.Of(0xE0CCF0)] : Rose
            );
        canvas.FillDown(SKRect.Create(-212, -122, 424, 24), 10, Brass);
        // Fourteen scallops of 30 span the same -210 to 210, and hang from just under the brass
        // rim.
        for (var i = -7; i < 7; i++)
            canvas.Shape(
                FormattableString.Invariant($"M{i * 30} -100 h30 v8 c0 18 -30 18 -30 0 Z"),
                i % 2 == 0 ? Rose : [SKColors.White, Palette.Of(0xD8C4EC)]
            );
        // Glow and lamp share a middle: the square starts 10 to the left of and above the ball's
        // place.
        for (var i = -6; i <= 6; i++)
        {
            canvas.Glow(SKRect.Create(i * 33 - 10, -120, 20, 20), 10, PazorilSymbols.Sun.WithAlpha(210), 6);
            canvas.Ball(i * 33, -110, 6, Palette.Of(0xFFF8D0));
        }

        canvas.Stroke("M0 -222 V-232", Brass[2], 6);
        canvas.Ball(0, -222, 13, PazorilSymbols.Sun);
    }

    /// <summary>At a gallop, to the right.</summary>
    static void PaintHorse(SKCanvas canvas)
    {
        SKColor far = Palette.Of(0xC8B8DC),
            near = Palette.Of(0xF4ECFA);
        // Painted from back to front: the far legs, the tail, the near legs, and then the body,
        // which hides where they join.
        canvas.Taper(far, (-18, 10, 15), (-32, 28, 9), (-50, 30, 7));
        canvas.Taper(far, (16, 10, 14), (38, 22, 8), (54, 14, 7));
        canvas.Taper(Palette.Of(0x4AB8E8), (-34, -8, 12), (-52, -14, 13), (-58, 4, 11), (-54, 18, 4));
        canvas.Taper(near, (-26, 6, 20), (-42, 20, 11), (-36, 38, 8));
        canvas.Taper(near, (20, 4, 18), (34, 26, 10), (22, 38, 8));
        // Each hoof lies near the thin end of a leg, so a leg that is moved must take its hoof
        // along.
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-52, 30), (55, 13), (-36, 40), (21, 40)])
            canvas.Ball(x, y, 5, Palette.Of(0xE8A82E));
        canvas.Shape(
            "M-38 -4 C-38 -24 -14 -22 4 -20 C14 -20 20 -28 24 -38 L33 -54 C38 -61 47 -58 49 -50 L61 -36 C63 -29 56 -24 50 -27 L41 -31 C40 -18 36 -6 28 6 C18 17 -20 19 -32 10 C-37 6 -38 2 -38 -4 Z",
            SKColors.White,
            near,
            Palette.Of(0xC4B0DC)
        );
        canvas.Shape("M33 -53 L32 -66 L42 -58 Z", near);
        canvas.Shape(
            "M36 -60 C24 -62 20 -50 22 -46 C12 -46 10 -34 14 -30 C4 -30 2 -20 6 -18 L16 -19 C24 -24 28 -36 36 -50 Z",
            Palette.Of(0x7AD8F8),
            Palette.Of(0x2A8AC8)
        );
        canvas.Fill(SKRect.Create(43, -49, 5, 6), 2.5f, PazorilSymbols.Plum);
        canvas.Stroke("M38 -34 L52 -48 M40 -36 L20 -16", Palette.Of(0xE03A7A), 3);
        // The saddle comes after the reins and covers their end, and its brass trim goes over it.
        canvas.Shape("M-18 -22 C-8 -16 4 -16 14 -22 L16 4 C6 10 -12 10 -20 4 Z", Rose);
        canvas.Stroke("M-19 2 C-10 8 6 8 15 2", Brass[1], 3.5f);
        canvas.Shape("M-16 -26 C-14 -18 8 -18 12 -27 L14 -18 C6 -12 -10 -12 -18 -18 Z", Brass);
        canvas.Star(-2, -4, 5, 7, 3, Palette.Of(0xFFF2B0));
    }
}
