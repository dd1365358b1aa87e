/*
 * Converts languages between the device's enum, the game's enum, short codes and .NET cultures.
 * Most conversions are casts or array positions, so the two enums and the two tables of codes and
 * culture names share one order, and a language put in the middle of one must go into the others
 * at the same place. Chinese is the special case throughout: where no script is known, it mostly
 * ends up as traditional. Lookups that find nothing give English or Unknown instead of failing.
 */
using System.Globalization;

/// <summary>A language as the device reports it.</summary>
public enum SystemLanguage
{
    /// <summary>
    /// Numbered from 0, and the number is the index into _CountryCodes and Cultures.
    /// </summary>
    Afrikaans,
    Arabic,
    Basque,
    Belarusian,
    Bulgarian,
    Catalan,
    Chinese,
    Czech,
    Danish,
    Dutch,
    English,
    Estonian,
    Faroese,
    Finnish,
    French,
    German,
    Greek,
    Hebrew,
    Hungarian,
    Icelandic,
    Indonesian,
    Italian,
    Japanese,
    Korean,
    Latvian,
    Lithuanian,
    Norwegian,
    Polish,
    Portuguese,
    Romanian,
    Russian,
    SerboCroatian,
    Slovak,
    Slovenian,
    Spanish,
    Swedish,
    Thai,
    Turkish,
    Ukrainian,
    Vietnamese,
    /// <summary>
    /// Cultures ends before this member; OfCulture reaches both scripts through its own branch for
    /// "zh".
    /// </summary>
    ChineseSimplified,
    ChineseTraditional,
    /// <summary>
    /// Has to stay last: TransformLanguageEnum treats each number below this one as shared with the
    /// game's enum.
    /// </summary>
    Unknown,
}

/// <summary>A language as the game names it: the same, and one more.</summary>
public enum DromelSystemLanguage
{
    Afrikaans,
    Arabic,
    Basque,
    Belarusian,
    Bulgarian,
    Catalan,
    Chinese,
    Czech,
    Danish,
    Dutch,
    English,
    Estonian,
    Faroese,
    Finnish,
    French,
    German,
    Greek,
    Hebrew,
    Hungarian,
    Icelandic,
    Indonesian,
    Italian,
    Japanese,
    Korean,
    Latvian,
    Lithuanian,
    Norwegian,
    Polish,
    Portuguese,
    Romanian,
    Russian,
    SerboCroatian,
    Slovak,
    Slovenian,
    Spanish,
    Swedish,
    Thai,
    Turkish,
    Ukrainian,
    Vietnamese,
    ChineseSimplified,
    ChineseTraditional,
    /// <summary>
    /// This is 42, the number of SystemLanguage.Unknown, so a plain cast of that value would come
    /// out as Malaysia.
    /// </summary>
    Malaysia,
    /// <summary>
    /// Its code is "EN", as for English. A search by code stops at English, the earlier entry, so
    /// Unknown doesn't survive being stored and read back.
    /// </summary>
    Unknown,
}

/// <summary>Translates between the device's language, the game's own, and the short codes that are stored and sent.</summary>
public static class LanguageDec
{
    /// <summary>In the order of <see cref="DromelSystemLanguage"/>; Chinese alone has none.</summary>
    static readonly string?[] _CountryCodes =
    [
        "ZA",
        "SA",
        "EU",
        "BY",
        "BG",
        "CA",
        null,
        "CZ",
        "DK",
        "NL",
        "EN",
        "EE",
        "FO",
        "FI",
        "FR",
        "DE",
        "GR",
        "IL",
        "HU",
        "IS",
        "ID",
        "IT",
        "JP",
        "KR",
        "LV",
        "LT",
        "NO",
        "PL",
        "PT",
        "RO",
        "RU",
        "RS",
        "SK",
        "SI",
        "ES",
        "SE",
        "TH",
        "TR",
        "UA",
        "VN",
        "CN",
        "TW",
        "MY",
        "EN",
    ];

    /// <summary>Where each of the device's languages is at home, for whoever is told no better. Two of them share Spain.</summary>
    public static readonly IReadOnlyDictionary<SystemLanguage, string> _OriginalCountryCodes = Enum.GetValues<SystemLanguage>()
        .ToDictionary(
            static language => language,
            static language =>
                language switch
                {
                    SystemLanguage.Basque or SystemLanguage.Catalan => "ES",
                    SystemLanguage.Chinese => "TW",
                    SystemLanguage.English => "US",
                    SystemLanguage.Unknown => "zz-US",
                    _ => _CountryCodes[(int)language]!,
                }
        );

    /// <summary>The languages' names in the system's cultures, in the order of <see cref="SystemLanguage"/>.</summary>
    static readonly string[] Cultures =
    [
        "af",
        "ar",
        "eu",
        "be",
        "bg",
        "ca",
        "zh",
        "cs",
        "da",
        "nl",
        "en",
        "et",
        "fo",
        "fi",
        "fr",
        "de",
        "el",
        "he",
        "hu",
        "is",
        "id",
        "it",
        "ja",
        "ko",
        "lv",
        "lt",
        "nb",
        "pl",
        "pt",
        "ro",
        "ru",
        "sr",
        "sk",
        "sl",
        "es",
        "sv",
        "th",
        "tr",
        "uk",
        "vi",
    ];

