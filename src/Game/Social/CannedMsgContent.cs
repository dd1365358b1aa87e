/// <summary>The faces to choose from: those of every game, and then the game's own.</summary>
public sealed class CannedMsgContent : Component
{
    public const string Basic = "basic", ItemName = "Img_Canned_Item";

    public required EmojiSpriteParameter _emojiSpriteParameter { get; init; }

    public bool createGameCanned = true;

    /// <summary>One of them was chosen.</summary>
    public readonly EmojiKeyInfoEvent OnChosen = new();

    /// <summary>
    /// Call Despawn before a second Initialize, because CreateCanned only adds items and the faces
    /// would otherwise stand there twice. Set createGameCanned beforehand too, since it is read
    /// only here.
    /// </summary>
    public void Initialize()
    {
        CreateCanned(Basic);
        if (createGameCanned) CreateCanned(PlayerProxy.Instance._PlayerMachineInfo.GameId);
    }

    public void CreateCanned(string id)
    {
        // An id without a group adds nothing, so a game that has no faces of its own still offers
        // the basic ones.
        if (_emojiSpriteParameter.GetEmojiGroup(id) is not { } group) return;
        foreach (var face in group.emojiSprite)
        {
            var item = GameObjectPool.Instance.GetGameObject(ItemName, Owner, Owner)!.Get<CannedMsgItem>()!;
            // A pooled item may still hold the handler from an earlier use. Without this clearing,
            // one press would raise OnChosen several times.
            item.OnSendCanndeMsgEvent.RemoveAll();
            item.OnSendCanndeMsgEvent.Add(OnChosen.Raise);
            item.Initialize(new EmojiKeyInfo { Index = group.index, Key = face.key }, face.sprite);
        }
    }

    public void Despawn()
    {
        // Hands back the items found under the owner at this moment, so no list of them has to be
        // kept.
        foreach (var item in Owner.FindAll<CannedMsgItem>()) item.Despawn();
    }
}

/// <summary>One face to send.</summary>
public sealed class CannedMsgItem : Component
{
    public readonly SpriteEvent OnSpriteEvent = new();
    public readonly EmojiKeyInfoEvent OnSendCanndeMsgEvent = new();

    EmojiKeyInfo _info = new();

    public void Initialize(EmojiKeyInfo info, Sprite? sprite)
    {
        _info = info;
        OnSpriteEvent.Raise(sprite);
    }

    public void SendEmojiMessage() => OnSendCanndeMsgEvent.Raise(_info);

    public void Despawn() => Owner.Despawn();
}
