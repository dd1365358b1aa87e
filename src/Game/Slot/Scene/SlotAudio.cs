namespace SlotModule;

/// <summary>Gives a machine its title's sounds.</summary>
public static class SlotAudio
{
    internal const string Music = "MusicVolumn", Sound = "SoundVolumn";

    /// <summary>From so many bets on, a line sounds like a large win.</summary>
    const double LargeWin = 5;

    public static AudioManager Build(SceneObject scene, SlotSounds sounds, bool isFreeGame)
    {
        var audio = scene.Child("Sounds").Add(new AudioManager());
        audio.Add(nameof(Music), Music, isFreeGame ? sounds.FreeMusic : sounds.Music);
        audio.Add(nameof(sounds.Press), Sound, sounds.Press);
        audio.Add(nameof(sounds.Spin), Sound, sounds.Spin);
        audio.Add(nameof(sounds.ReelStop), Sound, sounds.ReelStop);
        audio.Add(nameof(sounds.ListenStop), Sound, sounds.ListenStop);
        audio.Add(nameof(sounds.Listen), Sound, sounds.Listen);
        audio.Add(nameof(sounds.Scatters), Sound, sounds.Scatters);
        audio.Add(nameof(sounds.Win), Sound, sounds.Win, sounds.LargeWin);
        audio.Add(nameof(sounds.BigWin), Sound, sounds.BigWin);
        audio.Add(nameof(sounds.FreeGames), Sound, sounds.FreeGames);
        return audio;
    }

    public static void Join(SlotParts parts)
    {
        var (audio, spin) = (parts.Audio, parts.Chain.Get<SpinPlayer>());
        if (!parts.HasOwnMusic) parts.Managers.Starter.OnStart.To(audio, static a => a.PlayLoopCustomizedAudio(nameof(Music)));
        parts.Machine._OnAsked.To(audio, static a => a.PlayCustomizedAudio(nameof(SlotSounds.Press)));
        spin._OnStart.To(audio, static (a, _) => a.PlayLoopCustomizedAudio(nameof(SlotSounds.Spin)));
        spin._OnStop.To(audio, static (a, _) => a.StopCustomizedAudio(nameof(SlotSounds.Spin)));
        foreach (var reel in parts.Machine.SlotModule_Reels)
        {
            var stop = reel.Owner.Add(new ReelStopAudioPlayer { _spinPlayer = spin });
            reel._OnSpinStop.To(stop, static s => s.Play());
            stop.ReelIndexIsListen.To(audio, static (a, _) => a.PlayCustomizedAudio(nameof(SlotSounds.ListenStop)));
            foreach (var plain in (IntEvent[])[stop.ReelIndexSkip, stop.ReelIndexNotSkip]) plain.To(audio, static (a, _) => a.PlayCustomizedAudio(nameof(SlotSounds.ReelStop)));
        }

        spin._AttachSymbolGet.To(audio, static a => a.PlayCustomizedAudio(nameof(SlotSounds.Scatters)));
        parts.Hints._OnHint.To(audio, static (a, count, _) => a.PlayCustomizedAudio(nameof(SlotSounds.Scatters), count));
        parts.Listen._ReelListenPlay.To(audio, static (a, _) => a.PlayLoopCustomizedAudio(nameof(SlotSounds.Listen)));
        parts.Listen._ReelListenStop.To(audio, static (a, _) => a.StopCustomizedAudio(nameof(SlotSounds.Listen)));
        foreach (var step in parts.Chain.All<WinStep>())
            step._OnPlayerPrize.To(audio, static (a, prize) => a.PlayCustomizedAudio(nameof(SlotSounds.Win), prize >= LargeWin * (GameProxy.Instance.ShownResponse?.Bet ?? 0) ? 1 : 0));
        parts.Features._OnFeatureID.To(audio, static (a, _) => a.PlayCustomizedAudio(nameof(SlotSounds.FreeGames)));
        parts.HighScore.OnPlay.To(audio, static a => a.PlayCustomizedAudio(nameof(SlotSounds.BigWin)));
        parts.HighScore.OnPlay.To(audio, static a => a.FadeOutAndPauseCustomizedAudio(nameof(Music)));
        parts.HighScore.OnEnd.To(audio, static a => a.FadeInPauseCustomizedAudio(nameof(Music)));
    }
}
