using SlotModule;

/// <summary>
/// Shows the symbols that have brought the games of an older machine, wherever they lie, with a sound for their kind. Those on one pay
/// line are shown along it.
/// </summary>
public sealed class ScatterFeatureGamePlayer : FeatureGamePlayer
{
    public SymbolRankAudioClipPair[] _SymbolAudios = [];

    /// <inheritdoc cref="SpinStep._OnStart"/>
    public SlotModule_SlotsResponseEvent _OnPlay => Begun;

    public readonly AudioClipEvent _OnAudio = new();

    /// <summary>The symbols have been seen, and what leads to these games begins.</summary>
    public readonly SceneEvent _OnPlayFreeGameEffect = new(),
        _OnPlayBonusGameEffect = new();

    /// <summary>Takes over what lies on one line.</summary>
    public LineFeatureGamePlayer? Lines { get; set; }

    /// <summary>What leads over has been seen.</summary>
    public void PassTheFreeGameEffect() => StopTheFeatureGameEffect();

    /// <summary>All that has been brought is heard, whatever is shown first.</summary>
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (base.Steps(response) is not { } show)
            return null;
        foreach (
            var result in response.FeatureGameResult.Skip(response.FeatureGameResultIndex).Where(static result => result.PlayTimes > 0)
        )
        {
            var brought = result.LineSymbolRanks.FirstOrDefault();
            if (Array.Find(_SymbolAudios, audio => audio.SymbolRank == brought).AudioClip is { } clip)
                _OnAudio.Raise(clip);
        }

        return show;
    }

    protected override IEnumerator<Wait> Announce(SlotModule_SlotsResponse response, SlotModule_FeatureGameResult result)
    {
        var named = result.FeatureID == SlotModule_FeatureGameResult.FreeGame ? _OnPlayFreeGameEffect : _OnPlayBonusGameEffect;
        AwaitLead(named);
        Machine.SlotModule_BlackWindowSymbols(result.Position.Length > 0);
        if (Lines is { } lines)
        {
            lines._OnPlayFreeGameEffect.Add(LeadFromLine);
            yield return Wait.For(lines.Within(response));
            lines._OnPlayFreeGameEffect.Remove(LeadFromLine);
            if (lines.LineOf(result.Position) is not null)
                yield break;
        }

        yield return Wait.For(Move(result.Position, _costumEffectName));
        yield return Lead();

        Wait Lead()
        {
            Machine.SlotModule_BlackWindowSymbols(false);
            return LeadOver(response, named);
        }

        void LeadFromLine() => Lead();
    }
}

/// <summary>Shows the symbols on one pay line that have brought games.</summary>
public sealed class LineFeatureGamePlayer : SpinStep
{
    readonly CellEffects _effects = new();

    public LineFeatureGamePlayer() => ProcessState = SlotsResponse.ProcessState.LineFeatureGameResults;

    /// <summary>So long are the symbols seen that have brought a game.</summary>
    public float _duration = 1;

    /// <summary>In place of what the symbols play when they win.</summary>
    public string _costumEffectName = "";

    /// <summary>With the name of the symbol.</summary>
    public readonly StringEvent _OnWinSpecialAnimation = new();

    /// <inheritdoc cref="SpinStep._OnStart"/>
    public SlotModule_SlotsResponseEvent _OnPlay => _OnStart;

    /// <summary>Its symbols have been seen, and what leads to their games begins. Whoever hears it calls <see cref="PassTheFreeGameEffect"/> at its end.</summary>
    public readonly SceneEvent _OnPlayFreeGameEffect = new();

    readonly Hold _IsStop = new();

    /// <summary>Which of their effects the symbols play.</summary>
    public enum PlayWhichEffecName
    {
        WinEffect,
        HitEffect,
    }

    public PlayWhichEffecName _playWhichEffecName;

    public required Linelegacy[] _Lines { get; init; }

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    public void PassTheFreeGameEffect() => _IsStop.Release();

