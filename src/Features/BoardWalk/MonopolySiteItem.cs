/*
 * Shows one place of the board, with its picture, name, owner or price, flag, friend and the
 * planks to the next place. Build creates and wires these parts once and leaves the place hidden;
 * MonopolySiteController then switches it on and calls SetData. Places are reused when the board
 * is shown anew, so SetData has to set or clear each part, or something of the former place would
 * stay. Data flows down from SetData to the detail, picture and friend, while presses come back up
 * as events carrying a site id or a uid, taken from the data kept last.
 */
using Zelk.Sheets;

/// <summary>One place of the walk.</summary>
public sealed class MonopolySiteItem : Component
{
    public const float Size = 122;

    public required MonopolySiteItemDetail Detail { get; init; }

    public required MonopolyFriendItem _otherPlayer { get; init; }

    /// <summary>The planks to the next place.</summary>
    public required SceneObject _line { get; init; }

    /// <summary>What is built there, by the kind of the place.</summary>
    public required Image Station { get; init; }

    /// <summary>Flies at both ends of the way.</summary>
    public required Image Flag { get; init; }

    /// <summary>Another place begins to be shown, and is.</summary>
    public readonly SceneEvent _OnStart = new(),
        _OnStop = new();

    /// <summary>
    /// Here x is the middle of the place, and open receives the site id when the place is pressed.
    /// </summary>
    public static MonopolySiteItem Build(SceneObject content, float x, SceneObject line, Action<string> open)
    {
        // Hang wants the left edge, so half the size is taken off: a middle of 200 gives 200 - 61
        // = 139.
        var item = Hang(content, "Site", x - Size / 2, 182, Size, Size);
        var station = item.Draw(WalkLook.Station(BoardSite.Rest));
        var detail = MonopolySiteItemDetail.Build(item);
        detail._OnSiteId.To(open);
        var friend = item.Child("Friend").At(44, 48, 38, 38);
        var site = item.Add(
            new MonopolySiteItem
            {
                Detail = detail,
                _line = line,
                Station = station,
                Flag = item.Child("Flag").At(-42, 60, 36, 36).Add(new Image()),
                _otherPlayer = friend.Add(new MonopolyFriendItem()),
            }
        );
        site._otherPlayer._OnAvatar.To(friend.PlayerPhoto(38), static (p, url) => p.PhotoStickerUrl = url);
        site._otherPlayer._OnUid.To(static uid => MonopolyProxy.Instance.OpenProfile(uid));
        friend.Add(new Button()).OnClick.To(site._otherPlayer, static f => f.SendUid());
        // Both stay hidden until there is data: the controller shows the place, and SetData
        // decides on the planks.
        item.Active = line.Active = false;
        return site;
    }

    public void SetData(MonopolyProxy.Site site, bool isEnd, bool isStart)
    {
        // Planks lead onward, so the last place has none.
        _line.Active = !isEnd;
        _OnStart.Raise();
        // Only the first friend in the list is shown, however many stand there.
        if (site.FriendList.Length > 0)
            CreateOtherPlayer(site.FriendList[0]);
        else
            DestroyOtherPlayer();
        CreateStationTypeObject(site);
        CreateStationTypeObject(isEnd, isStart);
        Detail.SetDetail(site);
        _OnStop.Raise();
    }

    /// <summary>The player knows his own from afar.</summary>
    public void CreateStationTypeObject(MonopolyProxy.Site site) =>
        Station.Sprite = WalkLook.Station(site.Owner.Length > 0 && site.Owner == PlayerProxy.Instance.Name ? "own" : site.Type);

    /// <summary>
    /// The end is tested first, so a way of a single place gets the finish flag. Null takes away a
    /// flag left from an earlier board.
    /// </summary>
    public void CreateStationTypeObject(bool isEnd, bool isStart) =>
        Flag.Sprite =
            isEnd ? Look.Emoji("🏁", 28)
            : isStart ? Look.Emoji("🚩", 28)
            : null;

    public void CreateOtherPlayer(MonopolyProxy.Friend friend)
    {
        _otherPlayer.Owner.Active = true;
        _otherPlayer.SetData(friend);
    }

    /// <summary>
    /// The friend is only hidden, and CreateOtherPlayer shows the same object again.
    /// </summary>
    public void DestroyOtherPlayer() => _otherPlayer.Owner.Active = false;

