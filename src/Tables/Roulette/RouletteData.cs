namespace BetGameModule;

/// <param name="AnimationName">Of the fall that ends in the number's pocket.</param>
/// <param name="DelayTime">In sixtieths of a second: so long the ball still runs before it falls. After forty it is back where it was.</param>
public readonly record struct Roulette_AnimationData(string AnimationName, float DelayTime);

/// <summary>The falls of one direction, by the winning number.</summary>
public readonly record struct Roulette_FallPoint(Roulette_AnimationData[] RouletteAnimationData);

/// <summary>A way for the ball to come down.</summary>
/// <param name="Seconds">At the ball's plain speed.</param>
/// <param name="Leaves">When it leaves the rim, in shares of the fall.</param>
/// <param name="Hits">When it strikes the pockets: hard, and then more and more softly.</param>
public sealed record RouletteFall(string Name, float Seconds, float Leaves, bool Hops, float[] Hits)
{
    /// <summary>Degrees over the wheel, by which the ball begins as fast as it has run.</summary>
    public float Way => Seconds * RouletteData.Run / 3;

    /// <summary>How near it is to the pockets: 0 on the rim, 1 in one of them.</summary>
    public float DepthAt(float share)
    {
        var drop = Math.Clamp((share - Leaves) / (1 - Leaves), 0, 1);
        return Hops ? Eases.Bounce(drop) : Eases.InOut(drop) - 0.16f * MathF.Sin(drop * 3 * MathF.PI) * (1 - drop);
    }
}

/// <summary>
/// The table of falls. Ball and wheel meet at one of four points of the room; from there each number has its own moment to fall, and its
/// own way down.
/// </summary>
public sealed class RouletteData
{
    /// <summary>Degrees in a second: the wheel's, and the ball's at its plain speed.</summary>
    public const float Wheel = 48,
        Ball = 328;

    /// <summary>How much faster the ball is while it runs round.</summary>
    public const float Fast = 1.5f;

    /// <summary>Degrees of the ball over the wheel in a second, while it runs round.</summary>
    public const float Run = Wheel + Ball * Fast;

    /// <summary>The wheel has four arms. A quarter of the way from one to the next is a position.</summary>
    public const float Arm = 90,
        Position = Arm / 4;

    public const float Pocket = 112;

    /// <summary>Before that ball and wheel may meet as they like.</summary>
    public const float DelayTime = 1.4f;

    /// <summary>Two for each direction. The later the meeting, the shorter the fall.</summary>
    public static readonly RouletteFall[] Falls =
    [
        new("North, hopping", 3.9f, 0.42f, Hops: true, [0.63f, 0.84f, 0.95f]),
        new("North, rattling", 3.7f, 0.5f, Hops: false, [0.67f, 0.84f]),
        new("East, hopping", 3.4f, 0.38f, Hops: true, [0.61f, 0.83f, 0.94f]),
        new("East, rattling", 3.3f, 0.46f, Hops: false, [0.64f, 0.82f]),
        new("South, hopping", 3, 0.34f, Hops: true, [0.58f, 0.82f, 0.94f]),
        new("South, rattling", 2.9f, 0.42f, Hops: false, [0.61f, 0.81f]),
        new("West, hopping", 4.3f, 0.46f, Hops: true, [0.66f, 0.85f, 0.95f]),
        new("West, rattling", 4.1f, 0.54f, Hops: false, [0.69f, 0.85f]),
    ];

    public readonly Roulette_FallPoint[] RouletteFallPoint =
    [
        .. Enumerable
            .Range(0, Zelk.Sheets.RouletteSheet.Directions)
            .Select(static direction => new Roulette_FallPoint([
                .. Enumerable.Range(0, Zelk.Sheets.RouletteSheet.Numbers).Select(number => Of(direction, number)),
            ])),
    ];

    /// <summary>Where the ball may fall, by the direction that the wheel has.</summary>
    public Roulette_FallPoint[] RouletteFallPoint1 => RouletteFallPoint;

    /// <summary>Where the ball lies on the wheel, by the number.</summary>
    public Vector3[] SphereFallPoint { get; } =
    [
        .. Enumerable
            .Range(0, Zelk.Sheets.RouletteSheet.Numbers)
            .Select(static number => AngleOf(number) * MathF.PI / 180)
            .Select(static angle => new Vector3(-MathF.Sin(angle) * Pocket, MathF.Cos(angle) * Pocket, 0)),
    ];

    /// <summary>Where the number's pocket lies on the wheel, counter-clockwise from its top.</summary>
    public static float AngleOf(int number) =>
        Array.IndexOf(Roulette_GameParameter.Wheel, number) * -360f / Roulette_GameParameter.Wheel.Length;

    public static RouletteFall FallOf(string name) => Array.Find(Falls, fall => fall.Name == name)!;

    /// <summary>The wheel turns counter-clockwise, or the other way round; the ball always runs against it.</summary>
    public static int SideOf(int direction) => direction % 2 == 0 ? 1 : -1;

    /// <summary>How far the ball has run from the north when it is at the point of that direction.</summary>
    public static float PointOf(int direction) => (SideOf(direction) > 0 ? direction : (4 - direction) % 4) * 90;

    /// <summary>When the wheel first stands right for a direction, in seconds from its rest.</summary>
    public static float MeetingOf(int direction)
    {
        var meeting = (direction + 0.5f) * Position / Wheel;
        while (meeting < DelayTime)
            meeting += Arm / Wheel;
        return meeting;
    }

    /// <summary>How far ball and wheel have turned against each other when the ball is over the number.</summary>
    public static float GoalOf(int direction, int number) => Turn(-SideOf(direction) * AngleOf(number));

    /// <summary>The same angle, from 0 to 360.</summary>
    public static float Turn(float degrees) => (degrees % 360 + 360) % 360;

    static Roulette_AnimationData Of(int direction, int number)
    {
        var fall = Falls[direction * 2 + number % 2];
        var met = PointOf(direction) + Wheel * MeetingOf(direction);
        return new(fall.Name, Turn(GoalOf(direction, number) - met - fall.Way) / Run * 60);
    }
}
