using SlotModule;

/// <summary>
/// Symbols that lie side by side on neighbouring reels, and belong together, become one kind: the right ones first.
/// </summary>
public sealed class PairSymbolRankPlayer : SymbolModifier
{
    /// <summary>Both halves become this kind; nothing leaves that to the spin's script.</summary>
    public SlotModule_SymbolRank AfterChangeRank;

    public string LeftSymbolEffect = global::Effects.Sparkle,
        RightSymbolEffect = WinEffects.Hit;

    /// <summary>There are pairs, and they begin to change.</summary>
    public readonly SceneEvent _PlayPairEffect = new();

    /// <summary>All pairs change at once: their halves swing in step.</summary>
    public PairSymbolRankPlayer()
    {
        (ReelPause, delayTime) = (0, 0);
        _OnStart.Add(_ => _PlayPairEffect.Raise());
    }

    /// <summary>A spin has them once, whatever its script marks.</summary>
    protected override bool IsMarked(SlotModule_SlotsResponse response) => response.DllIndex == 0 && Pairs(response).Length > 0;

    protected override int[] CellsOf(SlotModule_SlotsResponse response) =>
        [.. Pairs(response).Select(static left => left + Machine.SlotModule_WindowRowCount), .. Pairs(response)];

    protected override (SlotModule_SymbolRank Rank, string Effect) ChangeOf(SlotModule_SlotsResponse response, int cell) =>
        (
            AfterChangeRank == 0 ? response.Becomes(cell) : AfterChangeRank,
            Pairs(response).Contains(cell) ? LeftSymbolEffect : RightSymbolEffect
        );

    /// <summary>By their left halves. On the last reel there is none to the right.</summary>
    public static int[] Pairs(SlotModule_SlotsResponse response) =>
        Array.FindAll((response as SlotsResponse)?.BoyGirlIndices ?? [], static left =>
            left + Machine.SlotModule_WindowRowCount < Machine.Sheet.Cells
        );
}
