using Zelk.Sheets;

namespace SlotModule;

/// <summary>The plate of a jackpot. It tells how far its amount has been counted.</summary>
public class HoldSpinJackpot : ValueItem
{
    public HoldSpinJackpots Jackpots { get; set; } = null!;

    public override void SetCurrentScore(double CurrentScore) => Jackpots?.SetShowScore(Index, CurrentScore);
}

/// <summary>Shows what the jackpots are worth at the present bet, and announces the one whose coin lands.</summary>
public class HoldSpinJackpots : MonoSingleton<HoldSpinJackpots>
{
    /// <summary>A jackpot in one of the halls, as it begins and as it stands.</summary>
    public record Velmira_Jackpot
    {
        /// <summary>The number of the coins that win this jackpot.</summary>
        public int JPWinIndex { get; set; }

        public int BetLevel { get; set; }

        /// <summary>The number of the jackpot's plate.</summary>
        public int Id { get; set; }

        /// <summary>The jackpot begins anywhere between so many bets.</summary>
        public bool _IsRandom { get; init; }

        public int _minNum { get; init; }

        public int _maxNum { get; init; }

        public double Score { get; set; }

        /// <summary>Before it was set last, and since then.</summary>
        public double PreviousScore { get; set; }

        public double NextScore { get; set; }

        /// <summary>What its plate has come to.</summary>
        public double ShowScore { get; set; }

        public double Default { get; set; }
    }

    /// <summary>That of the titles that came later.</summary>
    public sealed record Orbisel_Jackpot : Velmira_Jackpot;

    const int Halls = 4,
        Tiers = 4;

    /// <summary>The jackpots that this spin has won already.</summary>
    List<int> WinRollList { get; } = [];

    /// <summary>From the largest on.</summary>
    public HoldSpinJackpot[] Velmira_JpInfomations { get; set; } = [];

    /// <summary>What may bring one.</summary>
    public SlotModule_SymbolRank[] JpScatterRanks { get; set; } = [];

    /// <summary>The game in which they are won: the machine's or that of its free games. In any other none is.</summary>
    public SlotType CurrentGameType { get; set; } = SlotType.MainGame;

    /// <summary>The coins that a player who has come back may have won one with.</summary>
    public int[] _JpRollIndex { get; set; } = [.. Enum.GetValues<JpType>().Select(static tier => (int)tier + CoinSheet.Grand)];

    /// <summary>With another bet, what is still being counted is there at once.</summary>
    public bool PreSetScore { get; set; }

    /// <summary>The title's pools as the server has told them last, in all halls and in the player's.</summary>
    public Velmira_Jackpot[] Velmira_ServerJackpots { get; private set; } = [];

    public Velmira_Jackpot[] Velmira_CurrentJackpots =>
        Array.FindAll(Velmira_ServerJackpots, static pool => pool.BetLevel == PlayerProxy.Instance.BetLevel);

    /// <summary>Whose pools they are.</summary>
    public string GameID { get; set; } = "1031";

    /// <summary>A reel has stopped that shows a coin.</summary>
    public readonly IntEvent _PlayHint = new();

    static HoldSpinData Data => HoldSpinData.Instance;

    /// <summary>How those begin of which it is not yet known what lies in them.</summary>
    public Velmira_Jackpot[] Velmira_Jackpots { get; set; } = [];

    /// <summary>The one that was won last: it begins anew when the coins are paid.</summary>
    public int PigKind { get; set; }

    /// <summary>The title's own record.</summary>
    protected virtual Velmira_Jackpot Row() => new();

    /// <summary>Where results are laid down beforehand, no jackpot is played for.</summary>
    protected override void Started()
    {
        if (SlotsMachine.Instance._BackendType == BackendType.Clinet)
            return;
        Init();
        SetJpBase();
    }

    /// <summary>Takes up the plates that hang below it.</summary>
    public void Init() => Velmira_JpInfomations = [.. Owner.FindAll<HoldSpinJackpot>()];

    /// <summary>An empty table: each hall with its jackpots.</summary>
    public void SetJPArray() =>
        Velmira_Jackpots = [
            .. Enumerable.Range(0, Halls * Tiers).Select(place => Row() with { BetLevel = place / Tiers, Id = place % Tiers + 1 }),
        ];

    /// <summary>The pools begin with so much in the first hall, the largest first.</summary>
    public void SetDefaults(double[] starts)
    {
        SetJPArray();
        Velmira_Jackpots =
        [
            .. Velmira_Jackpots.Where(row => row.Id <= starts.Length).Select(row => row with { Default = starts[row.Id - 1] }),
        ];
    }

    public void SetJackPot(int jackpotID, double score)
    {
        foreach (var jackpot in Velmira_Jackpots)
            if (jackpot.BetLevel == Data.BetLevel && jackpot.Id == jackpotID)
                jackpot.Score = score;
    }

    /// <param name="index">That of its plate.</param>
    public void SetShowScore(int index, double ShowScore) => RowOf(index)?.ShowScore = ShowScore;

    public void SetJpStartScore()
    {
        if (!PreSetScore)
            return;
        foreach (var item in Velmira_JpInfomations)
        {
            item._Score.Stop();
            item._Score.Value = item.JPScore;
        }
    }

