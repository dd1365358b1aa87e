/// <summary>Pages on the web by name, each with an address for every edition of the game.</summary>
public sealed class WebAddressPathParameter
{
    public sealed record WebAddress(string KeyName, string ProductionAndroid)
    {
        public string ProductionIOS { get; init; } = "";

        public string RdvmAndroid { get; init; } = "";

        public string RdvmIOS { get; init; } = "";

        public string DevAndroid { get; init; } = "";

        public string DevIos { get; init; } = "";
    }

    public WebAddress[] Address { get; init; } = [];

    /// <summary>Empty for a page that is not there.</summary>
    public string GetAddress(string key) => Array.Find(Address, address => address.KeyName == key)?.ProductionAndroid ?? "";
}
