namespace SlotModule;

public sealed class Mapesco_BonusGameController : WheelGameController;

public sealed class Mapesco_BonusNextPlayer : WheelNextPlayer;

public sealed class Mapesco_BonusMari : BonusMari;

public sealed class Mapesco_SlotModule_Reel : WheelReel
{
    public Mapesco_SlotModule_Reel() => ReelState = new Mapesco_ReelState();
}

public sealed class Mapesco_ReelState : SmallReelState;

public sealed class Mapesco_FeatureGameFinish : ScoreGameFinish;

public sealed class Mapesco_RandomLineAudios : RandomLineAudios;

/// <summary>
/// Before a window of figures or weapons is paid, its winning symbols move; and the crew sings along until all is
/// counted. The best of them has a voice of its own.
/// </summary>
public sealed class Mapesco_AllHandle : WholeWindowHandle
{
    readonly CellEffects _effects = new();
    readonly RoutineSlot _song;
    float _effectDelayTimeData;

    public Mapesco_AllHandle() => _song = new RoutineSlot(this);

    /// <summary>From one verse to the next.</summary>
    public required float _DelayTimeAudio;

    /// <summary>Begins each verse; for one symbol the last has another in front.</summary>
    public required AudioClip _BetAudio { get; init; }

    public required AudioClip _SpecialAllNormal { get; init; }

    /// <summary>What is heard with the banner of one symbol, of figures, and of weapons.</summary>
    public required AudioClip _OnAllNormal { get; init; }

    public required AudioClip _OnAllCharacter { get; init; }

    public required AudioClip _OnAllＷeapon { get; init; }

    /// <summary>Says whose voice is heard in a verse.</summary>
    public required WinSounds Voices { get; init; }

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    public readonly AudioClipEvent _OnAudio = new();

    /// <summary>Shows what of the window moves before it is paid; then says that it was won as a whole.</summary>
    public override void CheckAll(SlotModule_SlotsResponse response) => Play(response);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.KindOfKindResult.IsWon)
            return ShowWinEffect(response);
        _Normal.Raise(response);
        return null;
    }

    /// <summary>A window of figures or weapons has moved before, and moves once more at once.</summary>
    public override void SetKindOfKind(SlotModule_SlotsResponse response)
    {
        var whole = KindOfKindPayResultPlayer;
        if (!_song.IsRunning)
            _effectDelayTimeData = whole._effectDelayTime;
        switch (response.KindOfKindResult.KindID)
        {
            case > 0 and <= LastNormal:
                (whole.PlayEffectTime, whole.KindOfKindClip) = (2, _OnAllNormal);
                break;
            case Characters:
                (whole.PlayEffectTime, whole._effectDelayTime, whole.KindOfKindClip) = (1, 0, _OnAllCharacter);
                break;
            case Weapons:
                (whole.PlayEffectTime, whole._effectDelayTime, whole.KindOfKindClip) = (1, 0, _OnAllＷeapon);
                break;
        }
    }

    /// <summary>Takes out what a symbol plays when it has won.</summary>
    public Effect? PlayEffect(SlotModule_Symbol symbol) => _effects.Take(symbol, static identity => identity.WinEffectName);

    /// <summary>Steps for a routine: what moves before the window is paid, while the crew begins to sing.</summary>
    public IEnumerator<Wait> ShowWinEffect(SlotModule_SlotsResponse response)
    {
        SetKindOfKind(response);
        _song.Replace(_Play(response));
        if (IsMixed(response) && response.LinePayResults.Length > 0)
        {
            foreach (var cell in response.LinePayResults.SelectMany(static line => line.Position).Distinct())
            {
                var symbol = Machine.SymbolAt(cell);
                symbol.Black = false;
                if (PlayEffect(symbol) is { } effect)
                    _effects.Play(effect, cell, 0.016f);
            }

            yield return _effects.Seen();
            _effects.EndAll();
        }

        _Allword.Raise(response);
    }

    static bool IsMixed(SlotModule_SlotsResponse response) => response.KindOfKindResult.KindID is Characters or Weapons;

    /// <summary>That of the best line that is long enough; for figures and weapons, of the best symbol where no line is told of.</summary>
    AudioClip? VoiceOf(SlotModule_SlotsResponse response)
    {
        var (order, lines) = (Voices._SortDescends, response.LinePayResults);
        if (!order._DescendType.HasFlag(WinPlayer.DescendType.Rank))
            return null;
        SlotModule_SymbolRank[] ranks =
            lines.Length > 0
                ? [.. lines.Where(line => line.LineSymbolRanks.Length >= order._theSmallestPrizeCount).Select(static line => line.Rank)]
            : IsMixed(response) ? [.. response.WindowSymbolAndAttachementRanks.Select(static cell => cell.Rank)]
            : [];
        return ranks.Length > 0 ? Voices.OfRank(ranks.Max()) : null;
    }

    /// <summary>Steps for a routine: the crew sings, a verse for each time that the symbols move.</summary>
    public IEnumerator<Wait> _Play(SlotModule_SlotsResponse response)
    {
        var (whole, voice, isOne) = (
            KindOfKindPayResultPlayer,
            VoiceOf(response),
            response.KindOfKindResult.KindID is > 0 and <= LastNormal
        );
        var mixed = IsMixed(response) ? whole.PlayEffectTime + (response.LinePayResults.Length > 0 ? 1 : 0) : 0;
        for (var verse = 0; verse < (isOne ? whole.PlayEffectTime : mixed); verse++)
        {
            // Whoever hurries has seen the window by then, and hears what follows it.
            if (verse > 0 && Machine.Skip)
                break;
            if (isOne && verse == whole.PlayEffectTime - 1)
                _OnAudio.Raise(_SpecialAllNormal);
            _OnAudio.Raise(_BetAudio);
            if (voice is not null)
                _OnAudio.Raise(voice);
            if (isOne)
                yield return Wait.Seconds(1);
            // After its last turn the window need not stand still.
            if (verse == whole.PlayEffectTime - 2)
                whole._effectDelayTime = 0;
            yield return Wait.Seconds(isOne ? Math.Max(0, _DelayTimeAudio - 1) : _DelayTimeAudio);
        }

        whole._effectDelayTime = _effectDelayTimeData;
    }
}

