namespace SlotModule;

/// <summary>A symbol that can fall.</summary>
public sealed class YelvarnSameSymbol : Component
{
    public required SlotModule_Symbol Symbol { get; init; }

    public SlotModule_SymbolRank Rank
    {
        get => Symbol.Rank;
        set => Symbol.Rank = value;
    }

    public SlotModule_SymbolAndAttachementRank SymbolAndAttachementRank
    {
        get => new(Rank);
        set => Rank = value.Rank;
    }

    /// <summary>Where it is cheered for.</summary>
    public SceneObject? HintRoot
    {
        get => Symbol._effectRoot;
        set => Symbol._effectRoot = value;
    }

    public Image SymbolImage => Symbol.Image;

    /// <summary>By so many cells it falls.</summary>
    public int Index { get; private set; }

    /// <summary>How a symbol falls that far, drawn out by the way.</summary>
    public Motion Way
    {
        get
        {
            var (fall, height) = (Motions.Bounce(Index * Symbol.Owner.Size.Y), 0.05f * Math.Min(Index, 3));
            return (pose, share) =>
            {
                fall(pose, share);
                var stretch = height * Eases.Hump(Math.Min(1, share * 2));
                pose.Scale(1 - stretch, 1 + stretch);
            };
        }
    }

    public void FallIndex(int index) => Index = index;

    public void PlayHintEffect() => Symbol.PlayHintEffect();
}

/// <summary>Lets new symbols into a reel, from above.</summary>
public sealed class YelvarnSameReel : Component
{
    /// <summary>All that can lie in the window, from the top.</summary>
    public required YelvarnSameSymbol[] Cells { get; init; }

    /// <summary>The symbols that came with the last fall.</summary>
    public YelvarnSameSymbol[] _Symbols { get; private set; } = [];

    public static YelvarnSameReel Build(SlotModule_Reel reel) =>
        reel.Owner.Add(
            new YelvarnSameReel
            {
                Cells = [.. reel.GetWindowSymbols().Select(static symbol => symbol.Owner.Add(new YelvarnSameSymbol { Symbol = symbol }))],
            }
        );

    /// <param name="reelRanks">What comes, from the top of the window. All of it falls equally far.</param>
    public void Initial(SlotModule_SymbolAndAttachementRank[] reelRanks)
    {
        _Symbols = Cells[..reelRanks.Length];
        foreach (var (symbol, rank) in _Symbols.Zip(reelRanks))
        {
            if (symbol.Rank != rank.Rank)
                symbol.SymbolAndAttachementRank = rank;
            symbol.FallIndex(reelRanks.Length);
        }
    }
}

/// <summary>
/// What has won leaves the meadow, and the rest falls. A flower that comes in is cheered for as soon as it lies there.
/// </summary>
public sealed class YelvarnSameMachine : CascadePlayer
{
    /// <summary>In the quickest runs everything falls so many times as fast.</summary>
    public const float Fastest = 1.8f;

    readonly Hold _isAllMatchFin = new();

    public static YelvarnSameMachine Instance => Single<YelvarnSameMachine>.Holder!;

    public static bool IsExist() => Single<YelvarnSameMachine>.IsTaken;

    /// <summary>Cheers for what lands.</summary>
    public required ReelStopEventManager _ReelStopEventManager { get; init; }

    /// <summary>The script that turns the reels: nothing falls with it.</summary>
    public int _continueIndex;

    public readonly SlotModule_SlotsResponseEvent _OnSkip = new();

    /// <summary>What has won has gone, and the rest is about to fall.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnEliminateStop = new();

    public readonly SceneEvent _OnAllComboStart = new();

    /// <summary>With the prize for so many wins in a row. The spin goes on with <see cref="AllComboStopEffect"/>.</summary>
    public readonly DoubleEvent _OnAllComboWin = new();

    /// <summary>A spin begins: in the quickest of automatic runs, and otherwise.</summary>
    public readonly SceneEvent _OnExtremelyAutoSpin = new(),
        _OnDefaultAutoSpin = new();

    YelvarnSameReel[] _reels = [];

    /// <summary>What is cheered for.</summary>
    public SlotModule_SymbolRank[] HintRankArray { get; set; } = [];

    public float FallSpeed
    {
        get => _FallingSpeed;
        set => _FallingSpeed = value;
    }

    /// <summary>So many symbols are still on their way down.</summary>
    public int EffectCount { get; set; }

    public SceneObject? EffectRoot => _EffectRoot;

    /// <summary>Nobody waits in a hurry for what is only cheered for.</summary>
    protected override bool IsQuiet => Machine.Skip || SpinPlayer.GetAnimationEffect();

    static bool IsAutomatic => GameProxy.Instance.AutoTotalCount > 0;

    protected override void Created()
    {
        base.Created();
        Single<YelvarnSameMachine>.TakeOrSay(this);
    }

