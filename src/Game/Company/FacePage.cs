/// <summary>Faces to choose from. Their buttons come from the scene's templates.</summary>
public abstract class FacePage : Component
{
    public required EmojiSpriteParameter _emojiSpriteParameter { get; init; }

    /// <summary>One of them was chosen.</summary>
    public readonly EmojiKeyInfoEvent OnChosen = new();

    /// <summary>
    /// Name of a template in the scene's pool, which must carry a FaceItem; Add relies on both.
    /// </summary>
    protected abstract string Template { get; }

    public void Despawn()
    {
        // Hidden items must be found too, because CannedPanel hides the room before it calls this.
        // Any left behind would stand beside the new ones at the next opening.
        foreach (var item in Owner.FindAll<FaceItem>(hiddenToo: true))
            item.Despawn();
    }

    /// <summary>Nothing for a group that nobody has made.</summary>
    protected void Add(string index)
    {
        if (_emojiSpriteParameter.GetEmojiGroup(index) is not { } group)
            return;
        foreach (var face in group.emojiSprite)
        {
            var item = GameObjectPool.Instance.GetGameObject(Template, Owner, Owner)!.Get<FaceItem>()!;
            // An item from the pool may still have the listener of an earlier use, and one press
            // would then be told twice.
            item.Sent.RemoveAll();
            item.Sent.Add(OnChosen.Raise);
            item.Initialize(new EmojiKeyInfo { Index = group.index, Key = face.key });
        }
    }
}

/// <summary>One face to send.</summary>
public abstract class FaceItem : Component
{
    protected internal readonly SpriteEvent Seen = new();
    protected internal readonly EmojiKeyInfoEvent Sent = new();

    /// <summary>
    /// Set by Initialize and handed on by Send, so a pooled item sends the face it was last given.
    /// </summary>
    EmojiKeyInfo _info = new();

    public required EmojiSpriteParameter _emojiSpriteParameter { get; init; }

    /// <summary>What each of them looks like.</summary>
    public static void Build(SceneObject item, FaceItem face, float size)
    {
        item.At(0, 0, size, size).Add(new Image());
        item.Add(face).Seen.To(item.Get<Image>()!, static (image, sprite) => image.Sprite = sprite);
        item.Add(new Button()).OnClick.To(face, static f => f.Send());
    }

    public void Initialize(EmojiKeyInfo info)
    {
        _info = info;
        // Looks in the item's own table, not the page's, so both need the same one. A face missing
        // there raises null, and the image gets no sprite.
        Seen.Raise(_emojiSpriteParameter.GetEmoji(info.Index, info.Key));
    }

    protected void Send() => Sent.Raise(_info);

    public void Despawn() => Owner.Despawn();
}
