/// <summary>One prize as it lies on the wheel.</summary>
public sealed class LuckyWheelPrizeItem : Component
{
    /// <summary>
    /// Normal is the value of a new item. One that is used again keeps its former type until a
    /// setter is called.
    /// </summary>
    public enum AwardItemType
    {
        AwardTypeNormal,
        AwardTypeBig,
        AwardTypeSuperBig,
        AwardTypeSN,
    }

    public AwardItemType _AwardItemType { get; private set; }

    /// <summary>The gifts' pictures by name.</summary>
    public required SpriteParameter _spriteParameter { get; init; }

    /// <summary>What shows a gift.</summary>
    public Image? Gift { get; init; }

    /// <summary>
    /// SetValue raises one of these three by the type. Only BuildAmount listens to them; a gift
    /// hears _OnGameSprite alone.
    /// </summary>
    public readonly StringEvent _OnNormalValue = new(),
        _OnBigValue = new(),
        _OnSuperBiglValue = new();
    public readonly SpriteEvent _OnGameSprite = new();

    /// <summary>An amount, which is written larger the more it is.</summary>
    public static void BuildAmount(SceneObject item, SpriteParameter pictures)
    {
        var glow = item.Child("Glow").At(0, 0, 120, 96).Draw(Look.Light);
        (glow.Color, glow.IsLight) = (Palette.Of(0xFFB43A), true);
        var label = item.Child("Amount").At(0, 0, 80, 44).Write("", Styles.Text);
        var picture = item.Child("Picture").At(0, -4, 66, 66).Add(new Image { KeepsShape = true });
        var prize = item.Add(new LuckyWheelPrizeItem { _spriteParameter = pictures });
        // The three sizes differ in letters and in glow: 25 without light, 29 with 0.35, 32 with
        // 0.9.
        prize._OnNormalValue.To(text => Write(text, Styles.Text.Sized(25) with { Outline = 3 }, 0));
        prize._OnBigValue.To(text => Write(text, Styles.Golden.Sized(29) with { Outline = 3 }, 0.35f));
        prize._OnSuperBiglValue.To(text => Write(text, Styles.Title.Sized(32) with { Outline = 4 }, 0.9f));
        prize._OnGameSprite.To(sprite =>
        {
            // Must come before the picture is set, because Write also removes the picture. The
            // empty text takes away an amount that SetValue may have written just before.
            Write("", Styles.Text, 0.5f);
            picture.Sprite = sprite;
        });

        // Sets everything at once, so nothing of an earlier prize remains on an item that is used
        // again. "50000" is written as "50k", and a text that already reads "50k" stays.
        void Write(string text, TextStyle style, float light) =>
            (label.Text, label.Style, glow.Alpha, picture.Sprite) = (LuckyWheelRequest.SetPrize([text])[0], style, light, null);
    }

    /// <summary>A gift over two fields. It stands in the wheel's middle and is turned to its place.</summary>
    public static void BuildGift(SceneObject item, SpriteParameter pictures)
    {
        // The ground spans the whole wheel around its middle, and the picture lies at 0.72 of the
        // radius above it. Turning the item therefore carries both to the gift's fields, which is
        // how PutGift places it.
        item.Child("Ground").At(0, 0, LuckyWheelScene.Radius * 2, LuckyWheelScene.Radius * 2).Draw(WheelLook.Gift(LuckyWheelScene.Places));
        var picture = item.Child("Picture").At(0, LuckyWheelScene.Radius * 0.72f, 100, 100).Add(new Image { KeepsShape = true });
        item.Add(new LuckyWheelPrizeItem { _spriteParameter = pictures, Gift = picture })
            ._OnGameSprite.To(picture, static (p, sprite) => p.Sprite = sprite);
        // Clear finds gifts by this mark; without it they would stay on the disc when the next
        // wheel is filled in.
        item.Add(new LuckyWheelPrizeRoot());
    }

    /// <summary>
    /// Call one of the type setters first. The value is an amount for the first three types and the
    /// name of a picture for a gift.
    /// </summary>
    public void SetValue(string value)
    {
        switch (_AwardItemType)
        {
            case AwardItemType.AwardTypeNormal:
                _OnNormalValue.Raise(value);
                break;
            case AwardItemType.AwardTypeBig:
                _OnBigValue.Raise(value);
                break;
            case AwardItemType.AwardTypeSuperBig:
                _OnSuperBiglValue.Raise(value);
                break;
            default:
                // Another gift may have lain here before.
                Gift?.Sprite = WheelGift.Wrapped;
                // If there is no picture of that name, nothing is raised and the wrapped gift
                // stays in view.
                if (_spriteParameter.GetSpriteFromSpriteList(value) is { } picture)
                    _OnGameSprite.Raise(picture);
                break;
        }
    }

    public void SetAwardItemSNType() => _AwardItemType = AwardItemType.AwardTypeSN;

    /// <summary>
    /// Counts downwards: 1 is the greatest and 2 the next. Everything else, such as 0 or 3, is
    /// normal.
    /// </summary>
    public void SetAwardItemType(int level) =>
        _AwardItemType = level switch
        {
            1 => AwardItemType.AwardTypeSuperBig,
            2 => AwardItemType.AwardTypeBig,
            _ => AwardItemType.AwardTypeNormal,
        };

    /// <summary>
    /// For prizes without a level. It can't give the greatest size, which only level 1 brings.
    /// </summary>
    public void SetAwardItemType(bool isBig) => _AwardItemType = isBig ? AwardItemType.AwardTypeBig : AwardItemType.AwardTypeNormal;
}

/// <summary>Marks a gift, so that it is found again.</summary>
public sealed class LuckyWheelPrizeRoot : Component;
