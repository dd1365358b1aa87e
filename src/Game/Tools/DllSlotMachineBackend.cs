namespace SlotModule;

/// <summary>
/// Has the machine bring what a developer wants to see. The server plays it, for as long as the test mode is on; without that,
/// chance decides as ever.
/// </summary>
public sealed class DllSlotMachineBackend : Component
{
    readonly RoutineSlot _telling;

    public DllSlotMachineBackend() => _telling = new RoutineSlot(this);

    public required RpcRequester RpcRequester { get; init; }

    /// <summary>The server has taken the order, or can't bring that.</summary>
    public readonly SceneEvent OnTold = new(),
        OnRefused = new();

    public bool OpenTestMode
    {
        get;
        set
        {
            field = value;
            _telling.Replace(Tell());
        }
    }

    /// <summary>What is to come, and for which bet.</summary>
    public Dictionary<string, object?>? InputData
    {
        get;
        set
        {
            field = value;
            _telling.Replace(Tell());
        }
    }

    /// <summary>For which game: "mg" for spins, "fg" for free games, "bg" for rounds of a bonus game.</summary>
    public string Game { get; set; } = "";

    /// <summary>What every forced result says of the bet, by other names in a bonus game. Machines without reels say nothing.</summary>
    public Dictionary<string, object?> Begin()
    {
        if (!SlotsMachine.IsExist())
            return [];
        var (lines, player) = (SlotsMachine.Instance.Sheet.Parts, PlayerProxy.Instance);
        var input = new Dictionary<string, object?>
        {
            ["mg_setup_rate"] = 0,
            ["mg_setup_rate_type"] = 0,
            ["bet_lines"] = lines,
            ["bet_per_line"] = PayTable.Instance.Bet / lines,
            ["bet_rate"] = 1f,
        };
        if (Game == "bg")
            (input["bet_idx"], input["hall_idx"]) = (player.ChildBetLevel, player.BetLevel);
        else
            input["bet_rank"] = player.ChildBetLevel;
        return input;
    }

    /// <summary>Both may change at once, and the server is told of it once.</summary>
    IEnumerator<Wait> Tell()
    {
        yield return Wait.Frame;
        RpcRequester.Request(
            "/hacker/slot/result",
            new() { ["game"] = Game, ["input"] = OpenTestMode ? InputData : null },
            _ => OnTold.Raise(),
            error =>
            {
                OnRefused.Raise();
                WindowManager.Instance.Alert(error.Message);
            }
        );
    }
}
