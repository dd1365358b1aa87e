/*
 * Holds the current state of a mines map and rebuilds it from bet settings and from replies of a
 * server or a local engine. SetMapSetting lays down sizes and closed cells, and
 * AddTransmitDataToReserved then puts a reply's cells, state and wins over them. With the engine,
 * Ask sends the whole Map out and merges the answer before listeners hear of it. ReconnectMap runs
 * the same steps for an unfinished game and has the machine lay out the cells.
 */
using System.Globalization;

namespace BetGameModule;

/// <summary>What a bet costs, and the map that it plays.</summary>
public readonly record struct BetData(double Bet, int Size);

/// <summary>All that can be bet on maps.</summary>
public sealed class Kantivo_PayTableParameter
{
    public string GameId { get; init; } = "";

    /// <summary>
    /// Empty until Kantivo_MinesweeperMachine.InitBet finds a list with at least two playable bets;
    /// until then Init starts nothing.
    /// </summary>
    public BetData[] Bets { get; set; } = [];
}

/// <summary>How large a map is, and what it hides.</summary>
public readonly record struct MapSetting(int Type, int BonusCount, int MinesCount, int HCount, int VCount);

public static class MinesweeperMapSettingParameter
{
    /// <summary>
    /// Built once, when the class is first used. Maps are square, so Size serves as both HCount and
    /// VCount.
    /// </summary>
    static readonly MapSetting[] _mapSettings =
    [
        .. Zelk.Sheets.KantivoSheet.Maps.Select(static map => new MapSetting(map.Type, map.Bonuses, map.Mines, map.Size, map.Size)),
    ];

    /// <summary>
    /// An unknown type gives the default struct, with Type 0 and all counts 0, not an exception.
    /// </summary>
    public static MapSetting GetMapSetting(int type) => Array.Find(_mapSettings, setting => setting.Type == type);
}

public class ReservedEvent : SceneEvent<Reserved>;

/// <summary>Keeps the map, and puts it up again for who comes back to it.</summary>
public sealed class Kantivo_MinesweeperManager : Component
{
    /// <summary>Engines want every map in so many rows of so many cells, however small it is.</summary>
    const int Largest = 6;

    public readonly IntEvent _OnInitialized = new(),
        _OnReconnectState = new();
    public readonly DoubleEvent _OnPassWin = new(),
        _OnPassBonusWin = new();

    /// <summary>What a developer's engine has opened.</summary>
    public readonly ReservedEvent _OnReserved = new();

    public int MinesweeperType { get; private set; } = -1;

    /// <summary>
    /// Replaced as a whole through "with". Copies handed out earlier keep their old numbers.
    /// </summary>
    public Reserved Map { get; private set; }

    static Kantivo_MinesweeperMachine Machine => Kantivo_MinesweeperMachine.Instance;

    /// <summary>
    /// Replaces only layout and cells; state, wins and BonusObj stay as they were. Cells from a
    /// reply must therefore be added after this call, or they are wiped.
    /// </summary>
    public void SetMapSetting(int type)
    {
        var setting = MinesweeperMapSettingParameter.GetMapSetting(type);
        MinesweeperType = setting.Type;
        // What is neither present nor mine is gold: 5 by 5 cells with 2 presents and 3 mines give
        // a SpaceCount of 20.
        Map = Map with
        {
            ColumnSize = setting.VCount,
            RowSize = setting.HCount,
            MinesNum = setting.MinesCount,
            BonusNum = setting.BonusCount,
            SpaceCount = setting.VCount * setting.HCount - setting.BonusCount - setting.MinesCount,
            MinesRoll = Closed(),
            CurrentRoll = Closed(),
        };

        // Each call makes new arrays, so MinesRoll and CurrentRoll never share rows. A smaller map
        // uses only the first cells of the first rows.
        static IntDimensional[] Closed() => [.. Enumerable.Range(0, Largest).Select(static _ => new IntDimensional(new int[Largest]))];
    }

    /// <summary>
    /// Leaves CurrentRoll null until SetMapSetting or a reply fills it. The type is kept because
    /// Kantivo_OnInit reads it later.
    /// </summary>
    public void Forget(int type) => (Map, MinesweeperType) = (default, type);

    public void AddTransmitDataToReserved(Dictionary<string, object?> data)
    {
        // Sizes and counts are not taken from the reply, so they keep what SetMapSetting wrote.
        Map = Map with
        {
            CheckState = data.Int("check_state"),
            State = data.Int("state"),
            BonusObj = data.Whole("bonus_obj"),
            BonusWin = data.Amount("bonus_win"),
            Win = data.Amount("win"),
            TotalWin = data.Amount("total_win"),
            CurrentRoll =
            [
                .. data.List<object?>("current_roll")
                    .OfType<List<object?>>()
                    .Select(static row => new IntDimensional([
                        .. row.Select(static cell => Convert.ToInt32(cell, CultureInfo.InvariantCulture)),
                    ])),
            ],
        };
        // These two amounts are not kept in Map; listeners get them only here, when Map is already
        // new.
        _OnPassWin.Raise(data.Number("pass_win"));
        _OnPassBonusWin.Raise(data.Number("pass_bonus_win"));
    }

