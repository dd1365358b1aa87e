/*
 * Builds one chat row and refills it for each message it is to show. Build hangs face, head,
 * bubble, emoji and picture in the row and lets Follow subscribe them to the row's own events.
 * Initialize then works out the kind of message, raises those events in a fixed order so that the
 * parts fill themselves, and ends with Lay, which measures the result and sets the row's height.
 * The kind, held in SetChatRoomMessage, decides side, visible part and size, so it has to be set
 * before the events that depend on it.
 */
using SkiaSharp;

/// <summary>How a message looks: the player's own on the right, all others on the left.</summary>
public enum eChatRoomMessage
{
    /// <summary>
    /// The order carries meaning: even values are the player's own, the odd one after each is the
    /// same look for others, and everything from eSelf_Pic (4) on is a picture. StateOf, IsOwn,
    /// IsPicture and SizeOf calculate with it, so a new value in the wrong place breaks them.
    /// </summary>
    eSelf_Message,
    eOther_Message,
    eSelf_Emoji,
    eOther_Emoji,
    eSelf_Pic,
    eOther_Pic,
    eSelf_Pic_S,
    eOther_Pic_S,
    eSelf_V_Pic,
    eOther_V_Pic,
    eSelf_V_Pic_S,
    eOther_V_Pic_S,
}

/// <summary>One message in its row. Filling it sets the row's height.</summary>
public sealed class ChatRoomMessage : Component
{
    const float Face = 46,
        Beside = 66,
        Edge = 14,
        HeadHigh = 26,
        LargestShare = 0.62f,
        LinkHigh = 34;

    static readonly Vector2 Across = new(320, 180),
        Upright = new(150, 266),
        Small = new(0.5f);

    /// <summary>
    /// Kept after filling because presses come later: OpenProfile reads the uid from it,
    /// OnClickLink the link.
    /// </summary>
    ChatRoomData _said = new();

    public required PhotoSticker Avatar { get; init; }

    public required Label Head { get; init; }

    public required Image Bubble { get; init; }

    public required Label Text { get; init; }

    public required Image Emoji { get; init; }

    public required PhotoSticker Photo { get; init; }

    public required Button Link { get; init; }

    /// <summary>With the author's uid.</summary>
    public readonly StringEvent OnProfileEvent = new();

    /// <summary>The row is to show another message.</summary>
    public readonly SceneEvent OnResetEvent = new();

    /// <summary>How it looks is known.</summary>
    public readonly SceneEvent OnEvent = new();

    /// <summary>Who says it, and when. The photo comes with its address.</summary>
    public readonly StringEvent OnPhoto = new(),
        OnNicknameEvent = new(),
        OnUidEvent = new(),
        OnTimeEvent = new();

    /// <summary>With what was said: words, a face's code, or a picture's address.</summary>
    public readonly StringEvent OnMessageEvent = new();

    public readonly SpriteEvent OnEmoji = new();

    /// <summary>With a picture's address.</summary>
    public readonly StringEvent OnSlotPic = new();

    /// <summary>
    /// Setting it redraws nothing by itself; the parts change when OnEvent is raised and Lay has
    /// run.
    /// </summary>
    public eChatRoomMessage SetChatRoomMessage { get; set; }

    bool IsOwn => (int)SetChatRoomMessage % 2 == 0;

    bool IsFace => SetChatRoomMessage is eChatRoomMessage.eSelf_Emoji or eChatRoomMessage.eOther_Emoji;

    bool IsPicture => SetChatRoomMessage >= eChatRoomMessage.eSelf_Pic;

    /// <summary>
    /// The one part of three that this kind of message shows. For a picture it is the frame around
    /// the photo, since the photo only fills the frame and the frame is what gets placed and sized.
    /// </summary>
    SceneObject Box =>
        IsPicture ? Photo.Owner.Parent!
        : IsFace ? Emoji.Owner
        : Bubble.Owner;

