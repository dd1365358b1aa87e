/// <summary>What somebody says at a table: a player, or a seat at a fish machine.</summary>
public sealed class CannedMsgData
{
    public const int Face = 0,
        Words = 1;

    public string tableId = "",
        uid = "",
        message;
    public int seatNumber = -1,
        type;

    public CannedMsgData(string uid, string message, int type) => (this.uid, this.message, this.type) = (uid, message, type);

    /// <summary>A player at one of several tables.</summary>
    public CannedMsgData(string tableId, string uid, string message) => (this.tableId, this.uid, this.message) = (tableId, uid, message);

    /// <summary>Seats only make faces.</summary>
    public CannedMsgData(string tableId, int seatNumber, string message) =>
        (this.tableId, this.seatNumber, this.message) = (tableId, seatNumber, message);
}

public class CannedMsgDataEvent : SceneEvent<CannedMsgData>;

/// <summary>A word that nobody has said yet. There is nothing in it.</summary>
public sealed record CannedMsgDataBase;

/// <summary>Nobody calls without a pause.</summary>
public sealed class CannedMsgCDTimeCtrl : Component
{
    public int countDownTime = 5;
    public readonly IntEvent OnTimerStartEvent = new();
    public readonly EmojiKeyInfoEvent OnSendCanndeMsgEvent = new();
    public readonly StringEvent OnSendMsgEvent = new();

    public bool IsCountingDown { get; set; }

    public void SendEmojiMessage(EmojiKeyInfo info)
    {
        if (MaySend())
            OnSendCanndeMsgEvent.Raise(info);
    }

    public void SendCannedTextMsg(string msg)
    {
        if (MaySend())
            OnSendMsgEvent.Raise(msg);
    }

    public void TimerStart()
    {
        IsCountingDown = true;
        OnTimerStartEvent.Raise(countDownTime);
    }

    bool MaySend()
    {
        if (IsCountingDown)
        {
            WindowManager.Instance.Prompt(Wording.Format("a0731", countDownTime));
            return false;
        }

        TimerStart();
        return true;
    }
}

/// <summary>Shows beside a seat what its player says.</summary>
public sealed class CannedMsgPlayer : Component
{
    public enum eMessagePos
    {
        eLeft,
        eRight,
    }

    public required EmojiSpriteParameter _emojiSpriteParameter { get; init; }

    /// <summary>What each place to bet on is called.</summary>
    public Func<int, string> NameOfPlace { get; init; } = static _ => "";

    /// <summary>To which side of the seat words have room.</summary>
    public eMessagePos MessagePos { get; private set; }

    public void SetLeftType() => MessagePos = eMessagePos.eLeft;

    public void SetRightType() => MessagePos = eMessagePos.eRight;

    public void PlayCannedMsg(CannedMsgData data)
    {
        if (data.type == CannedMsgData.Words)
            CannedTextMessage(data.message);
        else if (data.type == CannedMsgData.Face && data.message.Split('_') is [var index, var key, ..])
            CannedMessage(new EmojiKeyInfo { Index = index, Key = key });
    }

    public void CannedMessage(EmojiKeyInfo info)
    {
        if (info.Index == CannedMsgContent.Ticket)
            PlayTicket(info.Key);
        // Others may have faces that this game doesn't know.
        else if (_emojiSpriteParameter.GetEmoji(info.Index, info.Key) is not null)
            CannedMessage($"canned{info.Index}{info.Key}");
    }

    public void CannedMessage(string name) => Take(name)?.Get<AnimationEffect>()!.Play();

    /// <summary>The house's own words are read in every player's language, all others as they were written.</summary>
    public void CannedTextMessage(string msg) => Speak(Wording.Of(msg) is { Length: > 0 } words ? words : msg);

    /// <summary>For developers: a bubble full of letters.</summary>
    public void testcode() => Speak("testtesttesttesttesttest");

    void Speak(string words)
    {
        if (Take(MessagePos == eMessagePos.eRight ? "cannedText_R" : "cannedText_L") is not { } bubble)
            return;
        bubble.Get<CannedMsgTextItem>()!.Initialize(words);
        bubble.Get<AnimationEffect>()!.Play();
    }

    /// <summary>The player has bet on a place where he had nothing yet.</summary>
    void PlayTicket(string place)
    {
        if (
            !int.TryParse(place, out var number)
            || NameOfPlace(number) is not { Length: > 0 } name
            || Take("cannedTicket") is not { } ticket
        )
            return;
        ticket.Find<Label>()!.Text = name;
        ticket.Get<AnimationEffect>()!.Play();
    }

    SceneObject? Take(string name) => GameObjectPool.Instance.GetGameObject(name, Owner, Owner);
}

public sealed class CannedMsgTextItem : Component
{
    public readonly StringEvent OnMsgEvent = new();

    public void Initialize(string msg) => OnMsgEvent.Raise(msg);
}
