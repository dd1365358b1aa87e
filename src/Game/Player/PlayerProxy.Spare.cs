/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class PlayerProxy
{
    public bool IsChat
    {
        get => _Account.isChat;
        set => _Account.isChat = value;
    }

    public bool ChatLiteTrigger
    {
        get => _Account.chatLiteTrigger;
        set => _Account.chatLiteTrigger = value;
    }

    public string passWord
    {
        get => _Account.PassWord;
        set => _Account.PassWord = value;
    }

    /// <summary>For developers.</summary>
    public void TestAleadyLogin() => AlreadyLogin = true;

    /// <summary>Diamonds are what free spins are counted in.</summary>
    public float FreeSpin
    {
        get => Dimond;
        private set => Dimond = value;
    }

    /// <summary>What the player is called in the chat.</summary>
    public string ChatRoomNickname
    {
        get => _CahtRoom.nickname;
        set => Change(ref _CahtRoom.nickname, value, value.Length > 0 ? _OnChatRoomNickName : null);
    }

    public int ChatRoomStatus
    {
        get => _CahtRoom.status;
        set => Change(ref _CahtRoom.status, value, _OnChatRoomStatus);
    }

    public void AddLevel(int delta) => Level += delta;

    public void AddExp(int delta) => Exp += delta;

    public void AddVip(int delta) => Vip += delta;

    public void AddChip(double delta) => Chip += delta;

    public void AddGold(double delta) => Gold += delta;
}
