/// <summary>A carp leaps out of its cell and comes down as a dragon.</summary>
public sealed class SQNAnimationEffect : AnimationEffect
{
    public required Image Dragon { get; init; }

    /// <summary>
    /// Its own end, and a forced one. Before it has begun or once it is over, only those hear it who wait for an end, not for
    /// the effect.
    /// </summary>
    public new void End()
    {
        if (Status == EffectStatus.Play)
        {
            TellEnd();
            return;
        }

        Status = EffectStatus.Stop;
        OnStop.Raise();
    }
}
