/// <summary>The game that the player sits at.</summary>
public interface IGameInPlay
{
    string GameId { get; }

    /// <summary>A spin was asked for, and its show has not ended.</summary>
    bool HasUnresolvedSpin { get; }
}

/// <summary>The room that the player plays in.</summary>
public interface IRoomChoice
{
    int BetLevel { get; }
}
