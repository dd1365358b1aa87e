/*
 * Looks up a group by name, then an entry in it by key, and raises that entry's event between the
 * group's start and end events. The group and a key can be stored beforehand, so that callers with
 * only one argument or none can play them. PlayGroupAll goes through a whole group instead.
 */
using System.Globalization;

/// <summary>Sends a text to the listeners of that text, by group.</summary>
public sealed class StringInvokeController : Component
{
    public sealed class StringAndInvoke
    {
        public string Key = "";
        public readonly StringEvent Invoke = new();
    }

    public sealed class IndexInvokeGroup
    {
        public string GroupName = "";
        public StringAndInvoke[] StringAndInvokes = [];
        public readonly StringEvent StartDefaultEvent = new();
        public readonly StringEvent EndDefaultEvent = new();
        public readonly StringEvent PreSelect = new();
        public readonly StringEvent NotComfirm = new();
    }

    public string _groupName = "";
    public string _preSelectKey = "";
    public IndexInvokeGroup[] _stringAndInvokes = [];

    public void PlayGroup(string key) => PlayGroup(key, _groupName);

    public void PlayGroup(string key, string groupName)
    {
        // An unknown group ends the call before any event.
        if (Named(groupName) is not { } group)
            return;
        group.StartDefaultEvent.Raise(key);
        // A key without an entry goes to NotComfirm instead; the end event follows in both cases.
        if (group.StringAndInvokes.First(key, static e => e.Key) is { } entry)
            entry.Invoke.Raise(key);
        else
            group.NotComfirm.Raise(key);
        group.EndDefaultEvent.Raise(key);
    }

    public void PlayGroupAll()
    {
        if (Named(_groupName) is not { } group)
            return;
        group.StartDefaultEvent.Raise("");
        // Each listener gets its entry's position as text, "0", "1" and so on, and not its Key.
        for (var i = 0; i < group.StringAndInvokes.Length; i++)
            group.StringAndInvokes[i].Invoke.Raise(i.ToString(CultureInfo.InvariantCulture));
        group.EndDefaultEvent.Raise("");
    }

    /// <summary>
    /// Only stores the key; PlayPreSelectKey plays it later, in whichever group is named by then.
    /// </summary>
    public void SetPreSelectKey(string key) => _preSelectKey = key;

    public void PlayPreSelectKey() => PlayGroup(_preSelectKey, _groupName);

    public void SetGroupName(string groupName) => _groupName = groupName;

    IndexInvokeGroup? Named(string name) => _stringAndInvokes.First(name, static g => g.GroupName);
}
