using Zelk.Sheets;

namespace SlotModule;

/// <summary>A step that adds a prize to the spin's score; the bar counts it, and it is heard.</summary>
public abstract class PrizeStep : SpinStep
{
    /// <summary>With what this win adds.</summary>
    public readonly DoubleEvent _OnPlayerPrize = new();

    /// <summary>The title lets this win be heard itself, and the machine keeps silent.</summary>
    public bool HasOwnSound { get; set; }

    /// <summary>Until the win's effects are over. Whoever hurries sees them for a moment.</summary>
    /// <param name="last">Set, the others may play on after this one.</param>
    protected static Wait Seen(CellEffects effects, Effect? last = null)
    {
        var end = Clock.Now + Moment;
        return Wait.Until(() => effects.AreOver || last is not null && !effects.Plays(last) || Machine.Skip && Clock.Now >= end);
    }

    protected void Win(SlotModule_SlotsResponse response, double prize)
    {
        response.CurrentScore += prize;
        if (prize > 0)
            _OnPlayerPrize.Raise(prize);
    }
}

/// <summary>A step that lets the bar count one win after the other, as they are shown.</summary>
public interface ICountedStep
{
    /// <summary>With what is shown by itself.</summary>
    DoubleEvent _OnLineWinPrize { get; }

    /// <summary>All that has been won is counted in one go: with what the bar is to add.</summary>
    DoubleEvent _OnSkip { get; }

    /// <summary>Where the bar counts the win; it begins anew when all is counted in one go.</summary>
    SceneObject? chipPoolFrame { get; set; }
}

public static class CountedSteps
{
    /// <summary>The bar begins with what it showed before this script, and adds all of it. What it has counted already stays to be seen.</summary>
    public static void CountAll(this ICountedStep step, SlotModule_SlotsResponse response)
    {
        var jackpot = response.JackpotPayResult.Score;
        var counter = step.chipPoolFrame?.Get<DoubleCounter>();
        var shown = counter?.Value ?? 0;
        counter?.Value = response.TotalScore + jackpot + (GameProxy.Instance.IsInMainGame ? 0 : GameProxy.Instance.FeatureGameWin);
        step._OnSkip.Raise(response.CurrentScore - jackpot);
        counter?.BeginAt(shown);
    }
}

/// <summary>A step that shows what cells of the window have won.</summary>
public abstract class WinStep : PrizeStep
{
    public required WinShow Show { get; init; }

    /// <summary>What the symbols' effects become children of; without it they lie where <see cref="Show"/> has them.</summary>
    public SceneObject? _EffectRoot { get; set; }

    /// <summary>The win is only counted; another step shows it. That one spares whoever hurries, who then sees it here for a moment.</summary>
    public bool IsQuiet
    {
        get => field && !Machine.Skip;
        set;
    }

    public float ShowTime = 1.2f;

    /// <summary>With <see cref="SlotsMachine.Skip"/>, a win is seen only this long.</summary>
    public float ShortTime = Moment;

    /// <summary>How many times as fast.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Until the time is up, or the player wants to go on.</summary>
    protected Wait Seen()
    {
        var start = Clock.Now;
        return Wait.Until(() => Clock.Now - start >= (Machine.Skip ? ShortTime : ShowTime) / Speed);
    }
}

/// <summary>In which turns of a whole window its sounds are heard.</summary>
public enum EffectTimeType
{
    OneTime = 2,
    ManyTime = 4,
}

/// <summary>What is heard of a whole window: a sound for its kind, one for its longest line, and one for all.</summary>
[Flags]
public enum KindOfKindType
{
    SymbolAudios = 2,
    LineType = 4,
    BaseAudio = 8,
}

/// <summary>One symbol fills the window: every cell of it moves.</summary>
public abstract class WholeWindowPlayer : WinStep
{
    readonly CellEffects _effects = new(),
        _extras = new();

    /// <summary>Off, no symbol moves, and the window is celebrated at once.</summary>
    public bool PlayWinEffect;

    /// <summary>So many times the symbols move.</summary>
    public int PlayEffectTime = 1;

    /// <summary>Each turn is faster than the one before by this share of the first, so that many of them don't keep the prize waiting.</summary>
    public float Quickening;

    /// <summary>Off, the next turn, and what comes after the last one, wait for no symbol.</summary>
    public bool WaitWinEffect;

    /// <summary>So long is each effect still seen at its end.</summary>
    public float _effectDelayTime = 0.016f;

    /// <summary>Symbols that move in some of the turns only. Nobody waits for them.</summary>
    public CommonWinPlayer.SpecialEffectAndTimes[] _specialEffectAndTimes = [];

