/// <summary>
/// Builds the news window and the announcement shown at the start, and keeps titles and page in
/// step with AnnouncementManager's list. Opening the window sends the request; its answer refills
/// the manager, whose update event makes the panel rebuild the rows and show the page read before,
/// or else the first. A click on a title takes the same path into ShowActivityContent, which raises
/// events that the labels, pictures and web view follow. The id of the shown page is shared by
/// redrawing, lighting and the link button, and goes back to "-1" on closing. AnnouncementControl
/// works apart from this, with its own requests and window.
/// </summary>
public class GameObjectsEvent : SceneEvent<SceneObject[]>;

/// <summary>What is on in the house: titles on the left, the page of the chosen one on the right.</summary>
public sealed class AnnouncementPanel : Component
{
    /// <summary>
    /// Places are measured from the middle of the window. Middle is 330 / 2 + 10 = 175 and Room is
    /// 1060 - 330 - 116 = 614, so the page's well, 630 wide, reaches from -140 to 490, right of the
    /// titles.
    /// </summary>
    const float Wide = 1060,
        High = 620,
        ListWide = 330,
        Middle = ListWide / 2 + 10,
        Room = Wide - ListWide - 116,
        Side = 230;

    public Views<AnnouncementBtnItem> Titles { get; private set; } = null!;

    /// <summary>Everything of a page has been told: of one with a picture, with words, or from the web.</summary>
    public readonly SceneEvent[] _OnPageType = [new(), new(), new()];

    public readonly StringEvent _OnTitle = new(),
        _OnTime = new(),
        _OnTarget = new(),
        _OnBanner = new(),
        _OnContent = new(),
        _OnGift = new(),
        _OnMeno = new(),
        _OnNoGift = new(),
        _OnNoMeno = new(),
        _OnImage = new(),
        _OnWebView = new();

    /// <summary>Whether the page leads somewhere.</summary>
    public readonly BoolEvent _OnUrlButtonShowEvent = new();

    /// <summary>With the titles' buttons, and with what lights up on each when it is chosen.</summary>
    public readonly GameObjectsEvent _OnObjs = new(),
        _OnImageObjs = new();

    /// <summary>With the id of the one whose page is shown.</summary>
    public readonly StringEvent OnChosen = new();

    /// <summary>Of a kind that this version does not know, there is nothing to show.</summary>
    public readonly SceneEvent OnNoPage = new();

    /// <summary>
    /// The two lists run side by side: the same index means the same row. BuildTitles also takes
    /// that index for the order_Index of the announcement, so rows must be added in the order of
    /// the manager's list.
    /// </summary>
    readonly List<SceneObject> _ClickBtnList = [],
        _ClickBtnImage = [];

    /// <summary>
    /// "-1" stands for nothing chosen yet, and the id of Blank for a choice that was not found.
    /// ActivityButtonClick does nothing for either.
    /// </summary>
    public string _CurContentID { get; private set; } = "-1";

    static AnnouncementManager Manager => AnnouncementManager.Instance;

    public static void Build(ScenePlaces places)
    {
        // Without a board the announcement at the start is not built either, since its Build is
        // called at the end of this method.
        if (places.Board is null)
            return;
        var item = places.Scene.Child("Announcements");
        // The manager must be in the scene before the dialog is filled, because Fill wires itself
        // to AnnouncementManager.Instance.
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
        // The list is asked for at each opening, so the window may first show the old rows and
        // change when the answer comes.
        dialog.OnOpen.To(request, static r => r.GetActivityList());
        NewDay.Watch(dialog, request.GetActivityList);
        AnnouncementControl.Build(places);
    }

    public void CreateItem()
    {
        // The rows below are appended, so without this the buttons of the last list would stay in
        // and shift the indexes by which titles are lit.
        ResetDynamicEvent();
        Titles.Show(Manager.AnnounceInfoList, (item, info) =>
        {
            item.SetData(info);
            _ClickBtnList.Add(item.Owner);
            _ClickBtnImage.Add(item.Owner.FindObject(AnnouncementBtnItem.Clicked)!);
        });
    }

