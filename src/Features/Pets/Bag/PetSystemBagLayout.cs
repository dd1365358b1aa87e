/*
 * Builds the bag page, lists the player's things of one group and shows the chosen one on a stage,
 * with buttons for what can be done with it. Build makes the parts and joins them by events.
 * Showing the page or picking a group makes PetSystemBodyIntermediary send its wish,
 * PetSystemBagProxy asks the server, PetSystemSortManager filters and orders the reply, and
 * ShowSpecifyPage hands it to the content. The content tells of a selection, and
 * CheckBreakDownButton sets the stage for it. The selection is kept in _chosen, which the
 * break-down dialog gets at the click.
 */
using Zelk.Sheets;

/// <summary>Everything that the player has, and what can be done with the chosen thing.</summary>
public sealed class PetSystemBagLayout : Component
{
    /// <summary>
    /// The index is the place of the tab in Build, so the order must match the words there: 0 is
    /// bag.pets, 1 is bag.eggs, 2 is bag.nests. The strings themselves go to the server as the
    /// group.
    /// </summary>
    static readonly string[] Groups = ["pet", "egg", "disk"];

    readonly RoutineSlot _run;

    /// <summary>
    /// Set only by CheckBreakDownButton, and null while nothing is chosen.
    /// </summary>
    PetSystemItemData? _chosen;

    public PetSystemBagLayout() => _run = new RoutineSlot(this);

    public required PetSystemBagContent Content { get; init; }

    public required PetFigure Figure { get; init; }

    public required PetSystemSpriteCtrl Picture { get; init; }

    public required Label Name { get; init; }

    /// <summary>Turns it into mana, takes it to the nests, sends it on a hunt.</summary>
    public required Button BreakDown { get; init; }

    public required Button Hatch { get; init; }

    public required Button Hunt { get; init; }

    /// <summary>Lets the chosen one run about.</summary>
    public required Button PetRun { get; init; }

    public readonly SceneEvent _OnShowUIEvent = new(),
        _OnCloseUIEvent = new();

    /// <summary>With all that is to be seen.</summary>
    public readonly PetSystemBagDataEvent _OnBagBodyDataEvent = new();

    /// <summary>Whether the chosen thing can become mana, go on a hunt, and run about.</summary>
    public readonly BoolEvent _OnBreakDownEvent = new(),
        _OnTreasureHuntEvent = new(),
        _OnPetRunEvent = new();

    /// <summary>Until when the chosen thing lasts; empty where it always does.</summary>
    public readonly StringEvent _OnExpiredDateEvent = new();

    /// <summary>Whether that day is over.</summary>
    public readonly BoolEvent _OnExpiredUIStatusEvent = new();

    /// <summary>An egg of the best waits among the machines.</summary>
    public readonly BoolEvent _OnSpecEvent = new();

