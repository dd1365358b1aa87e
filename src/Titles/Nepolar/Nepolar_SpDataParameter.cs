namespace SlotModule;

/// <summary>Which of the server's lists of glasses belongs to a bet of the first hall.</summary>
public readonly record struct BetComboIndexData(double _CurrentBet, int _ComboIndex);

/// <summary>What only the parlour's spins tell, the party that is on, and the scoops in the glass of each bet.</summary>
public sealed class Nepolar_SpDataParameter : MonoSingleton<Nepolar_SpDataParameter>
{
    /// <summary>The bets of the first hall are so many times the smallest unit.</summary>
    const int RatioUnit = 10;

    /// <summary>Nothing has asked for the bet yet.</summary>
    const double Unknown = -1;

    public BetComboIndexData[] _BetComboIndexList = [];

    /// <summary>Where the glasses are kept on the device.</summary>
    public required string SaveDataGameId { get; init; }

    /// <summary>What the crowns pay, in bets.</summary>
    public double _SpecialBigAwardMulti,
        _SpecialMidAwardMulti,
        _SpecialMinAwardMulti;

    public readonly DoubleEvent _SpecialBigAward = new(),
        _SpecialMidAward = new(),
        _SpecialMinAward = new();

    /// <summary>The glass is full.</summary>
    public readonly SceneEvent _OnComboMax = new();

    /// <summary>With the scoops that the glass now shows.</summary>
    public readonly IntEvent _OnComboSet = new();

    /// <summary>The lamps of the lines, by their numbers.</summary>
    public Image[] _LineWinImage { get; set; } = [];

    double _bet = Unknown;
    int _combo;

    public int Add_combo_count { get; private set; }

    /// <summary>So many windows follow that are won as a whole.</summary>
    public int All_plate_count { get; private set; }

    /// <summary>So often the cups without a crown turn again.</summary>
    public int Game_jp_times { get; private set; }

    /// <summary>Which prize the crowns have won, from 1 on; 0 is none.</summary>
    public int Game_jp_type { get; private set; }

    public double Game_jp_win { get; private set; }

    /// <summary>How many times the window's wins count.</summary>
    public int Multi { get; private set; }

    /// <summary>The glass was full: this game wins, and brings no scoop.</summary>
    public bool ComboParty { get; set; }

    public bool MultiKindOfKindParty { get; set; }

    public bool CrownParty { get; set; }

    /// <summary>What the window pays, as the server tells it.</summary>
    public PRIZE_DATA_ST PRIZE_DATA_ST { get; set; } = new();

    /// <summary>What the window pays, line by line.</summary>
    public SlotModule_LinePayResult[] CurrentLinePayResult { get; private set; } = [];

    public int BetCashIndex { get; private set; }

    /// <summary>The scoops after this spin and before the next one: of the main game, and of free games.</summary>
    public int[] CurrentComboTimes { get; private set; } = [];

    public int[] NextComboTimes { get; private set; } = [];

    /// <summary>The scoops before the next spin, for every bet.</summary>
    public List<int[]> NextComboTimesList { get; private set; } = [];

    public int ComboCount
    {
        get => _combo;
        set
        {
            if (value == Zelk.Sheets.NepolarSheet.Scoops && value != _combo)
                _OnComboMax.Raise();
            _combo = value;
            _OnComboSet.Raise(value);
        }
    }

    public double CurrentBet
    {
        get
        {
            if (_bet == Unknown)
                CurrentBet = PayTable.Instance.Bet;
            return _bet;
        }
        set
        {
            _bet = value;
            SpecialAwardsScoreSet(value);
        }
    }

    static int Slot => RandEngineProxy.Instance.GameSlotType == SlotType.MainGame ? 0 : 1;

    /// <summary>Reads the script that is about to be shown.</summary>
    public void SpDataInit(SlotModule_SlotsResponse response)
    {
        var (sp, script) = (response.sp, response.GetCurSCRIPT_DATA_ST());
        (Add_combo_count, All_plate_count) = (sp.Int("add_combo_count", 0), sp.Int("all_plate_count", 0));
        (Game_jp_times, Game_jp_type) = (sp.Int("game_jp_times", 0), sp.Int("game_jp_type", 0));
        (Game_jp_win, Multi) = (sp.Amount("game_jp_win"), Math.Max(0, script.multi));
        PRIZE_DATA_ST = script.prize;
        if (response.DllIndex == 0)
            ComboParty = false;
    }

    /// <summary>Nothing of the last window is left.</summary>
    public void ClearData() => (Add_combo_count, All_plate_count, Game_jp_times, Game_jp_type, Game_jp_win, Multi) = (0, 0, 0, 0, 0, 0);

    public void GetCurrentLinePayresult() => CurrentLinePayResult = [.. PRIZE_DATA_ST.linePrize.Select(static line => line.Read())];

    /// <summary>Over how many reels these cells lie.</summary>
    public static int CheckLineCountType(int[] array) => PayTableProducer.CheckLineCountType(array);

    public void LineWinImageOpen(int index) => Light(index, true);

    public void LineWinImageClose(int index) => Light(index, false);

    /// <summary>The glass as the player finds it.</summary>
    public void ComboCountInit(int InitComboCount) => ComboCount = InitComboCount;