    public void DynamicSetObj()
    {
        // Listeners get copies, which the next ResetDynamicEvent does not empty. Call this after
        // CreateItem; an empty array is what brings up the "Nothing" label.
        _OnObjs.Raise([.. _ClickBtnList]);
        _OnImageObjs.Raise([.. _ClickBtnImage]);
    }

    public void ResetDynamicEvent()
    {
        _ClickBtnList.Clear();
        _ClickBtnImage.Clear();
    }

    public void ShowActivityContent(string id)
    {
        var info = Manager.GetAnnounceInfo(id);
        // The id found is kept, not the one asked for, so an unknown id turns into that of Blank.
        _CurContentID = info.id;
        // Raised before the page's own events, because one listener closes the web view. After
        // _OnWebView it would close the page just opened.
        OnChosen.Raise(_CurContentID);
        switch (info.type)
        {
            case "image":
                _OnTitle.Raise(info.title);
                _OnImage.Raise(info.image);
                // The kind is told last, so that the page becomes visible only when its title and
                // picture have been handed over.
                _OnPageType[0].Raise();
                break;
            case "text":
                _OnUrlButtonShowEvent.Raise(info.url.Length > 0);
                _OnTitle.Raise(info.title);
                // The time must go before the target: the label is first overwritten with the
                // time, and the target is then joined to it.
                _OnTime.Raise(info.times);
                _OnTarget.Raise(info.target);
                _OnBanner.Raise(info.image);
                _OnContent.Raise(info.content);
                (info.gift.Length == 0 ? _OnNoGift : _OnGift).Raise(info.gift);
                (info.memo.Length == 0 ? _OnNoMeno : _OnMeno).Raise(info.memo);
                _OnPageType[1].Raise();
                break;
            case "webview":
                _OnWebView.Raise(info.url);
                _OnPageType[2].Raise();
                break;
            default:
                OnNoPage.Raise();
                break;
        }
    }

    public void ActivityButtonClick()
    {
        if (_CurContentID is "" or "-1")
            return;
        // Looked up afresh, so the link is that of the present list. If the id has gone from it,
        // Blank has neither "y" nor "n" and nothing opens.
        var info = Manager.GetAnnounceInfo(_CurContentID);
        if (info.urlOpenBlank == "y")
            PageReader.OpenOutside(info.url);
        else if (info.urlOpenBlank == "n")
            CallerProxy.Instance.Analysis(info.url);
    }

