/*
 * Sets up the socket line of a table and routes what comes in over it. Build puts the manager and
 * the proxy on one scene object, ties connection and expiry to their handlers and sends placed
 * bets out. LeadOut adds the answers about leaving and holding a seat by means of On. On reaches
 * the manager through the door's owner, so both have to stay on the same object.
 */
using socket.io;

namespace BetGameModule;

/// <summary>The line of a table that has its own. The game says who hears of what comes in.</summary>
public static class TableDoor
{
    internal static BetGameSocketIOProxy Build(SceneObject scene, Managers managers, BetGameSelfBetController bets)
    {
        var item = scene.Child("Line");
        item.Child("Sockets").Add(new SocketManager());
        var errors = scene.Find<NormalErrorManager>(hiddenToo: true) ?? item.Add(new NormalErrorManager());
        // Both limits are functions, so the number is read from bets when it is asked for, not
        // fixed while the scene is built.
        errors.Limits["004.003"] = () => bets.TotalMaxValue;
        errors.Limits["004.004"] = () => bets.BetCompareProperty;
        var line = item.Add(new BetGameSocketIOManager { _normalErrorManager = errors });
        var door = item.Add(new BetGameSocketIOProxy());
        line._OnGotoExitRoom.To(RpcRequester.ShowErrorAndGoToExitRoom);
        line._OnConnectDelay.To(managers.Caller, static c => c.OnOpenLobby());
        line._OnMethod.To(static method => GameIdleProxy.Instance?.UpdateIdelTime(method));
        line._OnZelkTokenExpire.To(managers.Caller, static c => c.OnOpenLobby());
        line._OnSocketConnectResult.To(door, static (d, _) => d.SendDataTableEntry());
        bets._BetChipListEvent.To(door, static (d, chips) => d.SendDataBet(chips));
        return door;
    }

    /// <summary>The seat is kept and given up by the line, too.</summary>
    internal static void LeadOut(BetGameSocketIOProxy door, MachineExit exit, MachineHoldUI_01_2 hold)
    {
        exit.OnSay.To(door, static (d, name, body) => d.SendData(name, body));
        hold.OnSay.To(door, static (d, name, body) => d.SendData(name, body));
        door.On("table_exit", exit.RequestBack, exit.SocketError);
        door.On("hold", hold.HoldSocketBetMachine, hold.MachineSocketError);
        door.On("exchange_hold", hold.ExchangeSocketBetMachine, hold.MachineSocketError);
    }

    /// <summary>
    /// For callers that need no details of a refusal: the error's data is dropped before the plain
    /// callback runs.
    /// </summary>
    public static void On(this BetGameSocketIOProxy door, string name, Action<Dictionary<string, object?>> take, Action refused) =>
        door.On(name, take, _ => refused());

    /// <summary>Hears an event of the line. An answer without data counts as an empty one.</summary>
    public static void On(
        this BetGameSocketIOProxy door,
        string name,
        Action<Dictionary<string, object?>> take,
        Action<Dictionary<string, object?>>? refused = null
    )
    {
        var row = new SocketIOReceiveData { _event = name };
        row._OnDicReceiveData.To(take);
        row._OnReceiveEmptyData.To(take);
        if (refused is not null)
            row._OnReceiveError.To(refused);
        // The row joins the list only when its handlers are tied. Without refused, its error event
        // gets no listener here.
        door.Owner.Get<BetGameSocketIOManager>()!._OnSocketIOReceiveData.Add(row);
    }
}
