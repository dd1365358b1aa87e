/// <summary>
/// Keeps an on or off state and raises the events of the entry that belongs to it: Initialize only
/// the look, Switch the look and then the consequence.
/// </summary>
public sealed class SwitchButton : Component
{
    public enum eSwitchState
    {
        eTurnOff,
        eTurnOn,
    }

    public sealed class SwitchStateEvent
    {
        public eSwitchState State;

        /// <summary>The look of the state.</summary>
        public readonly SceneEvent OnUIState = new();

        public readonly BoolEvent OnEvent = new();
    }

    public SwitchStateEvent[] _OnStateEvents = [];

    SwitchStateEvent _OnCurrentStatus = new();

    public eSwitchState SwitchState
    {
        get => _OnCurrentStatus.State;
        // Without a matching entry, a new one holds the state but has no listeners.
        set => _OnCurrentStatus = _OnStateEvents.First(value, static e => e.State) ?? new SwitchStateEvent { State = value };
    }

    /// <summary>Sets the look only.</summary>
    public void Initialize(bool on)
    {
        // Must precede the event, which is taken from the chosen entry.
        SwitchState = on ? eSwitchState.eTurnOn : eSwitchState.eTurnOff;
        _OnCurrentStatus.OnUIState.Raise();
    }

    public void Switch(bool on)
    {
        Initialize(on);
        _OnCurrentStatus.OnEvent.Raise(on);
    }
}
