using System.Text;

/// <summary>Fetches the list of servers and lets the player through to the chosen one: when it is open, and this version is not too old.</summary>
public sealed class GateManager : MonoSingleton<GateManager>
{
    public sealed class GateServerData
    {
        public string serverType = "";
        public ServerInformation serverInformation = new();
        public string websiteUrl = "";
    }

    public sealed class ServerInformation
    {
        public string title = "",
            hex = "",
            mainainUrl = "",
            festival = "",
            fbLoginUrl = "",
            fbLoginRedirectUrl = "",
            defaultMarqueeMsg = "";

        /// <summary>"open", "close" (only for those on the white list), or anything else: nobody.</summary>
        public string status = "";

        public bool versionCheck;

        /// <summary>None: this version is too old.</summary>
        public SeverEndpointInfo? severEndpointInfo;

        public Dictionary<string, string> updateUrlList { get; } = [];

        public Dictionary<string, GateLanguagePack> languagePackList { get; } = [];

        public List<string> whiteList { get; } = [];
    }

    public sealed class GateLanguagePack
    {
        public string maintainInfo = "";
    }

    public sealed class SeverEndpointInfo
    {
        public string plantformUrl = "",
            communityServer = "",
            paymentRedirectProxy = "";
        public bool publicityImage;
    }

    public string GateUrl = Servers.GateUrl;
    public readonly SceneEvent _OnGateRecvEvent = new();
    public readonly SceneEvent _OnServerCheckEvent = new();

    /// <summary>A newer version is to be fetched, and there is no browser for it: with its address, and that of a page about it.</summary>
    public readonly StringStringEvent _OnUpdateWithoutBrowser = new();

    HttpTransfer? _transfer;

    public List<GateServerData> GateDataList { get; set; } = [];

    protected override void Destroyed()
    {
        _transfer?.Dispose();
        base.Destroyed();
    }

    public void GetGateList()
    {
        _transfer?.Dispose();
        _transfer = World.Http.Send(
            new HttpRequest($"{GateUrl}{(GateUrl.Contains('?') ? '&' : '?')}lang={SystemProxy.Instance.LanguageCode}")
            {
                TimeOut = 20,
                Patience = 5,
                LongestReply = 4 << 20,
            },
            transfer =>
            {
                if (
                    transfer.IsConnectionError
                    || !JsonText.TryRead(Encoding.UTF8.GetString(transfer.Bytes), out var value)
                    || value is not Dictionary<string, object?> file
                )
                {
                    Debug.LogErrorFormat("[LOG] Error: {0}", transfer.Error.Length > 0 ? transfer.Error : "the gate list can't be read");
                    WindowManager.Instance.Alert(Wording.Of("ConnectError"), Wording.Of("b011"), LookAgain);
                    return;
                }

                GateDataList = GateList.Read(file, World.Device.AppVersion);
                _OnGateRecvEvent.Raise();
            }
        );
    }

    public GateServerData? GetSelectServer(string serverType) => GateDataList.Find(s => s.serverType == serverType);

    /// <summary>The platform's address on that server; empty when this version is too old for it, and the player has been told so.</summary>
    public string GetSelectServerUri(string serverType)
    {
        if (GetSelectServer(serverType)?.serverInformation is not { } info)
            return "";
        if (info.severEndpointInfo is { plantformUrl.Length: > 0 } endpoint)
            return endpoint.plantformUrl;
        WindowManager.Instance.ForceUpdate(Wording.Of("a002"), "", Wording.Of("b002"), () =>
            OpenUpdate(info, GetSelectServer(serverType)!.websiteUrl)
        );
        return "";
    }

    /// <summary>Lets the player on when the server is open to him.</summary>
    public void CheckServerInfo(string server)
    {
        if (GetSelectServer(server) is not { } entry)
        {
            Debug.LogErrorFormat("[Log] GateServer error not have {0} server", server);
            WindowManager.Instance.Alert(Wording.Of("ConnectError"), Wording.Of("b011"), LookAgain);
            return;
        }

        var info = entry.serverInformation;
        var system = SystemProxy.Instance;
        var isInvited = info.status == "close" && info.whiteList.Contains(system.IpAddr);
        if (info.status != "open" && !isInvited)
        {
            var texts = info.languagePackList;
            var text = (texts.GetValueOrDefault(system.LanguageCode) ?? texts.Values.FirstOrDefault())?.maintainInfo;
            var hasLink = info.mainainUrl.Length > 0;
            WindowManager.Instance.Maintenance(
                TextFilter.Lines(text is { Length: > 0 } ? text : Wording.Of("a162")),
                "",
                Wording.Of(hasLink ? "b002" : "b011"),
                () => ShowAndLookAgain(info.mainainUrl)
            );
            return;
        }

        if (GetSelectServerUri(server) is not { Length: > 0 } address)
            return;
        var (endpoint, shared) = (info.severEndpointInfo!, SharedInformationProxy.Instance);
        shared.SpecificUri = address;
        shared.CommunityServer = endpoint.communityServer;
        shared.PaymentRedirectServer = endpoint.paymentRedirectProxy;
        shared.PublicityImage = endpoint.publicityImage;
        shared.Festival = info.festival;
        shared.FBRedirectUrl = info.fbLoginRedirectUrl;
        FacebookProxy.baseWebLoginUrl = info.fbLoginUrl;
        system.WebSiteUrl = entry.websiteUrl;
        system.DefaultMarqueeMsg = info.defaultMarqueeMsg;
        _OnServerCheckEvent.Raise();
    }

    /// <summary>Which of the gate list's version tables this client reads.</summary>
    public static string GetPlatformCode() => "a";

    void OpenUpdate(ServerInformation info, string page)
    {
        var platform = SystemProxy.Instance.GetPlatform();
        if (info.updateUrlList.TryGetValue(platform, out var link))
        {
            if (!World.Device.OpenLink(link) && RemotePictures.IsWebAddress(link))
            {
                _OnUpdateWithoutBrowser.Raise(link, page);
                return;
            }
        }
        else
            Debug.LogErrorFormat("[Error] GetSelectServerUri error platform = {0}", platform);
        LookAgain();
    }

    /// <summary>Shows a page before it begins anew. Where there is no browser, the player reads it here first.</summary>
    internal static void ShowAndLookAgain(string address)
    {
        if (!RemotePictures.IsWebAddress(address) || World.Device.OpenLink(address))
        {
            LookAgain();
            return;
        }

        // What has led here would lie over it.
        WindowManager.Instance.CloseAllNewAlert();
        PageReader.Instance.OnLeave.To(LookAgain);
        PageReader.Open(address);
    }

    /// <summary>Begins anew: by then the server may be open, or the way there free.</summary>
    static void LookAgain() => SystemProxy.GotoBoot();
}
