namespace BetGameModule;

/// <summary>
/// A horse's place in the field. It glides from checkpoint to checkpoint, x across the course and z along it; how it looks
/// on its way is another matter.
/// </summary>
public sealed class HorsePlayer : Component
{
    const float StraightTime = 4,
        BendTime = 4,
        BendEndTime = 2,
        FinishTime = 4.5f;
    const float InRow = -0.4f,
        AtLine = -0.5f,
        InBend = 0.24f;

    /// <summary>The distance between two lanes.</summary>
    public const float Lane = 0.32f;

    /// <summary>1 to 6.</summary>
    public int HorseNumber;

    /// <summary>How far the finishing post is behind when a horse has reached the line.</summary>
    public float endRange = -40.5f;

    /// <summary>With the speed of time from there on: 0 for the first two, who are looked at closely.</summary>
    public readonly FloatEvent onFinishStage = new();

    public readonly SceneEvent onChampion = new(),
        onRunnerUp = new(),
        onThirdPlace = new();

    string[] waitAnimationName = [];
    HorseDust[] particleSystems = [];
    float spendTime = 1;
    Vector3 _from,
        _goal;
    double _began;

    /// <summary>The rider's movements.</summary>
    public required StateMachine GirlAnimator { get; init; }

    /// <summary>The finishing post, as the field sees it.</summary>
    public required SceneObject HorseGroupTransForm { get; init; }

    /// <summary>Its place at each checkpoint.</summary>
    public int[] Rankings { get; set; } = [];

    /// <summary>Where it runs in the bend, and where it comes out.</summary>
    public int InCurve { get; set; }

    public int OutCurve { get; set; }

    public int EndRankings { get; set; }

    /// <summary>How many checkpoints it has passed.</summary>
    public int Post { get; set; }

    public bool IsRace { get; set; }

    public bool IsEnd { get; private set; }

    /// <summary>Its place at the last checkpoint; 0 before the first.</summary>
    public int PlaceNow => Rankings.ElementAtOrDefault(Post - 1);

    public bool RaisesDust => Array.Exists(particleSystems, static dust => dust.IsOn);

    StateMachine Animator => field ??= Get<StateMachine>()!;

    Vector3 Place => Owner.LocalPosition;

    public void LineRace()
    {
        spendTime = StraightTime;
        if (Post >= Rankings.Length)
            return;
        var place = Rankings[Post];
        if (Post > 0 && PlaceNow > place)
            GirlAnimator.Trigger("Whip");
        CheckSpeed(Place.X, Place.Y, (place - 1) * InRow);
        Post++;
    }

    public void CurveRace()
    {
        spendTime = BendTime;
        CheckSpeed(InCurve * InBend, Place.Y, Place.Z);
    }

    public void CurveSecondRace()
    {
        spendTime = BendEndTime;
        CheckSpeed(OutCurve * Lane, Place.Y, Place.Z);
    }

    public void EndRace()
    {
        spendTime = FinishTime;
        CheckSpeed(Place.X, Place.Y, (EndRankings - 1) * AtLine);
    }

    /// <summary>Whatever else the horse was about is given up, even the watch for the line.</summary>
    public void CheckSpeed(float x, float y, float z)
    {
        StopRoutines();
        (_from, _goal, _began) = (Place, new Vector3(x, y, z), Clock.Now);
        Run(Glide());
    }

    /// <summary>It is as far on its way as if so much more time had passed.</summary>
    public void Advance(double seconds)
    {
        _began -= seconds;
        Move();
    }

    public void StartRace()
    {
        (IsRace, IsEnd, Post) = (true, false, 0);
        _from = _goal = Place;
        Animator.Play("Start");
        GirlAnimator.Play("Start");
        RaiseDust(true);
    }

    public void ResetAll()
    {
        (IsRace, IsEnd, Post) = (false, false, 0);
        StopRoutines();
        foreach (var machine in (StateMachine[])[Animator, GirlAnimator])
        {
            machine.ResetTrigger("Whip");
            machine.Play("Idle");
        }

        PlayWaitAnimation();
    }

    public void PlayWaitAnimation()
    {
        RaiseDust(false);
        Run(Fidget());
    }

    public void FinishStage() => Run(WatchLine());

    protected override void Created()
    {
        waitAnimationName = ["Head", "Breathe", "Kicking"];
        particleSystems = [.. Owner.FindAll<HorseDust>(hiddenToo: true)];
        PlayWaitAnimation();
    }

    void RaiseDust(bool isRunning)
    {
        foreach (var dust in particleSystems)
            dust.IsOn = isRunning;
    }

    IEnumerator<Wait> Glide()
    {
        while (Vector3.Distance(Place, _goal) > 0.00001f)
        {
            yield return Wait.Frame;
            Move();
        }
    }

    void Move() => Owner.LocalPosition = Vector3.Lerp(_from, _goal, Clock.ShareOf(spendTime, _began));

    IEnumerator<Wait> Fidget()
    {
        yield return Wait.Seconds(1);
        if (IsRace)
            yield break;
        var name = World.Chance.Pick(waitAnimationName);
        Animator.Play(name);
        GirlAnimator.Play(name);
    }

    IEnumerator<Wait> WatchLine()
    {
        yield return Wait.Until(() => HorseGroupTransForm.LocalPosition.Z - Place.Z < endRange);
        IsEnd = true;
        onFinishStage.Raise(EndRankings <= 2 ? 0 : 1);
        (
            EndRankings switch
            {
                1 => onChampion,
                2 => onRunnerUp,
                3 => onThirdPlace,
                _ => null,
            }
        )?.Raise();
    }
}

/// <summary>What the hooves throw up.</summary>
public sealed class HorseDust : Component
{
    public bool IsOn { get; set; }
}
