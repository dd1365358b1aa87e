namespace SlotModule;

/// <summary>The game that is being played within a machine.</summary>
public enum SlotType
{
    MainGame,
    FreeGame,
    BonusGame,
    None,
}

/// <summary>What a script of a result has the window do.</summary>
[Flags]
public enum Scheme
{
    None = 0,
    Score = 1,
    Wild_Row = 2,
    Wild_Rand = 4,
    Wild_Expand = 8,
    Symbol_Expand = 16,
    Symbol_Change = 32,
    StartRoll = 64,
    Symbol_Row = 128,
    All_Same = 256,
}

/// <summary>A paying line.</summary>
public struct SlotModule_LinePayResult
{
    public SlotModule_SymbolRank Rank;
    public int LineIndex;

    /// <summary>Cells of the window, reel by reel.</summary>
    public int[] Position;

    /// <summary>The reels that it runs over.</summary>
    public int LineCountType;

    public SlotModule_SymbolRank[] LineSymbolRanks;
    public double Prize;

    /// <summary>The cells of the symbols that have won.</summary>
    public readonly IEnumerable<int> Cells => Position.Take(LineSymbolRanks?.Length ?? 0);
}

/// <summary>A feature game that a spin has brought, and what its symbols pay by themselves.</summary>
public struct SlotModule_FeatureGameResult
{
    public const int FreeGame = 1,
        BonusGame = 2;

    public int FeatureID;

    /// <summary>Which game of that kind, on machines with several.</summary>
    public int FeatureGameNo;

    public int[] Position;
    public SlotModule_SymbolRank[] LineSymbolRanks;

    /// <summary>Games to play; none when only the prize counts.</summary>
    public int PlayTimes;

    public double Prize;

    /// <summary>What only this title's features tell.</summary>
    public Dictionary<string, object?> Sp;

    /// <summary>The cells of the symbols that have brought it.</summary>
    public readonly IEnumerable<int> Cells => Position.Take(LineSymbolRanks?.Length ?? 0);
}

/// <summary>A win of the whole window; kind 0 is none.</summary>
public struct KindOfKindResult
{
    public int KindID;
    public double Prize;

    public readonly bool IsWon => KindID is > 0 and < 255;
}

/// <summary>A reel's strip in one spin.</summary>
/// <param name="Type">The number of the strip that it was cut from.</param>
/// <param name="Index">Where it was cut.</param>
public readonly record struct SlotModule_ReelRank(int Type, int Index, SlotModule_SymbolAndAttachementRank[] SymbolAndAttachementRanks);

/// <summary>What a spin has won of a jackpot, and where its symbols lie.</summary>
public struct SlotModule_JackpotPayResult
{
    public int[] Position;
    public double Score;
}

/// <summary>What one spin has come to. Every step of the show works on the same one.</summary>
public class SlotModule_SlotsResponse
{
    public string SpinId = "";

    public BackendType _ResponseType = BackendType.Dll;

    /// <summary>The room, and the place of the bet among the room's bets.</summary>
    public int BetLevel,
        SubBetLevel;

    public double Bet;

    /// <summary>What the script that is being shown has brought so far.</summary>
    public double CurrentScore;

    /// <summary>What the scripts before it have brought; in the end, the whole spin.</summary>
    public double TotalScore;

    /// <summary>What the whole spin has won. A painted window pays nothing.</summary>
    public double Won => _ResponseType == BackendType.Clinet ? 0 : TotalScore;

    /// <summary>This result is being shown, and has not been seen to its end.</summary>
    public bool IsInSloting;

    /// <summary>The player's credit after the spin.</summary>
    public double PlayerScore;

    /// <summary>The window reel by reel, and the cells above and below it.</summary>
    public SlotModule_SymbolAndAttachementRank[] WindowSymbolAndAttachementRanks = [];

    /// <summary>The server's numbers of the symbols above the window.</summary>
    public int[] OnFinalTopSymbol = [];

    /// <summary>Kept in stored spins, and always 0.</summary>
    public int NeedSelectBG;

    /// <summary>What passes by on each reel before it stops; empty where the machine's own strips do.</summary>
    [NotSaved]
    public SlotModule_ReelRank[] ReelRanks = [];

    public SlotModule_SymbolAndAttachementRank[] WindowTopSymbolAndAttachementRanks = [],
        WindowBotSymbolAndAttachementRanks = [];
    public SlotModule_LinePayResult[] LinePayResults = [];
    public SlotModule_FeatureGameResult[] FeatureGameResult = [];

    /// <summary>The feature game that is being entered.</summary>
    public int FeatureGameResultIndex;

    /// <summary>Which kind of feature game is being entered.</summary>
    public int FeatureKind => FeatureGameResult[FeatureGameResultIndex].FeatureID;

    /// <summary>The player has left for its scene.</summary>
    public bool IsInFeatureGamePlayerState;

    public KindOfKindResult KindOfKindResult;
    public SlotModule_JackpotPayResult JackpotPayResult;

    /// <summary>What lies on each cell of the window, by the server's numbers; empty where nothing does.</summary>
    public int[] JackpotPos = [];

