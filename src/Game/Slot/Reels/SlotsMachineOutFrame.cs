namespace SlotModule;

/// <summary>
/// Has some symbols, or all of them, drawn larger than their cells. While the machine turns, reels of their own bring them in front of all
/// others, as fast as those below. Once these lie still they show them themselves, so that they dance, step back and hide like all others;
/// then they reach over the edges.
/// </summary>
public partial class SlotsMachineOutFrame : Component
{
    public SlotsMachineOutFrameInformation[] _SlotsMachineOutFrameInformation { get; init; } = [];

    /// <summary>Every symbol is drawn larger than its cell, in <see cref="_OutFrameSymbolSize"/> or, without that, as large as its picture is.</summary>
    public bool AllRankOutFrame { get; init; }

    public Vector2 _OutFrameSymbolSize { get; init; }

    /// <summary>Where what lies on the symbols has its place while all are large.</summary>
    public Vector2 _OutFrameAttachPosBasic { get; init; }

    /// <summary>Only what lies on the symbols is seen of any of them.</summary>
    public bool isShowAllAttach { get; set; }

    /// <summary>Before a reel's symbols are held within its edges, before they are let go, and before those outside the window take their size. A faster reel waits less for the last two.</summary>
    public float OpenRectMaskDuration,
        CloseRectMaskDuration = 0.2f,
        ResetOutFrameRankDuration = 0.3f;

    /// <summary>What the machine hides or shows is hidden or shown on the reels in front, too.</summary>
    public bool WinTransparent { get; init; }

    /// <summary>Off, what the reels in front have above and below the window is never larger than its cell.</summary>
    public bool runSetDesognationOutFrame { get; init; } = true;

    /// <summary>The reels in front stand.</summary>
    public readonly SceneEvent _BeforeStart = new();

    /// <summary>The reels in front pass on what the strips bring. Off, they keep their picture.</summary>
    public bool IsOutFrameTurnSymbol { get; set; } = true;

    /// <summary>The large symbols also bring what the result has above and below the window.</summary>
    public bool isInitialTopBot { get; set; } = true;

    /// <summary>At <see cref="StartSpinCheckOpenMask"/> the symbols of these reels are held within their edges, once.</summary>
    public bool SpinOpenMask { get; set; }

    public int[] ReelPos { get; set; } = [];

    /// <summary>A reel above each of the machine's own.</summary>
    public OutFrameReel[] _Reels { get; private set; } = [];

    /// <summary>Hold the symbols of these reels within their edges, in the order of the stops.</summary>
    public Group[] OutFrameReelMask { get; private set; } = [];

    /// <summary>How fast the last reel was started.</summary>
    public float InitialReelSpeed { get; private set; } = 4;

    static SlotsMachine Machine => SlotsMachine.Instance;

    protected override void Created()
    {
        Machine.Add(this);
        var all = AllRankOutFrame
            ? Machine
                .SlotModule_SymbolIdentities.ExceptBy(RandEngineProxy.Instance.AttachSymbolRankParameter.Values, static look => look.Key)
                .Select(look => new SlotsMachineOutFrameInformation(
                    look.Key,
                    _OutFrameSymbolSize is { X: > 0, Y: > 0 } size ? size : look.Value.Sprite.Size,
                    _OutFrameAttachPosBasic
                ))
            : _SlotsMachineOutFrameInformation;
        if (isShowAllAttach)
            (Machine.IsSameGame, Machine.SameGameParameter) = (true, new([.. Machine.SlotModule_SymbolIdentities.Keys]));
        foreach (var information in all)
            Machine.gameOutFrameRankInfo.TryAdd(information.gameOutFrameRank, information);
        if (!AllRankOutFrame && _SlotsMachineOutFrameInformation.Length == 0)
            return;
        _Reels = Array.ConvertAll(Machine.SlotModule_Reels, reel => OutFrameReel.Build(this, reel));
        OutFrameReelMask = [.. _Reels.OrderBy(static reel => reel.OrderIndex).Select(static reel => reel.Mask)];
        TurnSymbolListener(IsOutFrameTurnSymbol);
        foreach (var reel in Machine.SlotModule_Reels)
        {
            reel.OnBoost.To(this, static (f, place, speed) => f.ResetReelSpeed(place, speed));
            reel._OnFeatureEvent.To(this, static (f, place) => f.StopOutFrameReelWithoutAnimation(place));
        }
    }

