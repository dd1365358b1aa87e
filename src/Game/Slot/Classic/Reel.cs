using SlotModule;

/// <summary>A reel of an older machine. It comes to rest from its head or from its foot, and its strip can grow while it is waited for.</summary>
public sealed class Reel : SlotModule_Reel
{
    SymbolAndAttachementRank[] _strip = [];
    bool _stopsOnStrip;
    int _way = 1;

    /// <summary>What it turns through at present. At its foot lies what is in the window, and the cells above that are the next to come.</summary>
    public SymbolAndAttachementRank[] SymbolAndAttachementRanks
    {
        get =>
            _strip.Length > 0
                ? _strip
                : [.. RandEngineProxy.Instance.StripOf(ReelIndex, ReelMode).Select(static rank => new SymbolAndAttachementRank(rank))];
        set
        {
            if (value.Length == 0)
                return;
            base.PrepareSpinRanks(_strip = value);
            SegmentIndex = 1;
        }
    }

    /// <summary>Which part of the strip enters next, counted from its end.</summary>
    public int SegmentIndex
    {
        get
        {
            var length = SymbolAndAttachementRanks.Length;
            return (2 * length - ReelStartPos - ReelSymbolCount % length) % length;
        }
        set
        {
            var length = SymbolAndAttachementRanks.Length;
            ReelStartPos = length - 1 - (value + ReelSymbolCount - 1) % length;
        }
    }

    /// <summary>As many symbols as the window has, from a place of the strip on. It is read from its end, so the lowest comes first.</summary>
    public SymbolAndAttachementRank[] GetSegmentRanks(int index)
    {
        var strip = SymbolAndAttachementRanks;
        return [.. Enumerable.Range(0, ReelSymbolCount).Select(row => strip[strip.Length - 1 - (index + row) % strip.Length])];
    }

    /// <summary>Shows the foot of a strip at rest. From then on the reel stops on the head of whatever it turns through, and nobody tells it a result.</summary>
    public void Initialize(SymbolAndAttachementRank[] ranks)
    {
        (_stopsOnStrip, SymbolAndAttachementRanks) = (true, ranks);
        FrontSymbols = FromTop(0);
        BottonSymbol = ranks[0];
    }

    /// <summary>Lets these symbols pass by, and then what lies in the window now.</summary>
    public override void PrepareSpinRanks(SymbolAndAttachementRank[] ranks)
    {
        if (ranks.Length > 0)
            SymbolAndAttachementRanks = [.. ranks, .. FrontSymbols];
    }

    /// <summary>Lets these symbols pass by on a reel that turns already, and is waited for.</summary>
    public void ChangeSymbolFlow(SymbolAndAttachementRank[] ranks) => PrepareSpinRanks(ranks);

    /// <summary>Lays the part of the strip that begins there above each cell of the window, and goes on from it.</summary>
    public void TurnSymbol(int index)
    {
        SegmentIndex = index;
        TurnSymbol();
        BackSymbols = FromTop(index);
    }

    /// <summary>Stops the reel so that its symbols fall into their places.</summary>
    public void StopReelTopDown() => StopSpin();

    /// <summary>Stops the reel so that its symbols swing up into their places.</summary>
    public void StopReelDownTop()
    {
        _way = -1;
        StopSpin();
        _way = 1;
    }

    protected override void _InternalOnLoopStop()
    {
        Overshoot = _way * MathF.Abs(Overshoot);
        base._InternalOnLoopStop();
        if (!_stopsOnStrip)
            return;
        FinalSymbols = FromTop(Math.Max(0, _strip.Length - ReelSymbolCount));
        TopSymbol = RemainderBottonSymbol = _strip.ElementAtOrDefault(1);
    }

    protected override void _InteranlOnSpinStop()
    {
        if (_stopsOnStrip)
            SegmentIndex = 1;
        base._InteranlOnSpinStop();
    }

    SymbolAndAttachementRank[] FromTop(int index) => [.. Enumerable.Reverse(GetSegmentRanks(index))];
}

/// <summary>A cell of such a reel.</summary>
public sealed class Symbol : SlotModule_Symbol;
