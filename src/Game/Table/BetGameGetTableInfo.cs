using System.Globalization;

namespace BetGameModule;

/// <summary>
/// Fetches the whole table: at the start, whenever its status has changed, and when the game comes back to the front.
/// </summary>
public sealed class BetGameGetTableInfo : TableCommand
{
    /// <summary>Who takes the round's result while the table is in a status, as the server spells it.</summary>
    public sealed class StatusCallBack
    {
        public string Status = "";
        public readonly DictionaryEvent OnEvent = new();
    }

    public readonly List<StatusCallBack> StatusCallBacks = [];

    /// <summary>What only this game tells of its table; null for what can't be read.</summary>
    public readonly DictionaryEvent OnExtraDataEvent = new();

    public readonly SceneEvent OnGetTableInfoEndEvent = new();

    /// <summary>With the whole answer, before it is taken over.</summary>
    public readonly DictionaryEvent OnGetTableInfo = new();

    /// <summary>Seconds that the table may be behind its clock: some servers give five, and a slow line takes its own.</summary>
    const double Late = 9;

    readonly RoutineSlot _wait,
        _late;

    /// <summary>The last round that he has seen paid.</summary>
    string _paid = "";

    public BetGameGetTableInfo() => (_wait, _late) = (new RoutineSlot(this), new RoutineSlot(this));

    public void GetTableInfo()
    {
        if (HasLeft)
            return;
        StopGetTableInfo();
        _wait.Replace(Ask());
    }

    public void StopGetTableInfo()
    {
        _wait.Stop();
        Cancel();
    }

    /// <summary>The next step is due. Where nobody tells of it the line is lost, and who asks sees that he has to wait.</summary>
    public void Expect() => _late.Replace(AskWhenLate());

    /// <summary>What was said while nobody listened is lost: the next snapshot counts as the first.</summary>
    public void Return()
    {
        Pause();
        GetTableInfo();
    }

    public void SetSpinAPI(Dictionary<string, object?> reply)
    {
        OnGetTableInfo.Raise(reply);
        if (reply.Map("table") is { } table)
        {
            var status = BetGameTableProxy.GetStatus(table.Text("status"));
            // The round that he was watching has ended without him, and the same step of another one begins.
            if (reply.Text("spinId") != Table.SpinId && Table.Status == status && status != TableStatus.bet)
                Table.ChangeStatus(TableStatus.idle);
            Table.TableId = table.Text("tableId");
            Table.LastUpdate = table.Long("lastUpdate");
            Table.SpectatorCounts = table.Int("spectatorCounts");
            Table.SpinId = reply.Text("spinId");
            Table.ChangeStatus(status);
            Table.CountTimes = Math.Max(0, table.Int("countTimes") - 5);
            if (table.Has("maxCountTimes"))
                Table.MaxCountTimes = table.Int("maxCountTimes");
            Table.ThroughTime = Math.Max(0, table.Long("throughTime"));
            if (table.Has("playerInfo"))
                TakePlayers(table.List<object?>("playerInfo"));
            var seats = BetGamePlayerController.Instance;
            seats._JackpotWinData = JackpotWinData.Read(table) ?? new();
            if (reply.ContainsKey("extraData"))
                OnExtraDataEvent.Raise(reply.Map("extraData")!);
            if (reply.Map("gameResult") is { } result)
                TakeResult(seats, result, table.Text("status"));
            if (status == TableStatus.celebrate)
                _paid = Table.SpinId;
            if (reply.Map("lastWin") is { } last)
                SetGameRecord(last);
            OnGetTableInfoEndEvent.Raise();
            // An older table's room tells it by itself.
            if (!RoomProxy.IsExist() && BetGameSelfProxy.Instance.GetSelfPlayerData()?.Hint == "200.010")
                Refusals.Prompt("BET0034");
        }

        Table.IsTableReady = Table.IsFirstGetTableInfo = true;
    }

    /// <summary>
    /// Writes the last round down in the player's own history. If he has missed its end, he hears what it brought: once, however often the
    /// server tells it.
    /// </summary>
    public void SetGameRecord(Dictionary<string, object?> lastWin)
    {
        // At some tables a round may cost more than its stake: less than nothing is won then.
        var (round, won) = (lastWin.Text("spinId"), lastWin.Number("allTotalWin", 0));
        if (round != Table.SpinId && round != _paid && !lastWin.Flag("isTold") && !Player.IsWrittenDown(round))
            TablePay.Tell(lastWin.Text("gameId"), won, lastWin.Amount("totalBet") - won);
        if (lastWin.Number("totalBet") is > 0 and var bet)
            Player.AddGameSpinRecord(round, "", Plain(bet), Plain(won), "", "", lastWin.Long("time"), true);

        static string Plain(double value) => ((decimal)value).ToString(CultureInfo.InvariantCulture);
    }

