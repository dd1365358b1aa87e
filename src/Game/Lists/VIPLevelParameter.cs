using System.Globalization;

/// <summary>What a VIP level brings.</summary>
public readonly record struct VIPLevel(int Level)
{
    public string LevelName { get; init; } = "";

    public string MemberName { get; init; } = "";

    public Sprite? Icon { get; init; } = null;

    public Sprite? Banner { get; init; } = null;

    /// <summary>Chips that may be given away in a day, and taken from others.</summary>
    public double GivePresent { get; init; } = 0;

    public double ReceivePresent { get; init; } = 0;

    /// <summary>Percent that a gift costs.</summary>
    public double PresentExpense { get; init; } = 0;

    /// <summary>Minutes that a seat of each kind may be kept.</summary>
    public int HoldMachineTime { get; init; } = 0;

    public int HoldTableMachineTime { get; init; } = 0;

    public int HoldFishMachineTime { get; init; } = 0;

    public bool CanHoldMachineHint { get; init; } = false;

    public string GiveMary { get; init; } = "";

    /// <summary>The best room of free-spin vouchers, and the most spins of one.</summary>
    public int FreeSpinLevelMax { get; init; } = 0;

    public int FreeSpinCountMax { get; init; } = 0;

    public bool CanShowBetRate { get; init; } = false;

    public double ChipMax { get; init; } = 0;

    public int CollectChip { get; init; } = 0;

    public bool CanHideVIP { get; init; } = false;

    public int CollectChipBonusPercent { get; init; } = 0;

    /// <summary>Gifts for pets in a day.</summary>
    public int PetSystemSendGiftLimit { get; init; } = 0;

    public int PetSystemGetGiftLimit { get; init; } = 0;
}

public sealed class VIPLevelParameter
{
    public VIPLevel[] VIPLevels { get; init; } = [];

    /// <summary>An empty row where there is none.</summary>
    public VIPLevel GetVipLevel(int level) => VIPLevels.FirstOrDefault(row => row.Level == level, new(0));

    public VIPLevel GetVipLevel(string? key) => GetVipLevel(int.TryParse(key, CultureInfo.InvariantCulture, out var level) ? level : 0);
}
