using System.Net;
using System.Text;
using System.Text.RegularExpressions;

/// <summary>Leads to a page: in the player's browser, or in a window of the game where there is none.</summary>
public sealed partial class PageReader : MonoSingleton<PageReader>
{
    const float Wide = 820,
        High = 560,
        Foot = 64;
    const int LongestPage = 1 << 20;

    public required Dialog Dialog { get; init; }

    public required Label Text { get; init; }

    public required ScrollView List { get; init; }

    public required WebViewPanel Web { get; init; }

    HttpTransfer? _transfer;

    internal static void Build(SceneObject root, int layer)
    {
        var dialog = Dialog.Build(root, "page.title", Wide, High);
        dialog.Owner.Get<Zelk.Engine.Group>()!.Layer = layer;
        dialog.AddClose();
        var list = dialog.Panel.List(0, -34, Wide - 100, High - 140);
        list.Content.Get<RowLayout>()!.Padding = 16;
        var text = list.Content.Child("Text");
        text.Add(new Fitter { Height = true });
        root.Add(
            new PageReader
            {
                Dialog = dialog,
                List = list,
                Web = AddWayOn(dialog, list.Owner.Parent!),
                Text = text.Write("", Styles.Left with { Wrap = true, Size = 19, LineHeight = 1.4f }),
            }
        );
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

    public static void Open(string address)
    {
        // Without a line, the server may not have named it yet.
        if ((address.Length > 0 && World.Current.Device.OpenLink(address)) || !IsExist())
            return;
        if (RemotePictures.IsWebAddress(address))
            Instance.Read(address);
        else
            Refusals.Prompt("NetworkError");
    }

    /// <summary>A page from the packages, by its address. It is empty while the server has not named it.</summary>
    public void ShowOwn(string place)
    {
        if (place.Length == 0)
        {
            Refusals.Prompt("NetworkError");
            return;
        }

        World
            .Assets.Load<string>(place)
            .Then(page =>
            {
                if (page.Result is { } text)
                    Show(text);
                else
                    Refusals.Prompt("NetworkError");
            });
    }

    protected override void Destroyed()
    {
        _transfer?.Dispose();
        base.Destroyed();
    }

    /// <summary>What there is to read in a page, a paragraph a line.</summary>
    public static string TextOf(string page)
    {
        var text = Unseen().Replace(page, "");
        text = LineEnds().Replace(text.ReplaceLineEndings(" "), "\n\n");
        text = WebUtility.HtmlDecode(Marks().Replace(text, ""));
        return Gaps().Replace(text, "\n\n").Trim();
    }

    /// <summary>Shows a page of the web here, also where there is a browser.</summary>
    public void Read(string address)
    {
        _transfer?.Dispose();
        _transfer = World.Http.Send(new HttpRequest(address) { LongestReply = LongestPage }, transfer =>
        {
            if (transfer.Status != 200)
            {
                Web.CloseWebViewPanel();
                Refusals.Prompt("NetworkError");
                return;
            }

            Show(Encoding.UTF8.GetString(transfer.Bytes));
        });
    }

    void Show(string page)
    {
        var (title, text) = (WebUtility.HtmlDecode(Title().Match(page).Groups[1].Value).Trim(), TextOf(page));
        // Most pages begin with their own title.
        Text.Text = title.Length > 0 && text.StartsWith($"{title}\n", StringComparison.Ordinal) ? text[title.Length..].TrimStart() : text;
        List.Offset = Vector2.Zero;
        Dialog.Open();
        var heading = Dialog.Panel.FindObject("Title")!.Get<MultiLanguageFetcher>()!;
        heading.IsAlreadyFetch = title.Length > 0;
        if (heading.IsAlreadyFetch)
            heading.Get<Label>()!.Text = title;
        else
            heading.Fetch(heading._Key);
    }

    [GeneratedRegex("<title[^>]*>(.*?)</title>", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Title();

    [GeneratedRegex("<!--.*?-->|<(head|title|script|style)\\b.*?</\\1>", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Unseen();

    [GeneratedRegex("</(p|div|li|tr|h[1-6])>|<br */?>", RegexOptions.IgnoreCase)]
    private static partial Regex LineEnds();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Marks();

    [GeneratedRegex("\\s*\\n\\s*")]
    private static partial Regex Gaps();
}
