/// <summary>Leaves the choice among its events to chance.</summary>
public sealed class RandomSelectInvoke : Component
{
    public bool _canRepeat;
    public IntEvent[] _intEvents = [];
    public readonly SceneEvent _OnOutOfRange = new();

    readonly List<int> _usedIndexList = [];

    public void Select()
    {
        var left = _canRepeat
            ? [.. Enumerable.Range(0, _intEvents.Length)]
            : Enumerable.Range(0, _intEvents.Length).Except(_usedIndexList).ToArray();
        // Without repeats, the used list is counted with its duplicates, so numbers from AddUsed
        // bring the end nearer. With no events at all, this is reached in either mode.
        if (left.Length == 0 || (!_canRepeat && _usedIndexList.Count >= _intEvents.Length))
        {
            _OnOutOfRange.Raise();
            return;
        }

        var index = World.Chance.Pick(left);
        // Noted before the event is raised, so a listener that calls Select again cannot draw the
        // same number.
        if (!_canRepeat)
            _usedIndexList.Add(index);
        _intEvents[index].Raise(index);
    }

    public void ClearUsedList() => _usedIndexList.Clear();

    public void AddUsed(int index) => _usedIndexList.Add(index);
}
