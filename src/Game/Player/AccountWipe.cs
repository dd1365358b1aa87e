/// <summary>
/// Forgets the player on this device: what is stored, the tokens, and what the managers hold. Until the scene has gone
/// nothing is saved, so that no manager writes the old player back while it ends.
/// </summary>
public static class AccountWipe
{
    public static bool IsRunning { get; private set; }

    public static void Run()
    {
        if (LocalPushProxy.IsExist()) LocalPushProxy.Instance.CancelPush();
        if (PlayerProxy.IsExist()) PlayerProxy.Instance.ForgetAll();
        if (SystemProxy.IsExist()) SystemProxy.Instance.ForgetAll();
        var world = World.Current;
        world.Store.DeleteAll();
        world.Secrets.DeleteAll();
        IsRunning = true;
        world.Scenes.Unloaded.Add(End);
    }

    static void End(Scene scene)
    {
        IsRunning = false;
        World.Current.Scenes.Unloaded.Remove(End);
    }
}
