/*
 * Turns the bodies of calls into Fields, and answers into packed replies. Open tells by the first
 * byte whether a body is a packed text or a plain form. Seal turns the answer into JSON first, so
 * that Write has only the few JSON kinds to translate, and puts its fields beside four fixed ones.
 * Write and WriteFields call each other to go down into nested values.
 */
using System.Buffers;
using System.Text;
using System.Text.Json;
using MessagePack;
using Microsoft.AspNetCore.WebUtilities;

namespace Zelk.PlayServer;

/// <summary>How calls and replies are wrapped: a packed text that holds JSON comes in, a packed map goes out.</summary>
static class Envelope
{
    /// <summary>The one byte that no packed value begins with.</summary>
    public const byte NeverUsed = 0xc1;

    /// <summary>The first byte of a packed text is none of a plain one.</summary>
    const byte Packed = 0x80;

    /// <summary>
    /// "nickname=Ann" begins with 0x6e, below 0x80, and is read as a form, while a packed text
    /// begins with 0xa0 or more. An empty body, a packed nil and an empty text all give
    /// Fields.None.
    /// </summary>
    public static Fields Open(byte[] body)
    {
        if (body.Length == 0)
            return Fields.None;
        if (body[0] < Packed)
            return OpenForm(Encoding.ASCII.GetString(body));
        try
        {
            var text = new MessagePackReader(body).ReadString();
            return string.IsNullOrEmpty(text) ? Fields.None : new Fields(Json.Read<JsonElement>(text));
        }
        catch (Exception fault) when (fault is MessagePackSerializationException or EndOfStreamException or JsonException)
        {
            // As a Refusal it reaches the game as code 400; other exceptions would be logged and
            // answered with 500.
            throw new Refusal("400", "The call can't be read");
        }
    }

    static Fields OpenForm(string text) =>
        new(
            JsonSerializer.SerializeToElement(
                QueryHelpers.ParseQuery(text).ToDictionary(static field => field.Key, static field => field.Value.ToString())
            )
        );

    /// <summary>A reply: the call's number and name, the code, what the player has, and the answer's own fields beside them.</summary>
    public static byte[] Seal(string name, Fields query, object? answer, object? purse = null)
    {
        var refusal = answer as Refusal;
        // This has to become a JSON object, since EnumerateObject throws for anything else. A
        // missing answer counts as one without fields.
        var own = JsonSerializer.SerializeToElement(
            refusal is null ? answer ?? new { } : new { refusal.Message, data = refusal.Details },
            Json.Options
        );
        var buffer = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(buffer);
        // A packed map tells its size before its entries, so the 4 must match the fixed fields
        // written below. An answer with two fields makes it 6.
        writer.WriteMapHeader(4 + own.EnumerateObject().Count());
        writer.Write("code");
        writer.Write(refusal?.Code ?? "200");
        writer.Write("d");
        writer.Write(query.Int("d"));
        writer.Write("p");
        writer.Write(name);
        writer.Write("purse");
        // Without a purse this writes nil and doesn't leave the field out, so the count above
        // stays right.
        Write(ref writer, JsonSerializer.SerializeToElement(purse, Json.Options));
        WriteFields(ref writer, own);
        // The writer holds back what it has written until it is flushed; the buffer would lack it.
        writer.Flush();
        return buffer.WrittenSpan.ToArray();
    }

    static void WriteFields(ref MessagePackWriter writer, JsonElement map)
    {
        foreach (var field in map.EnumerateObject())
        {
            writer.Write(field.Name);
            Write(ref writer, field.Value);
        }
    }

    static void Write(ref MessagePackWriter writer, JsonElement value)
    {
        switch (value.ValueKind)
        {
            case JsonValueKind.Object:
                writer.WriteMapHeader(value.EnumerateObject().Count());
                WriteFields(ref writer, value);
                break;
            case JsonValueKind.Array:
                writer.WriteArrayHeader(value.GetArrayLength());
                foreach (var item in value.EnumerateArray())
                    Write(ref writer, item);
                break;
            // Whole numbers are tried first: 7 goes out as an integer, 7.5 falls through to the
            // next case as a double.
            case JsonValueKind.Number when value.TryGetInt64(out var whole):
                writer.Write(whole);
                break;
            case JsonValueKind.Number:
                writer.Write(value.GetDouble());
                break;
            case JsonValueKind.String:
                writer.Write(value.GetString());
                break;
            case JsonValueKind.True or JsonValueKind.False:
                writer.Write(value.GetBoolean());
                break;
            default:
                writer.WriteNil();
                break;
        }
    }
}
