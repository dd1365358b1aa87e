/// <summary>The servers that there are, as the gate list names them.</summary>
public static class GateList
{
    /// <summary>
    /// Each entry whose value is a map becomes one server, with its key as serverType; entries with
    /// other values are passed over.
    /// </summary>
    public static List<GateManager.GateServerData> Read(Dictionary<string, object?> file, string appVersion) =>
        [.. file.Where(static entry => entry.Value is Dictionary<string, object?>).Select(entry => ReadServer(entry.Key, (Dictionary<string, object?>)entry.Value!, appVersion))];

    static GateManager.GateServerData ReadServer(string type, Dictionary<string, object?> entry, string appVersion)
    {
        var data = new GateManager.GateServerData { serverType = type, websiteUrl = Text(entry, "websiteUrl") };
        // Without a "server" map only the type and the website are filled in, and the rest stays
        // as the new object made it.
        if (JsonValueCheck.GetMap(entry, "server") is not { } server) return data;
        var info = data.serverInformation;
        info.title = Text(server, "title");
        info.hex = Text(server, "hex");
        info.status = Text(server, "status");
        // The quoted keys are the file's own names and may be spelt unlike the fields, as here.
        // Renaming a field must leave its key alone.
        info.mainainUrl = Text(server, "maintainUrl");
        info.versionCheck = JsonValueCheck.GetBool(server, "versionCheck");
        info.festival = Text(server, "festival");
        info.fbLoginRedirectUrl = Text(server, "fbLoginRedirectUrl");
        info.defaultMarqueeMsg = Text(server, "defaultMarqueeMsg");
        info.whiteList.AddRange(JsonValueCheck.GetArray<string>(server, "whiteList") ?? []);
        // A missing map counts as empty, so the body runs only when "updateUrl" is there; that is
        // why it can be fetched again without a null check.
        foreach (var (platform, _) in JsonValueCheck.GetMap(server, "updateUrl") ?? [])
            info.updateUrlList[platform] = Text(JsonValueCheck.GetMap(server, "updateUrl")!, platform);
        // A language whose value is not a map still gets its entry, with the text looked up in an
        // empty map.
        foreach (var (language, texts) in JsonValueCheck.GetMap(server, "languagePack") ?? [])
            info.languagePackList[language] = new() { maintainInfo = Text((texts as Dictionary<string, object?>) ?? [], "maintainInfo") };
        // With versionCheck on, the endpoints lie under "version", then the platform code, then
        // appVersion. If one of these steps is missing the result is null, and "defaultPath" is
        // not tried in its place; that map is read only with versionCheck off.
        var endpoints = info.versionCheck ? Inner(Inner(JsonValueCheck.GetMap(server, "version"), GateManager.GetPlatformCode()), appVersion) : JsonValueCheck.GetMap(server, "defaultPath");
        // Without endpoints severEndpointInfo keeps what it had, and the server is still listed.
        if (endpoints is not null)
        {
            info.severEndpointInfo = new()
            {
                plantformUrl = Text(endpoints, "plantformUrl"),
                communityServer = Text(endpoints, "communityServer"),
                paymentRedirectProxy = Text(endpoints, "paymentRedirectProxy"),
                publicityImage = JsonValueCheck.GetBool(endpoints, "publicityImage"),
            };
        }

        return data;
    }

    /// <summary>
    /// Hands a null on, so that lookups can be nested without a check between the steps.
    /// </summary>
    static Dictionary<string, object?>? Inner(Dictionary<string, object?>? outer, string key) => outer is null ? null : JsonValueCheck.GetMap(outer, key);

    static string Text(Dictionary<string, object?> from, string key) => JsonValueCheck.GetString(from, key);
}
