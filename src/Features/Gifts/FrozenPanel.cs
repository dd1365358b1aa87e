/// <summary>The gold that was bought and can't be given away yet, purchase by purchase.</summary>
public sealed class FrozenPanel : Component
{
    /// <summary>With the purchases whose rows are wanted.</summary>
    public readonly FrozenDetailMainEvent _OnCreateElementEvent = new();

    public readonly SceneEvent _OnShowEvent = new(),
        _OnCloseEvent = new();

    public FrozenDetailMain FrozenDetailMain { get; set; } = new();

    public static void Build(SceneObject page, GiftRequest request)
    {
        page.Child("Why")
            .At(0, 146, GiftWindow.Inner - 40, 56)
            .Write("", Styles.Reading.Sized(18).Colored(Palette.PaleGold))
            .Speak("gift.why");
        var rows = page.Rows<FrozenDetailData>(
            0,
            (GiftWindow.Foot + 104) / 2,
            GiftWindow.Inner,
            104 - GiftWindow.Foot,
            60,
            "gift.noFrozen",
            FrozenDetailElement.Build
        );
        var panel = page.Add(new FrozenPanel());
        var content = page.Add(new FrozenContent { Rect = rows });
        request._OnFrozenDetailMainEvent.To(panel, static (p, all) =>
        {
            p.FrozenDetailMain = all;
            p.Show();
        });
        panel._OnCreateElementEvent.To(content, static (c, all) =>
        {
            c.Despawn();
            c.Initialize(all);
        });
        page.Follow(request.GiftFrozenDetail, panel.Close);
        panel._OnCloseEvent.To(content, static c => c.Despawn());
    }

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
    public required Rows<FrozenDetailData> Rect { get; init; }

    /// <summary>Rows that are there already stay.</summary>
    public void Initialize(FrozenDetailMain frozenDetailMain) => Rect.Show([.. Rect.Records, .. frozenDetailMain.listFrozenDetailData]);

    public void Despawn()
    {
        if (Rect.Records.Count > 0)
            Rect.Show([]);
    }
}

/// <summary>One purchase: its numbers, how it was paid, and when its gold thaws.</summary>
public sealed class FrozenDetailElement : Component
{
    public readonly StringEvent _OnIdEvent = new(),
        _OnBillingTypeEvent = new(),
        _OnDromelTradeSeqEvent = new(),
        _OnThawDateEvent = new();
    public readonly DoubleEvent _OnFrozenGoldEvent = new();

    public static Action<FrozenDetailData> Build(SceneObject row)
    {
        row.Draw(Look.Tab(false));
        var item = row.Add(new FrozenDetailElement());
        Cell(-270, 10, 300, Styles.Small.Sized(15))
            .Follow(item._OnDromelTradeSeqEvent, static number => Refusals.Format("gift.purchase", number));
        Cell(-345, -13, 150, Styles.Small.Sized(13).Colored(Palette.Gold)).Follow(item._OnIdEvent, static id => $"#{id}");
        Cell(-195, -13, 150, Styles.Small.Sized(13).Colored(Palette.Gold)).Follow(item._OnBillingTypeEvent, static kind => $"💳 {kind}");
        Cell(20, 0, 200, Styles.Golden.Sized(21)).Follow(item._OnFrozenGoldEvent, static gold => $"{gold:N0}");
        Cell(270, 0, 240, Styles.Text.Sized(17)).Follow(item._OnThawDateEvent, static date => $"🧊 {date}");
        return item.Initialize;

        Label Cell(float x, float y, float width, TextStyle style) => row.Child("Cell").At(x, y, width, 26).Write("", style);
    }

    public void Initialize(FrozenDetailData data)
    {
        _OnIdEvent.Raise(data.id);
        _OnBillingTypeEvent.Raise(data.billingType);
        _OnDromelTradeSeqEvent.Raise(data.dromelTradeSeq);
        _OnThawDateEvent.Raise(UTC.GetDate(data.thawDate));
        _OnFrozenGoldEvent.Raise(data.frozenGold);
    }
}
