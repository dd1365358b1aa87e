/*
 * Fills the proxy with an invented shoe, so that all five roads can be seen without a table.
 * CreateFakeData calls the small win and draw methods, which add an entry to a list and lay it in
 * the grid at once. All roads share that grid, so each road's draw event is raised before the grid
 * is emptied for the next.
 */
namespace BetGameModule;

/// <summary>Roads that developers look at without playing them.</summary>
public sealed partial class BaccaratHistoryProxy
{
    /// <summary>
    /// The same number that GetWinnerIndex gives for a draw. OrderListIndex passes over it, so a
    /// tie stands in the list but takes no place of its own in the grid.
    /// </summary>
    const int Tie = 0;

    /// <summary>Runs that go down, turn to the right, and meet others that have turned before them.</summary>
    static readonly (int Winner, int Length)[] Runs =
    [
        (Dealer, 9),
        (Player, 8),
        (Dealer, 1),
        (Player, 3),
        (Tie, 1),
        (Dealer, 7),
        (Player, 9),
        (Tie, 2),
        (Dealer, 2),
        (Player, 1),
        (Dealer, 1),
        (Player, 6),
        (Dealer, 10),
        (Player, 2),
        (Dealer, 4),
        (Player, 7),
        (Dealer, 6),
    ];

    /// <summary>For the lower roads, which begin in red: how long their runs are.</summary>
    static readonly int[] BigEye = [4, 8, 3, 6, 2, 9, 1, 7, 5, 4, 6, 3],
        Small = [4, 9, 2, 7, 5, 1, 8, 6, 3, 10, 4, 6],
        Cockroach = [3, 4, 6, 2, 8, 5, 1, 9, 4, 7, 5];

    /// <summary>
    /// Replaces whatever the proxy held. Each lower road empties all lists before it fills its own,
    /// so at the end only the cockroach pig's list has entries.
    /// </summary>
    public void CreateFakeData()
    {
        InitReset();
        // The shoe opens with a draw, before there is any winner that it could belong to.
        Action[] first = [DealerDraw, DealerWin1, DealerWin2, PlayerWin1, PlayerWin3, PlayerWin1, DealerDraw],
            dealer = [DealerWin1, DealerWin2, DealerWin3],
            player = [PlayerWin1, PlayerWin2, PlayerWin3];
        foreach (var add in first)
            add();
        // The remainder goes through the three kinds of win in turn, so pairs are spread over a
        // run: one of 9 has each kind three times. With the seven results before, these runs make
        // 86 in all.
        foreach (var (winner, length) in Runs)
            for (var i = 0; i < length; i++)
                (
                    winner switch
                    {
                        Dealer => dealer[i % dealer.Length],
                        Player => player[i % player.Length],
                        _ => DealerDraw,
                    }
                )();
        OrderListLog();
        _OnDrawBigRoad.Raise();
        // Only the grid is emptied here. The list must stay, because the bead plate is laid out by
        // its count.
        ResetTmp();
        SetBeadPlateRoad();
        _OnDrawBeadPlateRoad.Raise();
        Lower(BigEye, BigEyeDealerWin, BigEyePlayerWin, _OnDrawBigEyeBoy);
        Lower(Small, SmallRoadDealerWin, SmallRoadPlayerWin, _OnDrawSmallRoad);
        Lower(Cockroach, CockroachRoadDealerWin, CockroachRoadPlayerWin, _OnDrawCockroaRoad);
    }

    public void DealerDraw() => Add(new("draw", false, false, 4, false));

    public void DealerWin1() => Add(new("dealer", false, false, 4, false));

    public void DealerWin2() => Add(new("dealer", true, false, 5, false));

    public void DealerWin3() => Add(new("dealer", true, true, 1, false));

    public void PlayerWin1() => Add(new("player", false, false, 9, true));

    public void PlayerWin2() => Add(new("player", false, true, 9, false));

    public void PlayerWin3() => Add(new("player", true, true, 3, false));

    public void BigEyeDealerWin() => Add(_BigEyeDataList, Dealer);

    public void BigEyePlayerWin() => Add(_BigEyeDataList, Player);

    public void SmallRoadDealerWin() => Add(_SmallRoadDataList, Dealer);

    public void SmallRoadPlayerWin() => Add(_SmallRoadDataList, Player);

    public void CockroachRoadDealerWin() => Add(CockroachPigDataList, Dealer);

    public void CockroachRoadPlayerWin() => Add(CockroachPigDataList, Player);

    /// <summary>
    /// The entry is added first, so its index is the new count less one.
    /// </summary>
    void Add(BaccaratHistoryRoadData result)
    {
        _BigRoadDataList.Add(result);
        OrderListIndex(_BigRoadDataList.Count - 1, GetWinnerIndex(result.winner));
    }

    void Add(List<int> marks, int mark)
    {
        marks.Add(mark);
        OrderListIndex(marks.Count - 1, mark);
    }

    /// <summary>
    /// Runs with an even index are the dealer's, the others the player's: [4, 8, 3] gives four
    /// marks of 1, eight of 2 and three of 1. InitReset empties the grid as well, so the road
    /// before must have been drawn by now.
    /// </summary>
    void Lower(int[] runs, Action dealer, Action player, SceneEvent draw)
    {
        InitReset();
        for (var run = 0; run < runs.Length; run++)
        for (var i = 0; i < runs[run]; i++)
            (run % 2 == 0 ? dealer : player)();
        draw.Raise();
    }
}
