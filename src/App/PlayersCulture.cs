using System.Globalization;

namespace Zelk.App;

/// <summary>
/// Large numbers are grouped as the player is used to. Decimal points and signs are the same everywhere: painted outlines are
/// written as text, and no other ones can be read back. Nor has every font the percent sign that belongs to Arabic.
/// </summary>
public static class PlayersCulture
{
    public static CultureInfo From(CultureInfo system)
    {
        var culture = (CultureInfo)system.Clone();
        var numbers = culture.NumberFormat;
        (numbers.NumberDecimalSeparator, numbers.NegativeSign, numbers.PercentSymbol) = (".", "-", "%");
        return culture;
    }

    /// <summary>English as it is written in his country, for a player in whose language there are no texts.</summary>
    public static CultureInfo OfTexts(CultureInfo system) =>
        LanguageDec.CultureOf(LanguageDec._AvailableLanguage(LanguageDec.OfCulture(system)), system);

    public static void Adopt() => CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = From(CultureInfo.CurrentCulture);
}