    protected override void Created()
    {
        Table.IsFirstGetTableInfo = false;
        Table.TablePauseEvent.To(this, static i => i.Pause());
        // A table with a line of its own tells all by that.
        Table.TableResumeEvent.To(this, static i =>
        {
            if (!BetGameSocketIOManager.IsExist())
                i.GetTableInfo();
        });
    }

    void Pause()
    {
        Table.IsFirstGetTableInfo = Table.IsTableReady = false;
        StopGetTableInfo();
    }

    IEnumerator<Wait> Ask()
    {
        Table.IsTableReady = false;
        yield return Wait.Until(static () => Table.IsEntryReady);
        Send(
            "getTableInfo",
            new() { ["playerStatus"] = "normal" },
            reply => SetSpinAPI(BetGameGetTalbeInfoStorage.Replay() ?? reply),
            failed: static () => Table.IsTableReady = false,
            again: Return
        );
    }

    IEnumerator<Wait> AskWhenLate()
    {
        var last = Table.LastUpdate;
        yield return Wait.Seconds(Late);
        if (Table.LastUpdate == last && !World.Notices.IsAway)
            Return();
    }

    /// <summary>Who is not among them has left while nobody listened.</summary>
    static void TakePlayers(object?[] players)
    {
        var seats = BetGamePlayerController.Instance;
        seats.GamePlayerCount = players.Length;
        PlayerData[] all = [.. players.OfType<Dictionary<string, object?>>().Select(static player => PlayerData.Read(player))];
        foreach (var seat in seats.BetGamePlayerDatas)
            if (seat.HasPerson && !Array.Exists(all, player => player.Id == seat.Id))
                seat.RemovePlayer();
        seats.UpdateAllPlayerData(all);
    }

    void TakeResult(BetGamePlayerController seats, Dictionary<string, object?> result, string status)
    {
        if (JackpotWinData.Read(result) is { } jackpot)
            seats._JackpotWinData = jackpot;
        seats.BigWinPlayerList = [.. result.List<string>("bigWinPlayer")];
        seats.PlayerTotalWinList = [.. result.List<double>("playerTotalWin")];
        StatusCallBacks.Find(entry => entry.Status == status)?.OnEvent.Raise(result);
    }
}

/// <summary>For developers: snapshots out of a file take the place of the server's, one after the other.</summary>
public sealed class BetGameGetTalbeInfoStorage : MonoSingleton<BetGameGetTalbeInfoStorage>
{
    public static bool isReproduceMode { get; set; }

    public string SpinDataAssetsRoot = "Assets/DebugFile.txt";

    public SlotModule.GameProxyStorage.AllSpinResultData AllSpinResultData { get; private set; } = new();

    public Dictionary<string, object?>?[] AllSpinSingleData { get; private set; } = [];

    /// <summary>The next stored snapshot. After the last one the server has the word again.</summary>
    public static Dictionary<string, object?>? Replay() => IsExist() && isReproduceMode ? Instance.CallAllSpinData() : null;

    public void SetAllSpinResultByAssetsRoot()
    {
        isReproduceMode = true;
        try
        {
            var text = File.ReadAllText(SpinDataAssetsRoot);
            CleanAllSpinProxyStorage();
            AllSpinResultData.AllSpinDataJson = text;
            if (JsonText.TryRead(text, out var all) && all is List<object?> replies)
                AllSpinSingleData = [.. replies.Select(static reply => reply as Dictionary<string, object?>)];
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Debug.LogError("The file could not be read:");
            Debug.LogError(fault.Message);
        }
    }

    public void CleanAllSpinProxyStorage() => (AllSpinResultData, AllSpinSingleData) = (new(), []);

    public Dictionary<string, object?>? CallAllSpinData() =>
        AllSpinResultData.AllSpinIndex < AllSpinSingleData.Length ? AllSpinSingleData[AllSpinResultData.AllSpinIndex++] : null;
}
