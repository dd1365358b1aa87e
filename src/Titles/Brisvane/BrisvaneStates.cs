using SlotModule;

/// <summary>The cook leads through the game: he greets, asks for a choice, and says how it has ended.</summary>
public sealed class ManAState : BrisvaneState
{
    public override void Enter(StateMachine machine, StateInfo state)
    {
        var game = GameOf(machine);
        switch (state.Name)
        {
            case Start:
                game.RandomSounds(0);
                break;
            case Disclose:
                Calm(machine);
                break;
            case Win:
                game.RandomSounds(5, BrisvaneSounds.Cheers);
                break;
            case Lose:
                game.RandomSounds(6);
                break;
        }
    }

    public override void Exit(StateMachine machine, StateInfo state)
    {
        WaitOn(machine, state);
        if (state.Name is not (Start or Win))
            return;
        if (state.Name == Start)
            GameOf(machine).PublicBefore();
        machine.Trigger(Wait1);
    }
}

/// <summary>The others look on.</summary>
public sealed class ManBCState : BrisvaneState
{
    public override void Enter(StateMachine machine, StateInfo state)
    {
        if (state.Name == Lose)
            Calm(machine);
    }

    public override void Exit(StateMachine machine, StateInfo state)
    {
        WaitOn(machine, state);
        if (state.Name is Start or Win)
            machine.Trigger(Wait1);
    }
}

/// <summary>The strip moves up for what has just come.</summary>
public sealed class HRRQueue : BrisvaneState
{
    public override void Enter(StateMachine machine, StateInfo state)
    {
        if (state.Name == Enqueue)
            GameOf(machine).HistoryRecordStateSet();
    }
}
