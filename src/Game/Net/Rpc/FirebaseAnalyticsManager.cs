using System.Globalization;

/// <summary>Counts what happens. Here the counts go to the journal, where tests and developers can read them.</summary>
public static class FirebaseAnalyticsManager
{
    public static void SendLogEvent(string logName, Dictionary<string, object?> paramList) =>
        EventJournal.Write("analytics", logName, paramList.Select(static p => $"{p.Key}={Convert.ToString(p.Value, CultureInfo.InvariantCulture)}"));
}

/// <summary>What was told to services that this machine does not have.</summary>
public static class EventJournal
{
    const int Longest = 500;

    static readonly Queue<string> Lines = new();

    public static IReadOnlyCollection<string> Entries => Lines;

    public static void Write(string service, string name, IEnumerable<string> details)
    {
        Lines.Enqueue($"{service} {name} {string.Join(' ', details)}".TrimEnd());
        if (Lines.Count > Longest) Lines.Dequeue();
    }

    public static void Clear() => Lines.Clear();
}
