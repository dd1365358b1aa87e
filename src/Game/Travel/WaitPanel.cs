/// <summary>Keeps the player's hands off while something is asked for. It is seen only when that takes a while.</summary>
public static class WaitPanel
{
    /// <summary>By which it is found as long as it is there.</summary>
    public sealed class Cover : Component;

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
        item.Add(new Cover());
        var seen = AddCoin(item, 84);
        seen.Draw(Look.Shade);
        var words = seen.Child("Words").At(0, -76, 700, 40);
        words.Add(
            new LoadRandText
            {
                _parameter = LoadingTables.WaitingTexts,
                _textType = LoadRandText.TextType.Multilangue,
                _text = words.Write("", Styles.Text.Sized(20).Colored(Palette.PaleGold)),
            }
        );
        WayOut.Build(item, seen, -170);
        item.Active = false;
        return item;
    }

    /// <summary>Covers the scene while something is awaited that was asked for in a window.</summary>
    public static SceneObject BuildOver(Component part) => Build(part.Owner.FindUp<Dialog>()!.Owner.Parent!);

    /// <summary>Turns in the place of one picture that is on its way.</summary>
    public static void BuildSmall(SceneObject item)
    {
        item.Add(new Image());
        AddCoin(item, 28);
    }

    static SceneObject AddCoin(SceneObject item, float size)
    {
        var seen = item.Child("Seen").Fill();
        seen.Child("Coin").At(0, 0, size, size).Draw(Look.Coin);
        item.Move(Waiting);
        return seen;
    }
}
