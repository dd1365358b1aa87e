namespace SlotModule;

/// <summary>Pays the lines of a script, and draws them over the window.</summary>
public abstract class LineStep : WinStep
{
    /// <summary>The lines' drawings by their numbers.</summary>
    public required SceneObject[] Lines { get; init; }

    /// <summary>A line is shown for itself: with its place among the results.</summary>
    public readonly IntEvent _OnPayLineIndex = new();

    public DoubleEvent _OnLineWinPrize { get; } = new();

    /// <summary>With the number of reels that the line runs over, from the first on.</summary>
    public readonly IntEvent _OnPayLineCount = new();

    /// <summary>Shows what scatters pay after the lines, unless both are seen together.</summary>
    public ScatterPayResultsPlayer? Scatters { get; set; }

    /// <summary>Where no line pays, scatters are shown with the line that they lie on.</summary>
    public bool _scatterPlayLine;

    /// <summary>How many times as fast one line follows the other. Who lets the machine play by itself looks on for less long.</summary>
    protected float Haste => Speed * (AutoSpiner.IsExist() && AutoSpiner.Instance.isInAutoSpinState ? 1.4f : 1);

    /// <summary>The first line that these cells form, as many of them as it has; -1 where none is.</summary>
    public static int CheckLineIndex(int[] positions) =>
        Array.FindIndex(PayTable.Instance.SlotModule_PayLine, line =>
            positions.Length >= line.Position.Length
            && positions.Take(line.Position.Length).All(cell => Array.IndexOf(line.Position, cell) >= 0)
        );

    /// <summary>Draws lines that another step shows.</summary>
    public void SetOnLines(SlotModule_LinePayResult[] lines)
    {
        foreach (var line in lines)
            if (line.LineIndex >= 0 && line.LineIndex < Lines.Length)
                Lines[line.LineIndex].Active = true;
    }

    public void SetOffLines()
    {
        foreach (var drawing in Lines)
            drawing.Active = false;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.LinePayResults.Length > 0 ? Pay(response)
        : _scatterPlayLine ? ScattersAlone(response)
        : null;

    /// <summary>Shows the scatters of a script in which no line pays; null where it has none.</summary>
    protected virtual IEnumerator<Wait>? ScattersAlone(SlotModule_SlotsResponse response) =>
        Array.FindAll(response.FeatureGameResult, static result => CheckLineIndex(result.Position) >= 0) is { Length: > 0 } scatters
            ? ShowScatters(scatters)
            : null;

    protected abstract IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines);

    /// <summary>Off where all lines are counted in one go, and then only shown one by one.</summary>
    protected virtual bool CountsLines => true;

    /// <summary>A line that isn't shown is paid all the same.</summary>
    protected virtual bool IsShown(SlotModule_LinePayResult line) => true;

    /// <summary>Adds what all lines pay together to the spin's score, before they are shown.</summary>
    protected virtual void Count(SlotModule_SlotsResponse response, double prize) => Win(response, prize);

    protected virtual void Draw(SlotModule_LinePayResult line)
    {
        SetOnLines([line]);
        Show.Add(line.Position);
    }

    protected void Tell(SlotModule_LinePayResult[] lines, int index)
    {
        _OnPayLineIndex.Raise(index);
        TellPrize(lines[index]);
    }

    protected void TellPrize(SlotModule_LinePayResult line)
    {
        Show.ShowPrize(line.Position, line.Prize);
        if (CountsLines)
            _OnLineWinPrize.Raise(line.Prize);
        _OnPayLineCount.Raise(line.LineCountType);
    }

    /// <summary>In place of all lines that were seen before, and of what they have paid.</summary>
    protected void ShowAlone(SlotModule_LinePayResult[] lines, int index)
    {
        SetOffLines();
        Show.Clear();
        Show.ClearPrizes();
        Draw(lines[index]);
        Tell(lines, index);
    }

    IEnumerator<Wait> ShowScatters(SlotModule_FeatureGameResult[] scatters)
    {
        foreach (var result in scatters)
            Draw(new() { LineIndex = CheckLineIndex(result.Position), Position = result.Position });
        yield return Seen();
        SetOffLines();
        Show.Clear();
    }

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response)
    {
        var lines = response.LinePayResults;
        Count(response, lines.Sum(static line => line.Prize) + (Scatters?.CountWithLines(response) ?? 0));
        if (IsQuiet)
            yield break;
        var shown = Array.FindAll(lines, IsShown);
        if (shown.Length == 0)
            yield break;
        yield return Wait.For(ShowLines(shown));
        SetOffLines();
        Show.Clear();
    }
}

