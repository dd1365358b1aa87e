/// <summary>The chest that fills while they walk.</summary>
public sealed class PetSystemTreasureHuntElementChest : ListView
{
    const string Rest = "Rest",
        Shake = "Shake";

    /// <summary>
    /// The shaking takes 0.5 of the 1.6 seconds of a loop, so a full chest pauses for 1.1 seconds
    /// between two shakes.
    /// </summary>
    static readonly Controller Moves = new Controller()
        .State(Rest)
        .State(Shake, new Clip(1.6f, loops: true).Move(Motions.Shake(5), length: 0.5f));

    /// <summary>
    /// The handler for the progress and the button both read it, so Init replaces it before it
    /// raises anything.
    /// </summary>
    Treasure _treasure = new();

    /// <summary>Another chest is about to be shown.</summary>
    public readonly SceneEvent _OnInitEvent = new();

    /// <summary>It is full, it was opened, it fills, or nobody hunts for it.</summary>
    public readonly SceneEvent _OnChestAvailableEvent = new(),
        _OnChestDoneEvent = new(),
        _OnChestWaitEvent = new(),
        _OnChestDisableEvent = new();

    /// <summary>With its picture, shut and open.</summary>
    public readonly SpriteEvent _OnChestCloseImgEvent = new(),
        _OnChestOpenImgEvent = new();

    /// <summary>How long the way is, and how far they are; not told where nobody hunts.</summary>
    public readonly IntEvent _OnCollectTresholdEvent = new(),
        _OnCollectValueEvent = new();

    public readonly IntEvent _OnTreasureLevelEvent = new();

    /// <summary>With the chips in it, and with the minutes that are left.</summary>
    public readonly IntEvent OnPrize = new(),
        OnMinutes = new();

    public readonly ChestHuntApiNeededEvent _CallApiDataEvent = new();

