/// <summary>An island and the machines that stand there.</summary>
public sealed class IslandMachineData
{
    public string islandId = "";

    /// <summary>What kind of island it is, and which flag it flies.</summary>
    public int series;

    public string bundle = "";

    /// <summary>Its place among all islands, from 1.</summary>
    public int number;

    public List<IslandMachineSeatData> seatMacList = [];

    public static IslandMachineData Read(Dictionary<string, object?> entry)
    {
        var island = entry.Map("island");
        return new()
        {
            islandId = island.Text("islandId"),
            series = island.Int("series", 0),
            bundle = island.Text("bundle"),
            number = island.Int("sort", 0),
            seatMacList = [.. entry.Maps("slotMac").Select(seat => ReadSeat(seat, island.Int("sort")))],
        };
    }

    /// <summary>Where a machine stands among the others; below 0 for one that is elsewhere.</summary>
    public int PlaceOf(string gameId, int machine) => seatMacList.FindIndex(seat => seat.gameId == gameId && seat.number == machine);

    static IslandMachineSeatData ReadSeat(Dictionary<string, object?> seat, int island) =>
        new()
        {
            gameId = seat.Text("gameId"),
            room = seat.Int("room"),
            number = seat.Int("number"),
            seatNumber = seat.Int("sort"),
            status = seat.Text("status"),
            isShut = seat.Flag("isShut"),
            canBeHold = seat.Text("canBeHold"),
            machineId = $"{island}-{seat.Int("sort")}",
            playerInfo = PlayerInfoData.Read<PlayerInfoData>(seat.Map("playerInfo")),
        };
}

public class IslandMachineDataEvent : SceneEvent<IslandMachineData>;
