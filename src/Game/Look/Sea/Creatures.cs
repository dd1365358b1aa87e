/*
 * Draws sea animals with SkiaSharp, each by a method of its own that takes the same four arguments
 * and keeps nothing between calls. The caller moves the canvas first: an animal is centred on the
 * origin, y grows downwards, and nearly every measure is a share of l and h, half the length and
 * half the height. Painting runs from back to front, so limbs and tails come before the body that
 * hides their roots, and skin, crown and eyes come after it. Changing that order changes what
 * covers what. Outlines, fills, skin and eyes go through helpers of FishPainter, colours come
 * mainly from the coat, and where a method clips or turns the canvas it restores it before going
 * on.
 */
using SkiaSharp;
using static FishPainter;

/// <summary>What lives in the sea and has another shape than a fish. All look to the right.</summary>
public static class Creatures
{
    /// <summary>
    /// Spines and tail go first, and the round body then covers where they begin.
    /// </summary>
    public static void Puffer(SKCanvas canvas, float length, float height, FishCoat coat)
    {
        var (l, h) = (length / 2, height / 2);
        using var edge = Edge(length, coat);
        Tail(canvas, edge, -l * 0.62f, l * 0.36f, h * 0.5f, coat);
        for (var i = 0; i < 22; i++)
        {
            // The spines stand 360 / 22, about 16.4 degrees, apart. The added 0.1 radians turns
            // the ring a little, so that none points exactly along the axis to the right.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 22 + 0.1f);
            Part(
                canvas,
                edge,
                b =>
                {
                    // The foot of a spine lies on an ellipse of 0.78 l by 0.88 h, moved a little
                    // along the tangent to one side and, in the third point, to the other. Without
                    // the 0.1, spine 0 would have its feet at (0.78 l, ±0.06 h) and its tip at
                    // (0.98 l, 0).
                    b.MoveTo(cos * l * 0.78f - sin * l * 0.06f, sin * h * 0.88f + cos * h * 0.06f);
                    b.LineTo(cos * l * 0.98f, sin * h * 1.12f);
                    b.LineTo(cos * l * 0.78f + sin * l * 0.06f, sin * h * 0.88f - cos * h * 0.06f);
                    b.Close();
                },
                coat.Fin
            );
        }

        // With radii of 0.82 l and 0.92 h the oval is slightly larger than the ellipse of the
        // spines' feet, so only the points show. The tips reach 1.12 h, a little beyond the given
        // height.
        using var body = Path(b => b.AddOval(SKRect.Create(-l * 0.82f, -h * 0.92f, l * 1.64f, h * 1.84f)));
        FishPainter.Fill(canvas, body, edge, coat.Back, coat.Back.Lighter(0.2f), coat.Belly, coat.Belly);
        Skin(canvas, body, length, height, coat);
        Part(canvas, edge, b => b.AddOval(SKRect.Create(-l * 0.12f, h * 0.02f, l * 0.34f, h * 0.5f)), coat.Fin.Lighter(0.3f), coat.Fin);
        Eye(canvas, l * 0.42f, -h * 0.28f, h * 0.24f, edge);
        // The mouth ends at 0.86 l, just past the body's edge at 0.82 l, so it must be painted
        // after the body.
        Part(canvas, edge, b => b.AddOval(SKRect.Create(l * 0.7f, h * 0.02f, l * 0.16f, h * 0.22f)), Palette.Of(0xC84A5A));
    }

