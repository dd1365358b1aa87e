/// <summary>What the player has read.</summary>
public sealed class ReadToInfo
{
    public string class1 = "",
        topicId = "";
}

public class ReadToInfoEvent : SceneEvent<ReadToInfo>;

/// <summary>Tells the server what the player has read, and hears which lights still shine.</summary>
public sealed class ReadToProxy : MonoSingleton<ReadToProxy>
{
    public required RpcRequester RpcRequester { get; init; }

    public readonly DictionaryEvent OnLightEvent = new();

    Ask Read => field ??= new(RpcRequester, "/api/chat/readTo") { Refusing = Refusing.NotAtAll, IsRenewed = true };

    public void SendPrivateReadTo(string topicId) => _sendReadTo(new ReadToInfo { class1 = "2", topicId = topicId });

    public void _sendReadTo(ReadToInfo info) => Read.Send(new() { ["class1"] = info.class1, ["topicId"] = info.topicId }, reply =>
        {
            if (reply.Has("light"))
                OnLightEvent.Raise(reply.Map("light") ?? []);
        });
}
