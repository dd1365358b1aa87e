/*
 * Takes in error logs, client data and messages to the house, and stores them all in one table of
 * limited length. The three entry points differ in the type they write and share the private Keep,
 * which inserts the row and then drops the oldest.
 */
using System.Net;

namespace Zelk.PlayServer;

/// <summary>What the game tells without asking for anything.</summary>
static class Reports
{
    const int Kept = 1000,
        LongestName = 100,
        LongestText = 20_000;

    [Tables("Reports.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE report (id INTEGER PRIMARY KEY, at INTEGER NOT NULL, type TEXT NOT NULL, code TEXT NOT NULL, log TEXT NOT NULL)",
    ];

    [Post("/api/log/clientErrorLog")]
    static object? Keep(Call call) =>
        Keep(call, call.Body.Text("type", LongestName), call.Body.Text("code", LongestName), call.Body.Text("log", LongestText));

    [Post("/api/client/return")]
    static object? Return(Call call) => Keep(call, "client", "", call.Body.Text("data", LongestText));

    /// <summary>A line to the house, for whoever does not want to talk.</summary>
    [Page(PrintedPage.Folder + "messenger")]
    static Page Write(Call call)
    {
        // An empty or blank line counts as nothing written, so the form is shown, which is also
        // how the page first opens. The form names no target and thus posts back to this same
        // address.
        if (call.Body.Text("line", LongestText).Trim() is not { Length: > 0 } line)
            return PrintedPage.Print(
                Say("menu.messenger"),
                [
                    $"<p>{Say("messenger.text")}</p><form method=\"post\"><input name=\"line\" placeholder=\"{Say("messenger.line")}\">",
                    $"<button>{Say("login.send")}</button></form>",
                ]
            );
        Keep(call, "messenger", "", line);
        return PrintedPage.Print(Say("rating.thanks"), [$"<p>{Say("messenger.kept")}</p>"]);

        string Say(string key) => WebUtility.HtmlEncode(call.Say(key));
    }

    static object? Keep(Call call, string type, string code, string log)
    {
        call.Store.Run($"INSERT INTO report (at, type, code, log) VALUES ({call.Now}, {type}, {code}, {log})");
        // Counts back from the newest id: with 1500 as the highest, ids up to 500 go and 501 to
        // 1500 stay. The newest row always survives, so new ids keep rising.
        call.Store.Run($"DELETE FROM report WHERE id <= (SELECT MAX(id) FROM report) - {Kept}");
        return null;
    }
}
