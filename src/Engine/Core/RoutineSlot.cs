namespace Zelk.Engine;

public enum SlotState
{
    /// <summary>Nothing runs; the last routine, if any, came to its end or was stopped.</summary>
    Free,

    Running,

    /// <summary>The object was hidden or destroyed while the routine ran, so its last steps never came.</summary>
    CutOff,
}

/// <summary>The place where a component keeps one routine, and knows what has become of it.</summary>
public sealed class RoutineSlot(Component owner)
{
    internal Routine? Current;

    public SlotState State =>
        Current switch
        {
            { IsRunning: true } => SlotState.Running,
            { WasCutOff: true } => SlotState.CutOff,
            _ => SlotState.Free,
        };

    public bool IsRunning => State == SlotState.Running;

    /// <summary>Starts the steps; false when one still runs, or when the object is hidden.</summary>
    public bool Start(IEnumerator<Wait> steps)
    {
        if (IsRunning)
            return false;
        Current = null;
        return World.Current.Routines.Start(owner, steps, this) is not null;
    }

    /// <summary>Stops what runs and starts the steps in its place.</summary>
    public bool Replace(IEnumerator<Wait> steps)
    {
        Stop();
        return Start(steps);
    }

    /// <summary>Ends what runs and leaves the slot free, also one that was cut off.</summary>
    public void Stop()
    {
        Current?.Stop();
        Current = null;
    }
}
