/// <summary>Chooses an egg, and a nest for it.</summary>
public sealed class PetSystemDevelopHatchUI : Component
{
    const float Wide = 1000,
        High = 600,
        Best = 120;

    Production _prodData = new();

    public required Dialog Dialog { get; init; }

    PetSystemDevelopItemListUI _eggs = null!,
        _disks = null!;

    public readonly ProductionEvent _OnPassAPIReqEvent = new(),
        _OnShowAlertEvent = new(),
        _OnPassHatchAPIReqEvent = new();

    /// <summary>With the place that is to be filled, and with its name.</summary>
    public readonly ProductionEvent _HoleInitEvent = new();

    public readonly StringEvent _OnTitleEvent = new();

    /// <summary>The window is there with nothing chosen, or it goes.</summary>
    public readonly SceneEvent _OnInitEvent = new(),
        _OnOpenLayoutEvent = new(),
        _OnCloseLayoutEvent = new();

    /// <summary>With the egg, with the nest, and with whichever was chosen last.</summary>
    public readonly PetSystemItemDataEvent _OnEggInitEvent = new(),
        _OnDiskInitEvent = new(),
        _OnMidImgEvent = new();

    /// <summary>There is one.</summary>
    public readonly BoolEvent _OnEggExistsEvent = new(),
        _OnDiskExistsEvent = new();

    /// <summary>What may come of the two, and whether they can be left to themselves.</summary>
    public readonly IntEvent _OnUpdatePotentialEvent = new();

    public readonly BoolEvent _OnHatchButtonEvent = new();

    public static PetSystemDevelopHatchUI Build(PetRooms rooms, PetSystemStepDevelop list)
    {
        PetSystemDevelopHatchUI picker = null!;
        var dialog = Dialog.Build(rooms.Places.Scene, "nest.choose", Wide, High, _ => picker.Fill(rooms, list));
        picker = dialog.Owner.Add(new PetSystemDevelopHatchUI { Dialog = dialog });
        picker._OnOpenLayoutEvent.To(dialog, static d => d.Open());
        picker._OnCloseLayoutEvent.To(dialog, static d => d.Close());
        return picker;
    }

    public void SetLayout(Production hole)
    {
        _prodData = hole;
        (hole.diskItem, hole.eggItem) = (new(), new());
        LayoutOpen();
        _OnInitEvent.Raise();
        _OnTitleEvent.Raise(hole.singleHole.title);
        _OnEggExistsEvent.Raise(false);
        _OnDiskExistsEvent.Raise(false);
        _HoleInitEvent.Raise(hole);
        SetPotential(0);
        _eggs.LayoutClose();
        _disks.LayoutClose();
        PassDataForCooseEggAPI();
    }

    /// <summary>What comes of an egg is only known together with a nest. The best one for it lies ready at once.</summary>
    public void UpdateData(PetSystemItemData item)
    {
        SetPotential(item.group == "disk" ? item.potential : 0);
        if (item.group == "disk")
        {
            _OnDiskExistsEvent.Raise(true);
            _prodData.diskItem = item;
            SetDisk(item);
            SetMiddleImg(item);
        }
        else if (item.group == "egg")
        {
            _OnEggExistsEvent.Raise(true);
            _prodData.eggItem = item;
            SetEgg(item);
            SetMiddleImg(item);
            PassDataForCooseDiskAPI();
        }
    }

    public void SetEgg(PetSystemItemData item) => _OnEggInitEvent.Raise(item);

    public void SetDisk(PetSystemItemData item) => _OnDiskInitEvent.Raise(item);

    public void SetMiddleImg(PetSystemItemData item) => _OnMidImgEvent.Raise(item);

    public void LayoutOpen() => _OnOpenLayoutEvent.Raise();

    public void LayoutClose() => _OnCloseLayoutEvent.Raise();

    public void PassDataForCooseEggAPI() => _OnPassAPIReqEvent.Raise(new() { diskItem = _prodData.diskItem, apiType = "egg" });

    public void PassDataForCooseDiskAPI() => _OnPassAPIReqEvent.Raise(new() { eggItem = _prodData.eggItem, apiType = "disk" });

    public void ConfirmHatchReq()
    {
        (_prodData.windowStill, _prodData.runFunc) = (false, PassDataForHatchAPI);
        _OnShowAlertEvent.Raise(_prodData);
    }

    public void PassDataForHatchAPI() => _OnPassHatchAPIReqEvent.Raise(_prodData);

    /// <param name="potential">Below 0 it is not known, and all stays as it was.</param>
    void SetPotential(int potential)
    {
        if (potential < 0)
            return;
        _OnUpdatePotentialEvent.Raise(potential);
        _OnHatchButtonEvent.Raise(potential > 0);
    }

