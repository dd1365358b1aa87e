namespace SlotModule;

/// <summary>Shows what the jackpots are worth at the present bet, and announces the one whose coin lands.</summary>
public class HoldSpinJackpots : Component
{
    /// <summary>The jackpots that this spin has won already.</summary>
    List<int> WinRollList { get; } = [];

    /// <summary>From the largest on.</summary>
    public ValueItem[] Velmira_JpInfomations { get; set; } = [];

    /// <summary>Whose pools they are.</summary>
    public string GameID { get; set; } = "";

    /// <summary>A reel has stopped that shows a coin.</summary>
    public readonly IntEvent _PlayHint = new();

    static HoldSpinData Data => HoldSpinData.Instance;

    /// <summary>Those without a pool follow the bet.</summary>
    public void SetJpBase(double bet)
    {
        foreach (var item in Velmira_JpInfomations)
            if (Data.Coins.Jackpots[item.Index - 1].Bets is > 0 and var bets)
                item.JPScore = bets * bet;
    }

    /// <summary>The others show what lies in theirs. One that is being won shows what it pays, and this after it.</summary>
    public void ServerJpList(List<object?> list)
    {
        foreach (var pool in TitlePool.Read(list, GameID))
            if (
                pool.BetLevel == PlayerProxy.Instance.BetLevel
                && Array.Find(Velmira_JpInfomations, item => item.Index == pool.Id) is { } item
            )
                item.JPScore = pool.Score;
    }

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
        if (WinRollList.Count > 0)
            JpInfoProxy.Instance.GetJpListAPI();
    }

    public void ResetData()
    {
        foreach (var item in Velmira_JpInfomations)
            if (WinRollList.Contains(item.JPWinIndex))
                item.ResetWinScore();
        WinRollList.Clear();
    }

    void Win(int roll, double prize)
    {
        if (WinRollList.Contains(roll) || Array.Find(Velmira_JpInfomations, item => item.JPWinIndex == roll) is not { } won)
            return;
        WinRollList.Add(roll);
        won.SetWinScore(prize);
    }
}
