/*
 * Checks how the system's culture turns into the language of the texts, the player's country and
 * the way in which numbers are written. OfTexts serves the first two, while From yields a culture
 * that is set for the whole thread.
 */
using System.Globalization;
using SkiaSharp;
using Zelk.App;

namespace Zelk.Game.Tests;

public sealed class PlayersCultureTests
{
    [Theory]
    [InlineData("de-CH", "en", "CH")]
    [InlineData("fr-FR", "en", "FR")]
    [InlineData("pt", "en", "")]
    [InlineData("es-MX", "es", "MX")]
    [InlineData("zh-Hans-CN", "cn", "CN")]
    [InlineData("zh-TW", "tw", "TW")]
    [InlineData("", "en", "")]
    public void Who_speaks_none_of_the_game_s_languages_reads_english(string system, string language, string country)
    {
        var culture = PlayersCulture.OfTexts(new CultureInfo(system));
        Assert.Equal(language, LanguageDec.LanguageCode(LanguageDec.OfCulture(culture)));
        // RegionInfo throws for a neutral or nameless culture, so "pt" and "" have no country
        // here.
        Assert.Equal(
            country,
            culture is { IsNeutralCulture: false, Name.Length: > 0 } ? new RegionInfo(culture.Name).TwoLetterISORegionName : ""
        );
    }

    [Theory]
    [InlineData("es-ES", "1.234.567")]
    [InlineData("sv-SE", "1\u00a0234\u00a0567")]
    [InlineData("zh-TW", "1,234,567")]
    [InlineData("ar-SA", "1\u066c234\u066c567")]
    public void Outlines_and_numbers_can_be_painted_wherever_the_player_lives(string name, string large)
    {
        var before = CultureInfo.CurrentCulture;
        try
        {
            // The path's numbers are formatted with this culture, and SVG reads nothing but a
            // point and a plain hyphen. Swedish would normally write a comma, so From must change
            // that and yet keep the player's own grouping.
            CultureInfo.CurrentCulture = PlayersCulture.From(new(name));
            using var path = SKPath.ParseSvgPathData($"M{-0.5f} {1.5f} L{20.25f} 2");
            Assert.Equal(new SKRect(-0.5f, 1.5f, 20.25f, 2), path?.Bounds);
            Assert.Equal(large, $"{1_234_567:N0}");
            Assert.EndsWith("%", $"{0.45:P0}", StringComparison.Ordinal);
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }
}
