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

    /// <summary>A lamp is known, and the light may run there.</summary>
    public readonly WheelResponseEvent _OnSpin = new();

    /// <summary>By the server's word: what the whole round pays, and what the lamp does that is lit now.</summary>
    public double ServerScore { get; private set; }

    public double CurScore { get; private set; }

    public double TotalScore => CurScore;

    static WenkiroBonusGameData Game => BonusGameProxy.Instance.WenkiroBonusGameData;

    static string[] Lamps => WheelBonusGameController.Game[BonusGameProxy.Instance.NowBonusGameIndex].Wilds;

    /// <summary>No lamp is left.</summary>
    public static bool CheckIsFinsish() => Game.WildDataIndex + 1 >= Lamps.Length;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Lamps.Length > 0 ? Relight((WheelResponse)response) : null;

    /// <summary>Takes the next lamp, if one is left; else this step is over.</summary>
    public bool Spin(WheelResponse round)
    {
        if (CheckIsFinsish())
            return false;
        Request(round);
        return true;
    }

    IEnumerator<Wait> Relight(WheelResponse round)
    {
        Light.Intialize();
        Game.WildDataIndex = -1;
        while (Spin(round))
        {
            yield return Wait.For(Light.Within(round));
            yield return Wait.For(Pay.Within(round));
        }

        Game.WildDataIndex = -1;
        round.WheelStates &= WheelResponse.WheelState.Score; // all else has been done
    }

    /// <summary>Takes the next lamp.</summary>
    public void Request(WheelResponse round)
    {
        round.WindowFreeTargetIndex = SetBonusSlotWheelRank();
        round.WheelFreeTimePayResult = GetMaryPrize(
            _maryParameter.SymbolIdentities,
            round.WindowFreeTargetIndex,
            round.WindowSymbolAndAttachementRanks,
            round.Bet
        );
        GenerateWindowWheelGrid(round);
        round.ServerTotalScore = ServerScore;
        round.TotalScore += TotalScore;
        round.WheelStates = _maryParameter.WheelState;
        _OnSpin.Raise(round);
    }

    /// <summary>The round goes on from that lamp.</summary>
    public WheelResponse GenerateWindowWheelGrid(WheelResponse round)
    {
        round.WindowTargetIndex = _maryParameter.Settled(round.WindowFreeTargetIndex);
        return round;
    }

    /// <summary>Where the light stops for it.</summary>
    public int SetBonusSlotWheelRank()
    {
        var (entry, lamp) = (WheelBonusGameController.Game[BonusGameProxy.Instance.NowBonusGameIndex], ++Game.WildDataIndex);
        (ServerScore, CurScore) = (entry.Win, entry.WildWins.ElementAtOrDefault(lamp));
        return PlacesOf(entry.Wilds[lamp])[GetFreeTimesTargetIndex(SlotsMachine.Instance.GameId)];
    }

    /// <summary>Several lamps may be of the kind that is lit now; chance says which of them it is. Other titles have no such lamps.</summary>
    public int GetFreeTimesTargetIndex(string gameId) =>
        gameId == Zelk.Sheets.WenkiroSheet.Sheet.Id ? World.Chance.Range(0, PlacesOf(Lamps[Game.WildDataIndex]).Length) : 0;

    int[] PlacesOf(string key) => _maryParameter.SymbolIdentities[int.Parse(key)].GridIndex;
}

/// <summary>The light runs to such a lamp, on the shortest way.</summary>
public sealed class FreeWheelRunPlayer : WheelRunPlayer
{
    public FreeWheelRunPlayer() => (WheelState, _roundTimes, _stopWaitTime) = (WheelResponse.WheelState.None, 0, 0);

    protected override int TargetOf(WheelResponse round) => round.WindowFreeTargetIndex;

    protected override IEnumerator<Wait> Show(WheelResponse round)
    {
        round.WindowFreeCurPlayingIndex = Light.Place;
        yield return Wait.For(Go(round));
        round.WindowFreeCurPlayingIndex = Light.Place;
    }
}

/// <summary>A lamp pays for every symbol like its own in the small machine, and these dance.</summary>
public sealed class FreeWheelPayResultPlayer : WheelPayResultPlayer
{
    public FreeWheelPayResultPlayer() => _isWenkiro = true;

    /// <summary>Only chips.</summary>
    protected override WheelPayResult PrizeOf(WheelResponse round) =>
        round.WheelFreeTimePayResult is { MaryPrize.Type: ReflectionType.WinPrize } prize ? prize : default;
}
