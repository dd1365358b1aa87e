using Zelk.Sheets;

namespace SlotModule;

/// <summary>The jackpots that a coin may bring.</summary>
public enum JpType
{
    Grand,
    Major,
    Maxi,
    Minor,
    Mini,
}

/// <summary>The symbol that coins are at a bet.</summary>
public readonly record struct ChangeRank(int SubBetLevel, SlotModule_SymbolRank Rank);

/// <summary>A jackpot's name as it stands on its coin.</summary>
public readonly record struct JpImageInfo(JpType _JpType, Sprite _JpSprite);

/// <summary>A worth that may pass by, and the numbers that draw it.</summary>
public readonly record struct ScoreList(int ScoreLevel, int RandRangeMin, int RandRangeMax);

/// <summary>
/// What the coins of the result that is being shown are worth, and how the respins stand. Cells are counted row by row,
/// as the server tells them.
/// </summary>
public class HoldSpinData : MonoSingleton<HoldSpinData>
{
    /// <summary>Beyond that, a value that passes by stands for a jackpot: its kind and this.</summary>
    const int JackpotValue = 99;

    /// <summary>What the reels have shown, while the cells turn.</summary>
    public List<MagnificationInfo> MagnificationInfoSaveData { get; private set; } = [];

    public CoinSheet Coins { get; set; } = null!;

    /// <summary>What passes by on the reels.</summary>
    public HoldSpinStrips Strips { get; set; } = null!;

    /// <summary>So many coins in the window bring the respins.</summary>
    public int MinBonusItemNum { get; set; }

    /// <summary>The game that the machine plays while coins are held, and the one that it goes back to.</summary>
    public SlotType IntoSlotType { get; set; } = SlotType.None;

    public SlotType ExitSlotType { get; set; } = SlotType.None;

    /// <summary>The last spin of the latter.</summary>
    public SlotModule_SlotsResponse? Response =>
        ExitSlotType == SlotType.MainGame ? GameProxy.Instance.SlotModule_Response : GameProxy.Instance.SlotModule_FreeGameResponse;

    /// <summary>The server's total leaves these kinds out.</summary>
    public int[] WinScoreRollJpId { get; set; } = [];

    /// <summary>With the place of the bet, whenever it is chosen.</summary>
    public readonly IntEvent ChangeEFIcon = new();

    public double Bet { get; set; }

    /// <summary>The player's hall.</summary>
    public int BetLevel
    {
        get;
        set
        {
            field = value;
            ReadBet();
        }
    }

    /// <summary>By so much all amounts of his hall are larger than those of the first.</summary>
    public int JpMultiplier => _JpMultiplier[BetLevel];

    public int[] _JpMultiplier { get; set; } = [];

    /// <summary>What passes by on the coins, jackpots among it.</summary>
    public ScoreList[] _ScoreList
    {
        get => field ??= [.. Draws()];
        set;
    }

    /// <summary>The numbers that draw one of them: from the first on, and below the second. Without it, all of them.</summary>
    public int RandRangeMin { get; set; }

    public int RandRangeMax
    {
        get => field > 0 ? field : _ScoreList[^1].RandRangeMax + 1;
        set;
    }

    /// <summary>From the largest jackpot on.</summary>
    public JpImageInfo[] _JpImageInfo { get; set; } = [];

    /// <summary>Where coins are other symbols at other bets.</summary>
    public ChangeRank[] SubBetLevelInfo { get; set; } = [];

    /// <summary>The bet's place among those of the hall.</summary>
    public int SubBetLevel
    {
        get;
        set
        {
            field = value;
            ReadBet();
            ChangeReelRankInfo(value);
            ChangeEFIcon.Raise(value);
        }
    }

    /// <summary>
    /// The kind of each cell: 0 no coin, 1 chips, then the jackpots from the largest on, and whatever else a title has.
    /// </summary>
    public int[] Roll { get; set; } = [];

    /// <summary>What it pays, in chips or as a jackpot.</summary>
    public double[] Prize { get; set; } = [];

