using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Knows which game its scene plays, and turns the server's results into the machine's own terms: ranks for symbol numbers,
/// and cells counted reel by reel.
/// </summary>
public sealed class RandEngineProxy : MonoSingleton<RandEngineProxy>
{
    const int Filler = 255;

    public required SlotSheet Sheet { get; init; }

    public SlotType GameSlotType { get; set; } = SlotType.None;

    /// <summary>With each round of a bonus game.</summary>
    public readonly ChooseDataSTEvent OnChooseData = new();

    public override int Order => -60;

    /// <summary>The last results of each game.</summary>
    public REEL_DATA_ST MainGameResult { get; private set; } = new();

    public REEL_DATA_ST FreeGameResult { get; private set; } = new();

    public ChooseResult BonusGameResult { get; private set; }

    /// <summary>The attachments by the numbers that results give them.</summary>
    public IReadOnlyDictionary<int, SlotModule_SymbolRank> AttachSymbolRankParameter =>
        field ??= Sheet.Attachments.Zip(AttachmentRanksOf(Sheet)).ToDictionary(static pair => pair.First.Number, static pair => pair.Second);

    /// <summary>Small symbols pass by with the others.</summary>
    public bool IsUseReelExtra { get; set; } = true;

    public SlotModule_ReelExtraParameter SlotModule_ReelExtraParameter => field ??= new(new SlotModule_ReelRankMode([.. Sheet.AttachmentStrip.Select(RankOfAttachment)]));

    SlotModule_SymbolRank[] ServerSymbolRank => field ??= RanksOf(Sheet);

    /// <inheritdoc cref="Read"/>
    public REEL_DATA_ST SetMainGameResult(Dictionary<string, object?> reel) => MainGameResult = Read(reel);

    /// <inheritdoc cref="Read"/>
    public REEL_DATA_ST SetFreeGameResult(Dictionary<string, object?> reel) => FreeGameResult = Read(reel);

    /// <summary>A round of a bonus game. What the server does not tell stays 0 or empty.</summary>
    public ChooseResult SetBonusGameResult(Dictionary<string, object?> bonusData)
    {
        BonusGameResult = new ChooseResult
        {
            Id = Number(bonusData, "id"), Win = Number(bonusData, "win"), TotalWin = Number(bonusData, "total_win"), Multi = Number(bonusData, "multi"), Exit = Number(bonusData, "exit"),
            RemainId = Numbers(bonusData, "remain_id"), RemainWin = Numbers(bonusData, "remain_win"), Next = Number(bonusData, "next"), State = Number(bonusData, "state"),
            ItemCollect = Numbers(bonusData, "item_collect"), Result = Number(bonusData, "result"), sp = JsonValueCheck.GetMap(bonusData, "sp") ?? [], Times = Number(bonusData, "times"),
        };
        OnChooseData.Raise(BonusGameResult);
        return BonusGameResult;
    }

    /// <exception cref="FormatException">The result lacks what every result has.</exception>
    REEL_DATA_ST Read(Dictionary<string, object?> reel)
    {
        var scripts = JsonValueCheck.GetArray<Dictionary<string, object?>>(reel, "script");
        if (scripts is not { Length: > 0 }) throw new FormatException("a result has no script");
        return new REEL_DATA_ST
        {
            index = Numbers(reel, "index"),
            mode = Numbers(reel, "mode"),
            start_pos = Numbers(reel, "start_pos"),
            stop_pos = Numbers(reel, "stop_pos"),
            max_range = Numbers(reel, "reel_length"),
            final_top_symbol = Ranks(reel, "symbol_top"),
            final_bot_symbol = Ranks(reel, "symbol_bot"),
            attach = [.. ReadCells<int>(reel, "attach").Select(number => AttachSymbolRankParameter.GetValueOrDefault(number))],
            ScriptDataST = [.. scripts.Select(ReadScript)],
        };
    }

    public SlotModule_SymbolRank RankOf(int number) => number > 0 && number <= ServerSymbolRank.Length ? ServerSymbolRank[number - 1] : SlotModule_SymbolRank.None;

    /// <summary>A window that the server lists row by row.</summary>
    public SlotModule_SymbolAndAttachementRank[] ReadWindow(Dictionary<string, object?> from, string key) =>
        [.. ByReel(Ranks(from, key)).Select(static rank => new SlotModule_SymbolAndAttachementRank(rank))];

    /// <summary>A number for each cell of the window; nothing where there are more or fewer.</summary>
    public T[] ReadCells<T>(Dictionary<string, object?> from, string key) where T : struct
    {
        var numbers = JsonValueCheck.GetArray<T>(from, key) ?? [];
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
            infos = GameSlotType == SlotType.MainGame ? machine.SlotModule_MainGame_ReelRankInfos : machine.SlotModule_FreeGame_ReelRankInfos;
        }

