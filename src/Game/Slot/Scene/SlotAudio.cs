namespace SlotModule;

/// <summary>Gives a machine its title's sounds.</summary>
public static class SlotAudio
{
    const string Music = HouseSounds.MusicGroup,
        Sound = HouseSounds.SoundGroup;

    /// <summary>From so many bets on, a line sounds like a large win.</summary>
    public const double LargeWin = 5;

    /// <summary>4 decibels less.</summary>
    const float Softer = 0.63f;

    /// <summary>For what goes with a show: whoever hurries sees only where it leads, and hears at once what he has won.</summary>
    public static void PlayUnhurried(this AudioSource source, AudioClip clip)
    {
        if (!SlotsMachine.Instance.Skip)
            source.PlayOnce(clip);
    }

    public static AudioManager Build(SceneObject scene, SlotSounds sounds, SlotsMachine machine, bool isFreeGame)
    {
        var audio = scene.Child("Sounds").Add(new AudioManager());
        audio.Add(nameof(Music), Music, isFreeGame ? sounds.FreeMusic : sounds.Music);
        World.Current.Mixer.Enter(sounds.Room, sounds.Key);
        audio._EachReelAudio =
        [
            .. machine.SlotModule_Reels.Select(
                (reel, place) => new ReelAudio(sounds.ReelStop, sounds.ReelStop, sounds.ListenStop, ReelSource(reel, place))
            ),
        ];
        HintAudio[] landed = [.. sounds.Scatters.Select((clip, place) => place == 0 ? Beside(audio, clip, Softer) : Of(clip))];
        // Where each cell turns by itself, more of them can land than there are notes: the highest one stays.
        landed = [.. landed, .. Enumerable.Repeat(landed[^1], Math.Max(0, machine.Sheet.Cells - landed.Length))];
        audio._EachScatterHintAudio =
        [
            .. machine.Sheet.Scatters.Select(scatter => new HintAudioList(
                RandEngineProxy.ServerSymbolRank(machine.Sheet)[scatter - 1],
                landed
            )),
        ];
        audio._LineHintAudio = [.. sounds.Lines.Select(Of).Select(static line => new LineAudio(line.Hint, line.AudioSource))];
        var (large, entered) = (Of(sounds.LargeWin), Of(sounds.FreeGames));
        Say(GameAudioList.SpinReel, Turning(sounds.Spin, nameof(sounds.Spin)));
        Say(GameAudioList.ListenReel, Turning(sounds.Listen, nameof(sounds.Listen)));
        Say(GameAudioList.LinePay, Beside(audio, sounds.Win));
        Say(GameAudioList.FeaturePay, large);
        Say(GameAudioList.FeatureGame, entered);
        Say(GameAudioList.Jackpot3, Of(sounds.LargeWin));
        Say(GameAudioList.Jackpot4, entered);
        Say(GameAudioList.Jackpot5, Of(sounds.BigWins[0]));
        if (sounds.BonusGame is { } bonus && Of(bonus) is var sound)
            audio._FeatureGameTransAudio = [new(SlotModule_FeatureGameResult.BonusGame, sound.Hint, sound.AudioSource)];
        foreach (var clip in (AudioClip[])[sounds.ReelStop, sounds.ListenStop])
            clip.Prepare();
        return audio;

        // From left to right, each a little higher than the one before; where each cell turns by itself, each softer.
        AudioSource ReelSource(SlotModule_Reel reel, int place)
        {
            var source = audio.AddSource($"Reel {reel.OrderIndex}", Sound);
            var way = (float)place / Math.Max(1, machine.SlotModule_Reels.Length - 1);
            (source.Pan, source.Pitch) = (way - 0.5f, 1 + way * 0.16f);
            source.Volume = MathF.Min(1, MathF.Sqrt(5f / machine.SlotModule_Reels.Length));
            return source;
        }

        // As long as it is not stopped.
        HintAudio Turning(AudioClip clip, string name)
        {
            var source = audio.AddSource(name, Sound);
            source.Loops = true;
            return new(clip.Prepare(), source);
        }

        void Say(GameAudioList moment, HintAudio heard) => Tell(audio, moment, heard);

        HintAudio Of(AudioClip clip) => Leading(audio, clip);
    }

    /// <summary>The sounds of a scene without a machine.</summary>
    /// <param name="highScore">Where something is won there.</param>
    public static void BuildSide(SceneObject scene, Managers managers, SlotSounds sounds, HighScoreEffect? highScore = null)
    {
        var audio = scene.Child("Sounds").Add(new AudioManager());
        audio.Add(nameof(Music), Music, sounds.FreeMusic);
        World.Current.Mixer.Enter(sounds.Room, sounds.Key);
        managers.Starter.OnStart.To(audio, static a => a.PlayLoopCustomizedAudio(nameof(Music)));
        if (highScore is not null)
            Celebrate(audio, sounds, highScore);
    }

