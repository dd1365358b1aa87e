/*
 * Runs a LightRun round a ring of places and checks its path, its timing, its sounds and what the
 * space key does to it. Each test puts the light on a stage, starts it with Run(To(goal)) and lets
 * the stage's clock carry it. Handlers are attached before Run, so that the first step is caught
 * as well.
 */
using SlotModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class LightRunTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance for each case, so cases do not share a stage.
    /// </summary>
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(12, 0, 0, 0)]
    [InlineData(12, 3, 2, 0)]
    [InlineData(12, 11, 5, 1)]
    [InlineData(9, 2, 7, 1)]
    public void A_light_goes_round_and_stops_at_its_goal(int places, int start, int goal, int leaps)
    {
        LightRun light = null!;
        List<int> seen = [];
        _stage.Show(scene => light = scene.Add(new LightRun { Places = places, _skipGridCount = leaps }));
        light.PutOn(start);
        light.OnPlace.To(place => seen.Add(place));
        var run = light.Run(light.To(goal));
        // With one place leapt over, each step covers two. From 2 to 7 on a ring of 9 is 5, which
        // steps of two cannot land on at first; a further round makes it 14, or seven steps.
        _stage.Run(30);
        Assert.False(run!.IsRunning);

        Assert.Equal(goal, light.Place);
        Assert.True(seen.Count * (leaps + 1) >= places * light._roundTimes, $"Only {seen.Count} steps");
        // Takes the first step as the measure and asks the same of all others. The added places
        // keep it positive across the end of the ring: 11 to 1 of 12 is (1 - 11 + 12) % 12 = 2.
        Assert.All(seen.Prepend(start).Zip(seen), pair =>
            Assert.Equal(pair.Second, (pair.First + (seen[0] - start + places) % places) % places)
        );
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 0)]
    public void A_light_may_keep_to_one_pause_in_each_phase_or_be_there_at_once(bool hasPauses, double seconds)
    {
        LightRun light = null!;
        _stage.Show(scene =>
            light = scene.Add(
                new LightRun
                {
                    Places = 10,
                    _roundTimes = 1,
                    _startCount = 2,
                    _lastCount = 4,
                    _mode1 = false,
                    _mode2 = hasPauses,
                    _startWait = 0.5f,
                    _loopWait = 0.25f,
                    _lastWait = 0.25f,
                }
            )
        );
        light.PutOn(0);
        var since = _stage.World.Clock.Now;
        // -1 lies outside the tolerance of both cases, so a run that never ends fails.
        var took = -1.0;
        light._OnEndRolling.To(() => took = _stage.World.Clock.Now - since);
        light.Run(light.To(0));
        _stage.Run(5);
        // Ten steps make 3 seconds: 2 at 0.5, then 4 in the middle and 4 at the end, all at 0.25.
        Assert.Equal(seconds, took, 0.3);
    }

    [Fact]
    public void Each_phase_of_a_run_may_have_its_own_sounds()
    {
        AudioClip Sound(string name) => new(name, 0.1f, static _ => { });
        LightRun light = null!;
        _stage.Show(scene =>
            light = scene.Add(
                new LightRun
                {
                    Places = 9,
                    _roundTimes = 1,
                    _startCount = 2,
                    _lastCount = 3,
                    _runningAudio = Sound("tick "),
                    _startCountSounds = [Sound("off ")],
                    _roundRunningAudio = [Sound("a "), Sound("b ")],
                    _lastCountSounds = [Sound("slow "), Sound("slower ")],
                }
            )
        );
        light.PutOn(0);
        var heard = "";
        light._OnRunning.To(sound => heard += sound.Name);
        light.Run(light.To(0));
        _stage.Run(5);
        // Nine steps: two at the start, four in the middle, three at the end. The middle sounds
        // repeat in turn, while a start or end list that runs out gives way to the running sound.
        Assert.Equal("off tick a b a b slow slower tick ", heard);
    }

    /// <summary>For the run that he looks at, and not for the next one.</summary>
    [Fact]
    public void The_space_key_lets_the_light_arrive()
    {
        LightRun light = null!;
        _stage.Show(scene => light = scene.Add(new LightRun { Places = 12 }));
        foreach (var goal in (int[])[5, 9])
        {
            var run = light.Run(light.To(goal));
            _stage.Run(0.2);
            if (goal == 5)
                _stage.World.Input.KeyDown(Key.Space);
            _stage.Run(0.2);
            Assert.Equal((goal != 5, goal == 5), (run!.IsRunning, light.Place == goal));
        }
    }
}
