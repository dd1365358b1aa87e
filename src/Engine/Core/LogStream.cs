namespace Zelk.Engine;

public enum LogKind
{
    Info,
    Warning,
    Error,
    Exception,
}

public readonly record struct LogEntry(LogKind Kind, string Message, string Stack);

/// <summary>Every message the program writes, in order, for the console and for whoever listens.</summary>
public sealed class LogStream
{
    readonly Lock _gate = new();

    /// <summary>Set, everything is only noted here.</summary>
    internal List<LogEntry>? Hidden { get; init; }

    /// <summary>Raised for each entry, on the thread that wrote it.</summary>
    public event Action<LogEntry>? Written;

    public void Info(string message) => Write(LogKind.Info, message, "");

    public void Warning(string message) => Write(LogKind.Warning, message, "");

    public void Error(string message) => Write(LogKind.Error, message, Environment.StackTrace);

    /// <summary>Writes what failed and why; <paramref name="during"/> names the thing that was being done.</summary>
    public void Exception(Exception fault, string during) =>
        Write(LogKind.Exception, $"{during}: {fault.GetType().Name}: {fault.Message}", fault.StackTrace ?? "");

    void Write(LogKind kind, string message, string stack)
    {
        var entry = new LogEntry(kind, message, stack);
        lock (_gate)
        {
            if (Hidden is not null)
            {
                Hidden.Add(entry);
                return;
            }

            if (kind >= LogKind.Error)
                Console.Error.WriteLine(stack.Length > 0 ? $"{message}\n{stack}" : message);
            else
                Console.WriteLine(message);
        }
        Written?.Invoke(entry);
    }
}
