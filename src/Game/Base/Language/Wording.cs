using System.Globalization;

/// <summary>Who knows the texts, and the player's language.</summary>
public interface ITextKeeper
{
    DromelSystemLanguage DromelLanguage { get; }

    string GetMultiLanguageData(object? key);

    string GetAllPlateMultiLanguageData(object? key);

    string GetSymbolName(object? key);

    int GetLanguageIndex();
}

/// <summary>Texts by their keys, in the player's language.</summary>
public static class Wording
{
    public static ITextKeeper? Keeper => Singles.Find<ITextKeeper>();

    /// <summary>
    /// For dates and times: their words are the player's language, and all else is as he is used to where he lives. Only their
    /// calendar is the same everywhere, since the house's months and seasons follow it.
    /// </summary>
    public static CultureInfo Culture
    {
        get
        {
            var device = World.Current.Device.Culture;
            var culture = Keeper is { } keeper
                ? LanguageDec.CultureOf(LanguageDec.Language(LanguageDec.LanguageCode(keeper.DromelLanguage)), device)
                : device;
            if (culture.DateTimeFormat.Calendar is GregorianCalendar)
                return culture;
            culture = (CultureInfo)culture.Clone();
            culture.DateTimeFormat.Calendar = new GregorianCalendar();
            return culture;
        }
    }

    public static string Of(string key) => Keeper?.GetMultiLanguageData(key) ?? "";

    /// <summary>The key's text with its placeholders filled.</summary>
    public static string Format(string key, params object[] values) => string.Format(CultureInfo.CurrentCulture, Of(key), values);
}
