namespace SlotModule;

/// <summary>A row of <see cref="HistoryRows{T}"/> for wins: what has won, how often it counted, and what it paid.</summary>
public abstract class WinRow : Component
{
    public required Image Symbol { get; init; }

    public required Label Count { get; init; }

    public required Label Win { get; init; }

    /// <param name="isWhole">All that was there has won.</param>
    protected void Show(SlotModule_SymbolRank rank, int count, int times, double win, bool isWhole)
    {
        Symbol.Sprite = SlotsMachine.Instance.SlotModule_SymbolIdentities.GetValueOrDefault(rank)?.Sprite;
        Count.Text = isWhole ? "★" : $"{count} ×{times}";
        Win.Text = $"{win:N0}";
    }
}
