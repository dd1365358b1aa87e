/*
 * Paints playing cards with Skia, in fixed coordinates on a field of 84 by 118. Face, Back and Cut
 * each give Look.Get a name and a painter for the sprite. A face is built from the bottom up: the
 * sheet, then marks or a court figure, then the corners. What appears at both ends of a card is
 * painted once, the canvas is turned by 180 degrees around the middle, and it is painted again.
 * Suits are outlines in a box about 20 high, which Mark scales to the size needed.
 */
using SkiaSharp;

namespace BetGameModule;

public enum Suit
{
    Spade,
    Heart,
    Diamond,
    Club,
}

/// <summary>Painted cards, with suits and figures.</summary>
public static class Cards
{
    /// <summary>
    /// Many coordinates below are plain numbers that fit only this size, with the middle at 42, 59.
    /// Another size means going through them all.
    /// </summary>
    public const float Wide = 84,
        High = 118;

    const float Round = 9;

    static readonly SKColor Red = Palette.Of(0xC8142C),
        Black = Palette.Of(0x1A1B2C),
        Paper = Palette.Of(0xFFFDF6);

    /// <summary>Where the marks of a number stand, in shares of the field between the corners.</summary>
    static readonly (float X, float Y)[][] Marks =
    [
        [(0.5f, 0.5f)],
        [(0.5f, 0), (0.5f, 1)],
        [(0.5f, 0), (0.5f, 0.5f), (0.5f, 1)],
        [(0, 0), (1, 0), (0, 1), (1, 1)],
        [(0, 0), (1, 0), (0.5f, 0.5f), (0, 1), (1, 1)],
        [(0, 0), (1, 0), (0, 0.5f), (1, 0.5f), (0, 1), (1, 1)],
        [(0, 0), (1, 0), (0.5f, 0.25f), (0, 0.5f), (1, 0.5f), (0, 1), (1, 1)],
        [(0, 0), (1, 0), (0.5f, 0.25f), (0, 0.5f), (1, 0.5f), (0.5f, 0.75f), (0, 1), (1, 1)],
        [(0, 0), (1, 0), (0, 0.33f), (1, 0.33f), (0.5f, 0.5f), (0, 0.67f), (1, 0.67f), (0, 1), (1, 1)],
        [(0, 0), (1, 0), (0.5f, 0.17f), (0, 0.33f), (1, 0.33f), (0, 0.67f), (1, 0.67f), (0.5f, 0.83f), (0, 1), (1, 1)],
    ];

    /// <param name="value">1 is the ace, 13 the king.</param>
    /// <param name="hasCorners">Without them one has to guess from the marks, as when a card is peeled.</param>
    public static Sprite Face(Suit suit, int value, bool hasCorners = true) =>
        Look.Get($"card {suit} {value} {hasCorners}", () => new Sprite(Wide, High, canvas =>
            {
                // The name given to Look.Get holds suit, value and hasCorners, which is all that
                // this painter depends on. Anything new that changes the picture belongs in the
                // name too.
                Sheet(canvas);
                var ink = suit is Suit.Heart or Suit.Diamond ? Red : Black;
                if (value > 10)
                    Figure(canvas, suit, value, ink);
                else if (value == 1)
                    Mark(canvas, suit, Wide / 2, High / 2, 46, ink);
                else
                {
                    // Only 2 to 10 may arrive here, as ace and figures are dealt with above. A
                    // value below 1 would reach outside the array and throw.
                    foreach (var (x, y) in Marks[value - 1])
                    {
                        canvas.Save();
                        // Turns shares into coordinates: x runs from 25 to 59 and y from 22 to 96,
                        // both around the card's middle. The upper single mark of a seven, at
                        // (0.5, 0.25), lands on 42, 40.5.
                        canvas.Translate(25 + x * 34, 22 + y * 74);
                        // Marks in the lower half stand on their heads. Those at exactly 0.5 stay
                        // upright.
                        if (y > 0.5f)
                            canvas.RotateDegrees(180);
                        Mark(canvas, suit, 0, 0, value > 8 ? 15 : 17, ink);
                        // Without this the shift and turn of one mark would carry over to the
                        // next.
                        canvas.Restore();
                    }
                }

                if (!hasCorners)
                    return;
                // The first pass paints the upper left corner, the second the same one at the
                // lower right. Two half turns make a full one, so the canvas ends as it began.
                for (var half = 0; half < 2; half++)
                {
                    Corner(canvas, suit, value, ink);
                    canvas.RotateDegrees(180, Wide / 2, High / 2);
                }
            }) { Margin = 8 });

