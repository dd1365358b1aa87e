using System.Globalization;
using System.Text;
using Zelk.Sheets;

namespace Mgl;

/// <summary>The language pack in use: texts by key, some with forms for none, one and many.</summary>
public sealed class I18n
{
    sealed class Pack
    {
        public Dictionary<string, object?>? Config;
        public string Locale = "en-US";

        /// <summary>It came from the server, which may have other words than the program.</summary>
        public bool IsSent;

        /// <summary>Whoever has the developers' tools reads which texts are missing.</summary>
        public bool IsLoggingMissing = true;
    }

    public static I18n Instance { get; } = new();

    static Pack Current => World.Current.Of<Pack>();

    /// <summary>The name of the pack that the player's language has.</summary>
    static string Wanted =>
        MultilanguageManager.IsExist() && Wording.Keeper is { } keeper
            ? MultilanguageManager.Instance.GetLanguageServerKey(keeper.DromelLanguage)
            : "en-US";

    public static string GetLocale() => Current.Locale;

    public static bool isInit() => Current.Config is not null;

    public static void reInit() => Current.Config = null;

    /// <summary>
    /// Fetches the pack of the player's language. The program's own is read until it is there, and where the server has none.
    /// What was read before stays where neither has one.
    /// </summary>
    public static void InitConfig()
    {
        var (pack, locale) = (Current, Wanted);
        var own = MultilanguageManager.OwnPack(locale);
        if (own is not null && (pack.Config is null || pack.Locale != locale))
            (pack.Config, pack.IsSent) = (own, false);
        pack.Locale = locale;
        World.Current.Assets.Bring(locale, () => own);
        new AddressableDownloadCtrl<Dictionary<string, object?>>().DownloadObject(
            locale,
            texts =>
            {
                if (pack.Locale == locale)
                    (pack.Config, pack.IsSent) = (texts == own ? own : Fitting(texts, own), texts != own);
            },
            release: true
        );
    }

    /// <summary>Takes a pack of the player's language.</summary>
    public static void InitConfig(string text)
    {
        if (JsonText.ReadMap(text) is { } texts)
            (Current.Config, Current.IsSent, Current.Locale) = (texts, true, Wanted);
        else
            Debug.LogError("A language pack could not be read");
    }

    /// <summary>Packs are found by their language alone, wherever the path leads.</summary>
    public static void Configure(string? path, string? locale, bool logMissing)
    {
        Current.IsLoggingMissing = logMissing;
        SetLocale(locale ?? path);
    }

    public static void SetPath(string? path) => SetLocale(path);

    /// <summary>The player's language decides; the pack is only fetched anew.</summary>
    public static void SetLocale(string? locale)
    {
        if (locale is not null)
            InitConfig();
    }

    /// <summary>What the server says in place of the program's own text; null where it says nothing in that language.</summary>
    /// <param name="column">The language's place in the program's tables.</param>
    public static string? Sent(int column, string key) =>
        World.IsRunning && Current is { IsSent: true } pack && Texts.PackNames[column] == pack.Locale
            ? pack.Config?.GetValueOrDefault(key) as string
            : null;

    /// <summary>The text of a key; the key itself where the pack has none.</summary>
    public string __(string key, params object[] args)
    {
        if (Current.Config is null)
            InitConfig();
        if (Find(key) is not { } found)
        {
            if (Current.IsLoggingMissing)
                Debug.Log($"Missing translation for:{key}");
            return key;
        }

        var text = found is Dictionary<string, object?> ? FindSingularOrPlural(key, args) : found as string ?? key;
        return args.Length > 0 ? string.Format(CultureInfo.CurrentCulture, text, args) : text;
    }

    /// <summary>A text that asks for more than the program fills in would break the scene that shows it.</summary>
    static Dictionary<string, object?> Fitting(Dictionary<string, object?> texts, Dictionary<string, object?>? own)
    {
        foreach (var (key, value) in own ?? [])
            if (
                texts.GetValueOrDefault(key) is string sent
                && value is string known
                && sent != known
                && ValuesIn(known) is > 0 and var filled
                && !(ValuesIn(sent) <= filled)
            )
            {
                Debug.LogWarning($"The server's text for {key} can't be filled in");
                texts.Remove(key);
            }

        return texts;
    }

    /// <summary>How many values a text asks for; null where it is no pattern.</summary>
    static int? ValuesIn(string text)
    {
        try
        {
            return CompositeFormat.Parse(text).MinimumArgumentCount;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    /// <summary>A server may not know yet what this version says.</summary>
    static object? Find(string key) =>
        Current.Config?.GetValueOrDefault(key) ?? MultilanguageManager.OwnPack(Current.Locale)?.GetValueOrDefault(key);

    /// <summary>The form of a key's text for as many as the first value says; the key itself where it has no such form.</summary>
    public string FindSingularOrPlural(string key, params object[] args)
    {
        var form = GetCountAmount(args) switch
        {
            0 => "zero",
            1 => "one",
            _ => "other",
        };
        if (Find(key) is Dictionary<string, object?> forms && forms.GetValueOrDefault(form) is string text)
            return text;
        if (Current.IsLoggingMissing)
            Debug.Log($"Missing singPlurKey:{form} for:{key}");
        return key;
    }

    public static bool IsNumeric(object? value) => value is short or int or long or decimal or float or double or bool;

    public static int GetCountAmount(object[] args)
    {
        if (args.Length == 0 || !IsNumeric(args[0]))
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
