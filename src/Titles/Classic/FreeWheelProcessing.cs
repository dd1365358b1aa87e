using SlotModule;

/// <summary>A wild lamp lights others: for each of them the light runs once more, and it pays again.</summary>
public sealed class FreeWheelProcessing : SpinStep
{
    public required MaryParameter _maryParameter { get; init; }

    public required FreeWheelRunPlayer Light { get; init; }

    public required FreeWheelPayResultPlayer Pay { get; init; }

    public static WheelPayResult GetMaryPrize(
        WheelSymbolIdentity[] identities,
        int target,
        SlotModule_SymbolAndAttachementRank[] window,
        double bet
    )
    {
        var lamp = Array.Find(identities, identity => identity.GridIndex.Contains(target))!;
        var count = lamp.Reflection.Type == ReflectionType.WinPrize ? window.Count(cell => cell.Rank == lamp.Rank) * bet : 1;
        return new(lamp.Rank, target, new(lamp.Reflection.Type, lamp.Reflection.Value * count));
    }

    /// <summary>What the lamp pays that is lit now.</summary>
    public double CurScore { get; private set; }

    static WenkiroBonusGameData Game => BonusGameProxy.Instance.WenkiroBonusGameData;

    static string[] Lamps => WheelBonusGameController.Game[BonusGameProxy.Instance.NowBonusGameIndex].Wilds;

    /// <summary>No lamp is left.</summary>
    public static bool CheckIsFinsish() => Game.WildDataIndex + 1 >= Lamps.Length;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Lamps.Length > 0 ? Spin((WheelResponse)response) : null;

    IEnumerator<Wait> Spin(WheelResponse round)
    {
        Light.Intialize();
        for (Game.WildDataIndex = -1; !CheckIsFinsish(); )
        {
            Request(round);
            yield return Wait.For(Light.Go(round));
            Pay.WheelStop();
            yield return Wait.For(Pay.Within(round));
        }

        Game.WildDataIndex = -1;
    }

    /// <summary>Takes the next lamp.</summary>
    void Request(WheelResponse round)
    {
        var lamp = ++Game.WildDataIndex;
        CurScore = WheelBonusGameController.Game[BonusGameProxy.Instance.NowBonusGameIndex].WildWins.ElementAtOrDefault(lamp);
        round.WindowFreeTargetIndex = _maryParameter.TargetOf(Lamps[lamp]);
        round.WheelFreeTimePayResult = GetMaryPrize(
            _maryParameter.SymbolIdentities,
            round.WindowFreeTargetIndex,
            round.WindowSymbolAndAttachementRanks,
            round.Bet
        );
    }
}

/// <summary>The light runs to such a lamp.</summary>
public sealed class FreeWheelRunPlayer : Component
{
    public required LightRun Light { get; init; }

    public float _stopWaitTime = 0.2f;

    /// <summary>With the lamp that is lit, and the animation that it is to play.</summary>
    public readonly IntStringEvent _OnItemAnimation = new();

    public void PlayWheelItemAnimation(string name) => _OnItemAnimation.Raise(Light.Place, name);

    /// <summary>The light is where the round has left it.</summary>
    public void Intialize()
    {
        if (GameProxy.Instance.WheelResponse is { WindowStartIndex: var start } && Light.Place != start)
            Light.PutOn(start);
    }

    public IEnumerator<Wait> Go(WheelResponse response)
    {
        var target = response.WindowFreeTargetIndex % Light.Places;
        Light._roundTimes = target == Light.Place ? 1 : 0;
        yield return Wait.For(Light.To(target));
        yield return Wait.Seconds(_stopWaitTime);
    }
}

/// <summary>It pays for every symbol like its own in the small machine.</summary>
public sealed class FreeWheelPayResultPlayer : PrizeStep
{
    public required WinShow Show { get; init; }

    public float _winDuration = 0.8f;

    public readonly DoubleEvent _OnWinPrize = new();

    readonly Hold _wheelIn = new();

    /// <summary>The light stands, and the lamp may pay.</summary>
    public void WheelStop() => _wheelIn.Release();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        ((WheelResponse)response).WheelFreeTimePayResult
            is { MaryPrize: { Type: ReflectionType.WinPrize, Value: > 0 and var win }, Rank: var rank }
            ? Pay(response, rank, win)
            : null;

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse round, SlotModule_SymbolRank rank, double win)
    {
        yield return _wheelIn.Passed;
        _wheelIn.Close(waits: true);
        round.TotalScore += win;
        Win(round, win);
        Show.Light([
            .. round.WindowSymbolAndAttachementRanks.Index().Where(cell => cell.Item.Rank == rank).Select(static cell => cell.Index),
        ]);
        _OnWinPrize.Raise(win);
        yield return Wait.Seconds(_winDuration);
        Show.Clear();
    }
}
