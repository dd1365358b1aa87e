/// <summary>Scraps are laid into a field one by one; a full one becomes a card.</summary>
public sealed class PropCardCompositeUI : LayoutView
{
    /// <summary>
    /// The levels in the order in which they were laid: entry 0 lies in the first place of the
    /// field, entry 1 in the second. Events get copies, so a listener's list does not change with
    /// later moves.
    /// </summary>
    readonly List<string> _CompositeOrderList = [];

    /// <summary>
    /// The index is the level: SetData takes data.All at the same index for each control.
    /// </summary>
    public required PropCardScrapControl[] _ScrapControl { get; init; }

    /// <summary>The field's places.</summary>
    public required PropCardCompositeItem[] _CompositeItem { get; init; }

    public required PropCardCompostiePreviewItem _CompositePreviewItem { get; init; }

    /// <summary>
    /// Usable only while the field is full and its preview has come. Each change of the field turns
    /// it off again.
    /// </summary>
    public required Button Make { get; init; }

    /// <summary>With the scraps of a full field, and with those that are to become a card.</summary>
    public readonly StringListEvent _OnFullScrapEvent = new(),
        _OnCompositeEvent = new();

    /// <summary>The field is laid anew; there is nothing in it.</summary>
    public readonly SceneEvent _OnFieldInitEvent = new(),
        _OnNoScrapEvent = new();

    /// <summary>With the places that are free, and with the gold that a full field costs.</summary>
    public readonly IntEvent _OnRemainScrapEvent = new(),
        _OnCompositeCoseColdEvent = new();

    /// <summary>
    /// Has to agree with the six places that Build makes: IsFull goes by this number, while the
    /// count of missing scraps goes by the places.
    /// </summary>
    public int _FullCount { get; init; } = 6;

    public bool IsFull => _CompositeOrderList.Count >= _FullCount;

