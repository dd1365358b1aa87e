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

    /// <summary>A player in a hurry sees nothing of it.</summary>
    public bool _CanSkip;

    /// <summary>The lines' drawings by their numbers; without any, no line is drawn.</summary>
    public SceneObject[] Lines { get; init; } = [];

    /// <summary>The symbols begin to move.</summary>
    public readonly SlotModule_SlotsResponseEvent _PlayEffect = new();

    /// <summary>With all that is shown together, each time that it is.</summary>
    public readonly DoubleEvent _AudioEvent = new();

    /// <summary>The player is in a hurry and sees all at once: with what it comes to.</summary>
    public readonly DoubleEvent _OnSkip = new();

    /// <inheritdoc cref="CellEffects.Root"/>
    public required SceneObject _EffectRoot
    {
        get => Effects.Root!;
        init => Effects.Root = value;
    }

    protected CellEffects Effects { get; } = new();

    /// <summary>The cells, each once, features before lines.</summary>
    protected List<int> _symbolsPosList { get; } = [];

    protected double TotalWin { get; private set; }

    protected bool Shows(GroupPlayerType type) => (_GroupPlayerType & type) != 0;

    protected void Gather(SlotModule_SlotsResponse response)
    {
        _symbolsPosList.Clear();
        TotalWin = 0;
        if (Shows(GroupPlayerType.FeatureResult))
            foreach (var feature in response.FeatureGameResult)
            {
                _symbolsPosList.AddRange(CellsOf(feature).Except(_symbolsPosList));
                TotalWin += feature.Prize;
            }

        if (!Shows(GroupPlayerType.LineResult))
            return;
        foreach (var line in response.LinePayResults)
        {
            _symbolsPosList.AddRange(line.Position.Except(_symbolsPosList));
            TotalWin += line.Prize;
        }
    }

    /// <summary>The scatters among a feature's symbols.</summary>
    protected IEnumerable<int> CellsOf(SlotModule_FeatureGameResult feature) =>
        feature.Position.Where(cell => (Machine.SymbolAt(cell).Rank & ScatterSymbolRank) != 0);

    protected void SetLinesActive(SlotModule_SlotsResponse response, bool active)
    {
        foreach (var line in response.LinePayResults)
            SetLineActive(line.LineIndex, active);
    }

    protected void SetLineActive(int line, bool active)
    {
        if (line >= 0 && line < Lines.Length)
            Lines[line].Active = active;
    }

    /// <summary>Moves all gathered symbols.</summary>
    protected void PlayAll(SlotModule_SlotsResponse response, Func<SlotModule_SymbolIdentity, string> own)
    {
        _PlayEffect.Raise(response);
        _AudioEvent.Raise(TotalWin);
        foreach (var cell in _symbolsPosList)
            Effects.Play(cell, own);
    }
}

/// <summary>Moves all winning symbols together, some times over, and draws their lines. What they pay, others count.</summary>
public sealed class SymbolGroupEffectPlayer : GroupStep
{
    public EffectPlayerType _EffectPlayerType;

    public int EffectTimes = 1;

    public readonly DoubleEvent _OnWinTotalPrize = new();

    bool _isCut;

    public void StopAllEffect()
    {
        _isCut = true;
        Effects.EndAll();
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        Gather(response);
        return _symbolsPosList.Count == 0 || (_CanSkip && Machine.Skip) ? null : Show(response);
    }

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response)
    {
        _isCut = Machine.Skip;
        _OnWinTotalPrize.Raise(TotalWin);
        Machine.SlotModule_BlackWindowSymbols(true);
        for (var time = 0; time < EffectTimes && !_isCut; time++)
        {
            PlayGroup(response);
            yield return Wait.Until(() => Effects.AreOver || Machine.Skip);
            if (Machine.Skip)
                StopAllEffect();
        }

        if (Machine.Skip)
        {
            _OnSkip.Raise(TotalWin);
            PlayGroup(response);
            yield return Wait.Until(() => Effects.AreOver);
        }

        SetLinesActive(response, false);
        Machine.SlotModule_BlackWindowSymbols(false);
    }

    void PlayGroup(SlotModule_SlotsResponse response)
    {
        PlayAll(
            response,
            _EffectPlayerType == EffectPlayerType.WinEffect
                ? static identity => identity.WinEffectName
                : static identity => identity.HitEffectName
        );
        SetLinesActive(response, true);
    }
}

/// <summary>Moves all winning symbols, and meanwhile frames one win after the other, with its line and its prize. It counts them too.</summary>
public sealed class LinePayResultsAndWinPlayer : GroupStep
{
    /// <summary>So many lines are framed in peace; more of them quicker, so that all together take no longer.</summary>
    const float InPeace = 5;

    public string _FrameEffectName = WinEffects.Hit;

    /// <summary>The symbols have moved to their end before the spin goes on.</summary>
    public bool _AtLeastPlayWinEffectOnce = true;

    /// <summary>With what the framed symbols pay.</summary>
    public readonly DoubleEvent _OnLineWinPrize = new();

    readonly CellEffects _frames = new();

    public void StopAllFrameEffect() => _frames.EndAll();

    public void WinEffectDespawn() => Effects.EndAll();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        Gather(response);
        Win(response, TotalWin);
        return _symbolsPosList.Count == 0 || (_CanSkip && Machine.Skip) ? null : Show(response);
    }

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response)
    {
        _frames.Root = _EffectRoot;
        Machine.SlotModule_BlackWindowSymbols(true);
        PlayAll(response, static identity => identity.WinEffectName);
        if (Shows(GroupPlayerType.FeatureResult))
            foreach (var feature in response.FeatureGameResult)
                if (feature.Prize > 0 && !Machine.Skip)
                    yield return Frame(CellsOf(feature), feature.Prize);
        var speed = Math.Max(1, response.LinePayResults.Length / InPeace);
        if (Shows(GroupPlayerType.LineResult))
            foreach (var line in response.LinePayResults)
            {
                if (line.Prize <= 0 || Machine.Skip)
                    continue;
                SetLineActive(line.LineIndex, true);
                yield return Frame(line.Position, line.Prize, speed);
                SetLineActive(line.LineIndex, false);
            }

        yield return Wait.Until(() => !_AtLeastPlayWinEffectOnce || Effects.AreOver || Machine.Skip);
        StopAllFrameEffect();
        if (Machine.Skip)
        {
            _OnSkip.Raise(response.CurrentScore - response.JackpotPayResult.Score);
            SetLinesActive(response, true);
            yield return Frame(_symbolsPosList, 0);
            SetLinesActive(response, false);
        }

        WinEffectDespawn();
        Machine.SlotModule_BlackWindowSymbols(false);
    }

    Wait Frame(IEnumerable<int> cells, double prize, float speed = 1)
    {
        var isHurried = Machine.Skip;
        foreach (var cell in cells)
            if (_frames.Take(_FrameEffectName, Machine.SymbolAt(cell).Owner, null) is { } frame)
            {
                (frame as AnimationEffect)?.Animator.Speed = speed;
                _frames.Play(frame, cell);
            }

        if (prize > 0)
            _OnLineWinPrize.Raise(prize);
        return Wait.Until(() => _frames.AreOver || Machine.Skip != isHurried);
    }
}