    static void Fill(Dialog dialog)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        panel.Child("Page").At(Middle, -30, Room + 16, High - 150).Draw(Look.Well);
        var page = panel.Add(new AnnouncementPanel());
        var name = panel.Child("Name").At(Middle, 174, Room - 20, 38);
        name.Write("", Styles.Golden.Sized(26)).Follow(page._OnTitle);
        // The order must match _OnPageType: 0 is the picture, 1 the words. The web view has no
        // entry here, as the reader opens and closes it.
        SceneObject[] pages = [page.BuildPicture(panel), page.BuildWords(panel, dialog)];
        var web = WebView.Build(panel, Middle, -30, Room + 16, High - 150);
        web.Owner.Active = false;
        var reader = panel.Add(new NewWebViewPanel { webViewObject = web });
        page.OnChosen.To(reader, static (r, _) => r.CloseWebViewPanel());
        page._OnWebView.To(reader, static (r, address) => r.OpenWebViewPanel(address));
        dialog.OnClose.To(reader, static r => r.CloseWebViewPanel());
        // OnNoPage is appended as kind 3. Kinds 0 and 1 show their own page and hide the other; 2
        // (web) and 3 match no place, so both are hidden.
        foreach (var (kind, told) in page._OnPageType.Append(page.OnNoPage).Index())
            told.To(() =>
            {
                foreach (var (place, one) in pages.Index())
                    one.Active = place == kind;
                // No title is raised for kinds 2 and 3, so the label would still show that of the
                // page before.
                name.Active = kind < pages.Length;
            });
        page.BuildTitles(panel);
        Manager._OnID.To(page, static (p, id) => p.ShowActivityContent(id));
        Manager._OnUpdateList.To(page, static p =>
        {
            // Rows come first, since showing a page lights its title among them. At the first
            // answer the id is "-1", which is normally not found, so place 0 is chosen; an answer
            // while reading keeps the page if its id is still listed.
            p.CreateItem();
            p.DynamicSetObj();
            if (Manager.GetAnnounceInfo(p._CurContentID).id.Length > 0)
                p.ShowActivityContent(p._CurContentID);
            else
                Manager.DoResetDefaultPanel(0);
        });
        // The list may come anew while he reads. The next time he begins with the first one.
        dialog.OnClose.To(page, static p => p._CurContentID = "-1");
    }

    SceneObject BuildPicture(SceneObject panel)
    {
        var page = panel.Child("Large picture").At(Middle, -30, Room - 40, 330);
        _OnImage.To(NewsLook.Show(page.Add(new Image()), () => page.Size));
        return page;
    }

    SceneObject BuildWords(SceneObject panel, Dialog dialog)
    {
        var page = panel.Child("Words").At(Middle, 0, Room, High);
        var time = page.Child("Time").At(0, 142, Room - 20, 26).Write("", Styles.Small.Sized(16));
        time.Follow(_OnTime);
        // With "Monday" already in the label and the target "All", it reads "Monday   ·   All". An
        // empty part is left out together with its separator.
        _OnTarget.To(time, static (t, target) =>
            t.Text = string.Join("   ·   ", new[] { t.Text, target }.Where(static text => text.Length > 0))
        );
        // The centre is 20 + (230 - 614) / 2 = -172, which puts the left edge 20 inside the page.
        var picture = page.Child("Picture").At(20 + (Side - Room) / 2, -6, Side, Side);
        _OnBanner.To(NewsLook.Show(picture.Add(new Image()), () => picture.Size));
        var content = page.Child("Content").At(0, -6, Room - 60, Side);
        content.Write("", Styles.Reading.Sized(20)).Follow(_OnContent);
        _OnBanner.To(address =>
        {
            picture.Active = address.Length > 0;
            // Words have the room that the picture leaves them.
            var taken = picture.Active ? Side + 20 : 0;
            (content.AnchoredPosition, content.Size) = (new(taken / 2, -6), new(Room - 60 - taken, Side));
        });
        var gift = page.Child("Gift").At(0, -146, Room - 40, 34).Write("", Styles.Text.Sized(20).Colored(Palette.PaleGold));
        gift.Follow(_OnGift, static text => $"🎁 {text}");
        // Raised with the empty gift text, this clears the gift of the page before from the same
        // label.
        gift.Follow(_OnNoGift);
        var memo = page.Child("Memo").At(0, -180, Room - 40, 28).Write("", Styles.Small.Sized(15));
        memo.Follow(_OnMeno);
        memo.Follow(_OnNoMeno);
        var go = page.Button("mail.go", Tone.Green, 0, -High / 2 + 78, 220, 54);
        go.Owner.Active = false;
        _OnUrlButtonShowEvent.To(go.Owner, static (g, leads) => g.Active = leads);
        var next = panel.Add(new UICloseGoToProxy { OnStateEvents = [new() { key = "go" }] });
        next.OnStateEvents[0].OnEvent.To(this, static p => p.ActivityButtonClick());
        // The key must be set before the next listener closes the dialog, because closing is what
        // runs it.
        go.OnClick.To(next, static n => n.SetKey("go"));
        go.OnClick.To(dialog, static d => d.Close());
        // ActivityButtonClick needs the id of the page, so the key has to run before the closing
        // puts _CurContentID back to "-1". That reset is wired later, at the end of Fill.
        dialog.OnClose.To(next, static n => n.RunKey());
        return page;
    }

    void BuildTitles(SceneObject panel)
    {
        // That is -530 + 46 + 165 = -319, so the list spans -484 to -154 and begins 46 from the
        // window's edge.
        var x = -Wide / 2 + 46 + ListWide / 2;
        var list = panel.List(x, -30, ListWide, High - 150, 6);
        // A button grows under the hand.
        list.Content.Get<RowLayout>()!.Padding = 6;
        Titles = list.Owner.Add(
            new Views<AnnouncementBtnItem>
            {
                Content = list.Content,
                Build = (row, _) => AnnouncementBtnItem.Build(row, ListWide - 44, this),
            }
        );
        var none = panel.Child("Nothing").At(x, -30, ListWide - 60, 60);
        none.Write("", Styles.Text.Colored(Palette.PaleGold)).Speak("news.none");
        // Whether there are any is not known yet.
        none.Active = false;
        _OnObjs.To(none, static (n, titles) => n.Active = titles.Length == 0);
        OnChosen.To(this, static (p, id) =>
        {
            // The index is an int and so picks the search by order_Index. Going through all rows
            // also puts out the title chosen before.
            foreach (var (place, light) in p._ClickBtnImage.Index())
                light.Active = Manager.GetAnnounceInfo(place).id == id;
        });
    }
}

