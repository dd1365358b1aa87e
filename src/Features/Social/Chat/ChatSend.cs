using System.Text.RegularExpressions;

/// <summary>A message on its way out.</summary>
/// <param name="topicId">"lobby", or the conversation.</param>
/// <param name="class1">"0" to all in the lobby, "1" to customer service, "2" to another player.</param>
/// <param name="uid">Whom it is for; null in the lobby.</param>
/// <param name="type">"0" or none for text, "1" and "3" for a picture's address, "2" for an emoji's code.</param>
public record struct CahtRoomSendMessage(string message, string topicId, string class1, string? uid, string? type);

public class CahtRoomSendMessageEvent : SceneEvent<CahtRoomSendMessage>;

public static partial class EmojiChecker
{
    /// <summary>What the server can't keep leaves as question marks.</summary>
    public static string Emoji(string snick) => Unkept().Replace(snick, "?");

    [GeneratedRegex(@"[\p{Cs}\p{Co}]")]
    private static partial Regex Unkept();
}

/// <summary>Sends messages, with a pause between them. What was sent is seen when the server tells it to all.</summary>
public sealed class ChatSend(RpcRequester requester)
{
    const double Pause = 2;

    static readonly Dictionary<string, string> Refused = new()
    {
        ["073.008"] = "a1151",
        ["073.009"] = "a116",
        ["073.100"] = "a119",
    };

    double _freeAt;

    /// <summary>What was said has been sent: for a moment nothing more can be.</summary>
    public readonly SceneEvent OnStartTimer = new();

    /// <summary>It is on its way, or was refused.</summary>
    public readonly CahtRoomSendMessageEvent OnTaken = new(),
        OnRefused = new();

    public bool IsCountingDown
    {
        get => World.Current.Clock.Real < _freeAt;
        set => _freeAt = value ? World.Current.Clock.Real + Pause : 0;
    }

    public void Send(CahtRoomSendMessage data)
    {
        if (string.IsNullOrEmpty(data.message))
            return;
        if (IsCountingDown)
        {
            Refusals.Prompt("a073");
            return;
        }

        if (SocketDataBaseProxy.IsExist() && !SocketDataBaseProxy.Instance.IsConnected)
        {
            Refusals.Prompt("a0732");
            return;
        }

        // Two quick presses are not two messages.
        IsCountingDown = true;
        OnTaken.Raise(data);
        new Ask(requester, "/api/chat/send") { Refused = Refused, Refusing = Refusing.InPassing }.Send(
            new()
            {
                ["uid"] = data.uid,
                ["class1"] = data.class1,
                ["topicId"] = data.topicId,
                ["message"] = EmojiChecker.Emoji(data.message),
                ["type"] = data.type,
            },
            _ =>
            {
                OnStartTimer.Raise();
                if (data is { class1: "0", type: "1" or "3" })
                    Refusals.Prompt("a030");
            },
            failed: () => GiveBack(data)
        );
    }

    void GiveBack(CahtRoomSendMessage data)
    {
        IsCountingDown = false;
        OnRefused.Raise(data);
    }
}