    public double[] JpPrize { get; set; } = [];

    /// <summary>
    /// The respins that are left by the server's count, those that the player has still to find, and those that he has
    /// played.
    /// </summary>
    public int Times { get; set; }

    public int Added_Times { get; set; }

    public int Rounds { get; private set; }

    /// <summary>The respins that are left as the machine counts them.</summary>
    public int LastTimes { get; set; }

    /// <summary>What all coins pay together.</summary>
    public double win { get; set; }

    public int CoinCount => Roll.Count(static kind => kind > 0);

    public bool IsFull => Roll.Length > 0 && Array.TrueForAll(Roll, static kind => kind > 0);

    public static bool IsJackpot(int kind) => JackpotOf(kind) is not null;

    /// <summary>None where a coin of that kind pays chips.</summary>
    public static JpType? JackpotOf(int kind) =>
        (JpType)(kind - CoinSheet.Grand) is >= JpType.Grand and <= JpType.Mini and var jackpot ? jackpot : null;

    /// <summary>New values pass by from now on.</summary>
    public void SpinRandRibbon() => Strips.SetReelInfo();

    /// <summary>Another bet was chosen.</summary>
    public void Initialized(double bet)
    {
        BetLevel = PlayerProxy.Instance.BetLevel;
        SubBetLevel = PlayerProxy.Instance.ChildBetLevel;
        Bet = bet; // free games are played for another one than the table has
    }

    /// <summary>Lets the coins of that bet pass by.</summary>
    public void ChangeReelRankInfo(int SubBetLevel)
    {
        if (Array.Find(SubBetLevelInfo, info => info.SubBetLevel == SubBetLevel) is { Rank: not SlotModule_SymbolRank.None and var rank })
            Strips.ChangeReelRankInfo(rank);
    }

    /// <summary>Draws a coin's value as often as the coins have it.</summary>
    public int RandScoreSet()
    {
        var drawn = World.Chance.Range(RandRangeMin, RandRangeMax);
        return Array.Find(_ScoreList, worth => worth.RandRangeMax >= drawn).ScoreLevel;
    }

    /// <summary>What a place of a strip is worth. On the cells that turn alone, the coins of their reel pass by again.</summary>
    public int GetMagnification(int index, int mode, int startPos)
    {
        if (!HoldSpinReels.Instance.IsPlayed)
            return Strips.GetMagnification(index, mode, startPos);
        var shown = MagnificationInfoSaveData
            .Find(info => info.reelOrderIndex == index)
            ?.MagnificationList.FindAll(static worth => worth > 0);
        return shown is { Count: > 0 } ? shown[startPos % shown.Count] : HoldSpinValue.First;
    }

    /// <summary>What stands on a coin of that kind; nothing where it pays chips.</summary>
    public Sprite? GetSprite(int roll) =>
        JackpotOf(roll) is { } jackpot ? Array.Find(_JpImageInfo, info => info._JpType == jackpot)._JpSprite : null;

    /// <summary>The picture of what lies in one of the server's cells.</summary>
    public Sprite? SpriteSet(int RollIndex) => GetSprite(Roll.ElementAtOrDefault(RollIndex));

    /// <summary>The chips that it pays.</summary>
    public double RollScoreSet(int RollIndex) => Prize.ElementAtOrDefault(RollIndex);

    /// <summary>The kind of a value that passes by, and what it pays.</summary>
    public (int Roll, double Prize) Read(int magnification) =>
        magnification > JackpotValue ? (magnification - JackpotValue, 0) : (CoinSheet.Chips, Math.Round(magnification * Bet));

    /// <summary>
    /// What stands on a strip for a coin that has landed, when it passes by again. What only respins bring has no worth of its own
    /// there.
    /// </summary>
    public static int Write(int roll, double prize, double bet) =>
        IsJackpot(roll) ? roll + JackpotValue
        : roll == CoinSheet.Chips && bet > 0 ? (int)(prize / bet)
        : 0;

