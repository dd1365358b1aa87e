/// <summary>Remembers where a panel leads when it is closed.</summary>
public sealed class UICloseGoToProxy : Component
{
    public sealed class GoToEvent
    {
        public string key = "";
        public readonly SceneEvent OnEvent = new();
    }

    public GoToEvent[] OnStateEvents = [];

    /// <summary>What closing leads to, until it has led there.</summary>
    public GoToEvent? OnCurrentStatus { get; private set; }

    public string State
    {
        get => OnCurrentStatus?.key ?? "";
        set => OnCurrentStatus = OnStateEvents.First(value, static e => e.key);
    }

    public void SetKey(string key) => State = key;

    public void RunKey()
    {
        var chosen = OnCurrentStatus;
        OnCurrentStatus = null;
        chosen?.OnEvent.Raise();
    }
}

/// <summary>Hands the server a record of the client's.</summary>
public sealed class ClientReturnProxy : Component
{
    public required RpcRequester rpcRequester { get; init; }

    public void rpcClientReturn(Dictionary<string, object?> record) =>
        rpcRequester.Request("/api/client/return", new() { ["data"] = JsonText.Write(record) }, null, null, isQuiet: true);
}
