/*
 * Draws betting chips in code: seen from above for choosing, tilted and stacked for the cloth,
 * with a plate for an amount and a mark for a seat. A kind is the index of a value in a table's
 * list, and ColorOf gives it the same colour in each drawing. Sprites are asked of Look.Get by a
 * text key, which has to name whatever the drawing depends on. Stack first breaks an amount into
 * kinds, then has Disc paint them from the foot upwards.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>Chips, alone and in stacks. Each value of a table has its colour.</summary>
public static class Chips
{
    public const float Size = 66,
        Across = 34;

    /// <summary>
    /// Flat squashes a lying chip to an oval of 34 by 21.08; each chip makes its stack higher by
    /// Thick.
    /// </summary>
    const float Thick = 4.4f,
        Flat = 0.62f;

    /// <summary>How far below its upper edge the middle of a stack's top lies.</summary>
    public const float Face = Across * Flat / 2;

    /// <summary>
    /// A stack stops at so many chips, and the rest of the amount isn't drawn.
    /// </summary>
    const int Most = 7;

    static readonly uint[] Colors = [0x3F6FE0, 0x2E9E4F, 0xD8323E, 0x7A3BC8, 0x20202E, 0xD89A1E];

    public static int Kinds => Colors.Length;

    /// <summary>
    /// Kinds beyond the last colour start over, so 6 looks like 0. A negative kind would be out of
    /// range.
    /// </summary>
    public static SKColor ColorOf(int kind) => Palette.Of(Colors[kind % Colors.Length]);

    /// <summary>One of a row to choose from; the light is for the chosen one.</summary>
    public static (SceneObject Item, SceneObject Light, Label Text) Choice(SceneObject row, int kind, float x)
    {
        var item = row.Child($"Chip {kind}").At(x, 0, Size, Size);
        // Wider than the chip's 66, so it shows around it. It starts inactive, and the caller
        // switches it through the returned Light.
        var light = item.Child("Light").At(0, 0, 116, 116).Draw(Look.Light);
        (light.IsLight, light.Color, light.Owner.Active) = (true, Palette.Of(0xFFB52E), false);
        item.Child("Chip").Fill().Draw(Top(kind));
        return (item, light.Owner, item.Child("Text").Fill(15, 0, 15, 0).Write("", Styles.Text.Sized(17).Colored(Palette.Ink)));
    }

    /// <summary>One to choose, seen from above.</summary>
    /// <param name="seat">Where everybody plays with his own colour; what a chip is worth is told by the ring in it then.</param>
    public static Sprite Top(int kind, SKColor? seat = null) => Look.Get($"chip {kind} {seat}", () => new Sprite(Size, Size, canvas =>
            {
                var color = seat ?? ColorOf(kind);
                // The shadow reaches down to 68, past the sprite's 66, which is what the margin is
                // for.
                canvas.Glow(SKRect.Create(3, 8, 60, 60), 30, SKColors.Black.WithAlpha(160), 4);
                canvas.FillDown(SKRect.Create(2, 2, 62, 62), 31, color.Lighter(0.3f), color, color.Darker(0.6f));
                using var white = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 8.5f,
                    Color = Palette.Of(0xFBF8F0),
                };
                // Eight stripes of 18 degrees, each centred on a multiple of 45: the first runs
                // from -9 to 9.
                for (var i = 0; i < 8; i++)
                    canvas.DrawArc(SKRect.Create(6.5f, 6.5f, 53, 53), i * 45 - 9, 18, false, white);
                canvas.Line(SKRect.Create(11.5f, 11.5f, 43, 43), 22, SKColors.Black.WithAlpha(90), 1.2f);
                canvas.FillDown(SKRect.Create(13, 13, 40, 40), 20, SKColors.White, Palette.Of(0xE2E0EA));
                // Keeps the colour of the kind even where a seat colours the rest, and is broader
                // then, as it alone tells the worth.
                canvas.Line(SKRect.Create(15.5f, 15.5f, 35, 35), 18, ColorOf(kind).WithAlpha(190), seat is null ? 1.6f : 3);
                canvas.Shine(SKRect.Create(4, 2, 58, 60), 5, 32);
            }) { Margin = 9 });

    /// <summary>An amount as it lies on the cloth: the fewest chips for it, the largest below.</summary>
    public static Sprite Stack(double amount, double[] values)
    {
        var kinds = new List<int>();
        // Values have to rise, as the last is tried first: 67 from [1, 5, 10, 50] gives kinds 3,
        // 2, 1, 0, 0. A value of zero is passed over, or the inner loop would add it until the
        // stack is full.
        for (var kind = values.Length - 1; kind >= 0; kind--)
        for (; amount >= values[kind] && values[kind] > 0 && kinds.Count < Most; amount -= values[kind])
            kinds.Add(kind);
        // An amount below the smallest value still shows one chip.
        if (kinds.Count == 0)
            kinds.Add(0);
        // The key holds the chips and not the amount, so amounts that come to the same chips share
        // a key.
        return Look.Get($"chips {string.Join(' ', kinds)}", () => new Sprite(Across, Across * Flat + kinds.Count * Thick, canvas =>
            {
                var foot = Across * Flat + kinds.Count * Thick;
                canvas.Glow(
                    SKRect.Create(1, foot - Across * Flat + 3, Across, Across * Flat),
                    Across / 2,
                    SKColors.Black.WithAlpha(170),
                    3
                );
                // The first chip lies lowest and the last one's top is at 0. Painting upwards lets
                // each chip cover the one below.
                foreach (var (place, kind) in kinds.Index())
                    Disc(canvas, foot - Across * Flat - (place + 1) * Thick, ColorOf(kind));
            }) { Margin = 5 });
    }

    /// <summary>What an amount is written on: its edge has the colour of the largest chip in it.</summary>
    public static Sprite Plate(int kind) => Look.Get($"chip plate {kind}", () => new Sprite(54, 19, canvas =>
            {
                canvas.Fill(SKRect.Create(0, 0, 54, 19), 9.5f, Palette.Of(0x0C0A16).WithAlpha(215));
                // Inset by half its width, which keeps a centred stroke inside the plate.
                canvas.Line(SKRect.Create(0.8f, 0.8f, 52.4f, 17.4f), 8.7f, ColorOf(kind).Lighter(0.25f), 1.6f);
            }));

    /// <summary>The middle of a player's chips has the colour of his seat.</summary>
    public static Sprite Mark(SKColor color) =>
        Look.Get($"chip mark {color}", () => new Sprite(Across * 0.46f, Across * 0.46f * Flat, canvas =>
            {
                using var paint = new SKPaint { IsAntialias = true, Color = color };
                canvas.DrawOval(SKRect.Create(0.5f, 0.5f, Across * 0.46f - 1, Across * 0.46f * Flat - 1), paint);
            }));

    static void Disc(SKCanvas canvas, float top, SKColor color)
    {
        var high = Across * Flat;
        using var side = new SKPaint { IsAntialias = true, Color = color.Darker(0.62f) };
        canvas.DrawOval(SKRect.Create(0, top + Thick, Across, high), side);
        // Fills the side between the widest lines of the lower oval and the face.
        canvas.DrawRect(0, top + high / 2, Across, Thick, side);
        using var white = new SKPaint { IsAntialias = true, Color = Palette.Of(0xF4F0E6) };
        // The middle stripe sits lower because the oval's edge curves down there; the face,
        // painted later, covers what reaches above the edge.
        foreach (var x in (float[])[3.5f, 14, 24.5f])
            canvas.DrawRect(x, top + high * (x == 14 ? 0.97f : 0.86f), 6, Thick, white);
        using var paint = new SKPaint { IsAntialias = true };
        using (
            var shader = SKShader.CreateLinearGradient(
                new SKPoint(0, top),
                new SKPoint(0, top + high),
                [color.Lighter(0.35f), color],
                SKShaderTileMode.Clamp
            )
        )
        {
            paint.Shader = shader;
            canvas.DrawOval(SKRect.Create(0, top, Across, high), paint);
        }

        using var ring = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 2.6f,
            Color = Palette.Of(0xFBF8F0),
        };
        for (var i = 0; i < 6; i++)
            canvas.DrawArc(SKRect.Create(1.8f, top + 1.5f, Across - 3.6f, high - 3), i * 60 - 12, 24, false, ring);
        using var middle = new SKPaint { IsAntialias = true, Color = Palette.Of(0xF6F2EA) };
        canvas.DrawOval(SKRect.Create(Across * 0.25f, top + high * 0.25f, Across / 2, high / 2), middle);
    }
}
