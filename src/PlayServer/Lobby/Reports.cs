namespace Zelk.PlayServer;

/// <summary>What the game tells without asking for anything.</summary>
static class Reports
{
    const int Kept = 1000,
        LongestText = 20_000;

    [Tables("Reports.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE report (id INTEGER PRIMARY KEY, at INTEGER NOT NULL, type TEXT NOT NULL, code TEXT NOT NULL, log TEXT NOT NULL)",
    ];

    [Post("/api/log/clientErrorLog")]
    static object? Keep(Call call)
    {
        var log = call.Body.Text("log");
        call.Store.Run(
            $"INSERT INTO report (at, type, code, log) VALUES ({call.Now}, {call.Body.Text("type")}, {call.Body.Text("code")}, {log[..Math.Min(log.Length, LongestText)]})"
        );
        call.Store.Run($"DELETE FROM report WHERE id <= (SELECT MAX(id) FROM report) - {Kept}");
        return null;
    }

    [Post("/api/client/return")]
    static object? Return(Call call) => null;
}
