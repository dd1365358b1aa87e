using BetModule;

namespace BetGameModule;

/// <summary>
/// The commentary's sounds: for each line some groups, which are different ways of saying it. Where a line names a horse,
/// every horse has its own.
/// </summary>
public sealed class VantrossaAudioParameter
{
    public List<Audios_Array> RaillingAudio { get; set; } = [];

    public List<Audios_Array> TrackFrontAudio { get; set; } = [];

    public List<Audios_Array> TrackFront2Audio { get; set; } = [];

    public List<Audios_Array> TrackFrontStopTimeAudio { get; set; } = [];

    public List<Audios_Array> TrackCurveStartAudio { get; set; } = [];

    public List<Audios_Array> TrackCurveAudio { get; set; } = [];

    public List<Audios_Array> TrackCurveStopTimeAudio { get; set; } = [];

    public List<Audios_Array> TrackSprintStartAudio { get; set; } = [];

    public List<Audios_Array> TrackSprintAudio { get; set; } = [];

    public List<Audios_Array> TrackSurpassAudio { get; set; } = [];

    public List<Audios_Array> TrackSprintStopTimeAudio { get; set; } = [];

    public List<Audios_Array> ChampionAudio { get; set; } = [];

    public List<Audios_Array> RunnerUpAudio { get; set; } = [];
}

/// <param name="Key">The line, as the texts have it, with the way in which it is said.</param>
/// <param name="Horse">Its number; 0 where the line names none.</param>
public readonly record struct RaceLine(string Key, int Horse);

/// <summary>
/// Says how the race goes. The same race is always told in the same words: its own checkpoints choose them.
/// </summary>
public sealed class VantrossaAudioManager : BetAudioManager
{
    /// <summary>What is said, for those who read it.</summary>
    public readonly SceneEvent<RaceLine> OnLine = new();

    int[] audioList = [];
    int index;

    public required VantrossaAudioParameter vantrossaAudio { get; init; }

    public required AudioSource Source { get; init; }

    /// <summary>All that is not said.</summary>
    public CustomizedAudio[] CustomizedAudios => _CustomizedAudios;

    /// <summary>The field as it runs, the leader first.</summary>
    public int[] CurrentHorseNumber { get; set; } = [];

    public int[] HorseEndRankings { get; set; } = [];

    int Leader => CurrentHorseNumber.FirstOrDefault();

    public void setRandomRank(List<int[]> Rankings) => (audioList, index) = ([.. Rankings.SelectMany(static places => places)], 0);

    public void playRaillingAudio() => Say("railling", vantrossaAudio.RaillingAudio, ways: 2);

    public void playTrackFrontAudio(int number) => Say("trackFront", vantrossaAudio.TrackFrontAudio, ways: 3, number);

    public void playTrackFront2Audio(int number) => Say("trackFront2", vantrossaAudio.TrackFront2Audio, ways: 3, number);

    public void playTrackFrontStopTimeAudio() =>
        Say("trackFrontStopTime", vantrossaAudio.TrackFrontStopTimeAudio, ways: 2, Leader, isNamedOnlyFirst: true);

    public void playTrackCurveStartAudio() => Say("trackCurveStart", vantrossaAudio.TrackCurveStartAudio, ways: 2);

    public void playTrackCurveAudio() => Say("trackCurve", vantrossaAudio.TrackCurveAudio, ways: 2, Leader);

    public void playTrackCurveStopTimeAudio() => Say("trackCurveStopTime", vantrossaAudio.TrackCurveStopTimeAudio, ways: 2);

    public void playTrackSprintStartAudio() => Say("trackSprintStart", vantrossaAudio.TrackSprintStartAudio, ways: 2);

    public void playTrackSprintAudio(int number) => Say("trackSprint", vantrossaAudio.TrackSprintAudio, ways: 3, number);

    public void playTrackSurpassAudio(int number) => Say("trackSurpass", vantrossaAudio.TrackSurpassAudio, ways: 3, number);

    public void playTrackSprintStopTimeAudio(int number) =>
        Say("trackSprintStopTime", vantrossaAudio.TrackSprintStopTimeAudio, ways: 2, number, isNamedOnlyFirst: true);

    public void playChampionAudio() => Say("champion", vantrossaAudio.ChampionAudio, ways: 3, HorseEndRankings.FirstOrDefault());

    public void playRunnerUpAudio() => Say("runnerUp", vantrossaAudio.RunnerUpAudio, ways: 2, HorseEndRankings.ElementAtOrDefault(1));

    /// <summary>What was heard again and again is not any more, from its next time on.</summary>
    public override void PlayCustomizedAudio(string key)
    {
        Of(key)?.AudioSource.Loops = false;
        base.PlayCustomizedAudio(key);
    }

    public float GetClipLength(string key) => Of(key)?.AudioClip.Length ?? 0;

    /// <param name="horse">None where the line names nobody. About a horse that isn't known nothing is said.</param>
    /// <param name="isNamedOnlyFirst">Only the first way of saying it names the horse.</param>
    void Say(string line, List<Audios_Array> groups, int ways, int? horse = null, bool isNamedOnlyFirst = false)
    {
        if (index >= audioList.Length)
            return;
        var way = (audioList[index++] - 1) * ways / 6;
        if (way > 0 && isNamedOnlyFirst)
            horse = null;
        if (horse < 1)
            return;
        if (groups.ElementAtOrDefault(way)?.audios.ElementAtOrDefault((horse ?? 1) - 1) is { } clip)
            Source.PlayOnce(clip);
        OnLine.Raise(new($"race.{line}.{way}", horse ?? 0));
    }
}
