/// <summary>Chooses an egg, and a nest for it.</summary>
public sealed class PetSystemDevelopHatchUI : Component
{
    const float Wide = 1000,
        High = 600,
        Best = 120;

    Production _prodData = new();

    public required Dialog Dialog { get; init; }

    EggFigure _figure = null!;
    Image _bar = null!;
    Label _potential = null!;
    Button _start = null!;
    PetSystemDevelopItemListUI _eggs = null!,
        _disks = null!;

    public readonly ProductionEvent _OnPassAPIReqEvent = new(),
        _OnShowAlertEvent = new(),
        _OnPassHatchAPIReqEvent = new();

    public static PetSystemDevelopHatchUI Build(PetRooms rooms, PetSystemStepDevelop list)
    {
        PetSystemDevelopHatchUI picker = null!;
        var dialog = Dialog.Build(rooms.Places.Scene, "nest.choose", Wide, High, _ => picker.Fill(rooms, list));
        return picker = dialog.Owner.Add(new PetSystemDevelopHatchUI { Dialog = dialog });
    }

    public void SetLayout(Production hole)
    {
        _prodData = hole;
        (hole.diskItem, hole.eggItem) = (new(), new());
        LayoutOpen();
        Show(0);
        _eggs.LayoutClose();
        _disks.LayoutClose();
        PassDataForCooseEggAPI();
    }

    /// <summary>The best nest for an egg lies ready at once.</summary>
    public void UpdateData(PetSystemItemData item)
    {
        if (item.group == "disk")
            SetDisk(item);
        else
            SetEgg(item);
        SetMiddleImg(item);
    }

    public void SetEgg(PetSystemItemData item)
    {
        _prodData.eggItem = item;
        PassDataForCooseDiskAPI();
    }

    public void SetDisk(PetSystemItemData item) => _prodData.diskItem = item;

    /// <summary>Shows the pair as it would lie there. What comes of an egg is only known together with a nest.</summary>
    public void SetMiddleImg(PetSystemItemData item) => Show(item.group == "disk" ? item.potential : 0);

    public void LayoutOpen() => Dialog.Open();

    public void LayoutClose() => Dialog.Close();

    public void PassDataForCooseEggAPI() => _OnPassAPIReqEvent.Raise(new() { diskItem = _prodData.diskItem, apiType = "egg" });

    public void PassDataForCooseDiskAPI() => _OnPassAPIReqEvent.Raise(new() { eggItem = _prodData.eggItem, apiType = "disk" });

    public void ConfirmHatchReq()
    {
        (_prodData.windowStill, _prodData.runFunc) = (false, PassDataForHatchAPI);
        _OnShowAlertEvent.Raise(_prodData);
    }

    public void PassDataForHatchAPI() => _OnPassHatchAPIReqEvent.Raise(_prodData);

    void Show(int potential)
    {
        _figure.Show(_prodData.eggItem.id, _prodData.diskItem.id, isReady: false);
        // Below 0 it is not known.
        if (potential >= 0)
            (_bar.FillAmount, _potential.Text, _start.Usable) = (
                potential / Best,
                Refusals.Format("nest.potential", potential),
                potential > 0
            );
    }

    void Fill(PetRooms rooms, PetSystemStepDevelop list)
    {
        var (panel, requester) = (Dialog.Panel, rooms.Places.Managers.Requester);
        Dialog.AddClose();
        var stage = panel.Child("Stage").At(-318, 0, 290, 440);
        stage.Draw(Look.Well);
        _figure = EggFigure.Build(stage, 0, 62, 270);
        _bar = stage.Bar(Tone.Green, 0, -108, 244, 26);
        _potential = _bar.Owner.Parent!.Child("Text").Fill().Write("", Styles.Text.Sized(16) with { Outline = 2 });
        _start = stage.Button("nest.start", Tone.Gold, 0, -172, 244, 64, 23);
        _start.OnClick.To(this, static p => p.ConfirmHatchReq());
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

    PetSystemItemData? _petSystemItemData;

    public static PetSystemDevelopItemListUI Build(SceneObject panel, string title, float x, float y, string nothing)
    {
        var item = panel.Child($"List {title}").At(x, y, 620, 220);
        item.Child(title).At(0, 94, 600, 28).Write("", Styles.Left.Sized(19).Colored(Palette.PaleGold)).Speak(title);
        var list = item.Add(new PetSystemDevelopItemListUI { Content = PetSystemBagContent.Build(item, 0, 0, 620, 156, nothing) });
        list._InitItemsEvent.To(list.Content, static (c, things) => c.Initialize(things));
        list.Content._OnPassSelectItemEvent.To(list, static (l, item) => l.UpdatePotentialValue(item));
        return list;
    }

    public void UpdatePotentialValue(PetSystemItemData? item)
    {
        _petSystemItemData = item;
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

    public void LayoutOpen() => Owner.Active = true;

    /// <summary>Until it is known what there is, there is no list.</summary>
    public void LayoutClose()
    {
        Content.Despawn();
        Owner.Active = false;
    }
}
