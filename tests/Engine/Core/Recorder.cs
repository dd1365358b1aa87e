/*
 * Appends a line such as "x.show" to a list shared with the test, so that the list shows the order
 * of hooks across several recorders. An action stored in On under the same short hook name runs
 * right after its line is added, and may change the scene or throw.
 */
namespace Zelk.Engine.Tests;

/// <summary>Writes down which hooks it gets, and does something in one of them when told to.</summary>
sealed class Recorder(List<string> told, string name) : Component, IFrame, ILateFrame, IAnimated
{
    public Dictionary<string, Action<Recorder>> On { get; } = [];

    public int Rank { get; init; }

    public bool Counts { get; init; }

    public override int Order => Rank;

    protected override void Created() => Tell("create");

    protected override void Shown() => Tell("show");

    protected override void Started() => Tell("start");

    protected override void Hidden() => Tell("hide");

    protected override void Destroyed() => Tell("destroy");

    public void EachFrame() => Frame("frame");

    public void Animate(double seconds) => Frame("animate");

    public void LateFrame() => Frame("late");

    /// <summary>
    /// Without Counts neither the line nor the action in On comes about for the three frame hooks.
    /// </summary>
    void Frame(string what)
    {
        if (Counts)
            Tell(what);
    }

    void Tell(string what)
    {
        told.Add($"{name}.{what}");
        if (On.TryGetValue(what, out var action))
            action(this);
    }
}
