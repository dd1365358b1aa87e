/// <summary>Machines full of eggs, which take stones.</summary>
public sealed class PetSystemLotteryUI : Component
{
    public required Views<PetSystemLotteryMachineElement> _elementList { get; init; }

    public readonly GuaranteeBarEvent _OnSetGuaranteeBarEvent = new();

    string _open = "";

    public static void Build(SceneObject page, PetRooms rooms)
    {
        page.Link("pets.way.lottery");
        var requester = rooms.Places.Managers.Requester;
        var list = page.Add(new PetSystemStepLottery { _RpcRequester = requester });
        var run = page.Add(new PetSystemLotteryRun { _RpcRequester = requester });
        var group = page.Child("Machines").Add(new ToggleGroup());
        var consume = PetSystemLotteryConsume.Build(page, 270, 20, run);
        PetSystemLotteryUI ui = null!;
        ui = page.Add(new PetSystemLotteryUI { _elementList = page.Across(-294, -82, 530, 456, 14, (item, _) =>
                {
                    var machine = PetSystemLotteryMachineElement.Build(item, group);
                    machine._PassMachineDataForMethodEvent.To(ui, (u, data) =>
                    {
                        u._open = data.machinceClass;
                        consume.LayoutInit(data);
                    });
                    return machine;
                }) });
        var bar = PetSystemGuaranteeBar.Build(page, 270, -234);
        var show = PetSystemLotteryPerformanceCtrl.Build(rooms.Places.Scene);
        list._PassDataToLayOut.To(ui, static (u, data) => u.SetValue(data));
        ui._OnSetGuaranteeBarEvent.To(bar, static (b, value) => b.SetValue(value));
        bar._OnChoseGuaranteeEvent.To(run, static (r, wish) => r.CallApi(wish));
        bar._OnClickMeEvent.To(ui, u => bar.Chosen(u._open));
        run._OnLotteryTriggerEvent.To(show, static (s, trigger) => s.SetTrigger(trigger));
        run._OnPassRewardListEvent.To(show, static (s, eggs) => s.ShowRewardWindow(eggs));
        run._OnUpdateGuaranteeBar.To(rooms.OnDone, static (done, _) => done.Raise());
        run._OnUpdateGuaranteeBar.To(bar, static (b, value) => b.SetValue(value));
        page.WhenShown(list.CallApi);
    }

    public void SetValue(LotteryUIData data)
    {
        _OnSetGuaranteeBarEvent.Raise(data.guaranteeBar);
        SetMachineList(data.machineDataList);
    }

    /// <summary>The one that was open stays so.</summary>
    public void SetMachineList(MachineDataList data)
    {
        _elementList.Show(data.machineDataList, static (machine, one) => machine.Init(one));
        var shown = _elementList.InSight.ToArray();
        (Array.Find(shown, machine => machine._thisMachineData.machinceClass == _open) ?? shown.FirstOrDefault())?.Open();
    }

    public void DespawnMachine() => _elementList.Clear();
}

/// <summary>One machine.</summary>
public sealed class PetSystemLotteryMachineElement : Component
{
    public required Toggle Toggle { get; init; }

    public required Image Picture { get; init; }

    public required Label Title { get; init; }

    public MachineData _thisMachineData { get; private set; } = new();

    public readonly SceneEvent<MachineData> _PassMachineDataForMethodEvent = new();

    public static PetSystemLotteryMachineElement Build(SceneObject item, ToggleGroup group)
    {
        item.Size = new Vector2(246, 456);
        var (off, on) = (item.Child("Off").Fill(), item.Child("On").Fill());
        off.Draw(Look.Well);
        on.Draw(LotteryLook.Chosen);
        var machine = item.Add(
            new PetSystemLotteryMachineElement
            {
                Toggle = item.Add(
                    new Toggle
                    {
                        OffLook = off,
                        OnLook = on,
                        Group = group,
                    }
                ),
                Picture = item.Child("Picture").At(0, 24).Draw(LotteryLook.Machine("egg")),
                Title = item.Child("Title").At(0, -192, 226, 40).Write("", Styles.Golden.Sized(24)),
            }
        );
        machine.Toggle.OnClick.To(machine, static m => m.PassMachinceData());
        return machine;
    }

    public void Init(MachineData machine)
    {
        _thisMachineData = machine;
        (Title.Text, Picture.Sprite) = (machine.title, LotteryLook.Machine(machine.machinceClass));
    }

    public void Open()
    {
        Toggle.IsOn = true;
        PassMachinceData();
    }

    public void PassMachinceData() => _PassMachineDataForMethodEvent.Raise(_thisMachineData);
}
