using System.Globalization;

namespace SlotModule;

/// <summary>
/// What a title keeps for each room and each of its bets. Whatever belongs to the chosen bet is told, and again when
/// the player chooses another.
/// </summary>
public abstract class PerBet<T> : Component
    where T : class
{
    readonly Dictionary<(int Room, double Bet), T> _kept = [];

    /// <summary>Without a value where nothing is known of the bet yet.</summary>
    public readonly SceneEvent<T?> OnBet = new();

    public T? Current => _kept.GetValueOrDefault(Now);

    static (int, double) Now => (PlayerProxy.Instance.BetLevel, PayTable.Instance.Bet);

    /// <summary>Follows the player's choice.</summary>
    public virtual void Join(SlotParts parts)
    {
        if (parts.Machine.Owner.Get<BetLevelAPI>() is { } bets)
            bets.OnBet.To(this, static (p, _) => p.BetInit());
    }

    /// <summary>Tells what belongs to the chosen bet.</summary>
    public virtual void BetInit() => OnBet.Raise(Current);

    public void Keep(T value) => _kept[Now] = value;

    /// <summary>Takes over what the server has kept, by room and by bet.</summary>
    public void KeepAll(Dictionary<string, object?>? rooms, Func<Dictionary<string, object?>, T> read)
    {
        foreach (var (room, bets) in rooms ?? [])
        foreach (var (bet, value) in bets as Dictionary<string, object?> ?? [])
            if (
                value is Dictionary<string, object?> record
                && int.TryParse(room, CultureInfo.InvariantCulture, out var number)
                && double.TryParse(bet, CultureInfo.InvariantCulture, out var amount)
            )
                _kept[(number, amount)] = read(record);
    }
}

/// <summary>What differs from bet to bet as the server keeps it: each reply tells it for all bets, and so does the last roll to whoever comes back.</summary>
public class KeptPerBet : PerBet<Dictionary<string, object?>>
{
    bool _isTold;

    /// <summary>All that was told last, by room and by bet.</summary>
    protected Dictionary<string, object?> Kept { get; private set; } = [];

    /// <summary>The game that it belongs to.</summary>
    protected virtual string Mode => "mg";

    public override void Join(SlotParts parts)
    {
        base.Join(parts);
        parts.Machine.Backend._APIResultBackend.To(Spin);
        parts.Reconnect.LastRollEvent.To(Reconnect);
    }

    /// <summary>Says nothing as long as the server hasn't said anything: others keep what they gather for all bets together.</summary>
    public override void BetInit()
    {
        if (_isTold)
            base.BetInit();
    }

    public void Spin(Dictionary<string, object?> reply) => Take(reply.Map("spinData"));

    public void Reconnect(Dictionary<string, object?> lastRoll)
    {
        Take(lastRoll);
        BetInit();
    }

    void Take(Dictionary<string, object?>? from)
    {
        var kept = from.Map("symbolRecord").Map("sp").Map(Mode);
        if (kept is null)
            return;
        (_isTold, Kept) = (true, kept);
        KeepAll(kept, static one => one);
    }
}