/// <summary>
/// Shows line by line, while the bar counts what each pays. Whoever hurries sees all of them at once, and the bar count them in one go.
/// </summary>
public abstract class CountedLineStep : LineStep, ICountedStep
{
    /// <summary>In place of one after the other.</summary>
    public bool AllLinePlayAtSameTime;

    /// <summary>So long are the symbols still seen at the end of their effects.</summary>
    public float _effectDelayTime;

    /// <summary>Symbols of these kinds are shown with the lines when all come at once.</summary>
    public SlotModule_SymbolRank ScatterSymbolRank = SlotModule_SymbolRank.ScatterA;

    /// <summary>The step has been asked, whether it has something to show or not.</summary>
    public readonly SceneEvent _OnInitial = new();

    /// <summary>What is shown now.</summary>
    protected SlotModule_SlotsResponse Response { get; private set; } = new();

    public DoubleEvent _OnSkip { get; } = new();

    public SceneObject? chipPoolFrame { get; set; }

    /// <summary>No line is shown by itself any more.</summary>
    public bool SkipAnimation { get; set; } = true;

    /// <inheritdoc cref="CellEffects.Size"/>
    public Vector2 _effectSize
    {
        get => Effects.Size;
        set => Effects.Size = value;
    }

    /// <summary>Set, each symbol's effect is as large as its reel wants it.</summary>
    public bool _ChangeScaleWithSymbol;

    public SlotModule_EffectScaleManager? _EffectScaleManager;

    protected CellEffects Effects { get; } = new();

    /// <summary>What no line has told yet.</summary>
    double _rest;

    protected CountedLineStep() => _OnLineWinPrize.Add(prize => _rest -= prize);

    protected override void Started()
    {
        if (chipPoolFrame is null && _OnSkip.IsHeard)
            Debug.LogErrorFormat("請在{0}掛上ChipPoolFrame", KnownAs);
    }

    /// <summary>What titles' own steps of a kind go by in the log.</summary>
    protected virtual string KnownAs => GetType().Name;

    /// <summary>All lines are shown at once, since there is no time for one after the other.</summary>
    protected bool IsAtOnce => Machine.Skip || SkipAnimation || AllLinePlayAtSameTime;

    /// <summary>The player has seen enough of single lines, and of the coins that fly to the bar.</summary>
    public void StopAllEffect()
    {
        if (SkipAnimation)
            return;
        SkipAnimation = true;
        foreach (var effect in chipPoolFrame?.FindAll<AnimationEffect>() ?? [])
            effect.End();
        Effects.DropDelays();
    }

    /// <summary>Writes what lines pay that are shown at once: the bar tells the sum. Scatters have no other moment for whoever hurries.</summary>
    protected void WritePrizes(SlotModule_LinePayResult[] lines)
    {
        if (lines is [{ Prize: > 0 } only])
            Show.ShowPrize(only.Position, only.Prize);
        if (!Machine.Skip || Scatters is not { SeenWithLines: true })
            return;
        foreach (var feature in Response.FeatureGameResult)
            if (feature.Prize > 0)
                Show.ShowPrize(feature.Position, feature.Prize);
    }

    /// <summary>Takes out what a symbol plays when it wins, without playing it.</summary>
    /// <param name="position">Its cell, whose reel may want another size.</param>
    public Effect? PlayEffect(SlotModule_Symbol symbol, int position = 0) => PlayEffect(symbol, symbol.Rank, position);

