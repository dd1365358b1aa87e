/// <summary>Heart time at a machine: how many hearts each bet brings there, and where else it is.</summary>
public sealed class HeartTimeInGame : HeartTimePanel
{
    public readonly BoolEvent _OnListUIShowEvent = new();

    public readonly HeartTimeMainEvent _OnHeartTimeListEvent = new();

    protected override BoolEvent OnShow => _OnListUIShowEvent;

    protected override HeartTimeMainEvent OnList => _OnHeartTimeListEvent;

    public static void Build(ScenePlaces places)
    {
        if (places.Shelf is not { } shelf)
            return;
        var proxy = HeartTimeCountDownUI.Hang(places, shelf);
        HeartTimeInGame? panel = null;
        proxy._OnClickInGameEvent.To(main => (panel ??= Build(places.Scene)).InitializeList(main));
        // Whoever looks on sees it begin, and is sent nowhere once it is over.
        foreach (var told in (BoolEvent[])[proxy._OnHeartTimeUIEvent, proxy._OnHeartTimeNotUIEvent])
            told.To(_ => panel?.RecvInitializeList(proxy.HeartTimeMain));
    }

    public void InitializeList(HeartTimeMain htMain) => Show(htMain);

    public void RecvInitializeList(HeartTimeMain htMain) => Renew(htMain);

    /// <summary>At a machine heart time gives no notice of its own.</summary>
    public void HeartTimeNotice(HeartTimeMain htMain) { }

    static HeartTimeInGame Build(SceneObject scene)
    {
        var panel = Build(scene, static dialog => new HeartTimeInGame { Dialog = dialog });
        var games = HeartTimeListInGame.Build(panel.Dialog.Panel);
        panel._OnHeartTimeListEvent.To(games, static (list, main) => list.Initialize(main));
        panel._OnCloseEvent.To(games, static list => list.Despawn());
        return panel;
    }
}

/// <summary>The machine's own table, and the other games below it.</summary>
public sealed class HeartTimeListInGame : Component
{
    /// <summary>The list of games, alone and below the table of hearts.</summary>
    static readonly (float Y, float High) Alone = (-56, 340),
        BelowTable = (-139, 174);

    public required HeartTimeGameList Others { get; init; }

    public SceneObject Rect => Others.Rect;

    /// <summary>It is heart time at this machine.</summary>
    public readonly BoolEvent _OnBetTableEvent = new();

    /// <summary>It is nowhere else.</summary>
    public readonly BoolEvent _OnNoGameUIEvent = new();

    public static HeartTimeListInGame Build(SceneObject panel)
    {
        var about = panel
            .Child("About")
            .At(0, HeartTimeLobby.High / 2 - 106, HeartTimeLobby.Wide - 130, 48)
            .Write("", Styles.Reading.Sized(18));
        var list = panel.Add(new HeartTimeListInGame { Others = HeartTimeGameList.Build(panel, Alone.Y, Alone.High) });
        var isHere = false;
        list._OnBetTableEvent.To(HeartTimeReward.Build(panel), static (table, isShown) => table.Initialize(isShown));
        list._OnBetTableEvent.To(isShown =>
        {
            isHere = isShown;
            about.Text = Wording.Of(isShown ? "heart.here" : "heart.about");
            var (y, high) = isShown ? BelowTable : Alone;
            (list.Rect.AnchoredPosition, list.Rect.Size) = (new Vector2(0, y), list.Rect.Size with { Y = high });
        });
        list._OnNoGameUIEvent.To(list.Rect, (games, isNowhere) => games.Active = !isNowhere || !isHere);
        return list;
    }

    public void Initialize(HeartTimeMain htMain)
    {
        var here = HeartTimeProxy.Instance.Here;
        HeartTimeList[] others = [.. htMain.heartTimeList.Where(time => time != here)];
        showBetTable(here is not null);
        _OnNoGameUIEvent.Raise(others.Length == 0);
        Others.Initialize(others);
    }

    public void Despawn() => Others.Despawn();

    public void showBetTable(bool show) => _OnBetTableEvent.Raise(show);
}
