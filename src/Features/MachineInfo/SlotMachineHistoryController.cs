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

    /// <summary>The lowest number to which one can go on from another machine.</summary>
    public int _StartIndex
    {
        get => _startIndex;
        set => _startIndex = value;
    }

    /// <summary>With the number of the machine whose history is shown.</summary>
    public IntEvent _GettingMachineIndex => _gettingMachineIndex;

    /// <summary>The player's game has no such view: with the machine's number.</summary>
    public readonly IntEvent _OnPass = new();

    /// <summary>The player may have gone on to another machine when an answer comes.</summary>
    Ask Rounds =>
        field ??= new(_RpcRequester, "/api/slotMac/bet/detail", "GET")
        {
            Refusing = Refusing.InPassing,
            IsRenewed = true,
            Sign = _LoadingPanel,
        };

    static PlayerProxy.PlayerMachineInfo Player => PlayerProxy.Instance._PlayerMachineInfo;

    public void NeedDetail(int machineIndex)
    {
        Rounds.Forget();
        var gameId = Player.GameId;
        if (Of(gameId) is not { } game)
        {
            _OnPass.Raise(machineIndex);
            return;
        }

        // Whoever comes from the hall wants to sit down there, and waits for no history. Who goes on from another machine sees both at once.
        if (game.HistoryObject is not { ActiveInTree: true })
            SetMachineIndex(machineIndex);

        var query = new Dictionary<string, object?> { ["gameId"] = gameId, ["room"] = Player.Room };
        if (machineIndex != AnyMachine)
            query["slotMacNumber"] = machineIndex;
        Rounds.Send(query, reply =>
        {
            SetMachineIndex(machineIndex);
            Of(gameId)?._SendHistory.Raise(reply);
            _OnOpen.Raise();
        });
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
        Rounds.Forget();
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
