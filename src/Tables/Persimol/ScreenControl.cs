/// <summary>Looks up to the dealer and his dice, and down to the cloth.</summary>
public sealed class ScreenControl : MonoSingleton<ScreenControl>
{
    /// <summary>How far the dealer stands above the cloth.</summary>
    public const float Height = 750;

    public required StateMachine ScreenAnimator { get; init; }

    /// <param name="mode">1 for down, 0 for up.</param>
    public void ScreenMovePlayer(int mode) => Tell(mode, "MoveDown", "MoveUp");

    /// <summary>The screen is down or up at once.</summary>
    public void ScreenIdle(int mode) => Tell(mode, "IdleDown", "MoveStart");

    public void ReSetIdle()
    {
        ScreenAnimator.Trigger("MoveStart");
        ScreenAnimator.Owner.LocalPosition = new Vector3(0, -Height, 0);
    }

    /// <summary>What is where it shall be is not told again: it would remember it, and go later.</summary>
    void Tell(int mode, string down, string up)
    {
        if (mode is not (0 or 1))
            return;
        foreach (var trigger in (string[])["MoveDown", "MoveUp"])
            ScreenAnimator.ResetTrigger(trigger);
        if (!ScreenAnimator.State().Is(mode == 1 ? "ScreenDown" : "ScreenUp"))
            ScreenAnimator.Trigger(mode == 1 ? down : up);
    }
}

/// <summary>Tells when the way down or up is done.</summary>
public sealed class ScreenMove : StateBehaviour
{
    public override void Exit(StateMachine machine, StateInfo state)
    {
        // Whoever comes back from elsewhere is called up again before he is down.
        if (state.NormalizedTime < 1)
            return;
        if (state.Is("ScreenMoveDown"))
            machine.Get<UniversalSupport>()?.OnEnd(1);
        else if (state.Is("ScreenMoveUp"))
            machine.Get<UniversalSupport>()?.OnEnd(2);
    }
}
