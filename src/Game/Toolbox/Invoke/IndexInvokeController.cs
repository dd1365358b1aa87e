/// <summary>Sends a number to the listeners of that number.</summary>
public sealed partial class IndexInvokeController : Component
{
    public sealed class IndexAndInvoke
    {
        /// <summary>
        /// The number an entry is found by; it need not be its place in the array.
        /// </summary>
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
    public readonly IntEvent _OnStartEvent = new();
    public readonly IntEvent _defaultEvent = new();

    /// <summary>Plays the first or second event of the entry, as the count says.</summary>
    public void Init(int index, int count)
    {
        // Init(3, 2) raises the start event with 3, then Invoke2 of the entry with Index 3, then
        // the default event with 3. With any count but 1 or 2, only the outer two are raised.
        _OnStartEvent.Raise(index);
        var entry = Entry(_indexAndInvokes, index);
        if (count == 1)
            entry?.Invoke.Raise(index);
        else if (count == 2)
            entry?.Invoke2.Raise(index);
        // Not only a fallback: it is raised after a matching entry, too.
        _defaultEvent.Raise(index);
    }

    public void Play(int index) => Init(index, 1);

    static IndexAndInvoke? Entry(IndexAndInvoke[] entries, int index) => entries.First(index, static e => e.Index);
}
