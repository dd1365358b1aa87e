using SlotModule;

/// <summary>The cook leads through the game: he greets, asks for a choice, and says how it has ended.</summary>
public sealed class ManAState : BrisvaneState
{
    public override void Enter(StateMachine machine, StateInfo state)
    {
        var game = GameOf(machine);
        switch (state.Name)
        {
            case ManStart:
                game.RandomSounds(0);
                break;
            case ManADisclose:
                Calm(machine);
                break;
            case ManAWin1 or ManAWin2:
                game.RandomSounds(5, BrisvaneSounds.Cheers);
                break;
            case ManALose:
                game.RandomSounds(6);
                break;
        }
    }

    public override void Exit(StateMachine machine, StateInfo state)
    {
        WaitOn(machine, state);
        if (state.Name is not (ManStart or ManWin))
            return;
        // Nobody is asked who has chosen meanwhile.
        if (state.Name == ManStart && GameOf(machine) is { MayChoose: true } game)
        {
            game.RandomSounds(2, BrisvaneSounds.Questions);
            game.PublicBefore();
        }

        machine.Trigger(Wait1);
    }
}

/// <summary>The others look on.</summary>
public sealed class ManBCState : BrisvaneState
{
    public override void Enter(StateMachine machine, StateInfo state)
    {
        if (state.Name == ManLose)
            Calm(machine);
    }

    public override void Exit(StateMachine machine, StateInfo state) => WaitOn(machine, state);
}

/// <summary>The strip moves up for what has just come.</summary>
public sealed class HRRQueue : BrisvaneState
{
    public override void Enter(StateMachine machine, StateInfo state)
    {
        if (state.Name == HRREnqueue)
            GameOf(machine).HistoryRecordStateSet();
    }
}
