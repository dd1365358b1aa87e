/// <summary>Machines full of eggs, which take stones.</summary>
public sealed class PetSystemLotteryUI : Component
{
    public required PetSystemLotteryMachineElement[] Machines { get; init; }

    public readonly GuaranteeBarEvent _OnSetGuaranteeBarEvent = new();

    /// <summary>
    /// The class of the machine that was opened last. SetMachineList uses it to open the same one
    /// after a refresh, and the guarantee bar needs it to say which machine the certain egg comes
    /// from.
    /// </summary>
    string _open = "";

    public static void Build(SceneObject page, PetRooms rooms)
    {
        page.Link("pets.way.lottery");
        var requester = rooms.Places.Managers.Requester;
        var list = page.Add(new PetSystemStepLottery { _RpcRequester = requester });
        var run = page.Add(new PetSystemLotteryRun { _RpcRequester = requester });
        var group = page.Child("Machines").Add(new ToggleGroup());
        var ui = page.Add(new PetSystemLotteryUI { Machines = [.. Enumerable.Range(0, 2).Select(place => PetSystemLotteryMachineElement.Build(page, -424 + place * 260, group))] });
        var consume = PetSystemLotteryConsume.Build(page, 270, 20, run);
        var bar = PetSystemGuaranteeBar.Build(page, 270, -234);
        var show = PetSystemLotteryPerformanceCtrl.Build(rooms.Places.Scene);
        // Opening a machine, by a press or by code, ends here. The class is noted and the choice
        // of colours is laid out for that machine.
        foreach (var machine in ui.Machines) machine._PassMachineDataForMethodEvent.To(ui, (u, data) =>
        {
            u._open = data.machinceClass;
            consume.LayoutInit(data);
        });
        list._PassDataToLayOut.To(ui, static (u, data) => u.SetValue(data));
        // The page hands the value on through an event and so needs no reference to the bar.
        ui._OnSetGuaranteeBarEvent.To(bar, static (b, value) => b.SetValue(value));
        bar._OnChoseGuaranteeEvent.To(run, static (r, wish) => r.CallApi(wish));
        // The bar reports just that the player wants the egg, and the open machine is added here.
        // The raised value itself is not used.
        bar.OnTake.To(ui, (u, _) => bar.Chosen(u._open));
        run._OnLotteryTriggerEvent.To(show, static (s, trigger) => s.SetTrigger(trigger));
        run._OnPassRewardListEvent.To(show, static (s, eggs) => s.ShowRewardWindow(eggs));
        // A draw brings the new state of the bar with it, so the bar moves without the machine
        // list being fetched again.
        run._OnUpdateGuaranteeBar.To(bar, static (b, value) => b.SetValue(value));
        page.WhenShown(list.CallApi);
    }

    public void SetValue(LotteryUIData data)
    {
        _OnSetGuaranteeBarEvent.Raise(data.guaranteeBar);
        SetMachineList(data.machineDataList);
    }

    /// <summary>There is room for two. The one that was open stays so.</summary>
    public void SetMachineList(MachineDataList data)
    {
        // Walks over the two frames, so one that has no machine any more is hidden. Entries beyond
        // the second are passed over.
        for (var i = 0; i < Machines.Length; i++)
        {
            Machines[i].Owner.Active = i < data.machineDataList.Count;
            if (i < data.machineDataList.Count) Machines[i].Init(data.machineDataList[i]);
        }

        // A hidden frame still holds its old Data, so Active is asked as well as the class. If the
        // open machine is gone, the first one is opened. Open raises the event even for the same
        // machine, and that brings its new prices into the choice. An empty list opens nothing.
        if (data.machineDataList.Count > 0) (Array.Find(Machines, machine => machine.Owner.Active && machine.Data.machinceClass == _open) ?? Machines[0]).Open();
    }
}

/// <summary>One machine.</summary>
public sealed class PetSystemLotteryMachineElement : Component
{
    public required Toggle Toggle { get; init; }

    public required Image Picture { get; init; }

    public required Label Title { get; init; }

    public MachineData Data { get; private set; } = new();

    public readonly SceneEvent<MachineData> _PassMachineDataForMethodEvent = new();

