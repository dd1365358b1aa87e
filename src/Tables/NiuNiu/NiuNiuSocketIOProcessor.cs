/*
 * Turns the table's messages, which come as dictionaries, into seats, bets, limits and events.
 * SetTableEntry takes the whole table and passes it through UpdateAllPlayerList to
 * UpdatePlayerListData; UpdatePlayerInfo and PlayerInterrupt change single seats. SetPrizeResult
 * stores the wins and starts Finish, which waits for the prize stage before it records and
 * announces the result. The player's own entry is kept in selfPlayerData between messages, and
 * Finish reads it together with tempTotalWin. IsReconnectGame is raised here by the stage, and the
 * card show reads it to skip what the player has missed.
 */
using System.Globalization;

namespace BetGameModule;

/// <summary>Takes what the table's line says: who sits there, with what money, and how the round stands.</summary>
public sealed class NiuNiuSocketIOProcessor : MonoSingleton<NiuNiuSocketIOProcessor>
{
    public readonly IntArrEvent _gameBetList = new();
    public readonly IntEvent _gameBetMini = new(),
        _OnBetCountDown = new(),
        _OnSortCountDown = new();
    public readonly SceneEvent _OnPrizeResultDone = new(),
        _OnReadyResult = new(),
        _OnCancelReadyResult = new();
    public readonly DictionaryEvent _OnSelfPlayerData = new();
    public readonly StringEvent _OnEntryError = new();

    /// <summary>Somebody has put more on the table.</summary>
    public readonly SceneEvent<BetGamePlayerItem, double> OnStake = new();

    /// <summary>The hand that developers send, as text.</summary>
    public string _testSort = "";

    /// <summary>
    /// The last spin id that came with a prize and was not empty. SetSpinId hands it to the table.
    /// </summary>
    string tempSpinId = "";
    /// <summary>
    /// Stays -1 until a player list has held the player's own entry. A message about a single
    /// player does not change it.
    /// </summary>
    double tempTotalWin = -1;
    /// <summary>
    /// The player's own entry as it came last, from a list or from a single message. It is empty
    /// until then.
    /// </summary>
    Dictionary<string, object?> selfPlayerData = [];

    public required BetGameSocketIOProxy Door { get; init; }

    /// <summary>The player has come in the middle of a round.</summary>
    public bool IsReconnectGame { get; set; }

    static BetGamePlayerController Seats => BetGamePlayerController.Instance;

    static BetGameTableProxy Table => BetGameTableProxy.Instance;

    public void SetTableEntry(Dictionary<string, object?> result)
    {
        _gameBetList.Raise(result.List<int>("betList"));
        BetGameSelfBetController.Instance.BetCompareProperty = Zelk.Sheets.NiuNiuSheet.Sheet.Cover;
        if (result.Map("betLimit") is { } limit)
        {
            // A limit that is missing leaves the earlier one in force.
            if (limit.Has("max"))
                BetGameSelfBetController.Instance.TotalMaxValue = limit.Number("max");
            // A least bet of zero or below counts as none. The event gets whole numbers, the
            // controller the exact value: 12.5 is raised as 12 and kept as 12.5.
            if (limit.Number("min", 0) is > 0 and var least)
            {
                _gameBetMini.Raise((int)least);
                BetGameSelfBetController.Instance.TotalMinValue = least;
            }
        }

        Table.SpinId = result.Text("spinId");
        // Has to run before the lying bet is taken, since it brings selfPlayerData up to date.
        UpdateAllPlayerList(result);
        // They can be repeated, also when the chips have gone their ways by now.
        BetGameSelfProxy.Instance.TakeLying([new BetChip { Index = 0, Value = selfPlayerData.Number("totalBet") }]);
        if (result.Has("sec"))
            Table.CountTimes = result.Int("sec");
        if (result.Text("code") == "009.001")
            Refusals.Prompt("BET0034");
    }

    public void UpdateAllPlayerList(Dictionary<string, object?> result)
    {
        if (result.Has("stage"))
        {
            // Only ever switches the mark on: a later "idle" or "bet" does not take it back.
            IsReconnectGame |= result.Text("stage") is not ("idle" or "bet");
            // Comes before the players are read, because Read looks at Table.Status to tell
            // whether chips still lie there.
            Table.ChangeStatus(result.Text("stage"));
        }

        UpdatePlayerListData(result);
    }

