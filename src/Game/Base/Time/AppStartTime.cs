/// <summary>When this run of the program began, by the player's own clock. Its first scene looks there.</summary>
public static class AppStartTime
{
    sealed class Begin
    {
        public readonly long Time = UTC.GetLocalTimeStamp();
    }

    public static long StartTime => World.Current.Of<Begin>().Time;
}
