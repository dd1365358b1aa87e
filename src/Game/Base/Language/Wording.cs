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

    public static string Of(string key) => Keeper?.GetMultiLanguageData(key) ?? "";

    /// <summary>The key's text with its placeholders filled.</summary>
    public static string Format(string key, params object[] values) => string.Format(CultureInfo.CurrentCulture, Of(key), values);
}