    public static PropCardCompositeUI Build(SceneObject page, SceneObject scene, RpcRequester requester)
    {
        page.Child("About").At(0, 158, 940, 30).Write("", Styles.Text.Sized(18).Colored(Palette.PaleGold)).Speak("card.scrapAbout");
        var field = page.Child("Field").At(70, -70, 380, 400);
        field.Draw(Look.Well);
        var result = page.Child("Result").At(402, -70, 252, 400);
        result.Draw(Look.Well);
        result.Child("Back").At(0, 68, 104, 146).Draw(CardLook.Back);
        // The places form two columns and three rows. The remainder gives an x of -75 or 75, and
        // the whole division gives a y of 124, 0 or -124, so place 3 lies at 75, 0.
        var ui = page.Add(
            new PropCardCompositeUI
            {
                _ScrapControl =
                [
                    .. Enumerable.Range(0, 3).Select(level => PropCardScrapControl.Build(page, -330, 70 - level * 138, level)),
                ],
                _CompositeItem =
                [
                    .. Enumerable
                        .Range(0, 6)
                        .Select(place => PropCardCompositeItem.Build(field, (place % 2 - 0.5f) * 150, 124 - place / 2 * 124)),
                ],
                _CompositePreviewItem = PropCardCompostiePreviewItem.Build(result, 0, -44),
                Make = result.Button("card.make", Tone.Green, 0, -148, 214, 54, 20),
            }
        );
        foreach (var control in ui._ScrapControl)
        {
            // The controls are made before the view and learn of it only here. Until then Sync
            // treats the field as not full.
            control._PropCardCompositeUI = ui;
            control._OnPlus.To(ui, static (u, level) => u.Plus(level));
            control._OnMinus.To(ui, static (u, level) => u.Minus(level));
        }

        var (words, cost) = (ui._CompositePreviewItem.Words, result.Child("Cost").At(0, -94, 220, 30).Write("", Styles.Golden.Sized(20)));
        // Comes first on each change. The events after it replace the dots, except for a full
        // field, where they stay until the preview arrives.
        ui._OnFieldInitEvent.To(ui, u => (u.Make.Usable, words.Text, cost.Text) = (false, "…", ""));
        ui._OnNoScrapEvent.To(ui, u => words.Text = Wording.Format("card.missing", u._FullCount));
        words.Follow(ui._OnRemainScrapEvent, static missing => Wording.Format("card.missing", missing));
        cost.Follow(ui._OnCompositeCoseColdEvent, static gold => $"🥇 {gold:N0}");
        ui.Make.OnClick.To(ui, static u => u.Composite());
        var list = page.Add(new PropCardCompositeList { _RpcRequester = requester });
        var make = page.Add(new PropCardCompositeMake { _RpcRequester = requester });
        var ways = PropCardCompositeDropDownList.Build(page, 402, 108);
        // Ends in SetData by way of the list of ways: Initialize picks way 0 and raises its invoke
        // with the scraps.
        list._OnCompositeScrapEvent.To(ways, static (w, scraps) => w.Initialize(scraps));
        ways._CompositeType = [Wording.Of("card.byHand"), Wording.Of("card.bestFirst"), Wording.Of("card.plainFirst")];
        // Each key is the place of its name in _CompositeType written as text. The picked index is
        // compared with it in that form, so names and keys must keep the same order.
        ways._DropDownInfo = [new() { key = "0" }, new() { key = "1" }, new() { key = "2" }];
        ways._DropDownInfo[0].invoke.To(ui, static (u, scraps) => u.SetData(scraps));
        ways._DropDownInfo[1].invoke.To(ui, static (u, scraps) => u.SetData(scraps, [2, 1, 0]));
        ways._DropDownInfo[2].invoke.To(ui, static (u, scraps) => u.SetData(scraps, [0, 1, 2]));
        ui._OnFullScrapEvent.To(make, static (m, levels) => m.CallPreviewApi(levels));
        ui._OnCompositeEvent.To(make, static (m, levels) => m.CallApi(levels));
        make._OnCompositeScrapPreviewDataEvent.To(ui, static (u, preview) => u.SetPreviewData(preview));
        // Runs before the list is asked for again: the laid scraps are written off first, so that
        // no later Reset gives them back.
        make._OnCardDataEvent.To(ui, static (u, _) => u.CompositeSuccess());
        make._OnCardDataEvent.To(PropCardCardPackUseUI.Build(scene), static (found, card) => found.SetView([card]));
        make._OnCardDataEvent.To(list, static (l, _) => l.CallApi());
        make.OnNoPreview.To(ui, static u => u.GiveLastBack());
        ui._OnLayoutOpenEvent.To(list, static l => l.CallApi());
        // Until the player's scraps are known, there is nothing to lay down or take back.
        ui.Reset();
        return ui;
    }

    /// <summary>
    /// Empties the field before the new counts are set. SetView then syncs its buttons against an
    /// empty field with nothing laid.
    /// </summary>
    public void SetData(PropCardCompositeScrapData data)
    {
        Reset();
        for (var level = 0; level < _ScrapControl.Length; level++)
            _ScrapControl[level].SetView(data.All[level]);
    }

    /// <summary>Fills the field by itself, as far as there are scraps.</summary>
    /// <param name="levels">Those of the first one are laid first.</param>
    void SetData(PropCardCompositeScrapData data, int[] levels)
    {
        SetData(data);
        // Each PlusClick lowers Count and, through Plus, lengthens the order, so the loop comes to
        // an end. With 4 scraps of level 2, 1 of level 1 and 9 of level 0, the order 2, 1, 0 lays
        // 4, 1 and 1. Only the sixth one asks for a preview.
        foreach (var level in levels)
            while (!IsFull && _ScrapControl[level].Count > 0)
                _ScrapControl[level].PlusClick();
    }

