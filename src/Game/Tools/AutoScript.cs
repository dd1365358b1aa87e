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
        if (Spin)
            SpinOnce();
    }

    /// <summary>A spin has been shown.</summary>
    public void AutoSpin()
    {
        if (Spin)
            Auto.Raise();
    }

    public void SpinOnce()
    {
        if (ButtonSwitcher.State == SpinButton.Spin)
            Auto.Raise();
    }

    public static void ClearAll() => World.Store.DeleteAll();
}
