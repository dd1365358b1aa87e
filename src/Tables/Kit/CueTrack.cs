/// <summary>Cues that are muted together. Those of a group below a muted one are not heard either.</summary>
public sealed class CueGroup
{
    readonly CueGroup? _above;

    public CueGroup(string name, CueGroup? above = null)
    {
        (Name, _above) = (name, above);
        above?.Below.Add(this);
    }

    public string Name { get; }

    public List<CueGroup> Below { get; } = [];

    public bool IsMuted { get; set; }

    public bool IsHeard => !IsMuted && _above?.IsHeard != false;
}

/// <summary>
/// Makes calls at their moments, in game time. Whoever sets the time jumps there: what lies between is not called.
/// </summary>
public sealed class CueTrack : Component, IFrame
{
    readonly List<(double At, Action Do, CueGroup? Group)> _cues = [];
    double _time;
    int _next;
    bool _hasJumped;

    public bool IsPlaying { get; private set; }

    /// <summary>A cue at just this moment is still to come.</summary>
    public double Time
    {
        get => _time;
        set
        {
            _time = value;
            _next = _cues.FindIndex(cue => cue.At >= value) is >= 0 and var next ? next : _cues.Count;
            _hasJumped = true;
        }
    }

    /// <summary>Cues of the same moment are called in the order in which they were added.</summary>
    public CueTrack At(double time, Action call, CueGroup? group = null)
    {
        _cues.Insert(_cues.FindIndex(cue => cue.At > time) is >= 0 and var place ? place : _cues.Count, (time, call, group));
        Time = _time;
        return this;
    }

    /// <summary>Goes on from where it stands.</summary>
    public void Play() => IsPlaying = true;

    public void Stop() => IsPlaying = false;

    public void EachFrame()
    {
        if (IsPlaying)
            Advance(Clock.Delta);
    }

    /// <summary>So much time passes at once, with all calls that are due in it.</summary>
    public void Advance(double seconds)
    {
        _time += seconds;
        _hasJumped = false;
        while (_next < _cues.Count && _cues[_next].At < _time)
        {
            var (_, call, group) = _cues[_next++];
            if (group?.IsHeard != false)
                call();
            // A call may stop the track, or jump.
            if (!IsPlaying || _hasJumped)
                return;
        }
    }
}
