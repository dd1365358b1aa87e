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
}
