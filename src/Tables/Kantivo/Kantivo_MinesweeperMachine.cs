namespace BetGameModule;

/// <summary>Starts a map for a bet, opens its cells one by one, and lays them out.</summary>
public sealed class Kantivo_MinesweeperMachine : MonoSingleton<Kantivo_MinesweeperMachine>
{
    /// <summary>The cells of one kind of map. Whoever lays it out brings it into view.</summary>
    public sealed record MinesAndType(int Type, Kantivo_MinesItem[] MinesItems)
    {
        public readonly IntEvent OnInit = new();
    }

    /// <summary>One row of cells.</summary>
    public readonly record struct IntDimensional(int[] Rolls);

    /// <summary>
    /// The map as the server tells it. A cell is 0 while it is closed, up to 9 for gold, 10 for a present, and above that a
    /// mine.
    /// </summary>
    public readonly record struct Reserved
    {
        public int ColumnSize { get; init; }

        public int RowSize { get; init; }

        public int MinesNum { get; init; }

        public int BonusNum { get; init; }

        /// <summary>How many cells hold gold.</summary>
        public int SpaceCount { get; init; }

        /// <summary>What a developer's engine counts besides. The client leaves it at 0.</summary>
        public int Rank { get; init; }

        public int ZeroFlag { get; init; }

        public int CurrentBonus { get; init; }

        /// <summary>Where the mines lie, for the engine to fill.</summary>
        public IntDimensional[] MinesRoll { get; init; }

        /// <summary>Not 0 where cells have been opened.</summary>
        public int CheckState { get; init; }

        /// <summary>3 and 4 are over.</summary>
        public int State { get; init; }

        public int BonusObj { get; init; }

        public IntDimensional[] CurrentRoll { get; init; }

        public double BonusWin { get; init; }

        public double Win { get; init; }

        public double TotalWin { get; init; }

        public bool IsOver => State is 3 or 4;
    }

    public readonly IntEvent _OnBonusObj = new(),
        _OnMoneyBag = new(),
        _OnBonus = new(),
        _OnTotalMoneyBag = new(),
        _OnTotalBonus = new(),
        _OnInit = new();
    public readonly BoolEvent _OnMoneyBagCompleted = new(),
        _OnBonusCompleted = new();
    public readonly SceneEvent _OnStart = new(),
        _OutOfCoinsEvent = new();
    public readonly ReservedEvent _OnPlay = new();

    Kantivo_MinesItem[] _currentMinesItems = [];
    int _curBonusCount,
        _curMoneyBagCount;

    public required Kantivo_MinesweeperManager Manager { get; init; }

    /// <summary>Stands beside it where maps come from a server.</summary>
    public Kantivo_ServerPlayBackend? _serverPlayBackend { get; private set; }

    public required MinesAndType[] _minesAndTypes { get; init; }

    /// <summary>Where maps come from.</summary>
    public BackendType _backendType { get; init; }

    public Kantivo_PayTableParameter PayTableParameter { get; init; } = new();

    public BetData[] Bets => PayTableParameter.Bets;

    /// <summary>A map is being started.</summary>
    public bool IsPlay { get; set; }

    public Reserved ReservedData { get; private set; }

    static PlayerProxy Player => PlayerProxy.Instance;

    BetData Bet => Bets[Player.ChildBetLevel];

    /// <summary>Of several lists the last one holds that has a choice in it. A map that nobody knows here can't be played.</summary>
    public void InitBet(IEnumerable<object?> betRecords)
    {
        foreach (var list in betRecords.OfType<List<object?>>())
            if (
                list.OfType<Dictionary<string, object?>>()
                    .Select(static bet => new BetData(bet.Number("bet"), bet.Whole("size")))
                    .Where(bet => Array.Exists(_minesAndTypes, map => map.Type == bet.Size))
                    .ToArray() is
                { Length: > 1 } bets
            )
                PayTableParameter.Bets = bets;
        // The last game may have had more bets.
        Player.ChildBetLevel = Math.Clamp(Player.ChildBetLevel, 0, Math.Max(0, Bets.Length - 1));
    }

