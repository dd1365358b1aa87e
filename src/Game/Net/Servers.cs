/// <summary>Where the game finds its first address. The program's start sets it; all others come from the gate list.</summary>
public static class Servers
{
    public static string GateUrl { get; set; } = "http://localhost/gate.json";

    /// <summary>The start asks which server of the gate list to join.</summary>
    public static bool AreChosen { get; set; }

    /// <summary>Tells the caller's country and address. Where nothing else was said, it stands beside the gate list.</summary>
    public static string CountryUrl
    {
        get => field ?? new Uri(new Uri(GateUrl), "country").AbsoluteUri;
        set;
    }

    /// <summary>What is known without the gate list, which stands on the platform itself.</summary>
    public static BootParameter Boot
    {
        get
        {
            var home = new Uri(new Uri(GateUrl), "/");
            return new()
            {
                _LoadingNoticeKey = ["loading01", "loading02", "loading03"],
                GateServer = GateUrl,
                GetWebUrl = home.AbsoluteUri,
                GetMsg = "ConnectError",
                ConnectServerChoose = [new("Live", "prod", home.AbsoluteUri, home.AbsoluteUri, "")],
            };
        }
    }

    /// <summary>For developers: what each game can be told to bring, and spins that were recorded.</summary>
    public static string TestLists => new Uri(new Uri(GateUrl), "tools/lists/").AbsoluteUri;

    public static string RecordedSpins => new Uri(new Uri(GateUrl), "tools/spins/").AbsoluteUri;

    /// <summary>What there is to read on the web.</summary>
    public static WebAddressPathParameter Pages =>
        new()
        {
            Address =
            [
                Page("FAQ", "questions"),
                Page("FacebookFanPage", "fans"),
                Page("FacebookMessager", "messenger"),
                Page("StorePage", "rating"),
                Page("TermsofServices", "terms"),
            ],
        };

    static WebAddressPathParameter.WebAddress Page(string name, string paper) =>
        new(name, new Uri(new Uri(GateUrl), $"papers/{paper}?from=game").AbsoluteUri);
}
