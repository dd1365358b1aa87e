/// <summary>Knows at which games one sits at a table. At all others it is a room.</summary>
public sealed class TableRoomParameter
{
    /// <summary>Those with tables.</summary>
    public string[] GameID { get; init; } = [];

    /// <summary>What a place of the game is called.</summary>
    public string NameOf(string gameId, int number) => Wording.Format(GameID.Contains(gameId) ? "table.number" : "table.room", number);
}