/// <summary>The title of one announcement. The most important ones burn.</summary>
public sealed class AnnouncementBtnItem : Component
{
    /// <summary>What lights up when it is chosen.</summary>
    public const string Clicked = "ButtonClicked";

    public required SceneObject Hot { get; init; }

    public readonly StringEvent _OnBtnText = new(),
        _OnID = new();

    /// <summary>With its place in the list.</summary>
    public readonly IntEvent _OnOrderIndex = new();

    public string ID { get; private set; } = "";

    public int OrderIndex { get; private set; }

    public static AnnouncementBtnItem Build(SceneObject row, float width, AnnouncementPanel page)
    {
        row.Size = new(width, 60);
        row.Draw(Look.Tab(false));
        // CreateItem finds this child by its name, so both must use the same constant.
        row.Child(Clicked).Fill().Draw(Look.Tab(true));
        var title = row.Child("Title").Fill(18, 4, 48, 4).Write("", Styles.Left.Sized(18) with { Outline = 1.8f });
        var item = row.Add(new AnnouncementBtnItem { Hot = row.Emoji("🔥", width / 2 - 30, 0, 26) });
        title.Follow(item._OnBtnText);
        row.Add(new Button()).OnClick.To(item, static i => i.OnButtonClick());
        // The row does not light itself. The click goes to the page, whose OnChosen then sets the
        // lights of all rows.
        item._OnID.To(page, static (p, id) => p.ShowActivityContent(id));
        return item;
    }

    public void SetData(AnnouncementManager.AnnounceInfo info)
    {
        // Title, id, place and flame are all set from the one entry, so a later click sends the id
        // that belongs to the title shown.
        _OnBtnText.Raise(info.title);
        (ID, OrderIndex, Hot.Active) = (info.id, info.order_Index, info.color == "orange");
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
        // A requester given at building is used as it is; otherwise the one on the same object is
        // looked up once and kept.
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
        // Passing 0 leaves it to the server whether the window opens; 1 would open it whatever
        // "isAnnouncement" says.
        places.Managers.Starter.OnStart.To(control, static c => c.CheckAnnouncementOpen(0));
    }

    public void CheckAnnouncementOpen(int forceOpen) =>
        Announced.Send(answered: reply =>
        {
            // Kept even if the window stays shut, and left as it was when the answer names none.
            // SendReadAnnouncement sends this value back.
            if (reply.Has("version"))
                version = reply.Text("version");
            if (reply.Text("isAnnouncement") != "1" && forceOpen != 1)
                return;
            // Number and text are filled in before Wait, so the window has its words whenever its
            // turn comes.
            _OnVersion.Raise(version);
            _OnContent.Raise(reply.Text("content"));
            Wait();
        });

    /// <summary>It closes when the server knows that it was read, and in any case after the question: nobody is locked in.</summary>
    public void SendReadAnnouncement() => Seen.Send(new() { ["version"] = version }, ended: End);
}
