namespace BetGameModule;

/// <summary>
/// Where a horse is seen. It follows its place in the field a little later and with a will of its own, so that six horses
/// never run in step; at the line both are one.
/// </summary>
sealed class HorseLook(HorsePlayer horse)
{
    /// <summary>How quickly it follows.</summary>
    const float Along = 2.2f,
        Across = 3;

    /// <summary>From so far before the line on it has no will any more.</summary>
    const float Near = 9,
        Nearest = 2;

    /// <summary>Whips are seen for a moment only.</summary>
    const float WhipTime = 1.6f;

    static readonly float[] Steps = [0, 0.3f, 0.62f, 0.15f, 0.8f, 0.45f];

    float _whip = WhipTime;

    public int Number => horse.HorseNumber;

    /// <summary>Before or behind the middle of the field, and out from the inner lane.</summary>
    public float Ahead { get; private set; }

    public float Out { get; private set; } = (horse.HorseNumber - 1) * HorsePlayer.Lane;

    public HorsePose Pose { get; private set; }

    public void Reset()
    {
        (Ahead, Out, _whip) = (0, horse.Owner.LocalPosition.X, WhipTime);
        Pose = new HorsePose { Phase = Steps[Number - 1] };
    }

    public void Step(RaceWay way, float seconds)
    {
        if (seconds <= 0)
            return;
        var (i, now, place, old) = (Number - 1, (float)way.Now, horse.Owner.LocalPosition, Ahead);
        var will =
            (MathF.Sin(now * (0.9f + i * 0.13f) + i * 2.1f) + MathF.Sin(now * (1.7f - i * 0.11f) + i)) * 0.13f * MathF.Min(1, now / 3);
        var soft = Ahead + (place.Z + will - Ahead) * (1 - MathF.Exp(-seconds * Along));
        var close = Math.Clamp((way.Distance - Course.Length + Near) / (Near - Nearest), 0, 1);
        Ahead = soft + (place.Z - soft) * close;
        Out += (place.X - Out) * (1 - MathF.Exp(-seconds * Across));
        var speed = MathF.Max(0, way.SpeedNow + (way.IsOn ? (Ahead - old) / seconds : 0));
        _whip = horse.GirlAnimator.State().Is("Whip") && _whip >= WhipTime ? 0 : _whip + seconds;
        var (name, share) = (horse.Get<StateMachine>()!.State().Name, horse.Get<StateMachine>()!.State().NormalizedTime);
        Pose = new HorsePose
        {
            Phase = Pose.Phase + (way.IsOn ? seconds * (0.35f + speed * 0.255f) : 0),
            Effort = Math.Clamp(speed / 6, 0, 1.05f),
            Whip = _whip < WhipTime ? _whip : 0,
            Rest = way.IsOn ? "" : name,
            RestShare = MathF.Min(1, share),
        };
    }
}

/// <summary>A horse and its rider in one moment.</summary>
/// <param name="Phase">Counts its steps.</param>
/// <param name="Effort">0 for standing, 1 for a full gallop.</param>
/// <param name="Whip">Seconds since the rider took the whip; 0 without.</param>
/// <param name="Rest">What it does while it waits, and how far it is with that.</param>
readonly record struct HorsePose(float Phase, float Effort, float Whip, string Rest, float RestShare);
