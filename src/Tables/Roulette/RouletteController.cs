namespace BetGameModule;

/// <summary>The wheel turns one way and the ball runs the other, until it falls into the pocket that was drawn.</summary>
public sealed class RouletteController : Component
{
    const float Speed = 48,
        Rounds = 7,
        Rim = 172,
        Pocket = 112;

    const double RunTime = 6.2,
        FallsAt = 0.6;

    /// <summary>When the falling ball hits the pockets, in shares of its fall.</summary>
    static readonly float[] Hits = [0.36f, 0.73f, 0.91f];

    public readonly SceneEvent _OnReady = new(),
        _OnDecrementSpeed = new(),
        _OnSettleEnd = new(),
        _OnStop = new(),
        _OnRouletteReset = new(),
        _OnReconnectReset = new();

    readonly RoutineSlot _run;

    public RouletteController() => _run = new RoutineSlot(this);

    public required SceneObject Wheel { get; init; }

    public required Roulette_SphereController _Sphere { get; init; }

    /// <summary>Which way the ball runs.</summary>
    public int Direction { get; set; }

    /// <summary>The winning number.</summary>
    public int Result { get; set; }

    public bool IsWinEffectStop { get; set; }

    /// <summary>Where the number's pocket lies on the wheel, counter-clockwise from its top.</summary>
    public static float AngleOf(int number) =>
        Array.IndexOf(Roulette_GameParameter.Wheel, number) * -360f / Roulette_GameParameter.Wheel.Length;

    public void ReadyPlay() => _OnReady.Raise();

    public void StartSettle() => _run.Replace(Run());

    public void RouletteReset()
    {
        _run.Stop();
        _Sphere.HideSphere();
        _OnRouletteReset.Raise();
    }

    public void ReconnectReset()
    {
        _OnReconnectReset.Raise();
        RouletteReset();
    }

    public void StopCoro() => _run.Stop();

    IEnumerator<Wait> Run()
    {
        IsWinEffectStop = false;
        var (way, from, goal) = (Direction % 2 == 0 ? 1 : -1, Wheel.Angle, AngleOf(Result));
        _Sphere.ShowSphere();
        _Sphere.PlayLoopAudio();
        var hits = 0;
        yield return Wait.For(Motions.Over(RunTime, share =>
            {
                Wheel.Angle = from + way * Speed * (float)RunTime * share;
                var fall = Math.Max(0, (share - (float)FallsAt) / (1 - (float)FallsAt));
                if (fall > 0 && hits == 0)
                    _OnDecrementSpeed.Raise();
                if (hits < Hits.Length && fall >= Hits[hits])
                {
                    if (hits++ == 0)
                        _Sphere.PlayCollisionAudio();
                    else
                        _Sphere.PlayCollisionAudio3();
                }

                Put(goal + way * 360 * Rounds * (1 - Eases.Out(share)), Rim + (Pocket - Rim) * Eases.Bounce(fall));
            }));
        yield return Wait.For(SettleEnd(way, goal));
    }

    /// <summary>The ball lies in its pocket, and the wheel turns on until the win has been seen.</summary>
    IEnumerator<Wait> SettleEnd(int way, float goal)
    {
        _Sphere.SphereMoveEnd();
        _OnSettleEnd.Raise();
        for (var left = Speed; !IsWinEffectStop; left = Math.Max(14, left - 30 * (float)Clock.Delta))
        {
            Wheel.Angle += way * left * (float)Clock.Delta;
            Put(goal, Pocket);
            yield return Wait.Frame;
        }

        _OnStop.Raise();
    }

    void Put(float onWheel, float radius)
    {
        var angle = (Wheel.Angle + onWheel) * MathF.PI / 180;
        _Sphere.Owner.AnchoredPosition = Wheel.AnchoredPosition + new Vector2(-MathF.Sin(angle), MathF.Cos(angle)) * radius;
    }
}

/// <summary>The ball, and what it sounds like.</summary>
public sealed class Roulette_SphereController : Component
{
    public readonly SceneEvent _OnSphereMoveEnd = new(),
        _OnPlayCollisionAudio = new();

    public required AudioSource Source { get; init; }

    public AudioClip LoopAudio { get; init; } = RouletteSounds.Roll;

    public AudioClip[] _LargeCollisionAudio { get; init; } = RouletteSounds.LargeHits;

    public AudioClip[] _SmallCollisionAudio { get; init; } = RouletteSounds.SmallHits;

    public void HideSphere() => Owner.Active = false;

    public void ShowSphere() => Owner.Active = true;

    public void SphereMoveEnd() => _OnSphereMoveEnd.Raise();

    /// <summary>Whoever leaves meanwhile hears no more of it.</summary>
    public void PlayLoopAudio()
    {
        Source.Clip = LoopAudio;
        Source.Play();
    }

    public void PlayCollisionAudio() => Hit(_LargeCollisionAudio);

    public void PlayCollisionAudio3() => Hit(_SmallCollisionAudio);

    void Hit(AudioClip[] clips)
    {
        _OnPlayCollisionAudio.Raise();
        Source.PlayOnce(clips[World.Chance.Range(0, clips.Length)]);
    }
}
