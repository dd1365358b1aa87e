/// <summary>A voucher for free spins.</summary>
public sealed class FreeSpinPlayInfo
{
    public const int AnyRoom = -1;

    public const string AllGames = "all";

    public int roomType,
        roomPageIndex;

    public string gameType = "";

    /// <summary>"min", "max", or "betStage1" to "betStage6".</summary>
    public string bet = "";

    public int remaining,
        total;

    public static FreeSpinPlayInfo Read(Dictionary<string, object?> told) =>
        new()
        {
            roomType = told.Int("room"),
            gameType = told.Text("gameId"),
            bet = told.Text("bet"),
            remaining = told.Int("remaining"),
            total = told.Int("total"),
        };

    public bool IsIn(int room) => remaining > 0 && IsFor(room);

    /// <summary>Whether it is good there, however many spins are left.</summary>
    public bool IsFor(int room) => roomType == room || roomType == AnyRoom;

    public bool IsLike(int room, string game, string stage) => (roomType, gameType, bet) == (room, game, stage);
}

public class FreeSpinDataEvent : SceneEvent<FreeSpinPlayInfo>;
