using System.Net;
using System.Text;
using System.Text.RegularExpressions;

/// <summary>
/// A page of the web in a rectangle of its own: its text, then its links and what can be filled in. What it can't read goes to the
/// player's browser.
/// </summary>
public sealed partial class WebView : Component
{
    const float Row = 62;
    const int LongestPage = 1 << 20,
        MostSteps = 5;

    /// <summary>Milliseconds for each look into a page. One whose marks have no end can't be read.</summary>
    const int Longest = 250;

    const string Golden = "&lt;color=#FFD76A&gt;$2&lt;/color&gt;";

    public required Label Text { get; init; }

    public required ScrollView List { get; init; }

    /// <summary>With the title of the page that has come. It may have none.</summary>
    public readonly StringEvent OnShown = new();

    /// <summary>There was nothing to show.</summary>
    public readonly SceneEvent OnNothing = new();

    /// <summary>With the address to which a page leads on. Who hears of it may stop it there.</summary>
    public readonly StringEvent OnReach = new();

    readonly List<SceneObject> _rows = [];
    HttpTransfer? _transfer;
    bool _goesOn;

    /// <summary>How often pages have led on by themselves since the last one that was shown.</summary>
    int _steps;

    /// <summary>Empty for a page that came with the game.</summary>
    public string Address { get; private set; } = "";

    public bool HasForm { get; private set; }

    public static WebView Build(SceneObject parent, float x, float y, float width, float height)
    {
        var list = parent.List(x, y, width, height);
        list.Content.Get<RowLayout>()!.Padding = 16;
        var text = list.Content.Child("Text");
        text.Add(new Fitter { Height = true });
        return list.Owner.Parent!.Add(
            new WebView { List = list, Text = text.Write("", Styles.Left with { Wrap = true, Size = 19, LineHeight = 1.4f, Marks = true }) }
        );
    }

    public void Read(string address)
    {
        _steps = 0;
        Go(address);
    }

    void Go(string address)
    {
        if (RemotePictures.IsWebAddress(address))
            Fetch(new HttpRequest(address));
        else
            // Without a line, the server may not have named it yet.
            Miss();
    }

    /// <summary>A page from the packages, by its address. It is empty while the server has not named it.</summary>
    public void ShowOwn(string place)
    {
        if (place.Length == 0)
        {
            Miss();
            return;
        }

        World
            .Assets.Load<string>(place)
            .Then(page =>
            {
                Address = "";
                if (page.Result is { } text)
                    Show(text);
                else
                    Miss();
            });
    }

    /// <summary>What is on its way is no longer wanted.</summary>
    public void Stop()
    {
        _goesOn = false;
        _transfer?.Dispose();
    }

    protected override void Hidden() => Stop();

    protected override void Destroyed() => Stop();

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
            try
            {
                if (TryShow(request.Url, IsPage(transfer) ? Encoding.UTF8.GetString(transfer.Bytes) : ""))
                    return;
            }
            catch (RegexMatchTimeoutException)
            {
                Debug.LogError("A page can't be read");
            }

