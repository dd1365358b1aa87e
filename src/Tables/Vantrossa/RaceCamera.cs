namespace BetGameModule;

/// <summary>
/// Stands in the infield and goes along, so that horses are always seen from the side. Its shots slide into each other.
/// </summary>
public sealed class RaceCamera
{
    /// <param name="Until">Game seconds of the race.</param>
    /// <param name="Near">How far in front of the inner rail it stands, <paramref name="High"/> and
    /// <paramref name="Lean"/> how high, and how far ahead.</param>
    /// <param name="Place">Where in the picture it sees what runs level with it, from the left.</param>
    readonly record struct Shot(double Until, float Near, float High, float Lean, float Place);

    const float Slide = 1.3f,
        Follow = 3,
        Zoom = 900;

    /// <summary>From the saddle to the nose.</summary>
    const float Nose = 0.42f;

    /// <summary>
    /// Out of the gate it goes beside the leader's nose, and looks straight across the course: from anywhere else a horse at the inner
    /// rail would be seen in front of one that is ahead of it.
    /// </summary>
    static readonly Shot[] Shots =
    [
        new(0.01, 3.6f, 1.9f, 2.9f, 0.5f),
        new(2, 4.2f, 2, 1.2f, 0.55f),
        new(9, 3.8f, 1.6f, 0, 0.7f),
        new(15, 5, 2.7f, 0, 0.6f),
        new(22, 3.6f, 1.4f, 0, 0.72f),
        new(double.MaxValue, 3.4f, 1.8f, 0, 0.66f),
    ];

    Shot _now = Shots[0];
    float _ahead;

    /// <summary>How far along the course it looks.</summary>
    public float Along { get; private set; }

    public Vector3 Look { get; private set; }

    public void Reset() => (_now, _ahead) = (Shots[0], 0);

    /// <param name="first">Where the leader runs, before or behind the middle.</param>
    public void Step(double now, float first, float seconds)
    {
        var shot = Array.Find(Shots, shot => now <= shot.Until);
        if (now > Shots[0].Until)
            _ahead += (first + Nose - _ahead) * Share(Follow);
        var share = Share(Slide);
        _now = new(
            0,
            _now.Near + (shot.Near - _now.Near) * share,
            _now.High + (shot.High - _now.High) * share,
            _now.Lean + (shot.Lean - _now.Lean) * share,
            _now.Place + (shot.Place - _now.Place) * share
        );

        float Share(float speed) => 1 - MathF.Exp(-seconds * speed);
    }

    /// <param name="size">Of the picture.</param>
    public Camera At(float distance, Vector2 size)
    {
        Along = Course.Start + distance + _ahead;
        var (eye, target) = (Course.At(Along + _now.Lean, -_now.Near, _now.High), Course.At(Along + _now.Lean * 0.12f, 1.1f, 0.55f));
        Look = Vector3.Normalize((target - eye) with { Y = 0 });
        return new Camera(eye, target, Zoom, new(size.X * _now.Place, size.Y * 0.58f));
    }
}
