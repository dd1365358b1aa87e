/// <summary>What is on in the house: titles on the left, the page of the chosen one on the right.</summary>
public sealed class AnnouncementPanel : Component
{
    const float Wide = 1060, High = 620, ListWide = 330;

    public required Label Title { get; init; }

    public required Label Time { get; init; }

    public required Label Content { get; init; }

    public required Label Gift { get; init; }

    public required PhotoSticker Picture { get; init; }

    public required Button Go { get; init; }

    /// <summary>
    /// Starts as "-1" while nothing is chosen and turns empty when the chosen entry has no id. The
    /// button does nothing for either.
    /// </summary>
    public string _CurContentID { get; private set; } = "-1";

    static AnnouncementManager Manager => AnnouncementManager.Instance;

    public static void Build(ScenePlaces places)
    {
        // Without a board nothing is built, not even the announcement that opens by itself, as
        // that is built at the end of this method.
        if (places.Board is null) return;
        var item = places.Scene.Child("Announcements");
        // The inner Add runs first, so the manager exists before the request that is given it.
        var request = item.Add(new AnnouncementRequest { _RpcRequester = places.Managers.Requester, Manager = item.Add(new AnnouncementManager()) });
        var dialog = Dialog.Build(places.Scene, "news.title", Wide, High, Fill);
        var entrance = places.Top.Hang("📢", "news.title");
        entrance.Button.OnClick.To(dialog, static d => d.Open());
        dialog.OnOpen.To(request, static r => r.GetActivityList());
        AnnouncementControl.Build(places);
    }

    /// <summary>
    /// Called by a click on a row and after each update of the list. It looks the entry up by its
    /// id and fills the page from it.
    /// </summary>
    public void ShowActivityContent(string id)
    {
        var info = Manager.GetAnnounceInfo(id);
        _CurContentID = info.id ?? "";
        // Such an entry is read in the page reader; the labels on the right keep what they showed.
        if (info.type == "webview")
        {
            PageReader.Open(info.url);
            return;
        }

        // Times and content are written for entries of type "text" and emptied for others, so
        // nothing of the entry before stays behind.
        Title.Text = info.title ?? "";
        (Time.Text, Content.Text) = info.type == "text" ? (info.times, info.content) : ("", "");
        Gift.Text = info.gift is { Length: > 0 } ? $"🎁 {info.gift}" : "";
        // Missing and empty addresses both hide the picture, and then no address is handed to it.
        Picture.Owner.Active = info.image is { Length: > 0 };
        if (Picture.Owner.Active) Picture.PhotoStickerUrl = info.image;
        Go.Owner.Active = info.url is { Length: > 0 };
    }

    /// <summary>
    /// Looks the entry up again by its id, so it acts on the list as it is at the click. "y" opens
    /// the address on the device, "n" hands it to CallerProxy inside the game, and another value
    /// does nothing.
    /// </summary>
    public void ActivityButtonClick()
    {
        if (_CurContentID is "" or "-1") return;
        var info = Manager.GetAnnounceInfo(_CurContentID);
        if (info.urlOpenBlank == "y") World.Device.OpenLink(info.url);
        else if (info.urlOpenBlank == "n") CallerProxy.Instance.Analysis(info.url);
    }

