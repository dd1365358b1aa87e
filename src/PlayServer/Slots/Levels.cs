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
    const int BetsPerPoint = 10;

    /// <summary>Chips for each of the first levels.</summary>
    const int FirstLevels = 10,
        Welcome = 20_000;

    /// <summary>What later ones give back of all that was staked on the way: less than any game keeps.</summary>
    const double ShareOfStakes = 0.01;

    /// <summary>The experience that a play brings, alike in every room.</summary>
    public static int ExperienceOf(long bet, Room room) => (int)Math.Max(1, bet / room.Ratio / BetsPerPoint);

    /// <summary>Returns the reward when a level was reached.</summary>
    /// <param name="staked">Counts where the player has paid it himself.</param>
    public static LevelReward? Gain(Call call, int points, long staked)
    {
        var player = call.Player;
        staked = player.Staked + (Vouchers.ArePaying(call) ? 0 : staked);
        var (level, exp) = (player.Level, player.Exp + points);
        for (; exp >= Player.ExpAt(level); level++)
            exp -= Player.ExpAt(level);
        var isReached = level > player.Level;
        call.Store.Run($"UPDATE player SET level = {level}, exp = {exp}, staked = {(isReached ? 0 : staked)} WHERE uid = {call.Uid}");
        if (!isReached)
            return null;
        var first = Math.Min(level, FirstLevels) - Math.Min(player.Level, FirstLevels);
        var chip = first * Welcome + (level > FirstLevels ? (int)Math.Min(int.MaxValue / 2, staked * ShareOfStakes) : 0);
        var diamond = level % 5 == 0 ? 5 : 1;
        call.Wallet.Give(Currency.Chip, chip, "level");
        call.Wallet.Give(Currency.Diamond, diamond, $"level {level}");
        return new(0, chip, diamond);
    }

    /// <summary>Counts plays whose replies say nothing of it: the player hears by himself how far he is, and what a new level has brought.</summary>
    public static void GainAndTell(Call call, Room room, long bet)
    {
        var reward = Gain(call, ExperienceOf(bet, room), bet);
        Tell(call, reward, Vip.TakeNews(call));
    }

    /// <summary>He may have come to a new level while his line was down.</summary>
    [TellsListeners(TopicNames.Player)]
    static void TellAgain(Call call) => Tell(call, null, isVipNew: false);

    static void Tell(Call call, LevelReward? reward, bool isVipNew)
    {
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
                    vip = player.Vip,
                    viplvUpgrade = isVipNew ? new { } : null,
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
