/// <summary>Shows a page of the web in a window.</summary>
public sealed class PageReader : MonoSingleton<PageReader>
{
    const float Wide = 820,
        High = 560,
        Foot = 64;

    public required Dialog Dialog { get; init; }

    public required WebView View { get; init; }

    public required WebViewPanel Web { get; init; }

    public required Button Browser { get; init; }

    /// <summary>The player has closed the window, or there was nothing to show.</summary>
    public readonly SceneEvent OnLeave = new();

    internal static void Build(SceneObject root, int layer)
    {
        var dialog = Dialog.Build(root, "page.title", Wide, High);
        dialog.Owner.Get<Zelk.Engine.Group>()!.Layer = layer;
        var close = dialog.AddClose();
        var view = WebView.Build(dialog.Panel, 0, -34, Wide - 100, High - 140);
        var reader = root.Add(
            new PageReader
            {
                Dialog = dialog,
                View = view,
                Web = AddWayOn(dialog, view.Owner),
                Browser = dialog.Panel.IconButton("🌐", 46 - Wide / 2, High / 2 - 46, 30),
            }
        );
        reader.Browser.OnClick.To(view, static v => World.Device.OpenLink(v.Address));
        view.OnShown.To(reader, static (r, title) => r.Show(title));
        view.OnNothing.To(reader, static r => r.Miss());
        close.OnClick.To(reader, static r => r.OnLeave.Raise());
    }

    /// <summary>A button at the foot, for pages that lead on. The page makes room for it.</summary>
    static WebViewPanel AddWayOn(Dialog dialog, SceneObject page)
    {
        var go = dialog.Panel.Button("mail.go", Tone.Green, 0, Foot - High / 2, 230, 54);
        go.IsDefault = true;
        go.Owner.Active = false;
        var seen = go.Owner.Add(new GameObjectActiveEvent());
        seen._OnEnableEvent.To(page, static p => Grow(p, -Foot));
        seen._OnDisableEvent.To(page, static p => Grow(p, Foot));
        var web = dialog.Owner.Add(new WebViewPanel { GoButton = go.Owner });
        go.OnClick.To(web, static w => w.ClickGO());
        dialog.OnClose.To(go.Owner, static g => g.Active = false);
        web._ClosePanel.To(dialog, static d => d.Close());
        web._GoAppPathFeatures.To(static path => Singles.Find<IGuide>()?.Analysis(path));
        return web;

        static void Grow(SceneObject page, float by) =>
            (page.Size, page.AnchoredPosition) = (page.Size + new Vector2(0, by), page.AnchoredPosition - new Vector2(0, by / 2));
    }

    /// <summary>For what lies beyond the house: in the player's browser, and here only where there is none.</summary>
    public static void OpenOutside(string address)
    {
        if (address.Length == 0 || !World.Current.Device.OpenLink(address))
            Open(address);
    }

    public static void Open(string address)
    {
        if (IsExist())
            Instance.Web.OpenWebViewPanel(address);
    }

    /// <summary>Pages that a part of the scene opens and closes come here.</summary>
    public NewWebViewPanel AddPanel(SceneObject item)
    {
        var panel = item.Add(new NewWebViewPanel { webViewObject = View });
        panel.ClosePanel.To(Dialog, static d => d.Close());
        return panel;
    }

    /// <summary>What was open before stays, and can be sent again.</summary>
    void Miss()
    {
        if (Dialog.Owner.Active)
            return;
        Web.CloseWebViewPanel();
        OnLeave.Raise();
    }

    void Show(string title)
    {
        // What is written into a page stays here.
        Browser.Owner.Active = !View.HasForm && World.Device.HasBrowser && RemotePictures.IsWebAddress(View.Address);
        Dialog.Open();
        var heading = Dialog.Panel.FindObject("Title")!.Get<MultiLanguageFetcher>()!;
        heading.IsAlreadyFetch = title.Length > 0;
        if (heading.IsAlreadyFetch)
            heading.Get<Label>()!.Text = title;
        else
            heading.Fetch(heading._Key);
        Dialog.Panel.BeginToWrite();
    }
}
