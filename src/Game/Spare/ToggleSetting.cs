/// <summary>Passes a switch on only when it is turned on.</summary>
public sealed class ToggleSetting : Component
{
    public readonly BoolEvent _OnToggle = new();

    public void Trigger(bool toggle)
    {
        if (toggle)
            _OnToggle.Raise(true);
    }
}
