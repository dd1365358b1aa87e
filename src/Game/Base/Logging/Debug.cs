/// <summary>
/// The game's own log. For players only errors go through; the other calls are there to be written freely, and are read by
/// whoever has the developers' tools.
/// </summary>
public static partial class Debug
{
    public static void LogError(object? message, object? context = null) => World.Current.Log.Error(Text(message));

    public static void LogErrorFormat(string format, params object?[] args) => World.Current.Log.Error(string.Format(format, args));

    public static void Log(object? message, object? context = null)
    {
        if (DeveloperTools.AreOn)
            World.Current.Log.Info(Text(message));
    }

    public static void LogFormat(string format, params object?[] args)
    {
        if (DeveloperTools.AreOn)
            Log(string.Format(format, args));
    }

    public static void LogWarning(object? message, object? context = null)
    {
        if (DeveloperTools.AreOn)
            World.Current.Log.Warning(Text(message));
    }

    static string Text(object? message) => message?.ToString() ?? "Null";
}
