/// <summary>
/// Says that the server keeps the player waiting, and lets him leave when that takes long. It lies over whatever is shown, the
/// loading screen too, and takes no press but its button's.
/// </summary>
public sealed class WaitSign : Component, IFrame
{
    const double Soon = 1,
        Long = 10;
    const int AboveCurtain = 85;

    public required RpcRequester Requester { get; init; }

    public required SceneObject Sign { get; init; }

    /// <summary>Takes its place after a while.</summary>
    public required SceneObject Way { get; init; }

    public static void Build(SceneObject scene, RpcRequester requester)
    {
        var item = scene.Child("WaitSign").Fill();
        item.Add(new Group { Layer = AboveCurtain });
        var sign = item.Child("Sign").At(0, 20, 330, 56);
        sign.AsPanel(Palette.Night);
        WaitPanel.BuildSmall(sign.Child("Coin").At(-128, 0, 40, 40));
        sign.Child("Text").At(22, 0, 250, 40).Write("", Styles.Reading.Sized(18)).Speak("a073");
        var way = item.Child("Way").At(0, 20, 460, 120);
        way.AsPanel(Palette.Night);
        WaitPanel.BuildSmall(way.Child("Coin").At(-194, 28, 40, 40));
        way.Child("Text").At(20, 28, 370, 40).Write("", Styles.Reading.Sized(18)).Speak("wait.server");
        way.Button("wait.leave", Tone.Indigo, 0, -20, 260, 46, 18)
            .OnClick.To(static () => RpcRequester.ShowErrorAndGoToExitRoom("NetworkError", true));
        (sign.Active, way.Active) = (false, false);
        item.Add(
            new WaitSign
            {
                Requester = requester,
                Sign = sign,
                Way = way,
            }
        );
    }

    public void EachFrame()
    {
        var waited = Requester.Waited;
        (Sign.Active, Way.Active) = (waited is > Soon and <= Long, waited > Long);
    }
}
