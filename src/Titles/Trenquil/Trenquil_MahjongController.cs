namespace SlotModule;

/// <summary>
/// A tile lies on each cell. They are turned one by one when the reels lie still below them; with a ready hand, everybody holds his
/// breath before the last reel.
/// </summary>
public sealed class Trenquil_MahjongController : Component
{
    /// <summary>What a flower is on the second reel, and on each after it. The server knows only one.</summary>
    public SlotModule_SymbolRank[] _scatterRank =
    [
        SlotModule_SymbolRank.ScatterA,
        SlotModule_SymbolRank.ScatterB,
        SlotModule_SymbolRank.ScatterC,
        SlotModule_SymbolRank.ScatterD,
    ];

    public required SpinPlayer _spinPlayer { get; init; }

    public required SceneObject _mahjongRoot { get; init; }

    /// <summary>After each tile, after the last one, and when they have been taken away.</summary>
    public float _openTime = 0.1f,
        _openFinalWait = 0.5f,
        _endWait = 0.5f;

    /// <summary>How long the last tile waits after a ready hand.</summary>
    public float _listenFinalWait = 0.5f;

    /// <summary>So many flowers make a ready hand.</summary>
    public int _listenCount = 3;

    /// <summary>What a tile is told: to turn, to lie open at once, to make way for its flower, and to go.</summary>
    public string _openKey = "",
        _quickOpen = "",
        _scatterOut = "",
        _endKey = "";

    public readonly IntEvent _OnMultiple = new();

    public readonly SceneEvent _OnStartOpen = new(),
        _OnSkipOpen = new(),
        _OnAfterOpen = new(),
        _OnStartEnd = new(),
        _OnAfterEnd = new();

    /// <summary>With the symbol of each tile that is turned.</summary>
    public readonly SlotModule_SymbolRankEvent _OnOpenRankEvent = new();

    /// <summary>A ready hand, and whether it has won. Whoever shows it calls <see cref="EndListenWait"/>.</summary>
    public readonly BoolEvent _OnListen = new();

    /// <summary>With the row of the flower on the last reel; -1 where none is.</summary>
    public readonly IntEvent _OnFinalListenPosition = new();

    public readonly SlotModule_SymbolAndAttachementRanksEvent _OnWindowSymbolInitial = new();

    readonly RoutineSlot _show;
    readonly Hold _listen = new();
    AnimationEffect[] _mahjongs = [];

    public Trenquil_MahjongController() => _show = new RoutineSlot(this);

    /// <summary>The spin whose tiles lie there.</summary>
    public SlotModule_SlotsResponse response { get; private set; } = new();

    /// <summary>Tiles are being turned, or taken away.</summary>
    public bool IsShowing => _show.IsRunning;

    /// <summary>The next window is not laid out.</summary>
    public bool IgnoreInit { get; set; }

    static SlotsMachine Machine => SlotsMachine.Instance;

    public void SetResponse(SlotModule_SlotsResponse response) => this.response = response;

    /// <summary>Names the flowers of a window after their reels.</summary>
    public void InitSlotsMachine(SlotModule_SymbolAndAttachementRank[] windowSymbolRanks)
    {
        Name(windowSymbolRanks);
        _OnWindowSymbolInitial.Raise(windowSymbolRanks);
    }

    public void ChangeScatter() => Name(response.WindowSymbolAndAttachementRanks);

    /// <summary>A window lies there that was not spun.</summary>
    public void SymbolInit(SlotModule_SymbolAndAttachementRank[] ranks)
    {
        if (!IgnoreInit)
        {
            _mahjongRoot.Active = true;
            MahjongQuickShow(ranks);
        }

        IgnoreInit = false;
    }

    /// <summary>The player is back from other games.</summary>
    public void FeatureBackShow()
    {
        _mahjongRoot.Active = true;
        MahjongQuickShow(response.WindowSymbolAndAttachementRanks);
    }

    public void MahjongQuickShow(SlotModule_SymbolAndAttachementRank[] ranks)
    {
        Lay(ranks);
        foreach (var tile in _mahjongs)
            tile.Animator.Trigger(_quickOpen);
    }

    /// <summary>Lays the tiles face down.</summary>
    public void SetMahjong() => Lay(response.WindowSymbolAndAttachementRanks);

    public void SetMultiple() => _OnMultiple.Raise(response.GetCurSCRIPT_DATA_ST().multi);

    /// <summary>Turns the tiles over.</summary>
    public void OpenMahjong()
    {
        _mahjongRoot.Active = true;
        _show.Replace(Open());
    }

