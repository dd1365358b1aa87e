/// <summary>A button that does something else in each of its states.</summary>
public sealed class ButtonSwitcher : Component
{
    public sealed class StateEventPair
    {
        public required string State;
        public readonly SceneEvent OnEnter = new();
        public readonly SceneEvent OnClick = new();
    }

    public StateEventPair[] StateEvents = [];
    public readonly StringEvent OnStateChanged = new();

    public StateEventPair Current { get; private set; } = new() { State = "" };

    /// <summary>A name that no state bears changes nothing.</summary>
    public string State
    {
        get => Current.State;
        set
        {
            if (value == Current.State || StateEvents.First(value, static pair => pair.State) is not { } next)
                return;
            Current = next;
            next.OnEnter.Raise();
            OnStateChanged.Raise(value);
        }
    }

    /// <summary>Shows the state anew, where something else has changed its look.</summary>
    public void RefreshState() => Current.OnEnter.Raise();

    public void Click() => Current.OnClick.Raise();
}
