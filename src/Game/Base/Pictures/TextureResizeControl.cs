/// <summary>Cuts the square out of the middle of a picture.</summary>
public sealed class TextureResizeControl : Component
{
    /// <summary>With the square; whoever takes it disposes of it.</summary>
    public readonly Texture2DEvent _OnRePixEvent = new();

    public void RePixel(Texture texture) => _OnRePixEvent.Raise(SquareOf(texture));

    public static Texture SquareOf(Texture texture)
    {
        var side = Math.Min(texture.Width, texture.Height);
        return texture.Copy((texture.Width - side) / 2, (texture.Height - side) / 2, side, side);
    }
}
