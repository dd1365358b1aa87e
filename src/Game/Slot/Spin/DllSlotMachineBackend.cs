using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Lets a title's engine on this machine answer whatever its scenes ask the server: spins, rounds, choices. The answers are read
/// as the server's are, but nobody pays them.
/// </summary>
public sealed class DllSlotMachineBackend : ResultBackend
{
    const double MostTimes = 1.5;

    /// <summary>What the player has chosen. The engine hears of it with every question.</summary>
    static readonly string[] Choices = ["selectType", "selectItem", "select"];

    /// <summary>The engine brings what <see cref="InputData"/> says, until this is off again.</summary>
    public bool OpenTestMode { get; set; }

    /// <summary>What <see cref="InputData"/> says is brought for one result only.</summary>
    public bool _ResetTestMode { get; set; }

    public Dictionary<string, object?> InputData { get; set; } = [];

    /// <summary>How the title's own jackpots stand in the player's room. Nobody's bets fill them: each rises by one a second, up to a limit, unless whoever shows them says otherwise.</summary>
    public double[] Pools
    {
        get =>
            field
            ??
            [
                .. SlotsMachine
                    .Instance.Sheet.Pools.Select(static pool => (double)pool.Start * Rooms.All[PlayerProxy.Instance.BetLevel].Ratio)
                    .Select(static start => Math.Min(start * MostTimes, start + Math.Floor(Clock.Now))),
            ];
        set;
    }

    static RandEngineProxy Engine => RandEngineProxy.Instance;

    public override void Request(SlotsRequest request, Action<SlotModule_SlotsResponse> done) =>
        SlotsMachine.Instance.Backend.Request(request, done);

    /// <summary>The strips stay in their modes.</summary>
    public override void ClearSimpleData() => SlotsMachine.Instance.LastResult = new() { mode = ReelMode };

    /// <summary>Has the scene's game played.</summary>
    public Dictionary<string, object?>? CallDll(double bet)
    {
        if (!OpenTestMode)
            return Engine.GetResult(bet);
        OpenTestMode = !_ResetTestMode;
        return Engine.CheckResult(InputData);
    }

    /// <summary>The engine tells what has come of a stake in an object of its own; the server has the same with the spin.</summary>
    static Dictionary<string, object?>? Double(Dictionary<string, object?> body, double bet)
    {
        var told = Engine.CallWithSeat(
            "Rand_GetDoubleGameResult",
            bet,
            new()
            {
                ["total_bet"] = SlotsMachine.Instance.Backend._ServerPlatformBackend?.AllTotalWin ?? 0,
                ["select_type"] = body.GetValueOrDefault("selectType"),
                ["du_rtp_rank"] = 0,
            }
        );
        if (told.Map("dg_out") is { } thrown)
            foreach (var name in (ReadOnlySpan<string>)["win", "type", "current_dice"])
                told![name] = thrown.GetValueOrDefault(name);
        return told;
    }

    /// <summary>Takes a question to the server.</summary>
    /// <param name="callDll">Has a round played, where the title has functions of its own for it.</param>
    public Dictionary<string, object?>? Answer(
        string type,
        Dictionary<string, object?> body,
        Func<double, Dictionary<string, object?>?>? callDll
    )
    {
        // Whoever plays is there, though no server hears of it.
        if (GameIdleProxy.IsExist())
            GameIdleProxy.Instance.UpdateIdelTime(type);
        foreach (var name in Choices)
            Engine.CustomizedInputs[name] = body.GetValueOrDefault(name);
        Engine.CustomizedInputs["pools"] = Pools;
        var bet = GameProxy.Instance.IsInMainGame ? PayTable.Instance.Bet : GameProxy.Instance.FreeGameBet;
        return type == "doubleGameSpin" ? Double(body, bet)
            : body.Text("clientGameType") == "choose" ? Engine.CallWithSeat("Rand_ChoiceFreeGame", bet)
            : (callDll ?? CallDll)(Engine.GameSlotType == SlotType.BonusGame ? bet / Math.Max(1, Engine.RandomEngine.max_line_num) : bet);
    }
}