    /// <summary>Jackpots without a pool follow the bet. The others show what theirs begins with, until it is known what lies in it.</summary>
    public void SetJpBase()
    {
        SetJpStartScore();
        var bet = (int)Math.Round(Data.Bet);
        foreach (var item in Velmira_JpInfomations)
            if (RowOf(item.Index) is not { } start)
                item.JPScore = Data.Coins.Jackpots[item.Index - 1].Bets * Data.Bet;
            else if (!Array.Exists(Velmira_ServerJackpots, pool => pool.Id == item.Index))
            {
                if (start._IsRandom)
                {
                    start.PreviousScore = start.ShowScore; // before its plate shows another
                    SetJackPot(item.Index, World.Chance.Range(bet * start._minNum, bet * start._maxNum));
                }

                item.JPScore = start.NextScore = start._IsRandom ? start.Score : StartOf(start);
            }
    }

    /// <summary>Jackpots with a pool show what lies in it. One that is being won shows what it pays, and this after it.</summary>
    public void ServerJpList(List<object?> list)
    {
        Velmira_ServerJackpots =
        [
            .. TitlePool
                .Read(
                    [.. list.Where(static entry => (entry as Dictionary<string, object?>)?.GetValueOrDefault("gameId") is string)],
                    GameID
                )
                .Select(pool => Row() with { BetLevel = pool.BetLevel, Id = pool.Id, Score = pool.Score, Default = pool.Default }),
        ];
        SetServerJpScore();
    }

    /// <summary>Shows what lies in the player's pools.</summary>
    public void SetServerJpScore()
    {
        foreach (var pool in Velmira_CurrentJackpots)
            Array.Find(Velmira_JpInfomations, item => item.Index == pool.Id)?.JPScore = pool.Score;
    }

    /// <summary>Shows what they begin with in his hall.</summary>
    public void SetJpInfoDefult()
    {
        foreach (var item in Velmira_JpInfomations)
            if (RowOf(item.Index) is { } start)
                item.JPScore = StartOf(start);
    }

    /// <summary>A reel has stopped. Coins that bring no respins win no jackpot.</summary>
    public void CheckJPWin(int reelIndex)
    {
        if (CurrentGameType is not (SlotType.MainGame or SlotType.FreeGame))
            return;
        var reel = SlotsMachine.Instance.ReelsInOrder[reelIndex];
        var coins = reel
            .FinalSymbols.Index()
            .Where(cell => JpScatterRanks.Contains(cell.Item.Rank))
            .Select(cell => Data.At(reel.Place * reel.ReelSymbolCount + cell.Index))
            .ToArray();
        if (coins.Length == 0)
            return;
        _PlayHint.Raise(reelIndex);
        if (Data.CoinCount >= Data.MinBonusItemNum)
            foreach (var (roll, prize) in coins)
                if (roll > CoinSheet.Chips && !WinRollList.Contains(roll))
                    Tell(roll, prize);
    }

    /// <summary>Tells a player who has come back of the jackpots that his coins have won, with each coin.</summary>
    public void ReconnectSetJpScore()
    {
        foreach (var (cell, roll) in Data.Roll.Index())
            if (_JpRollIndex.Contains(roll))
                Tell(roll, Data.JpPrize.ElementAtOrDefault(cell));
    }

    /// <summary>What was won begins anew, with what the server has told if it has, and the player is to see that as soon as it has been paid.</summary>
    public void ClearBonusScore()
    {
        if (WinRollList.Count == 0 && PigKind == 0)
            return;
        foreach (var item in Velmira_JpInfomations)
        {
            if (!WinRollList.Contains(item.JPWinIndex) && item.Index != PigKind)
                continue;
            if (RowOf(item.Index) is { } start)
            {
                var told = Array.Find(Velmira_CurrentJackpots, pool => pool.Id == item.Index)?.Default ?? 0;
                start.PreviousScore = 0;
                SetJackPot(item.Index, told > 0 ? told : StartOf(start));
                item.ClearBonusScore(start.Score);
            }
            else
                item.ClearBonusScore();
        }

        PigKind = 0;
        if (SlotsMachine.Instance.IsPaid)
            JpInfoProxy.Instance.GetJpListAPI();
    }

    public void ResetData()
    {
        foreach (var item in Velmira_JpInfomations)
            if (WinRollList.Contains(item.JPWinIndex))
                item.ResetWinScore();
        WinRollList.Clear();
    }

    /// <summary>A plate's jackpot in the player's hall.</summary>
    Velmira_Jackpot? RowOf(int index) => Array.Find(Velmira_Jackpots, row => row.Id == index && row.BetLevel == Data.BetLevel);

    static double StartOf(Velmira_Jackpot pool) => pool.Default * Data.JpMultiplier;

    void Tell(int roll, double prize)
    {
        if (Array.Find(Velmira_JpInfomations, item => item.JPWinIndex == roll) is not { } won)
            return;
        WinRollList.Add(roll);
        PigKind = won.Index;
        won.SetWinScore(prize);
    }
}
