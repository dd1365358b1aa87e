using SlotModule;

public struct GameInformationUnit
{
    /// <summary>A spin that was never played has a bet of -1.</summary>
    public double Bet,
        Win;

    public readonly double Times => Bet > 0 ? Win / Bet : 0;
}

public sealed class GameInformationRecord
{
    /// <summary>The oldest first.</summary>
    public List<GameInformationUnit> GameRecord = [];

    /// <summary>Spins since the last large win, and since the last feature game.</summary>
    public int LastSuperWinCount,
        LastFeatureCount;

    /// <summary>A red dot on the board's entrance, and on its lists of winners.</summary>
    public bool MainGameControlGreenHand,
        MEGAWINGreenHand,
        JAPOTWINGreenHand;
}

/// <summary>Keeps the last spins of an older machine for its board.</summary>
public sealed class GameInformControlDataManager : RecordKeeper<GameInformControlDataManager>
{
    /// <summary>The history has fewer spins than the limit, and a group less at least.</summary>
    public int GroupCount { get; init; } = 50;

    public int TotalCountLimit { get; init; } = 550;

    /// <summary>From so many bets on a win is a large one, and news for the board.</summary>
    public double SuperWinGate { get; init; } = 50;

    public double MEGAWinGate { get; init; } = 100;

    public required string GameId { get; init; }

    /// <summary>Whether there is news that the player has not looked at: any, of large wins, or of jackpots.</summary>
    public readonly BoolEvent MainGameControlTip = new(),
        MegaWinTip = new(),
        JackpotTip = new();

    /// <summary>There is news that is told when the spin has been shown.</summary>
    public bool MainGameGreenHandPrepare { get; private set; }

    public GameInformationRecord GetGameInformationRecord { get; private set; } = new();

    string Key => $"{GameId}-GameRecord";

    public bool ControlMainGameGreenHand
    {
        get => GetGameInformationRecord.MainGameControlGreenHand;
        set => Change(ref GetGameInformationRecord.MainGameControlGreenHand, value, MainGameControlTip);
    }

    /// <summary>When the player has looked at both lists, there is no news any more.</summary>
    public bool ControlMEGAWINGGreenHand
    {
        set
        {
            Change(ref GetGameInformationRecord.MEGAWINGreenHand, value, MegaWinTip);
            if (!value && !GetGameInformationRecord.JAPOTWINGreenHand)
                ControlMainGameGreenHand = false;
        }
    }

    public bool ControlJAPOTWINGreenHand
    {
        set
        {
            Change(ref GetGameInformationRecord.JAPOTWINGreenHand, value, JackpotTip);
            if (!value && !GetGameInformationRecord.MEGAWINGreenHand)
                ControlMainGameGreenHand = false;
        }
    }

    /// <summary>What tells neither of games nor of jackpots is no spin.</summary>
    public void AddGameSpinRecord(Dictionary<string, object?> reply)
    {
        var (record, spin) = (
            GetGameInformationRecord,
            new GameInformationUnit { Bet = Read(reply, "totalBet"), Win = Read(reply, "totalWin") }
        );
        if (!reply.ContainsKey("fg") || !reply.ContainsKey("bg") || !reply.ContainsKey("jpResult"))
            return;
        record.LastFeatureCount = reply.Has("fg") || reply.Has("bg") ? 0 : record.LastFeatureCount + 1;
        // A spin that has cost nothing and won nothing says nothing of large wins.
        var times = spin.Win / spin.Bet;
        if (!double.IsNaN(times))
            record.LastSuperWinCount = times >= SuperWinGate ? 0 : record.LastSuperWinCount + 1;
        if (times >= MEGAWinGate)
            record.MEGAWINGreenHand = MainGameGreenHandPrepare = true;
        if (reply.Amount("jpResult") != 0)
            record.JAPOTWINGreenHand = MainGameGreenHandPrepare = true;
        Add(spin);
    }

    /// <summary>For developers: a thousand spins of one bet, which all win something.</summary>
    public void RandomData()
    {
        for (var spin = 0; spin < 1000; spin++)
            Add(new() { Bet = 180, Win = 180 * World.Chance.Range(1, 10) });
    }

    /// <summary>What the games have won that a spin has brought counts as its own.</summary>
    /// <param name="score">All that it has come to.</param>
    public void AddScoreToLastRecord(double score)
    {
        var (record, last) = (GetGameInformationRecord, GetGameInformationRecord.GameRecord[^1]);
        if (last.Bet < 0)
            return;
        // The lists of winners name whoever has won much in a single one of them.
        if ((score - last.Win) / last.Bet >= MEGAWinGate)
            record.MEGAWINGreenHand = MainGameGreenHandPrepare = true;
        record.GameRecord[^1] = last = last with { Win = score };
        if (last.Times >= SuperWinGate)
            record.LastSuperWinCount = 0;
    }

    /// <summary>The spin has been shown, and its news may be told.</summary>
    public void TellNews()
    {
        CheckMainGameGreenHandPrepare();
        if (!ControlMainGameGreenHand)
            return;
        MainGameControlTip.Raise(true);
        MegaWinTip.Raise(GetGameInformationRecord.MEGAWINGreenHand);
        JackpotTip.Raise(GetGameInformationRecord.JAPOTWINGreenHand);
    }

    /// <summary>Notes the news without telling it yet.</summary>
    public void CheckMainGameGreenHandPrepare()
    {
        GetGameInformationRecord.MainGameControlGreenHand |= MainGameGreenHandPrepare;
        MainGameGreenHandPrepare = false;
    }

    public override void _LoadData()
    {
        PlayerPrefsUtility.LoadDataOverwrite(GetGameInformationRecord = new(), Key);
        Fill();
    }

    public override void _SaveData()
    {
        // What was won is told the next time, where the program ends before.
        CheckMainGameGreenHandPrepare();
        PlayerPrefsUtility.SaveData(GetGameInformationRecord, Key);
    }

    public override void ForgetAll()
    {
        GetGameInformationRecord = new();
        Fill();
    }

    static double Read(Dictionary<string, object?> reply, string key)
    {
        if (!reply.ContainsKey(key))
            Debug.LogError($"沒有回傳 {key}");
        return reply.Amount(key);
    }

    void Add(GameInformationUnit spin)
    {
        var spins = GetGameInformationRecord.GameRecord;
        if (spins.Count >= TotalCountLimit - 1)
            spins.RemoveRange(0, GroupCount);
        spins.Add(spin);
    }

    /// <summary>The charts are as wide for whoever has hardly played.</summary>
    void Fill()
    {
        var spins = GetGameInformationRecord.GameRecord;
        spins.RemoveRange(0, Math.Max(0, spins.Count - (TotalCountLimit - 1)));
        spins.InsertRange(
            0,
            Enumerable.Repeat(new GameInformationUnit { Bet = -1 }, Math.Max(0, TotalCountLimit - GroupCount - spins.Count))
        );
        MainGameControlTip.Raise(ControlMainGameGreenHand);
    }
}
