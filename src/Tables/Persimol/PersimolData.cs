/// <summary>One round as it was drawn. Seats go by their numbers, places and throws in the server's order.</summary>
public sealed class PersimolData
{
    public const int Seats = 6,
        Places = 17,
        Throws = 9,
        Dice = 3;

    /// <summary>Seconds of the show that had gone when the round was read; 0 for one that is seen from its start.</summary>
    public long Time;

    /// <summary>1 for plain dice, 2 for red ones, 3 for golden ones.</summary>
    public int Multi;

    public int ResultCount;

    /// <summary>"Normal", "WQ" with special dice, "FaFaFa" with several throws, or "WQFaFaFa".</summary>
    public string ShowType = "";

    /// <summary>"Win" when anybody at the table has won.</summary>
    public string WinType = "";

    public int[,] DiceAllResult = new int[Throws, Dice];

    public int[] HitFlag = new int[Places];

    /// <summary>How often each award was hit.</summary>
    public int[] AwardHit = [];

    public long[,] PlayerPointTotalWin = new long[Seats, Places];

    public int[,] FaFaFaHitFlag = new int[Throws, Places];

    public int[,,] PlayerFaFaFaHitFlag = new int[Seats, Throws, Places];

    public long[] FaFaFaWin = new long[Throws];

    public long[,] PlayerFaFaFaWin = new long[Seats, Throws];

    public long[] PlayerTotalWin = new long[Seats];

    /// <summary>The pips of a throw, counted from 0.</summary>
    public int[] FacesOf(int index) => [.. Enumerable.Range(0, Dice).Select(die => DiceAllResult[index, die])];
}

public class PersimolDataEvent : SceneEvent<PersimolData>;
