/// <summary>A line of the board: who has won what, and when.</summary>
public sealed class RankItemManager : Component
{
    /// <summary>
    /// The distance from one line to the next. The row itself is 5 lower, which leaves the gap, and
    /// WheelBoard moves its copies down by exactly this much to make room for one line.
    /// </summary>
    public const float High = 47;

    /// <summary>
    /// Empty until the line has been filled. OpenPlayerInfo relies on that to ignore presses on an
    /// empty line.
    /// </summary>
    string _uid = "";

    public PhotoSticker? _avatarPS { get; init; }

    /// <summary>
    /// Taken from the photo when the row is built, and shown whenever the line gets another player.
    /// </summary>
    public required Sprite _defultSprite { get; init; }

    public required Image Image { get; init; }

    public required Label Name { get; init; }

    public required Label Award { get; init; }

    public required Label Time { get; init; }

    /// <summary>With the uid of a player whose line was pressed.</summary>
    public readonly StringEvent _OnPlayerInfoEvent = new();

    public static RankItemManager Build(SceneObject parent, float y, float width)
    {
        var row = parent.Child("Line").At(0, y, width, High - 5);
        row.Draw(Look.Tab(false));
        var photo = row.Child("Face").At(-width / 2 + 25, 0, 34, 34).PlayerPhoto(34);
        var item = row.Add(
            new RankItemManager
            {
                Image = photo.Get<Image>()!,
                _defultSprite = photo.SpriteBasicPicture!,
                _avatarPS = photo,
                Name = row.Child("Name").Fill(50, 19, 116, 1).Write("", Styles.Name.Sized(16)),
                Award = row.Child("Award").Fill(50, 1, 16, 21).Write("", Styles.Left.Sized(15).Colored(Palette.Gold)),
                Time = row.Child("Time")
                    .Fill(width - 118, 19, 14, 1)
                    .Write("", Styles.Small.Sized(12) with { Across = Align.End, Color = new(255, 255, 255, 150) }),
            }
        );
        row.Add(new Button()).OnClick.To(item, static i => i.OpenPlayerInfo());
        return item;
    }

    /// <summary>
    /// Fills the line for another player. Lines are used again for each wheel, so everything that
    /// was seen before has to be replaced here.
    /// </summary>
    public void SetRankInfo(string picurl, string name, string award, int timestamp, string uid)
    {
        _uid = uid;
        // The plain picture comes before the new address, so that the line doesn't go on showing
        // the face of the player before.
        Image.Sprite = _defultSprite;
        (Name.Text, Award.Text, Time.Text) = (name, award, UTC.GetDate(timestamp));
        _avatarPS?.PhotoStickerUrl = picurl;
    }

    /// <summary>Takes over all that another line tells.</summary>
    public void Copy(RankItemManager from)
    {
        // The uid goes along with the texts, or a press would open the player who stood here
        // earlier.
        _uid = from._uid;
        (Image.Sprite, Name.Text, Award.Text, Time.Text) = (from.Image.Sprite, from.Name.Text, from.Award.Text, from.Time.Text);
        // Either line may be without a photo. Then the address is left as it is, and only the
        // picture has been taken over.
        if (from._avatarPS is { } photo)
            _avatarPS?.PhotoStickerUrl = photo.PhotoStickerUrl;
    }

    /// <summary>
    /// Raises nothing for an empty line or for the player's own.
    /// </summary>
    public void OpenPlayerInfo()
    {
        if (_uid.Length > 0 && _uid != PlayerProxy.Instance.Id)
            _OnPlayerInfoEvent.Raise(_uid);
    }
}
