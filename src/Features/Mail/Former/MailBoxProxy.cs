/// <summary>A picture that belongs to no player and to no game.</summary>
public sealed record MailBoxIdentities(string GameName, Sprite GameSprite);

/// <summary>Where the box has its contents from, and pictures by their names.</summary>
public sealed class MailBoxParameter
{
    public sealed class MailBoxResponse
    {
        public MailMsg[] Msg { get; init; } = [];

        public MailBanner[] Banner { get; init; } = [];
    }

    public enum ControlType
    {
        OffLineTestData,
        OnlineNormal,
    }

    public ControlType MailBoControlType = ControlType.OnlineNormal;

    /// <summary>For trials without a server.</summary>
    public MailBoxResponse GetMailBoxResponse { get; init; } =
        new()
        {
            Msg =
            [
                new()
                {
                    id = "news",
                    title = "News",
                    body = "A message that leads to the competition.",
                    creDate = "2026-01-03",
                    go = new() { path = "/competition" },
                },
                new()
                {
                    id = "gift",
                    class1 = (int)eMailMsgType.eMailTypeMsgGift,
                    title = "A gift of the house",
                    body = "It is pinned.",
                    creDate = "2026-01-01",
                    isTop = true,
                    chip = 500,
                    ticket = 2,
                },
                new()
                {
                    id = "share",
                    class1 = (int)eMailMsgType.eMailTypeMsgShare,
                    from = new() { nickname = "A friend" },
                    body = "Shares a win.",
                    pic = Zelk.Sheets.Games.Dunmora,
                    creDate = "2026-01-02",
                    chip = 250,
                },
            ],
            Banner =
            [
                new()
                {
                    id = "question",
                    pic = "news/question",
                    click = $"{(int)eMailBannerClickState.eBannerClickStateAppOpen}",
                    path = "/gambling",
                    creDate = "2026-01-04",
                },
            ],
        };

    public MailBoxIdentities[] MailBoxIdentities { get; } =
    [new("OfficialGM", Look.Emoji("📣", 58)), new("OfficialHeadPic", Look.Emoji("🎩", 58)), new("giftPic", Look.Emoji("🎁", 58))];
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

    /// <summary>With the place from which it comes, and what the player has by now.</summary>
    public readonly ObjectDoubleMoveEvent _OnChip = new();

    public readonly ObjectMoveEvent _OnTicket = new();

    /// <summary>Where chips and tickets that are taken come from: the message that was pressed last.</summary>
    public SceneObject? _BoxChipStartPos { get; set; }

    public SceneObject? _BoxTicketStartPos { get; set; }

    public MailBoxParameter _MailBoxParameter { get; init; } = new();

    public MailBoxListResponse CurrentMailBoxResponse { get; set; } = new();

    Ask List => field ??= new(_RpcRequester, "box.getList") { Refusing = Refusing.InPassing };

    /// <summary>Several gifts can be taken quickly, but each only once.</summary>
    Ask Collect => field ??= new(_RpcRequester, "box.collect") { Refusing = Refusing.InPassing, IsForEach = true };

    bool IsTrial => _MailBoxParameter.MailBoControlType == MailBoxParameter.ControlType.OffLineTestData;

    public static Sprite? GetGameSprite(string gameId) => GameFaces.Find(gameId) is { } face ? LobbyLook.Tile(face) : null;

    public Sprite? GetGameSpriteFromMailParameter(string name) =>
        Array.Find(_MailBoxParameter.MailBoxIdentities, one => one.GameName == name)?.GameSprite;

    public void Init()
    {
        CurrentMailBoxResponse = new();
        if (IsTrial)
            ResetMail();
    }

    /// <summary>All that was taken out of the trial's box lies in it again.</summary>
    public void ResetMail() =>
        CurrentMailBoxResponse = new()
        {
            _msg = _MailBoxParameter.GetMailBoxResponse.Msg,
            _banner = _MailBoxParameter.GetMailBoxResponse.Banner,
        };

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
            Collect.Send(new() { ["id"] = id }, reply => Tell(
                    id,
                    new()
                    {
                        chipTotal = reply.Number("chipTotal"),
                        ticketTotal = (float)reply.Number("ticketTotal"),
                        chip = Math.Floor(reply.Number("chip")),
                        ticket = (float)reply.Number("ticket"),
                    }
                ));
        }
        else if (Array.Find(CurrentMailBoxResponse._msg ?? [], message => message.id == id) is { } message)
        {
            Tell(
                id,
                new()
                {
                    chipTotal = PlayerProxy.Instance.Chip + message.chip,
                    ticketTotal = PlayerProxy.Instance.Dimond + message.ticket,
                    chip = message.chip,
                    ticket = message.ticket,
                }
            );
        }
    }

    public void RemoveMail(string id) =>
        CurrentMailBoxResponse._msg = CurrentMailBoxResponse._msg?.Where(message => message.id != id).ToArray();

    /// <summary>All kinds lie in one column: there is nothing to choose.</summary>
    public void ChoosePennyClassType(int type) { }

    /// <summary>Opens a page inside the game, with a button that leads on to an address or to a place in the game.</summary>
    public static void ShowWebView(string url, string gourl, string gopath) => PageReader.Instance.Web.OpenWebViewPanel(url, gourl, gopath);

    void Tell(string id, MailBoxCollectResultResponse got)
    {
        _OnCollectResponse.Raise(
            new()
            {
                id = new() { id = id },
                resultData = got,
            }
        );
        if (got.chipTotal > 0 || IsTrial)
            _OnChip.Raise(_BoxChipStartPos ?? Owner, got.chipTotal);
        if (got.ticketTotal > 0 || IsTrial)
            _OnTicket.Raise(_BoxTicketStartPos ?? Owner, got.ticketTotal);
    }
}
