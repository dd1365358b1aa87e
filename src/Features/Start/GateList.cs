/// <summary>The servers that there are, as the gate list names them.</summary>
public static class GateList
{
    /// <summary>
    /// Entries whose value is not an object are left out. Each remaining key becomes the serverType
    /// by which GateManager finds the server.
    /// </summary>
    public static List<GateManager.GateServerData> Read(Dictionary<string, object?> file, string appVersion) =>
        [
            .. file.Where(static entry => entry.Value is Dictionary<string, object?>)
                .Select(entry => ReadServer(entry.Key, (Dictionary<string, object?>)entry.Value!, appVersion)),
        ];

    static GateManager.GateServerData ReadServer(string type, Dictionary<string, object?> entry, string appVersion)
    {
        var data = new GateManager.GateServerData { serverType = type, websiteUrl = entry.Text("websiteUrl") };
        // A server without details is still listed. Its status stays empty, which CheckServerInfo
        // treats as closed to everybody.
        if (entry.Map("server") is not { } server)
            return data;
        var info = data.serverInformation;
        info.title = server.Text("title");
        info.hex = server.Text("hex");
        info.status = server.Text("status");
        info.mainainUrl = server.Text("maintainUrl");
        info.versionCheck = server.Flag("versionCheck");
        info.festival = server.Text("festival");
        info.fbLoginUrl = server.Text("fbLoginUrl");
        info.fbLoginRedirectUrl = server.Text("fbLoginRedirectUrl");
        info.defaultMarqueeMsg = server.Text("defaultMarqueeMsg");
        info.whiteList.AddRange(server.List<string>("whiteList"));
        // Without updateUrl the list stays empty, and OpenUpdate then finds no link for the
        // platform.
        var updates = server.Map("updateUrl") ?? [];
        foreach (var platform in updates.Keys)
            info.updateUrlList[platform] = updates.Text(platform);
        foreach (var (language, texts) in server.Map("languagePack") ?? [])
            info.languagePackList[language] = new() { maintainInfo = (texts as Dictionary<string, object?>).Text("maintainInfo") };
        // With versionCheck on, the addresses are looked up by platform code and exact app
        // version: version "1.2.0" needs an entry under version, "a", "1.2.0". With it off,
        // defaultPath serves all versions.
        var endpoints = info.versionCheck
            ? server.Map("version").Map(GateManager.GetPlatformCode()).Map(appVersion)
            : server.Map("defaultPath");
        // Null leaves severEndpointInfo null, by which GetSelectServerUri knows that this version
        // is too old and asks for an update.
        if (endpoints is not null)
        {
            info.severEndpointInfo = new()
            {
                plantformUrl = endpoints.Text("plantformUrl"),
                communityServer = endpoints.Text("communityServer"),
                paymentRedirectProxy = endpoints.Text("paymentRedirectProxy"),
                publicityImage = endpoints.Flag("publicityImage"),
            };
        }

        return data;
    }
}
