using SlotModule;

public struct GameInformationUnit
{
    public double Bet, Win;
}

public sealed class GameInformationRecord
{
    /// <summary>The oldest first.</summary>
    public List<GameInformationUnit> GameRecord = [];

    /// <summary>Spins since the last large win, and since the last feature game.</summary>
    public int LastSuperWinCount, LastFeatureCount;

    /// <summary>A red dot on the board's entrance, and on its lists of winners.</summary>
    public bool MainGameControlGreenHand, MEGAWINGreenHand, JAPOTWINGreenHand;
}

/// <summary>Keeps the last spins of an older machine for its board.</summary>
public sealed class GameInformControlDataManager : RecordKeeper<GameInformControlDataManager>
{
    public const int GroupCount = 50;

    const int TotalCountLimit = 550;
    const double SuperWinGate = 50, MEGAWinGate = 100;

    public required string GameId { get; init; }

    /// <summary>Whether there is news of large wins that the player has not looked at.</summary>
    public readonly BoolEvent OnNews = new();

    bool _isPrepared;

    public GameInformationRecord GetGameInformationRecord { get; private set; } = new();

    string Key => $"{GameId}-GameRecord";

    public void AddGameSpinRecord(Dictionary<string, object?> reply)
    {
        var (record, bet, win) = (GetGameInformationRecord, reply.Number("totalBet", 0), reply.Number("totalWin", 0));
        if (bet <= 0) return;
        record.LastFeatureCount = reply.Has("fg") || reply.Has("bg") ? 0 : record.LastFeatureCount + 1;
        record.LastSuperWinCount = win / bet >= SuperWinGate ? 0 : record.LastSuperWinCount + 1;
        record.MEGAWINGreenHand |= win / bet >= MEGAWinGate;
        record.JAPOTWINGreenHand |= reply.Int("jpResult", 0) > 0;
        _isPrepared |= win / bet >= MEGAWinGate || reply.Int("jpResult", 0) > 0;
        if (record.GameRecord.Count >= TotalCountLimit - 1) record.GameRecord.RemoveRange(0, GroupCount);
        record.GameRecord.Add(new() { Bet = bet, Win = win });
    }

    /// <summary>What a bonus game has won belongs to the spin that brought it.</summary>
    public void AddScoreToLastRecord(double score)
    {
        var spins = GetGameInformationRecord.GameRecord;
        if (spins.Count > 0) spins[^1] = spins[^1] with { Win = spins[^1].Win + score };
    }

    /// <summary>The spin has been shown, and its news may be told.</summary>
    public void CheckMainGameGreenHandPrepare()
    {
        if (!_isPrepared) return;
        _isPrepared = false;
        GetGameInformationRecord.MainGameControlGreenHand = true;
        OnNews.Raise(true);
    }

    /// <summary>The player has looked at one of the lists.</summary>
    public void Seen(bool jackpots)
    {
        var record = GetGameInformationRecord;
        if (jackpots) record.JAPOTWINGreenHand = false;
        else record.MEGAWINGreenHand = false;
        if (record.JAPOTWINGreenHand || record.MEGAWINGreenHand) return;
        record.MainGameControlGreenHand = false;
        OnNews.Raise(false);
    }

    public override void _LoadData() => PlayerPrefsUtility.LoadDataOverwrite(GetGameInformationRecord = new(), Key);

    public override void _SaveData()
    {
        // What was won is told the next time, where the program ends before.
        GetGameInformationRecord.MainGameControlGreenHand |= _isPrepared;
        PlayerPrefsUtility.SaveData(GetGameInformationRecord, Key);
    }

    public override void ForgetAll() => GetGameInformationRecord = new();
}
