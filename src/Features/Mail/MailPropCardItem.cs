/// <summary>Tells what letters have held of cards.</summary>
static class MailPropCardItem
{
    public static void Initialize(PropCardItemInMail data)
    {
        string[] things =
        [
            data.cardPackName,
            .. data.ScrapData.All.Select(static (count, level) => count > 0 ? Refusals.Format("card.scrap", count, level + 1) : ""),
        ];
        WindowManager.Instance.PromptGift($"🃏 {string.Join(" · ", things.Where(static thing => thing.Length > 0))}");
    }
}
