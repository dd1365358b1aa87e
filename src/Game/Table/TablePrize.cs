namespace BetGameModule;

/// <summary>What a player has won, by place on the cloth: what was hit, and what is paid back with the stake.</summary>
public readonly record struct TablePrize(int[] hitflag, double[] win_condition, double total_Win)
{
    /// <param name="unsaid">The total where none is told.</param>
    public static TablePrize Read(Dictionary<string, object?>? from, double unsaid = 0) =>
        new(from.List<int>("hit_flag"), from.List<double>("win_condition"), from.Number("total_win", unsaid));

    /// <summary>By the numbers of the seats.</summary>
    public static TablePrize[] ReadAll(Dictionary<string, object?>? from, string key) =>
        [.. from.List<object?>(key).Select(static prize => Read(prize as Dictionary<string, object?>))];

    /// <summary>As the machines with lamps call them.</summary>
    public int[] hit_flag => hitflag;

    public double total_win => total_Win;

    public double At(int place) => win_condition?.ElementAtOrDefault(place) ?? 0;

    public bool IsHit(int place) => hitflag?.ElementAtOrDefault(place) is > 0;
}