    /// <summary>
    /// This one stands upright, so the edge is made from the height and the eye from l, where the
    /// other animals use the length and h.
    /// </summary>
    public static void Seahorse(SKCanvas canvas, float length, float height, FishCoat coat)
    {
        var (l, h) = (length / 2, height / 2);
        using var edge = Edge(height, coat);
        Part(
            canvas,
            edge,
            b =>
            {
                // The fin on the back bulges to about -0.9 l. Its root at -0.5 l lies inside the
                // body, which is painted over it.
                b.MoveTo(-l * 0.5f, -h * 0.1f);
                b.QuadTo(-l * 1.3f, h * 0.02f, -l * 0.5f, h * 0.3f);
                b.Close();
            },
            coat.Fin.Lighter(0.4f),
            coat.Fin
        );
        using var body = Path(b =>
        {
            // The outline starts at the upper corner of the snout, goes over the head and down the
            // back, and returns by the belly to the snout's lower corner. The closing line is the
            // end of the snout, 0.12 h high.
            b.MoveTo(l, -h * 0.6f);
            b.LineTo(l * 0.35f, -h * 0.72f);
            b.CubicTo(l * 0.1f, -h * 1.05f, -l * 0.55f, -h * 0.95f, -l * 0.35f, -h * 0.5f);
            b.CubicTo(-l * 0.95f, -h * 0.1f, -l * 0.7f, h * 0.4f, -l * 0.1f, h * 0.6f);
            // This curve and the next make the curled tail: the first runs down to its tip at
            // (-0.1 l, 0.9 h), the second turns round below it and climbs to the belly.
            b.CubicTo(l * 0.5f, h * 0.85f, l * 0.2f, h * 1.08f, -l * 0.1f, h * 0.9f);
            b.CubicTo(l * 0.2f, h * 1.2f, l * 0.95f, h * 0.85f, l * 0.3f, h * 0.45f);
            b.CubicTo(l * 0.7f, h * 0.1f, l * 0.5f, -h * 0.25f, l * 0.3f, -h * 0.45f);
            b.LineTo(l, -h * 0.48f);
            b.Close();
        });
        FishPainter.Fill(canvas, body, edge, coat.Back.Lighter(0.2f), coat.Back, coat.Belly);
        canvas.Save();
        // The rings are as wide as the whole box and would run out over the water without the
        // clip.
        canvas.ClipPath(body, antialias: true);
        // Each arc sweeps from 200 to 340 degrees, 70 to either side of the top, so it bows
        // upwards. The steps of 0.13 h from -0.35 h give 11 rings, the last at 0.95 h.
        for (var y = -h * 0.35f; y < h; y += h * 0.13f)
            canvas.DrawArc(SKRect.Create(-l, y, l * 2, h * 0.24f), 200, 140, false, edge);
        // The clip has to go before the eye is drawn, or it would bind that and whatever the
        // caller paints next.
        canvas.Restore();
        Eye(canvas, l * 0.12f, -h * 0.68f, l * 0.2f, edge);
    }

    public static void Jellyfish(SKCanvas canvas, float length, float height, FishCoat coat)
    {
        var (l, h) = (length / 2, height / 2);
        using var edge = Edge(length, coat);
        // The paint is made without a colour of its own, because each arm sets it before drawing.
        using (var arm = Line(length * 0.055f, default))
            for (var i = 0; i < 6; i++)
            {
                // The bell leads, the arms follow.
                var y = (i - 2.5f) * h * 0.3f;
                // Arms take the fin's and the belly's colour by turns, slightly transparent.
                arm.Color = (i % 2 == 0 ? coat.Fin : coat.Belly).WithAlpha(210);
                using var curve = Path(b =>
                {
                    b.MoveTo(l * 0.1f, y * 0.7f);
                    // The reach depends on i % 3, so the ends lie at -0.82 l, -0.90 l and -0.98 l
                    // and then start over, which keeps them from forming a straight edge. With y
                    // from -0.75 h to 0.75 h, they are spread over the height.
                    b.CubicTo(-l * 0.3f, y + h * 0.25f, -l * 0.55f, y - h * 0.25f, -l * (0.82f + i % 3 * 0.08f), y + h * 0.06f);
                });
                canvas.DrawPath(curve, arm);
            }

        using var bell = Path(b =>
        {
            // The first curve is the dome, which bulges to about 0.9 l. The other two are the wavy
            // hollow side on the left, mirrored about the middle at (0.12 l, 0).
            b.MoveTo(l * 0.02f, -h * 0.86f);
            b.CubicTo(l * 1.2f, -h * 0.8f, l * 1.2f, h * 0.8f, l * 0.02f, h * 0.86f);
            b.CubicTo(l * 0.2f, h * 0.4f, -l * 0.06f, h * 0.2f, l * 0.12f, 0);
            b.CubicTo(-l * 0.06f, -h * 0.2f, l * 0.2f, -h * 0.4f, l * 0.02f, -h * 0.86f);
            b.Close();
        });
        // The bell is not quite opaque, so the arms' roots beneath it shimmer through.
        FishPainter.Fill(canvas, bell, edge, coat.Back.Lighter(0.45f).WithAlpha(235), coat.Back.WithAlpha(235), coat.Belly.WithAlpha(235));
        canvas.Glow(SKRect.Create(l * 0.4f, -h * 0.6f, l * 0.4f, h * 0.5f), h * 0.2f, SKColors.White.WithAlpha(150), h * 0.1f);
        Eye(canvas, l * 0.56f, -h * 0.26f, h * 0.16f, edge);
        Eye(canvas, l * 0.56f, h * 0.22f, h * 0.16f, edge);
    }

