/// <summary>A fish machine's parts, for whoever joins them.</summary>
public sealed class FishParts
{
    public required SceneObject Scene { get; init; }

    public required SeaView Sea { get; init; }

    public required FishMachineProxy Machine { get; init; }

    public required SocketIOManager Socket { get; init; }

    public required FishGameEntryProxy Entry { get; init; }

    public required PlayersGroupControl Players { get; init; }

    public required ScoreGroupControl Scores { get; init; }

    public required BetManager Bets { get; init; }

    public required FishMachineEventSystem Orders { get; init; }

    public required RewardController Rewards { get; init; }

    public required FishSounds Sounds { get; init; }

    public required Lightning Lightning { get; init; }

    public PathProxy Paths => Sea.Paths;

    /// <summary>Hears what each fish leaves behind.</summary>
    public required FishDropItemStepControl Drops { get; init; }

    /// <summary>Waits for the last coins of special weapons.</summary>
    public required SpecialKeepScoreControl Totals { get; init; }

    public required RewardScoreShowController Boards { get; init; }
}
