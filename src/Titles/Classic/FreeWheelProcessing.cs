using SlotModule;

/// <summary>
/// A wild lamp lights others: for each of them the light runs once more, and it pays for every symbol like its own in
/// the small machine.
/// </summary>
public sealed class FreeWheelProcessing : PrizeStep
{
    public required MaryParameter _maryParameter { get; init; }

    public required LightRun Light { get; init; }

    public required WinShow Show { get; init; }

    public float _stopWaitTime = 0.2f, _winDuration = 0.8f;

    public readonly DoubleEvent _OnWinPrize = new();

    public static WheelPayResult GetMaryPrize(WheelSymbolIdentity[] identities, int target,
        SlotModule_SymbolAndAttachementRank[] window, double bet)
    {
        var lamp = Array.Find(identities, identity => identity.GridIndex.Contains(target))!;
        var count = lamp.Reflection.Type == ReflectionType.WinPrize ? window.Count(cell => cell.Rank == lamp.Rank) * bet
            : 1;
        return new(lamp.Rank, target, new(lamp.Reflection.Type, lamp.Reflection.Value * count));
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        WheelBonusGameController.Game[BonusGameProxy.Instance.NowBonusGameIndex].Wilds is { Length: > 0 } lamps
            ? Run((WheelResponse)response, lamps) : null;

    IEnumerator<Wait> Run(WheelResponse round, string[] lamps)
    {
        foreach (var lamp in lamps)
        {
            round.WindowFreeTargetIndex = _maryParameter.TargetOf(lamp);
            Light.RoundTimes = round.WindowFreeTargetIndex == Light.Place ? 1 : 0;
            yield return Wait.For(Light.To(round.WindowFreeTargetIndex));
            yield return Wait.Seconds(_stopWaitTime);
            var window = round.WindowSymbolAndAttachementRanks;
            var prize = round.WheelFreeTimePayResult = GetMaryPrize(_maryParameter.SymbolIdentities,
                round.WindowFreeTargetIndex, window, round.Bet);
            if (prize.MaryPrize is not { Type: ReflectionType.WinPrize, Value: > 0 and var win }) continue;
            round.TotalScore += win;
            Win(round, win);
            Show.Light([.. window.Index().Where(cell => cell.Item.Rank == prize.Rank)
                .Select(static cell => cell.Index)]);
            _OnWinPrize.Raise(win);
            yield return Wait.Seconds(_winDuration);
            Show.Clear();
        }
    }
}
