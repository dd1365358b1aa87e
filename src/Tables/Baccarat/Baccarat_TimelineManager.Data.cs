namespace BetGameModule;

/// <summary>What its timelines are made of.</summary>
public sealed partial class Baccarat_TimelineManager
{
    /// <summary>A place in a timeline to jump to.</summary>
    public readonly record struct Baccarat_SignalData(string Name, double Time);

    /// <summary>One way to play a section: calls at their moments.</summary>
    public sealed class Baccarat_ChildTrackData(string childTrack, params (double At, Action Do)[] cues)
    {
        readonly CueGroup _cues = new(childTrack);

        public string ChildTrack => _cues.Name;

        public bool isMute
        {
            get => _cues.IsMuted;
            set => _cues.IsMuted = value;
        }

        public void AddTo(CueTrack track)
        {
            foreach (var (at, call) in cues)
                track.At(at, call, _cues);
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
