using SlotModule;

/// <summary>
/// Shows what the lines pay symbol by symbol: all lines of one together, and the wild symbols on them as what they
/// stand for. Whoever hurries sees all lines at once, and the bar count them in one go.
/// </summary>
public class ZELKPayResultPlayer : CountedLineStep
{
    /// <summary>All that one symbol pays, and where it lies: each line, each cell and each symbol on them once.</summary>
    public readonly record struct GenerateLines(
        SlotModule_SymbolRank Rank,
        int[] LineIndexes,
        int[] Positions,
        SlotModule_SymbolRank[] LineSymbolRanks,
        double Prize
    );

    /// <summary>After so long the effect covers the symbol that changes below it.</summary>
    const float TurnTime = 0.1f;

    /// <summary>How many times as fast that effect runs: the win is waited for.</summary>
    const float TurnPace = 2.5f;

    readonly CellEffects _turns = new();

    /// <summary>Wild symbols that are seen as another one.</summary>
    readonly HashSet<int> _wildPosition = [];

    /// <summary>For each symbol, at least.</summary>
    public float GroupTime = 1.2f;

    /// <summary>So many symbols are shown in peace; more of them quicker, so that nobody waits long for the last.</summary>
    public float InPeace = 3;

    /// <summary>How many times as fast each symbol of this win is shown.</summary>
    protected float Pace { get; private set; } = 1;

    /// <summary>Played on a wild symbol that changes.</summary>
    public string _changeEffect = global::Effects.Sparkle;

    /// <summary>The symbols that are shown have been seen; the next ones may come.</summary>
    public bool NextResult { get; set; }

    /// <summary>With the symbol whose lines are shown.</summary>
    public readonly SlotModule_SymbolRankEvent _PlayingRank = new();

    /// <summary>Wild symbols take the look of the one that they stand for, and their own again.</summary>
    public readonly SceneEvent _wildChagning = new(),
        _wildReturn = new();

    /// <summary>A symbol that has won has ended its effect.</summary>
    public readonly SceneEvent _OnEndDespawnPointEvent = new();

