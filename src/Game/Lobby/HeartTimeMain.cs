/// <summary>A game in one room, whose spins win hearts for a while.</summary>
public sealed class HeartTimeList
{
    public int room;
    public string gameId = "";

    /// <summary>The seconds that are left, and all of them.</summary>
    public int remaining, totalSecond;

    public int maxDiamond;
}

public sealed class HeartTimeMain
{
    public string message = "";
    public List<HeartTimeList> heartTimeList = [];
}
