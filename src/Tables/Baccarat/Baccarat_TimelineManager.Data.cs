namespace BetGameModule;

/// <summary>What its timelines are made of.</summary>
public sealed partial class Baccarat_TimelineManager
{
    /// <summary>A place in a timeline to jump to.</summary>
    public readonly record struct Baccarat_SignalData(string Name, double Time);

    /// <summary>One way to play a section: calls at their moments.</summary>
    public sealed class Baccarat_ChildTrackData(string childTrack, params (double At, Action Do)[] cues)
    {
        public CueGroup ChildTrack { get; } = new(childTrack);

        /// <summary>Whether it is silent as long as no round has chosen its way.</summary>
        public bool isMute { get; init; } = true;

        public void AddTo(CueTrack track)
        {
            foreach (var (at, call) in cues)
                track.At(at, call, ChildTrack);
        }
    }

    /// <summary>A section, with all the ways in which it can be played.</summary>
    public sealed record Baccarat_TrackManager(string _GroupTrack, Baccarat_ChildTrackData[] _ChildTracks);

    public sealed record Baccarat_TimelineData(
        string _TimeLineName,
        Baccarat_TrackManager[] _TrackDatas,
        Baccarat_SignalData[] _SignalList
    );
}
