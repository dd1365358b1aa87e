namespace BetGameModule;

/// <summary>
/// Stands in the infield and goes along, so that horses are always seen from the side. Its shots slide into each other.
/// </summary>
sealed class RaceCamera
{
    /// <param name="Until">Game seconds of the race.</param>
    /// <param name="Near">How far in front of the inner rail it stands, <paramref name="High"/> and
    /// <paramref name="Lean"/> how high, and how far ahead.</param>
    readonly record struct Shot(double Until, float Near, float High, float Lean);

    const float Slide = 1.3f,
        Zoom = 900;

    static readonly Shot[] Shots =
    [
        new(0.01, 3.6f, 1.9f, 2.9f),
        new(3, 4.2f, 2, 2.8f),
        new(9, 3.8f, 1.6f, -1.2f),
        new(15, 5, 2.7f, -0.6f),
        new(22, 3.6f, 1.4f, 1.6f),
        new(double.MaxValue, 3.4f, 1.8f, 0.9f),
    ];

    float _ahead,
        _near,
        _high,
        _lean;

    /// <summary>How far along the course it looks.</summary>
    public float Along { get; private set; }

    public Vector3 Look { get; private set; }

    public void Reset()
    {
        (_ahead, _near, _high, _lean) = (0, Shots[0].Near, Shots[0].High, Shots[0].Lean);
    }

    /// <param name="first">Where the leader runs, and <paramref name="last"/> the last, before or behind the middle.</param>
    public void Step(double now, float first, float last, float seconds)
    {
        var (middle, shot) = ((first + last) / 2, Shots[^1]);
        for (var i = Shots.Length - 1; i >= 0 && now <= Shots[i].Until; i--)
            shot = Shots[i];
        // At first the whole field, later the fight at its head.
        var wanted = middle + (first - middle) * Math.Clamp((float)(now - 15) / 8, 0.2f, 0.75f);
        var share = 1 - MathF.Exp(-seconds * Slide);
        _ahead += (wanted - _ahead) * share;
        _near += (shot.Near - _near) * share;
        _high += (shot.High - _high) * share;
        _lean += (shot.Lean - _lean) * share;
    }

    /// <param name="size">Of the picture.</param>
    public Camera At(float distance, Vector2 size)
    {
        Along = Course.Start + distance + _ahead;
        var (eye, target) = (Course.At(Along + _lean, -_near, _high), Course.At(Along + _lean * 0.12f, 1.1f, 0.55f));
        Look = Vector3.Normalize((target - eye) with { Y = 0 });
        return new Camera(eye, target, Zoom, new(size.X / 2, size.Y * 0.58f));
    }
}
