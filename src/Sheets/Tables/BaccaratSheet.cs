namespace Zelk.Sheets;

public static class BaccaratSheet
{
    /// <summary>The places to bet on.</summary>
    public const int Player = 0,
        Banker = 1,
        Tie = 2,
        PlayerPair = 3,
        BankerPair = 4;

    /// <summary>Such a place is won by the first two cards of a hand.</summary>
    public static bool IsOnPair(int place) => place is PlayerPair or BankerPair;

    public static readonly TableSheet Sheet = new("9004", "Baccarat")
    {
        Face = new("🃏", 0x1F8A5A, 0x0A3424),
        Machines = 12,
        Spots =
        [
            new("player", 200, 100_000),
            new("banker", 195, 100_000),
            new("tie", 900, 20_000),
            new("playerPair", 1200, 10_000),
            new("bankerPair", 1200, 10_000),
        ],
        Round = [new("begin", 12), new("bet", 16), new("show", 8), new("jp", 17), new("celebrate", 8)],
    };
}
