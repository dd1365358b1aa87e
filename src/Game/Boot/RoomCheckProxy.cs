/*
 * Asks the server about a room and turns the answer into an event or an alert. RoomCheck and
 * RoomCheckToSlotGame both end in CallRoomCheckApi, which takes the room number out of the info
 * string and sends it. A yes can raise one of two success events, and a no goes through Refusal,
 * which picks the words for the error code. Listeners must be attached before the call, as the
 * outcome is not kept.
 */
using System.Globalization;

/// <summary>Asks the server whether the player may enter a room, and says why not.</summary>
public sealed class RoomCheckProxy : MonoSingleton<RoomCheckProxy>
{
    static readonly Dictionary<string, string> Refusals = new()
    {
        ["027.004"] = "a026", ["027.005"] = "a110", ["027.006"] = "a111", ["027.007"] = "a112", ["027.008"] = "a1121", ["027.009"] = "a1122",
    };

    public required RpcRequester _RpcRequester { get; init; }

    public HallTypeBetParameter _hallTypeBetParameter = new();
    public VIPLevelParameter _VIPLevelParameter = GameTables.VipLevels;
    public readonly StringEvent _OnSuccessEvent = new();
    public readonly SceneEvent _OnOtherSuccessEvent = new();

    /// <summary>The call has ended, whatever came of it.</summary>
    public readonly SceneEvent _OnApiSuccessEvent = new();

    public void RoomCheck(string gameID, int hallType, string gameType, bool useOtherSuccess = false) =>
        CallRoomCheckApi($"{gameID}_{hallType}", gameType, useOtherSuccess);

    public void RoomCheckToSlotGame(string info) => CallRoomCheckApi(info, "0", false);

    public void CallRoomCheckApi(string info, string gameType, bool useOtherSuccess)
    {
        // Takes the part after the first underscore: "2001_3" gives room 3, while "2001" or
        // "2001_x" gives room 0.
        var room = info.Split('_') is [_, var second, ..] && int.TryParse(second, out var number) ? number : 0;
        _RpcRequester.Request("/api/room/check", new() { ["room"] = room },
            _ =>
            {
                // For other game types a yes raises neither success event, so their callers have
                // only _OnApiSuccessEvent to go by.
                if (gameType != "0") return;
                if (useOtherSuccess) _OnOtherSuccessEvent.Raise();
                else _OnSuccessEvent.Raise(info);
            },
            error => WindowManager.Instance.Alert(Refusal(error, room)),
            finished: () => _OnApiSuccessEvent.Raise());
    }

    string Refusal(ErrorInfo error, int room)
    {
        // Looked up before the code is known, since two arms below need the VIP name.
        var hall = _hallTypeBetParameter.GetHallTypeBet(room);
        var vip = Text(_VIPLevelParameter.GetVipLevel(hall.MinVipLvLimit).LevelName ?? "");
        // Arms are tried from the top. For 027.003, a room at or past the end of VipMinLv falls to
        // the plain text, and so does a hall without that array, whose length counts as 0. A code
        // that Refusals doesn't hold either shows the server's own message.
        return error.Code switch
        {
            "027.001" => Format("a023", JsonValueCheck.GetString(error.errorData, "lvThreshold")),
            "027.002" => Format("a024", vip),
            "027.003" when room < (hall.VipMinLv?.Length ?? 0) => Format("a025", vip, hall.VipMinLv![room].MinLevelLimit),
            "027.003" => Text("a025"),
            "027.011" => JsonValueCheck.GetString(error.errorData, "msg"),
            _ => Refusals.TryGetValue(error.Code, out var key) ? Text(key) : error.Message,
        };
    }

    static string Text(string key) => SystemProxy.Instance.GetMultiLanguageData(key);

    static string Format(string key, params object[] values) => string.Format(CultureInfo.CurrentCulture, Text(key), values);
}
