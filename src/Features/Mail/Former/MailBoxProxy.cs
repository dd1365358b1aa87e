/// <summary>Where the box has its contents from, and pictures by their names.</summary>
public sealed class MailBoxParameter
{
    public enum ControlType
    {
        OffLineTestData,
        OnlineNormal,
    }

    public ControlType MailBoControlType = ControlType.OnlineNormal;

    /// <summary>For trials without a server.</summary>
    public MailBoxListResponse GetMailBoxResponse = new();

    public Dictionary<string, Sprite> MailBoxIdentities { get; } =
        new() { ["OfficialGM"] = Look.Emoji("📣", 58), ["giftPic"] = Look.Emoji("🎁", 58) };
}

/// <summary>The older of the two mailboxes: gifts of the house and of friends, news, and pictures that lead somewhere.</summary>
public sealed class MailBoxProxy : MonoSingleton<MailBoxProxy>
{
    public required RpcRequester _RpcRequester { get; init; }

    public readonly SceneEvent _OnOpenPanel = new();
    public readonly MailDataResponseEvent _OnResponse = new();
    public readonly MailDataCollectResponseEvent _OnCollectResponse = new();

    /// <summary>How much is new: nothing, once the box was looked at.</summary>
    public readonly IntEvent _OnGreenHand = new();

    /// <summary>With what the player has by now.</summary>
    public readonly DoubleEvent _OnChip = new();

    public readonly FloatEvent _OnTicket = new();

    public MailBoxParameter _MailBoxParameter { get; init; } = new();

    public MailBoxListResponse CurrentMailBoxResponse { get; set; } = new();

    /// <summary>Several gifts can be taken quickly, but each only once.</summary>
    readonly HashSet<string> _taken = [];

    Ask List => field ??= new(_RpcRequester, "box.getList") { Refusing = Refusing.InPassing };

    bool IsTrial => _MailBoxParameter.MailBoControlType == MailBoxParameter.ControlType.OffLineTestData;

    public static Sprite? GetGameSprite(string gameId) => GameFaces.Find(gameId) is { } face ? LobbyLook.Tile(face) : null;

    public Sprite? GetGameSpriteFromMailParameter(string name) => _MailBoxParameter.MailBoxIdentities.GetValueOrDefault(name);

    public void Init() => CurrentMailBoxResponse = IsTrial ? _MailBoxParameter.GetMailBoxResponse : new();

    public void Request()
    {
        _OnOpenPanel.Raise();
        List.Send(answered: reply =>
        {
            var box = CurrentMailBoxResponse;
            if (reply.GetValueOrDefault("msg") is not null)
                box._msg = [.. reply.Maps("msg").Select(MailMsg.Read)];
            if (reply.GetValueOrDefault("banner") is not null)
                box._banner = [.. reply.Maps("banner").Select(MailBanner.Read)];
            _OnResponse.Raise(box);
            _OnGreenHand.Raise(0);
        });
    }

    public void RequestClick(string id)
    {
        if (!IsTrial)
        {
            if (!_taken.Add(id))
                return;
            new Ask(_RpcRequester, "box.collect") { Refusing = Refusing.InPassing }.Send(
                new() { ["id"] = id },
                reply =>
                    Tell(
                        new(
                            id,
                            reply.Number("chipTotal"),
                            (float)reply.Number("ticketTotal"),
                            Math.Floor(reply.Number("chip")),
                            (float)reply.Number("ticket")
                        )
                    ),
                ended: () => _taken.Remove(id)
            );
        }
        else if (Array.Find(CurrentMailBoxResponse._msg ?? [], message => message.id == id) is { } message)
        {
            Tell(
                new(
                    id,
                    PlayerProxy.Instance.Chip + message.chip,
                    PlayerProxy.Instance.Dimond + message.ticket,
                    message.chip,
                    message.ticket
                )
            );
        }
    }

    public void RemoveMail(string id) =>
        CurrentMailBoxResponse._msg = CurrentMailBoxResponse._msg?.Where(message => message.id != id).ToArray();

    /// <summary>Opens a page inside the game, with a button that leads on to an address or to a place in the game.</summary>
    public static void ShowWebView(string url, string gourl, string gopath) => PageReader.Instance.Web.OpenWebViewPanel(url, gourl, gopath);

    void Tell(MailBoxCollectResponse got)
    {
        _OnCollectResponse.Raise(got);
        if (got.chipTotal > 0)
            _OnChip.Raise(got.chipTotal);
        if (got.ticketTotal > 0)
            _OnTicket.Raise(got.ticketTotal);
    }
}
