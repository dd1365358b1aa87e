using Zelk.Sheets;

namespace SlotModule;

/// <summary>What the bet decides: how many lids are open, where they can lie, and what a full jar may bring.</summary>
/// <param name="SpSymbolIndex">Cells, reel by reel, in the order in which they are opened.</param>
/// <param name="RankCount">So much fills each jar.</param>
/// <param name="Magnification">What each lid brings, in bets.</param>
public sealed record Selquin2GameParameter(int[] SpSymbolIndex, int[] RankCount, int[] Magnification, Func<int, int> OpenAt)
{
    /// <summary>Cells that no spark ever leaves.</summary>
    public int[] NoUseSymbolIndex { get; init; } = [];

    public static readonly Selquin2GameParameter OfWorkshop = new(
        [
            .. Selquin2Sheet.LidCells.Select(static cell =>
                cell % Selquin2Sheet.Sheet.Reels * Selquin2Sheet.Sheet.Rows + cell / Selquin2Sheet.Sheet.Reels
            ),
        ],
        [.. Selquin2Sheet.Jars.Select(static _ => Selquin2Sheet.JarHolds)],
        Selquin2Sheet.Lids,
        Selquin2Sheet.OpenLids
    );
}

/// <summary>
/// What stands around the window: jars, lids, the places where lids can lie, and the ember that the dragon guards.
/// </summary>
public sealed class Selquin2GameController : MonoSingleton<Selquin2GameController>
{
    public const string Fire1 = "Fire1",
        Fire2 = "Fire2",
        End = "End";

    readonly RoutineSlot _jackpots;
    int _scatterCount;

    public Selquin2GameController() => _jackpots = new RoutineSlot(this);

    public required Selquin2CollectItem[] _collectItems { get; init; }

    public required Selquin2RedeemItem[] _redeemItems { get; init; }

    /// <summary>One for each place that a small bet leaves closed.</summary>
    public required SceneObject[] _locks { get; init; }

    public required StateMachine _DragonBall { get; init; }

    /// <summary>So many scatters wake the ember, and so many set it ablaze.</summary>
    public int[] _FireBallCountCondition = new int[2];

    /// <summary>Between two changes of what the jars would bring.</summary>
    public float _JpScoreDelayTime;

    /// <summary>The first page of the pay table: its symbols, and what a line costs.</summary>
    public Selquin2PaytableItem[] _payTableItems { get; set; } = [];

    public Selquin2PaytableItem? _PayTableBet { get; set; }

    /// <summary>The same without the lowest bet, where a page has such a row.</summary>
    public Selquin2PaytableItem? _PayTableSpBet { get; set; }

    /// <summary>The dragon has breathed in this spin.</summary>
    public bool IsDragonPlay { get; set; }

    public static Selquin2GameParameter GameParameter => Selquin2GameParameter.OfWorkshop;

    static int Open => GameParameter.OpenAt(PlayerProxy.Instance.ChildBetLevel);

    /// <summary>What the symbols pay, in line bets. Any other pays nothing.</summary>
    public void SetPayTableMagnification()
    {
        var (sheet, ranks) = (Selquin2Sheet.Sheet, RandEngineProxy.ServerSymbolRank(Selquin2Sheet.Sheet));
        foreach (var item in _payTableItems)
            item.SetView(Pay(item, 5), Pay(item, 4), Pay(item, 3));

        int Pay(Selquin2PaytableItem item, int count) =>
            Array.IndexOf(ranks, item.Rank) is >= 0 and var place ? sheet.Symbols[place].Pays.ElementAtOrDefault(count - sheet.Fewest) : 0;
    }

    /// <summary>What a line costs at each bet of the player's hall.</summary>
    public void SetPayTableBet()
    {
        string[] bets =
        [
            .. Selquin2Sheet
                .Sheet.BetsIn(Rooms.All[PlayerProxy.Instance.BetLevel])
                .Select(static bet =>
                    ((double)bet / Selquin2Sheet.Sheet.Parts).ToString("#,0.##", System.Globalization.CultureInfo.InvariantCulture)
                ),
        ];
        _PayTableBet?.SetBetView(bets);
        _PayTableSpBet?.SetBetView(bets[1..]);
    }

    /// <summary>The player has chosen another bet.</summary>
    public void ChangeSubLevel()
    {
        SetLock();
        SetCollectStatus();
        SetRedeemStatus();
        SetCollectAndRedeemValue();
        JpUpdate();
    }

    public void SetLock()
    {
        for (var i = 0; i < _locks.Length; i++)
            _locks[i].Active = i >= Open;
    }

    /// <summary>No jar celebrates any more.</summary>
    public void SetCollectStatus()
    {
        foreach (var jar in _collectItems)
            jar.AniPlay(Selquin2CollectItem.Idle);
    }

