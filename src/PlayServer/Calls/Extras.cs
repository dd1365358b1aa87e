/*
 * Lets a feature put fields into the reply to another feature's call. Gather sorts the functions
 * marked with AddsTo by call and field, once, when All is first read. Door passes each route's
 * answer through Join, which looks up the call's name and adds what those functions return.
 */
using System.Reflection;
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
    static readonly Lazy<Dictionary<string, Dictionary<string, Func<Call, object?>>>> Found = new(static () =>
        Gather(Features.Methods<AddsToAttribute>())
    );

    /// <summary>By call, and by field.</summary>
    /// <exception cref="InvalidOperationException">Two functions answer one field, or one has not the shape of an answer.</exception>
    [KnownAtStart]
    public static Dictionary<string, Dictionary<string, Func<Call, object?>>> All => Found.Value;

    public static Dictionary<string, Dictionary<string, Func<Call, object?>>> Gather(
        IEnumerable<(MethodInfo Method, AddsToAttribute Attribute)> functions
    )
    {
        var all = new Dictionary<string, Dictionary<string, Func<Call, object?>>>();
        foreach (var (method, attribute) in functions)
        {
            if (!all.TryGetValue(attribute.Call, out var fields))
                all[attribute.Call] = fields = [];
            // A second function for the same field stops the gathering, so the order in which
            // methods are found never decides which one answers.
            if (!fields.TryAdd(attribute.Field, method.As<Func<Call, object?>>()))
                throw new InvalidOperationException(
                    $"{fields[attribute.Field].Method.FullName()} and {method.FullName()} both answer {attribute.Field} of {attribute.Call}"
                );
        }

        return all;
    }

    public static object? Join(Call call, object? answer)
    {
        if (answer is Refusal || !All.TryGetValue(call.Name, out var fields))
            return answer;
        // The answer must become a JSON object, or AsObject throws; null becomes an empty one.
        var reply = JsonSerializer.SerializeToNode(answer ?? new { }, Json.Options)!.AsObject();
        // The functions run after the route, so they see what it has changed. A field that the
        // answer already has is replaced.
        foreach (var (field, read) in fields)
            reply[field] = JsonSerializer.SerializeToNode(read(call), Json.Options);
        return reply;
    }
}
