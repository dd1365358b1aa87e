using System.Globalization;

/// <summary>What the older servers call the device's language.</summary>
public static class ChangeLanguaeCode
{
    /// <summary>Codes of their own, beside those that everybody uses.</summary>
    static readonly Dictionary<string, string> Own = new()
    {
        ["fi"] = "fu",
        ["nb"] = "nn",
        ["no"] = "nn",
    };

    static readonly HashSet<string> Known =
    [
        .. (
            "af ar eu be bg ca zh cs da nl en et fo fr de el he hu is id it ja ko lv " + "lt nn pl pt ro ru sr sk sl es sv th tr uk vi"
        ).Split(' '),
    ];

    public static string GetLanguageCode() => Of(World.Current.Device.Culture);

    /// <summary>Empty for a language that they don't know.</summary>
    public static string Of(CultureInfo culture)
    {
        if (culture.Name.StartsWith("zh-", StringComparison.Ordinal))
            return culture.Name is "zh-TW" or "zh-HK" or "zh-MO" || culture.Name.Contains("Hant", StringComparison.Ordinal) ? "tw" : "cn";
        var code = culture.TwoLetterISOLanguageName;
        return Own.GetValueOrDefault(code) ?? (Known.Contains(code) ? code : "");
    }
}

/// <summary>Addresses for the older servers.</summary>
public static class WebConversionTool
{
    public static string GetUrlRequest(string url, string method) =>
        $"{url}{method}?appid=default_pc&lang={ChangeLanguaeCode.GetLanguageCode()}&os={ConversionTools.PlatformCode}"
        + $"&version={World.Current.Device.AppVersion}&d={UTC.GetUtcTimeStamp()}&countryCode=TW";
}
