using System.Globalization;

namespace Zelk.PlayServer;

/// <summary>What a title keeps of a player by the room's number, and by the bet.</summary>
sealed record ByBet<T>
{
    public Dictionary<string, Dictionary<string, T>> Mg { get; init; } = [];
}

/// <summary>
/// Rules of a title where something is gathered from spin to spin. It stays with the bet that has gathered it: small bets would
/// otherwise bring together what a large one cashes in.
/// </summary>
abstract class GatheringRules<T> : SlotRules<ByBet<T>>
    where T : class, new()
{
    protected sealed override SlotResult Play(SlotSpin spin, ByBet<T> all)
    {
        var (room, bet) = ($"{spin.Room.Number}", spin.Bet.ToString(CultureInfo.InvariantCulture));
        // What belongs to no bet yet, because an older version has kept it or somebody wishes for it, belongs to the first that is played.
        var result = Play(spin, all.Mg.Count == 0 ? Read<T>(spin.Memory) : all.Mg.GetValueOrDefault(room)?.GetValueOrDefault(bet) ?? new());
        if (result.Memory is not T gathered)
            return result;
        if (!all.Mg.TryGetValue(room, out var bets))
            all.Mg[room] = bets = [];
        bets[bet] = gathered;
        return result with { Memory = all, PerBet = all };
    }

    /// <param name="gathered">At this bet. What the result remembers takes its place; nothing leaves it as it was.</param>
    protected abstract SlotResult Play(SlotSpin spin, T gathered);
}
