using System.Globalization;
using Mgl;
using Zelk.Sheets;

/// <summary>Looks texts up in the language pack and fills what stands in braces.</summary>
public sealed class MultilanguageManager : MonoSingleton<MultilanguageManager>
{
    public MultiLanguageServerKeyParameter _MultiLanguageServerKeyParameter = new();
    public MultiLanguageKeyTypeParameter _KeyTypeParameter = new()
    {
        _Table = [new("{room_name}", [.. Rooms.All.Select(static room => $"hall{room.Number}")])],
    };
    public MultiLanguageParameter _MultiLanguageParameter = GameTexts.Table;
    public MultiLanguageParameter? _AllPlateMultiLanguageParameter = GameTexts.Table;
    public MultiLanguageTextParameter? _SymbolNameParameter;

    public void Initialize() => I18n.InitConfig();

    public string GetLanguageServerKey(DromelSystemLanguage language) => _MultiLanguageServerKeyParameter.GetLanguageServerKey(language);

    public DromelSystemLanguage[] GetLanguageList() => _MultiLanguageServerKeyParameter.GetLanguageLists();

    public string GetMultiLanguageData(object? key) => __(Convert.ToString(key, CultureInfo.InvariantCulture) ?? "", false);

    public string __(string key, bool isAnalyticText, params object[] args)
    {
        var text = I18n.Instance.__(key);
        if (isAnalyticText)
            text = AnalyticTextString(text, args);
        return text.Replace("\\n", "\n");
    }

    public string GetGameName(string gameID) => __("game.name", true, gameID);

    public string GetRoomId(string roomId) => __("room.name", true, roomId);

    public string GetGameKey(string gameID) => $"game.{gameID}.name";

    public string[]? GetMultiLanguageDatas(string key) => _MultiLanguageParameter.GetValues(key);

    public string GetAllPlateMultiLanguageData(string key) =>
        _AllPlateMultiLanguageParameter?.GetDromelValue(Wording.Keeper!.DromelLanguage, key).Replace("\\n", "\n") ?? "";

    public string GetSymbolName(string key) => _SymbolNameParameter?.GetValue(key).Replace("\\n", "\n") ?? "";

    public int GetLanguageIndex() => Math.Max(_MultiLanguageParameter.GetLanguageIndex(Wording.Keeper!.DromelLanguage), 0);

    /// <summary>Fills the placeholders in their order; one that has no argument stays.</summary>
    public string AnalyticTextString(string text, params object[] args)
    {
        var placeholders = text.Split('{')
            .Skip(1)
            .Where(static piece => piece.Contains('}'))
            .Select(static piece => $"{{{piece[..(piece.IndexOf('}') + 1)]}")
            .ToArray();
        for (var i = 0; i < Math.Min(args.Length, placeholders.Length); i++)
            text = ReplaceValue(text, placeholders[i], Convert.ToString(args[i], CultureInfo.CurrentCulture) ?? "");
        return text;
    }

    public string ReplaceValue(string text, string placeholder, string value) =>
        text.Replace(
            placeholder,
            placeholder switch
            {
                "{game_name}" => I18n.Instance.__(GetGameKey(value)),
                "{room_name}" => I18n.Instance.__(_KeyTypeParameter.GetValue(placeholder, value)),
                _ => value,
            }
        );
}

/// <summary>Tells the scene when its languages may be loaded.</summary>
public sealed class MultiLanguageBundleLoad : Component
{
    public readonly SceneEvent OnStartLoad = new();

    protected override void Started() => OnStartLoad.Raise();
}
