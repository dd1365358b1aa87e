namespace SlotModule;

/// <summary>
/// A light that runs over places in their order and round again: it gathers speed, races, slows down and stops where it must.
/// It knows no pictures: <see cref="OnPlace"/> says where it is, and <see cref="OnLeave"/> where it was.
/// </summary>
public class LightRun : Component
{
    public required int Places { get; init; }

    /// <summary>Seconds for a step at full speed.</summary>
    public float _runingNextTime = 0.05f;

    /// <summary>So many steps to gather speed; the first one takes as many times as long.</summary>
    public int _startCount = 4;

    /// <summary>So many steps before the end it begins to slow down, each by <see cref="_lastStop"/> more.</summary>
    public int _lastCount = 8;

    public float _lastStop = 0.05f;

    /// <summary>After each of the first steps, and of the last, where these don't change evenly.</summary>
    public double[] StartPauses = [],
        LastPauses = [];

    /// <summary>The light gathers speed and loses it, as above. Off, it keeps to the pauses below; where these are off, too, it is there at once.</summary>
    public bool _mode1 = true,
        _mode2;

    /// <summary>After each step while it sets out, while it races, and before its end.</summary>
    public float _startWait,
        _loopWait,
        _lastWait;

    /// <summary>Full rounds before the goal.</summary>
    public int _roundTimes = 2;

    /// <summary>Places that a step leaps over.</summary>
    public int _skipGridCount;

    /// <summary>With the place that lights up.</summary>
    public readonly IntEvent OnPlace = new();

    /// <summary>With the place that the light has left.</summary>
    public readonly IntEvent OnLeave = new();

    /// <summary>The light gathers speed, races, slows down, stands.</summary>
    public readonly SceneEvent _OnStartRolling = new(),
        _OnLoopRolling = new(),
        _OnLastRolling = new(),
        _OnEndRolling = new();

    /// <summary>Heard at each step, where its phase has no sounds of its own.</summary>
    public AudioClip? _runningAudio;

    /// <summary>One for each of the first steps, and of the last; those between have theirs by turns.</summary>
    public AudioClip[] _startCountSounds = [],
        _lastCountSounds = [],
        _roundRunningAudio = [];

    /// <summary>With what is heard at a step.</summary>
    public readonly AudioClipEvent _OnRunning = new();

    /// <summary>How high the places are heard.</summary>
    protected float Pitch = 1;

    readonly Impatience _player = new();
    int _step = 1;
    AudioClip? _sound;

    /// <summary>Whatever turns beside the light may stop early, too.</summary>
    public SceneEvent _OnHurry => _player._OnHurry;

    /// <summary>Where the light is; -1 before its first run.</summary>
    public int Place { get; private set; } = -1;

    /// <summary>Places that are left to the goal.</summary>
    public int RunCount { get; private set; }

    /// <summary>At full speed it draws a trail behind it.</summary>
    public bool HasTrail { get; private set; }

    protected override void Created() => Owner.Add(_player);

    /// <summary>Lets each step be heard. Ten a second: softly, and no three alike.</summary>
    public void Tick(AudioClip clip)
    {
        _runningAudio = clip;
        var ticks = Owner.Child("Ticks").Add(new AudioSource { Group = HouseSounds.SoundGroup, Volume = 0.5f });
        _OnRunning.To(sound =>
        {
            ticks.Pitch = Pitch * (1 + Place % 3 * 0.06f);
            ticks.PlayOnce(sound);
        });
    }

    /// <summary>For what goes on beside the light: it ends early with its run.</summary>
    public Wait Pause(double seconds) => _player.Pause(seconds);

    /// <summary>Puts the light somewhere without a run.</summary>
    public void PutOn(int place)
    {
        if (Place >= 0)
            OnLeave.Raise(Place);
        Place = place;
        OnPlace.Raise(place);
    }

    /// <summary>The light goes on by one step.</summary>
    public void Run()
    {
        HasTrail = false;
        Step();
    }

    /// <summary>The light goes on by one step, at full speed.</summary>
    public void RunFast()
    {
        HasTrail = true;
        Step();
    }

    /// <summary>How one run goes.</summary>
    protected readonly record struct Pace(
        float NextTime,
        int StartCount,
        int LastCount,
        float LastStop,
        int Rounds,
        double[] StartPauses,
        double[] LastPauses
    );

    /// <summary>As the settings say.</summary>
    protected Pace Own => new(_runingNextTime, _startCount, _lastCount, _lastStop, _roundTimes, StartPauses, LastPauses);

    /// <summary>How many places it is to a goal, and how many of them a step takes.</summary>
    public (int Places, int Step) WayTo(int goal, int rounds)
    {
        var (way, step) = ((goal - Math.Max(0, Place) + Places) % Places + Places * rounds, _skipGridCount + 1);
        // With leaps, some goals are only met after further rounds, and some never: then the light walks.
        for (var round = 0; way % step != 0 && round < step; round++)
            way += Places;
        return (way, way % step == 0 ? step : 1);
    }

    /// <summary>Runs to a place, at least <see cref="_roundTimes"/> times round.</summary>
    public IEnumerator<Wait> To(int goal) => To(goal, Own);

    protected IEnumerator<Wait> To(int goal, Pace pace)
    {
        if (Place < 0)
            PutOn(0);
        (RunCount, _step) = WayTo(goal, pace.Rounds);
        _player.Begin();
        _OnStartRolling.Raise();
        for (var slow = pace.StartCount; slow > 0 && RunCount > pace.LastCount && !_player.IsHurried; slow--)
        {
            _sound = SoundOf(_startCountSounds, pace.StartCount - slow);
            Run();
            if (In(_startWait, PauseOf(pace.StartPauses, pace.StartCount - slow) ?? pace.NextTime * slow) is > 0 and var pause)
                yield return Pause(pause);
        }

        _OnLoopRolling.Raise();
        for (var race = 0; RunCount > pace.LastCount && !_player.IsHurried; race++)
        {
            _sound = SoundOf(_roundRunningAudio, race % Math.Max(1, _roundRunningAudio.Length));
            Race();
            if (In(_loopWait, pace.NextTime) is > 0 and var pause)
                yield return Pause(pause);
        }

        _OnLastRolling.Raise();
        for (var last = 0; RunCount > 0 && !_player.IsHurried; last++)
        {
            _sound = SoundOf(_lastCountSounds, last);
            Run();
            if (In(_lastWait, PauseOf(pace.LastPauses, last) ?? pace.NextTime + pace.LastStop * (last + 1)) is > 0 and var pause)
                yield return Pause(pause);
        }

        if (Place != goal)
            GoOn(goal);
        _sound = null;
        _OnEndRolling.Raise();

        AudioClip? SoundOf(AudioClip[] sounds, int step) => step < sounds.Length ? sounds[step] : _runningAudio;

        double In(float phase, double own) =>
            _mode1 ? own
            : _mode2 ? phase
            : 0;

        static double? PauseOf(double[] pauses, int step) => step < pauses.Length ? pauses[step] : null;
    }

    /// <summary>A step between the first and the last ones.</summary>
    protected virtual void Race() => RunFast();

    void Step()
    {
        RunCount -= _step;
        GoOn((Place + _step) % Places);
    }

    void GoOn(int place)
    {
        PutOn(place);
        if ((_sound ?? _runningAudio) is { } sound)
            _OnRunning.Raise(sound);
    }
}
