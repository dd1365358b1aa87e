/*
 * Checks sounds from their making to the mixed output: sources on a stage's objects, the voices
 * and groups of the mixer, synthesised clips and music, and the making and forgetting of samples.
 * Most tests start a voice, call Mix on a small buffer and look at single values in it. A buffer
 * holds left and right in turn, so heard[4] and heard[5] are the two ears of the third frame, and
 * 200 floats are 100 frames. Frames of the game pass only through the stage's Step and Run, sound
 * only through Mix; some tests need both.
 */
using System.Numerics;

namespace Zelk.Engine.Tests;

public sealed class SoundTests : IDisposable
{
    readonly Stage _stage = new() { PreparesSounds = true };

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_source_falls_silent_at_the_clips_end_or_with_its_object()
    {
        var source = new AudioSource { Clip = Synth.Clip("beep", 0.2f, new Tone(0, 0.2f, 440)) };
        _stage.Show(o => o.Child("Horn").Add(source));
        source.Play();
        _stage.Run(0.1);
        Assert.True(source.IsPlaying);
        // The paused second must not count: 0.1 s are heard before it and up to 0.2 s after it,
        // which is more than the clip's 0.2 s, so the source ends only then.
        source.Pause();
        _stage.Run(1);
        source.Resume();
        Assert.True(source.IsPlaying);
        _stage.Run(0.2);
        Assert.False(source.IsPlaying);

        source.Loops = true;
        source.Play();
        _stage.Run(1);
        // One long frame, as after a machine's sleep.
        _stage.World.Step(60);
        Assert.True(source.IsPlaying);
        // Switching the object off ends even a looped voice, but it takes a frame until the mixer
        // no longer counts it.
        source.Owner.Active = false;
        _stage.Step();
        Assert.Equal(0, _stage.World.Mixer.Playing);
    }

    [Fact]
    public void What_several_want_to_hear_in_one_frame_is_heard_once()
    {
        var clip = Level(0.2f);
        AudioSource[] sources = [new() { Clip = clip }, new() { Clip = clip }, new()];
        _stage.Show(o =>
        {
            foreach (var source in sources)
                o.Child("Horn").Add(source);
        });
        sources[0].Play();
        sources[0].Play(); // from its start, not into silence
        sources[1].Play();
        sources[2].PlayOnce(clip);
        // Four calls for one clip within a frame make one voice, whether they come from one source
        // or several, by Play or by PlayOnce.
        Assert.Equal(1, _stage.World.Mixer.Playing);
        // A new frame lifts that rule: the same clip now starts a second voice beside the first.
        _stage.Step();
        sources[1].Play();
        Assert.Equal(2, _stage.World.Mixer.Playing);
    }

    [Fact]
    public void What_a_heap_has_begun_steps_back_behind_each_new_sound()
    {
        var source = new AudioSource { Heaps = true };
        _stage.Show(o => o.Child("Coins").Add(source));
        // Each call of Level makes a clip of its own, so the three coins are not merged into one
        // voice although they fall in one frame.
        for (var coin = 0; coin < 3; coin++)
            source.PlayOnce(Level(0.2f));
        var heard = new float[10];
        _stage.World.Mixer.Mix(heard);
        // The newest coin has its full 0.2, the one before 0.7 of that, the first 0.7 * 0.7 = 0.49
        // of it: 0.438 together.
        Assert.Equal(0.2f * (1 + 0.7f + 0.49f), heard[4], 0.001f);
    }

    [Fact]
    public void Voices_add_up_at_the_volume_of_their_group()
    {
        var mixer = _stage.World.Mixer;
        var clip = Level(0.2f);
        mixer.Play(clip, "Music");
        mixer.Play(clip, "Sound", volume: 0.5f, pan: -0.5f);
        var heard = new float[10];
        mixer.Mix(heard);
        // Music gives 0.2 to both ears. The sound has 0.2 * 0.5 = 0.1 on the left, and its pan of
        // -0.5 halves that to 0.05 on the right.
        Assert.Equal((0.3f, 0.25f), (heard[4], heard[5]));
        mixer.SetVolume("Music", -80);
        // Only the second buffer after the change is judged, so the new volume may take the first
        // one to arrive.
        mixer.Mix(heard);
        mixer.Mix(heard);
        Assert.Equal((0.1f, 0.05f), (heard[4], heard[5]));
    }

    [Fact]
    public void What_began_while_it_was_switched_off_is_not_heard_late()
    {
        var mixer = _stage.World.Mixer;
        mixer.SetVolume("Sound", -80);
        mixer.Play(Rising(), "Sound");
        var heard = new float[200];
        // The voice runs on unheard through its first 100 frames. The next buffer therefore ends
        // at frame 199, near 0.0199; a voice that had waited would end near 0.0099.
        mixer.Mix(heard);
        mixer.SetVolume("Sound", 0);
        mixer.Mix(heard);
        Assert.Equal(199 * 0.0001f, heard[^1], 0.0003f);
    }

