namespace SlotModule;

public enum ReelStopType
{
    /// <summary>Somebody stops the reel.</summary>
    NormalStop = 1,

    /// <summary>The reel stops by itself at a place of its strip.</summary>
    CheckStopPos,
}

/// <summary>A reel's own strips and translations, and the symbol that chooses among the latter.</summary>
public struct SpecialReelInfo
{
    public SlotModule_SingleReelParameter? _SlotModule_SingleReelParameter;
    public SlotModule_SymbolRank _InputSymbolRank;
}

/// <summary>
/// A reel. Its column holds the window and a cell above and below; it slides down, and with every whole cell each symbol
/// takes over from the one above it. To stop, the result enters from the top and comes to rest in the window.
/// </summary>
public class SlotModule_Reel : Component, IFrame
{
    /// <summary>How far it is drawn back before it turns, and how far it swings when it lies, in cells.</summary>
    public float Jerk = 0.16f,
        Overshoot = 0.13f;

    /// <summary>Carries the symbols; it is what slides.</summary>
    public required SceneObject Column { get; init; }

    /// <summary>From above the window to below it.</summary>
    public required SlotModule_Symbol[] Symbols { get; init; }

    /// <summary>How far the symbols are from their cells at this moment, in the scene.</summary>
    public Vector3 Slide => Column.Position - Column.Parent!.ToWorld(Vector3.Zero);

    /// <summary>The reel's place in the window, which is counted reel by reel.</summary>
    public required int Place { get; init; }

    /// <summary>The reel's place in the order of the stops. The events carry it.</summary>
    public required int OrderIndex { get; set; }

    public required float CellHeight { get; init; }

    /// <summary>The reel is told to turn, and then begins to.</summary>
    public readonly IntEvent _OnFirstSpinStart = new(),
        _OnSpinStart = new();

    /// <summary>The reel begins to turn freely, and ends it.</summary>
    public readonly IntEvent _OnLoopStart = new(),
        _OnLoopStop = new();

    /// <summary>The reel was told to stop.</summary>
    public readonly IntEvent _StopSpinEvent = new();

    /// <summary>What turns in front of the reel is to stop with it.</summary>
    public readonly IntEvent _OnStartStop = new();

    /// <summary>The reel's result is in the window.</summary>
    public SceneEvent OnSpinStop => _OnSpinStop;

    /// <summary>After <see cref="OnSpinStop"/>, with the reel's place.</summary>
    public readonly IntEvent _OnFeatureEvent = new();

    /// <summary>A symbol enters: with its strip, mode and place, and the strip's length where the server sets one.</summary>
    public readonly IntIntIntIntEvent _OnTurnSymbol = new();

    readonly SceneEvent _OnSpinStop = new();
    SlotModule_SymbolAndAttachementRank[] _finalSymbols = [],
        _spinRanks = [];
    readonly ReelState _state;
    int _landing;

    public SlotModule_Reel() => _state = new(this);

    public bool IsSpin => _state.IsSpin;

    /// <summary>Turning freely, and ready to be stopped.</summary>
    public bool IsKeep => _state.IsKeep;

    /// <summary>The reel is waited for, and its stop sounds like it.</summary>
    public bool IsListen { get; set; }

    /// <summary>What the reel has stopped on was cheered for, if there was reason to. The next reel's hints wait for that.</summary>
    public bool ReelStopHint { get; set; } = true;

    /// <summary>With the reel's place in the order, and how fast it turns from now on.</summary>
    public readonly SceneEvent<int, float> OnBoost = new();

    public float Boost
    {
        get;
        set
        {
            field = value;
            OnBoost.Raise(OrderIndex, value);
        }
    } = 4;

    public ReelStopType StopType { get; set; } = ReelStopType.NormalStop;

    /// <summary>A reel that stops by itself turns so many cells before it looks for its place.</summary>
    public int AtleastRollCount { get; set; } = 30;

    /// <summary>The cells that have passed since the start.</summary>
    public int reelRollCount { get; private set; }

    /// <summary>The strip that the reel turns through, and which of its modes.</summary>
    public int ReelIndex { get; set; }

    public int ReelMode { get; set; }

    /// <summary>Where the next symbol comes from.</summary>
    public int ReelStartPos { get; set; }

    /// <summary>Where a reel stops by itself.</summary>
    public int ReelStopPos { get; set; }

    /// <summary>Set, the strip ends there.</summary>
    public int ReelMaxRange { get; set; }

    public SpecialReelInfo _SpecialReelInfo;

    /// <summary>What the reel has for itself alone.</summary>
    public SlotModule_SingleReelParameter? SlotModule_SingleReelParameter
    {
        get => _SpecialReelInfo._SlotModule_SingleReelParameter;
        set => _SpecialReelInfo._SlotModule_SingleReelParameter = value;
    }