    /// <summary>
    /// Lays a bright chest over a dark one and ties both to the events. The opened picture and the
    /// goal live in local variables that the handlers share, so they last as long as the chest and
    /// differ from chest to chest.
    /// </summary>
    public static PetSystemTreasureHuntElementChest Build(SceneObject parent)
    {
        var item = parent.Child("Chest").At(0, -71, 340, 150);
        var chest = item.Add(new PetSystemTreasureHuntElementChest());
        var box = item.Child("Box").At(-108, 8, 118, 105);
        var moves = box.Add(new StateMachine { Controller = Moves });
        // The dark copy behind the bright one; it is what shows where the chest is not yet filled.
        var empty = box.Draw(Look.Chest(0, isOpen: false));
        empty.Color = new(0.3f, 0.25f, 0.55f);
        // As much of it is seen as has been found.
        var full = box.Child("Full").Fill().Draw(Look.Chest(0, isOpen: false));
        full.Fill = FillKind.FromBottom;
        // Both layers change together, or the outline of the dark one would no longer fit the
        // bright one.
        chest._OnChestCloseImgEvent.To(picture => empty.Sprite = full.Sprite = picture);
        // Only kept here until a chest is done. The picture for the level has to be raised before
        // _OnChestDoneEvent, which puts it in place.
        var opened = full.Sprite;
        chest._OnChestOpenImgEvent.To(picture => opened = picture);

        var bar = item.Bar(Tone.Green, 62, -8, 190, 24);
        var way = bar.Numbered(Styles.Text.Sized(14) with { Outline = 1.8f });
        // Remembers the length of the way for the next value, so the threshold must be raised
        // before the value.
        var goal = 1;
        chest._OnCollectTresholdEvent.To(steps => goal = steps);
        // With 30 of 120 the chest is filled to 0.25. A chest that is done is left alone, because
        // this event comes after the one that has already shown it open and whole. Math.Max keeps
        // a goal of zero from being a divisor.
        chest._OnCollectValueEvent.To(value =>
        {
            way.Show($"hunt {chest._treasure.apiNeeded.treasureHuntId}", value, goal);
            if (chest._treasure.type != Treasure.Done)
                full.FillAmount = value / Math.Max(1f, goal);
        });

        item.Child("Prize")
            .At(62, 34, 200, 40)
            .Write("", Styles.Golden.Sized(25))
            .Follow(chest.OnPrize, static chips => chips > 0 ? $"🪙 {chips:N0}" : "");
        var word = item.Child("Word").At(62, -40, 208, 40).Write("", Styles.Reading.Sized(15).Colored(Palette.PaleGold));
        // 125 minutes read as 2:05, the rest padded to two digits. With none left the text is
        // emptied.
        word.Follow(chest.OnMinutes, static left => left > 0 ? Wording.Format("hunt.left", $"{left / 60}:{left % 60:00} h") : "");
        var open = item.Button("hunt.open", Tone.Gold, 62, -22, 204, 54, 18);
        open.OnClick.To(chest, static c => c.PassCollectAPIData());
        chest._OnInitEvent.To(word, static w => w.Text = "");
        chest._OnChestAvailableEvent.To(() => Show(isReady: true, isFilling: false));
        chest._OnChestWaitEvent.To(() => Show(isReady: false, isFilling: true));
        // Nobody hunts, so the bright layer is emptied and only the dark chest remains.
        chest._OnChestDisableEvent.To(() =>
        {
            Show(isReady: false, isFilling: false);
            full.FillAmount = 0;
        });
        // Writes over the line for the minutes, which is why Init raises OnMinutes before the
        // state.
        chest._OnChestDoneEvent.To(() =>
        {
            Show(isReady: false, isFilling: false);
            (full.Sprite, full.FillAmount) = (opened, 1);
            word.Text = Wording.Of("hunt.tomorrow");
        });
        return chest;

        // The button and the bar are never on together, and only a chest that is ready shakes. It
        // is the parent of the bar that is switched, not the bar alone.
        void Show(bool isReady, bool isFilling)
        {
            (open.Owner.Active, bar.Owner.Parent!.Active) = (isReady, isFilling);
            moves.Play(isReady ? Shake : Rest);
        }
    }

    /// <summary>
    /// The order matters: the treasure is stored, the word cleared, the pictures chosen, then prize
    /// and minutes, then the state, and the progress last. The state handlers replace what the
    /// earlier ones have set.
    /// </summary>
    public void Init(Treasure treasure)
    {
        _treasure = treasure;
        _OnInitEvent.Raise();
        SetTreasureLevel(treasure.treasureLevel);
        OnPrize.Raise(treasure.chip);
        OnMinutes.Raise(treasure.minutesLeft);
        (
            treasure.type switch
            {
                Treasure.Available => _OnChestAvailableEvent,
                Treasure.Done => _OnChestDoneEvent,
                Treasure.Waiting => _OnChestWaitEvent,
                _ => _OnChestDisableEvent,
            }
        ).Raise();
        // For type 0 neither threshold nor value is raised, so the fill of zero from the disabled
        // state stays.
        if (treasure.type != 0)
        {
            _OnCollectTresholdEvent.Raise(treasure.collectTreshold);
            _OnCollectValueEvent.Raise(treasure.collectValue);
        }

        _OnTreasureLevelEvent.Raise(treasure.treasureLevel);
    }

    /// <summary>
    /// Levels count from one and the pictures from zero, so level 1 takes picture 0. Raising the
    /// shut picture also takes away an opened one that a finished chest has left on the bright
    /// layer.
    /// </summary>
    public void SetTreasureLevel(int level)
    {
        _OnChestCloseImgEvent.Raise(Look.Chest(level - 1, isOpen: false));
        _OnChestOpenImgEvent.Raise(Look.Chest(level - 1, isOpen: true));
    }

    public void PassCollectAPIData() => _CallApiDataEvent.Raise(_treasure.apiNeeded);
}
