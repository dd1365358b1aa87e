namespace SlotModule;

/// <summary>A paid group, as the board beside the machine remembers it.</summary>
/// <param name="scriptIndex">The window that has paid it.</param>
/// <param name="key">Its place among that window's groups.</param>
/// <param name="comboAll">No group, but the prize for so many wins in a row.</param>
/// <param name="win">In whole chips.</param>
public readonly record struct YelvarnLineResult(
    int scriptIndex,
    int key,
    bool comboAll,
    SlotModule_SymbolRank rank,
    int count,
    int multi,
    double win,
    int level
);

/// <summary>A symbol's picture on the board.</summary>
public readonly record struct YelvarnComboInfo(SlotModule_SymbolRank rank, Sprite? sprite);

/// <summary>A row of the board.</summary>
public sealed class YelvarnComboItem : Component
{
    public required YelvarnComboInfo[] _comboInfo { get; init; }

    public int OrderIndex { get; init; }

    /// <summary>Something else is about to be written there.</summary>
    public readonly SceneEvent _OnInit = new(),
        _OnComboAll = new();

    public readonly SpriteEvent _OnSprite = new();

    public readonly IntEvent _OnComboLevel = new(),
        _OnCount = new(),
        _OnMulti = new();

    public readonly DoubleEvent _OnWin = new();

    public void SetView(YelvarnLineResult result)
    {
        _OnInit.Raise();
        if (result.comboAll)
            _OnComboAll.Raise();
        else if (Array.FindIndex(_comboInfo, info => (info.rank & result.rank) != 0) is >= 0 and var look)
        {
            if (_comboInfo[look].sprite is { } sprite)
                _OnSprite.Raise(sprite);
            _OnCount.Raise(result.count);
        }

        _OnComboLevel.Raise(result.level);
        _OnMulti.Raise(result.multi);
        _OnWin.Raise(result.win);
    }
}

/// <summary>A step of the ladder: how many times wins count there, and how many it still takes to the next.</summary>
public sealed class YelvarnLevelItem : Component
{
    public int ItemIndex { get; init; }

    /// <summary>So many wins fill a level.</summary>
    public int Most { get; init; } = 5;

    public readonly SceneEvent _OnInit = new();

    /// <summary>With how many times wins count there.</summary>
    public readonly IntEvent _OnMulti = new();

    /// <summary>With the wins in a row that belong to this level; -1 when it has not been reached.</summary>
    public readonly IntEvent OnCombo = new();

    /// <summary>The level has its first win; it is full, and the next one is reached.</summary>
    public readonly SceneEvent _OnMin = new(),
        _OnMax = new();

    int _combo = -1;

    public void Init(int multi)
    {
        AnimatorRebind();
        _OnInit.Raise();
        _OnMulti.Raise(multi);
    }

    public void AnimatorRebind() => LevelComboSet(-1);

    public void LevelComboSet(int combo)
    {
        if (combo == _combo)
            return;
        _combo = combo;
        if (combo == 1)
            _OnMin.Raise();
        else if (combo >= Most)
            _OnMax.Raise();
        OnCombo.Raise(combo);
    }
}

/// <summary>A basket for one kind of flower.</summary>
public sealed class YelvarnCollectItem : Component
{
    public required SlotModule_SymbolRank TargetRank { get; init; }

    public int TotalCount
    {
        get;
        set => _OnTotalCount.Raise(field = value);
    }

    public int Count { get; set; }

    public readonly SceneEvent _OnInit = new();

    public readonly IntEvent _OnCount = new(),
        _OnReconnectCount = new(),
        _OnTotalCount = new();

    /// <summary>A flower has fallen in.</summary>
    public readonly SceneEvent _OnHint = new();

    public void Init() => _OnInit.Raise();

    public void SetMaxValue(int maxValue)
    {
        TotalCount = maxValue;
        Init();
    }

    public void SetCurrentValue() => _OnCount.Raise(Count);

    public void SetReconnectCurrentValue() => _OnReconnectCount.Raise(Count);

    public void PlayHint() => _OnHint.Raise();
}

/// <summary>
/// Shows what a row of wins earns: its length, its multiplier, the groups that were paid, and the flowers that were
/// gathered on the way.
/// </summary>
public sealed class YelvarnComboPlayer : MonoSingleton<YelvarnComboPlayer>
{
    /// <summary>What a basket takes.</summary>
    /// <param name="totalCount">So many flowers fill it.</param>
    /// <param name="effectName">How they fly there.</param>
    public sealed record YelvarnCollectResult(
        SlotModule_SymbolRank rank = SlotModule_SymbolRank.ScatterA,
        int totalCount = 0,
        string effectName = ""
    );

    const string Fall = "Fall",
        Boost = "Boost";

    /// <summary>Of so many wins the board still has room for one more.</summary>
    public int _comboLimit = 7;

    /// <summary>So many wins in a row make a level.</summary>
    public int _levelOrder = 5;

