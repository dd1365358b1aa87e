namespace SlotModule;

/// <summary>A sound, and the source on which it replaces or joins what is heard.</summary>
public readonly record struct HintAudio(AudioClip Hint, AudioSource AudioSource);

/// <summary>What one of the game's moments sounds like.</summary>
public readonly record struct GameAudio(GameAudioList AudioType, AudioClip AudioClip, AudioSource AudioSource);

/// <summary>For the first of these symbols that lands, the second, and so on.</summary>
public readonly record struct HintAudioList(SlotModule_SymbolRank rank, HintAudio[] hitaudio);

/// <summary>What a pay line sounds like.</summary>
public readonly record struct LineAudio(AudioClip AudioClip, AudioSource AudioSource);

/// <summary>What leads into the feature games of a kind.</summary>
public readonly record struct FeatureGameTransAudio(int FeatureID, AudioClip AudioClip, AudioSource AudioSource);

public readonly record struct RankCountAudio(SlotModule_SymbolRank Rank, int Count, HintAudio Audio);

public readonly record struct RankAudio(SlotModule_SymbolRank Rank, AudioClip AudioClip, AudioSource AudioSource);

public readonly record struct LineCountAudio(int Count, HintAudio Audio);

/// <summary>How a reel stops: by itself, for a player in a hurry, and after it was waited for.</summary>
public readonly record struct ReelAudio(AudioClip ReelStop, AudioClip ReelSkip, AudioClip ReelListen, AudioSource AudioSource);

/// <summary>What the game's moments, its reels, symbols and wins sound like.</summary>
public sealed partial class AudioManager
{
    public GameAudio[] _GameAudio = [];

    /// <summary>6 decibels less.</summary>
    const float HurriedVolume = 0.5f;

    /// <summary>By reel.</summary>
    public ReelAudio[] _EachReelAudio = [];

    public HintAudioList[] _EachScatterHintAudio = [];

    /// <summary>By the number of the pay line, where each has its own.</summary>
    public LineAudio[] _LineHintAudio = [];

    /// <summary>For the kinds of feature games that don't sound like all others.</summary>
    public FeatureGameTransAudio[] _FeatureGameTransAudio = [];

    public RankCountAudio[] _RankCountAudios = [];
    public RankAudio[] _RankAudios = [];

    /// <summary>By how many lines have won.</summary>
    public LineCountAudio[] _LineCountAudios = [];

    public void Play(GameAudioList type)
    {
        var audio = Find(type);
        Replace(audio.AudioClip, audio.AudioSource);
    }

    public void Stop(GameAudioList type) => Find(type).AudioSource?.Stop();

    /// <summary>Makes room on that source for another clip.</summary>
    public void PlayClip(GameAudioList type) => Stop(type);

    /// <summary>Lets its end go unheard, but not break off.</summary>
    public void FadeOut(GameAudioList type)
    {
        if (Find(type).AudioSource is { IsPlaying: true } source)
            Run(Away(source));

        static IEnumerator<Wait> Away(AudioSource source)
        {
            yield return Wait.For(Motions.Over(0.5, share => source.Volume = 1 - share));
            source.Stop();
            source.Volume = 1;
        }
    }

    public void PlayReelStopAudio(int index) => PlayReel(index, static reel => reel.ReelStop);

    /// <summary>The stop of a reel for a player in a hurry. They come nearly all at once, so each is softer.</summary>
    public void PlayReelSkipAudio(int index) => PlayReel(index, static reel => reel.ReelSkip, HurriedVolume);

    public void PlayReelListenAudio(int index) => PlayReel(index, static reel => reel.ReelListen);

    public void EnableReelAudio(bool isOn)
    {
        foreach (var reel in _EachReelAudio)
            reel.AudioSource?.Enabled = isOn;
    }

    /// <param name="count">How many there were before.</param>
    /// <param name="isHurried">The reels stop all at once, and so do these.</param>
    public void PlayHintAudio(int count, SlotModule_SymbolRank rank, bool isHurried = false)
    {
        var audio = (Array.Find(_EachScatterHintAudio, list => list.rank == rank).hitaudio ?? []).ElementAtOrDefault(count);
        Replace(audio.Hint, audio.AudioSource, isHurried ? HurriedVolume : 1);
    }

    public void PlayWinAudio(bool isLarge) => Play(isLarge ? GameAudioList.FeaturePay : GameAudioList.LinePay);

    public void PlayLineAudio(int index)
    {
        var audio = _LineHintAudio.ElementAtOrDefault(index);
        Replace(audio.AudioClip, audio.AudioSource);
    }

    /// <returns>Whether the kind has a sound of its own.</returns>
    public bool PlayFeatureGameTransAudio(int checkID)
    {
        var audio = Array.Find(_FeatureGameTransAudio, audio => audio.FeatureID == checkID);
        Replace(audio.AudioClip, audio.AudioSource);
        return audio.AudioSource is not null;
    }

    public void PlayRankCountAudio(int count, SlotModule_SymbolRank rank) =>
        Join(Array.Find(_RankCountAudios, audio => audio.Rank == rank && audio.Count == count).Audio);

    public void PlayRankAudio(SlotModule_SymbolRank rank)
    {
        var audio = Array.Find(_RankAudios, audio => audio.Rank == rank);
        Join(new(audio.AudioClip, audio.AudioSource));
    }

    public void PlayLineCountAudio(int count) => Join(Array.Find(_LineCountAudios, audio => audio.Count == count).Audio);

    /// <summary>Some wins on lines have a sound of their own, which joins that of all wins.</summary>
    public bool HasLineSounds => _RankCountAudios.Length + _RankAudios.Length + _LineCountAudios.Length > 0;

    /// <summary>For how many lines there are, for their symbols, and for so many of one.</summary>
    public void Accompany(SlotModule_LinePayResult[] lines)
    {
        PlayLineCountAudio(lines.Length);
        foreach (var rank in lines.Select(static line => line.Rank).Distinct())
            PlayRankAudio(rank);
        foreach (var (rank, count) in lines.Select(static line => (line.Rank, line.LineCountType)).Distinct())
            PlayRankCountAudio(count, rank);
    }

    GameAudio Find(GameAudioList type) => Array.Find(_GameAudio, audio => audio.AudioType == type);

    void PlayReel(int index, Func<ReelAudio, AudioClip> clip, float share = 1)
    {
        if (index >= 0 && index < _EachReelAudio.Length)
            Replace(clip(_EachReelAudio[index]), _EachReelAudio[index].AudioSource, share);
    }

    static void Replace(AudioClip clip, AudioSource? source, float share = 1)
    {
        if (source is null)
            return;
        source.Clip = clip;
        source.Play(share);
    }

    static void Join(HintAudio audio) => audio.AudioSource?.PlayOnce(audio.Hint);
}