    /// <summary>Takes everything back.</summary>
    public void Reset()
    {
        foreach (var control in _ScrapControl)
            control.Reset();
        // The controls have taken their scraps back by now. The order must be empty before the
        // update below, which syncs the buttons and redraws the places from it.
        _CompositeOrderList.Clear();
        UpdateCompositeField();
    }

    /// <summary>
    /// Called after the control has changed its own counts. There is no check for a full field
    /// here: the plus button is unusable then, and the automatic filling tests IsFull itself.
    /// </summary>
    public void Plus(string level)
    {
        _CompositeOrderList.Add(level);
        UpdateCompositeField();
    }

    public void Minus(string level)
    {
        // Takes the last one laid of that level, and those behind it move up: 2, 0, 2, 1 without a
        // "2" becomes 2, 0, 1. If none is found, nothing is removed.
        if (_CompositeOrderList.LastIndexOf(level) is >= 0 and var place)
            _CompositeOrderList.RemoveAt(place);
        UpdateCompositeField();
    }

    public void Composite() => _OnCompositeEvent.Raise([.. _CompositeOrderList]);

    /// <summary>What lay in the field is spent.</summary>
    public void CompositeSuccess()
    {
        // Only the controls are told. The order list keeps its entries until the next Reset, which
        // comes with the newly told scraps.
        foreach (var control in _ScrapControl)
            control.Composite();
    }

    public void SetPreviewData(PropCardCompositeScrapPreviewData preview)
    {
        // The answer may come after a scrap was taken back. It is dropped then, else a field with
        // a gap could be made into a card.
        if (!IsFull)
            return;
        _OnCompositeCoseColdEvent.Raise(preview.costGold);
        _CompositePreviewItem.SetView(preview);
        Make.Usable = true;
    }

    /// <summary>Nobody knows what a full field becomes: whoever lays its last scrap anew asks again.</summary>
    void GiveLastBack()
    {
        // Leaves a field alone whose preview is already known. Going through the control gives the
        // scrap back to its count as well: with a "1" laid last, control 1 gains one, and five
        // scraps remain.
        if (IsFull && !Make.Usable)
            Array.Find(_ScrapControl, control => control.ScrapId == _CompositeOrderList[^1])?.MinusClick();
    }

    /// <summary>
    /// Redraws everything from the order list, so whoever changes that list must do so before
    /// calling this.
    /// </summary>
    void UpdateCompositeField()
    {
        _OnFieldInitEvent.Raise();
        // Each control is synced, not just the one pressed, since a full field blocks the plus of
        // all levels.
        foreach (var control in _ScrapControl)
            control.Sync();
        // Clears all the places first, because the loop below only reaches those that have a
        // scrap. With 4 laid, the last 2 stay empty.
        foreach (var item in _CompositeItem)
            item.Clear();
        foreach (var (item, level) in _CompositeItem.Zip(_CompositeOrderList))
        {
            item.SetView(level);
            // Has to follow SetView: Hint lights the place only if ScrapId is set.
            item.Hint(reset: false);
        }

        // Six laid ask for the preview, four laid report 2 missing, and none laid raises
        // _OnNoScrapEvent.
        if (IsFull)
            _OnFullScrapEvent.Raise([.. _CompositeOrderList]);
        else if (_CompositeOrderList.Count > 0 && _CompositeItem.Length > _CompositeOrderList.Count)
            _OnRemainScrapEvent.Raise(_CompositeItem.Length - _CompositeOrderList.Count);
        else
            _OnNoScrapEvent.Raise();
    }
}

/// <summary>What a place does when a scrap of one level is laid there.</summary>
public sealed class PropCardCompositeInfo
{
    /// <summary>The level of the scraps.</summary>
    public string key = "";

    public readonly SceneEvent invoke = new();
}

/// <summary>One place of the field.</summary>
public sealed class PropCardCompositeItem : Component
{
    public required Image Scrap { get; init; }

    public required SceneObject Light { get; init; }