    public static void Octopus(SKCanvas canvas, float length, float height, FishCoat coat)
    {
        var (l, h) = (length / 2, height / 2);
        using var edge = Edge(length, coat);
        // Both paints are shared by the seven arms. Their widths start at 0 and are set in the
        // loop before anything is drawn.
        using (var rim = Line(0, edge.Color))
        using (var arm = Line(0, default))
            for (var i = 0; i < 7; i++)
            {
                // Runs from -1 for the top arm through 0 to 1 for the lowest, in steps of a third.
                var side = (i - 3) / 3f;
                // The middle arm reaches furthest, to -0.98 l, the outer two only to -0.80 l.
                var end = new SKPoint(-l * (0.98f - MathF.Abs(side) * 0.18f), side * h * 0.98f);
                arm.Color = i % 2 == 0 ? coat.Back : coat.Back.Darker(0.85f);
                using var curve = Path(b =>
                {
                    b.MoveTo(l * 0.12f, side * h * 0.42f);
                    // The control points swing out to 1.3 and back to 0.35 of the arm's height,
                    // which gives the S shape. For the middle arm side is 0, so it stays straight.
                    b.CubicTo(-l * 0.3f, side * h * 1.3f, -l * 0.55f, side * h * 0.35f, end.X, end.Y);
                });
                (rim.StrokeWidth, arm.StrokeWidth) = (length * 0.105f, length * 0.08f);
                // The same curve is drawn twice, first wide in the edge colour, then narrower. At
                // a length of 200 the widths are 21 and 16, which leaves a rim of 2.5 on either
                // side.
                canvas.DrawPath(curve, rim);
                canvas.DrawPath(curve, arm);
                // The corner radius is half of the square's side, so this is a round dot centred
                // on the arm's tip.
                canvas.Fill(SKRect.Create(end.X - l * 0.04f, end.Y - l * 0.04f, l * 0.08f, l * 0.08f), l * 0.04f, coat.Belly);
            }

        // Painted after the arms, whose roots at 0.12 l disappear under it.
        using var head = Path(b =>
        {
            b.MoveTo(-l * 0.08f, -h * 0.62f);
            b.CubicTo(l * 0.3f, -h * 1.1f, l, -h * 0.8f, l * 0.98f, 0);
            b.CubicTo(l, h * 0.8f, l * 0.3f, h * 1.05f, -l * 0.08f, h * 0.6f);
            b.QuadTo(-l * 0.24f, 0, -l * 0.08f, -h * 0.62f);
            b.Close();
        });
        FishPainter.Fill(canvas, head, edge, coat.Back.Lighter(0.35f), coat.Back, coat.Back.Darker(0.75f));
        // The copy without bands serves this call only. The coat that was passed in keeps them.
        Skin(canvas, head, length, height, coat with { Bands = null });
        if (coat.Crown)
            Crown(canvas, l * 0.46f, -h * 0.76f, h * 0.52f);
        Eye(canvas, l * 0.34f, -h * 0.2f, h * 0.2f, edge);
        Eye(canvas, l * 0.36f, h * 0.32f, h * 0.17f, edge);
    }