/// <summary>Celebrates the treasure in the middle of the compass.</summary>
public sealed class Mapesco_JpPayResult : Component
{
    /// <summary>So many times the reels dance, each time with a sound of its own.</summary>
    public int _PlayEffectTime = 1;

    /// <summary>So long the reels are still seen before they dance again.</summary>
    public float _DelayTime;

    public required AudioClip[] _SpecialJpAudio { get; init; }

    public required AudioSource _SpecialAudioSource { get; init; }

    /// <summary>The prize is told in the end, and when it has been, the game goes on.</summary>
    public bool _specailEffect;

    public required float _SpecialDelayTime;

    public required WheelPayResultPlayer Reels { get; init; }

    public readonly SlotModule_BonusResponseEvent _OnStart = new(),
        _OnEffectStart = new(),
        _OnStop = new();

    /// <summary>With what the treasure is worth.</summary>
    public readonly DoubleEvent _OnEffectStop = new();

    public void Play(SlotModule_BonusResponse response) => Run(Celebrate(response));

    /// <param name="time">Counted from 0.</param>
    public void PlayAudio(int time) => _SpecialAudioSource.PlayOnce(_SpecialJpAudio[time]);

    /// <summary>Steps for a routine: all reels that have won dance once.</summary>
    /// <param name="time">Counted from 0.</param>
    public IEnumerator<Wait> PlayInnerEffect(WheelResult round, int time) =>
        Reels.Dance(round.InnerPos, cell => round.InnerObj[cell], delay: time < _PlayEffectTime - 1 ? _DelayTime : 0);

    IEnumerator<Wait> Celebrate(SlotModule_BonusResponse response)
    {
        var round = response.WheelResultData;
        _OnStart.Raise(response);
        for (var time = 0; time < _PlayEffectTime; time++)
        {
            _OnEffectStart.Raise(response);
            PlayAudio(time);
            yield return Wait.For(PlayInnerEffect(round, time));
        }

        if (_specailEffect)
        {
            _OnEffectStop.Raise(round.InnerWin);
            yield return Wait.Seconds(_SpecialDelayTime);
        }

        _OnStop.Raise(response);
    }
}