    public static Sprite Back => Look.Get("card back", () => new Sprite(Wide, High, canvas =>
            {
                Sheet(canvas);
                var area = SKRect.Create(6, 6, Wide - 12, High - 12);
                canvas.FillDown(area, 6, Palette.Of(0xB0203E), Palette.Of(0x64102E));
                canvas.Save();
                // The lines below run far past the card and are cut off here. The clip is lifted
                // again before the gold edge is drawn, so the edge keeps its full width.
                canvas.ClipRect(area);
                using var line = new SKPaint
                {
                    IsAntialias = true,
                    Color = Palette.Gold.WithAlpha(120),
                    StrokeWidth = 1.2f,
                };
                // Each line moves 118 sideways over a height of 118, so one crosses the card only
                // if it starts between -118 and 84. Starts from -132 to 209, 11 apart, cover that
                // with some to spare, in both directions.
                for (var i = -12; i < 20; i++)
                {
                    canvas.DrawLine(i * 11, 0, i * 11 + High, High, line);
                    canvas.DrawLine(i * 11 + High, 0, i * 11, High, line);
                }

                canvas.Restore();
                canvas.GoldEdge(area, 6, 2);
                // A radius of half the side makes this square a disc around the card's middle.
                canvas.FillDown(SKRect.Create(Wide / 2 - 15, High / 2 - 15, 30, 30), 15, Palette.Gold, Palette.DeepGold);
                canvas.Star(Wide / 2, High / 2, 5, 11, 5, Palette.Of(0x7A1230));
            }) { Margin = 8 });

    /// <summary>Marks the place where a shoe was cut.</summary>
    public static Sprite Cut => Look.Get("cut card", () => new Sprite(Wide, High, canvas =>
            {
                canvas.Glow(SKRect.Create(2, 6, Wide - 4, High - 4), Round, SKColors.Black.WithAlpha(130), 4);
                canvas.FillDown(SKRect.Create(1, 1, Wide - 2, High - 2), Round, Palette.Of(0xFFE27A), Palette.Of(0xE8A018));
                canvas.Line(SKRect.Create(7, 7, Wide - 14, High - 14), 6, SKColors.White.WithAlpha(190), 2);
            }) { Margin = 8 });

    static void Sheet(SKCanvas canvas)
    {
        // The shadow goes first, so that the paper covers all but its rim. It reaches down to 120,
        // a little below the card.
        canvas.Glow(SKRect.Create(2, 6, Wide - 4, High - 4), Round, SKColors.Black.WithAlpha(130), 4);
        canvas.FillDown(SKRect.Create(1, 1, Wide - 2, High - 2), Round, Paper, Palette.Of(0xEDE9E0));
        canvas.Line(SKRect.Create(1, 1, Wide - 2, High - 2), Round, Palette.Of(0xB8B0A4), 1);
    }

    static void Corner(SKCanvas canvas, Suit suit, int value, SKColor ink)
    {
        // The ten has two digits, and a smaller font keeps it within the corner.
        using var font = new SKFont(Fonts.Face(FontRole.Display), value == 10 ? 19 : 22);
        using var paint = new SKPaint { IsAntialias = true, Color = ink };
        canvas.DrawText(
            value switch
            {
                1 => "A",
                11 => "J",
                12 => "Q",
                13 => "K",
                _ => $"{value}",
            },
            13,
            22,
            SKTextAlign.Center,
            font,
            paint
        );
        // Reaches from about 27 to 39, clear of the figure, whose baseline is at 22.
        Mark(canvas, suit, 13, 33, 12, ink);
    }

