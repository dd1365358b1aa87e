using SlotModule;

/// <summary>Keeps a machine spinning by its button, and wipes what the device has stored.</summary>
public sealed class AutoScript : Component
{
    public required ButtonSwitcher ButtonSwitcher { get; init; }

    /// <summary>Shows on its own object whether the machine is kept spinning.</summary>
    public bool Button { get; init; }

    public Sprite? Pressed { get; init; }

    public Sprite? Disabled { get; init; }

    /// <summary>A spin is wanted.</summary>
    public readonly SceneEvent Auto = new();

    /// <summary>It goes on by itself, or no longer.</summary>
    public readonly BoolEvent OnSpin = new();

    public bool Spin { get; set; }

    public void AutoSpinCheck()
    {
        OnSpin.Raise(Spin = !Spin);
        ButtonImageSet(Spin ? 1 : 0);
        if (Spin)
            SpinOnce();
    }

    /// <summary>A spin has been shown.</summary>
    public void AutoSpin()
    {
        if (Spin)
            Auto.Raise();
        ButtonImageSet(Spin ? 1 : 0);
    }

    public void SpinOnce()
    {
        if (ButtonSwitcher.State == SpinButton.Spin)
            Auto.Raise();
    }

    /// <param name="mode">1 for kept spinning, 0 for not.</param>
    public void ButtonImageSet(int mode)
    {
        if (Button && mode is 0 or 1)
            Get<Image>()?.Sprite = mode == 1 ? Pressed : Disabled;
    }

    public static void ClearAll() => World.Store.DeleteAll();
}