    /// <summary>The pay line that begins or ends with these cells.</summary>
    public Linelegacy? LineOf(int[] cells)
    {
        int[] along = [.. cells.Order()];
        return Array.Find(_Lines, line => line.EndsWith(along));
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.FeatureGameResult.Length > response.FeatureGameResultIndex
        && response.FeatureGameResult[response.FeatureGameResultIndex] is var brought
        && LineOf(brought.Position) is { } line
            ? Show(brought, line)
            : null;

    /// <summary>The next game may lie on a line as well.</summary>
    protected override bool IsOver(SlotModule_SlotsResponse response) => response.FindOtherFeatureGame() < 0;

    IEnumerator<Wait> Show(SlotModule_FeatureGameResult brought, Linelegacy line)
    {
        _IsStop.Close(_OnPlayFreeGameEffect.IsHeard);
        foreach (var symbol in line.Symbols)
            symbol.Black = false;
        int[] cells = [.. brought.Position.Order()];
        // Those at the right end of the line count from there.
        if (cells[0] >= Machine.SlotModule_WindowRowCount)
            Array.Reverse(cells);
        foreach (var cell in cells)
            _effects.Play(cell, EffectOf, count: brought.Position.Length);
        _OnWinSpecialAnimation.Raise($"{brought.LineSymbolRanks.FirstOrDefault()}");
        yield return Pause(_duration, atLeast: Moment);
        yield return Wait.Until(() => !Array.Exists(_Lines, static drawn => drawn.Owner.Active));
        _OnPlayFreeGameEffect.Raise();
        yield return _IsStop.Passed;
    }

    string EffectOf(SlotModule_SymbolIdentity identity) =>
        _costumEffectName.Trim().Length > 0 ? _costumEffectName
        : _playWhichEffecName == PlayWhichEffecName.WinEffect ? identity.WinEffectName
        : identity.HitEffectName;
}

/// <summary>Says first what has been won, and then lets one of the symbols that have brought it lead there.</summary>
public sealed class SpecificFeatureGamePlayer : FeatureGamePlayer
{
    /// <inheritdoc cref="SpinStep._OnStart"/>
    public SlotModule_SlotsResponseEvent _OnPlay => Begun;

    /// <summary>Before the games are named, and at least so long after it.</summary>
    public float _duration = 1;

    /// <summary>Which of them does, counted from the left from 0 on, and what it plays; none does where either is blank.</summary>
    public string _costumAfterEffectIndex = "",
        _costumAfterEffectName = "";

    /// <summary>What is drawn of them is over before the games begin.</summary>
    public Linelegacy[] _Lines { get; init; } = [];

    public readonly SceneEvent _OnPlayFreeBonusGameEffect = new();

    public void PassTheFreeBonusGameEffect() => StopTheFeatureGameEffect();

    protected override IEnumerator<Wait> Announce(SlotModule_SlotsResponse response, SlotModule_FeatureGameResult result)
    {
        AwaitLead(_OnPlayFreeBonusGameEffect);
        Machine.SlotModule_BlackWindowSymbols(result.Position.Length > 0);
        foreach (var cell in result.Position)
            Machine.SymbolAt(cell).Black = false;
        yield return Pause(_duration);
        yield return LeadOver(response, _OnPlayFreeBonusGameEffect);
        var rest = Pause(_duration);
        if (!string.IsNullOrWhiteSpace(_costumAfterEffectName) && !string.IsNullOrWhiteSpace(_costumAfterEffectIndex))
            yield return Wait.For(
                Move(
                    result.Position.Order().Skip(short.Parse(_costumAfterEffectIndex)).Take(1),
                    _costumAfterEffectName,
                    result.Position.Length
                )
            );
        yield return rest;
        yield return Wait.Until(() => !Array.Exists(_Lines, static line => line.Owner.Active));
        Machine.SlotModule_BlackWindowSymbols(false);
    }
}
