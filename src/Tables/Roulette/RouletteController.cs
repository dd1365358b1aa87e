namespace BetGameModule;

/// <summary>
/// The wheel turns one way and the ball runs the other, until both meet where the round wants it. Then the ball falls, as the table of falls
/// has it for the number that was drawn.
/// </summary>
public sealed class RouletteController : Component, IFrame
{
    const float Rim = 172,
        Slowest = 14,
        Plain = 1;

    public readonly SceneEvent _OnReady = new(),
        _OnDecrementSpeed = new(),
        _OnSettleEnd = new(),
        _OnStop = new(),
        _OnRouletteReset = new(),
        _OnReconnectReset = new();

    /// <summary>How far the wheel has turned from its rest, and the ball from the north, each in its own direction.</summary>
    float _turned,
        _run;

    float _speed;
    bool _isTurning,
        _runsAround;

    public required SceneObject Wheel { get; init; }

    public required Roulette_SphereController _Sphere { get; init; }

    /// <summary>The ball as it lies in a pocket, on the wheel.</summary>
    public required SceneObject _SphereOnRoulette { get; init; }

    public RouletteData RouletteData { get; init; } = new();

    /// <summary>Seconds that the ball runs before it may fall; the ways of the falls count with no more.</summary>
    public float _DelayTime = RouletteData.DelayTime;

    /// <summary>The point of the room that the ball has passed last, and how the wheel's arms stand; 0 is its rest.</summary>
    public int Sphereposition { get; set; }

    public int Rouletteposition { get; set; }

    /// <summary>Where ball and wheel have to meet.</summary>
    public int Direction { get; set; }

    /// <summary>The winning number.</summary>
    public int Result { get; set; }

    /// <summary>The ball has run long enough to fall.</summary>
    public bool IsStartPlay { get; set; }

    public bool IsWinEffectStop { get; set; }

    int Side => RouletteData.SideOf(Direction);

    public void ReadyPlay() => _OnReady.Raise();

    public void StartSettle()
    {
        StopRoutines();
        (IsStartPlay, IsWinEffectStop, _Sphere.Boost) = (false, false, RouletteData.Fast);
        Run(Wait.Seconds(_DelayTime).Then(() => IsStartPlay = true));
    }

    /// <summary>The wheel starts from its rest, and the ball is thrown in so that they can meet.</summary>
    public void StartSphereRotateAroundAnimation()
    {
        (_turned, Rouletteposition, _speed) = (0, 0, RouletteData.Wheel);
        _run = RouletteData.Turn(
            RouletteData.PointOf(Direction) - RouletteData.Ball * RouletteData.Fast * RouletteData.MeetingOf(Direction)
        );
        _SphereOnRoulette.Active = false;
        _Sphere.HideSphere();
        _Sphere.PlayLoopAudio();
        (_isTurning, _runsAround, _Sphere.Around) = (true, true, true);
    }

    /// <summary>To be called whenever the ball passes a point of the room.</summary>
    public void StartSphereAnimation()
    {
        if (Sphereposition != Direction || Sphereposition != Rouletteposition || !IsStartPlay)
            return;
        IsStartPlay = false;
        Run(Fall());
    }

    /// <summary>The ball loses its haste.</summary>
    public void DecrementSpeed()
    {
        Run(Slow());

        IEnumerator<Wait> Slow()
        {
            yield return Wait.Seconds(0.4);
            for (var i = 0; i < 20; i++)
            {
                yield return Wait.Seconds(0.0166);
                _Sphere.Boost = Math.Max(_Sphere.Boost - 0.04f, Plain);
            }
        }
    }

    /// <summary>The ball lies in its pocket, and the wheel turns on until the win has been seen.</summary>
    public void SettleEnd()
    {
        _Sphere.HideSphere();
        _SphereOnRoulette.LocalPosition = RouletteData.SphereFallPoint[Result];
        _SphereOnRoulette.Active = true;
        _OnSettleEnd.Raise();
        Run(End());

        IEnumerator<Wait> End()
        {
            yield return Wait.Until(() => IsWinEffectStop);
            _OnStop.Raise();
        }
    }

    public void RouletteReset()
    {
        StopRoutines();
        Run(Reset());

        IEnumerator<Wait> Reset()
        {
            yield return Wait.Until(() => Rouletteposition == 0);
            _OnRouletteReset.Raise();
        }
    }

    public void ReconnectReset()
    {
        StopRoutines();
        _OnReconnectReset.Raise();
        _OnRouletteReset.Raise();
    }

    /// <summary>Nothing moves any more, and no ball is seen.</summary>
    public void Rest()
    {
        (_isTurning, _runsAround, Rouletteposition, _SphereOnRoulette.Active) = (false, false, 0, false);
        _Sphere.HideSphere();
    }

    public void StopCoro() => StopRoutines();

