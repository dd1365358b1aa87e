using Zelk.Sheets;

/// <summary>Texts by key, one for each language.</summary>
public sealed class MultiLanguageParameter
{
    public SystemLanguage[] Langues =
    [
        SystemLanguage.English,
        SystemLanguage.ChineseTraditional,
        SystemLanguage.ChineseSimplified,
        SystemLanguage.Spanish,
    ];

    public DromelSystemLanguage[] DromelLangues =
    [
        DromelSystemLanguage.English,
        DromelSystemLanguage.ChineseTraditional,
        DromelSystemLanguage.ChineseSimplified,
        DromelSystemLanguage.Spanish,
    ];

    public IReadOnlyDictionary<string, string[]> Table { get; init; } = new Dictionary<string, string[]>();

    /// <summary>What a server says by now in place of the table's own text, by column and key; null where it says nothing.</summary>
    public Func<int, string, string?>? Newer { get; init; }

    public string[]? GetValues(string key) => Table.GetValueOrDefault(key);

    public string GetValue(SystemLanguage language, string key) => Of(key, GetLanguageIndex(language));

    public string GetDromelValue(DromelSystemLanguage language, string key) => Of(key, GetLanguageIndex(language));

    public int GetLanguageIndex(SystemLanguage language) => Math.Max(Array.IndexOf(Langues, LanguageDec._AvailableLanguage(language)), 0);

    public int GetLanguageIndex(DromelSystemLanguage language) => Array.IndexOf(DromelLangues, language);

    string Of(string key, int column) =>
        key.Length == 0 || column < 0 ? ""
        : Newer?.Invoke(column, key) is { } newer ? newer
        : GetValues(key) is { } texts && column < texts.Length ? texts[column]
        : "";
}

/// <summary>A key's one or two texts, the same in every language.</summary>
public sealed class MultiLanguageTextParameter
{
    public readonly record struct KeyTextValues(string Key, string Values, string Values2 = "");

    public KeyTextValues[] Table = [];

    public string GetValue(string key) => Row(key).Values ?? "";

    /// <summary>Only beside a first one.</summary>
    public string GetSecondValue(string key) => Row(key) is { Values.Length: > 0 } row ? row.Values2 : "";

    /// <summary>Lists where a player can be: the keys of the names of places and games.</summary>
    public void SetToGameValue() =>
        Table = [
            new("lobby", "01027"),
            new("offline", "01034"),
            .. Games.All.Select(static game => new KeyTextValues(game.Id, $"game{game.Id}")),
        ];

    public KeyTextValues Row(string key) => key.Length == 0 ? default : Array.Find(Table, row => row.Key == key);
}

/// <summary>What a placeholder shows for a number.</summary>
public sealed class MultiLanguageKeyTypeParameter
{
    public readonly record struct KeyTable(string Type, string[] Key);

    public KeyTable[] _Table = [];

    /// <summary>Empty where there is nothing for that number.</summary>
    public string GetValue(string type, string index) =>
        int.TryParse(index, out var place) ? Array.Find(_Table, row => row.Type == type).Key?.ElementAtOrDefault(place) ?? "" : "";
}

/// <summary>The name of each language's pack.</summary>
public sealed class MultiLanguageServerKeyParameter
{
    public sealed record KeyTable(
        DromelSystemLanguage Langues = DromelSystemLanguage.English,
        string ServerKey = "",
        bool android = true,
        bool iOS = true
    );

    public KeyTable[] _Table =
    [
        new(DromelSystemLanguage.English, "en-US"),
        new(DromelSystemLanguage.ChineseTraditional, "zh-TW"),
        new(DromelSystemLanguage.ChineseSimplified, "zh-CN"),
        new(DromelSystemLanguage.Spanish, "es"),
    ];

    public string GetLanguageServerKey(DromelSystemLanguage language) =>
        Array.Find(_Table, row => row.Langues == language)?.ServerKey ?? "en-US";

    public DromelSystemLanguage[] GetLanguageLists() => [.. _Table.Where(static row => row.android).Select(static row => row.Langues)];
}

/// <summary>The texts that every scene reads.</summary>
public static class GameTexts
{
    public static readonly MultiLanguageParameter Table = new() { Table = Zelk.Sheets.Texts.All, Newer = Mgl.I18n.Sent };

    /// <summary>What a window is called that one symbol, or one family of them, has filled.</summary>
    public static readonly MultiLanguageTextParameter Windows = new()
    {
        Table =
        [
            new(SlotFamily.OneSymbol, "machine.whole"),
            .. SlotSheets
                .All.SelectMany(static sheet => sheet.Families)
                .Select(static family => new MultiLanguageTextParameter.KeyTextValues(family.Words, family.Words)),
        ],
    };

    /// <summary>Shown while something loads.</summary>
    public static readonly MultiLanguageParameter Tips = new()
    {
        Newer = Mgl.I18n.Sent,
        Table = Zelk
            .Sheets.Texts.All.Where(static text => text.Key.StartsWith("tip", StringComparison.Ordinal) && !text.Key.Contains('.'))
            .ToDictionary(static text => text.Key, static text => text.Value),
    };
}
