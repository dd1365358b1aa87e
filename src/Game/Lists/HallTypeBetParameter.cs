using Zelk.Sheets;

/// <summary>The halls that games share, by their numbers.</summary>
public sealed class HallTypeBetParameter
{
    /// <summary>Who is let into a room.</summary>
    public readonly record struct HallTypeBet(int BetLevel, double AtLeastBet, int MoneyMaxLimit, int MinVipLvLimit, VipMinLv[] VipMinLv);

    /// <summary>The player level that a VIP level needs.</summary>
    public readonly record struct VipMinLv(int VipLv, int MinLevelLimit);

    public readonly record struct FishRatioHallType(int BetLevel, int Ratio);

    public HallTypeBet[] _HallTypeBet = [];
    public FishRatioHallType[] _FishRatioHallType = [];

    /// <summary>These halls with the lowest bets of one game.</summary>
    public HallTypeBetParameter Of(Game game) =>
        new()
        {
            _HallTypeBet = [.. _HallTypeBet.Select(hall => hall with { AtLeastBet = game.BetsIn(Rooms.All[hall.BetLevel])[0] })],
            _FishRatioHallType = _FishRatioHallType,
        };

    public HallTypeBet GetHallTypeBet(int betLevel) => Array.Find(_HallTypeBet, row => row.BetLevel == betLevel);

    public FishRatioHallType GetFishRatioHallType(int ratio) => Array.Find(_FishRatioHallType, row => row.Ratio == ratio);

    public FishRatioHallType GetFishRatioHallTypeBetLevel(int betLevel) => Array.Find(_FishRatioHallType, row => row.BetLevel == betLevel);
}
