/// <summary>A game in one room, whose spins win hearts for a while.</summary>
public sealed class HeartTimeList
{
    public int room;
    public string gameId = "";

    /// <summary>The seconds that are left.</summary>
    public int remaining;

    /// <summary>The seconds that it lasts in all.</summary>
    public int totalSecond;

    public int maxDiamond;
}

public sealed class HeartTimeMain
{
    public string message = "";
    public List<HeartTimeList> heartTimeList = [];
}
