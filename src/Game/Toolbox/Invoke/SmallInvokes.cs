public sealed class ButtonStateSwitch : Component
{
    public string[] _stateType = [];
    public SceneEvent[] _stateEvent = [];
    public readonly SceneEvent _stateTrue = new();
    public readonly SceneEvent _stateFalse = new();

    public void StateChange(bool state) => (state ? _stateTrue : _stateFalse).Raise();

    /// <summary>Raises the events of every entry with that text.</summary>
    public void StateChange(string state)
    {
        for (var i = 0; i < Math.Min(_stateType.Length, _stateEvent.Length); i++)
            if (_stateType[i] == state)
                _stateEvent[i].Raise();
    }
}

/// <summary>Tells when its object is shown and hidden.</summary>
public sealed class ActiveEvent : Component
{
    public readonly SceneEvent _OnEnable = new();
    public readonly SceneEvent _OnDisable = new();

    protected override void Shown() => _OnEnable.Raise();

    protected override void Hidden() => _OnDisable.Raise();
}

/// <summary>The speed of the whole game's time.</summary>
public sealed class TimesControl : Component
{
    float _times = 1;

    public float Times
    {
        get => _times;
        set
        {
            _times = value;
            Clock.Scale = value;
        }
    }
}
