/*
 * Shows all pets in pages of twelve beside a stage with the chosen one. The view's open event
 * makes PetSystemStepAlbum ask for the list; the reply becomes a PetAlbum and reaches Init through
 * _PassDataToLayOut. Init keeps the album, settles who is chosen and fills the first page. From
 * then on the arrows go through UpdatePage and a click on a slot through GetSelected, both without
 * asking the server. The page number, the number of pages and the chosen pet are shared by these
 * steps, and the number of pages must be set before a page is filled, because the page label reads
 * it.
 */
using Zelk.Sheets;

public sealed class PetAlbum
{
    public List<AlbumPetData> petList = [];
}

/// <summary>One of all pets that there are.</summary>
public sealed class AlbumPetData
{
    public string type = "",
        id = "",
        name = "",
        no = "";
    public int level;

    /// <summary>How many the player has.</summary>
    public int count;

    public bool isNew;
}

public class PetAlbumEvent : SceneEvent<PetAlbum>;

public sealed class PetSystemStepAlbum : PetAsk
{
    public readonly PetAlbumEvent _PassDataToLayOut = new();

    /// <summary>
    /// Made at the first use and kept, so later calls send through the same Ask.
    /// </summary>
    Ask List => field ??= Get("album/petList");

    public void CallApi() => List.Send(null, AnalyzeApiData);

    public void AnalyzeApiData(Dictionary<string, object?> reply)
    {
        // Without a "typeList" nothing is raised: the pages stay as they are, OnDone isn't raised
        // and the light isn't put out. An empty list does go through.
        if (!reply.ContainsKey("typeList"))
            return;
        _PassDataToLayOut.Raise(
            new()
            {
                petList =
                [
                    .. reply
                        .Maps("typeList")
                        .Select(static pet => new AlbumPetData
                        {
                            type = pet.Text("type"),
                            id = pet.Text("id"),
                            name = pet.Text("name"),
                            no = pet.Text("petNo"),
                            level = pet.Int("level"),
                            count = pet.Int("count"),
                            isNew = pet.Flag("isNew"),
                        }),
                ],
            }
        );
    }
}

/// <summary>All pets, page by page, and the chosen one as it lives.</summary>
public sealed class PetSystemAlbumUI : LayoutView
{
    const int Columns = 4;

    /// <summary>
    /// Pets on a page. It must not exceed the number of slots: PickUpItems skips by this number but
    /// takes no more than there are slots, so 15 with 12 slots would leave three pets of a full
    /// page unseen.
    /// </summary>
    public int fixedCount = 12;

    PetAlbum _petAlbum = new();
    PetSystemBagData _itemList = new();
    /// <summary>
    /// Null while nobody is chosen. It outlives a turn of the page, so the stage can show a pet
    /// that is not among the slots.
    /// </summary>
    PetSystemItemData? _chosenOne;
    /// <summary>
    /// _curPage counts from 0, while _maxPage is the number of pages and 0 for an empty album.
    /// </summary>
    int _curPage,
        _maxPage;

    /// <summary>Whether there is a page after this one, and one before it.</summary>
    public readonly BoolEvent _PageIncEvent = new(),
        _PageDecEvent = new();

    /// <summary>With the number of the page, and with that of all pages.</summary>
    public readonly IntEvent _SetCurPageEvent = new(),
        _SetMaxPageEvent = new();

    /// <summary>Nobody is chosen.</summary>
    public readonly SceneEvent _MainPetUIDarken = new();

    /// <summary>The places of a page.</summary>
    public required PetSystemItemCtrl[] EachItem { get; init; }

    public required PetFigure MainPet { get; init; }

    /// <summary>Stands there while nobody is chosen.</summary>
    public required SceneObject Nobody { get; init; }

    public required Label Name { get; init; }

    public required Label Count { get; init; }

