namespace Zelk.PlayServer;

/// <summary>Gives a player something that this feature has, and that others may have as a prize: of which kind, and how many.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class HandsOutAttribute(string thing) : Attribute
{
    public string Thing => thing;
}

static class HandOuts
{
    static readonly Lazy<Dictionary<string, Action<Turn, string, int, int>>> Found = new(static () =>
        Features
            .Methods<HandsOutAttribute>()
            .ToDictionary(static found => found.Attribute.Thing, static found => found.Method.As<Action<Turn, string, int, int>>())
    );

    /// <exception cref="InvalidOperationException">One has not the shape of a hand.</exception>
    [KnownAtStart]
    public static Dictionary<string, Action<Turn, string, int, int>> All => Found.Value;

    public static void Give(Turn turn, string uid, string thing, int kind, int count) => All[thing](turn, uid, kind, count);
}
