using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Knows which game its scene plays, and turns the server's results into the machine's own terms: ranks for symbol numbers,
/// and cells counted reel by reel.
/// </summary>
public sealed partial class RandEngineProxy : MonoSingleton<RandEngineProxy>
{
    public required SlotSheet Sheet { get; init; }

    public SlotType GameSlotType { get; set; } = SlotType.None;

    /// <summary>Rounds of the bonus game may also turn the reels.</summary>
    public bool _useSlotResult;

    /// <summary>Such rounds keep what fills their lists up, where each place has its meaning.</summary>
    public bool _getAllSlotData;

    /// <summary>For each reel of a result: its strip, the mode of that, where it starts and stops, and how long it is.</summary>
    public readonly IntArrEvent OnReelIndex = new(),
        OnReelMode = new(),
        OnReelStartPos = new(),
        OnReelStopPos = new(),
        OnReelMaxRange = new();

    /// <summary>With what lies on the cells, row by row.</summary>
    public readonly IntArrEvent OnJackpotPos = new();

    /// <summary>For titles that must know all that a spin brings before it is shown.</summary>
    public readonly ScriptDataSTEvent OnScriptDataST = new();

    /// <summary>With the cells above the window, and those below it.</summary>
    public readonly IntArrEvent OnFinalTopSymbol = new(),
        OnFinalBotSymbol = new();

    /// <summary>With a result as it came, unless a developer has ordered it.</summary>
    public readonly StringEvent OnGameRawData = new();

    /// <summary>With a round of a bonus game.</summary>
    public readonly ChooseDataSTEvent OnChooseData = new();

    /// <summary>With what a script pays, for whoever lays it out.</summary>
    public readonly PrizeDataEvent OnPrizeDataEvent = new();

    /// <summary>With all that the server tells of a bonus game's round, for titles whose rounds are like no others.</summary>
    public readonly StringEvent OnBonusGameRawData = new();

    /// <summary>With the windows at rest that the server tells of, in the game itself and in its free games.</summary>
    public readonly SlotModule_SlotsResponseEvent OnMainGameWindows = new(),
        OnFreeGameWindows = new();

    public override int Order => -60;

    /// <summary>What the machine pays.</summary>
    public static SlotModule_PayTableParameter Parameter => PayTable.Instance.SlotModule_Parameter;

    /// <summary>The attachments by the numbers that results give them.</summary>
    public SlotModule_SymbolRankParameter AttachSymbolRankParameter =>
        field ??= new([
            .. Sheet
                .Attachments.Zip(AttachmentRanksOf(Sheet))
                .Append((SlotSheet.Heart, SlotModule_SymbolRank.Heart))
                .Select(static pair => new ServerSymbolRank($"{pair.Item1.Number}", pair.Item2)),
        ]);

    /// <summary>Small symbols pass by with the others.</summary>
    public bool IsUseReelExtra { get; set; } = true;

    public SlotModule_ReelExtraParameter SlotModule_ReelExtraParameter =>
        field ??= new(new SlotModule_ReelRankInfo(Passing(Sheet.AttachmentStrip), Passing(Sheet.HeartStrip)));

    /// <summary>The symbols by the server's numbers.</summary>
    public SlotModule_SymbolRankParameter SymbolRankParameter =>
        field ??= new([.. ServerSymbolRank(Sheet).Select(static (rank, place) => new ServerSymbolRank($"{place + 1}", rank))]);

    /// <summary>The server's number of a symbol; that of the first where the machine has no such one.</summary>
    public int NumberOf(SlotModule_SymbolRank rank) => Math.Max(1, SymbolRankParameter.FirstOrDefault(symbol => symbol.Value == rank).Key);

    /// <summary>The last results that were read, with their windows row by row as they were told.</summary>
    public REEL_DATA_ST MainGameResult { get; private set; } = new();

    public REEL_DATA_ST FreeGameResult { get; private set; } = new();

    public ChooseResult BonusGameResult { get; private set; }

    /// <inheritdoc cref="Read"/>
    /// <param name="getAllData">Each place of its lists has its meaning.</param>
    public REEL_DATA_ST SetMainGameResult(Dictionary<string, object?> reel, bool getAllData = false)
    {
        var result = Read(reel, getAllData, keepsStops: true);
        MainGameResult = AsTold(result, reel, getAllData);
        return Tell(result, reel);
    }

    /// <summary>Free games have their results in the same form, but the places where their reels start and stop may be filled up, too.</summary>
    public REEL_DATA_ST SetFreeGameResult(Dictionary<string, object?> reel)
    {
        var result = Read(reel, getAllData: false, keepsStops: false);
        FreeGameResult = AsTold(result, reel, getAllData: false);
        return Tell(result, reel);
    }

