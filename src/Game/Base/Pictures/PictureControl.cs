/// <summary>Lets players choose one of their own pictures.</summary>
public sealed class PictureControl : Component
{
    const double Kept = 5;

    /// <summary>The picture is gone soon after; who needs it longer copies it.</summary>
    public readonly Texture2DEvent _OnTexture2D = new();

    public void OpenSelectPanel() => OpenSelectPanel(-1);

    /// <param name="maxSize">What the longer side may measure; -1 for any.</param>
    public void OpenSelectPanel(int maxSize) => World.Device.ChoosePicture(Wording.Of("choosePicture"), file => Texture.Load(file, maxSize, texture =>
    {
        if (texture is not null && (!this.Exists() || Run(Hand(texture)) is null)) texture.Dispose();
    }));

    IEnumerator<Wait> Hand(Texture texture)
    {
        _OnTexture2D.Raise(texture);
        yield return Wait.RealSeconds(Kept);
        texture.Dispose();
    }
}
