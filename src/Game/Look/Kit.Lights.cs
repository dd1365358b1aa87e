using SkiaSharp;

/// <summary>Lights that keep a scene awake while nobody does anything.</summary>
public static partial class Kit
{
    /// <summary>Now and then a light runs over what is below.</summary>
    public static void Glint(this SceneObject item, Vector2 size, float rounding)
    {
        item.Add(new Group { Clips = true, Rounding = rounding });
        var band = item.Child("Band").At(0, 0, size.X, size.Y);
        band.Draw(Look.Band(size.X, size.Y)).IsLight = true;
        band.Add(new StateMachine { Controller = Running(size.X * 2) });
    }

    /// <summary>Lamps in a row that light up in turn.</summary>
    public static SceneObject RunningLamps(this SceneObject parent, float x, float y)
    {
        var item = parent.Child("Lamps").At(x, y);
        item.Draw(Look.LampRow(0));
        item.Add(new StateMachine { Controller = Chasing });
        return item;
    }

    static readonly Controller Chasing = new Controller().State(
        "Chase",
        new Clip(1.2f, loops: true).Move(Motions.Frames(Look.LampRow(0), Look.LampRow(1), Look.LampRow(2)), length: 1.2f)
    );

    static Controller Running(float way) =>
        new Controller().State("Run", new Clip(7, loops: true).Move(Motions.Slide(-way, 0, way, 0), length: 1.6f));
}

public static partial class Look
{
    const float LampStep = 34;

    /// <summary>A slanting band of light.</summary>
    public static Sprite Band(float width, float height) => Get($"band {width} {height}", () => new Sprite(width, height, canvas =>
            {
                // Its foot stands at the left edge, so that nothing of it is cut off.
                var lean = height * 0.35f;
                canvas.Skew(-0.35f, 0);
                using var shader = SKShader.CreateLinearGradient(
                    new SKPoint(lean, 0),
                    new SKPoint(lean + width * 0.4f, 0),
                    [SKColors.Transparent, SKColors.White.WithAlpha(60), SKColors.Transparent],
                    SKShaderTileMode.Clamp
                );
                using var paint = new SKPaint { Shader = shader, IsDither = true };
                canvas.DrawRect(0, 0, width * 2, height, paint);
            }));

    public const float EndShadeWidth = 70;

    /// <summary>Darkness at the left end of a row.</summary>
    public static Sprite EndShade => Get("end shade", static () => new Sprite(EndShadeWidth, 16, static canvas =>
            {
                using var shader = SKShader.CreateLinearGradient(
                    default,
                    new SKPoint(EndShadeWidth, 0),
                    [SKColors.Black.WithAlpha(150), SKColors.Black.WithAlpha(0)],
                    SKShaderTileMode.Clamp
                );
                using var paint = new SKPaint { Shader = shader, IsDither = true };
                canvas.DrawRect(0, 0, EndShadeWidth, 16, paint);
            }));

    /// <param name="lit">Which of every three lamps shines.</param>
    public static Sprite LampRow(int lit) => Get($"lamp row {lit}", () => new Sprite(72 * LampStep, 24, canvas =>
            {
                using var paint = new SKPaint();
                for (var i = 0; i < 72; i++)
                    Lamp(i % 3 == lit).Draw(canvas, SKRect.Create(i * LampStep + 8, 3, 18, 18), paint);
            }));
}
