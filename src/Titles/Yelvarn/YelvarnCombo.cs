using Zelk.Sheets;

namespace SlotModule;

/// <summary>A paid group, as the board beside the machine remembers it.</summary>
public readonly record struct YelvarnLineResult(
    int scriptIndex,
    int key,
    bool comboAll,
    SlotModule_SymbolRank rank,
    int count,
    int multi,
    double win
);

/// <summary>Its row on the board.</summary>
public sealed class YelvarnComboItem : WinRow
{
    public void Show(YelvarnLineResult result) => Show(result.rank, result.count, result.multi, result.win, result.comboAll);
}

public sealed class YelvarnSameMachine : CascadePlayer;

/// <summary>A step of the ladder: how many times wins count there, and how many it still takes to the next.</summary>
public sealed class YelvarnLevelItem : Component
{
    public int ItemIndex { get; init; }

    /// <summary>With the wins in a row that belong to this level; -1 when it has not been reached.</summary>
    public readonly IntEvent OnCombo = new();

    /// <summary>It is full, and the next one is reached.</summary>
    public readonly SceneEvent _OnMax = new();

    int _combo = -1;

    public void AnimatorRebind() => LevelComboSet(-1);

    public void LevelComboSet(int combo)
    {
        if (combo == _combo)
            return;
        _combo = combo;
        OnCombo.Raise(combo);
        if (combo == YelvarnSheet.WinsPerLevel)
            _OnMax.Raise();
    }
}

/// <summary>A basket for one kind of flower.</summary>
public sealed class YelvarnCollectItem : Component
{
    public required SlotModule_SymbolRank TargetRank { get; init; }

    public required int TotalCount { get; init; }

    public int Count { get; set; }

    public readonly IntEvent _OnCount = new(),
        _OnReconnectCount = new();

    /// <summary>A flower has fallen in.</summary>
    public readonly SceneEvent _OnHint = new();

    public void SetCurrentValue() => _OnCount.Raise(Count);

    public void SetReconnectCurrentValue() => _OnReconnectCount.Raise(Count);

    public void PlayHint()
    {
        SetCurrentValue();
        _OnHint.Raise();
    }
}

/// <summary>
/// Shows what a row of wins earns: its length, its multiplier, the groups that were paid, and the flowers that were
/// gathered on the way.
/// </summary>
public sealed class YelvarnComboPlayer : MonoSingleton<YelvarnComboPlayer>
{
    public const string Flight = "YelvarnFlight";

    /// <summary>With the wins in a row, and how many times the next ones count.</summary>
    public readonly IntEvent _OnCombo = new(),
        _OnMulti = new();

    /// <summary>With the cells of a group that is shown.</summary>
    public readonly IntArrEvent _OnPayLine = new();

    public readonly SceneEvent _OnScatterCollect = new();

    public required HistoryRows<YelvarnLineResult> History { get; init; }

    public required YelvarnLevelItem[] _levelItems { get; init; }

    public required YelvarnCollectItem[] _collectItems { get; init; }

    public required SceneObject _effectRoot { get; init; }

    public int Combo { get; private set; }

    public int Multi { get; private set; } = 1;

    /// <summary>A new spin begins a new row, and empties the baskets that the last one has filled.</summary>
    public void Init()
    {
        Fill([.. _collectItems.Select(static item => item.Count)]);
        foreach (var level in _levelItems)
            level.AnimatorRebind();
        History.Clear();
        (Combo, Multi) = (0, 1);
        _OnCombo.Raise(0);
        _OnMulti.Raise(1);
    }

    public void Play(SlotModule_SlotsResponse response)
    {
        if (response.sp.ContainsKey("multiplier"))
            _OnMulti.Raise(Multi = response.sp.Int("multiplier"));
        var counts = response.sp.List<int>("cur_scatter_count");
        for (var kind = 0; kind < counts.Length; kind++)
            _collectItems[kind].Count = counts[kind];
    }

