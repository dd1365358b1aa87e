using Zelk.Sheets;
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>What only the dragon's cave has: its fires, its roar, symbols that grow over full reels, and music that leads into the free games and out of them.</summary>
sealed class DunmoraTitle : SlotTitle
{
    public override SlotSheet Sheet => DunmoraSheet.Sheet;

    static readonly AudioClip SmallHit = Synth.Clip("growl", 0.5f, [.. Drum("7.5", 0.12f)], loudness: -20);

    static readonly AudioClip BigHit = Synth.Clip("roar", 1.6f,
    [
        Brass with { Start = 0, Length = 1.4f, Pitch = 62, SlideTo = 41, Attack = 0.12f, Decay = 1.4f, Dull = 700 },
        new(0, 1.3f, 7) { Wave = Wave.Noise, Attack = 0.15f, Decay = 2.4f, Dull = 520, Volume = 0.9f },
        .. Drum("9.7.5", 0.14f),
    ], loudness: -15);

    protected override SlotTheme MakeTheme() => new DunmoraTheme();

    public override void Build(SlotParts parts)
    {
        foreach (var side in (int[])[-1, 1])
        {
            var light = parts.Scene.Child("Firelight").At(side * DunmoraCave.FireX, DunmoraCave.FireY, 460, 460).Draw(Look.Light);
            (light.Color, light.IsLight) = (Palette.Of(0xFF6A10), true);
            light.Owner.Add(new Dunmora_FireBlinking { Image = light });
        }

        var sounds = parts.Theme.Sounds;
        var item = parts.Scene.Child("Roar");
        var audio = item.Add(new Dunmora_WinAudio
        {
            SmallHitClip = SmallHit, BigHitClip = BigHit, SmallWinClip = sounds.Win, BigWinClip = sounds.LargeWin,
            HitAudioSource = Source(item, "Hit"), WinAudioSource = Source(item, "Win"),
        });
        parts.Score._OnGetScore.To(audio, static (a, score) => a.PlayHitAudio(score));
        var large = item.Add(new BigSymbolWinPlayer
        {
            _EffectRoot = parts.Window.Show.EffectRoot,
            _BigSymbolGroups = [.. RandEngineProxy.RanksOf(parts.Sheet).Select(static rank => new BigSymbolGroup(rank, [.. Enumerable.Range(1, 5).Select(static reels => new ReelCountType(reels, WinEffects.Big))]))],
        });
        parts.Chain.Get<KindOfKindPayResultPlayer>().Specials = [large];
        if (parts.FreeGames is not { } games) return;
        parts.ShowWinsBy(new WinPlayer { _EffectRoot = parts.Window.Show.EffectRoot, Specials = [large] });
        parts.HasOwnMusic = true;
        var music = item.Add(new Dunmora_BackgroundMusic
        {
            _AudioManager = Source(item, "Music", "MusicVolumn"), _StartClip = sounds.FreeGames, _LoopClip = sounds.FreeMusic, _EndClip = sounds.LargeWin,
        });
        games._OnFinish.To(music, static m => m.EndMusic());
    }

    static AudioSource Source(SceneObject item, string name, string group = "SoundVolumn") => item.Child(name).Add(new AudioSource { Group = group });
}