    /// <summary>Wild symbols take on the look of the one that has won.</summary>
    public bool _WildAnimaNeedChange;

    /// <summary>The effects carry the symbols' pictures, so those on the reels are hidden.</summary>
    public bool _isSymbolImageEnable;

    /// <summary>By kind, the keys of what is called out; without any, those of the pay table. Other kinds have no words of their own.</summary>
    public IReadOnlyDictionary<int, string> KindOfKindTable { get; set; } = new Dictionary<int, string>();

    /// <summary>What is heard with that; all other kinds share <see cref="KindOfKindClip"/>.</summary>
    public IntAudioClipPair[] _MixerAudios = [];

    /// <summary>So long is the banner seen where it has a sound of its own.</summary>
    public float _TimeDuration = 4;

    public AudioClip? KindOfKindClip { get; set; }

    /// <summary>Somebody celebrates the window at <see cref="_OnKindOfKindEffect"/>, and says with <see cref="StopEffect"/> that he has done so.</summary>
    public bool HasKindOfKindEffect { get; set; }

    /// <summary>A turn begins.</summary>
    public readonly SlotModule_SlotsResponseEvent _WinEffectOnStart = new();

    /// <summary>The player has seen enough of it.</summary>
    public readonly SceneEvent _OnSkip = new();

    /// <summary>What is called out when the symbols have moved: its key, how long, and with which sound; null for none.</summary>
    public readonly StringEvent _KindStringEvent = new();

    public readonly FloatEvent _DurationEvent = new();

    public readonly AudioClipEvent _AudioEvent = new();

    /// <summary>Now the window is celebrated.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnKindOfKindEffect = new();

    readonly Hold _IsEffectStop = new();

    /// <summary>Each takes over the symbols that it shows in its own way.</summary>
    public CellWinPlayer[] Specials = [];

    /// <inheritdoc cref="CommonWinPlayer.hasBigSymbolState"/>
    public bool hasBigSymbolState => Specials.OfType<BigSymbolWinPlayer>().Any();

    bool _IsSkipKindOfKind;

    /// <summary>The window has been celebrated.</summary>
    public void StopEffect() => _IsEffectStop.Release();

    /// <summary>Windows of this kind have a sound of their own when they are celebrated.</summary>
    public bool HasOwnSoundFor(int kind) => Array.Exists(_MixerAudios, pair => pair.KindID == kind);

    /// <summary>The key of what is called out for a kind; null where it has none of its own.</summary>
    protected string? WordsOf(int kind) =>
        KindOfKindTable.Count > 0
            ? KindOfKindTable.GetValueOrDefault(kind)
            : Array.Find(RandEngineProxy.Parameter.KindOfKindTable, row => row.KindID == kind).ShowText;

    /// <summary>Says what is called out over a window that is won as a whole, and lets it be celebrated.</summary>
    public virtual void PlayKindOfKindEffect(SlotModule_SlotsResponse response)
    {
        var kind = response.KindOfKindResult.KindID;
        if (WordsOf(kind) is { Length: > 0 } words)
            _KindStringEvent.Raise(words);
        if (HasOwnSoundFor(kind))
            _DurationEvent.Raise(_TimeDuration);
        _AudioEvent.Raise(IntAudioClipPair.Of(_MixerAudios, kind) ?? KindOfKindClip!);
        _OnKindOfKindEffect.Raise(response);
    }

    /// <summary>No further turn begins.</summary>
    public void StopAllEffect()
    {
        if (_IsSkipKindOfKind)
            return;
        _IsSkipKindOfKind = true;
        _OnSkip.Raise();
        _effects.EndAll();
        _extras.EndAll();
        foreach (var special in Specials)
            special.StopAllEffect();
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (!response.KindOfKindResult.IsWon)
            return null;
        _effects.Root = _extras.Root = _EffectRoot ?? Show.EffectRoot;
        _IsSkipKindOfKind = false;
        _IsEffectStop.Close(HasKindOfKindEffect && _OnKindOfKindEffect.IsHeard);
        return Celebrate(response);
    }

    /// <summary>All symbols of a turn, counted from 0, have begun to move.</summary>
    protected abstract void TellMoving(SlotModule_SlotsResponse response, int turn);

