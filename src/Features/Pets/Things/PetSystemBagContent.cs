/// <summary>Things side by side, of which one is chosen.</summary>
public sealed class PetSystemBagContent : Component
{
    const float Gap = 8;

    /// <summary>
    /// The things now shown, in the order of the data. Initialize fills it and Despawn empties it.
    /// </summary>
    readonly List<PetSystemItemCtrl> _items = [];

    public required Pool _prefabObjectPool { get; init; }

    public required ScrollView View { get; init; }

    /// <summary>Where the things lie.</summary>
    public SceneObject Rect => View.Content;

    public required ToggleGroup ToggleGroup { get; init; }

    /// <summary>Seen when there is nothing.</summary>
    public required SceneObject Nothing { get; init; }

    public readonly PetSystemItemDataEvent _OnPassSelectItemEvent = new();

    /// <summary>
    /// Tells only whether something is chosen; what it is goes through _OnPassSelectItemEvent.
    /// </summary>
    public readonly BoolEvent _OnIsSelectEvent = new();

    public static PetSystemBagContent Build(SceneObject parent, float x, float y, float width, float height, string nothing)
    {
        var view = parent.List(x, y, width, height);
        // The list comes with a layout in rows, which has to go before the grid can place the
        // things.
        view.Content.Get<RowLayout>()!.Remove();
        // The last column needs no gap after it, so one gap is added to the width before dividing.
        // For a cell 100 wide and a width of 500, 476 / 108 gives 4 columns, which take 424 of the
        // 468.
        var columns = (int)((width - 32 + Gap) / (PetSystemItemCtrl.Size.X + Gap));
        view.Content.Add(
            new GridLayout
            {
                Cell = PetSystemItemCtrl.Size,
                Columns = columns,
                FitsHeight = true,
                Across = Align.Start,
                Spacing = new(Gap, Gap),
                Left = 4,
                Top = 6,
                Bottom = 6,
            }
        );
        var none = parent.Child("Nothing").At(x, y, width - 60, 90);
        none.Write("", Styles.Reading.Colored(Palette.PaleGold)).Speak(nothing);
        none.Active = false;
        // Declared ahead because the pool's handler refers to it, while the content itself needs
        // the pool. It is set in the return below, and no thing may pass data before that.
        PetSystemBagContent content = null!;
        var pool = parent
            .Child("Things")
            .Add(
                new Pool
                {
                    Template = "Thing",
                    Build = item =>
                        PetSystemItemCtrl
                            .Build(item)
                            ._OnPassDataEvent.To(chosen =>
                            {
                                content._OnPassSelectItemEvent.Raise(chosen);
                                content.IsSelect();
                            }),
                }
            );
        return content = view.Owner.Add(
            new PetSystemBagContent
            {
                _prefabObjectPool = pool,
                View = view,
                ToggleGroup = view.Owner.Add(new ToggleGroup()),
                Nothing = none,
            }
        );
    }

    /// <summary>What was chosen before stays so, as far as it is still there.</summary>
    public void Initialize(PetSystemBagData data)
    {
        // Has to be read before Despawn, which empties the list.
        var last = _items.Find(static item => item.Toggle.IsOn)?.PetSystemItemData;
        Despawn();
        foreach (var thing in data.petSystemItemDatas)
        {
            var item = _prefabObjectPool.Spawn(Rect).Get<PetSystemItemCtrl>()!;
            item._toggleGroup = ToggleGroup;
            item.Initialize(thing);
            _items.Add(item);
        }

        Nothing.Active = _items.Count == 0;
        // Listeners first drop the old choice. If the thing is gone, for instance used up, this
        // null is the last they hear of it.
        _OnPassSelectItemEvent.Raise(null);
        // Compared by id and uniTag, not by object, since the new data brings new objects and
        // stacks may share an id.
        if (last is not null)
            _items
                .Find(item => item.PetSystemItemData.id == last.id && item.PetSystemItemData.uniTag == last.uniTag)
                ?.ChangeToggleStatus(true);
        // Told even when nothing was chosen again, so that listeners don't keep an old answer.
        IsSelect();
    }

    /// <summary>Until it is known what there is, nothing is said of it either.</summary>
    public void Despawn()
    {
        foreach (var item in _items)
            item.Despawn();
        _items.Clear();
        Nothing.Active = false;
    }

    /// <summary>
    /// Takes the first thing with this id, whatever its uniTag. An unknown id leaves the choice as
    /// it is.
    /// </summary>
    public void Choose(string id) => _items.Find(item => item.PetSystemItemData.id == id)?.ChangeToggleStatus(true);

    /// <summary>
    /// Tells the present choice once more. With none chosen it raises nothing, not even null.
    /// </summary>
    public void GetSelectItem()
    {
        if (ToggleGroup.Chosen?.Owner.Get<PetSystemItemCtrl>() is { } item)
            _OnPassSelectItemEvent.Raise(item.PetSystemItemData);
    }

    public void IsSelect() => _OnIsSelectEvent.Raise(ToggleGroup.Chosen is not null);
}
