/// <summary>Leaves the choice among its events to chance.</summary>
public sealed class RandomSelectInvoke : Component
{
    /// <summary>Otherwise each comes once, until the list is cleared.</summary>
    public bool _canRepeat;
    public IntEvent[] _intEvents = [];
    public readonly SceneEvent _OnOutOfRange = new();

    readonly List<int> _usedIndexList = [];

    public void Select()
    {
        // Holds the indexes that may still be drawn: of three events with 1 used, these are 0 and
        // 2.
        int[] left = [.. Enumerable.Range(0, _intEvents.Length).Where(index => _canRepeat || !_usedIndexList.Contains(index))];
        if (left.Length == 0 || (!_canRepeat && _usedIndexList.Count >= _intEvents.Length))
        {
            _OnOutOfRange.Raise();
            return;
        }

        var index = World.Chance.Pick(left);
        // Marked before the event is raised, so that a listener that selects again cannot draw the
        // same one.
        if (!_canRepeat)
            _usedIndexList.Add(index);
        _intEvents[index].Raise(index);
    }

    public void ClearUsedList() => _usedIndexList.Clear();

    /// <summary>
    /// Takes an index out of the draw without raising its event; it has no effect while _canRepeat
    /// is set.
    /// </summary>
    public void AddUsed(int index) => _usedIndexList.Add(index);
}