    public static void Join(SlotParts parts)
    {
        var (audio, spin) = (parts.Audio, parts.Spin);
        if (!parts.HasOwnMusic)
            parts.Managers.Starter.OnStart.To(audio, static a => a.PlayLoopCustomizedAudio(nameof(Music)));
        spin._OnStart.To(audio, static (a, _) => a.Play(GameAudioList.SpinReel));
        foreach (var reel in parts.Machine.SlotModule_Reels)
        {
            var stop = reel.Owner.Add(new ReelStopAudioPlayer { _spinPlayer = spin });
            reel.OnSpinStop.To(stop, static s => s.Play());
            stop.ReelIndexIsListen.To(audio, static (a, place) => a.PlayReelListenAudio(place));
            stop.ReelIndexSkip.To(audio, static (a, place) => a.PlayReelSkipAudio(place));
            stop.ReelIndexNotSkip.To(audio, static (a, place) => a.PlayReelStopAudio(place));
        }

        // Each coin of a jackpot sounds higher than the one before.
        var coins = 0;
        spin._OnStart.To(_ => coins = 0);
        spin._AttachSymbolGet.To(audio, a => a.PlayHintAudio(coins++, SlotModule_SymbolRank.ScatterA, spin.Skip));
        parts.Hints._OnHint.To(audio, (a, count, rank) => a.PlayHintAudio(count, rank, spin.Skip));
        parts.Listen._ReelListenPlay.To(audio, static (a, _) => a.Play(GameAudioList.ListenReel));
        parts.Listen._ReelListenStop.To(audio, static (a, _) => a.Stop(GameAudioList.ListenReel));
        foreach (var step in parts.Chain.All<PrizeStep>())
            Greet(parts, step);
        if (audio.HasLineSounds)
            foreach (var lines in parts.Chain.All<LineStep>())
                lines._OnPlayerPrize.To(audio, static (a, _) => a.Accompany(GameProxy.Instance.ShownResponse?.LinePayResults ?? []));
        var window = audio.AddSource("Whole window", Sound);
        foreach (var step in parts.Chain.All<KindOfKindPayResultPlayer>())
            step._OnAudio.To(window, static (w, clip) => w.PlayOnce(clip));
        parts.Features._OnStartResponse.To(audio, static (a, response) =>
        {
            if (!a.PlayFeatureGameTransAudio(response.FeatureKind))
                a.Play(GameAudioList.FeatureGame);
        });
        Celebrate(audio, parts.Theme.Sounds, parts.HighScore, parts.HasOwnMusic);
        // What is counted at once needs no fanfare before.
        parts.HighScore._OnCount.To(audio, (a, _) =>
        {
            if (!World.Current.Mixer.IsFirst(parts.Theme.Sounds.LargeWin))
                a.Stop(GameAudioList.FeaturePay);
        });
    }

    /// <summary>What a step pays is heard, and a large win by more. Those that stand in the machine's chain have it already.</summary>
    public static void Greet(SlotParts parts, PrizeStep step)
    {
        // The symbols of a whole window move before it is counted, and its banner comes with the fanfare.
        if (step is WholeWindowPlayer)
            step._OnStart.To(parts.Audio, (a, response) => Sound(a, response.KindOfKindResult.Prize, canBeLarge: false));
        else
            step._OnPlayerPrize.To(parts.Audio, (a, prize) => Sound(a, prize, canBeLarge: true));

        void Sound(AudioManager audio, double prize, bool canBeLarge)
        {
            if (
                prize > 0
                && !step.HasOwnSound
                // A bonus game at the machine itself belongs to its spin.
                && (GameProxy.Instance.ShownResponse ?? GameProxy.Instance.SlotModule_Response) is { } shown
                && parts.WinPlayer?.SpeaksFor(shown) != true
            )
                audio.PlayWinAudio(canBeLarge && prize >= LargeWin * shown.Bet);
        }
    }

    /// <summary>Lets the music climb as long as an amount is counted; the fanfare resolves it.</summary>
    /// <param name="hasOwnMusic">Another may play in place of the usual one, which then doesn't join it afterwards.</param>
    static void Celebrate(AudioManager audio, SlotSounds sounds, HighScoreEffect effect, bool hasOwnMusic = false)
    {
        var (music, isPaused) = (audio._CustomizedAudios.Find(static sound => sound.Key == nameof(Music))!.AudioSource, false);
        GameAudioList[] ranks = [GameAudioList.BigWin, GameAudioList.SuperWin, GameAudioList.MegaWin, GameAudioList.GigaWin];
        for (var rank = 0; rank < ranks.Length; rank++)
            Tell(audio, ranks[rank], Leading(audio, sounds.BigWins[rank]));
        audio.Add(nameof(SlotSounds.Count), Sound, sounds.Count).Leads = true;
        effect._OnCount.To(audio, (a, _) =>
        {
            a.PlayLoopCustomizedAudio(nameof(SlotSounds.Count));
            // Whoever hears no sounds keeps his music.
            if (!World.Current.Mixer.IsOn(Sound) || !music.IsPlaying)
                return;
            isPaused = true;
            a.FadeOutAndPauseCustomizedAudio(nameof(Music));
        });
        effect._OnCounted.To(audio, (a, rank) =>
        {
            a.StopLoopCustomizedAudio(nameof(SlotSounds.Count));
            a.Play(ranks[rank - 1]);
        });
        effect._OnSentAway.To(audio, (a, rank) => a.FadeOut(ranks[rank - 1]));
        effect.OnEnd.To(audio, a =>
        {
            if (isPaused || !hasOwnMusic)
                a.FadeInPauseCustomizedAudio(nameof(Music));
            isPaused = false;
        });
    }

    static void Tell(AudioManager audio, GameAudioList moment, HintAudio heard) =>
        audio._GameAudio = [.. audio._GameAudio, new(moment, heard.Hint, heard.AudioSource)];

    static HintAudio Leading(AudioManager audio, AudioClip clip)
    {
        var sound = Beside(audio, clip);
        sound.AudioSource.Leads = true;
        return sound;
    }

    /// <summary>What comes every few seconds: the music goes on as it is.</summary>
    static HintAudio Beside(AudioManager audio, AudioClip clip, float volume = 1)
    {
        var source = audio.AddSource(clip.Name, Sound);
        source.Volume = volume;
        return new HintAudio(clip.Prepare(), source);
    }
}
