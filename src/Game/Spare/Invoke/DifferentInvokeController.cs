/// <summary>Passes a number on only when it is another than before.</summary>
public sealed class DifferentInvokeController : Component
{
    public int _defaultInt;
    public readonly IntEvent _DifferentInvoke = new();
    public readonly IntEvent _OnStartEvent = new();
    public readonly IntEvent _defaultEvent = new();

    int _currentInt;

    /// <summary>
    /// Makes the default the current number, so that playing it right afterwards is not passed on.
    /// </summary>
    public void Init()
    {
        _currentInt = _defaultInt;
        _defaultEvent.Raise(_defaultInt);
    }

    public void Play(int index)
    {
        if (index == _currentInt)
            return;
        _OnStartEvent.Raise(index);
        _DifferentInvoke.Raise(index);
        // Stored after both events. From 0, playing 3, 3 and 5 raises them for 3 and 5.
        _currentInt = index;
    }
}
