/*
 * Start runs a routine's first steps at once; Resume, told which part of the frame it serves,
 * advances those whose wait is over. A routine is listed in _running, which sets the order, and in
 * its owner's Routines, where StopAll and CutOff find it. Those two leave _running alone until
 * Resume sweeps it.
 */
namespace Zelk.Engine;

/// <summary>All running routines, resumed in the order in which they were started.</summary>
public sealed class Routines(Clock clock, LogStream log)
{
    readonly List<Routine> _running = [];

    internal Routine? Start(Component owner, IEnumerator<Wait> steps, RoutineSlot? slot = null)
    {
        if (owner.IsDestroyed || owner.Owner is not { ActiveInTree: true })
            return null;
        var routine = new Routine(owner, steps);
        // Set before the first steps run, so that they already find the slot running.
        if (slot is not null)
            slot.Current = routine;
        _running.Add(routine);
        (owner.Routines ??= []).Add(routine);
        Advance(routine);
        return routine;
    }

    internal void StopAll(Component owner)
    {
        // Stop takes the routine off this list, which ends the loop.
        while (owner.Routines is [.., var last])
            last.Stop();
    }

    internal void CutOff(Component owner)
    {
        if (owner.Routines is not { } own)
            return;
        foreach (var routine in own)
            routine.CutOff();
        own.Clear();
    }

    internal void Resume(bool endOfFrame)
    {
        // Those started by a routine that wakes now have had their first step already.
        var visit = _running.Count;
        for (var i = 0; i < visit; i++)
        {
            var routine = _running[i];
            if (routine.IsRunning && routine.WaitsForEndOfFrame == endOfFrame && IsDue(routine))
                Advance(routine);
        }

        // Swept only after the loop, since removing earlier would shift the indexes.
        _running.RemoveAll(static r => !r.IsRunning);
    }

    bool IsDue(Routine routine)
    {
        try
        {
            return routine.IsDue(clock);
        }
        catch (Exception fault)
        {
            // A throwing Until condition ends the steps that wait on it; outer ones are not
            // advanced in this pass.
            Fail(routine, fault);
            return false;
        }
    }

    void Advance(Routine routine)
    {
        try
        {
            routine.Advance(clock);
        }
        catch (Exception fault)
        {
            Fail(routine, fault);
        }

        // Also reached after a fault that left no outer steps.
        if (!routine.IsRunning)
            routine.Owner.Routines?.Remove(routine);
    }

    void Fail(Routine routine, Exception fault)
    {
        routine.Fail(clock);
        log.Exception(fault, $"a routine of {routine.Owner} failed");
    }
}
