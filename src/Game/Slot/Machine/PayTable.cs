namespace SlotModule;

/// <summary>The bets of a room, from the lowest to the highest.</summary>
public readonly record struct BetArray(double[] SubBet);

/// <summary>The cells of a paying line, reel by reel.</summary>
public readonly record struct PayLine(int[] Position);

/// <summary>The scene in which feature games of a kind are played.</summary>
public readonly record struct FeatureGameSceneTable(int KindID, string FeatureGameScene);

/// <summary>A feature of which a machine has several games: the kind that one of them counts as.</summary>
public readonly record struct FeatureGameKindIDTable(int FeatureID, int Game_NO, int RetrunID);

/// <summary>The key of what is called out when a window of a kind is won as a whole.</summary>
public readonly record struct KindOfKindTable(int KindID, string ShowText);

/// <summary>All tables of a machine's bets and prizes.</summary>
public sealed class SlotModule_PayTableParameter(
    PayLine[] payLines,
    KindOfKindTable[] kindOfKindTable,
    FeatureGameSceneTable[] featureGameSceneTable
)
{
    public BetArray[] Bets { get; set; } = [];

    public PayLine[] PayLines { get; set; } = payLines;

    public KindOfKindTable[] KindOfKindTable { get; set; } = kindOfKindTable;

    public FeatureGameSceneTable[] FeatureGameSceneTable { get; internal set; } = featureGameSceneTable;

    public FeatureGameKindIDTable[] FeatureGameKindIDTable { get; internal set; } = [];
}

/// <summary>
/// What can be bet at this machine, and where its feature games are played. Only the player's own room has bets. A scene has one; further
/// ones only lay out what a spin has won.
/// </summary>
public abstract class PayTable : SpinStep
{
    /// <summary>A win of the whole window takes the lines' wins with it.</summary>
    public bool LinePayAndKindOfKindPay = true;

    /// <summary>The lines are then not shown by themselves.</summary>
    public bool PlayLinePayResultState = true;

    /// <summary>A script has been laid out to be shown: one that pays, or one that doesn't.</summary>
    public SlotModule_SlotsResponseEvent SlotModuleOnResponse
    {
        get => _SlotModule_OnResponse;
        set => _SlotModule_OnResponse = value;
    }

    public readonly SlotModule_SlotsResponseEvent _SlotModule_OnPass = new();

    protected SlotModule_SlotsResponseEvent _SlotModule_OnResponse = new();

    /// <summary>A script has been laid out that nobody shows.</summary>
    public readonly SlotModule_SlotsResponseEvent _SlotModule_OnWindowResult = new();

    /// <summary>With the scene of a feature game that the spin has brought, long before it is entered.</summary>
    public StringEvent PreloadingFeatureGame
    {
        get => _PreloadingFeatureGame;
        set => _PreloadingFeatureGame = value;
    }

    protected StringEvent _PreloadingFeatureGame = new();

    public static PayTable Instance => Single<PayTable>.Holder!;

    public static bool IsExist() => Single<PayTable>.IsTaken;

    public SlotModule_PayTableParameter SlotModule_Parameter { get; } = new([], [], []);

    public BetArray[] SlotModule_Bets
    {
        get => SlotModule_Parameter.Bets;
        set => SlotModule_Parameter.Bets = value;
    }

    public FeatureGameSceneTable[] SlotModule_FeatureGameSceneTable
    {
        get => SlotModule_Parameter.FeatureGameSceneTable;
        set => SlotModule_Parameter.FeatureGameSceneTable = value;
    }

    public FeatureGameKindIDTable[] SlotModule_FeatureGameKindIDTable
    {
        get => SlotModule_Parameter.FeatureGameKindIDTable;
        set => SlotModule_Parameter.FeatureGameKindIDTable = value;
    }

    /// <summary>Until others are told, those of the machine's sheet.</summary>
    public PayLine[] SlotModule_PayLine
    {
        get =>
            SlotModule_Parameter.PayLines is { Length: > 0 } lines
                ? lines
                : SlotModule_Parameter.PayLines = [.. LinesOf(SlotsMachine.Instance.Sheet).Select(static cells => new PayLine(cells))];
        set => SlotModule_Parameter.PayLines = value;
    }

    /// <summary>What an older machine pays. Others have nothing of the kind.</summary>
    public PayTableParameter? _Parameter { get; set; }

    /// <summary>All rooms' bets at an older machine.</summary>
    public ChildBets[] Bets => _Parameter?.Bets ?? [];

    /// <summary>Among so many lines the bet is divided, where the player has chosen that; 0 for all.</summary>
    public int PlayedLines { get; set; }

    /// <summary>The bets of the player's room.</summary>
    public double[] SubBets =>
        PlayerProxy.Instance.BetLevel is >= 0 and var room && room < SlotModule_Bets.Length ? SlotModule_Bets[room].SubBet : [];

    /// <summary>The bet that the player has chosen.</summary>
    public double Bet => SubBets is { Length: > 0 } bets ? bets[Math.Clamp(PlayerProxy.Instance.ChildBetLevel, 0, bets.Length - 1)] : 0;

    protected override void Created()
    {
        if (!IsExist())
            Single<PayTable>.Take(this);
    }

    protected override void Destroyed()
    {
        if (Single<PayTable>.Holder == this)
            Single<PayTable>.Free();
    }

    public void SetData(double[][] rooms) => SlotModule_Bets = [.. rooms.Select(static bets => new BetArray(bets))];

    public static int[][] LinesOf(Zelk.Sheets.SlotSheet sheet) =>
        [.. sheet.Lines.Select(line => line.Select((row, reel) => reel * sheet.Rows + row - '0').ToArray())];

    /// <summary>The kind of a feature game that the server names by its feature and its number there.</summary>
    public static int KindOf(int featureId, int number) =>
        number > 0 && IsExist() && Instance.SlotModule_FeatureGameKindIDTable is { Length: > 0 } table
            ? table.FirstOrDefault(row => row.FeatureID == featureId && row.Game_NO == number).RetrunID
            : featureId;

    /// <summary>Empty for a kind that is played where it is won.</summary>
    public string SceneOf(int kind) => SlotModule_FeatureGameSceneTable.FirstOrDefault(row => row.KindID == kind).FeatureGameScene ?? "";
}
