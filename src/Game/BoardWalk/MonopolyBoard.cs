/*
 * Builds and runs the strip of places that the player's token walks along.
 * MonopolyPlayerController.Build makes enough places for the longest map, and SetSites later fills
 * those the current map uses and hides the rest. InitPlayerSite puts token and view where
 * MonopolyProxy says the player is and reads the direction; it has to run before PlayerMove, which
 * starts from that index and direction. Token and places share the spacing constants, so both must
 * change together.
 */
using Zelk.Sheets;

/// <summary>One place of the walk.</summary>
public sealed class MonopolySiteItem : Component
{
    public const float Size = 122;

    public required Image Station { get; init; }

    public required Image Picture { get; init; }

    public required Label Title { get; init; }

    public required Label Owned { get; init; }

    public required MonopolyFriendItem OtherPlayer { get; init; }

    public string SiteId { get; private set; } = "";

    /// <summary>
    /// Here x is the centre of the place, while Hang wants the left edge, hence the half size taken
    /// off: a centre of 110 starts at 49. The item stays inactive until SetSites turns it on.
    /// </summary>
    public static MonopolySiteItem Build(SceneObject content, float x, Action<string> open)
    {
        var item = Hang(content, "Site", x - Size / 2, 182, Size, Size);
        var tag = item.Child("Owner").At(0, -78, 116, 22);
        var friend = item.Child("Friend").At(44, 48, 38, 38);
        friend.Add(new Group { Clips = true, Rounding = 19 });
        friend.Add(new Image());
        var site = item.Add(new MonopolySiteItem
        {
            Station = item.Draw(WalkLook.Station(BoardSite.Rest)),
            Picture = item.Child("Picture").At(0, 10, 76, 76).Add(new Image()),
            Title = item.Child("Name").At(0, -40, 104, 22).Write("", Styles.Text.Sized(15)),
            Owned = tag.Child("Text").Fill(6, 0, 6, 0).Write("", Styles.Text.Sized(15).Colored(Palette.PaleGold)),
            OtherPlayer = friend.Add(new MonopolyFriendItem { Photo = friend.Add(new PhotoSticker { canCancelLastRequest = true }) }),
        });
        friend.Add(new Button()).OnClick.To(site.OtherPlayer, static f => f.SendUid());
        tag.Draw(EntranceLook.Note);
        // SiteId is read at the click, not now, so the button opens whatever site SetData put here
        // last.
        item.Add(new Button()).OnClick.To(() => open(site.SiteId));
        item.Active = false;
        return site;
    }

    public void SetData(MonopolyProxy.Site site, BoardSite sheet)
    {
        SiteId = site.Id;
        // Ownership is decided by comparing names, and the player's own station look takes
        // precedence over the site's type.
        Station.Sprite = WalkLook.Station(site.Owner.Length > 0 && site.Owner == PlayerProxy.Instance.Name ? "own" : site.Type);
        Picture.Sprite = Look.Emoji(sheet.Emoji, 60);
        Title.Text = Refusals.Text(sheet.Name);
        Owned.Text = site.Owner.Length > 0 ? site.Owner : $"{site.Price} ⭐";
        // The label sits inside the tag, so its parent is switched to hide the whole tag. Only
        // land shows an owner or a price.
        Owned.Owner.Parent!.Active = site.Type == BoardSite.Land;
        OtherPlayer.Owner.Active = site.FriendList.Length > 0;
        // Only the first friend of the list is shown.
        if (OtherPlayer.Owner.Active) OtherPlayer.SetData(site.FriendList[0]);
    }

    /// <summary>
    /// Counts y downwards from the parent's top and negates it for the anchored position.
    /// </summary>
    internal static SceneObject Hang(SceneObject parent, string name, float x, float y, float width, float height)
    {
        var item = parent.Child(name).Corner(0, 1);
        (item.Size, item.AnchoredPosition) = (new Vector2(width, height), new Vector2(x, -y));
        return item;
    }
}

/// <summary>A friend who stands at a place.</summary>
public sealed class MonopolyFriendItem : Component
{
    public required PhotoSticker Photo { get; init; }

    MonopolyProxy.Friend _friend;

    public void SetData(MonopolyProxy.Friend friend)
    {
        _friend = friend;
        Photo.PhotoStickerUrl = friend.Avatar;
    }

    public void SendUid() => MonopolyProxy.Instance.OpenProfile(_friend.Uid);
}

/// <summary>The places in a line. Before a map is chosen, the shore is empty.</summary>
public sealed class MonopolySiteController : Component
{
    public required MonopolySiteItem[] _siteItems { get; init; }

    public void SetSites()
    {
        var map = MonopolyProxy.Instance.GetMapDetailData;
        var (sites, sheet) = (map.SiteList, BoardMaps.Of(map.MapType).Sites);
        for (var i = 0; i < _siteItems.Length; i++)
        {
            _siteItems[i].Owner.Active = i < sites.Length;
            // Matched by id, not by position. An id that the sheet lacks takes the look of the
            // sheet's first entry, so the sheet must not be empty.
            if (i < sites.Length) _siteItems[i].SetData(sites[i], Array.Find(sheet, site => site.Id == sites[i].Id) ?? sheet[0]);
        }
    }
}

