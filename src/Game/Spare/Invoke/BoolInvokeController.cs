/// <summary>Sends a yes or no to listeners of its own, by itself or by group.</summary>
public sealed class BoolInvokeController : Component
{
    public sealed class BoolInvoke
    {
        public readonly BoolEvent _OnTrue = new();
        public readonly BoolEvent _OnFalse = new();

        /// <summary>
        /// Raises one of the two events, and passes the value along so that a listener shared by
        /// both can still tell them apart.
        /// </summary>
        public void Raise(bool value) => (value ? _OnTrue : _OnFalse).Raise(value);
    }

    public sealed class BoolInvokeGroup
    {
        public string GroupName = "";
        public readonly BoolInvoke IndexAndInvokes = new();
        public readonly BoolEvent GroupStartEvent = new();
        public readonly BoolEvent GroupDefaultEvent = new();
    }

    public BoolInvokeGroup[] _indexInvokeGroups = [];
    public readonly BoolEvent _OnTrue = new();
    public readonly BoolEvent _OnFalse = new();
    public string _groupName = "";

    public void Play(bool value) => (value ? _OnTrue : _OnFalse).Raise(value);

    /// <summary>
    /// Uses the group that SetGroupName chose last, or the one set in the field.
    /// </summary>
    public void PlayGroup(bool value) => PlayGroup(value, _groupName);

    public void PlayGroup(bool value, string groupName)
    {
        // An unknown group raises nothing, not even the start or default event.
        if (_indexInvokeGroups.First(groupName, static g => g.GroupName) is not { } group)
            return;
        // The order is fixed: false raises GroupStartEvent, then the group's _OnFalse, then
        // GroupDefaultEvent, each with false. The component's own two events belong to Play alone.
        group.GroupStartEvent.Raise(value);
        group.IndexAndInvokes.Raise(value);
        group.GroupDefaultEvent.Raise(value);
    }

    public void SetGroupName(string groupName) => _groupName = groupName;
}