    public SCRIPT_DATA_ST[] SCRIPT_DATA_ST = [];

    /// <summary>What the script that is being shown has each cell do, or all of them.</summary>
    public Scheme[] Scheme = [];

    /// <summary>The script that is being shown.</summary>
    public int DllIndex;

    /// <summary>What only this title's scripts tell.</summary>
    public Dictionary<string, object?> sp => DllIndex < SCRIPT_DATA_ST.Length ? GetCurSCRIPT_DATA_ST().sp : [];

    public bool HasMoreScripts => DllIndex + 1 < SCRIPT_DATA_ST.Length;

    /// <inheritdoc cref="CommonWinPlayer.CheckPrizeMaxCount"/>
    public int LongestWin => CommonWinPlayer.CheckPrizeMaxCount(LinePayResults, FeatureGameResult);

    public SCRIPT_DATA_ST GetCurSCRIPT_DATA_ST() => SCRIPT_DATA_ST[DllIndex];

    /// <summary>What the script has each cell do, or all of them.</summary>
    public Scheme[] GetCurScheme() => [.. GetCurSCRIPT_DATA_ST().scheme];

    /// <summary>Another script is shown.</summary>
    public void UpdateScheme() => Scheme = GetCurScheme();

    public bool Has(Scheme scheme, int cell) => GetCurSCRIPT_DATA_ST().Has(scheme, cell);

    /// <summary>The script has every cell of a reel do it.</summary>
    public bool Fills(Scheme scheme, SlotModule_Reel reel)
    {
        var count = reel.ReelSymbolCount;
        return Enumerable.Range(reel.Place * count, count).All(cell => Has(scheme, cell));
    }

    /// <summary>The cells that the script has do it, reel by reel.</summary>
    public int[] Cells(Scheme scheme) => Cells(scheme, DllIndex);

    /// <summary>The cells that any of the scripts marks.</summary>
    public int[] Cells(Scheme scheme, int script) =>
        [.. Enumerable.Range(0, SCRIPT_DATA_ST[script].symbol.Length).Where(cell => SCRIPT_DATA_ST[script].Has(scheme, cell))];

    /// <summary>The columns of the window whose cells it has all do it.</summary>
    public int[] Columns(Scheme scheme)
    {
        var rows = SlotsMachine.Instance.SlotModule_WindowRowCount;
        return
        [
            .. Enumerable
                .Range(0, GetCurSCRIPT_DATA_ST().symbol.Length / rows)
                .Where(column => Enumerable.Range(column * rows, rows).All(cell => Has(scheme, cell))),
        ];
    }

    /// <summary>What a marked cell becomes. What the reels have stopped on changes into the next script's window; otherwise this one is the change.</summary>
    public SlotModule_SymbolRank Becomes(int cell) => ReelTool.TransFormToSymbolRank(BecomesNumber(cell));

    /// <summary>What a marked cell becomes, as the server counts symbols.</summary>
    public int BecomesNumber(int cell) =>
        SCRIPT_DATA_ST[HasMoreScripts && Has(SlotModule.Scheme.StartRoll, cell) ? DllIndex + 1 : DllIndex].symbol[cell];

    /// <summary>One reel's part of the window.</summary>
    public ArraySegment<SlotModule_SymbolAndAttachementRank> RanksOf(SlotModule_Reel reel) =>
        new(WindowSymbolAndAttachementRanks, reel.Place * reel.ReelSymbolCount, reel.ReelSymbolCount);

    public bool Has(Scheme scheme) =>
        DllIndex < SCRIPT_DATA_ST.Length && Array.Exists(GetCurSCRIPT_DATA_ST().scheme, word => (word & scheme) != 0);

    /// <summary>The first result from there on that brings games; -1 without one.</summary>
    public int FindFeatureGame(int from) =>
        from < FeatureGameResult.Length ? Array.FindIndex(FeatureGameResult, from, static result => result.PlayTimes > 0) : -1;

    /// <summary>The first result after the one that the player has left for that brings games of another kind; those of one kind are played together.</summary>
    public int FindOtherFeatureGame()
    {
        var index = FeatureGameResultIndex;
        do index = FindFeatureGame(index + 1);
        while (
            index >= 0
            && Array.FindIndex(FeatureGameResult, result => result.PlayTimes > 0 && result.FeatureID == FeatureGameResult[index].FeatureID)
                < index
        );
        return index;
    }

    /// <summary>What the lines pay belongs to the win of the whole window.</summary>
    /// <param name="keepsLines">They can still be shown, but pay nothing more.</param>
    public void CountLinesIntoWindow(bool keepsLines)
    {
        KindOfKindResult.Prize += LinePayResults.Sum(static line => line.Prize);
        LinePayResults = keepsLines ? [.. LinePayResults.Select(static line => line with { Prize = 0 })] : [];
    }

    /// <summary>Empties what belongs to one script.</summary>
    public void CleanData()
    {
        (CurrentScore, FeatureGameResultIndex, IsInFeatureGamePlayerState, KindOfKindResult) = (0, 0, false, default);
        (LinePayResults, FeatureGameResult, JackpotPayResult) = ([], [], default);
    }
}
