/// <summary>Cuts the square out of the middle of a picture.</summary>
public static class TextureResizeControl
{
    public static Texture Square(Texture texture)
    {
        var side = Math.Min(texture.Width, texture.Height);
        return texture.Copy((texture.Width - side) / 2, (texture.Height - side) / 2, side, side);
    }
}