    [Fact]
    public void What_goes_round_begins_and_stops_without_a_click_and_what_is_too_loud_is_taken_back_not_cut_off()
    {
        var mixer = _stage.World.Mixer;
        var voice = mixer.Play(Level(0.5f), loops: true);
        var heard = new float[882];
        mixer.Mix(heard);
        // A looped voice must rise from silence, as a sudden 0.5 in the first frame would click.
        Assert.True(Math.Abs(heard[0]) < 0.002f);
        voice.Stop();
        _stage.Step();
        mixer.Mix(heard);
        // Values two places apart belong to the same ear in neighbouring frames. A fall from 0.5
        // spread over all 441 frames takes about 0.0011 a frame; a hard stop would show as one
        // step of 0.5.
        Assert.True(heard.Zip(heard.Skip(2), static (a, b) => Math.Abs(b - a)).Max() < 0.002f);
        Assert.True(Math.Abs(heard[^1]) < 0.002f);

        // Repeat calls Level once and hands out the same clip five times. One voice would reach
        // 0.5 and a plain sum 2.5, so a peak between 0.8 and 0.9 means that all are heard but held
        // back.
        foreach (var clip in Enumerable.Repeat(Level(0.5f), 5))
            mixer.Play(clip);
        mixer.Mix(heard);
        Assert.InRange(heard.Max(), 0.8f, 0.9f);
    }

    [Fact]
    public void Nobody_waits_for_a_clip_that_is_still_being_made()
    {
        using var made = new ManualResetEventSlim();
        var clip = new AudioClip("slow", 1, samples =>
        {
            // Holds up the making until the test allows it. If Play or Mix waited for the samples,
            // the test would hang here.
            made.Wait();
            Array.Fill(samples, 0.2f);
        });
        var mixer = _stage.World.Mixer;
        mixer.Play(clip, loops: true);
        var heard = new float[10];
        mixer.Mix(heard);
        _stage.Step();
        Assert.Equal(0, heard[4]);
        made.Set();
        // Reading Samples waits until they are made, so the following buffers are sure to find
        // them.
        _ = clip.Samples;
        mixer.Mix(heard);
        mixer.Mix(heard);
        Assert.Equal(0.2f, heard[4]);
    }

    [Fact]
    public void Music_goes_from_round_to_round_without_a_seam()
    {
        // One tone over the whole first round and into the second, which has no notes of its own.
        var mixer = _stage.World.Mixer;
        // The tone lasts 0.8 s and a round 0.5 s, so 0.3 s of it must ring on into a round that
        // has no notes.
        var music = Synth.Music("music", 0.5f, static round => round == 0 ? [new Tone(0, 0.8f, 200) { Decay = 0 }] : [], -20);
        _ = music.Samples;
        mixer.Play(music, loops: true);
        var heard = new List<float>();
        for (var part = new float[882]; heard.Count < 2 * AudioClip.Rate; heard.AddRange(part))
        {
            mixer.Mix(part);
            // Sounds are made one after the other: once this one is there, the next round is, too.
            var last = new AudioClip("last", 0, static _ => { }).Prepare();
            SpinWait.SpinUntil(() => last.IsMade);
        }

        // Differences within one ear. The seam lies at 0.5 s, which is index AudioClip.Rate in a
        // buffer with two values a frame.
        var steps = heard.Zip(heard.Skip(2), static (a, b) => Math.Abs(b - a)).ToArray();
        // The lower bound shows that the tone still sounds at the seam, the upper one that the
        // step there is hardly larger than the tone's own.
        Assert.InRange(steps[(AudioClip.Rate - 20)..(AudioClip.Rate + 20)].Max(), 0.001f, steps[..20000].Max() * 1.05f);
        // The last 9000 values are about 0.1 s, well after the tone's end at 0.8 s, so the tail
        // must not be repeated.
        Assert.True(heard.TakeLast(9000).All(static sample => Math.Abs(sample) < 0.001f));
    }

    [Fact]
    public void Music_plays_until_the_next_scene_stands_and_goes_on_there()
    {
        var mixer = _stage.World.Mixer;
        var (music, heard) = (Rising(), new float[200]);
        for (var scene = 0; scene < 3; scene++)
        {
            var voice = mixer.Play(music, "Music", loops: true);
            mixer.Mix(heard);
            voice.Stop();
            // Music that was stopped is still heard here, and the next scene's Play of the same
            // clip takes it up where it was. With 200 frames a scene, the second one ends at frame
            // 399, that is 0.0399.
            mixer.Mix(heard);
            Assert.Equal((scene * 200 + 199) * 0.0001f, heard[^1], 5);
        }

        // Other music does take its place: the rising clip, by now near 0.06, has to be gone
        // within these 100 frames.
        mixer.Play(Level(0), "Music", loops: true);
        mixer.Mix(heard);
        Assert.Equal(0, heard[^1], 0.001f);
    }

