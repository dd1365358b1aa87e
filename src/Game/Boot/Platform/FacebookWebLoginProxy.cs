/// <summary>
/// Signs in over the network's web page, for builds without its software but with a web view that tells the addresses it
/// reaches.
/// </summary>
public sealed class FacebookWebLoginProxy : Component
{
    const string Token = "#access_token";

    /// <summary>With the page to open.</summary>
    public readonly StringEvent OnOpenEvent = new();

    public readonly SceneEvent OnCloseEvent = new();

    string fbToken = "";

    public void ShowFBWebViewLogin(string url) => OnOpenEvent.Raise(url);

    /// <summary>Looks whether the page has come to the address that brings the player's token.</summary>
    public void AnalyticRedirectUrlAccessToken(string url)
    {
        if (!url.Contains("access_token", StringComparison.Ordinal)) return;
        foreach (var piece in url[(url.IndexOf('?') + 1)..].Split('&'))
            if (piece.Split('=') is [Token, var token, ..]) fbToken = token;
        OnCloseEvent.Raise();
        FacebookProxy.Instance.FBLoginSuccess(fbToken, "");
    }
}
