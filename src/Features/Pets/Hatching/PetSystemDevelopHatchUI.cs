/// <summary>Chooses an egg, and a nest for it.</summary>
public sealed class PetSystemDevelopHatchUI : Component
{
    /// <summary>
    /// Best is the potential at which the bar is full. It has to be a float: divided by a whole
    /// number, any potential below 120 would give 0.
    /// </summary>
    const float Wide = 1000,
        High = 600,
        Best = 120;

    /// <summary>
    /// The very object given to SetLayout, not a copy. Egg and nest are written into it as they are
    /// chosen, and it goes out whole when hatching is to begin.
    /// </summary>
    Production _prodData = new();

    public readonly SceneEvent _OnOpenLayoutEvent = new(),
        _OnCloseLayoutEvent = new();

    /// <summary>Nothing is chosen yet.</summary>
    public readonly SceneEvent _OnInitEvent = new();

    /// <summary>With the corner for which is chosen, and with what it is called.</summary>
    public readonly ProductionEvent _HoleInitEvent = new();

    public readonly StringEvent _OnTitleEvent = new();

    /// <summary>Whether there is one for it.</summary>
    public readonly BoolEvent _OnEggExistsEvent = new(),
        _OnDiskExistsEvent = new();

    /// <summary>With what was chosen, and once more with whatever of both it was.</summary>
    public readonly PetSystemItemDataEvent _OnEggInitEvent = new(),
        _OnDiskInitEvent = new(),
        _OnMidImgEvent = new();

    /// <summary>What may come of it; below 0 that is not known.</summary>
    public readonly IntEvent _OnUpdatePotentialEvent = new();

    /// <summary>Whether it can begin.</summary>
    public readonly BoolEvent _OnHatchButtonEvent = new();

    /// <summary>
    /// The first goes to PetSystemDevelopChooseAction and the last to PetSystemDevelopHatchAction,
    /// both wired in Fill. The one between asks for the question that has to be answered with yes
    /// before hatching begins.
    /// </summary>
    public readonly ProductionEvent _OnPassAPIReqEvent = new(),
        _OnShowAlertEvent = new(),
        _OnPassHatchAPIReqEvent = new();

    public static PetSystemDevelopHatchUI Build(PetRooms rooms, PetSystemStepDevelop list)
    {
        // The callback needs the picker, which exists only once the dialog does. Fill must
        // therefore not run before Dialog.Build has returned, or it would meet null here.
        PetSystemDevelopHatchUI picker = null!;
        var dialog = Dialog.Build(rooms.Places.Scene, "nest.choose", Wide, High, d => picker.Fill(d, rooms, list));
        picker = dialog.Owner.Add(new PetSystemDevelopHatchUI());
        picker._OnOpenLayoutEvent.To(dialog, static d => d.Open());
        picker._OnCloseLayoutEvent.To(dialog, static d => d.Close());
        return picker;
    }

    public void SetLayout(Production hole)
    {
        // Comes before the events, because the listeners of _HoleInitEvent ask for eggs and read
        // the cleared choice from here.
        _prodData = hole;
        (hole.diskItem, hole.eggItem) = (new(), new());
        _OnInitEvent.Raise();
        _OnTitleEvent.Raise(hole.singleHole.title);
        _OnEggExistsEvent.Raise(false);
        _OnDiskExistsEvent.Raise(false);
        // Raised last, since it starts the request for eggs: by then the button is off, the lists
        // are closed and the bar is hidden.
        _HoleInitEvent.Raise(hole);
    }

    /// <summary>What was chosen last decides whether it can begin.</summary>
    public void UpdateData(PetSystemItemData item)
    {
        // Below 0 the text is empty and the button stays as it was. An egg with -1 leaves it off
        // after SetLayout; a nest with 40 then turns it on, and one with 0 would turn it off.
        _OnUpdatePotentialEvent.Raise(item.potential);
        if (item.potential >= 0)
            _OnHatchButtonEvent.Raise(item.potential > 0);
        if (item.group == "disk")
        {
            _OnDiskExistsEvent.Raise(true);
            SetDisk(_prodData.diskItem = item);
            SetMiddleImg(item);
        }
        else if (item.group == "egg")
        {
            _OnEggExistsEvent.Raise(true);
            // The egg is stored before the event goes out, because a listener asks for its nests
            // at once and PassDataForCooseDiskAPI reads the egg from _prodData.
            SetEgg(_prodData.eggItem = item);
            SetMiddleImg(item);
        }
    }

    public void SetEgg(PetSystemItemData item) => _OnEggInitEvent.Raise(item);

    public void SetDisk(PetSystemItemData item) => _OnDiskInitEvent.Raise(item);

    public void SetMiddleImg(PetSystemItemData item) => _OnMidImgEvent.Raise(item);

