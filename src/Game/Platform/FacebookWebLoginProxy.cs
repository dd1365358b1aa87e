/// <summary>
/// Signs in over the network's web page, for builds without its software but with a web view that tells the addresses it
/// reaches.
/// </summary>
public sealed class FacebookWebLoginProxy : Component
{
    /// <summary>With the page to open.</summary>
    public readonly StringEvent OnOpenEvent = new();

    public readonly SceneEvent OnCloseEvent = new();

    public void ShowFBWebViewLogin(string url) => OnOpenEvent.Raise(url);

    /// <summary>Looks whether the page has come to the address that leads back. What it brings stands behind the "#".</summary>
    public void AnalyticRedirectUrlAccessToken(string url)
    {
        if (SharedInformationProxy.Instance.FBRedirectUrl is not { Length: > 0 } back || !url.StartsWith(back, StringComparison.Ordinal))
            return;
        string[] fields = url.Split('#', 2) is [_, var answer] ? answer.Split('&') : [];
        OnCloseEvent.Raise();
        FacebookProxy.Instance.EndWebLogin(Field("state="), Field("access_token="));

        string Field(string name) =>
            Uri.UnescapeDataString(Array.Find(fields, field => field.StartsWith(name, StringComparison.Ordinal))?[name.Length..] ?? "");
    }
}
