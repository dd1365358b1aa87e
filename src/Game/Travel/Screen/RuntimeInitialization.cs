/// <summary>What comes before the first picture: the game begins lying, whatever the screen's shape was.</summary>
public static class RuntimeInitialization
{
    public static void RumtimeInitial()
    {
        var world = World.Current;
        var orientation = world.Size.Y > world.Size.X ? ScreenOrientation.Portrait : ScreenOrientation.LandscapeLeft;
        Debug.LogFormat("[JQN] RuntimeInitialization ， Screen.orientation = {0}", orientation);
        Debug.Log("[JQN] BeforeSplashScreen");
        if (orientation != ScreenOrientation.Portrait)
        {
            Debug.LogFormat("[JQN] Screen.orientation = {0}", orientation);
            return;
        }

        Debug.Log("[JQN] Screen.orientation = ScreenOrientation.Portrait");
        world.Resize(ScreenProcessor.DefaultHorizontal);
    }
}
