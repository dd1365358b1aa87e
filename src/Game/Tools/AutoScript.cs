using SlotModule;

/// <summary>Keeps a machine spinning by its button, and wipes what the device has stored.</summary>
public sealed class AutoScript : Component
{
    public required ButtonSwitcher ButtonSwitcher { get; init; }

    /// <summary>A spin is wanted.</summary>
    public readonly SceneEvent Auto = new();

    /// <summary>It goes on by itself, or no longer.</summary>
    public readonly BoolEvent OnSpin = new();

    public bool Spin { get; private set; }

    public void AutoSpinCheck()
    {
        OnSpin.Raise(Spin = !Spin);
        if (Spin) SpinOnce();
    }

    /// <summary>A spin has been shown.</summary>
    public void AutoSpin()
    {
        if (Spin) Auto.Raise();
    }

    public void SpinOnce()
    {
        if (ButtonSwitcher.State == SpinButton.Spin) Auto.Raise();
    }

    public static void ClearAll() => World.Store.DeleteAll();
}

/// <summary>The arrow keys press for a developer: down the spin button, and up the switch that keeps it going.</summary>
public sealed class KeyBoardController : Component
{
    public required ButtonSwitcher ButtonSwitcher { get; init; }

    public required AutoScript AutoScript { get; init; }

    protected override void Shown() => World.Keys.Pressed.Add(Press);

    protected override void Hidden() => World.Keys.Pressed.Remove(Press);

    void Press(Key key)
    {
        if (key == Key.Down) ButtonSwitcher.Click();
        if (key == Key.Up) AutoScript.AutoSpinCheck();
    }
}