    /// <summary>Hands on what a script pays.</summary>
    public void CheckPrize(SCRIPT_DATA_ST script) => OnPrizeDataEvent.Raise(script.prize);

    public void CheckAllPrize(SCRIPT_DATA_ST[] scripts)
    {
        foreach (var script in scripts)
            CheckPrize(script);
    }

    REEL_DATA_ST Tell(REEL_DATA_ST result, Dictionary<string, object?> reel)
    {
        OnReelIndex.Raise(result.index);
        OnReelMode.Raise(result.mode);
        OnReelStartPos.Raise(result.start_pos);
        OnReelStopPos.Raise(result.stop_pos);
        OnReelMaxRange.Raise(result.max_range);
        OnJackpotPos.Raise(result.attach);
        OnScriptDataST.Raise(result.ScriptDataST);
        OnFinalTopSymbol.Raise(result.final_top_symbol);
        OnFinalBotSymbol.Raise(result.final_bot_symbol);
        (var isOrdered, _checkHacker) = (_checkHacker, false);
        if (!isOrdered && OnGameRawData.IsHeard)
            OnGameRawData.Raise(JsonText.Write(new Dictionary<string, object?> { ["reel"] = reel }));
        return result;
    }

    /// <summary>A round of a bonus game. What the server does not tell stays 0 or empty.</summary>
    public ChooseResult SetBonusGameResult(Dictionary<string, object?> bonusData)
    {
        var round = new ChooseResult
        {
            Reels = _useSlotResult && bonusData.ContainsKey("script") ? SetMainGameResult(bonusData, _getAllSlotData) : null,
            Id = bonusData.Int("id", 0),
            Win = bonusData.Amount("win"),
            TotalWin = bonusData.Amount("total_win"),
            Multi = bonusData.Int("multi", 0),
            Exit = bonusData.Int("exit", 0),
            RemainId = Numbers(bonusData, "remain_id"),
            RemainWin = bonusData.List<double>("remain_win"),
            Next = bonusData.Int("next", 0),
            State = bonusData.Int("state", 0),
            ItemCollect = Numbers(bonusData, "item_collect"),
            Result = bonusData.Int("result", 0),
            sp = bonusData.Map("sp") ?? [],
            Times = bonusData.Int("times", 0),
        };
        OnChooseData.Raise(BonusGameResult = round);
        if (OnBonusGameRawData.IsHeard)
            SetBonusRawData(JsonText.Write(new Dictionary<string, object?> { ["bg_script"] = bonusData }));
        return round;
    }

    /// <summary>Hands on a round as it was told.</summary>
    public void SetBonusRawData(string text) => OnBonusGameRawData.Raise(text);

    /// <summary>The windows of a machine that the player hasn't turned yet. What free games have none of is as in the game.</summary>
    public void GetInitGameResult(Dictionary<string, object?> data)
    {
        var main = Read("mg");
        if (data.Map("sp") is { } sp)
            main.SCRIPT_DATA_ST = [new() { sp = sp }];
        OnMainGameWindows.Raise(main);
        OnFreeGameWindows.Raise(Read("fg"));

        SlotModule_SlotsResponse Read(string game) =>
            new()
            {
                WindowSymbolAndAttachementRanks = ReadWindow(data, KeyOf(game, "")),
                WindowTopSymbolAndAttachementRanks = ReelTool.TransFormToSymbolRankAttachmentRank(Numbers(data, KeyOf(game, "_top"))),
                WindowBotSymbolAndAttachementRanks = ReelTool.TransFormToSymbolRankAttachmentRank(Numbers(data, KeyOf(game, "_bot"))),
            };

        string KeyOf(string game, string list) => data.ContainsKey(game + list) ? game + list : $"mg{list}";
    }

    /// <summary>Scripts that a title's own data bring. They may be without a window.</summary>
    /// <param name="getAllData">Each place of their lists has its meaning.</param>
    /// <exception cref="FormatException">A window does not fit the machine.</exception>
    public SCRIPT_DATA_ST[] GetScriptData(IEnumerable<Dictionary<string, object?>> scripts, bool getAllData = false) =>
        [.. scripts.Select(script => ReadScript(script, getAllData))];

    REEL_DATA_ST AsTold(REEL_DATA_ST result, Dictionary<string, object?> reel, bool getAllData) =>
        result with
        {
            ScriptDataST = [.. reel.Maps("script").Select(script => ReadScript(script, getAllData, isByRow: true))],
        };

