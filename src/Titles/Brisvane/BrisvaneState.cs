namespace SlotModule;

/// <summary>What the figures and the history at the table of sugar do by themselves, and what follows from it.</summary>
public abstract class BrisvaneState : StateBehaviour
{
    public const string Start = "Start",
        Disclose = "Disclose",
        Win = "Win",
        Lose = "Lose",
        Wait1 = "Wait1",
        Wait2 = "Wait2",
        Enqueue = "HRREnqueue";

    protected static BrisvaneDoubleGame GameOf(StateMachine machine) => machine.Owner.FindUp<BrisvaneDoubleGame>()!;

    protected static void Calm(StateMachine machine)
    {
        machine.ResetTrigger(Wait1);
        machine.ResetTrigger(Wait2);
    }

    /// <summary>Nobody waits in the same way all the time.</summary>
    protected static void WaitOn(StateMachine machine, StateInfo left)
    {
        if (left.Name is Wait1 or Wait2)
            machine.Trigger(World.Current.Chance.Range(0, 2) == 1 ? Wait2 : Wait1);
    }
}
