using System.Reflection;

/// <summary>How all that is counted is called, whoever counts it.</summary>
public static class Counted
{
    public const string EventEntrance = "entrance",
        EventStore = "store",
        EventBrokenReply = "jsonParseError",
        EventSlowReply = "requestback_slow",
        EventUnknownReply = "RpcResponseError";

    public const string ParameterName = "name",
        ParameterScene = "scene",
        ParameterLevel = "level",
        ParameterMethod = "apiName",
        ParameterLength = "backJson",
        ParameterSeconds = "request_time",
        ParameterPlayer = "customer_id";
}

/// <summary>Stands on a text that is one of these names. The developers' window offers them there.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class EventLogAttribute(EventLogAttribute.Filter filter) : Attribute
{
    public enum Filter
    {
        Event,
        Parameter,
    }

    static readonly Dictionary<string, string> Constants = typeof(Counted)
        .GetFields()
        .ToDictionary(static name => name.Name, static name => (string)name.GetRawConstantValue()!);

    /// <summary>The first is none, and asks for one.</summary>
    public List<string> Names { get; } = ["Pick...", .. Constants.Keys.Where(name => name.Contains($"{filter}"))];

    /// <summary>What can be chosen for a member.</summary>
    public static List<string> NamesOf(Type type, string member) =>
        type.GetMember(member)[0].GetCustomAttribute<EventLogAttribute>()!.Names;

    /// <summary>Empty for none.</summary>
    public static string ValueOf(string name) => Constants.GetValueOrDefault(name, "");
}