    void Fill(PetRooms rooms, PetSystemStepDevelop list)
    {
        var (panel, requester) = (Dialog.Panel, rooms.Places.Managers.Requester);
        Dialog.AddClose();
        var stage = panel.Child("Stage").At(-318, 0, 290, 440);
        stage.Draw(Look.Well);
        stage.Child("Place").At(0, 194, 260, 30).Write("", Styles.Text.Sized(19).Colored(Palette.PaleGold)).Follow(_OnTitleEvent);
        var pair = stage.Child("Pair").At(0, 52);
        var figure = EggFigure.Build(pair, 0, 0, 270);
        _OnEggExistsEvent.To(figure, static (f, isThere) => f.Shell.Active = isThere);
        _HoleInitEvent.To(figure, static (f, _) => f.Show("", "", isReady: false));
        _OnEggInitEvent.To(figure, static (f, egg) => f.SetEgg(egg!.id));
        _OnDiskInitEvent.To(figure, static (f, nest) => f.SetNest(nest!.id));
        _OnMidImgEvent.To(pair, (p, _) => Run(Motions.Pulse(0.05f).Over(p, 0.25)));
        var bar = stage.Bar(Tone.Green, 0, -108, 244, 26);
        _OnUpdatePotentialEvent.To(bar, static (b, potential) => b.FillAmount = potential / Best);
        bar.Owner.Parent!.Child("Text")
            .Fill()
            .Write("", Styles.Text.Sized(16) with { Outline = 2 })
            .Follow(_OnUpdatePotentialEvent, static potential => Refusals.Format("nest.potential", potential));
        var start = stage.Button("nest.start", Tone.Gold, 0, -172, 244, 64, 23);
        start.OnClick.To(this, static p => p.ConfirmHatchReq());
        _OnHatchButtonEvent.To(start, static (s, canStart) => s.Usable = canStart);
        _eggs = PetSystemDevelopItemListUI.Build(panel, "nest.eggs", 160, 100, "nest.noEggs");
        _disks = PetSystemDevelopItemListUI.Build(panel, "nest.nests", 160, -126, "nest.noNests");
        foreach (var things in (PetSystemDevelopItemListUI[])[_eggs, _disks])
            things._PassDataEvent.To(this, static (p, item) => p.UpdateData(item!));

        var choose = panel.Add(new PetSystemDevelopChooseAction { _RpcRequester = requester });
        var hatch = panel.Add(new PetSystemDevelopHatchAction { _RpcRequester = requester });
        _OnPassAPIReqEvent.To(choose, static (c, chosen) => c.CallApi(chosen));
        _OnPassHatchAPIReqEvent.To(hatch, static (h, chosen) => h.CallApi(chosen));
        choose._OnPassEggListEvent.To(_eggs, static (e, eggs) => e.Init(eggs));
        choose._OnPassDiskListEvent.To(_disks, static (d, disks) => d.Init(disks));
        hatch._UpdateHoleListUIEvent.To(list, static (l, reply) => l.AnalyzeApiData(reply));
        hatch._CloseHatchUIEvent.To(this, static p => p.LayoutClose());
    }
}

/// <summary>The eggs or the nests of which one is chosen; the best of them at first.</summary>
public sealed class PetSystemDevelopItemListUI : Component
{
    public required PetSystemBagContent Content { get; init; }

    /// <summary>With all that there is to choose from.</summary>
    public readonly PetSystemBagDataEvent _InitItemsEvent = new();

    public readonly PetSystemItemDataEvent _PassDataEvent = new();

    /// <summary>With what may come of the chosen thing.</summary>
    public readonly IntEvent _OnPotentialValueEvent = new();

    public readonly SceneEvent _OnOpenLayoutEvent = new(),
        _OnCloseLayoutEvent = new();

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
        list._OnCloseLayoutEvent.To(item, static i => i.Active = false);
        list._InitItemsEvent.To(list.Content, static (c, things) => c.Initialize(things));
        list.Content._OnPassSelectItemEvent.To(list, static (l, item) => l.UpdatePotentialValue(item));
        return list;
    }

    public void UpdatePotentialValue(PetSystemItemData? item)
    {
        _petSystemItemData = item;
        _OnPotentialValueEvent.Raise(item?.potential ?? 0);
        UpdateDataHatchUI();
    }

    public void UpdateDataHatchUI()
    {
        if (_petSystemItemData is not null)
            _PassDataEvent.Raise(_petSystemItemData);
    }

    /// <summary>What was best for another egg counts no more.</summary>
    public void Init(PetSystemBagData things)
    {
        LayoutOpen();
        Content.Despawn();
        _InitItemsEvent.Raise(things);
        if (things.petSystemItemDatas.MaxBy(static thing => thing.potential) is { } best)
            Content.Choose(best.id);
    }

    public void LayoutOpen() => _OnOpenLayoutEvent.Raise();

    /// <summary>Until it is known what there is, there is no list.</summary>
    public void LayoutClose()
    {
        Content.Despawn();
        _OnCloseLayoutEvent.Raise();
    }
}
