/// <summary>A pool, as it stands or is shown.</summary>
public struct Jackpot
{
    /// <summary>The room that fills it.</summary>
    public int BetLevel;

    public string Id = "";

    /// <summary>Empty for all that don't stand on an island.</summary>
    public string IslandId = "";

    public double Score;

    /// <summary>What it begins with again when it has been won.</summary>
    public double Default;

    public Jackpot() { }

    public readonly (int, string, string) Key => (BetLevel, Id, IslandId);

    public readonly bool Is(Jackpot other) => BetLevel == other.BetLevel && Id == other.Id;

    /// <summary>Puts the pool that was won back to its beginning.</summary>
    public static void Reset(Jackpot[]? pools, Jackpot won)
    {
        if (pools is null)
            return;
        var place = Array.FindIndex(pools, pool => pool.Is(won));
        if (place >= 0)
            pools[place].Score = pools[place].Default;
    }
}

public class JackpotEvent : SceneEvent<Jackpot>;

public class JpArrEvent : SceneEvent<Jackpot[]>;
