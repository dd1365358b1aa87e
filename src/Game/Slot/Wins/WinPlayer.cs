namespace SlotModule;

static class TurnsOfSymbols
{
    /// <summary>A symbol without an entry moves in every turn.</summary>
    public static bool Moves(this CommonWinPlayer.SpecialEffectAndTimes[] entries, SlotModule_SymbolRank rank, int turn) =>
        Array.Find(entries, entry => entry.SymbolRank == rank)?.PlayIndex.Contains(turn) ?? true;
}

/// <summary>
/// Shows all wins of a spin at once: every symbol that took part plays its own effect, and the sounds fit the win. Some
/// of the symbols may be left to players of their own. What the wins pay was counted before.
/// </summary>
public abstract class CommonWinPlayer : SpinStep
{
    /// <summary>What makes one win speak for all: the highest symbol, or, before that, the best prize.</summary>
    [Flags]
    public enum DescendType
    {
        Rank = 1,
        Prize = 2,
    }

    /// <summary>How the symbol is found that speaks for a whole win.</summary>
    public sealed record SortDescends
    {
        public DescendType _DescendType { get; init; } = DescendType.Rank;

        public SymbolRankAudioClipPair[] _SymbolAudios { get; init; } = [];

        /// <summary>Wins of fewer symbols don't speak.</summary>
        public int _theSmallestPrizeCount { get; init; }

        /// <summary>Scatters may speak too.</summary>
        public bool _addScatterOrderByDescend { get; init; }

        /// <summary>Scatters have sounds of their own only where no line pays.</summary>
        public bool _isFeatureRankAudioNone { get; init; }
    }

    public readonly record struct WinBetAudioClipPair(double BetGate, AudioClip AudioClip);

    public readonly record struct WinCountAudioClipPair(int WinCount, AudioClip AudioClip);

    /// <summary>The turns of a show, counted from 0, in which a symbol moves.</summary>
    public sealed record SpecialEffectAndTimes(SlotModule_SymbolRank SymbolRank, params int[] PlayIndex);

    /// <summary>Sounds by the length of a line, for lines of certain symbols.</summary>
    public sealed record RankAndLineType(SlotModule_SymbolRank Rank, params WinCountAudioClipPair[] WinCountAudios);

    public readonly record struct WinRankandPos(int pos, SlotModule_SymbolRank rank);

    public WinSounds Sounds = new();

    /// <summary>Each takes over the symbols that it shows in its own way.</summary>
    public CellWinPlayer[] Specials = [];

    /// <summary>Among them are symbols as large as whole reels, or symbols whose effects overlap in a fixed order.</summary>
    public bool hasBigSymbolState => Specials.OfType<BigSymbolWinPlayer>().Any();

    public bool hasArrangementSymbolState => Specials.OfType<ArrangementWinPlayer>().Any();

    /// <summary>Nobody waits for symbols that move in some of the turns only.</summary>
    public SpecialEffectAndTimes[] _specialEffectAndTimes = [];

    public int _PlayEffectTimes = 1;

    public float _BeforeStartWaitForSec;

    /// <summary>Wins of fewer bets are not shown.</summary>
    public double _theSmallestWinBet = -1;

    /// <summary>The effects carry the symbols' pictures, so those on the reels are hidden.</summary>
    public bool _isSymbolImageEnable;

    /// <summary>Later cells lie above earlier ones; otherwise those of lines above those of features.</summary>
    public bool _OrderBySymbolPos;

    /// <summary>The sound for the length of the win is heard in the first turn only.</summary>
    public bool _lineTypeAudioPlayOnce;

    /// <summary>Shows a feature's symbols also when they pay nothing by themselves.</summary>
    public bool _regardlessFeaturePlay;

    /// <summary>Shows all of a feature's symbols, not only the scatters.</summary>
    public bool _disregardRank;

    public readonly AudioClipEvent _OnAudio = new();

    /// <summary>With the cell whose effect begins, and ends.</summary>
    public readonly IntEvent _OnPlayEffectIndex = new();

    public readonly IntEvent _OnEffectIndex = new();

    /// <summary>Each feature and then each line is shown by itself, one after the other; all that says how a show of everything runs doesn't count.</summary>
    public bool _IsWinPlayAlone;

    /// <summary>So many wins are shown alone in peace; more of them quicker, so that nobody waits for the twentieth line.</summary>
    public float _AloneInPeace = 3;

    public readonly SlotModule_SlotsResponseEvent _OnAloneStart = new();

    /// <summary>With the place of the feature, or of the line, among its kind.</summary>
    public readonly IntEvent _OnAloneWinEffectStart = new();

