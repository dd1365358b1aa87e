namespace Zelk.PlayServer;

/// <summary>Has something to settle before a player's first call of a day is answered.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class BeginsDayAttribute : Attribute;

/// <summary>Windows that are open over midnight ask at once what is new: by then the old day has to be put away.</summary>
static class FirstCalls
{
    static readonly Lazy<Action<Call>[]> Found = new(static () =>
        [.. Features.Methods<BeginsDayAttribute>().Select(static found => found.Method.As<Action<Call>>())]
    );

    /// <exception cref="InvalidOperationException">One takes something else than a call.</exception>
    [KnownAtStart]
    static Action<Call>[] Settling => Found.Value;

    public static void Settle(Call call)
    {
        var (last, today) = (call.House.Of<Days>(), Seasons.DayOf(call.Now).Number);
        if (call.Session.Uid is not { } uid || last.GetValueOrDefault(uid) == today)
            return;
        foreach (var settle in Settling)
            call.Try(settle.Method.FullName(), () => settle(call));
        call.Afterwards(() => last[uid] = today);
    }

    /// <summary>On which each player has called last.</summary>
    sealed class Days : Dictionary<string, long>;
}
