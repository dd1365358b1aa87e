/// <summary>A hand as the server tells it. Lists have an entry for each card.</summary>
public struct DragonTigerData
{
    /// <summary>Where seals lie.</summary>
    public int[] attach_pos;

    /// <summary>What a careful player would keep.</summary>
    public int[] auto_hold_pos;

    public int[] suit,
        value;

    /// <summary>The hand's place in the pay table, from 1, and what it brings.</summary>
    public int base_type,
        base_win;

    /// <summary>1 for the dragon, 2 for the tiger.</summary>
    public int special_type,
        special_win;

    public int total_win;

    /// <summary>The cards that have won.</summary>
    public int[] win_pos;

    public int jpType;

    public double jpWin;

    /// <summary>With the jackpot.</summary>
    public double allTotalWin;
}

public class DragonTigerDataEvent : SceneEvent<DragonTigerData>;