    public void UpdatePlayerListData(Dictionary<string, object?> result)
    {
        // Without the key everybody stays. With an empty list everybody goes.
        if (!result.ContainsKey("playerList"))
            return;
        var list = result.List<object?>("playerList");
        var players = list.OfType<Dictionary<string, object?>>().ToArray();
        // Counts every entry, also those that are no player: a list of four with one null gives 4
        // here and three players.
        Seats.GamePlayerCount = list.Length;
        var round = NiuNiuGameProbability.Instance;
        round.SetTableEntryStart();
        foreach (var player in players)
        {
            // Stands before the question for the player's own id, so every player's "sp" reaches
            // the round, between its start and its stop.
            round.SetTableEntryGameResponse(player.Int("seatNumber"), player.Map("sp"));
            if (player.Text("uid") != PlayerProxy.Instance.Id)
                continue;
            (selfPlayerData, tempTotalWin) = (player, player.Number("totalWin"));
        }

        round.SetTableEntryStop();
        // Who is no longer in the list leaves his seat before the new data is laid over the seats.
        foreach (var seat in Seats.BetGamePlayerDatas)
            if (seat.HasPerson && !Array.Exists(players, player => player.Text("uid") == seat.Id))
                seat.RemovePlayer();
        Seats.UpdateAllPlayerData(players.Select(Read));
    }

    public void AddNewPlayer(Dictionary<string, object?> result)
    {
        // A message that holds nothing but a holdList is not taken up here.
        if (result.Map("playerInfo") is not null)
            UpdatePlayerInfo(result);
    }

    /// <summary>Somebody has come, or has bet. The seats that are kept are told with it.</summary>
    public void UpdatePlayerInfo(Dictionary<string, object?> result)
    {
        // The list replaces all kept seats, so the old ones go first. If it is empty, none
        // remains.
        if (result.ContainsKey("holdList"))
            ClearReserveAllPlayer();
        if (result.ContainsKey("playerInfo"))
        {
            if (result.Map("playerInfo") is not { } info)
                return;
            TakePlayer(info, result.Text("code"));
        }

        foreach (var held in result.Maps("holdList"))
            PlayerHold(held);
    }

    /// <summary>
    /// The Reserve status is what ClearReserveAllPlayer looks for later. Money and bets are not
    /// set.
    /// </summary>
    public static void PlayerHold(Dictionary<string, object?> data) =>
        Seats.UpdatePlayerData(
            new PlayerData
            {
                Id = data.Text("uid"),
                Avatar = data.Text("avatar"),
                Name = data.Text("nickname"),
                Number = data.Int("seatNumber"),
                Color = data.Text("color"),
                Status = PlayerStatus.Reserve,
            }
        );

    /// <summary>
    /// The ids are gathered into an array first, so that nobody is removed while the seats are
    /// still being gone through.
    /// </summary>
    public static void ClearReserveAllPlayer() =>
        ClearHoldPlayer([
            .. Seats
                .BetGamePlayerDatas.Where(static seat => seat.HasPerson && seat.Status == PlayerStatus.Reserve)
                .Select(static seat => seat.Id),
        ]);

    public static void ClearHoldPlayer(string[] playerArray)
    {
        foreach (var uid in playerArray)
            Seats.RemovePlayer(uid);
    }

    void TakePlayer(Dictionary<string, object?> info, string code)
    {
        var player = Read(info);
        // Has to be read before the update, or the difference would be gone. For someone not yet
        // seated it equals his present bet, so his arrival raises no stake.
        var before = Seats.GetBetGamePlayerItem(player.Id)?.TotalBet ?? player.TotalBet;
        Seats.UpdatePlayerData(player);
        if (player.Id == PlayerProxy.Instance.Id)
        {
            selfPlayerData = info;
            if (code == "009.001")
                Refusals.Prompt("BET0034");
        }

        // From 100 to 300 a stake of 200 is raised. A bet that stays or falls raises none.
        if (player.TotalBet > before && Seats.GetBetGamePlayerItem(player.Id) is { } seat)
            OnStake.Raise(seat, player.TotalBet - before);
    }

    /// <summary>Who has left may still keep his seat.</summary>
    public static void PlayerInterrupt(Dictionary<string, object?> data)
    {
        if (data.Has("uid"))
            Seats.RemovePlayer(data.Text("uid"));
        // All who are held are removed before the first is put back, now as a kept seat.
        ClearHoldPlayer([.. data.Maps("holdList").Select(static held => held.Text("uid"))]);
        foreach (var held in data.Maps("holdList"))
            PlayerHold(held);
    }

    /// <summary>Each seat finds its win under its number.</summary>
    public void SetPrizeResult(Dictionary<string, object?> data)
    {
        (var isLate, IsReconnectGame) = (IsReconnectGame, false);
        // The leading 0 makes a seat's number its index: after 50, null and -20, seat 3 finds -20.
        // A null keeps its place, while a map without total_win is dropped and takes up none.
        if (data.ContainsKey("prize"))
            Seats.PlayerTotalWinList =
            [
                0,
                .. data.List<object?>("prize")
                    .Where(static prize => prize is null || (prize as Dictionary<string, object?>)?.ContainsKey("total_win") is true)
                    .Select(static prize => (prize as Dictionary<string, object?>).Number("total_win", 0)),
            ];
        // Comes before Finish, which needs the player's bet and win from this list.
        UpdatePlayerListData(data);
        // The late mark goes along as an argument, because IsReconnectGame has already been
        // cleared when Finish gets to use it.
        Run(Finish(data.Text("spinId"), isLate));
    }

