/// <summary>One country with the groups that hunt there.</summary>
public sealed class PetSystemTreasureHuntElement : ListView
{
    /// <summary>
    /// Starts as an empty hunt so that it is never null; the title handler reads the level from
    /// here, not from the event that it follows.
    /// </summary>
    SingleTreasureHunt _hunt = new();

    public required Views<PetSystemTreasureHuntGroup> Groups { get; init; }

    /// <summary>Where the groups stand, each with its seats above its chest.</summary>
    public SceneObject rect => Groups.Content;

    /// <summary>
    /// The same object as rect, because each group carries its own chest below its seats.
    /// </summary>
    public SceneObject rectChest => Groups.Content;

    public readonly SpriteEvent _OnMainImgEvent = new();
    public readonly StringEvent _OnTitleEvent = new();

    /// <summary>Another hunt is about to be shown.</summary>
    public readonly SceneEvent _OnInitEvent = new();

    /// <summary>Pets are on their way there, or none are.</summary>
    public readonly SceneEvent _OnPetRunsEvent = new(),
        _OnNoPetRunsEvent = new();

    /// <summary>
    /// Creates the parts of one hunt and ties them to its events; nothing is told of a hunt until
    /// Init. The two callbacks go down to every group: send is for a seat that is pressed, open for
    /// a chest that is opened.
    /// </summary>
    public static PetSystemTreasureHuntElement Build(SceneObject item, Action<ChestHuntApiNeeded> send, Action<ChestHuntApiNeeded> open)
    {
        item.Size = new Vector2(350, 456);
        item.Draw(Look.Well);
        // An empty name is none of the known countries, so the meadow stands here until Init
        // raises the picture of the hunt.
        var country = item.Child("Country").At(0, 82).Draw(HuntLook.Country(""));
        var name = item.Child("Name").At(0, 202, 290, 34);
        name.Draw(Look.Pill);
        var steps = item.Child("Steps").At(150, 170).Draw(HuntLook.Steps).Owner;
        var hunt = item.Add(
            new PetSystemTreasureHuntElement
            {
                Groups = item.Down(0, -75, 346, PetSystemTreasureHuntGroup.High, 6, (group, _) =>
                    PetSystemTreasureHuntGroup.Build(group, send, open)
                ),
            }
        );
        country.Follow(hunt._OnMainImgEvent);
        // Both events hide the paw mark. Init raises _OnInitEvent first and one of the two others
        // afterwards, so a view that is used again does not keep the mark of its last hunt.
        foreach (var still in (SceneEvent[])[hunt._OnInitEvent, hunt._OnNoPetRunsEvent])
            still.To(steps, static s => s.Active = false);
        hunt._OnPetRunsEvent.To(steps, static s => s.Active = true);
        // The title is followed by one star for each level, so level 3 gives three stars. Math.Max
        // is needed because new string throws on a negative count.
        name.Child("Text")
            .Fill(12, 0, 12, 0)
            .Write("", Styles.Golden.Sized(21))
            .Follow(hunt._OnTitleEvent, title => $"{title} {new string('⭐', Math.Max(0, hunt._hunt.apiNeeded.level))}");
        return hunt;
    }

    /// <summary>
    /// Fills the view from one hunt and may be called again with another. The events go out in a
    /// fixed order: clear, picture, title, paw mark, then the groups.
    /// </summary>
    public void Init(SingleTreasureHunt hunt)
    {
        // Stored before any event is raised, since the title handler takes its number of stars
        // from this field.
        _hunt = hunt;
        _OnInitEvent.Raise();
        _OnMainImgEvent.Raise(HuntLook.Country(hunt.pic));
        _OnTitleEvent.Raise(hunt.title);
        (hunt.running ? _OnPetRunsEvent : _OnNoPetRunsEvent).Raise();
        // Index pairs each group with its position from zero, so the first of two reads "1 / 2". A
        // hunt with a single group gets an empty text, as there is nothing to tell apart.
        Groups.Show([.. hunt.huntGroup.Index()], (view, group) =>
            view.Init(group.Item, hunt.huntGroup.Count > 1 ? $"{group.Index + 1} / {hunt.huntGroup.Count}" : "")
        );
    }

