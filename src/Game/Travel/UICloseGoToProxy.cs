/// <summary>Remembers where a panel leads when it is closed.</summary>
public sealed class UICloseGoToProxy : Component
{
    public sealed class GoToEvent
    {
        public string key = "";
        public readonly SceneEvent OnEvent = new();
    }

    public GoToEvent[] OnStateEvents = [];

    GoToEvent? _current;

    public string State
    {
        get => _current?.key ?? "";
        set => _current = OnStateEvents.First(value, static e => e.key);
    }

    public void SetKey(string key) => State = key;

    public void RunKey()
    {
        var chosen = _current;
        _current = null;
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
