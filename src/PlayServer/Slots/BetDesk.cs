namespace Zelk.PlayServer;

/// <summary>What the rules of a bet machine have at hand: chance, a wish, and what they remember of the player.</summary>
abstract class BetDesk
{
    public abstract string? Wish { get; }

    public abstract Random Chance(string name);

    /// <param name="inRoom">He has another one in each room.</param>
    public abstract T Load<T>(bool inRoom = false)
        where T : IKept, new();

    public abstract void Save<T>(T record, bool inRoom = false)
        where T : IKept;
}

/// <summary>A player's machine in the house.</summary>
sealed class HouseDesk(Call call, Seat seat, string gameId) : BetDesk
{
    public override string? Wish => call.House.Wish;

    public override Random Chance(string name) => call.Chance(name);

    public override T Load<T>(bool inRoom = false) => call.Store.Load<T>(Owner(inRoom));

    public override void Save<T>(T record, bool inRoom = false) => call.Store.Save(Owner(inRoom), record);

    string Owner(bool inRoom) => inRoom ? $"{seat.Uid}_{seat.Room}" : $"{call.Uid}/{gameId}";
}
