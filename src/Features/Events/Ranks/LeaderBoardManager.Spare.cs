/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class LeaderBoardManager
{
    /// <summary>The list goes to the player's own line.</summary>
    public void ShiftToCurrentRank() => Page?.Board.ShiftTo((int)CurrentRank);

    /// <summary>Where a list of so many lines has to stand for one of them to be in its middle: 1 is its beginning, 0 its end.</summary>
    public float CheckRankToScrollbarValue(float currentRank, int arrayCount) =>
        Page?.Board.CheckRankToScrollbarValue(currentRank, arrayCount) ?? 1;

    /// <summary>For developers: the list goes where a player of that place would stand.</summary>
    public void TestRank100() => TestRank(100);

    public void TestRank50() => TestRank(50);

    public void TestRank1() => TestRank(1);

    void TestRank(int rank)
    {
        CurrentRank = rank;
        ShiftToCurrentRank();
    }
}
