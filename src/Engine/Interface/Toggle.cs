namespace Zelk.Engine;

/// <summary>A switch with two states, or one of several in a <see cref="ToggleGroup"/>.</summary>
public sealed class Toggle : Button
{
    bool _quiet;

    public SceneEvent<bool> OnChange { get; } = new();

    /// <summary>Shown only while the switch is on, and only while it is off.</summary>
    public SceneObject? OnLook { get; set; }

    public SceneObject? OffLook { get; set; }

    /// <summary>Can be changed at any time; the toggle takes its state along.</summary>
    public ToggleGroup? Group
    {
        get;
        set
        {
            if (field == value)
                return;
            field?.Leave(this);
            field = value;
            field?.Join(this);
        }
    }

    public bool IsOn
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value)
                Group?.TurnOffOthers(this);
            Follow();
            if (!_quiet)
                OnChange.Raise(value);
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
        base.Created();
        Follow();
    }

    protected internal override void Destroyed() => Group = null;

    protected override void Pressed()
    {
        if (IsOn && Group is { MayBeEmpty: false })
            return;
        IsOn = !IsOn;
        base.Pressed();
    }

    void Follow()
    {
        if (OnLook is not null)
            OnLook.Active = IsOn;
        if (OffLook is not null)
            OffLook.Active = !IsOn;
    }
}

/// <summary>Switches of which at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> _toggles = [];

    /// <summary>Whether a press on the chosen one turns it off.</summary>
    public bool MayBeEmpty { get; set; }

    public Toggle? Chosen => _toggles.Find(static t => t.IsOn);

    internal void Join(Toggle toggle)
    {
        _toggles.Add(toggle);
        if (toggle.IsOn)
            TurnOffOthers(toggle);
    }

    internal void Leave(Toggle toggle) => _toggles.Remove(toggle);

    internal void TurnOffOthers(Toggle chosen)
    {
        foreach (var toggle in _toggles.ToArray())
            if (toggle != chosen)
                toggle.IsOn = false;
    }
}
