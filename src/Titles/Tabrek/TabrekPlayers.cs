namespace SlotModule;

/// <summary>Keeps the spin waiting when the storm rises.</summary>
public sealed class Tabrek_BlockRankPlayer : SpinStep
{
    readonly Hold _rise = new();

    public int _defaultRank;

    /// <summary>With how the storm stands, in every spin.</summary>
    public readonly IntEvent _OnRank = new();

    /// <summary>The storm has risen; <see cref="EndWait"/> tells that this was seen.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnPlay = new();

    int _currentRank;

    public void ResetRank() => _currentRank = _defaultRank;

    public void EndWait() => _rise.Release();

    protected override void Started() => ResetRank();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var rank = response.sp.Int("rank");
        _OnRank.Raise(rank);
        if (_currentRank >= rank)
            return null;
        _currentRank = rank;
        return Rise(response);
    }

    IEnumerator<Wait> Rise(SlotModule_SlotsResponse response)
    {
        yield return _rise.Reach(_OnPlay, response, waits: true);
    }
}

/// <summary>The clouds call the dragon, and he breathes over the whole window: what is marked burns until it is wild.</summary>
public sealed class Tabrek_FireDragonPlayer : SymbolModifier
{
    /// <summary>On a cell that becomes wild, and on one that keeps its symbol.</summary>
    public string _changeEffectName
    {
        get => _EffectName;
        set => _EffectName = value;
    }

    public string _unchangeEffectName = "";

    /// <summary>Until his fire reaches the window.</summary>
    public required float _waitSpitfire;

    /// <summary>Between two waves of fire. Each takes one cell more than a row has.</summary>
    public float _waitBurn;

    public readonly SceneEvent _OnPlayAnimation = new();

    public SlotModule_SlotsResponseEvent _OnPlay => _OnStart;

    int _burnt;

    public Tabrek_FireDragonPlayer()
    {
        (SchemeType, ReelPause, _EffectName) = (Scheme.Wild_Rand, 0, "");
        _OnEffectStart.Add(_ => _burnt = 0);
    }

    protected override float? BetweenCells => _burnt % (Machine.SlotModule_WindowColumnCount + 1) == 0 ? _waitBurn : null;

    public void StopAllEffect() => Effects.EndAll();

    /// <summary>From the lower right corner, row by row upwards.</summary>
    protected override int[] CellsOf(SlotModule_SlotsResponse response) =>
        [
            .. Enumerable
                .Range(0, response.WindowSymbolAndAttachementRanks.Length)
                .Reverse()
                .Select(static cell => ReelTool.Transportation(cell)),
        ];

    protected override (SlotModule_SymbolRank Rank, string Effect) ChangeOf(SlotModule_SlotsResponse response, int cell)
    {
        _burnt++;
        return IsTold(response, cell) ? base.ChangeOf(response, cell) : (Machine.SymbolAt(cell).Rank, _unchangeEffectName);
    }

    protected override bool IsTold(SlotModule_SlotsResponse response, int cell) => response.Has(SchemeType, cell);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } burn ? Breathe(response, burn) : null;

    IEnumerator<Wait> Breathe(SlotModule_SlotsResponse response, IEnumerator<Wait> burn)
    {
        foreach (var result in response.FeatureGameResult)
            if (Array.Exists(result.LineSymbolRanks, static rank => (rank & SlotModule_SymbolRank.ScatterB) != 0))
                foreach (var cell in result.Position)
                    Effects.Play(cell, static identity => identity.WinEffectName);
        yield return Wait.Until(() => Effects.AreOver || Machine.Skip);
        StopAllEffect();
        _OnPlayAnimation.Raise();
        if (!Machine.Skip)
            yield return Wait.Seconds(_waitSpitfire);
        while (burn.MoveNext())
            yield return burn.Current;
    }
}

/// <summary>Lightning strikes the rows whose wild symbols carry multipliers, and pays what these add to the lines.</summary>
public sealed class Tabrek_ThunderPlayer : PrizeStep
{
    readonly CellEffects _effects = new();
    readonly Hold _wait = new();

    /// <summary>The storm gathers; the lightning strikes after <see cref="EndWait"/>.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnPlay = new();

    public required WinShow Show { get; init; }

    /// <summary>Knows what the whole spin has won.</summary>
    public required ServerPlatformBackend Platform { get; init; }

    /// <summary>Over a struck symbol.</summary>
    public string _effectName = "";

    /// <summary>The cloud over each row.</summary>
    public required SceneObject[] _thunders { get; init; }

    /// <summary>
    /// How many times each symbol counts, row by row: what stays written on it until the next spin, and what is seen as it is struck.
    /// </summary>
    public required TextFormator[] _multiTextFormats { get; init; }

    public required TextFormator[] _winMultiTextFormats { get; init; }

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _effectRoot
    {
        init => _effects.Root = value;
    }

    public void EndWait() => _wait.Release();

    public void DespawnAllEffect() => _effects.EndAll();

    public void CleanTextFormatsByIndex(int index)
    {
        _multiTextFormats[index].TextClean();
        _winMultiTextFormats[index].TextClean();
    }

    public void ClearTextFormats()
    {
        for (var index = 0; index < _multiTextFormats.Length; index++)
            CleanTextFormatsByIndex(index);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme.Wild_Row) ? Strike(response) : null;

    IEnumerator<Wait> Strike(SlotModule_SlotsResponse response)
    {
        yield return _wait.Reach(_OnPlay, response);
        int[][] rows = [.. response.sp.List<List<object?>>("wild_multi").Select(JsonValueCheck.Array<int>)];
        var times = ReelTool.TransportationVal([.. rows.SelectMany(static row => row)]);
        foreach (var (row, multipliers) in rows.Index())
        {
            var isStruck = multipliers.Any(static number => number > 1);
            _thunders[row].Active = false;
            _thunders[row].Active = isStruck;
            if (!isStruck)
                continue;
            foreach (var (place, number) in multipliers.Index())
            {
                if (number <= 1)
                    continue;
                var (index, cell) = (row * multipliers.Length + place, ReelTool.Transportation(row * multipliers.Length + place));
                Show.ClearPrize(cell);
                _multiTextFormats[index].Int = _winMultiTextFormats[index].Int = number;
                if (_effects.Take(_effectName, Machine.SymbolAt(cell).Owner, null) is { } light)
                    _effects.Play(light, cell);
            }

            if (!Machine.Skip)
                yield return Wait.Seconds(0.45f);
        }

        var more = response.LinePayResults.Sum(line =>
            line.Prize * Math.Max(0, line.Position.Max(cell => times.ElementAtOrDefault(cell)) - 1)
        );
        // The lines may have been told with all that they pay.
        if (Platform.TotalWin > 0)
            more = Math.Clamp(Platform.TotalWin - response.SCRIPT_DATA_ST.Sum(static script => script.prize.Win), 0, more);
        if (more > 0)
            _OnPlayerPrize.Raise(more);
        yield return Seen(_effects);
        _effects.EndAll();
        response.CurrentScore += more;
    }
}
