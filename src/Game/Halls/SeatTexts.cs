using Zelk.Sheets;

/// <summary>What a seat is called.</summary>
public static class SeatTexts
{
    static PlayerProxy.PlayerMachineInfo Own => PlayerProxy.Instance._PlayerMachineInfo;

    public static string OfOwn() =>
        (GameTypeSwitch.GameType)Own.GameType switch
        {
            GameTypeSwitch.GameType.FishGame => OfFish(Own.TableId, Own.SeatNumber),
            GameTypeSwitch.GameType.TableGame => OfTable(Own.GameId, Own.Number),
            _ => Own.islandMachineId is { Length: > 0 } id ? OnIsland(id) : OfMachine(Own.Number),
        };

    public static string OfTable(string gameId, int number) => GameTables.TableRooms.NameOf(gameId, number);

    public static string OfMachine(int number) => Wording.Format("04028", number);

    /// <param name="machineId">The island's number and the machine's place there.</param>
    public static string OnIsland(string machineId) => Wording.Format("04028", machineId);

    /// <summary>As the signs in the hall have it.</summary>
    /// <param name="ratio">What the bets there are multiplied by, for texts that say it; by default that of the player's own machine.</param>
    public static string OfFish(string table, int seat, int? ratio = null) =>
        Wording.Format("040281", ratio ?? Own.TableRatio, TankOf(table), seat);

    /// <param name="ratio">What the bets of the hall are multiplied by.</param>
    public static string OfFishHall(int ratio, string table, int seat) => $"{HallOfFish(ratio)} · {OfFish(table, seat, ratio)}";

    /// <summary>Where the seat is that is held in place of the player's own.</summary>
    /// <param name="number">Of the machine or the table.</param>
    public static string OfHeld(int number)
    {
        var held = PlayerProxy.Instance.GetHoldMachineInfoByCurrentType();
        return (GameTypeSwitch.GameType)held.GameType switch
        {
            GameTypeSwitch.GameType.FishGame => OfFishHall(held.TableRatio, $"{number}", held.Number),
            GameTypeSwitch.GameType.TableGame => OfTable(held.GameId, number),
            _ => OfHall(held.GameId, held.Room, number),
        };
    }

    /// <summary>On an island a machine is called as its sign there has it.</summary>
    public static string OfHall(string gameId, int room, int number)
    {
        var machine = Islands.Of(gameId, number) is { } island ? OnIsland($"{island.Sort}-{island.PlaceOf(gameId)}") : OfMachine(number);
        return $"{HallTypeController.GetHallType(room)} · {machine}";
    }

    /// <summary>Says that the player's cannon can't be held.</summary>
    public static string FishNotHeld() => Wording.Format("040273", Own.TableRatio, TankOf(Own.TableId), Own.SeatNumber);

    /// <summary>Says that the player's machine or table can't be held.</summary>
    public static string MachineNotHeld() => Wording.Format("040271", Own.islandMachineId is { Length: > 0 } id ? id : $"{Own.Number}");

    /// <summary>Where a held seat waits.</summary>
    public static string Of(PlayerProxy.HoldMachineInfo held)
    {
        var game = MultilanguageManager.GetGameName(held.GameId);
        return (GameTypeSwitch.GameType)held.GameType switch
        {
            GameTypeSwitch.GameType.FishGame => Wording.Format("a040_fish", Wording.Format("ratio", held.TableRatio), game),
            GameTypeSwitch.GameType.TableGame => Wording.Format("a040_bet", game),
            GameTypeSwitch.GameType.SlotGame => Wording.Format("a040_slot", HallTypeController.GetHallType(held.Room), game),
            _ => "",
        };
    }

    /// <summary>The sign of a fish machine: its id also has its hall.</summary>
    static int TankOf(string table) => int.TryParse(table, out var id) ? id % 100 : 0;

    static string HallOfFish(int ratio) => HallTypeController.GetHallType(GameTables.Halls.GetFishRatioHallType(ratio).BetLevel);
}