    /// <summary>
    /// One entry for each level, with the level as text for its key. SetView raises the one that
    /// fits, and its handler changes the picture.
    /// </summary>
    public PropCardCompositeInfo[] _CompositeInfo = [];

    /// <summary>A scrap is about to be shown.</summary>
    public readonly SceneEvent _OnInit = new();

    /// <summary>Whether what lies there shines.</summary>
    public readonly BoolEvent _OnHint = new();

    public static PropCardCompositeItem Build(SceneObject field, float x, float y)
    {
        var item = field.Child("Place").At(x, y, 112, 112);
        item.Draw(Look.Well);
        var light = item.Glow("Light", 132, 132, Palette.Of(0xC98A20));
        var scrap = item.Child("Scrap").At(0, 0, 96, 96).Draw(CardLook.Scrap(0));
        var place = item.Add(
            new PropCardCompositeItem
            {
                Scrap = scrap,
                Light = light,
                _CompositeInfo = [.. Enumerable.Range(0, 3).Select(static level => new PropCardCompositeInfo { key = $"{level}" })],
            }
        );
        // Each pass has its own level, so each handler keeps the picture of its own entry.
        foreach (var (level, info) in place._CompositeInfo.Index())
            info.invoke.To(scrap, s => s.Sprite = CardLook.Scrap(level));
        place._OnInit.To(scrap.Owner, static s => s.Active = true);
        place._OnHint.To(light, static (l, shines) => l.Active = shines);
        return place;
    }

    /// <summary>The level of what lies there; empty while nothing does.</summary>
    public string ScrapId { get; private set; } = "";

    public void SetView(string level)
    {
        _OnInit.Raise();
        ScrapId = level;
        // A level without an entry changes no picture.
        Array.Find(_CompositeInfo, info => info.key == level)?.invoke.Raise();
    }

    /// <summary>What lies there shines.</summary>
    public void Hint(bool reset) => _OnHint.Raise(!reset && ScrapId.Length > 0);

    public void Clear()
    {
        ScrapId = "";
        // Only hidden, not emptied: _OnInit brings it back at the next SetView.
        Scrap.Owner.Active = false;
        Hint(reset: true);
    }
}

/// <summary>The best card that a full field may become.</summary>
public sealed class PropCardCompostiePreviewItem : Component
{
    /// <summary>
    /// Shared with PropCardCompositeUI, which writes the dots and the count of missing scraps here.
    /// SetView replaces them with the preview.
    /// </summary>
    public required Label Words { get; init; }

    /// <summary>The room, where it has a name.</summary>
    public readonly StringEvent _OnName = new();

    public readonly IntEvent _OnLevel = new(),
        _OnPercent = new();

    /// <summary>All of it has been told.</summary>
    public readonly SceneEvent _OnInit = new();

    public static PropCardCompostiePreviewItem Build(SceneObject result, float x, float y)
    {
        var words = result.Child("Preview").At(x, y, 230, 62).Write("", Styles.Reading.Sized(17).Colored(Palette.PaleGold));
        var preview = result.Add(new PropCardCompostiePreviewItem { Words = words });
        // Of a room without a name only its colon would be left.
        preview._OnInit.To(preview, static p =>
            p.Words.Text = Wording
                .Format("card.best", p._shown.level, p._shown.percentage, HallTypeController.GetHallType(p._shown.room))
                .TrimStart(':', '：', ' ')
        );
        return preview;
    }

    PropCardCompositeScrapPreviewData _shown;

    public void SetView(PropCardCompositeScrapPreviewData preview)
    {
        // Kept before any event is raised, because the handler of _OnInit builds its sentence from
        // this field and not from the single events.
        _shown = preview;
        // For a room without a name _OnName is not raised at all.
        if (HallTypeController.GetHallType(preview.room) is { Length: > 0 } room)
            _OnName.Raise(room);
        _OnLevel.Raise(preview.level);
        _OnPercent.Raise(preview.percentage);
        _OnInit.Raise();
    }
}

