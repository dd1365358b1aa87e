/// <summary>The gold that was bought and can't be given away yet, purchase by purchase.</summary>
public sealed class FrozenPanel : Component
{
    /// <summary>With the purchases whose rows are wanted.</summary>
    public readonly FrozenDetailMainEvent _OnCreateElementEvent = new();

    public readonly SceneEvent _OnShowEvent = new(),
        _OnCloseEvent = new();

    /// <summary>
    /// The last answer of the server. It starts as an empty object, so Show has something to raise
    /// even before an answer has come.
    /// </summary>
    public FrozenDetailMain FrozenDetailMain { get; set; } = new();

    public static void Build(SceneObject page, GiftRequest request)
    {
        page.Child("Why")
            .At(0, 146, GiftWindow.Inner - 40, 56)
            .Write("", Styles.Reading.Sized(18).Colored(Palette.PaleGold))
            .Speak("gift.why");
        // The list reaches from the window's foot up to 104, so its middle is the mean of the two
        // and its height their difference. With a foot at -200 it would be 304 high around -48.
        var middle = (GiftWindow.Foot + 104) / 2;
        var rows = page.List(0, middle, GiftWindow.Inner, 104 - GiftWindow.Foot, spacing: 6).Content;
        var none = page.Child("Nothing").At(0, middle, GiftWindow.Inner - 60, 60);
        none.Write("", Styles.Text.Colored(Palette.PaleGold)).Speak("gift.noFrozen");
        // Hidden until an answer has come, so that the page doesn't say there are no purchases
        // while it is still asking. Only an answer with a count of 0 shows it.
        none.Active = false;
        var panel = page.Add(new FrozenPanel());
        var pool = page.Child("Purchases").Add(new Pool { Template = "Purchase", Build = FrozenDetailElement.Build });
        var content = page.Add(new FrozenContent { Rect = rows, _PrefabObjectPool = pool });
        panel._OnCreateElementEvent.To(none, static (n, all) => n.Active = all.listFrozenDetailData.Count == 0);
        request._OnFrozenDetailMainEvent.To(panel, static (p, all) =>
        {
            p.FrozenDetailMain = all;
            p.Show();
        });
        // Initialize only adds rows, so the old ones have to go first; without that, each new
        // answer would be listed below the last.
        panel._OnCreateElementEvent.To(content, static (c, all) =>
        {
            c.Despawn();
            c.Initialize(all);
        });
        // The list is asked for when the page is shown. Close comes as the second callback, and
        // through _OnCloseEvent it gives the rows back to the pool.
        page.WhenShown(request.GiftFrozenDetail, panel.Close);
        panel._OnCloseEvent.To(content, static c => c.Despawn());
    }

    /// <summary>
    /// Rows are made before the show event, so whoever listens to that one finds the list filled.
    /// </summary>
    public void Show()
    {
        _OnCreateElementEvent.Raise(FrozenDetailMain);
        _OnShowEvent.Raise();
    }

    public void Close() => _OnCloseEvent.Raise();
}

/// <summary>The list of purchases.</summary>
public sealed class FrozenContent : Component
{
    /// <summary>
    /// Rows are spawned into this object and later searched for in it, so a row moved elsewhere
    /// would not be found by Despawn.
    /// </summary>
    public required SceneObject Rect { get; init; }

    public required Pool _PrefabObjectPool { get; init; }

    /// <summary>Rows that are there already stay.</summary>
    public void Initialize(FrozenDetailMain frozenDetailMain)
    {
        // The lookup relies on the pool's Build, which adds a FrozenDetailElement to the row; a
        // template without one would fail here.
        foreach (var purchase in frozenDetailMain.listFrozenDetailData)
            _PrefabObjectPool.Spawn(Rect).Get<FrozenDetailElement>()!.Initialize(purchase);
    }

    /// <summary>
    /// Hidden rows are included, or those on a page that is no longer seen could be left behind and
    /// turn up beside the next list.
    /// </summary>
    public void Despawn() => Rect.FindAll<FrozenDetailElement>(hiddenToo: true).ForEach(static row => row.Despawn());
}

/// <summary>One purchase: its numbers, how it was paid, and when its gold thaws.</summary>
public sealed class FrozenDetailElement : Component
{
    public readonly StringEvent _OnIdEvent = new(),
        _OnBillingTypeEvent = new(),
        _OnDromelTradeSeqEvent = new(),
        _OnThawDateEvent = new();
    public readonly DoubleEvent _OnFrozenGoldEvent = new();

    /// <summary>
    /// Listeners are attached here and not in Initialize, so a row can be filled again without a
    /// value being written twice.
    /// </summary>
    public static void Build(SceneObject row)
    {
        row.Size = new Vector2(GiftWindow.Inner - 36, 54);
        row.Draw(Look.Tab(false));
        var item = row.Add(new FrozenDetailElement());
        Cell(-270, 10, 300, Styles.Small.Sized(15))
            .Follow(item._OnDromelTradeSeqEvent, static number => Wording.Format("gift.purchase", number));
        Cell(-345, -13, 150, Styles.Small.Sized(13).Colored(Palette.Gold)).Follow(item._OnIdEvent, static id => $"#{id}");
        Cell(-195, -13, 150, Styles.Small.Sized(13).Colored(Palette.Gold)).Follow(item._OnBillingTypeEvent, static kind => $"💳 {kind}");
        // N0 groups the digits and drops the fraction, so 1234567 reads as 1,234,567 where the
        // comma is the separator.
        Cell(20, 0, 200, Styles.Golden.Sized(21)).Follow(item._OnFrozenGoldEvent, static gold => $"{gold:N0}");
        Cell(270, 0, 240, Styles.Text.Sized(17)).Follow(item._OnThawDateEvent, static date => $"🧊 {date}");

        Label Cell(float x, float y, float width, TextStyle style) => row.Child("Cell").At(x, y, width, 26).Write("", style);
    }

    public void Despawn() => Owner.Despawn();

    /// <summary>
    /// All five values are raised each time, so a row that served before keeps nothing of its
    /// former purchase.
    /// </summary>
    public void Initialize(FrozenDetailData data)
    {
        _OnIdEvent.Raise(data.id);
        _OnBillingTypeEvent.Raise(data.billingType);
        _OnDromelTradeSeqEvent.Raise(data.dromelTradeSeq);
        _OnThawDateEvent.Raise(UTC.GetDate(data.thawDate));
        _OnFrozenGoldEvent.Raise(data.frozenGold);
    }
}
