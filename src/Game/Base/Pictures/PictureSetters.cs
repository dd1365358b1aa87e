/// <summary>Puts a picture of a table on its object's image.</summary>
public sealed class SpriteAtlasLoader : Component
{
    public SpriteParameter? _SpriteAtlas;
    public string _SpriteName = "";

    protected override void Started()
    {
        if (Get<Image>() is { } image)
            image.Sprite = _SpriteAtlas?.GetSpriteFromSpriteList(_SpriteName);
    }
}

/// <summary>Shows a texture in place of an image's own picture.</summary>
public sealed class ImageSpriteOverrider : Component
{
    Image? _Image;

    protected override void Created() => _Image = Owner.FindUp<Image>();

    public void Override(Texture texture)
    {
        if (_Image is not null)
            _Image.Override = texture.ToSprite();
    }
}

/// <summary>Cuts the square out of the middle of a picture.</summary>
public sealed class TextureResizeControl : Component
{
    public readonly Texture2DEvent _OnRePixEvent = new();

    public void RePixel(Texture texture) => _OnRePixEvent.Raise(Square(texture));

    public static Texture Square(Texture texture)
    {
        var side = Math.Min(texture.Width, texture.Height);
        return texture.Copy((texture.Width - side) / 2, (texture.Height - side) / 2, side, side);
    }
}
