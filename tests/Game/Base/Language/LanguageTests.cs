using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class LanguageTests
{
    [Theory]
    [InlineData("en-GB", "en", DromelSystemLanguage.English)]
    [InlineData("es-MX", "es", DromelSystemLanguage.Spanish)]
    [InlineData("zh-CN", "cn", DromelSystemLanguage.ChineseSimplified)]
    [InlineData("zh-Hans-HK", "cn", DromelSystemLanguage.ChineseSimplified)]
    [InlineData("zh-TW", "tw", DromelSystemLanguage.ChineseTraditional)]
    [InlineData("zh", "tw", DromelSystemLanguage.ChineseTraditional)]
    [InlineData("pt-BR", "tw", DromelSystemLanguage.Portuguese)]
    [InlineData("gd", "tw", DromelSystemLanguage.Unknown)]
    public void The_devices_language_chooses_the_stored_one(string culture, string code, DromelSystemLanguage language)
    {
        var device = LanguageDec.OfCulture(new(culture));
        Assert.Equal((code, language), (LanguageDec.LanguageCode(device), LanguageDec.TransformLanguageEnum(device)));
    }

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
