namespace SlotModule;

/// <summary>Stakes what the player has just won on a colour, and books what comes of it.</summary>
public sealed class DoubleGame : Component
{
    public required ServerPlatformBackend ServerPlatformBackend { get; init; }

    public required ServerSlotsMachineBackend Backend { get; init; }

    /// <summary>With the colour that was drawn, which nobody has seen yet.</summary>
    public readonly IntEvent OnDrawn = new();

    /// <summary>The colour has been seen: with what is won now.</summary>
    public readonly DoubleEvent OnResult = new();

    readonly List<int> _past = [];
    int? _drawn;
    double _staked;

    /// <summary>The faces of the dice, counted from 0, where the game is played with them.</summary>
    public int[] CurrentDice { get; private set; } = [];

    /// <summary>What was drawn in the last games, the oldest first.</summary>
    public IReadOnlyList<int> Past => _past;

    static GameProxy Game => GameProxy.Instance;

    /// <summary>What is staked has not been paid yet.</summary>
    public bool IsOwed { get; set; }

    /// <summary>What is staked.</summary>
    public double Win => ServerPlatformBackend.AllTotalWin;

    public bool CanDouble => ServerPlatformBackend.CanDoubleGame && Win > 0;

    /// <summary>What the player is told of the last game: how many times his win it brought, and whether there is another.</summary>
    public string Outcome
    {
        get
        {
            var times = Win / Math.Max(1, ServerPlatformBackend.DoubleGameBet);
            return Win <= 0 ? Wording.Of("double.lost")
                : !CanDouble ? Wording.Format("double.last", times)
                : times == 2 ? Wording.Of("double.won")
                : Wording.Format("double.times", times);
        }
    }

    /// <summary>Asks what comes of it: the server, or an engine on this machine.</summary>
    /// <param name="Select">What the player stakes his win on.</param>
    public void GetDoubleGameResult(int Select)
    {
        if (Backend.IsBusy || Game.HasUnresolvedSpin || !CanDouble)
            return;
        // Whoever doesn't see the end still finds in his history what he has staked.
        ServerPlatformBackend.DoubleGameBet = _staked = Win;
        ServerPlatformBackend.SaveData();
        Game.SpinSent();
        Backend.GetDoubleGameAPI(Select);
    }

    public void CheckDoubleGameResult(Dictionary<string, object?> spin)
    {
        Game.SpinAnswered(spin.Text("spinId"));
        // Some servers tell the machine's bet here.
        ServerPlatformBackend.DoubleGameBet = _staked;
        CurrentDice = spin.List<int>("current_dice");
        var drawn = spin.Int("type", 0);
        _drawn = drawn;
        OnDrawn.Raise(drawn);
    }

    /// <summary>The server remembers them from visit to visit.</summary>
    public void SetServerHistoryInformation(int[] type)
    {
        _past.Clear();
        _past.AddRange(type);
    }

    /// <summary>Books what was drawn, once it may be known. Whoever has not played after all gets his win.</summary>
    public void Settle()
    {
        var isOwed = IsOwed;
        IsOwed = false;
        if (_drawn is not { } drawn)
        {
            if (isOwed)
                ServerPlatformBackend.SetPlayerCredit();
            return;
        }

        _past.Add(drawn);
        _drawn = null;
        ServerPlatformBackend.SetPlayerCredit();
        ServerPlatformBackend.SetGameDataRecord(Win, ServerPlatformBackend.DoubleGameBet);
        if (Game.SlotModule_Response is { } response)
            response.SpinId = ServerPlatformBackend.SpinId;
        Game.SpinEnded();
        OnResult.Raise(Win);
    }
}
