/*
 * Turns JSON into plain objects and back, with Utf8JsonReader and Utf8JsonWriter doing the work on
 * UTF-8 bytes. Reading runs from TryRead into ReadValue, which calls itself for nested values and
 * hands the one reader on by reference, so that each call goes on where the last one stopped.
 * Writing runs from WriteBytes into WriteValue, which chooses by runtime type and has RecordJson
 * make a map of what it doesn't know. The kinds don't all survive a round trip: an enum comes back
 * as a long, for example.
 */
using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Zelk.Engine;

/// <summary>
/// JSON to and from plain maps and lists: <c>Dictionary&lt;string, object?&gt;</c> in the text's order, <c>List&lt;object?&gt;</c>,
/// <c>string</c>, <c>long</c>, <c>double</c>, <c>bool</c> and null.
/// </summary>
public static class JsonText
{
    /// <summary>
    /// Without validation the writer doesn't notice a missing end or name, so WriteValue itself
    /// must keep them paired.
    /// </summary>
    static readonly JsonWriterOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, SkipValidation = true };
    /// <summary>
    /// Nesting beyond MaxDepth throws a JsonException, which TryRead turns into false; this also
    /// bounds the recursion of ReadValue.
    /// </summary>
    static readonly JsonReaderOptions Lenient = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
        MaxDepth = 128,
    };

    /// <summary>False, and no exception, for what is no JSON.</summary>
    public static bool TryRead(string text, out object? value) => TryRead(Encoding.UTF8.GetBytes(text), out value);

    public static bool TryRead(ReadOnlySpan<byte> utf8, out object? value)
    {
        value = null;
        try
        {
            var reader = new Utf8JsonReader(utf8, Lenient);
            if (!reader.Read())
                return false;
            value = ReadValue(ref reader);
            // Only blanks and comments may follow the value: "{} 1" fails.
            return !reader.Read();
        }
        catch (JsonException)
        {
            // The value may already be set when the text behind it throws.
            value = null;
            return false;
        }
    }

    /// <summary>The text's map; null when it is something else.</summary>
    public static Dictionary<string, object?>? ReadMap(string text) =>
        TryRead(text, out var value) ? value as Dictionary<string, object?> : null;

    public static string Write(object? value) => Encoding.UTF8.GetString(WriteBytes(value));

    public static byte[] WriteBytes(object? value)
    {
        var buffer = new ArrayBufferWriter<byte>();
        // Disposing the writer flushes it, so it must end before the buffer is read.
        using (var writer = new Utf8JsonWriter(buffer, Plain))
            WriteValue(writer, value);
        return buffer.WrittenSpan.ToArray();
    }

    /// <summary>
    /// Expects the reader on the first token of a value and leaves it on the last, which the loops
    /// here rely on.
    /// </summary>
    static object? ReadValue(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var map = new Dictionary<string, object?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var key = ReadText(ref reader);
                    reader.Read();
                    // A repeated name overwrites: {"a":1,"a":2} gives 2.
                    map[key] = ReadValue(ref reader);
                }

                return map;
            case JsonTokenType.StartArray:
                var list = new List<object?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    list.Add(ReadValue(ref reader));
                return list;
            case JsonTokenType.String:
                return ReadText(ref reader);
            case JsonTokenType.True:
                return true;
            case JsonTokenType.False:
                return false;
            case JsonTokenType.Number:
                // 5 becomes a long; 5.0, and whole numbers too large for a long, become a double.
                // The cast to object keeps the long from being widened to double.
                return reader.TryGetInt64(out var whole) ? whole : (object)reader.GetDouble();
            default:
                return null;
        }
    }

    /// <summary>
    /// Names that a server has cut off may end in half a character. It is replaced, as it must not spoil the whole answer.
    /// </summary>
    static string ReadText(ref Utf8JsonReader reader)
    {
        try
        {
            return reader.GetString()!;
        }
        catch (InvalidOperationException)
        {
            // GetString throws on half a surrogate pair. The raw span still holds its escapes, so
            // they are resolved first; encoding and decoding again then puts U+FFFD in place of
            // the lone half.
            var text = Regex.Unescape(Encoding.UTF8.GetString(reader.ValueSpan));
            return Encoding.UTF8.GetString(Encoding.UTF8.GetBytes(text));
        }
    }

    static void WriteValue(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null:
                writer.WriteNullValue();
                break;
            case string text:
                writer.WriteStringValue(text);
                break;
            case bool flag:
                writer.WriteBooleanValue(flag);
                break;
            case Enum member:
                writer.WriteNumberValue(Convert.ToInt64(member));
                break;
            // JSON has no NaN or infinity and the writer would throw, so this must stand before
            // the plain number cases.
            case double or float when !double.IsFinite(Convert.ToDouble(value)):
                writer.WriteNumberValue(0);
                break;
            case double number:
                writer.WriteNumberValue(number);
                break;
            // Widened to double, 0.1f would be written as 0.10000000149011612.
            case float number:
                writer.WriteNumberValue(number);
                break;
            // Kept out of the ToInt64 case below, which overflows above long.MaxValue.
            case ulong number:
                writer.WriteNumberValue(number);
                break;
            case decimal number:
                writer.WriteNumberValue(number);
                break;
            case byte or sbyte or short or ushort or int or uint or long:
                writer.WriteNumberValue(Convert.ToInt64(value));
                break;
            // Must precede IEnumerable, which a dictionary also is.
            case System.Collections.IDictionary map:
                writer.WriteStartObject();
                foreach (System.Collections.DictionaryEntry entry in map)
                {
                    writer.WritePropertyName(Convert.ToString(entry.Key, System.Globalization.CultureInfo.InvariantCulture) ?? "");
                    WriteValue(writer, entry.Value);
                }

                writer.WriteEndObject();
                break;
            case System.Collections.IEnumerable items:
                writer.WriteStartArray();
                foreach (var item in items)
                    WriteValue(writer, item);
                writer.WriteEndArray();
                break;
            default:
                WriteValue(writer, RecordJson.ToMap(value));
                break;
        }
    }
}