    public static void Build(SceneObject page, PetRooms rooms)
    {
        page.Link("pets.way.bag");
        var bag = page.Add(new PetSystemBagProxy { _RpcRequester = rooms.Places.Managers.Requester });
        var sort = page.Add(new PetSystemSortManager());
        var content = PetSystemBagContent.Build(page, -164, -106, 780, 408, "bag.none");
        var stage = page.Child("Stage").At(398, -82, 318, 456);
        stage.Draw(Look.Well);
        stage.Glow("Light", 310, 280, Palette.Of(0x4A3A9A), 0, 78);
        // Hatch and Hunt stand on the same spot. CheckBreakDownButton offers Hunt for the group
        // pet and Hatch for other groups, so they don't cover each other.
        var layout = page.Add(
            new PetSystemBagLayout
            {
                Content = content,
                Figure = PetFigure.Build(stage, -8, 60, 160),
                Picture = stage.Thing(0, 70, 190),
                Name = stage.Child("Name").At(0, 196, 310, 40).Write("", Styles.Golden.Sized(28)),
                BreakDown = stage.Button("", Tone.Violet, 0, -190, 280, 54, 19),
                Hatch = stage.Button("bag.hatch", Tone.Green, 0, -126, 280, 54, 19),
                Hunt = stage.Button("bag.hunt", Tone.Green, 0, -126, 280, 54, 19),
                PetRun = stage.IconButton("🐾", 128, 150, 30),
            }
        );
        // Both handlers below share until: the first keeps the day, the second puts it into the
        // text for a thing that is over. So the date must be raised before the status, or the text
        // names the day of the former choice.
        var (date, until) = (stage.Child("Date").At(0, -66, 306, 48).Write("", Styles.Reading.Sized(15).Colored(Palette.PaleGold)), "");
        layout._OnExpiredDateEvent.To(date, (d, day) =>
        {
            until = day;
            d.Text = day.Length > 0 ? Wording.Format("bag.until", day) : "";
        });
        layout._OnExpiredUIStatusEvent.To(date, (d, isOver) =>
        {
            if (isOver)
                d.Text = Wording.Format("bag.cold", until);
        });
        var special = stage.IconButton("🌟", -128, 150, 34);
        special.OnClick.To(() => rooms.Enter("lottery"));
        layout._OnSpecEvent.To(special.Owner, static (s, waits) => s.Active = waits);
        // The star stays hidden until a reply says that something special waits.
        layout.CheckSpec(false);
        layout.PetRun.OnClick.To(layout, static l => l.RunAbout());
        layout.Hatch.OnClick.To(() => rooms.Enter("culture"));
        layout.Hunt.OnClick.To(() => rooms.Enter("treasureHunt"));
        // The dialog is built at the first click and kept for later ones. _chosen isn't null at
        // the click, since CheckBreakDownButton hides this button whenever it sets null.
        PetSystemBagBreakDownLayout? dialog = null;
        layout.BreakDown.OnClick.To(layout, l =>
            (dialog ??= PetSystemBagBreakDownLayout.Build(rooms.Places.Scene, bag)).ShowUI(l._chosen!)
        );

        var body = page.Add(new PetSystemBodyIntermediary());
        layout._OnShowUIEvent.To(bag, static b => b.Initialize());
        bag._OnInitialize.To(body, static b => b.SendBagBodyData());
        body._OnBagBodyDataEvent.To(bag, static (b, wish) => b.CallApiPetSystemBag(wish));
        // The group starts out empty, so it is set before the page asks for the first time; it has
        // to belong to the first tab.
        body.SetType(Groups[0]);
        // Eggs grow cold at midnight.
        NewDay.Watch(page, body.SendBagBodyData);
        Choices(page, -545, 132, ["bag.pets", "bag.eggs", "bag.nests"], place =>
        {
            // Things of another kind go before it is known what there is of this one.
            sort.CleanData();
            content.Despawn();
            layout.CheckBreakDownButton(null);
            layout.CheckPetRunButton(null);
            layout.Name.Owner.Active = false;
            body.SetType(Groups[place]);
            body.SendBagBodyData();
        });
        // Place 0 is everything and place n is Pets.Elements[n - 1], so the icons must follow the
        // order of that table. The things are already here, so the server isn't asked again.
        Choices(page, -545 + 345, 132, ["✨", "🔵", "🔴", "🟢"], place =>
        {
            sort.Filter = place == 0 ? PetSystemSortManager.All : Pets.Elements[place - 1];
            sort.FilterAndSortBagData();
        });
        // Goes 0, 1, 2 and back to 0, as (2 + 1) % 3 is 0. The 3 must match the number of orders
        // in PetSystemSortManager, and the starting 0 its first order.
        var order = 0;
        var orders = page.Button("", Tone.Indigo, 150, 132, 150, 38, 16);
        orders.TextOf().Text = Wording.Of($"bag.{sort.Sort}");
        orders.OnClick.To(() =>
        {
            sort.SetSortType(order = (order + 1) % 3);
            orders.TextOf().Text = Wording.Of($"bag.{sort.Sort}");
            sort.FilterAndSortBagData();
        });

        // The whole reply is kept, so that another filter or order can be made from it later. The
        // layout gets its list from sort and not from bag, and so sees only what passed the
        // filter.
        bag._OnPetSystemBagDataEvent.To(sort, static (s, things) =>
        {
            s.PetSystemBagData = things;
            s.FilterAndSortBagData();
        });
        // Taken from bag itself, since the data that sort passes on doesn't carry displaySpecial
        // over.
        bag._OnPetSystemBagDataEvent.To(layout, static (l, things) => l.CheckSpec(things.displaySpecial));
        bag._OnBreakManaCountEvent.To(static mana => WindowManager.Instance.Prompt(Wording.Format("bag.got", mana)));
        sort._OnPetSystemBagDataEvent.To(layout, static (l, things) => l.ShowSpecifyPage(things));
        foreach (
            var (told, button) in ((BoolEvent, Button)[])
                [
                    (layout._OnBreakDownEvent, layout.BreakDown),
                    (layout._OnTreasureHuntEvent, layout.Hunt),
                    (layout._OnPetRunEvent, layout.PetRun),
                ]
        )
            told.To(button.Owner, static (b, isOffered) => b.Active = isOffered);
        layout._OnBagBodyDataEvent.To(content, static (c, things) => c.Initialize(things));
        content._OnPassSelectItemEvent.To(layout, static (l, thing) => l.CheckBreakDownButton(thing));
        content._OnPassSelectItemEvent.To(layout, static (l, thing) => l.CheckPetRunButton(thing));
        // Nothing is chosen yet, so the stage starts with neither figure nor picture, and with its
        // buttons hidden.
        layout.CheckBreakDownButton(null);
        layout.CheckPetRunButton(null);
    }

