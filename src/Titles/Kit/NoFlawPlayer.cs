namespace SlotModule;

/// <summary>Gives symbols of one kind another size while something is played on them, so that nothing looks out behind it.</summary>
public abstract class NoFlawPlayer : Component
{
    const float HintTime = 0.3f;

    /// <summary>Where the effects of wins, and of the free games, are played.</summary>
    public required SceneObject _WinRoot { get; init; }

    protected static SlotsMachine Machine => SlotsMachine.Instance;

    protected abstract SlotModule_SymbolRank Guarded { get; }

    /// <summary>A reel has stopped, and its scatter is cheered for.</summary>
    public void CheckHintSymbol(int orderIndex) => Run(Guard(orderIndex, Wait.Seconds(HintTime)));

    /// <summary>Guards a reel until no effect is left.</summary>
    public void CheckWinSymbol(int orderIndex) => Run(Guard(orderIndex, Wait.NextUntil(() => _WinRoot.Find<Effect>() is null)));

    /// <summary>What the scatters have won is about to be shown.</summary>
    public void WinPlayerToReelIndex()
    {
        if (
            GameProxy.Instance.ShownResponse is not { } response
            || response.FeatureGameResult.ElementAtOrDefault(response.FeatureGameResultIndex) is not { Prize: > 0 }
            || Array.Find(response.FeatureGameResult, result => result.LineSymbolRanks?.Contains(Guarded) == true)
                is not { Position: { } cells }
        )
            return;
        foreach (var cell in cells.Order())
            ChangeSymbolIndexToReelIndex(cell);
    }

    public void ChangeSymbolIndexToReelIndex(int symbolIndex) =>
        CheckWinSymbol(Machine.SlotModule_Reels[symbolIndex / Machine.SlotModule_ReelSymbolCount].OrderIndex);

    /// <param name="isShown">Something is played on them from now on.</param>
    protected abstract void Resize(SlotModule_Symbol[] symbols, bool isShown);

    IEnumerator<Wait> Guard(int orderIndex, Wait end)
    {
        SlotModule_Symbol[] symbols = [.. Machine.ReelsInOrder[orderIndex].GetWindowSymbols().Where(symbol => symbol.Rank == Guarded)];
        if (symbols.Length == 0)
            yield break;
        Resize(symbols, true);
        yield return end;
        Resize(symbols, false);
    }
}