    public void LayoutOpen() => _OnOpenLayoutEvent.Raise();

    public void LayoutClose() => _OnCloseLayoutEvent.Raise();

    /// <summary>
    /// A new Production holds just what the request needs, the other half and what is asked for, so
    /// _prodData keeps its own apiType.
    /// </summary>
    public void PassDataForCooseEggAPI() => _OnPassAPIReqEvent.Raise(new() { diskItem = _prodData.diskItem, apiType = "egg" });

    public void PassDataForCooseDiskAPI() => _OnPassAPIReqEvent.Raise(new() { eggItem = _prodData.eggItem, apiType = "disk" });

    /// <summary>
    /// Sends nothing yet. PassDataForHatchAPI travels along as runFunc and runs when the question
    /// is answered with yes; windowStill is false, so that window closes then.
    /// </summary>
    public void ConfirmHatchReq()
    {
        (_prodData.windowStill, _prodData.runFunc) = (false, PassDataForHatchAPI);
        _OnShowAlertEvent.Raise(_prodData);
    }

    public void PassDataForHatchAPI() => _OnPassHatchAPIReqEvent.Raise(_prodData);

    /// <summary>
    /// Builds the dialog's content and ties the steps together. One SetLayout runs through all of
    /// them: eggs are asked for, the best is chosen, its nests are asked for, and the best of those
    /// is chosen. A nest starts no further request, so the chain ends there.
    /// </summary>
    void Fill(Dialog dialog, PetRooms rooms, PetSystemStepDevelop list)
    {
        var (panel, requester) = (dialog.Panel, rooms.Places.Managers.Requester);
        dialog.AddClose();
        var stage = panel.Child("Stage").At(-318, 0, 290, 440);
        stage.Draw(Look.Well);
        var place = stage.Child("Place").At(0, 62, 250, 330);
        place.LocalScale = new Vector3(0.9f, 0.9f, 1);
        var picture = PetSystemDevelopHoleElement.Picture(place);
        PetSystemDevelopHoleElement.Name(place, 0, _OnTitleEvent);
        // Only the base is shown, without price, countdown or buttons. This also clears the egg of
        // the place that was shown before.
        _HoleInitEvent.To(picture, static (p, hole) => p.InitBaseInfo(hole.singleHole));
        _OnEggInitEvent.To(picture, static (p, egg) => p.Init(egg!));
        _OnDiskInitEvent.To(picture, static (p, nest) => p.Init(nest!));
        _OnMidImgEvent.To(picture.Egg.Owner, (pair, _) => Run(Motions.Pulse(0.05f).Over(pair, 0.25)));

        var bar = stage.Bar(Tone.Green, 0, -108, 244, 26);
        bar.Owner.Parent!.Child("Text")
            .Fill()
            .Write("", Styles.Text.Sized(16) with { Outline = 2 })
            .Follow(_OnUpdatePotentialEvent, static potential => potential < 0 ? "" : Wording.Format("nest.potential", potential));
        // A potential of 60 fills half of the bar, as 60 / 120 is 0.5.
        _OnUpdatePotentialEvent.To(bar, static (b, potential) => b.FillAmount = potential / Best);
        // The whole bar with its text is switched, not only its filling. It appears with the first
        // nest, since an egg alone does not tell what will come of the pair.
        _OnDiskExistsEvent.To(bar.Owner.Parent!, static (b, isThere) => b.Active = isThere);
        var start = stage.Button("nest.start", Tone.Gold, 0, -172, 244, 64, 23);
        start.OnClick.To(this, static p => p.ConfirmHatchReq());
        _OnInitEvent.To(start, static s => s.Usable = false);
        _OnHatchButtonEvent.To(start, static (s, isReady) => s.Usable = isReady);

        var (eggs, disks) = (
            PetSystemDevelopItemListUI.Build(panel, "nest.eggs", 160, 100, "nest.noEggs"),
            PetSystemDevelopItemListUI.Build(panel, "nest.nests", 160, -126, "nest.noNests")
        );
        foreach (var things in (PetSystemDevelopItemListUI[])[eggs, disks])
        {
            // Both lists report to the same method, which tells egg from nest by the item's group.
            things._PassDataEvent.To(this, static (p, item) => p.UpdateData(item!));
            // Until it is known what there is, there is no list.
            _OnInitEvent.To(things, static t => t.LayoutClose());
        }

        // The best nest for an egg lies ready at once.
        _HoleInitEvent.To(this, static (p, _) => p.PassDataForCooseEggAPI());
        // Runs for each chosen egg, by hand or as the best one, so the nests and their potentials
        // always belong to the egg that is shown.
        _OnEggInitEvent.To(this, static (p, _) => p.PassDataForCooseDiskAPI());
        var choose = panel.Add(new PetSystemDevelopChooseAction { _RpcRequester = requester });
        var hatch = panel.Add(new PetSystemDevelopHatchAction { _RpcRequester = requester });
        _OnPassAPIReqEvent.To(choose, static (c, chosen) => c.CallApi(chosen));
        _OnPassHatchAPIReqEvent.To(hatch, static (h, chosen) => h.CallApi(chosen));
        // Servers may tell the eggs once more with the nests for one: it stays chosen, and its nests are not asked for again.
        choose._OnPassEggListEvent.To(things =>
        {
            if (_prodData.eggItem.id.Length == 0)
                eggs.Init(things);
        });
        choose._OnPassDiskListEvent.To(disks, static (d, things) => d.Init(things));
        // The reply to a started hatching is read like the list itself, so the places change
        // without another request.
        hatch._UpdateHoleListUIEvent.To(list, static (l, reply) => l.AnalyzeApiData(reply));
        hatch._CloseHatchUIEvent.To(this, static p => p.LayoutClose());
    }
}

