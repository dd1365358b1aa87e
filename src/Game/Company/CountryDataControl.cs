using System.Globalization;

/// <summary>Names a country in the player's language; what is none keeps its code.</summary>
public sealed class CountryDataControl : Component
{
    /// <summary>How the system calls the languages in which it knows all countries.</summary>
    static readonly Dictionary<string, string> Languages = new()
    {
        ["tw"] = "zh-Hant",
        ["cn"] = "zh-Hans",
        ["es"] = "es",
    };

    public CellPhoneParameter _parameter = GameTables.Countries;
    public readonly StringEvent _OnCountrySet = new();

    public void GetCountry(string code) =>
        _OnCountrySet.Raise(_parameter.GetCountryMultilanguageKey(code) is { Length: > 0 } key ? Wording.Of(key) : NameOf(code));

    static string NameOf(string code) =>
        code.Length == 2 && code.All(char.IsAsciiLetterUpper)
            ? new RegionInfo($"{Languages.GetValueOrDefault(SystemProxy.Instance.LanguageCode, "en")}-{code}").NativeName
            : code;
}
