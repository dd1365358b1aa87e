/// <summary>A console of its own: it keeps what is logged in its scene, and a key opens it.</summary>
public sealed class DebugConsole : Component
{
    /// <summary>
    /// Static, so all consoles share these lines, while each keeps its own logs.
    /// </summary>
    static readonly List<Log> logsHash = [];

    readonly List<Log> logs = [];

    public Key toggleKey = Key.BackQuote;

    public required LogLines Lines { get; init; }

    /// <summary>What is shown and hidden.</summary>
    public required SceneObject Window { get; init; }

    public static void AddHashToList(string name, string hash) =>
        logsHash.Add(
            new Log
            {
                message = $"[]{name}, Hash: {hash}",
                stackTrace = "",
                type = LogKind.Info,
            }
        );

    public void Show() => Window.Active = !Window.Active;

    /// <summary>
    /// The hash lines stay, as they belong to every console.
    /// </summary>
    public void Clear() => logs.Clear();

    /// <summary>
    /// Follow is given both lists just this once, so they are filled and emptied in place, not
    /// replaced.
    /// </summary>
    protected override void Created() => Lines.Follow(hasColumns: false, logsHash, logs);

    protected override void Shown()
    {
        // Messages written while the console's component is hidden are not kept. Hidden must undo
        // both subscriptions, or a second Shown would take each message twice.
        World.Log.Written += Take;
        World.Keys.Pressed.Add(Toggle);
    }

    protected override void Hidden()
    {
        World.Log.Written -= Take;
        World.Keys.Pressed.Remove(Toggle);
    }

    /// <summary>
    /// The entry is added on the main thread, whichever thread raised Written, so it may appear a
    /// little after it was logged.
    /// </summary>
    void Take(LogEntry entry) =>
        World.MainThread.Post(() =>
            logs.Add(
                new Log
                {
                    message = entry.Message,
                    stackTrace = entry.Stack,
                    type = entry.Kind,
                }
            )
        );

    void Toggle(Key key)
    {
        if (key == toggleKey)
            Show();
    }
}
