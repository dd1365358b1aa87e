using Zelk.Sheets;

/// <summary>One place of the walk.</summary>
public sealed class MonopolySiteItem : Component
{
    public const float Size = 122;

    public required Image Station { get; init; }

    public required Image Picture { get; init; }

    public required Label Title { get; init; }

    public required Label Owned { get; init; }

    public required MonopolyFriendItem _otherPlayer { get; init; }

    public string SiteId { get; private set; } = "";

    public static MonopolySiteItem Build(SceneObject content, float x, Action<string> open)
    {
        var item = Hang(content, "Site", x - Size / 2, 182, Size, Size);
        var tag = item.Child("Owner").At(0, -78, 116, 22);
        var friend = item.Child("Friend").At(44, 48, 38, 38);
        friend.Add(new Group { Clips = true, Rounding = 19 });
        friend.Add(new Image());
        var site = item.Add(
            new MonopolySiteItem
            {
                Station = item.Draw(WalkLook.Station(BoardSite.Rest)),
                Picture = item.Child("Picture").At(0, 10, 76, 76).Add(new Image()),
                Title = item.Child("Name").At(0, -40, 104, 22).Write("", Styles.Text.Sized(15)),
                Owned = tag.Child("Text").Fill(6, 0, 6, 0).Write("", Styles.Text.Sized(15).Colored(Palette.PaleGold)),
                _otherPlayer = friend.Add(new MonopolyFriendItem { Photo = friend.Add(new PhotoSticker { canCancelLastRequest = true }) }),
            }
        );
        friend.Add(new Button()).OnClick.To(site._otherPlayer, static f => f.SendUid());
        tag.Draw(EntranceLook.Note);
        item.Add(new Button()).OnClick.To(() => open(site.SiteId));
        item.Active = false;
        return site;
    }

    public void SetData(MonopolyProxy.Site site, BoardSite sheet)
    {
        SiteId = site.Id;
        Station.Sprite = WalkLook.Station(site.Owner.Length > 0 && site.Owner == PlayerProxy.Instance.Name ? "own" : site.Type);
        Picture.Sprite = Look.Emoji(sheet.Emoji, 60);
        Title.Text = Refusals.Text(sheet.Name);
        Owned.Text = site.Owner.Length > 0 ? site.Owner : $"{site.Price} ⭐";
        Owned.Owner.Parent!.Active = site.Type == BoardSite.Land;
        _otherPlayer.Owner.Active = site.FriendList.Length > 0;
        if (_otherPlayer.Owner.Active)
            _otherPlayer.SetData(site.FriendList[0]);
    }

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