    /// <summary>
    /// Callers give y as a distance downwards; it is negated here, so 182 is stored as -182.
    /// </summary>
    internal static SceneObject Hang(SceneObject parent, string name, float x, float y, float width, float height)
    {
        var item = parent.Child(name).Corner(0, 1);
        (item.Size, item.AnchoredPosition) = (new Vector2(width, height), new Vector2(x, -y));
        return item;
    }
}

/// <summary>What stands at a place: its picture, its name and its owner.</summary>
public sealed class MonopolySiteItemDetail : Component
{
    public required MonopolyStationObjectCreator Picture { get; init; }

    public readonly StringEvent _OnTitle = new(),
        _OnOnwer = new(),
        _OnType = new();

    public readonly BoolEvent _OnCanBuy = new();

    /// <summary>Another place begins to be shown, and is.</summary>
    public readonly SceneEvent _OnStart = new(),
        _OnStop = new();

    /// <summary>With the id of the place that was pressed.</summary>
    public readonly StringEvent _OnSiteId = new();

    /// <summary>
    /// The price tag's handlers and the press read this, so SetDetail stores it before raising
    /// anything.
    /// </summary>
    MonopolyProxy.Site _site;

    public static MonopolySiteItemDetail Build(SceneObject item)
    {
        var tag = item.Child("Owner").At(0, -78, 116, 22);
        tag.Draw(EntranceLook.Note);
        var picture = item.Child("Picture").At(0, 10, 76, 76);
        var detail = item.Add(
            new MonopolySiteItemDetail
            {
                Picture = picture.Add(new MonopolyStationObjectCreator { Image = picture.Add(new Image()), Size = 60 }),
            }
        );
        detail._OnTitle.To(item.Child("Name").At(0, -40, 104, 22).Write("", Styles.Text.Sized(15)), static (l, title) => l.Text = title);
        // A place without an owner shows its price instead, such as "300 ⭐". The price comes from
        // the kept site, since the event carries only the owner.
        detail._OnOnwer.To(tag.Child("Text").Fill(6, 0, 6, 0).Write("", Styles.Text.Sized(15).Colored(Palette.PaleGold)), (l, owner) =>
            l.Text = owner.Length > 0 ? owner : $"{detail._site.Price} ⭐"
        );
        detail._OnStart.To(detail.Picture, static p => p.Despawn());
        // The type itself is ignored: a place with a price of 0 has no tag at all, whatever the
        // owner text says.
        detail._OnType.To(tag, (t, _) => t.Active = detail._site.Price > 0);
        item.Add(new Button()).OnClick.To(detail, static d => d.SendSiteId());
        return detail;
    }

    public void SetDetail(MonopolyProxy.Site site)
    {
        _site = site;
        var proxy = MonopolyProxy.Instance;
        var walk = proxy.GetMapDetailData;
        // This clears the former picture through Despawn, so it must come before Picture.Create,
        // or the new picture would be wiped.
        _OnStart.Raise();
        _OnTitle.Raise(proxy.SiteParameter.GetSiteName(walk.MonopolyId, walk.MapType, site.Id, site.Title));
        _OnOnwer.Raise(site.Owner);
        _OnType.Raise(site.Type);
        // The server sends a number, and only 1 means that the place can be bought.
        _OnCanBuy.Raise(site.CanBuy == 1);
        Picture.Create(site.iconId, site.Type);
        _OnStop.Raise();
    }

    public void SendSiteId() => _OnSiteId.Raise(_site.Id);
}

/// <summary>Shows a place's picture.</summary>
public sealed class MonopolyStationObjectCreator : Component
{
    public required Image Image { get; init; }

    public required float Size { get; init; }

    /// <summary>
    /// The emoji is chosen from both the picture's key and the kind of place, then drawn at the
    /// size fixed in Build.
    /// </summary>
    public void Create(string objectKey, string kind) => Image.Sprite = Look.Emoji(BoardMaps.EmojiOf(objectKey, kind), Size);

    public void Despawn() => Image.Sprite = null;
}

/// <summary>A friend who stands at a place.</summary>
public sealed class MonopolyFriendItem : Component
{
    public readonly StringEvent _OnAvatar = new();

    /// <summary>He was pressed: with his uid.</summary>
    public readonly StringEvent _OnUid = new();

    /// <summary>
    /// Kept for the press, which comes later than the data and needs the uid.
    /// </summary>
    MonopolyProxy.Friend _friend;

    public void SetData(MonopolyProxy.Friend friend)
    {
        _friend = friend;
        _OnAvatar.Raise(friend.Avatar);
    }

    public void SendUid() => _OnUid.Raise(_friend.Uid);
}
