using SkiaSharp;

/// <param name="Accent">Of one and four pips.</param>
public sealed record DiceColors(SKColor Body, SKColor Edge, SKColor Pips, SKColor Accent);

/// <summary>How dice look, whether they fly, lie, or stand in a list.</summary>
public static class DiceLook
{
    /// <summary>Plain, red and golden ones.</summary>
    public static readonly DiceColors[] Colors =
    [
        new(new(252, 248, 238), new(222, 214, 200), new(30, 28, 40), new(205, 20, 30)),
        new(new(222, 26, 40), new(160, 12, 26), SKColors.White, new(255, 226, 120)),
        new(new(255, 204, 70), new(214, 142, 24), new(92, 30, 8), new(170, 14, 20)),
    ];

    const float Near = 0.21f,
        Far = 0.235f;

    static readonly SKPoint[][] Pips =
    [
        [new(0, 0)],
        [new(-Near, -Near), new(Near, Near)],
        [new(-Far, -Far), new(0, 0), new(Far, Far)],
        [new(-Near, -Near), new(Near, Near), new(-Near, Near), new(Near, -Near)],
        [new(-Far, -Far), new(Far, Far), new(-Far, Far), new(Far, -Far), new(0, 0)],
        [new(-Near, -0.25f), new(-Near, 0), new(-Near, 0.25f), new(Near, -0.25f), new(Near, 0), new(Near, 0.25f)],
    ];

    /// <summary>The faces of all dice from one to six pips: plain, red, then golden.</summary>
    public static readonly Sprite[] Faces =
    [
        .. Colors.SelectMany(static colors =>
            Enumerable
                .Range(1, 6)
                .Select(pips => new Sprite(48, 48, canvas =>
                {
                    canvas.Glow(SKRect.Create(3, 5, 42, 42), 10, SKColors.Black.WithAlpha(150), 2.5f);
                    canvas.FillDown(SKRect.Create(3, 3, 42, 42), 10, colors.Edge, colors.Edge.Darker(0.8f));
                    using var paint = new SKPaint { IsAntialias = true };
                    canvas.Translate(24, 23);
                    canvas.Scale(44);
                    PaintSide(canvas, paint, pips, colors, 1);
                }) { Margin = 4 })
        ),
    ];

    /// <summary>Of the round of a throw; none for dice that are no dice.</summary>
    public static Sprite? FaceOf(int pips, int multi) =>
        pips is >= 1 and <= 6 && multi is >= 1 and <= 3 ? Faces[(multi - 1) * 6 + pips - 1] : null;

    /// <summary>One side of a die of size 1, around its middle.</summary>
    /// <param name="light">1 where it is fully lit; above, it shines.</param>
    public static void PaintSide(SKCanvas canvas, SKPaint paint, int pips, DiceColors colors, float light)
    {
        paint.Color = Lit(colors.Body, light);
        canvas.DrawRoundRect(new SKRect(-0.445f, -0.445f, 0.445f, 0.445f), 0.16f, 0.16f, paint);
        var size = pips == 1 ? 0.15f : 0.094f;
        foreach (var pip in Pips[pips - 1])
        {
            paint.Color = Lit(colors.Body, light * 0.74f);
            canvas.DrawCircle(pip.X, pip.Y + 0.008f, size * 1.14f, paint);
            paint.Color = Lit(pips is 1 or 4 ? colors.Accent : colors.Pips, Math.Min(1, light));
            canvas.DrawCircle(pip, size, paint);
        }
    }

    static SKColor Lit(SKColor color, float light) => light <= 1 ? color.Darker(light) : color.Lighter(light - 1);
}