    public void DespawnAllHunters()
    {
        foreach (var group in Groups.InSight)
            group.DespawnAllHunters();
    }

    public void DespawnAllTreasure()
    {
        foreach (var group in Groups.InSight)
            group.Chest.Despawn();
    }
}

/// <summary>Pets that go together, and the chest that they fill.</summary>
public sealed class PetSystemTreasureHuntGroup : Component
{
    public const float High = 292;

    /// <summary>
    /// Room for the seats and the distance between their middles. 340 / 108 is about 3.1, so up to
    /// three seats fit at full size.
    /// </summary>
    const float Wide = 340,
        Step = 108;

    /// <summary>
    /// Grows to the largest number of pets shown so far and is never shortened. Seats that are not
    /// needed now are despawned and used again by a later Init.
    /// </summary>
    readonly List<PetSystemTreasureHuntElementHunter> _huntersScriptList = [];

    public required Action<ChestHuntApiNeeded> Send { get; init; }

    public required PetSystemTreasureHuntElementChest Chest { get; init; }

    /// <summary>Which of several groups it is.</summary>
    public required Label Place { get; init; }

    public static PetSystemTreasureHuntGroup Build(SceneObject item, Action<ChestHuntApiNeeded> send, Action<ChestHuntApiNeeded> open)
    {
        item.Size = new Vector2(Wide, High);
        var group = item.Add(
            new PetSystemTreasureHuntGroup
            {
                Send = send,
                Chest = PetSystemTreasureHuntElementChest.Build(item),
                Place = item.Child("Place").At(132, 134, 70, 20).Write("", Styles.Small),
            }
        );
        // The chest raises this with the data of the treasure that it shows, so open receives what
        // belongs to the current chest even after the group was filled anew.
        group.Chest._CallApiDataEvent.To(open);
        return group;
    }

    /// <summary>Where more go than there is room for, they go closer together.</summary>
    public void Init(HuntGroup group, string place)
    {
        Place.Text = place;
        // With a full or an opened chest the pets have finished: free seats are no longer offered,
        // and the figures stand still.
        var isOver = group.treasure.type is Treasure.Done or Treasure.Available;
        var count = group.petList.Count;
        // Both constants are floats, so nothing is cut off here. Three pets keep size 1, while
        // four get 340 / 108 / 4, about 0.79.
        var size = Math.Min(1, Wide / Step / Math.Max(1, count));
        // Only the seats that are missing are built. Each is tied to Send here, once, because it
        // stays in the list; doing so for every Init would send one press several times.
        while (_huntersScriptList.Count < count)
        {
            var hunter = PetSystemTreasureHuntElementHunter.Build(Owner);
            hunter._CallApiDataEvent.To(Send);
            _huntersScriptList.Add(hunter);
        }

        foreach (var (seat, hunter) in _huntersScriptList.Index())
        {
            // The first test must stay first: it keeps petList[seat] within its range when the
            // list of seats is longer than the group.
            if (seat >= count || (isOver && group.petList[seat].petId.Length == 0))
            {
                hunter.Despawn();
                continue;
            }

            hunter.Owner.Active = true;
            // Spreads the seats evenly about the middle. Three pets stand at -108, 0 and 108;
            // four, at the smaller size, stand 85 apart at -127.5, -42.5, 42.5 and 127.5.
            hunter.Owner.AnchoredPosition = new Vector2((seat - (count - 1) / 2f) * Step * size, 81);
            hunter.Owner.LocalScale = new Vector3(size, size, 1);
            hunter.Init(group.petList[seat], isWalking: !isOver);
        }

        Chest.Owner.Active = true;
        Chest.Init(group.treasure);
    }

    public void DespawnAllHunters()
    {
        foreach (var hunter in _huntersScriptList)
            hunter.Despawn();
    }
}