    /// <param name="rank">What the symbol counts as.</param>
    public Effect? PlayEffect(SlotModule_Symbol symbol, SlotModule_SymbolRank rank, int position = 0) =>
        Effects.Take(symbol, rank, position, static identity => identity.HitEffectName);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        (Effects.Root, Effects.Scales) = (_EffectRoot ?? Effects.Root ?? Show.HitRoot, _ChangeScaleWithSymbol ? _EffectScaleManager : null);
        Response = response;
        _OnInitial.Raise();
        SkipAnimation = Machine.Skip;
        return base.Steps(response);
    }

    protected override SlotModule_SlotsResponseEvent Shown(SlotModule_SlotsResponse response)
    {
        SkipAnimation = true;
        return base.Shown(response);
    }

    protected override void Count(SlotModule_SlotsResponse response, double prize)
    {
        _rest = prize;
        base.Count(response, prize);
        if (IsQuiet)
            _OnSkip.Raise(prize);
    }

    /// <summary>Where the bar goes on from what it shows, all that no line has told by itself comes in one blow.</summary>
    protected void CountRest()
    {
        if (_rest > 0)
            _OnLineWinPrize.Raise(_rest);
    }

    /// <summary>The bar counts what has not been shown line by line.</summary>
    protected virtual void CountAll()
    {
        Response.CurrentScore += Scatters?.CountWithLines(Response) ?? 0;
        this.CountAll(Response);
    }

    /// <summary>Lets the scatters play what they do when they win.</summary>
    /// <returns>Their cells, where nothing else need move.</returns>
    protected HashSet<int> ShowScatters(IntEvent? told = null)
    {
        var moving = new HashSet<int>();
        foreach (var (place, result) in Response.FeatureGameResult.Index())
        {
            told?.Raise(place);
            int[] cells = [.. result.Cells.Where(cell => (Machine.SymbolAt(cell).Rank & ScatterSymbolRank) != 0)];
            if (_scatterPlayLine && cells.Length > 0)
                SetOnLines([new() { LineIndex = CheckLineIndex(result.Position) }]);
            foreach (var cell in cells)
                Strike(cell, Machine.SymbolAt(cell).Rank, result.LineSymbolRanks.Length);
            moving.UnionWith(cells);
        }

        return moving;
    }

    /// <summary>Lets a symbol play its own effect.</summary>
    /// <param name="count">How many have won together.</param>
    /// <param name="pace">How many times as fast.</param>
    /// <param name="own">Another of its effects.</param>
    protected Effect? Strike(
        int cell,
        SlotModule_SymbolRank rank,
        int count,
        float pace = 1,
        Func<SlotModule_SymbolIdentity, string>? own = null
    )
    {
        var symbol = Machine.SymbolAt(cell);
        if ((own is null ? PlayEffect(symbol, rank, cell) : Effects.Take(symbol, rank, cell, own)) is not { } effect)
            return null;
        symbol.Black = false;
        if (effect is AnimationEffect { Animator: var animator })
        {
            animator.Set("WinCount", Machine.SlotModule_SlotMachineParameter.IsWinCountTrigger ? count : 0);
            animator.Set("Boost", Speed);
            animator.Speed = pace;
        }

        Effects.Play(effect, cell, _effectDelayTime);
        return effect;
    }
}

/// <summary>
/// Shows one paying line after the other: its symbols step out of their cells, each in its own way, and its prize is written on them.
/// </summary>
public class LinePayResultsPlayer : CountedLineStep
{
    /// <summary>What lies around the symbols of a line besides their own effects.</summary>
    public sealed record LinePayStruct
    {
        /// <summary>Played on each symbol, or on the first where the line has one for all.</summary>
        public string _FrameEffectName { get; init; } = global::Effects.Frame;

        /// <summary>What the frames become children of; without it they lie where the title's other frames do.</summary>
        public SceneObject? _FrameRoot { get; init; }

        public bool _IsShareOneFrameEffect { get; init; }

        /// <summary>For lines whose one frame is another than that of all others.</summary>
        public ShareOneFrameEffect _ShareOneFrameEffect { get; init; } = new("");

        /// <summary>What lies around a line that has one frame for all its symbols.</summary>
        public string NameFor(int line) =>
            _ShareOneFrameEffect is { _HaveVerticalFrame: true } own && own._VerticalFrameNums.Contains(line)
                ? own._VerticalFrameEffectName
                : _FrameEffectName;
    }

    /// <param name="_VerticalFrameNums">The lines' numbers.</param>
    public sealed record ShareOneFrameEffect(string _VerticalFrameEffectName, params int[] _VerticalFrameNums)
    {
        public bool _HaveVerticalFrame => _VerticalFrameEffectName.Length > 0;
    }

