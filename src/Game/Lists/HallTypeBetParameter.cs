/// <summary>Who is let into a room.</summary>
public readonly record struct HallTypeBet(int BetLevel, double AtLeastBet, int MoneyMaxLimit, int MinVipLvLimit, VipMinLv[] VipMinLv);

/// <summary>The player level that a VIP level needs.</summary>
public readonly record struct VipMinLv(int VipLv, int MinLevelLimit);

public readonly record struct FishRatioHallType(int BetLevel, int Ratio);

public sealed class HallTypeBetParameter
{
    public HallTypeBet[] _HallTypeBet = [];
    public FishRatioHallType[] _FishRatioHallType = [];

    public HallTypeBet GetHallTypeBet(int betLevel) => Array.Find(_HallTypeBet, row => row.BetLevel == betLevel);

    public FishRatioHallType GetFishRatioHallType(int ratio) => Array.Find(_FishRatioHallType, row => row.Ratio == ratio);
}
