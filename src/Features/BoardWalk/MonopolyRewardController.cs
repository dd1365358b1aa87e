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
                go.PlayerStatus == FreeTolls
                    ? Refusals.Format("walk.freeToll", host.Nickname)
                    : Refusals.Format("walk.toll", host.Nickname, go.Tolls)
            );
        if (reward.Collection.CollectionId.Length > 0)
            return (PictureOf(reward.Collection), $"{Refusals.Format("walk.found", reward.Collection.GroupName)}   ⭐ {reward.Token}");
        return (site.Emoji, reward.Token > 0 ? $"⭐ +{reward.Token}" : "");
    }

    static string PictureOf(MonopolyProxy.Collection found) =>
        Array.Find(BoardMaps.Pictures, group => group.Id == found.GroupId) is { } group && int.TryParse(found.CollectionId, out var number)
            ? group.Pictures[number - 1]
            : "🎁";
}
