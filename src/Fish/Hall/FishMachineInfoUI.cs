/// <summary>What there is to know of one cannon: who plays there, and what was caught with it.</summary>
public sealed class FishMachineInfoUI : Component
{
    /// <summary>
    /// The page that is open. List stands for the greetings: ShowContent raises
    /// _OnOpenGreetingsEvent for it.
    /// </summary>
    public enum MachineStatus
    {
        Winning,
        List,
    }

    public BasicSpriteParameter BasicSpriteParameter = FishLook.Faces;

    /// <summary>The fish themselves, as they swim.</summary>
    public BasicPrefabParameter BasicPrefabParameter = FishModels.Names;

    /// <summary>Null at the machine itself.</summary>
    public FishMachineList? _MachineList;

    public MachineHoldUI_05_1? _MachineHoldUI_05_1;

    /// <summary>How many seats a machine has, and the number of its first.</summary>
    public int _seatNumberCount = FishSheet.Seats,
        _seatNumberStartIndex;

    public required Button _leftButton { get; init; }

    public required Button _rightButton { get; init; }

    public required SceneObject _enterButton { get; init; }

    public required SceneObject _PlayerInfoButton { get; init; }

    public required PhotoSticker _playerPic { get; init; }

    public required Toggle _winningButton { get; init; }

    public required Toggle _listButton { get; init; }

    public required Image _HoldMachineImage { get; init; }

    /// <summary>Kept by another, and by the player himself.</summary>
    public required Sprite[] _HoldMachineSprite { get; init; }

    public readonly StringIntEvent _OnOpenBigWinListEvent = new(),
        _OnOpenGreetingsEvent = new();
    public readonly IntEvent _seatNumberEvent = new(),
        _tableIdEvent = new();
    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    public MachineStatus _status { get; private set; }

    /// <summary>
    /// Not null even before a seat is chosen; CheckMachineState knows that case by the empty table
    /// id.
    /// </summary>
    public FishSeatListData _nowMachine { get; private set; } = new();

    /// <summary>
    /// Empty where there is no list. First and Last read its ends, so they may be used only after a
    /// test of Count.
    /// </summary>
    IReadOnlyList<FishTableListData> Tables => _MachineList?.nowTableList ?? [];

    /// <summary>
    /// The seat must be set first, because OpenWinning asks for the records of _nowMachine.
    /// </summary>
    public void OpenMachineInfoUI(string tableId, int seatNumber)
    {
        SetMachineIndex(tableId, seatNumber);
        OpenWinning();
    }

    public void OpenWinning() => Open(MachineStatus.Winning);

    public void OpenList() => Open(MachineStatus.List);

    public void OpenPanel() => _OpenPanel.Raise();

    public void ClosePanel() => _ClosePanel.Raise();

    /// <summary>Orders the seats of all machines.</summary>
    public int GetRealMachineIndex(string tableId, int seatNumber) => seatNumber + Number(tableId) * _seatNumberCount;

    /// <summary>
    /// Steps along the seats of all machines as one row. With 4 seats from 1, table 7 seat 4 is
    /// place 32, and a step of 1 hands on "seat 5" of table 7, place 33, which Find turns into
    /// table 8 seat 1. Past either end the seat stays, but its records are asked for again.
    /// </summary>
    public void MachineIndexChange(int step)
    {
        var target = GetRealMachineIndex(_nowMachine.tableId, _nowMachine.seatNumber) + step;
        // Count is tested first, as First and Last fail on an empty list.
        if (Tables.Count > 0 && target >= First && target <= Last)
            SetMachineIndex(_nowMachine.tableId, _nowMachine.seatNumber + step);
        ShowContent();
    }

    /// <summary>
    /// Find may give another seat than the one asked for, so everything after it reads _nowMachine
    /// and not the parameters. Records are not requested here; that is left to the caller.
    /// </summary>
    public void SetMachineIndex(string tableId, int seatNumber)
    {
        _nowMachine = Find(tableId, seatNumber);
        _seatNumberEvent.Raise(_nowMachine.seatNumber);
        _tableIdEvent.Raise(Number(_nowMachine.tableId));
        // An arrow goes dead at the first or last place shown, measured from the seat that was
        // found.
        var place = GetRealMachineIndex(_nowMachine.tableId, _nowMachine.seatNumber);
        (_leftButton.Usable, _rightButton.Usable) = (Tables.Count > 0 && First < place, Tables.Count > 0 && Last > place);
        _HoldMachineImage.Owner.Active = _nowMachine.status is "reserve" or "myReserve";
        // Any other status also gets the first sprite, which doesn't matter as the image is hidden
        // then.
        _HoldMachineImage.Sprite = _HoldMachineSprite[_nowMachine.status == "myReserve" ? 1 : 0];
        // Where the server still sees the player himself he may sit down again.
        var isPlaying = _nowMachine.status == "playing" && _nowMachine.playerInfo.uid != PlayerProxy.Instance.Id;
        (_enterButton.Active, _PlayerInfoButton.Active, _playerPic.Owner.Parent!.Active) = (!isPlaying, isPlaying, isPlaying);
        // The photo is set only when another player sits there; otherwise the object around it is
        // hidden.
        if (isPlaying)
            _playerPic.PhotoStickerUrl = _nowMachine.playerInfo.avatar;
    }

