/*
 * Shows up to three treasure hunts side by side and lets the player send pets and collect chests.
 * Build creates the page with its server actions and joins them by events, so the parts of the
 * view know nothing of the requests. A press on a free seat leads through the list action to the
 * bag, from there to the dialog that offers pets, and then to the action that sends the chosen
 * one. Replies to sending and collecting go to the same step that fetches the hunts, and its data
 * reaches the screen through MainUIUpdate. While a hunt fills, a routine repeats the request, so
 * Init methods run again and again on the same objects.
 */
using Zelk.Sheets;

/// <summary>The countries in which pets look for treasures.</summary>
sealed class PetSystemTreasureHuntUI : Component
{
    /// <summary>How often the chests are looked at while they fill.</summary>
    const double Pause = 30;

    readonly RoutineSlot _looking;

    /// <summary>
    /// Kept for the two page buttons, which read their address from it when they are pressed.
    /// </summary>
    TrasureHuntListDataArray _mainData = new();

    public PetSystemTreasureHuntUI() => _looking = new RoutineSlot(this);

    public required PetSystemTreasureHuntElement[] Hunts { get; init; }

    /// <summary>Pages to read, where the server has some.</summary>
    public required Button Rules { get; init; }

    public required Button Record { get; init; }

    public static void Build(SceneObject page, PetRooms rooms)
    {
        page.Link("pets.way.treasureHunt");
        var (scene, requester) = (rooms.Places.Scene, rooms.Places.Managers.Requester);
        var step = page.Add(new PetSystemStepTreasureHunt { _RpcRequester = requester });
        var list = page.Add(new PetSystemTreasureHuntPetListAction());
        var go = page.Add(new PetSystemTreasureHuntPetGoAction { _RpcRequester = requester });
        var collect = page.Add(new PetSystemTreasureHuntChestCollectAction { _RpcRequester = requester });
        // The frames stand at -366, 0 and 366. Being 350 wide, they leave a gap of 16 between
        // them.
        var ui = page.Add(new PetSystemTreasureHuntUI { Hunts = [.. Enumerable.Range(0, 3).Select(place => PetSystemTreasureHuntElement.Build(page, (place - 1) * 366))], Rules = page.IconButton("📖", 532, 168, 30), Record = page.IconButton("🧾", 490, 168, 30) });
        ui.Rules.OnClick.To(ui, static u => u.PassRewardStr());
        ui.Record.OnClick.To(ui, static u => u.PassRecordStr());
        // Laid out once with a fresh list, so that frames and page buttons without data are hidden
        // until the first reply comes.
        ui.MainUIUpdate(new());
        foreach (var hunt in ui.Hunts)
        {
            // The seats of all hunts share one list action. What a seat raises is its own
            // _apiNeeded, and that tells the action which seat was pressed.
            foreach (var hunter in hunt.Hunters) hunter._CallApiDataEvent.To(list, static (l, seat) => l.CallApi(seat));
            hunt.Chest._CallApiDataEvent.To(collect, static (c, chest) => c.CallApi(chest));
        }

        var bag = page.Add(new PetSystemBagProxy { _RpcRequester = requester });
        Choice(scene, bag, go);
        // The place goes to the sending action ahead of time, because the dialog later gives it
        // nothing but the pet.
        list._SelectedPlaceData.To(go, static (g, seat) => g.GetPositionData(seat));
        var body = page.Add(new PetSystemBodyIntermediary());
        body.SetType("pet");
        body._OnBagBodyDataEvent.To(bag, static (b, wish) => b.CallApiPetSystemBag(wish));
        // The level has to be set before the wish is sent, because SendBagBodyData takes no
        // arguments and relies on what SetType and SetLevel left behind.
        list._OnPetPackbagEvent.To(body, static (b, level) =>
        {
            b.SetLevel(level);
            b.SendBagBodyData();
        });
        // The reply to sending a pet is read by the step itself, so the hunts are redrawn from it
        // without asking for the list again. Collecting does the same below.
        go._UpdateMainUIEvent.To(step, static (s, reply) => s.AnalyzeApiData(reply));
        collect._OnRewardWindowEvent.To(reward => PetSystemTreasureHuntRewardUI.SetUp(rooms.Places, reward));
        collect._UpdateMainUIEvent.To(step, static (s, reply) => s.AnalyzeApiData(reply));
        step._PassDataToLayOut.To(ui, static (u, hunts) => u.MainUIUpdate(hunts));
        page.WhenShown(() =>
        {
            step.CallApi();
            // Replace puts the new routine in the place of the one from an earlier showing.
            // Starting it without the slot would add one more row of requests each time the page
            // is shown.
            ui._looking.Replace(Follow(step));
        });
    }

