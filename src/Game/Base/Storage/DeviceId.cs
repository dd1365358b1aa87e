/// <summary>
/// A number by which the server knows this device again; drawn once, and nothing else about the machine. Whoever knows it plays as
/// the device's guest, so it lies with the tokens.
/// </summary>
public static class DeviceId
{
    public const string Key = "deviceId";

    public static string Value
    {
        get
        {
            var (store, secrets) = (World.Current.Store, World.Current.Secrets);
            if (secrets.GetText(Key) is { Length: > 0 } known)
                return known;
            // Older versions kept it in the open.
            var id = store.GetText(Key) is { Length: > 0 } old ? old : Guid.NewGuid().ToString("N");
            secrets.Set(Key, id);
            if (secrets.Flush() && store.Has(Key))
            {
                store.Delete(Key);
                store.Flush();
            }

            return id;
        }
    }
}