    /// <summary>Every symbol that is written into the reel is translated, as <see cref="InputSymbolRank"/> has it.</summary>
    public bool IsSpecialReel { get; set; }

    public SlotModule_SymbolRank InputSymbolRank
    {
        get => _SpecialReelInfo._InputSymbolRank;
        set => _SpecialReelInfo._InputSymbolRank = value;
    }

    /// <summary>The cells of the window.</summary>
    public int ReelSymbolCount => Symbols.Length - 2;

    /// <summary>What the reel stops on, from the top of the window to its foot.</summary>
    public SlotModule_SymbolAndAttachementRank[] FinalSymbols
    {
        get => [.. _finalSymbols];
        set => _finalSymbols = [.. value.Select(Accept)];
    }

    /// <summary>What then lies above the window.</summary>
    public SlotModule_SymbolAndAttachementRank TopSymbol
    {
        get;
        set => field = Accept(value);
    }

    /// <summary>What then lies below it; without one, whatever passes.</summary>
    public SlotModule_SymbolAndAttachementRank RemainderBottonSymbol
    {
        get;
        set => field = Accept(value);
    }

    /// <summary>The cells of the window as they are now.</summary>
    public SlotModule_SymbolAndAttachementRank[] FrontSymbols
    {
        get => Read(FrontSymbol);
        set => Write(FrontSymbol, value);
    }

    /// <summary>The cell above each of them.</summary>
    public SlotModule_SymbolAndAttachementRank[] BackSymbols
    {
        get => Read(BackSymbol);
        set => Write(BackSymbol, value);
    }

    /// <summary>The cell above the window. Where only attachments are shown, it has no symbol.</summary>
    public SlotModule_SymbolAndAttachementRank WindoiwTopSymbol
    {
        get => WindowTopSlotModuleSymbol.SymbolAndAttachementRank;
        set =>
            WindowTopSlotModuleSymbol.SymbolAndAttachementRank = Machine.IsSameGame
                ? value with
                {
                    Rank = SlotModule_SymbolRank.None,
                }
                : Accept(value);
    }

    /// <summary>The cell below the window.</summary>
    public SlotModule_SymbolAndAttachementRank BottonSymbol
    {
        get => ButtonSlotModuleSymbol.SymbolAndAttachementRank;
        set => ButtonSlotModuleSymbol.SymbolAndAttachementRank = Accept(value);
    }

    static SlotsMachine Machine => SlotsMachine.Instance;

    /// <summary>The views of these cells: above the window, below it, in it, and the one above each of the last.</summary>
    public SlotModule_Symbol WindowTopSlotModuleSymbol => Symbols[0];

    public SlotModule_Symbol ButtonSlotModuleSymbol => Symbols[^1];

    public ArraySegment<SlotModule_Symbol> FrontSymbol => new(Symbols, 1, ReelSymbolCount);

    public ArraySegment<SlotModule_Symbol> BackSymbol => new(Symbols, 0, ReelSymbolCount);

    /// <summary>The symbols in which the result comes to rest, and what lies above it.</summary>
    public ArraySegment<SlotModule_Symbol> FinalSymbol => FrontSymbol;

    public SlotModule_Symbol TopSlotModuleSymbol => WindowTopSlotModuleSymbol;

    /// <summary>From the top of the window to its foot.</summary>
    public ArraySegment<SlotModule_Symbol> GetWindowSymbols() => FrontSymbol;

    /// <summary>Shows a column at rest.</summary>
    public virtual void Initialize(SlotModule_SymbolAndAttachementRank[] ranks, SlotModule_SymbolAndAttachementRank topRanks)
    {
        if (ranks.Length == 0)
            return;
        Free(true);
        FrontSymbols = ranks;
        BottonSymbol = ranks[0];
        WindoiwTopSymbol = topRanks;
    }

    /// <summary>From now on these pass by in place of a strip, the last one first; also on a reel that turns already.</summary>
    public virtual void PrepareSpinRanks(SlotModule_SymbolAndAttachementRank[] ranks)
    {
        if (ranks.Length > 0)
            (_spinRanks, ReelStartPos) = (ranks, ranks.Length - 1);
    }

    public void StartSpin()
    {
        if (IsSpin)
            return;
        _state.Start();
        reelRollCount = 0;
        _OnFirstSpinStart.Raise(OrderIndex);
        SymbolAttachStartSpin();
        Free(false);
        Blur(true);
        _InternalOnSpinStart();
    }

