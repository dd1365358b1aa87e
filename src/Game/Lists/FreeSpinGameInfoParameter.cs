/// <summary>
/// Finds the name and icon of a voucher game by its id; an empty or unknown id ends in the default
/// row, so both answers are null.
/// </summary>
public readonly record struct FreeSpinGameData(string GameId, string GameName, Sprite? GameIcon);

/// <summary>The games for which there are vouchers.</summary>
public sealed class FreeSpinGameInfoParameter
{
    public FreeSpinGameData[] FreeSpinGameData { get; init; } = [];

    public Sprite? GetSpite(string gameId) => Find(gameId).GameIcon;

    public string? GetGameName(string gameId) => Find(gameId).GameName;

    FreeSpinGameData Find(string gameId) => gameId.Length == 0 ? default : Array.Find(FreeSpinGameData, row => row.GameId == gameId);
}
