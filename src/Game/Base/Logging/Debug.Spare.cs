/*
 * Adds further calls to the game's log, which end in the main ones. Overloads that take a
 * Component drop it and pass on the rest. Warnings, exceptions and failed assertions are written
 * only while DeveloperTools.AreOn, but LogErrorFormat writes regardless. The breaking, clearing
 * and drawing calls do nothing.
 */
using SkiaSharp;

/// <summary>What no scene uses today, ready for new ones.</summary>
public static partial class Debug
{
    public static void LogErrorFormat(Component context, string format, params object?[] args) => LogErrorFormat(format, args);

    public static void LogFormat(Component context, string format, params object?[] args) => LogFormat(format, args);

    public static void LogWarningFormat(string format, params object?[] args)
    {
        // Asked here as well as in LogWarning, so that the text is not even formatted while the
        // tools are off.
        if (DeveloperTools.AreOn)
            LogWarning(string.Format(format, args));
    }

    public static void LogWarningFormat(Component context, string format, params object?[] args) => LogWarningFormat(format, args);

    public static void LogException(Exception exception, object? context = null) => LogWarning(exception);

    public static void Assert(bool condition, object? message = null)
    {
        // Only logs: the caller runs on after a failed condition.
        if (!condition)
            LogWarning(message ?? "Assertion failed");
    }

    // There is no editor that could stop the game, or draw between its objects.

    public static void Break() { }

    public static void DebugBreak() { }

    public static void ClearDeveloperConsole() { }

    public static void DrawLine(Vector3 start, Vector3 end, SKColor color = default, float duration = 0, bool depthTest = true) { }

    public static void DrawRay(Vector3 start, Vector3 dir, SKColor color = default, float duration = 0, bool depthTest = true) { }
}
