/// <summary>The arrow keys press for a developer: down the spin button, and up the switch that keeps it going.</summary>
public sealed class KeyBoardController : Component
{
    public required ButtonSwitcher ButtonSwitcher { get; init; }

    public required AutoScript AutoScript { get; init; }

    protected override void Shown() => World.Keys.Pressed.Add(Press);

    protected override void Hidden() => World.Keys.Pressed.Remove(Press);

    void Press(Key key)
    {
        if (key == Key.Down)
            ButtonSwitcher.Click();
        if (key == Key.Up)
            AutoScript.AutoSpinCheck();
    }
}
