/// <summary>A sign that springs up, stays, and shrinks away again, each at its game's own word.</summary>
static class SignController
{
    /// <param name="hide">Takes it away at once.</param>
    public static Controller Build(string come, string go, string hide) =>
        new Controller()
            .State("Hidden", new Clip(1, loops: true).Move(Motions.Scale(0, 0)).Move(Motions.Fade(0, 0)))
            .State("Coming", new Clip(0.35f).Move(Motions.Pop()))
            .State("Shown")
            .State("Going", new Clip(0.2f).Move(Motions.Scale(1, 0, Eases.In)))
            .On(come, to: "Coming")
            .On(go, from: "Coming", to: "Going")
            .On(go, from: "Shown", to: "Going")
            .On(hide, to: "Hidden")
            .AtEnd("Coming", "Shown")
            .AtEnd("Going", "Hidden");
}
