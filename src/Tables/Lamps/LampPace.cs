namespace BetGameModule;

/// <summary>How a light runs round a ring: how long its steps are, and where it slows down.</summary>
public sealed record LampPace
{
    /// <summary>
    /// The steps grow shorter at the start and longer at the end. Else, in the second mode, each part of the way has
    /// steps of its own; without either they follow each other at once.
    /// </summary>
    public bool _mode1 { get; init; } = true;

    public bool _mode2 { get; init; } = true;

    /// <summary>Seconds of a step at full speed.</summary>
    public float _runingNextTime { get; init; } = 0.03f;

    /// <summary>What each step adds when the light slows down.</summary>
    public float _lastStop { get; init; } = 0.032f;

    public float _startWait { get; init; } = 0.09f;

    public float _loopWait { get; init; } = 0.03f;

    /// <summary>Each slow step; or what each adds, where the first has a time of its own.</summary>
    public float _lastWait { get; init; } = 0.12f;

    public float? _lastFirstWait { get; init; }

    public float _startWaitTime { get; init; } = 0.15f;

    public int _startCount { get; init; } = 7;

    /// <summary>So many lamps before its stop the light slows down, more or less.</summary>
    public int _lastCount { get; init; } = 11;

    public int _stopToCountRandom { get; init; } = 5;

    /// <summary>Lamps that each step jumps over.</summary>
    public int _skipGridCount { get; init; }

    /// <summary>Whole turns before the target.</summary>
    public int _roundTimes { get; init; } = 2;

    /// <summary>One for each step; the last goes on. Without any the running sound is heard.</summary>
    public AudioClip[] _startCountSounds { get; init; } = [];

    public AudioClip[] _lastCountSounds { get; init; } = [];

    public AudioClip? _runningAudio { get; init; }

    /// <param name="number">Of the slow step, from 0.</param>
    public float SlowWait(int number) => _lastFirstWait + _lastWait * number ?? _lastWait;

    /// <param name="drawn">From 0 up to the spread.</param>
    public int SlowingLength(int drawn)
    {
        var middle = (_stopToCountRandom - 1) / 2;
        return drawn == middle ? _lastCount
            : drawn > middle ? _lastCount + middle
            : _lastCount - middle;
    }

    /// <summary>Lamps to run, from one to another. To the same lamp it is a whole turn more.</summary>
    public int Distance(int from, int to, int size, bool forward)
    {
        var way = forward ? to % size - from : from - to % size;
        var shortest = _roundTimes * size + (way > 0 ? way : way + size);
        for (var turns = 0; turns <= _skipGridCount; turns++)
            if ((shortest + turns * size) % (_skipGridCount + 1) == 0)
                return shortest + turns * size;
        return shortest;
    }

    /// <summary>Lamp by lamp where no number of turns fits the step.</summary>
    public int StepOf(int distance) => distance % (_skipGridCount + 1) == 0 ? _skipGridCount + 1 : 1;
}
