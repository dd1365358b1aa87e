/// <summary>Sends a number to the listeners of that number.</summary>
public sealed class IndexInvokeController : Component
{
    public sealed class IndexAndInvoke
    {
        public int Index;
        public readonly IntEvent Invoke = new();
        public readonly IntEvent Invoke2 = new();
    }

    public sealed class IndexInvokeGroup
    {
        public string GroupName = "";
        public IndexAndInvoke[] IndexAndInvokes = [];
        public readonly IntEvent GroupStartEvent = new();
        public readonly IntEvent GroupDefaultEvent = new();
        public readonly IntEvent PreSelect = new();
    }

    public IndexAndInvoke[] _indexAndInvokes = [];
    public IndexInvokeGroup[] _indexInvokeGroups = [];
    public readonly IntEvent _OnStartEvent = new();
    public readonly IntEvent _defaultEvent = new();
    public readonly IntEvent _OnPreSelect = new();
    public int _selectIndex = -1;
    public string _groupName = "";

    IndexInvokeGroup? Group => Named(_groupName);

    /// <summary>Plays the first or second event of the entry, as the count says.</summary>
    public void Init(int index, int count)
    {
        _OnStartEvent.Raise(index);
        var entry = Entry(_indexAndInvokes, index);
        if (count == 1)
            entry?.Invoke.Raise(index);
        else if (count == 2)
            entry?.Invoke2.Raise(index);
        _defaultEvent.Raise(index);
    }

    public void Play(int index) => Init(index, 1);

    public void Play(double index) => Play((int)Math.Round(index));

    public void PlayAll() => PlayAll(_indexAndInvokes, _OnStartEvent, _defaultEvent);

    public void PlayGroup(int index) => PlayGroup(index, _groupName);

    public void PlayGroup(int index, string groupName)
    {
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
        start.Raise(entries.Length);
        for (var i = 0; i < entries.Length; i++)
            entries[i].Invoke.Raise(i);
        end.Raise(entries.Length);
    }

    static IndexAndInvoke? Entry(IndexAndInvoke[] entries, int index) => entries.First(index, static e => e.Index);

    IndexInvokeGroup? Named(string name) => _indexInvokeGroups.First(name, static g => g.GroupName);
}
