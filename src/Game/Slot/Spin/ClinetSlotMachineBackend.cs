namespace SlotModule;

/// <summary>Stops the machine on a window that was settled before, and pays nothing for it.</summary>
public sealed class ClinetSlotMachineBackend : ResultBackend
{
    /// <summary>Reel by reel. <see cref="SlotModule_SymbolRank.Zero"/> leaves a cell to chance.</summary>
    public SlotModule_SymbolAndAttachementRank[] GetClinetWindowRank
    {
        get => field ??= [.. Enumerable.Repeat(new SlotModule_SymbolAndAttachementRank(SlotModule_SymbolRank.Zero), Machine.Sheet.Cells)];
        set;
    }

    /// <summary>For each reel the strip that it turns through, and where that begins; the first of all without any.</summary>
    public int[] _Types = [],
        _Indices = [];

    static SlotsMachine Machine => SlotsMachine.Instance;

    public override void Request(SlotsRequest request, Action<SlotModule_SlotsResponse> done)
    {
        var response = Machine.Backend.Begin(request, BackendType.Dll);
        var window = RamdomWindowSymbolRank(GetClinetWindowRank);
        response.WindowSymbolAndAttachementRanks = window;
        response.ReelRanks = [.. Machine.SlotModule_Reels.Select(static reel => reel.Place).Select(StripOf)];
        response.SCRIPT_DATA_ST =
        [
            new() { scheme = [Scheme.StartRoll], symbol = [.. window.Select(static cell => RandEngineProxy.Instance.NumberOf(cell.Rank))] },
        ];
        // What the last reply has told of the player belongs to another spin.
        Machine.Backend._APIResultBackend.Raise([]);
        done(response);
    }

    /// <summary>Settles what the window leaves open. Jackpots are not won in this way.</summary>
    public static SlotModule_SymbolAndAttachementRank[] RamdomWindowSymbolRank(SlotModule_SymbolAndAttachementRank[] window)
    {
        SlotModule_SymbolRank[] ranks = [.. Machine.SlotModule_SymbolIdentities.Keys];
        return
        [
            .. window.Select(cell => new SlotModule_SymbolAndAttachementRank(
                cell.Rank != SlotModule_SymbolRank.Zero ? cell.Rank
                : World.Chance.Pick(ranks) is var drawn && drawn != SlotModule_SymbolRank.Jackpot ? drawn
                : SlotModule_SymbolRank.King
            )),
        ];
    }

    SlotModule_ReelRank StripOf(int reel)
    {
        var (type, index) = (_Types.ElementAtOrDefault(reel), _Indices.ElementAtOrDefault(reel));
        var strip = RandEngineProxy.Instance.StripOf(type, 0);
        return new(
            type,
            index,
            [.. strip[index..].Concat(strip[..index]).Select(static rank => new SlotModule_SymbolAndAttachementRank(rank))]
        );
    }
}