    public static void Turtle(SKCanvas canvas, float length, float height, FishCoat coat)
    {
        var (l, h) = (length / 2, height / 2);
        using var edge = Edge(length, coat);
        // Place of each flipper in shares of l and h, then its turn in degrees. Upper and lower
        // ones are mirrored: y and turn change their sign together, and must go on doing so.
        foreach (
            var (x, y, turn) in (ReadOnlySpan<(float, float, float)>)
                [(0.34f, -0.66f, -38), (0.3f, 0.66f, 38), (-0.52f, -0.52f, 28), (-0.52f, 0.52f, -28)]
        )
        {
            // Moving and turning add up, so each flipper starts from the saved state.
            canvas.Save();
            canvas.Translate(x * l, y * h);
            canvas.RotateDegrees(turn);
            // Around the turning point the oval reaches 0.4 l backwards but only 0.32 l forwards,
            // so the flipper trails.
            Part(
                canvas,
                edge,
                b => b.AddOval(SKRect.Create(-l * 0.4f, -h * 0.2f, l * 0.72f, h * 0.42f)),
                coat.Belly.Lighter(0.1f),
                coat.Belly.Darker(0.7f)
            );
            canvas.Restore();
        }

        Part(
            canvas,
            edge,
            b =>
            {
                // The tail's root at -0.7 l lies under the shell, whose edge is at -0.76 l.
                b.MoveTo(-l * 0.7f, -h * 0.1f);
                b.LineTo(-l * 0.98f, 0);
                b.LineTo(-l * 0.7f, h * 0.1f);
                b.Close();
            },
            coat.Belly
        );
        // The head spans 0.46 l to 0.98 l. The shell, painted next, ends at 0.64 l and hides the
        // neck.
        Part(canvas, edge, b => b.AddOval(SKRect.Create(l * 0.46f, -h * 0.3f, l * 0.52f, h * 0.6f)), coat.Belly.Lighter(0.2f), coat.Belly);
        using var shell = Path(b => b.AddOval(SKRect.Create(-l * 0.76f, -h * 0.74f, l * 1.4f, h * 1.48f)));
        FishPainter.Fill(canvas, shell, edge, coat.Back.Lighter(0.4f), coat.Back, coat.Back.Darker(0.55f));
        canvas.Save();
        // The pattern of plates is larger than the shell, and the clip trims it to the rim. The
        // shine further down is held inside by it too.
        canvas.ClipPath(shell, antialias: true);
        using (var seam = Line(length * 0.024f, coat.Fin))
            for (var i = -2; i <= 2; i++)
            for (var row = -1; row <= 1; row++)
            {
                // Each row is shifted by half a step, 0.19 l, against the next, as in a honeycomb.
                // Plate 0 of row 0 sits at -0.06 l, the centre of the shell, and plate 0 of row 1
                // at (0.13 l, 0.56 h).
                var (x, y, size) = ((i + row * 0.5f) * l * 0.38f - l * 0.06f, row * h * 0.56f, l * 0.22f);
                using var plate = Path(b =>
                {
                    for (var corner = 0; corner < 6; corner++)
                    {
                        var (sin, cos) = MathF.SinCos(corner * MathF.Tau / 6);
                        // Corners lie 60 degrees apart, beginning on the right. Both directions
                        // are measured by l, with 1.5 stretching the plate vertically, so its
                        // shape does not follow the height.
                        if (corner == 0)
                            b.MoveTo(x + size * cos, y + size * sin * 1.5f);
                        else
                            b.LineTo(x + size * cos, y + size * sin * 1.5f);
                    }

                    b.Close();
                });
                canvas.DrawPath(plate, seam);
            }

        canvas.Glow(SKRect.Create(-l * 0.4f, -h * 0.6f, l * 0.7f, h * 0.34f), h * 0.16f, SKColors.White.WithAlpha(130), h * 0.09f);
        // Ends the clip before the crown and the eye, which lies outside the shell at 0.78 l.
        canvas.Restore();
        if (coat.Crown)
            Crown(canvas, -l * 0.06f, -h * 0.6f, h * 0.56f);
        Eye(canvas, l * 0.78f, -h * 0.08f, h * 0.12f, edge);
    }

    public static void Ray(SKCanvas canvas, float length, float height, FishCoat coat)
    {
        var (l, h) = (length / 2, height / 2);
        using var edge = Edge(length, coat);
        using (
            var tail = Path(b =>
            {
                // The tail begins at -0.3 l, inside the body, whose rear point is at -0.4 l and
                // which is painted over it.
                b.MoveTo(-l * 0.3f, 0);
                b.CubicTo(-l * 0.6f, h * 0.1f, -l * 0.8f, -h * 0.12f, -l, h * 0.06f);
            })
        )
        using (var line = Line(length * 0.026f, coat.Back.Darker(0.7f)))
            canvas.DrawPath(tail, line);
        using var body = Path(b =>
        {
            // Seen from above: nose, upper wing tip at -h, rear point, lower wing tip at h, and
            // back. The lower half repeats the upper one in reverse order with y negated, so a
            // change to one needs the same in the other.
            b.MoveTo(l * 0.92f, 0);
            b.CubicTo(l * 0.8f, -h * 0.4f, l * 0.3f, -h * 0.5f, l * 0.02f, -h);
            b.CubicTo(-l * 0.1f, -h * 0.6f, -l * 0.2f, -h * 0.3f, -l * 0.4f, 0);
            b.CubicTo(-l * 0.2f, h * 0.3f, -l * 0.1f, h * 0.6f, l * 0.02f, h);
            b.CubicTo(l * 0.3f, h * 0.5f, l * 0.8f, h * 0.4f, l * 0.92f, 0);
            b.Close();
        });
        // The list of colours reads the same from either end, with the lightest in the middle, to
        // match the mirrored outline.
        FishPainter.Fill(
            canvas,
            body,
            edge,
            coat.Back.Darker(0.7f),
            coat.Back,
            coat.Back.Lighter(0.25f),
            coat.Back,
            coat.Back.Darker(0.7f)
        );
        Skin(canvas, body, length, height, coat);
        foreach (var side in (float[])[-1, 1])
            Eye(canvas, l * 0.6f, side * h * 0.16f, h * 0.09f, edge);
    }

