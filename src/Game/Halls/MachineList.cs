using System.Runtime.InteropServices;

/// <summary>
/// The machines of a game in the player's hall, in pages. However many there are, only a few pages have tiles: these move
/// along with the player.
/// </summary>
public sealed class MachineList : Component
{
    const int _onePageMachineCounts = 10;

    public required RpcRequester _rpcRequester { get; init; }

    public required PageView _scrollRect { get; init; }

    /// <summary>Makes the empty places of the pages.</summary>
    public required Pool _machineTemplate { get; init; }

    public required MachineGroup[] _machineGroups { get; init; }

    /// <summary>Takes the tiles that no page needs.</summary>
    public required SceneObject _machineGroupRoot { get; init; }

    public string _noFreeMachineMsgKey = "b120";

    /// <summary>A machine was chosen: its number.</summary>
    public readonly IntEvent _selectingMachine = new();

    /// <summary>The player wants any machine of this game.</summary>
    public readonly StringEvent _PlayNow = new();

    /// <summary>The hall can't be shown; or it can, after all.</summary>
    public readonly BoolEvent _OnGameNotOpenPanel = new();

    /// <summary>A machine has changed.</summary>
    public readonly SceneEvent _GettedRealTimeDatabase = new();

    /// <summary>The page that is seen, from 1, and how many there are.</summary>
    public readonly IntIntEvent OnPage = new();

    readonly List<SlotMachines> _all = [], _free = [];
    int _load;

    public IReadOnlyList<SlotMachines> AllMachine => _all;

    public IReadOnlyList<SlotMachines> FreeMachine => _free;

    /// <summary>Those that are shown, by their numbers.</summary>
    public IReadOnlyList<SlotMachines> Machine => _Machine;

    /// <summary>Shows all machines, or only those where nobody sits.</summary>
    public bool IsAllMachine
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            SetMachineList();
            _scrollRect.GoTo(0, atOnce: true);
            if (!value && _free.Count == 0 && _all.Count > 0) Refusals.Prompt(_noFreeMachineMsgKey);
        }
    } = true;

    List<SlotMachines> _Machine => IsAllMachine ? _all : _free;

    static PlayerProxy Player => PlayerProxy.Instance;

    public SlotMachines? GetMachine(int number) => _all.Find(machine => machine.Number == number);

    public void SelectMachine(int index) => _selectingMachine.Raise(index);

    public void EnterNow() => _PlayNow.Raise(Player._PlayerMachineInfo.GameId);

    protected override void Started() => SocketDataBaseProxy.Instance.OnConnected.Add(GetMachineList);

    /// <summary>Fetches the hall's machines, and hears of their changes from then on.</summary>
    public void GetMachineList()
    {
        var load = ++_load;
        var gameId = Player._PlayerMachineInfo.GameId;
        if (GameTables.Games.Find(gameId) is null)
        {
            RpcRequester.ShowErrorAndGoToExitRoom("NetworkReboot", isGoToBoot: true);
            return;
        }

        var isHere = false;
        _rpcRequester.Request("/api/slotMac/list", "GET", null, new() { ["gameId"] = gameId, ["room"] = Player.BetLevel }, reply =>
        {
            isHere = true;
            if (load == _load) TakeMachines((JsonValueCheck.GetArray<Dictionary<string, object?>>(reply, "slotMac") ?? []).Select(SlotMachines.Read), isOpen: true);
        }, static error => WindowManager.Instance.Prompt(error.Code == "034.013" ? Refusals.Text("a178") : error.Message), finished: () =>
        {
            if (!isHere && load == _load) TakeMachines([], isOpen: false);
        });
    }

    void TakeMachines(IEnumerable<SlotMachines> machines, bool isOpen)
    {
        _all.Clear();
        _all.AddRange(machines);
        _free.Clear();
        _free.AddRange(_all.Where(static machine => machine.Status == "free"));
        SetMachineList();
        _OnGameNotOpenPanel.Raise(!isOpen);
        if (isOpen) SlotMachineDataBaseProxy.Instance.InitSlotMachineTopic();
        else SlotMachineDataBaseProxy.Instance.DestroySlotMachineTopic();
    }

    /// <summary>Somebody came to a machine, left it, or won there.</summary>
    public void RealTimeSlotMachineValueChanged(SlotMachines data)
    {
        if (data.Action == "win")
        {
            var page = Array.Find(_machineGroups, group => group.MachinePages == _scrollRect.Current);
            if (page is not null) Array.Find(page.Machines, tile => tile.Owner.Active && tile.MachineNumber == data.Number)?.SetMachineInfo(data);
            return;
        }

        var place = _all.FindIndex(machine => machine.Number == data.Number);
        if (place < 0) return;
        _all[place] = data;
        if (data.Status == "playing" || data is { Status: "free", Action: "out" }) _free.RemoveAll(machine => machine.Number == data.Number);
        if (data is { Status: "free", Action: "out" }) _free.Insert(_free.TakeWhile(machine => machine.Number < data.Number).Count(), data);
        SetMachineList();
        _GettedRealTimeDatabase.Raise();
    }

    /// <summary>Another page has come into view.</summary>
    public void SetPageText(int page) => Show(page, isChanged: false);

    /// <summary>As many pages as the machines take; the player stays where he is, if that page still exists.</summary>
    void SetMachineList()
    {
        var pages = (_Machine.Count + _onePageMachineCounts - 1) / _onePageMachineCounts;
        while (_scrollRect.Count < pages) _machineTemplate.Spawn(_scrollRect.Content);
        foreach (var group in _machineGroups)
            if (group.MachinePages >= pages) Park(group);
        while (_scrollRect.Count > pages) _scrollRect.Content.Children[^1].Despawn();
        if (_scrollRect.Current >= pages) _scrollRect.GoTo(pages - 1, atOnce: true);
        Show(_scrollRect.Current, isChanged: true);
    }

    /// <summary>Brings the tiles to the page and its neighbours.</summary>
    void Show(int page, bool isChanged)
    {
        var (pages, count) = (_scrollRect.Count, _machineGroups.Length);
        OnPage.Raise(Math.Min(page + 1, pages), pages);
        var first = Math.Clamp(page - count / 2, 0, Math.Max(0, pages - count));
        for (var shown = first; shown < Math.Min(first + count, pages); shown++)
        {
            // Each group keeps to every third page or so: then only those move that have gone out of sight.
            var group = _machineGroups[shown % count];
            if (group.MachinePages == shown && !isChanged) continue;
            group.MachinePages = shown;
            group.Owner.SetParent(_scrollRect.Content.Children[shown], keepPlace: false);
            group.Owner.Active = true;
            var start = shown * _onePageMachineCounts;
            group.SetMachineDatas(CollectionsMarshal.AsSpan(_Machine).Slice(start, Math.Min(_onePageMachineCounts, _Machine.Count - start)));
        }
    }

    void Park(MachineGroup group)
    {
        group.MachinePages = -1;
        group.Owner.Active = false;
        group.Owner.SetParent(_machineGroupRoot, keepPlace: false);
    }
}