    /// <summary>There is room for three; more are not shown.</summary>
    public void MainUIUpdate(TrasureHuntListDataArray data)
    {
        // Stored before anything is drawn, so that a page button which becomes visible already
        // finds its address here.
        _mainData = data;
        SetRankList(data);
        (Rules.Owner.Active, Record.Owner.Active) = (data.rewardUrl.Length > 0, data.rewardRecord.Length > 0);
    }

    /// <summary>
    /// The button is hidden while rewardUrl is empty, so a press comes with an address to open.
    /// </summary>
    public void PassRewardStr() => PageReader.Open(_mainData.rewardUrl);

    public void PassRecordStr() => PageReader.Open(_mainData.rewardRecord);

    void SetRankList(TrasureHuntListDataArray data)
    {
        // Runs over the frames and not over the data, so a frame left from a longer list is hidden
        // again. With two hunts the third frame goes; with five, the last two entries are passed
        // over.
        for (var i = 0; i < Hunts.Length; i++)
        {
            Hunts[i].Owner.Active = i < data.dataList.Count;
            if (i < data.dataList.Count) Hunts[i].Init(data.dataList[i]);
        }
    }

    static IEnumerator<Wait> Follow(PetSystemStepTreasureHunt step)
    {
        while (true)
        {
            // Waits first, because the page has just made a request of its own when it was shown.
            // The requests therefore start at about 0, 30 and 60 seconds.
            yield return Wait.RealSeconds(Pause);
            step.CallApi();
        }
    }

    /// <summary>The pets at home that have as many stars as the hunt.</summary>
    static void Choice(SceneObject scene, PetSystemBagProxy bag, PetSystemTreasureHuntPetGoAction go)
    {
        // Assigned in the callback given to Dialog.Build, hence the null! until then. The bag's
        // handler uses it after dialog.Open, and that order should stay.
        PetSystemBagContent content = null!;
        // Shared by the callbacks below: choosing a pet writes it and the send button reads it. It
        // is null until a pet is chosen for the first time, and then a press sends nothing.
        PetSystemItemData? chosen = null;
        var dialog = Dialog.Build(scene, "hunt.who", 760, 500, d =>
        {
            d.AddClose();
            content = PetSystemBagContent.Build(d.Panel, 0, 10, 660, 290, "hunt.nobody");
            var send = d.Panel.Button("hunt.go", Tone.Green, 0, -186, 260, 62, 23);
            content._OnPassSelectItemEvent.To(pet => chosen = pet);
            content._OnIsSelectEvent.To(send, static (s, isChosen) => s.Usable = isChosen);
            send.OnClick.To(() =>
            {
                if (chosen is not null) go.CallApi(chosen);
            });
        });
        bag._OnPetSystemBagDataEvent.To(pets =>
        {
            dialog.Open();
            content.Initialize(pets);
            // The first pet is chosen for the player, so it can be sent at once. The count is
            // asked first because an empty list has no element 0.
            if (pets.petSystemItemDatas.Count > 0) content.Choose(pets.petSystemItemDatas[0].id);
        });
        // The dialog closes when the sending action reports back, not on the press itself.
        go._ApiBackEvent.To(dialog, static d => d.Close());
    }
}

/// <summary>One country with its hunters and its chest.</summary>
sealed class PetSystemTreasureHuntElement : Component
{
    /// <summary>
    /// Sets how many hunters are built and how many Init walks through, so both stay in step.
    /// </summary>
    const int Seats = 3;

    public required Image Country { get; init; }

    public required Label Title { get; init; }

    public required PetSystemTreasureHuntElementHunter[] Hunters { get; init; }

    public required PetSystemTreasureHuntElementChest Chest { get; init; }

