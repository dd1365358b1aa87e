/*
 * Fills both roads with a fixed pattern of 86 results and leaves _GameDataList as it is.
 * CreateFakeData adds the marks run by run through the win and draw methods, which all end in Add,
 * and raises each road's draw event while that road still holds the layout.
 */
namespace BetGameModule;

/// <summary>Roads that developers look at without playing them.</summary>
public sealed partial class DragonTiger_HistoryProxy
{
    /// <summary>Runs that go down, turn to the right, and meet others that have turned before them.</summary>
    public void CreateFakeData()
    {
        (Action Add, int Length)[] runs =
        [
            (DealerWin1, 8),
            (PlayerWin1, 8),
            (DealerWin2, 1),
            (DealerDraw, 1),
            (PlayerWin2, 3),
            (DealerWin3, 7),
            (PlayerWin3, 9),
            (DealerDraw, 2),
            (DealerWin1, 2),
            (PlayerWin1, 1),
            (DealerWin2, 1),
            (PlayerWin2, 6),
            (DealerWin3, 10),
            (PlayerWin3, 2),
            (DealerWin1, 4),
            (DealerDraw, 1),
            (PlayerWin1, 7),
            (DealerWin2, 7),
            (PlayerWin2, 6),
        ];
        InitReset();
        foreach (var (add, length) in runs)
            for (var i = 0; i < length; i++)
                add();

        OrderListLog();
        _OnDrawBigRoad.Raise();
        // The bead plate is laid out from the start again, so the big road must have been drawn by
        // now.
        ResetTmp();
        _BeadPlateRoadDataList = [.. _BigRoadDataList];
        SetBeadPlateRoad();
        // With the runs above this tells 86 results, 40 for winner 1, 42 for winner 2 and 4 ties.
        SetTotalResult();
        _OnDrawBeadPlateRoad.Raise();
    }

    public void DealerDraw() => Add(0);

    public void DealerWin1() => Add(1);

    public void DealerWin2() => Add(1);

    public void DealerWin3() => Add(1);

    public void PlayerWin1() => Add(2);

    public void PlayerWin2() => Add(2);

    public void PlayerWin3() => Add(2);

    void Add(int winner)
    {
        // A tie gets a mark of its own here, whereas GetBigRoadList counts it on the mark before.
        _BigRoadDataList.Add(new(winner, 0));
        OrderListIndex(_BigRoadDataList.Count - 1, winner);
    }
}
