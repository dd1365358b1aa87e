/// <summary>
/// What every window about a seat has around that which it tells: what the seat is called, the ways to its neighbours, whether it
/// is kept, who sits there, and the way in.
/// </summary>
public sealed class SeatFrame
{
    /// <summary>How far below the window's upper edge the name stands.</summary>
    const float Head = 109;

    /// <summary>On the button that leads to a seat, in whichever window.</summary>
    public const string Enter = "machine.enter";

    public required Label Name { get; init; }

    public required Button Left { get; init; }

    public required Button Right { get; init; }

    public required Image Held { get; init; }

    /// <summary>Kept for another player, and for this one.</summary>
    public static Sprite[] HeldSprites => [Look.Emoji("🔒", 32), Look.Emoji("🔑", 32)];

    public required PhotoSticker Face { get; init; }

    public required Button WayIn { get; init; }

    /// <summary>To the page of who sits there.</summary>
    public required Button Who { get; init; }

    /// <param name="leadsOn">One can look at other seats from here, and sit down.</param>
    public static SeatFrame Build(Dialog dialog, bool leadsOn)
    {
        var panel = dialog.Panel;
        var top = panel.Size.Y / 2 - Head;
        var face = panel.Child("Face").At(330, top, 56, 56);
        var enter = AddWayIn(dialog);
        var frame = new SeatFrame
        {
            Name = panel.Child("Number").At(0, top, 330, 44).Write("", Styles.Golden.Sized(28)),
            Left = panel.Arrow(toLeft: true, -200, top, 48),
            Right = panel.Arrow(toLeft: false, 200, top, 48),
            Held = panel.Child("Held").At(256, top, 36, 36).Draw(HeldSprites[0]),
            Face = face.PlayerPhoto(48),
            WayIn = enter,
            Who = panel.Button("machine.player", Tone.Blue, 0, enter.Owner.AnchoredPosition.Y, 230, 58),
        };
        foreach (var own in (SceneObject[])[frame.Left.Owner, frame.Right.Owner, enter.Owner, frame.Who.Owner, face])
            own.Active = leadsOn;
        return frame;
    }

    /// <summary>
    /// The way to a seat is its window's largest button. In a hall the enter key presses it, too: whoever has chosen wants to play.
    /// Nobody gives up the machine at which he sits by a key.
    /// </summary>
    public static Button AddWayIn(Dialog dialog)
    {
        var enter = dialog.Panel.Button(Enter, Tone.Green, 0, 54 - dialog.Panel.Size.Y / 2, 320, 66, 30);
        enter.IsDefault = !SceneCheck.CheckInGameType(-1);
        return enter;
    }
}