    public static PetSystemTreasureHuntElement Build(SceneObject page, float x)
    {
        var item = page.Child("Hunt").At(x, -82, 350, 456);
        item.Draw(Look.Well);
        var country = item.Child("Country").At(0, 82).Draw(HuntLook.Country(""));
        var name = item.Child("Name").At(0, 202, 290, 34);
        name.Draw(Look.Pill);
        var places = item.Child("Hunters").Fill();
        return item.Add(new PetSystemTreasureHuntElement
        {
            Country = country, Title = name.Child("Text").Fill(12, 0, 12, 0).Write("", Styles.Golden.Sized(21)),
            Hunters = [.. Enumerable.Range(0, Seats).Select(_ => PetSystemTreasureHuntElementHunter.Build(places))], Chest = PetSystemTreasureHuntElementChest.Build(item),
        });
    }

    /// <summary>A hunt has one group here, of three pets at most.</summary>
    public void Init(SingleTreasureHunt hunt)
    {
        // Called with every new list, on the same objects. Pictures, seats and chest are therefore
        // all set anew, including those that have to disappear.
        Country.Sprite = HuntLook.Country(hunt.pic);
        // A negative count would make the string constructor throw, so it is held at 0. The star
        // fits into a single char, which this constructor needs; an emoji such as 🪙 takes two and
        // would not compile here.
        Title.Text = $"{hunt.title} {new string('⭐', Math.Max(0, hunt.apiNeeded.level))}";
        // A hunt without a group is treated as one with an empty group: no seats are shown, and
        // the chest is still set up.
        var group = hunt.huntGroup.FirstOrDefault() ?? new();
        // Ready to be opened counts as over too: the pets stand still, and free seats are no
        // longer offered.
        var isOver = group.treasure.type is Treasure.Done or Treasure.Available;
        var count = Math.Min(Seats, group.petList.Count);
        for (var i = 0; i < Seats; i++)
        {
            var hunter = Hunters[i];
            // A seat without a pet stays visible during the hunt, as the button that sends one.
            // The test of i against count comes first and keeps petList[i] within the list.
            hunter.Owner.Active = i < count && (!isOver || group.petList[i].petId.Length > 0);
            if (!hunter.Owner.Active) continue;
            // Centres the row: three seats stand at -108, 0 and 108, two at -54 and 54, a single
            // one at 0. Hidden seats are counted as well, so a pet keeps its place when a free
            // seat beside it disappears.
            hunter.Owner.AnchoredPosition = new Vector2((i - (count - 1) / 2f) * 108, 6);
            hunter.Init(group.petList[i], isWalking: !isOver);
        }

        // Counts pets and not seats, because the chest works out the time left from those who
        // really walk.
        Chest.Init(group.treasure, group.petList.Count(static hunter => hunter.petId.Length > 0));
    }
}

/// <summary>A hunter on its way, or the place for one.</summary>
public sealed class PetSystemTreasureHuntElementHunter : Component
{
    /// <summary>
    /// Two hops of 0.45 seconds, the second starting at 0.45, fill the loop of 0.9 seconds while
    /// the pet swings. The controller is shared by all hunters; each has a StateMachine of its own.
    /// </summary>
    static readonly Controller Walking = new Controller().State("Rest").State("Walk", new Clip(0.9f, loops: true).Move(Motions.Swing(4)).Move(Motions.Slide(0, 0, 0, 7, Eases.Hump), length: 0.45f).Move(Motions.Slide(0, 0, 0, 7, Eases.Hump), 0.45f, 0.45f));

    ChestHuntApiNeeded _apiNeeded = new();

    public required PetFigure Pet { get; init; }

    public required StateMachine Steps { get; init; }

    public required Label Name { get; init; }

    public required Button Add { get; init; }

    public readonly ChestHuntApiNeededEvent _CallApiDataEvent = new();

