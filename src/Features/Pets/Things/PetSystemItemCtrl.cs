using SkiaSharp;

/// <summary>One thing of the pets' bag, to be looked at and chosen.</summary>
public sealed class PetSystemItemCtrl : Component
{
    public static readonly Vector2 Size = new(116, 128);

    public required Toggle Toggle { get; init; }

    /// <summary>Which of them are chosen from together; null where it is only looked at.</summary>
    public ToggleGroup? _toggleGroup { get; set; }

    /// <summary>Something is shown from now on, and no longer.</summary>
    public readonly SceneEvent _OnInitEvent = new(),
        _OnDespawnEvent = new();

    /// <summary>Whom it is chosen among; nobody when it goes.</summary>
    public readonly ToggleGroupEvent _OnToggleGroupEvent = new();

    /// <summary>Whether it can be chosen, and whether the player has none.</summary>
    public readonly BoolEvent _OnInteractableEvent = new(),
        _OnItemMaskEvent = new();

    /// <summary>Its stars, its picture, its element and the light of that.</summary>
    public readonly SpriteEvent _OnLevelEvent = new(),
        _OnItemIconEvent = new(),
        _OnTypeEvent = new(),
        _OnBackGroundEvent = new();

    /// <summary>What it is called, its number among all pets, where that is known, and until when it lasts.</summary>
    public readonly StringEvent _OnNameEvent = new(),
        _OnNumeroEvent = new(),
        _OnExpiredDateEvent = new();

    public readonly IntEvent _OnCountEvent = new();

    /// <summary>Whether it has grown cold, and whether it is new.</summary>
    public readonly BoolEvent _OnExpiredUIStatusEvent = new(),
        _OnIsNewEvent = new();

    /// <summary>Whether it is seen at all; whether a pet of the album was ever had; whether it is to be chosen.</summary>
    public readonly BoolEvent _ItemShowEvent = new(),
        _AlbumGetEvent = new(),
        _OnToggleStatus = new();

    /// <summary>With what has been chosen, or null.</summary>
    public readonly PetSystemItemDataEvent _OnPassDataEvent = new();

    public PetSystemItemData PetSystemItemData { get; set; } = new();

    public static PetSystemItemCtrl Build(SceneObject item)
    {
        item.Size = Size;
        var view = item.Add(new PetSystemItemCtrl { Toggle = item.Choosable(GroundOf(false), GroundOf(true)) });
        view._ItemShowEvent.To(item, static (i, isSeen) => i.Active = isSeen);
        view._OnToggleGroupEvent.To(view.Toggle, static (t, group) => t.Group = group);
        view._OnInteractableEvent.To(view.Toggle, static (t, isHeld) => t.Enabled = isHeld);
        view._OnToggleStatus.To(view.Toggle, static (t, isOn) => t.IsOn = isOn);
        view._OnDespawnEvent.To(view.Toggle, static t => t.SetQuietly(false));
        view.Toggle.OnChange.To(view, static (v, isOn) => v.CheckSelect(isOn));

        var ground = item.Child("Ground").At(0, 8, 108, 104).Add(new Image { IsLight = true });
        ground.Follow(view._OnBackGroundEvent);
        view._OnItemMaskEvent.To(ground, static (g, isMissing) => g.Alpha = isMissing ? 0.4f : 1);
        var thing = item.Child("Thing").At(0, 10);
        thing.Child("Picture").At(0, 0, 88, 88).Add(new Image { KeepsShape = true }).Follow(view._OnItemIconEvent);
        // Of what the player has none only the shape is seen.
        view._OnItemMaskEvent.To(thing.Add(new Group()), static (t, isMissing) =>
            t.Tint = isMissing ? new(0.2f, 0.15f, 0.42f) : new(1, 1, 1)
        );
        item.Child("Element").At(-46, -50, 16, 16).Add(new Image()).Follow(view._OnTypeEvent);
        item.Child("Stars").At(-10, -50, NestLook.Stars(1).Size.X, NestLook.Stars(1).Size.Y).Add(new Image()).Follow(view._OnLevelEvent);
        item.Child("Count")
            .At(32, -50, 46, 22)
            .Write("", Styles.Text.Sized(17) with { Outline = 2, Across = Align.End })
            .Follow(view._OnCountEvent, static count => count > 1 ? $"×{count}" : "");
        var name = item.Child("Name").At(0, -31, 110, 17).Write("", Styles.Small.Sized(13) with { Outline = 2 });
        name.Follow(view._OnNameEvent);
        view._AlbumGetEvent.To(name.Owner, static (n, wasHad) => n.Active = wasHad);
        // Only what has no name goes cold. The hour is told when it is chosen.
        item.Child("Until")
            .At(0, -31, 110, 17)
            .Write("", Styles.Small.Sized(13).Colored(Palette.PaleGold) with { Outline = 2 })
            .Follow(view._OnExpiredDateEvent, date => view.PetSystemItemData.expiredTimeStamp > 0 ? date.Split(' ')[0] : "");
        item.Child("Number")
            .At(-28, 52, 50, 16)
            .Write("", Styles.Small.Sized(12) with { Outline = 2 })
            .Follow(view._OnNumeroEvent, static no => no.Length > 0 ? $"№ {no}" : "");
        var fresh = item.Child("New").At(46, 50, 18, 18);
        fresh.Draw(EntranceLook.Dot);
        view._OnIsNewEvent.To(fresh, static (f, isNew) => f.Active = isNew);
        view._OnExpiredUIStatusEvent.To(item.Emoji("❄️", -42, 48, 24), static (c, isCold) => c.Active = isCold);
        return view;
    }

    /// <summary>What the player has none of can't be chosen.</summary>
    public void Initialize(PetSystemItemData itemData)
    {
        PetSystemItemData = itemData;
        _OnInitEvent.Raise();
        _ItemShowEvent.Raise(true);
        _OnToggleGroupEvent.Raise(_toggleGroup);
        _OnInteractableEvent.Raise(itemData.count > 0);
        _OnItemMaskEvent.Raise(itemData.count < 1);
        _OnLevelEvent.Raise(itemData.level > 0 ? NestLook.Stars(itemData.level) : null);
        _OnItemIconEvent.Raise(PetThing.Find(itemData.id));
        _OnTypeEvent.Raise(Zelk.Sheets.Pets.Elements.Contains(itemData.type) ? Look.Stone(itemData.type) : null);
        _OnBackGroundEvent.Raise(NestLook.Ground(itemData.type));
        _OnNameEvent.Raise(itemData.name);
        _OnNumeroEvent.Raise(itemData.no);
        _OnCountEvent.Raise(itemData.count);
        _OnExpiredDateEvent.Raise(UTC.GetDate(itemData.expiredTimeStamp));
        _OnExpiredUIStatusEvent.Raise(itemData.hasExpired);
        _OnIsNewEvent.Raise(itemData.isNew);
    }

    public void AlbumDisplay(PetSystemItemData data)
    {
        Initialize(data);
        _AlbumGetEvent.Raise(data.count > 0);
    }

    public void CheckSelect(bool select)
    {
        if (select)
            PassData();
        else
            _OnPassDataEvent.Raise(null);
    }

    public void PassData() => _OnPassDataEvent.Raise(PetSystemItemData);

    public void ChangeToggleStatus(bool select) => _OnToggleStatus.Raise(select);

    public void CloseItem() => _ItemShowEvent.Raise(false);

    public void Despawn()
    {
        _OnDespawnEvent.Raise();
        _OnToggleGroupEvent.Raise(null);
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
