namespace SlotModule;

public sealed class Mapesco_BonusGameController : WheelGameController;

public sealed class Mapesco_BonusNextPlayer : WheelNextPlayer;

public sealed class Mapesco_BonusMari : BonusMari;

public sealed class Mapesco_SlotModule_Reel : SmallReel;

public sealed class Mapesco_FeatureGameFinish : ScoreGameFinish;

public sealed class Mapesco_RandomLineAudios : RandomLineAudios;

/// <summary>
/// Before a window of figures or weapons is paid, its winning symbols move; and the crew sings along until all is
/// counted.
/// </summary>
public sealed class Mapesco_AllHandle : AllHandle
{
    /// <summary>From one verse to the next.</summary>
    public float _DelayTimeAudio = 1.6f;

    /// <summary>Begins each verse; the last one has another in front.</summary>
    public required AudioClip _BetAudio { get; init; }

    public required AudioClip _SpecialAllNormal { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    public readonly AudioClipEvent _OnAudio = new();

    readonly CellEffects _effects = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        CheckAll(response);
        if (!response.KindOfKindResult.IsWon)
            return null;
        Run(Sing(response.LinePayResults.Length > 0));
        return response.LinePayResults.Length > 0 ? ShowWinEffect(response) : null;
    }

    IEnumerator<Wait> ShowWinEffect(SlotModule_SlotsResponse response)
    {
        _effects.Root = _EffectRoot;
        foreach (var cell in response.LinePayResults.SelectMany(static line => line.Position).Distinct())
            _effects.Play(cell, static identity => identity.WinEffectName);
        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
        _effects.EndAll();
    }

    IEnumerator<Wait> Sing(bool hasLines)
    {
        for (var verse = hasLines ? -1 : 0; verse < KindOfKindPayResultPlayer.PlayEffectTime; verse++)
        {
            _OnAudio.Raise(verse == KindOfKindPayResultPlayer.PlayEffectTime - 1 ? _SpecialAllNormal : _BetAudio);
            yield return Wait.Seconds(_DelayTimeAudio);
        }
    }
}

/// <summary>Celebrates the treasure in the middle of the compass.</summary>
public sealed class Mapesco_JpPayResult : Component
{
    /// <summary>So many times the reels dance, each time with a sound of its own.</summary>
    public int _PlayEffectTime = 2;

    public required AudioClip[] _SpecialJpAudio { get; init; }

    public required AudioSource _SpecialAudioSource { get; init; }

    /// <summary>When the prize has been told.</summary>
    public float _SpecialDelayTime = 2;

    public required WheelPayResultPlayer Reels { get; init; }

    public readonly SlotModule_BonusResponseEvent _OnStart = new(),
        _OnEffectStart = new(),
        _OnStop = new();

    /// <summary>With the treasure.</summary>
    public readonly DoubleEvent _OnEffectStop = new();

    public void Play(SlotModule_BonusResponse response) => Run(Celebrate(response));

    IEnumerator<Wait> Celebrate(SlotModule_BonusResponse response)
    {
        var round = response.WheelResultData;
        _OnStart.Raise(response);
        for (var time = 0; time < _PlayEffectTime; time++)
        {
            _OnEffectStart.Raise(response);
            _SpecialAudioSource.PlayOnce(_SpecialJpAudio[time]);
            yield return Wait.For(Reels.Dance(round.InnerPos, cell => round.InnerObj[cell]));
        }

        _OnEffectStop.Raise(round.InnerWin);
        yield return Wait.Seconds(_SpecialDelayTime);
        _OnStop.Raise(response);
    }
}