    public static PetSystemTreasureHuntElementHunter Build(SceneObject parent)
    {
        var item = parent.Child("Hunter").At(0, 0, 104, 130);
        // The steps move this object and not the whole item, so the pet hops while its name and
        // the free seat stay still.
        var ground = item.Child("Way").At(0, 0, 104, 130);
        var steps = ground.Add(new StateMachine { Controller = Walking });
        var add = item.Child("Add").Fill();
        add.Child("Seat").At(0, 6).Draw(HuntLook.FreeSeat);
        add.Child("Word").At(0, -50, 96, 22).Write("", Styles.Text.Sized(14) with { Outline = 2 }).Speak("hunt.send");
        var hunter = item.Add(new PetSystemTreasureHuntElementHunter
        {
            Pet = PetFigure.Build(ground, 0, 4, 82), Steps = steps, Name = item.Child("Name").At(0, -50, 106, 22).Write("", Styles.Text.Sized(15) with { Outline = 2 }), Add = add.Add(new Button()),
        });
        hunter.Add.OnClick.To(hunter, static h => h.PassHunterListAPIData());
        return hunter;
    }

    /// <summary>
    /// Shows either the pet or the free seat, never both. _apiNeeded is stored in both cases, as
    /// the free seat hands it on when pressed.
    /// </summary>
    public void Init(Hunter hunter, bool isWalking)
    {
        _apiNeeded = hunter.apiNeeded;
        // A seat without a pet and an id that Find does not know both give null, and both are
        // shown as a free seat.
        var pet = Pets.Find(hunter.petId);
        (Pet.Owner.Active, Add.Owner.Active, Name.Text) = (pet is not null, pet is null, hunter.name);
        if (pet is null) return;
        // The list comes again every half minute. The figure is built up again just when another
        // pet has taken the seat.
        if (Pet.Pet != pet) Pet.Show(pet);
        Steps.Play(isWalking ? "Walk" : "Rest");
    }

    public void PassHunterListAPIData() => _CallApiDataEvent.Raise(_apiNeeded);
}

/// <summary>The chest that fills while they walk.</summary>
sealed class PetSystemTreasureHuntElementChest : Component
{
    /// <summary>
    /// Replaced by each Init and raised by the Open button, so a press speaks of the hunt that was
    /// shown last.
    /// </summary>
    ChestHuntApiNeeded _apiNeeded = new();

    public required Image Empty { get; init; }

    /// <summary>As much of it is seen as has been found.</summary>
    public required Image Full { get; init; }

    public required StateMachine Shaking { get; init; }

    public required GrowingBar Way { get; init; }

    public required Label Prize { get; init; }

    public required Label Word { get; init; }

    public required Button Open { get; init; }

    public readonly ChestHuntApiNeededEvent _CallApiDataEvent = new();

    public static PetSystemTreasureHuntElementChest Build(SceneObject parent)
    {
        var item = parent.Child("Chest").At(0, -146, 340, 150);
        var box = item.Child("Box").At(-108, 8, 118, 105);
        var empty = box.Draw(Look.Chest(0, isOpen: false));
        // Tinting the lower picture makes it the unfilled part; the untinted one above covers it
        // from the bottom up as the share grows.
        empty.Color = new(0.3f, 0.25f, 0.55f);
        var full = box.Child("Full").Fill().Draw(Look.Chest(0, isOpen: false));
        full.Fill = FillKind.FromBottom;
        var bar = item.Bar(Tone.Green, 62, -8, 190, 24);
        // The trough is the parent that holds the bar and its numbers, so switching it off takes
        // both away.
        var trough = bar.Owner.Parent!;
        var chest = item.Add(new PetSystemTreasureHuntElementChest
        {
            Empty = empty, Full = full, Way = trough.Add(new GrowingBar { Bar = bar, Text = trough.Child("Value").Fill().Write("", Styles.Text.Sized(14) with { Outline = 1.8f }) }),
            Shaking = box.Add(new StateMachine { Controller = new Controller().State("Rest").State("Shake", new Clip(1.6f, loops: true).Move(Motions.Shake(5), length: 0.5f)) }),
            Prize = item.Child("Prize").At(62, 34, 200, 40).Write("", Styles.Golden.Sized(25)), Word = item.Child("Word").At(62, -40, 208, 40).Write("", Styles.Reading.Sized(15).Colored(Palette.PaleGold)),
            Open = item.Button("hunt.open", Tone.Gold, 62, -22, 204, 54, 18),
        });
        chest.Open.OnClick.To(chest, static c => c.PassCollectAPIData());
        return chest;
    }

