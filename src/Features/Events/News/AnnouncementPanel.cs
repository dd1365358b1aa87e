/// <summary>What is on in the house: titles on the left, the page of the chosen one on the right.</summary>
public sealed class AnnouncementPanel : Component
{
    const float Wide = 1060,
        High = 620,
        ListWide = 330,
        Middle = ListWide / 2 + 10,
        Room = Wide - ListWide - 116,
        Side = 230;

    public required Label Title { get; init; }

    public required Label Time { get; init; }

    public required Label Content { get; init; }

    public required Label Gift { get; init; }

    public required Label Memo { get; init; }

    public required SceneObject Picture { get; init; }

    public required Button Go { get; init; }

    public required NewWebViewPanel Web { get; init; }

    public Rows<AnnouncementManager.AnnounceInfo> Titles { get; private set; } = null!;

    public readonly StringEvent _OnImage = new(),
        _OnWebView = new();

    /// <summary>With the id of the one whose page is shown.</summary>
    public readonly StringEvent OnChosen = new();

    public string _CurContentID { get; private set; } = "-1";

    static AnnouncementManager Manager => AnnouncementManager.Instance;

    public static void Build(ScenePlaces places)
    {
        if (places.Board is null)
            return;
        var item = places.Scene.Child("Announcements");
        var manager = item.Add(new AnnouncementManager());
        var request = item.Add(new AnnouncementRequest { _RpcRequester = places.Managers.Requester, Manager = manager });
        request.OnAnswer.To(manager, static m => m.ResetAnnouneInfo());
        request._OnEnd.To(manager, static m => m.UpdateListData());
        var dialog = Dialog.Build(places.Scene, "news.title", Wide, High, Fill);
        var entrance = places.Top.Hang("📢", "news.title", "loudPublic");
        foreach (var asked in (SceneEvent[])[entrance.Button.OnClick, places.Managers.Caller.OnOpenLoudPublicEvent])
            asked.To(dialog, static d => d.Open());
        request._OnEnd.To(places.Lights, static l =>
        {
            l.UpdateLookADTime();
            l.closeLight("loudPublic");
        });
        dialog.OnOpen.To(request, static r => r.GetActivityList());
        AnnouncementControl.Build(places);
    }

    public void CreateItem() => Titles.Show([.. Manager.AnnounceInfoList]);

    public void ShowActivityContent(string id)
    {
        var info = Manager.GetAnnounceInfo(id);
        _CurContentID = info.id;
        // Of a kind that this version does not know, there is nothing to show.
        if (info.type is not ("image" or "text" or "webview"))
            info = AnnouncementManager.AnnounceInfo.Blank;
        Web.CloseWebViewPanel();
        var (isText, isPage) = (info.type == "text", info.type == "webview");
        var hasPicture = !isPage && info.image.Length > 0;
        Title.Text = info.title;
        Time.Text = isText ? string.Join("   ·   ", new[] { info.times, info.target }.Where(static text => text.Length > 0)) : "";
        (Content.Text, Memo.Text) = isText ? (info.content, info.memo) : ("", "");
        Gift.Text = isText && info.gift.Length > 0 ? $"🎁 {info.gift}" : "";
        // Beside words a picture is small.
        Picture.AnchoredPosition = isText ? new(Middle - Room / 2 + 20 + Side / 2, -6) : new(Middle, -30);
        Picture.Size = isText ? new(Side, Side) : new(Room - 40, 330);
        var words = hasPicture ? Side + 20 : 0;
        (Content.Owner.AnchoredPosition, Content.Owner.Size) = (new(Middle + words / 2, -6), new(Room - 60 - words, Side));
        Picture.Active = hasPicture;
        if (hasPicture)
            _OnImage.Raise(info.image);
        Go.Owner.Active = !isPage && info.url.Length > 0;
        if (isPage)
            _OnWebView.Raise(info.url);
        OnChosen.Raise(_CurContentID);
    }

    public void ActivityButtonClick()
    {
        if (_CurContentID is "" or "-1")
            return;
        var info = Manager.GetAnnounceInfo(_CurContentID);
        if (info.urlOpenBlank == "y")
            World.Device.OpenLink(info.url);
        else if (info.urlOpenBlank == "n")
            CallerProxy.Instance.Analysis(info.url);
    }

