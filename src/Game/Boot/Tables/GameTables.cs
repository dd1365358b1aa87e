/// <summary>The tables that every scene reads.</summary>
public static class GameTables
{
    public static readonly GameNameParameter Games = new()
    {
        GameTypeMachineSceneInfos =
        [
            new(0, "MachineHall_Slot", "machinehall_slot"), new(1, "MachineHall_Bet", "machinehall_bet"), new(2, "MachineHall_Fish", "machinehall_fish"),
        ],
    };

    public static readonly VIPLevelParameter VipLevels = new()
    {
        VIPLevels = [.. Enumerable.Range(0, 9).Select(static level => new VIPLevel(level)
        {
            LevelName = $"vip{level}", MemberName = $"vip{level}", HoldMachineTime = 5 + level * 5, HoldTableMachineTime = 5 + level * 5, HoldFishMachineTime = 5 + level * 5,
            CanShowBetRate = level >= 2, CanHideVIP = level >= 6, CollectChip = 2000 * (level + 1), CollectChipBonusPercent = level * 10, ChipMax = 1e12,
        })],
    };

    public static readonly GameMachineRatioParameter Ratios = new();
}
