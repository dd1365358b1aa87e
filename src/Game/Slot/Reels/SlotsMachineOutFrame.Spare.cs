namespace SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public partial class SlotsMachineOutFrame
{
    /// <summary>Lets all reels turn as fast as they were started.</summary>
    public void ResetReelSpeed()
    {
        foreach (var reel in _Reels)
            reel.Boost = InitialReelSpeed;
    }

    /// <summary>Takes from a reel what it has in the window and above it. Where all symbols are large, they stay.</summary>
    public void CloseFrontOutFrame(int orderIndex)
    {
        if (!AllRankOutFrame && ReelAt(orderIndex) is { } reel)
            (reel.FrontSymbols, reel.WindoiwTopSymbol) = (new SlotModule_SymbolAndAttachementRank[reel.ReelSymbolCount], default);
    }

    /// <summary>Lets a reel bring nothing of the result.</summary>
    public void CloseFinalOutFrame(int orderIndex)
    {
        if (!AllRankOutFrame && ReelAt(orderIndex) is { } reel)
            reel.FinalSymbols = new SlotModule_SymbolAndAttachementRank[reel.ReelSymbolCount];
    }

    /// <summary>A little later, the symbols outside the window take the size that they have now.</summary>
    public void ResetOutFrameRank(int orderIndex)
    {
        Run(Reset());

        IEnumerator<Wait> Reset()
        {
            yield return Wait.Seconds(AtPace(orderIndex, ResetOutFrameRankDuration));
            Machine.ReelsInOrder[orderIndex]._ResetOutFrame();
            ReelAt(orderIndex)?._ResetOutFrame();
        }
    }
}
