namespace SlotModule;

/// <summary>Whose symbols are shown together.</summary>
[Flags]
public enum GroupPlayerType
{
    FeatureResult = 2,
    LineResult = 4,
}

public enum EffectPlayerType
{
    HitEffect,
    WinEffect,
}

/// <summary>Gathers all that a script has won, to show it together.</summary>
public abstract class GroupStep : PrizeStep
{
    [EnumFlag("Whose symbols")]
    public GroupPlayerType _GroupPlayerType = GroupPlayerType.LineResult;

    public SlotModule_SymbolRank ScatterSymbolRank { get; init; } = SlotModule_SymbolRank.ScatterA;

    /// <summary>So long is each effect still seen at its end.</summary>
    public float _effectDelayTime = 0.032f;

    /// <summary>A player in a hurry sees nothing of it.</summary>
    public bool _CanSkip;

    /// <summary>Off, no line is drawn.</summary>
    public bool _NeedShowLine;

    /// <summary>The lines' drawings by their numbers.</summary>
    public SceneObject[] Lines { get; init; } = [];

    /// <summary>The symbols begin to move.</summary>
    public readonly SlotModule_SlotsResponseEvent _PlayEffect = new();

    /// <summary>With all that is shown together, each time that it is.</summary>
    public readonly DoubleEvent _AudioEvent = new();

    /// <summary>The step has been asked, whether it has something to show or not.</summary>
    public readonly SceneEvent _OnInitial = new();

    /// <summary>The player is in a hurry and sees all at once: with what it comes to.</summary>
    public DoubleEvent _OnSkip { get; } = new();

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _EffectRoot
    {
        get => Effects.Root;
        init => Effects.Root = value;
    }

    /// <inheritdoc cref="CellEffects.Size"/>
    public Vector2 _effectSize
    {
        get => Effects.Size;
        set => Effects.Size = value;
    }

    protected CellEffects Effects { get; } = new();

    /// <summary>How many symbols the longest of the lines has.</summary>
    protected int highestWinCount { get; private set; }

    /// <summary>The cells, each once, features before lines.</summary>
    protected List<int> _symbolsPosList { get; } = [];

    readonly List<int> _ShowLines = [];

    protected double TotalWin { get; private set; }

    /// <summary>Nothing is being shown, or the player has seen enough of it.</summary>
    public bool SkipAnimation { get; protected set; } = true;

    protected bool Shows(GroupPlayerType type) => (_GroupPlayerType & type) != 0;

    /// <summary>Gathers what there is to show.</summary>
    public void OnInitial(SlotModule_SlotsResponse response)
    {
        _OnInitial.Raise();
        _symbolsPosList.Clear();
        _ShowLines.Clear();
        (TotalWin, highestWinCount, SkipAnimation) = (0, 0, Machine.Skip);
        if (Shows(GroupPlayerType.FeatureResult))
            CheckScatterSymbol(response);
        if (Shows(GroupPlayerType.LineResult))
            CheckLineSymbol(response);
    }

    /// <summary>Gathers the scatters, and what they pay.</summary>
    public void CheckScatterSymbol(SlotModule_SlotsResponse response)
    {
        foreach (var feature in response.FeatureGameResult)
        {
            _symbolsPosList.AddRange(CellsOf(feature).Except(_symbolsPosList));
            TotalWin += feature.Prize;
        }
    }

    /// <summary>Gathers the symbols on paying lines, and what these pay.</summary>
    public void CheckLineSymbol(SlotModule_SlotsResponse response)
    {
        foreach (var line in response.LinePayResults.Where(IsShown))
        {
            _symbolsPosList.AddRange(line.Cells.Except(_symbolsPosList));
            TotalWin += line.Prize;
            if (!_ShowLines.Contains(line.LineIndex))
                _ShowLines.Add(line.LineIndex);
            highestWinCount = Math.Max(highestWinCount, line.LineSymbolRanks.Length);
        }
    }

    /// <summary>The line has its part in the show, whatever it pays.</summary>
    protected virtual bool IsShown(SlotModule_LinePayResult line) => true;

    /// <summary>The scatters among a feature's symbols.</summary>
    protected IEnumerable<int> CellsOf(SlotModule_FeatureGameResult feature) =>
        feature.Cells.Where(cell => (Machine.SymbolAt(cell).Rank & ScatterSymbolRank) != 0);

    /// <summary>Draws the paying lines, or takes their drawings away.</summary>
    public void SetAllLinesActive(bool active)
    {
        foreach (var line in _ShowLines)
            SetLineActive(active, line);
    }

