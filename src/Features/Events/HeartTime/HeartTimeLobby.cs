/// <summary>Where it is heart time, and how to get there.</summary>
public sealed class HeartTimeLobby : Component
{
    public const float Wide = 820,
        High = 520;

    public required Dialog Dialog { get; init; }

    public readonly HeartTimeMainEvent _OnInitGameListEvent = new();

    /// <summary>It is heart time nowhere, or somewhere.</summary>
    public readonly SceneEvent _OnDataIsEmpty = new(),
        _OnDataNotEmpty = new();

    public static void Build(ScenePlaces places)
    {
        if (places.Board is not { } board)
            return;
        var proxy = HeartTimeCountDownUI.Hang(places, board);
        HeartTimeLobby? panel = null;
        proxy._OnClickEvent.To(main => (panel ??= Build(places.Scene)).Initialize(main));
        // Whoever looks on sees it begin, and is sent nowhere once it is over.
        foreach (var told in (BoolEvent[])[proxy._OnHeartTimeUIEvent, proxy._OnHeartTimeNotUIEvent])
            told.To(_ => panel?.RecvInitialize(proxy.HeartTimeMain));
    }

    public void Initialize(HeartTimeMain htMain)
    {
        if (Dialog.OpenAnswer())
            _OnInitGameListEvent.Raise(htMain);
    }

    /// <summary>Only for whoever looks on.</summary>
    public void RecvInitialize(HeartTimeMain htMain)
    {
        if (Dialog.Owner.Active)
            _OnInitGameListEvent.Raise(htMain);
    }

    public void Close() => Dialog.Close();

    public void CheckIsDataEmpty() =>
        (HeartTimeProxy.Instance.HeartTimeMain.heartTimeList.Count == 0 ? _OnDataIsEmpty : _OnDataNotEmpty).Raise();

    static HeartTimeLobby Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "heart.title", Wide, High);
        dialog.AddClose();
        var about = dialog.Panel.Child("About").At(0, High / 2 - 106, Wide - 130, 48).Write("", Styles.Reading.Sized(18));
        about.Speak("heart.about");
        var panel = dialog.Owner.Add(new HeartTimeLobby { Dialog = dialog });
        panel._OnInitGameListEvent.To(HeartTimeGameList.Build(dialog.Panel, -56, 340), static (list, main) => list.Initialize(main));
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
        var rows = games.Rows<HeartTimeList>(0, 0, wide, high, 100, "heart.none", static row =>
            HeartTimeGameInfo.Build(row, wide - 40).Initialize
        );
        // They may have to share the window.
        rows.List.Owner.Parent!.Fill();
        rows.Nothing.Fill();
        return games.Add(new HeartTimeGameList { Rows = rows });
    }

    public void Initialize(HeartTimeMain htMain) => Initialize(htMain.heartTimeList);

    public void Initialize(IReadOnlyList<HeartTimeList> times) => Rows.Show([.. times]);

    public void Despawn() => Rows.Show([]);
}
