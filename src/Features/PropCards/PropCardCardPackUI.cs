/// <summary>Packs that wait to be opened.</summary>
public sealed class PropCardCardPackUI : LayoutView
{
    const string Template = "Sample_CardBagIcon";

    /// <summary>
    /// The items now on the row, in the order of the list last told. SetData despawns and refills
    /// them, and UpdateData and Mark look them up by cardPackId.
    /// </summary>
    readonly List<PropCardCardPackItem> _CardPackItemList = [];

    /// <summary>
    /// Null until a list with packs has come, and again after an empty one. SetData reads its id
    /// before letting go of it, so the player's choice outlives a new list.
    /// </summary>
    PropCardCardPackListData? _CurCardPackListData;

    public required Pool Icons { get; init; }

    public required SceneObject _Rect { get; init; }

    public required SceneObject Nothing { get; init; }

    public required Label About { get; init; }

    public required Button Open { get; init; }

    /// <summary>With the chosen pack, with one that the player sees for the first time, and with one that he opens.</summary>
    public readonly PropCardCardPackListDataEvent _OnCardPackClick = new(),
        _OnCleanLightClick = new(),
        _OnUseCardPack = new();

    /// <summary>With the title of the pack that is to be opened: is that meant?</summary>
    public readonly StringEvent _OnFrontUseCardPack = new();

    public readonly SceneEvent _OnNoCardPackEvent = new();

    public static PropCardCardPackUI Build(SceneObject page, SceneObject scene, RpcRequester requester)
    {
        // The pool's lambda captures the variable, not its value, so it can be written before the
        // view exists. It is read when an item is pressed, and by then page.Add has filled it.
        PropCardCardPackUI ui = null!;
        var row = page.Child("Packs").At(0, -10, 980, 300);
        row.Add(new RowLayout { Spacing = new(70, 0) });
        var nothing = page.Child("Nothing").At(0, -10, 640, 90);
        nothing.Write("", Styles.Reading.Colored(Palette.PaleGold)).Speak("card.noPacks");
        ui = page.Add(
            new PropCardCardPackUI
            {
                Icons = page.Child("Icons")
                    .Add(
                        new Pool
                        {
                            Template = Template,
                            Build = item => PropCardCardPackItem.Build(item)._OnClick.To(pack => ui.Press(pack)),
                        }
                    ),
                _Rect = row,
                Nothing = nothing,
                About = page.Child("About").At(0, -190, 800, 34).Write("", Styles.Text.Sized(18).Colored(Palette.PaleGold)),
                Open = page.Button("card.open", Tone.Gold, 0, -248, 280, 60, 23),
            }
        );
        // The "!" holds because the button is out of sight exactly while no pack is chosen: it
        // starts hidden, and SetData hides it for an empty list.
        ui.Open.OnClick.To(ui, static u => u.FrontUsedSetData(u._CurCardPackListData!));
        ui._OnFrontUseCardPack.To(ui, static (u, title) =>
        {
            // The packs may be told anew while he is asked: no other one is opened in its place.
            var asked = u._CurCardPackListData?.cardPackId;
            WindowManager.Instance.Confirm(Wording.Format("card.openIt", title), () =>
            {
                // Ids are compared, not objects, so the same pack still counts when a new list has
                // brought it as another object.
                if (u._CurCardPackListData?.cardPackId == asked)
                    u.UsedSetData();
            });
        });
        ui._OnCardPackClick.To(ui.About, static (about, pack) => about.Text = pack.description);
        ui._OnNoCardPackEvent.To(nothing, static n => n.Active = true);
        (nothing.Active, ui.Open.Owner.Active) = (false, false);
        var list = page.Add(new PropCardCardPackList { _RpcRequester = requester });
        var clean = page.Add(new PropCardCleanLight { _RpcRequester = requester });
        var use = page.Add(new PropCardCardPackUse { _RpcRequester = requester });
        list._OnCardPackListEvent.To(ui, static (u, packs) => u.SetData(packs));
        ui._OnCleanLightClick.To(clean, static (c, pack) => c.CallApi(pack));
        ui._OnUseCardPack.To(use, static (u, pack) => u.CallApi(pack));
        var reveal = PropCardCardPackUseUI.Build(scene);
        use._OnCardListEvent.To(reveal, static (found, cards) => found.SetView(cards));
        // Success waits until the player has left the revealed cards, so what follows from it does
        // not change the row behind them.
        reveal.OnSeen.To(use, static u => u.Success());
        use._OnCardPackListEvent.To(ui, static (u, packs) => u.SetData(packs));
        use._OnShowSuccess.To(ui, static (u, pack) => u.UpdateData(pack));
        // After an error, as after OnNothing, the list is asked for again. SetData then puts the
        // row right and keeps the chosen pack if its id is still there.
        use._OnError.To(list, static l => l.CallApi());
        use.OnNothing.To(list, static l => l.CallApi());
        ui._OnLayoutOpenEvent.To(list, static l => l.CallApi());
        return ui;
    }