    /// <summary>The groups of a window are shown: each is one win more.</summary>
    public void PayResult(SlotModule_SlotsResponse response)
    {
        for (var key = 0; key < response.LinePayResults.Length; key++)
        {
            var line = response.LinePayResults[key];
            _OnPayLine.Raise(line.Position);
            History.Add(new(response.DllIndex, key, false, line.Rank, line.Position.Length, Multi, line.Prize));
        }

        if (response.sp.Int("combo_times", 0) is var combo && combo == Combo)
            return;
        _OnCombo.Raise(Combo = combo);
        foreach (var level in _levelItems)
        {
            var reached = combo - level.ItemIndex * YelvarnSheet.WinsPerLevel;
            if (reached >= 0)
                level.LevelComboSet(Math.Min(reached, YelvarnSheet.WinsPerLevel));
        }
    }

    public void AllComboPayResult(YelvarnLineResult result) => History.Add(result);

    /// <summary>The flowers of the last window leave it for their baskets.</summary>
    public void PlayScatterClearEffect(SlotModule_SlotsResponse response)
    {
        foreach (var feature in response.SCRIPT_DATA_ST[response.DllIndex - 1].prize.featureGame)
        foreach (var cell in ReelTool.Transportation(feature.pos))
            PlayScatterCollectEffect(SlotsMachine.Instance.SymbolAt(cell));
    }

    /// <summary>The baskets stay as they are from spin to spin; a full one begins anew.</summary>
    public void ReconnectInitial(Dictionary<string, object?> lastRoll)
    {
        var scripts = lastRoll
            .Map("symbolRecord")
            .Map(RandEngineProxy.Instance.GameSlotType == SlotType.MainGame ? "mg" : "fg")
            .Maps("script");
        if (scripts.Length == 0)
            scripts = lastRoll.Map("symbolRecord").Map("mg").Maps("script");
        Fill(scripts.LastOrDefault().Map("sp").List<int>("cur_scatter_count"));
    }

    /// <summary>With the flowers of each kind; without any, the baskets are empty.</summary>
    public void Fill(int[] counts)
    {
        foreach (var (kind, item) in _collectItems.Index())
        {
            item.Count = counts.ElementAtOrDefault(kind) % item.TotalCount;
            item.SetReconnectCurrentValue();
        }
    }

    void PlayScatterCollectEffect(SlotModule_Symbol flower)
    {
        if (Array.Find(_collectItems, item => item.TargetRank == flower.Rank) is not { } basket)
            return;
        _OnScatterCollect.Raise();
        var effect = EffectPool.Instance.GetEffect(Flight, flower.Owner, _effectRoot);
        effect.Get<SymbolPicture>()?.Show(flower.Identity?.Sprite);
        effect.Play();
        Run(Fly(effect, basket));
    }

    static IEnumerator<Wait> Fly(Effect effect, YelvarnCollectItem basket)
    {
        yield return Wait.For(Motions.Fly(basket.Owner, 90).Over(effect.Owner, 0.8));
        basket.PlayHint();
    }
}

/// <summary>Says what a window's groups have won together.</summary>
public sealed class YelvarnScorePlayer : Component
{
    public string EffectName { get; set; } = Effects.PopText;

    public required SceneObject _Transform { get; init; }

    /// <summary>There is more than one group to add up.</summary>
    public bool IsPlay { get; set; }

    public void Play(double value)
    {
        if (IsPlay && EffectPool.Instance.GetEffect(EffectName, _Transform, _Transform) is DynamicEffect sum)
            sum.Play(value);
    }

    public void StopEffect()
    {
        IsPlay = false;
        foreach (var sum in _Transform.FindAll<DynamicEffect>())
            sum.Despawn();
    }
}

/// <summary>So many wins in a row pay by themselves: the whole swarm comes.</summary>
public sealed class YelvarnAllMatchPlayer : PrizeStep
{
    readonly Hold _swarm = new();

    /// <summary>With the prize. The spin goes on with <see cref="AllComboStopEffect"/>.</summary>
    public readonly DoubleEvent _OnAllComboWin = new();

    public void AllComboStopEffect() => _swarm.Release();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.sp.Amount("all_combo_win") is > 0 and var win ? Celebrate(response, win) : null;

    IEnumerator<Wait> Celebrate(SlotModule_SlotsResponse response, double win)
    {
        Win(response, win);
        YelvarnComboPlayer.Instance.AllComboPayResult(
            new(response.DllIndex, 0, true, SlotModule_SymbolRank.WildAll, 0, YelvarnComboPlayer.Instance.Multi, win)
        );
        yield return _swarm.Reach(_OnAllComboWin, win);
    }
}

