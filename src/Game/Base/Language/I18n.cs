using System.Globalization;
using Zelk.Sheets;

namespace Mgl;

/// <summary>The language pack in use: texts by key, some with forms for none, one and many.</summary>
public sealed class I18n
{
    static Dictionary<string, object?>? config;

    public static I18n Instance { get; } = new();

    static string _currentLocale = "en-US";

    public static bool isInit() => config is not null;

    public static void reInit() => config = null;

    /// <summary>Takes the pack of the player's language from the packs that come with the game.</summary>
    public static void InitConfig()
    {
        _currentLocale = MultilanguageManager.IsExist()
            ? MultilanguageManager.Instance.GetLanguageServerKey(Wording.Keeper!.DromelLanguage)
            : "en-US";
        if (LanguagePacks.Load(_currentLocale) is { } pack)
            config = pack;
        else
            Debug.LogErrorFormat("There is no language pack '{0}'", _currentLocale);
    }

    public static void InitConfig(string text)
    {
        if (JsonText.ReadMap(text) is { } pack)
            config = pack;
        else
            Debug.LogError("A language pack could not be read");
    }

    /// <summary>The text of a key; the key itself where the pack has none.</summary>
    public string __(string key, params object[] args)
    {
        if (config is null)
            InitConfig();
        if (config?.GetValueOrDefault(key) is not { } found)
            return key;
        var text = found is Dictionary<string, object?> forms
            ? forms.GetValueOrDefault(FindSingularOrPlural(args)) as string ?? key
            : found as string ?? key;
        return args.Length > 0 ? string.Format(CultureInfo.CurrentCulture, text, args) : text;
    }

    static string FindSingularOrPlural(object[] args) =>
        GetCountAmount(args) switch
        {
            0 => "zero",
            1 => "one",
            _ => "other",
        };

    public static int GetCountAmount(object[] args)
    {
        if (args.Length == 0 || args[0] is not (short or int or long or decimal or float or double or bool))
            return 0;
        var amount = Math.Abs(Convert.ToDouble(args[0], CultureInfo.InvariantCulture));
        var whole = (int)Math.Round(amount);
        return whole >= 2
            ? whole
            : amount switch
            {
                0 => 0,
                1 => 1,
                _ => 2,
            };
    }
}

/// <summary>The packs that come with the game, made from its texts.</summary>
static class LanguagePacks
{
    static readonly string[] Names = ["en-US", "zh-TW", "zh-CN", "es"];

    public static Dictionary<string, object?>? Load(string name)
    {
        var column = Array.IndexOf(Names, name);
        if (column < 0)
            return null;
        return Texts.All.ToDictionary(static row => row.Key, row => (object?)row.Value[column]);
    }
}