    protected override IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines)
    {
        _turns.Root = Show.EffectRoot;
        GenerateLines[] groups = [.. CollectRankSymbols(lines)];
        Pace = Math.Max(1, groups.Count(static group => group.Prize > 0) / InPeace);
        foreach (var group in groups)
        {
            if (IsAtOnce)
                break;
            Begin(group);
            if (group.Prize <= 0)
                continue;
            NextResult = false;
            yield return Wait.For(_ChangeWildToSymbol(group));
            if (IsAtOnce)
                break;
            Clear();
            foreach (var line in lines.Where(line => line.Rank == group.Rank))
                Show.Add(line.Position);
            LineStatus(group.LineIndexes, true);
            Show.ShowPrize(group.Positions, group.Prize);
            HitGroup(group);
            Show.KeepPrizesInFront();
            _PlayingRank.Raise(group.Rank);
            _OnPayLineIndex.Raise(Array.FindIndex(lines, line => line.Rank == group.Rank));
            _OnLineWinPrize.Raise(group.Prize);
            yield return Wait.For(ShowGroup(group));
            LineStatus(group.LineIndexes, false);
        }

        if (IsAtOnce)
        {
            Clear();
            _turns.EndAll();
            Turn(_wildPosition, SlotModule_SymbolRank.WildAll);
            _wildPosition.Clear();
            CountAll();
            yield return Wait.For(_PlayAllLine(lines));
        }
        else if (_wildPosition.Count > 0)
        {
            _wildReturn.Raise();
            yield return Wait.For(_ChangeSymbolToWild());
        }

        Effects.EndAll();
    }

    /// <summary>Until the next show, coins that still fly to the bar can be cut short.</summary>
    protected override SlotModule_SlotsResponseEvent Shown(SlotModule_SlotsResponse response)
    {
        var end = base.Shown(response);
        SkipAnimation = false;
        return end;
    }

    /// <summary>A symbol's turn has come, whether its lines pay or not.</summary>
    protected virtual void Begin(GenerateLines group) { }

    /// <summary>All cells of one symbol begin to play.</summary>
    protected virtual void HitGroup(GenerateLines group)
    {
        foreach (var cell in group.Positions)
            Strike(cell, group.Rank, group.Positions.Length, Pace)?.OnStop.Add(_OnEndDespawnPointEvent.Raise);
    }

    /// <summary>What one symbol pays can be seen, and read.</summary>
    protected virtual IEnumerator<Wait> ShowGroup(GenerateLines group)
    {
        var end = Clock.Now + GroupTime / Speed / Pace;
        yield return Wait.Until(() => IsAtOnce || NextResult || (Clock.Now >= end && Effects.AreOver));
    }

    /// <summary>For a player in a hurry: draws all lines, and lets each symbol on them play once.</summary>
    protected virtual IEnumerator<Wait> _PlayAllLine(SlotModule_LinePayResult[] lines)
    {
        var struck = new HashSet<int>();
        foreach (var line in lines)
        {
            Draw(line);
            foreach (var cell in line.Position.Where(struck.Add))
                Strike(cell, Machine.SymbolAt(cell).Rank, line.Position.Length, own: InHurry)?.OnStop.Add(_OnEndDespawnPointEvent.Raise);
        }

        WritePrizes(lines);

        yield return Seen();

        static string InHurry(SlotModule_SymbolIdentity identity) =>
            identity.SkipEffectName is { Length: > 0 } name ? name : identity.HitEffectName;
    }

    /// <summary>In the order in which each symbol pays first.</summary>
    public static IEnumerable<GenerateLines> CollectRankSymbols(SlotModule_LinePayResult[] lines) =>
        lines
            .GroupBy(static line => line.Rank)
            .Select(static group => new GenerateLines(
                group.Key,
                [.. group.Select(static line => line.LineIndex)],
                [.. group.SelectMany(static line => line.Position).Distinct()],
                [.. group.SelectMany(static line => line.LineSymbolRanks).Distinct()],
                group.Sum(static line => line.Prize)
            ));

    /// <summary>Takes out an effect of any name for a symbol, without playing it.</summary>
    public Effect? PlayEffectByName(SlotModule_Symbol symbol, string name) => _turns.Take(name, symbol.Owner, null);

    /// <summary>Draws lines, or wipes them away.</summary>
    public void LineStatus(int[] lineIndexes, bool active)
    {
        foreach (var line in lineIndexes)
            if (line >= 0 && line < Lines.Length)
                Lines[line].Active = active;
    }

    protected override string KnownAs => nameof(SlotModule.LinePayResultsPlayer);

    IEnumerator<Wait> _ChangeWildToSymbol(GenerateLines group)
    {
        int[] wilds =
        [
            .. group.Positions.Where(cell => _wildPosition.Contains(cell) || Machine.SymbolAt(cell).Rank == SlotModule_SymbolRank.WildAll),
        ];
        if (wilds.Length == 0)
            yield break;
        _wildChagning.Raise();
        _wildPosition.UnionWith(wilds);
        yield return Wait.For(Change(wilds, group.Rank));
    }

    IEnumerator<Wait> _ChangeSymbolToWild()
    {
        yield return Wait.For(Change(_wildPosition, SlotModule_SymbolRank.WildAll));
        _wildPosition.Clear();
    }

    IEnumerator<Wait> Change(IReadOnlyCollection<int> cells, SlotModule_SymbolRank rank)
    {
        foreach (var cell in cells)
        {
            if (PlayEffectByName(Machine.SymbolAt(cell), _changeEffect) is not { } effect)
                continue;
            (effect as AnimationEffect)?.Animator.Speed = TurnPace * Pace;
            _turns.Play(effect, cell);
        }

        yield return Pause(TurnTime);
        Turn(cells, rank);
        yield return Wait.Until(() => IsAtOnce || _turns.AreOver);
    }

    void Turn(IEnumerable<int> cells, SlotModule_SymbolRank rank)
    {
        foreach (var cell in cells)
            (Machine.SymbolAt(cell).Rank, Machine.SymbolAt(cell).Black) = (rank, false);
    }

    void Clear()
    {
        Effects.EndAll();
        Show.Clear();
    }
}