    /// <exception cref="FormatException">The result lacks what every result has.</exception>
    REEL_DATA_ST Read(Dictionary<string, object?> reel, bool getAllData, bool keepsStops)
    {
        var scripts = reel.Maps("script");
        if (scripts is not { Length: > 0 })
            throw new FormatException("a result has no script");
        if (Array.Exists(scripts, static script => !script.ContainsKey("symbol") || !script.ContainsKey("scheme")))
            throw new FormatException("a script has no window, or doesn't say what its cells do");
        return new REEL_DATA_ST
        {
            index = Numbers(reel, "index", getAllData),
            mode = Numbers(reel, "mode", getAllData),
            start_pos = Numbers(reel, "start_pos", keepsStops),
            stop_pos = Numbers(reel, "stop_pos", keepsStops),
            max_range = Numbers(reel, "reel_length", keepsAll: true),
            final_top_symbol = Numbers(reel, "symbol_top", keepsAll: true),
            final_bot_symbol = Numbers(reel, "symbol_bot", keepsAll: true),
            symbol = Numbers(reel, "symbol", getAllData),
            attach = CellNumbers(reel, "attach", getAllData),
            ScriptDataST = GetScriptData(scripts, getAllData),
        };
    }

    /// <summary>A window that the server lists row by row.</summary>
    public SlotModule_SymbolAndAttachementRank[] ReadWindow(Dictionary<string, object?> from, string key) =>
        ReelTool.TransFormToSymbolRankAttachmentRank(ByReel(CellNumbers(from, key)));

    /// <summary>A number for each cell of the window; nothing where there are more or fewer.</summary>
    public T[] ReadCells<T>(Dictionary<string, object?> from, string key)
        where T : struct
    {
        var numbers = from.List<T>(key);
        return numbers.Length == Sheet.Cells ? ByReel(numbers) : [];
    }

    /// <summary>What lies at a place of a strip; strips are read from their end to their start.</summary>
    /// <param name="maxRange">Where the strip ends, if the server says so.</param>
    /// <param name="infos">Without any, the machine's own strips for the present game.</param>
    public SlotModule_ReelData CallGetNextRoll(int index, int mode, int startPos, int maxRange, SlotModule_ReelRankInfo[]? infos = null)
    {
        var strip = StripOf(index, mode, infos);
        var place = Math.Clamp(startPos, 0, strip.Length - 1);
        return new(place > 0 ? place - 1 : (maxRange > 0 ? Math.Min(maxRange, strip.Length) : strip.Length) - 1, strip[place]);
    }

    /// <summary>A strip in one of its modes. An unknown one is the nearest that there is.</summary>
    /// <param name="infos">Without any, the machine's own strips for the present game.</param>
    public SlotModule_SymbolRank[] StripOf(int index, int mode, SlotModule_ReelRankInfo[]? infos = null)
    {
        if (infos is not { Length: > 0 })
        {
            var machine = SlotsMachine.Instance.SlotModule_SlotMachineParameter;
            infos =
                GameSlotType == SlotType.MainGame ? machine.SlotModule_MainGame_ReelRankInfos : machine.SlotModule_FreeGame_ReelRankInfos;
        }

        var modes = infos[Math.Clamp(index, 0, infos.Length - 1)]._SlotModule_ReelRankMode;
        return modes[Math.Clamp(mode, 0, modes.Length - 1)].SymbolAndAttachementRanks;
    }

    /// <summary>The rank of each symbol by the server's number, which counts from 1.</summary>
    public static SlotModule_SymbolRank[] ServerSymbolRank(SlotSheet sheet) =>
        RanksOf(sheet.Name, [.. sheet.Symbols.Select(static symbol => (symbol.Kind, symbol.Rank))]);

    public static SlotModule_SymbolRank[] AttachmentRanksOf(SlotSheet sheet) =>
        RanksOf(sheet.Name, [.. sheet.Attachments.Select(static attachment => (attachment.Kind, ""))]);

    /// <summary>Named ranks are kept for those that name them; the others are given one after the other, kind by kind.</summary>
    static SlotModule_SymbolRank[] RanksOf(string title, (SymbolKind Kind, string Rank)[] symbols)
    {
        var ranks = symbols
            .Select(static symbol => symbol.Rank.Length > 0 ? Enum.Parse<SlotModule_SymbolRank>(symbol.Rank) : SlotModule_SymbolRank.None)
            .ToArray();
        for (var i = 0; i < ranks.Length; i++)
        {
            if (ranks[i] != SlotModule_SymbolRank.None)
                continue;
            ranks[i] = RanksOf(symbols[i].Kind).Except(ranks).FirstOrDefault();
            if (ranks[i] == SlotModule_SymbolRank.None)
                throw new InvalidDataException($"{title} has more symbols of the kind {symbols[i].Kind} than there are ranks");
        }

        return ranks;
    }

