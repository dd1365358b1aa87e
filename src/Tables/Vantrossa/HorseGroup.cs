/*
 * Passes the cues of a race on to the horses and to listeners. Created gathers the horses below
 * this object, and until then the field is empty and cues to it do nothing. The Check methods call
 * each horse directly, while the other cues only raise events, some with the number of the horse
 * that holds a certain place at that moment.
 */
namespace BetGameModule;

/// <summary>The field. The race's cues lead all horses at once, and tell who is where.</summary>
public sealed class HorseGroup : Component
{
    public readonly SceneEvent _OnRaceEnd = new(),
        _OnFinish = new(),
        _OnRailling = new(),
        _OnTrackFrontStopTime = new(),
        _OnTrackCurveStart = new(),
        _OnTrackCurve = new(),
        _OnTrackCurveStopTime = new(),
        _OnTrackSprintStart = new(),
        _OnChampion = new(),
        _OnRunnerUPp = new();

    /// <summary>With a horse's number.</summary>
    public readonly IntEvent _OnTrackFront = new(),
        _OnTrackFront2 = new(),
        _OnTrackSprint = new(),
        _OnTrackSurpass = new(),
        _OnTrackSprintStopTime = new();

    public HorsePlayer[] players { get; private set; } = [];

    public void CheckLineRankRace() => Array.ForEach(players, static horse => horse.LineRace());

    public void CheckCurveRankRace() => Array.ForEach(players, static horse => horse.CurveRace());

    public void CheckCurveSecondRankRace() => Array.ForEach(players, static horse => horse.CurveSecondRace());

    public void CheckEndRankRace() => Array.ForEach(players, static horse => horse.EndRace());

    public void ResetAll()
    {
        foreach (var horse in players)
        {
            // Horse 1 stands at x 0, horse 3 two lanes out. HorseLook.Reset reads this x, so the
            // place has to be set before a look is reset.
            horse.Owner.LocalPosition = new Vector3((horse.HorseNumber - 1) * HorsePlayer.Lane, 0, 0);
            horse.ResetAll();
        }
    }

    public void Railling() => _OnRailling.Raise();

    public void TrackFront() => Tell(_OnTrackFront, 1);

    public void TrackFront2() => Tell(_OnTrackFront2, 2);

    public void TrackFrontStopTime() => _OnTrackFrontStopTime.Raise();

    public void TrackCurveStart() => _OnTrackCurveStart.Raise();

    public void TrackCurve() => _OnTrackCurve.Raise();

    public void TrackCurveStopTime() => _OnTrackCurveStopTime.Raise();

    public void TrackSprintStart() => _OnTrackSprintStart.Raise();

    public void TrackSprint() => Tell(_OnTrackSprint, 1);

    public void TrackSurpass() => Tell(_OnTrackSurpass, 1);

    public void TrackSprintStopTime() => Tell(_OnTrackSprintStopTime, 2);

    public void Chamoion() => _OnChampion.Raise();

    public void RunnerUp() => _OnRunnerUPp.Raise();

    public void ReceEnd() => _OnRaceEnd.Raise();

    public void FinishRace() => _OnFinish.Raise();

    /// <summary>
    /// Hidden horses are gathered too, since the field is looked up only here.
    /// </summary>
    protected override void Created() => players = [.. Owner.FindAll<HorsePlayer>(hiddenToo: true)];

    /// <summary>
    /// Looks the place up at the moment of the cue, so the same cue can name another horse later.
    /// If no horse holds the place, nothing is raised.
    /// </summary>
    void Tell(IntEvent told, int place)
    {
        if (Array.Find(players, horse => horse.PlaceNow == place) is { } horse)
            told.Raise(horse.HorseNumber);
    }
}
