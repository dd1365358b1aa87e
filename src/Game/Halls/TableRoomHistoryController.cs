/// <summary>One table of the hall, looked at from near: who sits there, and what was drawn.</summary>
public sealed class TableRoomHistoryController : Component
{
    /// <summary>How one game shows what was drawn.</summary>
    public sealed class TableRoomEvent
    {
        /// <summary>
        /// Game finds the entry by comparing this with the id of the game the player is at.
        /// </summary>
        public string GameID = "";
        /// <summary>
        /// Switched on by Open and off by Close; may be missing.
        /// </summary>
        public SceneObject? HistoryObject;
        public readonly SceneEvent _OnOpen = new(),
            _OnClose = new();
        /// <summary>
        /// Carries "gameInfo" from tables with an id and "history" from those with a number.
        /// </summary>
        public readonly DictionaryEvent _SendHistory = new();
    }

    /// <summary>
    /// From error code to the key of the text; looked up before the other cases in Refuse.
    /// </summary>
    static readonly Dictionary<string, string> Refused = new()
    {
        ["034.004"] = "a036",
        ["034.012"] = "a178",
        ["034.013"] = "a178",
    };

    const int MostSeats = 6;

    /// <summary>
    /// Player ids by seat, null where nobody is known to sit. CanEnterGame looks here for the
    /// player himself.
    /// </summary>
    readonly string[] uid = new string[MostSeats];
    /// <summary>
    /// _asked numbers the requests, and Close counts it up too. If request 1 is out and the window
    /// closes, it becomes 2 and the answer to 1 is dropped.
    /// </summary>
    int playerCounts,
        playerLimit,
        _asked;

    /// <summary>Knows whether the game has tables or rooms.</summary>
    public TableRoomParameter TableRoomParameter = GameTables.TableRooms;

    public required RpcRequester _rpcRequester { get; init; }

    /// <summary>One for each seat, in order.</summary>
    public required TableRoomPlayerInfo[] Seats { get; init; }

    /// <summary>To the table before and after.</summary>
    public required Button[] ChangeButton { get; init; }

    /// <summary>Says whether there is a free seat.</summary>
    public required Image LimitTipsImage { get; init; }

    /// <summary>There is one; all are taken.</summary>
    public required Sprite[] LimitTipsSprite { get; init; }

    public List<TableRoomEvent> _TableRoomEvent { get; } = [];

    /// <summary>By seat: with what the table tells of whoever sits there.</summary>
    public DictionaryEvent[] _TableRoomPlayerInfo { get; } = [.. Enumerable.Range(0, MostSeats).Select(static _ => new DictionaryEvent())];

    public readonly SceneEvent _TableRoomLoadingStart = new(),
        _TableRoomLoadingStop = new(),
        _TableRoomFull = new(),
        _TableRoomNotFull = new(),
        OnOpen = new(),
        OnClose = new();
    public readonly IntEvent _TableRoomChangeEvent = new();
    public readonly StringEvent OnName = new(),
        OnPlayers = new();

    public int TableNumber { get; private set; }

    public string TableID { get; private set; } = "";

    public int TableRoomCount { get; private set; }

    static PlayerProxy Player => PlayerProxy.Instance;

    static PlayerProxy.PlayerMachineInfo Seat => Player._PlayerMachineInfo;

    /// <summary>
    /// Looked up at each use, since the player's game can change; null where the game has no view,
    /// and then the history is skipped.
    /// </summary>
    TableRoomEvent? Game => _TableRoomEvent.Find(static game => game.GameID == Seat.GameId);