    static IEnumerable<SlotModule_SymbolRank> RanksOf(SymbolKind kind) =>
        kind switch
        {
            SymbolKind.Wild => [SlotModule_SymbolRank.WildAll, SlotModule_SymbolRank.WildAll2, SlotModule_SymbolRank.WildAll3],
            SymbolKind.Scatter =>
            [
                SlotModule_SymbolRank.ScatterA,
                SlotModule_SymbolRank.ScatterB,
                SlotModule_SymbolRank.ScatterC,
                SlotModule_SymbolRank.ScatterD,
            ],
            SymbolKind.Jackpot => [SlotModule_SymbolRank.Jackpot, SlotModule_SymbolRank.Jackpot2],
            SymbolKind.Exit => [SlotModule_SymbolRank.Exit],
            SymbolKind.Lucky => [SlotModule_SymbolRank.Lucky],
            SymbolKind.Heart => [SlotModule_SymbolRank.Heart],
            _ => Enumerable.Range(0, 13).Select(static place => (SlotModule_SymbolRank)((int)SlotModule_SymbolRank.King >> place)),
        };

    SlotModule_ReelRankMode Passing(string strip) =>
        new([
            .. strip.Select(letter =>
                Sheet.Attachments.Append(SlotSheet.Heart).FirstOrDefault(attachment => attachment.Letter == letter) is { } found
                    ? AttachSymbolRankParameter[found.Number]
                    : SlotModule_SymbolRank.None
            ),
        ]);

    /// <param name="isByRow">Its cells stay in the server's order.</param>
    SCRIPT_DATA_ST ReadScript(Dictionary<string, object?> script, bool getAllData, bool isByRow = false)
    {
        var symbols = CellNumbers(script, "symbol", getAllData);
        if (script.ContainsKey("symbol") && symbols.Length != Sheet.Cells)
            throw new FormatException($"a window has {symbols.Length} symbols");
        return new SCRIPT_DATA_ST
        {
            id = script.Int("id", 0),
            bet_lines = script.Int("bet_lines", 0),
            bet_per_line = script.Int("bet_per_line", 0),
            multi = script.Int("multi", 0),
            scheme = [.. InOrder(CellNumbers(script, "scheme", getAllData)).Select(static word => (Scheme)word)],
            symbol = InOrder(symbols),
            scatter_count = Numbers(script, "scatter_count"),
            sp = script.Map("sp") ?? [],
            prize = SetCheckPrize(script.Map("prize")),
        };

        int[] InOrder(int[] cells) => isByRow ? cells : ByReel(cells);
    }

    /// <summary>What a script pays: for the whole window, for its lines, and with what games.</summary>
    public PRIZE_DATA_ST SetCheckPrize(Dictionary<string, object?>? prize) =>
        new()
        {
            allPlate = prize.Map("all_plate") is { } whole
                ? new()
                {
                    win = whole.Amount("win"),
                    pos = Cells(whole),
                    rank = Numbers(whole, "rank"),
                    plateidx = whole.Int("type"),
                }
                : default,
            linePrize = [.. prize.Maps("line").Select(ReadLine)],
            featureGame = [.. prize.Maps("feature").Select(ReadFeature)],
        };

    LINE_PRIZE_DATA_ST ReadLine(Dictionary<string, object?> line) =>
        new()
        {
            number = line.Int("number"),
            win = line.Amount("win"),
            rank = line.Int("symbol"),
            pos = Cells(line),
            linerank = Numbers(line, "rank"),
        };

    FEATURE_GAME_DATA_ST ReadFeature(Dictionary<string, object?> feature) =>
        new()
        {
            times = feature.Whole("times"),
            win = feature.Amount("win"),
            featureIdx = feature.Int("id"),
            featureGameNo = feature.Int("game_no", 0),
            sp = feature.Map("sp") ?? [],
            pos = Cells(feature),
            rank = Numbers(feature, "rank"),
        };

    /// <summary>A number for each cell. A list that is longer than the window has been filled up.</summary>
    int[] CellNumbers(Dictionary<string, object?> from, string key, bool getAllData = false) =>
        Numbers(from, key, keepsAll: true) is { } all && all.Length == Sheet.Cells ? all : Numbers(from, key, getAllData);

    int[] Cells(Dictionary<string, object?> from) => [.. Numbers(from, "pos").Where(cell => cell >= 0 && cell < Sheet.Cells)];

    /// <summary>From the server's rows to reels. A list that is not one value for each cell stays as it is.</summary>
    T[] ByReel<T>(T[] cells) => cells.Length == Sheet.Cells ? ReelTool.TransportationVal(cells, Sheet.Reels, Sheet.Rows) : cells;

    /// <param name="keepsAll">Each place of the list has its meaning.</param>
    internal static int[] Numbers(Dictionary<string, object?> from, string key, bool keepsAll = false)
    {
        int[] numbers = [];
        if (from.GetValueOrDefault(key) is List<object?> list)
            DimensionalArrayTool.DimensionalArrayData(list, ref numbers, keepsAll);
        return numbers;
    }
}