    /// <summary>With the place of each line that has been shown.</summary>
    public readonly IntEvent _OnAloneWinEffectStop = new();

    /// <summary>All symbols of a turn have begun to move.</summary>
    public readonly SceneEvent _OnSiblingIndex = new();

    /// <summary>Cells that have won are lit before they move.</summary>
    public bool IsBlackSymbol { get; set; } = true;

    readonly CellEffects _effects = new(),
        _extras = new();
    bool _showAllPlate;

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    /// <summary>Set, each symbol's effect is as large as its reel wants it.</summary>
    public bool _ChangeScaleWithSymbol;

    public SlotModule_EffectScaleManager? _EffectScaleManager;

    /// <summary>How the symbol is found whose sound is heard; titles change it while they play.</summary>
    public SortDescends _SortDescends
    {
        get => Sounds._SortDescends;
        set => Sounds = Sounds with { _SortDescends = value };
    }

    /// <summary>How fast the effects run.</summary>
    public float Speed { get; set; } = 1;

    public SlotModule_SymbolRank ScatterSymbolRank { get; init; } = SlotModule_SymbolRank.ScatterA;

    /// <summary>So long is each effect still seen at its end.</summary>
    public float _effectDelayTime = 0.016f;

    /// <summary>Nothing is being shown, or what is shown comes to its end.</summary>
    public bool SkipAnimation { get; set; } = true;

    protected CellEffects Effects => _effects;

    /// <summary>The sounds of this player that may be heard.</summary>
    protected virtual WinSounds Heard => Sounds;

    /// <summary>How many reels the longest line has, or symbols the largest feature.</summary>
    public static int CheckPrizeMaxCount(SlotModule_LinePayResult[] lines, SlotModule_FeatureGameResult[] features) =>
        Math.Max(
            lines.Select(static line => line.LineCountType).DefaultIfEmpty().Max(),
            features.Select(static result => result.Position.Length).DefaultIfEmpty().Max()
        );

    /// <summary>In the next turn every symbol of the window plays its effect.</summary>
    public void ShowAllPlate() => _showAllPlate = true;

    public virtual void StopAllEffect() => EndNow();

    /// <summary>Ends the show, but lets the effects find their own way out.</summary>
    public void StopAllEffectByTrigger() => Stop(static effects => effects.AskToEnd());

    /// <summary>The player has a sound of its own for such a win.</summary>
    public bool SpeaksFor(SlotModule_SlotsResponse response) => Shows(response) && ClipsOf(response).Length > 0;

    /// <summary>What is heard of a win that is shown as a whole. Where nothing moves, nothing is heard.</summary>
    protected virtual AudioClip[] ClipsOf(SlotModule_SlotsResponse response) =>
        Wins(response.FeatureGameResult, response.LinePayResults).Count > 0 ? Heard.For(response, ScatterSymbolRank) : [];

    /// <summary>Wins that are shown one by one have a beginning each, and one that waits begins after that.</summary>
    protected override bool BeginsAtOnce => !_IsWinPlayAlone && _BeforeStartWaitForSec <= 0;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        !Shows(response) ? null
        : _IsWinPlayAlone ? _PlayScatterLineAlone(response)
        : _PlayScatterLine(response);

    /// <summary>A win that is not shown counts as seen.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) =>
        response.LongestWin > 0 ? _OnStop : _OnPass;

    protected virtual bool Shows(SlotModule_SlotsResponse response) =>
        response.CurrentScore / response.Bet >= _theSmallestWinBet && !Machine.Skip && response.LongestWin > 0;

    IEnumerator<Wait> _PlayScatterLine(SlotModule_SlotsResponse response)
    {
        SkipAnimation = false;
        if (_BeforeStartWaitForSec > 0)
        {
            yield return Wait.Seconds(_BeforeStartWaitForSec);
            _OnStart.Raise(response);
        }

        var clips = ClipsOf(response);
        Machine.SlotModule_BlackWindowSymbols(true);
        for (var turn = 0; turn < _PlayEffectTimes && !SkipAnimation; turn++)
        {
            var (wins, isWhole) = Next(response.FeatureGameResult, response.LinePayResults);
            var cells = wins.Select(static win => win.pos).Distinct().ToList();
            Hide(wins, true);
            foreach (var clip in clips)
                _OnAudio.Raise(clip);
            if (_lineTypeAudioPlayOnce)
                clips = [.. clips.Where(clip => clip != Heard.OfLength(response.LongestWin))];
            foreach (var special in Specials)
            {
                special.Play(response, cells, IsBlackSymbol);
                cells = special.Left;
            }

            Note("PlayScatterLine Line Effect Before");
            foreach (var win in wins)
                if (cells.Contains(win.pos) && _specialEffectAndTimes.Moves(win.rank, turn))
                    Play(win, CountOf(response, win.pos, isWhole));
            TellMoving();
            var least = Clock.Now + Least(response);
            yield return Wait.Until(() => HaveMoved(least));
            // What others show may take longer, and no cell beside it stays empty.
            Hide(wins.FindAll(win => cells.Contains(win.pos)), false);
            yield return Wait.Until(() => HaveMoved(least) && !Array.Exists(Specials, static special => special.isInState));
            Note("PlayScatterLine Line Effect After");
            Hide(wins, false);
        }

        if (!SkipAnimation && Linger(response) is { } rest)
            yield return Wait.For(rest);
        Machine.SlotModule_BlackWindowSymbols(false);
        SkipAnimation = true;
        Note("PlayScatterLine After");
    }

