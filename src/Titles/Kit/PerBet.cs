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
    public void Join(SlotParts parts)
    {
        if (parts.Machine.Owner.Get<BetLevelAPI>() is { } bets)
            bets.OnBet.To(this, static (p, _) => p.BetInit());
    }

    /// <summary>Tells what belongs to the chosen bet.</summary>
    public void BetInit() => OnBet.Raise(Current);

    public void Keep(T value) => _kept[Now] = value;

    /// <summary>Takes over what the server has kept, by room and by bet.</summary>
    public void KeepAll(Dictionary<string, object?>? rooms, Func<Dictionary<string, object?>, T> read)
    {
        foreach (var (room, bets) in rooms ?? [])
        foreach (var (bet, value) in bets as Dictionary<string, object?> ?? [])
            if (value is Dictionary<string, object?> record)
                _kept[(int.Parse(room, CultureInfo.InvariantCulture), double.Parse(bet, CultureInfo.InvariantCulture))] = read(record);
    }
}
