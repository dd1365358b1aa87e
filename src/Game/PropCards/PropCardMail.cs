/// <summary>Shows what letters hold of cards.</summary>
static class PropCardMail
{
    public static void Follow(MailRequest request)
    {
        var collected = new PropCardItemInMailEvent();
        // The index counts from 0 and the level shown from 1. Counts of 0 and 3 give an empty
        // text, which Tell drops, and a line for 3 scraps of level 2.
        collected.To(static things => Tell([things.cardPackName, .. things.ScrapData.All.Select(static (count, level) => count > 0 ? Refusals.Format("card.scrap", count, level + 1) : "")]));
        request.OnCollected.To(Look);
        request._OnReceiveCollectAll.To(Look);

        void Look(Dictionary<string, object?> got)
        {
            // Either key is enough; a reply with neither shows nothing.
            if (got.Has("cardPackName") || got.Has("cardScrap")) collected.Raise(new(got.Text("cardPackName"), PropCardCompositeScrapData.Read(got.Map("cardScrap"))));
        }
    }

    static void Tell(IEnumerable<string> things) => WindowManager.Instance.PromptGift($"🃏 {string.Join(" · ", things.Where(static thing => thing.Length > 0))}");
}
