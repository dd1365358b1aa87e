namespace BetGameModule;

/// <summary>A place in a timeline to jump to.</summary>
public readonly record struct Baccarat_SignalData(string Name, double Time);

/// <summary>One way to play a section: calls at their moments.</summary>
public sealed class Baccarat_ChildTrackData(string childTrack, params (double At, Action Do)[] cues)
{
    public string ChildTrack => childTrack;

    public (double At, Action Do)[] Cues => cues;

    public bool isMute { get; set; }
}

/// <summary>A section, with all the ways in which it can be played.</summary>
public sealed record Baccarat_TrackManager(string _GroupTrack, Baccarat_ChildTrackData[] _ChildTracks);

public sealed record Baccarat_TimelineData(string _TimeLineName, Baccarat_TrackManager[] _TrackDatas,
    Baccarat_SignalData[] _SignalList);

/// <summary>Plays a timeline. A jump calls nothing that lies between.</summary>
public sealed class Baccarat_Director : Component, IFrame
{
    public Baccarat_TimelineData? Timeline { get; set; }

    public double Time { get; set; }

    public bool IsPlaying { get; private set; }

    public void Play() => IsPlaying = true;

    public void Stop() => IsPlaying = false;

    public void EachFrame()
    {
        if (!IsPlaying || Timeline is null) return;
        var (from, to) = (Time, Time + Clock.Delta);
        Time = to;
        (double At, Action Do)[] due =
        [
            .. Timeline._TrackDatas.SelectMany(static track => track._ChildTracks).Where(static child => !child.isMute)
                .SelectMany(static child => child.Cues)
                .Where(cue => cue.At >= from && cue.At < to).OrderBy(static cue => cue.At),
        ];
        foreach (var cue in due)
        {
            // A call may stop the show, or jump.
            if (!IsPlaying || Time != to) return;
            cue.Do();
        }
    }
}
