namespace BetGameModule;

/// <summary>How far the field has come. The finishing post comes towards it at the same speed.</summary>
public sealed class RaceWay : Component, IFrame
{
    const float Speed = 6.3f,
        Spurt = 0.5f;

    /// <summary>Seconds until the field is at full speed, when it spurts, and when all have passed the post.</summary>
    const double Gathering = 1.6,
        SpurtAt = 15,
        Over = 27.9;

    public required SceneObject Post { get; init; }

    public required float EndRange { get; init; }

    /// <summary>Game seconds since the gate has opened; 0 before.</summary>
    public double Now { get; private set; }

    public float Distance { get; private set; }

    public float SpeedNow { get; private set; }

    public bool IsOn { get; private set; }

    public void Begin() => IsOn = true;

    public void Reset()
    {
        (IsOn, Now, Distance, SpeedNow) = (false, 0, 0, 0);
        Move();
    }

    public void EachFrame()
    {
        if (IsOn)
            Advance(Clock.Delta);
    }

    public void Advance(double seconds)
    {
        Now += seconds;
        SpeedNow = Speed * (float)Math.Min(1, Now / Gathering);
        if (Now > SpurtAt)
            SpeedNow += MathF.Min(Spurt, (float)(Now - SpurtAt) * 0.1f);
        if (Now > Over)
            SpeedNow *= MathF.Max(0.35f, 1 - (float)(Now - Over) * 0.3f);
        Distance += SpeedNow * (float)seconds;
        Move();
    }

    void Move() => Post.LocalPosition = new Vector3(0, 0, EndRange + Course.Length - Distance);
}
