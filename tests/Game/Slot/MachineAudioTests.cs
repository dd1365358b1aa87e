/*
 * Runs an AudioManager inside a test stage and checks what is heard through the sources' clips and
 * volumes and the mixer's count of playing sounds. The constructor fills the manager's tables with
 * clips that share one source, and xUnit builds a new instance for each test, so each starts from
 * the same tables. Within a test the calls build on each other: sounds left playing are part of
 * later counts, and Step and Run move the time.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>A machine's sounds: which is played, and how many are heard at once.</summary>
public sealed class MachineAudioTests : IDisposable
{
    readonly Stage _stage = new();
    readonly AudioManager _audio;
    readonly AudioSource _source;

    public MachineAudioTests()
    {
        _audio = _stage.Show(static scene => scene.Add(new AudioManager())).Get<AudioManager>()!;
        _source = _audio.AddSource("Source", "");
        HintAudio first = new(Clip("first"), _source),
            second = new(Clip("second"), _source);
        _audio._EachReelAudio = [new(Clip("stop"), Clip("skip"), Clip("listen"), _source)];
        _audio._EachScatterHintAudio = [new(SlotModule_SymbolRank.ScatterA, [first, second])];
        _audio._RankCountAudios = [new(SlotModule_SymbolRank.King, 5, first)];
        _audio._RankAudios = [new(SlotModule_SymbolRank.Queen, Clip("queen"), _source)];
        _audio._LineCountAudios = [new(3, second)];
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_moment_replaces_the_one_before_it_and_what_has_no_sound_is_silent()
    {
        // Five requests without an entry: only two hints exist, so index 2 is past the end; Heart
        // has no hints; there is one reel, so 1 is past it; no line sounds are set; and the game
        // sounds are still unset.
        _audio.PlayHintAudio(2, SlotModule_SymbolRank.ScatterA);
        _audio.PlayHintAudio(0, SlotModule_SymbolRank.Heart);
        _audio.PlayReelStopAudio(1);
        _audio.PlayLineAudio(-1);
        _audio.Play(GameAudioList.BigWin);
        Assert.False(_source.IsPlaying);
        _audio.PlayHintAudio(1, SlotModule_SymbolRank.ScatterA);
        Assert.Equal("second", _source.Clip!.Name);
        _audio._GameAudio = [new(GameAudioList.MegaWin, Clip("mega"), _source)];
        // The entry exists, yet PlayClip leaves the source silent: it cuts off "second" and starts
        // nothing that IsPlaying reports.
        _audio.PlayClip(GameAudioList.MegaWin);
        Assert.False(_source.IsPlaying);
        _audio.PlayReelSkipAudio(0);
        _stage.Step();
        Assert.Equal(("skip", 1), (_source.Clip.Name, _stage.World.Mixer.Playing));
        // Sounds on one source pile up: the skip sound still plays, five Kings, the Queen and line
        // count 3 add three, and line count 4 has no entry, so 1 + 3 = 4.
        _audio.PlayRankCountAudio(5, SlotModule_SymbolRank.King);
        _audio.PlayRankAudio(SlotModule_SymbolRank.Queen);
        _audio.PlayLineCountAudio(3);
        _audio.PlayLineCountAudio(4);
        Assert.Equal(4, _stage.World.Mixer.Playing);
        _audio._GameAudio = [new(GameAudioList.BigWin, Clip("big"), _source)];
        _audio.Play(GameAudioList.BigWin);
        Assert.Equal(("big", true), (_source.Clip.Name, _source.IsPlaying));
        _audio.PlayClip(GameAudioList.BigWin); // makes room for another one
        Assert.False(_source.IsPlaying);
    }

    [Fact]
    public void Music_fades_out_to_a_pause_and_comes_back()
    {
        _audio.Add("music", "", Clip("music"));
        _audio.PlayLoopCustomizedAudio("music");
        var music = _audio.Owner.FindAll<AudioSource>().Find(static source => source.Loops)!;
        _audio.FadeOutAndPauseCustomizedAudio("music");
        // Part of the way through the fade the music still plays; after 1.55 seconds in all it
        // must be both silent and paused.
        _stage.Run(0.55);
        Assert.True(music is { IsPlaying: true, Volume: > 0.3f and < 0.8f });
        _stage.Run(1);
        Assert.Equal((0f, false), (music.Volume, music.IsPlaying));
        _audio.FadeInPauseCustomizedAudio("music");
        _stage.Run(1.5);
        Assert.Equal((1f, true), (music.Volume, music.IsPlaying));
        _audio.PauseCustomizedAudio("music");
        Assert.False(music.IsPlaying);
        // A pause follows at once, so the playing state asserted below is owed to the unpause, not
        // to this call.
        _audio.CheckPlayLoopCustomizedAudio("music");
        _audio.PauseCustomizedAudio("music");
        _audio.UnPauseCustomizedAudio("music");
        Assert.True(music.IsPlaying);
        _audio.PauseCustomizedAudio("music");
        _audio.FadeInPauseCustomizedAudio("music"); // from silence, though it was loud
        _stage.Run(0.35);
        Assert.True(music is { IsPlaying: true, Volume: > 0.1f and < 0.5f });
        var other = _audio.Add("other", "", new AudioClip("other", 9, static _ => { }));
        // This one has never been played, so the fade has to start it as well as raise its volume.
        _audio.FadeInPauseCustomizedAudio("other");
        _stage.Run(0.35);
        Assert.True(other is { IsPlaying: true, Volume: > 0.1f and < 0.5f });
    }

    [Fact]
    public void Sounds_of_one_key_come_in_turn_later_or_again_and_again()
    {
        var sounds = _audio.Add("steps", "", Clip("left"), Clip("right"));
        _audio.DelayTime = 0.5f;
        // Both calls wait for DelayTime: nothing at 0.4 seconds, and at 0.6 a single play and a
        // loop, which the mixer counts as two.
        _audio.DelayPlayCustomizedAudio("steps");
        _audio.DelayPlayLoopCustomizedAudio("steps");
        _stage.Run(0.4);
        Assert.Equal(0, _stage.World.Mixer.Playing);
        _stage.Run(0.2);
        Assert.True(sounds.Loops && _stage.World.Mixer.Playing == 2);
        _audio.StopLoopCustomizedAudio("steps");
        Assert.False(sounds.Loops || sounds.IsPlaying);
        for (var step = 0; step < 2; step++)
            _audio.PlayOrderCustomizedAudio("steps");
        Assert.Equal(2, _stage.World.Mixer.Playing); // the same one twice would be heard once
        _audio.StopOrderCustomizedAudio("steps");
        _stage.Step();
        _audio.PlayRandomCustomizedAudio("steps");
        Assert.Equal(1, _stage.World.Mixer.Playing);
        _audio.StopRandomCustomizedAudio("steps");
        _audio._RandomLoopAudios.Add(new("creaks", 1, sounds, [Clip("creak"), Clip("crack")]));
        // The key is known as a customized sound but has no entry in _RandomLoopAudios, so nothing
        // is played.
        _audio.PlayRandomCustomizedLoopAudio("steps");
        _stage.Run(2.5);
        Assert.Equal(0, _stage.World.Mixer.Playing);
        _audio.PlayRandomCustomizedLoopAudio("creaks");
        _stage.Run(2.5);
        Assert.InRange(_stage.World.Mixer.Playing, 1, 2);
        // An entry without a source now comes first; the call must pass over it and still switch
        // off the source behind it.
        _audio._EachReelAudio = [default, .. _audio._EachReelAudio];
        _audio.EnableReelAudio(false);
        Assert.False(_source.Enabled);
    }

    static AudioClip Clip(string name) => new(name, 2, static _ => { });
}
