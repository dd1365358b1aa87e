/// <summary>
/// Forgets the player on this device: what is stored, the tokens, and what the managers hold. Until the scene has gone
/// nothing is saved, so that no manager writes the old player back while it ends.
/// </summary>
public static class AccountWipe
{
    public static void Run()
    {
        var world = World.Current;
        world.Of<RecordKeepers>().Each(static keeper => keeper.ForgetAll());
        world.Store.DeleteAll();
        world.Secrets.DeleteAll();
        PlayerMemory.Current.IsSealed = true;
        world.Scenes.Unloaded.Add(End);
    }

    static void End(Scene scene)
    {
        PlayerMemory.Current.IsSealed = false;
        World.Current.Scenes.Unloaded.Remove(End);
    }
}
