using SlotModule;

/// <summary>A reel of an older machine. It comes to rest from its head or from its foot, and its strip can grow while it is waited for.</summary>
public sealed class Reel : SlotModule_Reel
{
    SlotModule_SymbolAndAttachementRank[] _strip = [];
    float _overshoot;

    /// <summary>What it turns through at present.</summary>
    public SlotModule_SymbolAndAttachementRank[] SymbolAndAttachementRanks
    {
        get =>
            _strip.Length > 0
                ? _strip
                :
                [
                    .. RandEngineProxy
                        .Instance.StripOf(ReelIndex, ReelMode)
                        .Select(static rank => new SlotModule_SymbolAndAttachementRank(rank)),
                ];
        set => PrepareSpinRanks(_strip = value);
    }

    /// <summary>As many symbols as the window has, from a place of the strip on. It is read from its end.</summary>
    public SlotModule_SymbolAndAttachementRank[] GetSegmentRanks(int index)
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
    public void ChangeSymbolFlow(SlotModule_SymbolAndAttachementRank[] ranks) => SymbolAndAttachementRanks = [.. ranks, .. FrontSymbols];

    void Stop(int way)
    {
        if (_overshoot == 0)
            _overshoot = Overshoot;
        Overshoot = way * _overshoot;
        StopSpin();
    }
}

/// <summary>Lets the symbols of such reels fall into their places. For a player in a hurry they only swing up.</summary>
public sealed class OlderReelListenPlayer : ReelListenPlayer
{
    /// <summary>Off, no reel is waited for.</summary>
    public bool HasListenEffect = true;

    /// <summary>What makes reels worth waiting for.</summary>
    public ListenSymbolRankData[] ListenSymbolRankdData
    {
        get => [.. ListenSymbolRankList.OfType<ListenSymbolRankData>()];
        set => ListenSymbolRankList = value;
    }

    protected override double Breath => (Spin as SpinPlayer)?._ReelStopAudioPlayer?.delaySec ?? 0;

    protected override Wait Await(SlotModule_Reel reel)
    {
        (Spin as SpinPlayer)?._ReelListenMusic.Raise();
        return base.Await(reel);
    }

    public override bool[] CheckReelListen(SlotModule_SlotsResponse response) =>
        base.CheckReelListen(response) is var listens && HasListenEffect ? listens : new bool[listens.Length];

    protected override void StopSpin(SlotModule_Reel reel)
    {
        if (reel is not Reel older)
            base.StopSpin(reel);
        else if (Spin.Skip)
            older.StopReelDownTop();
        else
            older.StopReelTopDown();
    }
}

/// <summary>A cell of such a reel.</summary>
public sealed class Symbol : SlotModule_Symbol;

/// <summary>An older machine.</summary>
public sealed class OlderMachine : SlotsMachine
{
    public override SlotModule_Reel MakeReel(SceneObject column, int place, SlotModule_Symbol[] symbols) =>
        new Reel
        {
            Column = column,
            Place = place,
            OrderIndex = place,
            CellHeight = SlotTheme.Cell.Y,
            Symbols = symbols,
        };

    public override SlotModule_Symbol MakeSymbol(
        IReadOnlyDictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> looks,
        Image image,
        SlotModule_Symbol? attachement
    ) =>
        new Symbol
        {
            Identities = looks,
            Image = image,
            Attachement = attachement,
        };
}