    public static void Build(SceneObject page, PetRooms rooms)
    {
        page.Link("pets.way.album");
        var list = page.Add(new PetSystemStepAlbum { _RpcRequester = rooms.Places.Managers.Requester });
        var stage = page.Child("Stage").At(-325, -82, 440, 456);
        stage.Draw(HuntLook.Garden);
        var figure = PetFigure.Build(stage, 0, -54, 236);
        var nobody = stage.Child("Nobody").Fill();
        nobody.Emoji("🥚", 0, -66, 150, shadow: true);
        var name = stage.Child("Name").At(0, 184, 400, 54).Write("", Styles.Title.Sized(40));
        var count = stage.Child("Count").At(0, -202, 300, 32);
        count.Draw(Look.Pill);
        var group = page.Child("Places").Add(new ToggleGroup());
        var ui = page.Add(
            new PetSystemAlbumUI
            {
                EachItem = [.. Enumerable.Range(0, 12).Select(place => Slot(page, place, group))],
                MainPet = figure,
                Nobody = nobody,
                Name = name,
                Count = count.Child("Text").Fill(14, 0, 14, 0).Write("", Styles.Text.Sized(17)),
            }
        );
        // Until it is known who lives here, nobody is seen.
        ui.CloseItems();
        figure.Owner.Active = nobody.Active = false;
        var number = page.Child("Page").At(234, -292, 150, 34).Write("", Styles.Text.Sized(19).Colored(Palette.PaleGold));
        var (less, more) = (page.Arrow(toLeft: true, 124, -292, 46), page.Arrow(toLeft: false, 344, -292, 46));
        // _maxPage is read when the page number arrives, so Init sets it first. An empty album has
        // 0 pages but is shown as page 1 of 1.
        number.Follow(ui._SetCurPageEvent, current => Wording.Format("pets.page", current, Math.Max(1, ui._maxPage)));
        ui._PageIncEvent.To(more, static (m, isThere) => m.Usable = isThere);
        ui._PageDecEvent.To(less, static (l, isThere) => l.Usable = isThere);
        ui._MainPetUIDarken.To(ui, static u =>
        {
            (u.MainPet.Owner.Active, u.Nobody.Active) = (false, true);
            (u.Name.Text, u.Count.Text) = ("", Wording.Of("pets.unknown"));
        });
        foreach (var slot in ui.EachItem)
            slot._OnPassDataEvent.To(ui, static (u, pet) => u.GetSelected(pet));
        less.OnClick.To(ui, static u => u.UpdatePage("-"));
        more.OnClick.To(ui, static u => u.UpdatePage("+"));
        list._PassDataToLayOut.To(ui, static (u, album) => u.Init(album));
        list._PassDataToLayOut.To(rooms.OnDone, static (done, _) => done.Raise());
        list._PassDataToLayOut.To(rooms.Places.Lights, static (l, _) => l.closeLight("petAlbum"));
        ui._OnOpenLayoutEvent.To(list, static l => l.CallApi());
    }

    /// <summary>Who has not chosen yet sees the first pet that he has.</summary>
    public void Init(PetAlbum data)
    {
        _petAlbum = data;
        // Rounds up: 24 pets give 35 / 12 = 2 pages, 25 give 36 / 12 = 3, and none give 11 / 12 =
        // 0.
        _SetMaxPageEvent.Raise(_maxPage = (data.petList.Count + fixedCount - 1) / fixedCount);
        // Whoever was chosen stays so if the new list still has him with a count above 0.
        // Otherwise the first owned pet follows, and null if there is none.
        var chosen = data.petList.Find(pet => pet.count > 0 && pet.no == _chosenOne?.no) ?? data.petList.Find(static pet => pet.count > 0);
        // Made anew from the reply even for the same pet, so that count and level are up to date.
        _chosenOne = chosen is null ? null : Show(chosen);
        PickUpItems(_curPage = 0);
    }

    /// <summary>The next time it begins anew.</summary>
    public override void LayoutClose()
    {
        _chosenOne = null;
        base.LayoutClose();
    }

