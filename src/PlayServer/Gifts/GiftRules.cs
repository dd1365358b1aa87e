using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Who may give gold away, and how much.</summary>
static class GiftRules
{
    public const int Least = 20_000;
    const int MinLevel = 3,
        MinVip = 1;

    /// <summary>What the game shows as a checklist as long as something of it is missing.</summary>
    public static object ConditionOf(Player player) =>
        new
        {
            lv = MinLevel,
            vip = MinVip,
            tel = player.Phone is not null,
        };

    public static bool MayGive(Player player) => List(player).All(static condition => condition.IsMet);

    /// <summary>With the level that a text names.</summary>
    public static IEnumerable<(string Text, int Level, bool IsMet)> List(Player player) =>
        [
            ("gift.needsLevel", MinLevel, player.Level >= MinLevel),
            ("gift.needsVip", MinVip, player.Vip >= MinVip),
            ("gift.needsPhone", 0, player.Phone is not null),
        ];

    /// <summary>In whole percent, and on top of the gift.</summary>
    public static long FeeOf(Player player, long gold) => (gold * VipLevels.Of(player.Vip).GiftFee + 99) / 100;

    public static long LeftToGive(Turn turn, Player player) =>
        VipLevels.Of(player.Vip).GiftsOut
        - turn.Store.One<long>(
            $"SELECT COALESCE(SUM(gold), 0) FROM gift WHERE sender = {player.Uid} AND status < '4' AND at >= {Seasons.DayOf(turn.Now).Begins}"
        );

    public static long LeftToTake(Turn turn, Player player) =>
        VipLevels.Of(player.Vip).GiftsIn
        - turn.Store.One<long>(
            $"SELECT COALESCE(SUM(gold), 0) FROM gift WHERE receiver = {player.Uid} AND status < '4' AND at >= {Seasons.DayOf(turn.Now).Begins}"
        );

    /// <summary>What is neither frozen nor away already.</summary>
    public static long FreeGold(Turn turn, string uid) => turn.WalletOf(uid)[Currency.Gold] - FrozenGold.Of(turn, uid);
}
