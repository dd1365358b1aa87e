/// <summary>How the rewards of the voucher wheel look.</summary>
public sealed class FreeSpinRewardInfoParameter
{
    public readonly record struct GameInfo(string Key, Sprite _Icon);

    public readonly record struct RewardObjectInfo(string Key, Recipe _RewardPrefab);

    public GameInfo[] _GameInfo { get; init; } = [];

    public RewardObjectInfo[] _RewardObject { get; init; } = [];
}
