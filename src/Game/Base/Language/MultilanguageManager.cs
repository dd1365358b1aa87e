using System.Globalization;
using Mgl;

/// <summary>Looks texts up in the language pack.</summary>
public sealed class MultilanguageManager : MonoSingleton<MultilanguageManager>
{
    public MultiLanguageServerKeyParameter _MultiLanguageServerKeyParameter = new();

    public void Initialize() => I18n.InitConfig();

    public string GetLanguageServerKey(DromelSystemLanguage language) => _MultiLanguageServerKeyParameter.GetLanguageServerKey(language);

    public string GetMultiLanguageData(object? key) =>
        I18n.Instance.__(Convert.ToString(key, CultureInfo.InvariantCulture) ?? "").Replace("\\n", "\n");

    public static string GetGameName(string gameID) => Wording.Of($"game{gameID}");
}
