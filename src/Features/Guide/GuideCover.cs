/// <summary>A dark sheet over the whole screen that comes slowly and spares one thing. Presses go through it.</summary>
public sealed class GuideCover : Component, IFrame
{
    /// <summary>Screen points for each of the sheet's own: its edges are soft anyway.</summary>
    const float Coarse = 4;

    const float Dark = 0.5f,
        Coming = 0.5f,
        Room = 6;

    (Vector2 Middle, Vector2 Size, Vector2 Screen) _spared;

    public required TextureMask Sheet { get; init; }

    public required Image Image { get; init; }

    public static GuideCover Build(SceneObject finger)
    {
        var item = finger.Child("Cover").At(0, 0);
        (item.LocalScale, item.Active) = (new Vector3(Coarse, Coarse, 1), false);
        return item.Add(
            new GuideCover
            {
                Image = item.Add(new Image()),
                Sheet = item.Add(
                    new TextureMask_RoundedRectangle
                    {
                        colorBackground = new(0, 0, 0, Dark),
                        gradients = 3,
                        rounded = 5,
                    }
                ),
            }
        );
    }

    protected override void Shown() => Image.Alpha = 0;

    public void EachFrame()
    {
        if (Image.Alpha < 1)
            Image.Alpha = Math.Min(1, Image.Alpha + (float)Clock.Delta / Coming);
    }

    /// <param name="middle">Of what stays light, on the screen.</param>
    public void Spare(Vector2 middle, Vector2 size)
    {
        // What only breathes needs no new sheet.
        if (World.Size == _spared.Screen && Vector2.Distance(middle, _spared.Middle) + Vector2.Distance(size, _spared.Size) < Room * 2)
            return;
        _spared = (middle, size, World.Size);
        Owner.SizeDelta = World.Size / Coarse;
        var (place, wide) = (middle / Coarse, (size + new Vector2(Room * 2)) / Coarse);
        // It paints itself when it begins, and then knows the place, too.
        Sheet.aryRect = [new(place.X, place.Y, wide.X, wide.Y)];
        Sheet.CreateTexture();
        Sheet.AddMask(Sheet.aryRect[0]);
    }
}