    IEnumerator<Wait> Celebrate(SlotModule_SlotsResponse response)
    {
        var prize = response.KindOfKindResult.Prize;
        response.CurrentScore += prize;
        for (var time = 0; PlayWinEffect && time < PlayEffectTime && !_IsSkipKindOfKind; time++)
        {
            _WinEffectOnStart.Raise(response);
            var cells = Enumerable.Range(0, response.WindowSymbolAndAttachementRanks.Length).ToList();
            foreach (var special in Specials)
            {
                special.Play(response, cells);
                cells = special.Left;
            }

            foreach (var cell in cells)
            {
                var symbol = Machine.SymbolAt(cell);
                if (!_specialEffectAndTimes.Moves(symbol.Rank, time))
                    continue;
                var isExtra = Array.Exists(_specialEffectAndTimes, entry => entry.SymbolRank == symbol.Rank);
                SlotModule_SymbolRank? look =
                    _WildAnimaNeedChange && symbol.Rank == SlotModule_SymbolRank.WildAll
                        ? ReelTool.TransFormToSymbolRank(SlotFamily.SymbolOf(response.KindOfKindResult.KindID))
                        : null;
                var effect = (isExtra ? _extras : _effects).Play(
                    cell,
                    static identity => identity.AllKindEffectName,
                    _effectDelayTime,
                    Machine.SlotModule_WindowColumnCount,
                    look is { } rank ? ("TypeNum", (float)rank) : null,
                    look
                );
                (effect as AnimationEffect)?.Animator.Speed = 1 + Quickening * time;
                if (_isSymbolImageEnable)
                    Machine.SlotModule_SymbolTransparent(cell, true);
            }

            EffectPool.Instance.GetEffect(Effects.Confetti, Show.EffectRoot, Show.EffectRoot).Play();
            TellMoving(response, time);
            var seen = Clock.Now + Moment;
            yield return Wait.Until(() =>
            {
                if (Machine.Skip && Clock.Now >= seen)
                    StopAllEffect();
                return _IsSkipKindOfKind
                    || (!WaitWinEffect || _effects.AreOver) && !Array.Exists(Specials, static special => special.isInState);
            });
            if (_isSymbolImageEnable)
                Machine.SlotModule_AllSymbolTransparent(false);
        }

        _OnPlayerPrize.Raise(prize);
        PlayKindOfKindEffect(response);
        yield return _IsEffectStop.Passed;
    }
}

/// <summary>A whole window is heard by its kind, by its longest line, or by one sound for all.</summary>
public class KindOfKindPayResultPlayer : WholeWindowPlayer
{
    public EffectTimeType _EffectTimeType = EffectTimeType.ManyTime;

    [EnumFlag("What is heard")]
    public KindOfKindType _KindOfKindType = KindOfKindType.SymbolAudios;

    public IntAudioClipPair[] _SymbolAudios = [];

    public CommonWinPlayer.WinCountAudioClipPair[] _LineTypeAudios = [];

    /// <summary>The longest line is heard in the first turn only.</summary>
    public bool _lineTypeAudioPlayOnce;

    public AudioClip? _BaseTypeAudio;

    /// <summary>Heard where <see cref="_KindOfKindType"/> asks for nothing.</summary>
    public AudioClip? _SymbolsKindOfKindAudio;

    public readonly AudioClipEvent _OnAudio = new();

    protected override void TellMoving(SlotModule_SlotsResponse response, int turn)
    {
        foreach (var clip in ClipsOf(response, turn).OfType<AudioClip>())
            _OnAudio.Raise(clip);
    }

    /// <summary>What is heard in a turn, counted from 0.</summary>
    IEnumerable<AudioClip?> ClipsOf(SlotModule_SlotsResponse response, int turn)
    {
        if (turn > 0 && _EffectTimeType == EffectTimeType.OneTime)
            yield break;
        if (_KindOfKindType.HasFlag(KindOfKindType.SymbolAudios))
            yield return IntAudioClipPair.Of(_SymbolAudios, response.KindOfKindResult.KindID);
        if (_KindOfKindType.HasFlag(KindOfKindType.LineType) && (turn == 0 || !_lineTypeAudioPlayOnce))
        {
            var longest = response
                .GetCurSCRIPT_DATA_ST()
                .prize.linePrize.Select(static line => line.linerank.Length)
                .DefaultIfEmpty()
                .Max();
            yield return Array.Find(_LineTypeAudios, entry => entry.WinCount == longest).AudioClip;
        }

        if (_KindOfKindType.HasFlag(KindOfKindType.BaseAudio))
            yield return _BaseTypeAudio;
        if (_KindOfKindType == 0)
            yield return _SymbolsKindOfKindAudio;
    }
}

/// <summary>What the scatters pay wherever they lie: each steps out of its cell in its own way.</summary>
public class ScatterPayResultsPlayer : WinStep
{
    /// <summary>What counts as a scatter.</summary>
    public SlotModule_SymbolRank ScatterSymbolRank = SlotModule_SymbolRank.ScatterA;

