/// <summary>The countries in which pets look for treasures.</summary>
public sealed class PetSystemTreasureHuntUI : LayoutView
{
    /// <summary>How often the chests are looked at while they fill.</summary>
    const double Pause = 30;

    /// <summary>
    /// Holds the loop that asks again while the page is in use. It needs this component as its
    /// owner, so the constructor makes it.
    /// </summary>
    readonly RoutineSlot _looking;

    /// <summary>
    /// The last reply, kept because the two page buttons take their addresses from it at the moment
    /// of the press.
    /// </summary>
    TrasureHuntListDataArray _mainData = new();

    public PetSystemTreasureHuntUI() => _looking = new RoutineSlot(this);

    public required Views<PetSystemTreasureHuntElement> Hunts { get; init; }

    /// <summary>Where they stand.</summary>
    public SceneObject rect => Hunts.Content;

    /// <summary>Pages to read, where the server has some.</summary>
    public required Button Rules { get; init; }

    public required Button Record { get; init; }

    /// <summary>With the address of the page that the player wants to read.</summary>
    public readonly StringEvent _OnRewardUrlEvent = new(),
        _OnRecordUrlEvent = new();

    /// <summary>For a page that has what there is to win in its own words. Here the server's page says it.</summary>
    public readonly StringEvent _OnRewardContentEvent = new();

    /// <summary>
    /// Joins the parts of the page, which know nothing of each other. A free seat leads through
    /// list and bag to the dialog, and from there to go; a chest leads to collect. The replies of
    /// go and collect end in step, which hands the hunts to all that show them.
    /// </summary>
    public static void Build(SceneObject page, PetRooms rooms)
    {
        page.Link("pets.way.treasureHunt");
        var (scene, requester) = (rooms.Places.Scene, rooms.Places.Managers.Requester);
        var step = page.Add(new PetSystemStepTreasureHunt { _RpcRequester = requester });
        var list = page.Add(new PetSystemTreasureHuntPetListAction());
        var go = page.Add(new PetSystemTreasureHuntPetGoAction { _RpcRequester = requester });
        var collect = page.Add(new PetSystemTreasureHuntChestCollectAction { _RpcRequester = requester });
        var ui = page.Add(
            new PetSystemTreasureHuntUI
            {
                Hunts = page.Across(0, -82, PetWindow.Wide - 70, 460, 16, (item, _) =>
                    PetSystemTreasureHuntElement.Build(item, list.CallApi, collect.CallApi)
                ),
                Rules = page.IconButton("📖", 532, 168, 30),
                Record = page.IconButton("🧾", 490, 168, 30),
            }
        );
        ui.Rules.OnClick.To(ui, static u => u.PassRewardStr());
        ui.Record.OnClick.To(ui, static u => u.PassRecordStr());
        ui._OnRewardUrlEvent.To(static address => PageReader.Open(address));
        ui._OnRecordUrlEvent.To(static address => PageReader.Open(address));
        // Brings the list and the two buttons into a defined state before the server has answered.
        ui.MainUIUpdate(new());
        var bag = page.Add(new PetSystemBagProxy { _RpcRequester = requester });
        Choice(scene, list, bag, go);
        // The seat has to reach go before a pet is sent, because CallApi is given only the pet.
        list._SelectedPlaceData.To(go, static (g, seat) => g.GetPositionData(seat));
        var body = page.Add(new PetSystemBodyIntermediary());
        body.SetType("pet");
        // Closes a circle: a level from list starts the bag, the bag gives the level to body and
        // then asks it for its data, and body sends a wish with which the bag calls the server.
        body._OnBagBodyDataEvent.To(bag, static (b, wish) => b.CallApiPetSystemBag(wish));
        list._OnPetPackbagEvent.To(bag, static (b, level) => b.Initialize(level));
        bag._OnLevelEvent.To(body, static (b, level) => b.SetLevel(level));
        bag._OnInitialize.To(body, static b => b.SendBagBodyData());
        go._UpdateMainUIEvent.To(step, static (s, reply) => s.AnalyzeApiData(reply));
        PetSystemTreasureHuntRewardUI? found = null;
        // The window is built with the first reward and used again for all later ones.
        collect._OnRewardWindowEvent.To(reward => (found ??= PetSystemTreasureHuntRewardUI.Build(rooms.Places)).SetUp(reward));
        collect._UpdateMainUIEvent.To(step, static (s, reply) => s.AnalyzeApiData(reply));
        step._PassDataToLayOut.To(ui, static (u, hunts) => u.MainUIUpdate(hunts));
        // Tells the seconds until the next chest is full. Minutes of 0, 45 and 90 give 45 * 60 =
        // 2700. Without a chest that still fills, DefaultIfEmpty supplies a 0, where Min would
        // throw on an empty sequence.
        step._PassDataToLayOut.To(rooms.OnNextTreasure, static (told, hunts) =>
            told.Raise(
                60
                    * hunts
                        .dataList.SelectMany(static hunt => hunt.huntGroup)
                        .Select(static group => group.treasure.minutesLeft)
                        .Where(static minutes => minutes > 0)
                        .DefaultIfEmpty()
                        .Min()
            )
        );
        // The light stays only while at least one group in any hunt has a chest that can be
        // opened.
        step._PassDataToLayOut.To(rooms.Places.Lights, static (l, hunts) =>
            l.CloseUnless(
                hunts.dataList.Exists(static hunt => hunt.huntGroup.Exists(static group => group.treasure.type == Treasure.Available)),
                "petTreasureHunter"
            )
        );
        // Asks at once, since the loop waits a whole pause before its first call.
        ui._OnOpenLayoutEvent.To(ui, u =>
        {
            step.CallApi();
            u._looking.Replace(Follow(step));
        });
    }

