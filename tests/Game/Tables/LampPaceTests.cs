/*
 * Checks the arithmetic of LampPace without a stage: how many steps a light runs, how long its
 * slow steps wait, and where it begins to slow down.
 */
using BetGameModule;

namespace Zelk.Game.Tests;

public sealed class LampPaceTests
{
    /// <summary>
    /// From 5 to 4 on 24 lamps is 23 steps, and two turns make it 71. Backward from 5 to 10 is 19.
    /// With 2 lamps skipped the steps must divide by 3: 53 does not, and 25 more gives 78. On 24
    /// lamps a further turn never changes the remainder, so 49 stays.
    /// </summary>
    [Theory]
    [InlineData(24, 5, 4, true, 0, 2, 71)]
    [InlineData(24, 5, 10, true, 0, 2, 53)]
    [InlineData(24, 5, 5, true, 0, 2, 72)] // the same lamp is a whole turn more
    [InlineData(24, 5, 10, false, 0, 0, 19)]
    [InlineData(25, 0, 3, true, 2, 2, 78)] // one turn more until the steps fit
    [InlineData(24, 0, 1, true, 2, 2, 49)] // they never fit
    public void Light_runs_whole_turns_and_then_to_its_target(
        int size,
        int from,
        int to,
        bool forward,
        int skipped,
        int turns,
        int expected
    ) => Assert.Equal(expected, new LampPace { _skipGridCount = skipped, _roundTimes = turns }.Distance(from, to, size, forward));

    /// <summary>
    /// Without a first wait each step takes 0.1. With one, step 2 waits 0.2 + 2 × 0.1.
    /// </summary>
    [Theory]
    [InlineData(null, 0.1f)]
    [InlineData(0.2f, 0.4f)]
    public void Slow_steps_are_equal_or_grow_from_the_first(float? first, float third) =>
        Assert.Equal(third, new LampPace { _lastFirstWait = first, _lastWait = 0.1f }.SlowWait(2));

    /// <summary>
    /// The middle draw keeps the length of 6, and the others move it by 2 at most. A spread of 1
    /// leaves no choice.
    /// </summary>
    [Theory]
    [InlineData(5, 6, "4 4 6 8 8")]
    [InlineData(1, 6, "6")]
    public void It_slows_down_sooner_or_later(int spread, int length, string expected) =>
        Assert.Equal(
            expected,
            string.Join(
                ' ',
                Enumerable.Range(0, spread).Select(new LampPace { _stopToCountRandom = spread, _lastCount = length }.SlowingLength)
            )
        );
}
