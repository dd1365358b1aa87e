/*
 * Plays the light show of one play on the ring and hands the wins over to be paid. Go starts one
 * routine in Show: First for the main result, or one of four follow-ups chosen by special_type.
 * First must come before them, because it stores in _lastGrid the lamp from which trains and stars
 * set out, and in _GoEffect the light that Shine later clears. Trains and stars collect their
 * winning lights in a list, light them together in Shine and then pass them to Prize. First
 * reports its end through Round.NormalProcess, the follow-ups through Round.SpProcess.
 */
namespace BetGameModule;

/// <summary>
/// Moves the light round the ring. What may follow the first run: a light that stops again and again, one train or two,
/// or the stars.
/// </summary>
public sealed class LambericWheelRunPlayer : LampRunPlayer
{
    /// <summary>Seconds in which a lamp turns into one that has won.</summary>
    const double TurnTime = 0.25;

    /// <summary>
    /// Main times the first run, Again the runs of RandomRun, TrainPace the trains. LampPace has
    /// init-only properties, so a pace is changed by putting a new one here.
    /// </summary>
    public LampPace Main = new(),
        Again = new(),
        TrainPace = new();

    public float _wheelDelayTime = 1.4f,
        _wheelDoubleDelayTime = 1.4f,
        _wheelFinDelayTime = 0.3f,
        _randomStopWaitTime = 0.3f;

    public int[] _startTrainGrids = [0];

    /// <summary>Stars stand so many lamps apart, and go round so often.</summary>
    public int _star_count = 6,
        _star_roundTimes = 5;

    public float _star_runingNextTime = 0.09f,
        _star_lastTime = 1.2f;

    public readonly SceneEvent _OnRandomLastRolling = new(),
        _OnRandomEndRolling = new(),
        _OnNormal = new(),
        _OnSpecial = new(),
        _OnRedShine = new(),
        _OnStopRedShine = new(),
        _OnStartTrainRolling = new(),
        _OnLoopTrainRolling = new(),
        _OnStopTrainRolling = new(),
        _OnStartFullStarRolling = new(),
        _OnLoopFullStarRolling = new(),
        _OnStopFullStarRolling = new();

    /// <summary>A lamp has paid what it pays, or nothing.</summary>
    public readonly LambericGameResponseEvent _OnStop = new();

    /// <summary>A train or the stars have moved on, to that lamp.</summary>
    public readonly IntEvent OnMove = new();

    readonly RoutineSlot _other;

    /// <summary>Where the first run stopped last.</summary>
    int _lastGrid;

    /// <summary>What it has lit there.</summary>
    Effect? _GoEffect;

    public LambericWheelRunPlayer() => _other = new RoutineSlot(this);

    public required LambericWheelGameParameter _WheelGameParameter { get; init; }

    static LambericShowPlayer Round => LambericShowPlayer.Instance;

    static LambericPayResultPlayer Prize => LambericPayResultPlayer.Instance;

    /// <summary>Between two plays one light rests where the last has stopped.</summary>
    /// <param name="type">Not 0 to begin where trains do.</param>
    public void Initialize(int type = 0)
    {
        // The lights go out even while a show runs, but a new resting light is put only when none
        // does, because a show moves the light itself.
        EffectStop();
        if (Show.IsRunning)
            return;
        Runner._startIndex =
            type != 0 ? World.Chance.Pick(_startTrainGrids)
            : _lastGrid > 0 ? _lastGrid
            : World.Chance.Pick(_startGrids);
        Rest();
    }

    /// <summary>Nothing follows the first run where nobody knows what that would be.</summary>
    public void Go(LambericGameResponse response, bool special)
    {
        var type = response._ResultData.special_type;
        // Only types 1 to 6 have a follow-up. A first run ignores the type.
        if (special && type is < 1 or > 6)
            return;
        if (special)
            (type < 3 ? _OnNormal : _OnSpecial).Raise();
        Show.Replace(
            !special
                ? First(response)
                : type switch
                {
                    1 or 3 => RandomRun(response),
                    5 => DoubleTrain(response),
                    6 => FullStar(response),
                    _ => SingleTrain(response),
                }
        );
    }

    public void PlayWheelItemAnimation(string name)
    {
        foreach (var light in Ring.All)
            Play(light, name);
    }

    public void PlayCurrentWheelItemAnimation(int winPos) => Play(Ring.At(winPos), "Loop");

    public void PlayCurrenSpWheelItemAnimation(int winPos) => Play(Ring.At(winPos), "SpLoop");

    public void PlayLoopWheelItemAnimation(int[] winPos)
    {
        // These numbers count lights in the order of Ring.All, not lamps as Ring.At does. A number
        // with no light gives null, which Play passes over.
        foreach (var light in winPos)
            Play(Ring.All.ElementAtOrDefault(light), "Loop");
    }

    public void StopWheelItemAnimation() => PlayWheelItemAnimation("Once");