    /// <summary>
    /// Brings status, buttons and photo up to date after a change in the list, without asking for
    /// the records again. Before a first seat is chosen there is nothing to look up.
    /// </summary>
    public void CheckMachineState()
    {
        if (_nowMachine.tableId.Length > 0)
            SetMachineIndex(_nowMachine.tableId, _nowMachine.seatNumber);
    }

    public void EnterMachine() =>
        _MachineHoldUI_05_1?.EnterMachine(_nowMachine.tableId, _nowMachine.seatNumber, _nowMachine.status, _nowMachine.isShut);

    /// <summary>
    /// The uid is that of the seat last looked up. SetMachineIndex shows the button for this only
    /// while somebody else plays there.
    /// </summary>
    public void OpenPlayerInfo()
    {
        ClosePanel();
        OtherProfileWindow.Open(_nowMachine.playerInfo.uid);
    }

    /// <summary>The player's own cannon, seen from his seat.</summary>
    public void OpenInGameFishScene()
    {
        // The seat is put together from the player's own data instead of going through
        // SetMachineIndex, since it needs no machine list.
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        _nowMachine = new FishSeatListData
        {
            tableId = seat.TableId,
            seatNumber = seat.SeatNumber,
            status = "playing",
        };
        _seatNumberEvent.Raise(seat.SeatNumber);
        _tableIdEvent.Raise(Number(seat.TableId));
        OpenWinning();
        _HoldMachineImage.Owner.Active = false;
    }

    /// <summary>
    /// Both ends rely on the tables being in rising order of their numbers. With tables 7 to 9 and
    /// 4 seats from 1, First is 1 + 28 = 29 and Last is 4 + 36 = 40.
    /// </summary>
    int First => GetRealMachineIndex(Tables[0].tableId, _seatNumberStartIndex);

    int Last => GetRealMachineIndex(Tables[^1].tableId, _seatNumberStartIndex + _seatNumberCount - 1);

    /// <summary>
    /// The button is set here too, because a page can also open without a click on it, as
    /// OpenMachineInfoUI does.
    /// </summary>
    void Open(MachineStatus status)
    {
        _status = status;
        OpenPanel();
        (status == MachineStatus.Winning ? _winningButton : _listButton).SetQuietly(true);
        ShowContent();
    }

    /// <summary>
    /// Raises the event of the open page with the current seat; in the window this makes that page
    /// send its request.
    /// </summary>
    void ShowContent() =>
        (_status == MachineStatus.Winning ? _OnOpenBigWinListEvent : _OnOpenGreetingsEvent).Raise(
            _nowMachine.tableId,
            _nowMachine.seatNumber
        );

    /// <summary>That seat, or the next one on the way there at a machine that is shown.</summary>
    FishSeatListData Find(string tableId, int seatNumber)
    {
        // Comparing the two places tells the way: a greater one walks up, a smaller one down, and
        // equal ones mean that the same seat is looked up again. A table id that is no number
        // counts as 0.
        var (place, now) = (GetRealMachineIndex(tableId, seatNumber), GetRealMachineIndex(_nowMachine.tableId, _nowMachine.seatNumber));
        // Where only free machines are shown, the one that is looked at may just have lost its last free seat.
        if (place == now && _MachineList?.SeatOf(tableId, seatNumber) is { } same)
            return same;
        // Goes on place by place until it meets a table that is shown. With 4 seats from 1 and
        // only tables 7 and 9 shown, a step up from table 7 seat 4 tries 33 to 36, all at table 8,
        // and stops at 37, which is table 9 seat 1.
        while (true)
        {
            // The first number is taken off before dividing and put back afterwards. Place 32
            // gives 31 / 4 = 7, rest 3, so seat 4 of table 7; dividing 32 itself would land at
            // table 8.
            var (table, seat) = Math.DivRem(place - _seatNumberStartIndex, _seatNumberCount);
            seat += _seatNumberStartIndex;
            if (_MachineList?.CheckHasThisMachine($"{table}", seat) == true)
                return _MachineList.GetFishSeatListData($"{table}", seat) ?? new FishSeatListData();
            // Count comes first, for First and Last need a table. Equal places must end here as
            // well, because a step of 0 would go round for ever.
            if (Tables.Count == 0 || place == now || place < First || place > Last)
                return new FishSeatListData();
            place += Math.Sign(place - now);
        }
    }

    /// <summary>Tables are numbered, and their numbers come as texts.</summary>
    public static int Number(string tableId) => int.TryParse(tableId, out var number) ? number : 0;
}

/// <summary>A catch that is remembered at a cannon.</summary>
public sealed record FishMachineBigWinListData(
    string nickname,
    string fishType,
    string fishName,
    double fishMultiply,
    double totalWin,
    string avatar
)
{
    public static FishMachineBigWinListData Read(Dictionary<string, object?> row) =>
        new(
            row.Text("nickname"),
            row.Text("fishType"),
            row.Text("fishName"),
            row.Number("fishMultiply", 0),
            row.Number("totalWin", 0),
            row.Text("avatar")
        );
}

