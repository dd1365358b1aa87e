using SlotModule;

/// <summary>What one round of a bonus game has brought.</summary>
public struct ChooseResult
{
    /// <summary>What was picked.</summary>
    public int Id;

    public double Win,
        TotalWin;
    public int Multi;

    /// <summary>1 ends the bonus game.</summary>
    public int Exit;

    /// <summary>What was not picked, and what it would have won.</summary>
    public int[] RemainId;
    public double[] RemainWin;

    /// <summary>1 where another round follows.</summary>
    public int Next;

    /// <summary>A higher one than before begins the next stage.</summary>
    public int State;

    public int[] ItemCollect;
    public int Result;

    /// <summary>What only this title's rounds tell.</summary>
    public Dictionary<string, object?> sp;

    public int Times;

    /// <summary>Only of rounds that turn the reels.</summary>
    public REEL_DATA_ST? Reels;
}
