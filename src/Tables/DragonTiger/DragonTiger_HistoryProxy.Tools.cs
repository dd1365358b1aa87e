namespace BetGameModule;

/// <summary>Roads that developers look at without playing them.</summary>
public sealed partial class DragonTiger_HistoryProxy
{
    const int Dragon = 1,
        Tiger = 2,
        Tie = 0;

    /// <summary>Runs that go down, turn to the right, and meet others that have turned before them.</summary>
    static readonly (int Winner, int Length)[] Runs =
    [
        (Dragon, 8),
        (Tiger, 8),
        (Dragon, 1),
        (Tie, 1),
        (Tiger, 3),
        (Dragon, 7),
        (Tiger, 9),
        (Tie, 2),
        (Dragon, 2),
        (Tiger, 1),
        (Dragon, 1),
        (Tiger, 6),
        (Dragon, 10),
        (Tiger, 2),
        (Dragon, 4),
        (Tie, 1),
        (Tiger, 7),
        (Dragon, 7),
        (Tiger, 6),
    ];

    public void CreateFakeData()
    {
        InitReset();
        foreach (var (winner, length) in Runs)
            for (var i = 0; i < length; i++)
            {
                _BigRoadDataList.Add(new(winner, 0));
                OrderListIndex(_BigRoadDataList.Count - 1, winner);
            }

        OrderListLog();
        _OnDrawBigRoad.Raise();
        ResetTmp();
        _BeadPlateRoadDataList = [.. _BigRoadDataList];
        FillColumns(_BeadPlateRoadDataList.Count);
        SetTotalResult();
        _OnDrawBeadPlateRoad.Raise();
    }
}
