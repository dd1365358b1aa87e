/*
 * Builds the lookup tables that scenes share, mostly by turning each row of the sheets in
 * Zelk.Sheets into a row of the table's own type. The fields are filled once, when the class is
 * initialized, and in the order they are written. NameOf and NameLook each make one row for such a
 * table, while JackpotsOf works out its answer at each call. Some tables lean on each other: the
 * jackpot types that JackpotsOf returns are the numbers of the rows in GroupJackpots.
 */
using SkiaSharp;
using Zelk.Sheets;

/// <summary>The tables that every scene reads.</summary>
public static class GameTables
{
    /// <summary>
    /// There is no hall for game type 3, so a lookup with it gives the default row, whose scene and
    /// bundle names are null.
    /// </summary>
    public static readonly GameNameParameter Games = new()
    {
        GameNameParameterInformation = [.. Zelk.Sheets.Games.All.Select(NameOf)],
        GameTypeMachineSceneInfos =
        [
            new(0, "MachineHall_Slot", "machinehall_slot"),
            new(1, "MachineHall_Bet", "machinehall_bet"),
            new(2, "MachineHall_Fish", "machinehall_fish"),
            new(4, "MachineHall_Island", "machinehall_island"),
        ],
    };

    /// <summary>The jackpots of all slot machines, and those that a title has for itself.</summary>
    public static readonly GroupJPInfoParameter GroupJackpots = new()
    {
        PlatformGroupJpInfo = [new(0, "jackpot.shared", null), new(1, "jackpot.own", Look.JackpotMark), new(2, "jackpot.island", null)],
    };

    /// <summary>
    /// Each room has a single pair of VIP level and player level, so whoever picks from that list
    /// by room number must cap the index, as HallRefusals does: for room 2 it takes Math.Min(2, 0),
    /// the first row. HallTypeBetParameter.Of uses the room number as an index into Rooms.All, so
    /// number and place there have to agree.
    /// </summary>
    public static readonly HallTypeBetParameter Halls = new()
    {
        _HallTypeBet =
        [
            .. Rooms.All.Select(static room => new HallTypeBetParameter.HallTypeBet(
                room.Number,
                room.MinBet,
                0,
                room.MinVip,
                [new(room.MinVip, room.MinLevel)]
            )),
        ],
        _FishRatioHallType = [.. Rooms.All.Select(static room => new HallTypeBetParameter.FishRatioHallType(room.Number, room.Ratio))],
    };

    /// <summary>
    /// Holds the ids of the table games whose sheet says that they have no rooms.
    /// </summary>
    public static readonly TableRoomParameter TableRooms = new()
    {
        GameID = [.. TableSheets.All.Where(static sheet => !sheet.HasRooms).Select(static sheet => sheet.Id)],
    };

    /// <summary>
    /// The row for Other has to stay: OfNumber falls back on it and puts in the prefix that was
    /// asked for, so an unlisted +49 comes back as OTHER with the number +49. The other prefixes
    /// are compared as whole texts, plus sign included.
    /// </summary>
    public static readonly CellPhoneParameter Countries = new()
    {
        CellPhoneNumberTable =
        [
            new("TW", "Taiwan", "+886", "country.tw"),
            new("HK", "Hong Kong", "+852", "country.hk"),
            new("MO", "Macau", "+853", "country.mo"),
            new("CN", "China", "+86", "country.cn"),
            new("MY", "Malaysia", "+60", "country.my"),
            new("SG", "Singapore", "+65", "country.sg"),
            new("US", "United States", "+1", "country.us"),
            new("ES", "Spain", "+34", "country.es"),
            new("MX", "Mexico", "+52", "country.mx"),
            new(CellPhoneParameter.Other, "Other", "", "country.other"),
        ],
    };

    /// <summary>
    /// Part of each row comes from the sheet, the rest is reckoned from the level. Level 3, for
    /// example, gets a GiveMary of 30, a CollectChip of 2000 * 4 = 8000 and a bonus of 30 percent;
    /// it has CanHoldMachineHint and CanShowBetRate, but CanHideVIP only begins at 6. Level 0 has
    /// neither icon nor banner. LevelName is a key that HallRefusals looks up in Wording, not a
    /// finished text.
    /// </summary>
    public static readonly VIPLevelParameter VipLevels = new()
    {
        VIPLevels =
        [
            .. Zelk.Sheets.VipLevels.All.Select(static vip => new VIPLevel(vip.Level)
            {
                LevelName = $"vip{vip.Level}",
                MemberName = $"vip{vip.Level}",
                Icon = vip.Level > 0 ? Look.VipBadge(vip.Level) : null,
                Banner = vip.Level > 0 ? Look.VipBanner(vip.Level) : null,
                HoldMachineTime = vip.HoldMinutes,
                HoldTableMachineTime = vip.HoldMinutes,
                HoldFishMachineTime = vip.HoldMinutes,
                GivePresent = vip.GiftsOut,
                ReceivePresent = vip.GiftsIn,
                PresentExpense = vip.GiftFee,
                PetSystemSendGiftLimit = vip.PetGiftsOut,
                PetSystemGetGiftLimit = vip.PetGiftsIn,
                FreeSpinLevelMax = vip.VoucherRoom,
                CanHoldMachineHint = vip.Level >= 3,
                GiveMary = $"{vip.Level * 10}",
                CanShowBetRate = vip.Level >= 2,
                CanHideVIP = vip.Level >= 6,
                CollectChip = 2000 * (vip.Level + 1),
                CollectChipBonusPercent = vip.Level * 10,
                ChipMax = 1e12,
            }),
        ],
    };

