using System.Globalization;

public class SystemLanguageEvent : SceneEvent<SystemLanguage>;

/// <summary>What the device knows of the login. The tokens are kept apart, encrypted.</summary>
public sealed class Service
{
    public string LanguageCode = "";
    public string CountryCode = "";
    public string CountryCodeBackup = "";
    public string FireBaseToken = "";

    [NotSaved]
    public string zelkToken = "";

    [NotSaved]
    public string zelkGameToken = "";

    [NotSaved]
    public string refreshToken = "";

    /// <summary>When the player token ends, as a UTC time stamp; 0 when nobody knows.</summary>
    public long expiredAt;

    /// <summary>When the game's token ends. No server tells that yet.</summary>
    public long gameExpiredAt;

    public string websiteUrl = "";
    public string ipAddr = "";
    public string appVersion = "";
    public string defaultMarqueeMsg = "";
}

/// <summary>The login's tokens, the language, and every text by its key.</summary>
public sealed partial class SystemProxy : RecordKeeper<SystemProxy>, ITextKeeper
{
    const string _ScreenshotFile = "Screenshot.png";

    public MultiLanguageParameter? _MultiLanguageParameter = GameTexts.Table;
    public MultiLanguageParameter? _AllPlateMultiLanguageParameter = GameTexts.Table;
    public MultiLanguageTextParameter? _SymbolNameParameter = GameTexts.Windows;
    public RpcRequester? _RpcRequester;
    public bool _ForceShowErrorAlert;
    public float _TokenExpireEachTime = 300;
    public readonly StringEvent _OnAppVersionChange = new();
    public readonly StringEvent _OnCountry = new();
    public readonly StringEvent _OnShareScreenshot = new();
    public readonly StringEvent _OnWebsiteUrl = new();
    public readonly SystemLanguageEvent _OnLanguage = new();
    public readonly TimeSpanEvent _OnUtcOffset = new();
    public readonly SceneEvent _OnLoad = new();
    public readonly SceneEvent _OnPushStop = new();

    /// <summary>Asks for a reminder of that kind after so many seconds.</summary>
    public readonly PushDataEvent _OnPush = new();

    public override int Order => -90;

    public Service Service { get; } = new();

    public string _ZelkToken
    {
        get => Service.zelkToken;
        set => Service.zelkToken = value;
    }

    public string _ZelkGameToken
    {
        get => Service.zelkGameToken;
        set => Service.zelkGameToken = value;
    }

    public string _RefreshToken
    {
        get => Service.refreshToken;
        set => Service.refreshToken = value;
    }

    /// <summary>When the player token ends, in seconds of the running clock; 0 or less when nobody knows.</summary>
    public float ExpireTime
    {
        get => OnClock(Service.expiredAt);
        set => Service.expiredAt = OfClock(value);
    }

    public float TokenExpireEachTime => _TokenExpireEachTime;

    /// <summary>For developers: every answer counts as a lost connection.</summary>
    public bool ForceShowErrorAlert
    {
        get => _ForceShowErrorAlert;
        set => _ForceShowErrorAlert = value;
    }

    public string CountryCode
    {
        get => Service.CountryCode;
        set
        {
            Service.CountryCode = value;
            Debug.LogFormat("The country is '{0}'", value);
        }
    }

    public string CountryCodeBackup
    {
        get => Service.CountryCodeBackup;
        set => Service.CountryCodeBackup = value;
    }

    public string CountryCodeFrom => CountryCode.Length == 0 ? "native" : "reverse";

    public string IpAddr
    {
        get => Service.ipAddr;
        set => Service.ipAddr = value;
    }

    public string FireBaseToken
    {
        get => Service.FireBaseToken;
        set => Service.FireBaseToken = value;
    }

    public string DefaultMarqueeMsg
    {
        get => Service.defaultMarqueeMsg;
        set => Service.defaultMarqueeMsg = value;
    }

    /// <summary>The scene that was on when the instance started.</summary>
    public string GameId { get; private set; } = "";

    public RpcRequester? RpcRequester => _RpcRequester;

    public string WebSiteUrl
    {
        get => Service.websiteUrl;
        set
        {
            Service.websiteUrl = value;
            _OnWebsiteUrl.Raise(value);
        }
    }

    public string AppVersion
    {
        get => Service.appVersion;
        set
        {
            if (Service.appVersion.Length > 0 && Service.appVersion != value)
                _OnAppVersionChange.Raise(value);
            Service.appVersion = value;
        }
    }

    /// <summary>"en", "tw", "cn" or "es"; taken from the device the first time it is asked for.</summary>
    public string LanguageCode
    {
        get
        {
            if (Service.LanguageCode.Length == 0)
                LanguageCode = LanguageDec.LanguageCode(DeviceLanguage);
            return Service.LanguageCode;
        }
        set
        {
            Service.LanguageCode = value;
            Fonts.Simplified = LanguageDec.Language(value) == SystemLanguage.ChineseSimplified;
        }
    }

    public SystemLanguage Language => LanguageDec._AvailableLanguage(LanguageDec.Language(LanguageCode));

    public DromelSystemLanguage DromelLanguage
    {
        get
        {
            if (Service.LanguageCode.Length > 0)
                return LanguageDec.GetDromelLanguageByLanguageCode(Service.LanguageCode);
            var own = LanguageDec.TransformLanguageEnum(DeviceLanguage);
            return own == DromelSystemLanguage.Unknown ? LanguageDec.GetDromelLanguageByCountryCode(CountryCode) : own;
        }
    }

    public string Country => DroMelGamesAndroid.GetCountry() is { Length: > 0 } country ? country : "Other";

    public TimeSpan UtcOffset => Clock.Local.Offset;

    /// <summary>A picture of the screen is being taken or shared.</summary>
    public bool ScreenSharing { get; private set; }

