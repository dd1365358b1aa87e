namespace SlotModule;

/// <summary>He punches single cells wild.</summary>
public sealed class BexoltGiveWildPlayer : SpinStep
{
    public float DelayTime = 0.2f,
        DelayPlay = 0.35f;

    public required string EffectName { get; init; }

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    /// <summary>With each cell that he hits.</summary>
    public readonly IntEvent OnCell = new();

    readonly CellEffects _effects = new();

    public void StopAllEffect() => _effects.EndAll();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Cells(Scheme.Wild_Rand) is { Length: > 0 } cells ? Hit(cells) : null;

    IEnumerator<Wait> Hit(int[] cells)
    {
        yield return Wait.Seconds(DelayPlay);
        foreach (var cell in cells)
        {
            if (_effects.Take(EffectName, Machine.SlotModule_Reels[cell].Owner, null) is { } fist)
                _effects.Play(fist, cell);
            OnCell.Raise(cell);
            yield return Wait.Seconds(Machine.Skip ? 0.05f : DelayTime);
            // It stands as he has left it, while the others still turn.
            if (Machine.SlotModule_Reels[cell] is { IsKeep: true } reel)
                reel.StopSpin();
        }

        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
        StopAllEffect();
    }
}

/// <summary>He leaps from one column to the next, from right to left, and each stops wild below him.</summary>
public sealed class BexoltGiveWildReelPlayer : GiveWildReelPlayer
{
    protected override int[] InOrder(int[] columns) => [.. columns.Reverse()];
}

/// <summary>Stops the boards on which he has had a hand, all at once.</summary>
public sealed class BexoltStopReel : Component
{
    public required Scheme Scheme { get; init; }

    public void StopReel()
    {
        foreach (var cell in GameProxy.Instance.ShownResponse!.Cells(Scheme))
            if (SlotsMachine.Instance.SlotModule_Reels[cell] is { IsKeep: true } reel)
                reel.StopSpin();
    }
}

/// <summary>One symbol on a board as large as the window.</summary>
public sealed class BigReel : BigBlock;

/// <summary>He lines up one symbol: on many cells, or on all of them at once.</summary>
public sealed class GiveRowSamePlayer : SpinStep
{
    public float DelayPlay = 0.6f,
        BigReelTime = 1.8f;

    public required string EffectName { get; init; }

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    /// <summary>Covers the whole window.</summary>
    public required BigReel BigReel { get; init; }

    /// <summary>For the boards that he lines up.</summary>
    public required BexoltStopReel Stops { get; init; }

    public readonly SceneEvent _OnBigReelStart = new(),
        _OnBigReelEnd = new();

    readonly CellEffects _effects = new();

    protected override void Created()
    {
        var big = BigReel;
        foreach (var reel in Machine.SlotModule_Reels)
            reel._OnSpinStart.To(big, static (b, _) => b.Leave());
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme.Symbol_Row) ? LineUp(response)
        : response.Has(Scheme.All_Same) ? Cover(response)
        : null;

    IEnumerator<Wait> LineUp(SlotModule_SlotsResponse response)
    {
        yield return Pause(DelayPlay);
        foreach (var cell in response.Cells(Scheme.Symbol_Row))
        {
            if (_effects.Take(EffectName, Machine.SlotModule_Reels[cell].Owner, null) is { } blow)
                _effects.Play(blow, cell);
            yield return Wait.Seconds(Machine.Skip ? 0 : 0.07);
        }

        Stops.StopReel();
        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
        _effects.EndAll();
    }

    IEnumerator<Wait> Cover(SlotModule_SlotsResponse response)
    {
        yield return Pause(DelayPlay);
        _OnBigReelStart.Raise();
        BigReel.Cover(0);
        yield return Pause(BigReelTime);
        foreach (var reel in Machine.SlotModule_Reels)
            if (reel.IsKeep)
                reel.StopSpin();
        yield return Wait.For(BigReel.Land(response.Becomes(0), Machine.Skip ? Tease.None : Tease.TooFar));
        _OnBigReelEnd.Raise();
    }
}

/// <summary>He breathes over what has fallen, and it becomes gongs.</summary>
public sealed class GiveScatterPlayer : SymbolModifier
{
    public GiveScatterPlayer() => (SchemeType, delayTime, ReelPause, _WaitsForEffect) = (Scheme.Symbol_Change, 0.3f, 0, true);
}

/// <summary>He is larger than any frame, and grows out of his own when its board lies still.</summary>
public sealed class BexoltOutFramPlayer : SlotsMachineOutFrame
{
    public void PlayInEffect(int cell)
    {
        var symbol = SlotsMachine.Instance.SymbolAt(cell);
        if (symbol.Rank == SlotModule_SymbolRank.WildAll)
            Run(Motions.Scale(0.55f, 1, Eases.Back).Over(symbol.Owner, SlotsMachine.Instance.Skip ? 0.15 : 0.35));
    }
}

/// <summary>The boards stop column by column.</summary>
public sealed class BexoltReelListen : ReelListenPlayer;

/// <summary>What the lines pay belongs to the win of the whole window.</summary>
public sealed class KindOfkindScore : ZELKCheckAllWordOrMix;

/// <summary>Says whether one symbol on the large board wins, or a window of single ones.</summary>
public sealed class BexoltJackPotControl : SpinStep
{
    public bool CheckPlayAllSame { get; private set; }

    public readonly SlotModule_SlotsResponseEvent _OnAllSameStart = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        CheckPlayAllSame = response.KindOfKindResult.IsWon && response.Has(Scheme.All_Same);
        if (CheckPlayAllSame)
            _OnAllSameStart.Raise(response);
        return null;
    }
}

public sealed class BexoltKindOfKindPayResultPlayer : KindOfKindPayResultPlayer;
