/// <summary>Lets players choose one of their own pictures.</summary>
public sealed class PictureControl : Component
{
    const double Kept = 5;

    /// <summary>The picture is gone soon after; who needs it longer copies it.</summary>
    public readonly Texture2DEvent _OnTexture2D = new();

    /// <summary>The system can't ask for a picture. Whoever hears of it asks in its place, and takes the chosen file.</summary>
    public readonly SceneEvent OnCannotAsk = new();

    public void OpenSelectPanel() => OpenSelectPanel(-1);

    /// <param name="maxSize">What the longer side may measure; -1 for any.</param>
    public void OpenSelectPanel(int maxSize) =>
        World.Device.ChoosePicture(Wording.Of("choosePicture"), file => Take(file, maxSize), OnCannotAsk.Raise);

    public void Take(string file, int maxSize = -1) => Texture.Load(file, maxSize, texture =>
        {
            if (texture is null)
                WindowManager.Instance.Prompt(Wording.Of("a056"));
            else
                HandOver(texture);
        });

    /// <summary>Takes a picture of the web. Nobody hears of an address that has none.</summary>
    public void _OpenSelectPanel(string uri) => RemotePictures.Load(uri, picture =>
        {
            if (picture is not null)
                HandOver(Texture.From(picture.Image));
        });

    void HandOver(Texture texture)
    {
        if (!this.Exists() || Run(Hand(texture)) is null)
            texture.Dispose();
    }

    IEnumerator<Wait> Hand(Texture texture)
    {
        _OnTexture2D.Raise(texture);
        yield return Wait.RealSeconds(Kept);
        texture.Dispose();
    }
}
