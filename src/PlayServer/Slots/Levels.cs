using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What a new level brings.</summary>
sealed record LevelReward(int Gold, int Chip, int Diamond)
{
    /// <summary>Several levels at once are told as one.</summary>
    public static LevelReward? Sum(LevelReward? one, LevelReward? other) =>
        one is null || other is null ? one ?? other : new(one.Gold + other.Gold, one.Chip + other.Chip, one.Diamond + other.Diamond);
}

/// <summary>Experience, and what a new level brings.</summary>
static class Levels
{
    const int BetsPerPoint = 10,
        ChipsPerLevel = 10_000;

    /// <summary>The same play counts alike in every room.</summary>
    public static int ExperienceOf(long bet, Room room) => (int)Math.Max(1, bet / room.Ratio / BetsPerPoint);

    /// <summary>Returns the reward when a level was reached.</summary>
    public static LevelReward? Gain(Call call, int points)
    {
        var player = call.Player;
        var (level, exp) = (player.Level, player.Exp + points);
        for (; exp >= Player.ExpAt(level); level++)
            exp -= Player.ExpAt(level);
        call.Store.Run($"UPDATE player SET level = {level}, exp = {exp} WHERE uid = {call.Uid}");
        if (level == player.Level)
            return null;
        var (chip, diamond) = (level * ChipsPerLevel, level % 5 == 0 ? 10 : 1);
        call.Wallet.Give(Currency.Chip, chip, "level");
        call.Wallet.Give(Currency.Diamond, diamond, $"level {level}");
        return new(0, chip, diamond);
    }

    /// <summary>The same for plays whose replies say nothing of it: the player hears by himself how far he is, and what a new level has brought.</summary>
    public static void GainAndTell(Call call, int points)
    {
        var reward = Gain(call, points);
        var player = call.Player;
        call.Push(
            TopicNames.OfPlayer(call, call.Uid),
            new
            {
                action = "experience",
                data = new
                {
                    lv = player.Level,
                    lvExp = player.Exp,
                    lvNextExp = player.NextExp,
                    lvUpgrade = reward,
                },
            }
        );
    }

    public static Dictionary<string, object> Describe(Call call, LevelReward? reward)
    {
        var (player, wallet) = (call.Player, call.Wallet);
        var data = new Dictionary<string, object>
        {
            ["lv"] = player.Level,
            ["lvExp"] = player.Exp,
            ["lvNextExp"] = player.NextExp,
            ["vip"] = player.Vip,
            ["vipExp"] = player.VipExp,
            ["vipBetExp"] = 0,
            ["chip"] = wallet[Currency.Chip],
            ["gold"] = wallet[Currency.Gold],
            ["mai"] = wallet[Currency.Mai],
            ["diamond"] = wallet[Currency.Diamond],
        };
        if (reward is not null)
            data["lvUpgrade"] = reward;
        if (Vip.TakeNews(call))
            data["viplvUpgrade"] = new { };
        return data;
    }
}
