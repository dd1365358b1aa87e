namespace SlotModule;

/// <summary>Shows chosen symbols with effects that are larger than a cell, so that the overlaps always run the same way.</summary>
public sealed class ArrangementWinPlayer : CellWinPlayer
{
    public required SlotModule_SymbolRank[] Ranks { get; init; }

    /// <summary>Each effect lies above those of the cells before it, counted reel by reel; otherwise below them.</summary>
    public bool _IsSetSiblingEffect = true;

    /// <inheritdoc cref="CellWinPlayer.Left"/>
    public List<int> SymbolsList => Left;

    protected override bool KnowsNone => Ranks.Length == 0;

    protected override void Take(SlotModule_SlotsResponse response, List<int> cells)
    {
        var count = response.WindowSymbolAndAttachementRanks.Length;
        for (var i = 0; i < count; i++)
        {
            var cell = _IsSetSiblingEffect ? i : count - 1 - i;
            var symbol = Machine.SymbolAt(cell);
            var wasBlack = symbol.Black;
            if (
                !Ranks.Contains(symbol.Rank)
                || !cells.Contains(cell)
                || !Effects.Play(cell, static identity => identity.WinEffectName, _effectDelayTime)
            )
                continue;
            cells.Remove(cell);
            if (!IsBlack)
                symbol.Black = wasBlack;
        }
    }
}
