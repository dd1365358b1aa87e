/// <summary>Shows a picture of the web over everything, until the next press.</summary>
public sealed class LargePicture : MonoSingleton<LargePicture>
{
    /// <summary>Pictures are sent small: larger than this, there is no more to see.</summary>
    static readonly Vector2 Largest = new(800, 560);

    public required SceneObject View { get; init; }

    public required PhotoSticker Photo { get; init; }

    internal static void Build(SceneObject root, int layer)
    {
        var view = root.Child("Large picture").Fill();
        view.Add(new Group { Layer = layer });
        view.Curtain();
        var frame = view.Child("Frame").At(0, 0);
        frame.Add(new Group { Clips = true, Rounding = 16 });
        var picture = frame.Child("Picture").Fill();
        picture.Add(new Image());
        view.Outside().OnClick.To(view, static v => v.Active = false);
        view.Active = false;
        root.Add(
            new LargePicture
            {
                View = view,
                Photo = picture.Add(new PhotoSticker { canCancelLastRequest = true, SpriteBasicPicture = Look.Well }),
            }
        );
    }

    /// <param name="shape">Pictures are sent as squares: this is how they are to be seen.</param>
    public void Open(string address, Vector2 shape)
    {
        Photo.Owner.Parent!.Size = shape * Math.Min(Largest.X / shape.X, Largest.Y / shape.Y);
        View.Active = true;
        Photo.PhotoStickerUrl = address;
    }
}