    public void Init(int type)
    {
        if (IsPlay || Bets.Length == 0 || Bet.Bet <= 0)
            return;
        if (Bet.Bet > Player.Chip + Player.Gold)
        {
            _OutOfCoinsEvent.Raise();
            return;
        }

        if (_backendType == BackendType.Dll)
        {
            Manager.InitRandomEngineMap(type);
            return;
        }

        IsPlay = true;
        if (_serverPlayBackend is null)
            return;
        Manager.Forget(type);
        _serverPlayBackend.Request(type, Bet.Bet, true, Kantivo_OnInit);
    }

    /// <param name="index">Below zero the player takes what he has won.</param>
    public void Play(int index)
    {
        if (_backendType != BackendType.Dll)
            _serverPlayBackend?.Request(index, Bet.Bet, false, Kantivo_OnPlay);
        else if (index < 0)
            Manager.EndGame();
        else
            Manager.SelectMines(index);
    }

    /// <summary>The cells of the map that is seen.</summary>
    public Kantivo_MinesItem[] GetCurrentMinesItems() => _currentMinesItems;

    public void InitializeMap(int type) => InitializeMap(type, Manager.Map);

    public void InitializeMap(int type, Reserved reserved)
    {
        var map = Array.Find(_minesAndTypes, one => one.Type == type)!;
        _currentMinesItems = map.MinesItems;
        map.OnInit.Raise(type);
        for (var i = 0; i < reserved.ColumnSize; i++)
        for (var j = 0; j < reserved.RowSize; j++)
            _currentMinesItems[i * reserved.RowSize + j].InitData(j + 1, i + 1, reserved.CurrentRoll[i].Rolls[j], i * reserved.RowSize + j);
        _OnBonusObj.Raise(reserved.BonusObj);
        CheckPrizeState(reserved);
        ReservedData = reserved;
    }

    public void CheckPrizeState(Reserved reserved)
    {
        var cells = reserved.CurrentRoll.SelectMany(static row => row.Rolls).ToArray();
        (_curBonusCount, _curMoneyBagCount) = (cells.Count(static cell => cell == 10), cells.Count(static cell => cell is > 0 and < 10));
        _OnMoneyBagCompleted.Raise(_curMoneyBagCount == reserved.SpaceCount);
        _OnBonusCompleted.Raise(_curBonusCount == reserved.BonusNum);
        _OnMoneyBag.Raise(_curMoneyBagCount);
        _OnBonus.Raise(_curBonusCount);
        _OnTotalBonus.Raise(reserved.BonusNum);
        _OnTotalMoneyBag.Raise(reserved.SpaceCount);
    }

    public void AddMoneyBag()
    {
        _OnMoneyBag.Raise(++_curMoneyBagCount);
        if (_curMoneyBagCount == ReservedData.SpaceCount)
            _OnMoneyBagCompleted.Raise(true);
    }

    public void AddBonus()
    {
        _OnBonus.Raise(++_curBonusCount);
        if (_curBonusCount == ReservedData.BonusNum)
            _OnBonusCompleted.Raise(true);
    }

    protected override void Started()
    {
        if (_backendType == BackendType.Server && (_serverPlayBackend = Get<Kantivo_ServerPlayBackend>()) is null)
            Debug.LogError("請掛上ServerBetGameBackend!");
        if (_backendType == BackendType.Dll && Get<Kantivo_MinesweeperManager>() is null)
            Debug.LogError("請掛上Kantivo_MinesweeperManager!");
        _OnStart.Raise();
    }

    public void Kantivo_OnInit(Reserved reserved, bool isApiDone)
    {
        Player.SubtractPlayerCredit(-Bet.Bet);
        Manager.SetMapSetting(Manager.MinesweeperType);
        _OnInit.Raise(Manager.MinesweeperType);
        IsPlay = false;
    }

    public void Kantivo_OnPlay(Reserved reserved, bool isApiDone)
    {
        _OnPlay.Raise(reserved);
        IsPlay = false;
    }
}
