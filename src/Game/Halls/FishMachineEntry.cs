/// <summary>The way to the cannons of fish machines.</summary>
public sealed class FishMachineEntry : SeatEntry
{
    /// <summary>
    /// As a seat number or a ratio it keeps that key out of the query, so the server is not told
    /// any wish. An empty table id does the same.
    /// </summary>
    const int Any = -1;

    /// <summary>
    /// The one code after which the player may try again. Refuse handles it before it looks for a
    /// text, so it has no entry in the table below.
    /// </summary>
    const string WrongPassword = "1001.008";

    /// <summary>
    /// Server codes and the keys of their texts, used by Refuse. The code 1003.006 is left out
    /// because its text comes with the error itself.
    /// </summary>
    static readonly Dictionary<string, string> Refused = new()
    {
        ["034.013"] = "a178",
        ["1001.001"] = "a0063",
        ["1001.006"] = "a029",
        ["1001.007"] = "a0291",
        ["1001.009"] = "a037",
        ["1001.010"] = "b120",
        ["1003.001"] = "a029",
        ["1003.007"] = "a0291",
    };

    /// <summary>Somebody else has the cannon: its game, its machine and its number.</summary>
    public readonly StringStringIntEvent _occupiedEvent = new();

    public readonly BoolEvent _MustEntrySuccessEvent = new();

    /// <summary>Who gets no cannon can't stay where he is.</summary>
    public bool MustEntrySuccess
    {
        get;
        // The value is stored before the event is raised, so a listener that reads the property
        // sees the new one. Setting the same value again raises again.
        set => _MustEntrySuccessEvent.Raise(field = value);
    }

    /// <summary>The player may try another password where he is.</summary>
    bool _asksAgain;

    public override GameTypeSwitch.GameType Kind => GameTypeSwitch.GameType.FishGame;

    public void Entry(int seatNumber) => Entry(Seat.TableId, seatNumber);

    public void Entry(string tableId, int seatNumber) => Entry(tableId, seatNumber, "");

    public void Entry(string tableId, int seatNumber, string passWord) => Entry(tableId, seatNumber, passWord, "", Any);

    /// <param name="seatNumber">-1 for any.</param>
    /// <param name="currentRatio">What a shot of the machine costs, or -1.</param>
    public void Entry(string tableId, int seatNumber, string passWord, string gameID, int currentRatio)
    {
        // Only Refuse sets this anew, and OnRefused can also be raised without it, as by
        // FishReconnectProxy. A flag left from an earlier wrong password would then keep the
        // player where he is.
        _asksAgain = false;
        var gameId = gameID.Length > 0 ? gameID : Seat.GameId;
        var query = new Dictionary<string, object?> { ["gameId"] = gameId };
        // RandomEntry("2001", 100) comes here with an empty table and -1 as its seat, so only
        // gameId=2001 and currentRatio=100 are put in the query.
        if (tableId.Length > 0)
            query["tableId"] = tableId;
        if (seatNumber != Any)
            query["seatNumber"] = seatNumber;
        if (currentRatio != Any)
            query["currentRatio"] = currentRatio;
        // The answer, not the wish, is written to Seat, since the server picks the cannon when any
        // will do. A refusal is handled with the values that were asked for.
        Ask(
            gameId,
            "/api/fishTable/entry",
            new() { ["pwd"] = passWord },
            query,
            "fishTable",
            static (seat, _) =>
            {
                (Seat.TableId, Seat.SeatNumber, Seat.TableRatio) = (seat.Text("tableId"), seat.Int("seatNumber"), seat.Int("tableRatio"));
                // Only where nothing is said of it, it can be held.
                Seat.canBeHold = seat.ContainsKey("canBeHold") ? seat.Text("canBeHold") : "Y";
            },
            error => Refuse(error, gameId, tableId, seatNumber)
        );
    }

    public void RandomEntry(string gameID, int currentRatio) => Entry("", Any, "", gameID, currentRatio);

