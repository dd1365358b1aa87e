using System.Text.Json;

namespace Zelk.PlayServer;

/// <summary>Answers a field of another feature's reply.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class AddsToAttribute(string call, string name) : Attribute
{
    public string Call => call;

    public string Field => name;
}

static class Extras
{
    static readonly ILookup<string, (string Field, Func<Call, object?> Read)> All =
        Features.Methods<AddsToAttribute>().ToLookup(static found => found.Attribute.Call, static found => (found.Attribute.Field, found.Method.As<Func<Call, object?>>()));

    public static object? Join(Call call, object? answer)
    {
        if (answer is Refusal || !All.Contains(call.Name)) return answer;
        var reply = JsonSerializer.SerializeToNode(answer ?? new { }, Json.Options)!.AsObject();
        foreach (var (field, read) in All[call.Name]) reply[field] = JsonSerializer.SerializeToNode(read(call), Json.Options);
        return reply;
    }
}
