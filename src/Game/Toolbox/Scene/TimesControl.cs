/// <summary>The speed of the whole game's time. Nobody takes it along into another scene.</summary>
public sealed class TimesControl : Component
{
    public double Times
    {
        get;
        set => Clock.Scale = field = value;
    } = 1;

    protected override void Hidden() => Times = 1;

    protected override void Destroyed() => Times = 1;
}
