namespace SlotModule;

/// <summary>All that one symbol pays, and where it lies.</summary>
public readonly record struct GenerateLines(SlotModule_SymbolRank Rank, SlotModule_LinePayResult[] Lines, int[] Positions, double Prize);

/// <summary>
/// Shows what the lines pay symbol by symbol: all lines of one together, and the wild symbols on them as what they
/// stand for.
/// </summary>
public class ZELKPayResultPlayer : LineStep
{
    const float TurnTime = 0.3f;

    readonly CellEffects _effects = new();

    /// <summary>Wild symbols that are seen as another one.</summary>
    readonly HashSet<int> _wildPosition = [];

    /// <summary>For each symbol.</summary>
    public float GroupTime = 1.2f;

    /// <summary>With the symbol whose lines are shown.</summary>
    public readonly SlotModule_SymbolRankEvent _PlayingRank = new();

    /// <summary>Wild symbols take the look of the one that they stand for, and their own again.</summary>
    public readonly SceneEvent _wildChagning = new(),
        _wildReturn = new();

    protected override IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines)
    {
        _effects.Root = Show.EffectRoot;
        foreach (var group in CollectRankSymbols(lines))
        {
            if (Machine.Skip)
                break;
            SetOffLines();
            Show.Clear();
            int[] wilds =
            [
                .. group.Positions.Where(cell =>
                    _wildPosition.Contains(cell) || Machine.SymbolAt(cell).Rank == SlotModule_SymbolRank.WildAll
                ),
            ];
            if (wilds.Length > 0)
            {
                _wildChagning.Raise();
                _wildPosition.UnionWith(wilds);
                Turn(wilds, group.Rank);
                yield return Wait.Seconds(TurnTime);
            }

            foreach (var line in group.Lines)
                Draw(line);
            Show.ShowPrize(group.Positions, group.Prize);
            _PlayingRank.Raise(group.Rank);
            _OnLineWinPrize.Raise(group.Prize);
            yield return Wait.For(ShowGroup(group));
        }

        if (_wildPosition.Count > 0)
        {
            _wildReturn.Raise();
            Turn(_wildPosition, SlotModule_SymbolRank.WildAll);
            _wildPosition.Clear();
        }

        if (Machine.Skip)
            yield return Wait.For(ShowAll(lines));
    }

    /// <summary>What one symbol pays can be seen, and read.</summary>
    protected virtual IEnumerator<Wait> ShowGroup(GenerateLines group)
    {
        yield return Pause(GroupTime / Speed);
    }

    /// <summary>For a player in a hurry.</summary>
    protected virtual IEnumerator<Wait> ShowAll(SlotModule_LinePayResult[] lines)
    {
        foreach (var line in lines)
            Draw(line);
        yield return Seen();
    }

    public static IEnumerable<GenerateLines> CollectRankSymbols(SlotModule_LinePayResult[] lines) =>
        lines
            .Where(static line => line.Prize > 0)
            .GroupBy(static line => line.Rank)
            .Select(static group => new GenerateLines(
                group.Key,
                [.. group],
                [.. group.SelectMany(static line => line.Position).Distinct()],
                group.Sum(static line => line.Prize)
            ));

    void Turn(IEnumerable<int> cells, SlotModule_SymbolRank rank)
    {
        foreach (var cell in cells)
        {
            Machine.SymbolAt(cell).Rank = rank;
            _effects.Play(cell, static identity => identity.HitEffectName);
        }
    }
}
