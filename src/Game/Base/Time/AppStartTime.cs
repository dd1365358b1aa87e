/// <summary>When this run of the program began, by the player's own clock. Its first scene looks there.</summary>
public static class AppStartTime
{
    sealed class Begin
    {
        public readonly long Time = UTC.GetLocalTimeStamp();
    }

    /// <summary>By the time that anybody can ask, the start is over.</summary>
    public static bool isBootUp => false;

    public static long StartTime => World.Current.Of<Begin>().Time;
}
