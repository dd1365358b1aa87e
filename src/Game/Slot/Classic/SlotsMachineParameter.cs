using SlotModule;
using Zelk.Sheets;

/// <summary>What an older machine is made of, and what its steps do in each spin, and once more when its window has changed.</summary>
public sealed class SlotsMachineParameter(SlotsMachine machine)
{
    /// <summary>Below 0 all of them.</summary>
    public int _ProcessState,
        _SecondProcessState;

    public string GameId => machine.GameId;

    public SlotsResponse.ProcessState ProcessState => (SlotsResponse.ProcessState)All(ref _ProcessState);

    public SlotsResponse.SecondProcessState SecondProcessState => (SlotsResponse.SecondProcessState)All(ref _SecondProcessState);

    /// <summary>The cells of each reel's part of the window, and the reels; there may be one for each cell.</summary>
    public int ReelSymbolCount => machine.SlotModule_ReelSymbolCount;

    public int ReelCount => machine.SlotModule_ReelCount;

    public int WindowRowCount => machine.SlotModule_WindowRowCount;

    public int WindowColumnCount => machine.SlotModule_WindowColumnCount;

    /// <summary>How its symbols look, and those among them that do more than pay on lines.</summary>
    public SymbolIdentity[] SymbolIdentities => [.. machine.SlotModule_SymbolIdentities.Values];

    public SymbolIdentity[] SpecSymbolIdentities =>
        [
            .. RandEngineProxy
                .ServerSymbolRank(machine.Sheet)
                .Zip(machine.Sheet.Symbols)
                .Where(static symbol => symbol.Second.Kind != SymbolKind.Plain)
                .Select(symbol => machine.SlotModule_SymbolIdentities[symbol.First]),
        ];

    /// <summary>The strips that its spins are cut from; without others, those of the present game.</summary>
    public ReelRank[] ReelRanks
    {
        get =>
            field
            ??
            [
                .. Enumerable
                    .Range(0, machine.SlotModule_WindowColumnCount)
                    .Select(static reel => new ReelRank(
                        reel,
                        0,
                        [.. RandEngineProxy.Instance.StripOf(reel, 0).Select(static rank => new SymbolAndAttachementRank(rank))]
                    )),
            ];
        set;
    }

    static int All(ref int mask)
    {
        if (mask < 0)
            mask = (int)SlotsResponse.ProcessState.All;
        return mask;
    }
}
