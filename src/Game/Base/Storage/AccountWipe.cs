/// <summary>
/// Forgets the player on this device: what is stored, the tokens, and what the managers hold. Until the scene has gone
/// nothing is saved, so that no manager writes the old player back while it ends. The device keeps its number: without it, its
/// guest would never find his chips again.
/// </summary>
public static class AccountWipe
{
    public static void Run()
    {
        var (world, device) = (World.Current, DeviceId.Value);
        world.Of<RecordKeepers>().Each(static keeper => keeper.ForgetAll());
        world.Store.DeleteAll();
        world.Secrets.DeleteAll();
        world.Secrets.Set(DeviceId.Key, device);
        world.Secrets.Flush();
        PlayerMemory.Current.IsSealed = true;
        world.Scenes.Unloaded.Add(End);
    }

    static void End(Scene scene)
    {
        PlayerMemory.Current.IsSealed = false;
        World.Current.Scenes.Unloaded.Remove(End);
    }
}
