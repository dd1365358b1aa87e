/// <summary>A dark sheet over the whole screen that comes slowly and spares one thing. Presses go through it.</summary>
public sealed class GuideCover : Component, IFrame
{
    /// <summary>Screen points for each of the sheet's own. Its edge is so soft that nobody sees them.</summary>
    const float Coarse = 2;

    /// <summary>How wide the edge is, and how round its outer corners, in the sheet's points.</summary>
    const int Soft = 8,
        Rounding = 12;

    const float Dark = 0.5f,
        Coming = 0.5f,
        Room = 6;

    (Vector2 Middle, Vector2 Size, Vector2 Screen) _spared;

    public required Image Image { get; init; }

    TextureMask Corners =>
        field ??= Owner.Add(
            new SoftRectangle
            {
                colorBackground = new(0, 0, 0, Dark),
                gradients = Soft,
                rounded = Rounding,
            }
        );

    TextureMask Round => field ??= Owner.Add(new SoftCircle { colorBackground = new(0, 0, 0, Dark), gradients = Soft });

    public static GuideCover Build(SceneObject finger)
    {
        var item = finger.Child("Cover").At(0, 0);
        (item.LocalScale, item.Active) = (new Vector3(Coarse, Coarse, 1), false);
        return item.Add(new GuideCover { Image = item.Add(new Image()) });
    }

    protected override void Shown() => Image.Alpha = 0;

    public void EachFrame()
    {
        if (Image.Alpha < 1)
            Image.Alpha = Math.Min(1, Image.Alpha + (float)Clock.Delta / Coming);
    }

    /// <param name="middle">Of what stays light, on the screen.</param>
    /// <param name="isRound">For round buttons: it has no corners that would stay dark.</param>
    public void Spare(Vector2 middle, Vector2 size, bool isRound)
    {
        // What only breathes needs no new sheet.
        if (World.Size == _spared.Screen && Vector2.Distance(middle, _spared.Middle) + Vector2.Distance(size, _spared.Size) < Room * 2)
            return;
        _spared = (middle, size, World.Size);
        Owner.SizeDelta = World.Size / Coarse;
        var (sheet, place, wide) = (isRound ? Round : Corners, middle / Coarse, (size + new Vector2(Room * 2)) / Coarse);
        // It paints itself when it begins, and then knows the place, too.
        sheet.aryRect = [new(place.X, place.Y, wide.X, wide.Y)];
        sheet.CreateTexture();
        sheet.AddMask(sheet.aryRect[0]);
    }

    sealed class SoftRectangle : TextureMask_RoundedRectangle
    {
        protected override void Gradients() => Soften(rounded);
    }

    sealed class SoftCircle : TextureMask_Circle
    {
        protected override void Gradients() => Soften(Math.Min(width, height));
    }
}
