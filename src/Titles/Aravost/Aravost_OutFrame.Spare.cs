namespace SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class Aravost_OutFrame
{
    /// <summary>All that the layer can show.</summary>
    public SlotModule_Symbol[] _symbol => [.. _OutFrameReel.SelectMany(static holder => holder._Symbols)];

    public void InitialOutFrame(SlotModule_SlotsResponse response) => InitialOutFrame(response.WindowSymbolAndAttachementRanks);

    /// <summary>The layer stands as this window wants it.</summary>
    public void InitialOutFrame(SlotModule_SymbolAndAttachementRank[] windowSymbolRanks)
    {
        if (windowSymbolRanks.Length == 0)
            return;
        foreach (var (holder, column) in _OutFrameReel.Zip(windowSymbolRanks.Chunk(Machine.SlotModule_ReelSymbolCount)))
            holder.Show(Large(column));
        InitialStopSpin();
    }

    /// <summary>All have come forward.</summary>
    public void InitialStopSpin()
    {
        foreach (var holder in _OutFrameReel)
            holder.Animator.Play(Aravost_OutFrame_Reel.In, 1);
    }

    public void StartSpin()
    {
        for (var reel = 0; reel < _OutFrameReel.Length; reel++)
            StartSpin(reel);
    }

    /// <summary>The reel in front stops, and brings the large symbols of the script.</summary>
    public void GetWindowOutSymbols(int OrderIndex)
    {
        _Reels[OrderIndex].StopSpin();
        _Reels[OrderIndex].FinalSymbols = LargeOf(OrderIndex);
    }

    /// <summary>The reel in front of this one shows at once what it is to bring.</summary>
    public void ChangeSymbolRank(int OrderIndex) => _Reels[OrderIndex].FrontSymbols = _Reels[OrderIndex].FinalSymbols;

    /// <summary>The whole layer steps back, or comes forward.</summary>
    public void BlackOutFrame(bool black)
    {
        foreach (var symbol in _symbol)
            symbol.Black = black;
    }

    public void SetOutFrameReelIsActive(int OrderIndex)
    {
        foreach (var symbol in _OutFrameReel[OrderIndex]._Symbols)
            symbol.Owner.Active = true;
    }
}
