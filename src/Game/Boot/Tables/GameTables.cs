/// <summary>The tables that every scene reads.</summary>
public static class GameTables
{
    /// <summary>
    /// Copied from the sheets once, when the class is initialized. The scene's name serves as the
    /// bundle's name too.
    /// </summary>
    public static readonly GameNameParameter Games = new()
    {
        GameNameParameterInformation = [.. Zelk.Sheets.Games.All.Select(static game => new GameNameParameterInformation
        {
            GameId = game.Id, SceneName = game.Scene, GameType = game.Kind, GameName = game.NameKey, BundleName = game.Scene,
            FreeGameBundleName = game.FreeGameScene, BonusGameBundleName = game.BonusGameScene, WindowRowCount = game.Rows, WindowColumnCount = game.Columns,
        })],
        GameTypeMachineSceneInfos =
        [
            new(0, "MachineHall_Slot", "machinehall_slot"), new(1, "MachineHall_Bet", "machinehall_bet"), new(2, "MachineHall_Fish", "machinehall_fish"),
        ],
    };

    /// <summary>
    /// Each hall needs at least one bet, because the first goes into the table. An empty list would
    /// throw while the class is initialized and put all the tables here out of reach.
    /// </summary>
    public static readonly HallTypeBetParameter Halls = new()
    {
        _HallTypeBet = [.. Zelk.Sheets.Halls.All.Select(static hall => new HallTypeBet(hall.Room, hall.Bets[0], 0, hall.Vip, [new(hall.Vip, hall.Level)]))],
    };

    /// <summary>
    /// The order of the rows counts: PrefixChooser steps through them, falls back to row 0 for an
    /// unknown country and leaves out the last. New countries therefore go before "Other".
    /// </summary>
    public static readonly CellPhoneParameter Countries = new()
    {
        CellPhoneNumberTable =
        [
            new("TW", "Taiwan", "+886", "country.tw"), new("HK", "Hong Kong", "+852", "country.hk"), new("MO", "Macau", "+853", "country.mo"),
            new("CN", "China", "+86", "country.cn"), new("MY", "Malaysia", "+60", "country.my"), new("SG", "Singapore", "+65", "country.sg"),
            new("US", "United States", "+1", "country.us"), new("ES", "Spain", "+34", "country.es"), new("MX", "Mexico", "+52", "country.mx"),
            new(CellPhoneParameter.Other, "Other", "", "country.other"),
        ],
    };

    /// <summary>
    /// Nine levels, 0 to 8, reckoned from the number alone. Level 3 holds a machine for 5 + 3 * 5 =
    /// 20, collects 2000 * 4 = 8000 chips with 30 percent bonus, and may show the bet rate but not
    /// hide its VIP. RoomCheckProxy uses LevelName as a text key, so it is not the text to show.
    /// </summary>
    public static readonly VIPLevelParameter VipLevels = new()
    {
        VIPLevels = [.. Enumerable.Range(0, 9).Select(static level => new VIPLevel(level)
        {
            LevelName = $"vip{level}", MemberName = $"vip{level}", HoldMachineTime = 5 + level * 5, HoldTableMachineTime = 5 + level * 5, HoldFishMachineTime = 5 + level * 5,
            CanShowBetRate = level >= 2, CanHideVIP = level >= 6, CollectChip = 2000 * (level + 1), CollectChipBonusPercent = level * 10, ChipMax = 1e12,
        })],
    };

    public static readonly GameMachineRatioParameter Ratios = new();
}
