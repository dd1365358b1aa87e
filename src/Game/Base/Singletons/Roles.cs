/// <summary>The game that the player sits at.</summary>
public interface IGameInPlay
{
    string GameId { get; }

    /// <summary>A spin was asked for, and its show has not ended.</summary>
    bool HasUnresolvedSpin { get; }

    /// <summary>No free or bonus game is under way.</summary>
    bool IsInMainGame { get; }
}

/// <summary>Plays rounds by itself.</summary>
public interface IAutoPlay
{
    bool isInAutoSpinState { get; }

    /// <summary>What it was set to stop at, for a report.</summary>
    IEnumerable<(string Name, object Value)> StopSettings();
}

/// <summary>Knows the ways through the game.</summary>
public interface IGuide
{
    /// <summary>Goes where the path says.</summary>
    void Analysis(string? path);
}

/// <summary>An account elsewhere, with which the player has signed in.</summary>
public interface IForeignAccount
{
    void LogOut();
}

/// <summary>Takes the player through a purchase.</summary>
public interface IPurchases
{
    /// <summary>Something is being bought, or its money is on the way. No round should begin by itself meanwhile.</summary>
    bool IsOpen { get; }

    /// <param name="packListId">The pack's id; empty for anything else.</param>
    void StartBuyInit(string productId, string packListId);
}

/// <summary>The room that the player plays in.</summary>
public interface IRoomChoice
{
    int BetLevel { get; }
}

/// <summary>A board on the player's machine, for what the hall knows of it.</summary>
public interface IMachineBoard
{
    /// <param name="reply">With the machine's large wins.</param>
    void SetBigWinList(Dictionary<string, object?> reply);
}

/// <summary>The table that the player sits at.</summary>
public interface IRoom
{
    /// <summary>The step of its round, as the server calls it.</summary>
    string Status { get; }

    bool IsEntered { get; }
}
