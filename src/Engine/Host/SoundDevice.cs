using System.Net.Sockets;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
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

    /// <summary>In milliseconds: so often a machine without sound is asked for it, and so long the last sounds take to fade.</summary>
    const int Patience = 2000,
        Fade = 300;

    readonly Mixer _mixer;
    readonly float[] _part = new float[Part * 2];
    GCHandle _self;
    SDL_AudioStream* _stream;
    Thread? _thread;
    volatile bool _ends;
    bool _isThere;
    long _asked;

    public SoundDevice(Mixer mixer)
    {
        _mixer = mixer;
        AudioClip.ArePrepared = false;
        _self = GCHandle.Alloc(this);
        Begin();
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
        // Linux's sound server keeps as much as it is told to. What waits there is heard whatever holds up the game, and what waits
        // here is not, so there it is asked for when it is needed. The others keep a hundredth of a second, and it is made ahead.
        var keeps = SDL_GetCurrentAudioDriver() == "pulseaudio";
        if (keeps)
            SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "4096"u8);
        else
            SDL_ResetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES);
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, keeps ? &Bring : null, GCHandle.ToIntPtr(_self));
        if (_stream is null)
            return;
        AudioClip.ArePrepared = true;
        _mixer.Prepare();
        SDL_ResumeAudioStreamDevice(_stream);
        if (keeps)
            return;
        _ends = false;
        _thread = new Thread(Feed) { IsBackground = true, Name = "Sound" };
        _thread.Start();
    }

    /// <summary>A device has gone. The sound moves to another by itself; where there is none, the whole sound server may have ended.</summary>
    public void Lose()
    {
        int left;
        SDL_free(SDL_GetAudioPlaybackDevices(&left));
        if (left == 0)
            End();
    }

    /// <summary>Called in each frame: sees now and then whether a machine without sound has it by now, or again.</summary>
    public void Pass()
    {
        if (!_isThere && Environment.TickCount64 - _asked > Patience)
            Begin();
    }

    /// <summary>Lets what was heard last fade first.</summary>
    public void Dispose()
    {
        if (_stream is not null)
            Thread.Sleep(Fade);
        End();
        _self.Free();
    }

    void Begin()
    {
        _asked = Environment.TickCount64;
        _isThere = HasDevice() && SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (_isThere)
            Open();
    }

    void End()
    {
        _ends = true;
        _thread?.Join();
        _thread = null;
        if (_stream is not null)
            SDL_DestroyAudioStream(_stream);
        _stream = null;
        AudioClip.ArePrepared = false;
        if (_isThere)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        _isThere = false;
    }

    /// <summary>Linux's sound library complains aloud when asked for a device that is not there, so look first.</summary>
    static bool HasDevice()
    {
        if (!OperatingSystem.IsLinux())
            return true;
        if (Environment.GetEnvironmentVariable("PULSE_SERVER") is { } servers)
            return Array.Exists(servers.Split(' '), static one => !one.StartsWith("unix:", StringComparison.Ordinal) || Answers(one[5..]));
        var run = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "";
        return Answers(Path.Combine(run, "pulse", "native"))
            || File.Exists(Path.Combine(run, "pipewire-0"))
            || (Directory.Exists("/dev/snd") && Directory.EnumerateFiles("/dev/snd", "pcm*p").Any());
    }

    /// <summary>What a server leaves behind that was ended by force does not.</summary>
    static bool Answers(string place)
    {
        if (!File.Exists(place))
            return false;
        using var line = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        try
        {
            line.Connect(new UnixDomainSocketEndPoint(place));
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    /// <summary>Called by the device's own thread, with the samples that it lacks.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Bring(nint self, SDL_AudioStream* stream, int lacking, int all)
    {
        var device = (SoundDevice)GCHandle.FromIntPtr(self).Target!;
        for (var left = lacking; left > 0; left -= device._part.Length * sizeof(float))
            device.Put(stream);
    }

    bool Put(SDL_AudioStream* stream)
    {
        _mixer.Mix(_part);
        fixed (float* first = _part)
            return SDL_PutAudioStreamData(stream, (nint)first, _part.Length * sizeof(float));
    }

    void Feed()
    {
        // .NET's own priorities change nothing on Linux.
        SDL_SetCurrentThreadPriority(SDL_ThreadPriority.SDL_THREAD_PRIORITY_HIGH);
        // A device that starts takes much at once.
        var (begun, busyUntil) = (Environment.TickCount64 + 500, 0L);
        while (!_ends)
        {
            var now = Environment.TickCount64;
            // The next part would come too late, or has: sounds then come a little later, and without holes.
            if (now > begun && Waiting() < Part)
                busyUntil = now + Busy;
            var ahead = now < busyUntil ? FurtherAhead : Ahead;
            while (Waiting() < ahead)
                if (!Put(_stream))
                    return;
            Thread.Sleep(5);
        }

        int Waiting() => SDL_GetAudioStreamQueued(_stream) / (2 * sizeof(float));
    }
}