        var modes = infos[Math.Clamp(index, 0, infos.Length - 1)]._SlotModule_ReelRankMode;
        return modes[Math.Clamp(mode, 0, modes.Length - 1)].SymbolAndAttachementRanks;
    }

    /// <summary>The rank of each symbol in the order of the sheet.</summary>
    public static SlotModule_SymbolRank[] RanksOf(SlotSheet sheet) => RanksOf(sheet.Symbols.Select(static symbol => symbol.Kind));

    public static SlotModule_SymbolRank[] AttachmentRanksOf(SlotSheet sheet) => RanksOf(sheet.Attachments.Select(static attachment => attachment.Kind));

    static SlotModule_SymbolRank[] RanksOf(IEnumerable<SymbolKind> kinds)
    {
        var plain = (int)SlotModule_SymbolRank.King;
        return [.. kinds.Select(kind =>
        {
            if (kind != SymbolKind.Plain) return RankOf(kind);
            var own = (SlotModule_SymbolRank)plain;
            plain >>= 1;
            return own;
        })];
    }

    static SlotModule_SymbolRank RankOf(SymbolKind kind) => kind switch
    {
        SymbolKind.Wild => SlotModule_SymbolRank.WildAll,
        SymbolKind.Scatter => SlotModule_SymbolRank.ScatterA,
        SymbolKind.Jackpot => SlotModule_SymbolRank.Jackpot,
        SymbolKind.Lucky => SlotModule_SymbolRank.Lucky,
        SymbolKind.Heart => SlotModule_SymbolRank.Heart,
        _ => SlotModule_SymbolRank.None,
    };

    SlotModule_SymbolRank RankOfAttachment(char letter) =>
        Array.Find(Sheet.Attachments, attachment => attachment.Letter == letter) is { } found ? AttachSymbolRankParameter[found.Number] : SlotModule_SymbolRank.None;

    SCRIPT_DATA_ST ReadScript(Dictionary<string, object?> script)
    {
        var symbols = ByReel(Ranks(script, "symbol"));
        if (symbols.Length != Sheet.Cells) throw new FormatException($"a window has {symbols.Length} symbols");
        var prize = JsonValueCheck.GetMap(script, "prize") ?? [];
        var whole = JsonValueCheck.GetMap(prize, "all_plate");
        return new SCRIPT_DATA_ST
        {
            id = Number(script, "id"),
            bet_lines = Number(script, "bet_lines"),
            bet_per_line = Number(script, "bet_per_line"),
            multi = Number(script, "multi"),
            scheme = [.. ByReel(Numbers(script, "scheme")).Select(static word => (Scheme)word)],
            symbol = symbols,
            scatter_count = Numbers(script, "scatter_count"),
            sp = JsonValueCheck.GetMap(script, "sp") ?? [],
            prize = new PRIZE_DATA_ST
            {
                allPlate = whole is null ? default : new() { KindID = JsonValueCheck.GetInt(whole, "type"), Prize = Amount(whole) },
                linePrize = [.. Maps(prize, "line").Select(ReadLine)],
                featureGame = [.. Maps(prize, "feature").Select(ReadFeature)],
            },
        };
    }

    SlotModule_LinePayResult ReadLine(Dictionary<string, object?> line) => new()
    {
        LineIndex = JsonValueCheck.GetInt(line, "number"),
        Rank = RankOf(JsonValueCheck.GetInt(line, "symbol")),
        Position = Cells(line),
        LineSymbolRanks = Ranks(line, "rank"),
        Prize = Amount(line),
    };

    SlotModule_FeatureGameResult ReadFeature(Dictionary<string, object?> feature) => new()
    {
        FeatureID = PayTable.KindOf(JsonValueCheck.GetInt(feature, "id"), Number(feature, "game_no")),
        FeatureGameNo = Number(feature, "game_no"),
        PlayTimes = Math.Max(0, JsonValueCheck.GetInt(feature, "times")),
        Position = Cells(feature),
        LineSymbolRanks = Ranks(feature, "rank"),
        Prize = Amount(feature),
        Sp = JsonValueCheck.GetMap(feature, "sp") ?? [],
    };

    int[] Cells(Dictionary<string, object?> from) =>
        [.. Numbers(from, "pos").Where(cell => cell >= 0 && cell < Sheet.Cells).Select(cell => ReelTool.Transportation(cell, Sheet.Reels, Sheet.Rows))];

    SlotModule_SymbolRank[] Ranks(Dictionary<string, object?> from, string key) => [.. Numbers(from, key).Select(RankOf)];

    /// <summary>From the server's rows to reels. A list that is not one value for each cell stays as it is.</summary>
    T[] ByReel<T>(T[] cells) => cells.Length == Sheet.Cells ? ReelTool.TransportationVal(cells, Sheet.Reels, Sheet.Rows) : cells;

    static int Number(Dictionary<string, object?> from, string key) => from.ContainsKey(key) ? JsonValueCheck.GetInt(from, key) : 0;

    static double Amount(Dictionary<string, object?> from) => Math.Max(0, JsonValueCheck.Getdouble(from, "win"));

    static int[] Numbers(Dictionary<string, object?> from, string key) => [.. (JsonValueCheck.GetArray<int>(from, key) ?? []).Where(static number => number != Filler)];

    static Dictionary<string, object?>[] Maps(Dictionary<string, object?> from, string key) => JsonValueCheck.GetArray<Dictionary<string, object?>>(from, key) ?? [];
}