    protected override void Started() => _BeforeStart.Raise();

    /// <summary>Sees to the look of the reels in front whenever they turn, or leaves them as they are.</summary>
    public void TurnSymbolListener(bool isTurn)
    {
        foreach (var reel in _Reels)
        {
            reel._OnFirstSpinStart.Remove(OutReelFirstSpinStart);
            reel._OnLoopStart.Remove(OutReelLoopStart);
            reel._OnLoopStop.Remove(OutReelLoopStop);
            if (!isTurn)
                continue;
            reel._OnFirstSpinStart.Add(OutReelFirstSpinStart);
            reel._OnLoopStart.Add(OutReelLoopStart);
            reel._OnLoopStop.Add(OutReelLoopStop);
        }
    }

    /// <summary>Large symbols come in from above as large as they are in the window.</summary>
    public void OutReelFirstSpinStart(int index)
    {
        if (runSetDesognationOutFrame)
            ReelAt(index)?.SetDesognationOutFrame(true);
    }

    public void OutReelLoopStart(int index) => ReelAt(index)?.SymbolRolling(true);

    /// <summary>The result comes in from above, too, so its symbols stay large until they lie.</summary>
    public void OutReelLoopStop(int index) => ReelAt(index)?.SymbolRolling(false);

    public void SymbolTransparent(int cell, bool enable)
    {
        if (WinTransparent && _Reels is [var first, ..])
            _Reels[cell / first.ReelSymbolCount].GetWindowSymbols()[cell % first.ReelSymbolCount].Transparent = enable;
    }

    /// <summary>What the reels in front show of a cell: a large symbol, or only what lies on it, or nothing.</summary>
    public SlotModule_SymbolAndAttachementRank Accept(SlotModule_SymbolAndAttachementRank cell)
    {
        if (isShowAllAttach)
            return cell with { Rank = SlotModule_SymbolRank.None };
        if (AllRankOutFrame)
            return cell;
        // With every cell that passes: nothing is to be made here.
        foreach (var large in _SlotsMachineOutFrameInformation)
            if (large.gameOutFrameRank == cell.Rank)
                return cell;
        return default;
    }

    /// <summary>Lays a window at rest on the reels in front, and what lies above it, where that is told behind it.</summary>
    public void SlotModule_InitializeOutFrame(SlotModule_SymbolAndAttachementRank[] windowSymbolRanks)
    {
        if (windowSymbolRanks.Length == 0)
            return;
        foreach (var reel in _Reels)
        {
            if (reel.ReelSymbolCount <= 1)
                CloseReelOutFrame(reel.Place);
            reel.FrontSymbols = [.. windowSymbolRanks.Skip(reel.Place * reel.ReelSymbolCount).Take(reel.ReelSymbolCount)];
            if (isInitialTopBot)
                reel.WindoiwTopSymbol = windowSymbolRanks.ElementAtOrDefault(Machine.Sheet.Cells + reel.Place);
        }
    }

    /// <summary>What the reels in front are to bring above the result, and below it. Nothing lies on these.</summary>
    public void SlotModule_InitializeOutFrameTopSymbol(SlotModule_SymbolAndAttachementRank[] ranks) =>
        Lay(ranks, static (reel, cell) => reel.TopSymbol = cell);

    public void SlotModule_InitializeOutFrameBotSymbol(SlotModule_SymbolAndAttachementRank[] ranks) =>
        Lay(ranks, static (reel, cell) => reel.RemainderBottonSymbol = cell);

    /// <summary>Starts with what lies in the window, within the reel's edges.</summary>
    public virtual void StartSpin(int orderIndex)
    {
        if (ReelAt(orderIndex) is not { } reel)
            return;
        (reel.Owner.AnchoredPosition, reel.Mask.Clips, reel.Owner.Active) = (reel.Below.Owner.AnchoredPosition, true, true);
        InitialReelSpeed = reel.Boost = reel.Below.Boost;
        reel.Follow();
        reel.StartSpin();
    }

    /// <summary>Brings the large symbols of the result with it.</summary>
    public void StopOutFrameReel(int orderIndex) => StopAnimation(orderIndex, true);

    /// <summary>Stops a reel at once, and from here on the machine's own one shows the result.</summary>
    public void StopOutFrameReelWithoutAnimation(int orderIndex)
    {
        StopAnimation(orderIndex, false);
        ReelAt(orderIndex)?.Owner.Active = false;
    }

