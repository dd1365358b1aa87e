/// <summary>Pages on the web by name, for players and for those who work on the game.</summary>
public sealed class WebAddressPathParameter
{
    /// <summary>A page that has no address of its own in one of the surroundings has that of the players there.</summary>
    public sealed record WebAddress(
        string KeyName,
        string ProductionAndroid,
        string ProductionIOS = "",
        string RdvmAndroid = "",
        string RdvmIOS = "",
        string DevAndroid = "",
        string DevIos = ""
    );

    public WebAddress[] Address { get; init; } = [];

    /// <summary>Empty for a page that is not there.</summary>
    public string GetAddress(string key)
    {
        if (Array.Find(Address, address => address.KeyName == key) is not { } page)
            return "";
        var own = AssetBundleUrl.Bundle switch
        {
            "rd" => page.RdvmAndroid,
            "local" => page.DevAndroid,
            _ => "",
        };
        return own.Length > 0 ? own : page.ProductionAndroid;
    }

    /// <summary>The address of a page in the player's language.</summary>
    public string GetSpokenAddress(string key) =>
        GetAddress(key) is { Length: > 0 } address ? $"{address}&lang={SystemProxy.Instance.LanguageCode}" : "";
}