    public static PetSystemLotteryMachineElement Build(SceneObject page, float x, ToggleGroup group)
    {
        var item = page.Child("Machine").At(x, -82, 246, 456);
        var (off, on) = (item.Child("Off").Fill(), item.Child("On").Fill());
        off.Draw(Look.Well);
        on.Draw(LotteryLook.Chosen);
        var machine = item.Add(new PetSystemLotteryMachineElement
        {
            Toggle = item.Add(new Toggle { OffLook = off, OnLook = on, Group = group }), Picture = item.Child("Picture").At(0, 24).Draw(LotteryLook.Machine("egg")),
            Title = item.Child("Title").At(0, -192, 226, 40).Write("", Styles.Golden.Sized(24)),
        });
        machine.Toggle.OnClick.To(machine, static m => m.PassMachinceData());
        // Stays hidden until SetMachineList has data for it.
        item.Active = false;
        return machine;
    }

    /// <summary>
    /// Has to come before Open, which passes on whatever Data holds at that moment.
    /// </summary>
    public void Init(MachineData machine)
    {
        Data = machine;
        (Title.Text, Picture.Sprite) = (machine.title, LotteryLook.Machine(machine.machinceClass));
    }

    /// <summary>
    /// Does by code what a press does: it lights the toggle and passes the machine on.
    /// </summary>
    public void Open()
    {
        Toggle.IsOn = true;
        PassMachinceData();
    }

    public void PassMachinceData() => _PassMachineDataForMethodEvent.Raise(Data);
}

/// <summary>What the chosen machine has: a colour is chosen first, then a number.</summary>
public sealed class PetSystemLotteryConsume : Component
{
    /// <summary>
    /// Just the number of entries is used here, to build four tabs. Which colour a tab stands for
    /// comes with the machine's typeList.
    /// </summary>
    static readonly string[] Colors = ["blue", "red", "green", "all"];

    /// <summary>
    /// Survives a change of machine and a refresh, so the player's colour is found again wherever
    /// it exists.
    /// </summary>
    string _type = "blue";

    public required PetSystemLotteryTypeSelect[] Types { get; init; }

    public required PetSystemLotteryLotteryMethod Methods { get; init; }

    public static PetSystemLotteryConsume Build(SceneObject page, float x, float y, PetSystemLotteryRun run)
    {
        var item = page.Child("Choice").At(x, y, 560, 252);
        item.Draw(Look.Well);
        item.Child("Word").At(0, 104, 500, 28).Write("", Styles.Text.Sized(18).Colored(Palette.PaleGold)).Speak("lottery.choose");
        var group = item.Add(new ToggleGroup());
        // The four tabs stand at -198, -66, 66 and 198, the two draw buttons at -132 and 132, so
        // both rows are centred.
        var consume = item.Add(new PetSystemLotteryConsume
        {
            Types = [.. Colors.Select((_, place) => PetSystemLotteryTypeSelect.Build(item, (place - 1.5f) * 132, 34, group))], 
            Methods = item.Add(new PetSystemLotteryLotteryMethod { Draws = [.. Enumerable.Range(0, 2).Select(place => PetSystemLotteryNDraw.Build(item, (place - 0.5f) * 264, -76))] }),
        });
        // A fresh machine hides tabs and draw buttons until a real one is opened.
        consume.LayoutInit(new());
        foreach (var type in consume.Types) type._OnPassMethodCreateEvent.To(consume, static (c, chosen) => c.SetMachineMethod(chosen));
        foreach (var draw in consume.Methods.Draws) draw._OnChoseCountEvent.To(run, static (r, wish) => r.CallApi(wish));
        return consume;
    }

    /// <summary>The colour that was chosen before stays so.</summary>
    public void LayoutInit(MachineData machine)
    {
        for (var i = 0; i < Types.Length; i++)
        {
            Types[i].Owner.Active = i < machine.typeList.Count;
            if (i < machine.typeList.Count) Types[i].Init(machine.typeList[i], machine.typeList[i].type == _type);
        }

        // Find gives null if this machine lacks the colour. Then no tab is lit and no draw button
        // is shown until a colour is pressed. With "green" chosen, a machine of blue and red shows
        // that state, and the next one with green has it lit again.
        SetMachineMethod(machine.typeList.Find(type => type.type == _type));
    }

    public void SetMachineMethod(MachineTypeDetail? type)
    {
        // Null leaves the remembered colour alone and just clears the buttons.
        if (type is not null) _type = type.type;
        Methods.SetNDraw(type);
    }
}

/// <summary>The numbers of eggs that can be drawn at once.</summary>
public sealed class PetSystemLotteryLotteryMethod : Component
{
    public required PetSystemLotteryNDraw[] Draws { get; init; }

