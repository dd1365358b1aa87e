/// <summary>Things that are under way together. Whoever waits for them goes on when the last one is over.</summary>
public sealed class Underway
{
    int _open;

    public bool IsOver => _open == 0;

    public Wait AllOver => Wait.Until(() => IsOver);

    /// <summary>One more has begun.</summary>
    /// <returns>What tells its end. A second word counts for nothing.</returns>
    public Action Begin()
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
