namespace SlotModule;

/// <summary>A symbol that becomes a big one where it fills so many neighbouring reels.</summary>
public sealed record BigSymbolGroup(SlotModule_SymbolRank rank, params ReelCountType[] ReelCountTypeGroup);

public readonly record struct ReelCountType(int ReelCount, string EffectName);

/// <summary>Where winning reels show one symbol from top to foot, it shows that symbol once, as large as all of them.</summary>
public sealed class BigSymbolWinPlayer : CellWinPlayer
{
    public required BigSymbolGroup[] _BigSymbolGroups { get; init; }

    /// <summary>How a symbol on every reel is divided: so many reels each time, and 0 for one that is left out.</summary>
    public int[] _SetAllOfKind = [];

    /// <summary>Set, only reels count that a script of the spin has marked with it.</summary>
    public Scheme _SchemeType;

    public bool _OnlySchemeType => _SchemeType != Scheme.None;

    /// <summary>The reels that may take part, by a 1 each; empty for all.</summary>
    public int[] IsBigSymbolEffect { get; set; } = [];

    /// <inheritdoc cref="CellWinPlayer.Left"/>
    public List<int> OutputSymbolsList
    {
        get => Left;
        set => Left = value;
    }

    /// <summary>Each turn of a show has its own large symbols, also where none waits for the one before.</summary>
    protected override bool IsAlone => false;

    protected override bool KnowsNone => _BigSymbolGroups.Length == 0;

    public void ResetBigSymbol() => IsBigSymbolEffect = [];

    protected override void Take(SlotModule_SlotsResponse response, List<int> cells)
    {
        var reels = Machine.SlotModule_WindowColumnCount;
        var shown = Enumerable.Range(0, reels).Select(reel => RankOf(response, reel, cells)).ToArray();
        foreach (var group in _BigSymbolGroups)
        {
            for (int from = 0, to; from < reels; from = to + 1)
            {
                for (to = from; to < reels && shown[to] == group.rank; to++) { }
                Play(group, from, to - from, cells);
            }

            if (Array.TrueForAll(shown, rank => rank == group.rank))
                Divide(group, cells);
        }
    }

    void Divide(BigSymbolGroup group, List<int> cells)
    {
        var from = 0;
        foreach (var count in _SetAllOfKind)
        {
            if (from + count > Machine.SlotModule_WindowColumnCount)
                return;
            Play(group, from, count, cells);
            from += Math.Max(1, count);
        }
    }

    void Play(BigSymbolGroup group, int from, int count, List<int> cells)
    {
        var rows = Machine.SlotModule_WindowRowCount;
        if (count < 1 || Array.Find(group.ReelCountTypeGroup, type => type.ReelCount == count).EffectName is not { Length: > 0 } name)
            return;
        var (first, last) = (Machine.SymbolAt(from * rows).Owner, Machine.SymbolAt((from + count) * rows - 1).Owner);
        if (Effects.Take(name, first, Machine.SymbolAt(from * rows).Identity?.BigSprite) is not { } effect)
            return;
        cells.RemoveAll(cell => cell / rows >= from && cell / rows < from + count);
        effect.Owner.Position = (first.Position + last.Position) / 2;
        effect.Owner.Size = new Vector2(last.Position.X - first.Position.X, first.Position.Y - last.Position.Y) + first.Size;
        Effects.Play(effect, from * rows, _effectDelayTime);
    }

    /// <summary>The symbol that fills a reel which takes part in the win; none for any other reel.</summary>
    SlotModule_SymbolRank RankOf(SlotModule_SlotsResponse response, int reel, List<int> cells)
    {
        var rows = Machine.SlotModule_WindowRowCount;
        var own = Enumerable.Range(reel * rows, rows);
        var top = Machine.SymbolAt(reel * rows).Rank;
        var counts = IsBigSymbolEffect.Length == 0 || IsBigSymbolEffect.ElementAtOrDefault(reel) == 1;
        return counts && own.Any(cells.Contains) && own.All(cell => Machine.SymbolAt(cell).Rank == top) && IsMarked(response, own)
            ? top
            : SlotModule_SymbolRank.None;
    }

    bool IsMarked(SlotModule_SlotsResponse response, IEnumerable<int> cells) =>
        !_OnlySchemeType || Array.Exists(response.SCRIPT_DATA_ST, script => cells.All(cell => script.Has(_SchemeType, cell)));
}
