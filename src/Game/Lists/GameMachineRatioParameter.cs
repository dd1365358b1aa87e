public readonly record struct GameMachineRatioInfomation(int room, int ratio);

public sealed record GameMachineRatioParameterInfomation(string gameId, GameMachineRatioInfomation[] ratioInfo);

/// <summary>By how much a game's amounts are multiplied in each room.</summary>
public sealed class GameMachineRatioParameter
{
    public GameMachineRatioParameterInfomation[] GameMachineRatioParameterInfo { get; init; } = [];
}