/// <summary>The scraps of one level: how many are left, and the buttons that lay them down and take them back.</summary>
public sealed class PropCardScrapControl : Component
{
    /// <summary>The field into which they are laid.</summary>
    public PropCardCompositeUI? _PropCardCompositeUI;

    /// <summary>
    /// The level as text, in the same form as the keys of PropCardCompositeInfo, so the field finds
    /// the right picture by it.
    /// </summary>
    public required string ScrapId { get; init; }

    public required Button _Plus { get; init; }

    public required Button _Minus { get; init; }

    /// <summary>Shines around the plus while none of them is laid.</summary>
    public required SceneObject _PlusFlash { get; init; }

    public required Label Text { get; init; }

    /// <summary>How many are left.</summary>
    public readonly IntEvent _OnCount = new();

    public readonly StringEvent _OnPlus = new(),
        _OnMinus = new();

    /// <summary>
    /// How many of this level lie in the field. Laying and taking back shift between this and
    /// Count, so their sum stays the same: 5 and 0 become 4 and 1.
    /// </summary>
    int useCount;

    public int Count
    {
        get;
        set => _OnCount.Raise(field = value);
    }

    public static PropCardScrapControl Build(SceneObject page, float x, float y, int level)
    {
        var item = page.Child($"Scraps {level}").At(x, y, 370, 124);
        item.Draw(Look.Tab(false));
        item.Child("Picture").At(-126, 0, 96, 96).Draw(CardLook.Scrap(level));
        var flash = item.Glow("Flash", 108, 104, Palette.Of(0xFFB83C), 136);
        var control = item.Add(
            new PropCardScrapControl
            {
                ScrapId = $"{level}",
                _PlusFlash = flash,
                Text = item.Child("Count").At(-28, 0, 80, 44).Write("", Styles.Golden.Sized(30)),
                _Minus = item.Button("−", Tone.Violet, 62, 0, 62, 58, 30),
                _Plus = item.Button("+", Tone.Green, 136, 0, 62, 58, 30),
            }
        );
        control.Text.Follow(control._OnCount, static count => $"×{count:N0}");
        control._Plus.OnClick.To(control, static c => c.PlusClick());
        control._Minus.OnClick.To(control, static c => c.MinusClick());
        return control;
    }

    /// <summary>
    /// Does not test whether a scrap is left: the button is unusable at zero, and the automatic
    /// filling checks Count before each call.
    /// </summary>
    public void PlusClick()
    {
        (Count, useCount) = (Count - 1, useCount + 1);
        // Raised after both numbers have changed, since the handler syncs this very control and
        // reads them.
        _OnPlus.Raise(ScrapId);
    }

    public void MinusClick()
    {
        (Count, useCount) = (Count + 1, useCount - 1);
        _OnMinus.Raise(ScrapId);
    }

    /// <summary>
    /// Replaces only what is left and does not touch useCount, so laid scraps must have been reset
    /// before.
    /// </summary>
    public void SetView(int count)
    {
        Count = count;
        Sync();
    }

    /// <summary>
    /// Plus needs a scrap left and room in the field; minus needs one of this level laid. Neither
    /// follows the counts by itself, so this has to be called after each change.
    /// </summary>
    public void Sync()
    {
        (_Plus.Usable, _Minus.Usable) = (_PropCardCompositeUI is not { IsFull: true } && Count > 0, useCount > 0);
        _PlusFlash.Active = _Plus.Usable && useCount == 0;
    }

    /// <summary>
    /// The laid scraps are spent: they are forgotten without going back to Count.
    /// </summary>
    public void Composite() => useCount = 0;

    /// <summary>
    /// Gives the laid ones back: 3 left and 2 laid become 5 and 0. The buttons are not synced here;
    /// the field's own Reset does that through its update.
    /// </summary>
    public void Reset() => (Count, useCount) = (Count + useCount, 0);
}
