/// <summary>When this run of the program began, by the player's own clock.</summary>
public static class AppStartTime
{
    public static readonly long StartTime = UTC.GetLocalTimeStamp();
}
