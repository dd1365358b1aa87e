using Layer = System.Collections.Generic.Dictionary<string, object?>;

namespace SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class Elsavor_CustomizedRandEngine
{
    /// <summary>With what that engine is to hear in its next question: after its first word, and after each spin.</summary>
    public readonly DictionaryEvent _OnInitCustomizedData = new(),
        _OnCustomizedData = new();

    LevelAndReel[] _levelAndReels = [];
    int _timesRecord;

    static int Bet => PlayerProxy.Instance.ChildBetLevel;

    ReelAndPrize[] Prizes => _levelAndReels[Bet].ReelAndPrize;

    /// <summary>Goes on with what this device has kept, or asks the engine what lanterns can carry.</summary>
    public void InitRandomEngine()
    {
        if (
            IsMain
            && PlayerPrefsUtility.LoadDictionary<string, object?>(KeyOf(PlayerProxy.Instance.BetLevel, Bet)) is { } kept
            && kept.Map("sp") is { } sp
        )
        {
            Count(sp.Map("reserve"));
            _OnInitLoadData.Raise(kept);
            return;
        }

        var engine = RandEngineProxy.Instance;
        var bet = PayTable.Instance.Bet / Math.Max(1, engine.RandomEngine.max_line_num);
        if (engine.OnlyCallResultByMethodName("Rand_InitRandomEngine", bet) is not { } told)
            return;
        engine.TakeTables(told);
        told.Take("max_line_num", ref engine.RandomEngine.max_line_num);
        _levelAndReels =
        [
            .. told.List<List<object?>>("mg_rising_prize")
                .Select(static (reels, bet) => new LevelAndReel(bet, [.. JsonValueCheck.Array<List<object?>>(reels).Select(Read)])),
        ];
        _OnInit.Raise(told);

        static ReelAndPrize Read(List<object?> lists, int reel)
        {
            var (scores, games) = (JsonValueCheck.Array<double>(lists[0]!), JsonValueCheck.Array<int>(lists[1]!));
            return new(reel, [.. scores.Select((score, place) => new IndexAndPrize(place + 1, score, games[place]))]);
        }
    }

    /// <summary>The engine has said what it keeps in reserve.</summary>
    public void GetCustomizedData(Layer dic)
    {
        var input = new Layer { ["layer_high_rank"] = Bet };
        if (dic.Map("mg_reserve") is { } reserve)
        {
            input["sp"] = new Layer { ["reserve"] = reserve };
            Count(reserve);
        }

        input["times_record"] = _timesRecord;
        _OnInitCustomizedData.Raise(input);
    }

    /// <summary>A spin of that engine: what floats now is kept, and said with the next one.</summary>
    public void SetSpinCustomizedData(SlotModule_SlotsResponse response)
    {
        var input = new Layer { ["layer_high_rank"] = Bet, ["sp"] = response.GetCurSCRIPT_DATA_ST().sp };
        _timesRecord++;
        PlayerPrefsUtility.SaveDictionary(input, KeyOf(PlayerProxy.Instance.BetLevel, Bet));
        _OnCustomizedData.Raise(input);
    }

    /// <summary>Forgets all that this device has kept.</summary>
    public static void RemoveSaveData()
    {
        foreach (var (room, bets) in PayTable.Instance.SlotModule_Bets.Index())
            for (var bet = 0; bet < bets.SubBet.Length; bet++)
                foreach (var isMain in (bool[])[true, false])
                    World.Current.Store.Delete(KeyOf(room, bet, isMain));
    }

    /// <summary>From what each cell carries to the numbers of its lanterns.</summary>
    public Layer CellToRisingRoll(Layer dic)
    {
        var (games, scores) = (dic.List<int>("cells_fg_times"), dic.List<double>("cells_score"));
        var numbers = games
            .Select((times, cell) => Find(cell, prize => prize.FGTimes == times).Index is >= FirstWithGames and var number ? number : 0)
            .ToList();
        foreach (var (cell, score) in scores.Index())
            if (Find(cell, prize => prize.ScoreTimes == score / PayTable.Instance.Bet).Index is > 0 and < FirstWithGames and var number)
                numbers[cell] = number;
        return new() { ["rising_roll"] = numbers.ConvertAll(static number => (object?)number) };
    }

    /// <summary>The way back. Amounts are in bets.</summary>
    public Layer RisingRollToCell(Layer dic)
    {
        IndexAndPrize[] carried = [.. dic.List<int>("rising_roll").Select((number, cell) => Find(cell, prize => prize.Index == number))];
        return new()
        {
            ["cells_fg_times"] = carried.Select(static prize => (object?)(prize.Index < FirstWithGames ? 0 : prize.FGTimes)).ToList(),
            ["cells_score"] = carried.Select(static prize => (object?)(prize.Index < FirstWithGames ? prize.ScoreTimes : 0)).ToList(),
        };
    }

    IndexAndPrize Find(int cell, Predicate<IndexAndPrize> fits) => Array.Find(Prizes[cell % Prizes.Length].IndexAndPrize, fits);

    void Count(Layer? reserve)
    {
        if (reserve?.ContainsKey("times_record") == true)
            _timesRecord = reserve.Int("times_record");
    }

    static string KeyOf(int room, int bet) => KeyOf(room, bet, IsMain);

    static string KeyOf(int room, int bet, bool isMain) => $"{room}{bet}_Sp_{(isMain ? "MG" : "FG")}";
}
