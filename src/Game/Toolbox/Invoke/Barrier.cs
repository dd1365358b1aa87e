/// <summary>Holds things that are under way together. Whoever waits goes on when the last of them has reported.</summary>
public sealed class Barrier
{
    int _open;

    public bool IsFinished => _open == 0;

    public Wait AllFinish => Wait.Until(() => IsFinished);

    /// <summary>One more is under way.</summary>
    /// <returns>What reports it. A second report counts for nothing.</returns>
    public Action RegisterNewTrigger()
    {
        _open++;
        var isOpen = true;
        return () =>
        {
            if (!isOpen)
                return;
            isOpen = false;
            _open--;
        };
    }
}