    /// <summary>How many times wins count, level by level.</summary>
    public int[] _multiArray = [];

    /// <summary>Between two rows, and how much faster the board moves for a player in a hurry.</summary>
    public float _DelayTime,
        _Speed = 1;

    /// <summary>A new spin.</summary>
    public readonly SceneEvent _OnInit = new();

    /// <summary>With the wins in a row: when there is one more, and for each window of such a row.</summary>
    public readonly IntEvent _OnCombo = new(),
        _OnComboEffect = new();

    /// <summary>With how many times wins count now.</summary>
    public readonly IntEvent _OnMulti = new();

    /// <summary>With what a row of the board has paid, as it is written.</summary>
    public readonly DoubleEvent _OnWin = new();

    /// <summary>With the cells of a group that is shown.</summary>
    public readonly IntArrEvent _OnPayLine = new();

    /// <summary>A flower sets out for its basket.</summary>
    public readonly SceneEvent _OnScatterCollect = new();

    readonly Queue<YelvarnLineResult> _waiting = [];
    readonly RoutineSlot _write;

    public YelvarnComboPlayer() => _write = new RoutineSlot(this);

    /// <summary>The board.</summary>
    public required HistoryRows<YelvarnLineResult> History { get; init; }

    public required StateMachine _ComboAni { get; init; }

    public required YelvarnLevelItem[] _levelItems { get; init; }

    public required YelvarnCollectItem[] _collectItems { get; init; }

    /// <summary>What each basket takes, in their order.</summary>
    public required YelvarnCollectResult[] _collectResultInfo { get; init; }

    public required SceneObject _effectRoot { get; init; }

    /// <summary>Played on a flower as it is picked.</summary>
    public string _scatterClearEffectName = "";

    public int Combo { get; set; }

    public int Multi { get; private set; } = 1;

    public int Level { get; private set; }

    protected override void Started()
    {
        foreach (var (level, times) in _levelItems.Zip(_multiArray))
            level.Init(times);
        foreach (var (basket, takes) in _collectItems.Zip(_collectResultInfo))
            basket.SetMaxValue(takes.totalCount);
        Init();
    }

    /// <summary>A new spin begins a new row, and empties the baskets that the last one has filled.</summary>
    public void Init()
    {
        _OnInit.Raise();
        Fill([.. _collectItems.Select(static item => item.Count)]);
        foreach (var level in _levelItems)
            level.AnimatorRebind();
        _write.Stop();
        _waiting.Clear();
        History.Clear();
        (Multi, Level) = (1, 0);
    }

    /// <summary>A window lies there: what it makes of the row.</summary>
    public void Play(SlotModule_SlotsResponse response)
    {
        var sp = response.sp;
        if (sp.ContainsKey("combo_times"))
            Count(sp.Int("combo_times"));
        if (sp.ContainsKey("multiplier"))
            _OnMulti.Raise(Multi = sp.Int("multiplier"));
        foreach (var (basket, count) in _collectItems.Zip(sp.List<int>("cur_scatter_count")))
            basket.Count = count;
    }

    /// <summary>One group of the window is shown at once.</summary>
    public void PayResult(int index)
    {
        Hurry();
        if (GameProxy.Instance.ShownResponse is not { } response || index >= response.LinePayResults.Length)
            return;
        _OnPayLine.Raise(response.LinePayResults[index].Position);
        Write(RowOf(response, index));
        _OnWin.Raise(response.LinePayResults[index].Prize);
    }

    /// <summary>All of them are shown, and written down one after the other.</summary>
    public void PayResult(SlotModule_SlotsResponse response)
    {
        for (var key = 0; key < response.LinePayResults.Length; key++)
        {
            _OnPayLine.Raise(response.LinePayResults[key].Position);
            _waiting.Enqueue(RowOf(response, key));
        }

        Hurry();
        if (!_write.IsRunning)
            _write.Replace(WriteAll());
    }

    public void AllComboPayResult(YelvarnLineResult result) => Write(result);

    /// <summary>The board is written anew, without what it has no room for beside the next win.</summary>
    public void SetComboLineData() => History.Show([.. History.Entries.TakeLast(_comboLimit)]);

    public void PlayFall() => _ComboAni.Trigger(Fall);

    /// <summary>Flowers of a kind were found: they are shown like a group.</summary>
    public void PayFeatureResult(SlotModule_SymbolRank[] lineSymbolRanks)
    {
        if (GameProxy.Instance.ShownResponse is not { FeatureGameResult.Length: > 0 } response)
            return;
        var (isKnown, counts) = (false, response.sp.List<int>("cur_scatter_count"));
        foreach (var (kind, basket) in _collectItems.Index())
            if (lineSymbolRanks.Contains(basket.TargetRank) && kind < counts.Length)
                (isKnown, basket.Count) = (true, counts[kind]);
        if (
            isKnown
            && Array.Find(response.FeatureGameResult, feature => feature.LineSymbolRanks.SequenceEqual(lineSymbolRanks)).Position
                is { } cells
        )
            _OnPayLine.Raise(cells);
    }

