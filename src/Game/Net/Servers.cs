/// <summary>Where the game finds its first address. The program's start sets it; all others come from the gate list.</summary>
public static class Servers
{
    public static string GateUrl { get; set; } = "http://localhost/gate.json";

    /// <summary>The start asks which server of the gate list to join.</summary>
    public static bool AreChosen { get; set; }

    /// <summary>Tells the caller's country; it stands beside the gate list.</summary>
    public static string CountryUrl => new Uri(new Uri(GateUrl), "country").AbsoluteUri;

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
            ],
        };

    static WebAddressPathParameter.WebAddress Page(string name, string paper) =>
        new(name, new Uri(new Uri(GateUrl), $"papers/{paper}?from=game").AbsoluteUri);
}
