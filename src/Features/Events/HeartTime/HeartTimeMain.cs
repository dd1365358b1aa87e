/// <summary>A game in one room, whose spins win hearts for a while.</summary>
public sealed class HeartTimeList
{
    public int room;
    public string gameId = "";

    double _ends;

    /// <summary>The seconds that are left now.</summary>
    public int remaining
    {
        get => Math.Max(0, (int)Math.Ceiling(_ends - World.Current.Clock.Real));
        set => _ends = World.Current.Clock.Real + value;
    }

    /// <summary>The seconds that it lasts in all.</summary>
    public int totalSecond;

    public int maxDiamond;
}

public sealed class HeartTimeMain
{
    public string message = "";
    public List<HeartTimeList> heartTimeList = [];
}