    /// <summary>Lays aside what the reels have shown, and puts it back.</summary>
    public void SaveVelmiraMagnificationInfo() =>
        (MagnificationInfoSaveData, HoldSpinReels.Instance.GameMagnificationInfo) = (HoldSpinReels.Instance.GameMagnificationInfo, []);

    public void LoadVelmiraMagnificationInfo() =>
        (HoldSpinReels.Instance.GameMagnificationInfo, MagnificationInfoSaveData) = (MagnificationInfoSaveData, []);

    public void SpDataInit() => SpDataInit(Response ?? new());

    public void SpDataInit(SlotModule_SlotsResponse response)
    {
        ClearData();
        var sp = response.sp;
        (Roll, Prize, JpPrize) = (sp.List<int>("roll"), sp.List<double>("prize"), sp.List<double>("jp_prize"));
        (Times, Added_Times, Rounds) = (sp.Int("times", 0), sp.Int("added_times", 0), sp.Int("rounds", Rounds));
        if (sp.ContainsKey("win"))
            win = TotalOf(sp.Amount("win"));
    }

    /// <summary>
    /// Some servers count all jackpots among their total, others only the smaller ones, or none: the coins show it. Where they don't, those of
    /// <see cref="WinScoreRollJpId"/> are missing.
    /// </summary>
    double TotalOf(double told)
    {
        var chips = Roll.Zip(Prize).Where(static cell => !IsJackpot(cell.First)).Sum(static cell => cell.Second) * (IsFull ? 2 : 1);
        var isPart = Enum.GetValues<JpType>().Any(largest => told == chips + Jackpots(kind => JackpotOf(kind) >= largest));
        return isPart ? chips + Jackpots(IsJackpot) : told + Jackpots(WinScoreRollJpId.Contains);

        double Jackpots(Func<int, bool> which) => Roll.Zip(JpPrize).Where(cell => which(cell.First)).Sum(static cell => cell.Second);
    }

    /// <summary>The coins as the server remembers them by themselves, without a whole result. What it doesn't tell stays.</summary>
    public void Restore(Dictionary<string, object?>? record)
    {
        if (record.List<int>("roll") is { Length: > 0 } roll)
            Roll = roll;
        if (record.List<double>("prize") is { Length: > 0 } prize)
            Prize = prize;
        if (record.List<double>("jp_prize") is { Length: > 0 } jackpots)
            JpPrize = jackpots;
    }

    public void ClearData() => (Roll, Prize, JpPrize, Times, Added_Times, win) = ([], [], [], 0, 0, 0);

    /// <summary>The server's cell for one of the machine, which counts reel by reel.</summary>
    public int SymbolOrderVerticalToHorizontal(int cell) => ReelTool.AntiTransportation(cell);

    /// <summary>What lies on a cell of the machine.</summary>
    public (int Roll, double Prize) At(int cell)
    {
        var place = SymbolOrderVerticalToHorizontal(cell);
        var roll = Roll.ElementAtOrDefault(place);
        return (roll, IsJackpot(roll) ? JpPrize.ElementAtOrDefault(place) : RollScoreSet(place));
    }

    /// <summary>What the player's table has for his hall and his bet.</summary>
    protected virtual void ReadBet()
    {
        if (PayTable.Instance.SlotModule_Bets.ElementAtOrDefault(BetLevel).SubBet?.ElementAtOrDefault(SubBetLevel) is > 0 and var bet)
            Bet = bet;
    }

    IEnumerable<ScoreList> Draws()
    {
        var next = 0;
        foreach (var (place, worth) in Coins.ScoreList.Concat(Coins.Jackpots).Index())
        {
            var tier = place - Coins.ScoreList.Length;
            // What only passes by may promise more than what lands.
            var first = next;
            next += worth.Share + 200;
            yield return new(tier < 0 ? worth.Bets : tier + CoinSheet.Grand + JackpotValue, first, next - 1);
        }
    }
}