    public void SetCountDown(int sec)
    {
        // The same seconds go to one of two clocks by the table's stage. In other stages they are
        // dropped.
        if (Table.Status == TableStatus.bet)
            _OnBetCountDown.Raise(sec);
        else if (Table.Status == TableStatus.sort)
            _OnSortCountDown.Raise(sec);
    }

    public void ReadyResult(bool cancel)
    {
        // An answer that arrives after the betting has ended is dropped.
        if (Table.Status == TableStatus.bet)
            (cancel ? _OnCancelReadyResult : _OnReadyResult).Raise();
    }

    public void ReceivedSeatEntryError(Dictionary<string, object?> backDic)
    {
        if (backDic.Has("message"))
            _OnEntryError.Raise(backDic.Text("message"));
    }

    public void GameSortCard(List<object?> cardResult) => Door.SendData("sort", new() { ["sortHand"] = cardResult });

    public void SetSpinId() => Table.SpinId = tempSpinId;

    /// <summary>Writes the round down in the player's own history.</summary>
    public void SetGameRecord(string spinId, double totalWin)
    {
        // Who has not bet gets no entry in his history.
        if (selfPlayerData.Number("totalBet") is not (> 0 and var bet))
            return;
        PlayerProxy.Instance.AddGameSpinRecord(spinId, "", Plain(bet), Plain(totalWin), "", "", 0, true);

        // Keeps the point as decimal sign in every language of the device: 12.5 is written as
        // 12.5, not 12,5.
        static string Plain(double value) => value.ToString(CultureInfo.InvariantCulture);
    }

    public void SendPlayerData() => _OnSelfPlayerData.Raise(new() { ["playerData"] = selfPlayerData });

    public void TestTableExit() => Door.SendDataSocketIOKey("table_exit");

    public void TestBet() => Door.SendData("bet", new() { ["bet"] = 100 });

    public void TestSort() =>
        Door.SendData(
            "sort",
            new()
            {
                ["tableId"] = "1001",
                ["gameId"] = Zelk.Sheets.NiuNiuSheet.Sheet.Id,
                ["seatNumber"] = 2,
                ["hand"] = _testSort,
            }
        );

    /// <summary>Whoever tries the table out sits down, takes his bets back and says that he is ready with its own buttons.</summary>
    public void TestTableEntry() { }

    public void TestBetClean() { }

    public void TestReady() { }

    public void TestReadyCancle() { }

    static PlayerData Read(Dictionary<string, object?> player)
    {
        // Stays the player's TotalBet in every stage, while the chips that lie there depend on
        // Table.Status. Gold and chip are rounded down, so 99.9 shows as 99.
        var bet = player.Amount("totalBet");
        var data = new PlayerData
        {
            Id = player.Text("uid"),
            Name = player.Text("nickname"),
            Avatar = player.Text("avatar"),
            Color = player.Text("color"),
            Number = player.Int("seatNumber"),
            Gold = Math.Floor(player.Number("gold", 0)),
            Chip = Math.Floor(player.Number("chip", 0)),
            TotalBet = bet,
            // There is one place to bet on. When the chips have gone their ways, nothing lies there.
            BetChipList = [new BetChip { Index = 0, Value = Table.Status is TableStatus.compare or TableStatus.prize ? 0 : bet }],
        };
        data.SetStatus(player.Text("status"));
        return data;
    }

    /// <param name="isLate">He has come too late to see the hands compared.</param>
    IEnumerator<Wait> Finish(string spinId, bool isLate)
    {
        // The result can come before the table has reached the prize stage. Nothing is recorded or
        // announced until then.
        yield return Wait.Until(static () => Table.Status == TableStatus.prize);
        // An empty id leaves the one from an earlier prize in use.
        if (spinId.Length > 0)
            tempSpinId = spinId;
        SetGameRecord(tempSpinId, tempTotalWin);
        // Only for one who has bet and came late or is away. The last argument is what he has
        // lost: a bet of 100 and a win of 30 give 70, a win of 250 gives -150.
        if ((isLate || World.Notices.IsAway) && selfPlayerData.Number("totalBet") is > 0 and var bet)
            TablePay.Tell(PlayerProxy.Instance._PlayerMachineInfo.GameId, tempTotalWin, bet - tempTotalWin);
        // The player's data goes out before the word that the result is done, so listeners of the
        // latter can already have it.
        SendPlayerData();
        _OnPrizeResultDone.Raise();
    }
}