    public void GetTableRoomDetail()
    {
        // Tables of games connected by socket are asked for by id, the others by room and number.
        var (asked, isNamed) = (++_asked, GameTables.Games.Find(Seat.GameId)?.GameConnectType == GameConnectType.socket);
        // Seats stay hidden until TakePlayers finds somebody for them, so nobody from the last
        // table is seen here.
        foreach (var seat in Seats)
            seat.Owner.Active = false;
        var body = new Dictionary<string, object?> { ["gameId"] = Seat.GameId };
        if (isNamed)
            body["tableId"] = TableID;
        else
            (body["room"], body["tableNumber"]) = (Seat.Room, TableNumber);
        // Kept for Refuse, because the player's seat may name another room or game when the error
        // comes.
        var (room, gameId) = (Seat.Room, Seat.GameId);
        _rpcRequester.Request(
            isNamed ? "/api/betTable/detail" : "/api/table/detail",
            "POST",
            body,
            null,
            reply =>
            {
                // The player may have gone on to another table by now.
                if (asked == _asked)
                    Take(reply, isNamed);
            },
            error =>
            {
                // Nor does a refusal lead him back to what he has closed.
                if (asked == _asked)
                    Refuse(error, room, gameId);
            },
            finished: () =>
            {
                // An outdated answer must not end the wait for a newer request.
                if (asked == _asked)
                    _TableRoomLoadingStop.Raise();
            }
        );
        // The window opens without waiting for the reply and shows the wait sign meanwhile.
        Open();
    }

    public void Open()
    {
        // Comes before OnOpen, so that the old drawing is hidden and the way in is reset when the
        // window appears.
        _TableRoomLoadingStart.Raise();
        OnOpen.Raise();
        Game?.HistoryObject?.Active = true;
        Game?._OnOpen.Raise();
        ChangeButtonCheck();
    }

    public void Close()
    {
        // Makes answers still under way outdated. Their finished step then no longer stops the
        // loading, so it is stopped below.
        _asked++;
        OnClose.Raise();
        _TableRoomLoadingStop.Raise();
        Game?.HistoryObject?.Active = false;
        Game?._OnClose.Raise();
    }

    public void TableRoomChange(bool right)
    {
        // Tables count from 1 and do not wrap around: at 12 of 12, a step to the right gives 13
        // and is ignored.
        var next = TableNumber + (right ? 1 : -1);
        if (next < 1 || next > TableRoomCount)
            return;
        TableNumber = next;
        _TableRoomChangeEvent.Raise(TableNumber);
        ChangeButtonCheck();
    }

    /// <summary>
    /// With a single table, or none, both arrows are off.
    /// </summary>
    public void ChangeButtonCheck() => (ChangeButton[0].Usable, ChangeButton[1].Usable) = (TableNumber > 1, TableNumber < TableRoomCount);

    public void SetTableNumber(int value, string tableId) => (TableNumber, TableID) = (value, tableId);

    /// <summary>
    /// Changes only the name shown, not TableNumber.
    /// </summary>
    public void SetTableRoomNumber(int value) => OnName.Raise(TableRoomParameter.NameOf(Seat.GameId, value));

    public void SetTableRoomCount(int value) => TableRoomCount = value;

    public void SetRoomPlayer(string value)
    {
        OnPlayers.Raise(value);
        // "3/6" gives 3 players and a limit of 6. A part that is no number counts as 0, so text
        // without any gives 0 and 0, which lights the lamp for full.
        var parts = value.Split('/');
        playerCounts = int.TryParse(parts[0], out var count) ? count : 0;
        playerLimit = int.TryParse(parts[^1], out var limit) ? limit : 0;
        LimitTipsImage.Sprite = LimitTipsSprite[playerCounts == playerLimit ? 1 : 0];
    }

    /// <summary>Whoever sits there already may always come back.</summary>
    public void CanEnterGame() => (playerCounts == playerLimit && !uid.Contains(Player.Id) ? _TableRoomFull : _TableRoomNotFull).Raise();

    public void RealTimeTableRoomValueChanged(TableRoom push)
    {
        // Pushes come for other tables of the hall as well.
        if (push.tableInfonumber != TableNumber)
            return;
        // Goes first, because CanEnterGame compares the counts that are set here.
        SetRoomPlayer($"{push.playerCounts}/{push.PlayerLimit}");
        CanEnterGame();
        PlayerAvatarUpdate(push.playerInfonumber, push.action);
        Seats.ElementAtOrDefault(push.playerInfonumber)?.GetPlayerInfo(push);
    }

