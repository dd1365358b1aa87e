namespace BetGameModule;

/// <summary>Takes all of the player's stakes back.</summary>
public sealed class BetGameClearBet : TableCommand
{
    public readonly SceneEvent OnClearBet = new();

    public void GameBetClearBet()
    {
        if (IsBusy)
            return;
        Send(
            "clearBet",
            [],
            reply =>
            {
                OnClearBet.Raise();
                TakeLevel(reply);
                if (BetGamePlayerController.IsExist())
                    BetGamePlayerController.Instance.ClearBetChipList(Player.Id);
                if (BetGameSelfProxy.IsExist())
                    BetGameSelfProxy.Instance.ClearTempBetChipList();
                if (BetGameSelfBetController.IsExist())
                    BetGameSelfBetController.Instance.OfferSameBet();
            },
            static error =>
            {
                if (error.Code != "257.003")
                    return false;
                WindowManager.Instance.Alert(Wording.Of("BET0009"));
                return true;
            }
        );
    }
}

/// <summary>Tells the table that the player needs no more time.</summary>
public sealed class BetGameReady : TableCommand
{
    public readonly SceneEvent OnSuccess = new();

    /// <summary>The table has not heard whether he is: with what it should have heard.</summary>
    public readonly BoolEvent OnFail = new();

    static string StatusNow => BetGameTableProxy.IsExist() ? $"{Table.Status}" : Singles.Find<IRoom>()?.Status ?? "";

    public void GameBetReady(string status, string action)
    {
        if (HasLeft || IsBusy)
            return;
        Send(
            "ready",
            new() { ["tableStatus"] = status, ["action"] = action },
            _ => OnSuccess.Raise(),
            static error =>
            {
                switch (error.Code)
                {
                    case "258.001" or "258.008":
                        Refusals.Prompt("BET0010");
                        return true;
                    case "258.002" or "258.003" or "258.007":
                        return true;
                    case "258.011":
                        RpcRequester.ShowErrorAndGoToExitRoom(Wording.Of("BET0010"));
                        return true;
                    default:
                        return false;
                }
            },
            () => OnFail.Raise(action == "ready")
        );
    }

    public void GameBetReady(string action) => GameBetReady(StatusNow, action);

    public void SendGameBetReady(string status) => GameBetReady(status, "ready");

    public void SendGameBetCancelReady(string status) => GameBetReady(status, "cancelReady");

    /// <summary>Who sits alone waits for nobody.</summary>
    public void CheckSinglePlayerReady(string status)
    {
        if (
            (BetGameProxy.IsExist() && BetGameProxy.Instance.PlayerCount() == 1)
            || (BetGamePlayerController.IsExist() && BetGamePlayerController.Instance.TotalPlayerCount() == 1)
        )
            SendGameBetReady(status);
    }

    public void CheckSinglePlayerReady() => CheckSinglePlayerReady(StatusNow);

    public void TestCallNowReady() => GameBetReady("ready");
}

/// <summary>Gives up the seat that was kept for the player.</summary>
public sealed class BetGameCancelReserve : TableCommand
{
    public readonly SceneEvent OnCancelReserve = new();

    public void GameBetCancelReserve()
    {
        if (!IsBusy)
            Send("cancelReserve", [], _ => OnCancelReserve.Raise());
    }
}

/// <summary>Says a few words, or shows a face, to all at the table.</summary>
public sealed class BetGameCannedMsg : TableCommand
{
    const int Canned = 0,
        Words = 1;

    /// <summary>One for each place to bet on.</summary>
    public RpcRequester[] RpcRequesterPool { get; init; } = [];

    /// <param name="index">On which place the player has bet, which the game tells by itself; -1 for what he says.</param>
    public void GameBetCannedMsg(int type, string msg, int index) =>
        Request(
            index >= 0 && index < RpcRequesterPool.Length ? RpcRequesterPool[index] : RpcRequester,
            "cannedMsg",
            new() { ["type"] = type, ["cannedMsg"] = msg },
            static _ => { },
            Refuse,
            isQuiet: index >= 0
        );

    /// <summary>Tells on which place the player has bet.</summary>
    public void SendBetInfo(BetModule.BetInfo bet) => SendTicket(bet.betIndex);

    public void SendBetChip(BetChip bet) => SendTicket(bet.Index);

    public void SendCannedEmojiMsg(EmojiKeyInfo info) => GameBetCannedMsg(Canned, $"{info.Index}_{info.Key}", -1);

    public void SendCannedTextMsg(string message) => GameBetCannedMsg(Words, message, -1);

    void SendTicket(int place)
    {
        if (place >= 0)
            GameBetCannedMsg(Canned, $"Ticket_{place}", place);
    }
}

/// <summary>Hands something to all other players as it is, such as how a card is being turned.</summary>
public sealed class BetGameBroadcastMsg : TableCommand
{
    public void GameBetBroadcastMsg(string broadcastMsg) =>
        Request(
            RpcRequester,
            "broadcastMsg",
            new() { ["broadcastMsg"] = JsonText.TryRead(broadcastMsg, out var value) ? value as Dictionary<string, object?> : null },
            static _ => { },
            static _ => { },
            isQuiet: true
        );
}

/// <summary>Fetches what has been drawn at the table.</summary>
public sealed class BetGameGetTableHistory : TableCommand
{
    /// <summary>Fetches it again when the game comes back to the front.</summary>
    public bool isResumeCallApi = true;

    public readonly DictionaryEvent OnGetTableHistory = new();

    readonly RoutineSlot _wait;

    public BetGameGetTableHistory() => _wait = new RoutineSlot(this);

    public void GameBetGetTableHistory()
    {
        StopGetTableHistory();
        _wait.Replace(Ask());
    }

    public void StopGetTableHistory()
    {
        _wait.Stop();
        Cancel();
    }

    protected override void Created()
    {
        World.Notices.Paused.Add(StopGetTableHistory);
        World.Notices.Resumed.Add(Resume);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(StopGetTableHistory);
        World.Notices.Resumed.Remove(Resume);
    }

    void Resume()
    {
        if (isResumeCallApi)
            GameBetGetTableHistory();
    }

    IEnumerator<Wait> Ask()
    {
        if (BetGameTableProxy.IsExist())
        {
            Table.IsHistoryReady = false;
            yield return Wait.Until(static () => Table.IsEntryReady && Table.IsTableReady);
        }
        else if (Singles.Find<IRoom>() is { } room)
            yield return Wait.Until(() => room.IsEntered);

        Send("getTableHistory", [], reply =>
        {
            if (BetGameTableProxy.IsExist())
                Table.IsHistoryReady = true;
            OnGetTableHistory.Raise(reply);
        });
    }
}