    public void StopSpin()
    {
        if (!IsSpin || _state.IsStopping)
            return;
        _state.Stop();
        _StopSpinEvent.Raise(OrderIndex);
        StopSpinOutFrame();
        EndLoop();
        _landing = Landing;
    }

    public void StopSpinOutFrame() => _OnStartStop.Raise(OrderIndex);

    /// <summary>Takes back what <see cref="StopSpin"/> has begun, as long as nothing of the result is seen.</summary>
    public void ResetStopSpin()
    {
        if (!_state.IsStopping || _landing < Landing)
            return;
        Blur(true);
        _state.Loop();
    }

    /// <summary>So many cells enter after the stop, before the one above the window.</summary>
    internal virtual int Landing => _finalSymbols.Length + (RemainderBottonSymbol.Rank == SlotModule_SymbolRank.None ? 0 : 1);

    /// <summary>The result is in the window at once.</summary>
    public void StopSpinWithoutAnimation()
    {
        if (!IsSpin)
            return;
        _state.Rest();
        EndLoop();
        BottonSymbol = WindowTopSlotModuleSymbol.SymbolAndAttachementRank;
        _InteranlOnSpinStop();
    }

    /// <summary>The symbols are blurred, or clear again, from their next change on.</summary>
    public void SymbolRolling(bool isRolling)
    {
        foreach (var symbol in Symbols)
            symbol.Roll = isRolling;
    }

    public void SetReelTransparent(bool enable)
    {
        foreach (var symbol in Symbols)
            symbol.Transparent = enable;
    }

    /// <summary>The cells outside the window may show large symbols in their full size, or not.</summary>
    public void SetDesognationOutFrame(bool OutFrame)
    {
        WindowTopSlotModuleSymbol.IsSymbolCanOutFrame = ButtonSlotModuleSymbol.IsSymbolCanOutFrame = OutFrame;
        _ResetOutFrame();
    }

    /// <summary>Gives the cells above and below the window the size that their symbols have now.</summary>
    public void _ResetOutFrame()
    {
        WindowTopSlotModuleSymbol.SetOutFrame(WindowTopSlotModuleSymbol.Rank);
        ButtonSlotModuleSymbol.SetOutFrame(ButtonSlotModuleSymbol.Rank);
    }

    /// <summary>The values leave the symbols, where the machine lets none be seen before the result.</summary>
    public void SymbolAttachStartSpin()
    {
        if (Machine.SymbolAttachParameter is not { IsStartSpinInit: true })
            return;
        foreach (var symbol in Symbols)
            symbol.ShowValue(null);
    }

    /// <summary>Tells the symbols of the window in which cell they lie when a result says what each is worth.</summary>
    public void SymbolAttachSetFinalIndex()
    {
        foreach (var (row, symbol) in FinalSymbol.Index())
            symbol.SymbolAttach?.FinalSymbolIndex = Place * ReelSymbolCount + row;
    }

    /// <inheritdoc cref="SlotModule_SymbolAttach.OnReelStop"/>
    public void SymbolAttachReelStop(SlotModule_SymbolAttachData?[] values)
    {
        foreach (var symbol in GetWindowSymbols())
            symbol.SymbolAttach?.OnReelStop(values);
    }

    public void EachFrame() => _state.Update((float)Clock.Delta);

    /// <summary>One cell passes.</summary>
    public virtual void TurnSymbol()
    {
        var place = ReelStartPos;
        _OnTurnSymbol.Raise(ReelIndex, ReelMode, ReelStartPos, ReelMaxRange);
        Enter(NextRoll());
        if (_spinRanks.Length == 0)
            SymbolAttachTurnSymbol(place);
        reelRollCount++;
        if (StopType == ReelStopType.CheckStopPos && reelRollCount >= AtleastRollCount && IsStop(place))
            StopSpin();
    }

    /// <summary>The result has come to rest.</summary>
    protected virtual void _InteranlOnSpinStop()
    {
        Column.LocalPosition = Vector3.Zero; // whoever hears of it may lay something on the symbols
        Free(true);
        if (RemainderBottonSymbol.Rank != SlotModule_SymbolRank.None)
            ButtonSlotModuleSymbol.SymbolAndAttachementRank = RemainderBottonSymbol;
        WindoiwTopSymbol = TopSymbol;
        for (var i = 0; i < _finalSymbols.Length && i < ReelSymbolCount; i++)
            Symbols[i + 1].SymbolAndAttachementRank = _finalSymbols[i];
        _OnSpinStop.Raise();
        _OnFeatureEvent.Raise(OrderIndex);
    }

    protected virtual void _InternalOnLoopStop() => _OnLoopStop.Raise(OrderIndex);

