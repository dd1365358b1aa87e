namespace SlotModule;

/// <summary>One cup as large as the whole window. It turns through the strip of a reel that it stands for.</summary>
public sealed class Nepolar_Reel : SmallReel
{
    public required SlotModule_SymbolRank[] Ranks { get; init; }

    public int ReelIndex,
        ReelMode,
        ReelStartPos,
        ReelMaxRange;

    /// <summary>The next symbol of the strip comes in.</summary>
    public void ChangeBigRank()
    {
        (ReelStartPos, var rank) = RandEngineProxy.Instance.CallGetNextRoll(ReelIndex, ReelMode, ReelStartPos, ReelMaxRange);
        Enter(Math.Max(0, Array.IndexOf(Ranks, rank)));
    }

    protected override void TurnSymbol() => ChangeBigRank();
}

/// <summary>
/// Lays the large cup over the nine small ones while they turn, and breaks it into them when it has stopped.
/// </summary>
public sealed class Nepolar_BigReelPlayer : SpinStep
{
    public float _LoopDuration = 1.3f,
        _SpinStopAfterDuration = 0.5f;

    public readonly SceneEvent _BigReelStartSpin = new(),
        _BigReelStopSpin = new();

    public required Nepolar_Reel BigSlotModule_Reel { get; init; }

    /// <summary>The reel that it stands for.</summary>
    public required SlotModule_Reel OriginalSlotModule_Reel { get; init; }

    public static Nepolar_BigReelPlayer Build(SlotParts parts)
    {
        var looks = parts.Machine.SlotModule_SymbolIdentities;
        var ranks = RandEngineProxy.ServerSymbolRank(parts.Sheet);
        var window = parts.Machine.SlotModule_Reels[0].Owner.Parent!;
        var cover = window.Child("Large cup").Fill();
        cover.Draw(NepolarTheme.LargeCup(parts.IsFreeGame));
        var reel = cover
            .Child("Reel")
            .Fill(20, 20, 20, 20)
            .Add(
                new Nepolar_Reel
                {
                    Ranks = ranks,
                    Face = number => looks[ranks[number]].BigSprite,
                    Faces = ranks.Length,
                    Pace = 6,
                }
            );
        cover.Active = false;
        return window.Add(
            new Nepolar_BigReelPlayer { BigSlotModule_Reel = reel, OriginalSlotModule_Reel = parts.Machine.SlotModule_Reels[0] }
        );
    }

    /// <summary>Begins where the small reel is.</summary>
    public void InitReelParameter()
    {
        var (big, small) = (BigSlotModule_Reel, OriginalSlotModule_Reel);
        (big.ReelIndex, big.ReelMode, big.ReelStartPos) = (small.ReelIndex, small.ReelMode, small.ReelStartPos);
        big.Show(Math.Max(0, Array.IndexOf(big.Ranks, small.GetWindowSymbols()[0].Rank)));
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme.Symbol_Expand) ? Spin(response) : null;

    IEnumerator<Wait> Spin(SlotModule_SlotsResponse response)
    {
        var cover = BigSlotModule_Reel.Owner.Parent!;
        cover.Active = true;
        InitReelParameter();
        _BigReelStartSpin.Raise();
        BigSlotModule_Reel.StartSpin();
        yield return Pause(_LoopDuration);
        foreach (var reel in Machine.SlotModule_Reels)
            reel.StopSpin();
        BigSlotModule_Reel.StopAt(Math.Max(0, Array.IndexOf(BigSlotModule_Reel.Ranks, response.WindowSymbolAndAttachementRanks[0].Rank)));
        yield return Wait.Until(() =>
            !BigSlotModule_Reel.IsSpin && Array.TrueForAll(Machine.SlotModule_Reels, static reel => !reel.IsSpin)
        );
        yield return Wait.Seconds(_SpinStopAfterDuration);
        cover.Active = false;
        _BigReelStopSpin.Raise();
    }
}