    public void SetLineActive(bool active, int line)
    {
        if (_NeedShowLine && line >= 0 && line < Lines.Length)
            Lines[line].Active = active;
    }

    protected void TellAll(SlotModule_SlotsResponse response)
    {
        _PlayEffect.Raise(response);
        _AudioEvent.Raise(TotalWin);
    }

    /// <summary>Moves all gathered symbols.</summary>
    protected void MoveAll(Func<SlotModule_SymbolIdentity, string> own)
    {
        foreach (var cell in _symbolsPosList)
            Effects.Play(cell, own, _effectDelayTime, highestWinCount);
    }
}

/// <summary>Moves all winning symbols together, some times over, and draws their lines. What they pay, others count.</summary>
public sealed class SymbolGroupEffectPlayer : GroupStep
{
    public EffectPlayerType _EffectPlayerType;

    public int EffectTimes = 1;

    public readonly DoubleEvent _OnWinTotalPrize = new();

    /// <summary>The player has seen enough. What whoever hurries is shown last he sees to its end.</summary>
    public void StopAllEffect()
    {
        if (SkipAnimation)
            return;
        SkipAnimation = true;
        Effects.EndAll();
    }

    /// <inheritdoc cref="GroupStep.SetAllLinesActive"/>
    public void SetLinesActive(bool active) => SetAllLinesActive(active);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        OnInitial(response);
        return _symbolsPosList.Count == 0 || (_CanSkip && SkipAnimation) ? null : Show(response);
    }

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response)
    {
        _OnWinTotalPrize.Raise(TotalWin);
        Machine.SlotModule_BlackWindowSymbols(true);
        for (var time = 0; time < EffectTimes && !SkipAnimation; time++)
        {
            TellAll(response);
            PlayGroup();
            yield return Wait.Until(() => Effects.AreOver || Machine.Skip);
            SetLinesActive(false);
            if (Machine.Skip)
                StopAllEffect();
        }

        SkipAnimation = true;
        if (Machine.Skip)
        {
            TellAll(response);
            _OnSkip.Raise(TotalWin);
            PlayGroup();
            yield return Wait.Until(() => Effects.AreOver);
            SetLinesActive(false);
        }

        Machine.SlotModule_BlackWindowSymbols(false);
    }

    /// <summary>Takes out what a symbol plays here, without playing it.</summary>
    public Effect? PlayEffect(SlotModule_Symbol symbol) => Effects.Take(symbol, Own);

    Func<SlotModule_SymbolIdentity, string> Own =>
        _EffectPlayerType == EffectPlayerType.WinEffect
            ? static identity => identity.WinEffectName
            : static identity => identity.HitEffectName;

    void PlayGroup()
    {
        MoveAll(Own);
        SetLinesActive(true);
    }
}

/// <summary>Moves all winning symbols, and meanwhile lifts and frames one win after the other, with its line and its prize. It counts them too.</summary>
public sealed class LinePayResultsAndWinPlayer : GroupStep, ICountedStep
{
    /// <summary>So many lines are framed in peace; more of them quicker, so that all together take no longer.</summary>
    const float InPeace = 5;

    public string _FrameEffectName = "";

    /// <summary>How many times as fast the frames run.</summary>
    public float _Speed = 1;

    /// <summary>At least one of the symbols has moved to its end before the spin goes on.</summary>
    public bool _AtLeastPlayWinEffectOnce = true;

    /// <summary>One of the frames has gone.</summary>
    public readonly SceneEvent _OnEndDespawnPointEvent = new();

    readonly CellEffects _frames = new();

    public DoubleEvent _OnLineWinPrize { get; } = new();

    /// <summary>The cells of the win that was framed last.</summary>
    public int[] Framed { get; private set; } = [];

    public SceneObject? chipPoolFrame { get; set; }

    /// <summary>Holds what moves in the win that is framed now, above all others; and what moves in these.</summary>
    public required SceneObject _HitLineRoot { get; init; }

    public required SceneObject _NoHitLineRoot
    {
        get => _EffectRoot!;
        init => _EffectRoot = value;
    }

    /// <summary>Holds the frames; by default what moves in them does.</summary>
    public SceneObject? _FrameEffectRoot { get; init; }

    bool IsCut => SkipAnimation || Machine.Skip;