    /// <summary>
    /// Hides the buttons first and then shows those that are needed, so none keeps the count or
    /// cost of the colour before.
    /// </summary>
    public void SetNDraw(MachineTypeDetail? type)
    {
        DrawDespawn();
        if (type is null) return;
        // Zip ends with the shorter side: one way lights one button, and a third way would find
        // none.
        foreach (var (draw, way) in Draws.Zip(type.machineConditionConsumeDataList))
        {
            draw.Owner.Active = true;
            // The request is put together here, with count and cost from the way and colour and
            // machine from the type, so a button can raise it as it is.
            draw.Init(new(way.count, way.cost, type.type, type.machinceClass));
        }
    }

    public void DrawDespawn()
    {
        foreach (var draw in Draws) draw.Owner.Active = false;
    }
}

/// <summary>One colour.</summary>
public sealed class PetSystemLotteryTypeSelect : Component
{
    MachineTypeDetail _methodData = new();

    public required Toggle Toggle { get; init; }

    public required SceneObject[] Stones { get; init; }

    public required Label Name { get; init; }

    public readonly MachineTypeDetailEvent _OnPassMethodCreateEvent = new();

    public static PetSystemLotteryTypeSelect Build(SceneObject parent, float x, float y, ToggleGroup group)
    {
        var item = parent.Child("Colour").At(x, y, 124, 96);
        var (off, on) = (item.Child("Off").Fill(), item.Child("On").Fill());
        off.Draw(Look.Tab(false));
        on.Draw(Look.Tab(true));
        // The three stone objects are made once and get their images below. Init then arranges
        // them for the colour in question.
        var select = item.Add(new PetSystemLotteryTypeSelect
        {
            Toggle = item.Add(new Toggle { OffLook = off, OnLook = on, Group = group }), Stones = [.. Enumerable.Range(0, 3).Select(_ => item.Child("Stone"))], Name = item.Child("Name").At(0, -29, 116, 26).Write("", Styles.Text.Sized(17)),
        });
        foreach (var stone in select.Stones) stone.Add(new Image());
        select.Toggle.OnClick.To(select, static s => s.SelectedType());
        return select;
    }

    public void Init(MachineTypeDetail type, bool isChosen)
    {
        _methodData = type;
        // The four known colours have a text of their own; any other type leaves the name empty.
        Name.Text = type.type switch { "blue" => Refusals.Text("b260"), "red" => Refusals.Text("b261"), "green" => Refusals.Text("b262"), "all" => Refusals.Text("b263"), _ => "" };
        Stones.Show(type.type, 0, 13, 46);
        // Set quietly, because this is layout and not a choice by the player. LayoutInit calls
        // SetMachineMethod itself, once, after the tabs are done.
        Toggle.SetQuietly(isChosen);
    }

    /// <summary>
    /// A press passes the whole detail on, since the draw buttons need its counts and costs as well
    /// as the colour.
    /// </summary>
    public void SelectedType() => _OnPassMethodCreateEvent.Raise(_methodData);
}

/// <summary>Draws so many eggs.</summary>
public sealed class PetSystemLotteryNDraw : Component
{
    /// <summary>
    /// The finished request of this button. Init replaces it together with the look, so what is
    /// sent matches the count and cost on display.
    /// </summary>
    RunLotteryAPINeeded _apiNeeded = new();

    public required Button Button { get; init; }

    public required Label Cost { get; init; }

    public required SceneObject[] Stones { get; init; }

    public readonly RunLotteryAPINeededEvent _OnChoseCountEvent = new();

    public static PetSystemLotteryNDraw Build(SceneObject parent, float x, float y)
    {
        var button = parent.Button("", Tone.Green, x, y, 250, 72, 21);
        button.TextOf().Owner.At(-46, 1, 124, 54);
        var draw = button.Owner.Add(new PetSystemLotteryNDraw { Button = button, Cost = button.Owner.Child("Cost").At(84, 1, 52, 40).Write("", Styles.Text.Sized(22)), Stones = [.. Enumerable.Range(0, 3).Select(_ => button.Owner.Child("Stone"))] });
        foreach (var stone in draw.Stones) stone.Add(new Image());
        button.OnClick.To(draw, static d => d.PassCountToAPI());
        return draw;
    }