    /// <summary>The kinds of islands, without their pictures.</summary>
    public static readonly IslandMachinePlatformParameter IslandNames = new()
    {
        IslandSeriesInformation =
        [
            .. Islands.Series.Select(
                static (name, place) => new IslandMachinePlatformParameter.IslandMachineSeriesInformation(place + 1, name)
            ),
        ],
    };

    /// <summary>How a player's name is written, by his VIP level.</summary>
    public static readonly TextTypeParameter NameLooks = new()
    {
        _textTypeTable = [.. Zelk.Sheets.VipLevels.All.Select(static vip => NameLook(vip.Level))],
    };

    /// <summary>
    /// Question and answer are paired by number, from 1 to 6; a further pair needs a higher count
    /// here.
    /// </summary>
    public static readonly SettingQAParameter Questions = new()
    {
        QAData = [.. Enumerable.Range(1, 6).Select(static i => new QAData($"question{i}", $"answer{i}"))],
    };

    /// <summary>
    /// No game has a row of its own here, only the common format: whole numbers with grouped
    /// thousands.
    /// </summary>
    public static readonly GameMachineRatioParameter Ratios = new() { DefaultFormat = "{0:N0}" };

    /// <summary>A game's scenes, called after its name.</summary>
    public static GameNameParameterInformation NameOf(Game game)
    {
        // The slot is null for all other kinds of game, which leaves their free game and choice
        // scenes empty, their bonus list without entries and their window at 0 by 0. Bonus scenes
        // count from 0, but the first has no number in its name: two of them end in _BonusGame and
        // _BonusGame2. The enums are cast by value, so their numbers must match those of the
        // sheets.
        var (slot, scene) = (game as SlotSheet, $"{game.Name}_MainGame");
        return new()
        {
            GameId = game.Id,
            GameType = (int)game.Kind,
            GameName = game.Name,
            SceneName = scene,
            BundleName = scene,
            GameConnectType = (GameConnectType)game.Line,
            GameJpClass = (GameJpClassType)game.Jackpots,
            FreeGameBundleName = slot is null ? "" : $"{game.Name}_FreeGame",
            BonusGameBundleInfo =
            [
                .. Enumerable
                    .Range(0, slot?.BonusScenes ?? 0)
                    .Select(number => new GameNameGameInfo(number, $"{game.Name}_BonusGame{(number > 0 ? number + 1 : "")}")),
            ],
            SelectFreeGameBundleName = slot is { HasFreeGameChoice: true } ? $"{game.Name}_SelectFreeGame" : "",
            SelectBonusGameBundleName = slot is { HasBonusChoice: true } ? $"{game.Name}_SelectBonusGame" : "",
            WindowRowCount = slot?.Rows ?? 0,
            WindowColumnCount = slot?.Reels ?? 0,
        };
    }

    /// <summary>
    /// The first match counts: an island game with pools of its own gets 1, not 2. A game that fits
    /// none gets -1, for which GroupJackpots has no row.
    /// </summary>
    public static GroupJackPotInformaion JackpotsOf(Game game) =>
        new()
        {
            _GroupJpType =
                game.Pools.Length > 0 ? 1
                : game.Kind == GameKind.Island ? 2
                : game is SlotSheet { SharesJackpots: true } ? 0
                : -1,
        };

    static TextTypeParameter.TextTypeData NameLook(int vip)
    {
        // The arms are tried from the top: level 0 is plain white, 1 and 2 take the second pair, 3
        // to 5 the gold one, and 6 and above the last.
        var (top, foot) = vip switch
        {
            0 => (SKColors.White, SKColors.White),
            < 3 => (Palette.Of(0xE4FFD6), Palette.Of(0x8CE06A)),
            < 6 => (Palette.PaleGold, Palette.Gold),
            _ => (Palette.Of(0xFFE3FA), Palette.Of(0xFF8AE0)),
        };
        return new()
        {
            _key = $"{vip}",
            _colorData = new() { _firstColor = top, _secondColor = foot },
            _shadowData = new() { _effectColor = SKColors.Black.WithAlpha(140), _effectDistance = new(0, -1.5f) },
        };
    }
}
