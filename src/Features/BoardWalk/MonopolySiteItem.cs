using Zelk.Sheets;

/// <summary>One place of the walk.</summary>
public sealed class MonopolySiteItem : Component
{
    public const float Size = 122;

    public required MonopolySiteItemDetail Detail { get; init; }

    public required MonopolyFriendItem _otherPlayer { get; init; }

    /// <summary>The planks to the next place.</summary>
    public required SceneObject _line { get; init; }

    public static MonopolySiteItem Build(SceneObject content, float x, SceneObject line, Action<string> open)
    {
        var item = Hang(content, "Site", x - Size / 2, 182, Size, Size);
        var detail = MonopolySiteItemDetail.Build(item);
        detail._OnSiteId.To(open);
        var friend = item.Child("Friend").At(44, 48, 38, 38);
        friend.Add(new Group { Clips = true, Rounding = 19 });
        friend.Add(new Image());
        var site = item.Add(
            new MonopolySiteItem
            {
                Detail = detail,
                _line = line,
                _otherPlayer = friend.Add(new MonopolyFriendItem { Photo = friend.Add(new PhotoSticker { canCancelLastRequest = true }) }),
            }
        );
        friend.Add(new Button()).OnClick.To(site._otherPlayer, static f => f.SendUid());
        item.Active = line.Active = false;
        return site;
    }

    public void SetData(MonopolyProxy.Site site, bool isEnd)
    {
        _line.Active = !isEnd;
        if (site.FriendList.Length > 0)
            CreateOtherPlayer(site.FriendList[0]);
        else
            DestroyOtherPlayer();
        Detail.SetDetail(site);
    }

    public void CreateOtherPlayer(MonopolyProxy.Friend friend)
    {
        _otherPlayer.Owner.Active = true;
        _otherPlayer.SetData(friend);
    }

    public void DestroyOtherPlayer() => _otherPlayer.Owner.Active = false;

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

    /// <summary>With the id of the place that was pressed.</summary>
    public readonly StringEvent _OnSiteId = new();

    MonopolyProxy.Site _site;

    public static MonopolySiteItemDetail Build(SceneObject item)
    {
        var (station, tag) = (item.Draw(WalkLook.Station(BoardSite.Rest)), item.Child("Owner").At(0, -78, 116, 22));
        tag.Draw(EntranceLook.Note);
        var picture = item.Child("Picture").At(0, 10, 76, 76);
        var detail = item.Add(
            new MonopolySiteItemDetail
            {
                Picture = picture.Add(new MonopolyStationObjectCreator { Image = picture.Add(new Image()), Size = 60 }),
            }
        );
        detail._OnTitle.To(item.Child("Name").At(0, -40, 104, 22).Write("", Styles.Text.Sized(15)), static (l, title) => l.Text = title);
        detail._OnOnwer.To(
            tag.Child("Text").Fill(6, 0, 6, 0).Write("", Styles.Text.Sized(15).Colored(Palette.PaleGold)),
            static (l, owner) => l.Text = owner
        );
        detail._OnType.To(station, static (s, type) => s.Sprite = WalkLook.Station(type));
        detail._OnType.To(tag, static (t, type) => t.Active = type is BoardSite.Land or Own);
        item.Add(new Button()).OnClick.To(detail, static d => d.SendSiteId());
        return detail;
    }

    const string Own = "own";

    public void SetDetail(MonopolyProxy.Site site)
    {
        _site = site;
        var (proxy, isOwn) = (MonopolyProxy.Instance, site.Owner.Length > 0 && site.Owner == PlayerProxy.Instance.Name);
        var walk = proxy.GetMapDetailData;
        Picture.Despawn();
        _OnTitle.Raise(proxy.SiteParameter.GetSiteName(walk.MonopolyId, walk.MapType, site.Id));
        _OnOnwer.Raise(site.Owner.Length > 0 ? site.Owner : $"{site.Price} ⭐");
        _OnType.Raise(isOwn ? Own : site.Type);
        _OnCanBuy.Raise(site.CanBuy == 1);
        Picture.Create(site.iconId);
    }

    public void SendSiteId() => _OnSiteId.Raise(_site.Id);
}

/// <summary>Shows a place's picture.</summary>
public sealed class MonopolyStationObjectCreator : Component
{
    public required Image Image { get; init; }

    public required float Size { get; init; }

    public void Create(string objectKey) =>
        Image.Sprite = Array.Find([.. BoardMaps.All.SelectMany(static map => map.Sites)], site => site.Id == objectKey) is { } site
            ? Look.Emoji(site.Emoji, Size)
            : null;

    public void Despawn() => Image.Sprite = null;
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
