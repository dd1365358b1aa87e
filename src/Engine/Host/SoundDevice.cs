using SDL;
using static SDL.SDL3;

namespace Zelk.Engine;

/// <summary>Lets the mixer be heard. A machine without a sound device stays silent until it has one, and nothing else changes.</summary>
sealed unsafe class SoundDevice : IDisposable
{
    /// <summary>So many samples wait to be heard; more on a machine that was too busy for it, and for so many milliseconds after.</summary>
    const int Ahead = AudioClip.Rate / 20,
        FurtherAhead = 3 * Ahead,
        Busy = 60_000;

    const int Part = AudioClip.Rate / 100;

    readonly Mixer _mixer;
    SDL_AudioStream* _stream;
    Thread? _thread;
    volatile bool _ends;

    public SoundDevice(Mixer mixer)
    {
        _mixer = mixer;
        AudioClip.ArePrepared = false;
        if (HasDevice() && SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            Open();
    }

    /// <summary>Also called when a device has come, such as headphones that were plugged in.</summary>
    public void Open()
    {
        if (_stream is not null)
            return;
        var form = new SDL_AudioSpec
        {
            format = SDL_AudioFormat.SDL_AUDIO_F32LE,
            channels = 2,
            freq = AudioClip.Rate,
        };
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, null, 0);
        if (_stream is null)
            return;
        AudioClip.ArePrepared = true;
        _mixer.Prepare();
        SDL_ResumeAudioStreamDevice(_stream);
        _thread = new Thread(Feed) { IsBackground = true, Name = "Sound" };
        _thread.Start();
    }

    public void Dispose()
    {
        _ends = true;
        _thread?.Join();
        if (_stream is not null)
            SDL_DestroyAudioStream(_stream);
    }

    /// <summary>Linux's sound library complains aloud when asked for a device that is not there, so look first.</summary>
    static bool HasDevice()
    {
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null)
            return true;
        var run = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "";
        return File.Exists(Path.Combine(run, "pulse", "native"))
            || File.Exists(Path.Combine(run, "pipewire-0"))
            || (Directory.Exists("/dev/snd") && Directory.EnumerateFiles("/dev/snd", "pcm*p").Any());
    }

    void Feed()
    {
        // .NET's own priorities change nothing on Linux.
        SDL_SetCurrentThreadPriority(SDL_ThreadPriority.SDL_THREAD_PRIORITY_HIGH);
        // A device that starts takes much at once.
        var (samples, begun, busyUntil) = (new float[Part * 2], Environment.TickCount64 + 500, 0L);
        while (!_ends)
        {
            var now = Environment.TickCount64;
            // The next part would come too late, or has: sounds then come a little later, and without holes.
            if (now > begun && Waiting() < Part)
                busyUntil = now + Busy;
            var ahead = now < busyUntil ? FurtherAhead : Ahead;
            while (Waiting() < ahead)
            {
                _mixer.Mix(samples);
                fixed (float* first = samples)
                    if (!SDL_PutAudioStreamData(_stream, (nint)first, Part * 2 * sizeof(float)))
                        return;
            }

            Thread.Sleep(5);
        }

        int Waiting() => SDL_GetAudioStreamQueued(_stream) / (2 * sizeof(float));
    }
}
