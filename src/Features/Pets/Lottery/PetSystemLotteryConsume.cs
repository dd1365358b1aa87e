/// <summary>What the chosen machine has: a colour is chosen first, then a number.</summary>
public sealed class PetSystemLotteryConsume : Component
{
    string _type = "blue";

    public required Views<PetSystemLotteryTypeSelect> _typeList { get; init; }

    public required PetSystemLotteryLotteryMethod Methods { get; init; }

    /// <summary>A machine has been opened; there is none.</summary>
    public readonly SceneEvent _LayoutOpenEvent = new(),
        _LayoutCloseEvent = new();

    /// <summary>With the chosen colour, or with none.</summary>
    public readonly MachineTypeDetailEvent _OnPassMethodCreateEvent = new();

    public static PetSystemLotteryConsume Build(SceneObject page, float x, float y, PetSystemLotteryRun run)
    {
        var item = page.Child("Choice").At(x, y, 560, 252);
        item.Draw(Look.Well);
        item.Child("Word").At(0, 104, 500, 28).Write("", Styles.Text.Sized(18).Colored(Palette.PaleGold)).Speak("lottery.choose");
        var group = item.Add(new ToggleGroup());
        PetSystemLotteryConsume consume = null!;
        var methods = item.Child("Numbers").At(0, -76, 544, 84);
        consume = item.Add(new PetSystemLotteryConsume { _typeList = item.Across(0, 34, 544, 100, 8, (one, _) =>
                {
                    var type = PetSystemLotteryTypeSelect.Build(one, group);
                    type._OnPassMethodCreateEvent.To(consume, static (c, chosen) => c.SetMachineMethod(chosen));
                    return type;
                }), Methods = methods.Add(new PetSystemLotteryLotteryMethod { _drawList = methods.Across(0, 0, 544, 84, 14, (one, _) =>
                        {
                            var draw = PetSystemLotteryNDraw.Build(one);
                            draw._OnChoseCountEvent.To(run, static (r, wish) => r.CallApi(wish));
                            return draw;
                        }) }) });
        consume._LayoutOpenEvent.To(methods, static m => m.Active = true);
        consume._LayoutCloseEvent.To(consume.Methods, static m => m.Despawn());
        consume._OnPassMethodCreateEvent.To(consume.Methods, static (m, type) => m.Init(type));
        return consume;
    }

    /// <summary>The colour that was chosen before stays so.</summary>
    public void LayoutInit(MachineData machine)
    {
        _typeList.Show(machine.typeList, (view, type) => view.Init(type, type.type == _type));
        _LayoutOpenEvent.Raise();
        SetMachineMethod(machine.typeList.Find(type => type.type == _type));
    }

    /// <summary>No machine, no choice.</summary>
    public void LayoutClose()
    {
        _LayoutCloseEvent.Raise();
        _typeList.Clear();
    }

    public void SetMachineMethod(MachineTypeDetail? type)
    {
        if (type is not null)
            _type = type.type;
        _OnPassMethodCreateEvent.Raise(type);
    }
}

/// <summary>The numbers of eggs that can be drawn at once.</summary>
public sealed class PetSystemLotteryLotteryMethod : ListView
{
    public required Views<PetSystemLotteryNDraw> _drawList { get; init; }

    public void Init(MachineTypeDetail? type) => SetNDraw(type);

    public void SetNDraw(MachineTypeDetail? type) =>
        _drawList.Show(type?.machineConditionConsumeDataList ?? [], (draw, way) =>
            draw.Init(new(way.count, way.cost, type!.type, type.machinceClass))
        );

    public void DrawDespawn() => _drawList.Clear();
}

/// <summary>One colour.</summary>
public sealed class PetSystemLotteryTypeSelect : ListView
{
    MachineTypeDetail _methodData = new();

    public required Toggle Toggle { get; init; }

    public required SceneObject[] Stones { get; init; }

    public required Label Name { get; init; }

    public readonly MachineTypeDetailEvent _OnPassMethodCreateEvent = new();

    public static PetSystemLotteryTypeSelect Build(SceneObject item, ToggleGroup group)
    {
        item.Size = new Vector2(124, 96);
        var select = item.Add(
            new PetSystemLotteryTypeSelect
            {
                Toggle = item.Choosable(Look.Tab(false), Look.Tab(true), group),
                Stones = [.. Enumerable.Range(0, 3).Select(_ => item.Child("Stone"))],
                Name = item.Child("Name").At(0, -29, 116, 26).Write("", Styles.Text.Sized(17)),
            }
        );
        foreach (var stone in select.Stones)
            stone.Add(new Image());
        select.Toggle.OnClick.To(select, static s => s.SelectItem(s.Toggle.IsOn));
        return select;
    }

    public void Init(MachineTypeDetail type, bool isChosen)
    {
        _methodData = type;
        Name.Text = PetThing.NameOf(type.type);
        Stones.Show(type.type, 0, 13, 46);
        Toggle.SetQuietly(isChosen);
    }

    public void SelectItem(bool isSelect)
    {
        if (isSelect)
            SelectedType();
        else
            _OnPassMethodCreateEvent.Raise(null);
    }

    public void SelectedType() => _OnPassMethodCreateEvent.Raise(_methodData);
}

/// <summary>Draws so many eggs.</summary>
public sealed class PetSystemLotteryNDraw : ListView
{
    RunLotteryAPINeeded _apiNeeded = new();

    public required Button Button { get; init; }

    public required Label Cost { get; init; }

    public required SceneObject[] Stones { get; init; }

    public readonly RunLotteryAPINeededEvent _OnChoseCountEvent = new();

    public static PetSystemLotteryNDraw Build(SceneObject item)
    {
        item.Size = new Vector2(250, 80);
        var button = item.Button("", Tone.Green, 0, 0, 250, 72, 21);
        button.TextOf().Owner.At(-46, 1, 124, 54);
        var draw = item.Add(
            new PetSystemLotteryNDraw
            {
                Button = button,
                Cost = button.Owner.Child("Cost").At(84, 1, 52, 40).Write("", Styles.Text.Sized(22)),
                Stones = [.. Enumerable.Range(0, 3).Select(_ => button.Owner.Child("Stone"))],
            }
        );
        foreach (var stone in draw.Stones)
            stone.Add(new Image());
        button.OnClick.To(draw, static d => d.PassCountToAPI());
        return draw;
    }

    public void Init(RunLotteryAPINeeded data)
    {
        _apiNeeded = data;
        Button.TextOf().Text = data.count > 1 ? Refusals.Format("b266", data.count) : Refusals.Text("b265");
        Button.Owner.Get<Image>()!.Sprite = Look.Button(data.count > 1 ? Tone.Gold : Tone.Green, 72);
        Cost.Text = $"{data.cost}";
        Stones.Show(data.type!, 40, 1, 32);
    }

    public void PassCountToAPI() => _OnChoseCountEvent.Raise(_apiNeeded);
}
