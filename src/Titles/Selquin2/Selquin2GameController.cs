using System.Globalization;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>So much fills each jar.</summary>
public readonly record struct Selquin2RankCount(int[] _count);

/// <summary>What each lid brings, in bets.</summary>
public readonly record struct Selquin2Magnification(int[] _magnification);

/// <summary>What five, four and three of a symbol pay, in line bets.</summary>
public readonly record struct Selquin2PayTableMagnification(
    SlotModule_SymbolRank _rank,
    int _5magnification,
    int _4magnification,
    int _3magnification
);

/// <summary>What a line costs at each bet, in words.</summary>
public readonly record struct Selquin2PayTableBetInfo(string[] _PayTableBetInfo);

/// <summary>What hall and bet decide: how many lids are open, where they can lie, and what jars, lids and lines are about.</summary>
/// <param name="SpSymbolIndex">Cells, reel by reel, in the order in which they are opened.</param>
public sealed record Selquin2GameParameter(int[] SpSymbolIndex, Func<int, int, int> OpenAt)
{
    /// <summary>Cells that no spark ever leaves.</summary>
    public int[] NoUseSymbolIndex { get; init; } = [];

    /// <summary>By hall.</summary>
    public required Selquin2RankCount[] RankCount { get; init; }

    /// <inheritdoc cref="RankCount"/>
    public required Selquin2Magnification[] Magnification { get; init; }

    /// <inheritdoc cref="RankCount"/>
    public required Selquin2PayTableBetInfo[] PayTableBetInfo { get; init; }

    /// <summary>Any other symbol pays nothing.</summary>
    public required Selquin2PayTableMagnification[] PayTableMagnification { get; init; }

    public static readonly Selquin2GameParameter OfWorkshop = Of(Selquin2Sheet.Sheet);

    static Selquin2GameParameter Of(SlotSheet sheet) =>
        new([.. Selquin2Sheet.LidCells.Select(cell => cell % sheet.Reels * sheet.Rows + cell / sheet.Reels)], Selquin2Sheet.OpenLids)
        {
            RankCount =
            [
                .. Rooms.All.Select(static _ => new Selquin2RankCount([.. Selquin2Sheet.Jars.Select(static _ => Selquin2Sheet.JarHolds)])),
            ],
            Magnification = [.. Rooms.All.Select(static _ => new Selquin2Magnification(Selquin2Sheet.Lids))],
            PayTableBetInfo =
            [
                .. Rooms.All.Select(room => new Selquin2PayTableBetInfo([
                    .. sheet.BetsIn(room).Select(bet => ((double)bet / sheet.Parts).ToString("#,0.##", CultureInfo.InvariantCulture)),
                ])),
            ],
            PayTableMagnification =
            [
                .. RandEngineProxy
                    .ServerSymbolRank(sheet)
                    .Zip(sheet.Symbols, (rank, symbol) =>
                        new Selquin2PayTableMagnification(rank, PayOf(symbol, 5), PayOf(symbol, 4), PayOf(symbol, 3))
                    ),
            ],
        };

    static int PayOf(SlotSymbol symbol, int count) => symbol.Pays.ElementAtOrDefault(count - Selquin2Sheet.Sheet.Fewest);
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
    public required float _JpScoreDelayTime;

    /// <summary>The first page of the pay table: its symbols, and what a line costs.</summary>
    public Selquin2PaytableItem[] _payTableItems { get; set; } = [];

    public Selquin2PaytableItem? _PayTableBet { get; set; }

    /// <summary>What a line costs without the lowest bet, where a page has such a row.</summary>
    public Selquin2PaytableItem? _PayTableSpBet { get; set; }

    /// <summary>The dragon has breathed in this spin.</summary>
    public bool IsDragonPlay { get; set; }

    public static Selquin2GameParameter GameParameter => Selquin2GameParameter.OfWorkshop;

    static int Open => GameParameter.OpenAt(PlayerProxy.Instance.BetLevel, PlayerProxy.Instance.ChildBetLevel);

    /// <summary>What the symbols pay, in line bets.</summary>
    public void SetPayTableMagnification()
    {
        foreach (var item in _payTableItems)
        {
            var pays = Array.Find(GameParameter.PayTableMagnification, entry => entry._rank == item.Rank);
            item.SetView(pays._5magnification, pays._4magnification, pays._3magnification);
        }
    }

    /// <summary>What a line costs at each bet of the player's hall.</summary>
    public void SetPayTableBet()
    {
        var bets = GameParameter.PayTableBetInfo[PlayerProxy.Instance.BetLevel]._PayTableBetInfo;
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
        var hall = PlayerProxy.Instance.BetLevel;
        foreach (var (jar, max) in _collectItems.Zip(GameParameter.RankCount[hall]._count))
            jar.SetBarMaxView(max);
        foreach (var (lid, times) in _redeemItems.Zip(GameParameter.Magnification[hall]._magnification))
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
