/// <summary>
/// Sets the same trigger on each machine in turn, in the order given.
/// </summary>
public static class StateMachines
{
    /// <summary>Tells several the same.</summary>
    public static void TriggerAll(this IEnumerable<StateMachine> animators, string triggerName)
    {
        foreach (var animator in animators)
            animator.Trigger(triggerName);
    }
}