    /// <summary>No further win is framed, and nothing flies to the bar any more.</summary>
    public void StopAllFrameEffect()
    {
        if (SkipAnimation)
            return;
        SkipAnimation = true;
        _frames.EndAll();
        foreach (var effect in chipPoolFrame?.FindAll<AnimationEffect>() ?? [])
            effect.End();
    }

    public void WinEffectDespawn() => Effects.DespawnAll();

    /// <summary>Takes out what a symbol plays, without playing it.</summary>
    /// <param name="effectType">"Win" for its own, or "Frame".</param>
    public Effect? GetEffect(SlotModule_Symbol symbol, string effectType) =>
        effectType switch
        {
            "Win" => Effects.Take(symbol, static identity => identity.WinEffectName),
            "Frame" => _frames.Take(_FrameEffectName, symbol.Owner, null),
            _ => null,
        };

    protected override void Started()
    {
        if (chipPoolFrame is null)
            Debug.LogError("請在LinePayAndWinPlayer掛上ChipPoolFrame");
    }

    /// <summary>What a line pays may have been counted into the win of the whole window.</summary>
    protected override bool IsShown(SlotModule_LinePayResult line) => line.Prize > 0;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        OnInitial(response);
        Win(response, TotalWin);
        return _symbolsPosList.Count == 0 || (_CanSkip && SkipAnimation) ? null : Show(response);
    }

    /// <summary>Lifts what a cell plays above the others, or lays it back among them.</summary>
    public void ChangeHitEffectOrder(int pos, bool isHit)
    {
        var (from, to) = isHit ? (_NoHitLineRoot, _HitLineRoot) : (_HitLineRoot, _NoHitLineRoot);
        from.Children.FirstOrDefault(item =>
                item.Active && item.Get<Effect>() is { } effect && effect.Zorder == pos && Effects.Plays(effect)
            )
            ?.SetParent(to);
    }

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response)
    {
        (_frames.Root, _frames.Size) = (_FrameEffectRoot ?? _HitLineRoot, _effectSize);
        Machine.SlotModule_BlackWindowSymbols(true);
        TellAll(response);
        MoveAll(static identity => identity.WinEffectName);
        var moving = Effects.Running.Count;
        if (Shows(GroupPlayerType.FeatureResult))
            foreach (var feature in response.FeatureGameResult)
                if (feature.Prize > 0 && !IsCut)
                    yield return Frame([.. CellsOf(feature)], feature.LineSymbolRanks.Length, feature.Prize);
        var speed = Math.Max(1, response.LinePayResults.Length / InPeace);
        if (Shows(GroupPlayerType.LineResult))
            foreach (var line in response.LinePayResults)
            {
                if (!IsShown(line) || IsCut)
                    continue;
                SetLineActive(true, line.LineIndex);
                yield return Frame([.. line.Cells], line.LineSymbolRanks.Length, line.Prize, speed);
                SetLineActive(false, line.LineIndex);
            }

        yield return Wait.Until(() => !_AtLeastPlayWinEffectOnce || Effects.AreOver || Effects.Running.Count < moving || Machine.Skip);
        StopAllFrameEffect();
        if (Machine.Skip)
        {
            this.CountAll(response);
            SetAllLinesActive(true);
            yield return Frame([.. _symbolsPosList], highestWinCount, 0);
            SetAllLinesActive(false);
        }

        WinEffectDespawn();
        SkipAnimation = true;
        Machine.SlotModule_BlackWindowSymbols(false);
    }

    /// <param name="count">How many symbols have won together.</param>
    Wait Frame(int[] cells, int count, double prize, float speed = 1)
    {
        var isHurried = Machine.Skip;
        Framed = cells;
        foreach (var cell in cells)
        {
            ChangeHitEffectOrder(cell, isHit: true);
            if (GetEffect(Machine.SymbolAt(cell), "Frame") is not { } frame)
                continue;
            if (frame is AnimationEffect { Animator: var animator })
            {
                animator.Set("WinCount", Machine.SlotModule_SlotMachineParameter.IsWinCountTrigger ? count : 0);
                animator.Set("Boost", _Speed);
                animator.Speed = speed;
            }

            frame.OnStop.Add(() =>
            {
                ChangeHitEffectOrder(cell, isHit: false);
                _OnEndDespawnPointEvent.Raise();
            });
            _frames.Play(frame, cell, _effectDelayTime);
        }

        if (prize > 0)
            _OnLineWinPrize.Raise(prize);
        return Wait.Until(() => _frames.AreOver || Machine.Skip != isHurried);
    }
}