            if (request.Form is not null || !World.Device.OpenLink(request.Url))
                Refusals.Prompt("NetworkError");
            OnNothing.Raise();
        });
    }

    /// <summary>False where there is nothing to read.</summary>
    bool TryShow(string address, string page)
    {
        var next = Refresh().Match(page);
        if (next.Success ? ++_steps > MostSteps : TextOf(page).Length == 0)
            return false;
        Address = address;
        if (next.Success)
            Reach(next.Groups[1].Value);
        else
            Show(page);
        return true;
    }

    void Miss()
    {
        Refusals.Prompt("NetworkError");
        OnNothing.Raise();
    }

    /// <summary>Noise on the line is none, whatever it is called.</summary>
    static bool IsPage(HttpTransfer transfer) =>
        transfer.Status == 200
        && !transfer.Bytes.AsSpan().ContainsAnyInRange((byte)0, (byte)8)
        && transfer.ReplyHeaders.GetValueOrDefault("Content-Type", "").StartsWith("text/", StringComparison.OrdinalIgnoreCase);

    /// <summary>Goes on to an address as it stands in the page.</summary>
    void Reach(string link)
    {
        if (!Uri.TryCreate(Address, UriKind.Absolute, out var page) || !Uri.TryCreate(page, WebUtility.HtmlDecode(link), out var address))
            return;
        _goesOn = true;
        OnReach.Raise(address.AbsoluteUri);
        if (_goesOn)
            Go(address.AbsoluteUri);
    }

    void Show(string page)
    {
        // Before anything changes: a page that can't be read leaves the last one as it is.
        var forms = Form().Matches(page).ToArray();
        var links = Ways().Matches(page).SelectMany(static ways => Link().Matches(ways.Value)).ToArray();
        var (title, text) = (WebUtility.HtmlDecode(Title().Match(page).Groups[1].Value).Trim(), TextOf(Heading().Replace(page, Golden)));
        foreach (var row in _rows)
            row.Destroy();
        _rows.Clear();
        HasForm = forms.Length > 0;
        foreach (var form in forms)
            AddForm(form.Value);
        foreach (var link in links)
            AddRow().Button(TextOf(link.Groups[2].Value), Tone.Indigo, 0, 0, 420, 52, 20).OnClick.To(() => Reach(link.Groups[1].Value));
        // Most pages begin with their own title, which stands above them.
        Text.Text = title.Length > 0 && text.StartsWith($"{title}\n", StringComparison.Ordinal) ? text[title.Length..].TrimStart() : text;
        List.Offset = Vector2.Zero;
        Owner.Active = true;
        _steps = 0;
        OnShown.Raise(title);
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

        void Send() => Fetch(new HttpRequest(Address) { Method = "POST", Form = fields });
    }

    SceneObject AddRow()
    {
        var row = List.Content.Child("Row").At(0, 0, 0, Row);
        _rows.Add(row);
        return row;
    }

    static string Named(string attribute, string mark) =>
        WebUtility.HtmlDecode(
            Regex.Match(mark, $"\\b{attribute}=\"([^\"]*)\"", RegexOptions.IgnoreCase, TimeSpan.FromMilliseconds(Longest)).Groups[1].Value
        );

    /// <summary>What stands in a heading below the title.</summary>
    [GeneratedRegex("(?<=<(h[2-6])\\b[^>]*>)(.*?)(?=</\\1>)", RegexOptions.Singleline | RegexOptions.IgnoreCase, Longest)]
    private static partial Regex Heading();

    [GeneratedRegex("<title[^>]*>(.*?)</title>", RegexOptions.Singleline | RegexOptions.IgnoreCase, Longest)]
    private static partial Regex Title();

    /// <summary>Ways on and forms have rows of their own.</summary>
    [GeneratedRegex(
        "<!--.*?-->|<(head|title|script|style|nav|form)\\b.*?</\\1>",
        RegexOptions.Singleline | RegexOptions.IgnoreCase,
        Longest
    )]
    private static partial Regex Unseen();

    [GeneratedRegex("<meta http-equiv=\"refresh\" content=\"0; *url=([^\"]*)\"", RegexOptions.IgnoreCase, Longest)]
    private static partial Regex Refresh();

    [GeneratedRegex("<nav\\b.*?</nav>", RegexOptions.Singleline | RegexOptions.IgnoreCase, Longest)]
    private static partial Regex Ways();

    [GeneratedRegex("<a\\b[^>]*\\bhref=\"([^\"]*)\"[^>]*>(.*?)</a>", RegexOptions.Singleline | RegexOptions.IgnoreCase, Longest)]
    private static partial Regex Link();

    [GeneratedRegex("<form method=\"post\".*?</form>", RegexOptions.Singleline | RegexOptions.IgnoreCase, Longest)]
    private static partial Regex Form();

    [GeneratedRegex("<input\\b[^>]*>", RegexOptions.IgnoreCase, Longest)]
    private static partial Regex Input();

    [GeneratedRegex("<button\\b.*?</button>", RegexOptions.Singleline | RegexOptions.IgnoreCase, Longest)]
    private static partial Regex Press();

    [GeneratedRegex("</(p|div|li|tr|h[1-6])>|<br */?>", RegexOptions.IgnoreCase, Longest)]
    private static partial Regex LineEnds();

    [GeneratedRegex("<[^>]*>", RegexOptions.None, Longest)]
    private static partial Regex Marks();

    [GeneratedRegex("\\s*\\n\\s*", RegexOptions.None, Longest)]
    private static partial Regex Gaps();
}
