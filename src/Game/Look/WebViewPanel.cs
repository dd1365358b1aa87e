/// <summary>With a page's address, and where its button leads: to another address, or to a place in the game.</summary>
public class OnWebViewEvent : SceneEvent<string, string, string>;

/// <summary>Shows a page of the web inside the game, with a button that leads on from it.</summary>
public sealed class WebViewPanel : Component
{
    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    /// <summary>With the place in the game that the button leads to.</summary>
    public readonly StringEvent _GoAppPathFeatures = new();

    /// <summary>Seen only where it leads somewhere.</summary>
    public SceneObject? GoButton;

    string WebAddress = "",
        GoAppPath = "";

    public void OpenWebViewPanel(string Url) => OpenWebViewPanel(Url, "", "");

    /// <summary>Where the button could lead to both, it opens the address.</summary>
    public void OpenWebViewPanel(string Url, string Address, string AppPath)
    {
        (WebAddress, GoAppPath) = (Address, AppPath);
        GoButton?.Active = Address.Length > 0 || AppPath.Length > 0;
        _OpenPanel.Raise();
        PageReader.Instance.View.Read(Url);
    }

    public void CloseWebViewPanel()
    {
        GoButton?.Active = false;
        _ClosePanel.Raise();
    }

    public void ClickGO()
    {
        if (WebAddress.Length > 0)
            PageReader.OpenOutside(WebAddress);
        else if (GoAppPath.Length > 0)
        {
            CloseWebViewPanel();
            _GoAppPathFeatures.Raise(GoAppPath);
        }
    }
}
