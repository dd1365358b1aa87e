/// <summary>The loading screens for a change from one kind of scene to another.</summary>
public readonly record struct LoadingRuleParameterInformation(
    string FromScene,
    string ToScene,
    string LoadingLeaveType,
    string LoadingEntryType
);

public sealed class LoadingRuleParameter
{
    const string ExitRoom = "exitroom",
        Other = "other";

    public LoadingRuleParameterInformation[] _loadingRuleParameterInformation { get; init; } = [];

    public string? GetLoadingLeaveType(string fromGame, string toGame) => Find(fromGame, toGame).LoadingLeaveType;

    public string? GetLoadingEntryType(string fromGame, string toGame) => Find(fromGame, toGame).LoadingEntryType;

    /// <summary>To and from the exit room all ways are alike.</summary>
    LoadingRuleParameterInformation Find(string from, string to)
    {
        if (from == ExitRoom)
            to = Other;
        else if (to == ExitRoom)
            from = Other;
        return Array.Find(_loadingRuleParameterInformation, rule => rule.FromScene == from && rule.ToScene == to);
    }
}
