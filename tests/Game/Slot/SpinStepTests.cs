/*
 * Checks that a step which throws still ends just once and leaves its fault in the stage's errors,
 * so that a broken show cannot hold up the spin. Broken throws at the point its argument names,
 * and the test plays it and counts its stop and pass events.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class SpinStepTests
{
    /// <summary>Fails at its beginning, between two waits, while it waits, or in a part of its show.</summary>
    sealed class Broken(string where) : SpinStep
    {
        /// <summary>
        /// Steps is no iterator itself, so "begin" throws during the call, before there is anything
        /// to wait for. "step" needs no branch in Break: it reaches the last throw after one frame.
        /// </summary>
        protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => where == "begin" ? throw Fault : Break();

        static Exception Fault => new InvalidDataException("no such symbol");

        IEnumerator<Wait> Break()
        {
            yield return Wait.Frame;
            if (where == "wait")
                yield return Wait.Until(static () => throw Fault);
            if (where == "part")
                yield return Wait.For(Part());
            throw Fault;
        }

        static IEnumerator<Wait> Part()
        {
            yield return Wait.Frame;
            throw Fault;
        }
    }

    [Theory]
    [InlineData("begin")]
    [InlineData("step")]
    [InlineData("wait")]
    [InlineData("part")]
    public void The_spin_goes_on_when_a_step_fails(string where)
    {
        using var stage = new Stage();
        var (step, ends) = (new Broken(where), 0);
        stage.Show(scene => scene.Add(step));
        // Both events raise one counter, so a step that both stopped and passed would give 2.
        step._OnStop.Add(_ => ends++);
        step._OnPass.Add(_ => ends++);
        step.Play(new SlotModule_SlotsResponse());
        stage.Run(0.2);
        Assert.Equal(1, ends);
        Assert.Contains("no such symbol", stage.Errors[0]);
    }
}
