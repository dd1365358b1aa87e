/// <summary>Cuts the square out of the middle of a picture.</summary>
public sealed class TextureResizeControl : Component
{
    /// <summary>With the square; whoever takes it disposes of it.</summary>
    public readonly Texture2DEvent _OnRePixEvent = new();

    public void RePixel(Texture texture)
    {
        var square = SquareOf(texture);
        Debug.LogFormat("x:{0}, y:{1}", square.Width, square.Height);
        _OnRePixEvent.Raise(square);
    }

    public static Texture SquareOf(Texture texture)
    {
        var side = Math.Min(texture.Width, texture.Height);
        return texture.Copy((texture.Width - side) / 2, (texture.Height - side) / 2, side, side);
    }
}