    /// <summary>
    /// The row needs its width beforehand: the head's width is taken from it once, here. The 10 by
    /// 10 sizes of bubble and picture hold only until Lay sets real ones.
    /// </summary>
    public static ChatRoomMessage Build(SceneObject row)
    {
        var wide = row.Size.X;
        var face = Hang(row, "Face", Edge, 6, Face, Face);
        var bubble = Hang(row, "Bubble", Beside, HeadHigh, 10, 10);
        var picture = Hang(row, "Picture", Beside, HeadHigh, 10, 10);
        picture.Add(new Group { Clips = true, Rounding = 12 });
        picture.Draw(Look.Well);
        var photo = picture.Child("Photo").Fill();
        photo.Add(new Image());
        var link = bubble.Button("community.more", Tone.Blue, 0, 0, 150, LinkHigh - 4, 14);
        link.Owner.Corner(0, 0);
        link.Owner.AnchoredPosition = new Vector2(14, 8);
        var message = row.Add(
            new ChatRoomMessage
            {
                Avatar = TalksPage.Photo(face, Face),
                Head = Hang(row, "Head", Beside, 4, wide - Beside - Edge, 20).Write("", Styles.Left.Sized(15).Colored(Palette.Gold)),
                Bubble = bubble.Draw(Ground(false)),
                Text = bubble.Child("Text").Fill(14, 7, 14, 7).Write("", Styles.Left.Sized(18) with { Wrap = true, Down = Align.Start }),
                Emoji = Hang(row, "Emoji", Beside, HeadHigh, 64, 64).Add(new Image()),
                Photo = photo.Add(new PhotoSticker { canCancelLastRequest = true, SpriteBasicPicture = Look.NoPicture }),
                Link = link,
            }
        );
        message.Follow();
        face.Add(new Button()).OnClick.To(message, static m => m.OpenProfile());
        picture.Add(new Button()).OnClick.To(message.Photo, static p => p.ShowPicture(p.PhotoStickerUrl));
        message.Photo._OnPhotoSticker.To(picture, static (p, address) => LargePicture.Instance.Open(address, p.Size));
        link.OnClick.To(message, static m => m.OnClickLink());
        return message;
    }

    public static string TimeOf(long timeStamp) => UTC.GetDate(timeStamp, "{0:t}");

    /// <summary>
    /// The order matters. The reset comes first, so nothing of the former message remains; the kind
    /// comes before OnPhoto and OnEvent, whose handlers ask IsOwn; the name comes before the time,
    /// which is appended to it; Lay comes last, as it measures the finished text.
    /// </summary>
    public void Initialize(ChatRoomData data)
    {
        _said = data;
        OnResetEvent.Raise();
        SetChatRoomMessage = StateOf(data);
        OnPhoto.Raise(data.avatar);
        OnEvent.Raise();
        OnNicknameEvent.Raise(data.nickname);
        OnUidEvent.Raise(data.uid);
        OnMessageEvent.Raise(data.message);
        OnTimeEvent.Raise(TimeOf(data.timeStamp));
        // A face's code without an underscore raises nothing, and the emoji stays empty after the
        // reset.
        if (IsPicture)
            OnSlotPic.Raise(data.message);
        else if (IsFace && data.message.Contains('_'))
            OnEmoji.Raise(EmojiContent.Find(data.message));
        Lay();
    }

    /// <summary>Shows the lobby's message at that place.</summary>
    public void GetMessageData(int index) => Fill(ChatRoomProxy.Instance, index);

    public void GetPrivateMessageData(int index) => Fill(PrivateChatProxy.Instance, index);

    public void GetGMMessageData(int index) => Fill(GMChatProxy.Instance, index);

    public void OpenProfile() => OnProfileEvent.Raise(_said.uid);

    /// <summary>Gives the row back to the list.</summary>
    public void Despawn() => Owner.Despawn();

    public void OnClickLink()
    {
        if (_said.link.Length > 0)
            PageReader.OpenOutside(_said.link);
    }

    /// <summary>A kind of message that this game doesn't know looks like the one before.</summary>
    eChatRoomMessage StateOf(ChatRoomData data)
    {
        // Offsets into the enum: a small upright picture from somebody else is eSelf_V_Pic (8) + 2
        // + 1 = 11, eOther_V_Pic_S.
        var (isSmall, isOther) = (data.smallPic ? 2 : 0, data.uid == PlayerProxy.Instance.Id ? 0 : 1);
        return data.type switch
        {
            "0" => eChatRoomMessage.eSelf_Message + isOther,
            "1" => eChatRoomMessage.eSelf_Pic + isSmall + isOther,
            "2" => eChatRoomMessage.eSelf_Emoji + isOther,
            "3" => eChatRoomMessage.eSelf_V_Pic + isSmall + isOther,
            _ => SetChatRoomMessage,
        };
    }

    /// <summary>Another conversation may have taken the place of the longer one that was shown.</summary>
    void Fill<T>(Conversation<T> talk, int index)
        where T : Conversation<T>
    {
        // An index at or past the end leaves the row as it is.
        if (index < talk.ChatRoomDataList.Count)
            Initialize(talk.GetMessageData(index));
    }

