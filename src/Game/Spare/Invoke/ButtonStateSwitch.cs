/// <summary>Tells each state to its own listeners.</summary>
public sealed class ButtonStateSwitch : Component
{
    public string[] _stateType = [];

    /// <summary>One for each type.</summary>
    public SceneEvent[] _stateEvent = [];
    public readonly SceneEvent _stateTrue = new(),
        _stateFalse = new();

    public void StateChange(bool state) => (state ? _stateTrue : _stateFalse).Raise();

    /// <summary>Raises the events of every entry with that text.</summary>
    public void StateChange(string state)
    {
        for (var i = 0; i < _stateType.Length; i++)
            if (_stateType[i] == state)
                _stateEvent[i].Raise();
    }
}
