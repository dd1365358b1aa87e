/// <summary>Has the pools as the server last told them.</summary>
public sealed class JackpotProvider : MonoSingleton<JackpotProvider>
{
    const double StartShare = 0.949999988079071;

    /// <summary>Null until the first list has come.</summary>
    public Jackpot[]? Jackpots { get; set; }

    public Jackpot[] GetNextJackpot() => [.. Jackpots ?? []];

    /// <summary>What a display begins with that knows nothing yet: a little below, so that it has somewhere to climb.</summary>
    public Jackpot[] GetInitializationJackpot() =>
        [.. (Jackpots ?? []).Select(static pool => pool with { Score = Math.Max(pool.Default, pool.Score * StartShare) })];

    public void Request(Action<Jackpot[]> handler) => handler(Jackpots ?? []);

    /// <summary>The pool was won.</summary>
    public void setJpakpot(Jackpot jackpot) => Jackpot.Reset(Jackpots, jackpot);
}
