/// <summary>Shows a picture of the web as large as the screen allows, until the next press.</summary>
public sealed class LargePicture : MonoSingleton<LargePicture>
{
    const float Margin = 40;

    public required SceneObject View { get; init; }

    public required PhotoSticker Photo { get; init; }

    internal static void Build(SceneObject root, int layer)
    {
        var view = root.Child("Large picture").Fill();
        view.Add(new Group { Layer = layer });
        view.Curtain();
        var picture = view.Child("Picture").At(0, 0);
        picture.Add(new Image());
        var photo = picture.Add(new PhotoSticker { canCancelLastRequest = true });
        photo._OnFinishSpriteEvent.To(picture, static (p, sprite) =>
        {
            var room = World.Current.Size - new Vector2(2 * Margin);
            p.Size = sprite!.Size * Math.Min(room.X / sprite.Size.X, room.Y / sprite.Size.Y);
        });
        view.Outside().OnClick.To(view, static v => v.Active = false);
        view.Active = false;
        root.Add(new LargePicture { View = view, Photo = photo });
    }

    public void Open(string address)
    {
        Photo.Owner.Size = Vector2.Zero;
        View.Active = true;
        Photo.PhotoStickerUrl = address;
    }
}