    /// <param name="hunters">Each walks a step a minute.</param>
    public void Init(Treasure treasure, int hunters)
    {
        _apiNeeded = treasure.apiNeeded;
        // Done opens just the upper picture. As it is then filled completely, the closed one below
        // is no longer what the player looks at.
        SetTreasureLevel(treasure.treasureLevel, treasure.type == Treasure.Done);
        // Dividing by a float of at least 1 keeps the fraction and avoids a division by zero. 100
        // of 180 gives about 0.56.
        var (isReady, isDone, share) = (treasure.type == Treasure.Available, treasure.type == Treasure.Done, treasure.collectValue / Math.Max(1f, treasure.collectTreshold));
        Full.FillAmount = isDone ? 1 : share;
        Way.Show($"hunt {_apiNeeded.treasureHuntId}", treasure.collectValue, treasure.collectTreshold);
        Way.Owner.Active = !isDone && !isReady;
        Prize.Text = treasure.chip > 0 ? $"🪙 {treasure.chip:N0}" : "";
        // Rounds up, so a started minute counts as a whole one. With 100 of 180 found and three
        // hunters it is (80 + 3 - 1) / 3 = 27, where plain division would give 26. Math.Max keeps
        // a hunt without hunters from dividing by zero.
        var minutes = (treasure.collectTreshold - treasure.collectValue + hunters - 1) / Math.Max(1, hunters);
        // The time is written just for the Waiting type, as hours and minutes: 27 becomes "0:27 h"
        // and 125 becomes "2:05 h".
        Word.Text = isDone ? Refusals.Text("hunt.tomorrow") : treasure.type == Treasure.Waiting ? Refusals.Format("hunt.left", $"{minutes / 60}:{minutes % 60:00} h") : "";
        // The button takes the place of the bar, which is hidden for the same type, and the
        // shaking draws the eye to it.
        Open.Owner.Active = isReady;
        Shaking.Play(isReady ? "Shake" : "Rest");
    }

    /// <summary>Levels are counted from one, chests from copper on.</summary>
    public void SetTreasureLevel(int level, bool isOpen) => (Empty.Sprite, Full.Sprite) = (Look.Chest(level - 1, isOpen: false), Look.Chest(level - 1, isOpen));

    public void PassCollectAPIData() => _CallApiDataEvent.Raise(_apiNeeded);
}

/// <summary>Who has found what.</summary>
static class PetSystemTreasureHuntRewardUI
{
    /// <summary>
    /// Builds a new window over the scene for each reward and destroys it on closing, so nothing
    /// has to be reset for the next one.
    /// </summary>
    public static void SetUp(ScenePlaces places, HuntRewardInfo reward)
    {
        var item = places.Scene.Child("Treasure").Fill();
        item.Add(new Group { Layer = 80 });
        item.Backdrop(Palette.Wine).Add(new Touchable());
        item.Glow("Light", 900, 700, Palette.Of(0xB06A14));
        item.Add(new AudioSource { Group = HouseSounds.SoundGroup }).PlayOnce(PetSounds.Chest);
        var chest = item.Child("Chest").At(130, -10, 330, 294).Draw(Look.Chest(reward.treasure.treasureLevel - 1, isOpen: true));
        // If the pet is not found, the window opens without a figure, and chest, words and prize
        // are shown all the same.
        if (Pets.Find(reward.petId) is { } pet)
        {
            var figure = PetFigure.Build(item, -170, -40, 230);
            figure.Show(pet);
            figure.Stroke();
        }

        // The first part tells what has happened, the second what comes.
        var parts = reward.content.Split('@');
        if (parts.Length > 1)
        {
            item.Child("Words").At(0, 276, 1100, 60).Write(parts[0], Styles.Golden.Sized(38));
            item.Child("Later").At(0, -214, 1000, 34).Write(parts[1], Styles.Text.Sized(20));
        }

        item.Child("Prize").At(0, 206, 800, 70).Write($"🪙 {reward.treasure.chip:N0}", Styles.Title.Sized(54));
        var close = item.Button("quest.great", Tone.Green, 0, -284, 240, 64, 24);
        close.Key = Key.Escape;
        close.OnClick.To(() =>
        {
            // The coins start from the chest, which is part of the window, so they have to be sent
            // off before the window is destroyed.
            places.Coins.Fly(chest.Owner, reward.treasure.chip);
            item.Destroy();
        });
    }
}
