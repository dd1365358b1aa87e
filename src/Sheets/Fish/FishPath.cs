using System.Numerics;

namespace Zelk.Sheets;

/// <summary>
/// A way through the sea for a group: each fish follows the one before it by some seconds, or swims beside the way. The
/// game moves its fish by it, and the server knows by it where they are.
/// </summary>
public sealed class FishPath
{
    const int Steps = 160,
        Fineness = 40;

    readonly Vector2[] _places = new Vector2[Steps + 1];
    readonly float _speed,
        _length;

    /// <param name="key">The name under which the server sends it.</param>
    /// <param name="speed">Design units a second.</param>
    /// <param name="actors">How many fish at most.</param>
    /// <param name="lag">Seconds between one fish and the next.</param>
    /// <param name="spread">How far beside the way the fish of a shoal swim.</param>
    /// <param name="points">What the way leads through.</param>
    public FishPath(string key, float speed, int actors, float lag, float spread, params (float X, float Y)[] points)
    {
        (Key, Actors, Lag, Spread, _speed) = (key, actors, lag, spread, speed);
        var fine = new List<Vector2>();
        for (var i = 0; i < points.Length - 1; i++)
        for (var step = 0; step < Fineness; step++)
            fine.Add(Between(At(i - 1), At(i), At(i + 1), At(i + 2), step / (float)Fineness));
        fine.Add(At(points.Length - 1));
        for (var i = 1; i < fine.Count; i++)
            _length += Vector2.Distance(fine[i - 1], fine[i]);

        // Evenly spaced, so that fish swim at an even pace.
        var (at, gone) = (1, 0f);
        for (var i = 0; i <= Steps; i++)
        {
            var wanted = _length * i / Steps;
            while (at < fine.Count - 1 && gone + Vector2.Distance(fine[at - 1], fine[at]) < wanted)
                gone += Vector2.Distance(fine[at - 1], fine[at++]);
            var part = Vector2.Distance(fine[at - 1], fine[at]);
            _places[i] = Vector2.Lerp(fine[at - 1], fine[at], part > 0 ? Math.Clamp((wanted - gone) / part, 0, 1) : 0);
        }

        Vector2 At(int n)
        {
            var (x, y) = points[Math.Clamp(n, 0, points.Length - 1)];
            return new(x, y);
        }
    }

    public string Key { get; }

    public int Actors { get; }

    public float Lag { get; }

    public float Spread { get; }

    /// <summary>From one fish to the next.</summary>
    public float Room =>
        Actors == 1 ? float.PositiveInfinity
        : Spread > 0 ? Spread * 1.7f
        : _speed * Lag;

    /// <summary>Until the last fish has left.</summary>
    public double Seconds => _length / _speed + Lag * (Actors - 1);

    /// <summary>Where a fish is, counted from 1, and where it looks, as a direction.</summary>
    public (Vector2 Place, Vector2 Way) At(int order, double time)
    {
        var share = Math.Clamp((float)(time - Lag * (order - 1)) * _speed / _length, 0, 1) * Steps;
        var i = Math.Min((int)share, Steps - 1);
        var way = _places[i + 1] - _places[i];
        var (sin, cos) = MathF.SinCos(order * 2.4f);
        // Beside the way, and a little to and fro.
        var beside =
            new Vector2(cos, sin) * Spread * MathF.Sqrt(order - 1) + new Vector2(0, Spread * 0.12f * MathF.Sin((float)time * 1.3f + order));
        return (_places[i] + way * (share - i) + beside, way);
    }

    static Vector2 Between(Vector2 before, Vector2 from, Vector2 to, Vector2 after, float t) =>
        0.5f
        * (
            2 * from
            + (to - before) * t
            + (2 * before - 5 * from + 4 * to - after) * t * t
            + (3 * from - before - 3 * to + after) * t * t * t
        );
}

/// <summary>All ways by which fish come and go.</summary>
public static class FishPaths
{
    /// <summary>The greatest fish have it to themselves.</summary>
    public const string OfBosses = "boss_01";

    public static readonly FishPath[] All =
    [
        new("line_01", 95, 8, 0.75f, 0, (-760, 60), (-380, 180), (0, 20), (380, -140), (760, 60)),
        new("line_02", 95, 8, 0.75f, 0, (760, -80), (380, 60), (0, 160), (-380, 40), (-760, -100)),
        new("line_03", 110, 6, 0.9f, 0, (-500, 440), (-300, 120), (60, -60), (420, 60), (760, 220)),
        new("line_04", 105, 6, 0.9f, 0, (520, -440), (320, -150), (-40, 40), (-420, -40), (-780, -190)),
        new("shoal_01", 80, 12, 0, 34, (-860, -60), (-300, 40), (300, -60), (860, 40)),
        new("shoal_02", 80, 12, 0, 34, (860, 100), (300, 0), (-300, 100), (-860, -20)),
        new("shoal_03", 72, 10, 0, 38, (-120, 520), (-60, 160), (80, -140), (140, -520)),
        new("ring_01", 120, 7, 0.8f, 0, (-760, -160), (-200, -170), (260, -60), (200, 160), (-120, 170), (-220, 0), (60, -130), (760, -60)),
        new("ring_02", 115, 7, 0.8f, 0, (760, 170), (240, 180), (-240, 80), (-200, -150), (140, -170), (230, 10), (-60, 150), (-760, 40)),
        new("lone_01", 70, 1, 0, 0, (-780, -40), (-260, 120), (260, -40), (780, 100)),
        new("lone_02", 70, 1, 0, 0, (780, 140), (260, -80), (-260, 60), (-780, -120)),
        new("lone_03", 62, 2, 2.5f, 0, (780, -30), (100, -120), (-300, 110), (-780, 60)),
        new("lone_04", 58, 1, 0, 0, (-800, 150), (-200, -60), (240, 130), (820, -90)),
        new(OfBosses, 46, 1, 0, 0, (-980, 0), (-420, 60), (0, -40), (420, 40), (980, 0)),
    ];

    public static FishPath Find(string key) => Array.Find(All, path => path.Key == key)!;
}
