using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Somebody has won a jackpot, perhaps a made-up player.</summary>
readonly record struct JackpotWon(int Room, Player Winner, Game Game, long Amount);

/// <summary>Hears of every jackpot, within the same step.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class HearsOfJackpotsAttribute : Attribute;

static class JackpotNews
{
    static readonly Lazy<Action<Turn, JackpotWon>[]> Found = new(static () =>
        [.. Features.Methods<HearsOfJackpotsAttribute>().Select(static found => found.Method.As<Action<Turn, JackpotWon>>())]
    );

    /// <exception cref="InvalidOperationException">One has not the shape of a listener.</exception>
    [KnownAtStart]
    public static Action<Turn, JackpotWon>[] Listeners => Found.Value;

    public static void Tell(Turn turn, JackpotWon won)
    {
        foreach (var listener in Listeners)
            listener(turn, won);
    }
}
