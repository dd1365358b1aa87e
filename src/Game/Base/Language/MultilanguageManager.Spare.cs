using System.Globalization;
using Mgl;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class MultilanguageManager
{
    public MultiLanguageKeyTypeParameter _KeyTypeParameter = new() { _Table = [new(Room, ["hall0", "hall1", "hall2", "hall3"])] };

    public MultiLanguageParameter _MultiLanguageParameter = GameTexts.Table;

    public string GetMultiLanguageData(object? key) => __(Convert.ToString(key, CultureInfo.InvariantCulture) ?? "", false);

    /// <summary>A key's text in every language; null where there is none.</summary>
    public string[]? GetMultiLanguageDatas(string key) => _MultiLanguageParameter.GetValues(key);

    /// <summary>What the game says of a window that one symbol has filled, and how it calls a symbol; empty where nobody knows.</summary>
    public static string GetAllPlateMultiLanguageData(string key) => Wording.Keeper?.GetAllPlateMultiLanguageData(key) ?? "";

    public static string GetSymbolName(string key) => Wording.Keeper?.GetSymbolName(key) ?? "";

    /// <summary>The column of the player's language in the tables of texts.</summary>
    public static int GetLanguageIndex() => Wording.Keeper?.GetLanguageIndex() ?? 0;

    public string GetRoomId(int roomId) => __("room.name", true, roomId);

    /// <summary>Fills the placeholders in their order. One that stands twice takes two values, and the first one shows in both places.</summary>
    public string AnalyticTextString(string text, params object[] args)
    {
        var places = text.Split('{').Skip(1).Select(static piece => $"{{{piece.Split('}')[0]}}}").ToArray();
        foreach (var (place, value) in places.Zip(args))
            text = ReplaceValue(text, place, Convert.ToString(value, CultureInfo.CurrentCulture) ?? "");
        return text;
    }

    public string ReplaceValue(string text, string place, string value) =>
        text.Replace(
            place,
            place switch
            {
                Game => NameOf(value),
                Room => I18n.Instance.__(_KeyTypeParameter.GetValue(Room, value)),
                _ => value,
            }
        );
}
