using System.Net;

namespace Zelk.PlayServer;

/// <summary>Where the network's members sign in. The page hands the game a token by the address to which it leads back.</summary>
static class SignInPage
{
    const string Path = "/v13.0/dialog/oauth",
        Game = "zelk";

    /// <summary>With room for the address to come back to, and for the game's own word.</summary>
    public static string AddressOf(House house) =>
        $"{house.Address}{Path}?client_id={Game}&redirect_uri={{0}}&state={{1}}&response_type=token";

    /// <summary>Where the sign-in page leads back to. Nothing stands at that address.</summary>
    public static string ReturnOf(House house) => $"{house.Address}/network/back";

    [Page(Path)]
    static Page? Show(Call call)
    {
        if (call.Query.Text("redirect_uri") != ReturnOf(call.House))
            return null;
        var (name, refusal) = (call.Body.Text("name").Trim(), "");
        if (name.Length > 0)
        {
            (var token, refusal) = PlayNetwork.Enter(call, name, call.Body.Text("password"));
            var back = $"{ReturnOf(call.House)}#access_token={token}&state={Uri.EscapeDataString(call.Query.Text("state"))}";
            if (token.Length > 0)
                return Page.OfHtml($"<meta http-equiv=\"refresh\" content=\"0;url={WebUtility.HtmlEncode(back)}\">");
        }

        return PrintedPage.Print(
            Say("network.title"),
            [
                $"<p>{Say("network.hint")}</p>",
                $"<form method=\"post\"><input name=\"name\" placeholder=\"{Say("login.name")}\" value=\"{WebUtility.HtmlEncode(name)}\">",
                $"<input name=\"password\" type=\"password\" placeholder=\"{Say("login.password")}\"><button>{Say("login.signIn")}</button></form>",
                // Below the form, which stays where it was.
                refusal.Length > 0
                    ? $"<h2>{Say(refusal)}</h2>"
                    : "",
            ]
        );

        string Say(string key) => WebUtility.HtmlEncode(call.Say(key));
    }
}