    static void Fill(Dialog dialog)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        panel.Child("Page").At(Middle, -30, Room + 16, High - 150).Draw(Look.Well);
        var picture = panel.Child("Picture").At(Middle, 0, Side, Side);
        var web = WebView.Build(panel, Middle, -56, Room + 16, High - 202);
        web.Owner.Active = false;
        var page = panel.Add(
            new AnnouncementPanel
            {
                Title = panel.Child("Name").At(Middle, 174, Room - 20, 38).Write("", Styles.Golden.Sized(26)),
                Time = panel.Child("Time").At(Middle, 142, Room - 20, 26).Write("", Styles.Small.Sized(16)),
                Content = panel.Child("Content").At(Middle, 0, Room - 60, Side).Write("", Styles.Reading.Sized(20)),
                Gift = panel.Child("Gift").At(Middle, -146, Room - 40, 34).Write("", Styles.Text.Sized(20).Colored(Palette.PaleGold)),
                Memo = panel.Child("Memo").At(Middle, -180, Room - 40, 28).Write("", Styles.Small.Sized(15)),
                Picture = picture,
                Go = panel.Button("mail.go", Tone.Green, Middle, -High / 2 + 78, 220, 54),
                Web = panel.Add(new NewWebViewPanel { webViewObject = web }),
            }
        );
        page._OnWebView.To(page.Web, static (w, address) => w.OpenWebViewPanel(address));
        dialog.OnClose.To(page.Web, static w => w.CloseWebViewPanel());
        page._OnImage.To(NewsLook.Show(picture.Add(new Image()), () => picture.Size));
        var next = panel.Add(new UICloseGoToProxy { OnStateEvents = [new() { key = "go" }] });
        next.OnStateEvents[0].OnEvent.To(page, static p => p.ActivityButtonClick());
        page.Go.OnClick.To(next, static n => n.SetKey("go"));
        page.Go.OnClick.To(dialog, static d => d.Close());
        dialog.OnClose.To(next, static n => n.RunKey());
        page.Titles = panel.Rows<AnnouncementManager.AnnounceInfo>(
            -Wide / 2 + 46 + ListWide / 2,
            -30,
            ListWide,
            High - 150,
            66,
            "news.none",
            row => AnnouncementBtnItem.Build(row, ListWide, page).SetData
        );
        Manager._OnID.To(page, static (p, id) => p.ShowActivityContent(id));
        Manager._OnUpdateList.To(page, static p =>
        {
            p.CreateItem();
            Manager.DoResetDefaultPanel(0);
        });
    }
}

/// <summary>The title of one announcement. The most important ones burn.</summary>
public sealed class AnnouncementBtnItem : Component
{
    public required Image Ground { get; init; }

    public required Label Title { get; init; }

    public required SceneObject Hot { get; init; }

    public required AnnouncementPanel Page { get; init; }

    public readonly StringEvent _OnID = new();

    /// <summary>With its place in the list.</summary>
    public readonly IntEvent _OnOrderIndex = new();

    public string ID { get; private set; } = "";

    public int OrderIndex { get; private set; }

    public static AnnouncementBtnItem Build(SceneObject row, float width, AnnouncementPanel page)
    {
        var item = row.Add(
            new AnnouncementBtnItem
            {
                Ground = row.Draw(Look.Tab(false)),
                Title = row.Child("Title").Fill(18, 4, 48, 4).Write("", Styles.Left.Sized(18) with { Outline = 1.8f }),
                Hot = row.Emoji("🔥", width / 2 - 46, 0, 26),
                Page = page,
            }
        );
        row.Add(new Button()).OnClick.To(item, static i => i.OnButtonClick());
        item._OnID.To(page, static (p, id) => p.ShowActivityContent(id));
        page.OnChosen.To(item, static (i, chosen) => i.Ground.Sprite = Look.Tab(chosen == i.ID));
        return item;
    }

    public void SetData(AnnouncementManager.AnnounceInfo info)
    {
        (ID, OrderIndex) = (info.id, info.order_Index);
        (Title.Text, Hot.Active, Ground.Sprite) = (info.title, info.color == "orange", Look.Tab(ID == Page._CurContentID));
    }

    public void OnButtonClick()
    {
        _OnID.Raise(ID);
        _OnOrderIndex.Raise(OrderIndex);
    }
}

/// <summary>One announcement that every player reads once. It waits until no other window that opens by itself is there.</summary>
public sealed class AnnouncementControl : PanelProxy
{
    /// <summary>Of the announcement that came last.</summary>
    public string version { get; private set; } = "";

    /// <summary>The one beside it, unless the scene has another for it.</summary>
    public RpcRequester _rpcRequest
    {
        get => field ??= Get<RpcRequester>()!;
        init;
    }

    public readonly StringEvent _OnVersion = new(),
        _OnContent = new();

    Ask Announced => field ??= new(_rpcRequest, "lobby.getAnnouncement") { Refusing = Refusing.NotAtAll };

    Ask Seen => field ??= new(_rpcRequest, "lobby.saveAnnouncement") { Refusing = Refusing.InPlace };

    public static void Build(ScenePlaces places)
    {
        var control = places.Scene.Child("Announcement").Add(new AnnouncementControl { _rpcRequest = places.Managers.Requester });
        var dialog = Dialog.Build(places.Scene, "news.week", 720, 420);
        var text = dialog.Panel.Child("Text").At(0, 8, 610, 190).Write("", Styles.Reading.Sized(21));
        dialog.Panel.Button("b001", Tone.Green, 0, -142, 220, 58).AsOnlyAnswer().OnClick.To(control, static c => c.SendReadAnnouncement());
        var version = dialog.Panel.Child("Version").At(262, -162, 130, 24).Write("", Styles.Small.Sized(14));
        control._OnVersion.To(version, static (label, number) => label.Text = number.Length > 0 ? $"#{number}" : "");
        control._OnContent.To(text, static (label, content) => label.Text = content);
        control.OnOpenPanel.To(dialog, static d => d.Open());
        control.OnClosePanel.To(dialog, static d => d.Close());
        places.Managers.Starter.OnStart.To(control, static c => c.CheckAnnouncementOpen(0));
    }

    public void CheckAnnouncementOpen(int forceOpen) =>
        Announced.Send(answered: reply =>
        {
            if (reply.Has("version"))
                version = reply.Text("version");
            if (reply.Text("isAnnouncement") != "1" && forceOpen != 1)
                return;
            _OnVersion.Raise(version);
            _OnContent.Raise(reply.Text("content"));
            Wait();
        });

    /// <summary>It closes when the server knows that it was read, and in any case after the question: nobody is locked in.</summary>
    public void SendReadAnnouncement() => Seen.Send(new() { ["version"] = version }, ended: End);
}
