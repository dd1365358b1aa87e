public readonly record struct GameMachineRatioInfomation(int room, int ratio);

public sealed record GameMachineRatioParameterInfomation(string gameId, GameMachineRatioInfomation[] ratioInfo, string format);

/// <summary>By how much a game's amounts are multiplied in each room.</summary>
public sealed class GameMachineRatioParameter
{
    public GameMachineRatioParameterInfomation[] GameMachineRatioParameterInfo { get; init; } = [];

    public string DefaultFormat { get; init; } = "{0:N0}";
}
