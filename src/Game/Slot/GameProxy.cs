namespace SlotModule;

/// <summary>
/// What a slot game must know after its scene has changed or the program has ended: the games that are owed, and whether the last spin was shown to its end.
/// </summary>
public sealed class GameProxy : MonoSingleton<GameProxy>
{
    public sealed class GameData
    {
        public int FreeGameCurrentCount, FreeGameTotalCount, BonusGameCurrentCount, BonusGameTotalCount;
        public double FreeGameBet, FreeGameWin;

        /// <summary>Automatic spins that are left, and all of the run.</summary>
        public int AutoCurrentCount, AutoTotalCount;

        /// <summary>A spin was asked for, and its show has not ended.</summary>
        public bool IsSpinOpen;

        public string ShownSpinId = "";

        /// <summary>What the machine showed before its free games.</summary>
        public int[] Window = [];
    }

    public readonly IntEvent _OnFreeGameCurrentCount = new(), _OnFreeGameTotalCount = new();
    public readonly IntEvent _OnBonusGameCurrentCount = new(), _OnBonusGameTotalCount = new();

    GameData _data = new();

    public required string GameId { get; init; }

    public LoadingData LoadingData { get; } = new();

    /// <summary>The last spins of the main game and of the free games.</summary>
    public SlotModule_SlotsResponse? SlotModule_Response { get; set; }

    public SlotModule_SlotsResponse? SlotModule_FreeGameResponse { get; set; }

    /// <summary>The one of the game that is being played.</summary>
    public SlotModule_SlotsResponse? ShownResponse
    {
        get => IsInMainGame ? SlotModule_Response : SlotModule_FreeGameResponse;
        set
        {
            if (IsInMainGame) SlotModule_Response = value;
            else SlotModule_FreeGameResponse = value;
        }
    }

    /// <summary>A spin is under way, from the press of the button to the end of its show.</summary>
    public bool HasUnresolvedSpin { get; private set; }

    /// <summary>No free or bonus game is under way.</summary>
    public bool IsInMainGame => !RandEngineProxy.IsExist() || RandEngineProxy.Instance.GameSlotType == SlotType.MainGame;

    public static bool IsSpinning => IsExist() && Instance.HasUnresolvedSpin;

    public bool WasInterrupted => _data.IsSpinOpen;

    public string ShownSpinId => _data.ShownSpinId;

    public double FreeGameBet => _data.FreeGameBet;

    public double FreeGameWin { get => _data.FreeGameWin; set => _data.FreeGameWin = value; }

    public int AutoCurrentCount { get => _data.AutoCurrentCount; set => _data.AutoCurrentCount = value; }

    public int AutoTotalCount { get => _data.AutoTotalCount; set => _data.AutoTotalCount = value; }

    public SlotModule_SymbolAndAttachementRank[] Window
    {
        get => [.. _data.Window.Select(static rank => new SlotModule_SymbolAndAttachementRank((SlotModule_SymbolRank)rank))];
        set => _data.Window = [.. value.Select(static cell => (int)cell.Rank)];
    }

    /// <summary>Free games that are left, and all of the series.</summary>
    public int FreeGameCurrentCount { get => _data.FreeGameCurrentCount; set => Set(ref _data.FreeGameCurrentCount, value, _OnFreeGameCurrentCount); }

    public int FreeGameTotalCount { get => _data.FreeGameTotalCount; set => Set(ref _data.FreeGameTotalCount, value, _OnFreeGameTotalCount); }

    /// <summary>Rounds of the bonus game that are left, and all of them.</summary>
    public int BonusGameCurrentCount { get => _data.BonusGameCurrentCount; set => Set(ref _data.BonusGameCurrentCount, value, _OnBonusGameCurrentCount); }

    public int BonusGameTotalCount { get => _data.BonusGameTotalCount; set => Set(ref _data.BonusGameTotalCount, value, _OnBonusGameTotalCount); }

    /// <summary>The bonus game that is being played.</summary>
    public SlotModule_BonusResponse? SlotModule_BonusGameResponse { get; set; }

    protected override void Created()
    {
        base.Created();
        World.Notices.Paused.Add(SaveData);
        PlayerPrefsUtility.LoadDataOverwrite(_data, GameId);
        PlayerPrefsUtility.LoadDataOverwrite(LoadingData);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(SaveData);
        SaveData();
        PlayerPrefsUtility.SaveData(LoadingData);
        base.Destroyed();
    }

    public void SaveData() => PlayerPrefsUtility.SaveData(_data, GameId);

    /// <summary>From now on the server may have played a spin that the player has not seen.</summary>
    public void SpinSent()
    {
        HasUnresolvedSpin = _data.IsSpinOpen = true;
        SaveData();
    }

    /// <summary>The spin's show has ended, or there was none.</summary>
    public void SpinEnded()
    {
        HasUnresolvedSpin = _data.IsSpinOpen = false;
        if (ShownResponse is { } response) _data.ShownSpinId = response.SpinId;
        SaveData();
    }

    public void BeginFreeGames(int count, double bet)
    {
        (_data.FreeGameBet, _data.FreeGameWin) = (bet, 0);
        FreeGameTotalCount = FreeGameCurrentCount = count;
        SaveData();
    }

    public void SlotModule_CleanFreeGameResponse()
    {
        (_data.FreeGameBet, _data.FreeGameWin) = (0, 0);
        FreeGameTotalCount = FreeGameCurrentCount = 0;
        SaveData();
    }

    /// <summary>A title that has no scene for it plays none.</summary>
    public void BeginBonusGame(int rounds)
    {
        BonusGameTotalCount = BonusGameCurrentCount = GameTables.Games.Find(GameId) is { BonusGameBundleInfo.Count: > 0 } ? rounds : 0;
        SaveData();
    }

    static void Set(ref int count, int value, IntEvent changed)
    {
        if (count == value) return;
        count = value;
        changed.Raise(value);
    }
}