    /// <summary>
    /// Builds the whole row anew and chooses a pack again. An empty list leaves no pack chosen and
    /// shows the words for it through _OnNoCardPackEvent.
    /// </summary>
    public void SetData(List<PropCardCardPackListData> list)
    {
        foreach (var item in _CardPackItemList)
            item.Despawn();
        _CardPackItemList.Clear();
        (Nothing.Active, Open.Owner.Active, About.Owner.Active) = (false, list.Count > 0, list.Count > 0);
        // Read before the field is emptied on the next line, else the earlier choice could not be
        // found again.
        var last = _CurCardPackListData?.cardPackId;
        _CurCardPackListData = null;
        if (list.Count == 0)
        {
            _OnNoCardPackEvent.Raise();
            return;
        }

        foreach (var pack in list)
        {
            var item = Icons.Spawn(_Rect).Get<PropCardCardPackItem>()!;
            // The item must have its pack before it joins the list, because lookups there read
            // CardPackData.cardPackId, which is null-based until SetView has run.
            item.SetView(pack);
            _CardPackItemList.Add(item);
        }

        // With "b" chosen, a list of a, b, c keeps "b"; a list of a, c falls back to "a". This
        // comes after the loop because Mark can only light an item that is already in
        // _CardPackItemList.
        SelectedSetData(list.Find(pack => pack.cardPackId == last) ?? list[0]);
    }

    /// <summary>The one that is chosen already is to be opened: it lies there like a button.</summary>
    void Press(PropCardCardPackListData pack)
    {
        if (pack.cardPackId == _CurCardPackListData?.cardPackId)
            FrontUsedSetData(pack);
        else
            SelectedSetData(pack);
    }

    /// <summary>
    /// Runs for a press and also for the pack that SetData chooses by itself, so a new pack raises
    /// _OnCleanLightClick in both cases.
    /// </summary>
    public void SelectedSetData(PropCardCardPackListData pack)
    {
        _CurCardPackListData = pack;
        if (pack.isNew)
            _OnCleanLightClick.Raise(pack);
        Mark(pack);
    }

    /// <summary>The pack has changed: fewer of it are left.</summary>
    public void UpdateData(PropCardCardPackListData pack)
    {
        // A pack that is not on the row is passed over, and the choice stays as it was.
        if (_CardPackItemList.Find(item => item.CardPackData.cardPackId == pack.cardPackId) is not { } changed)
            return;
        // SetView also takes the selection off the item, so Mark has to follow it. Going through
        // Mark and not SelectedSetData means that _OnCleanLightClick is not raised here.
        changed.SetView(pack);
        _CurCardPackListData = pack;
        Mark(pack);
    }

    /// <summary>
    /// Opens nothing yet: it only raises the title, and the handler set in Build asks the player
    /// and calls UsedSetData if he agrees.
    /// </summary>
    public void FrontUsedSetData(PropCardCardPackListData pack) => _OnFrontUseCardPack.Raise(pack.title);

    /// <summary>The packs may have been told anew while the player was asked.</summary>
    public void UsedSetData()
    {
        if (_CurCardPackListData is { } pack)
            _OnUseCardPack.Raise(pack);
    }

    void Mark(PropCardCardPackListData pack)
    {
        _OnCardPackClick.Raise(pack);
        // Looked up by id, as the pack handed in may be another object than the one the item
        // holds. Without a match no item is lit.
        var chosen = _CardPackItemList.Find(item => item.CardPackData.cardPackId == pack.cardPackId);
        foreach (var item in _CardPackItemList)
            item.IsSelect = item == chosen;
    }
}

/// <summary>Some packs of one kind, as they wait to be opened.</summary>
public sealed class PropCardCardPackItem : Component
{
    public required Label Count { get; init; }

    public readonly PropCardCardPackListDataEvent _OnClick = new();

    /// <summary>Which packs they are, what they are called, how they look, and what is said of them.</summary>
    public readonly StringEvent _OnGroupId = new(),
        _OnTitle = new(),
        _OnPic = new(),
        _OnDescription = new();

    public readonly IntEvent _OnCount = new();

    public readonly BoolEvent _OnIsNew = new(),
        _OnSelect = new();

    /// <summary>
    /// Null until the first SetView. Click hands it on as it is, so an item must be filled before
    /// it can be pressed.
    /// </summary>
    public PropCardCardPackListData CardPackData { get; private set; } = null!;

    /// <summary>
    /// Raises _OnSelect on each assignment, even of the same value, so the glow follows whatever
    /// was set last.
    /// </summary>
    public bool IsSelect
    {
        get;
        set => _OnSelect.Raise(field = value);
    }