    public void Init(RunLotteryAPINeeded data)
    {
        _apiNeeded = data;
        // One egg has a text of its own and a green button; several, say 10, put the number into
        // the text and turn the button gold.
        Button.TextOf().Text = data.count > 1 ? Refusals.Format("b266", data.count) : Refusals.Text("b265");
        Button.Owner.Get<Image>()!.Sprite = Look.Button(data.count > 1 ? Tone.Gold : Tone.Green, 72);
        Cost.Text = $"{data.cost}";
        // The type can be null in a request for the certain egg, but such a request does not come
        // here: SetNDraw fills in the colour's type.
        Stones.Show(data.type!, 40, 1, 32);
    }

    public void PassCountToAPI() => _OnChoseCountEvent.Raise(_apiNeeded);
}

/// <summary>Fills with every egg. Full, it gives one of the best.</summary>
public sealed class PetSystemGuaranteeBar : Component
{
    GuaranteeBar bar = new();

    public required Image Fill { get; init; }

    public required Label Value { get; init; }

    public required Label About { get; init; }

    public required Button Take { get; init; }

    public readonly RunLotteryAPINeededEvent _OnChoseGuaranteeEvent = new();

    /// <summary>The player wants it.</summary>
    public readonly BoolEvent OnTake = new();

    public static PetSystemGuaranteeBar Build(SceneObject page, float x, float y)
    {
        var item = page.Child("Certain").At(x, y, 560, 152);
        item.Draw(Look.Well);
        item.Child("Egg").At(-220, 0, 88, 108).Draw(NestLook.Egg("egg-red-3"));
        var fill = item.Bar(Tone.Gold, 44, -14, 400, 30);
        var view = item.Add(new PetSystemGuaranteeBar
        {
            Fill = fill, Value = fill.Owner.Parent!.Child("Value").Fill().Write("", Styles.Text.Sized(17) with { Outline = 2 }), About = item.Child("About").At(44, 38, 410, 50).Write("", Styles.Reading.Sized(17).Colored(Palette.PaleGold)),
            Take = item.Button("lottery.take", Tone.Gold, 44, -20, 260, 62, 23),
        });
        view.Take.OnClick.To(view, static v => v.OnTake.Raise(true));
        // Starts with 0 of 1, which is not full. A threshold of 0 would count as reached and offer
        // the egg before the server has answered.
        view.SetValue(new() { guaranteeThreshold = 1 });
        return view;
    }

    public void SetValue(GuaranteeBar value)
    {
        bar = value;
        // The filling stops at 1 even if more was collected than needed: 12 of 10 fills it, and
        // the label reads "12 / 10". The lower limit of 1f guards against a threshold of 0.
        Fill.FillAmount = Math.Min(1, bar.guaranteeValue / Math.Max(1f, bar.guaranteeThreshold));
        (Value.Text, About.Text) = ($"{bar.guaranteeValue} / {bar.guaranteeThreshold}", bar.gachaValueDescription);
        CheckMax(bar.guaranteeThreshold);
    }

    /// <summary>
    /// Reads the value from bar, so bar has to be set before, as SetValue does. Reaching the
    /// threshold exactly is enough.
    /// </summary>
    public void CheckMax(int max)
    {
        var isFull = bar.guaranteeValue >= max;
        (Take.Owner.Active, Fill.Owner.Parent!.Active) = (isFull, !isFull);
    }

    /// <summary>
    /// Sends no colour, just the machine and the mark that this is the guaranteed egg. It leaves
    /// through the same request as an ordinary draw.
    /// </summary>
    public void Chosen(string machinceClass) => _OnChoseGuaranteeEvent.Raise(new(type: null, machineClass: machinceClass, guarantee: true));
}

/// <summary>Lets the drawn eggs roll out, one after the other.</summary>
public sealed class PetSystemLotteryPerformanceCtrl : Component
{
    /// <summary>
    /// Ten places in rows of five, so two rows at the most.
    /// </summary>
    const int Columns = 5, Most = 10;

    /// <summary>
    /// The places in use for the current draw, in the order in which they roll out.
    /// ShowRewardWindow fills it, Roll walks through it and Despawn empties it.
    /// </summary>
    readonly List<PetSystemItemCtrl> _lotteryScriptList = [];

    public required PetSystemItemCtrl[] Places { get; init; }

    public required AudioSource Sound { get; init; }

    /// <summary>
    /// Keeps its value until the next SetTrigger. Roll reads it, so it has to be set before the
    /// window is shown if it is to count for that draw.
    /// </summary>
    string _trigger = "normal";