    /// <summary>
    /// Any action but "out" shows the seat; a number without a seat does nothing.
    /// </summary>
    public void PlayerAvatarUpdate(int number, string action) => Seats.ElementAtOrDefault(number)?.Owner.Active = action != "out";

    void Take(Dictionary<string, object?> reply, bool isNamed)
    {
        var players = isNamed ? "tableInfo" : "playerInfo";
        if (reply.Has(players))
            TakePlayers(reply.Maps(players));
        if (reply.Map(isNamed ? "gameInfo" : "history") is { } history)
            Game?._SendHistory.Raise(history);
        // A numbered table keeps an answer already known and otherwise counts as holdable. A named
        // one changes it only if the reply has "isHold".
        if (!isNamed)
            Seat.canBeHold = Seat.canBeHold is { Length: > 0 } can ? can : "Y";
        else if (reply.ContainsKey("isHold"))
            Seat.canBeHold = reply.Flag("isHold") ? "Y" : "N";
    }

    void TakePlayers(Dictionary<string, object?>[] players)
    {
        // Whoever left must not count as sitting here when CanEnterGame looks for the player.
        Array.Clear(uid);
        foreach (var (place, player) in players.Index())
        {
            // A player without a number takes the seat of his place in the list.
            var number = player.Int("number", place);
            // The cast turns a negative number into a huge one (-1 becomes 4294967295), so one
            // comparison catches both ends.
            if ((uint)number >= Math.Min(Seats.Length, MostSeats))
                continue;
            uid[number] = player.Text("uid");
            Seats[number].Owner.Active = true;
            _TableRoomPlayerInfo[number].Raise(player);
        }

        CanEnterGame();
    }

    static void Refuse(ErrorInfo error, int room, string gameId)
    {
        // The first case that fits wins: a known code prompts, 034.010 leads back to the seat in
        // the game and room that were asked about, and a 027 code alerts if it has a text. Other
        // errors pass in silence.
        if (Refused.TryGetValue(error.Code, out var key))
            Refusals.Prompt(key);
        else if (error.Code == "034.010")
            SeatEntry.ReturnTo(gameId, room);
        else if (error.Code.StartsWith("027.", StringComparison.Ordinal) && HallRefusals.Of(error, Player.BetLevel) is { Length: > 0 } text)
            WindowManager.Instance.Alert(text);
    }
}

/// <summary>Who sits at a seat of the table that is looked at.</summary>
public sealed class TableRoomPlayerInfo : Component
{
    public readonly StringEvent _SendUID = new(),
        _SendAvatarURL = new();

    string avatar = "",
        status = "";

    /// <summary>The seat is kept for the player himself, or for somebody else.</summary>
    public required SceneObject KeepRoomSelf { get; init; }

    public required SceneObject KeepRoom { get; init; }

    public string UID { get; private set; } = "";

    public void GetPlayerInfo(Dictionary<string, object?> record)
    {
        (UID, avatar, status) = (record.Text("uid"), record.Text("avatar"), record.Text("status"));
        PlayerInfoUpdate();
    }

    public void GetPlayerInfo(TableRoom push)
    {
        (UID, avatar, status) = (push.uid, push.avatar, "null");
        // A push is given the status "null", so the seat no longer counts as kept: both signs go
        // out and the button works.
        PlayerInfoUpdate();
    }

    public void PlayerInfoUpdate()
    {
        _SendAvatarURL.Raise(avatar);
        // Only "reserve" means kept. The player's own id then shows KeepRoomSelf, any other id
        // KeepRoom.
        var (isKept, isOwn) = (status == "reserve", UID == PlayerProxy.Instance.Id);
        (KeepRoomSelf.Active, KeepRoom.Active) = (isKept && isOwn, isKept && !isOwn);
        // A kept seat cannot be clicked. After an "out" push the seat is already inactive here,
        // hence hiddenToo.
        Owner.Find<Button>(hiddenToo: true)?.Usable = !isKept;
    }

    public void OpenPlayerInfo() => _SendUID.Raise(UID);
}
