/// <summary>The way to the next key, and the chest that keys open.</summary>
public sealed class PetSystemExploreUI : LayoutView
{
    /// <summary>
    /// Seconds for which the chest stays open after a find.
    /// </summary>
    const double Open = 2.5;

    /// <summary>
    /// Holds the wait that shuts the chest, so that ShowChestReward can put a new one in its place.
    /// </summary>
    readonly RoutineSlot _closing;

    public PetSystemExploreUI() => _closing = new RoutineSlot(this);

    public required Image Chest { get; init; }

    public required Label Keys { get; init; }

    public required Views<PetSystemExploreChest> Buttons { get; init; }

    /// <summary>Where the buttons stand.</summary>
    public SceneObject rect => Buttons.Content;

    /// <summary>How far it is, and how long the whole way.</summary>
    public readonly IntEvent _OnSetProgressCurrentEvent = new(),
        _OnSetProgressMaxEvent = new();

    /// <summary>The way has come to its end since the player looked last.</summary>
    public readonly SceneEvent _OnProgressEffectEvent = new();

    public readonly ChestRewardDataListEvent _OnPassDataForShowEvent = new();

    /// <summary>
    /// SetCombineZone raises the second only after a chest or an exchange, and the first each time.
    /// </summary>
    public readonly CombineZoneEvent _OnPassCombineZoneDataEvent = new(),
        _OnUpdateCombineZoneDataEvent = new();

    public static void Build(SceneObject page, PetRooms rooms)
    {
        page.Link("pets.way.explore");
        var requester = rooms.Places.Managers.Requester;
        var step = page.Add(new PetSystemStepExplore { _RpcRequester = requester });
        var open = page.Add(new PetSystemExploreChestProxy { _RpcRequester = requester });
        var stage = page.Child("Stage").At(-342, -82, 406, 456);
        stage.Draw(HuntLook.Cave);
        var way = stage.Child("To the key").At(0, 196, 380, 44);
        way.Draw(Look.Pill);
        way.Child("Key").At(162, 0, 42, 42).Draw(Look.KeyOfChest);
        var bar = way.Bar(Tone.Gold, -22, -7, 300, 20);
        bar.FillAmount = 0;
        way.Child("Word").At(-22, 13, 300, 18).Write("", Styles.Small).Speak("explore.next");
        var held = stage.Child("Keys").At(0, -126, 110, 44);
        held.Draw(Look.Pill);
        held.Child("Key").At(-28, 0, 40, 40).Draw(Look.KeyOfChest);
        var ui = page.Add(
            new PetSystemExploreUI
            {
                Chest = stage.Child("Chest").At(0, 14, 264, 235).Draw(Look.Chest(0, isOpen: false)),
                Keys = held.Child("Count").At(20, 0, 60, 40).Write("", Styles.Golden.Sized(27)),
                Buttons = stage.Across(0, -190, 392, 62, 6, (item, _) =>
                {
                    var button = PetSystemExploreChest.Build(item);
                    // The number that comes along is the keys this button takes.
                    button._OnPassMethodEvent.To(open, static (o, keys) => o.CallApi(keys));
                    button._OnNoKeyEvent.To(static () => Refusals.Prompt("explore.noKey"));
                    return button;
                }),
            }
        );
        // The whole length is kept here until the steps come, since both are drawn in one call.
        // The length must therefore be raised first: with 40 of 100, the other order would draw 40
        // against the former length, which is 0 at the start.
        var (numbers, whole) = (bar.Numbered(Styles.Text.Sized(14) with { Outline = 1.8f }), 0);
        ui._OnSetProgressMaxEvent.To(length => whole = length);
        ui._OnSetProgressCurrentEvent.To(steps => numbers.Show("explore", steps, whole));
        // A click on the chest does the same as its first button in sight, and nothing while there
        // is no button.
        ui.Chest.Owner.Add(new Button()).OnClick.To(ui, static u => u.Buttons.InSight.FirstOrDefault()?.PassMethod());
        var zone = PetSystemExploreCombineZone.Build(page, requester);
        // What the page shows of the way, the chest and the stones comes in through this one
        // event.
        step._OnPassStepExploreDataEvent.To(ui, static (u, data) => u.UIGetData(data));
        ui._OnProgressEffectEvent.To(way, static w => EffectPool.Instance.GetEffect(Effects.Sparkle, w, w).Play());
        step._OnKeyEffectEvent.To(held, static h => EffectPool.Instance.GetEffect(Effects.Sparkle, h, h).Play());
        step._OnShowEffectEvent.To(ui, static u => u.Run(Motions.Shake(7).Over(u.Chest.Owner, 0.6)));
        // The reply to an opened chest goes back to step, as does the reply to an exchange further
        // down, so both are read in one place. The word that comes along tells them apart.
        open._OnSetChestAndCombineZoneEvent.To(step, static (s, reply, what) => s.SetChsetAndCombineZone(reply, what));
        open._UpdateUIEvent.To(rooms.OnDone, static (done, _) => done.Raise());
        open._OnPassChestRewardListEvent.To(ui, static (u, found) => u.ShowChestReward(found));
        ui._OnPassDataForShowEvent.To(found => rooms.Rewards.Show(Wording.Of("explore.found"), found.rewardList));
        zone._PassCombineZoneDataEvent.To(step, static (s, reply, what) => s.SetChsetAndCombineZone(reply, what));
        ui._OnPassCombineZoneDataEvent.To(zone, static (z, data) => z.ElementSetInit(data));
        // The page asks for its data each time the layout opens; Build itself asks for nothing.
        ui._OnLayoutOpenEvent.To(step, static s => s.CallApi());
    }

