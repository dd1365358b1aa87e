using System.Security.Cryptography;
using System.Text;

namespace Zelk.PlayServer;

/// <summary>
/// The machines that games run on. Each has a guest of its own, who keeps his chips when the game is installed anew.
/// </summary>
static class Devices
{
    const int LongestToken = 1000;
    const char Sum = '#';

    [Tables("Devices.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE device (id TEXT PRIMARY KEY, guest TEXT, pushToken TEXT NOT NULL DEFAULT '') WITHOUT ROWID",
        "ALTER TABLE device ADD COLUMN country TEXT NOT NULL DEFAULT ''",
    ];

    [Post("/api/device/reg", IsOpen = true)]
    static object Register(Call call)
    {
        var device = DeviceOf(call);
        var session = Sessions.Find(call, call.Token) is var (known, _) && !known.IsOver ? known : Sessions.Begin(call, device);
        Once.Forget(call, session.Id);
        call.House.Of<LastSteps>().Remove(session.Id);
        if (call.Body.Text("countryCode") is { Length: 2 } country)
            call.Store.Run($"UPDATE device SET country = {country.ToUpperInvariant()} WHERE id = {device}");
        var (zelkToken, refreshToken, expiresIn) = Sessions.NewTokens(call, session);
        var gate = call.House.Gate;
        return new
        {
            zelkToken,
            refreshToken,
            expiresIn,
            announcement = gate.Announcement.Length > 0 ? new { message = gate.Announcement } : null,
            alert = gate.Alert.Length > 0 ? new { message = gate.Alert, goUrl = gate.AlertUrl } : null,
        };
    }

    [Post("/api/device/pushToken")]
    static object? SavePushToken(Call call)
    {
        call.Store.Run($"UPDATE device SET pushToken = {call.Body.Text("pushToken", LongestToken)} WHERE id = {call.Session.Device}");
        return null;
    }

    [Get("/api/device/topics")]
    static object Topics(Call call) => new { topics = new[] { "all", $"lang_{call.Query.Text("lang")}" } };

    /// <summary>A device's name opens the account of its guest. So only its sum is kept, with a mark before it.</summary>
    static string DeviceOf(Call call)
    {
        var id = call.Body.Text("deviceUniqueIdentifier");
        if (id.Length is 0 or > 200)
            id = Guid.NewGuid().ToString();
        var sum = Sum + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(id)));
        if (!id.StartsWith(Sum))
        {
            // Older versions kept it as it came.
            call.Store.Run($"UPDATE OR IGNORE device SET id = {sum} WHERE id = {id}");
            call.Store.Run($"UPDATE session SET device = {sum} WHERE device = {id}");
        }

        call.Store.Run($"INSERT OR IGNORE INTO device (id) VALUES ({sum})");
        return sum;
    }
}
