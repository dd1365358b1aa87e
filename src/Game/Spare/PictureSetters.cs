/// <summary>Puts a picture of a table on its object's image.</summary>
public sealed class SpriteAtlasLoader : Component
{
    public SpriteParameter? _SpriteAtlas;
    public string _SpriteName = "";

    protected override void Started() => Get<Image>()?.Sprite = _SpriteAtlas?.GetSpriteFromSpriteList(_SpriteName);
}

/// <summary>Shows a texture in place of an image's own picture.</summary>
public sealed class ImageSpriteOverrider : Component
{
    Image? _Image;

    protected override void Created() => _Image = Owner.FindUp<Image>();

    public void Override(Texture texture) => _Image?.Override = texture.ToSprite();
}
