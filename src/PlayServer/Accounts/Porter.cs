namespace Zelk.PlayServer;

/// <summary>Has something for a player who has just got his account.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class WelcomesAttribute : Attribute;

/// <summary>Sees to what a player leaves behind when he signs out.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class SeesOffAttribute : Attribute;

/// <summary>Sees to what others would wait for in vain once a player has given up his account.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class ForgetsAttribute : Attribute;

/// <summary>Tells features of players who come and go, within the same step.</summary>
static class Porter
{
    static readonly Lazy<Action<Turn, string>[]> Welcoming = Find<WelcomesAttribute>(),
        SeeingOff = Find<SeesOffAttribute>(),
        Forgetting = Find<ForgetsAttribute>();

    /// <exception cref="InvalidOperationException">One takes something else than a turn and a player's uid.</exception>
    [KnownAtStart]
    static object Known => (Welcoming.Value, SeeingOff.Value, Forgetting.Value);

    public static void Welcome(Turn turn, string uid)
    {
        foreach (var welcome in Welcoming.Value)
            welcome(turn, uid);
    }

    public static void SeeOff(Turn turn, string uid)
    {
        foreach (var farewell in SeeingOff.Value)
            farewell(turn, uid);
    }

    public static void Forget(Turn turn, string uid)
    {
        foreach (var forget in Forgetting.Value)
            forget(turn, uid);
    }

    static Lazy<Action<Turn, string>[]> Find<T>()
        where T : Attribute => new(static () => [.. Features.Methods<T>().Select(static found => found.Method.As<Action<Turn, string>>())]);
}
