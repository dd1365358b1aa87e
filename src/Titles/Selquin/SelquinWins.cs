using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Shows all wins at once, row by row: lower cells lie above higher ones. When the whole window has won, all of it takes a bow.
/// </summary>
public sealed class SQNWinPlayer : CommonWinPlayer
{
    /// <summary>What may decide how a win sounds: how many bets it is worth, its best symbol, and its longest line.</summary>
    [Flags]
    public enum WinPlayType
    {
        WinBet = 1,
        SymbolRank = 2,
        LineType = 4,
    }

    public SQNWinPlayer() => (_OrderBySymbolPos, _regardlessFeaturePlay) = (true, true);

    public WinPlayType _WinPlayType;

    public SymbolRankAudioClipPair[] _SymbolAudios = [];

    /// <summary>Lines of fewer symbols don't choose the sound of theirs.</summary>
    public int _theSmallestPrizeCount = 2;

    /// <summary>By how many bets the win is worth; the gates rise.</summary>
    public WinBetAudioClipPair[] _WinBetAudios = [];

    /// <summary>By the length of the longest line.</summary>
    public WinCountAudioClipPair[] _WinCountAudios = [];

    /// <summary>For a whole window of more than one symbol, and for a win for which no table has another.</summary>
    public AudioClip? _MixedKindAudioClip,
        _DefaultAudioClip;

    /// <summary>With 0: a whole window takes its bow, and nothing of it has been told yet.</summary>
    public readonly DoubleEvent _OnWinPrize = new();

    /// <summary>Nothing is seen any longer than it plays.</summary>
    public override void StopAllEffect() => Stop(static effects => effects.DropDelays());

    /// <summary>Lets the symbol be heard that fills the window.</summary>
    public void PlayAudio(SlotModule_SlotsResponse response)
    {
        if (_WinPlayType.HasFlag(WinPlayType.SymbolRank) && OfWindow() is { } clip)
            _OnAudio.Raise(clip);
    }

    /// <summary>A whole window is seen by whoever hurries, too.</summary>
    protected override bool Shows(SlotModule_SlotsResponse response) => response.KindOfKindResult.IsWon || base.Shows(response);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (!response.KindOfKindResult.IsWon)
            return base.Steps(response);
        ShowAllPlate();
        return base.Steps(response) is { } show ? Bow(show) : null;
    }

    IEnumerator<Wait> Bow(IEnumerator<Wait> show)
    {
        _OnWinPrize.Raise(0);
        yield return Wait.For(show);
    }

    /// <summary>Each rule tells what it has chosen, or else what was chosen before it. The same sound is heard once.</summary>
    protected override AudioClip[] ClipsOf(SlotModule_SlotsResponse response)
    {
        var (tables, clip, told) = (
            new WinSounds { _WinBetAudios = _WinBetAudios, _WinCountAudios = _WinCountAudios },
            _DefaultAudioClip,
            new List<AudioClip?>()
        );
        if (_WinPlayType.HasFlag(WinPlayType.SymbolRank))
            told.Add(clip = response.KindOfKindResult.IsWon ? OfWindow() : OfWins(response));
        if (_WinPlayType.HasFlag(WinPlayType.WinBet))
            told.Add(clip = tables.OfAmount(response.CurrentScore / response.Bet) ?? clip);
        if (_WinPlayType.HasFlag(WinPlayType.LineType))
            told.Add(
                tables.OfLength(response.LinePayResults.Select(static line => line.LineSymbolRanks.Length).DefaultIfEmpty().Max()) ?? clip
            );
        return [.. told.OfType<AudioClip>()];
    }

    protected override int LayerOf(int cell) => SiblingIndexSet.Of(cell);

    AudioClip? OfWindow()
    {
        var ranks = Machine.SlotModule_GetWindowSymbols().Select(static symbol => symbol.Rank).Distinct().ToArray();
        return ranks.Length == 1 ? OfRank(ranks[0]) : _MixedKindAudioClip;
    }

    /// <summary>The sound of the scatters, or of the highest symbol on a line that is long enough.</summary>
    AudioClip? OfWins(SlotModule_SlotsResponse response)
    {
        if (response.FeatureGameResult.Length > 0)
            return OfRank(SlotModule_SymbolRank.ScatterA);
        var lines = Array.FindAll(response.LinePayResults, line => line.LineSymbolRanks.Length >= _theSmallestPrizeCount);
        return lines.Length > 0 ? OfRank(lines.Max(static line => line.Rank)) : _DefaultAudioClip;
    }

    AudioClip? OfRank(SlotModule_SymbolRank rank) => Array.Find(_SymbolAudios, entry => entry.SymbolRank == rank).AudioClip;
}