    /// <summary>Large symbols reach over the reel's edges while it lies still. Those outside the window are then as small as all others, so that nobody sees them.</summary>
    void Free(bool isStill)
    {
        foreach (var symbol in GetWindowSymbols())
            symbol.IsFree = isStill;
        // All reach a little out of their cells, those of a turning reel more. From beyond the window's edge they may not while it lies still.
        WindowTopSlotModuleSymbol.Owner.Get<Group>()?.Clips = isStill;
        ButtonSlotModuleSymbol.Owner.Get<Group>()?.Clips = isStill;
        if (Machine.gameOutFrameRankInfo.Count > 0)
            LetLargeIn(!isStill);
    }

    /// <summary>Large symbols are as large above and below the window, while the reel turns.</summary>
    protected virtual void LetLargeIn(bool isTurning) => SetDesognationOutFrame(isTurning);

    /// <summary>Nobody reads a symbol that passes by.</summary>
    protected virtual void Blur(bool isTurning) => SymbolRolling(isTurning);

    /// <summary>A stop beyond the strip's end is where the strip begins anew.</summary>
    bool IsStop(int place) => place == ReelStopPos || (ReelStartPos >= place && ReelStopPos > ReelStartPos);

    public void _InternalOnSpinStart() => _OnSpinStart.Raise(OrderIndex);

    public void _InternalOnLoopStart() => _OnLoopStart.Raise(OrderIndex);

    void EndLoop()
    {
        _InternalOnLoopStop();
        Blur(false);
    }

    /// <summary>The result enters from its foot to its top.</summary>
    internal void Land()
    {
        var cell =
            _landing > _finalSymbols.Length ? RemainderBottonSymbol
            : _landing > 0 ? _finalSymbols[_landing - 1]
            : TopSymbol;
        Enter(Machine.SymbolAttachParameter is { IsFinalSymbol: false } ? cell with { AttachData = null } : cell);
        if (_landing-- > 0)
            return;
        _state.Settle();
        _InteranlOnSpinStop();
    }

    void Enter(SlotModule_SymbolAndAttachementRank cell)
    {
        for (var i = Symbols.Length - 1; i > 0; i--)
            Symbols[i].SymbolAndAttachementRank = Symbols[i - 1].SymbolAndAttachementRank;
        WindowTopSlotModuleSymbol.SymbolAndAttachementRank = cell;
    }

    SlotModule_SymbolAndAttachementRank NextRoll()
    {
        var place = ReelStartPos;
        if (_spinRanks.Length > 0)
        {
            ReelStartPos = place > 0 ? place - 1 : _spinRanks.Length - 1;
            return Accept(_spinRanks[Math.Min(place, _spinRanks.Length - 1)]);
        }

        var engine = RandEngineProxy.Instance;
        (ReelStartPos, var rank) = engine.CallGetNextRoll(
            ReelIndex,
            ReelMode,
            place,
            ReelMaxRange,
            SlotModule_SingleReelParameter?.SlotModuleReelRankInfos
        );
        var attachment = engine.IsUseReelExtra
            ? engine.SlotModule_ReelExtraParameter.GetAttachementRank(ReelIndex, ReelMode, place, ReelMaxRange)
            : WindowTopSlotModuleSymbol.SymbolAndAttachementRank.AttachementRank;
        return Accept(new(rank, attachment == SlotModule_SymbolRank.Zero ? SlotModule_SymbolRank.None : attachment));
    }

    /// <summary>With a symbol of the strip comes its value.</summary>
    public void SymbolAttachTurnSymbol(int place)
    {
        if (Machine.SymbolAttachParameter is { IsTurnSymbol: true })
            WindowTopSlotModuleSymbol.SymbolAttach?.SetReelMode(ReelIndex, ReelMode, place);
    }

    /// <summary>What the reel shows for a symbol that is written into it.</summary>
    protected virtual SlotModule_SymbolAndAttachementRank Accept(SlotModule_SymbolAndAttachementRank cell)
    {
        if (IsSpecialReel && SlotModule_SingleReelParameter is { } own)
            cell.Rank = own.GetTranslateRank(InputSymbolRank, cell.Rank);
        if (Machine.IsHidden(cell.Rank))
            cell.Rank = SlotModule_SymbolRank.None;
        return cell;
    }

    static SlotModule_SymbolAndAttachementRank[] Read(ArraySegment<SlotModule_Symbol> cells) =>
        [.. cells.Select(static symbol => symbol.SymbolAndAttachementRank)];

    void Write(ArraySegment<SlotModule_Symbol> cells, SlotModule_SymbolAndAttachementRank[] ranks)
    {
        foreach (var (symbol, rank) in cells.Zip(ranks))
            symbol.SymbolAndAttachementRank = Accept(rank);
    }
}
