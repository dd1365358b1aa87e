/// <summary>A game in one room, whose spins win hearts for a while.</summary>
public sealed class HeartTimeList
{
    public int room;
    public string gameId = "";

    /// <summary>The seconds that are left.</summary>
    public int remaining;
}

public sealed class HeartTimeMain
{
    public List<HeartTimeList> heartTimeList = [];
}