/// <summary>Lets the window's effects lie above each other row by row, and those that were there first below all.</summary>
public sealed class SiblingIndexSet : Component
{
    readonly HashSet<SceneObject> _hitAfter = [];

    /// <summary>So long it is remembered which were there first.</summary>
    const float Remembered = 1;

    /// <summary>Holds the effects.</summary>
    public required SceneObject TargetGameObject { get; init; }

    public static int Of(int cell)
    {
        var (reel, row) = Math.DivRem(cell, SlotsMachine.Instance.SlotModule_WindowRowCount);
        return row * SlotsMachine.Instance.SlotModule_WindowColumnCount + reel;
    }

    /// <summary>For a player in a hurry, whose effects come all at once. For others it only sees which are there.</summary>
    public void EffectSiblingIndexSet()
    {
        SceneObject[] effects = [.. TargetGameObject.Children.Where(static item => item.Get<AnimationEffect>() is not null)];
        if (SlotsMachine.Instance.Skip)
            foreach (
                var effect in effects
                    .OrderByDescending(_hitAfter.Contains)
                    .ThenByDescending(static item => MathF.Round(item.Position.Y))
                    .ThenBy(static item => item.Position.X)
            )
                effect.SiblingIndex = int.MaxValue;
        else
            _hitAfter.UnionWith(effects);
        Run(Wait.Seconds(Remembered).Then(_hitAfter.Clear));
    }
}

/// <summary>All symbols of a whole window move; then it is told what it has won, with the lines within it.</summary>
public sealed class SQNKindOfKindPayResultPlayer : WholeWindowPlayer
{
    public SQNKindOfKindPayResultPlayer() => (PlayWinEffect, WaitWinEffect) = (true, true);

    /// <summary>With <see cref="GetScore"/>.</summary>
    public readonly DoubleEvent _OnWinPrize = new();

    /// <summary>All has been told.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnEnd = new();

    /// <summary>All symbols have begun to move; each time they do.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnAudio = new();

    /// <summary>The drums begin: for any window, and for one that has a festival of its own.</summary>
    public readonly SceneEvent _OnAudio1 = new(),
        _OnAudio2 = new();

    /// <summary>What the last whole window has won.</summary>
    public double GetScore { get; private set; }

    /// <summary>What is heard of a window by the symbol that fills it.</summary>
    public IntAudioClipPair[] _SymbolAudios
    {
        get;
        set => _MixerAudios = [.. (field = value).Select(static pair => pair with { KindID = SlotFamily.KindOf(pair.KindID) })];
    } = [];

    /// <summary>Heard where the window's kind has no sound of its own.</summary>
    public AudioClip? DefaultClip
    {
        get => KindOfKindClip;
        set => KindOfKindClip = value;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.KindOfKindResult.IsWon)
        {
            response.CountLinesIntoWindow(keepsLines: false);
            GetScore = response.KindOfKindResult.Prize;
        }

        return base.Steps(response);
    }

    protected override void TellMoving(SlotModule_SlotsResponse response, int turn) => _OnAudio.Raise(response);

    public override void PlayKindOfKindEffect(SlotModule_SlotsResponse response)
    {
        if (GetScore > 0)
            _OnWinPrize.Raise(GetScore);
        base.PlayKindOfKindEffect(response);
        _OnEnd.Raise(response);
    }
}

/// <summary>The banner of a whole window.</summary>
public sealed class SQNKindOfKindEffect : KindOfKindEffect;

/// <summary>A whole window is a festival: the swarm comes first, then the drums play as long as the amount is seen.</summary>
public sealed class SQNKindOfKindEffectControl : KindOfKindEffectControl
{
    const float SwarmTime = 2.4f;

    public const string Banner = "SQNKindOfKind";

    public SQNKindOfKindEffectControl() => EffectName = Banner;

    /// <summary>Hears when the drums begin.</summary>
    public required SQNKindOfKindPayResultPlayer SQNKindOfKindPayResultPlayer { get; init; }

