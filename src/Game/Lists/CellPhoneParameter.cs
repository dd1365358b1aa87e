/// <summary>The countries whose numbers can sign in.</summary>
public sealed class CellPhoneParameter
{
    public readonly record struct KeyPair(string CountryCode, string CountryName, string Number, string MultilanguageKey);

    /// <summary>Stands for every country that has no row.</summary>
    public const string Other = "OTHER";

    public KeyPair[] CellPhoneNumberTable { get; set; } = [];

    // An empty text for an empty question; nothing for a country that has no row.

    /// <summary>The prefix of a country by its name.</summary>
    public string? GetNumber(string name) =>
        name.Length == 0 ? "" : Array.Find(CellPhoneNumberTable, row => row.CountryName == name).Number;

    public string? GetCountry(string countryCode) => countryCode.Length == 0 ? "" : Of(countryCode).CountryName;

    /// <summary>The key of its name.</summary>
    public string? GetCountryMultilanguageKey(string? countryCode) =>
        string.IsNullOrEmpty(countryCode) ? "" : Of(countryCode).MultilanguageKey;

    /// <summary>The country of a prefix. One that is not listed stands in the row for all others.</summary>
    public KeyPair OfNumber(string number)
    {
        var row = Array.Find(CellPhoneNumberTable, r => r.Number == number);
        return row.Number is null ? Of(Other) with { Number = number } : row;
    }

    public KeyPair Of(string countryCode) => Array.Find(CellPhoneNumberTable, row => row.CountryCode == countryCode);
}