    /// <summary>Takes the first run's lamp away where another light has come over it.</summary>
    public void ClearGoEffect()
    {
        // Only a second light on the same lamp removes the first; otherwise it stays lit. So this
        // must run after the new winners have been put on the ring.
        if (_GoEffect is { } first && Ring.All.Exists(light => light != first && light.Zorder == first.Zorder))
            first.Despawn();
        _GoEffect = null;
    }

    IEnumerator<Wait> First(LambericGameResponse response)
    {
        var lamps = response._ResultData;
        // It rests there from now on, whatever becomes of the show.
        _lastGrid = lamps.cur_lamp_pos % Ring.Size;
        yield return Wait.For(Runner.Go(lamps.cur_lamp_pos, forward: true, Main));
        yield return Wait.Seconds(Runner.Interval);
        var (light, stopped) = Win(_lastGrid);
        _GoEffect = Runner.Light = light;
        yield return Wait.Seconds(TurnTime);
        LampRing.Tell(light, "Win");
        _OnEndRolling.Raise();
        yield return Wait.Seconds(_stopWaitTime);
        if (_WheelGameParameter.GroupOf(_lastGrid) is { IsSpecial: false })
        {
            Prize.PayResult(response, light, lamps.cur_lamp);
            yield return Reach(stopped);
        }

        // Stopped before _OnStop is raised, so that a listener that calls Initialize finds no show
        // running. The lines below still run, as no yield follows.
        Show.Stop();
        _OnStop.Raise(response);
        Round.NormalProcess = true;
    }

    IEnumerator<Wait> RandomRun(LambericGameResponse response)
    {
        var (lamps, count) = (response._ResultData, response._ResultData.CountOf(0));
        yield return Wait.Seconds(_wheelDelayTime);
        for (var i = 0; i < count; i++)
        {
            // Lamps that have won stay lit.
            Runner.Light = null;
            // Directions alternate, beginning backwards, and each run starts where the one before
            // stopped.
            yield return Wait.For(Runner.Go(lamps.free_lamp_pos[0][i], forward: i % 2 == 1, Again));
            yield return Wait.Seconds(Runner.Interval);
            // _startIndex is the target already reduced to the ring's size, as Ring.Put needs it
            // for an index.
            var (light, stopped) = Win(Runner._startIndex);
            yield return Wait.Seconds(TurnTime);
            _OnEndRolling.Raise();
            _OnRandomEndRolling.Raise();
            if (i == count - 1)
            {
                _OnRandomLastRolling.Raise();
                yield return Wait.Seconds(_randomStopWaitTime);
            }

            Prize.PayResult(response, light, lamps.free_lamp[0][i]);
            yield return Reach(stopped);
            _OnStop.Raise(response);
        }

        Round.SpProcess = true;
    }

    IEnumerator<Wait> SingleTrain(LambericGameResponse response)
    {
        yield return Wait.Seconds(_wheelDelayTime);
        List<Effect> winners = [];
        yield return Wait.For(Train(response, 0, winners));
        yield return Wait.For(Shine(winners));
        yield return Wait.For(Prize._TrainPayResult(response, 0, winners));
        yield return Wait.Seconds(_stopWaitTime);
        Round.SpProcess = true;
    }

    /// <summary>Two trains leave one lamp in both directions.</summary>
    IEnumerator<Wait> DoubleTrain(LambericGameResponse response)
    {
        yield return Wait.Seconds(_wheelDoubleDelayTime);
        List<Effect> winners = [],
            others = [];
        // Both trains read _lastGrid, which neither changes, so they leave from the same lamp.
        // Each raises the train events itself, so listeners hear them from both.
        _other.Replace(Train(response, 1, others));
        yield return Wait.For(Train(response, 0, winners));
        yield return Wait.Until(() => !_other.IsRunning);
        winners.AddRange(others);
        // Trains that end on the same lamp leave two lights there, and the one from the forward
        // train is kept. ToArray finishes the query before the list that it reads is changed.
        foreach (var twice in winners.GroupBy(static light => light.Zorder).SelectMany(static lamp => lamp.Skip(1)).ToArray())
        {
            winners.Remove(twice);
            twice.Despawn();
        }

        yield return Wait.For(Shine(winners));
        yield return Wait.For(Prize._DoubleTrainPayResult(response, winners));
        yield return Wait.Seconds(_stopWaitTime);
        Round.SpProcess = true;
    }

