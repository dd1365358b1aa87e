using System.Numerics;

namespace Zelk.Engine;

/// <summary>A sound that is being played.</summary>
public sealed class Voice
{
    internal readonly string Group;
    internal AudioClip Clip;
    internal double At;

    /// <summary>How loud it is heard on the left and on the right; unknown before it is first heard.</summary>
    internal Vector2? Heard;

    readonly AudioClip _piece;
    AudioClip? _following;
    double _left;
    bool _isLeaving,
        _isStopped;

    internal Voice(AudioClip clip, string group)
    {
        Clip = _piece = clip;
        Group = group;
        _left = clip.Length;
    }

    public float Volume { get; set; } = 1;

    /// <summary>Speed and pitch; 1 as it was made.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>Where it is heard, from -1 on the left to 1 on the right.</summary>
    public float Pan { get; set; }

    public bool Loops { get; init; }

    /// <summary>The music steps back while it is heard.</summary>
    public bool Leads { get; init; }

    public bool IsPaused { get; set; }

    /// <summary>Turns false when the clip has run out, with or without anything to hear it on.</summary>
    public bool IsPlaying => _left > 0;

    /// <summary>It has begun in this frame.</summary>
    internal bool IsNew { get; private set; } = true;

    /// <summary>Nothing of it is left to be heard.</summary>
    internal bool IsSilent => Heard is null || Heard == Vector2.Zero || At >= Clip.Samples.Length;

    internal Vector2 Wanted => IsPaused || _isStopped ? Vector2.Zero : Volume * new Vector2(Math.Min(1, 1 - Pan), Math.Min(1, 1 + Pan));

    /// <summary>What loops is heard until the frame is over: while a new scene is built, the last one does not fall silent.</summary>
    public void Stop() => (_left, _isLeaving, _isStopped) = (0, true, _isStopped || !Loops);

    /// <summary>Takes the place of what leaves. The same piece goes on where it was.</summary>
    internal void Relieve(Voice last)
    {
        if (!last._isLeaving || last._isStopped)
            return;
        last._isStopped = true;
        if (last._piece == _piece)
            (Clip, At, Heard, _following, last.Heard) = (last.Clip, last.At, last.Heard, last._following, null);
    }

    /// <summary>Has made what comes after the clip, which itself is there.</summary>
    internal void LookAhead()
    {
        if (Loops)
            _following ??= Clip.Following?.Invoke().Prepare();
    }

    /// <summary>From the end to the beginning, or to what comes instead.</summary>
    internal void Repeat()
    {
        At -= Clip.Samples.Length;
        if (_following is { IsMade: true })
            (Clip, _following) = (_following, null);
    }

    internal void Pass(double seconds)
    {
        (IsNew, _isStopped) = (false, _isLeaving);
        if (IsPaused || _left <= 0)
            return;
        _left -= seconds * Pitch;
        // However long the game stood still, what goes round goes on.
        if (Loops && _left <= 0 && Clip.Length > 0)
            _left = Clip.Length + _left % Clip.Length;
    }
}

/// <summary>Puts all voices together, in one room, for two ears. Groups have volumes of their own, in decibels.</summary>
public sealed class Mixer
{
    /// <summary>What is louder takes the whole sound back for a moment, so that nothing is cut off.</summary>
    const float Ceiling = 0.89f;

    /// <summary>Without a device nobody waits for a sound to fade.</summary>
    const double Deaf = 0.3;

    /// <summary>Nobody hears what is softer.</summary>
    const float Silent = 0.001f;

    /// <summary>6 decibels less.</summary>
    const float Behind = 0.5f;

    readonly Lock _gate = new();
    readonly List<Voice> _voices = [];
    readonly Dictionary<string, float> _decibels = [];
    float _ease = 1,
        _back = 1;
    double _unheard = Deaf;
    bool _isAway;

    public int Playing => _voices.Count(static voice => voice.IsPlaying);

    /// <summary>Where all is heard. It changes with the scene.</summary>
    public Reverb Room { get; private set; } = new(0);

    /// <summary>At which pitch sounds that are the same in all rooms fit this one's music.</summary>
    public float Key { get; private set; } = 1;

    public void Enter(Reverb room, float key = 1) => (Room, Key) = (room, key);

    /// <summary>The group that steps back behind what leads.</summary>
    public string Backing { get; set; } = "Music";

    public Voice Play(
        AudioClip clip,
        string group = "",
        float volume = 1,
        bool loops = false,
        float pitch = 1,
        float pan = 0,
        bool leads = false
    )
    {
        var voice = new Voice(clip.Prepare(), group)
        {
            Loops = loops,
            Volume = volume,
            Pitch = pitch,
            Pan = pan,
            Leads = leads,
        };
        lock (_gate)
        {
            if (loops && group == Backing)
                foreach (var last in _voices)
                    if (last.Group == group)
                        voice.Relieve(last);
            _voices.Add(voice);
        }

        return voice;
    }

