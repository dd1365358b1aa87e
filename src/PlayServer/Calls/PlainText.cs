using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;

namespace Zelk.PlayServer;

/// <summary>
/// How developers' clients are answered: they fill in forms, and read plain text. Below an address of their own they find every
/// call that games have.
/// </summary>
static class PlainText
{
    const string Address = "/plain";

    /// <summary>Takes the address off, if it is there.</summary>
    public static bool Open(House house, ref string path)
    {
        if (!house.Options.HasTools || !path.StartsWith($"{Address}/", StringComparison.Ordinal))
            return false;
        path = path[Address.Length..];
        return true;
    }

    public static byte[] Seal(object? answer)
    {
        var refusal = answer as Refusal;
        var reply = JsonSerializer
            .SerializeToNode(refusal is null ? answer ?? new { } : new { refusal.Message, data = refusal.Details }, Json.Options)!
            .AsObject();
        reply["code"] = JsonValue.Create(refusal?.Code ?? "200");
        return JsonSerializer.SerializeToUtf8Bytes(reply, Json.Options);
    }

    /// <summary>Such a client keeps what the header of the last reply says.</summary>
    public static void GiveTokens(HttpResponse response, string shown)
    {
        foreach (var header in (string[])["zelkToken", "gameToken"])
            if (!response.Headers.ContainsKey(header))
                response.Headers[header] = shown;
    }
}
