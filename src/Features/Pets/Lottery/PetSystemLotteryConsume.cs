/// <summary>What the chosen machine has: a colour is chosen first, then a number.</summary>
public sealed class PetSystemLotteryConsume : Component
{
    /// <summary>
    /// Outlives the machine it was chosen on. Only a colour that is not null replaces it, so
    /// closing or unticking does not lose it.
    /// </summary>
    string _type = "blue";

    public required Views<PetSystemLotteryTypeSelect> _typeList { get; init; }

    public required PetSystemLotteryLotteryMethod Methods { get; init; }

    /// <summary>A machine has been opened; there is none.</summary>
    public readonly SceneEvent _LayoutOpenEvent = new(),
        _LayoutCloseEvent = new();

    /// <summary>No colour is chosen; one is.</summary>
    public readonly SceneEvent _OnMethodUIEvent = new(),
        _OffMethodUIEvent = new();

    /// <inheritdoc cref="MachineLogoStatus"/>
    public required MachineLogoStatus[] _machineLogoStatuses { get; init; }

    /// <summary>With the chosen colour, or with none.</summary>
    public readonly MachineTypeDetailEvent _OnPassMethodCreateEvent = new();

    /// <summary>
    /// Ties the steps of the choice together: a colour's toggle reports to SetMachineMethod, which
    /// passes the colour on to Methods.Init; that fills the numbers, and a pressed number sends its
    /// wish to run.CallApi.
    /// </summary>
    public static PetSystemLotteryConsume Build(SceneObject page, float x, float y, PetSystemLotteryRun run)
    {
        var item = page.Child("Choice").At(x, y, 560, 252);
        item.Draw(Look.Well);
        item.Child("Word").At(0, 104, 440, 28).Write("", Styles.Text.Sized(18).Colored(Palette.PaleGold)).Speak("lottery.choose");
        var machine = item.Child("Machine").At(-246, 106, 22, 34).Draw(LotteryLook.Machine("egg"));
        var group = item.Add(new ToggleGroup());
        // Declared ahead because the row builder below captures it. The variable is read when a
        // row is built, so rows may be made only after the assignment, as LayoutInit does through
        // Show.
        PetSystemLotteryConsume consume = null!;
        var methods = item.Child("Numbers").At(0, -76, 544, 84);
        consume = item.Add(
            new PetSystemLotteryConsume
            {
                _machineLogoStatuses = LotteryLook.Logos(machine),
                _typeList = item.Across(0, 34, 544, 100, 8, (one, _) =>
                {
                    var type = PetSystemLotteryTypeSelect.Build(one, group);
                    type._OnPassMethodCreateEvent.To(consume, static (c, chosen) => c.SetMachineMethod(chosen));
                    return type;
                }),
                Methods = methods.Add(new PetSystemLotteryLotteryMethod { _drawList = methods.Across(0, 0, 544, 84, 14, (one, _) =>
                        {
                            var draw = PetSystemLotteryNDraw.Build(one);
                            draw._OnChoseCountEvent.To(run, static (r, wish) => r.CallApi(wish));
                            return draw;
                        }) }),
            }
        );
        consume._LayoutOpenEvent.To(machine.Owner, static m => m.Active = true);
        consume._LayoutCloseEvent.To(machine.Owner, static m => m.Active = false);
        // Mind the names: the "Off" event shows the numbers and the "On" event hides them, since
        // "On" stands for no colour being chosen.
        consume._OffMethodUIEvent.To(methods, static m => m.Active = true);
        consume._OnMethodUIEvent.To(methods, static m => m.Active = false);
        consume._LayoutCloseEvent.To(consume.Methods, static m => m.Despawn());
        consume._OnPassMethodCreateEvent.To(consume.Methods, static (m, type) => m.Init(type));
        return consume;
    }