    static void Fill(Dialog dialog)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        // With the present sizes left is -319, right is 175 and room is 614. The list then ends at
        // -154 and the page, 16 wider than room, begins at -140, which leaves a gap of 14.
        var (left, right, room) = (-Wide / 2 + 46 + ListWide / 2, ListWide / 2 + 10, Wide - ListWide - 116);
        panel.Child("Page").At(right, -30, room + 16, High - 150).Draw(Look.Well);
        var picture = panel.Child("Picture").At(right, 90, room - 40, 130);
        picture.Add(new Image());
        var page = panel.Add(new AnnouncementPanel
        {
            Title = panel.Child("Name").At(right, 174, room - 20, 38).Write("", Styles.Golden.Sized(26)),
            Time = panel.Child("Time").At(right, 142, room - 20, 26).Write("", Styles.Small),
            Content = panel.Child("Content").At(right, -20, room - 40, 220).Write("", Styles.Reading.Sized(20)),
            Gift = panel.Child("Gift").At(right, -150, room - 40, 34).Write("", Styles.Text.Sized(20).Colored(Palette.PaleGold)),
            Picture = picture.Add(new PhotoSticker { canCancelLastRequest = true }),
            Go = panel.Button("mail.go", Tone.Green, right, -High / 2 + 78, 220, 54),
        });
        page.Go.OnClick.To(page, static p => p.ActivityButtonClick());
        // The window closes with this click even where ActivityButtonClick finds nothing to open.
        page.Go.OnClick.To(dialog, static d => d.Close());
        var rows = panel.Rows<AnnouncementManager.AnnounceInfo>(left, -30, ListWide, High - 150, 66, "news.none", row =>
        {
            var ground = row.Draw(Look.Tab(false));
            var title = row.Child("Title").Fill(18, 4, 18, 4).Write("", Styles.Left.Sized(18));
            // Each row has its own id, which the returned action overwrites when the row is filled
            // again. The click reads it late and so opens what the row shows at that time.
            var id = "";
            row.Add(new Button()).OnClick.To(() => page.ShowActivityContent(id));
            return info => (id, title.Text, ground.Sprite) = (info.id, info.title, Look.Tab(info.color == "orange"));
        });
        // After each update the rows are filled from a copy of the list and the first entry is
        // shown, whatever was chosen before.
        Manager._OnUpdateList.To(rows, r =>
        {
            r.Show([.. Manager.AnnounceInfoList]);
            page.ShowActivityContent(Manager.GetAnnounceInfo(0).id ?? "");
        });
    }
}

/// <summary>One announcement that every player reads once. It waits until no other window that opens by itself is there.</summary>
public sealed class AnnouncementControl : PanelProxy
{
    /// <summary>
    /// The last version the server named. It is sent back when the player has read the text, and an
    /// answer without a version leaves it as it was.
    /// </summary>
    string _version = "";

    public required RpcRequester _rpcRequest { get; init; }

    public readonly StringEvent _OnVersion = new(), _OnContent = new();

    public static void Build(ScenePlaces places)
    {
        var control = places.Scene.Child("Announcement").Add(new AnnouncementControl { _rpcRequest = places.Managers.Requester });
        var dialog = Dialog.Build(places.Scene, "news.week", 720, 420);
        var text = dialog.Panel.Child("Text").At(0, 8, 610, 190).Write("", Styles.Reading.Sized(21));
        // The button does not close the window itself. It sends the request, and End runs when
        // that has finished.
        dialog.Panel.Button("b001", Tone.Green, 0, -142, 220, 58).OnClick.To(control, static c => c.SendReadAnnouncement());
        control._OnContent.To(text, static (label, content) => label.Text = content);
        control.OnOpenPanel.To(dialog, static d => d.Open());
        control.OnClosePanel.To(dialog, static d => d.Close());
        places.Managers.Starter.OnStart.To(control, static c => c.CheckAnnouncementOpen(0));
    }

    /// <summary>
    /// Opens when the server answers "1" in isAnnouncement, or whatever it answers there if
    /// forceOpen is 1. The start of the game passes 0 and so leaves the choice to the server.
    /// </summary>
    public void CheckAnnouncementOpen(int forceOpen) => _rpcRequest.Request("lobby.getAnnouncement", [], reply =>
    {
        // Kept before the check below, so the version is known even if nothing opens.
        if (reply.Has("version")) _version = reply.Text("version");
        if (reply.Text("isAnnouncement") != "1" && forceOpen != 1) return;
        _OnVersion.Raise(_version);
        _OnContent.Raise(reply.Text("content"));
        // Comes last, so that the text is already in its label when the window opens.
        Wait();
    }, static error => Debug.LogFormat("Code: {0} Message{1}", error.Code, error.Message));

    /// <summary>It closes when the server knows that it was read, and in any case after the question: nobody is locked in.</summary>
    public void SendReadAnnouncement() => _rpcRequest.Request("lobby.saveAnnouncement", new() { ["version"] = _version }, _ => { },
        static error => Debug.LogFormat("Code: {0} Message{1}", error.Code, error.Message), finished: End);
}