    /// <summary>What the row shows of all that it is told.</summary>
    void Follow()
    {
        OnResetEvent.To(this, static m => (m.Head.Text, m.Text.Text, m.Emoji.Sprite) = ("", "", null));
        OnEvent.To(this, static m =>
        {
            m.Head.Style = m.Head.Style with { Across = m.IsOwn ? Align.End : Align.Start };
            m.Avatar.Owner.Parent!.Active = !m.IsOwn;
            m.Bubble.Sprite = Ground(m.IsOwn);
            foreach (var item in (SceneObject[])[m.Bubble.Owner, m.Emoji.Owner, m.Photo.Owner.Parent!])
                item.Active = item == m.Box;
        });
        OnPhoto.To(this, static (m, address) =>
        {
            if (!m.IsOwn)
                m.Avatar.PhotoStickerUrl = address;
        });
        // The player's own head shows only the time, which the next handler appends.
        OnNicknameEvent.To(this, static (m, name) => m.Head.Text = m.IsOwn ? "" : $"{name}   ");
        OnTimeEvent.To(Head, static (head, time) => head.Text += time);
        OnMessageEvent.To(this, static (m, words) =>
        {
            // For pictures and faces the message is an address or a code, which must not appear as
            // words.
            if (m.Box == m.Bubble.Owner)
                m.Text.Text = SwearWordsParameter.Rude.Clean(words);
        });
        Emoji.Follow(OnEmoji);
        OnSlotPic.To(Photo, static (photo, address) => photo.PhotoStickerUrl = address);
    }

    /// <summary>Gives the row the height that its message takes.</summary>
    void Lay()
    {
        // With a row 700 wide, an own bubble of 200 starts at 700 - 200 - 14 = 486, another's at
        // 66. A full picture lying across makes the row 26 + 180 + 10 = 216 high.
        var (box, size) = (Box, SizeOf());
        box.Size = size;
        box.AnchoredPosition = new Vector2(IsOwn ? Owner.Size.X - size.X - Edge : Beside, -HeadHigh);
        Owner.Size = new Vector2(Owner.Size.X, HeadHigh + size.Y + 10);
    }

    /// <summary>
    /// For text it also shows or hides the link button, so it does more than measure.
    /// </summary>
    Vector2 SizeOf()
    {
        if (IsFace)
            return new Vector2(72, 72);
        // Kinds below eSelf_V_Pic lie across, the rest stand upright; small ones are halved, so
        // 320 by 180 becomes 160 by 90.
        if (IsPicture)
            return (SetChatRoomMessage < eChatRoomMessage.eSelf_V_Pic ? Across : Upright)
                * (
                    SetChatRoomMessage is eChatRoomMessage.eSelf_Pic_S or eChatRoomMessage.eOther_Pic_S or >= eChatRoomMessage.eSelf_V_Pic_S
                        ? Small
                        : Vector2.One
                );
        // Words wrap at 62 percent of the row's width. The added 30 and 15 cover the text's insets
        // of 14 and 7 on both sides; a link needs 34 more in height and at least 180 in width for
        // its button of 150.
        var (size, hasLink) = (Text.Wanted(Owner.Size.X * LargestShare) + new Vector2(30, 15), _said.link.Length > 0);
        Link.Owner.Active = hasLink;
        return hasLink ? new Vector2(Math.Max(size.X, 180), size.Y + LinkHigh) : size;
    }

    /// <summary>
    /// Takes y as a distance downwards from the row's top, hence the minus.
    /// </summary>
    static SceneObject Hang(SceneObject row, string name, float x, float y, float width, float height)
    {
        var item = row.Child(name).Corner(0, 1);
        (item.Size, item.AnchoredPosition) = (new Vector2(width, height), new Vector2(x, -y));
        return item;
    }

    /// <summary>
    /// The key contains isOwn, so the two colours don't share one sprite. Borders of 17 enclose the
    /// corners, which reach 1 + 15 = 16 inwards.
    /// </summary>
    static Sprite Ground(bool isOwn) => Look.Get($"chat bubble {isOwn}", () => new Sprite(48, 40, canvas =>
            {
                var area = SKRect.Create(1, 1, 46, 38);
                if (isOwn)
                    canvas.FillDown(area, 15, Palette.Of(0x2F7D3A), Palette.Of(0x1C5A2A));
                else
                    canvas.FillDown(area, 15, Palette.Of(0x4A2C7C), Palette.Of(0x38205F));
                canvas.Line(area, 15, SKColors.White.WithAlpha(36), 1);
            }) { Borders = new Borders(17) });
}
