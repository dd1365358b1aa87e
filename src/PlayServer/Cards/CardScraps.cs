/*
 * Shows a player's scraps, previews what six of them could make, and makes the card. Preview and
 * Make share Read, BestOf and PriceOf, so the price and odds shown are those that apply. Only Make
 * compares the scraps with what the player owns, and only it changes anything.
 */
namespace Zelk.PlayServer;

/// <summary>Six scraps make a card: the better they are, the higher its bet may be.</summary>
static class CardScraps
{
    const int Needed = 6,
        GoldPerLevel = 5,
        PointsPerLevel = 5,
        LeastPercent = 40,
        PercentPerPoint = 12;

    [Get("/api/bag/composite/list")]
    static object List(Call call)
    {
        var held = CardCase.Of(call, call.Uid).Scraps;
        return new
        {
            scrapLevel_0 = held[0],
            scrapLevel_1 = held[1],
            scrapLevel_2 = held[2],
        };
    }

    [Post("/api/bag/composite/makePreview")]
    static object Preview(Call call)
    {
        if (Read(call) is not { } scraps)
            return call.Refuse("606.001", "card.sixScraps");
        var (level, percentage) = BestOf(scraps);
        return new
        {
            costGold = PriceOf(level),
            maxRandData = new
            {
                percentage,
                room = 0,
                level,
            },
        };
    }

    [Post("/api/bag/composite/make")]
    static object Make(Call call)
    {
        var own = CardCase.Of(call, call.Uid);
        if (Read(call) is not { } scraps || scraps.Where((count, level) => own.Scraps[level] < count).Any())
            return call.Refuse("606.001", "card.sixScraps");
        var (level, percentage) = BestOf(scraps);
        // Taking the gold is the last step that can refuse, so a refusal leaves both scraps and
        // purse as they were.
        if (!call.Wallet.Take(Currency.Gold, PriceOf(level), "card"))
            return call.Refuse("606.002", "lucky.noGold");
        for (var i = 0; i < scraps.Length; i++)
            own.Scraps[i] -= scraps[i];
        // Next(100) gives 0 to 99, so 52 percent wins on 0 to 51. Draw may choose another room; it
        // is set back to 0, as the preview says.
        var card = Card.Draw(call, Card.FromScraps, call.Chance("cards").Next(100) < percentage ? level : level - 1) with { Room = 0 };
        own.Put(card);
        own.Keep(call, call.Uid);
        return new { reward = PropCards.Describe(call, [card]).First(), assetInfo = call.Wallet.Describe() };
    }

    /// <summary>The level that the card has with some luck, and with how much; without, it is one lower.</summary>
    static (int Level, int Percent) BestOf(int[] scraps)
    {
        // A scrap counts its level, 0 to 2, so six give 0 to 12 points. Six of level 1 give 6:
        // card level 2 + 1 = 3, at 40 + 1 * 12 = 52 percent.
        var points = scraps.Select(static (count, level) => count * level).Sum();
        return (2 + points / PointsPerLevel, LeastPercent + points % PointsPerLevel * PercentPerPoint);
    }

    static int PriceOf(int level) => (level - 1) * GoldPerLevel;

    /// <summary>How many of each level were laid down; nothing unless they are six.</summary>
    static int[]? Read(Call call)
    {
        var scraps = new int[CardCase.ScrapLevels];
        foreach (var laid in call.Body.Maps("scrapIdList"))
        {
            var level = Array.IndexOf(["scrapLevel_0", "scrapLevel_1", "scrapLevel_2"], laid.Text("scrapId"));
            // A missing or unreadable count reads as -1 and is refused here. Entries of the same
            // level add up.
            if (level < 0 || laid.Int("count") is not (> 0 and <= Needed and var count))
                return null;
            scraps[level] += count;
        }

        return scraps.Sum() == Needed ? scraps : null;
    }
}
