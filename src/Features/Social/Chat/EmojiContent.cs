/// <summary>One page of the faces that can be sent in a chat.</summary>
public sealed class EmojiContent : FacePage
{
    public const string ItemName = "Img_Emoji_Item";

    /// <summary>By page and place.</summary>
    public static EmojiSpriteParameter Faces { get; } =
        new()
        {
            emojiMain =
            [
                .. Zelk.Sheets.Emojis.Pages.Select(
                    static (page, number) =>
                        new EmojiSpriteMain(
                            $"{number}",
                            [.. page.Select(static (face, place) => new EmojiSpriteData($"{place}", Look.Emoji(face, 58)))]
                        )
                ),
            ],
        };

    protected override string Template => ItemName;

    /// <summary>The face that a message's code stands for.</summary>
    public static Sprite? Find(string code) => code.Split('_') is [var index, var key, ..] ? Faces.GetEmoji(index, key) : null;

    public void Initialize(int index) => Add($"{index}");
}

public sealed class EmojiSpriteElement : FaceItem
{
    public SpriteEvent OnEmojiSpriteEvent => Seen;

    public EmojiKeyInfoEvent OnSendEmojiEvent => Sent;

    public void SendEmoji() => Send();
}
