using System.Globalization;
using System.Text.Json;

namespace Zelk.PlayServer;

/// <summary>Named values from outside. One that is missing or makes no sense reads as an empty text, -1 or false.</summary>
sealed class Fields(JsonElement values)
{
    public static readonly Fields None = new(default);

    public bool Has(string name) => Find(name) is not null;

    public string Text(string name) => Find(name) is { } value ? TextOf(value) : "";

    /// <summary>As much of it as is worth keeping.</summary>
    public string Text(string name, int longest) => Text(name) is var text && text.Length > longest ? text[..longest] : text;

    /// <summary>What somebody has written for others, in one line: empty ones would push away what stands around it.</summary>
    public string Line(string name) =>
        string.Join(
            ' ',
            Text(name).ReplaceLineEndings("\n").Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
        );

    public int Int(string name) =>
        int.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : -1;

    public long Long(string name) =>
        long.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : -1;

    public bool Flag(string name) => Text(name) is "true" or "True" or "1" or "Y";

    public string[] Texts(string name) =>
        Find(name) is { ValueKind: JsonValueKind.Array } list ? [.. list.EnumerateArray().Select(TextOf)] : [];

    public Fields[] Maps(string name) =>
        Find(name) is { ValueKind: JsonValueKind.Array } list ? [.. list.EnumerateArray().Select(static value => new Fields(value))] : [];

    /// <summary>Values of one kind, also where they came as a text. A list that holds anything else is empty.</summary>
    public T[] List<T>(string name)
    {
        try
        {
            return JsonSerializer.Deserialize<T[]>(Text(name)) ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    /// <summary>Named values as they came, to be handed on; null for anything else.</summary>
    public JsonElement? Values(string name) => Find(name) is { ValueKind: JsonValueKind.Object } map ? map : null;

    public Fields Map(string name) => new(Find(name) ?? default);

    /// <summary>The first map among the values.</summary>
    public Fields? Inner()
    {
        if (values.ValueKind == JsonValueKind.Object)
            foreach (var entry in values.EnumerateObject())
                if (entry.Value.ValueKind == JsonValueKind.Object)
                    return new(entry.Value);
        return null;
    }

    JsonElement? Find(string name) => values.ValueKind == JsonValueKind.Object && values.TryGetProperty(name, out var value) ? value : null;

    static string TextOf(JsonElement value) =>
        value.ValueKind switch
        {
            JsonValueKind.String => value.GetString()!,
            JsonValueKind.Null or JsonValueKind.Undefined => "",
            _ => value.GetRawText(),
        };
}