    /// <summary>The swarm is about to come.</summary>
    public readonly SceneEvent _OnSwarm = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } banner ? Announce(banner, response.KindOfKindResult.KindID) : null;

    IEnumerator<Wait> Announce(IEnumerator<Wait> banner, int kind)
    {
        var player = SQNKindOfKindPayResultPlayer;
        Score = player.GetScore;
        if (!Machine.Skip)
        {
            _OnSwarm.Raise();
            yield return Pause(SwarmTime);
        }

        (player.HasOwnSoundFor(kind) ? player._OnAudio2 : player._OnAudio1).Raise();
        yield return Wait.For(banner);
    }
}

/// <summary>The symbols move once: what the festival shows then takes its time.</summary>
public sealed class CheckAllword : AllHandle
{
    public CheckAllword() => (_OnAllNormalNum, _OnAllCharacterNum, _OnAllＷeaponNum) = (1, 1, 1);
}

/// <summary>Counts a win to the beat of the drum: on the drum itself what embers and dragons have brought, and any large one in its own show.</summary>
public sealed class SQNHighScoreEffectPlayer : SpinStep
{
    /// <summary>Larger wins have a show of their own.</summary>
    public double Most = 10;

    /// <summary>Before each beat.</summary>
    public required float NextTime;

    /// <summary>The show is over.</summary>
    public readonly SceneEvent _Stop = new();

    public required AudioSource ScoreAudioSource { get; init; }

    /// <summary>The beat, and the last one.</summary>
    public required AudioClip[] ScoreAudioClip { get; init; }

    /// <summary>What is counted on.</summary>
    public required SceneObject Drum { get; init; }

    public required SQNDoubleCounter Counter { get; init; }

    readonly List<Routine?> _beats = [];

    protected override void Created() => Counter.SQNHighScoreEffectPlayer = this;

    static HighScoreEffectPlayer Large => Machine.Owner.Get<HighScoreEffectPlayer>()!;

    /// <inheritdoc cref="HighScoreEffectPlayer.EffectName"/>
    public string EffectName
    {
        get => Large.EffectName;
        set => Large.EffectName = value;
    }

    /// <summary>Shows a large win in the machine's own show.</summary>
    public void Play(double value, BigWinEvent level) => Large.Play(value, level);

    /// <inheritdoc cref="HighScoreEffectPlayer.Play(double, bool)"/>
    public void Play(double value, bool AutoSkip) => Large.Play(value, AutoSkip);

    /// <summary>Beats the drum for what is counted there, too.</summary>
    public void Join(HighScoreEffect effect)
    {
        effect.OnAddInfo.To(this, static (p, _, _) => p.PlayScoreAudio(100));
        effect._OnCounted.To(this, static (p, _) => p.Close());
        effect.OnEnd.To(_Stop.Raise);
    }

    /// <summary>Beats the drum once more than that, whoever else beats it.</summary>
    public void PlayScoreAudio(int Number) => _beats.Add(Run(Beat(Number)));

    public void PlayScoreAudioStop()
    {
        _beats.ForEach(static beat => beat?.Stop());
        _beats.Clear();
    }

    /// <summary>The count is full.</summary>
    public void Close()
    {
        PlayScoreAudioStop();
        ScoreAudioSource.PlayOnce(ScoreAudioClip[1]);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex > 0 && response.CurrentScore > 0 && response.CurrentScore < Most * response.Bet
            ? Count(response.CurrentScore)
            : null;

    IEnumerator<Wait> Count(double won)
    {
        Counter.Value = Machine.Skip ? won : 0;
        Drum.Active = true;
        yield return Wait.For(Motions.Pop(0.3f).Over(Drum, 0.3));
        Counter.PlaySound(won);
        yield return Pause(Counter.Duration + 0.9);
        Counter.Stop();
        // Whoever hurries still reads what it has come to.
        if (Machine.Skip)
            yield return Wait.Seconds(0.4);
        Drum.Active = false;
    }

    IEnumerator<Wait> Beat(int number)
    {
        for (var i = 0; i <= number; i++)
        {
            yield return Wait.Seconds(NextTime);
            ScoreAudioSource.PlayOnce(ScoreAudioClip[0]);
        }
    }
}
