/// <summary>What the lines over a game and their place have in common: what stands in them can be laid out at once.</summary>
public abstract class ChatRoomLitePart : Component
{
    public void UpdateContentFitter() => Owner.Arrange();

    public static Vector2 GetPreferredSize(SceneObject obj) => DynamicScrollElement.GetPreferredSize(obj);
}

/// <summary>The last lines of the lobby's chat, over a game.</summary>
public sealed class ChatRoomLiteProxy : ChatRoomLitePart
{
    const string Sample = "ChatRoomLiteMessageSample";
    const float Gap = 8,
        Least = 240;

    static readonly Controller Coming = new Controller().State(
        "Seen",
        new Clip(0.3f).Move(Motions.Slide(0, -14), length: 0.3f).Move(Motions.Fade(0, 1), length: 0.3f)
    );

    public int maxMessage = 2;

    public required Pool Lines { get; init; }

    /// <summary>What the lines hang in.</summary>
    public SceneObject Rect => Owner;

    public static ChatRoomLiteProxy Build(SceneObject scene, (float X, float Y, float Width) place)
    {
        var item = scene.Child("Chat").At(place.X, place.Y, place.Width, ChatRoomLiteMessageItem.High);
        item.Add(new Group { Touchable = false, Layer = 9 });
        item.Add(new RowLayout { Spacing = new(Gap, 0), Across = Align.Start });
        var lines = scene
            .Child("Chat lines")
            .Add(
                new Pool
                {
                    Template = Sample,
                    Build = static line =>
                    {
                        ChatRoomLiteMessageItem.Build(line);
                        line.Add(new StateMachine { Controller = Coming });
                    },
                }
            );
        return item.Add(new ChatRoomLiteProxy { Lines = lines });
    }

    protected override void Created() => SharedInformationProxy.Instance.OnChatLite.To(this, static (c, _) => c.Clear());

    /// <summary>Whoever doesn't want them any more isn't left with the last ones.</summary>
    void Clear()
    {
        while (Rect.Children.Count > 0)
            Rect.Children[0].Get<ChatRoomLiteMessageItem>()!.Despawn();
    }

    public void ShowChatLite(ChatRoomData chatRoomData)
    {
        if (SharedInformationProxy.Instance.IsChatLite != 1)
            return;
        while (Rect.Children.Count >= maxMessage)
            Rect.Children[0].Get<ChatRoomLiteMessageItem>()!.Despawn();
        var line = Lines.Spawn(Rect).Get<ChatRoomLiteMessageItem>()!;
        line.Initialize(chatRoomData);
        // The newest line gets the room that it wants, the others what is left. One of which only a few letters would remain goes.
        var left = Owner.Size.X - line.Fit(Owner.Size.X);
        for (var i = Owner.Children.Count - 2; i >= 0; i--)
        {
            var earlier = Owner.Children[i].Get<ChatRoomLiteMessageItem>()!;
            left -= Gap;
            if (left < Least && earlier.Fit(Owner.Size.X) > left)
                earlier.Despawn();
            else
                left -= earlier.Fit(left);
        }

        UpdateContentFitter();
    }
}

/// <summary>One line: who speaks, and what he says.</summary>
public sealed class ChatRoomLiteMessageItem : ChatRoomLitePart
{
    public const float High = 24;

    const float Edge = 12;
    const int LongestName = 24;

    /// <summary>What stands beside the name for a face, and for a picture.</summary>
    public string EmojiMessage = "",
        PicMessage = "";

    /// <summary>A colour for the sender's name in place of the line's own. A name that has one needs no brackets before words.</summary>
    public string NameColorHex = "";

    /// <summary>With the name in its colour.</summary>
    public readonly StringEvent OnNickNameEvent = new();

    /// <summary>With name and words in one line.</summary>
    public readonly StringEvent OnMessageEvent = new();

    /// <summary>With the picture's address.</summary>
    public readonly StringEvent OnPicEvent = new();

    public readonly SpriteEvent OnEmojiEvent = new();

    /// <summary>With the name, and what stands beside it.</summary>
    public readonly StringStringEvent OnTwoMessageEvent = new(),
        OnEmojiTwoMessageEvent = new(),
        OnPicTwoMessageEvent = new();

    string _name = "",
        _words = "";

    public required TextWrapColorHex Line { get; init; }

    public required Image Emoji { get; init; }

    public static void Build(SceneObject line)
    {
        line.Draw(EntranceLook.Note);
        var text = Hang(line, "Text");
        text.AnchoredPosition = new Vector2(Edge, 0);
        var item = line.Add(
            new ChatRoomLiteMessageItem
            {
                Line = text.Add(
                    new TextWrapColorHex
                    {
                        _uiText = text.Write("", Styles.Left.Sized(15) with { Smallest = 15, Marks = true }),
                        _NameColor = "FFD76A",
                        _MessageColor = "FFFFFF",
                    }
                ),
                Emoji = Hang(line, "Emoji").Add(new Image()),
                PicMessage = "📷",
            }
        );
        item.Emoji.Follow(item.OnEmojiEvent);
        item.OnTwoMessageEvent.To(item, static (i, name, words) => i.Write(i.NameColorHex.Length > 0 ? name : $"[{name}]", words));
        foreach (var told in (StringStringEvent[])[item.OnEmojiTwoMessageEvent, item.OnPicTwoMessageEvent])
            told.To(item, static (i, name, words) => i.Write(name, words));
    }

    public void Initialize(ChatRoomData chatRoomData)
    {
        var (name, hasColor) = (TextFit.Cut(chatRoomData.nickname, LongestName), NameColorHex.Length > 0);
        var shown = hasColor ? $"<color=#{NameColorHex}>[{name}]</color>" : $"[{name}]";
        // The line may have shown another one before.
        Emoji.Sprite = null;
        Write(shown, "");
        switch (chatRoomData.type)
        {
            case "0":
                var words = SwearWordsParameter.Rude.Clean(chatRoomData.message);
                OnMessageEvent.Raise(hasColor ? $"{name}:{words}" : $"[{name}]:{words}");
                OnTwoMessageEvent.Raise(name, words);
                break;
            case "2":
                if (EmojiContent.Find(chatRoomData.message) is { } face)
                    OnEmojiEvent.Raise(face);
                OnNickNameEvent.Raise(shown);
                OnEmojiTwoMessageEvent.Raise(shown, EmojiMessage);
                break;
            case "1" or "3":
                OnPicEvent.Raise(chatRoomData.message);
                OnNickNameEvent.Raise(shown);
                OnPicTwoMessageEvent.Raise(shown, PicMessage);
                break;
        }
    }

    /// <summary>Takes as much room as the words want, if there is so much. Tells how much that is.</summary>
    public float Fit(float room)
    {
        var picture = Emoji.Sprite is null ? 0 : High;
        Line.InitSizeDelta = new Vector2(room - picture - 2 * Edge, High);
        Line.Initialize(_name, _words);
        var words = Line.Owner.Size.X;
        (Emoji.Owner.AnchoredPosition, Emoji.Owner.Size) = (new Vector2(Edge + words, 0), new Vector2(picture, High));
        return (Owner.Size = new Vector2(words + picture + 2 * Edge, High)).X;
    }

    public void Despawn() => Owner.Despawn();

    void Write(string name, string words)
    {
        (_name, _words) = (name, words);
        if (NameColorHex.Length > 0)
            Line._NameColor = NameColorHex;
    }

    static SceneObject Hang(SceneObject line, string name) => line.Child(name).Corner(0, 0.5f);
}
