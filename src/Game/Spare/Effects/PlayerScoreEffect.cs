/// <summary>Flashes a player's score.</summary>
public sealed class PlayerScoreEffect : Component
{
    public StateMachine? _FlashScoreAnimator;
    public int EffectType;

    public void Play(int Type)
    {
        // Kept so that Stop can tell which kind is showing.
        EffectType = Type;
        // Set before the trigger, so that the machine knows the kind when it is told to show.
        _FlashScoreAnimator?.Set("Kind", Type);
        _FlashScoreAnimator?.Trigger("Show");
    }

    /// <summary>Other kinds end by themselves.</summary>
    public void Stop()
    {
        if (EffectType == 1)
            _FlashScoreAnimator?.Trigger("Exit");
    }
}