    /// <summary>The colour that was chosen before stays so.</summary>
    public void LayoutInit(MachineData machine)
    {
        // Hides the numbers of the machine before; the last step shows them again if this machine
        // has the remembered colour.
        _OnMethodUIEvent.Raise();
        _typeList.Show(machine.typeList, (view, type) => view.Init(type, type.type == _type));
        _LayoutOpenEvent.Raise();
        // A class without a logo of its own raises nothing.
        Array.Find(_machineLogoStatuses, logo => logo.key == machine.machinceClass)?.OnStatus.Raise();
        // Find gives null when the machine lacks the colour. With "red" remembered and only blue
        // and green on offer, no toggle is ticked and the numbers stay hidden, yet "red" is chosen
        // again on the next machine that has it.
        SetMachineMethod(machine.typeList.Find(type => type.type == _type));
    }

    /// <summary>No machine, no choice.</summary>
    public void LayoutClose()
    {
        // The remembered colour is left alone, so it is there again when a machine is opened.
        _LayoutCloseEvent.Raise();
        _typeList.Clear();
    }

    /// <summary>
    /// Null means that no colour is chosen, which happens when a toggle is unticked or a machine
    /// lacks the remembered one.
    /// </summary>
    public void SetMachineMethod(MachineTypeDetail? type)
    {
        if (type is not null)
            _type = type.type;
        (type is null ? _OnMethodUIEvent : _OffMethodUIEvent).Raise();
        // Raised for null too, because that is what empties the list of numbers.
        _OnPassMethodCreateEvent.Raise(type);
    }
}

/// <summary>The numbers of eggs that can be drawn at once.</summary>
public sealed class PetSystemLotteryLotteryMethod : ListView
{
    public required Views<PetSystemLotteryNDraw> _drawList { get; init; }

    public void Init(MachineTypeDetail? type) => SetNDraw(type);

    /// <summary>
    /// Without a colour the list is empty, so the row callback does not run and its "type!" never
    /// meets null. Otherwise each way's count and cost are joined with the colour and the machine's
    /// class into a complete wish.
    /// </summary>
    public void SetNDraw(MachineTypeDetail? type) =>
        _drawList.Show(type?.machineConditionConsumeDataList ?? [], (draw, way) =>
            draw.Init(new(way.count, way.cost, type!.type, type.machinceClass))
        );

    public void DrawDespawn() => _drawList.Clear();
}

/// <summary>One colour.</summary>
public sealed class PetSystemLotteryTypeSelect : ListView
{
    /// <summary>
    /// What a tick passes on. Init sets it before anything else, so that a click reports the colour
    /// that is shown.
    /// </summary>
    MachineTypeDetail _methodData = new();

    public required Toggle Toggle { get; init; }

    /// <summary>Of the colours one is chosen.</summary>
    public required ToggleGroup _toggleGroup { get; init; }

    /// <summary>With the colour, and with its name.</summary>
    public readonly StringEvent _OnSetAttributeIconEvent = new(),
        _OnSetAttributeEvent = new();

    /// <summary>With the group that it belongs to from now on; none when it goes.</summary>
    public readonly ToggleGroupEvent _OnToggleGroupEvent = new();

    public readonly SceneEvent _OnInitEvent = new(),
        _OnDespawnEvent = new();

    public readonly MachineTypeDetailEvent _OnPassMethodCreateEvent = new();

    public static PetSystemLotteryTypeSelect Build(SceneObject item, ToggleGroup group)
    {
        item.Size = new Vector2(124, 96);
        var select = item.Add(
            new PetSystemLotteryTypeSelect { Toggle = item.Choosable(Look.Tab(false), Look.Tab(true)), _toggleGroup = group }
        );
        // Joining and leaving the group go through the event: Init sends the group, Despawn sends
        // null.
        select._OnToggleGroupEvent.To(select.Toggle, static (t, joined) => t.Group = joined);
        select._OnInitEvent.To(select.Toggle, static t => t.SetQuietly(false));
        select._OnDespawnEvent.To(select.Toggle, static t => t.SetQuietly(false));
        item.Stones(select._OnSetAttributeIconEvent, 0, 13, 46);
        item.Child("Name").At(0, -29, 116, 26).Write("", Styles.Text.Sized(17)).Follow(select._OnSetAttributeEvent);
        // The click handler reads the toggle's state: ticked passes the colour, unticked passes
        // null, which hides the numbers.
        select.Toggle.OnClick.To(select, static s => s.SelectItem(s.Toggle.IsOn));
        return select;
    }

