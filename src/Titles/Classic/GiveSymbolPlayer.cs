using SlotModule;

/// <summary>
/// A symbol that was given to the spin grows over every reel on which it lies. What that pays is a second pass.
/// </summary>
public sealed class GiveSymbolPlayer() : StretchPlayer(Scheme.Symbol_Expand)
{
    public required string _effectName { get; init; }

    /// <summary>The symbol that a spin was given; none where there is no such word.</summary>
    public static SlotModule_SymbolRank GivenTo(SlotModule_SlotsResponse response) =>
        response.SCRIPT_DATA_ST is [var first, ..] && first.sp.Int("give_symbol") is > 0 and var symbol
            ? ReelTool.TransFormToSymbolRank(symbol)
            : 0;

    protected override string EffectOf(SlotModule_SlotsResponse response, SlotModule_SymbolRank rank) =>
        rank == ((SlotsResponse)response).GiveSymbolData.GiveSymbol ? _effectName : "";
}

/// <summary>
/// Shows what a given symbol pays on all lines at once. It counts wherever it lies, so that no line needs to be drawn.
/// </summary>
public sealed class GiveSymbolPayResult : LinePayResultsPlayer
{
    protected override IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines) =>
        Response.Has(Scheme.Symbol_Expand) ? ShowGiven(lines) : base.ShowLines(lines);

    IEnumerator<Wait> ShowGiven(SlotModule_LinePayResult[] lines)
    {
        int[] cells = [.. lines.SelectMany(static line => line.Position).Distinct().Order()];
        Show.Add(cells);
        Strike(cells);
        Show.ShowPrize(cells, lines.Sum(static line => line.Prize));
        CountAll();
        yield return Seen();
    }
}

/// <summary>Lets the given symbols dance when their lines have been counted, however little they have paid.</summary>
public sealed class GiveSymbolWinPlayer : WinPlayer
{
    protected override bool Shows(SlotModule_SlotsResponse response) =>
        base.Shows(response) || (response.Has(Scheme.Symbol_Expand) && response.LinePayResults.Length > 0 && !Machine.Skip);
}
