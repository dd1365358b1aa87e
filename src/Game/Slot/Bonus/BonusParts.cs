using Zelk.Sheets;

namespace SlotModule;

/// <summary>What every bonus game that has a scene of its own begins with.</summary>
public sealed record BonusParts
{
    public required SceneObject Scene { get; init; }

    public required Managers Managers { get; init; }

    public required SlotTheme Theme { get; init; }

    public required SlotSheet Sheet { get; init; }

    /// <summary>Asks for one round after the other.</summary>
    public required BonusGameChooseDataController Rounds { get; init; }

    /// <summary>What the player has chosen goes with the next round.</summary>
    public required ServerSlotsMachineBackend Backend { get; init; }

    public required HighScoreEffect HighScore { get; init; }

    public required SlotsMachine Machine { get; init; }

    /// <summary>Of the small machine, where one stands in this scene.</summary>
    public SlotWindow? Window { get; init; }

    /// <summary>Tells of the last roll before the first round, with the window that was left; the spin that has brought the game is known again by then.</summary>
    public required ReconnectProxy Reconnect { get; init; }

    /// <summary>For what the player has already seen of this game.</summary>
    public DictionaryEvent LastRollEvent => Reconnect.LastRollEvent;

    /// <summary>What is won is paid, and the player goes back to the machine.</summary>
    public required Action Finish { get; init; }

    /// <summary>He has also read what all of it has won, and leaves.</summary>
    public SceneEvent OnSeen { get; } = new();
}