    /// <summary>
    /// The arm for Chinese must come before the range that would also match it. Korean, 23 in both
    /// enums, is simply cast.
    /// </summary>
    public static DromelSystemLanguage TransformLanguageEnum(SystemLanguage language) =>
        language switch
        {
            SystemLanguage.Chinese => DromelSystemLanguage.ChineseTraditional,
            >= 0 and < SystemLanguage.Unknown => (DromelSystemLanguage)language,
            _ => DromelSystemLanguage.Unknown,
        };

    /// <summary>
    /// Doesn't narrow to the languages that have texts, as _AvailableLanguage does: French stays
    /// French.
    /// </summary>
    public static DromelSystemLanguage AvailableLanguage(SystemLanguage language) => TransformLanguageEnum(language);

    /// <summary>The nearest of the four languages that the texts are written in.</summary>
    public static SystemLanguage _AvailableLanguage(SystemLanguage language) =>
        language switch
        {
            SystemLanguage.Chinese => SystemLanguage.ChineseTraditional,
            SystemLanguage.Spanish or SystemLanguage.ChineseSimplified or SystemLanguage.ChineseTraditional => language,
            _ => SystemLanguage.English,
        };

    /// <summary>
    /// Expects the lower-case codes of LanguageCode, which are made from countries: "jp" gives
    /// Japanese, while "ja" is not in the table and gives English.
    /// </summary>
    public static DromelSystemLanguage GetDromelLanguageByLanguageCode(string languageCode) =>
        GetDromelLanguageByCountryCode(languageCode.ToUpperInvariant());

    /// <summary>
    /// Case matters here. The position found is the enum's number: "CN" stands at 40, which is
    /// ChineseSimplified.
    /// </summary>
    public static DromelSystemLanguage GetDromelLanguageByCountryCode(string CountryCode) =>
        Array.IndexOf(_CountryCodes, CountryCode) is >= 0 and var found ? (DromelSystemLanguage)found : DromelSystemLanguage.English;

    /// <summary>
    /// Reads a stored code back. Only wholly upper or wholly lower case matches; null and other
    /// codes give English.
    /// </summary>
    public static SystemLanguage Language(string? LanguageCode) =>
        LanguageCode switch
        {
            "TW" or "tw" => SystemLanguage.ChineseTraditional,
            "CN" or "cn" => SystemLanguage.ChineseSimplified,
            "ES" or "es" => SystemLanguage.Spanish,
            _ => SystemLanguage.English,
        };

    /// <summary>The code that is stored for a device's language.</summary>
    public static string LanguageCode(SystemLanguage Language) =>
        Language switch
        {
            SystemLanguage.English => "en",
            SystemLanguage.Spanish => "es",
            SystemLanguage.ChineseSimplified => "cn",
            _ => "tw",
        };

    /// <summary>
    /// Chinese has no code and borrows "tw", so it is read back as ChineseTraditional.
    /// </summary>
    public static string LanguageCode(DromelSystemLanguage Language) => (_CountryCodes[(int)Language] ?? "TW").ToLowerInvariant();

    /// <summary>One of the game's languages as it is written where the device's owner lives.</summary>
    public static CultureInfo CultureOf(SystemLanguage language, CultureInfo device)
    {
        var own = OfCulture(device);
        // A device already in that language keeps its own culture with its regional formats, such
        // as es-MX for Spanish. Plain "zh" counts as traditional.
        if (own == language || (own == SystemLanguage.Chinese && language == SystemLanguage.ChineseTraditional))
            return device;
        var name = language switch
        {
            SystemLanguage.Spanish => "es",
            SystemLanguage.ChineseSimplified => "zh-Hans",
            SystemLanguage.ChineseTraditional => "zh-Hant",
            _ => "en",
        };
        // Joins the game's language to the device's region: English on a fr-CA device gives
        // "en-CA". A neutral culture such as "fr" and the nameless invariant one have no region to
        // take, so the language stands alone.
        return CultureInfo.GetCultureInfo(
            device is { IsNeutralCulture: false, Name.Length: > 0 } ? $"{name}-{new RegionInfo(device.Name).TwoLetterISORegionName}" : name
        );
    }

    public static SystemLanguage OfCulture(CultureInfo culture)
    {
        // The invariant culture has an empty name and no language in Cultures; without this it
        // would end as Unknown.
        if (culture.Name.Length == 0)
            return SystemLanguage.English;
        // Must precede the table search, where "zh" would give plain Chinese whatever the script.
        if (culture.TwoLetterISOLanguageName == "zh")
        {
            // zh-CN and zh-SG are simplified without naming the script; zh-Hans-HK is caught by
            // its name.
            if (culture.Name.Contains("Hans") || culture.Name is "zh-CN" or "zh-SG")
                return SystemLanguage.ChineseSimplified;
            // With a region or another script, such as zh-TW or zh-HK, it is taken as traditional.
            return culture.Name == "zh" ? SystemLanguage.Chinese : SystemLanguage.ChineseTraditional;
        }

        // The region plays no part: pt-BR is looked up as "pt", at 28, which is Portuguese.
        return Array.IndexOf(Cultures, culture.TwoLetterISOLanguageName) is >= 0 and var found
            ? (SystemLanguage)found
            : SystemLanguage.Unknown;
    }
}