    public static void Shark(SKCanvas canvas, float length, float height, FishCoat coat)
    {
        var (l, h) = (length / 2, height / 2);
        using var edge = Edge(length, coat);
        Part(
            canvas,
            edge,
            b =>
            {
                // The upper lobe rises to -1.05 h while the lower one ends at 0.62 h, so the tail
                // is uneven.
                b.MoveTo(-l * 0.66f, 0);
                b.LineTo(-l, -h * 1.05f);
                b.QuadTo(-l * 0.82f, -h * 0.1f, -l * 0.94f, h * 0.62f);
                b.Close();
            },
            coat.Back,
            coat.Back.Darker(0.7f)
        );
        Part(
            canvas,
            edge,
            b =>
            {
                // The back fin's tip at -1.26 h goes beyond the given height. Its base is lower
                // than the line of the back, so the body hides the join.
                b.MoveTo(l * 0.2f, -h * 0.5f);
                b.QuadTo(-l * 0.06f, -h * 1.1f, -l * 0.16f, -h * 1.26f);
                b.QuadTo(-l * 0.12f, -h * 0.7f, -l * 0.2f, -h * 0.46f);
                b.Close();
            },
            coat.Back,
            coat.Back.Darker(0.75f)
        );
        using var body = Path(b =>
        {
            b.MoveTo(l, -h * 0.1f);
            b.CubicTo(l * 0.6f, -h * 0.85f, -l * 0.2f, -h * 0.75f, -l * 0.74f, -h * 0.1f);
            b.LineTo(-l * 0.74f, h * 0.1f);
            // From the belly the outline comes up to the lower jaw at (0.7 l, 0.3 h), cuts in to
            // the corner of the mouth at (0.52 l, 0.14 h) and goes out again along the upper jaw.
            // The teeth below depend on these points.
            b.CubicTo(-l * 0.2f, h * 0.8f, l * 0.4f, h * 0.78f, l * 0.7f, h * 0.3f);
            b.LineTo(l * 0.52f, h * 0.14f);
            b.LineTo(l * 0.96f, h * 0.06f);
            b.Close();
        });
        FishPainter.Fill(canvas, body, edge, coat.Back, coat.Back.Lighter(0.12f), coat.Belly, coat.Belly);
        Skin(canvas, body, length, height, coat with { Bands = null });
        Part(
            canvas,
            edge,
            b =>
            {
                // Unlike the back fin this one comes after the body, so it lies on the near side
                // of the animal.
                b.MoveTo(l * 0.24f, h * 0.36f);
                b.QuadTo(-l * 0.02f, h * 0.9f, -l * 0.2f, h * 1.1f);
                b.QuadTo(-l * 0.06f, h * 0.6f, l * 0.02f, h * 0.4f);
                b.Close();
            },
            coat.Back.Darker(0.85f),
            coat.Back.Darker(0.6f)
        );
        using (var tooth = new SKPaint { IsAntialias = true, Color = SKColors.White })
            for (var i = 0; i < 6; i++)
            {
                // Teeth start 0.07 l apart and are 0.06 l wide, which leaves small gaps from 0.56
                // l up to 0.97 l.
                var x = l * (0.56f + i * 0.07f);
                using var point = Path(b =>
                {
                    // Each tooth sits 0.012 h higher than the one before, from 0.13 h to 0.07 h,
                    // following the slope of the upper jaw.
                    b.MoveTo(x, h * 0.13f - i * h * 0.012f);
                    b.LineTo(x + l * 0.06f, h * 0.12f - i * h * 0.012f);
                    b.LineTo(x + l * 0.03f, h * 0.25f - i * h * 0.012f);
                    b.Close();
                });
                canvas.DrawPath(point, tooth);
            }

        for (var i = 0; i < 3; i++)
            using (
                var gill = Path(b =>
                {
                    // Three slits, 0.07 l apart from 0.34 l backwards, each bent towards the tail
                    // and stroked with the edge paint.
                    b.MoveTo(l * (0.34f - i * 0.07f), -h * 0.24f);
                    b.QuadTo(l * (0.28f - i * 0.07f), 0, l * (0.34f - i * 0.07f), h * 0.22f);
                })
            )
                canvas.DrawPath(gill, edge);
        if (coat.Crown)
            Crown(canvas, l * 0.36f, -h * 0.54f, h * 0.6f);
        Eye(canvas, l * 0.66f, -h * 0.24f, h * 0.13f, edge);
    }

