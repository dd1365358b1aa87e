/// <summary>
/// Says that the server keeps the player waiting, whatever he looks at, the loading screen too. It takes no press but that of the way
/// out, which comes when he has waited for long.
/// </summary>
public sealed class WaitSign : Component, IFrame
{
    const double Soon = 1;
    const int AboveCurtain = 85;

    /// <summary>Below the header; and over the upper edge of a window, whose title and tabs stay free.</summary>
    const float Usual = 250,
        OverWindow = 336;

    /// <summary>At a table the seconds that are left stand there, too. Whoever bets looks at them.</summary>
    const float BesideClock = -40;

    public required RpcRequester Requester { get; init; }

    public required SceneObject Sign { get; init; }

    public static void Build(SceneObject scene, RpcRequester requester)
    {
        var item = scene.Child("WaitSign").Fill();
        item.Add(new Group { Layer = AboveCurtain });
        var sign = item.Child("Sign").At(0, Usual, 330, 42);
        sign.Draw(Look.Panel(Palette.Night));
        WaitPanel.BuildSmall(sign.Child("Coin").At(-128, 0, 40, 40));
        sign.Child("Text").At(22, 0, 250, 40).Write("", Styles.Reading.Sized(18)).Speak("a073");
        var way = WayOut.Build(sign, sign, -90);
        way.Size = new Vector2(460, 114);
        way.AsPanel(Palette.Night);
        sign.Active = false;
        item.Add(new WaitSign { Requester = requester, Sign = sign });
    }

    /// <summary>One sign is enough: what covers the scene says it already.</summary>
    public void EachFrame()
    {
        Sign.Active = Requester.Waited > Soon && !World.Scenes.FindAll<WaitPanel.Cover>().Exists(static cover => cover.Owner.ActiveInTree);
        if (Sign.Active)
            Sign.AnchoredPosition = new Vector2(Singles.Find<IRoom>() is null ? 0 : BesideClock, Layers.AreOpen ? OverWindow : Usual);
    }
}
