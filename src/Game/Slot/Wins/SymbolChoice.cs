namespace SlotModule;

/// <summary>Builds the panel on which the player uncovers a feature's special symbol.</summary>
public static class SymbolChoice
{
    const float Patience = 12;

    static readonly Controller Waiting = new Controller()
        .State("Wait", new Clip(Patience).Move("Fill", Motions.Fill(1, 0)))
        .State("Pick", new Clip(0).At(0, static _ => ChoiceManager.Instance.TimeStopChoiceItem()))
        .AtEnd(from: "Wait", to: "Pick");

    /// <summary>The effects that uncover the card which was picked, and the others.</summary>
    public const string Chosen = "ChoiceChosen",
        Missed = "ChoiceMissed";

    static readonly Vector2 CardSize = new(150, 200);

    static readonly Controller Covered = new Controller().State(
        "Covered",
        new Clip(3, loops: true).Move("Cover", Motions.Pulse(0.03f), length: 0.8f)
    );

    /// <summary>The picture that was picked leaves with the panel.</summary>
    static readonly Controller Choosing = Effects.Once(
        new Clip(3)
            .Move("Cover", static (pose, share) => pose.Scale(1 - share, 1), length: 0.15f)
            .Move("Front", static (pose, share) => pose.Scale(share, 1), 0.15f, 0.15f)
            .Move(Motions.Scale(1, 1.22f, Eases.Back), 0.15f, 0.5f)
            .Move("Symbol", Motions.Swing(8), 0.7f, 1.6f)
            .Move(Motions.Fade(1, 0), 2.8f, 0.2f)
            .At(0.3f, static item => item.Find<Burst>()!.Emit(60))
    );

    /// <summary>How things are uncovered that were not chosen. They are seen until the panel has closed.</summary>
    static readonly Controller Missing = Effects.Once(
        new Clip(4)
            .Move("Cover", static (pose, share) => pose.Scale(1 - share, 1), 0.6f, 0.15f)
            .Move("Front", static (pose, share) => pose.Scale(share, 1), 0.75f, 0.15f)
            .Move(Motions.Scale(1, 0.86f), 0.75f, 0.2f)
            .Move("Front", Motions.Fade(1, 0.45f), 0.9f, 0.1f)
    );

    /// <param name="root">Holds the scene's effects.</param>
    public static void AddEffects(SceneObject root)
    {
        Effects.Add(root, Chosen, static item => Uncover(item, Choosing));
        Effects.Add(root, Missed, static item => Uncover(item, Missing));
    }

    static void Uncover(SceneObject item, Controller controller)
    {
        item.Size = CardSize;
        var front = item.Child("Front").Fill();
        front.Draw(Look.WinTile);
        item.Add(new SymbolPicture { Image = front.Child("Symbol").Fill(8, 20, 8, 20).Add(new Image { KeepsShape = true }) });
        item.Child("Cover").Fill().Add(new Image());
        item.Child("Sparks").Add(new Burst(BurstStyles.Sparks));
        item.PlayOnce(new AnimationEffect { IsOrnament = true }, controller);
    }

    /// <param name="scene">Fills the screen.</param>
    /// <param name="identities">How the symbols look.</param>
    /// <param name="symbols">From which the special one comes.</param>
    /// <param name="count">Of the covered cards.</param>
    /// <param name="colors">Of the panel, where it shall fit its title.</param>
    /// <param name="cover">The cards' backs.</param>
    public static ChoiceManager Build(
        SceneObject scene,
        IReadOnlyDictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> identities,
        SlotModule_SymbolRank[] symbols,
        int count = 5,
        Palette? colors = null,
        Sprite? cover = null
    )
    {
        var dialog = Dialog.Build(scene, "slot.choice", count * 172 + 100, 400);
        dialog.Panel.Get<Image>()!.Sprite = Look.Panel(colors ?? Palette.Night);
        var shown = dialog.Panel.Child("Shown").Fill();
        var items = Enumerable
            .Range(0, count)
            .Select(i =>
                Card(
                    dialog.Panel.Child($"Card {i}").At((i - (count - 1) / 2f) * 172, -14, CardSize.X, CardSize.Y),
                    i,
                    cover ?? Look.Mystery,
                    shown
                )
            )
            .ToArray();
        shown.SiblingIndex = int.MaxValue;
        var time = dialog.Panel.Bar(Tone.Gold, 0, -154, 360);
        time.FillAmount = 1; // what the animation takes its shares of
        time.Owner.Parent!.Add(new StateMachine { Controller = Waiting });
        var manager = scene
            .Child("Symbol choice")
            .Add(
                new SlotModule_ChoiceManager
                {
                    _choiceItems = items,
                    _parameter = new([.. symbols.Select(rank => new ChoiceSymbolData(rank, Chosen, Missed, identities[rank].Sprite))]),
                }
            );
        foreach (var item in items)
        {
            item.Get<Button>()!.OnClick.To(item, static i => i.ItemClick());
            item._OnClick.To(manager, static (m, place) => m.ChoiceItem(place));
            item._OnStart.To(item.Cover.Owner, static c => c.Active = false);
            manager._OnShow.To(item.Cover.Owner, static c => c.Active = true);
        }

        // The player may have opened a window since the free games were announced.
        manager._OnShow.To(DialogInTurn.Build(dialog, dialog.Open), static turn => turn.Take());
        manager._OnEnd.To(dialog, static d => d.Close());
        manager._GotSpecialSymbolRankEvent.To(time.Owner.Parent, static bar => bar.Active = false);
        manager._OnShow.To(time.Owner.Parent, static bar => bar.Active = true);
        return manager;
    }

    static ChoiceItem Card(SceneObject item, int place, Sprite cover, SceneObject shown)
    {
        var back = item.Child("Cover").Fill().Draw(cover);
        item.Add(new Button());
        item.Add(new StateMachine { Controller = Covered });
        return item.Add(
            new SlotModule_ChoiceItem
            {
                Cover = back,
                _itemIndex = place,
                _effectRoot = shown,
            }
        );
    }
}
