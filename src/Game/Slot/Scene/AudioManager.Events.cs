namespace SlotModule;

/// <summary>The moments that every machine has.</summary>
public enum GameAudioList
{
    SpinReel,
    ListenReel,
    Jackpot4,
    Jackpot5,
    LinePay,
    FeaturePay,
    FeatureGame,
    GigaWin,
    MegaWin,
    SuperWin,
    BigWin,
    Jackpot3,
}

/// <summary>A sound, and the source on which it replaces or joins what is heard.</summary>
public readonly record struct HintAudio(AudioClip Hint, AudioSource AudioSource);

/// <summary>How a reel stops: by itself, for a player in a hurry, and after it was waited for.</summary>
public readonly record struct ReelAudio(AudioClip ReelStop, AudioClip ReelSkip, AudioClip ReelListen, AudioSource AudioSource);

/// <summary>What the game's moments, its reels, symbols and wins sound like.</summary>
public sealed partial class AudioManager
{
    public Dictionary<GameAudioList, HintAudio> _GameAudio = [];

    /// <summary>6 decibels less.</summary>
    const float HurriedVolume = 0.5f;

    /// <summary>By reel.</summary>
    public ReelAudio[] _EachReelAudio = [];

    /// <summary>For the first of these symbols that lands, the second, and so on.</summary>
    public Dictionary<SlotModule_SymbolRank, HintAudio[]> _EachScatterHintAudio = [];

    /// <summary>For a win, and for a large one.</summary>
    public HintAudio[] _WinAudio = [];

    /// <summary>By the number of the pay line, where each has its own.</summary>
    public HintAudio[] _LineHintAudio = [];

    /// <summary>By the kind of feature game that is entered; 0 is for all that have none of their own.</summary>
    public Dictionary<int, HintAudio> _FeatureGameTransAudio = [];

    public Dictionary<(SlotModule_SymbolRank Rank, int Count), HintAudio> _RankCountAudios = [];
    public Dictionary<SlotModule_SymbolRank, HintAudio> _RankAudios = [];

    /// <summary>By how many lines have won.</summary>
    public Dictionary<int, HintAudio> _LineCountAudios = [];

    public void Play(GameAudioList type) => Replace(_GameAudio.GetValueOrDefault(type));

    public void Stop(GameAudioList type) => _GameAudio.GetValueOrDefault(type).AudioSource?.Stop();

    /// <summary>Makes room on that source for another clip.</summary>
    public void PlayClip(GameAudioList type) => Stop(type);

    /// <summary>Lets its end go unheard, but not break off.</summary>
    public void FadeOut(GameAudioList type)
    {
        if (_GameAudio.GetValueOrDefault(type).AudioSource is { IsPlaying: true } source)
            Run(Away(source));

        static IEnumerator<Wait> Away(AudioSource source)
        {
            yield return Wait.For(Motions.Over(0.5, share => source.Volume = 1 - share));
            source.Stop();
            source.Volume = 1;
        }
    }

    public void PlayReelStopAudio(int index) => Replace(Reel(index, static reel => reel.ReelStop));

    /// <summary>Those of a player in a hurry come nearly all at once, so each is softer.</summary>
    public void PlayReelSkipAudio(int index) => Replace(Reel(index, static reel => reel.ReelSkip), HurriedVolume);

    public void PlayReelListenAudio(int index) => Replace(Reel(index, static reel => reel.ReelListen));

    public void EnableReelAudio(bool isOn)
    {
        foreach (var reel in _EachReelAudio)
            reel.AudioSource.Enabled = isOn;
    }

    /// <param name="count">How many there were before.</param>
    /// <param name="isHurried">The reels stop all at once, and so do these.</param>
    public void PlayHintAudio(int count, SlotModule_SymbolRank rank, bool isHurried = false) =>
        Replace((_EachScatterHintAudio.GetValueOrDefault(rank) ?? []).ElementAtOrDefault(count), isHurried ? HurriedVolume : 1);

    public void PlayWinAudio(bool isLarge) => Replace(_WinAudio.ElementAtOrDefault(isLarge ? 1 : 0));

    public void PlayLineAudio(int index) => Replace(_LineHintAudio.ElementAtOrDefault(index));

    public void PlayFeatureGameTransAudio(int checkID = 0) =>
        Replace(_FeatureGameTransAudio.GetValueOrDefault(checkID, _FeatureGameTransAudio.GetValueOrDefault(0)));

    public void PlayRankCountAudio(int count, SlotModule_SymbolRank rank) => Join(_RankCountAudios.GetValueOrDefault((rank, count)));

    public void PlayRankAudio(SlotModule_SymbolRank rank) => Join(_RankAudios.GetValueOrDefault(rank));

    public void PlayLineCountAudio(int count) => Join(_LineCountAudios.GetValueOrDefault(count));

    HintAudio Reel(int index, Func<ReelAudio, AudioClip> clip) =>
        index >= 0 && index < _EachReelAudio.Length ? new(clip(_EachReelAudio[index]), _EachReelAudio[index].AudioSource) : default;

    static void Replace(HintAudio audio, float share = 1)
    {
        if (audio.AudioSource is not { } source)
            return;
        source.Clip = audio.Hint;
        source.Play(share);
    }

    static void Join(HintAudio audio) => audio.AudioSource?.PlayOnce(audio.Hint);
}
