namespace Zelk.PlayServer;

/// <summary>One play of any game, as quests, activities, events and ranks count it.</summary>
/// <param name="Before">What the same spin had won until then, where this is one of the games that it has brought.</param>
/// <param name="GoesOn">The spin has more games to come.</param>
/// <param name="Whole">What has filled the whole window; null where nothing has.</param>
/// <param name="OwnPrize">Which great prize that only this machine has was won.</param>
readonly record struct Play(
    string GameId,
    int Room,
    long Bet,
    long Win,
    bool IsFree,
    long Before = 0,
    bool GoesOn = false,
    string? Whole = null,
    string? OwnPrize = null
);

/// <summary>Hears of every play, within the same step: what it counts is kept with the play or not at all.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class CountsPlaysAttribute : Attribute;

static class Plays
{
    static readonly Lazy<Action<Call, Play>[]> Found = new(static () =>
        [.. Features.Methods<CountsPlaysAttribute>().Select(static found => found.Method.As<Action<Call, Play>>())]
    );

    /// <exception cref="InvalidOperationException">One has not the shape of a listener.</exception>
    [KnownAtStart]
    public static Action<Call, Play>[] Listeners => Found.Value;

    public static void Tell(Call call, Play play)
    {
        foreach (var listener in Listeners)
            listener(call, play);
    }
}