    [Fact]
    public void Nothing_is_heard_while_the_window_is_minimised()
    {
        var (mixer, notices) = (_stage.World.Mixer, _stage.World.Notices);
        mixer.Play(Level(0.2f), loops: true);
        notices.Paused.Raise();
        Assert.Equal(0, Later());
        notices.Resumed.Raise();
        Assert.Equal(0.2f, Later(), 0.001f);

        float Later()
        {
            _stage.Step();
            var heard = new float[2 * AudioClip.Rate];
            mixer.Mix(heard);
            // Two buffers of one second each, of which only the very last value counts, so that
            // any fading is over by then.
            mixer.Mix(heard);
            return heard[^1];
        }
    }

    [Fact]
    public void Music_has_its_notes_on_both_sides_and_leans_to_none()
    {
        var harp = new Tone(0, 1, 0) { Wave = Wave.Pluck, Decay = 2 };
        // The four notes start 0.4 s apart, so the first is measured from 0 and the fourth from
        // 1.2 s. The first must be stronger on the left, the fourth on the right, and the sums of
        // both sides must stay close.
        var music = Synth.Music("harp", 3, _ => Synth.Tune("-9 -2 3 10", 0.4f, harp), -20);
        Assert.InRange(Strength(music.Samples, 0) / Strength(music.Right, 0), 1.5, 10);
        Assert.InRange(Strength(music.Right, 1.2f) / Strength(music.Samples, 1.2f), 1.5, 10);
        Assert.InRange(music.Samples.Sum(Math.Abs) / music.Right.Sum(Math.Abs), 0.8, 1.25);

        static double Strength(float[] ear, float from) =>
            ear.Skip((int)(from * AudioClip.Rate)).Take(AudioClip.Rate / 3).Sum(static sample => sample * sample);
    }

    [Fact]
    public void A_round_full_of_notes_hardly_stands_out_from_the_music()
    {
        var choir = new Tone(0, 4, 0) { Decay = 0 };
        // The first round has one note; the following ones have eight that begin together, as the
        // time between notes is 0. The level of -30 is met by the first round, and the next may be
        // up to 6 louder but not softer.
        var quiet = Synth.Music("choir", 4, round => Synth.Tune(round == 0 ? "0" : "0 4 7 12 16 19 24 28", 0, choir), -30);
        Assert.Equal(-30, Loudness.Of(quiet), 1);
        Assert.InRange(Loudness.Of(quiet.Following!()), -30, -24);
    }

    [Fact]
    public void What_sounds_in_every_room_is_played_in_the_key_of_its_music()
    {
        var mixer = _stage.World.Mixer;
        mixer.Enter(new Reverb(0), key: 2);
        var source = new AudioSource { FollowsKey = true };
        _stage.Show(o => o.Child("Horn").Add(source));
        source.PlayOnce(Rising());
        var heard = new float[200];
        mixer.Mix(heard);
        // Two neighbouring frames of the left ear. Rising climbs by 0.0001 a sample, so 0.0002
        // shows that key 2 reads the clip at double speed.
        Assert.Equal(0.0002f, heard[^2] - heard[^4], 5);
    }

    [Fact]
    public void A_source_silences_all_that_it_has_begun_but_a_new_clip_only_the_last_one()
    {
        var source = new AudioSource { Clip = Level(0.1f), Loops = true };
        _stage.Show(o => o.Child("Fanfare").Add(source));
        source.Play();
        source.PlayOnce(Level(0.2f));
        source.Play();
        _stage.Step();
        // Three calls leave two voices: the second Play puts nothing beside the first, and the
        // sound from PlayOnce goes on. Stop then ends both, without waiting for a frame.
        Assert.Equal(2, _stage.World.Mixer.Playing);
        source.Stop();
        Assert.Equal(0, _stage.World.Mixer.Playing);
    }

    [Fact]
    public void Music_steps_back_behind_a_win_and_returns()
    {
        var mixer = _stage.World.Mixer;
        // The leading sound is itself silent, so the buffers hold nothing but the music and show
        // directly how far it steps back: from 0.4 to 0.2.
        var win = mixer.Play(Level(0), "Sound", loops: true, leads: true);
        mixer.Play(Level(0.4f), "Music", loops: true);
        Assert.Equal(0.2f, Later(), 2);
        mixer.SetVolume("Sound", -80);
        Assert.Equal(0.4f, Later(), 2);
        // The group is audible again, so now only the stopped voice can explain the music's full
        // level.
        mixer.SetVolume("Sound", 0);
        win.Stop();
        Assert.Equal(0.4f, Later(), 2);

        float Later()
        {
            var heard = new float[882];
            // 150 buffers of 441 frames are 1.5 s, time enough for the music to move slowly to its
            // new level.
            for (var i = 0; i < 150; i++)
                mixer.Mix(heard);
            return heard[^1];
        }
    }

