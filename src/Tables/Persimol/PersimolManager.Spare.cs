/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class PersimolManager
{
    /// <summary>
    /// These only pass on what Round holds at the moment of reading, so after Take they show the
    /// new round; keep no array beyond it.
    /// </summary>
    public int[,] DiceAllResult => Round.DiceAllResult;

    public long[] FaFaFaWin => Round.FaFaFaWin;

    public long[,] PlayerFaFaFaWin => Round.PlayerFaFaFaWin;

    public int[,,] PlayerFaFaFaHitFlag => Round.PlayerFaFaFaHitFlag;

    public int Multi => Round.Multi;

    public int[] AwardHit => Round.AwardHit;

    public int[,] WQFaFaFaHitFlag => FaFaFaHitFlag;

    public int WQResultCount => ResultCount;
}