    /// <summary>The smallest lid is open first.</summary>
    public void SetRedeemStatus()
    {
        for (var i = 0; i < _redeemItems.Length; i++)
            _redeemItems[i].AniPlay(i >= _redeemItems.Length - Open ? Selquin2RedeemItem.Idle : Selquin2RedeemItem.Black);
    }

    /// <summary>How much each jar holds, and what each lid brings.</summary>
    public void SetCollectAndRedeemValue()
    {
        foreach (var (jar, max) in _collectItems.Zip(GameParameter.RankCount))
            jar.SetBarMaxView(max);
        foreach (var (lid, times) in _redeemItems.Zip(GameParameter.Magnification))
            lid.SetView(times);
    }

    /// <param name="index">A cell, reel by reel.</param>
    public static bool IsCanWin(int index) =>
        !GameParameter.NoUseSymbolIndex.Contains(index) && Array.IndexOf(GameParameter.SpSymbolIndex, index) < Open;

    /// <summary>Lets what the jars would bring change from time to time.</summary>
    public void JpUpdate() => _jackpots.Replace(Change());

    public void StopCoro() => _jackpots.Stop();

    /// <summary>What they bring in this game.</summary>
    public void SetCollectJpScore(double[] currentJpScore)
    {
        StopCoro();
        foreach (var (jar, score) in _collectItems.Zip(currentJpScore))
            jar.SetJpScore(score);
    }

    public void SetCollectBarValue(int[] currentValue)
    {
        foreach (var (jar, value) in _collectItems.Zip(currentValue))
            jar.SetCurrentValueDirectly(value);
    }

    /// <summary>What each jar collects, where it stands, and how much is in it.</summary>
    public SlotModule_SymbolRank[] GetCollectRanks() => [.. _collectItems.Select(static jar => jar.Rank)];

    public SceneObject[] GetCollectRanksTransform() => [.. _collectItems.Select(static jar => jar.Owner)];

    public int[] GetCollectCounts() => [.. _collectItems.Select(static jar => jar.CurrentValue)];

    public void SetCollectBarValue(SlotModule_SymbolRank rank, int currentValue) => JarOf(rank)?.SetCurrentValue(currentValue);

    public void SetCollectAniSetTrigger(SlotModule_SymbolRank rank, string key) => JarOf(rank)?.AniSetTrigger(key);

    /// <summary>Its jar has come up to what is in it.</summary>
    public bool CheckCollectFinish(SlotModule_SymbolRank rank) => JarOf(rank)?.IsFinished ?? true;

    /// <summary>All jars are empty.</summary>
    public void InitialCollectItem()
    {
        foreach (var jar in _collectItems)
            jar.IniitalValue();
    }

    public void InitialCollectItem(int index) => _collectItems[index].IniitalValue();

    Selquin2CollectItem? JarOf(SlotModule_SymbolRank rank) => Array.Find(_collectItems, jar => (jar.Rank & rank) != 0);

    /// <param name="winType">A place on the shelves; any other is none.</param>
    public void PlayCollectWinAni(int winType, bool isWin) =>
        _collectItems.ElementAtOrDefault(winType)?.AniSetTrigger(isWin ? Selquin2CollectItem.Win : Selquin2CollectItem.End);

    /// <param name="winType">The place of a lid; any other is none.</param>
    public void PlayRedeemWinAni(int winType, bool isWin) => _redeemItems.ElementAtOrDefault(winType)?.AniSetTrigger(isWin ? "Win" : "End");

    /// <summary>A spark has reached the ember.</summary>
    public void ScatterAddCount()
    {
        _scatterCount++;
        ResetDragonBallStatus();
        if (_scatterCount >= _FireBallCountCondition[1])
            _DragonBall.Trigger(Fire2);
        else if (_scatterCount >= _FireBallCountCondition[0])
            _DragonBall.Trigger(Fire1);
    }

    public void ResetScatterCount()
    {
        _scatterCount = 0;
        ResetDragonBallStatus();
        _DragonBall.Trigger(End);
    }

    /// <summary>The ember is ablaze, unless it is already.</summary>
    public void SpShowFire()
    {
        if (_DragonBall.State().Name == Fire2)
            return;
        ResetDragonBallStatus();
        _DragonBall.Trigger(Fire2);
    }

    /// <summary>Nothing that was asked of the ember before counts any more.</summary>
    public void ResetDragonBallStatus()
    {
        foreach (var asked in (ReadOnlySpan<string>)[Fire1, Fire2, End])
            _DragonBall.ResetTrigger(asked);
    }

    IEnumerator<Wait> Change()
    {
        var bet = PayTable.Instance.Bet;
        while (true)
        {
            foreach (var jar in _collectItems)
                jar.SetJpScore(Math.Floor(World.Chance.Range((float)jar.MinMagnification, jar.MaxMagnification) * bet));
            yield return Wait.Seconds(_JpScoreDelayTime);
        }
    }
}