    [Theory]
    [InlineData(110)]
    [InlineData(523.3f)]
    [InlineData(987.8f)]
    public void A_plucked_string_is_in_tune(float pitch)
    {
        var samples = Synth.Clip("string", 1.2f, [new Tone(0, 1.2f, pitch) { Wave = Wave.Pluck }], -20).Samples;
        // The string must answer far more strongly at its pitch than 3 % beside it, which is about
        // half a semitone.
        Assert.True(Strength(1) > 4 * Math.Max(Strength(0.97), Strength(1.03)));

        // Strength of one frequency: a Fourier sum under a Hann window. Over 1.2 s that window
        // spreads a tone about 1.7 Hz to each side, so even at 110 Hz the neighbours, 3.3 Hz away,
        // stay clear of it.
        double Strength(double share)
        {
            var sum = Complex.Zero;
            for (var i = 0; i < samples.Length; i++)
                sum +=
                    samples[i]
                    * (0.5 - 0.5 * Math.Cos(Math.Tau * i / samples.Length))
                    * Complex.FromPolarCoordinates(1, Math.Tau * pitch * share * i / AudioClip.Rate);
            return sum.Magnitude;
        }
    }

    /// <summary>
    /// Each value tells its own place in the clip, so what is heard shows how far a voice has come.
    /// Samples is read to have the clip made before it is played, as an unfinished one is heard as
    /// silence.
    /// </summary>
    static AudioClip Rising()
    {
        var clip = new AudioClip("rising", 0.1f, static samples =>
        {
            for (var i = 0; i < samples.Length; i++)
                samples[i] = i * 0.0001f;
        });
        _ = clip.Samples;
        return clip;
    }

    /// <summary>
    /// A constant makes volumes readable straight from the buffer. Each call gives a new clip,
    /// which matters where equal clips in one frame count as one.
    /// </summary>
    static AudioClip Level(float level)
    {
        var clip = new AudioClip("level", 0.1f, samples => Array.Fill(samples, level));
        _ = clip.Samples;
        return clip;
    }

    [Fact]
    public void Wav_is_read_and_garbage_refused()
    {
        // One channel of 16 bits at 22050 Hz (0x5622) with two samples: 0x4000 is 16384 / 32768 =
        // 0.5 and 0xC000 is -0.5. Each comes out twice because clips run at double that rate. The
        // length after RIFF is 0 and does no harm.
        byte[] wav =
        [
            .. "RIFF"u8,
            0,
            0,
            0,
            0,
            .. "WAVEfmt "u8,
            16,
            0,
            0,
            0,
            1,
            0,
            1,
            0,
            0x22,
            0x56,
            0,
            0,
            0x44,
            0xAC,
            0,
            0,
            2,
            0,
            16,
            0,
            .. "data"u8,
            4,
            0,
            0,
            0,
            0,
            0x40,
            0,
            0xC0,
        ];
        var clip = AudioClip.FromWav("x", wav);
        Assert.Equal([0.5f, 0.5f, -0.5f, -0.5f], clip!.Samples);
        // 30 bytes end within the format block, before any data; the answer is null, not an
        // exception.
        Assert.Null(AudioClip.FromWav("x", wav.AsSpan(0, 30)));
        Assert.Null(AudioClip.FromWav("x", "GIF89a"u8));
    }

    [Fact]
    public void What_no_scene_has_wanted_for_long_is_forgotten_but_nothing_that_is_heard()
    {
        // Counts how often samples are made. Makers may run on other threads, hence Interlocked.
        var times = 0;
        var clips = Enumerable.Range(0, 2).Select(_ => new AudioClip("hum", 60, _ => Interlocked.Increment(ref times))).ToArray();
        AudioClip.Prepare(clips);
        _stage.World.Mixer.Play(clips[0], loops: true);
        for (var scene = 0; scene < 5; scene++)
        {
            // Checked before the call that forgets, so the unused clip must outlast four such
            // calls and be gone after the fifth.
            Assert.All(clips, static clip => Assert.True(clip.IsMade));
            _stage.Step();
            AudioClip.ForgetUnused();
        }

        Assert.Equal((true, false), (clips[0].IsMade, clips[1].IsMade));
        // The order in the tuple matters: reading Samples makes the forgotten clip anew, and only
        // then is times read, 2 at first and 1 more now.
        Assert.Equal((60 * AudioClip.Rate, 3), (clips[1].Samples.Length, times));
    }
}
