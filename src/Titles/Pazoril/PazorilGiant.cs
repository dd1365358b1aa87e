using SlotModule;
using Zelk.Sheets;

/// <summary>One balloon comes down over the three middle reels. The drum major may come by and not stay; another giant may burst.</summary>
public sealed class PazorilBigReelEffect : BigBlockPlayer
{
    /// <summary>How far a drum major comes down.</summary>
    /// <param name="objState">What the server calls it.</param>
    /// <param name="checkBool">Whether he reaches each row.</param>
    public readonly record struct ChangeRankData(int objState, params bool[] checkBool);

    /// <summary>How long a drum major is waited for, and how much faster all giants come by then.</summary>
    const float ListenDuration = 1.5f,
        Rush = 2;

    /// <summary>So many other balloons come by first.</summary>
    const int OtherTurns = 3;

    /// <summary>Before a giant's cells show what he becomes.</summary>
    public float _BigToSmallReelDelayTime = 0.7f;

    public ChangeRankData[] changeRankDatas = [];

    /// <summary>Who may be a giant.</summary>
    public SlotModule_SymbolRank[] checkSymbolRank =
    [
        SlotModule_SymbolRank.WildAll,
        SlotModule_SymbolRank.King,
        SlotModule_SymbolRank.Queen,
        SlotModule_SymbolRank.Jack,
        SlotModule_SymbolRank.ScatterA,
    ];

    /// <summary>The wait for him begins, and is over.</summary>
    public readonly BoolEvent _OnListen = new();

    /// <summary>With who comes by from now on.</summary>
    public readonly SlotModule_SymbolRankEvent _InputSymbolRankEvent = new();

    /// <summary>Whoever comes back finds this window, and perhaps a giant over it.</summary>
    public readonly SlotModule_SymbolAndAttachementRanksEvent _WindowSymbolInitial = new();

    /// <summary>The window is to be shown anew, and the giant with it or not.</summary>
    public readonly SlotModule_SlotsResponseEvent _ChangeWindowsSymbolEvent = new();

    public readonly BoolEvent _BigReelEnabledEvent = new();

    /// <summary>The reels below stop by themselves from now on, or wait for him.</summary>
    public readonly BoolEvent _OnSpinPlayerSkipTrue = new(),
        _OnSpinPlayerSkipFalse = new();

    bool _isAwaited,
        _recordSpinPlayerSkip;

    static PazorilSpDataProxy Data => PazorilSpDataProxy.Instance;

    static SlotModule_Reel[] _controlReels =>
        [.. Enumerable.Range(PazorilSheet.FirstGiant, PazorilSheet.GiantReels).SelectMany(Machine.ReelsOf)];

    /// <summary>The server's number of who is expected, as text.</summary>
    public string CurrentBigReelSymbolRank { get; set; } = PazorilSpDataProxy.Major;

    /// <summary>So many balloons have come by since <see cref="Reset"/>.</summary>
    public int turnSymbolCount { get; private set; }

    /// <summary>Small symbols lie where he was, and he may come back.</summary>
    public bool hasChangeBigToSmall { get; private set; }

    /// <summary>The cells that lie where a giant was.</summary>
    public int[] SymbolList { get; private set; } = [];

    /// <summary>The reels below him stop as soon as their result passes, and not when he does. While they turn, nothing changes.</summary>
    public bool SpinPlayerSkip
    {
        get;
        set
        {
            var reels = _controlReels;
            if (reels[1].IsSpin)
                return;
            field = value;
            (value ? _OnSpinPlayerSkipTrue : _OnSpinPlayerSkipFalse).Raise(value);
            foreach (var reel in reels)
                reel.StopType = value ? ReelStopType.CheckStopPos : ReelStopType.NormalStop;
        }
    }

    public void StopReel()
    {
        if (!SpinPlayerSkip)
            return;
        foreach (var reel in _controlReels)
            reel.StopSpin();
    }

    /// <summary>The reels wait for the giant once, and then do as before.</summary>
    public void SaveSpinPlayerSkip() => (_recordSpinPlayerSkip, SpinPlayerSkip) = (SpinPlayerSkip, false);

    public void ResetSpinPlayerSkip() => SpinPlayerSkip = _recordSpinPlayerSkip;

    public void RunSpinPlayerSkip() => SpinPlayerSkip = SpinPlayerSkip;

    /// <summary>The giant comes down over these reels, if any.</summary>
    public void Await(bool[] reels) => _isAwaited = reels.Contains(true);

    public void ChangeBigReelSymbolRank(string big_obj) =>
        _InputSymbolRankEvent.Raise(
            int.TryParse(big_obj, out var number) ? ReelTool.TransFormToSymbolRank(number) : SlotModule_SymbolRank.None
        );

    /// <summary>Somebody has come by. After a few it is always he who is expected.</summary>
    public void TurnSymbol()
    {
        if (turnSymbolCount++ > OtherTurns)
            ChangeBigReelSymbolRank(CurrentBigReelSymbolRank);
    }

    public void Reset() => turnSymbolCount = 0;

    /// <summary>Small symbols lie where the giant was.</summary>
    public void ChangeBigToSmall(SlotModule_SlotsResponse response)
    {
        // The window that showed him has marked them.
        var marked = response.SCRIPT_DATA_ST[Math.Max(0, response.DllIndex - 1)];
        SymbolList = [.. Enumerable.Range(0, marked.symbol.Length).Where(cell => marked.Has(Scheme.Symbol_Change, cell))];
        hasChangeBigToSmall = true;
        if (_BigToSmallReelDelayTime > 0)
            Run(Wait.Seconds(_BigToSmallReelDelayTime).Then(() => Change(response, isBig: false)));
        else
            Change(response, isBig: false);
    }

