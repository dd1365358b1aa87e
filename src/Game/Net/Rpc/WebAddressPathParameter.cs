/// <summary>Pages on the web by name.</summary>
public sealed class WebAddressPathParameter
{
    public sealed record WebAddress(string KeyName, string ProductionAndroid);

    public WebAddress[] Address { get; init; } = [];

    /// <summary>Empty for a page that is not there.</summary>
    public string GetAddress(string key) => Array.Find(Address, address => address.KeyName == key)?.ProductionAndroid ?? "";
}
