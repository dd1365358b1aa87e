/// <summary>The faces to call at a table: those of every game, and then the game's own.</summary>
public sealed class CannedMsgContent : FacePage
{
    public const string Basic = "basic",
        Ticket = "Ticket",
        ItemName = "Img_Canned_Item";

    public bool createGameCanned = true;

    protected override string Template => ItemName;

    public void Initialize()
    {
        CreateCanned(Basic);
        if (createGameCanned)
            CreateCanned(PlayerProxy.Instance._PlayerMachineInfo.GameId);
    }

    public void CreateCanned(string id) => Add(id);
}

public sealed class CannedMsgItem : FaceItem
{
    public SpriteEvent OnSpriteEvent => Seen;

    public EmojiKeyInfoEvent OnSendCanndeMsgEvent => Sent;

    public void SendEmojiMessage() => Send();
}