    protected override void Destroyed()
    {
        Single<YelvarnSameMachine>.Free();
        base.Destroyed();
    }

    protected override void Started()
    {
        _reels = [.. Machine.SlotModule_Reels.Select(YelvarnSameReel.Build)];
        HintRankArray = [.. _ReelStopEventManager._scatterData.Select(static kind => kind.symbolRank)];
    }

    /// <summary>So many wins in a row pay by themselves: the whole swarm comes, and covers everything.</summary>
    public IEnumerator<Wait> AllMatchPlay(SlotModule_SlotsResponse response)
    {
        var win = response.sp.Amount("all_combo_win");
        _isAllMatchFin.Close(_OnAllComboWin.IsHeard);
        _OnAllComboStart.Raise();
        _OnAllComboWin.Raise(win);
        response.CurrentScore += win;
        var combo = YelvarnComboPlayer.Instance;
        combo.AllComboPayResult(new(response.DllIndex, 0, true, SlotModule_SymbolRank.None, 0, combo.Multi, win, combo.Level));
        Machine.SlotModule_AllSymbolTransparent(true);
        yield return _isAllMatchFin.Passed;
        Machine.SlotModule_AllSymbolTransparent(false);
    }

    public void AllComboStopEffect() => _isAllMatchFin.Release();

    /// <summary>Takes away what has won, together with what lies on it.</summary>
    public IEnumerator<Wait> EliminatePlay(SlotModule_SlotsResponse response)
    {
        var gone = response.DllIndex > 0 ? GoneBefore(response) : [];
        yield return Wait.For(base.Eliminate(response, gone));
        foreach (var cell in gone)
            ClearAttacheRank(cell);
        _OnEliminateStop.Raise(response);
    }

    public void StopAllEffect() => DespownEffect();

    public void SameHint(SlotModule_SymbolRank rank) => _ReelStopEventManager._OnHint.Raise(0, rank);

    public void PlayFallAudio(int reel) => _OnFallDown.Raise(reel);

    /// <summary>A symbol leaves together with what lies on it.</summary>
    public static void ClearAttacheRank(int index)
    {
        if (Machine.SymbolAt(index) is { Attachement.Rank: not SlotModule_SymbolRank.None } symbol)
            symbol.SymbolAndAttachementRank = new(SlotModule_SymbolRank.None);
    }

    /// <summary>Quick runs hurry each window.</summary>
    public static void CheckAutoSpin()
    {
        if (IsAutomatic && AutoSpiner.Instance.SkipType != AutoSpiner.Normal)
            Machine.Skip = true;
    }

    public void StartAutoSpin() =>
        (IsAutomatic && AutoSpiner.Instance.SkipType == AutoSpiner.Fastest ? _OnExtremelyAutoSpin : _OnDefaultAutoSpin).Raise();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        // Whoever was in a hurry was so for one window: a row of wins is there to be seen.
        Machine.Skip &= response.DllIndex == _continueIndex;
        CheckAutoSpin();
        if (response.DllIndex != _continueIndex)
            return base.Steps(response);
        _OnSkip.Raise(response);
        return null;
    }

    protected override IEnumerator<Wait> Eliminate(SlotModule_SlotsResponse response, HashSet<int> gone) => EliminatePlay(response);

    protected override void Prepare(SlotModule_SlotsResponse response, int[] falls)
    {
        var rows = Machine.SlotModule_WindowRowCount;
        EffectCount = falls.Count(static fall => fall > 0);
        foreach (var (place, reel) in _reels.Index())
        {
            var first = place * rows;
            for (var row = 0; row < rows; row++)
                reel.Cells[row].FallIndex(falls[first + row]);
            // The topmost is new wherever anything has gone, and so are as many as it falls by.
            reel.Initial(response.WindowSymbolAndAttachementRanks[first..(first + falls[first])]);
        }
    }

    protected override Motion WayOf(SlotModule_Symbol symbol, int cells) => symbol.Owner.Get<YelvarnSameSymbol>()!.Way;

    protected override void Land(int cell, bool isNew)
    {
        EffectCount--;
        if (!isNew)
            return;
        var rows = Machine.SlotModule_WindowRowCount;
        var symbol = _reels[cell / rows].Cells[cell % rows];
        var isHinted = HintRankArray.Contains(symbol.Rank);
        if (isHinted)
            SameHint(symbol.Rank);
        PlayFallAudio(cell / rows);
        if (isHinted)
            symbol.PlayHintEffect();
    }
}

/// <summary>Lets the whole swarm come, and the bar count what it brings.</summary>
public sealed class YelvarnAllMatchPlayer : PrizeStep
{
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.sp.Amount("all_combo_win") is not (> 0 and var win))
            return null;
        _OnPlayerPrize.Raise(win);
        return YelvarnSameMachine.Instance.AllMatchPlay(response);
    }
}
