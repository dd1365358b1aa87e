/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class IndexInvokeController
{
    public IndexInvokeGroup[] _indexInvokeGroups = [];
    public readonly IntEvent _OnPreSelect = new();
    /// <summary>
    /// Shared by the plain and the group selection, so the later choice replaces the earlier. It is
    /// -1 until something is chosen.
    /// </summary>
    public int _selectIndex = -1;
    public string _groupName = "";

    IndexInvokeGroup? Group => Named(_groupName);

    /// <summary>
    /// Halves go to the even neighbour: 2.5 plays 2, and 3.5 plays 4.
    /// </summary>
    public void Play(double index) => Play((int)Math.Round(index));

    public void PlayAll() => PlayAll(_indexAndInvokes, _OnStartEvent, _defaultEvent);

    public void PlayGroup(int index) => PlayGroup(index, _groupName);

    public void PlayGroup(int index, string groupName)
    {
        // An unknown group raises nothing at all, whereas a known group without a matching entry
        // still raises its start and default events.
        if (Named(groupName) is not { } group)
            return;
        group.GroupStartEvent.Raise(index);
        Entry(group.IndexAndInvokes, index)?.Invoke.Raise(index);
        group.GroupDefaultEvent.Raise(index);
    }

    public void PlayGroupAll()
    {
        if (Group is { } group)
            PlayAll(group.IndexAndInvokes, group.GroupStartEvent, group.GroupDefaultEvent);
    }

    public void SetGroupName(string groupName) => _groupName = groupName;

    public void PreSelectIndex(int index)
    {
        _selectIndex = index;
        _OnPreSelect.Raise(index);
    }

    public void PlayPreSelectIndex() => Play(_selectIndex);

    public void GroupPreSelectIndex(int index)
    {
        if (Group is not { } group)
            return;
        _selectIndex = index;
        group.PreSelect.Raise(index);
    }

    public void GroupPlayPreSelectIndex() => PlayGroup(_selectIndex, _groupName);

    /// <summary>Every entry in turn, each with its place in the table.</summary>
    static void PlayAll(IndexAndInvoke[] entries, IntEvent start, IntEvent end)
    {
        // Start and end get the number of entries, and each entry gets its place, not its Index: a
        // first entry with Index 7 is raised with 0.
        start.Raise(entries.Length);
        for (var i = 0; i < entries.Length; i++)
            entries[i].Invoke.Raise(i);
        end.Raise(entries.Length);
    }

    /// <summary>
    /// Looked up at each call, so a new _groupName counts from the next call on.
    /// </summary>
    IndexInvokeGroup? Named(string name) => _indexInvokeGroups.First(name, static g => g.GroupName);
}
