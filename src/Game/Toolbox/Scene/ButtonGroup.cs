/// <summary>Makes several buttons usable or not at once.</summary>
public sealed class ButtonGroup : Component
{
    public bool _GroupEnabled;
    public readonly SceneEvent _OnStartEvent = new();
    public readonly BoolEvent _OnGroupEnable = new();
    public readonly BoolEvent _OnGroupOpposite = new();
    public Button[] _Buttons = [];

    public bool GroupEnable
    {
        get => _GroupEnabled;
        set
        {
            _GroupEnabled = value;
            // A button that no longer exists is skipped, so the others still follow.
            foreach (var button in _Buttons)
                if (button.Exists())
                    button.Usable = value;
            _OnGroupEnable.Raise(value);
            _OnGroupOpposite.Raise(!value);
        }
    }

    protected override void Started()
    {
        // Assigning the field to its own property runs the setter, so buttons and listeners get
        // the preset state before the start is told.
        GroupEnable = _GroupEnabled;
        _OnStartEvent.Raise();
    }
}