/// <summary>A hunter on its way, or the place for one.</summary>
public sealed class PetSystemTreasureHuntElementHunter : ListView
{
    /// <summary>
    /// One loop of 0.9 seconds holds two hops of 0.45 seconds, one after the other, while the swing
    /// runs beneath them. A change of the length needs a change of both hops.
    /// </summary>
    static readonly Controller Walking = new Controller()
        .State("Rest")
        .State(
            "Walk",
            new Clip(0.9f, loops: true)
                .Move(Motions.Swing(4))
                .Move(Motions.Slide(0, 0, 0, 7, Eases.Hump), length: 0.45f)
                .Move(Motions.Slide(0, 0, 0, 7, Eases.Hump), 0.45f, 0.45f)
        );

    /// <summary>
    /// What the seat hands on when it is pressed. It is replaced by each Init, so the button needs
    /// no new handler.
    /// </summary>
    ChestHuntApiNeeded _apiNeeded = new();
    string _petId = "";

    public required StateMachine Steps { get; init; }

    /// <summary>Another seat is about to be shown; it is free.</summary>
    public readonly SceneEvent _OnInitEvent = new(),
        _OnAddPetBtnEvent = new();

    /// <summary>Who goes, with its portrait and with its name.</summary>
    public readonly SpriteEvent _OnPetImgEvent = new();

    public readonly StringEvent _OnPetNameEvent = new();
    public readonly ChestHuntApiNeededEvent _CallApiDataEvent = new();

    public static PetSystemTreasureHuntElementHunter Build(SceneObject parent)
    {
        var item = parent.Child("Hunter").At(0, 0, 104, 130);
        var ground = item.Child("Way").At(0, 0, 104, 130);
        // The state machine sits on the ground, which carries only the pet. The name and the
        // button for a free seat are outside it and do not move with the walk.
        var steps = ground.Add(new StateMachine { Controller = Walking });
        var add = item.Child("Add").Fill();
        add.Child("Seat").At(0, 6).Draw(HuntLook.FreeSeat);
        add.Child("Word").At(0, -50, 96, 22).Write("", Styles.Text.Sized(14) with { Outline = 2 }).Speak("hunt.send");
        var pet = PetFigure.Build(ground, 0, 4, 82);
        var hunter = item.Add(new PetSystemTreasureHuntElementHunter { Steps = steps });
        var name = item.Child("Name").At(0, -50, 106, 22).Write("", Styles.Text.Sized(15) with { Outline = 2 });
        name.Follow(hunter._OnPetNameEvent);
        // Takes away the plus and the last name, so that a seat that is used again shows nothing
        // of the one before.
        hunter._OnInitEvent.To(() => (add.Active, name.Text) = (false, ""));
        hunter._OnAddPetBtnEvent.To(() => (add.Active, pet.Owner.Active) = (true, false));
        // The sprite that comes with the event is ignored; the figure is chosen by _petId, which
        // therefore has to be set before the event is raised.
        hunter._OnPetImgEvent.To(pet, (p, _) => p.Show(hunter._petId));
        add.Add(new Button()).OnClick.To(hunter, static h => h.PassHunterListAPIData());
        return hunter;
    }

    /// <summary>
    /// An empty petId means a free seat: the plus is shown and the method ends there, without
    /// portrait, name or walk. The fields are set before the first event because the handlers read
    /// them.
    /// </summary>
    public void Init(Hunter hunter, bool isWalking)
    {
        (_apiNeeded, _petId) = (hunter.apiNeeded, hunter.petId);
        _OnInitEvent.Raise();
        if (hunter.petId.Length == 0)
        {
            _OnAddPetBtnEvent.Raise();
            return;
        }

        _OnPetImgEvent.Raise(PetLook.PortraitOf(hunter.petId));
        _OnPetNameEvent.Raise(hunter.name);
        Steps.Play(isWalking ? "Walk" : "Rest");
    }

    /// <summary>
    /// Goes through the group's Send to the action that was given to Build, which on the hunt page
    /// is the call for the list of pets.
    /// </summary>
    public void PassHunterListAPIData() => _CallApiDataEvent.Raise(_apiNeeded);
}
