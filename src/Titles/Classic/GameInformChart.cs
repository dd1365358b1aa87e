using SkiaSharp;

/// <summary>From a value on, so high.</summary>
public readonly record struct Win500MultiGateAndPos(double Gate, float Pos);

/// <summary>How high values stand on a chart: small differences are seen as well as large ones.</summary>
public sealed record GameInformScale(
    Win500MultiGateAndPos LowestYGateAndPos,
    Win500MultiGateAndPos HighestYGateAndPos,
    params Win500MultiGateAndPos[] Gates
)
{
    public float HeightOf(double value)
    {
        var place = Gates.TakeWhile(gate => gate.Gate <= value).Count() - 1;
        if (place <= 0)
            return Math.Max(LowestYGateAndPos.Pos, (float)value * Gates[0].Pos / (float)Gates[0].Gate);
        var (from, to) = (Gates[place], place + 1 < Gates.Length ? Gates[place + 1] : HighestYGateAndPos);
        return Math.Min(HighestYGateAndPos.Pos, from.Pos + (to.Pos - from.Pos) * (float)((value - from.Gate) / (to.Gate - from.Gate)));
    }
}

/// <summary>A chart whose newest value stands at the right, with lines across it at some heights.</summary>
public sealed class GameInformChart
{
    public const float Width = 730,
        Height = 250;

    readonly SceneObject _ground;
    readonly GameInformScale _scale;
    readonly float _step;

    /// <param name="step">The way from one value to the one before it.</param>
    public GameInformChart(SceneObject page, GameInformScale scale, float step, params ReadOnlySpan<(double Value, string Text)> marks)
    {
        (_scale, _step) = (scale, step);
        page.Child("Ground").At(0, -30, Width + 80, Height + 34).Draw(Look.Well);
        _ground = page.Child("Chart").At(28, -30, Width, Height);
        foreach (var (value, text) in marks)
        {
            var y = scale.HeightOf(value) - Height / 2;
            _ground.Child("Line").At(0, y, Width, 2).Draw(Look.BarTrough);
            _ground.Child("Mark").At(-Width / 2 - 32, y, 56, 22).Write(text, Styles.Small);
        }
    }

    /// <param name="values">The newest first.</param>
    /// <param name="step">Where this line has a step of its own.</param>
    public void Draw(IEnumerable<double> values, SKColor color, float width, float? step = null)
    {
        float[] heights = [.. values.Select(_scale.HeightOf)];
        if (heights.Length == 0)
            return;
        _ground
            .Child("Graph")
            .Fill()
            .Add(
                new Polyline
                {
                    Color = color,
                    Width = width,
                    Glow = width * 2,
                }
            )
            .Points =
        [
            new(1, heights[0] / Height),
            .. heights.Select((height, place) => new Vector2(1 - (step ?? _step) * (place + 1) / Width, height / Height)),
        ];
    }

    /// <summary>Writes a value where it stands.</summary>
    public void Label(int place, double value, string text) => At(place, value, 14).Write(text, Styles.Small.Colored(Palette.PaleGold));

    /// <summary>Marks the newest value.</summary>
    public void Point(double value) => At(-1, value, 0).Draw(Dot);

    SceneObject At(int place, double value, float above) =>
        _ground
            .Child("Point")
            .At(Width / 2 - _step * (place + 1), Math.Min(Height - 8, _scale.HeightOf(value) + above) - Height / 2, 60, 20);

    static Sprite Dot =>
        Look.Get("chart dot", static () => new Sprite(60, 20, static canvas => canvas.Ball(30, 10, 7, Palette.Of(0xFF4A4A))));
}
