using SlotModule;

/// <summary>
/// Shows what lines pay one by one, and lets the bar count it one by one. Whoever hurries sees all of them at once.
/// </summary>
public abstract class ClassicLineStep : LineStep
{
    /// <summary>All lines together take no longer, unless there are very many.</summary>
    public float LongestTime = 4.2f;

    /// <inheritdoc cref="CountedLineStep._effectDelayTime"/>
    public float _effectDelayTime;

    /// <summary>More than three blows a second are hard on the eyes.</summary>
    const float Shortest = 0.34f;

    /// <summary>The bar is to count all that the spin has won in one go: from the first value on, and by the second.</summary>
    public readonly DoubleEvent _OnClearScoreValue = new(),
        _OnSkip = new();

    /// <summary>With the number of the line that is shown by itself.</summary>
    public readonly IntEvent _OnPlayLineAudio = new();

    protected ClassicLineStep() => _scatterPlayLine = true;

    /// <summary>All is shown at once: the player is in a hurry, or has seen enough.</summary>
    public bool SkipAnimation { get; set; } = true;

    protected override bool IsSkipped => base.IsSkipped || SkipAnimation;

    /// <summary>What was to be done is done, also where nothing has won.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected CellEffects Effects { get; } = new();

    /// <summary>Where the bar counts the win, and what flies there.</summary>
    public SceneObject? _chipPoolFrame { get; set; }

    /// <summary>What is shown now.</summary>
    protected SlotModule_SlotsResponse Response { get; private set; } = new();

    protected sealed override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        (Response, Effects.Root, SkipAnimation) = (response, _EffectRoot ?? Effects.Root ?? Show.HitRoot, Machine.Skip);
        return Pay(response) ?? base.Steps(response);
    }

    /// <summary>The player has seen enough of single lines.</summary>
    public void StopAllEffect()
    {
        if (SkipAnimation)
            return;
        SkipAnimation = true;
        _chipPoolFrame?.Get<DynamicEffectPlayer>()?.clearEffect();
        Effects.DropDelays();
    }

    protected override SlotModule_SlotsResponseEvent Shown(SlotModule_SlotsResponse response)
    {
        SkipAnimation = true;
        return base.Shown(response);
    }

    /// <summary>Shows more than lines, where a step does; nothing where it leaves that to all others.</summary>
    protected virtual IEnumerator<Wait>? Pay(SlotModule_SlotsResponse response) => null;

    /// <summary>The bar hears of each line when it is shown.</summary>
    protected override void Count(SlotModule_SlotsResponse response, double prize) => response.CurrentScore += prize;

    /// <summary>So long is one of so many lines seen.</summary>
    protected double TimeOf(int lines, float alone) => Math.Max(Shortest, Math.Min(alone, LongestTime / lines) / Haste);

    /// <summary>Draws one line in place of all others, and counts it.</summary>
    protected void ShowNext(SlotModule_LinePayResult[] lines, int index)
    {
        ShowAlone(lines, index);
        _OnPlayLineAudio.Raise(SoundOf(lines, index));
        _OnPlayerPrize.Raise(lines[index].Prize);
    }

    protected virtual int SoundOf(SlotModule_LinePayResult[] lines, int index) => lines[index].LineIndex;

    protected override IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines) => ShowAll(lines);

    /// <summary>Draws all that has won, and strikes each symbol once. Scatters have no other moment for whoever hurries.</summary>
    protected IEnumerator<Wait> ShowAll(SlotModule_LinePayResult[] lines)
    {
        Effects.EndAll();
        Show.Clear();
        Show.ClearPrizes();
        var scatters = CasinoWinPlayer.ScattersOf(Response);
        SlotModule_LinePayResult[] wins = [.. scatters, .. lines];
        foreach (var win in wins)
            Draw(win);
        Strike(wins);
        foreach (var win in lines.Length == 1 ? wins : scatters)
            if (win.Prize > 0)
                Show.ShowPrize(win.Position, win.Prize);
        CountAll();
        yield return Seen();
        Effects.EndAll();
    }

    protected void CountAll()
    {
        Response.CurrentScore += Scatters?.CountWithLines(Response) ?? 0;
        _OnClearScoreValue.Raise(Response.TotalScore + (GameProxy.Instance.IsInMainGame ? 0 : GameProxy.Instance.FeatureGameWin));
        _OnSkip.Raise(Response.CurrentScore);
    }

    /// <summary>Strikes each symbol once, for the first of its wins.</summary>
    protected void Strike(IEnumerable<SlotModule_LinePayResult> wins)
    {
        var struck = new HashSet<int>();
        foreach (var win in wins)
            Strike(win.Position.Where(struck.Add), win.LineCountType);
    }

    /// <param name="count">How many have won together.</param>
    protected void Strike(IEnumerable<int> cells, int count = 0)
    {
        foreach (var cell in cells)
            Effects.Play(cell, static identity => identity.HitEffectName, _effectDelayTime, count);
    }
}

/// <summary>Draws line by line, and strikes the symbols that win on each.</summary>
public class LinePayResultsPlayer : ClassicLineStep
{
    /// <summary>As long as a symbol is struck.</summary>
    const float Alone = 0.85f;

    /// <inheritdoc cref="CellEffects.Size"/>
    public Vector2 _effectSize
    {
        get => Effects.Size;
        set => Effects.Size = value;
    }

    /// <summary>Less than a chip is not worth a show.</summary>
    protected override bool IsShown(SlotModule_LinePayResult line) => line.Prize >= 1;

    protected override IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines)
    {
        for (var index = 0; index < lines.Length && !IsSkipped; index++)
        {
            Effects.AskToEnd();
            ShowNext(lines, index);
            var end = Clock.Now + TimeOf(lines.Length, Alone);
            Strike(lines[index].Position, lines[index].LineCountType);
            yield return Wait.Until(() => IsSkipped || Clock.Now >= end);
        }

        if (IsSkipped)
            yield return Wait.For(ShowAll(lines));
    }
}

/// <summary>
/// Pays equal symbols on neighbouring reels, whatever rows they lie in: one kind after the other.
/// </summary>
public sealed class AllWaysPayResultsPlayer : LinePayResultsPlayer
{
    public AllWaysPayResultsPlayer() => SkipAnimation = false;

    /// <summary>Each kind of symbol is worth a show, however little it pays.</summary>
    protected override bool IsShown(SlotModule_LinePayResult line) => line.Prize > 0;

    /// <summary>Symbols that win have a sound by their turn, since there are no lines that could have one each.</summary>
    protected override int SoundOf(SlotModule_LinePayResult[] lines, int index) => index;
}
