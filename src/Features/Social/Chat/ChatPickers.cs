/// <summary>Offers something to send to whichever conversation has asked for it.</summary>
public abstract class ChatPicker<T> : MonoSingleton<T>
    where T : ChatPicker<T>
{
    public required RpcRequester RpcRequester { get; init; }

    public readonly BoolEvent OnShowUIEvent = new();

    /// <summary>What is sent, without its words as yet.</summary>
    public CahtRoomSendMessage ChatRoomSendMessage { get; set; }

    public string message
    {
        set => ChatRoomSendMessage = ChatRoomSendMessage with { message = value };
    }

    public bool IsCountingDown
    {
        get => Sender.IsCountingDown;
        set => Sender.IsCountingDown = value;
    }

    /// <summary>It was sent: the pause before the next one runs.</summary>
    public SceneEvent OnStartTimer => Sender.OnStartTimer;

    public ChatSend Sender => field ??= AddSender();

    public void rpcSendMessage(CahtRoomSendMessage data) => Sender.Send(data);

    protected void Send(string words)
    {
        message = words;
        rpcSendMessage(ChatRoomSendMessage);
    }

    ChatSend AddSender()
    {
        var sender = new ChatSend(RpcRequester);
        sender.OnTaken.To(OnShowUIEvent, static (shown, _) => shown.Raise(false));
        return sender;
    }
}

public sealed class EmojiMessageProxy : ChatPicker<EmojiMessageProxy>
{
    /// <summary>With the page to show.</summary>
    public readonly IntEvent OnCreateEvent = new();

    public void Initialize(CahtRoomSendMessage data)
    {
        ChatRoomSendMessage = data;
        CreateEmojiSprite(0);
        OnShowUIEvent.Raise(true);
    }

    public void CreateEmojiSprite(int index) => OnCreateEvent.Raise(index);

    public void SendEmojiMessage(EmojiKeyInfo info) => Send($"{info.Index}_{info.Key}");
}

/// <summary>Texts that the player keeps, to be sent with one press.</summary>
public sealed class PhraseProxy : ChatPicker<PhraseProxy>
{
    /// <summary>One for each place.</summary>
    public readonly PhraseInfoEvent[] OnInitPhraseEvent = [new(), new(), new(), new(), new()];

    /// <summary>The player has written another one.</summary>
    public readonly PhraseInfoEvent OnSavePhraseEvent = new();

    public void Initialize(CahtRoomSendMessage data)
    {
        ChatRoomSendMessage = data;
        for (var i = 0; i < OnInitPhraseEvent.Length; i++)
            OnInitPhraseEvent[i].Raise(new PhraseInfo(i, PlayerProxy.Instance.PlayerPhrase.phraseInfo[i] ?? ""));
        OnShowUIEvent.Raise(true);
    }

    public void SavePhrase(PhraseInfo info) => OnSavePhraseEvent.Raise(info);

    public void SendPhraseMessage(string msg) => Send(msg);
}

public class PhraseInfoEvent : SceneEvent<PhraseInfo>;

/// <summary>One of the player's own texts.</summary>
public sealed class PhraseElement : Component
{
    public readonly StringEvent OnPhraseEvent = new(),
        OnSendPhrase = new();

    /// <summary>Whether there is something to send.</summary>
    public readonly BoolEvent OnInitElementUIEvent = new();

    public readonly PhraseInfoEvent OnSavePhraseEvent = new();

    PhraseInfo _info = new(0, "");

    public void Initialize(PhraseInfo info)
    {
        _info = info;
        OnPhraseEvent.Raise(info.message);
        OnInitElementUIEvent.Raise(info.message.Length > 0);
    }

    public void SavePhrase(string msg)
    {
        _info = _info with { message = msg };
        OnPhraseEvent.Raise(msg);
        OnSavePhraseEvent.Raise(_info);
        OnInitElementUIEvent.Raise(true);
    }

    public void SendPhrase() => OnSendPhrase.Raise(_info.message);
}