    public void StopAnimation(int orderIndex, bool needPlayAnimation)
    {
        if (ReelAt(orderIndex) is not { IsSpin: true } reel)
            return;
        reel.FinalSymbols = reel.Below.FinalSymbols;
        if (needPlayAnimation)
            reel.StopSpin();
        else
            reel.StopSpinWithoutAnimation();
    }

    /// <summary>A reel turns so many times as fast, unless it races already.</summary>
    public void ReelListenUp(int reelIndex, float speed)
    {
        if (ReelAt(reelIndex) is { } reel && reel.Boost == InitialReelSpeed)
            reel.Boost *= speed;
    }

    public void AllReelListenUp(float speed)
    {
        foreach (var reel in _Reels)
            ReelListenUp(reel.Below.OrderIndex, speed);
    }

    public void ResetReelSpeed(int index, float speed) => ReelAt(index)?.Boost = speed;

    OutFrameReel? ReelAt(int orderIndex) => Array.Find(_Reels, reel => reel.Below.OrderIndex == orderIndex);

    /// <summary>The large symbols that are in the window.</summary>
    public SlotModule_Symbol[] GetWindowSymbols() => Array.FindAll(Machine.SlotModule_GetWindowSymbols(), static symbol => symbol.IsLarge);

    public void BlackWindowOutSymbols(bool black)
    {
        foreach (var symbol in GetWindowSymbols())
            symbol.Black = black;
    }

    /// <summary>A reel's symbols stay within its edges, however large they are, or may leave them again.</summary>
    public void OpenRectMask(int orderIndex) => Run(Mask(orderIndex, true, OpenRectMaskDuration));

    public void CloseRectMask(int orderIndex) => Run(Mask(orderIndex, false, AtPace(orderIndex, CloseRectMaskDuration)));

    public void StartSpinCheckOpenMask()
    {
        if (!SpinOpenMask)
            return;
        SpinOpenMask = false;
        foreach (var reel in ReelPos)
            Hold(reel, true);
    }

    /// <summary>Puts a reel's symbols back into their cells.</summary>
    public void CloseOutFrame(int orderIndex)
    {
        Resize(Machine.ReelsInOrder[orderIndex].GetWindowSymbols(), false);
        if (ReelAt(orderIndex) is { } reel)
            CloseReelOutFrame(reel.Place);
    }

    public void CloseAllOutFrame()
    {
        foreach (var reel in Machine.SlotModule_Reels)
            CloseOutFrame(reel.OrderIndex);
    }

    /// <summary>Nothing is left on a reel in front, found by its place in the window.</summary>
    public void CloseReelOutFrame(int place)
    {
        foreach (var symbol in _Reels[place].Symbols)
            symbol.SymbolAndAttachementRank = default;
    }

    /// <summary>Lets these leave their cells again.</summary>
    public void SlotModule_InitializeOutFrameFromSymbol(IEnumerable<SlotModule_Symbol> windowSymbols) => Resize(windowSymbols, true);

    IEnumerator<Wait> Mask(int orderIndex, bool isOn, float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        Hold(orderIndex, isOn);
    }

    void Hold(int orderIndex, bool isHeld)
    {
        OutFrameReelMask.ElementAtOrDefault(orderIndex)?.Clips = isHeld;
        foreach (var symbol in Machine.ReelsInOrder[orderIndex].GetWindowSymbols())
            symbol.IsFree = !isHeld;
    }

    float AtPace(int orderIndex, float seconds) =>
        ReelAt(orderIndex) is { Boost: > 0 } reel ? seconds * InitialReelSpeed / reel.Boost : seconds;

    void Lay(SlotModule_SymbolAndAttachementRank[] ranks, Action<OutFrameReel, SlotModule_SymbolAndAttachementRank> lay)
    {
        if (!isInitialTopBot)
            return;
        foreach (var (reel, cell) in _Reels.Zip(ranks))
            lay(reel, cell with { AttachementRank = SlotModule_SymbolRank.None });
    }

    static void Resize(IEnumerable<SlotModule_Symbol> symbols, bool isLarge)
    {
        foreach (var symbol in symbols)
        {
            symbol.IsSymbolCanOutFrame = isLarge;
            symbol.SetOutFrame(symbol.Rank);
        }
    }
}
