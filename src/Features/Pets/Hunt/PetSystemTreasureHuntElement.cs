using Zelk.Sheets;

/// <summary>One country with its hunters and its chest.</summary>
sealed class PetSystemTreasureHuntElement : Component
{
    const int Seats = 3;

    public required PetSystemTreasureHuntElementHunter[] _huntersScriptList { get; init; }

    public required PetSystemTreasureHuntElementChest Chest { get; init; }

    public readonly SpriteEvent _OnMainImgEvent = new();
    public readonly StringEvent _OnTitleEvent = new();

    public static PetSystemTreasureHuntElement Build(SceneObject page, float x)
    {
        var item = page.Child("Hunt").At(x, -82, 350, 456);
        item.Draw(Look.Well);
        var country = item.Child("Country").At(0, 82).Draw(HuntLook.Country(""));
        var name = item.Child("Name").At(0, 202, 290, 34);
        name.Draw(Look.Pill);
        var places = item.Child("Hunters").Fill();
        var hunt = item.Add(
            new PetSystemTreasureHuntElement
            {
                _huntersScriptList = [.. Enumerable.Range(0, Seats).Select(_ => PetSystemTreasureHuntElementHunter.Build(places))],
                Chest = PetSystemTreasureHuntElementChest.Build(item),
            }
        );
        hunt._OnMainImgEvent.To(country, static (c, picture) => c.Sprite = picture);
        name.Child("Text").Fill(12, 0, 12, 0).Write("", Styles.Golden.Sized(21)).Follow(hunt._OnTitleEvent);
        return hunt;
    }

    /// <summary>A hunt has one group here, of three pets at most.</summary>
    public void Init(SingleTreasureHunt hunt)
    {
        _OnMainImgEvent.Raise(HuntLook.Country(hunt.pic));
        _OnTitleEvent.Raise($"{hunt.title} {new string('⭐', Math.Max(0, hunt.apiNeeded.level))}");
        var group = hunt.huntGroup.FirstOrDefault() ?? new();
        var isOver = group.treasure.type is Treasure.Done or Treasure.Available;
        var count = Math.Min(Seats, group.petList.Count);
        for (var i = 0; i < Seats; i++)
        {
            var hunter = _huntersScriptList[i];
            hunter.Owner.Active = i < count && (!isOver || group.petList[i].petId.Length > 0);
            if (!hunter.Owner.Active)
                continue;
            hunter.Owner.AnchoredPosition = new Vector2((i - (count - 1) / 2f) * 108, 6);
            hunter.Init(group.petList[i], isWalking: !isOver);
        }

        Chest.Init(group.treasure, group.MinutesLeft);
    }
}

/// <summary>A hunter on its way, or the place for one.</summary>
public sealed class PetSystemTreasureHuntElementHunter : Component
{
    static readonly Controller Walking = new Controller()
        .State("Rest")
        .State(
            "Walk",
            new Clip(0.9f, loops: true)
                .Move(Motions.Swing(4))
                .Move(Motions.Slide(0, 0, 0, 7, Eases.Hump), length: 0.45f)
                .Move(Motions.Slide(0, 0, 0, 7, Eases.Hump), 0.45f, 0.45f)
        );

    ChestHuntApiNeeded _apiNeeded = new();

    public required PetFigure Pet { get; init; }

    public required StateMachine Steps { get; init; }

    /// <summary>The place is free.</summary>
    public readonly BoolEvent _OnAddPetBtnEvent = new();

    public readonly StringEvent _OnPetNameEvent = new();
    public readonly ChestHuntApiNeededEvent _CallApiDataEvent = new();

    public static PetSystemTreasureHuntElementHunter Build(SceneObject parent)
    {
        var item = parent.Child("Hunter").At(0, 0, 104, 130);
        var ground = item.Child("Way").At(0, 0, 104, 130);
        var steps = ground.Add(new StateMachine { Controller = Walking });
        var add = item.Child("Add").Fill();
        add.Child("Seat").At(0, 6).Draw(HuntLook.FreeSeat);
        add.Child("Word").At(0, -50, 96, 22).Write("", Styles.Text.Sized(14) with { Outline = 2 }).Speak("hunt.send");
        var hunter = item.Add(new PetSystemTreasureHuntElementHunter { Pet = PetFigure.Build(ground, 0, 4, 82), Steps = steps });
        item.Child("Name").At(0, -50, 106, 22).Write("", Styles.Text.Sized(15) with { Outline = 2 }).Follow(hunter._OnPetNameEvent);
        hunter._OnAddPetBtnEvent.To(add, static (a, isFree) => a.Active = isFree);
        add.Add(new Button()).OnClick.To(hunter, static h => h.PassHunterListAPIData());
        return hunter;
    }

    public void Init(Hunter hunter, bool isWalking)
    {
        _apiNeeded = hunter.apiNeeded;
        var pet = Pets.Find(hunter.petId);
        Pet.Owner.Active = pet is not null;
        _OnAddPetBtnEvent.Raise(pet is null);
        _OnPetNameEvent.Raise(hunter.name);
        if (pet is null)
            return;
        if (Pet.Pet != pet)
            Pet.Show(pet);
        Steps.Play(isWalking ? "Walk" : "Rest");
    }

    public void PassHunterListAPIData() => _CallApiDataEvent.Raise(_apiNeeded);
}
