/// <summary>A number by which the server knows this device again; drawn once, and nothing else about the machine.</summary>
public static class DeviceId
{
    const string Key = "deviceId";

    public static string Value
    {
        get
        {
            var store = World.Current.Store;
            if (store.GetText(Key) is { Length: > 0 } known)
                return known;
            var fresh = Guid.NewGuid().ToString("N");
            store.Set(Key, fresh);
            return fresh;
        }
    }
}
