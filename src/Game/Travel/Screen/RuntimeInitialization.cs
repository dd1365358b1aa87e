/// <summary>What comes before the first picture: the game begins lying, whatever the screen's shape was.</summary>
public static class RuntimeInitialization
{
    public static void RumtimeInitial()
    {
        var world = World.Current;
        var isUpright = world.Size.Y > world.Size.X;
        Debug.LogFormat("Screen.orientation = {0}", isUpright ? ScreenOrientation.Portrait : ScreenOrientation.LandscapeLeft);
        if (isUpright)
            world.Resize(ScreenProcessor.DefaultHorizontal);
    }
}
