/*
 * Marks the object that holds the key focus with a stretched outline. Build lays the hidden frame
 * and its driver over the whole root, and EachFrame then looks up the focus afresh, placing the
 * frame or turning it off.
 */
using SkiaSharp;

/// <summary>A bright frame around what the keys are on, for who plays without the pointer.</summary>
public sealed class FocusFrame : Component, IFrame
{
    const float Gap = 5;

    public required SceneObject Frame { get; init; }

    static Sprite Line => Look.Get("focus", () => new Sprite(60, 60, canvas =>
            {
                var area = SKRect.Create(4, 4, 52, 52);
                canvas.Line(area, 22, SKColors.Black.WithAlpha(170), 7);
                // Narrower than the black line beneath, so 1.5 of black stays on either side. The
                // corners end at 4 + 22 = 26, inside the borders of 27, and so keep their shape
                // when stretched.
                canvas.Line(area, 22, Palette.Of(0x7CF6FF), 4);
            }) { Borders = new Borders(27) });

    public static void Build(SceneObject root, int layer)
    {
        var item = root.Child("Focus").Fill();
        item.Add(new Group { Layer = layer, Touchable = false });
        var frame = item.Child("Frame").At(0, 0, 48, 48);
        frame.Draw(Line);
        frame.Active = false;
        // The driver sits on the frame's parent, since it must keep running while the frame is
        // inactive.
        item.Add(new FocusFrame { Frame = frame });
    }

    public void EachFrame()
    {
        var focus = World.Keys is { LeadsByKeys: true, IsCovered: false, Focus: { Owner.ActiveInTree: true } found } ? found.Owner : null;
        Frame.Active = focus is not null;
        if (focus is null)
            return;
        var rect = focus.Rect;
        var low = Owner.ToLocal(focus.ToWorld(new Vector3(rect.X, rect.Y, 0)));
        var high = Owner.ToLocal(focus.ToWorld(new Vector3(rect.X + rect.Z, rect.Y + rect.W, 0)));
        // What fills the screen has its frame inside.
        var half = Owner.Size / 2;
        // On a screen 1280 wide, a focus that fills it would start at -645; this holds it at -640.
        var from = Vector2.Max(new Vector2(low.X - Gap, low.Y - Gap), -half);
        var to = Vector2.Min(new Vector2(high.X + Gap, high.Y + Gap), half);
        (Frame.AnchoredPosition, Frame.Size) = ((from + to) / 2, to - from);
    }
}
