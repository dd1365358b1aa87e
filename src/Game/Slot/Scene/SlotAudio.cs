namespace SlotModule;

/// <summary>Gives a machine its title's sounds.</summary>
public sealed class SlotAudio : Component
{
    internal const string Music = "MusicVolumn", Sound = "SoundVolumn";

    /// <summary>From so many bets on, a line sounds like a large win.</summary>
    const double LargeWin = 5;

    public required SlotSounds Sounds { get; init; }

    public required AudioSource Once { get; init; }

    public required AudioSource Spin { get; init; }

    public required AudioSource Listen { get; init; }

    public static void Build(SlotParts parts)
    {
        var (item, sounds) = (parts.Scene.Child("Sounds"), parts.Theme.Sounds);
        item.Child("Music").Add(new AudioSource { Group = Music, Clip = parts.IsFreeGame ? sounds.FreeMusic : sounds.Music, Loops = true, PlaysWhenShown = true, Volume = 0.5f });
        var audio = item.Add(new SlotAudio
        {
            Sounds = sounds, Once = item.Add(new AudioSource { Group = Sound }),
            Spin = item.Child("Spin").Add(new AudioSource { Group = Sound, Clip = sounds.Spin, Loops = true }),
            Listen = item.Child("Listen").Add(new AudioSource { Group = Sound, Clip = sounds.Listen, Loops = true }),
        });
        var spin = parts.Chain.Get<SpinPlayer>();
        parts.Machine._OnAsked.To(audio, static a => a.Play(a.Sounds.Press));
        spin._OnStart.To(audio, static (a, _) => a.Spin.Play());
        spin._OnStop.To(audio, static (a, _) => a.Spin.Stop());
        foreach (var reel in parts.Machine.SlotModule_Reels) reel._OnSpinStop.To(audio, static (a, _) => a.Play(a.Sounds.ReelStop));
        parts.Hints._OnHint.To(audio, static (a, count) => a.Play(a.Sounds.Scatters[Math.Min(count, a.Sounds.Scatters.Length - 1)]));
        parts.Listen._ReelListenPlay.To(audio, static (a, _) => a.Listen.Play());
        parts.Listen._ReelListenStop.To(audio, static (a, _) => a.Listen.Stop());
        foreach (var step in parts.Chain.All<WinStep>()) step._OnPlayerPrize.To(audio, static (a, prize) => a.PlayWin(prize));
        parts.Chain.Get<FeatureGamePlayer>()._OnFeatureID.To(audio, static (a, _) => a.Play(a.Sounds.FreeGames));
        parts.HighScore.OnPlay.To(audio, static a => a.Play(a.Sounds.BigWin));
        foreach (var clip in (AudioClip[])[sounds.Press, sounds.Spin, sounds.ReelStop, sounds.Listen, sounds.Win, .. sounds.Scatters]) clip.Prepare();
    }

    void Play(AudioClip clip) => Once.PlayOnce(clip);

    void PlayWin(double prize) => Play(prize >= LargeWin * (GameProxy.Instance.SlotModule_Response?.Bet ?? 0) ? Sounds.LargeWin : Sounds.Win);
}
