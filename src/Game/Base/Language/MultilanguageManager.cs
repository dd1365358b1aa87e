using Mgl;
using Zelk.Sheets;

/// <summary>A pack that comes with the game, made from its texts when it is first asked for.</summary>
public sealed class MultilanguageTextAsset(string type, string language)
{
    /// <summary>The name by which packs are asked for.</summary>
    public readonly string type = type;

    public Dictionary<string, object?> _textAsset =>
        field ??= Texts.PackOf(language).ToDictionary(static text => text.Key, static text => (object?)text.Value);
}

/// <summary>Looks texts up in the language pack, and fills their placeholders: <c>{game_name}</c> takes a game's id, others what they are given.</summary>
public sealed partial class MultilanguageManager : MonoSingleton<MultilanguageManager>
{
    const string Game = "{game_name}",
        Room = "{room_name}";

    /// <summary>The packs that come with the game.</summary>
    static readonly MultilanguageTextAsset[] _MultilanguageTextAsset =
    [
        .. Texts.PackNames.Zip(Texts.Languages, static (type, language) => new MultilanguageTextAsset(type, language)),
    ];

    /// <summary>Fetches the packs as single files from here, for those who write them.</summary>
    public string testConfig = "";

    public MultiLanguageServerKeyParameter _MultiLanguageServerKeyParameter = new();

    public void Initialize()
    {
        if (testConfig.Length == 0)
            I18n.InitConfig();
        else
            World.Http.Send(
                new HttpRequest(
                    $"{testConfig}MultilanguageManager/{GetLanguageServerKey(Wording.Keeper?.DromelLanguage ?? DromelSystemLanguage.English)}.json"
                ),
                static transfer =>
                {
                    if (transfer.IsConnectionError)
                        Debug.Log($"{transfer.Request.Url.Split('/')[^1]}: Error: {transfer.Error}");
                    else
                        I18n.InitConfig(System.Text.Encoding.UTF8.GetString(transfer.Bytes));
                }
            );
    }

    /// <summary>What the game says itself in the language of that pack; null where it doesn't speak it.</summary>
    public static Dictionary<string, object?>? OwnPack(string type) =>
        _MultilanguageTextAsset.First(type, static pack => pack.type)?._textAsset;

    public string GetLanguageServerKey(DromelSystemLanguage language) => _MultiLanguageServerKeyParameter.GetLanguageServerKey(language);

    /// <summary>The languages that the game is offered in.</summary>
    public DromelSystemLanguage[] GetLanguageList() => _MultiLanguageServerKeyParameter.GetLanguageLists();

    /// <param name="isAnalyticText">Whether the text has placeholders for the values.</param>
    public string __(string key, bool isAnalyticText, params object[] args)
    {
        var text = I18n.Instance.__(key);
        return TextFilter.Lines(isAnalyticText ? AnalyticTextString(text, args) : text);
    }

    /// <summary>Empty for a game that there is not.</summary>
    public static string GetGameName(string gameID) =>
        NameOf(gameID) is { Length: > 0 } name ? TextFilter.Lines(I18n.Instance.__("game.name").Replace(Game, name)) : "";

    public static string GetGameKey(string gameID) => $"game.{gameID}.name";

    static string NameOf(string gameID) => I18n.Instance.__(GetGameKey(gameID)) is var name && name != GetGameKey(gameID) ? name : "";
}
