namespace Zelk.Sheets;

/// <summary>A hall of the casino. All amounts in it are <see cref="Ratio"/> times those of the first.</summary>
public sealed record Room(int Number, int Ratio, int MinLevel, int MinVip)
{
    public const int LowestBet = 100;

    public long MinBet => (long)LowestBet * Ratio;
}

public static class Rooms
{
    public static readonly Room[] All = [new(0, 1, 0, 0), new(1, 10, 10, 0), new(2, 100, 30, 0), new(3, 1000, 50, 3)];

    public static Room? Find(int number) => number >= 0 && number < All.Length ? All[number] : null;
}