    /// <summary>
    /// Shares the data out: the way to the next key, the chest with its buttons, and the stones.
    /// </summary>
    public void UIGetData(StepExploreData data)
    {
        SetProgress(data.progress);
        SetChest(data.chestData);
        SetCombineZone(data.combineZone);
    }

    public void SetProgress(ExploreProgress progress)
    {
        // The length goes before the steps, because the handler in Build draws the steps against
        // the length it has kept.
        _OnSetProgressMaxEvent.Raise(progress.exploreThreshold);
        _OnSetProgressCurrentEvent.Raise(progress.exploreValue);
        if (!progress.showEffect)
            return;
        // What is told again after a chest was opened is no news.
        progress.showEffect = false;
        _OnProgressEffectEvent.Raise();
    }

    public void SetChest(ChestData chest)
    {
        // The keys are read from the player and not from the chest data, so PlayerProxy must be up
        // to date before this is called. N0 groups the digits and shows no decimals.
        Keys.Text = $"{PlayerProxy.Instance.PetTreasureKey:N0}";
        SetMethodButtonValue(chest);
    }

    public void SetMethodButtonValue(ChestData chest) => Buttons.Show(chest.collectMethod, static (button, way) =>
        {
            // Must come before the check, which compares the player's keys with the need that is
            // set here.
            button.UpdateCollectMethod(way);
            button.CheckBtnStatus(PlayerProxy.Instance.PetTreasureKey);
        });

    public void Despawn() => Buttons.Clear();

    public void SetCombineZone(CombineZone zone)
    {
        // An extra notice for these two causes. It doesn't replace the one below, which is what
        // fills the rows.
        if (zone.UpdateMethod is "chest" or "exchange")
            _OnUpdateCombineZoneDataEvent.Raise(zone);
        _OnPassCombineZoneDataEvent.Raise(zone);
    }

    public void ShowChestReward(ChestRewardDataList found)
    {
        _OnPassDataForShowEvent.Raise(found);
        // Opened at once, while the wait below shuts it after 2.5 seconds. A second find within
        // that time puts its own wait in the slot, so the chest stays open for the full time
        // again.
        Chest.Sprite = Look.Chest(0, isOpen: true);
        _closing.Replace(Wait.Seconds(Open).Then(() => Chest.Sprite = Look.Chest(0, isOpen: false)));
    }

    /// <summary>Whoever has left meanwhile finds the chest shut, too.</summary>
    public override void LayoutClose()
    {
        // Set here directly, so that it doesn't depend on the wait in _closing coming to its end.
        Chest.Sprite = Look.Chest(0, isOpen: false);
        base.LayoutClose();
    }
}

/// <summary>Opens the chest with so many keys.</summary>
public sealed class PetSystemExploreChest : ListView
{
    /// <summary>
    /// One until UpdateCollectMethod brings the real need.
    /// </summary>
    int _keyNeeded = 1;

    /// <summary>What the button says, and how many keys it takes.</summary>
    public readonly StringEvent _OnSetTextEvent = new();

    /// <summary>
    /// The first tells the need whenever it is set; the second asks to open the chest with that
    /// many keys.
    /// </summary>
    public readonly IntEvent _OnSetKeyAmountEvent = new(),
        _OnPassMethodEvent = new();

    /// <summary>Whether there are enough.</summary>
    public readonly BoolEvent _OnSetBtnStatusEvent = new();

    /// <summary>
    /// Raised in place of _OnPassMethodEvent when the keys don't suffice; Build of the page answers
    /// it with a prompt.
    /// </summary>
    public readonly SceneEvent _OnNoKeyEvent = new();

    public static PetSystemExploreChest Build(SceneObject item)
    {
        item.Size = new Vector2(122, 60);
        var button = item.Button("", Tone.Gold, 0, 0, 122, 54, 17);
        var chest = item.Add(new PetSystemExploreChest());
        chest._OnSetTextEvent.To(button.TextOf(), static (label, way) => label.Text = way);
        // Only marks the button; PassMethod counts the keys for itself.
        chest._OnSetBtnStatusEvent.To(button, static (b, isUsable) => b.Usable = isUsable);
        button.OnClick.To(chest, static c => c.PassMethod());
        return chest;
    }

    public void UpdateCollectMethod(CollectMethod way)
    {
        _OnSetTextEvent.Raise(way.method);
        // The field is set before the event goes out, so a listener already finds the new need.
        _OnSetKeyAmountEvent.Raise(_keyNeeded = way.objKey);
    }

    public void PassMethod()
    {
        // Counted again at the click, since a click on the chest picture comes here without regard
        // to the button's state. With a need of 10, 9 keys raise _OnNoKeyEvent, and 10 keys pass
        // on the 10.
        if (PlayerProxy.Instance.PetTreasureKey < _keyNeeded)
            _OnNoKeyEvent.Raise();
        else
            _OnPassMethodEvent.Raise(_keyNeeded);
    }

    /// <summary>A way that needs no certain number needs one key at least.</summary>
    public void CheckBtnStatus(int keyMax) => _OnSetBtnStatusEvent.Raise(keyMax >= Math.Max(1, _keyNeeded));
}
