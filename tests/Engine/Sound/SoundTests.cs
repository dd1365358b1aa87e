namespace Zelk.Engine.Tests;

public sealed class SoundTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_source_falls_silent_at_the_clips_end_or_with_its_object()
    {
        var source = new AudioSource { Clip = Synth.Clip("beep", 0.2f, new Tone(0, 0.2f, 440)) };
        _stage.Show(o => o.Child("Horn").Add(source));
        source.Play();
        _stage.Run(0.1);
        Assert.True(source.IsPlaying);
        source.Pause();
        _stage.Run(1);
        source.Resume();
        Assert.True(source.IsPlaying);
        _stage.Run(0.2);
        Assert.False(source.IsPlaying);

        source.Loops = true;
        source.Play();
        _stage.Run(1);
        Assert.True(source.IsPlaying);
        source.Owner.Active = false;
        _stage.Step();
        Assert.Equal(0, _stage.World.Mixer.Playing);
    }

    [Fact]
    public void Voices_add_up_at_the_volume_of_their_group()
    {
        var mixer = _stage.World.Mixer;
        var clip = new AudioClip("level", 0.1f, static s => Array.Fill(s, 0.2f));
        mixer.Play(clip, "Music");
        mixer.Play(clip, "Sound", volume: 0.5f);
        var heard = new float[10];
        mixer.Mix(heard);
        Assert.Equal(MathF.Tanh(0.3f), heard[5], 3);
        mixer.SetVolume("Music", -80);
        mixer.Mix(heard);
        Assert.Equal(MathF.Tanh(0.1f), heard[5], 3);
    }

    [Fact]
    public void Wav_is_read_and_garbage_refused()
    {
        byte[] wav = [.. "RIFF"u8, 0, 0, 0, 0, .. "WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 1, 0, 0x22, 0x56, 0, 0, 0x44, 0xAC, 0, 0, 2, 0, 16, 0, .. "data"u8, 4, 0, 0, 0, 0, 0x40, 0, 0xC0];
        var clip = AudioClip.FromWav("x", wav);
        Assert.Equal([0.5f, 0.5f, -0.5f, -0.5f], clip!.Samples);
        Assert.Null(AudioClip.FromWav("x", wav.AsSpan(0, 30)));
        Assert.Null(AudioClip.FromWav("x", "GIF89a"u8));
    }
}
