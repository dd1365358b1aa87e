/*
 * Speaks the game's HTTP protocol for the tests: JSON text packed as MessagePack goes out, and the
 * reply comes back as a JsonElement. Play registers the device and logs in; after that Get and
 * Post run through Call, which numbers each request, sends the present token and takes over new
 * ones from the reply. SignIn and Page use plain web requests instead. Replies reads values out of
 * an answer by a dotted path.
 */
using System.Net.Http.Headers;
using System.Text.Json;
using System.Text.RegularExpressions;
using MessagePack;

namespace Zelk.PlayServer.Tests;

/// <summary>Talks to the server as a game does, and keeps its tokens.</summary>
class GameClient(PlayServerHost host, string device = "machine-1") : IDisposable
{
    readonly HttpClient _http = new() { Timeout = TimeSpan.FromSeconds(10) };
    /// <summary>
    /// Keeps scheme, host and port of the gate's address, since each call brings its own path.
    /// </summary>
    readonly string _address = new Uri(host.GateUrl).GetLeftPart(UriPartial.Authority);
    int _last;

    public string Token { get; set; } = "";

    public string GameToken { get; private set; } = "";

    public string Refresh { get; set; } = "";

    public string Language { get; set; } = "en";

    /// <summary>Every call counts up; the same number again is the same call again.</summary>
    public int Last
    {
        get => _last;
        // Call adds one before it sends, so to repeat call 7 set this to 6.
        set => _last = value;
    }

    public void Dispose() => _http.Dispose();

    /// <summary>Registers the device and comes in as its guest.</summary>
    public async Task<string> Play()
    {
        // Registering comes first, so that a token in its reply already goes out with the login.
        await Register();
        return (await Post("/api/auth/login", new { type = "playnow" })).Text("uid");
    }

    public Task<JsonElement> Register() => Post("/api/device/reg", new { deviceUniqueIdentifier = device });

    public Task<JsonElement> Get(string name, string query = "") => Call(HttpMethod.Get, name, null, query);

    public Task<JsonElement> Post(string name, object? body = null, string query = "") => Call(HttpMethod.Post, name, body, query);

    public async Task<JsonElement> Call(HttpMethod verb, string name, object? body, string query)
    {
        // A name without a slash gets one: lobby.collectChip is sent to /lobby.collectChip.
        var request = new HttpRequestMessage(
            verb,
            $"{_address}{(name.StartsWith('/') ? name : $"/{name}")}?{query}&lang={Language}&d={++_last}"
        );
        request.Headers.TryAddWithoutValidation("Authorization", $"Bearer {Token}");
        // The body is one MessagePack string that holds JSON, not a MessagePack map; without a
        // body it is the empty string.
        if (verb == HttpMethod.Post)
            request.Content = new ByteArrayContent(MessagePackSerializer.Serialize(body is null ? "" : JsonSerializer.Serialize(body)));
        using var answer = await _http.SendAsync(request);
        // Only a failed HTTP status throws. A refusal comes as an ordinary reply, so that tests
        // can read its code.
        answer.EnsureSuccessStatusCode();
        if (answer.Headers.TryGetValues("gameToken", out var tokens))
            GameToken = tokens.Single();
        var reply = JsonSerializer.Deserialize<JsonElement>(
            MessagePackSerializer.ConvertToJson(await answer.Content.ReadAsByteArrayAsync())
        );
        // The reply must repeat the call's number and its name as given, with double slashes made
        // single; this catches an answer to another call.
        Assert.Equal((_last, name.Replace("//", "/")), (reply.GetProperty("d").GetInt32(), reply.Text("p")));
        // Both tokens change together, and a reply without a new one leaves the old pair in force.
        if (reply.TryGetProperty("zelkToken", out var token))
            (Token, Refresh) = (token.GetString()!, reply.Text("refreshToken"));
        return reply;
    }

    /// <summary>What the network's page hands the game for one of its members; empty for anybody else.</summary>
    public async Task<string> SignIn(string name, string password)
    {
        var server = (await Page(host.GateUrl)).GetProperty("prod").GetProperty("server");
        var address = string.Format(server.Text("fbLoginUrl"), server.Text("fbLoginRedirectUrl"), "1");
        using var form = new FormUrlEncodedContent(new Dictionary<string, string> { ["name"] = name, ["password"] = password });
        using var answer = await _http.PostAsync(address, form);
        // When the page holds no token the match fails, and its group reads as an empty text.
        return Regex.Match(await answer.Content.ReadAsStringAsync(), "access_token=([0-9A-F]+)").Groups[1].Value;
    }

    public async Task<JsonElement> Page(string url) => JsonSerializer.Deserialize<JsonElement>(await _http.GetStringAsync(url));

    public Task<byte[]> Bytes(string url) => _http.GetByteArrayAsync(url);
}

static class Replies
{
    public static string Text(this JsonElement reply, string path)
    {
        // A step that is a number picks from an array, so result.2 is the third item of result. A
        // missing name or index throws, which fails the test.
        foreach (var name in path.Split('.'))
            reply = int.TryParse(name, out var index) ? reply[index] : reply.GetProperty(name);
        return reply.ToString();
    }

    public static string Code(this JsonElement reply) => reply.Text("code");
}
