using System.Text.Encodings.Web;
using System.Text.Json;

namespace Zelk.PlayServer;

static class Json
{
    /// <summary>How all that leaves the server is spelt.</summary>
    public static readonly JsonSerializerOptions Options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>Whatever came from outside.</summary>
    /// <exception cref="JsonException">It can't be read, or has half a character somewhere, at which each later step would fail.</exception>
    public static T Read<T>(string text)
    {
        var read = JsonSerializer.Deserialize<JsonElement>(text);
        try
        {
            if (text.Contains("\\u", StringComparison.Ordinal))
                _ = JsonSerializer.Serialize(read);
            return read.Deserialize<T>()!;
        }
        catch (InvalidOperationException fault)
        {
            throw new JsonException("Half a character", fault);
        }
    }
}
