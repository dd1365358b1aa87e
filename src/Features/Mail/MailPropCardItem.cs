/// <summary>What a letter holds for the card case, thing by thing.</summary>
public sealed class MailPropCardItem
{
    public IEnumerable<ChestRewardData> Things { get; private set; } = [];

    public void Initialize(PropCardItemInMail data) =>
        Things = [
            .. data
                .cardPackName.Split(", ", StringSplitOptions.RemoveEmptyEntries)
                .CountBy(static pack => pack)
                .Select(static packs => new ChestRewardData
                {
                    key = "cardPack",
                    value = packs.Value,
                    name = packs.Key,
                }),
            .. data
                .ScrapData.All.Select(
                    static (count, level) =>
                        new ChestRewardData
                        {
                            key = "cardScrap",
                            value = count,
                            name = $"★{level + 1} {Refusals.Text(count == 1 ? "card.scrap" : "card.scraps")}",
                        }
                )
                .Where(static scraps => scraps.value > 0),
        ];
}