    /// <summary>The flowers of the last window are picked, and fly to their baskets.</summary>
    public void PlayScatterClearEffect(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex == 0)
            return; // there was none
        foreach (var feature in response.SCRIPT_DATA_ST[response.DllIndex - 1].prize.featureGame)
        foreach (var cell in ReelTool.Transportation(feature.pos))
        {
            var flower = SlotsMachine.Instance.SymbolAt(cell);
            var rank = flower.Rank;
            if (!Array.Exists(_collectItems, item => item.TargetRank == rank))
                continue;
            var effect = EffectPool.Instance.GetEffect(_scatterClearEffectName, flower.Owner, _effectRoot);
            effect.OnStop.Add(() => PlayScatterCollectEffect(rank, cell));
            EffectPool.Instance.PlayEffect(effect, 0, cell);
        }
    }

    public void PlayScatterCollectEffect(SlotModule_SymbolRank rank, int pos)
    {
        var machine = SlotsMachine.Instance;
        if (Array.Find(_collectResultInfo, info => info.rank == rank) is not { } flight)
            return;
        _OnScatterCollect.Raise();
        var effect = EffectPool.Instance.GetEffect(flight.effectName, machine.SymbolAt(pos).Owner, _effectRoot);
        effect.Get<SymbolPicture>()?.Show(machine.SlotModule_SymbolIdentities[rank].Sprite);
        effect.Play();
        Run(Fly(effect, rank));
    }

    public void PlayCollectItemHint(SlotModule_SymbolRank rank) => Array.Find(_collectItems, item => item.TargetRank == rank)?.PlayHint();

    /// <summary>
    /// The baskets stay as they are from spin to spin; a full one begins anew. Whoever is back from the games that a row of wins has
    /// brought finds its length, too.
    /// </summary>
    public void ReconnectInitial(Dictionary<string, object?> lastRoll)
    {
        if (
            !GameProxy.Instance.IsInMainGame
            || lastRoll.Map("symbolRecord").Map("mg") is not { } main
            || !main.TryGetValue("script", out var scripts)
            || scripts is null
        )
            return;
        if (main.Maps("script") is not [.., var last])
        {
            Debug.LogError("[Yelvarn] Script == null");
            return;
        }

        var sp = last.Map("sp") ?? [];
        if (GameProxy.Instance.SlotModule_Response is { IsInFeatureGamePlayerState: true })
        {
            if (sp.ContainsKey("combo_times"))
                _OnCombo.Raise(Combo = sp.Int("combo_times"));
            if (sp.ContainsKey("multiplier"))
                _OnMulti.Raise(Multi = sp.Int("multiplier"));
        }

        if (sp.ContainsKey("cur_scatter_count"))
            Fill(sp.List<int>("cur_scatter_count"));
    }

    /// <summary>With the flowers of each kind; without any, the baskets are empty.</summary>
    public void Fill(int[] counts)
    {
        foreach (var (kind, item) in _collectItems.Index())
        {
            item.Count = counts.ElementAtOrDefault(kind) % _collectResultInfo[kind].totalCount;
            item.SetReconnectCurrentValue();
        }
    }

    void Count(int combo)
    {
        if (combo != Combo)
            _OnCombo.Raise(Combo = combo);
        if (combo > 0)
            _OnComboEffect.Raise(combo);
        Level = combo / _levelOrder;
        foreach (var level in _levelItems)
            if (level.ItemIndex <= Level)
                level.LevelComboSet(level.ItemIndex < Level ? _levelOrder : combo % _levelOrder);
    }

    void Hurry() => _ComboAni.Set(Boost, SlotsMachine.Instance.Skip ? _Speed : 1);

    YelvarnLineResult RowOf(SlotModule_SlotsResponse response, int key)
    {
        var line = response.LinePayResults[key];
        return new(response.DllIndex, key, false, line.Rank, line.Position.Length, Multi, Math.Truncate(line.Prize), Level);
    }

    void Write(YelvarnLineResult row)
    {
        PlayFall();
        if (History.Entries.Count > _comboLimit)
            SetComboLineData();
        History.Add(row);
    }

    IEnumerator<Wait> WriteAll()
    {
        while (_waiting.TryDequeue(out var row))
        {
            if (History.Entries.Any(shown => !shown.comboAll && (shown.scriptIndex, shown.key) == (row.scriptIndex, row.key)))
                continue;
            Write(row);
            _OnWin.Raise(row.win);
            yield return Wait.Seconds(_DelayTime / _ComboAni.GetFloat(Boost));
        }
    }

    IEnumerator<Wait> Fly(Effect effect, SlotModule_SymbolRank rank)
    {
        if (Array.Find(_collectItems, item => item.TargetRank == rank) is { } basket)
            yield return Wait.For(Motions.Fly(basket.Owner, 90).Over(effect.Owner, 0.8));
        PlayCollectItemHint(rank);
    }
}