    public static PetSystemLotteryPerformanceCtrl Build(SceneObject scene)
    {
        var item = scene.Child("Drawn eggs").Fill();
        item.Add(new Group { Layer = 80 });
        item.Backdrop(Palette.Wine).Add(new Touchable());
        item.Glow("Light", 1000, 620, Palette.Of(0x9A5A10));
        item.Child("Title").At(0, 270, 900, 64).Write("", Styles.Title.Sized(46)).Speak("lottery.got");
        var show = item.Add(new PetSystemLotteryPerformanceCtrl { Sound = item.Add(new AudioSource { Group = HouseSounds.SoundGroup }), Places = [.. Enumerable.Range(0, Most).Select(_ => PetSystemItemCtrl.Build(item.Child("Egg")))] });
        // The items are here to be looked at, so their toggles are switched off.
        foreach (var place in show.Places) place.Toggle.Enabled = false;
        var close = item.Button("quest.great", Tone.Green, 0, -276, 240, 64, 24);
        close.Key = Key.Escape;
        // Closing hides the window and keeps it, as the same ten places serve the next draw.
        close.OnClick.To(item, static i => i.Active = false);
        item.Active = false;
        return show;
    }

    public void SetTrigger(string trigger) => _trigger = trigger;

    /// <summary>Nobody draws more than ten at once.</summary>
    public void ShowRewardWindow(PetSystemBagData eggs)
    {
        // Clears the draw before, since a shorter one would otherwise leave old eggs standing in
        // the later places.
        Despawn();
        Owner.Active = true;
        Owner.SiblingIndex = int.MaxValue;
        var count = Math.Min(Most, eggs.petSystemItemDatas.Count);
        // Seven eggs give 5 columns and (7 + 4) / 5 = 2 rows; three give 3 columns and 1 row. With
        // none both are 0 and no place is filled.
        var (columns, rows) = (Math.Min(Columns, count), (count + Columns - 1) / Columns);
        for (var i = 0; i < count; i++)
        {
            var place = Places[i];
            place.Initialize(eggs.petSystemItemDatas[i]);
            // Centres the grid. With seven eggs the first stands at (-340, 95), and the seventh,
            // second in the lower row, at (-170, -95). A lower row that is not full keeps to the
            // columns above it.
            place.Owner.AnchoredPosition = new Vector2((i % Columns - (columns - 1) / 2f) * 170, ((rows - 1) / 2f - i / Columns) * 190);
            _lotteryScriptList.Add(place);
        }

        // A single egg has the window to itself and is shown larger.
        Run(Roll(count == 1 ? 2.2f : 1.3f));
    }

    public void Despawn()
    {
        foreach (var place in Places) place.CloseItem();
        _lotteryScriptList.Clear();
    }

    IEnumerator<Wait> Roll(float size)
    {
        // Shrinks the eggs to nothing before the first one rolls, or those still waiting their
        // turn would be visible already.
        foreach (var egg in _lotteryScriptList) egg.Owner.LocalScale = Vector3.Zero;
        if (_trigger == "skill") EffectPool.Instance.GetEffect(Effects.Confetti, Owner, Owner).Play();
        // Walks over a copy, because the routine pauses between eggs and Despawn may empty the
        // list meanwhile. Going on through a changed List would throw.
        foreach (var egg in _lotteryScriptList.ToArray())
        {
            Sound.PlayOnce(egg.PetSystemItemData.level == Zelk.Sheets.Pets.MostLevel ? HouseSounds.LevelUp : PetSounds.Plop);
            // Runs beside the loop: a roll takes 0.4 seconds, but the next egg starts after 0.14
            // or 0.35, so they overlap. Ten plain eggs are through after about 9 * 0.14 + 0.4 =
            // 1.66 seconds.
            Run(Motions.Over(0.4, share =>
            {
                // The factor is held at 0.01 or more, whatever the easing returns, so the scale
                // never becomes zero or negative. The angle falls from 200 to 0 meanwhile and is
                // 100 halfway.
                egg.Owner.LocalScale = new Vector3(size * Math.Max(0.01f, Eases.Back(share)));
                egg.Owner.Angle = (1 - share) * 200;
            }));
            // A good one makes itself heard.
            if (egg.PetSystemItemData.level > 1) EffectPool.Instance.GetEffect(Effects.Sparkle, egg.Owner, Owner).Play();
            // An egg above level 1 gets a longer pause, which leaves its sparkle a moment before
            // the next one comes.
            yield return Wait.Seconds(egg.PetSystemItemData.level > 1 ? 0.35 : 0.14);
        }
    }
}
