/// <summary>A face that can be sent, and where it stands among them.</summary>
public sealed class EmojiKeyInfo
{
    public string Index = "",
        Key = "";
}

public class EmojiKeyInfoEvent : SceneEvent<EmojiKeyInfo>;

public sealed record EmojiSpriteData(string key, Sprite sprite);

/// <param name="index">"basic" for all games, or a game's id.</param>
public sealed record EmojiSpriteMain(string index, EmojiSpriteData[] emojiSprite);

/// <summary>The faces by their groups.</summary>
public sealed class EmojiSpriteParameter
{
    public EmojiSpriteMain[] emojiMain { get; init; } = [];

    public Sprite? GetEmoji(string index, string key) =>
        Array.Find(GetEmojiGroup(index)?.emojiSprite ?? [], face => face.key == key)?.sprite;

    public int GetGroupMax() => emojiMain.Length;

    public EmojiSpriteMain? GetEmojiGroup(string index) => Array.Find(emojiMain, group => group.index == index);
}
