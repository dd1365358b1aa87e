/// <summary>Shows pages of the web, and pages that come with the game, in a rectangle of a panel.</summary>
public sealed class NewWebViewPanel : Component
{
    /// <summary>The rectangle that a page fills. Without one, none is shown.</summary>
    public WebView? webViewObject;

    public readonly SceneEvent OpenPanel = new(),
        ClosePanel = new();

    /// <summary>The last one that was opened.</summary>
    public string Url { get; private set; } = "";

    public string SetUrl
    {
        set => Url = value;
    }

    public void OpenWebViewPanel() => OpenWebViewPanel(Url);

    public void OpenWebViewPanel(string WebUrl)
    {
        if (webViewObject is null)
            return;
        Url = WebUrl;
        OpenPanel.Raise();
        if (WebUrl.StartsWith("http", StringComparison.Ordinal))
            LoadURL(WebUrl.Replace(" ", "%20", StringComparison.Ordinal));
        else
            webViewObject.ShowOwn(WebUrl);
    }

    public void LoadURL(string url) => webViewObject?.Read(url);

    /// <summary>The page comes back into its rectangle when the next one is there.</summary>
    public void CloseWebViewPanel()
    {
        ClosePanel.Raise();
        webViewObject?.Stop();
        webViewObject?.Owner.Active = false;
    }
}

/// <summary>Remembers a page, and asks for it to be shown.</summary>
public sealed class NewWebViewSwitcher : Component
{
    public string URL = "";

    /// <summary>With the page's address.</summary>
    public readonly StringEvent OnOpenWebUrl = new(),
        OnCloseWebUrl = new();

    /// <summary>For the scene, which raises them itself where it wants to.</summary>
    public readonly SceneEvent OnOpenPanel = new(),
        OnClosePanel = new();
    public readonly StringEvent OnUrl = new();

    public string SetUrl
    {
        set => URL = value;
    }

    public void OpenWebViewPanel() => OpenWebViewPanel(URL);

    public void OpenWebViewPanel(string url) => OnOpenWebUrl.Raise(URL = url);

    public void CloseWebViewPanel()
    {
        OnCloseWebUrl.Raise(URL);
        URL = "";
    }

    /// <summary>The page can be opened again.</summary>
    public void ReserveURLCloseWebViewPanel() => OnCloseWebUrl.Raise(URL);

    public void OpenWindowsWebView()
    {
        if (URL.Length > 0)
            PageReader.OpenOutside(URL);
    }
}

/// <summary>Closes whatever page is open in the scene.</summary>
public sealed class NewWebViewController : MonoSingleton<NewWebViewController>
{
    public NewWebViewSwitcher[] allWebViewSwitcher = [];

    public void CloseAllWebViewSwitcher()
    {
        foreach (var switcher in allWebViewSwitcher)
            switcher.CloseWebViewPanel();
    }

    protected override void Started() => allWebViewSwitcher = [.. World.Scenes.FindAll<NewWebViewSwitcher>()];
}