/// <summary>Draws a line around each group that has won.</summary>
public sealed class YelvarnPayLinePlayer : Component
{
    const int Side = 5;

    int _shown;

    /// <summary>Each draws one group, in shares of the window.</summary>
    public required Polyline[] Outlines { get; init; }

    /// <summary>
    /// The corners of the line around a group, in their order: the number of the border from the left, and from the top. Cells are counted
    /// reel by reel. A group that encloses others has a line within, too.
    /// </summary>
    public static (int Left, int Top)[][] GetPointToOriginDistance(int[] pos)
    {
        // Each border leads around its cell, clockwise; where two cells meet there is none.
        var borders = new List<((int, int) From, (int, int) To)>();
        var cells = pos.ToHashSet();
        foreach (var cell in cells)
        {
            var (x, y) = (cell / Side, cell % Side);
            if (y == 0 || !cells.Contains(cell - 1))
                borders.Add(((x, y), (x + 1, y)));
            if (x == Side - 1 || !cells.Contains(cell + Side))
                borders.Add(((x + 1, y), (x + 1, y + 1)));
            if (y == Side - 1 || !cells.Contains(cell + 1))
                borders.Add(((x + 1, y + 1), (x, y + 1)));
            if (x == 0 || !cells.Contains(cell - Side))
                borders.Add(((x, y + 1), (x, y)));
        }

        var lines = new List<(int, int)[]>();
        while (borders.Count > 0)
        {
            var line = new List<(int X, int Y)> { borders[0].From };
            for (var next = 0; next >= 0; next = borders.FindIndex(border => border.From == line[^1]))
            {
                line.Add(borders[next].To);
                borders.RemoveAt(next);
                if (line[^1] == line[0])
                    break;
            }

            line.RemoveAt(line.Count - 1);
            lines.Add([
                .. line.Where(
                    (corner, i) =>
                    {
                        var (before, after) = (line[(i + line.Count - 1) % line.Count], line[(i + 1) % line.Count]);
                        return before.X != after.X && before.Y != after.Y;
                    }
                ),
            ]);
        }

        return [.. lines];
    }

    public void PayLine(int[] pos)
    {
        foreach (var line in GetPointToOriginDistance(pos))
        {
            if (_shown == Outlines.Length)
                return;
            Outlines[_shown].Points =
            [
                .. line.Append(line[0]).Select(static corner => new Vector2(corner.Left / (float)Side, 1 - corner.Top / (float)Side)),
            ];
            Outlines[_shown++].Owner.Active = true;
        }
    }

    public void StopPayLine()
    {
        foreach (var outline in Outlines)
            outline.Owner.Active = false;
        _shown = 0;
    }
}

/// <summary>Bees cross the meadow; the longer the row of wins, the more of them.</summary>
public sealed class YelvarnUIController : Component
{
    /// <param name="max">Not reached any more; -1 for no end.</param>
    /// <param name="_interval">How many of a hundred chances are taken.</param>
    public sealed record YelvarnUIInfo(int min, int max, int _interval, float _speed);

    const int _Max = 100;

    public required YelvarnUIInfo[] _UIInfos { get; init; }

    /// <summary>With the speed of the bee that sets out.</summary>
    public readonly FloatEvent _OnFire = new();

    public int Combo { get; set; }

    public void Play(int index)
    {
        if (
            Array.FindLast(_UIInfos, info => info.min <= Combo && (info.max < 0 || Combo < info.max)) is { } band
            && World.Chance.Range(0, _Max) < band._interval
        )
            _OnFire.Raise(band._speed);
    }
}

/// <summary>What is heard at so many wins in a row.</summary>
public readonly record struct YelvarnAudioEvent(int combo, AudioClip Clip);

/// <summary>Lets the music rise at certain lengths of a row.</summary>
public sealed class YelvarnAudioPlayer : Component
{
    public required YelvarnAudioEvent[] _AudioEvents { get; init; }

    public required AudioSource Source { get; init; }

    public void PlayBGM(int combo)
    {
        if (Array.Find(_AudioEvents, entry => entry.combo == combo).Clip is { } clip)
            Source.PlayOnce(clip);
    }
}
