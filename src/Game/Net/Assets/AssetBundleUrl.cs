/// <summary>Whose packages the game takes: "prod" for players, "rd" for those who make them, "local" for none but its own.</summary>
public static class AssetBundleUrl
{
    public static readonly string[] All = ["rd", "prod", "local"];

    sealed class Choice
    {
        public string Bundle = "";
    }

    /// <summary>Empty until the start has chosen.</summary>
    public static string Bundle
    {
        get => World.Current.Of<Choice>().Bundle;
        set => World.Current.Of<Choice>().Bundle = value;
    }
}

/// <summary>Where the server with the packages is. They lie beside the gate list.</summary>
public static class AddressblePath
{
    public static string path => new Uri(new Uri(Servers.GateUrl), "bundles").AbsoluteUri;

    public static string projectversion => World.Current.Device.AppVersion;
}