    /// <summary>Grows out of its lamp, runs, and stops with its head on the first lamp that the result names.</summary>
    IEnumerator<Wait> Train(LambericGameResponse response, int number, List<Effect> winners)
    {
        var (pace, size, forward, count) = (TrainPace, Ring.Size, number == 0, response._ResultData.CountOf(number));
        var head = _lastGrid;
        var left = pace.Distance(head, response._ResultData.free_lamp_pos[number][0], size, forward);
        var step = pace.StepOf(left);
        // In the first mode a train of 3 at 0.03 s waits 0.12, 0.09 and 0.06 s, then 0.03 s a
        // step. With single steps, the waits with 2, 1 and 0 lamps left grow by _lastStop: 0.062,
        // 0.094 and 0.126 s.
        var interval = pace._runingNextTime * (count + 1);
        List<int> way = [];
        Queue<Effect> cars = [];
        _OnStartTrainRolling.Raise();
        while (left > 0)
        {
            // Adding size - step goes backwards without a negative index: on 24 lamps, (0 + 23) %
            // 24 = 23.
            head = (head + (forward ? step : size - step)) % size;
            left -= step;
            way.Add(head);
            cars.Enqueue(Ring.Put(head, LampRing.Car));
            if (cars.Count > count)
                LampRing.Tell(cars.Dequeue(), "Out");
            OnMove.Raise(head);
            if (way.Count == count)
                _OnLoopTrainRolling.Raise();
            yield return Wait.Seconds(
                pace._mode1 ? interval
                : !pace._mode2 ? 0
                : way.Count <= count ? pace._startWait
                : left <= count ? pace.SlowWait(0)
                : pace._loopWait
            );
            if (way.Count <= count)
                interval -= pace._runingNextTime;
            if (left <= count)
                interval += pace._lastStop;
        }

        foreach (var car in cars)
            LampRing.Tell(car, "FadeOut");
        // The way is read from its end, so the head's lamp comes first in winners. Min covers a
        // way with fewer steps than the train has cars.
        for (var j = 1; j <= Math.Min(count, way.Count); j++)
            winners.Add(Winner(way[^j]));
        yield return Wait.Seconds(TurnTime);
        _OnStopTrainRolling.Raise();
    }

    IEnumerator<Wait> FullStar(LambericGameResponse response)
    {
        yield return Wait.Seconds(_wheelDelayTime);
        // A spacing below 1 gives no stars instead of a division by zero, and the loop is then
        // skipped. 24 lamps at 6 apart give 4 stars, which take 5 * 4 = 20 steps of one lamp each.
        var count = _star_count < 1 ? 0 : Ring.Size / _star_count;
        int[] stars = [.. Enumerable.Range(0, count).Select(i => (_lastGrid + i * _star_count) % Ring.Size)];
        _OnStartFullStarRolling.Raise();
        for (var i = 0; i < _star_roundTimes * count; i++)
        {
            Effect[] lit = [.. stars.Select(star => Ring.Put(star))];
            OnMove.Raise(stars[0]);
            yield return Wait.Seconds(_star_runingNextTime);
            foreach (var light in lit)
                LampRing.Tell(light, "FadeOut");
            for (var star = 0; star < count; star++)
                stars[star] = (stars[star] + 1) % Ring.Size;
        }

        _OnLoopFullStarRolling.Raise();
        Effect[] all = [.. Enumerable.Range(0, Ring.Size).Select(lamp => Ring.Put(lamp))];
        // Neighbours blink in opposite time: Loop begins bright, UnLoop dim.
        foreach (var light in all)
            Play(light, light.Zorder % 2 == 1 ? "Loop" : "UnLoop");
        yield return Wait.Seconds(_star_lastTime);
        _OnStopFullStarRolling.Raise();
        foreach (var light in all)
            light.Despawn();
        var lamps = response._ResultData;
        List<Effect> winners = [.. lamps.free_lamp_pos[0].Take(lamps.CountOf(0)).Select(Winner)];
        yield return Wait.For(Shine(winners));
        yield return Wait.For(Prize._TrainPayResult(response, 0, winners));
        Round.SpProcess = true;
    }

    /// <summary>All that have won light up together, before each is paid.</summary>
    IEnumerator<Wait> Shine(List<Effect> winners)
    {
        // Needs at least one winner, since the stop of the last one is waited for. ClearGoEffect
        // comes now, when the winners already stand on the ring and can cover the first run's
        // light.
        ClearGoEffect();
        _OnRedShine.Raise();
        var stopped = Stopped(winners[^1]);
        LambericPayResultPlayer.TrainPayResult(winners);
        yield return Reach(stopped);
        _OnStopRedShine.Raise();
        yield return Wait.Seconds(_wheelFinDelayTime);
    }

    (Effect Light, Func<bool> Stopped) Win(int lamp)
    {
        LampRing.Tell(Runner.Light, "FadeOut");
        var light = Winner(lamp);
        return (light, Stopped(light));
    }

    /// <summary>
    /// The lamp must be an index below Ring.Size and belong to a group; without a group this
    /// throws.
    /// </summary>
    Effect Winner(int lamp) => Ring.Put(lamp, _WheelGameParameter.GroupOf(lamp)!._MaryWinEffectName);

    static Func<bool> Stopped(Effect light)
    {
        // The flag stays set, so a light that stops during a caller's other waits still counts as
        // stopped when the caller asks.
        var hasStopped = false;
        light.OnStop.Add(() => hasStopped = true);
        return () => hasStopped;
    }

    /// <summary>
    /// Enters a state by name rather than by trigger. A missing light, or one that is no
    /// AnimationEffect, is passed over.
    /// </summary>
    static void Play(Effect? light, string state) => (light as AnimationEffect)?.Animator.Play(state);
}