    /// <summary>A suit around its middle, as high as its size.</summary>
    public static void Mark(this SKCanvas canvas, Suit suit, float x, float y, float size, SKColor color)
    {
        canvas.Save();
        canvas.Translate(x, y);
        // The outlines are about 20 high around zero. A size of 46 scales them by 2.3, so the
        // diamond's tips at -10 and 10 move to -23 and 23.
        canvas.Scale(size / 20);
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        using var path = Outline(suit);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    /// <summary>
    /// The path is new at each call, and the caller has to dispose of it.
    /// </summary>
    static SKPath Outline(Suit suit)
    {
        using var builder = new SKPathBuilder();
        switch (suit)
        {
            case Suit.Heart:
                Heart(builder, 1, 0);
                break;
            case Suit.Spade:
                Heart(builder, -1, -1);
                Stem(builder);
                break;
            case Suit.Diamond:
                // 16 wide and 20 high, with sides that bend slightly inwards.
                builder.MoveTo(0, -10);
                builder.CubicTo(2, -6, 5, -2, 8, 0);
                builder.CubicTo(5, 2, 2, 6, 0, 10);
                builder.CubicTo(-2, 6, -5, 2, -8, 0);
                builder.CubicTo(-5, -2, -2, -6, 0, -10);
                break;
            default:
                builder.AddCircle(0, -5, 4.7f);
                builder.AddCircle(-4.9f, 2, 4.7f);
                builder.AddCircle(4.9f, 2, 4.7f);
                builder.AddRect(SKRect.Create(-2, -3, 4, 6));
                Stem(builder);
                break;
        }

        // Takes the path out of the builder, so it outlives the builder that is disposed of here.
        return builder.Detach();
    }

    /// <param name="up">-1 turns it over.</param>
    static void Heart(SKPathBuilder builder, float up, float lift)
    {
        // With up 1 and lift 0 the tip is at the bottom, at 9.5, and the notch at -4.6. The
        // spade's -1 and -1 put the tip at -10.5 and the notch at 3.6, so its stem, which begins
        // at 1, starts inside the body.
        builder.MoveTo(0, up * 9.5f + lift);
        builder.CubicTo(-3, up * 5 + lift, -9.5f, up * 1.5f + lift, -9.5f, up * -4 + lift);
        builder.CubicTo(-9.5f, up * -10.5f + lift, -1.5f, up * -10.5f + lift, 0, up * -4.6f + lift);
        builder.CubicTo(1.5f, up * -10.5f + lift, 9.5f, up * -10.5f + lift, 9.5f, up * -4 + lift);
        builder.CubicTo(9.5f, up * 1.5f + lift, 3, up * 5 + lift, 0, up * 9.5f + lift);
        builder.Close();
    }

    static void Stem(SKPathBuilder builder)
    {
        // Widens from 2 at the top to 9 at the foot, which stands on the lower end of the box.
        builder.MoveTo(-1, 1);
        builder.CubicTo(-1, 6, -2, 8.5f, -4.5f, 10);
        builder.LineTo(4.5f, 10);
        builder.CubicTo(2, 8.5f, 1, 6, 1, 1);
        builder.Close();
    }

    /// <summary>
    /// A knave with his feather, a queen with her flower, a king with his beard: each twice, head to head.
    /// </summary>
    static void Figure(SKCanvas canvas, Suit suit, int value, SKColor ink)
    {
        // Lies evenly around the card's middle, from 22 to 62 and from 12 to 106, so that a half
        // turn lays it onto itself.
        var field = SKRect.Create(22, 12, Wide - 44, High - 24);
        var (robe, trim) = suit switch
        {
            Suit.Heart => (Palette.Of(0xC8283C), Palette.Of(0x2E55B0)),
            Suit.Diamond => (Palette.Of(0xD8642A), Palette.Of(0x1E7A6A)),
            Suit.Spade => (Palette.Of(0x2C3C8C), Palette.Of(0xB4283C)),
            _ => (Palette.Of(0x1E7048), Palette.Of(0x6A2C86)),
        };
        canvas.Fill(field, 3, Palette.Of(0xFFF3D2));
        for (var half = 0; half < 2; half++)
        {
            canvas.Save();
            // Keeps the bust in the upper half, which ends at 59. The robe reaches down to 60 and
            // out to 20 and 66, so it is cut off cleanly and the two halves meet without a gap.
            canvas.ClipRect(SKRect.Create(field.Left, field.Top, field.Width, field.Height / 2));
            Bust(canvas, value, robe, trim);
            Mark(canvas, suit, 29, 21, 10, ink);
            canvas.Restore();
            // Has to follow Restore, which drops the clip but would also undo a turn made before
            // it.
            canvas.RotateDegrees(180, Wide / 2, High / 2);
        }

        // Drawn after both busts, to lie over their cut edges.
        canvas.Line(field, 3, ink.WithAlpha(190), 1.3f);
    }

    /// <summary>
    /// Paints from back to front, so the order of the calls decides what is seen. Everything is
    /// placed for the upper half; Figure turns the canvas for the lower one.
    /// </summary>
    static void Bust(SKCanvas canvas, int value, SKColor robe, SKColor trim)
    {
        var (skin, hair, gold) = (Palette.Of(0xF4CFA8), value == 12 ? Palette.Of(0xE0A83C) : Palette.Of(0x6A3E1E), Palette.Of(0xF0B424));
        Shape(canvas, robe, (20, 60), (25, 47), (36, 42), (50, 42), (60, 47), (66, 60));
        Shape(canvas, trim, (37, 42), (49, 42), (46, 60), (40, 60));
        Shape(canvas, gold, (41.5f, 42), (44.5f, 42), (43.6f, 60), (42.4f, 60));
        // The face, painted next, leaves 2.5 of the hair showing at each side. The queen's reaches
        // down to 46, below her chin at 43; the others' ends at 41.
        canvas.Fill(SKRect.Create(33, value == 12 ? 24 : 25, 20, value == 12 ? 22 : 16), 8, hair);
        canvas.Fill(SKRect.Create(35.5f, 26, 15, 17), 7, skin);
        if (value == 13)
            canvas.Fill(SKRect.Create(36, 36, 14, 10), 5, hair);
        foreach (var x in (float[])[40, 46])
            canvas.Fill(SKRect.Create(x - 0.9f, 32, 1.8f, 2.2f), 1, Black);
        // After the beard, which starts at 36 and would otherwise hide the mouth.
        canvas.Fill(SKRect.Create(41, 38.5f, 4, 1.4f), 0.7f, Palette.Of(0xC04040));
        if (value == 11)
        {
            Shape(canvas, trim, (32, 27), (35, 19), (52, 20), (54, 27));
            Shape(canvas, gold, (50, 21), (60, 13), (57, 22));
            // The knave wears a cap and feather, so he leaves before the crown.
            return;
        }

        // A crown; the queen's is lower and has pearls.
        var top = value == 13 ? 13.5f : 16;
        // The middle point is the highest, the outer ones are 2 lower and the dips 6 lower: 13.5,
        // 15.5 and 19.5 for the king, 16, 18 and 22 for the queen.
        Shape(canvas, gold, (34, 26), (33, top + 2), (38, top + 6), (43, top), (48, top + 6), (53, top + 2), (52, 26));
        foreach (var x in (float[])[33, 43, 53])
            canvas.Fill(SKRect.Create(x - 1.6f, (x == 43 ? top : top + 2) - 1.6f, 3.2f, 3.2f), 1.6f, value == 13 ? robe : SKColors.White);
    }

    /// <summary>
    /// Needs at least one point. The outline closes by itself, so the first point isn't repeated at
    /// the end.
    /// </summary>
    static void Shape(SKCanvas canvas, SKColor color, params (float X, float Y)[] points)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0].X, points[0].Y);
        foreach (var (x, y) in points.AsSpan(1))
            builder.LineTo(x, y);
        builder.Close();
        using var path = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawPath(path, paint);
    }
}
