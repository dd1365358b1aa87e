using SlotModule;

/// <summary>Lets the symbols of an older machine's reels fall into their places. For a player in a hurry they only swing up.</summary>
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

    protected override bool PausesAfterWait => false;

    /// <summary>Any number: a rule may name several kinds, and only what has landed counts.</summary>
    protected override int CountOf(int[] counts, int kind) => SlotsMachine.Instance.Sheet.Cells;

    protected override Wait Await(SlotModule_Reel reel)
    {
        (Spin as SpinPlayer)?._ReelListenMusic.Raise();
        return base.Await(reel);
    }

    /// <summary>So many reels as stop together are waited for together.</summary>
    public override bool[] CheckReelListen(SlotModule_SlotsResponse response)
    {
        StopReelOnes = Math.Max(1, Spin.ListenReelStopCount);
        var (listens, machine) = (base.CheckReelListen(response), SlotsMachine.Instance);
        // Where each cell turns by itself, nobody begins to wait for the last few of them.
        var isWorthIt = listens.Length - Array.IndexOf(listens, true) >= machine.ReelCount / machine.WindowRowCount;
        return HasListenEffect && isWorthIt ? listens : new bool[listens.Length];
    }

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
