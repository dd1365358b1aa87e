/*
 * Serves the house's papers as printed pages and keeps track of which terms a player has agreed
 * to. List hands out the addresses, and Show builds the page from numbered texts in the language
 * asked for. Agree saves the consent under the session, and MustAgree later carries it over to the
 * player and tells whether the current terms are still open.
 */
using System.Net;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The terms, the rules and their like, as pages to read.</summary>
static class Papers
{
    /// <summary>Raised when the terms change: players then have to agree anew.</summary>
    const int CurrentTerms = 1;

    [Get("/api/useRegulations/list")]
    static object List(Call call) =>
        new
        {
            policyWebViewUrl = new
            {
                gameRegulations = PrintedPage.AddressOf(call, IsAtTable(call) ? "tableRules" : "rules"),
                termOfService = PrintedPage.AddressOf(call, "terms"),
                privacyClause = PrintedPage.AddressOf(call, "privacy"),
            },
        };

    /// <summary>
    /// Without a player in the session there can be no seat, so the general rules are shown.
    /// </summary>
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
        // The number is only ever raised: consent 1 in the session lifts a player from 0 to 1,
        // while an older consent leaves a newer one alone.
        if (session.Terms > call.Player.Terms)
            call.Store.Run($"UPDATE player SET terms = {session.Terms} WHERE uid = {call.Uid}");
        return call.Player.Terms < CurrentTerms;
    }

    [Page(PrintedPage.Folder)]
    static Page? Show(Call call)
    {
        var (key, language) = ($"paper.{call.Name.Split('/')[^1]}", call.Query.Text("lang"));
        // The last part of the address names the paper. Without a title text under "paper.<name>"
        // there is no page.
        if (!Texts.All.ContainsKey(key))
            return null;
        // Stops at the first gap: with .1, .2 and .4 present, .4 is not printed. More than nine
        // paragraphs need a higher limit here.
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
        return PrintedPage.Print(Say(key), paragraphs);

        // Encoded here, so that signs such as < in a text show as written; the tags are added
        // around it.
        string Say(string text) => WebUtility.HtmlEncode(Texts.In(text, language));
    }

    sealed record Consent : IKept
    {
        public static string KeptAs => "Papers.Consent";

        public int Terms { get; init; }
    }
}
