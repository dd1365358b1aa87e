using System.Globalization;

/// <summary>Counts what happens. Here the counts go to the journal, where tests and developers can read them.</summary>
public static class FirebaseAnalyticsManager
{
    public static void SendLogEvent(string logName, Dictionary<string, object?> paramList) =>
        EventJournal.Write("analytics", logName, paramList);
}

/// <summary>What was told to services that this machine does not have.</summary>
public static class EventJournal
{
    const int Longest = 500;

    sealed class Journal
    {
        public readonly Queue<string> Lines = new();
    }

    static Queue<string> Lines => World.Current.Of<Journal>().Lines;

    public static IReadOnlyCollection<string> Entries => Lines;

    public static void Write(string service, string name, IEnumerable<string> details)
    {
        Lines.Enqueue($"{service} {name} {string.Join(' ', details)}".TrimEnd());
        if (Lines.Count > Longest)
            Lines.Dequeue();
    }

    public static void Write(string service, string name, Dictionary<string, object?> values) =>
        Write(service, name, values.Select(static pair => string.Create(CultureInfo.InvariantCulture, $"{pair.Key}={pair.Value}")));

    /// <summary>Names and values that follow each other, as "name=value"; null when one is left over.</summary>
    public static IEnumerable<string>? Pairs(object[] list) =>
        list.Length % 2 == 0
            ? list.Chunk(2).Select(static pair => string.Create(CultureInfo.InvariantCulture, $"{pair[0]}={pair[1]}"))
            : null;
}