    public void ShowUI() => _OnShowUIEvent.Raise();

    public void CloseUI() => _OnCloseUIEvent.Raise();

    protected override void Shown() => ShowUI();

    protected override void Hidden() => CloseUI();

    /// <summary>Something is always chosen, where there is anything.</summary>
    public void ShowSpecifyPage(PetSystemBagData things)
    {
        // The date of the former choice is wiped before the content fills, because choosing a
        // thing writes its own.
        _OnExpiredUIStatusEvent.Raise(false);
        _OnExpiredDateEvent.Raise("");
        _OnBagBodyDataEvent.Raise(things);
        Name.Owner.Active = things.petSystemItemDatas.Count > 0;
        // A choice that is still there after the content was filled is kept. Otherwise the first
        // thing is taken, which after sorting is the one with the highest level, latest date or
        // largest number.
        if (Content.ToggleGroup.Chosen is null && things.petSystemItemDatas.Count > 0)
            Content.Choose(things.petSystemItemDatas[0].id);
    }

    public void CheckSpec(bool show) => _OnSpecEvent.Raise(show);

    public void CheckPetRunButton(PetSystemItemData? item) => _OnPetRunEvent.Raise(item is not null);

    /// <summary>
    /// Sets up the whole stage for the chosen thing, not the one button alone; null empties it.
    /// </summary>
    public void CheckBreakDownButton(PetSystemItemData? item)
    {
        _chosen = item;
        // The id decides between the two views: one that Pets.Find knows gets the Figure, another
        // gets the Picture, and null gets neither.
        var pet = item is null ? null : Pets.Find(item.id);
        (Figure.Owner.Active, Picture.Owner.Active) = (pet is not null, item is not null && pet is null);
        if (pet is not null && Figure.Pet != pet)
            Figure.Show(pet);
        if (pet is null && item is not null)
            Picture.SetSprite(item.id);
        // A pet goes by its own name. Another thing goes by its type and one star for each level,
        // so level 3 ends in three stars.
        Name.Text =
            pet is not null ? Wording.Of(pet.Name)
            : item is null ? Wording.Of("bag.choose")
            : $"{PetThing.NameOf(item.type)} {new string('⭐', item.level)}";
        // What lasts has no date.
        _OnExpiredDateEvent.Raise(item is { expiredTimeStamp: > 0 } ? UTC.GetDate(item.expiredTimeStamp) : "");
        // Whatever isn't a pet is offered the nests as long as it hasn't expired; null fails the
        // pattern and hides the button.
        Hatch.Owner.Active = item is { group: not "pet", hasExpired: false };
        // The last one was let go of before.
        if (item is null)
        {
            _OnBreakDownEvent.Raise(false);
            _OnExpiredUIStatusEvent.Raise(false);
        }
        else if (item.canBreakDown)
        {
            // Comes after the date above, because the handler in Build puts the day it kept into
            // the text.
            _OnExpiredUIStatusEvent.Raise(item.hasExpired);
            BreakDown.TextOf().Text = $"{Wording.Of("bag.breakDown")}   🔮 {item.mana}";
            _OnBreakDownEvent.Raise(true);
        }

        _OnTreasureHuntEvent.Raise(item is { group: "pet" });
    }

    /// <summary>A pet is glad of it; an egg only rolls.</summary>
    void RunAbout()
    {
        // CheckBreakDownButton shows one of the two views for a chosen thing, and PetRun is
        // offered only while there is one, so what moves is the view that can be seen.
        var shown = Figure.Owner.Active ? Figure.Owner : Picture.Owner;
        if (Figure.Owner.Active)
            Figure.Stroke();
        _run.Replace(Motions.Shake(14).Over(shown, 0.8));
    }

    static void Choices(SceneObject page, float x, float y, string[] words, Action<int> chosen)
    {
        // Index pairs each tab with its place, and each click handler keeps its own place.
        foreach (var (place, tab) in page.Tabs(x, y, words).Index())
        {
            // The scale is set and not multiplied, so tabs with the same parent don't shrink it
            // again.
            tab.Owner.Parent!.LocalScale = new Vector3(0.86f, 0.86f, 1);
            tab.OnClick.To(() => chosen(place));
        }
    }
}
