/// <summary>
/// Opens a link on the player's device and raises the events that show and hide a panel around it.
/// Opening also stores at most one further target, a web address or an app path, and GoButton is
/// active only if there is one. ClickGO then opens the address, or closes the panel and raises the
/// path.
/// </summary>
public class OnWebViewEvent : SceneEvent<string, string, string>;

/// <summary>The frame around a web page. The page itself opens in the player's browser.</summary>
public sealed class WebViewPanel : Component
{
    public readonly SceneEvent _OpenPanel = new();
    public readonly SceneEvent _ClosePanel = new();
    public readonly StringEvent _GoAppPathFeatures = new();
    public SceneObject? GoButton;

    string WebAddress = "";
    string GoAppPath = "";

    public void OpenWebViewPanel(string Url) => OpenWebViewPanel(Url, "", "");

    /// <summary>
    /// An address wins: AppPath is kept only when Address is null or empty.
    /// </summary>
    public void OpenWebViewPanel(string Url, string Address, string AppPath)
    {
        (WebAddress, GoAppPath) = (Address ?? "", string.IsNullOrEmpty(Address) ? AppPath ?? "" : "");
        if (GoButton is not null)
            GoButton.Active = WebAddress.Length > 0 || GoAppPath.Length > 0;
        _OpenPanel.Raise();
        World.Device.OpenLink(Url);
    }

    public void CloseWebViewPanel()
    {
        if (GoButton is not null)
            GoButton.Active = false;
        _ClosePanel.Raise();
    }

    public void ClickGO()
    {
        if (WebAddress.Length > 0)
            World.Device.OpenLink(WebAddress);
        else if (GoAppPath.Length > 0)
        {
            // Closing leaves GoAppPath as it is, so it can still be raised afterwards.
            CloseWebViewPanel();
            _GoAppPathFeatures.Raise(GoAppPath);
        }
    }
}
