using Zelk.Sheets;

namespace SlotModule;

/// <summary>What the bet decides: how many lids are open, where they can lie, and what a full jar may bring.</summary>
/// <param name="SpSymbolIndex">Cells, row by row.</param>
/// <param name="CollectMagnification">In bets, the least and the most for each jar.</param>
public sealed record Selquin2GameParameter(
    int[] SpSymbolIndex,
    (int MinMagnification, int MaxMagnification)[] CollectMagnification,
    Func<int, int> OpenAt
)
{
    public static readonly Selquin2GameParameter OfWorkshop = new(Selquin2Sheet.LidCells, Selquin2Sheet.Jars, Selquin2Sheet.OpenLids);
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
    public int[] _FireBallCountCondition = [1, 2];

    /// <summary>Between two changes of what the jars would bring.</summary>
    public float _JpScoreDelayTime = 3.5f;

    public static Selquin2GameParameter GameParameter => Selquin2GameParameter.OfWorkshop;

    static int Open => GameParameter.OpenAt(PlayerProxy.Instance.ChildBetLevel);

    /// <summary>The player has chosen another bet.</summary>
    public void ChangeSubLevel()
    {
        SetLock();
        SetRedeemStatus();
        JpUpdate();
    }

    public void SetLock()
    {
        for (var i = 0; i < _locks.Length; i++)
            _locks[i].Active = i >= Open;
    }

    /// <summary>The smallest lid is open first.</summary>
    public void SetRedeemStatus()
    {
        for (var i = 0; i < _redeemItems.Length; i++)
            _redeemItems[i].IsOpen = i >= _redeemItems.Length - Open;
    }

    /// <param name="index">A cell, reel by reel.</param>
    public static bool IsCanWin(int index)
    {
        var (reels, rows) = (Selquin2Sheet.Sheet.Reels, Selquin2Sheet.Sheet.Rows);
        var place = Array.IndexOf(GameParameter.SpSymbolIndex, index % rows * reels + index / rows);
        return place < Open;
    }

    /// <summary>Lets what the jars would bring change from time to time.</summary>
    public void JpUpdate() => _jackpots.Replace(Change());

    /// <summary>What they bring in this game.</summary>
    public void SetCollectJpScore(double[] currentJpScore)
    {
        _jackpots.Stop();
        foreach (var (jar, score) in _collectItems.Zip(currentJpScore))
            jar.SetJpScore(score);
    }

    public void SetCollectBarValue(int[] currentValue)
    {
        foreach (var (jar, value) in _collectItems.Zip(currentValue))
            jar.SetCurrentValueDirectly(value);
    }

    /// <param name="winType">A place on the shelves.</param>
    public void PlayCollectWinAni(int winType, bool isWin) =>
        _collectItems[winType].AniSetTrigger(isWin ? Selquin2CollectItem.Win : Selquin2CollectItem.End);

    /// <param name="winType">The place of a lid.</param>
    public void PlayRedeemWinAni(int winType, bool isWin) => _redeemItems[winType].AniSetTrigger(isWin ? "Win" : "End");

    /// <summary>A spark has reached the ember.</summary>
    public void ScatterAddCount()
    {
        _scatterCount++;
        if (_scatterCount >= _FireBallCountCondition[1])
            _DragonBall.Trigger(Fire2);
        else if (_scatterCount >= _FireBallCountCondition[0])
            _DragonBall.Trigger(Fire1);
    }

    public void ResetScatterCount()
    {
        _scatterCount = 0;
        _DragonBall.Trigger(RandEngineProxy.Instance.GameSlotType == SlotType.FreeGame ? Fire2 : End);
    }

    public void SpShowFire() => _DragonBall.Trigger(Fire2);

    IEnumerator<Wait> Change()
    {
        while (true)
        {
            foreach (var (jar, (from, to)) in _collectItems.Zip(GameParameter.CollectMagnification))
                jar.SetJpScore(World.Chance.Range(from, to) * PayTable.Instance.Bet);
            yield return Wait.Seconds(_JpScoreDelayTime);
        }
    }
}
