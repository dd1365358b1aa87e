using Zelk.Sheets;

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
public sealed class Mapesco_AllHandle : AllHandle
{
    /// <summary>So long the symbols of one kind stand still before they move again.</summary>
    const float BetweenTurns = 0.1f;

    readonly CellEffects _effects = new();

    public Mapesco_AllHandle() => (_OnAllNormalNum, _OnAllCharacterNum, _OnAllＷeaponNum) = (2, 1, 1);

    /// <summary>From one verse to the next.</summary>
    public float _DelayTimeAudio = 1.6f;

    /// <summary>Begins each verse; for one symbol the last has another in front.</summary>
    public required AudioClip _BetAudio { get; init; }

    public required AudioClip _SpecialAllNormal { get; init; }

    /// <summary>Says whose voice is heard in a verse.</summary>
    public required WinSounds Voices { get; init; }

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    public readonly AudioClipEvent _OnAudio = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        CheckAll(response);
        if (!response.KindOfKindResult.IsWon)
            return null;
        var isMixed = response.KindOfKindResult.KindID >= SlotFamily.First;
        var movesFirst = isMixed && response.LinePayResults.Length > 0;
        Run(Sing(VoiceOf(response), isMixed, KindOfKindPayResultPlayer.PlayEffectTime + (movesFirst ? 1 : 0)));
        return movesFirst ? ShowWinEffect(response) : null;
    }

    /// <summary>A window of figures or weapons has moved before, and moves once more at once.</summary>
    public override void SetKindOfKind(SlotModule_SlotsResponse response)
    {
        base.SetKindOfKind(response);
        KindOfKindPayResultPlayer._effectDelayTime = response.KindOfKindResult.KindID >= SlotFamily.First ? 0 : BetweenTurns;
    }

    public void PlayEffect(int cell) => _effects.Play(cell, static identity => identity.WinEffectName);

    IEnumerator<Wait> ShowWinEffect(SlotModule_SlotsResponse response)
    {
        foreach (var cell in response.LinePayResults.SelectMany(static line => line.Position).Distinct())
            PlayEffect(cell);
        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
        _effects.EndAll();
    }

    /// <summary>That of the best line, or of the best symbol where no line is told of.</summary>
    AudioClip? VoiceOf(SlotModule_SlotsResponse response)
    {
        if (!Voices._SortDescends._DescendType.HasFlag(DescendType.Rank))
            return null;
        var lines = response.LinePayResults.Where(line => line.LineSymbolRanks.Length >= Voices._SortDescends._theSmallestPrizeCount);
        var ranks = lines.Select(static line => line.Rank).ToArray();
        if (ranks.Length == 0)
            ranks = [.. response.WindowSymbolAndAttachementRanks.Select(static cell => cell.Rank)];
        return Voices.OfRank(ranks.DefaultIfEmpty().Max());
    }

    IEnumerator<Wait> Sing(AudioClip? voice, bool isMixed, int verses)
    {
        for (var verse = 0; verse < verses; verse++)
        {
            if (!isMixed && verse == verses - 1)
                _OnAudio.Raise(_SpecialAllNormal);
            _OnAudio.Raise(_BetAudio);
            if (voice is not null)
                _OnAudio.Raise(voice);
            yield return Wait.Seconds(_DelayTimeAudio);
        }
    }
}

/// <summary>Celebrates the treasure in the middle of the compass.</summary>
public sealed class Mapesco_JpPayResult : Component
{
    /// <summary>So many times the reels dance, each time with a sound of its own.</summary>
    public int _PlayEffectTime = 2;

    /// <summary>So long they are still seen before they dance again.</summary>
    public float _DelayTime = 0.15f;

    public required AudioClip[] _SpecialJpAudio { get; init; }

    public required AudioSource _SpecialAudioSource { get; init; }

    /// <summary>The prize is told in the end, and when it has been, the game goes on.</summary>
    public bool _specailEffect = true;

    public float _SpecialDelayTime = 2;

    public required WheelPayResultPlayer Reels { get; init; }

    public readonly SlotModule_BonusResponseEvent _OnStart = new(),
        _OnEffectStart = new(),
        _OnStop = new();

    /// <summary>With the treasure.</summary>
    public readonly DoubleEvent _OnEffectStop = new();

    public void Play(SlotModule_BonusResponse response) => Run(Celebrate(response));

    /// <param name="time">Counted from 0.</param>
    public void PlayAudio(int time) => _SpecialAudioSource.PlayOnce(_SpecialJpAudio[time]);

    /// <summary>Steps for a routine: all reels that have won dance once.</summary>
    public IEnumerator<Wait> PlayInnerEffect(WheelResult round) => Reels.Dance(round.InnerPos, cell => round.InnerObj[cell]);

    IEnumerator<Wait> Celebrate(SlotModule_BonusResponse response)
    {
        var round = response.WheelResultData;
        _OnStart.Raise(response);
        for (var time = 0; time < _PlayEffectTime; time++)
        {
            _OnEffectStart.Raise(response);
            PlayAudio(time);
            yield return Wait.For(PlayInnerEffect(round));
            if (time < _PlayEffectTime - 1)
                yield return Wait.Seconds(_DelayTime);
        }

        if (_specailEffect)
        {
            _OnEffectStop.Raise(round.InnerWin);
            yield return Wait.Seconds(_SpecialDelayTime);
        }

        _OnStop.Raise(response);
    }
}
