public readonly record struct GameMachineRatioInfomation(int room, int ratio);

public sealed record GameMachineRatioParameterInfomation(string gameId, GameMachineRatioInfomation[] ratioInfo, string format = "");

/// <summary>By how much a game's amounts are multiplied in each room, and how they are written.</summary>
public sealed class GameMachineRatioParameter
{
    public string DefaultFormat { get; init; } = "";

    public GameMachineRatioParameterInfomation[] GameMachineRatioParameterInfo { get; init; } = [];
}
