using SkiaSharp;

/// <summary>One thing of the pets' bag, to be looked at and chosen.</summary>
public sealed class PetSystemItemCtrl : Component
{
    public static readonly Vector2 Size = new(116, 128);

    public required Toggle Toggle { get; init; }

    public required PetSystemSpriteCtrl Picture { get; init; }

    /// <summary>A light in the colour of its element.</summary>
    public required Image Ground { get; init; }

    public required PointController Stars { get; init; }

    public required Label Count { get; init; }

    public required SceneObject NewMark { get; init; }

    public required SceneObject ColdMark { get; init; }

    public required Group Shade { get; init; }

    public readonly PetSystemItemDataEvent _OnPassDataEvent = new();

    /// <summary>What it is called, and its number among all pets, where that is known.</summary>
    public readonly StringEvent _OnNameEvent = new(),
        _OnNumeroEvent = new();

    public PetSystemItemData PetSystemItemData { get; set; } = new();

    public static PetSystemItemCtrl Build(SceneObject item)
    {
        item.Size = Size;
        var toggle = item.Choosable(GroundOf(false), GroundOf(true));
        var ground = item.Child("Ground").At(0, 8, 108, 104).Draw(Look.Light);
        ground.IsLight = true;
        var thing = item.Child("Thing").At(0, 10);
        var picture = thing.Thing(0, 0, 88);
        var (fresh, cold) = (item.Child("New").At(46, 50, 18, 18), item.Emoji("❄️", -42, 48, 24));
        fresh.Draw(EntranceLook.Dot);
        var view = item.Add(
            new PetSystemItemCtrl
            {
                Toggle = toggle,
                Picture = picture,
                Ground = ground,
                Shade = thing.Add(new Group()),
                NewMark = fresh,
                ColdMark = cold,
                Stars = new()
                {
                    _pointList =
                    [
                        .. Enumerable.Range(0, Zelk.Sheets.Pets.MostLevel).Select(star => item.Emoji("⭐", -44 + star * 17, -50, 15)),
                    ],
                },
                Count = item.Child("Count").At(32, -50, 46, 22).Write("", Styles.Text.Sized(17) with { Outline = 2, Across = Align.End }),
            }
        );
        item.Child("Name")
            .At(0, -31, 110, 17)
            .Write("", Styles.Small.Sized(13) with { Outline = 2 })
            .Follow(view._OnNameEvent, name => view.PetSystemItemData.count > 0 ? name : "");
        item.Child("Number")
            .At(-28, 52, 50, 16)
            .Write("", Styles.Small.Sized(12) with { Outline = 2 })
            .Follow(view._OnNumeroEvent, static no => no.Length > 0 ? $"№ {no}" : "");
        view.Toggle.OnChange.To(view, static (v, isOn) => v.CheckSelect(isOn));
        return view;
    }

    /// <summary>Of what the player has none only the shape is seen, and it can't be chosen.</summary>
    public void Initialize(PetSystemItemData itemData)
    {
        PetSystemItemData = itemData;
        Owner.Active = true;
        var isHeld = itemData.count > 0;
        Toggle.Enabled = isHeld;
        Shade.Tint = isHeld ? new(1, 1, 1) : new(0.2f, 0.15f, 0.42f);
        Picture.SetSprite(itemData.id);
        Ground.Color = NestLook.ColorOf(itemData.type).Darker(isHeld ? 0.5f : 0.2f);
        Stars.Open(itemData.level);
        Count.Text = itemData.count > 1 ? $"×{itemData.count}" : "";
        _OnNameEvent.Raise(itemData.name);
        _OnNumeroEvent.Raise(itemData.no);
        (ColdMark.Active, NewMark.Active) = (itemData.hasExpired, itemData.isNew);
    }

    public void AlbumDisplay(PetSystemItemData data) => Initialize(data);

    public void CheckSelect(bool select)
    {
        if (select)
            PassData();
        else
            _OnPassDataEvent.Raise(null);
    }

    public void PassData() => _OnPassDataEvent.Raise(PetSystemItemData);

    public void ChangeToggleStatus(bool select) => Toggle.IsOn = select;

    public void CloseItem() => Owner.Active = false;

    public void Despawn()
    {
        Toggle.Group = null;
        Toggle.SetQuietly(false);
        Owner.Despawn();
    }

    static Sprite GroundOf(bool isChosen) => Look.Get($"pet thing {isChosen}", () => new Sprite(60, 60, canvas =>
            {
                canvas.FillDown(
                    SKRect.Create(1, 1, 58, 58),
                    12,
                    isChosen ? [Palette.Of(0xFFC94A), Palette.Of(0xE07A12)] : [Palette.Of(0x57479F), Palette.Of(0x33276B)]
                );
                canvas.Line(
                    SKRect.Create(2, 2, 56, 56),
                    11,
                    isChosen ? Palette.PaleGold : Palette.Gold.WithAlpha(90),
                    isChosen ? 2.5f : 1.5f
                );
            }) { Borders = new Borders(16) });
}