    /// <summary>All symbols of a turn have begun to move.</summary>
    protected virtual void TellMoving() => _OnSiblingIndex.Raise();

    /// <summary>The symbols have moved, and what has won is still lit: some wins are looked at longer.</summary>
    protected virtual IEnumerator<Wait>? Linger(SlotModule_SlotsResponse response) => null;

    IEnumerator<Wait> _PlayScatterLineAlone(SlotModule_SlotsResponse response)
    {
        SkipAnimation = false;
        _OnAloneStart.Raise(response);
        Machine.SlotModule_BlackWindowSymbols(true);
        var pace = Math.Max(1, (response.FeatureGameResult.Length + response.LinePayResults.Length) / _AloneInPeace);
        foreach (var (place, feature) in response.FeatureGameResult.Index())
        {
            if (Machine.Skip)
                break;
            Note("PlayScatterLineAlone Scatter Effect Before");
            yield return Wait.For(Alone(response, place, Heard.OfRank(feature.LineSymbolRanks.FirstOrDefault()), [feature], [], pace));
            Note("PlayScatterLineAlone Scatter Effect After");
        }

        foreach (var (place, line) in response.LinePayResults.Index())
        {
            if (Machine.Skip)
                break;
            Note("PlayScatterLineAlone Line Effect Before");
            yield return Wait.For(Alone(response, place, Heard.OfRank(line.Rank), [], [line], pace));
            Note("PlayScatterLineAlone Line Effect After");
            _OnAloneWinEffectStop.Raise(place);
        }

        yield return Wait.Until(() => !Array.Exists(Specials, static special => special.isInState));
        Machine.SlotModule_BlackWindowSymbols(false);
        SkipAnimation = true;
        Note("PlayScatterLineAlone After");
    }

    IEnumerator<Wait> Alone(
        SlotModule_SlotsResponse response,
        int place,
        AudioClip? clip,
        SlotModule_FeatureGameResult[] features,
        SlotModule_LinePayResult[] lines,
        float pace
    )
    {
        _OnAloneWinEffectStart.Raise(place);
        Machine.SlotModule_BlackWindowSymbols(true);
        var (wins, isWhole) = Next(features, lines);
        Hide(wins, true);
        foreach (var win in wins)
        {
            _OnAudio.Raise(clip ?? Sounds._DefaultClip ?? HouseSounds.None);
            Play(win, CountOf(response, win.pos, isWhole), pace);
        }

        yield return Wait.Until(() => _effects.AreOver);
        Hide(wins, false);
    }

    /// <summary>Where the effects carry the symbols' pictures.</summary>
    void Hide(List<WinRankandPos> wins, bool isHidden)
    {
        if (!_isSymbolImageEnable)
            return;
        foreach (var win in wins)
            Machine.SlotModule_SymbolTransparent(win.pos, isHidden);
    }

    /// <summary>What is to move in the next turn: all symbols, if that was asked for, or those that have won.</summary>
    (List<WinRankandPos> Wins, bool AreAll) Next(SlotModule_FeatureGameResult[] features, SlotModule_LinePayResult[] lines)
    {
        if (!_showAllPlate)
            return (Wins(features, lines), false);
        _showAllPlate = false;
        return ([.. Enumerable.Range(0, Machine.Sheet.Cells).Select(cell => new WinRankandPos(cell, Machine.SymbolAt(cell).Rank))], true);
    }