    /// <summary>More than three blows a second are hard on the eyes.</summary>
    const float Shortest = 0.34f;

    /// <summary>A line is seen so long. Many of them come quicker, so that all together take no longer than this, unless there are very many.</summary>
    public float AloneTime = 1.05f,
        LongestTime = 4.2f;

    /// <summary>Lines have frames besides what their symbols play.</summary>
    public bool hasFrameAndEffectDifferent;

    public LinePayStruct _LinePayStruct = new();

    /// <summary>Cells that get a frame only, in the next show.</summary>
    public int[] UnnecessaryEffectPos { get; set; } = [];

    public readonly SlotModule_SlotsResponseEvent _BeforePayLine = new();

    /// <summary>Comes to each line, also to those that are not shown by themselves.</summary>
    public readonly SceneEvent _OnPayLine = new();

    /// <summary>With the place of each feature whose symbols are shown together with the lines.</summary>
    public readonly IntEvent _OnPayFeatureIndex = new();

    /// <summary>All that has won is shown together.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnPlayAllHitResponse = new();

    /// <summary>The symbols of all lines have begun to move.</summary>
    public readonly SceneEvent _OnSiblingIndex = new();

    /// <summary>One of the effects on a line has ended; of lines that are shown together, the last one on each, and its last frame.</summary>
    public readonly SceneEvent _OnEndDespawnPointEvent = new();

    readonly CellEffects _frames = new();

    protected override string KnownAs => nameof(LinePayResultsPlayer);

    /// <summary>What the symbols play now, where it can do without their pictures.</summary>
    public IEnumerable<SymbolHitScript> Hits => Show.HitRoot.FindAll<SymbolHitScript>();

    /// <summary>Takes them away, and nobody hears of it.</summary>
    public void DespawnAllEffect()
    {
        Effects.DespawnAll();
        _frames.DespawnAll();
    }

    protected override SlotModule_SlotsResponseEvent Shown(SlotModule_SlotsResponse response)
    {
        UnnecessaryEffectPos = [];
        return base.Shown(response);
    }

    protected override void Count(SlotModule_SlotsResponse response, double prize)
    {
        _frames.Root = _LinePayStruct._FrameRoot ?? Show.EffectRoot;
        base.Count(response, prize);
    }

    protected override IEnumerator<Wait>? ScattersAlone(SlotModule_SlotsResponse response) =>
        response.FeatureGameResult.Length > 0 ? StrikeScatters() : null;

    IEnumerator<Wait> StrikeScatters()
    {
        ShowScatters(_OnPayFeatureIndex);
        _OnPlayAllHitResponse.Raise(Response);
        yield return Wait.Until(() => Effects.AreOver || Machine.Skip);
        SetOffLines();
        End();
    }

    void End()
    {
        Effects.EndAll();
        _frames.EndAll();
    }

