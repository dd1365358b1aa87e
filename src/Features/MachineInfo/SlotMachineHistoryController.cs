/// <summary>The last rounds of a numbered machine, for games that have a view of them. Of all others one learns more elsewhere.</summary>
public sealed class SlotMachineHistoryController : MachineView
{
    const int AnyMachine = -1;

    /// <summary>How one game shows what was played.</summary>
    public sealed class SlotMachineEvent
    {
        public string GameID = "";
        public SceneObject? HistoryObject;
        public readonly SceneEvent _OnOpen = new(),
            _OnClose = new();
        public readonly DictionaryEvent _SendHistory = new();
    }

    public required RpcRequester _RpcRequester { get; init; }

    public SceneObject _LoadingPanel { get; set; } = null!;

    public List<SlotMachineEvent> _SlotMachineEvent { get; } = [];

    /// <summary>The history is there, or it is looked at no longer.</summary>
    public readonly SceneEvent _OnOpen = new(),
        _OnClose = new();

    /// <summary>The player's game has no such view: with the machine's number.</summary>
    public readonly IntEvent _OnPass = new();

    int _asked;

    static PlayerProxy.PlayerMachineInfo Player => PlayerProxy.Instance._PlayerMachineInfo;

    public void NeedDetail(int machineIndex)
    {
        var (gameId, asked) = (Player.GameId, ++_asked);
        if (Of(gameId) is null)
        {
            _OnPass.Raise(machineIndex);
            return;
        }

        var query = new Dictionary<string, object?> { ["gameId"] = gameId, ["room"] = Player.Room };
        if (machineIndex != AnyMachine)
            query["slotMacNumber"] = machineIndex;
        _LoadingPanel.Active = true;
        _RpcRequester.Request(
            "/api/slotMac/bet/detail",
            "GET",
            null,
            query,
            reply =>
            {
                // The player may have gone on to another machine by now.
                if (asked != _asked)
                    return;
                SetMachineIndex(machineIndex);
                Of(gameId)?._SendHistory.Raise(reply);
                _OnOpen.Raise();
            },
            null,
            finished: () =>
            {
                if (asked == _asked)
                    _LoadingPanel.Active = false;
            }
        );
        Open();
    }

    /// <summary>What is asked for is the history of the machine that is shown then.</summary>
    public override void MachineIndexChange(int step)
    {
        if (HasNext(step, out var number))
            NeedDetail(Find(number).Number);
    }

    public void Open()
    {
        if (Of(Player.GameId) is not { } game)
            return;
        game.HistoryObject?.Active = true;
        game._OnOpen.Raise();
    }

    public void Close()
    {
        _asked++;
        _OnClose.Raise();
        if (Of(Player.GameId) is not { } game)
            return;
        game.HistoryObject?.Active = false;
        game._OnClose.Raise();
    }

    public override void OpenPlayerInfo()
    {
        Close();
        base.OpenPlayerInfo();
    }

    SlotMachineEvent? Of(string gameId) => _SlotMachineEvent.Find(game => game.GameID == gameId);
}