    /// <summary>
    /// Takes a whole reply: it is stored for the buttons, the hunts are shown, and a button appears
    /// only where there is an address to open.
    /// </summary>
    public void MainUIUpdate(TrasureHuntListDataArray data)
    {
        _mainData = data;
        SetRankList(data);
        (Rules.Owner.Active, Record.Owner.Active) = (data.rewardUrl.Length > 0, data.rewardRecord.Length > 0);
    }

    public void PassRewardStr() => _OnRewardUrlEvent.Raise(_mainData.rewardUrl);

    public void PassRecordStr() => _OnRecordUrlEvent.Raise(_mainData.rewardRecord);

    public void SetRankList(TrasureHuntListDataArray data) => Hunts.Show(data.dataList, static (view, hunt) => view.Init(hunt));

    public void DespawnAllRanks() => Hunts.Clear();

    /// <summary>
    /// Has no end of its own; it runs until the slot that holds it stops or replaces it.
    /// </summary>
    static IEnumerator<Wait> Follow(PetSystemStepTreasureHunt step)
    {
        while (true)
        {
            yield return Wait.RealSeconds(Pause);
            step.CallAgain();
        }
    }

    /// <summary>The pets at home that have as many stars as the hunt.</summary>
    static void Choice(
        SceneObject scene,
        PetSystemTreasureHuntPetListAction list,
        PetSystemBagProxy bag,
        PetSystemTreasureHuntPetGoAction go
    )
    {
        // Set inside the callback of the dialog but also needed by the handler for the bag, so it
        // is declared outside both.
        PetSystemBagContent content = null!;
        // Stays null until a pet has been selected, and the send button checks for that before it
        // calls.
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
                if (chosen is not null)
                    go.CallApi(chosen);
            });
        });
        // The dialog waits from the moment a seat is pressed; the pets come later, through the
        // handler below.
        list._OnPetPackbagEvent.To(dialog, static d => d.Await());
        bag._OnPetSystemBagDataEvent.To(pets =>
        {
            // Where the dialog does not accept the answer, the pets are dropped and the content
            // stays as it was.
            if (!dialog.OpenAnswer())
                return;
            content.Initialize(pets);
            // The first pet is chosen beforehand, so one press is enough. An empty list has no
            // first entry and must skip this.
            if (pets.petSystemItemDatas.Count > 0)
                content.Choose(pets.petSystemItemDatas[0].id);
        });
        go._ApiBackEvent.To(dialog, static d => d.Close());
    }
}