    /// <summary>Every symbol of the result moves, whatever it is.</summary>
    public bool _disregardRank;

    /// <summary>Shows also symbols that pay nothing by themselves.</summary>
    public bool _alwaysShowEffect;

    /// <summary>Whoever hurries sees them together with the lines. Off where what shows the lines leaves them out.</summary>
    public bool SeenWithLines = true;

    /// <summary>The effects carry the symbols' pictures, so those on the reels are hidden.</summary>
    public bool _isSymbolImageEnable;

    /// <summary>So long is each effect still seen at its end.</summary>
    public float _effectDelayTime;

    /// <summary>With what one feature's symbols pay.</summary>
    public readonly DoubleEvent _OnScatterWinPrize = new();

    /// <summary>With the symbols of each feature that is shown.</summary>
    public readonly SlotModule_SymbolRankArrayEvent _OnFeatureRanks = new();

    /// <summary>One of the symbols has moved.</summary>
    public readonly SceneEvent _OnEndDespawnPointEvent = new();

    /// <inheritdoc cref="SpinStep._OnStart"/>
    public SlotModule_SlotsResponseEvent _OnPlay => _OnStart;

    /// <summary>The player was in a hurry when this show began.</summary>
    public bool SkipAnimation { get; set; } = true;

    readonly CellEffects _effects = new();

    /// <summary>What has been counted with the lines of a script.</summary>
    (SlotModule_SlotsResponse? Response, int Script, double Prize) _counted;

    /// <summary>What is seen together is counted, and heard, together: what the lines are to count besides their own.</summary>
    public double CountWithLines(SlotModule_SlotsResponse response)
    {
        if (!Machine.Skip || !SeenWithLines || response.LinePayResults.Length == 0 || IsCounted(response))
            return 0;
        _counted = (response, response.DllIndex, PrizeOf(response));
        return _counted.Prize;
    }

    bool IsCounted(SlotModule_SlotsResponse response) => _counted.Response == response && _counted.Script == response.DllIndex;

    static double PrizeOf(SlotModule_SlotsResponse response) => response.FeatureGameResult.Sum(static result => result.Prize);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        SkipAnimation = Machine.Skip;
        if (Array.Exists(response.FeatureGameResult, IsShown))
            return Pay(response);
        // They have brought something, though they pay nothing by themselves.
        if (response.FeatureGameResult.Length > 0)
            _OnPlay.Raise(response);
        return null;
    }

    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) =>
        response.FeatureGameResult.Length > 0 ? _OnStop : _OnPass;

    bool IsShown(SlotModule_FeatureGameResult result) => result.Prize > 0 || _alwaysShowEffect;

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response)
    {
        Win(response, PrizeOf(response) - (IsCounted(response) ? _counted.Prize : 0));
        _counted = default;
        // Whoever hurries has seen them together with the lines, or has no time for more than the whole window.
        if (IsQuiet || (SkipAnimation && (SeenWithLines && response.LinePayResults.Length > 0 || response.KindOfKindResult.IsWon)))
            yield break;
        _effects.Root = _EffectRoot ?? Show.HitRoot;
        foreach (var result in response.FeatureGameResult)
        {
            if (!IsShown(result))
                continue;
            _OnFeatureRanks.Raise(result.LineSymbolRanks);
            Show.Add(result.Position, areFramed: false);
            foreach (var cell in result.Position)
                if (_disregardRank || (Machine.SymbolAt(cell).Rank & ScatterSymbolRank) != 0)
                    Move(cell);
            if (result.Prize <= 0)
                continue;
            Show.ShowPrize(result.Position, result.Prize);
            _OnScatterWinPrize.Raise(result.Prize);
        }

        yield return Seen();
        if (!Machine.Skip)
            yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
        _effects.EndAll();
        if (_isSymbolImageEnable)
            Machine.SlotModule_AllSymbolTransparent(false);
        Show.Clear();
    }

    void Move(int cell)
    {
        var symbol = Machine.SymbolAt(cell);
        if (
            Show.CoverOf(cell) is not null
            || symbol.Identity is not { } identity
            || _effects.Take(identity.HitEffectName, symbol.Owner, identity.Sprite) is not { } effect
        )
            return;
        if (_isSymbolImageEnable)
            Machine.SlotModule_SymbolTransparent(cell, true);
        (effect as AnimationEffect)?.Boost = Speed;
        effect.OnStop.Add(_OnEndDespawnPointEvent.Raise);
        _effects.Play(effect, cell, _effectDelayTime);
    }
}