    /// <param name="info">The game's id, or the id and a ratio: "2001_100".</param>
    public override void RandomEntry(string info)
    {
        // "2001_100" asks for game 2001 at ratio 100. Without a second part that is a number, the
        // whole text is taken as the game's id.
        if (info.Split('_') is [var gameId, var ratio, ..] && int.TryParse(ratio, out var wanted))
            RandomEntry(gameId, wanted);
        else
            RandomEntry(info, Any);
    }

    public override void Return() => Owner.Add(new FishReconnectProxy { _FishMachineEntry = this }).CheckReconnect();

    public override void Enter(PlayerProxy.HoldMachineInfo held) => Entry(held.TableId, held.Number, "", held.GameId, Any);

    public override void Enter(string tableId, int number, string passWord) => Entry(tableId, number, passWord);

    /// <summary>
    /// Ties a held cannon's countdown to the refusals, so that it is told to clear the cannon that
    /// turned out to be taken.
    /// </summary>
    public override void Release(MachineCountDownTimer held) =>
        _occupiedEvent.To(held, static (h, game, table, seat) => h.ClearFishHoldMachine(game, table, seat));

    /// <summary>
    /// Leaves only when entry was a must and no other password can be tried. _asksAgain therefore
    /// has to be settled before OnRefused is raised.
    /// </summary>
    protected override void Created() => OnRefused.To(this, static e =>
        {
            if (e.MustEntrySuccess && !e._asksAgain)
                e.ForceEntryClose();
        });

    /// <summary>Back to the hall of the player's game, or to the lobby.</summary>
    public void ForceEntryClose()
    {
        WindowManager.Instance.TakeAlong();
        if (Seat.GameId.Length > 0)
            CallerProxy.Instance.GoToMachineBundleName(Seat.GameId);
        else
            CallerProxy.Instance.GoToShortCuter("lobby");
    }

    void Refuse(ErrorInfo error, string gameId, string tableId, int seatNumber)
    {
        // Set at each refusal, so another error after a wrong password clears it again.
        _asksAgain = error.Code == WrongPassword;
        if (_asksAgain)
        {
            _enteringError.Raise(error);
            return;
        }

        // These codes stand in the table too, so the player also gets a text after the events.
        if (error.Code is "1001.006" or "1001.007" or "1003.001" or "1003.007")
        {
            // Carries what was asked for: after a request for any cannon the table is empty and
            // the number is -1.
            _occupiedEvent.Raise(gameId, tableId, seatNumber);
            OnOccupied.Raise();
        }

        // The lines under "data" are joined into one text. An empty list gives an empty text, and
        // then no prompt appears.
        var text = error.Code == "1003.006" ? string.Join('\n', error.errorRawData.List<string>("data")) : Refusals.Of(error, Refused);
        if (text.Length > 0)
            WindowManager.Instance.Prompt(text);
    }
}

/// <summary>Leads a player back to the cannon at which the server still sees him.</summary>
public sealed class FishReconnectProxy : Component
{
    public required FishMachineEntry _FishMachineEntry { get; init; }

    public void CheckReconnect()
    {
        var player = PlayerProxy.Instance;
        // Raising OnRefused lets the entry's own handler send the player away if he must not stay.
        if (player.onlineStatus.Length == 0 || player.GetGameType != (int)GameTypeSwitch.GameType.FishGame)
        {
            _FishMachineEntry.OnRefused.Raise();
            return;
        }

        var place = player.onlineStatus.Split('_');
        // "2001_5_3" leads to game 2001, table "5", cannon 3. With more or fewer parts, or a last
        // part that is no number, only the game is taken from the status; table and cannon come
        // from what the player's record remembers.
        if (place is [var gameId, var tableId, var number] && int.TryParse(number, out var seat))
            _FishMachineEntry.Entry(tableId, seat, "", gameId, -1);
        else
            _FishMachineEntry.Entry(player._PlayerMachineInfo.TableId, player._PlayerMachineInfo.SeatNumber, "", place[0], -1);
    }
}