    public static PropCardCardPackItem Build(SceneObject item)
    {
        item.Size = new Vector2(190, 290);
        var chosen = item.Glow("Chosen", 250, 320, Palette.Of(0xC98A20), 0, 18);
        var picture = item.Child("Picture").At(0, 20, CardLook.Wide, CardLook.High).Draw(CardLook.Back);
        var badge = item.Child("Count").At(70, 124, 50, 30);
        badge.Draw(Look.Badge);
        var pack = item.Add(new PropCardCardPackItem { Count = badge.Child("Text").Fill(4, 0, 4, 0).Write("", Styles.Text.Sized(18)) });
        pack._OnSelect.To(chosen, static (c, isChosen) => c.Active = isChosen);
        pack._OnPic.To(picture, static (image, pic) => image.Sprite = CardLook.Pack(pic));
        pack._OnIsNew.To(PropCardCardItem.NewMark(item, -66, 124), static (n, isNew) => n.Active = isNew);
        // A count of 3 reads "×3".
        pack.Count.Follow(pack._OnCount, static count => $"×{count}");
        item.Child("Title").At(0, -124, 230, 34).Write("", Styles.Golden.Sized(21)).Follow(pack._OnTitle);
        item.Add(new Button()).OnClick.To(pack, static p => p.Click());
        return pack;
    }

    public void Click()
    {
        // Takes the mark off at once, without waiting for an answer. The pack's own isNew stays
        // untouched, so SelectedSetData can still see that it was new.
        _OnIsNew.Raise(false);
        _OnClick.Raise(CardPackData);
    }

    /// <summary>
    /// Fills the item from the pack and leaves it unselected, whatever it showed before. Whoever
    /// wants it chosen must mark it afterwards.
    /// </summary>
    public void SetView(PropCardCardPackListData pack)
    {
        (CardPackData, IsSelect) = (pack, false);
        _OnGroupId.Raise(pack.cardPackId);
        _OnTitle.Raise(pack.title);
        _OnCount.Raise(pack.count);
        _OnPic.Raise(pack.pic);
        _OnDescription.Raise(pack.description);
        _OnIsNew.Raise(pack.isNew);
    }

    /// <summary>
    /// The caller must also forget the item, as SetData does by clearing its list.
    /// </summary>
    public void Despawn() => Owner.Despawn();
}

/// <summary>The cards that were in a pack, turned over one after the other.</summary>
public sealed class PropCardCardPackUseUI : Component
{
    /// <summary>
    /// Step serves twice: as the seconds between the starts of two cards, and as the last argument
    /// of CardLook.Turn. Changing it alters both together.
    /// </summary>
    const float Wide = 190,
        Step = 0.35f;

    public required Views<PropCardCardItem> _CardItemList { get; init; }

    /// <summary>With how many there are.</summary>
    public readonly IntEvent _OnCount = new();

    /// <summary>The player goes on.</summary>
    public readonly SceneEvent OnSeen = new();

    /// <param name="scene">Covers all of it.</param>
    public static PropCardCardPackUseUI Build(SceneObject scene)
    {
        var item = scene.Cover("Found cards");
        item.Child("Title").At(0, 246, 900, 60).Write("", Styles.Title.Sized(44)).Speak("card.found");
        var found = item.Add(
            new PropCardCardPackUseUI
            {
                _CardItemList = item.Across(0, 6, 1240, 340, 34, static (card, _) => PropCardCardItem.Build(card, Wide)),
            }
        );
        item.Child("About").At(0, -186, 1100, 34).Write("", Styles.Text.Sized(20).Colored(Palette.PaleGold)).Speak("card.foundAbout");
        item.Button("quest.great", Tone.Green, 0, -260, 250, 64)
            .AsOnlyAnswer()
            .OnClick.To(found, static f =>
            {
                // The cover goes before OnSeen is raised, so listeners already find the page free.
                f.Owner.Active = false;
                f.OnSeen.Raise();
            });
        item.Active = false;
        return found;
    }

    public void SetView(List<PropCardCardData> cards)
    {
        Owner.Active = true;
        _OnCount.Raise(cards.Count);
        // Index pairs each card with its place in the list, from which its delay is reckoned.
        _CardItemList.Show([.. cards.Index()], (item, card) =>
        {
            item.SetView(card.Item);
            // Back and hidden marks come after SetView, so that they have the last word and the
            // card gives nothing away before its turn.
            item.Face.Sprite = CardLook.Back;
            item.Marks.Active = false;
            // The last ones may have been left while they turned.
            item.Owner.LocalScale = Vector3.One;
            // The first card starts after 0.35 seconds, the second after 0.7, the fifth after
            // 1.75. They run side by side, each with its own delay.
            Run(Turn(item, card.Item, (card.Index + 1) * Step));
        });
    }

    static IEnumerator<Wait> Turn(PropCardCardItem item, PropCardCardData card, double after)
    {
        yield return Wait.Seconds(after);
        yield return Wait.For(CardLook.Turn(item.Owner, item.Face, card, Step));
        // The marks wait for the end of the turn, since they would tell of the card while its back
        // still shows.
        item.Marks.Active = true;
    }
}
