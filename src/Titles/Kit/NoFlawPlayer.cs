namespace SlotModule;

/// <summary>Gives symbols of one kind another size while something is played on them, so that nothing looks out behind it.</summary>
public abstract class NoFlawPlayer : Component
{
    const float HintTime = 0.3f;

    /// <summary>The kind.</summary>
    public SlotModule_SymbolRank _rank = SlotModule_SymbolRank.ScatterA;

    /// <summary>Where the effects of wins are played, and those of features. Without it, nobody waits for their end.</summary>
    public SceneObject? _WinRoot { get; init; }

    public SceneObject? _FeatureRoot { get; init; }

    /// <summary>The symbols on which something is played, each as often as it is.</summary>
    readonly List<SlotModule_Symbol> _shown = [];

    /// <summary>What is shown is a win.</summary>
    bool isWinPlayer;

    protected static SlotsMachine Machine => SlotsMachine.Instance;

    /// <summary>A reel has stopped, and its scatter is cheered for.</summary>
    public void CheckHintSymbol(int orderIndex) => Run(Guard(orderIndex, Cheered()));

    /// <summary>Guards a reel until no effect is left.</summary>
    public void CheckWinSymbol(int orderIndex) => Run(Guard(orderIndex, Played()));

    /// <summary>What the scatters have won is about to be shown.</summary>
    public void WinPlayerToReelIndex()
    {
        if (
            GameProxy.Instance.ShownResponse is not { } response
            || response.FeatureGameResult.ElementAtOrDefault(response.FeatureGameResultIndex) is not { Prize: > 0 }
        )
            return;
        isWinPlayer = true;
        foreach (var cell in WonCells(response))
            ChangeSymbolIndexToReelIndex(cell);
    }

    public void ChangeSymbolIndexToReelIndex(int symbolIndex) =>
        CheckWinSymbol(Machine.SlotModule_Reels[symbolIndex / Machine.SlotModule_ReelSymbolCount].OrderIndex);

    /// <summary>The cells that are guarded while a win is shown: all that have such a symbol.</summary>
    protected virtual IEnumerable<int> WonCells(SlotModule_SlotsResponse response) =>
        Enumerable
            .Range(0, response.WindowSymbolAndAttachementRanks.Length)
            .Where(cell => response.WindowSymbolAndAttachementRanks[cell].Rank == _rank);

    /// <param name="isShown">Something is played on them from now on.</param>
    protected abstract void Resize(SlotModule_Symbol[] symbols, bool isShown);

    static IEnumerator<Wait> Cheered()
    {
        yield return Wait.Seconds(HintTime);
    }

    IEnumerator<Wait> Played()
    {
        if (isWinPlayer && _WinRoot is { } wins)
            yield return Wait.NextUntil(() => wins.Find<Effect>() is null);
        if (!isWinPlayer && _FeatureRoot is { } features)
            yield return Wait.NextUntil(() => features.Find<Effect>() is null);
        isWinPlayer = false;
    }

    IEnumerator<Wait> Guard(int orderIndex, IEnumerator<Wait> show)
    {
        SlotModule_Symbol[] symbols = [.. Machine.ReelsInOrder[orderIndex].GetWindowSymbols().Where(symbol => symbol.Rank == _rank)];
        if (symbols.Length == 0)
            yield break;
        Resize(symbols, true);
        _shown.AddRange(symbols);
        yield return Wait.For(show);
        Array.ForEach(symbols, symbol => _shown.Remove(symbol));
        Resize([.. symbols.Except(_shown)], false);
    }
}
