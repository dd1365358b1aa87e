using Zelk.Sheets;

namespace SlotModule;

/// <summary>One balloon comes down over the three middle reels. The drum major may come by and not stay; another giant may burst.</summary>
public sealed class PazorilBigReelEffect : BigBlockPlayer
{
    static PazorilSpDataProxy Data => PazorilSpDataProxy.Instance;

    /// <summary>How long a drum major is waited for, and how much faster all giants come by then.</summary>
    const float ListenDuration = 1.5f,
        Rush = 2;

    /// <summary>The wait for him begins, and is over.</summary>
    public readonly BoolEvent _OnListen = new();

    bool _isAwaited;

    /// <summary>He comes down over these reels, if any.</summary>
    public void Await(bool[] reels) => _isAwaited = reels.Contains(true);

    protected override IEnumerator<Wait> Roll()
    {
        yield return Wait.For(base.Roll());
        if (!_isAwaited || IsSkipped)
            yield break;
        _OnListen.Raise(true);
        Block.Pace *= Rush;
        yield return Pause(ListenDuration);
        Block.Pace /= Rush;
        _OnListen.Raise(false);
    }

    /// <summary>A drum major who doesn't stay slips through, or only a part of him comes down: a half, or all but his hat.</summary>
    protected override IEnumerator<Wait> Land(SlotModule_SymbolRank rank)
    {
        if (Data.big_obj != PazorilSpDataProxy.Major)
            return base.Land(rank);
        Block.Reach = (float)Data.big_obj_state / PazorilSheet.WholeGiant;
        var tease =
            Data.IsMajorWhole || IsSkipped ? Tease.None
            : Data.big_obj_state == 1 ? Tease.TooEarly
            : Tease.TooFar;
        return Block.Land(rank, tease, SlotModule_SymbolRank.ScatterA);
    }

    /// <summary>A giant that was there when the player left is there again.</summary>
    public void ReconnectWindowInitial()
    {
        if (GameProxy.Instance.ShownResponse is not { SCRIPT_DATA_ST: [var only] } response || response.Columns(_schemeType).Length == 0)
            return;
        Block.PlaceOver(PazorilSheet.FirstGiant);
        Block.Lay(ReelTool.TransFormToSymbolRank(only.symbol[PazorilSheet.FirstGiant * PazorilSheet.Sheet.Rows]));
    }
}

/// <summary>A giant that has won nothing bursts, and small symbols lie in its place.</summary>
sealed class PazorilBurst : SpinStep
{
    const double PauseTime = 0.5;

    readonly CellEffects _effects = new();

    public required BigBlock Giant { get; init; }

    public required string EffectName { get; init; }

    public required SceneObject Root
    {
        init => _effects.Root = value;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex > 0 && Giant.Owner.Active ? Burst(response) : null;

    IEnumerator<Wait> Burst(SlotModule_SlotsResponse response)
    {
        yield return Wait.For(Motions.Shake(9).Over(Giant.Owner, Machine.Skip ? 0.1 : 0.45));
        if (_effects.Take(EffectName, Giant.Owner, null) is { } effect)
            _effects.Play(effect);
        WindowSymbolResult.ChangeWindowsSymbol(response);
        Giant.Vanish();
        yield return Wait.Seconds(PauseTime);
    }
}

/// <summary>Says whether a giant drum major has come to stay, and lets him march.</summary>
public sealed class PazorilScatterReelEffect : SpinStep
{
    public required SceneObject ScatterReadyframe { get; init; }

    public sealed class BoolArrayEvent : SceneEvent<bool[]>;

    /// <summary>With whether each reel is waited for. Without him, none is.</summary>
    public readonly BoolArrayEvent _InputForceListenEvent = new();

    public readonly SceneEvent _ReelNotListenEvent = new();

    public readonly SceneEvent _HitFullScatter = new(),
        _NotHitFullScatter = new();

    /// <summary>He marches until <see cref="EffectStop"/>.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnEffectStart = new();

    readonly Hold _effect = new();

    static PazorilSpDataProxy Data => PazorilSpDataProxy.Instance;

    public void EffectStop() => _effect.Release();

    /// <summary>He is on his way, whether he will stay or not.</summary>
    public void CheckScatterReadyframe()
    {
        var isComing = Data.big_obj == PazorilSpDataProxy.Major;
        SetScatterReadyframe(isComing);
        if (isComing)
            _InputForceListenEvent.Raise([false, true, true, true, false]);
        else
            _ReelNotListenEvent.Raise();
    }

    public void SetScatterReadyframe(bool active) => ScatterReadyframe.Active = active;

    /// <summary>The giant has landed, and everybody sees who it is.</summary>
    public void CheckScatterReelStop()
    {
        if (Data.big_obj != PazorilSpDataProxy.Major)
            return;
        SetScatterReadyframe(false);
        (Data.IsMajorWhole ? _HitFullScatter : _NotHitFullScatter).Raise();
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Data.IsMajorWhole && !response.HasMoreScripts ? March(response) : null;

    IEnumerator<Wait> March(SlotModule_SlotsResponse response)
    {
        yield return _effect.Reach(_OnEffectStart, response);
    }
}