    public void Init(MachineTypeDetail type, bool isChosen)
    {
        _methodData = type;
        // Unticks the toggle before it joins the group, so it does not bring an old tick along.
        // The real state has to come last, or this event would wipe it.
        _OnInitEvent.Raise();
        _OnSetAttributeIconEvent.Raise(type.type);
        _OnSetAttributeEvent.Raise(PetThing.NameOf(type.type));
        _OnToggleGroupEvent.Raise(_toggleGroup);
        Toggle.SetQuietly(isChosen);
    }

    public override void Despawn()
    {
        // Leaves the group first, so that the unticking after it no longer concerns the other
        // colours.
        _OnToggleGroupEvent.Raise(null);
        _OnDespawnEvent.Raise();
        base.Despawn();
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
    /// <summary>
    /// The whole wish is kept from Init to the click, so what is sent has the very count and cost
    /// that the button shows.
    /// </summary>
    RunLotteryAPINeeded _apiNeeded = new();

    /// <summary>What it lies on, for one egg and for several.</summary>
    public BasicSpriteParameter _basicSpriteParameter = LotteryLook.Draws;

    /// <summary>How many eggs it gives, in words, and the colour that it takes stones of.</summary>
    public readonly StringEvent _OnSetCountEvent = new(),
        _OnCommonSpriteKeyEvent = new();

    public readonly IntEvent _OnSetCostEvent = new();

    /// <summary>It gives more than one.</summary>
    public readonly BoolEvent _OnExtraEvent = new();

    public readonly SpriteEvent _OnBackGroundEvent = new();

    public readonly RunLotteryAPINeededEvent _OnChoseCountEvent = new();

    public static PetSystemLotteryNDraw Build(SceneObject item)
    {
        item.Size = new Vector2(250, 80);
        var button = item.Button("", Tone.Green, 0, 0, 250, 72, 21);
        button.TextOf().Owner.At(-46, 1, 124, 54);
        var draw = item.Add(new PetSystemLotteryNDraw());
        button.TextOf().Follow(draw._OnSetCountEvent);
        button.Owner.Stones(draw._OnCommonSpriteKeyEvent, 40, 1, 32);
        button
            .Owner.Child("Cost")
            .At(84, 1, 52, 40)
            .Write("", Styles.Text.Sized(22))
            .Follow(draw._OnSetCostEvent, static cost => $"{cost}");
        // The button's own image changes with the wish, as one egg and several lie on different
        // pictures.
        button.Owner.Get<Image>()!.Follow(draw._OnBackGroundEvent);
        draw._OnExtraEvent.To(button.Owner.Emoji("🌟", -112, 26, 28), static (star, isShown) => star.Active = isShown);
        button.OnClick.To(draw, static d => d.PassCountToAPI());
        return draw;
    }

    public void Init(RunLotteryAPINeeded data)
    {
        _apiNeeded = data;
        // Decides the star, the words and the background together: a count of 1 takes "b265" and
        // no star, a count of 10 takes "b266" with the 10 put in, and the star.
        var isExtra = data.count > 1;
        _OnExtraEvent.Raise(isExtra);
        _OnSetCountEvent.Raise(isExtra ? Wording.Format("b266", data.count) : Wording.Of("b265"));
        _OnSetCostEvent.Raise(data.cost);
        // The colour may not be null here. SetNDraw takes it from a chosen type; the guaranteed
        // wish, which has none, goes straight to the run and not through this button.
        _OnCommonSpriteKeyEvent.Raise(data.type!);
        _OnBackGroundEvent.Raise(_basicSpriteParameter.GetSprite(isExtra ? "lotteryRunSpecBackGround" : "lotteryRunNomalBackGround"));
    }

    public void PassCountToAPI() => _OnChoseCountEvent.Raise(_apiNeeded);
}
