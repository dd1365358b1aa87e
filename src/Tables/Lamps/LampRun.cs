namespace BetGameModule;

/// <summary>One light on its way round a ring: it starts, runs, slows down and stands.</summary>
public sealed class LampRun(LampRing ring)
{
    readonly Impatience _player = ring.Owner.Add(new Impatience());

    public readonly AudioClipEvent _OnRunning = new();

    public readonly SceneEvent _OnStartRolling = new(),
        _OnLoopRolling = new(),
        _OnLastRolling = new();

    /// <summary>With the lamp, and how near the stop is: 0 at full speed, 1 on the last lamp.</summary>
    public readonly SceneEvent<int, float> OnStep = new();

    /// <summary>Where the light is, counted from 0.</summary>
    public int _startIndex { get; set; }

    /// <summary>It goes out with the next step. Without one, what shines there stays.</summary>
    public Effect? Light { get; set; }

    /// <summary>Seconds that the next step would take.</summary>
    public float Interval { get; private set; }

    /// <summary>For what goes on beside the light: it ends early when the player has seen enough of this run.</summary>
    public Wait Pause(double seconds) => _player.Pause(seconds);

    /// <summary>Ends with the light on its target.</summary>
    public IEnumerator<Wait> Go(int target, bool forward, LampPace pace)
    {
        var left = pace.Distance(_startIndex, target, ring.Size, forward);
        var step = pace.StepOf(left);
        var slowing = pace.SlowingLength(World.Current.Chance.Range(0, pace._stopToCountRandom));
        var interval = pace._runingNextTime * (pace._startCount + 1);
        _player.Begin();
        yield return Wait.Seconds(pace._startWaitTime);
        _OnStartRolling.Raise();
        for (var k = 0; (k == 0 || k < pace._startCount) && left > 0 && !_player.IsHurried; k++)
        {
            Interval = Timed(interval, pace._startWait);
            if (k > 0 && Interval > 0)
                yield return Pause(Interval);
            interval -= pace._runingNextTime;
            Step(SoundOf(pace._startCountSounds, k), 0);
        }

        _OnLoopRolling.Raise();
        Interval = Timed(interval, pace._loopWait);
        while (left > slowing && !_player.IsHurried)
        {
            if (Interval > 0)
                yield return Pause(Interval);
            Step(pace._runningAudio, 0);
        }

        _OnLastRolling.Raise();
        var (all, j) = (Math.Max(1, left), 0);
        for (; left > 0 && !_player.IsHurried; j++)
        {
            Interval = Timed(interval, pace.SlowWait(j));
            if (Interval > 0)
                yield return Pause(Interval);
            interval += pace._lastStop;
            Step(SoundOf(pace._lastCountSounds, j), 1 - (left - step) / (float)all);
        }

        if (left > 0)
        {
            step = left % ring.Size;
            Step(SoundOf(pace._lastCountSounds, int.MaxValue), 1);
        }

        Interval = Timed(interval, pace.SlowWait(j));

        float Timed(float running, float fixedTime) =>
            pace._mode1 ? running
            : pace._mode2 ? fixedTime
            : 0;

        AudioClip? SoundOf(AudioClip[] sounds, int number) =>
            sounds.Length == 0 ? pace._runningAudio : sounds[Math.Min(number, sounds.Length - 1)];

        void Step(AudioClip? sound, float nearness)
        {
            if (sound is not null)
                _OnRunning.Raise(sound);
            LampRing.Tell(Light, "FadeOut");
            _startIndex = (_startIndex + (forward ? step : ring.Size - step)) % ring.Size;
            left -= step;
            Light = ring.Put(_startIndex);
            OnStep.Raise(_startIndex, nearness);
        }
    }
}
