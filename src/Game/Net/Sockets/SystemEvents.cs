/*
 * Holds the callbacks for a socket's own connection, apart from the handlers for events of the
 * server. On puts a callback in the one slot of its event, replacing the last, and Off empties it;
 * the manager, its attempts and Leave invoke them. Each event takes one kind of callback, so an
 * overload of On that gets an event of another kind logs an error and stores nothing.
 */
namespace socket.io;

/// <summary>What becomes of a socket's connection.</summary>
public enum SystemEvents
{
    /// <summary>
    /// The order counts, since Off tells the kind of callback by ranges: plain up to disconnect, a
    /// number up to reconnecting, an exception from connectError on.
    /// </summary>
    connect,
    connectTimeOut,
    reconnectAttempt,
    reconnectFailed,
    disconnect,
    reconnect,
    reconnecting,
    connectError,
    reconnectError,

    /// <summary>The number of events, and none itself.</summary>
    Max,
}

public sealed partial class Socket
{
    public Action? OnConnect { get; private set; }

    /// <summary>
    /// Comes before OnConnectError on a first attempt, and before OnReconnectFailed on a later one.
    /// </summary>
    public Action? OnConnectTimeOut { get; private set; }

    /// <summary>
    /// Raised when a retry is queued; OnReconnecting waits until the delay is over and the attempt
    /// begins.
    /// </summary>
    public Action? OnReconnectAttempt { get; private set; }

    public Action? OnReconnectFailed { get; private set; }

    public Action? OnDisconnect { get; private set; }

    /// <summary>With the number of the attempt, as the next one.</summary>
    public Action<int>? OnReconnect { get; private set; }

    public Action<int>? OnReconnecting { get; private set; }

    /// <summary>
    /// Gets a TimeoutException for a late attempt, otherwise an IOException with the attempt's
    /// fault as its message.
    /// </summary>
    public Action<Exception>? OnConnectError { get; private set; }

    public Action<Exception>? OnReconnectError { get; private set; }

    /// <summary>Takes one by its name.</summary>
    public void On(string name, Action? callback) => On(SystemEventOf(name), callback);

    public void On(SystemEvents name, Action? callback)
    {
        switch (name)
        {
            case SystemEvents.connect:
                OnConnect = callback;
                break;
            case SystemEvents.connectTimeOut:
                OnConnectTimeOut = callback;
                break;
            case SystemEvents.reconnectAttempt:
                OnReconnectAttempt = callback;
                break;
            case SystemEvents.reconnectFailed:
                OnReconnectFailed = callback;
                break;
            case SystemEvents.disconnect:
                OnDisconnect = callback;
                break;
            default:
                Refuse(name, "Action");
                break;
        }
    }

    public void On(SystemEvents name, Action<int>? callback)
    {
        switch (name)
        {
            case SystemEvents.reconnect:
                OnReconnect = callback;
                break;
            case SystemEvents.reconnecting:
                OnReconnecting = callback;
                break;
            default:
                Refuse(name, "Action<int>");
                break;
        }
    }

    public void On(SystemEvents name, Action<Exception>? callback)
    {
        switch (name)
        {
            case SystemEvents.connectError:
                OnConnectError = callback;
                break;
            case SystemEvents.reconnectError:
                OnReconnectError = callback;
                break;
            default:
                Refuse(name, "Action<Exception>");
                break;
        }
    }

    public void Off(SystemEvents name)
    {
        // The casts choose the overload, as a bare null would fit all three.
        if (name >= SystemEvents.connectError)
            On(name, (Action<Exception>?)null);
        else if (name >= SystemEvents.reconnect)
            On(name, (Action<int>?)null);
        else
            On(name, (Action?)null);
    }

    /// <summary>
    /// TryParse reads numbers too, so "3" would pass for reconnectFailed; comparing the name turns
    /// it into Max, like an unknown name.
    /// </summary>
    static SystemEvents SystemEventOf(string name) =>
        Enum.TryParse<SystemEvents>(name, out var known) && Enum.GetName(known) == name ? known : SystemEvents.Max;

    static void Refuse(SystemEvents name, string kind) =>
        Debug.LogErrorFormat("{0} event can not be handled by {1} callback (Try the other On() methods)", name, kind);
}
