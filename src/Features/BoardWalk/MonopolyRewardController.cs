using Zelk.Sheets;

/// <summary>What a place has given or taken, in words.</summary>
static class MonopolyRewardController
{
    const string FreeTolls = "freeTolls";

    /// <returns>A picture and a text; no text where nothing has happened.</returns>
    public static (string Emoji, string Text) Describe(MonopolyProxy.Go go, BoardSite site)
    {
        var (host, reward) = (go.TollPlayerData, go.Reward);
        if (go.myLand)
            return (site.Emoji, Refusals.Format("walk.mine", Math.Ceiling(go.OwnTime / 3600)));
        if (host.Uid.Length > 0)
            return (
                site.Emoji,
                Refusals.Format(
                    go.PlayerStatus == FreeTolls ? "walk.freeToll"
                        : go.bankruptcySellLand ? "walk.tollSold"
                        : "walk.toll",
                    host.Nickname,
                    go.Tolls
                )
            );
        if (reward.Collection.CollectionId.Length > 0)
            return (
                GetCollectionPicture(reward.Collection),
                $"{Refusals.Format("walk.found", reward.Collection.GroupName)}   ⭐ {reward.Token}"
            );
        return (site.Emoji, reward.Token > 0 ? $"⭐ +{reward.Token}" : "");
    }

    /// <summary>What is not in every gift, with all that came along; nothing else is worth a window.</summary>
    public static ChestRewardData[] Finds(MonopolyProxy.Reward reward)
    {
        ChestRewardData[] finds =
        [
            .. Find("letter", reward.TreasureName),
            .. Find("prize", reward.Entity),
            .. Find("prize", reward.Props.Length > 0 ? Refusals.Text($"walk.prop.{reward.Props}") : ""),
        ];
        return finds.Length > 0
            ? [.. finds, .. ChestRewardData.Of(("chip", reward.Chip), ("gold", reward.Gold), ("diamond", reward.Diamond))]
            : [];

        static ChestRewardData[] Find(string picture, string name) => name.Length > 0 ? [new() { key = picture, name = name }] : [];
    }

    static string GetCollectionPicture(MonopolyProxy.Collection found) =>
        Array.Find(BoardMaps.Pictures, group => group.Id == found.GroupId) is { } group && int.TryParse(found.CollectionId, out var number)
            ? group.Pictures[number - 1]
            : "🎁";
}
