using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Says the commentary's lines in words, with the mark of the horse that they are about.</summary>
public sealed class RaceWords : Component
{
    const double Seconds = 2.7,
        Opening = 0.25;

    readonly RoutineSlot _show;
    readonly string[] _names = new string[VantrossaSheet.Horses + 1];

    public RaceWords() => _show = new RoutineSlot(this);

    public required SceneObject Band { get; init; }

    public required Image Mark { get; init; }

    public required Label Text { get; init; }

    public void Name(int horse, string name) => _names[horse] = name;

    public void Say(RaceLine line)
    {
        Text.Text = Wording.Format(line.Key, _names[line.Horse] ?? "");
        Mark.Owner.Active = line.Horse > 0;
        if (line.Horse > 0)
            Mark.Sprite = RaceLook.Number(line.Horse);
        _show.Replace(Show());
    }

    public void Hush()
    {
        _show.Stop();
        Band.Active = false;
    }

    /// <summary>In real time: words are there at once, even while the race stands still.</summary>
    IEnumerator<Wait> Show()
    {
        Band.Active = true;
        for (var start = Clock.Real; Clock.Real < start + Seconds; )
        {
            Band.LocalScale = new Vector3(0.7f + 0.3f * Eases.Back((float)Math.Min(1, (Clock.Real - start) / Opening)));
            yield return Wait.Frame;
        }

        Band.Active = false;
    }
}

/// <summary>The race over the table: it opens when bets are closed, and ends with the settlement.</summary>
public sealed class RaceShow : ShowStep, IFrame
{
    /// <summary>
    /// Seconds of the race from which on the finish is seen, and at which all are home. Whoever comes later than
    /// <see cref="TooLate"/> would not see the line before the round ends.
    /// </summary>
    const double Finish = 23,
        Home = 28.5,
        TooLate = 33;

    /// <summary>Of the time that is made up for.</summary>
    const float Step = 0.05f;

    double _closed;

    /// <summary>All has been seen; now the cloth is paid.</summary>
    public readonly SceneEvent OnEnd = new();

    /// <summary>The table is there again, however the race has ended.</summary>
    public readonly SceneEvent OnClose = new();

    public required SceneObject Panel { get; init; }

    /// <summary>The player's own face stands out of the bar, over the race, but not over what the table shows else.</summary>
    public required Group? Face { get; init; }

    /// <summary>Who comes in the middle of a race sees how long he waits for the next, as long as he sees no horses.</summary>
    public required Group? TimeLeft { get; init; }

    public required HorseRaceController Race { get; init; }

    public required HorseGroup Field { get; init; }

    public required RaceWay Way { get; init; }

    public required RaceView View { get; init; }

    public required CueTrack Track { get; init; }

    /// <summary>All cues but those that lead the horses.</summary>
    public required CueGroup Told { get; init; }

    public required RaceWords Words { get; init; }

    public required VantrossaClose Settlement { get; init; }

    public required VantrossaAudioManager Sounds { get; init; }

    public required AudioSource Crowd { get; init; }

    public required AudioSource Hooves { get; init; }

    public required SceneObject RunningOrder { get; init; }

    public void Begin()
    {
        if (Race.HorseEndRankings.Length == 0 || (Panel.Active && !View.IsEmpty))
            return;
        var isLate = Panel.Active;
        Open(isEmpty: false);
        if (isLate)
            CatchUp(Clock.Real - _closed - Race.OpeningTime);
        else
            Race.Play();
    }

    /// <summary>The empty course, until it is known who runs. Whoever sees a race already goes on seeing it.</summary>
    /// <param name="gone">Seconds since the bets were closed.</param>
    public void Watch(double gone = 0)
    {
        if (Panel.Active)
            return;
        _closed = Clock.Real - gone;
        Open(isEmpty: true);
    }

    /// <summary>The gate has opened.</summary>
    public void Go()
    {
        Race.IsRace = true;
        Way.Begin();
        Track.Time = 0;
        Track.Play();
        RunningOrder.Active = true;
        Sounds.PlayLoopCustomizedAudio("Hooves");
    }

    /// <summary>Hooves are heard as time goes: deep in slow motion, and not at all where it stands still.</summary>
    public void EachFrame()
    {
        if (!Way.IsOn)
            return;
        Hooves.Volume = Clock.Scale > 0 ? 1 : 0;
        Hooves.Pitch = Clock.Scale < 1 ? 0.6f : 1;
    }

    /// <summary>The field slows down behind the line.</summary>
    public void Pull()
    {
        (Race.IsRace, RunningOrder.Active) = (false, false);
        Sounds.StopLoopCustomizedAudio("Hooves");
    }

    public void End()
    {
        Close();
        OnEnd.Raise();
    }

    /// <summary>Whatever is still to be seen is given up.</summary>
    public void Close()
    {
        if (!Panel.Active)
            return;
        Reset();
        Sounds.StopLoopCustomizedAudio("Hooves");
        Sounds.StopLoopCustomizedAudio("Crowd");
        Panel.Active = false;
        Face?.Enabled = false;
        OnClose.Raise();
    }

    /// <summary>The race goes on from where it stands for all others.</summary>
    /// <param name="gone">Seconds since the start.</param>
    void CatchUp(double gone)
    {
        var until = gone > TooLate ? Home : Math.Min(gone, Finish);
        Race.Join();
        Told.IsMuted = true;
        for (var at = 0.0; at < until; at += Step)
        {
            foreach (var horse in Field.players)
                horse.Advance(Step);
            Way.Advance(Step);
            View.Advance(Step);
            Track.Advance(Step);
        }

        Told.IsMuted = false;
    }

    void Open(bool isEmpty)
    {
        Panel.Active = true;
        Face?.Enabled = true;
        Reset();
        (View.IsEmpty, Crowd.Volume) = (isEmpty, 0.5f);
        if (isEmpty)
            TimeLeft?.Layer = RaceStage.Over + 1;
        Sounds.PlayLoopCustomizedAudio("Crowd");
    }

    void Reset()
    {
        Race.ResetAllData();
        Race.RaillingAnimator.Play("Open");
        Race.RaillingAnimator.Enabled = false;
        Field.ResetAll();
        Way.Reset();
        View.Reset();
        TimeLeft?.Layer = TableClock.Layer;
        Track.Stop();
        Words.Hush();
        (Settlement.Owner.Active, RunningOrder.Active) = (false, false);
    }
}
