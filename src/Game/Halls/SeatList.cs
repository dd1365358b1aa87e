using System.Runtime.InteropServices;

/// <summary>
/// The places of a game's hall, in pages of tiles. However many there are, only a few pages have tiles: these move along with
/// the player.
/// </summary>
/// <param name="perPage">How many places a page has, unless the scene says otherwise.</param>
public abstract class SeatList<T>(int perPage) : Component
    where T : class
{
    public RpcRequester _rpcRequester { get; set; } = null!;

    public PageView _scrollRect { get; set; } = null!;

    /// <summary>Makes the empty places of the pages.</summary>
    public Pool _machineTemplate { get; set; } = null!;

    /// <summary>Places for which a page has no tile are not shown.</summary>
    public int _onePageMachineCounts = perPage;

    public SeatPage<T>[] _machineGroups { get; set; } = [];

    /// <summary>Takes the tiles that no page needs.</summary>
    public SceneObject _machineGroupRoot { get; set; } = null!;

    public string _noFreeMachineMsgKey = "b120";

    /// <summary>The number of the first page.</summary>
    public int _startPage = 1;

    /// <summary>The player wants any place: with the game's id, and behind it what a shot costs where that is his choice, too.</summary>
    public readonly StringEvent OnPlayNow = new();

    /// <summary>The hall can't be shown; or it can, after all.</summary>
    public readonly BoolEvent _OnGameNotOpenPanel = new();

    /// <summary>Somebody came to a place, left it or holds it, or the hall was listed anew.</summary>
    public readonly SceneEvent OnChange = new();

    /// <summary>How many places are shown, when there are any.</summary>
    public readonly IntEvent _gettingMaxMachineCount = new();

    /// <summary>The hall was listed anew: with the number of its first page.</summary>
    public readonly IntEvent _OnResetPageEvent = new();

    /// <summary>With the id of the hall's game; -1 for the islands, which have none.</summary>
    public readonly IntEvent _settingGameId = new();

    /// <summary>The number of the page that is seen, and how many there are.</summary>
    public readonly IntIntEvent OnPage = new();

    /// <summary>They say which places are shown: all, or only free ones.</summary>
    public Toggle? _AllMachineButton,
        _FreeMachineButton;

    readonly List<T> _all = [],
        _free = [];
    List<T> _Machine = [];
    int _load,
        _room;

    /// <summary>The server has said what there is, and be it nothing.</summary>
    protected bool IsKnown { get; private set; }

    public IReadOnlyList<T> AllMachine => _all;

    public IReadOnlyList<T> FreeMachine => _free;

    /// <summary>Those that are shown, in the server's order. Others can take their place until something in the hall changes.</summary>
    public IReadOnlyList<T> Machine
    {
        get => _Machine;
        set
        {
            _Machine = [.. value];
            SetMachineList();
        }
    }

    /// <summary>Shows all places, or only those where somebody can sit down.</summary>
    public bool IsAllMachine
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            SetMachineStateButton(value);
            // A scene may decide it before there are any pages.
            if (_machineGroups.Length == 0)
                return;
            ShowMachines();
            _scrollRect.GoTo(0, atOnce: true);
            CheckFreeMachine();
        }
    } = true;

    protected static PlayerProxy Player => PlayerProxy.Instance;

    public virtual void EnterNow() => OnPlayNow.Raise(Player._PlayerMachineInfo.GameId);

    /// <summary>Says whose hall it is.</summary>
    /// <param name="_">For whoever was told of a game: only the player's own counts.</param>
    public void SetGameId(string _ = "") => _settingGameId.Raise(int.TryParse(Player._PlayerMachineInfo.GameId, out var id) ? id : -1);

    protected override void Started() => SocketDataBaseProxy.Instance.OnConnected.Add(GetMachineList);

    /// <summary>Fetches the hall, and hears of its changes from then on.</summary>
    public void GetMachineList()
    {
        var load = ++_load;
        _OnGameNotOpenPanel.Raise(false);
        if (GameTables.Games.Find(Player._PlayerMachineInfo.GameId) is null)
        {
            KickRoom();
            return;
        }

        // Nobody sees the places of one hall under the name of another, nor sits down at them.
        if (_room != Player.BetLevel && _all.Count > 0)
        {
            SlotMachineDataBaseProxy.Instance.DestroySlotMachineTopic();
            IsKnown = false;
            Replace(FindKnown());
        }

        _room = Player.BetLevel;
        var isAnswered = false;
        Fetch(
            reply =>
            {
                isAnswered = true;
                if (load == _load)
                    TakeMachines(Read(reply), isOpen: true);
            },
            error =>
            {
                Close();
                WindowManager.Instance.Prompt(error.Code == "034.013" ? Wording.Of("a178") : error.Message);
            },
            Close
        );

        // It is refused, or no answer has come at all.
        void Close()
        {
            if (isAnswered || load != _load)
                return;
            isAnswered = true;
            TakeMachines([], isOpen: false);
        }
    }

    /// <summary>Without a game there is no hall.</summary>
    public static void KickRoom() => RpcRequester.ShowErrorAndGoToExitRoom("NetworkReboot", isGoToBoot: true);

    public void SetMachineStateButton(bool isAll) => (isAll ? _AllMachineButton : _FreeMachineButton)?.IsOn = true;

    /// <summary>From all places to the free ones, and back.</summary>
    public void SwitchAllMachine() => IsAllMachine = !IsAllMachine;

    /// <summary>Who looks for a free place hears when there is none.</summary>
    public virtual void CheckFreeMachine()
    {
        if (!IsAllMachine && _free.Count == 0 && IsKnown)
            Refusals.Prompt(_noFreeMachineMsgKey);
    }

    /// <summary>A window about one of the places says at once what has become of it. A hall that is closed has none.</summary>
    public void Follow(Component window, Action look, Action close)
    {
        OnChange.To(window, w =>
        {
            if (w.Owner.ActiveInTree)
                look();
        });
        _OnGameNotOpenPanel.To(window, (w, isClosed) =>
        {
            if (isClosed && w.Owner.ActiveInTree)
                close();
        });
    }

    /// <summary>Another page has come into view.</summary>
    public void SetPageText(int page) => Show(page, isChanged: false);

    /// <summary>What was told of the player's hall before it is listed.</summary>
    protected virtual IEnumerable<T> FindKnown() => [];

    protected abstract void Fetch(RpcRequester.RpcResponse take, Action<ErrorInfo> refuse, Action finished);

    protected abstract IEnumerable<T> Read(Dictionary<string, object?> reply);

    protected abstract bool IsFree(T place);

    /// <summary>Tells it from all others of the hall.</summary>
    protected abstract string NameOf(T place);

    /// <summary>Takes over what has become of a place, if the hall has it.</summary>
    protected void Change(T changed)
    {
        var index = _all.FindIndex(place => NameOf(place) == NameOf(changed));
        if (index >= 0)
            _all[index] = changed;
        Renew();
    }

    /// <summary>Something in the hall has changed.</summary>
    protected void Renew()
    {
        FindFree();
        ShowMachines();
        OnChange.Raise();
    }

    /// <summary>The tile of a place, if it has one now.</summary>
    /// <param name="isSeen">Only on the page that the player sees.</param>
    protected SeatTile<T>? TileOf(T place, bool isSeen = true)
    {
        var index = _Machine.FindIndex(shown => NameOf(shown) == NameOf(place));
        var page = index / _onePageMachineCounts;
        if (index < 0 || (isSeen && page != _scrollRect.Current))
            return null;
        return Array.Find(_machineGroups, group => group.MachinePages == page)?.Machines.ElementAtOrDefault(index % _onePageMachineCounts);
    }

    /// <summary>Shows other places of the same hall, such as those of another bet, from the first page.</summary>
    protected void Replace(IEnumerable<T> places)
    {
        Fill(places);
        _scrollRect.GoTo(0, atOnce: true);
    }

    void Fill(IEnumerable<T> places)
    {
        _all.Clear();
        _all.AddRange(places);
        FindFree();
        ShowMachines();
    }

    void ShowMachines() => Machine = IsAllMachine ? _all : _free;

    void TakeMachines(IEnumerable<T> machines, bool isOpen)
    {
        IsKnown = isOpen;
        Fill(machines);
        var left = _Machine.FindIndex(place => NameOf(place) == Player._PlayerMachineInfo.LeftPlace);
        Player._PlayerMachineInfo.LeftPlace = "";
        if (!isOpen)
        {
            _OnGameNotOpenPanel.Raise(true);
            SlotMachineDataBaseProxy.Instance.DestroySlotMachineTopic();
            return;
        }

        SlotMachineDataBaseProxy.Instance.InitSlotMachineTopic();
        SetMachineStateButton(IsAllMachine);
        // Whoever gets up finds himself before the place that he has left, and whoever was here already stays where he was.
        var page = left >= 0 ? left / _onePageMachineCounts : _scrollRect.Current;
        _OnResetPageEvent.Raise(_startPage);
        _scrollRect.GoTo(page, atOnce: true);
        OnChange.Raise();
    }

    void FindFree()
    {
        _free.Clear();
        _free.AddRange(_all.Where(IsFree));
    }

    /// <summary>As many pages as the places take; the player stays where he is, if that page still exists.</summary>
    void SetMachineList()
    {
        var pages = (_Machine.Count + _onePageMachineCounts - 1) / _onePageMachineCounts;
        while (_scrollRect.Count < pages)
            _machineTemplate.Spawn(_scrollRect.Content);
        DespawnPool(pages);
        if (_scrollRect.Current >= pages)
            _scrollRect.GoTo(pages - 1, atOnce: true);
        Show(_scrollRect.Current, isChanged: true);
        if (_Machine.Count > 0)
            _gettingMaxMachineCount.Raise(_Machine.Count);
    }

    /// <summary>Gives back the empty pages from that one on; their tiles wait for others.</summary>
    public void DespawnPool(int pages)
    {
        foreach (var group in _machineGroups)
            if (group.MachinePages >= pages)
                Park(group);
        while (_scrollRect.Count > pages)
            _scrollRect.Content.Children[^1].Despawn();
    }

    /// <summary>Brings the tiles to the page and its neighbours.</summary>
    void Show(int page, bool isChanged)
    {
        var (pages, count) = (_scrollRect.Count, _machineGroups.Length);
        OnPage.Raise(pages > 0 ? page + _startPage : 0, pages);
        var first = Math.Clamp(page - count / 2, 0, Math.Max(0, pages - count));
        for (var shown = first; shown < Math.Min(first + count, pages); shown++)
        {
            // Each group keeps to every third page or so: then only those move that have gone out of sight.
            var group = _machineGroups[shown % count];
            if (group.MachinePages == shown && !isChanged)
                continue;
            group.MachinePages = shown;
            group.Owner.SetParent(_scrollRect.Content.Children[shown], keepPlace: false);
            group.SetPositionZero();
            group.Owner.Active = true;
            var start = shown * _onePageMachineCounts;
            group.SetMachineDatas(
                CollectionsMarshal.AsSpan(_Machine).Slice(start, Math.Min(_onePageMachineCounts, _Machine.Count - start))
            );
        }
    }

    void Park(SeatPage<T> group)
    {
        group.MachinePages = -1;
        group.Owner.Active = false;
        group.Owner.SetParent(_machineGroupRoot, keepPlace: false);
    }
}
