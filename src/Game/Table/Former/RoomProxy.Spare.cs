using BetModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class RoomProxy
{
    /// <summary>What a jackpot holds is shown by <see cref="JackpotProxy"/>: the room has no use for it.</summary>
    public void SetGameJP(Dictionary<string, object?> jackpot) { }

    public void TestCodeUpdateRoomDataBet() => Announce(TableStatus.bet);

    public void TestCodeUpdateRoomDataSettle() => Announce(TableStatus.settle);

    public void TestCodeUpdateRoomDataShow() => Announce(TableStatus.show);

    public void TestCodeUpdateRoomDataJP() => Announce(TableStatus.jp);

    public void TestCodeUpdateRoomDataCelebrate() => Announce(TableStatus.celebrate);

    void Announce(TableStatus status) => _OnTableStatus.Raise($"{status}");
}
