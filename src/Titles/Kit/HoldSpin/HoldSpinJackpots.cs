namespace SlotModule;

/// <summary>Shows what the jackpots are worth at the present bet, and announces the one whose coin lands.</summary>
public class HoldSpinJackpots : Component
{
    /// <summary>The jackpots that this spin has won already.</summary>
    List<int> WinRollList { get; } = [];

    TitlePool[] _serverJackpots = [];

    /// <summary>From the largest on.</summary>
    public ValueItem[] Velmira_JpInfomations { get; set; } = [];

    /// <summary>Whose pools they are.</summary>
    public string GameID { get; set; } = "";

    /// <summary>A reel has stopped that shows a coin.</summary>
    public readonly IntEvent _PlayHint = new();

    static HoldSpinData Data => HoldSpinData.Instance;

    /// <summary>By their numbers, those that begin anywhere between so many bets, until it is known what lies in them.</summary>
    public Dictionary<int, (int Least, int Most)> Velmira_Jackpots { get; init; } = [];

    /// <summary>Those without a pool follow the bet.</summary>
    public void SetJpBase(double bet)
    {
        foreach (var item in Velmira_JpInfomations)
            if (Velmira_Jackpots.TryGetValue(item.Index, out var start))
                item.JPScore = Math.Floor(bet * (start.Least + World.Chance.Unit() * (start.Most - start.Least)));
            else if (Data.Coins.Jackpots[item.Index - 1].Bets is > 0 and var bets)
                item.JPScore = bets * bet;
    }

    /// <summary>The others show what lies in theirs. One that is being won shows what it pays, and this after it.</summary>
    public void ServerJpList(List<object?> list)
    {
        _serverJackpots = Array.FindAll(TitlePool.Read(list, GameID), static pool => pool.BetLevel == PlayerProxy.Instance.BetLevel);
        SetServerJpScore();
    }

    /// <summary>What lies in the pools, and what they begin with.</summary>
    public void SetServerJpScore() => ShowPools(static pool => pool.Score);

    public void SetJpInfoDefult() => ShowPools(static pool => pool.Default);

    /// <summary>A reel has stopped. Coins that bring no respins win no jackpot.</summary>
    public void CheckJPWin(int reelIndex)
    {
        var reel = SlotsMachine.Instance.ReelsInOrder[reelIndex];
        var coins = Enumerable
            .Range(reel.Place * reel.ReelSymbolCount, reel.ReelSymbolCount)
            .Select(Data.At)
            .Where(static coin => coin.Roll > 0)
            .ToArray();
        if (coins.Length == 0)
            return;
        _PlayHint.Raise(reelIndex);
        if (Data.CoinCount >= Data.MinBonusItemNum)
            foreach (var (roll, prize) in coins)
                Win(roll, prize);
    }

    /// <summary>The same for a player who has come back.</summary>
    public void ReconnectSetJpScore()
    {
        for (var cell = 0; cell < Data.Roll.Length; cell++)
            Win(Data.Roll[cell], Data.JpPrize[cell]);
    }

    /// <summary>What was won begins anew, and the player is to see that as soon as it has been paid.</summary>
    public void ClearBonusScore()
    {
        if (WinRollList.Count == 0)
            return;
        foreach (var item in Velmira_JpInfomations)
            if (
                WinRollList.Contains(item.JPWinIndex) && Array.Find(_serverJackpots, pool => pool.Id == item.Index) is { Default: > 0 } pool
            )
                item.JPScore = pool.Default;
        JpInfoProxy.Instance.GetJpListAPI();
    }

    public void ResetData()
    {
        foreach (var item in Velmira_JpInfomations)
            if (WinRollList.Contains(item.JPWinIndex))
                item.ResetWinScore();
        WinRollList.Clear();
    }

    void ShowPools(Func<TitlePool, double> worth)
    {
        foreach (var pool in _serverJackpots)
            Array.Find(Velmira_JpInfomations, item => item.Index == pool.Id)?.JPScore = worth(pool);
    }

    void Win(int roll, double prize)
    {
        if (WinRollList.Contains(roll) || Array.Find(Velmira_JpInfomations, item => item.JPWinIndex == roll) is not { } won)
            return;
        WinRollList.Add(roll);
        won.SetWinScore(prize);
    }
}
