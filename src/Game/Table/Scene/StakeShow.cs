namespace BetGameModule;

/// <summary>
/// Moves stakes when a round is paid: what is lost goes to the house, what has won to whom it belongs. At tables and at machines.
/// </summary>
public abstract class StakeShow : ShowStep
{
    /// <summary>Seconds that stakes are on their way, and that pass between the lost ones and the wins.</summary>
    public double _BetChipFlyLoseTime = 0.45,
        _BetChipFlyWinTime = 0.45,
        _LoseToWinTime;

    /// <summary>Lost stakes begin to fly, then the wins, and at last both go to whom they belong.</summary>
    public readonly SceneEvent _OnLoseChipFlyAudio = new(),
        _OnChipFlyAudio = new(),
        _OnWinFlyStart = new();

    /// <summary>The player himself comes first.</summary>
    public SeatStakes[] _TipsData
    {
        get => field ??= FindStakes();
        init;
    }

    /// <summary>How high they are thrown.</summary>
    protected virtual float Arc => 0;

    /// <summary>The same amounts have the same colours on both. Who is told of them stays.</summary>
    public static void ChangeConvertCondition(ConvertCondition[] newCondition, ConvertCondition[] oldCondition)
    {
        for (var i = 0; i < Math.Min(newCondition.Length, oldCondition.Length); i++)
            newCondition[i] = oldCondition[i] with { OnLayout = newCondition[i].OnLayout };
    }

    /// <summary>Where things lie before they fly.</summary>
    public static Vector3[] OriginStartPos(IEnumerable<SceneObject> objs) => [.. objs.Select(static item => item.LocalPosition)];

    public static void ResetFlyObjDespawnGameObject(List<BetGameTipsItem> winTips)
    {
        foreach (var tip in winTips)
            tip.Owner.Despawn();
        winTips.Clear();
    }

    /// <summary>All stakes lie on their places again.</summary>
    public virtual void ResetPosition()
    {
        foreach (var seat in _TipsData)
            seat.ResetPosition();
    }

    protected virtual SeatStakes[] FindStakes() => [];

    /// <summary>From now on until all lie on their places again, stakes are above whatever they fly over.</summary>
    protected virtual void LiftStakes() { }

    /// <summary>The stakes on those places go to whom they belong now.</summary>
    protected IEnumerator<Wait> BetFlyProcess(IEnumerable<int> positions, bool isWin)
    {
        (BetGameTipsItem Tip, SceneObject Goal)[] flying = [.. _TipsData.SelectMany(seat => seat.Lift(positions, isWin))];
        if (flying.Length == 0)
            yield break;
        (isWin ? _OnWinFlyStart : _OnLoseChipFlyAudio).Raise();
        LiftStakes();
        yield return Wait.For(
            Flight.Move([.. flying.Select(static one => (one.Tip.Owner, one.Goal))], isWin ? _BetChipFlyWinTime : _BetChipFlyLoseTime, Arc)
        );
        foreach (var (tip, _) in flying)
            tip.SetValue(0);
        ResetPosition();
        if (!isWin && _LoseToWinTime > 0)
            yield return Wait.Seconds(_LoseToWinTime);
    }

    protected IEnumerator<Wait> Fly(List<BetGameTipsItem> winTips, List<SceneObject> targets, Vector3 beside = default) =>
        Flight.Move([.. winTips.Select(static tip => tip.Owner).Zip(targets)], _BetChipFlyWinTime, Arc, beside);

    /// <summary>What was paid goes to the player whose stake has won it.</summary>
    protected IEnumerator<Wait> Gather(List<BetGameTipsItem> winTips) => Fly(winTips, winTips.ConvertAll(PlaceOf));

    /// <summary>Where the player sits to whom that belongs.</summary>
    protected SceneObject PlaceOf(BetGameTipsItem winTip) =>
        Array.Find(_TipsData, seat => seat.SeatIndex == winTip.TipsIndex)!.WinTipsLayout;
}
