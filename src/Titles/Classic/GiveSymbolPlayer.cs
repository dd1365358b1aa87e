using SlotModule;
using Zelk.Sheets;

/// <summary>How a symbol grows that is given to a spin: from the top of its reel, from the middle, and from the foot.</summary>
public readonly record struct GiveSymbol(SlotModule_SymbolRank Rank, string EffectUp, string EffectMiddle, string EffectDown);

/// <summary>The symbols that a title may give.</summary>
public sealed record GiveSymbolParameter(params GiveSymbol[] GiveSymbol)
{
    /// <summary>How a symbol grows; one that is never given does not.</summary>
    public GiveSymbol GetGiveSymbol(SlotModule_SymbolRank rank) =>
        Array.Find(GiveSymbol, symbol => symbol.Rank == rank) is { Rank: not 0 } found ? found : new(0, "", "", "");
}

/// <summary>
/// A symbol that was given to the spin grows over every reel on which it lies, on all at once. What that pays is a second pass.
/// </summary>
public sealed class GiveSymbolPlayer() : SpreadPlayer(Scheme.Symbol_Expand)
{
    public required GiveSymbolParameter _GiveSymbolPara { get; init; }

    /// <summary>So long the change takes at least, and so long the new window is seen before the spin goes on.</summary>
    public float _ChgSymbolDuration = 1.2f,
        _IdleDuration = 0.5f;

    /// <summary>By reel, what the symbol is to cover; without it, that is the reel.</summary>
    public SceneObject[] _Rect = [];

    /// <summary>The given symbol grows.</summary>
    public readonly SceneEvent _OnGiveSymboAudio = new();

    protected override SceneObject PlaceOf(int column) => _Rect.ElementAtOrDefault(column) ?? base.PlaceOf(column);

    protected override void AllGrow() => _OnGiveSymboAudio.Raise();

    /// <summary>Where no window was told that the symbol makes, there is nothing to show.</summary>
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response is SlotsResponse { GiveSymbolData.Indices: not null } && base.Steps(response) is { } grow ? Give(grow) : null;

    IEnumerator<Wait> Give(IEnumerator<Wait> grow)
    {
        var least = Pause(_ChgSymbolDuration);
        yield return Wait.For(grow);
        yield return least;
        yield return Pause(_IdleDuration);
    }

    /// <summary>The given symbol has been seen growing: the new window may come.</summary>
    public void StopReelRoll() => EndEffects();

    /// <summary>The symbol that a spin was given; none where there is no such word. Older versions kept it under another one.</summary>
    public static SlotModule_SymbolRank GivenTo(SlotModule_SlotsResponse response) =>
        response.SCRIPT_DATA_ST is [var first, ..] && first.sp.Int("obj", first.sp.Int("give_symbol")) is > 0 and var symbol
            ? ReelTool.TransFormToSymbolRank(symbol)
            : 0;

    /// <summary>How a symbol grows from a cell.</summary>
    public string GetEffectType(int pos, SlotModule_SymbolRank rank) =>
        _GiveSymbolPara.GetGiveSymbol(rank) is var symbol && pos % Machine.SlotModule_WindowRowCount is var row && row == 0
            ? symbol.EffectUp
        : row < Machine.SlotModule_WindowRowCount - 1 ? symbol.EffectMiddle
        : symbol.EffectDown;

    /// <summary>Puts up the window that the given symbol has made.</summary>
    public static void UpdateSymbol(SlotsResponse response)
    {
        foreach (var (cell, rank) in response.GiveSymbolData.Indices.Index())
            Machine.SymbolAt(cell).Rank = response.WindowSymbolAndAttachementRanks[cell].Rank = rank;
    }

    public override void ChangeWindowsSymbol(SlotModule_SlotsResponse response) => UpdateSymbol((SlotsResponse)response);

    protected override string EffectOf(SlotModule_SlotsResponse response, SlotModule_SymbolRank rank) =>
        rank == ((SlotsResponse)response).GiveSymbolData.GiveSymbol ? _GiveSymbolPara.GetGiveSymbol(rank).EffectMiddle : "";

    protected override string EffectAt(SlotModule_SlotsResponse response, int cell) => GetEffectType(cell, Machine.SymbolAt(cell).Rank);
}

/// <summary>Says what the window pays that a given symbol has made, where the server tells no more of it than its symbols.</summary>
public sealed class GiveSymbolPayTable : SpinStep
{
    /// <summary>The prizes are known.</summary>
    public SlotModule_SlotsResponseEvent _OnResponse => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (
            response is not SlotsResponse { GiveSymbolData.Indices: not null, LinePayResults: [], KindOfKindResult.IsWon: false } spin
            || !spin.Has(Scheme.Symbol_Expand)
        )
            return null;
        Price(spin);
        return Enumerable.Empty<Wait>().GetEnumerator();
    }

    public void GenerateWindowPrizes(SlotsResponse response) => Play(response);

    /// <summary>A window of one symbol pays in place of its lines. On these the symbol counts wherever it lies.</summary>
    static void Price(SlotsResponse response)
    {
        var (sheet, engine, given) = (Machine.Sheet, RandEngineProxy.Instance, response.GiveSymbolData.GiveSymbol);
        // The sheet counts row by row.
        var window = ReelTool.TransportationVal([.. response.GiveSymbolData.Indices.Select(engine.NumberOf)], sheet.Rows, sheet.Reels);
        if (Zelk.Sheets.GiveSymbolPayTable.CheckAllOfAKindPrize(sheet, window) is { Pays: > 0 } whole)
        {
            response.KindOfKindResult = new() { KindID = SlotFamily.KindOf(whole.Symbol), Prize = whole.Pays * response.Bet };
            return;
        }

        response.LinePayResults =
        [
            .. Zelk
                .Sheets.GiveSymbolPayTable.CheckLinePrizes(sheet, window, engine.NumberOf(given))
                .Select(line => new SlotModule_LinePayResult
                {
                    Rank = given,
                    LineIndex = line.Number,
                    Position = [.. line.Cells.Select(cell => cell % sheet.Reels * sheet.Rows + cell / sheet.Reels)],
                    LineCountType = line.Cells.Length,
                    LineSymbolRanks = [.. line.Cells.Select(_ => given)],
                    Prize = Math.Floor(line.Pays * response.Bet / sheet.Parts),
                }),
        ];
    }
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
        Strike(lines);
        var prize = lines.Sum(static line => line.Prize);
        Show.ShowPrize(cells, prize);
        _OnSkip.Raise(prize);
        yield return Seen();
        Effects.EndAll();
    }
}

/// <summary>Lets the given symbols dance when their lines have been counted.</summary>
public sealed class GiveSymbolWinPlayer : WinPlayer
{
    protected override bool SharesSound => false;
}
