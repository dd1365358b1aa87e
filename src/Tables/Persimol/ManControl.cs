/// <summary>Tells the dealer, and the two beside him, what to do.</summary>
public sealed class ManControl : Component
{
    /// <summary>The dealer first.</summary>
    public required StateMachine[] WQMan { get; init; }

    public void StartAnimation() => Tell("Start", 0, 1, 2);

    /// <summary>Red or golden dice come.</summary>
    public void Shine(int mode)
    {
        Tell("Shine", 0);
        Shock();
    }

    public void Shock() => Tell("Shock", 1, 2);

    public void WQFaFaFa() => Tell("WQFaFaFa", 0);

    public void Disposable() => Tell("WQFaFaFa", 1, 2);

    public void Disclose() => Tell("Disclose", 0);

    public void Open() => Tell("Open", 0);

    public void FaFaFaShake() => Tell("FaFaFaOpen", 0);

    /// <param name="result">0 to cheer, 1 to sigh.</param>
    public void ResultShow(int result)
    {
        if (result is not (0 or 1))
            return;
        var mood = result == 0 ? "Win" : "Lose";
        Tell(mood, 1, 2);
        Tell($"{mood}{World.Chance.Range(1, 3)}", 0);
    }

    public void ResultWaitEnd() => Tell("ResultWaitEnd", 0);

    void Tell(string trigger, params ReadOnlySpan<int> men)
    {
        foreach (var man in men)
            WQMan[man].Trigger(trigger);
    }
}

/// <summary>What the dealer does by himself.</summary>
public sealed class WQMan1State : StateBehaviour
{
    public override void Enter(StateMachine machine, StateInfo state)
    {
        switch (state.Name)
        {
            case "WQMan1NewGame" or "WQMan1Shine":
                // What he was told while nobody saw him belongs to the last round.
                machine.Reset("Open", "Wait1", "Wait2", "ResultWait1", "ResultWait2", "ResultWaitEnd");
                break;
            case "WQMan1Shake":
                machine.Any("Wait1", "Wait2");
                break;
            case "WQMan1Disclose":
                machine.Reset("Wait1", "Wait2");
                break;
            case "WQMan1ResultWaitStart":
                machine.Reset("Wait1", "Wait2");
                machine.Any("ResultWait1", "ResultWait2");
                break;
            case "WQMan1ResultWait1" or "WQMan1ResultWait2":
                machine.Any("ResultWait1", "ResultWait2");
                break;
            case "WQMan1ResultWaitEnd":
                machine.Reset("ResultWait1", "ResultWait2");
                break;
        }
    }

    public override void Exit(StateMachine machine, StateInfo state)
    {
        // The dice have been shaken, so the table comes into view; but not where the bets are closed already.
        if (state.Is("WQMan1Shake") && PersimolManager.Instance is { ScreenMove: true } manager)
            manager.ScreenControl.ScreenMovePlayer(1);
        else if (state.Name is "WQMan1Wait1" or "WQMan1Wait2")
            machine.Any("Wait1", "Wait2");
    }
}

/// <summary>What those beside him do by themselves.</summary>
public sealed class WQMan23State : StateBehaviour
{
    public override void Enter(StateMachine machine, StateInfo state)
    {
        if (state.Name is "Shock" or "CheerStart")
            machine.Reset("Wait1", "Wait2");
    }

    public override void Exit(StateMachine machine, StateInfo state)
    {
        if (state.Name is "Wait1" or "Wait2")
            machine.Any("Wait1", "Wait2");
    }
}

static class Moods
{
    public static void Reset(this StateMachine machine, params ReadOnlySpan<string> triggers)
    {
        foreach (var trigger in triggers)
            machine.ResetTrigger(trigger);
    }

    /// <summary>One of two ways, by chance.</summary>
    public static void Any(this StateMachine machine, string one, string other) =>
        machine.Trigger(Component.World.Chance.Range(0, 2) == 0 ? one : other);
}