/// <summary>The eggs or the nests of which one is chosen; the best of them at first.</summary>
public sealed class PetSystemDevelopItemListUI : Component
{
    public required PetSystemBagContent Content { get; init; }

    public readonly SceneEvent _OnOpenLayoutEvent = new(),
        _OnCloseLayoutEvent = new();

    /// <summary>With all that there is to choose from.</summary>
    public readonly PetSystemBagDataEvent _InitItemsEvent = new();

    /// <summary>What may come of the chosen one.</summary>
    public readonly IntEvent _OnPotentialValueEvent = new();

    public readonly PetSystemItemDataEvent _PassDataEvent = new();

    /// <summary>
    /// The item that UpdateDataHatchUI passes on. While it is null, nothing is passed.
    /// </summary>
    PetSystemItemData? _petSystemItemData;

    public static PetSystemDevelopItemListUI Build(SceneObject panel, string title, float x, float y, string nothing)
    {
        var item = panel.Child($"List {title}").At(x, y, 620, 220);
        item.Child(title).At(0, 94, 600, 28).Write("", Styles.Left.Sized(19).Colored(Palette.PaleGold)).Speak(title);
        var list = item.Add(new PetSystemDevelopItemListUI { Content = PetSystemBagContent.Build(item, 0, 0, 620, 156, nothing) });
        item.Child("Potential")
            .At(250, 94, 100, 28)
            .Write("", Styles.Text.Sized(17) with { Across = Align.End })
            .Follow(list._OnPotentialValueEvent, static potential => potential > 0 ? $"{potential} %" : "");
        list._OnOpenLayoutEvent.To(item, static i => i.Active = true);
        // Closing also removes the items, while opening only shows the frame, so Init has to fill
        // it each time.
        list._OnCloseLayoutEvent.To(list, static l =>
        {
            l.Content.Despawn();
            l.Owner.Active = false;
        });
        list._InitItemsEvent.To(list.Content, static (c, things) =>
        {
            // What was best for another egg counts no more.
            c.Despawn();
            c.Initialize(things);
        });
        // A choice counts at once, without another button.
        list.Content._OnPassSelectItemEvent.To(list, static (l, item) =>
        {
            // Stores the item that the next call passes on. The other way round, the picker would
            // get the choice before this one.
            l.UpdatePotentialValue(item);
            l.UpdateDataHatchUI();
        });
        return list;
    }

    /// <summary>
    /// Replaces the whole list and then chooses for the player. The items must be in place before
    /// Choose, which looks for one of them by its id.
    /// </summary>
    public void Init(PetSystemBagData things)
    {
        LayoutOpen();
        _InitItemsEvent.Raise(things);
        // Lets go of the former choice. With an empty list nothing new is chosen, and the old item
        // would otherwise still be the one to pass on.
        UpdatePotentialValue(new());
        // With equal potentials the first one wins: of 40, 75 and 75 it is the second item. An
        // empty list gives null, and then nothing is chosen.
        if (things.petSystemItemDatas.MaxBy(static thing => thing.potential) is { } best)
            Content.Choose(best.id);
    }

    /// <summary>
    /// Null counts as 0, and the text beside the list is empty unless the number is above 0.
    /// </summary>
    public void UpdatePotentialValue(PetSystemItemData? item)
    {
        _petSystemItemData = item;
        _OnPotentialValueEvent.Raise(item?.potential ?? 0);
    }

    public void UpdateDataHatchUI()
    {
        if (_petSystemItemData is not null)
            _PassDataEvent.Raise(_petSystemItemData);
    }

    public void LayoutOpen() => _OnOpenLayoutEvent.Raise();

    public void LayoutClose() => _OnCloseLayoutEvent.Raise();
}
