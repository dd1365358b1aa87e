namespace SlotModule;

/// <summary>Where a symbol's value is written on it.</summary>
public sealed class SlotModule_SymbolAttach : Component
{
    public required Image Image { get; init; }

    /// <summary>Nothing is written there any more.</summary>
    public readonly SceneEvent _OnInit = new();

    /// <summary>With what is written now.</summary>
    public readonly SpriteEvent _SetSprite = new();

    public Sprite? Sprite => Image.Sprite;

    public static SlotModule_SymbolAttach Build(SceneObject symbol)
    {
        var item = symbol.Child("Value").At(0, -40, 146, 46);
        return item.Add(new SlotModule_SymbolAttach { Image = item.Add(new Image { KeepsShape = true }) });
    }

    public void Init()
    {
        if (Image.Sprite is not null)
            Image.Sprite = null;
        _OnInit.Raise();
    }

    public void SetView(SlotModule_SymbolAttachData? data)
    {
        if (data is null)
        {
            Init();
            return;
        }

        Image.Sprite = data.showSprite;
        _SetSprite.Raise(data.showSprite);
    }
}
