using SlotModule;
using Zelk.Sheets;

public class SlotsResponseEvent : SceneEvent<SlotsResponse>;

/// <summary>With a window.</summary>
public class SymbolAndAttachementRanksEvent : SlotModule_SymbolAndAttachementRanksEvent;

/// <summary>
/// A spin of one of the older titles. It goes through the same steps as any other, and keeps account of those that are left.
/// </summary>
public partial class SlotsResponse : SlotModule_SlotsResponse
{
    [Flags]
    public enum ProcessState
    {
        None = 0,
        Spin = 1,
        PayTable = 2,
        LinePayResults = 4,
        ScatterPayResults = 8,
        AllOfAKindResult = 16,
        Win = 32,
        LineFeatureGameResults = 64,
        ScatterFeatureGameResults = 128,
        Score = 256,
        JackpotPayResult = 512,
        MixedKindResult = 1024,
        All = 2047,
    }

    /// <summary>The steps of a spin that are done once more.</summary>
    [Flags]
    public enum SecondProcessState
    {
        None = 0,
        Spin = 1,
        PayTable = 2,
        LinePayResults = 4,
        ScatterPayResults = 8,
        AllOfAKindResult = 16,
        Win = 32,
        LineFeatureGameResults = 64,
        ScatterFeatureGameResults = 128,
        Score = 256,
        JackpotPayResult = 512,
        MixedKindResult = 1024,
        All = 2047,
    }

    /// <inheritdoc cref="SlotModule_SlotsResponse.SubBetLevel"/>
    public int ChildBetLevel
    {
        get => SubBetLevel;
        set => SubBetLevel = value;
    }

    /// <inheritdoc cref="SlotModule_SlotsResponse._ResponseType"/>
    public BackendType ResponseType
    {
        get => _ResponseType;
        set => _ResponseType = value;
    }

    /// <summary>What is still to be done.</summary>
    public ProcessState State = ProcessState.All;

    /// <summary>What is still to be done once more, after the window has changed.</summary>
    public SecondProcessState SecondState = SecondProcessState.All;

    /// <summary>What the spin has won by the server's word, while <see cref="SlotModule_SlotsResponse.TotalScore"/> is still being counted.</summary>
    public double ServerTotalScore;

    /// <summary>The player's chips after the spin, by the same word.</summary>
    public double PlayerFinalScore;

    /// <summary>What the window changes into, where the spin stops on another one first.</summary>
    public SymbolAndAttachementRank[] FinalWindowSymbolAndAttachementRanks = [];

    /// <summary>The left cells of symbols that are two cells wide.</summary>
    public int[] BoyGirlIndices = [];

    /// <summary>Cells that turn wild, by two ways.</summary>
    public int[] GiveWildIndices = [],
        GiveWildIndices2 = [];

    /// <summary>The wild cell on each of the middle reels; -1 without one.</summary>
    public int[] WildPosInRow = [-1, -1, -1];

    public ChangeFaceData ChangeFaceData;
    public GiveSymbolData GiveSymbolData;

    /// <summary>To be told when the spin is paid.</summary>
    public List<NotificationInfo> NotificationInfos = [];

    /// <summary>What has won wherever it lay.</summary>
    public ScatterPayResult[] ScatterPayResults =>
        [
            .. FeatureGameResult
                .Where(static result => result.Prize > 0)
                .Select(static result => new ScatterPayResult(
                    new(result.LineSymbolRanks.FirstOrDefault(), result.Position.Length, result.Prize),
                    result.Position
                )),
        ];

    /// <summary>One symbol has filled the window.</summary>
    public AllOfAKindPayResult AllOfAKindPayResult =>
        KindOfKindResult is { IsWon: true, KindID: < SlotFamily.First and var kind }
            ? new(new(ReelTool.TransFormToSymbolRank(SlotFamily.SymbolOf(kind)), KindOfKindResult.Prize, "slot.wholeWindow"))
            : default;

    public MixedKindPayResult MixedKindPayResult =>
        KindOfKindResult is { IsWon: true, KindID: >= SlotFamily.First and var kind }
        && SlotsMachine.Instance.Sheet is var sheet
        && sheet.Families[kind - SlotFamily.First] is var family
            ? new(new(ReelTool.TransFormToSymbolRank(sheet.NumberOf(family.Letters[0])), KindOfKindResult.Prize, family.Words))
            : default;

    IEnumerable<(SlotModule_FeatureGameResult Result, FeatureGame Game, int Line)> Games()
    {
        var lines = SlotModule.PayTable.LinesOf(SlotsMachine.Instance.Sheet);
        foreach (var result in FeatureGameResult)
        {
            if (result.PlayTimes == 0)
                continue;
            var kind =
                result.FeatureID == SlotModule_FeatureGameResult.FreeGame
                    ? FeatureGame.FeatureGameType.FreeGame
                    : FeatureGame.FeatureGameType.BonusGame;
            int[] cells = [.. result.Position.Order()];
            yield return (
                result,
                new(kind, result.LineSymbolRanks.FirstOrDefault(), cells.Length, result.PlayTimes),
                Array.FindIndex(lines, line => new PayLine(line).EndsWith(cells))
            );
        }
    }

    /// <summary>The window has changed, and what is to be done once more comes now.</summary>
    public void BeginSecondPass() => (State, SecondState) = (State | (ProcessState)SecondState, SecondProcessState.None);

    public bool HasState(ProcessState state) => (State & state) == state;

    public void RemoveState(ProcessState state) => State &= ~state;
}

/// <summary>Cells that all take on one winning symbol.</summary>
public record struct ChangeFaceData(bool PlayHintFlag, SymbolRank WinItem, int[] Indices);

/// <summary>A symbol that is given to the window, and the whole window with it.</summary>
public record struct GiveSymbolData(SymbolRank GiveSymbol, SymbolRank[] Indices);