    /// <summary>Somebody listens from now on: what plays already is made.</summary>
    internal void Prepare() => _voices.ForEach(static voice => voice.Clip.Prepare());

    /// <summary>The first time in a frame that somebody wants to hear this clip. Several at once would only be louder.</summary>
    public bool IsFirst(AudioClip clip)
    {
        foreach (var voice in _voices)
            if (voice is { IsNew: true, IsPlaying: true } && voice.Clip == clip)
                return false;
        return true;
    }

    /// <summary>0 is as loud as made, -80 is silence.</summary>
    public void SetVolume(string group, float decibels)
    {
        lock (_gate)
            _decibels[group] = decibels;
    }

    public float GetVolume(string group) => _decibels.GetValueOrDefault(group);

    public bool IsOn(string group) => GetVolume(group) > -80;

    /// <summary>Lets time pass; the clips end by it, not by the device.</summary>
    /// <param name="isAway">The window is minimised: nothing is heard until it is back.</param>
    internal void Pass(double seconds, bool isAway = false)
    {
        lock (_gate)
        {
            _isAway = isAway;
            _unheard += seconds;
            for (var i = _voices.Count - 1; i >= 0; i--)
            {
                _voices[i].Clip.Want();
                _voices[i].Pass(seconds);
                if (!_voices[i].IsPlaying && (_unheard > Deaf || _voices[i].IsSilent))
                    _voices.RemoveAt(i);
            }
        }
    }

    /// <summary>Called by the device's thread for what is to be heard next: left and right in turn.</summary>
    public void Mix(Span<float> into)
    {
        into.Clear();
        if (_isAway && _ease < Silent)
            return;
        lock (_gate)
        {
            _unheard = 0;
            var isLed = _voices.Exists(voice => voice is { Leads: true, IsPlaying: true, IsPaused: false } && IsOn(voice.Group));
            _back += ((isLed ? Behind : 1) - _back) * 0.06f;
            foreach (var voice in _voices)
                Add(voice, into);
        }

        Room.Add(into);
        Ease(into);
    }

    /// <summary>Changes of volume, stops and pauses take as long as the part that is asked for: a hundredth of a second, and no click.</summary>
    void Add(Voice voice, Span<float> into)
    {
        // What is still being made is heard from its start as soon as it is there. Nobody waits for it.
        if (!voice.Clip.IsMade)
            return;
        var wanted = IsOn(voice.Group) ? voice.Wanted * MathF.Pow(10, GetVolume(voice.Group) / 20) : Vector2.Zero;
        if (voice.Group == Backing)
            wanted *= _back;
        // What goes round begins in the middle of what still sounds from its end.
        var heard = voice.Heard ?? (voice.Loops ? Vector2.Zero : wanted);
        voice.Heard = wanted;
        if (heard == Vector2.Zero && wanted == Vector2.Zero)
        {
            // What sounds once does not wait until its group is switched on again.
            if (!voice.Loops && !voice.IsPaused)
                voice.At += voice.Pitch * into.Length / 2;
            return;
        }

        voice.LookAhead();
        var (left, right) = (voice.Clip.Samples, voice.Clip.Right);
        var step = (wanted - heard) * 2 / into.Length;
        for (var i = 0; i < into.Length; i += 2, heard += step)
        {
            if (voice.At >= left.Length)
            {
                if (!voice.Loops || left.Length == 0)
                    return;
                voice.Repeat();
                (left, right) = (voice.Clip.Samples, voice.Clip.Right);
            }

            var at = (int)voice.At;
            var next =
                voice.Pitch == 1 ? at
                : at + 1 < left.Length ? at + 1
                : voice.Loops ? 0
                : at;
            var between = (float)(voice.At - at);
            into[i] += (left[at] + (left[next] - left[at]) * between) * heard.X;
            into[i + 1] += (right[at] + (right[next] - right[at]) * between) * heard.Y;
            voice.At += voice.Pitch;
        }
    }

    void Ease(Span<float> into)
    {
        for (var i = 0; i < into.Length; i += 2)
        {
            var peak = Math.Max(Math.Abs(into[i]), Math.Abs(into[i + 1]));
            _ease += ((_isAway ? 0 : 1) - _ease) * 0.0002f;
            if (peak * _ease > Ceiling)
                _ease = Ceiling / peak;
            into[i] *= _ease;
            into[i + 1] *= _ease;
        }
    }
}
