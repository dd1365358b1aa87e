namespace Zelk.Engine;

/// <summary>A switch with two states, or one of several in a <see cref="ToggleGroup"/>.</summary>
public sealed class Toggle : Button
{
    bool _quiet;

    public SceneEvent<bool> OnChange { get; } = new();

    /// <summary>Shown only while the switch is on, and only while it is off.</summary>
    public SceneObject? OnLook { get; set; }

    public SceneObject? OffLook { get; set; }

    public ToggleGroup? Group { get; set; }

    public bool IsOn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) Group?.TurnOffOthers(this);
            Follow();
            if (!_quiet) OnChange.Raise(value);
        }
    }

    /// <summary>Sets the state and its look, and tells nobody.</summary>
    public void SetQuietly(bool on)
    {
        _quiet = true;
        IsOn = on;
        _quiet = false;
    }

    protected internal override void Created()
    {
        Group?.Join(this);
        Follow();
    }

    protected override void Pressed()
    {
        if (IsOn && Group is { MayBeEmpty: false }) return;
        IsOn = !IsOn;
        base.Pressed();
    }

    void Follow()
    {
        if (OnLook is not null) OnLook.Active = IsOn;
        if (OffLook is not null) OffLook.Active = !IsOn;
    }
}

/// <summary>Switches of which at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> _toggles = [];

    public bool MayBeEmpty { get; set; }

    public Toggle? Chosen => _toggles.Find(static t => t.IsOn);

    internal void Join(Toggle toggle)
    {
        if (!_toggles.Contains(toggle)) _toggles.Add(toggle);
    }

    internal void TurnOffOthers(Toggle chosen)
    {
        Join(chosen);
        foreach (var toggle in _toggles)
            if (toggle != chosen && toggle.Exists()) toggle.IsOn = false;
    }
}
