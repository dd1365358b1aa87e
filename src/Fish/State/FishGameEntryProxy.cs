/// <summary>Brings the player to his seat, again after every loss of the line, and off it.</summary>
public sealed class FishGameEntryProxy : Component, IFrame
{
    public enum LoginState
    {
        StateStart,
        StateWait,
        StateGetSeat,
        StateReady,
    }

    public readonly SceneEvent _OnGameLogin = new(),
        _OnGameStart = new(),
        _OnFishGameReloadScene = new();

    /// <summary>The player sits: there is something to see.</summary>
    public readonly SceneEvent _OnBarrierUpdate = new();

    /// <summary>The player is asked whether he wants to go.</summary>
    public readonly SceneEvent _OnLeaving = new();

    /// <summary>After a short absence, with its seconds.</summary>
    public readonly FloatEvent _OnRefreshFishGroupDirector = new();

    public readonly IntEvent _OnFishChangeSeatByJoin = new(),
        _OnFishChangeSeatByHold = new();
    public readonly StringEvent _OnSeatEntryError = new();

    /// <summary>Who was away for so long finds the whole scene anew.</summary>
    public float _needReloadTime = 10;

    /// <summary>Seconds for which nothing at all may happen to what is on its way; the longest draw takes less.</summary>
    public float _needAskTime = 50;

    /// <summary>While one of them is open, coming back to the window changes nothing.</summary>
    public List<SceneObject> _NoReconnectPanelCheckList = [];

    public ShortCuter? _shortCuter;

    readonly RoutineSlot _ConnectCoroutine,
        _reconnect,
        _exit;
    double _checkFocusFalseTime,
        _checkProcessRunTime,
        _waitsSince;

    (int Bullets, int Weapons, double Wins) _waiting;

    public FishGameEntryProxy() =>
        (_ConnectCoroutine, _reconnect, _exit) = (new RoutineSlot(this), new RoutineSlot(this), new RoutineSlot(this));

    public LoginState State { get; private set; }

    public bool IsConnect { get; set; }

    public bool IsLogin { get; set; }

    public bool IsGetSeat { get; set; }

    /// <summary>As the server counts seats.</summary>
    public int InputSeatNumber { get; set; } = -1;

    public string GameID => FishMachineProxy.Instance.GameID;

    /// <summary>What is known of the player at the fish machines, in every scene.</summary>
    public FishMachinePlayerData _playerData => World.Of<FishMachinePlayerData>();

    public string TableId
    {
        get => _playerData.TableID;
        set => _playerData.TableID = value;
    }

    public int Room
    {
        get => _playerData.Room;
        set => _playerData.Room = value;
    }

    public string Nickname
    {
        get => _playerData.NickName;
        set => _playerData.NickName = value;
    }

    /// <summary>A test server has given nobody a seat: whoever comes says himself where he wants to sit.</summary>
    bool MustLogin =>
        Line.SocketGameBuildVersion != BuildVersion.BuildZelkServerVersion
        && ((TableId.Length == 0 && Nickname.Length == 0) || InputSeatNumber == -1);

    static PlayerProxy.PlayerMachineInfo Seat => PlayerProxy.Instance._PlayerMachineInfo;

    static SocketIOManager Line => SocketIOManager.Instance;

    static string Token => $"Bearer {Line.ZelkToken}";

    /// <summary>Prepares the way to the seat that the player was given.</summary>
    public void ZelkGameInit()
    {
        if (Seat.GameId.Length > 0)
            FishMachineProxy.Instance.GameID = Seat.GameId;
        InputSeatNumber = Math.Max(1, Seat.SeatNumber);
    }

    /// <summary>Each connection, the first as any later one, ends at the player's seat.</summary>
    public void StartConnect()
    {
        IsConnect = true;
        if (!IsLogin && Line.SocketGameBuildVersion == BuildVersion.BuildZelkServerVersion)
            ZelkGameInit();
        if (!IsLogin && MustLogin)
        {
            // Who has been asked is not asked again by the next connection.
            if (!_ConnectCoroutine.IsRunning)
                _OnGameLogin.Raise();
            _ConnectCoroutine.Replace(EnterAfterLogin());
            return;
        }

        if (!IsLogin)
            _OnGameStart.Raise();
        IsLogin = true;
        _ConnectCoroutine.Replace(Enter(InputSeatNumber));
    }

    /// <summary>The way in goes on by itself when <see cref="IsLogin"/> is set.</summary>
    public void ReadyLogin() { }

    public void ReConnect() => _reconnect.Replace(EnterAgain());

    /// <summary>Any free cannon of this machine, without a way through the hall: for developers.</summary>
    public void EntryGetSeat()
    {
        var body = Place();
        (body["seatNumber"], body["nickname"]) = (InputSeatNumber, _playerData.NickName);
        if (Line.SocketGameBuildVersion == BuildVersion.BuildZelkServerVersion)
            body["playerId"] = _playerData.NickName;
        IsGetSeat = true;
        Line.SendData("get_seat", body);
    }

    public void GetSeatResult(Dictionary<string, object?> reply)
    {
        State = LoginState.StateGetSeat;
        // This answer counts seats from 2.
        InputSeatNumber = Seat.SeatNumber = reply.Int("seatNumber") - 1;
        LoginInit(InputSeatNumber);
    }

    public void LoginInit() => LoginInit(InputSeatNumber);

