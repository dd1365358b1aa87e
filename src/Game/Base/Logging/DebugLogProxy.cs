/// <summary>Keeps what the program logs, for the console on the screen.</summary>
public sealed class DebugLogProxy : MonoSingleton<DebugLogProxy>
{
    const string SpecialTag = "Plate Error";

    /// <summary>
    /// Static, so the messages outlive any one instance. The getters hand out these very lists, not
    /// copies, so a caller sees later additions and clearings.
    /// </summary>
    static readonly List<Log> logs = [],
        Speclogs = [],
        Hashlogs = [],
        Templogs = [];

    public readonly SceneEvent _OnCloseEvent = new();
    public readonly SceneEvent _OnShowEvent = new();
    public readonly SceneEvent _OnShowSpecEvent = new();
    /// <summary>
    /// Counts only while restrictLogCount is set.
    /// </summary>
    public int maxLogs = 1000;
    public bool restrictLogCount;

    /// <summary>
    /// Kept because Hidden has to remove the same delegate that Shown added; a new lambda would not
    /// match it.
    /// </summary>
    Action<LogEntry>? _hook;

    public bool isShowLog { get; set; } = true;

    protected override void Shown()
    {
        // Fetched once, so the hook, on whatever thread it is called, only posts to it, and
        // HandleLog runs on the main thread.
        var main = World.MainThread;
        _hook = entry => main.Post(() => HandleLog(entry.Message, entry.Stack, entry.Kind));
        World.Log.Written += _hook;
    }

    protected override void Hidden() => World.Log.Written -= _hook;

    public List<Log> GetDebugLog() => logs;

    public List<Log> GetSpecLog() => Speclogs;

    public List<Log> GetBundleHashLog() => Hashlogs;

    public List<Log> GetTempLog() => Templogs;

    /// <summary>Notes a package and the hash of its content.</summary>
    public void AddHashLog(string name, string hash) =>
        Hashlogs.Add(
            new Log
            {
                message = name,
                stackTrace = hash,
                type = LogKind.Info,
            }
        );

    public void ClearDebugLog() => logs.Clear();

    public void ClearSpecLog() => Speclogs.Clear();

    public void ClearHashLog() => Hashlogs.Clear();

    public void ClearTmpLog() => Templogs.Clear();

    public void HandleLog(string message, string stackTrace, LogKind type)
    {
        // What is refused here is lost, not held back for later.
        if (type == LogKind.Warning || !isShowLog)
            return;
        var log = new Log
        {
            message = message,
            stackTrace = stackTrace,
            type = type,
        };
        logs.Add(log);
        // Only the first of each bracket counts. In "[Plate Error] x" they stand at 0 and 12, and
        // the 11 characters between them match the tag; "[A][Plate Error]" yields "A" and is left
        // out of Speclogs.
        var open = message.IndexOf('[');
        var close = message.IndexOf(']');
        if (open >= 0 && close > open && message.AsSpan(open + 1, close - open - 1).SequenceEqual(SpecialTag))
            Speclogs.Add(log);
        TrimExcessLogs();
    }

    public void TrimExcessLogs()
    {
        var excess = logs.Count - maxLogs;
        if (!restrictLogCount || excess < 1)
            return;
        // The oldest go first: with 1003 messages and a limit of 1000, the first three. Speclogs
        // is looked at only when logs itself was over the limit.
        logs.RemoveRange(0, excess);
        if (Speclogs.Count > maxLogs)
            Speclogs.RemoveRange(0, Speclogs.Count - maxLogs);
    }

    /// <summary>Collects every message that holds the text.</summary>
    public void GetTmpLog(string input)
    {
        // Replaces the former result. Case matters, and messages logged later join only when this
        // is called again.
        Templogs.Clear();
        Templogs.AddRange(logs.Where(log => log.message.Contains(input, StringComparison.Ordinal)));
    }

    public void ShowDebugConsole() => _OnShowEvent.Raise();

    public void ShowSpecDebugConsole() => _OnShowSpecEvent.Raise();

    public void CloseDebugConsole() => _OnCloseEvent.Raise();
}
