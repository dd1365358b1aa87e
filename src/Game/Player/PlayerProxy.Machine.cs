/// <summary>Where the player plays, which seats are kept, and what was played.</summary>
public sealed partial class PlayerProxy
{
    const int TableGame = 1;

    /// <summary>In place of a room, for the plays at a table.</summary>
    public const int TableRoom = -2;

    /// <summary>The room the player is in; bets and limits go by it.</summary>
    public int BetLevel
    {
        get => _PlayerMachineInfo.Room;
        set => Change(ref _PlayerMachineInfo.Room, value, _OnBetLevel);
    }

    /// <summary>The chosen bet within the room; each room remembers its own.</summary>
    public int ChildBetLevel
    {
        get => At(_Setting.ChildBetLevel, BetLevel);
        set
        {
            if (InRoom)
                Change(ref _Setting.ChildBetLevel[BetLevel], value, _OnChildBetLevel);
        }
    }

    /// <summary>The bet that the player chose last. It outlives a crash: nobody wants to be surprised by his next spin's price.</summary>
    public int MemoryChildBetLevel
    {
        get => At(_Setting.MemoryChildBetLevel, BetLevel);
        set
        {
            if (!InRoom || _Setting.MemoryChildBetLevel[BetLevel] == value)
                return;
            _Setting.MemoryChildBetLevel[BetLevel] = value;
            PlayerPrefsUtility.SaveData(_Setting);
        }
    }

    public int GetGameType
    {
        get => _PlayerMachineInfo.GameType;
        set => _PlayerMachineInfo.GameType = value;
    }

    public GameJpClassType GetGameJpClassType
    {
        get => _PlayerMachineInfo.GameJpClassType;
        set => _PlayerMachineInfo.GameJpClassType = value;
    }

    public GameConnectType GetGameConnectType
    {
        get => _PlayerMachineInfo.GameConnectType;
        set => _PlayerMachineInfo.GameConnectType = value;
    }

    public string GameEndPoint
    {
        get => _GameSpinEntryData.gameEndPoint;
        set => _GameSpinEntryData.gameEndPoint = value;
    }

    public string Type
    {
        get => _GameSpinEntryData.type;
        set => _GameSpinEntryData.type = value;
    }

    public bool ShowFreeSpinBook
    {
        get => _GameSpinEntryData.showFreeSpinBook;
        set => _GameSpinEntryData.showFreeSpinBook = value;
    }

    public string ShowStatus
    {
        get => _GameSpinEntryData.status;
        set => _GameSpinEntryData.status = value;
    }

    /// <summary>The voucher that pays.</summary>
    public FreeSpinKeepInfo _FreeSpinKeepInfo
    {
        get => _freeSpinKeepInfo;
        set => _freeSpinKeepInfo = value;
    }

    public GameRecordDate[] GameRecordDates
    {
        get => _gameRecordDates;
        set => _gameRecordDates = value;
    }

    public FishGameRecordData[] FishGameRecordDatas
    {
        get => _fishGameRecordDatas;
        set => _fishGameRecordDatas = value;
    }

    bool InRoom => BetLevel is >= 0 and < Setting.Rooms;

    public PlayerMachineInfo GetPlayerMachineInfo() => _PlayerMachineInfo;

    public List<HoldMachineInfo> GetHoldMachineInfoArray() => _HoldMachineInfos;

    public HoldMachineInfo GetHoldMachineInfoByType(int gameType) =>
        _HoldMachineInfos.Find(h => h.GameType == gameType) ?? new HoldMachineInfo();

    public HoldMachineInfo GetHoldMachineInfoByCurrentType() => GetHoldMachineInfoByType(GetGameType);

    public bool CheckUseFreeSpinInPref() => _freeSpinKeepInfo.isFreeSpin;

    /// <summary>Remembers the voucher that pays.</summary>
    public void SetPlayerFreeSpinData(FreeSpinPlayInfo data)
    {
        var kept = _freeSpinKeepInfo;
        (kept.gameId, kept.room, kept.bet, kept.remain, kept.total) = (data.gameType, data.roomType, data.bet, data.remaining, data.total);
    }

    /// <summary>Takes over the seat that the server names; none means that the player stands.</summary>
    public void SetPlayerSlotData(Dictionary<string, object?>? seat)
    {
        if (seat is null)
            PlayerMachineInfoDispose();
        else
        {
            var info = _PlayerMachineInfo;
            seat.Take("seatNumber", ref info.SeatNumber);
            seat.Take("number", ref info.Number);
            seat.Take("tableNumber", ref info.Number);
            seat.Take("tableId", ref info.TableId);
            seat.Take("room", ref info.Room);
            info.GameId = seat.Text("gameId");
        }

        PlayerPrefsUtility.SaveData(_PlayerMachineInfo);
    }

    /// <summary>In a lobby nobody plays a game.</summary>
    public void PlayerMachineInfoDispose()
    {
        var scene = World.Scenes.ActiveName;
        if (!scene.Contains("Lobby") && !scene.Contains("LuckyWheel"))
            return;
        var info = _PlayerMachineInfo;
        // Whoever was cut off or sent away has not given his seat up: what was said of it says nothing of the next.
        (info.GameId, info.canBeHold) = ("", "");
        info.LeaveIsland();
    }

    /// <summary>Takes over the seat that is kept for the player in games of that type.</summary>
    public void SetPlayerHoldData(Dictionary<string, object?>? hold, int gameType)
    {
        if (hold is null)
            return;
        var info = new HoldMachineInfo
        {
            GameType = gameType,
            GameId = hold.Text("gameId"),
            Expire = hold.Int("expire"),
        };
        hold.Take("room", ref info.Room);
        hold.Take("seatNumber", ref info.Number);
        hold.Take("number", ref info.Number);
        hold.Take("tableId", ref info.TableId);
        hold.Take("tableRatio", ref info.TableRatio);
        _HoldMachineInfos = [.. _HoldMachineInfos.Where(h => h.GameType != gameType && h.GameId.Length > 0), info];
        SaveHolds();
    }

    public void ClearHoldMachine(int gameType)
    {
        _HoldMachineInfos = [.. _HoldMachineInfos.Where(h => h.GameType != gameType)];
        SaveHolds();
    }

    public bool IsWrittenDown(string spinId) => Array.Exists(_gameRecordDates, record => record.SpinId == spinId);

    /// <summary>Writes a play down, the newest first; the same play only once.</summary>
    public void AddGameSpinRecord(
        string spinId,
        string gameType,
        string bet,
        string win,
        string maiBet,
        string maiWin,
        long timeStamp,
        bool saveImediately
    )
    {
        if (spinId.Length == 0 ? gameType != "Gamble" : IsWrittenDown(spinId))
            return;
        var info = _PlayerMachineInfo;
        var isTable = GameTables.Games.Find(info.GameId)?.GameType == TableGame;
        var room = isTable ? TableRoom : info.Room;
        var record = new GameRecordDate
        {
            SpinId = spinId,
            GameId = info.GameId,
            GameType = gameType,
            RoomType = room,
            IslandMachineId = info.islandMachineId,
            RoomNumber = info.Number,
            RoomInfo = $"{room}{info.Number}",
            Bet = bet,
            Win = win,
            MaiBet = maiBet,
            MaiWin = maiWin,
            Time = timeStamp == 0 ? UTC.GetUtcTimeStamp() : timeStamp,
        };
        _gameRecordDates = [record, .. _gameRecordDates.Take(_recordDateLimitCount - 1)];
        if (saveImediately)
            History.Write(_gameRecordDates);
    }
}