    IEnumerator<Wait> Open()
    {
        var (delay, final, rows, script) = (_openTime, _openFinalWait, Machine.SlotModule_ReelSymbolCount, response.GetCurSCRIPT_DATA_ST());
        var (flowers, isHeard) = (script.scatter_count.Sum(), false);
        _OnStartOpen.Raise();
        for (var i = 0; i < _mahjongs.Length; i++)
        {
            _mahjongs[i].Animator.Trigger(_openKey);
            _OnOpenRankEvent.Raise(response.WindowSymbolAndAttachementRanks[i].Rank);
            if (i >= _mahjongs.Length - rows - 1 && flowers >= _listenCount && !isHeard)
            {
                isHeard = true;
                if (script.sp.Int("ready_hand") == 0)
                    continue;
                var hasWon = response.FeatureGameResult.Sum(static result => result.PlayTimes) > 0;
                var wait = _listen.Reach(_OnListen, hasWon);
                if (hasWon)
                    _OnFinalListenPosition.Raise(Array.FindIndex(Machine.SlotModule_Reels[^1].FinalSymbols, cell => IsFlower(cell.Rank)));
                yield return wait;
                (delay, final) = (0, _listenFinalWait);
            }
            else if (delay > 0 && !_spinPlayer.Skip)
                yield return Wait.Seconds(delay);
        }

        if (delay <= 0 || _spinPlayer.Skip)
            _OnSkipOpen.Raise();
        if (final > 0)
            yield return Wait.Seconds(final);
        _OnAfterOpen.Raise();
    }

    /// <summary>Flowers step out of their tiles.</summary>
    public void ScatterEffectClose()
    {
        foreach (var (symbol, tile) in Machine.SlotModule_GetWindowSymbols().Zip(_mahjongs))
            if (IsFlower(symbol.Rank))
                tile.Animator.Trigger(_scatterOut);
    }

    /// <summary>Takes the tiles away.</summary>
    public void EndMahjong() => _show.Replace(End());

    public void EndListenWait() => _listen.Release();

    IEnumerator<Wait> End()
    {
        _OnStartEnd.Raise();
        foreach (var tile in _mahjongs)
            tile.Animator.Trigger(_endKey);
        _mahjongs = [];
        if (_endWait > 0)
            yield return Wait.Seconds(_endWait);
        _OnAfterEnd.Raise();
    }

    /// <summary>Reels that still turn keep their result to themselves.</summary>
    void Lay(SlotModule_SymbolAndAttachementRank[] ranks)
    {
        foreach (var tile in _mahjongs)
            tile.Despawn();
        var symbols = Machine.SlotModule_GetWindowSymbols();
        for (var i = 0; i < symbols.Length && i < ranks.Length; i++)
            if (!Machine.SlotModule_Reels[i / Machine.SlotModule_ReelSymbolCount].IsSpin)
                symbols[i].Rank = ranks[i].Rank;
        _mahjongs =
        [
            .. Machine.SlotModule_Reels.SelectMany(reel => Enumerable.Range(0, reel.ReelSymbolCount).Select(row => TileOn(reel, row))),
        ];
        foreach (var tile in _mahjongs)
            tile.Play();
    }

    /// <summary>Where the symbol will come to rest: the reel may still turn.</summary>
    AnimationEffect TileOn(SlotModule_Reel reel, int row)
    {
        var name = reel.GetWindowSymbols()[row].OtherEffectName;
        var tile = (AnimationEffect)EffectPool.Instance.GetEffect(name, Vector3.Zero, Quaternion.Identity, _mahjongRoot);
        tile.Owner.AnchoredPosition =
            reel.Owner.AnchoredPosition + new Vector2(0, ((reel.ReelSymbolCount - 1) / 2f - row) * reel.CellHeight);
        return tile;
    }

    /// <summary>The first reel has no flowers.</summary>
    void Name(SlotModule_SymbolAndAttachementRank[] window)
    {
        for (var i = Machine.SlotModule_ReelSymbolCount; i < window.Length && i < Machine.Sheet.Cells; i++)
            if (window[i].Rank == SlotModule_SymbolRank.ScatterA)
                window[i].Rank = _scatterRank[i / Machine.SlotModule_ReelSymbolCount - 1];
    }

    bool IsFlower(SlotModule_SymbolRank rank) => _scatterRank.Contains(rank);
}

/// <summary>In free games a win turns all reels once more.</summary>
public sealed class Trenquil_FGRespinCheck : Component
{
    public readonly SlotModule_SlotsResponseEvent _OnReSpin = new(),
        _OnPass = new();

    public void ReSpinCheck(SlotModule_SlotsResponse response) =>
        (response.LinePayResults.Length > 0 ? _OnReSpin : _OnPass).Raise(response);
}

/// <summary>A step of the tiles' show.</summary>
public sealed class Trenquil_MahjongPlayer : SpinStep
{
    public required Func<IEnumerator<Wait>> Show { get; init; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => Show();
}