    /// <summary>What has won. A symbol that both a feature and a line count moves as the feature says.</summary>
    List<WinRankandPos> Wins(SlotModule_FeatureGameResult[] features, SlotModule_LinePayResult[] lines)
    {
        List<WinRankandPos> wins = [];
        foreach (var result in features)
        {
            if (result.Prize <= 0 && (_IsWinPlayAlone || !_regardlessFeaturePlay))
                continue;
            foreach (var (cell, rank) in result.Position.Zip(result.LineSymbolRanks))
                if ((_disregardRank || (rank & ScatterSymbolRank) != 0) && !wins.Contains(new(cell, rank)))
                    wins.Add(new(cell, rank));
        }

        foreach (var line in lines)
        foreach (var (cell, rank) in line.Position.Zip(line.LineSymbolRanks))
            if (!wins.Exists(win => win.pos == cell))
                wins.Add(new(cell, rank));
        return _OrderBySymbolPos && !_IsWinPlayAlone ? [.. wins.OrderBy(win => LayerOf(win.pos))] : wins;
    }

    /// <summary>How far above the others a cell's effect lies.</summary>
    protected virtual int LayerOf(int cell) => cell;

    /// <summary>How many symbols the effect of one is told of.</summary>
    protected virtual int CountOf(SlotModule_SlotsResponse response, int cell) => response.LongestWin;

    int CountOf(SlotModule_SlotsResponse response, int cell, bool isWhole) =>
        isWhole ? Machine.SlotModule_ReelCount
        : Machine.SlotModule_SlotMachineParameter.IsWinCountTrigger ? CountOf(response, cell)
        : 0;

    /// <summary>Takes out what a symbol plays when it wins, without playing it.</summary>
    /// <param name="symbolPos">Its cell, whose reel may want another size.</param>
    public Effect? PlayEffect(SlotModule_Symbol symbol, int symbolPos = 0) => PlayEffect(symbol, symbol.Rank, symbolPos);

    /// <param name="rank">What the symbol has counted as.</param>
    public Effect? PlayEffect(SlotModule_Symbol symbol, SlotModule_SymbolRank rank, int symbolPos)
    {
        _effects.Scales = _ChangeScaleWithSymbol ? _EffectScaleManager : null;
        return _effects.Take(symbol, rank, symbolPos, static identity => identity.WinEffectName);
    }

    void Play(WinRankandPos win, int count, float pace = 1)
    {
        var symbol = Machine.SymbolAt(win.pos);
        if (IsBlackSymbol)
            symbol.Black = false;
        if (PlayEffect(symbol, win.rank, win.pos) is not { } effect)
            return;
        if (effect is AnimationEffect { Animator: var animator })
        {
            animator.Set("WinCount", count);
            animator.Set("Boost", Speed);
            animator.Speed = pace;
        }

        effect.OnPlayEffect.Add(e => _OnPlayEffectIndex.Raise(e.Zorder));
        effect.OnStopEffect.Add(e => _OnEffectIndex.Raise(e.Zorder));
        var isExtra = !_IsWinPlayAlone && Array.Exists(_specialEffectAndTimes, entry => entry.SymbolRank == win.rank);
        (_extras.Scales, var effects) = (_effects.Scales, isExtra ? _extras : _effects);
        effects.Play(effect, win.pos, _effectDelayTime);
    }

    /// <summary>How long a turn is seen by whoever hurries: a whole window is not missed.</summary>
    protected virtual double Least(SlotModule_SlotsResponse response) => response.KindOfKindResult.IsWon ? Moment : 0;

    /// <summary>None of its own symbols moves any more; a player who wants to go on ends it.</summary>
    bool HaveMoved(double least)
    {
        if (Machine.Skip && Clock.Now >= least)
        {
            EndNow();
            _effects.Hurry();
            _extras.Hurry();
        }

        return _effects.AreOver;
    }

    void EndNow() => Stop(static effects => effects.EndAll());

    protected void Stop(Action<CellEffects> how)
    {
        if (SkipAnimation)
            return;
        SkipAnimation = true;
        Note("StopAllEffect");
        how(_effects);
        how(_extras);
        foreach (var special in Specials)
            special.StopAllEffect();
    }

    /// <summary>For those who look for a show that does not end.</summary>
    void Note(string where) => Debug.LogFormat("[WinPlayer] {0} , SkipAnimation : {1}", where, SkipAnimation);
}

/// <summary>Chooses the sounds of a win by its size, its symbols and its lines.</summary>
public class WinPlayer : CommonWinPlayer
{
    /// <summary>What lets a win be heard: how many bets it is worth, the symbol that speaks for it, its length, and that of its best line.</summary>
    [Flags]
    public enum WinPlayType
    {
        WinBet = 1,
        SortDescend = 2,
        LineType = 4,
        RankLineType = 8,
    }

    /// <summary>Without any of them a win has the sound that all share.</summary>
    public WinPlayType _WinPlayType { get; init; }

    protected override WinSounds Heard => Sounds.Of(_WinPlayType);
}
