/// <summary>Where it is heart time, and how to get there.</summary>
public sealed class HeartTimeLobby : HeartTimePanel
{
    /// <summary>
    /// The size of the dialog for every HeartTimePanel, also of the one at a machine. The places of
    /// text and list are reckoned from it.
    /// </summary>
    public const float Wide = 820,
        High = 520;

    public readonly BoolEvent _OnShowHeartUIEvent = new();

    public readonly HeartTimeMainEvent _OnInitGameListEvent = new();

    /// <summary>It is heart time nowhere, or somewhere.</summary>
    public readonly SceneEvent _OnDataIsEmpty = new(),
        _OnDataNotEmpty = new();

    /// <summary>
    /// The base class raises this to open and close the dialog, and its Build listens to it.
    /// </summary>
    protected override BoolEvent OnShow => _OnShowHeartUIEvent;

    protected override HeartTimeMainEvent OnList => _OnInitGameListEvent;

    public static void Build(ScenePlaces places)
    {
        // Only a scene with a board gets this window. Without one nothing is hung and no list is
        // asked for.
        if (places.Board is not { } board)
            return;
        var proxy = HeartTimeCountDownUI.Hang(places, board);
        HeartTimeLobby? panel = null;
        // The window is built at the first click and used again afterwards. Until then the
        // handlers below find null and do nothing.
        proxy._OnClickEvent.To(main => (panel ??= Build(places.Scene)).Initialize(main));
        // Whoever looks on sees it begin, and is sent nowhere once it is over.
        foreach (var told in (BoolEvent[])[proxy._OnHeartTimeUIEvent, proxy._OnHeartTimeNotUIEvent])
            told.To(_ => panel?.RecvInitialize(proxy.HeartTimeMain));
    }

    /// <summary>
    /// Opens the dialog first. If it does not open, the base class drops the list and no rows are
    /// filled.
    /// </summary>
    public void Initialize(HeartTimeMain htMain) => Show(htMain);

    /// <summary>
    /// Does nothing while the window is closed, so a notice from the server cannot open it.
    /// </summary>
    public void RecvInitialize(HeartTimeMain htMain) => Renew(htMain);

    public void CheckIsDataEmpty() =>
        (HeartTimeProxy.Instance.HeartTimeMain.heartTimeList.Count == 0 ? _OnDataIsEmpty : _OnDataNotEmpty).Raise();

    static HeartTimeLobby Build(SceneObject scene)
    {
        var panel = Build(scene, static dialog => new HeartTimeLobby { Dialog = dialog });
        var about = panel.Dialog.Panel.Child("About").At(0, High / 2 - 106, Wide - 130, 48).Write("", Styles.Reading.Sized(18));
        about.Speak("heart.about");
        // Centred at -56 and 340 high, the list reaches from 114 down to -226, just below the
        // text, whose lower edge is at 130.
        var games = HeartTimeGameList.Build(panel.Dialog.Panel, -56, 340);
        panel._OnInitGameListEvent.To(games, static (list, main) => list.Initialize(main));
        // Closing empties the rows. The next click fills them from a fresh list.
        panel._OnCloseEvent.To(games, static list => list.Despawn());
        return panel;
    }
}

/// <summary>All games that are in heart time.</summary>
public sealed class HeartTimeGameList : Component
{
    public required Rows<HeartTimeList> Rows { get; init; }

    public SceneObject Rect => Owner;

    public static HeartTimeGameList Build(SceneObject panel, float y, float high)
    {
        const float wide = HeartTimeLobby.Wide - 100;
        var games = panel.Child("Games").At(0, y, wide, high);
        // Each row is built once and gives back its Initialize, which Rows calls with the entry to
        // show.
        var rows = games.Rows<HeartTimeList>(0, 0, wide, high, 100, "heart.none", static row =>
            HeartTimeGameInfo.Build(row, wide - 40).Initialize
        );
        // They may have to share the window.
        rows.List.Owner.Parent!.Fill();
        rows.Nothing.Fill();
        return games.Add(new HeartTimeGameList { Rows = rows });
    }

    public void Initialize(HeartTimeMain htMain) => Initialize(htMain.heartTimeList);

    /// <summary>
    /// Shows a copy, because the proxy removes entries from its own list when their time is up.
    /// </summary>
    public void Initialize(IReadOnlyList<HeartTimeList> times) => Rows.Show([.. times]);

    public void Despawn() => Rows.Show([]);
}
