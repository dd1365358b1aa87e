public readonly record struct FreeSpinGameData(string GameId, string GameName, Sprite? GameIcon);

/// <summary>The games for which there are vouchers.</summary>
public sealed class FreeSpinGameInfoParameter
{
    public FreeSpinGameData[] FreeSpinGameData { get; init; } = [];

    public Sprite? GetSpite(string gameId) => Find(gameId).GameIcon;

    public string? GetGameName(string gameId) => Find(gameId).GameName;

    FreeSpinGameData Find(string gameId) => gameId.Length == 0 ? default : Array.Find(FreeSpinGameData, row => row.GameId == gameId);
}

/// <summary>How the rewards of the voucher wheel look.</summary>
public sealed class FreeSpinRewardInfoParameter
{
    public readonly record struct GameInfo(string Key, Sprite _Icon);

    public readonly record struct RewardObjectInfo(string Key, Recipe _RewardPrefab);

    public GameInfo[] _GameInfo { get; init; } = [];

    public RewardObjectInfo[] _RewardObject { get; init; } = [];
}
