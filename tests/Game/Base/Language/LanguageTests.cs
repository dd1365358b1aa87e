/*
 * Follows the mappings of LanguageDec. The first test turns a device's culture into a language and
 * reads from that the text code, the home country and the stored language. The second reads one
 * short code in three ways, as a column, a language and a country, whose answers may differ.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class LanguageTests
{
    /// <summary>
    /// The region does not change the home: en-GB still has US, and es-MX has ES. For Chinese, CN
    /// or Hans leads to the simplified form, TW or no region to the traditional one. Portuguese and
    /// the unknown gd take the text code tw.
    /// </summary>
    [Theory]
    [InlineData("en-GB", "en", "US", DromelSystemLanguage.English)]
    [InlineData("es-MX", "es", "ES", DromelSystemLanguage.Spanish)]
    [InlineData("zh-CN", "cn", "CN", DromelSystemLanguage.ChineseSimplified)]
    [InlineData("zh-Hans-HK", "cn", "CN", DromelSystemLanguage.ChineseSimplified)]
    [InlineData("zh-TW", "tw", "TW", DromelSystemLanguage.ChineseTraditional)]
    [InlineData("zh", "tw", "TW", DromelSystemLanguage.ChineseTraditional)]
    [InlineData("pt-BR", "tw", "PT", DromelSystemLanguage.Portuguese)]
    [InlineData("gd", "tw", "zz-US", DromelSystemLanguage.Unknown)]
    public void The_devices_language_chooses_the_stored_one(string culture, string code, string home, DromelSystemLanguage language)
    {
        var device = LanguageDec.OfCulture(new(culture));
        Assert.Equal(
            (code, home, language),
            (LanguageDec.LanguageCode(device), LanguageDec._OriginalCountryCodes[device], LanguageDec.AvailableLanguage(device))
        );
    }

    /// <summary>
    /// "es" is Spanish as a language but English as a country, and MY is Malaysia though its column
    /// is English. The column lookup tells "es" from "Es", which falls to English; the language
    /// lookup does not.
    /// </summary>
    [Theory]
    [InlineData("es", SystemLanguage.Spanish, DromelSystemLanguage.Spanish, DromelSystemLanguage.English)]
    [InlineData("Es", SystemLanguage.English, DromelSystemLanguage.Spanish, DromelSystemLanguage.English)]
    [InlineData("TW", SystemLanguage.ChineseTraditional, DromelSystemLanguage.ChineseTraditional, DromelSystemLanguage.ChineseTraditional)]
    [InlineData("EN", SystemLanguage.English, DromelSystemLanguage.English, DromelSystemLanguage.English)]
    [InlineData("MY", SystemLanguage.English, DromelSystemLanguage.Malaysia, DromelSystemLanguage.Malaysia)]
    [InlineData("", SystemLanguage.English, DromelSystemLanguage.English, DromelSystemLanguage.English)]
    public void A_code_names_a_column_a_language_and_a_country(
        string code,
        SystemLanguage column,
        DromelSystemLanguage language,
        DromelSystemLanguage ofCountry
    ) =>
        Assert.Equal(
            (column, language, ofCountry),
            (
                LanguageDec.Language(code),
                LanguageDec.GetDromelLanguageByLanguageCode(code),
                LanguageDec.GetDromelLanguageByCountryCode(code)
            )
        );
}