    /// <summary>The giant is back, and nothing lies below him.</summary>
    public void ChangeSmallToBig(SlotModule_SlotsResponse response)
    {
        if (!hasChangeBigToSmall)
            return;
        hasChangeBigToSmall = false;
        foreach (var cell in SymbolList)
            response.WindowSymbolAndAttachementRanks[cell].Rank = SlotModule_SymbolRank.None;
        Change(response, isBig: true);
    }

    /// <summary>A giant that was there when the player left is there again.</summary>
    public void ReconnectWindowInitial(SlotModule_SymbolAndAttachementRank[] windowSymbolRanks)
    {
        if (
            windowSymbolRanks.Length > 0
            && GameProxy.Instance.ShownResponse is { SCRIPT_DATA_ST: [_] } response
            && response.Columns(_schemeType).Length > 0
        )
        {
            Block.PlaceOver(PazorilSheet.FirstGiant);
            Block.Lay(windowSymbolRanks[PazorilSheet.FirstGiant * PazorilSheet.Sheet.Rows].Rank);
        }

        // Where the drum major has come by in the free games, somebody else lies there.
        if (!GameProxy.Instance.IsInMainGame && Data.big_obj == PazorilSpDataProxy.Major)
            _InputSymbolRankEvent.Raise(GiantIn(windowSymbolRanks));
        else
            ChangeBigReelSymbolRank(Data.big_obj);
        _WindowSymbolInitial.Raise(windowSymbolRanks);
    }

    /// <summary>Who lies side by side on all of his reels.</summary>
    SlotModule_SymbolRank GiantIn(SlotModule_SymbolAndAttachementRank[] window) =>
        window
            .Chunk(PazorilSheet.Sheet.Rows)
            .Skip(PazorilSheet.FirstGiant)
            .Take(PazorilSheet.GiantReels)
            .Select(static reel => reel.Select(static cell => cell.Rank))
            .DefaultIfEmpty([])
            .Aggregate(static (left, right) => left.Zip(right, static (a, b) => a == b ? a : SlotModule_SymbolRank.None))
            .LastOrDefault(checkSymbolRank.Contains);

    /// <summary>Until a spin says something else, he is expected.</summary>
    protected override void Started()
    {
        CurrentBigReelSymbolRank = PazorilSpDataProxy.Major;
        Reset();
        ChangeBigReelSymbolRank(CurrentBigReelSymbolRank);
    }

    protected override void Created()
    {
        base.Created();
        Block._OnTurnSymbol.To(this, static (g, _) =>
        {
            if (g._isAwaited)
                g.TurnSymbol();
        });
    }

    protected override IEnumerator<Wait> Roll()
    {
        Reset();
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
        var rows = Array.Find(changeRankDatas, part => part.objState == Data.big_obj_state).checkBool ?? [];
        Block.Reach = (float)rows.Count(static isReached => isReached) / PazorilSheet.Sheet.Rows;
        var tease =
            Data.IsMajorWhole || IsSkipped ? Tease.None
            : Data.big_obj_state == 1 ? Tease.TooEarly
            : Tease.TooFar;
        return Block.Land(rank, tease, SlotModule_SymbolRank.ScatterA);
    }

    void Change(SlotModule_SlotsResponse response, bool isBig)
    {
        _ChangeWindowsSymbolEvent.Raise(response);
        _BigReelEnabledEvent.Raise(isBig);
    }
}

/// <summary>Says whether a giant drum major has come to stay, and lets him march.</summary>
public sealed class PazorilScatterReelEffect : SpinStep
{
    public const int Middle = PazorilSheet.FirstGiant + PazorilSheet.GiantReels / 2;

    public required SceneObject ScatterReadyframe { get; init; }

    public sealed class BoolArrayEvent : SceneEvent<bool[]>;

    /// <summary>With whether each reel is waited for. Without him, none is.</summary>
    public readonly BoolArrayEvent _InputForceListenEvent = new();

    public readonly SceneEvent _ReelNotListenEvent = new(),
        _PlayScatterListenEvent = new();

    public readonly SceneEvent _HitFullScatter = new(),
        _NotHitFullScatter = new();

    /// <summary>The drum major marches until <see cref="EffectStop"/>.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnEffectStart = new();

    readonly Hold _effect = new();

    static PazorilSpDataProxy Data => PazorilSpDataProxy.Instance;

    /// <summary>The drum major has marched.</summary>
    public bool isEffectStop => _effect.IsOver;

    public void EffectStop() => _effect.Release();

    /// <summary>The drum major is on his way, whether he will stay or not.</summary>
    public void CheckScatterReadyframe()
    {
        var isComing = Data.big_obj == PazorilSpDataProxy.Major;
        SetScatterReadyframe(isComing);
        if (!isComing)
        {
            _ReelNotListenEvent.Raise();
            return;
        }

        _InputForceListenEvent.Raise([false, true, true, true, false]);
        _PlayScatterListenEvent.Raise();
    }

    public void SetScatterReadyframe(bool active) => ScatterReadyframe.Active = active;

    /// <summary>A reel lies still. With the middle one the giant has landed, and everybody sees who it is.</summary>
    public void CheckScatterReelStop(int reelIndex)
    {
        if (reelIndex != Middle || Data.big_obj != PazorilSpDataProxy.Major)
            return;
        (Data.IsMajorWhole ? _HitFullScatter : _NotHitFullScatter).Raise();
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (Data.IsMajorWhole && !response.HasMoreScripts)
            return March(response);
        _OnStart.Raise(response);
        return null;
    }

    IEnumerator<Wait> March(SlotModule_SlotsResponse response)
    {
        yield return _effect.Reach(_OnEffectStart, response);
    }
}