    public void ReconnectMap(Dictionary<string, object?> gameEntryData)
    {
        // Without transmitted data, or with a finished map (state 3 or 4), nothing is restored.
        if (gameEntryData.Map("gameResult").Map("transmit") is not { } data || data.Int("state") is 3 or 4)
            return;
        // Takes the first bet of the same amount. If none matches, FindIndex gives -1, which
        // becomes 0, the first bet.
        if (gameEntryData.Map("record") is { } record && record.Has("currentBet"))
            PlayerProxy.Instance.ChildBetLevel = Math.Max(0, Array.FindIndex(Machine.Bets, bet => bet.Bet == record.Number("currentBet")));
        _OnReconnectState.Raise(data.Int("state"));
        // The order matters: clear old values, set sizes and closed cells, then add the saved
        // cells, and only then lay them out.
        Forget(Machine.Bets[PlayerProxy.Instance.ChildBetLevel].Size);
        SetMapSetting(MinesweeperType);
        AddTransmitDataToReserved(data);
        Machine.InitializeMap(MinesweeperType, Map);
        _OnInitialized.Raise(MinesweeperType);
    }

    /// <summary>Writes the map down in the player's own history.</summary>
    public void SetPlayRecord() =>
        PlayerProxy.Instance.AddGameSpinRecord(
            $"{Machine.PayTableParameter.GameId}{UTC.GetUtcTimeStamp()}",
            "Normal",
            Plain(Machine.Bets[PlayerProxy.Instance.ChildBetLevel].Bet),
            Plain(Map.TotalWin),
            "",
            "",
            0,
            false
        );

    /// <summary>A map from a developer's engine. It costs nothing.</summary>
    public void InitRandomEngineMap(int type)
    {
        // Must come before Ask, which sends the sizes and rolls in Map to the engine.
        SetMapSetting(type);
        Ask("Rand_InitRandOutMap", 0, 0);
        Machine.InitializeMap(type, Map);
        _OnInitialized.Raise(type);
    }

    public void InitRandomEngineMap() => InitRandomEngineMap(MinesweeperType);

    public void SelectMines(int index)
    {
        // X and Y count from 1. In a map 5 cells wide, index 7 is column 3, row 2.
        var cell = Machine.GetCurrentMinesItems()[index];
        Ask("Rand_GetMainGameResult", cell.X, cell.Y);
        _OnReserved.Raise(Map);
    }

    public void EndGame()
    {
        // Since cells count from 1, column 0 and row 0 name no cell: the player takes his win.
        Ask("Rand_GetMainGameResult", 0, 0);
        _OnReserved.Raise(Map);
    }

    /// <summary>The map as an engine wants to have it.</summary>
    public static Dictionary<string, object?> GenerateReservedData(Reserved reserved) =>
        new()
        {
            ["column_size"] = reserved.ColumnSize,
            ["row_size"] = reserved.RowSize,
            ["mines_num"] = reserved.MinesNum,
            ["bonus_num"] = reserved.BonusNum,
            ["rank"] = reserved.Rank,
            ["zero_flag"] = reserved.ZeroFlag,
            ["check_state"] = reserved.CheckState,
            ["state"] = reserved.State,
            ["current_bonus"] = reserved.CurrentBonus,
            ["mines_roll"] = ListOf(reserved.MinesRoll),
            ["current_roll"] = ListOf(reserved.CurrentRoll),
            ["bonus_win"] = reserved.BonusWin,
            ["win"] = reserved.Win,
        };

    /// <summary>
    /// The cast keeps each row as a single element, so the result is a list of rows.
    /// </summary>
    static List<object?> ListOf(IntDimensional[] rows) => [.. rows.Select(static row => (object?)row.Rolls)];

    void Ask(string function, int column, int row)
    {
        var input = new Dictionary<string, object?>
        {
            ["bet_rate"] = 0.0,
            ["column"] = column,
            ["row"] = row,
            ["mg_setup_rate"] = 0,
            ["mg_setup_rate_type"] = 0,
            ["player_bet"] = Machine.Bets[PlayerProxy.Instance.ChildBetLevel].Bet,
            ["reserved"] = GenerateReservedData(Map),
        };
        // An answer without "transmit" leaves Map unchanged.
        if (JsonText.ReadMap(BetRandEngineProxy.Instance.GetJsonString(function, JsonText.Write(input))).Map("transmit") is { } map)
            AddTransmitDataToReserved(map);
    }

    /// <summary>
    /// Keeps the decimal point whatever the device's language: 0.5 never becomes "0,5".
    /// </summary>
    static string Plain(double value) => value.ToString(CultureInfo.InvariantCulture);
}
