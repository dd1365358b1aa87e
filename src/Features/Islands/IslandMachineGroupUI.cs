/// <summary>An island from afar, with a light for each of its machines.</summary>
public sealed class IslandMachineGroupUI : SeatTile<IslandMachineData>
{
    public required IslandMachinePlatformParameter _platformParameter { get; init; }

    /// <summary>In the order of the seats.</summary>
    public required IslandMachineGroupSetItem[] _islandMachineGroupSetItems { get; init; }

    public readonly SpriteEvent _bgEvent = new(),
        OnBanner = new();
    public readonly StringEvent _islandIdEvent = new(),
        _islandTitleEvent = new();
    public readonly IntEvent _islandNumberEvent = new(),
        _betLevel = new();

    /// <summary>It was pressed: with the island's id.</summary>
    public readonly StringEvent _selectThisEvent = new();

    /// <summary>A large win was seen: the machine's game and number.</summary>
    public readonly StringIntEvent _machineStopBigWinEvent = new();

    /// <summary>
    /// Holds the very object given to SetMachineInfo, not a copy, so the property setters below
    /// write into the caller's island and raise no event. Until then an empty island stands here,
    /// and the getters work before any data has come.
    /// </summary>
    IslandMachineData _islandMachine = new();

    public string IslandId
    {
        get => _islandMachine.islandId;
        set => _islandMachine.islandId = value;
    }

    public int Series
    {
        get => _islandMachine.series;
        set => _islandMachine.series = value;
    }

    public int Number
    {
        get => _islandMachine.number;
        set => _islandMachine.number = value;
    }

    public string Bundle
    {
        get => _islandMachine.bundle;
        set => _islandMachine.bundle = value;
    }

    public List<IslandMachineSeatData> SeatList
    {
        get => _islandMachine.seatMacList;
        set => _islandMachine.seatMacList = value;
    }

    /// <summary>
    /// The island is stored first because the events below read it through IslandId, Number, Series
    /// and Bundle.
    /// </summary>
    public override void SetMachineInfo(IslandMachineData machine)
    {
        _islandMachine = machine;
        _islandIdEvent.Raise(IslandId);
        _islandNumberEvent.Raise(Number);
        _betLevel.Raise(PlayerProxy.Instance.BetLevel);
        _islandTitleEvent.Raise(Wording.Of(_platformParameter.GetSeriesMultiLanguage(Series)));
        // A series without a picture raises nothing, so a tile that is used again keeps the
        // background it had; the banner below follows the same rule.
        if (_platformParameter.GetSeriesBGSprite(Series) is { } background)
            _bgEvent.Raise(background);
        if (_platformParameter.GetBundleBannerSprite(Bundle) is { } banner)
            OnBanner.Raise(banner);
        // Runs over the seats, not the lights: with 4 seats and 6 lights, places 0 to 3 are set
        // and the lights at 4 and 5 keep their last look.
        for (var place = 0; place < SeatList.Count; place++)
            SetStatusItem(place, SeatList[place]);
    }

    /// <summary>Somebody sits there, or keeps it.</summary>
    public static bool CheckMachineStatus(string status) => IslandSeatView.BoolCheckMachineStatus(status);

    /// <summary>
    /// The index is the place in seatMacList, from 0; a place without a light is passed over.
    /// </summary>
    public void SetStatusItem(int index, IslandMachineSeatData seatData) =>
        _islandMachineGroupSetItems.ElementAtOrDefault(index)?.SetView(CheckMachineStatus(seatData.status), seatData);

    /// <summary>
    /// Lights the place as taken whatever the status says. IslandMachineList calls this for a "win"
    /// instead of its usual Change of the island.
    /// </summary>
    public void SetWinItem(int index, IslandMachineSeatData seatData) =>
        _islandMachineGroupSetItems.ElementAtOrDefault(index)?.SetView(true, seatData);

    public void SelectThis() => _selectThisEvent.Raise(IslandId);

    public void MachineStopBigWin(string gameId, int number) => _machineStopBigWinEvent.Raise(gameId, number);
}

/// <summary>Some of them beside each other.</summary>
public sealed class IslandMachinePage : SeatPage<IslandMachineData>
{
    /// <summary>
    /// Builds a new array at each read, and the cast throws if a tile is of another type.
    /// </summary>
    public IslandMachineGroupUI[] IslandMachineGroups => [.. Machines.Cast<IslandMachineGroupUI>()];
}

/// <summary>One machine on such an island.</summary>
public sealed class IslandMachineGroupSetItem : IslandSeatView
{
    public enum IslandMachineGroupSetType
    {
        someOne,
        noOne,
    }

    public sealed record IslandMachineGroupSetInfo(IslandMachineGroupSetType type)
    {
        public SceneEvent invoke { get; } = new();
    }

    public IslandMachineGroupSetInfo[] _setInfo = [new(IslandMachineGroupSetType.someOne), new(IslandMachineGroupSetType.noOne)];

    /// <summary>With the machine's game and number.</summary>
    public readonly StringIntEvent _OnBigWinDone = new();

    /// <summary>
    /// The seat is taken before the coins start, since StopEffect later reports from Seat. An
    /// action other than "win" passes false, as after IslandMachineList.StopBigWin has emptied it.
    /// </summary>
    public void SetView(bool hasPerson, IslandMachineSeatData seatData)
    {
        Take(seatData);
        Array
            .Find(_setInfo, info => info.type == (hasPerson ? IslandMachineGroupSetType.someOne : IslandMachineGroupSetType.noOne))
            ?.invoke.Raise();
        PlayBigWinCoinEffect(seatData.action == "win");
    }

    /// <summary>
    /// Game and number together are what IslandMachineList.StopBigWin searches by;
    /// IslandMachineGroupSeatUI reports the place on the island instead.
    /// </summary>
    public override void StopEffect() => _OnBigWinDone.Raise(Seat.gameId, Seat.number);

    /// <summary>The hut itself lights up under the coins.</summary>
    protected override void WinBegins(Effect effect)
    {
        // Picture, size and position are copied before the base method goes on, so the light
        // already matches the hut. If either image is missing, the copy is skipped and the effect
        // still begins.
        if (Owner.Find<Image>(hiddenToo: true) is { } hut && effect.Owner.Find<Image>(hiddenToo: true) is { } light)
            (light.Sprite, light.Owner.Size, light.Owner.Position) = (hut.Sprite, hut.Owner.Size, hut.Owner.Position);
        base.WinBegins(effect);
    }

    /// <summary>For developers: coins, as if much had just been won there.</summary>
    public void Test() => PlayBigWinCoinEffect(true);
}