/// <summary>A cannon's catches, or what those who made them left there. The seat that was asked for last counts.</summary>
public abstract class FishSeatRecords : Component
{
    public required RpcRequester _rpcRequester { get; init; }

    public required SceneObject LoadingWaitPanel { get; init; }

    public required SceneObject NothingPanel { get; init; }

    /// <summary>The rows, in order.</summary>
    public required FishMachineBigWinListItem[] FishMachineBigWinListDatas { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    /// <summary>Whoever looks on from seat to seat waits for no answer but the last.</summary>
    Ask Records =>
        field ??= new(_rpcRequester, Path, "GET")
        {
            Refusing = Refusing.InPassing,
            IsRenewed = true,
            Sign = LoadingWaitPanel,
        };

    /// <summary>
    /// Read once, when Records is first used and the request is made; a later change would have no
    /// effect.
    /// </summary>
    protected abstract string Path { get; }

    /// <summary>
    /// The old rows and the empty note go before the request is sent, so the last seat's records
    /// are not taken for this one's while the answer is awaited.
    /// </summary>
    public void OpenPanel(string tableId, int seatNumber)
    {
        _OpenPanel.Raise();
        OnIntial();
        NothingPanel.Active = false;
        Records.Send(
            new()
            {
                ["gameId"] = PlayerProxy.Instance._PlayerMachineInfo.GameId,
                ["tableId"] = tableId,
                ["seatNumber"] = seatNumber,
            },
            reply => Show(reply.Maps("data"))
        );
    }

    public void ClosePanel()
    {
        StopGetAPI();
        _ClosePanel.Raise();
    }

    /// <summary>An answer that is still on its way is not shown.</summary>
    public void StopGetAPI() => Records.Forget();

    /// <summary>
    /// Only hides the rows. Their texts and fish stay until SetData replaces them.
    /// </summary>
    public void OnIntial()
    {
        foreach (var row in FishMachineBigWinListDatas)
            row.Owner.Active = false;
    }

    void Show(Dictionary<string, object?>[] rows)
    {
        OnIntial();
        NothingPanel.Active = rows.Length == 0;
        // The shorter of the two lengths counts: of eight records five rows show five, and with
        // three records two rows stay hidden.
        for (var i = 0; i < Math.Min(rows.Length, FishMachineBigWinListDatas.Length); i++)
        {
            FishMachineBigWinListDatas[i].Owner.Active = true;
            FishMachineBigWinListDatas[i].SetData(rows[i]);
        }
    }
}

public sealed class FishMachineBigWinList : FishSeatRecords
{
    protected override string Path => "/api/fishTable/bigWinList";
}

public sealed class FishMachineGreetings : FishSeatRecords
{
    protected override string Path => "/api/fishTable/greetings";
}

public sealed class FishMachineBigWinListItem : Component
{
    public required FishMachineInfoUI _FishMachineInfoUI { get; init; }

    /// <summary>Makes the fish, and where it swims.</summary>
    public PrefabObjectPool? _PrefabObjectPool;

    public SceneObject? _PrefabRoot;

    public readonly StringEvent _nicknameEvent = new(),
        _fishNameEvent = new(),
        _avatarEvent = new();
    public readonly SpriteEvent _fishTypeEvent = new();
    public readonly DoubleEvent _fishMultiplyEvent = new(),
        _totalWinEvent = new();

    public void DespawnObject()
    {
        // The children are copied first, so taking a fish away can't disturb the walk through
        // them.
        foreach (var fish in _PrefabRoot?.Children.ToArray() ?? [])
            fish.Despawn();
    }

    public void SetData(Dictionary<string, object?> record) => SetData(FishMachineBigWinListData.Read(record));

    public void SetData(FishMachineBigWinListData data)
    {
        // The fish of the previous record must go first, or a row that is filled again would hold
        // two.
        DespawnObject();
        _nicknameEvent.Raise(data.nickname);
        _fishNameEvent.Raise(data.fishName);
        _fishMultiplyEvent.Raise(data.fishMultiply);
        _totalWinEvent.Raise(data.totalWin);
        _avatarEvent.Raise(data.avatar);
        // The key is checked before the sprite is fetched; a type without one raises no event.
        if (_FishMachineInfoUI.BasicSpriteParameter.CheckKey(data.fishType))
            _fishTypeEvent.Raise(_FishMachineInfoUI.BasicSpriteParameter.GetSprite(data.fishType));
        // A model needs a root and a name that is neither null nor empty. It is put under the
        // root, where DespawnObject will find it next time.
        if (_PrefabRoot is not null && _FishMachineInfoUI.BasicPrefabParameter.GetPrefabNameByName(data.fishType) is { Length: > 0 } model)
            _PrefabObjectPool?.GetGameObject(model, _PrefabRoot, _PrefabRoot)?.Active = true;
    }
}