    public void PickUpItems(int cur)
    {
        _itemList = new()
        {
            petSystemItemDatas = [.. _petAlbum.petList.Skip(cur * fixedCount).Take(Math.Min(fixedCount, EachItem.Length)).Select(Show)],
        };
        // All slots are closed before the new ones are filled, or the last page would keep pets of
        // the page before: with 25 pets it fills one slot and leaves eleven closed.
        CloseItems();
        _SetCurPageEvent.Raise(cur + 1);
        SetItems();
        SetMethodStatus(cur);
    }

    public void CloseItems()
    {
        foreach (var slot in EachItem)
            slot.CloseItem();
    }

    public void SetItems()
    {
        // Zip ends with the shorter side, so a page that isn't full needs no check.
        foreach (var (slot, pet) in EachItem.Zip(_itemList.petSystemItemDatas))
        {
            slot.AlbumDisplay(pet);
            // Compared by number, since Show makes new objects for each page. It is set quietly so
            // that filling a page isn't taken for a choice of the player.
            slot.Toggle.SetQuietly(pet.no == _chosenOne?.no);
        }

        SetMainSelectedPet();
    }

    /// <summary>When nothing is chosen any more, the last one stays in sight.</summary>
    public void GetSelected(PetSystemItemData? data)
    {
        if (data is null)
            return;
        _chosenOne = data;
        SetMainSelectedPet();
    }

    public void SetMainSelectedPet()
    {
        if (_chosenOne is null)
        {
            _MainPetUIDarken.Raise();
            return;
        }

        // Other servers may have some that can't be painted.
        var pet = Pets.Find(_chosenOne.id);
        (MainPet.Owner.Active, Nobody.Active) = (pet is not null, false);
        (Name.Text, Count.Text) = (_chosenOne.name, $"№ {_chosenOne.no}  ·  {Wording.Format("pets.count", _chosenOne.count)}");
        // The same pet isn't shown again, so turning a page leaves the figure as it is.
        if (pet is not null && MainPet.Pet != pet)
            MainPet.Show(pet);
    }

    /// <summary>There is no way past either end.</summary>
    public void SetMethodStatus(int cur)
    {
        // With three pages, page 0 has just a next one and page 2 just one before. With none, 1 <
        // 0 and 0 > 0 are both false, so both arrows are off.
        _PageIncEvent.Raise(cur + 1 < _maxPage);
        _PageDecEvent.Raise(cur > 0);
    }

    public void UpdatePage(string method)
    {
        _curPage += method switch
        {
            "+" => 1,
            "-" => -1,
            _ => 0,
        };
        // Math.Clamp throws if the upper bound lies below the lower, which an empty album would
        // cause with 0 - 1; Math.Max keeps it at 0.
        PickUpItems(_curPage = Math.Clamp(_curPage, 0, Math.Max(0, _maxPage - 1)));
    }

    /// <summary>
    /// Draws nothing: it copies a pet of the album into the form that the slots take and puts it in
    /// the group "pet".
    /// </summary>
    static PetSystemItemData Show(AlbumPetData pet) =>
        new()
        {
            type = pet.type,
            id = pet.id,
            name = pet.name,
            no = pet.no,
            level = pet.level,
            count = pet.count,
            isNew = pet.isNew,
            group = "pet",
        };

    static PetSystemItemCtrl Slot(SceneObject page, int place, ToggleGroup group)
    {
        var item = page.Child("Slot");
        var slot = PetSystemItemCtrl.Build(item);
        // Fills row by row with whole-number division: place 6 is column 2 of row 1, so it stands
        // at -10 + 326 = 316 and 84 - 137 = -53.
        item.At(-10 + place % Columns * 163, 84 - place / Columns * 137, PetSystemItemCtrl.Size.X + 34, PetSystemItemCtrl.Size.Y);
        slot._toggleGroup = group;
        return slot;
    }
}