    public static void Eel(SKCanvas canvas, float length, float height, FishCoat coat)
    {
        var (l, h) = (length / 2, height / 2);
        using var edge = Edge(length, coat);
        using var body = Path(b =>
        {
            // The upper side waves back to the tail's point at -l, and the lower side returns with
            // similar waves to the jaw at 0.94 l. The closing line is the blunt front of the head.
            b.MoveTo(l, -h * 0.2f);
            b.CubicTo(l * 0.5f, -h * 1.1f, l * 0.1f, -h * 0.1f, -l * 0.25f, -h * 0.4f);
            b.CubicTo(-l * 0.55f, -h * 0.75f, -l * 0.75f, h * 0.2f, -l, -h * 0.1f);
            b.CubicTo(-l * 0.75f, h * 0.7f, -l * 0.5f, h * 0.1f, -l * 0.25f, h * 0.45f);
            b.CubicTo(l * 0.1f, h * 0.95f, l * 0.5f, h * 0.6f, l * 0.94f, h * 0.5f);
            b.Close();
        });
        // The glow goes under the body, so that it shows as a halo round it and does not veil the
        // skin.
        canvas.Glow(SKRect.Create(-l * 0.9f, -h * 0.7f, l * 1.8f, h * 1.4f), h * 0.6f, coat.Fin.WithAlpha(130), h * 0.5f);
        FishPainter.Fill(canvas, body, edge, coat.Back.Lighter(0.3f), coat.Back, coat.Belly);
        using (var spark = Line(length * 0.018f, coat.Fin))
            for (var i = 0; i < 3; i++)
            {
                // The bolts stand at 0.42 l, 0 and -0.42 l.
                var x = l * (0.42f - i * 0.42f);
                using var bolt = Path(b =>
                {
                    // The zigzag is left open, since it is stroked: closing it would add a line
                    // from the foot back to the top.
                    b.MoveTo(x + l * 0.06f, -h * 0.46f);
                    b.LineTo(x - l * 0.02f, -h * 0.02f);
                    b.LineTo(x + l * 0.07f, -h * 0.02f);
                    b.LineTo(x - l * 0.02f, h * 0.42f);
                });
                canvas.DrawPath(bolt, spark);
            }

        Eye(canvas, l * 0.74f, -h * 0.12f, h * 0.24f, edge);
    }

    public static void Crab(SKCanvas canvas, float length, float height, FishCoat coat)
    {
        var (l, h) = (length / 2, height / 2);
        using var edge = Edge(length, coat);
        // Three legs on either side, at roots of -0.1 l, -0.3 l and -0.5 l. The feet are further
        // apart, at -0.2 l, -0.5 l and -0.8 l, so the legs fan out backwards.
        using (var leg = Line(length * 0.06f, coat.Back.Darker(0.7f)))
            foreach (var side in (float[])[-1, 1])
                for (var i = 0; i < 3; i++)
                    canvas.DrawLine(-l * 0.1f - i * l * 0.2f, side * h * 0.3f, -l * 0.2f - i * l * 0.3f, side * h * 0.94f, leg);
        foreach (var side in (float[])[-1, 1])
        {
            // The rectangle is given by its corner, so half of its height, 0.26 h, is subtracted
            // on both sides alike. Only the centre, at 0.62 h, changes its sign.
            Part(
                canvas,
                edge,
                b => b.AddOval(SKRect.Create(l * 0.46f, side * h * 0.62f - h * 0.26f, l * 0.44f, h * 0.52f)),
                coat.Back.Lighter(0.3f),
                coat.Back
            );
            Part(
                canvas,
                edge,
                b =>
                {
                    // A dark wedge from beyond the claw's end at 0.90 l inwards to 0.72 l makes
                    // the claw look open.
                    b.MoveTo(l * 0.98f, side * h * 0.62f);
                    b.LineTo(l * 0.72f, side * h * 0.54f);
                    b.LineTo(l * 0.72f, side * h * 0.72f);
                    b.Close();
                },
                Palette.Of(0x2A1010)
            );
        }

        // On its back it carries what goes off.
        using var body = Path(b => b.AddOval(SKRect.Create(-l * 0.66f, -h * 0.62f, l * 1.2f, h * 1.24f)));
        FishPainter.Fill(canvas, body, edge, coat.Back.Lighter(0.35f), coat.Back, coat.Back.Darker(0.6f));
        Part(
            canvas,
            edge,
            b => b.AddOval(SKRect.Create(-l * 0.46f, -h * 0.46f, l * 0.74f, h * 0.92f)),
            Palette.Of(0x6A7288),
            Palette.Of(0x2A2E40)
        );
        // Eight lights on the rim of the grey oval, whose centre is at -0.09 l and whose radii are
        // 0.37 l and 0.46 h. These numbers repeat that oval and must change with it. Light 0 is
        // centred on (0.28 l, 0).
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            canvas.Fill(
                SKRect.Create(-l * 0.09f + cos * l * 0.37f - l * 0.05f, sin * h * 0.46f - l * 0.05f, l * 0.1f, l * 0.1f),
                l * 0.05f,
                Palette.Of(0xFF5A3A)
            );
        }

