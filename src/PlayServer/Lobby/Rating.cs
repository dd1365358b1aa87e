using System.Net;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Where players give the game their stars: this edition stands in no store that would have a page for it.</summary>
static class Rating
{
    const int Most = 5;
    const string Path = PrintedPage.Folder + "rating";

    /// <summary>The page doesn't know who reads it: the last answer on this machine counts.</summary>
    const string KeptFor = "";

    [Page(Path)]
    static Page Show(Call call)
    {
        var language = call.Query.Text("lang");
        if (!int.TryParse(call.Query.Text("stars"), out var given) || given is < 1 or > Most)
            return PrintedPage.Print(
                Say("paper.rating"),
                [
                    $"<p>{Say("paper.rating.1")}</p><nav>",
                    .. Enumerable
                        .Range(0, Most)
                        .Select(less =>
                            $"<p><a href=\"?stars={Most - less}&amp;lang={Uri.EscapeDataString(language)}\">{new string('★', Most - less)}{new string('☆', less)}</a></p>"
                        ),
                    "</nav>",
                ]
            );
        call.Store.Save(KeptFor, new Stars { Given = given });
        return PrintedPage.Print(
            Say("rating.thanks"),
            [$"<p>{new string('★', given)}</p><p>{Say(given > 3 ? "rating.glad" : "rating.sorry")}</p>"]
        );

        string Say(string text) => WebUtility.HtmlEncode(Texts.In(text, language));
    }

    sealed record Stars : IKept
    {
        public static string KeptAs => "Rating.Stars";

        public int Given { get; init; }
    }
}
