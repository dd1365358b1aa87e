namespace SlotModule;

/// <summary>Shows chosen symbols with effects that are larger than a cell, so that the overlaps always run the same way.</summary>
public sealed class ArrangementWinPlayer : CellWinPlayer
{
    public required SlotModule_SymbolRank[] Ranks { get; init; }

    /// <summary>Each effect lies above those of the cells before it, counted reel by reel; otherwise below them.</summary>
    public bool _IsSetSiblingEffect = true;

    /// <inheritdoc cref="CellWinPlayer.Left"/>
    public List<int> SymbolsList
    {
        get => Left;
        set => Left = value;
    }

    protected override bool KnowsNone => Ranks.Length == 0;

    protected override void Take(SlotModule_SlotsResponse response, List<int> cells)
    {
        var (count, order) = (response.WindowSymbolAndAttachementRanks.Length, 0);
        for (var i = 0; i < count; i++)
        {
            var cell = _IsSetSiblingEffect ? i : count - 1 - i;
            var symbol = Machine.SymbolAt(cell);
            if (!Ranks.Contains(symbol.Rank))
                continue;
            // Those that have won nothing have their number, too.
            var (place, wasBlack) = (order++, symbol.Black);
            if (!cells.Contains(cell) || Effects.Play(cell, static identity => identity.WinEffectName, _effectDelayTime) is not { } effect)
                continue;
            effect.Zorder = place;
            cells.Remove(cell);
            if (!IsBlack)
                symbol.Black = wasBlack;
        }
    }
}
