/// <summary>The chest that fills while they walk.</summary>
sealed class PetSystemTreasureHuntElementChest : Component
{
    /// <summary>
    /// Comes with the treasure in Init and goes back unchanged when the chest is opened, so it
    /// tells the listener which hunt is meant.
    /// </summary>
    ChestHuntApiNeeded _apiNeeded = new();

    public required Image Empty { get; init; }

    /// <summary>As much of it is seen as has been found.</summary>
    public required Image Full { get; init; }

    public required StateMachine Shaking { get; init; }

    public required GrowingBar Way { get; init; }

    public required Label Prize { get; init; }

    public required Label Word { get; init; }

    public required Button Open { get; init; }

    public readonly ChestHuntApiNeededEvent _CallApiDataEvent = new();

    public static PetSystemTreasureHuntElementChest Build(SceneObject parent)
    {
        var item = parent.Child("Chest").At(0, -146, 340, 150);
        var box = item.Child("Box").At(-108, 8, 118, 105);
        var empty = box.Draw(Look.Chest(0, isOpen: false));
        // The dark picture lies below and the same picture in full colour above it. As Full is
        // filled from the bottom, the chest seems to gain its colour.
        empty.Color = new(0.3f, 0.25f, 0.55f);
        var full = box.Child("Full").Fill().Draw(Look.Chest(0, isOpen: false));
        full.Fill = FillKind.FromBottom;
        var bar = item.Bar(Tone.Green, 62, -8, 190, 24);
        // The bar is the filling inside a trough. GrowingBar sits on the trough, so hiding
        // Way.Owner hides frame, filling and numbers together.
        var trough = bar.Owner.Parent!;
        var chest = item.Add(new PetSystemTreasureHuntElementChest
        {
            Empty = empty, Full = full, Way = trough.Add(new GrowingBar { Bar = bar, Text = trough.Child("Value").Fill().Write("", Styles.Text.Sized(14) with { Outline = 1.8f }) }),
            Shaking = box.Add(new StateMachine { Controller = new Controller().State("Rest").State("Shake", new Clip(1.6f, loops: true).Move(Motions.Shake(5), length: 0.5f)) }),
            Prize = item.Child("Prize").At(62, 34, 200, 40).Write("", Styles.Golden.Sized(25)), Word = item.Child("Word").At(62, -40, 208, 40).Write("", Styles.Reading.Sized(15).Colored(Palette.PaleGold)),
            Open = item.Button("hunt.open", Tone.Gold, 62, -22, 204, 54, 18),
        });
        chest.Open.OnClick.To(chest, static c => c.PassCollectAPIData());
        return chest;
    }

    public void Init(Treasure treasure, int minutesLeft)
    {
        _apiNeeded = treasure.apiNeeded;
        SetTreasureLevel(treasure.treasureLevel, treasure.type == Treasure.Done);
        // The 1f turns the division into one of floats and keeps a threshold of 0 from dividing by
        // zero. 45 of 180 gives 0.25.
        var (isReady, isDone, share) = (treasure.type == Treasure.Available, treasure.type == Treasure.Done, treasure.collectValue / Math.Max(1f, treasure.collectTreshold));
        Full.FillAmount = isDone ? 1 : share;
        Way.Show($"hunt {_apiNeeded.treasureHuntId}", treasure.collectValue, treasure.collectTreshold);
        // The bar and the Open button share nearly the same spot, so they are shown in turn: the
        // bar while the chest fills, the button when it is ready, and neither once it is done.
        Way.Owner.Active = !isDone && !isReady;
        Prize.Text = treasure.chip > 0 ? $"🪙 {treasure.chip:N0}" : "";
        // Being done goes before the time left. 125 minutes are written as "2:05 h", and with 0 or
        // fewer the line stays empty.
        Word.Text = isDone ? Refusals.Text("hunt.tomorrow") : minutesLeft > 0 ? Refusals.Format("hunt.left", $"{minutesLeft / 60}:{minutesLeft % 60:00} h") : "";
        Open.Owner.Active = isReady;
        Shaking.Play(isReady ? "Shake" : "Rest");
    }

    /// <summary>Levels are counted from one, chests from copper on.</summary>
    public void SetTreasureLevel(int level, bool isOpen) => (Empty.Sprite, Full.Sprite) = (Look.Chest(level - 1, isOpen: false), Look.Chest(level - 1, isOpen));

    public void PassCollectAPIData() => _CallApiDataEvent.Raise(_apiNeeded);
}
