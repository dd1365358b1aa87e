using SkiaSharp;

namespace BetGameModule;

/// <summary>The race as one sees it: six horses on a real course, followed by a camera.</summary>
public sealed class RaceView : Visual, IFrame
{
    /// <summary>Lanes are drawn wider than they are, else the horses would hide each other.</summary>
    public const float Apart = 1.42f,
        Inner = 0.25f;

    const float BackHigh = 0.6f;

    static readonly SKPath ArrowShape = Downward();

    /// <summary>With the horses' numbers as they are seen, the first one first. The list is the same one every time.</summary>
    public readonly IntArrEvent OnOrder = new();

    readonly SKPaint _fill = new() { IsAntialias = true };
    readonly HorsePainter _painter = new();
    readonly RaceScenery _scenery = new();
    readonly RaceCamera _camera = new();
    readonly int[] _order = [1, 2, 3, 4, 5, 6],
        _lanes = [0, 1, 2, 3, 4, 5];
    HorseLook[] _looks = [];
    float _sun,
        _flash;

    public required HorseGroup Field { get; init; }

    public required RaceWay Way { get; init; }

    public required StateMachine Gate { get; init; }

    /// <summary>Where a horse is seen, before or behind the middle of the field.</summary>
    public float AheadOf(int horse) => _looks[horse - 1].Ahead;

    /// <summary>An arrow goes along over the horses that the player has bet on.</summary>
    public HashSet<int> Backed { get; set; } = [];

    /// <summary>Only the empty course, for who has come too late and doesn't know yet who runs.</summary>
    public bool IsEmpty { get; set; }

    public void Reset()
    {
        foreach (var look in _looks)
            look.Reset();
        Array.Sort(_order);
        (_sun, _flash) = (0, 0);
        _camera.Reset();
    }

    /// <summary>The low sun dazzles for a moment.</summary>
    public void Dazzle() => _sun = 1;

    /// <summary>The photograph at the line.</summary>
    public void Flash() => _flash = 1;

    public void EachFrame()
    {
        Advance((float)Clock.Delta);
        var real = (float)Clock.RealDelta;
        _sun = MathF.Max(0, _sun - real / 2.5f);
        _flash = MathF.Max(0, _flash - real / 0.6f);
        Sort(_order, 1, static look => -look.Ahead);
        Sort(_lanes, 0, static look => -look.Out);
        OnOrder.Raise(_order);
    }

    /// <summary>The horses as they are seen follow the field, and the camera follows them.</summary>
    public void Advance(float seconds)
    {
        if (_looks.Length == 0)
        {
            _looks = Array.ConvertAll(Field.players, static horse => new HorseLook(horse));
            Reset();
        }

        var first = float.MinValue;
        foreach (var look in _looks)
        {
            look.Step(Way, seconds);
            first = MathF.Max(first, look.Ahead);
        }

        _camera.Step(Way.Now, first, seconds);
    }

    public override void Draw(SKCanvas canvas, float alpha)
    {
        if (_looks.Length == 0)
            return;
        var (box, now) = (Bounds, (float)Clock.Now);
        canvas.Save();
        canvas.ClipRect(box);
        canvas.Translate(box.Left, box.Top);
        var camera = _camera.At(Way.Distance, new(box.Width, box.Height));
        _scenery.Sun = _sun;
        _scenery.DrawFar(canvas, camera, _camera, new(box.Width, box.Height), now);
        var open = Gate.Enabled ? MathF.Min(1, Gate.State().NormalizedTime) : 0;
        _scenery.DrawStall(canvas, camera, 6, open);
        if (!IsEmpty)
            foreach (var lane in _lanes)
            {
                Horse(canvas, camera, _looks[lane]);
                _scenery.DrawStall(canvas, camera, lane, open);
            }

        _scenery.DrawNear(canvas, camera);
        if (_flash > 0)
        {
            _fill.Color = SKColors.White.WithAlpha((byte)(130 * _flash * _flash));
            canvas.DrawRect(0, 0, box.Width, box.Height, _fill);
        }

        canvas.Restore();
    }

    void Horse(SKCanvas canvas, in Camera camera, HorseLook look)
    {
        var along = Course.Start + Way.Distance + look.Ahead;
        var (at, scale) = camera.See(Course.At(along, look.Out * Apart + Inner));
        var right = Vector3.Normalize(Vector3.Cross(_camera.Look, Vector3.UnitY));
        var (size, turn, pose) = (scale * BackHigh, MathF.Max(.72f, Vector3.Dot(Course.Ahead(along), right)), look.Pose);
        // The sun stands behind the camera's left shoulder.
        _fill.Color = new SKColor(58, 34, 20, 84);
        canvas.DrawOval(at.X + size * .16f, at.Y + size * .02f, size * .78f, size * .08f, _fill);
        if (Field.players[look.Number - 1].RaisesDust)
            Dust(canvas, at, size, pose);
        canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.Scale(size * turn, size);
        _painter.Draw(canvas, look.Number, pose);
        canvas.Restore();
        if (Backed.Contains(look.Number))
            Arrow(
                canvas,
                new(at.X + size * .2f, at.Y - size * (1.95f + .07f * MathF.Sin((float)Clock.Real * 5))),
                size * .17f,
                look.Number
            );
    }

    void Arrow(SKCanvas canvas, Vector2 tip, float size, int horse)
    {
        canvas.Save();
        canvas.Translate(tip.X, tip.Y);
        foreach (var (scale, color) in (ReadOnlySpan<(float, SKColor)>)[(size * 1.3f, Palette.Ink), (size, HorsePainter.Silks[horse - 1])])
        {
            canvas.Save();
            canvas.Translate(0, -size * .35f);
            canvas.Scale(scale);
            _fill.Color = color;
            canvas.DrawPath(ArrowShape, _fill);
            canvas.Restore();
        }

        canvas.Restore();
    }

    void Dust(SKCanvas canvas, Vector2 at, float size, in HorsePose pose)
    {
        for (var i = 0; i < 10; i++)
        {
            var age = (pose.Phase * 1.6f + i / 10f) % 1;
            var reach = size * (.05f + age * .22f);
            _fill.Color = new SKColor(222, 184, 134, (byte)((1 - age) * 90 * MathF.Min(1, pose.Effort)));
            canvas.DrawCircle(at.X - size * (.35f + age * 1.3f) + i % 3 * size * .1f, at.Y - reach * .7f - size * age * .14f, reach, _fill);
        }
    }

    /// <summary>Few enough to sort by hand, every frame and without garbage.</summary>
    void Sort(int[] list, int lowest, Func<HorseLook, float> by)
    {
        for (var i = 1; i < list.Length; i++)
        for (var place = i; place > 0 && by(_looks[list[place] - lowest]) < by(_looks[list[place - 1] - lowest]); place--)
            (list[place], list[place - 1]) = (list[place - 1], list[place]);
    }

    static SKPath Downward()
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([new(-1, -.8f), new(1, -.8f), new(0, .8f)], true);
        return builder.Detach();
    }
}
