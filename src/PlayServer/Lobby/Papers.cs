using System.Net;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The terms, the rules and their like, as pages to read.</summary>
static class Papers
{
    public const string Folder = "/papers/";

    /// <summary>Raised when the terms change: players then have to agree anew.</summary>
    const int CurrentTerms = 1;

    [Get("/api/useRegulations/list")]
    static object List(Call call) =>
        new
        {
            policyWebViewUrl = new
            {
                gameRegulations = AddressOf(call, IsAtTable(call) ? "tableRules" : "rules"),
                termOfService = AddressOf(call, "terms"),
                privacyClause = AddressOf(call, "privacy"),
            },
        };

    static bool IsAtTable(Call call) => call.Session.Uid is { } uid && Seats.Of(call, uid, GameKind.Table) is not null;

    /// <summary>Players may agree before they have an account.</summary>
    [Post("/api/useRegulations/agree")]
    static object? Agree(Call call)
    {
        call.Store.Save(call.Session.Id, new Consent { Terms = CurrentTerms });
        return null;
    }

    public static bool MustAgree(Call call)
    {
        var session = call.Store.Load<Consent>(call.Session.Id);
        if (session.Terms > call.Player.Terms)
            call.Store.Run($"UPDATE player SET terms = {session.Terms} WHERE uid = {call.Uid}");
        return call.Player.Terms < CurrentTerms;
    }

    public static string AddressOf(Call call, string paper) =>
        $"{call.House.Address}{Folder}{paper}?lang={Uri.EscapeDataString(call.Query.Text("lang"))}";

    [Page(Folder)]
    static Page? Show(Call call)
    {
        var (key, language) = ($"paper.{call.Name.Split('/')[^1]}", call.Query.Text("lang"));
        if (!Texts.All.ContainsKey(key))
            return null;
        var paragraphs = Enumerable
            .Range(1, 9)
            .Select(i => $"{key}.{i}")
            .TakeWhile(Texts.All.ContainsKey)
            .Select(text => $"<p>{Say(text)}</p>");
        // The questions are those of the settings window.
        if (key == "paper.questions")
            paragraphs = Enumerable
                .Range(1, 99)
                .TakeWhile(static i => Texts.All.ContainsKey($"question{i}"))
                .Select(i => $"<h2>{Say($"question{i}")}</h2><p>{Say($"answer{i}")}</p>");
        return Print(Say(key), paragraphs);

        string Say(string text) => WebUtility.HtmlEncode(Texts.In(text, language));
    }

    /// <summary>A page in the house's colours. Title and paragraphs are written as the page's source.</summary>
    public static Page Print(string title, IEnumerable<string> paragraphs) =>
        Page.OfHtml(
            $$"""
            <!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>{{title}}</title>
            <style>body{max-width:40em;margin:3em auto;padding:0 1em;font:18px/1.6 sans-serif;background:#160d33;color:#f3ecff}h1,h2,a{color:#f5c95b}nav a{font-size:2em;text-decoration:none}</style>
            <h1>{{title}}</h1>{{string.Concat(paragraphs)}}
            """
        );

    sealed record Consent : IKept
    {
        public static string KeptAs => "Papers.Consent";

        public int Terms { get; init; }
    }
}