    public void EachFrame()
    {
        if (!_isTurning)
            return;
        var passed = (float)Clock.Delta;
        if (_SphereOnRoulette.Active)
            _speed = Math.Max(Slowest, _speed - 30 * passed);
        _turned += _speed * passed;
        Rouletteposition = (int)(_turned % RouletteData.Arm / RouletteData.Position);
        Wheel.Angle = Side * _turned;
        if (!_runsAround)
            return;
        var before = (int)(_run / 90);
        _run += RouletteData.Ball * _Sphere.Boost * passed;
        Put(-Side * _run, Rim);
        if ((int)(_run / 90) != before)
            Pass((int)(_run / 90) % 4);
    }

    /// <param name="quarter">Of the ball's way round, from the north.</param>
    void Pass(int quarter)
    {
        Sphereposition = Side > 0 ? quarter : (4 - quarter) % 4;
        switch (Sphereposition)
        {
            case 0:
                _Sphere.North();
                break;
            case 1:
                _Sphere.East();
                break;
            case 2:
                _Sphere.South();
                break;
            default:
                _Sphere.West();
                break;
        }
    }

    IEnumerator<Wait> Fall()
    {
        var data = RouletteData.RouletteFallPoint1[Direction].RouletteAnimationData[Result];
        yield return Wait.Seconds(data.DelayTime % 40 / 60);
        var fall = RouletteData.FallOf(data.AnimationName);
        _OnDecrementSpeed.Raise();
        _runsAround = _Sphere.Around = false;
        _Sphere.ShowSphere();
        // Frames are coarser than the table: what is missing to the middle of the pocket is spread over the fall.
        var from = _run + _turned;
        var rest = RouletteData.Turn(RouletteData.GoalOf(Direction, Result) - from - fall.Way + 180) - 180;
        var hits = 0;
        for (var share = 0f; share < 1; share += (float)Clock.Delta * _Sphere.Boost / fall.Seconds)
        {
            Put(Side * (_turned - from - (fall.Way + rest) * Eases.Out(share)), Rim + (RouletteData.Pocket - Rim) * fall.DepthAt(share));
            if (hits < fall.Hits.Length && share >= fall.Hits[hits])
                Hit(hits++, fall.Hops);
            yield return Wait.Frame;
        }

        _Sphere.SphereMoveEnd();
    }

    void Hit(int number, bool hops)
    {
        switch (number)
        {
            case 0 when hops:
                _Sphere.PlayCollisionAudio();
                break;
            case 0:
                _Sphere.PlayCollisionAudio2();
                break;
            case 1:
                _Sphere.PlayCollisionAudio3();
                break;
            default:
                _Sphere.PlayCollisionAudio4();
                break;
        }
    }

    /// <param name="degrees">In the room, counter-clockwise from the north.</param>
    void Put(float degrees, float radius)
    {
        var angle = degrees * MathF.PI / 180;
        _Sphere.Owner.AnchoredPosition = Wheel.AnchoredPosition + new Vector2(-MathF.Sin(angle), MathF.Cos(angle)) * radius;
    }
}

/// <summary>The ball, and what it sounds like.</summary>
public sealed class Roulette_SphereController : Component
{
    public readonly SceneEvent _OnNorth = new(),
        _OnEast = new(),
        _OnSouth = new(),
        _OnWest = new(),
        _OnSphereMoveEnd = new(),
        _OnPlayCollisionAudio = new();

    public required AudioSource Source { get; init; }

    public AudioClip LoopAudio { get; init; } = RouletteSounds.Roll;

    public AudioClip[] _LargeCollisionAudio { get; init; } = RouletteSounds.LargeHits;

    public AudioClip[] _SmallCollisionAudio { get; init; } = RouletteSounds.SmallHits;

    /// <summary>How many times faster than plainly it moves.</summary>
    public float Boost { get; set; } = 1;

    /// <summary>It runs round the rim. Who has just thrown it in sees it from the north on.</summary>
    public bool Around { get; set; }

    protected override void Created() => HideSphere();

    public void HideSphere() => Owner.Active = false;

    public void ShowSphere() => Owner.Active = true;

    public void North()
    {
        _OnNorth.Raise();
        if (Around)
            ShowSphere();
    }

    public void East() => _OnEast.Raise();

    public void South() => _OnSouth.Raise();

    public void West() => _OnWest.Raise();

    public void SphereMoveEnd() => _OnSphereMoveEnd.Raise();

    /// <summary>Whoever leaves meanwhile hears no more of it.</summary>
    public void PlayLoopAudio()
    {
        Source.Clip = LoopAudio;
        Source.Play();
    }

    public void PlayCollisionAudio() => Hit(_LargeCollisionAudio);

    public void PlayCollisionAudio2() => Hit(_LargeCollisionAudio);

    public void PlayCollisionAudio3() => Hit(_SmallCollisionAudio);

    public void PlayCollisionAudio4() => Hit(_SmallCollisionAudio);

    /// <summary>For a point of its way at which the ball touches nothing.</summary>
    public void NoneAudio() { }

    void Hit(AudioClip[] clips)
    {
        _OnPlayCollisionAudio.Raise();
        Source.PlayOnce(clips[World.Chance.Range(0, clips.Length)]);
    }
}