    /// <summary>The glass has one more scoop, or is empty.</summary>
    public void ComboCountSet()
    {
        var target = CurrentComboTimes.ElementAtOrDefault(Slot);
        if (target == 0)
            ComboCount = 0;
        else if (ComboCount < target)
            ComboCount++;
    }

    /// <summary>For a player who does not wait for the scoops.</summary>
    public void CurrentComboCountCheckBeforeFinal()
    {
        if (SlotsMachine.Instance.Skip)
            JumpTo(CurrentComboTimes);
    }

    public void ComboCountFinalCheck() => JumpTo(NextComboTimes);

    /// <summary>What a spin's reply tells beside its reels.</summary>
    public void DeserializeData(Dictionary<string, object?>? spinData)
    {
        if (spinData.Map("reel") is not { } reel)
            return;
        ReadList(reel);
        CurrentComboTimes = Row(reel, "current_combo_times", BetCashIndex) ?? CurrentComboTimes;
        NextComboTimes = NextComboTimesList.ElementAtOrDefault(BetCashIndex) ?? NextComboTimes;
        SaveData();
    }

    /// <summary>
    /// The same of the last spin, for whoever comes back. Who has none has no scoops, whatever lies on the device.
    /// </summary>
    public void ReConnectCheck(Dictionary<string, object?> Rpcresult)
    {
        if (Rpcresult.Map("reel") is { } reel)
            ReadList(reel);
        else
            (NextComboTimesList, ComboCount) = ([], 0);
        ComboTimesSet();
    }

    /// <summary>Shows the glass of the chosen bet.</summary>
    public void ComboTimesSet()
    {
        if (NextComboTimesList.Count == 0)
            return;
        var unit = GameRatioProxy.IsExist() ? CurrentBet / GameRatioProxy.Instance.GetRatio(PlayerProxy.Instance.BetLevel) * RatioUnit : 0;
        var index = Array.Find(_BetComboIndexList, entry => Math.Abs(entry._CurrentBet - unit) < 0.001)._ComboIndex;
        CurrentComboTimes = NextComboTimesList.ElementAtOrDefault(index) ?? CurrentComboTimes;
        ComboCountInit(CurrentComboTimes.ElementAtOrDefault(Slot));
    }

    public void SaveData() => PlayerPrefsUtility.SaveListDataWithoutUid(NextComboTimesList, SaveDataGameId);

    public void LoadData()
    {
        PlayerPrefsUtility.LoadListDataOverwriteWithoutUid(NextComboTimesList, SaveDataGameId);
        ComboTimesSet();
    }

    public void SpecialAwardsScoreSet(double bet)
    {
        _SpecialBigAward.Raise(_SpecialBigAwardMulti * bet);
        _SpecialMidAward.Raise(_SpecialMidAwardMulti * bet);
        _SpecialMinAward.Raise(_SpecialMinAwardMulti * bet);
    }

    /// <summary>From a cell as the server counts them, row by row, to the machine's count, reel by reel.</summary>
    public static int SymbolOrderHorizontalToVertical(int CurrentIndex) => ReelTool.Transportation(CurrentIndex);

    /// <summary>Takes an effect out for the middle of an object; null where the scene has none of that name.</summary>
    public static Effect? SpownPartyTimeEffect(string EffectName, SceneObject EffectRoot) =>
        EffectPool.Instance.Has(EffectName) ? EffectPool.Instance.GetEffect(EffectName, EffectRoot, EffectRoot) : null;

    /// <summary>Plays what announces a party, until it has been read.</summary>
    /// <param name="isSkipped">The player has read enough of it: it runs faster from then on.</param>
    public static Wait Announce(string EffectName, SceneObject EffectRoot, Func<bool> isSkipped)
    {
        var tip = SpownPartyTimeEffect(EffectName, EffectRoot);
        tip?.Play();
        return Wait.Until(() =>
        {
            if (isSkipped())
                (tip as AnimationEffect)?.Hurry();
            return tip is null || !tip.Owner.ActiveInTree;
        });
    }

    void Light(int line, bool on) => _LineWinImage.ElementAtOrDefault(line)?.Enabled = on;

    void JumpTo(int[] times)
    {
        if (times.Length > 0 && times.ElementAtOrDefault(Slot) is var count && count != ComboCount)
            ComboCount = count;
    }

    void ReadList(Dictionary<string, object?> reel)
    {
        if (reel.ContainsKey("bet_cash_index"))
            BetCashIndex = reel.Int("bet_cash_index");
        if (reel.GetValueOrDefault("next_combo_times") is not List<object?> bets)
            return;
        NextComboTimesList.Clear();
        for (var bet = 0; bet < bets.Count; bet++)
            NextComboTimesList.Add(Row(reel, "next_combo_times", bet) ?? []);
    }

    static int[]? Row(Dictionary<string, object?> reel, string key, int bet) =>
        (reel.GetValueOrDefault(key) as List<object?>)?.ElementAtOrDefault(bet) is not List<object?> pair
            ? null
            : [.. pair.Select(static count => Convert.ToInt32(count, System.Globalization.CultureInfo.InvariantCulture))];
}
