/// <summary>Machines full of eggs, which take stones.</summary>
public sealed class PetSystemLotteryUI : LayoutView
{
    public required Views<PetSystemLotteryMachineElement> _elementList { get; init; }

    public required PetSystemLotteryConsume Choice { get; init; }

    public readonly GuaranteeBarEvent _OnSetGuaranteeBarEvent = new();

    /// <summary>Each opens a machine.</summary>
    public readonly List<SceneEvent> PageEvents = [];

    /// <summary>
    /// The class of the machine opened last. SetMachineList uses it to find that machine in new
    /// data, and the guarantee button to say which machine it draws from.
    /// </summary>
    string _open = "";

    /// <summary>
    /// Opening the layout makes the list call its API, and the answer reaches SetValue, which fills
    /// the bar and the machines. Wishes from the numbers and from the bar both go to the run, whose
    /// results go to the egg show, back to the bar and on to rooms.OnDone.
    /// </summary>
    public static void Build(SceneObject page, PetRooms rooms)
    {
        page.Link("pets.way.lottery");
        var requester = rooms.Places.Managers.Requester;
        var list = page.Add(new PetSystemStepLottery { _RpcRequester = requester });
        var run = page.Add(new PetSystemLotteryRun { _RpcRequester = requester });
        var group = page.Child("Machines").Add(new ToggleGroup());
        var consume = PetSystemLotteryConsume.Build(page, 270, 20, run);
        // The row builder captures this variable and also adds to its PageEvents, so rows may be
        // built only once it is assigned.
        PetSystemLotteryUI ui = null!;
        ui = page.Add(new PetSystemLotteryUI { Choice = consume, _elementList = page.Across(-294, -82, 530, 456, 14, (item, _) =>
                {
                    var machine = PetSystemLotteryMachineElement.Build(item, group);
                    machine._PassMachineDataForMethodEvent.To(ui, static (u, data) =>
                    {
                        u._open = data.machinceClass;
                        u.Choice.LayoutInit(data);
                    });
                    // Each row adds its event as it is built, so the place in PageEvents is the
                    // order of building. ChosePage relies on that matching the order of the
                    // machines in the data.
                    var opened = new SceneEvent();
                    opened.To(machine, static m => m.Open());
                    ui.PageEvents.Add(opened);
                    return machine;
                }) });
        var bar = PetSystemGuaranteeBar.Build(page, 270, -234);
        var show = PetSystemLotteryPerformanceCtrl.Build(rooms.Places.Scene);
        list._PassDataToLayOut.To(ui, static (u, data) => u.SetValue(data));
        ui._OnSetGuaranteeBarEvent.To(bar, static (b, value) => b.SetValue(value));
        bar._OnChoseGuaranteeEvent.To(run, static (r, wish) => r.CallApi(wish));
        // Reads the open machine at the moment of the press, not when the page is built.
        bar.OnTake.To(ui, u => bar.Chosen(u._open));
        run._OnLotteryTriggerEvent.To(show, static (s, trigger) => s.SetTrigger(trigger));
        run._OnPassRewardListEvent.To(show, static (s, eggs) => s.ShowRewardWindow(eggs));
        run._UpdateUIEvent.To(rooms.OnDone, static (done, _) => done.Raise());
        run._OnErrorEvent.To(static words => WindowManager.Instance.Prompt(words));
        run._OnUpdateGuaranteeBar.To(bar, static (b, value) => b.SetValue(value));
        ui._OnOpenLayoutEvent.To(list, static l => l.CallApi());
    }

    public void SetValue(LotteryUIData data)
    {
        SetGuaranteeBar(data.guaranteeBar);
        SetMachineList(data.machineDataList);
    }

    public void SetGuaranteeBar(GuaranteeBar bar) => _OnSetGuaranteeBarEvent.Raise(bar);

    /// <summary>The one that was open stays so.</summary>
    public void SetMachineList(MachineDataList data)
    {
        // Must come before ChosePage: showing gives each machine its data, and opening one passes
        // that data on to the choice.
        _elementList.Show(data.machineDataList, static (machine, one) => machine.Init(one));
        // If the open machine is third, index 2 is opened again. If it is gone, FindIndex gives -1
        // and Max turns that into 0, the first machine. An empty list has no first one, so the
        // choice is closed instead.
        if (data.machineDataList.Count > 0)
            ChosePage(Math.Max(0, data.machineDataList.FindIndex(machine => machine.machinceClass == _open)));
        else
            Choice.LayoutClose();
    }

    /// <summary>
    /// The index must belong to a row that has been built; any other throws.
    /// </summary>
    public void ChosePage(int index) => PageEvents[index].Raise();

    public void DespawnMachine() => _elementList.Clear();
}

/// <summary>One machine.</summary>
public sealed class PetSystemLotteryMachineElement : ListView
{
    public required Toggle Toggle { get; init; }

    /// <inheritdoc cref="MachineLogoStatus"/>
    public required MachineLogoStatus[] _machineLogoStatuses { get; init; }

    public readonly StringEvent _OnSetMachineTitleEvent = new();

    /// <summary>
    /// Replaced whole by Init, and handed on whole when the machine is clicked or opened.
    /// </summary>
    public MachineData _thisMachineData { get; private set; } = new();

    public readonly MachineDataEvent _PassMachineDataForMethodEvent = new();

    public static PetSystemLotteryMachineElement Build(SceneObject item, ToggleGroup group)
    {
        item.Size = new Vector2(246, 456);
        var toggle = item.Choosable(Look.Well, LotteryLook.Chosen, group);
        var logos = LotteryLook.Logos(item.Child("Picture").At(0, 24).Draw(LotteryLook.Machine("egg")));
        var machine = item.Add(new PetSystemLotteryMachineElement { Toggle = toggle, _machineLogoStatuses = logos });
        item.Child("Title").At(0, -192, 226, 40).Write("", Styles.Golden.Sized(24)).Follow(machine._OnSetMachineTitleEvent);
        machine.Toggle.OnClick.To(machine, static m => m.PassMachinceData());
        return machine;
    }

    public void Init(MachineData machine)
    {
        _thisMachineData = machine;
        _OnSetMachineTitleEvent.Raise(machine.title);
        // A class that matches no logo raises nothing and leaves the picture as it was.
        Array.Find(_machineLogoStatuses, logo => logo.key == machine.machinceClass)?.OnStatus.Raise();
    }

    public void Open()
    {
        // Opening from code ticks the toggle and then passes the data itself, the same step that a
        // click takes through OnClick.
        Toggle.IsOn = true;
        PassMachinceData();
    }

    public void PassMachinceData() => _PassMachineDataForMethodEvent.Raise(_thisMachineData);
}
