using System.Net;
using System.Text;
using System.Text.RegularExpressions;

/// <summary>
/// Shows a page of the web in a window: its text, then its links and what can be filled in. What it can't read goes to the player's
/// browser.
/// </summary>
public sealed partial class PageReader : MonoSingleton<PageReader>
{
    const float Wide = 820,
        High = 560,
        Row = 62,
        Foot = 64;
    const int LongestPage = 1 << 20;
    const string Golden = "&lt;color=#FFD76A&gt;$2&lt;/color&gt;";

    public required Dialog Dialog { get; init; }

    public required Label Text { get; init; }

    public required ScrollView List { get; init; }

    public required WebViewPanel Web { get; init; }

    public required Button Browser { get; init; }

    /// <summary>With the address to which a page leads on. Who hears of it may close the window instead.</summary>
    public readonly StringEvent OnReach = new();

    /// <summary>The player has closed the window, or there was nothing to show.</summary>
    public readonly SceneEvent OnLeave = new();

    readonly List<SceneObject> _rows = [];
    HttpTransfer? _transfer;
    string _address = "";

    internal static void Build(SceneObject root, int layer)
    {
        var dialog = Dialog.Build(root, "page.title", Wide, High);
        dialog.Owner.Get<Zelk.Engine.Group>()!.Layer = layer;
        var close = dialog.AddClose();
        var list = dialog.Panel.List(0, -34, Wide - 100, High - 140);
        list.Content.Get<RowLayout>()!.Padding = 16;
        var text = list.Content.Child("Text");
        text.Add(new Fitter { Height = true });
        var reader = root.Add(
            new PageReader
            {
                Dialog = dialog,
                List = list,
                Web = AddWayOn(dialog, list.Owner.Parent!),
                Text = text.Write("", Styles.Left with { Wrap = true, Size = 19, LineHeight = 1.4f, Marks = true }),
                Browser = dialog.Panel.IconButton("🌐", 46 - Wide / 2, High / 2 - 46, 30),
            }
        );
        reader.Browser.OnClick.To(reader, static r => World.Device.OpenLink(r._address));
        close.OnClick.To(reader, static r => r.Leave());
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

    /// <summary>What leads on from the page that is open stays.</summary>
    public void Read(string address)
    {
        if (RemotePictures.IsWebAddress(address))
            Fetch(new HttpRequest(address));
        else
            // Without a line, the server may not have named it yet.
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
                _address = "";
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

    void Fetch(HttpRequest request)
    {
        _transfer?.Dispose();
        _transfer = World.Http.Send(request with { LongestReply = LongestPage }, transfer =>
        {
            var page = IsPage(transfer) ? Encoding.UTF8.GetString(transfer.Bytes) : "";
            var next = Refresh().Match(page);
            if (!next.Success && TextOf(page).Length == 0)
            {
                if (request.Form is not null || !World.Device.OpenLink(request.Url))
                    Refusals.Prompt("NetworkError");
                // What was open before stays, and can be sent again.
                if (!Dialog.Owner.Active)
                {
                    Web.CloseWebViewPanel();
                    Leave();
                }

                return;
            }

            _address = request.Url;
            if (next.Success)
                Reach(next.Groups[1].Value);
            else
                Show(page);
        });
    }

    void Leave()
    {
        _transfer?.Dispose();
        OnLeave.Raise();
    }

    /// <summary>Noise on the line is none, whatever it is called.</summary>
    static bool IsPage(HttpTransfer transfer) =>
        transfer.Status == 200
        && !transfer.Bytes.AsSpan().ContainsAnyInRange((byte)0, (byte)8)
        && transfer.ReplyHeaders.GetValueOrDefault("Content-Type", "").StartsWith("text/", StringComparison.OrdinalIgnoreCase);

    /// <summary>Goes on to an address as it stands in the page.</summary>
    void Reach(string link)
    {
        if (!Uri.TryCreate(_address, UriKind.Absolute, out var page) || !Uri.TryCreate(page, WebUtility.HtmlDecode(link), out var address))
            return;
        var wasOpen = Dialog.Owner.Active;
        OnReach.Raise(address.AbsoluteUri);
        if (Dialog.Owner.Active == wasOpen)
            Read(address.AbsoluteUri);
    }

    void Show(string page)
    {
        foreach (var row in _rows)
            row.Destroy();
        _rows.Clear();
        var forms = Form().Matches(page);
        foreach (Match form in forms)
            AddForm(form.Value);
        foreach (Match link in Ways().Matches(page).SelectMany(static ways => Link().Matches(ways.Value)))
            AddRow().Button(TextOf(link.Groups[2].Value), Tone.Indigo, 0, 0, 420, 52, 20).OnClick.To(() => Reach(link.Groups[1].Value));
        // What is written into a page stays here.
        Browser.Owner.Active = forms.Count == 0 && World.Device.HasBrowser && RemotePictures.IsWebAddress(_address);
        var (title, text) = (WebUtility.HtmlDecode(Title().Match(page).Groups[1].Value).Trim(), TextOf(Heading().Replace(page, Golden)));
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
        Dialog.Panel.BeginToWrite();
    }

    void AddForm(string form)
    {
        var fields = new Dictionary<string, string>();
        TextField? last = null;
        foreach (Match input in Input().Matches(form))
        {
            var name = Named("name", input.Value);
            fields[name] = Named("value", input.Value);
            if (Named("type", input.Value) == "hidden")
                continue;
            var field = last = AddRow().Field(Named("placeholder", input.Value), 0, 0, 420);
            (field.Text, field.IsPassword) = (fields[name], Named("type", input.Value) == "password");
            field.OnChange.To(text => fields[name] = text);
        }

        last?.OnSubmit.To(_ => Send());
        AddRow().Button(TextOf(Press().Match(form).Value), Tone.Green, 0, 0, 260, 56).OnClick.To(Send);

        void Send() => Fetch(new HttpRequest(_address) { Method = "POST", Form = fields });
    }

    SceneObject AddRow()
    {
        var row = List.Content.Child("Row").At(0, 0, 0, Row);
        _rows.Add(row);
        return row;
    }

    static string Named(string attribute, string mark) =>
        WebUtility.HtmlDecode(Regex.Match(mark, $"\\b{attribute}=\"([^\"]*)\"", RegexOptions.IgnoreCase).Groups[1].Value);

    /// <summary>What stands in a heading below the title.</summary>
    [GeneratedRegex("(?<=<(h[2-6])\\b[^>]*>)(.*?)(?=</\\1>)", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Heading();

    [GeneratedRegex("<title[^>]*>(.*?)</title>", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Title();

    /// <summary>Ways on and forms have rows of their own.</summary>
    [GeneratedRegex("<!--.*?-->|<(head|title|script|style|nav|form)\\b.*?</\\1>", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Unseen();

    [GeneratedRegex("<meta http-equiv=\"refresh\" content=\"0; *url=([^\"]*)\"", RegexOptions.IgnoreCase)]
    private static partial Regex Refresh();

    [GeneratedRegex("<nav\\b.*?</nav>", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Ways();

    [GeneratedRegex("<a\\b[^>]*\\bhref=\"([^\"]*)\"[^>]*>(.*?)</a>", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Link();

    [GeneratedRegex("<form method=\"post\".*?</form>", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Form();

    [GeneratedRegex("<input\\b[^>]*>", RegexOptions.IgnoreCase)]
    private static partial Regex Input();

    [GeneratedRegex("<button\\b.*?</button>", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Press();

    [GeneratedRegex("</(p|div|li|tr|h[1-6])>|<br */?>", RegexOptions.IgnoreCase)]
    private static partial Regex LineEnds();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Marks();

    [GeneratedRegex("\\s*\\n\\s*")]
    private static partial Regex Gaps();
}
