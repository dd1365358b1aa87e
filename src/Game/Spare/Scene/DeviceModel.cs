/// <summary>Tells the model of the machine.</summary>
public sealed class DeviceModel : Component
{
    public readonly StringEvent OnDeviceEvent = new();

    protected override void Created() => OnDeviceEvent.Raise(World.Device.Model);
}
