namespace SlotModule;

/// <summary>Plays a bonus game by asking for one round after the other: the server decides each, and the scene says when it wants the next one.</summary>
public class BonusGameController : Component
{
    public required ServerSlotsMachineBackend Backend { get; init; }

    /// <summary>Off, the rounds have come with the spin that brought the game, and are only read.</summary>
    public bool InBonusGameCallAPI;

    /// <summary>A game begins, or goes on.</summary>
    public readonly SlotModule_BonusResponseEvent _OnInit = new();

    /// <summary>The server is asked for a round.</summary>
    public readonly SlotModule_BonusResponseEvent _GetBonusSpinAPI = new();

    /// <summary>With what a round has brought.</summary>
    public readonly SlotModule_BonusResponseEvent _OnPlay = new();

    /// <summary>The first round is asked for as soon as the game begins. Off, somebody else plays this game.</summary>
    public bool IsFirstApi { get; set; }

    /// <summary>No answer is awaited.</summary>
    public bool IsApiDone { get; set; } = true;

    /// <summary>For the title's own views.</summary>
    public BonusGameDataParameter _BonusData { get; set; } = new();

    public SlotModule_BonusResponse Bonus { get; private set; } = new();

    /// <summary>What all rounds have won, with the spin that has brought them, as in free games.</summary>
    public double Won => GameProxy.Instance.FeatureGameWin + Bonus.TotalScore;

    /// <summary>What the last round has brought.</summary>
    public ChooseResult ChooseData
    {
        get => Bonus.BonusChooseData;
        set => Bonus.BonusChooseData = value;
    }

    public void Initialize() => Initialize(GameProxy.Instance.SlotModule_Response ?? new());

    /// <summary>Counts the rounds that a spin has brought; false where it has brought none.</summary>
    public static bool CountRounds(SlotModule_SlotsResponse response)
    {
        if (response.FeatureGameResultIndex >= response.FeatureGameResult.Length)
            return false;
        var (game, brought) = (GameProxy.Instance, response.FeatureGameResult[response.FeatureGameResultIndex].PlayTimes);
        if (brought > 0)
            game.BonusGameTotalCount = brought;
        return true;
    }

    /// <summary>Begins the game that a spin has brought.</summary>
    /// <param name="won">What earlier rounds have brought, where the player comes back.</param>
    public void Initialize(SlotModule_SlotsResponse response, double won = 0)
    {
        var game = GameProxy.Instance;
        if (CountRounds(response) && game.BonusGameCurrentCount == 0)
            game.BonusGameCurrentCount = FirstCount(game.BonusGameTotalCount);

        game.SlotModule_BonusGameResponse = new()
        {
            // A spin that nobody has played leads to rounds that are played on this machine.
            _ResponseType = response._ResponseType == BackendType.Clinet ? BackendType.Dll : response._ResponseType,
            BetLevel = response.BetLevel,
            SubBetLevel = response.SubBetLevel,
            Bet = response.Bet,
            TotalScore = won,
        };
        Initialize(game.SlotModule_BonusGameResponse);
    }

    /// <summary>Goes on with a game that somebody else has begun.</summary>
    public void Initialize(SlotModule_BonusResponse response)
    {
        Bonus = response;
        _OnInit.Raise(response);
        if (IsFirstApi)
            Begin(response);
    }

    public void NextRoundResult() => NextRoundResult(Bonus);

    /// <summary>The last round has been shown.</summary>
    public virtual void NextRoundResult(SlotModule_BonusResponse response) => CallAPI(response);

    protected virtual void Begin(SlotModule_BonusResponse response) => NextRoundResult(response);

    /// <summary>The rounds that are left when the first of so many is played.</summary>
    protected virtual int FirstCount(int total) => total - 1;

    /// <summary>An engine on this machine brings what <see cref="InputData"/> says, and not what chance does; for developers.</summary>
    public static bool OpenTestMode
    {
        get => SlotsMachine.Instance._DllBackend is { OpenTestMode: true };
        set => SlotsMachine.Instance._DllBackend?.OpenTestMode = value;
    }

    public static Dictionary<string, object?> InputData
    {
        get => SlotsMachine.Instance._DllBackend?.InputData ?? [];
        set => SlotsMachine.Instance._DllBackend?.InputData = value;
    }

    /// <summary>Asks an engine on this machine for a round by functions that only the title has; with the bet of one line.</summary>
    public Func<double, Dictionary<string, object?>?>? OwnCallDll { get; set; }

    /// <summary>Has an engine on this machine play a round, for developers.</summary>
    /// <param name="bet">That of one line.</param>
    public virtual Dictionary<string, object?>? CallDll(double bet) =>
        OwnCallDll is { } own && !OpenTestMode ? own(bet) : SlotsMachine.Instance._DllBackend!.CallDll(bet);

    /// <summary>Has the next round played. Nothing happens while another one is under way.</summary>
    protected void CallAPI(SlotModule_BonusResponse response)
    {
        if (!IsApiDone)
            return;
        response.CleanData();
        response.CurrentScore = 0;
        IsApiDone = false;
        if (InBonusGameCallAPI)
        {
            _GetBonusSpinAPI.Raise(response);
            Backend.GetSpinAPI(response, Show, CallDll);
            return;
        }

        response.BonusChooseData = GameProxyStorage.Instance.CallBonusGameData();
        response.WheelResultData = WheelResult.Read(GameProxyStorage.Instance.GetCurrentBonusData());
        Show(response);
    }

    void Show(SlotModule_BonusResponse response)
    {
        IsApiDone = true;
        (response.CurrentScore, response.TotalScore) = (response.BonusChooseData.Win, response.TotalScore + response.BonusChooseData.Win);
        Tell(response);
    }

    /// <summary>A round is booked, and can be shown.</summary>
    protected virtual void Tell(SlotModule_BonusResponse response) => _OnPlay.Raise(response);
}
