/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class SystemProxy
{
    public float GameExpireTime
    {
        get => OnClock(Service.gameExpiredAt);
        set => Service.gameExpiredAt = OfClock(value);
    }

    /// <summary>This machine's address in its own network.</summary>
    public string UserIP { get; set; } = "";

    public int GetLanguageIndex()
    {
        if (_MultiLanguageParameter is { } texts)
            return texts.GetLanguageIndex(LanguageDec.Language(Service.LanguageCode));
        Debug.Log("[ERROR] multi language parameter is null");
        return 0;
    }

    /// <summary>So there is nothing to forget of it either.</summary>
    public void DelSpinInfo() { }

    /// <summary>The country of the language that the device speaks, as far as the game speaks it too.</summary>
    public static string GetDefaultLanguageCode() =>
        LanguageDec._AvailableLanguage(DeviceLanguage) switch
        {
            SystemLanguage.Spanish => "ES",
            SystemLanguage.ChineseSimplified => "CN",
            SystemLanguage.ChineseTraditional => "TW",
            _ => "US",
        };

    /// <param name="msg">What the system says of it.</param>
    public void ReceiveMemoryWarning(string msg)
    {
        Debug.LogError("[Log] ReceiveMemoryWarning is call back !!");
        MemoryTool.FreeMemory();
    }

    public void RestartGame() => GotoBoot();
}
