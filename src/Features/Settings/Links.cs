/// <summary>
/// Opens web addresses outside the game through PageReader, either one that was set beforehand, one
/// handed over, or the site that SystemProxy names; WebUrlGo can also quit the game.
/// </summary>
public sealed class OpenUrl : Component
{
    public string URL { get; set; } = "";

    public void OpenWebUrl() => PageReader.OpenOutside(URL);

    public void OpenCustomerReportUrl() => PageReader.OpenOutside(SystemProxy.Instance.WebSiteUrl);
}

public sealed class GoData
{
    public string url = "";
    public string path = "";
}

public sealed class WebUrlGo : Component
{
    public readonly GoData _Data = new();

    public void SetUrl(string url) => _Data.url = url;

    public void SetPath(string path) => _Data.path = path;

    public void OpenURL() => OpenURL(_Data.url);

    public void OpenURL(string url)
    {
        // An empty address opens nothing, so OpenURL() does nothing until an address is set in
        // _Data.
        if (url.Length > 0)
            PageReader.OpenOutside(url);
    }

    public void CloseAPP() => World.Notices.Quit();
}
