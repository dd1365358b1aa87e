namespace Zelk.PlayServer;

/// <summary>Pages that are read: each feature may print some of its own.</summary>
static class PrintedPage
{
    public const string Folder = "/papers/";

    /// <summary>That of a page in the caller's language.</summary>
    public static string AddressOf(Call call, string paper) =>
        $"{call.House.Address}{Folder}{paper}?lang={Uri.EscapeDataString(call.Query.Text("lang"))}";

    /// <summary>A page in the house's colours. Title and paragraphs are written as the page's source.</summary>
    public static Page Print(string title, IEnumerable<string> paragraphs) =>
        Page.OfHtml(
            $$"""
            <!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>{{title}}</title>
            <style>body{max-width:40em;margin:3em auto;padding:0 1em;font:18px/1.6 sans-serif;background:#160d33;color:#f3ecff}h1,h2,a{color:#f5c95b}nav a{font-size:2em;text-decoration:none}</style>
            <h1>{{title}}</h1>{{string.Concat(paragraphs)}}
            """
        );
}