    protected override IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines)
    {
        _BeforePayLine.Raise(Response);
        var paying = lines.Count(static line => line.Prize > 0);
        var time = Math.Max(Shortest, Math.Min(AloneTime, LongestTime / Math.Max(1, paying)) / Haste);
        for (var index = 0; index < lines.Length; index++)
        {
            _OnPayLine.Raise();
            if (IsAtOnce)
                break;
            if (lines[index].Prize <= 0)
                continue;
            End();
            SetOffLines();
            Show.Clear();
            Show.ClearPrizes();
            Draw(lines[index]);
            _OnPayLineIndex.Raise(index);
            Strike(lines[index], lines[index].Position, isAlone: true, AloneTime / time / Speed);
            TellPrize(lines[index]);
            var end = Clock.Now + time;
            yield return Wait.Until(() => Machine.Skip || SkipAnimation || Clock.Now >= end && (Effects.AreOver || time < AloneTime));
        }

        if (IsAtOnce)
            yield return Wait.For(ShowTogether(lines));
        End();
    }

    /// <summary>All lines at once: each symbol moves once, however many of them cross it.</summary>
    protected virtual IEnumerator<Wait> ShowTogether(SlotModule_LinePayResult[] lines)
    {
        SetOffLines();
        DespawnAllEffect();
        Show.Clear();
        Show.ClearPrizes();
        CountAll();
        var moving = ShowScatters(_OnPayFeatureIndex);
        _OnPlayAllHitResponse.Raise(Response);
        foreach (var line in lines)
        {
            if (line.Prize <= 0)
                continue;
            Draw(line);
            Strike(line, [.. line.Position.Where(moving.Add)], isAlone: false);
        }

        WritePrizes(lines);
        _OnPayLineCount.Raise(lines.Max(static line => line.LineCountType));
        _OnSiblingIndex.Raise();
        yield return Seen();
        yield return Wait.Until(() => Effects.AreOver || Machine.Skip);
    }

    protected override void Draw(SlotModule_LinePayResult line)
    {
        SetOnLines([line]);
        Show.Add(line.Position, areFramed: false);
    }

    /// <summary>Off for a cell whose symbol plays nothing of its own.</summary>
    protected virtual bool IsStruck(int cell) =>
        (!hasFrameAndEffectDifferent || !UnnecessaryEffectPos.Contains(cell)) && Show.CoverOf(cell) is null;

    /// <summary>Lets a line's symbols play their effects.</summary>
    /// <param name="isAlone">No other line is shown: one frame may do for all its symbols, and the end of each effect is told.</param>
    void Strike(SlotModule_LinePayResult line, int[] cells, bool isAlone, float pace = 1)
    {
        var isShared = isAlone && _LinePayStruct._IsShareOneFrameEffect;
        var name = isShared ? _LinePayStruct.NameFor(line.LineIndex) : _LinePayStruct._FrameEffectName;
        Effect? last = null;
        if (hasFrameAndEffectDifferent)
            foreach (var cell in isShared ? cells.Take(1) : cells)
                if (_frames.Take(name, Machine.SymbolAt(cell).Owner, null) is { } frame)
                {
                    if (frame is AnimationEffect { Animator: var animator })
                    {
                        animator.Set("WinCount", line.LineSymbolRanks.Length);
                        animator.Set("Boost", Speed);
                    }

                    _frames.Play(frame, cell, _effectDelayTime);
                    Hear(frame);
                }

        TellLast();
        foreach (var cell in cells)
        {
            var place = Array.IndexOf(line.Position, cell);
            if (IsStruck(cell))
                Hear(Strike(cell, line.LineSymbolRanks.ElementAtOrDefault(place), line.LineSymbolRanks.Length, pace));
        }

        TellLast();

        void Hear(Effect? effect)
        {
            last = effect ?? last;
            if (isAlone)
                effect?.OnStop.Add(_OnEndDespawnPointEvent.Raise);
        }

        void TellLast()
        {
            if (!isAlone)
                last?.OnStop.Add(_OnEndDespawnPointEvent.Raise);
            last = null;
        }
    }
}

/// <summary>Draws the paying lines one after the other; those that were drawn before stay.</summary>
public class LineOnlyPayResultsPlayer : CountedLineStep
{
    /// <summary>For the scene that lets the lines be heard: from which of them on each has a sound of its own, and the number of the first sound.</summary>
    public readonly record struct LineAudioSetting(int LineHitCount, int LineHitAudio);

    public LineAudioSetting _LineAudioSetting;

    /// <summary>Between two lines, and after the last of them.</summary>
    public float ShowLineTime,
        DelayTime;

    /// <summary>All lines together take no longer to be drawn: many of them come quicker.</summary>
    public float LongestTime = float.PositiveInfinity;

    /// <summary>With the number of lines before this one.</summary>
    public readonly IntEvent _OnPlayLineAudio = new();

    public readonly SceneEvent _OnLastOfLine = new();

    protected override IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines)
    {
        var (pause, shown) = (Math.Min(ShowLineTime, LongestTime / lines.Length) / Speed, 0);
        for (var index = 0; index < lines.Length; index++)
        {
            if (index == lines.Length - 1)
                _OnLastOfLine.Raise();
            if (IsAtOnce)
                break;
            if (lines[index].Prize <= 0)
                continue;
            Draw(lines[index]);
            Tell(lines, index);
            _OnPlayLineAudio.Raise(shown++);
            yield return Pause(pause);
        }

        if (IsAtOnce)
        {
            CountAll();
            ShowScatters();
            foreach (var line in lines)
                if (line.Prize > 0)
                    Draw(line);
            WritePrizes(lines);
        }

        ShowTime = DelayTime;
        yield return Seen();
        Effects.EndAll();
    }
}
