public class HeartTimeMainEvent : SceneEvent<HeartTimeMain>;

public class HeartTimeListEvent : SceneEvent<HeartTimeList>;

/// <summary>Knows where it is heart time, and whether it is where the player sits.</summary>
public sealed class HeartTimeProxy : MonoSingleton<HeartTimeProxy>, IHeartTime
{
    const string Path = "heartTime.getList";

    public delegate void RunEvent(HeartTimeMain main);

    public required RpcRequester _RpcRequester { get; init; }

    public readonly BoolEvent _OnHeartTimeUIEvent = new(),
        _OnHeartTimeNotUIEvent = new();

    /// <summary>After a notice of the server, and after the player has asked.</summary>
    public readonly HeartTimeMainEvent _OnRecvEvent = new(),
        _OnClickEvent = new(),
        _OnRecvInGameEvent = new(),
        _OnClickInGameEvent = new();

    /// <summary>For a clock of its own. Those that are there read the list.</summary>
    public readonly IntEvent _OnRemainTimeEvent = new();

    WantedList List => field ??= new(_RpcRequester, Path, Take);

    readonly RoutineSlot _here;

    public HeartTimeProxy() => _here = new RoutineSlot(this);

    public HeartTimeMain HeartTimeMain { get; private set; } = new();

    /// <summary>Where the player sits, as the count-down there tells.</summary>
    public bool IsInHeartTime { get; set; }

    /// <summary>The entry of the machine at which the player sits.</summary>
    public HeartTimeList? Here => HeartTimeMain.heartTimeList.Find(static time => IsHere(time));

    /// <summary>It comes and goes also while nobody sits before the screen.</summary>
    protected override void Started() => GameIdleProxy.Ignore(Path);

    /// <summary>No clock of it hangs beside machines without reels. Their plays say all the same whether it is heart time there.</summary>
    public static void AtMachineWithoutReels(ScenePlaces places)
    {
        if (PlayerProxy.Instance.GetGameType != (int)GameTypeSwitch.GameType.SlotGame)
            return;
        var proxy = places.Scene.Child("Heart time").Add(new HeartTimeProxy { _RpcRequester = places.Managers.Requester });
        proxy._OnRecvInGameEvent.To(proxy, static (p, _) => p._here.Replace(p.StayHere()));
        places.Managers.Starter.OnStart.To(proxy, static p => p.RecvInitializeInGame());
        places.Managers.Notices.OnHeartTimeDataEvent.To(proxy, static (p, _) => p.RecvInitializeInGame());
        places.OnLine?.To(proxy, static p => p.RecvInitializeInGame());
    }

    public void RecvInitialize() => rpcGetHeartTimeList(Recv);

    public void ClickInitialize() => List.Want(() => Click(HeartTimeMain));

    public void RecvInitializeInGame() => rpcGetHeartTimeList(RecvInGame);

    public void ClickInitializeInGame() => List.Want(() => ClickInGame(HeartTimeMain));

    public void rpcGetHeartTimeList(RunEvent runEvent) => List.Look(() => runEvent(HeartTimeMain));

    bool Take(Dictionary<string, object?> reply)
    {
        HeartTimeMain = new()
        {
            heartTimeList =
            [
                .. reply
                    .Maps("data")
                    .Select(static time => new HeartTimeList
                    {
                        gameId = time.Text("gameId"),
                        room = time.Int("room"),
                        remaining = time.Int("remaining"),
                        totalSecond = time.Int("totalSecond"),
                        maxDiamond = time.Int("maxDiamond"),
                    }),
            ],
        };
        CheckHeartBtnShow(HeartTimeMain);
        return true;
    }

    public void Recv(HeartTimeMain main) => _OnRecvEvent.Raise(main);

    public void Click(HeartTimeMain main) => _OnClickEvent.Raise(main);

    public void RecvInGame(HeartTimeMain main) => _OnRecvInGameEvent.Raise(main);

    public void ClickInGame(HeartTimeMain main) => _OnClickInGameEvent.Raise(main);

    public void CheckHeartBtnShow(HeartTimeMain htMain) => HeartTimeEffectShow(htMain.heartTimeList.Count > 0);

    public void HeartTimeEffectShow(bool show) => (show ? _OnHeartTimeUIEvent : _OnHeartTimeNotUIEvent).Raise(show);

    /// <summary>Its time is up.</summary>
    public void HeartTimeStop(HeartTimeList htData)
    {
        HeartTimeMain.heartTimeList.Remove(htData);
        CheckHeartBtnShow(HeartTimeMain);
    }

    public void StopWhatIsOver()
    {
        foreach (var over in HeartTimeMain.heartTimeList.FindAll(static time => time.remaining == 0))
            HeartTimeStop(over);
    }

    public int GetMaxWaitTime() => HeartTimeMain.heartTimeList.Select(static time => time.remaining).DefaultIfEmpty().Max();

    public bool IsHeartTime(string gameId, int room) => IsInHeartTime;

    /// <summary>They may have been the last ones here.</summary>
    public void DiamondsWon() => RecvInitializeInGame();

    IEnumerator<Wait> StayHere()
    {
        IsInHeartTime = Here is not null;
        yield return Wait.Seconds(Here?.remaining ?? 0);
        IsInHeartTime = false;
    }

    /// <summary>Whoever has left a machine is still known to have sat there.</summary>
    static bool IsHere(HeartTimeList time) =>
        SceneCheck.CheckInGameType(-1)
        && time.gameId == PlayerProxy.Instance._PlayerMachineInfo.GameId
        && time.room == PlayerProxy.Instance.BetLevel;
}
