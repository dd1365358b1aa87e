/// <summary>A button that does something else in each of its states.</summary>
public sealed class ButtonSwitcher : Component
{
    public sealed class StateEventPair
    {
        public string State = "";
        public readonly SceneEvent OnEnter = new();
        public readonly SceneEvent OnClick = new();
    }

    /// <summary>So many seconds a second click still belongs to the first, whatever that has made of the button.</summary>
    const double SameClick = 0.35;

    public StateEventPair[] StateEvents = [];
    public readonly StringEvent OnStateChanged = new();

    StateEventPair? _clicked;
    double _clickedAt = double.NegativeInfinity;

    public StateEventPair Current { get; private set; } = new();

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

    public void Click()
    {
        var isSameClick = Current != _clicked && Clock.Real - _clickedAt < SameClick;
        if (Current.State.Length == 0 || isSameClick)
            return;
        (_clicked, _clickedAt) = (Current, Clock.Real);
        Current.OnClick.Raise();
    }

    public void RefreshState() => Current.OnEnter.Raise();
}