    public void LoginInit(int seat)
    {
        State = LoginState.StateWait;
        var body = Place();
        (body["room"], body["nickname"], body["seatNumber"]) = (_playerData.Room, _playerData.NickName, seat);
        (body["playerId"], body["zelkToken"]) = (_playerData.NickName, Token);
        Line.SendData("seat_entry", body);
    }

    /// <summary>Whoever leaves while the line is down does so once it is back.</summary>
    public void Exit() => _exit.Replace(Leave());

    public void StateReady() => State = LoginState.StateReady;

    public void EntrySuccess() => _OnBarrierUpdate.Raise();

    public void ReceivedSeatEntryError(Dictionary<string, object?> reply)
    {
        if (reply.Text("message") is { Length: > 0 } message)
            _OnSeatEntryError.Raise(message);
    }

    public void ReEntryGame() => ReEntrtGameWithAccount();

    public void ReEntrtGameWithAccount()
    {
        Line.ConnectInterrupt();
        FishMachineProxy.Instance.ClearAllData();
    }

    public void FishGameReload()
    {
        ReEntryGame();
        FishGameReloadScene();
    }

    public void FishGameReloadScene()
    {
        _shortCuter?.GoTo(World.Scenes.ActiveName.ToLowerInvariant());
        _OnFishGameReloadScene.Raise();
    }

    public void OnFishChangeSeatByHold(int seat, string uid)
    {
        if (uid == PlayerProxy.Instance.Id)
            OnFishChangeSeatByJoin(seat);
        else
            _OnFishChangeSeatByHold.Raise(seat);
    }

    public void OnFishChangeSeatByJoin(int seat) => _OnFishChangeSeatByJoin.Raise(seat);

    /// <summary>Away from the window the game may stand still; the sea goes on without it.</summary>
    public void EachFrame()
    {
        AskForWhatIsLost();
        var (gap, since) = (Clock.Real - _checkFocusFalseTime, _checkProcessRunTime);
        (_checkFocusFalseTime, _checkProcessRunTime) = (Clock.Real, Clock.Now);
        if (since == 0 || gap < 1 || !IsLogin || _NoReconnectPanelCheckList.Exists(static panel => panel.ActiveInTree))
            return;
        // However long a frame took, the game's own time has gone on by it; but nobody wants to see all that at once.
        if (gap >= _needReloadTime)
            FishGameReload();
        else if (Clock.Now - since < 1)
            _OnRefreshFishGroupDirector.Raise((float)gap);
    }

    /// <summary>
    /// Who waits for a shot, a weapon or a win can neither leave nor change his coins. Whatever keeps it from ever arriving, the
    /// server says at the seat what there is.
    /// </summary>
    void AskForWhatIsLost()
    {
        var machine = FishMachineProxy.Instance;
        (int, int, double) waiting = machine is { OwnerPlayInfo: { } own, _groupControl: { } seats }
            ? (own.bulletCount, seats.GetWaitSpecIconCount(own.FortOwnerId), own.keepScore)
            : default;
        if (waiting != _waiting || waiting == default)
            (_waiting, _waitsSince) = (waiting, Clock.Real);
        if (Clock.Real - _waitsSince < _needAskTime)
            return;
        _waitsSince = Clock.Real;
        LoginInit();
    }

    IEnumerator<Wait> EnterAfterLogin()
    {
        yield return Wait.Until(() => IsLogin);
        _OnGameStart.Raise();
        if (!IsGetSeat)
            LoginInit();
        IsGetSeat = false;
        yield return Wait.Until(() => State == LoginState.StateReady);
    }

    IEnumerator<Wait> Enter(int seat)
    {
        LoginInit(seat);
        yield return Wait.Until(() => State == LoginState.StateReady);
    }

    IEnumerator<Wait> EnterAgain()
    {
        _OnGameStart.Raise();
        IsLogin = true;
        yield return Wait.Until(static () => Line.IsSocketIOReady);
        // The server knows where he sat.
        LoginInit(0);
        yield return Wait.Until(() => State == LoginState.StateReady);
        yield return Wait.Frame;
    }

    IEnumerator<Wait> Leave()
    {
        yield return Wait.Until(static () => Line.IsSocketIOReady);
        Line.SendData(
            "seat_exit",
            new Dictionary<string, object?>
            {
                ["tableId"] = Number(_playerData.TableID),
                ["seatNumber"] = FishMachineProxy.Instance.OwnerFortIndex + 1,
                ["zelkToken"] = Token,
            }
        );
    }

    Dictionary<string, object?> Place() => new() { ["gameId"] = Number(GameID), ["tableId"] = Number(_playerData.TableID) };

    static int Number(string text) => int.TryParse(text, out var number) ? number : 0;
}

/// <summary>Who enters, and where. What the player's records say counts; writing changes nothing.</summary>
public sealed class FishMachinePlayerData
{
    /// <summary>Of all developers alike.</summary>
    public string DeviceId = "fish-developer";

    public string TableID
    {
        get => Seat.TableId;
        set { }
    }

    public int Room
    {
        get => Seat.Room;
        set { }
    }

    public string NickName
    {
        get => PlayerProxy.Instance.Name;
        set { }
    }

    static PlayerProxy.PlayerMachineInfo Seat => PlayerProxy.Instance._PlayerMachineInfo;
}