    static SystemLanguage DeviceLanguage => LanguageDec.OfCulture(World.Device.Culture);

    public string _ScreenshotPath =>
        Path.Combine(World.Device.DataFolder.Length > 0 ? World.Device.DataFolder : Path.GetTempPath(), _ScreenshotFile);

    protected override void Created()
    {
        base.Created();
        World.Notices.Paused.Add(AskForReminders);
        World.Notices.FocusChanged.Add(FocusChanged);
        World.Notices.MemoryLow.Add(OnLowMemory);
    }

    protected override void Started() => GameId = World.Scenes.ActiveName;

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(AskForReminders);
        World.Notices.FocusChanged.Remove(FocusChanged);
        World.Notices.MemoryLow.Remove(OnLowMemory);
        base.Destroyed();
    }

    public override void _LoadData()
    {
        PlayerPrefsUtility.LoadDataOverwrite(Service);
        _ZelkToken = World.Secrets.GetText(nameof(Service.zelkToken));
        _ZelkGameToken = World.Secrets.GetText(nameof(Service.zelkGameToken));
        _RefreshToken = World.Secrets.GetText(nameof(Service.refreshToken));
        Fonts.Simplified = LanguageDec.Language(Service.LanguageCode) == SystemLanguage.ChineseSimplified;
    }

    public override void _SaveData()
    {
        PlayerPrefsUtility.SaveData(Service);
        if (PlayerMemory.Current.IsSealed)
            return;
        World.Secrets.Set(nameof(Service.zelkToken), _ZelkToken);
        World.Secrets.Set(nameof(Service.zelkGameToken), _ZelkGameToken);
        World.Secrets.Set(nameof(Service.refreshToken), _RefreshToken);
        World.Secrets.Flush();
    }

    public void Initialize()
    {
        AppVersion = World.Device.AppVersion;
        _OnLanguage.Raise(Language);
        _OnCountry.Raise(Country);
        _OnUtcOffset.Raise(UtcOffset);
        _OnWebsiteUrl.Raise(WebSiteUrl);
        _OnLoad.Raise();
    }

    /// <summary>The text of a key in the player's language; empty when there is none.</summary>
    public string GetMultiLanguageData(object? key) => Lookup(_MultiLanguageParameter, key);

    public string GetAllPlateMultiLanguageData(object? key) => Lookup(_AllPlateMultiLanguageParameter, key);

    public string GetSymbolName(object? key) => TextFilter.Lines(_SymbolNameParameter?.GetValue(key?.ToString() ?? ""));

    public void DeleteServiceData()
    {
        (Service.LanguageCode, Service.CountryCode, Service.expiredAt) = ("", "", 0);
        DeleteServiceToken();
    }

    /// <summary>Nothing needs to be kept of a spin that was cut off: the server knows it.</summary>
    public void SetSpinInfo(DisconnectedInfo info) { }

    public void DeleteServiceToken() => (_ZelkToken, _RefreshToken) = ("", "");

    /// <summary>Everything that belongs to the player, the game token included.</summary>
    public override void ForgetAll()
    {
        DeleteServiceData();
        _ZelkGameToken = "";
    }

    /// <summary>Takes a picture of the screen when this frame has been drawn.</summary>
    public void Screenshot()
    {
        if (ScreenSharing)
            return;
        ScreenSharing = true;
        File.Delete(_ScreenshotPath);
        World.Capture(texture => File.WriteAllBytes(_ScreenshotPath, texture.ToPng()));
    }

    public void ShareScreenshot() => Run(Share());

    public void EndScreenAndShare() => ScreenSharing = false;

    public void ShareText(string title, string message) => DroMelGamesAndroid.ShareMessage(title, message);

    /// <summary>The platform's whole name; requests say it by its code.</summary>
    public string GetPlatform() =>
        RpcRequester.PlatformCode switch
        {
            "i" => "ios",
            "a" => "android",
            var code => code,
        };

    /// <summary>The machine has little memory left.</summary>
    public void OnLowMemory()
    {
        Debug.LogError("[Log] OnLowMemory is call back !!");
        MemoryTool.FreeMemory();
    }

    /// <summary>Begins the game anew, its chats too: whoever signs in next joins them himself.</summary>
    public static void GotoBoot()
    {
        ChatRoomDataBaseProxy.DestroyInstanceObject();
        FirebaseDatabaseProxy.DestroyInstanceObject();
        World.Current.Scenes.Load("Boot");
    }

    IEnumerator<Wait> Share()
    {
        yield return Wait.Until(() => File.Exists(_ScreenshotPath));
        _OnShareScreenshot.Raise("Begin ShareImage !");
        _OnShareScreenshot.Raise(DroMelGamesAndroid.ShareImage(_ScreenshotPath, null));
    }

    /// <summary>The running clock begins anew with the program, time stamps don't.</summary>
    float OnClock(long stamp) => stamp == 0 ? 0 : Math.Max((float)(Clock.Real + UTC.GetRemainTime(stamp, isPositive: false)), 0.001f);

    long OfClock(float seconds) => seconds <= 0 ? 0 : UTC.GetUtcTimeStamp() + (long)(seconds - Clock.Real);

    void AskForReminders()
    {
        _OnPush.Raise("Leave1day", 86400);
        _OnPush.Raise("Leave3day", 259200);
        _OnPush.Raise("Leave7day", 604800);
    }

    void FocusChanged(bool gained)
    {
        if (gained)
            _OnPushStop.Raise();
    }

    string Lookup(MultiLanguageParameter? table, object? key) =>
        TextFilter.Lines(
            table?.GetValue(LanguageDec.Language(Service.LanguageCode), Convert.ToString(key, CultureInfo.InvariantCulture) ?? "")
        );
}