        canvas.Glow(SKRect.Create(-l * 0.17f, -h * 0.14f, l * 0.18f, h * 0.28f), h * 0.1f, Palette.Of(0xFFD05A), 5);
        foreach (var side in (float[])[-1, 1])
            Eye(canvas, l * 0.56f, side * h * 0.2f, h * 0.15f, edge);
    }

    public static void Whale(SKCanvas canvas, float length, float height, FishCoat coat)
    {
        var (l, h) = (length / 2, height / 2);
        using var edge = Edge(length, coat);
        Part(
            canvas,
            edge,
            b =>
            {
                // The tail is lifted, with one tip at (-l, -0.82 h), the other at (-0.5 l, -0.74
                // h) and a notch between them at -0.74 l. Its root lies under the body.
                b.MoveTo(-l * 0.64f, h * 0.06f);
                b.CubicTo(-l * 0.8f, -h * 0.1f, -l * 0.82f, -h * 0.7f, -l, -h * 0.82f);
                b.QuadTo(-l * 0.78f, -h * 0.7f, -l * 0.74f, -h * 0.36f);
                b.QuadTo(-l * 0.62f, -h * 0.72f, -l * 0.5f, -h * 0.74f);
                b.QuadTo(-l * 0.62f, -h * 0.3f, -l * 0.52f, 0);
                b.Close();
            },
            coat.Back,
            coat.Back.Darker(0.7f)
        );
        using var body = Path(b =>
        {
            b.MoveTo(l * 0.98f, h * 0.16f);
            b.CubicTo(l * 0.95f, -h * 0.95f, l * 0.1f, -h * 1.02f, -l * 0.2f, -h * 0.6f);
            b.CubicTo(-l * 0.4f, -h * 0.35f, -l * 0.55f, -h * 0.2f, -l * 0.7f, -h * 0.14f);
            b.LineTo(-l * 0.64f, h * 0.14f);
            b.CubicTo(-l * 0.3f, h * 0.86f, l * 0.7f, h * 1.06f, l * 0.98f, h * 0.16f);
            b.Close();
        });
        FishPainter.Fill(canvas, body, edge, coat.Back.Lighter(0.25f), coat.Back, coat.Back, coat.Belly);
        canvas.Save();
        // The folds of the throat start at x = l, in front of the body, and are cut off at its
        // outline.
        canvas.ClipPath(body, antialias: true);
        using (var fold = Line(height * 0.018f, coat.Back.Darker(0.6f).WithAlpha(150)))
            for (var i = 0; i < 6; i++)
                using (
                    var line = Path(b =>
                    {
                        // Further folds lie lower, from 0.32 h to 0.87 h at the front, and their
                        // rear ends spread a little wider, from 0.3 h to 0.9 h.
                        b.MoveTo(l, h * (0.32f + i * 0.11f));
                        b.QuadTo(l * 0.3f, h * (0.5f + i * 0.12f), -l * 0.2f, h * (0.3f + i * 0.12f));
                    })
                )
                    canvas.DrawPath(line, fold);
        // Released here because the fin hangs to 1.04 h and would be cut at the belly.
        canvas.Restore();
        Skin(canvas, body, length, height, coat with { Bands = null });
        Part(
            canvas,
            edge,
            b =>
            {
                b.MoveTo(l * 0.3f, h * 0.36f);
                b.QuadTo(l * 0.06f, h * 1.04f, -l * 0.16f, h * 1.04f);
                b.QuadTo(-l * 0.02f, h * 0.6f, l * 0.04f, h * 0.4f);
                b.Close();
            },
            coat.Back.Lighter(0.1f),
            coat.Back.Darker(0.6f)
        );
        if (coat.Crown)
            Crown(canvas, l * 0.3f, -h * 0.8f, h * 0.5f);
        Eye(canvas, l * 0.62f, -h * 0.02f, h * 0.13f, edge);
    }

    public static void Angler(SKCanvas canvas, float length, float height, FishCoat coat)
    {
        var (l, h) = (length / 2, height / 2);
        using var edge = Edge(length, coat);
        Tail(canvas, edge, -l * 0.6f, l * 0.4f, h * 0.7f, coat);
        using (
            var rod = Path(b =>
            {
                // The rod starts below the line of the forehead, where the body hides it, and
                // arches forward to (0.9 l, -0.72 h).
                b.MoveTo(l * 0.2f, -h * 0.74f);
                b.CubicTo(l * 0.36f, -h * 1.3f, l * 0.86f, -h * 1.3f, l * 0.9f, -h * 0.72f);
            })
        )
        using (var line = Line(length * 0.016f, coat.Back.Lighter(0.2f)))
            canvas.DrawPath(rod, line);
        // The glow is centred near the rod's end, and the white dot goes on top of it, so the bulb
        // keeps a sharp core.
        canvas.Glow(SKRect.Create(l * 0.68f, -h * 0.94f, l * 0.44f, h * 0.52f), h * 0.26f, coat.Fin.WithAlpha(210), h * 0.13f);
        canvas.Fill(SKRect.Create(l * 0.84f, -h * 0.78f, l * 0.12f, l * 0.12f), l * 0.06f, SKColors.White);
        using var body = Path(b =>
        {
            b.MoveTo(l * 0.9f, -h * 0.2f);
            b.CubicTo(l * 0.6f, -h * 1.05f, -l * 0.2f, -h, -l * 0.7f, -h * 0.14f);
            b.LineTo(-l * 0.7f, h * 0.14f);
            // The lower jaw juts out to 0.98 l, past the upper lip at 0.9 l. The next two curves
            // cut the open mouth back to its corner at (0.28 l, 0.06 h).
            b.CubicTo(-l * 0.2f, h * 1.05f, l * 0.7f, h * 1.1f, l * 0.98f, h * 0.3f);
            b.QuadTo(l * 0.5f, h * 0.34f, l * 0.28f, h * 0.06f);
            b.QuadTo(l * 0.6f, h * 0.02f, l * 0.9f, -h * 0.2f);
            b.Close();
        });
        FishPainter.Fill(canvas, body, edge, coat.Back, coat.Back.Lighter(0.18f), coat.Belly);
        Skin(canvas, body, length, height, coat with { Bands = null });
        using (var tooth = new SKPaint { IsAntialias = true, Color = Palette.Of(0xF4FFE8) })
            for (var i = 0; i < 7; i++)
            {
                var share = i / 6f;
                // Two rows that part towards the front: the upper starts at 0.04 h and rises to
                // -0.16 h, the lower goes from 0.16 h to 0.30 h. The second value turns the point,
                // 1 for down and -1 for up. Teeth are 0.16 h long, so at the corner, where the
                // rows are 0.12 h apart, they overlap, and at the front 0.14 h stays open between
                // them.
                foreach (
                    var (y, turn) in (ReadOnlySpan<(float, float)>)[(h * (0.04f - share * 0.2f), 1), (h * (0.16f + share * 0.14f), -1)]
                )
                {
                    var x = l * (0.36f + share * 0.5f);
                    using var point = Path(b =>
                    {
                        b.MoveTo(x - l * 0.03f, y);
                        b.LineTo(x + l * 0.03f, y);
                        b.LineTo(x, y + turn * h * 0.16f);
                        b.Close();
                    });
                    canvas.DrawPath(point, tooth);
                }
            }

        Part(
            canvas,
            edge,
            b => b.AddOval(SKRect.Create(-l * 0.3f, h * 0.12f, l * 0.3f, h * 0.44f)),
            coat.Fin.Darker(0.8f),
            coat.Back.Darker(0.7f)
        );
        if (coat.Crown)
            Crown(canvas, -l * 0.06f, -h * 0.78f, h * 0.5f);
        Eye(canvas, l * 0.38f, -h * 0.36f, h * 0.17f, edge);
    }

    /// <summary>
    /// Draws a forked tail to the left of its root at x = from. The tips lie at from - reach, and
    /// high counts to either side, so the tail is twice that in height. For the puffer, -0.62 l and
    /// 0.36 l put the tips at -0.98 l. Call it before painting the body, which is to cover the
    /// root.
    /// </summary>
    static void Tail(SKCanvas canvas, SKPaint edge, float from, float reach, float high, FishCoat coat) =>
        Part(
            canvas,
            edge,
            b =>
            {
                b.MoveTo(from, 0);
                b.QuadTo(from - reach * 0.5f, -high * 0.3f, from - reach, -high);
                // The control point lies short of the tips, so the rear edge is drawn in to 0.85
                // of the reach.
                b.QuadTo(from - reach * 0.7f, 0, from - reach, high);
                b.QuadTo(from - reach * 0.5f, high * 0.3f, from, 0);
            },
            coat.Fin.Lighter(0.35f),
            coat.Fin,
            coat.Fin.Darker(0.7f)
        );
}