/// <summary>The player's token, which walks along the places while the view follows.</summary>
public sealed class MonopolyPlayerController : Component
{
    /// <summary>
    /// Step lies between the centres of neighbouring places, and Edge is the centre of the first.
    /// Wide is the visible width: the shore's 1100 less 4 on either side.
    /// </summary>
    const float Step = 150, Edge = 110, Wide = 1092;

    /// <summary>
    /// Slightly longer than the 0.3 of the hop clip, so one hop is over before the next begins.
    /// </summary>
    const double _moveWait = 0.34;

    static readonly Controller Hopping = new Controller().State("Rest").State("Hop", new Clip(0.3f).Move("Face", Motions.Slide(0, 34, ease: Eases.Hump), length: 0.28f)).AtEnd(from: "Hop", to: "Rest");

    public required MonopolySiteController Sites { get; init; }

    public required SceneObject _playerItem { get; init; }

    public required ScrollView View { get; init; }

    int _currentMapSiteIndex;
    bool _isRising;

    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    /// <summary>
    /// The scroll share that centres the current place. With a range of 1000, index 5 gives (110 +
    /// 750 - 546) / 1000 = 0.314. Indexes 0 to 2 come out negative and stay at 0. The lower limit
    /// of 1 prevents a division by zero when nothing can scroll.
    /// </summary>
    float Goal => Math.Clamp((Edge + Step * _currentMapSiteIndex - Wide / 2) / Math.Max(1, View.Range.X), 0, 1);

    public static MonopolyPlayerController Build(SceneObject panel, Action<string> open)
    {
        var count = BoardMaps.All.Max(static map => map.Sites.Length);
        var shore = panel.Child("Shore").At(0, 46, 1100, 390);
        shore.Draw(WalkLook.Shore);
        var window = shore.Child("Window").Fill(4, 0, 4, 0);
        window.Add(new Group { Clips = true, Rounding = 14 });
        var content = window.Child("Content").At(0, 0, Edge * 2 + Step * (count - 1), 390);
        // One plank fewer than places, each reaching from one centre to the next.
        for (var i = 0; i + 1 < count; i++) MonopolySiteItem.Hang(content, "Planks", Edge + Step * i, 300, Step, 34).Draw(WalkLook.Planks);
        MonopolySiteItem[] sites = [.. Enumerable.Range(0, count).Select(i => MonopolySiteItem.Build(content, Edge + Step * i, open))];
        var token = MonopolySiteItem.Hang(content, "Token", 0, 0, 70, 90);
        var face = token.Child("Face").At(0, 0, 64, 64);
        face.Draw(Look.Knob);
        var inside = face.Child("Inside").At(0, 0, 54, 54);
        inside.Add(new Group { Clips = true, Rounding = 27 });
        var photo = inside.Child("Photo").Fill();
        photo.Add(new Image());
        photo.Add(new PhotoSticker()).PhotoStickerUrl = PlayerProxy.Instance.Pic;
        token.Add(new StateMachine { Controller = Hopping });
        return shore.Add(new MonopolyPlayerController { Sites = shore.Add(new MonopolySiteController { _siteItems = sites }), _playerItem = token, View = window.Add(new ScrollView { Content = content, Across = true, Down = false }) });
    }

    public void InitPlayerSite()
    {
        // A negative place hides the token; Put then treats it as index 0, so the view shows the
        // start.
        _playerItem.Active = Proxy.Place >= 0;
        Put(Proxy.Place);
        _isRising = Proxy.GetMapDetailData.CurrentData.Direction == "asc";
        View.AcrossPosition = Goal;
    }

    /// <summary>From where the player saw himself last. The server's word on the end counts, wherever the steps have led.</summary>
    public IEnumerator<Wait> PlayerMove(int distance)
    {
        foreach (var (index, _) in BoardMaps.Walk(Proxy.GetMapDetailData.SiteList.Length, _currentMapSiteIndex, _isRising, distance))
        {
            Put(index);
            _playerItem.Get<StateMachine>()!.Play("Hop");
            // Put has already changed the index, so Goal belongs to the new place. The token is
            // there at once, while the view glides from its old position and the next step waits
            // for it.
            var from = View.AcrossPosition;
            yield return Wait.For(Run(Motions.Over(_moveWait, share => View.AcrossPosition = from + (Goal - from) * share)));
        }

        // Takes place and direction from the proxy again, which corrects any difference from the
        // steps just shown.
        InitPlayerSite();
    }

    void Put(int index)
    {
        _currentMapSiteIndex = Math.Max(0, index);
        // The 35 is half the token's width of 70, which centres it on the place: index 2 gives 110
        // + 300 - 35 = 375.
        _playerItem.AnchoredPosition = new Vector2(Edge + Step * _currentMapSiteIndex - 35, -106);
    }
}
