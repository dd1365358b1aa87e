using SlotModule;

/// <summary>A reel of an older machine. It comes to rest from its head or from its foot, and its strip can grow while it is waited for.</summary>
public sealed class Reel : SlotModule_Reel
{
    SymbolAndAttachementRank[] _strip = [];
    float _overshoot;

    /// <summary>What it turns through at present.</summary>
    public SymbolAndAttachementRank[] SymbolAndAttachementRanks
    {
        get =>
            _strip.Length > 0
                ? _strip
                : [.. RandEngineProxy.Instance.StripOf(ReelIndex, ReelMode).Select(static rank => new SymbolAndAttachementRank(rank))];
        set => PrepareSpinRanks(_strip = value);
    }

    /// <summary>As many symbols as the window has, from a place of the strip on. It is read from its end.</summary>
    public SymbolAndAttachementRank[] GetSegmentRanks(int index)
    {
        var strip = SymbolAndAttachementRanks;
        return [.. Enumerable.Range(0, ReelSymbolCount).Select(row => strip[strip.Length - 1 - (index + row) % strip.Length])];
    }

    /// <summary>Where the strip is read next, counted from its end.</summary>
    public int SegmentIndex
    {
        get => SymbolAndAttachementRanks.Length - 1 - ReelStartPos;
        set
        {
            var length = SymbolAndAttachementRanks.Length;
            ReelStartPos = length - 1 - value % length;
        }
    }

    /// <summary>The symbol at that place enters.</summary>
    public void TurnSymbol(int index)
    {
        SegmentIndex = index;
        TurnSymbol();
    }

    /// <summary>Its symbols fall into their places.</summary>
    public void StopReelTopDown() => Stop(1);

    /// <summary>They swing up into them.</summary>
    public void StopReelDownTop() => Stop(-1);

    /// <summary>Another strip passes by from now on, and what is in view with it.</summary>
    public void ChangeSymbolFlow(SymbolAndAttachementRank[] ranks) => SymbolAndAttachementRanks = [.. ranks, .. FrontSymbols];

    void Stop(int way)
    {
        if (_overshoot == 0)
            _overshoot = Overshoot;
        Overshoot = way * _overshoot;
        StopSpin();
    }
}

/// <summary>A cell of such a reel.</summary>
public sealed class Symbol : SlotModule_Symbol;
