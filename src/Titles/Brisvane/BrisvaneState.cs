namespace SlotModule;

/// <summary>What the figures and the history at the table of sugar do by themselves, and what follows from it.</summary>
public abstract class BrisvaneState : StateBehaviour
{
    /// <summary>What the figures and the history are told.</summary>
    public const string Start = "Start",
        Disclose = "Disclose",
        Win = "Win",
        Win1 = "Win1",
        Win2 = "Win2",
        Lose = "Lose",
        Wait1 = "Wait1",
        Wait2 = "Wait2",
        Enqueue = "Enqueue";

    /// <summary>What they do then. The cook throws, and cheers and mourns in ways of his own.</summary>
    public const string ManStart = "ManStart",
        ManADisclose = "ManADisclose",
        ManAWin1 = "ManAWin1",
        ManAWin2 = "ManAWin2",
        ManALose = "ManALose",
        ManWin = "ManWin",
        ManLose = "ManLose",
        ManWait1 = "ManWait1",
        ManWait2 = "ManWait2",
        HRREnqueue = "HRREnqueue";

    protected static BrisvaneDoubleGame GameOf(StateMachine machine) => machine.Owner.FindUp<BrisvaneDoubleGame>()!;

    protected static void Calm(StateMachine machine)
    {
        machine.ResetTrigger(Wait1);
        machine.ResetTrigger(Wait2);
    }

    /// <summary>Nobody waits in the same way all the time.</summary>
    protected static void WaitOn(StateMachine machine, StateInfo left)
    {
        if (left.Name is ManWait1 or ManWait2)
            machine.Trigger(World.Current.Chance.Range(0, 2) == 1 ? Wait2 : Wait1);
    }
}
