/// <summary>Keeps the player's hands off while something is asked for. It is seen only when that takes a while.</summary>
public static class WaitPanel
{
    const int AboveDialogs = 70;

    static readonly Controller Waiting = new Controller()
        .State("Come", new Clip(0.6f).Move("Seen", Motions.Fade(0, 1), start: 0.35f))
        .State("Turn", new Clip(1.1f, loops: true).Move("Coin", Motions.Flip()))
        .AtEnd(from: "Come", to: "Turn");

    public static SceneObject Build(SceneObject scene)
    {
        var item = scene.Child("Wait").Fill();
        item.Add(new Group { Layer = AboveDialogs });
        item.Add(new Touchable());
        var seen = item.Child("Seen").Fill();
        seen.Draw(Look.Shade);
        seen.Child("Coin").At(0, 0, 84, 84).Draw(Look.Coin);
        item.Add(new StateMachine { Controller = Waiting });
        item.Active = false;
        return item;
    }
}
