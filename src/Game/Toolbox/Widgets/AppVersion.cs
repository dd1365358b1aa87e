/// <summary>Tells the game's version.</summary>
public sealed class AppVersion : Component
{
    public readonly StringEvent Version = new();

    /// <summary>
    /// Appends a fixed ".1", so 2.3 is told as 2.3.1.
    /// </summary>
    protected override void Started() => Version.Raise($"{World.Device.AppVersion}.1");
}
