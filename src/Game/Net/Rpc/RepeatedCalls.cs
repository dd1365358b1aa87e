/// <summary>
/// Which calls may go out again when nobody knows what has become of them. A server says with its replies whether it carries out a
/// repeated call once; at any other the same bet might be placed twice.
/// </summary>
public sealed class RepeatedCalls
{
    const string Header = "repeatedCalls",
        Once = "once";

    /// <summary>They are posted, but what they ask for may be done any number of times.</summary>
    static readonly HashSet<string> Harmless =
    [
        "/api/activity/competition/rank",
        "/api/activity/getActivityData",
        "/api/activity/getActivityList",
        "/api/activity/vipReward/detail",
        "/api/auth/login",
        "/api/bag/composite/makePreview",
        "/api/betTable/detail",
        "/api/betTable/entry",
        "/api/box/view",
        "/api/device/pushToken",
        "/api/device/reg",
        "/api/entity/list",
        "/api/fishTable/entry",
        "/api/game/bet/entry",
        "/api/game/bet/getTableHistory",
        "/api/game/bet/getTableInfo",
        "/api/game/entry",
        "/api/game/jpList",
        "/api/game/slot/entry",
        "/api/heartbeat/do",
        "/api/island/list",
        "/api/littleMarry/entry",
        "/api/lobby/login",
        "/api/me/light",
        "/api/monopoly/changeMapList",
        "/api/monopoly/friendList",
        "/api/monopoly/leaderBoard",
        "/api/monopoly/mapDetail",
        "/api/monopoly/playerLog",
        "/api/monopoly/seatDetail",
        "/api/pack/check",
        "/api/petSystem/bag",
        "/api/petSystem/culture/detail",
        "/api/petSystem/culture/diskList",
        "/api/petSystem/culture/eggList",
        "/api/petSystem/culture/finishHatchPreview",
        "/api/petSystem/culture/soonHatchPreview",
        "/api/room/check",
        "/api/scrabble/detail",
        "/api/slotMac/entry",
        "/api/slotMac/exit",
        "/api/table/detail",
        "/api/table/entry",
        "/api/table/exit",
        "/api/table/list",
        "/api/useRegulations/agree",
        "box.getList",
        "game.board",
        "heartTime.getList",
        "leaderBoard.chip",
        "leaderBoard.jp",
        "lobby.getAnnouncement",
        "lobby.getJpList",
        "profile.getLuckyTimeRecord",
        "quests.getList",
        "setting.getLanguageList",
    ];

    readonly HashSet<string> _careful = [];

    /// <summary>Something was done for the player, and not every server says what that has cost or brought. Signing out is free.</summary>
    public static bool MayMoveMoney(RpcCall call) =>
        call is { RequestType: "POST", IsQuiet: false }
        && !Harmless.Contains(call.Method)
        && !call.Method.StartsWith("/api/auth/", StringComparison.Ordinal);

    /// <summary>The server at that address has said so.</summary>
    public bool AreSafeAt(string address) => _careful.Contains(PlaceOf(address));

    /// <param name="failed">What has brought no answer that could be read.</param>
    public bool MayGoOutAgain(HttpTransfer failed, string method) =>
        IsUndone(failed) || failed.Request.Method == "GET" || Harmless.Contains(method) || AreSafeAt(failed.Request.Url);

    /// <summary>Nobody has heard it, or it was turned away at the door.</summary>
    static bool IsUndone(HttpTransfer failed) => failed.IsUnheard || failed.Status is not (0 or 200 or 500 or 502 or 504);

    /// <summary>Another server may have taken its place.</summary>
    public void Hear(HttpTransfer reply)
    {
        var place = PlaceOf(reply.Request.Url);
        if (reply.ReplyHeaders.GetValueOrDefault(Header) == Once)
            _careful.Add(place);
        else
            _careful.Remove(place);
    }

    static string PlaceOf(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var whole) ? whole.GetLeftPart(UriPartial.Authority) : "";
}
