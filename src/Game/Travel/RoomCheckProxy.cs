/// <summary>Asks the server whether the player may enter a room, and says why not.</summary>
public sealed class RoomCheckProxy : MonoSingleton<RoomCheckProxy>
{
    public required RpcRequester _RpcRequester { get; init; }

    public readonly StringEvent _OnSuccessEvent = new();
    public readonly SceneEvent _OnOtherSuccessEvent = new();

    /// <summary>The call has ended, whatever came of it.</summary>
    public readonly SceneEvent _OnApiSuccessEvent = new();

    public void RoomCheck(string gameID, int hallType, string gameType, bool useOtherSuccess = false) =>
        CallRoomCheckApi($"{gameID}_{hallType}", gameType, useOtherSuccess);

    public void RoomCheckToSlotGame(string info) => CallRoomCheckApi(info, "0", false);

    public void CallRoomCheckApi(string info, string gameType, bool useOtherSuccess)
    {
        var room = info.Split('_') is [_, var second, ..] && int.TryParse(second, out var number) ? number : 0;
        var isOver = false;
        _RpcRequester.Request(
            "/api/room/check",
            new() { ["room"] = room },
            _ =>
            {
                if (gameType != "0")
                    return;
                if (useOtherSuccess)
                    _OnOtherSuccessEvent.Raise();
                else
                    _OnSuccessEvent.Raise(info);
            },
            error =>
            {
                // What waits for the answer closes before the player reads it.
                End();
                WindowManager.Instance.Alert(HallRefusals.Of(error, room) is { Length: > 0 } text ? text : error.Message);
            },
            finished: End
        );

        void End()
        {
            if (!isOver)
                _OnApiSuccessEvent.Raise();
            isOver = true;
        }
    }
}
