/*
 * Lets a player see the cards in his bag, clear their "new" marks, upgrade them for gold and spend
 * one on a spin. Each path loads the player's CardCase, and those that change it write it back
 * with Keep. List, Look and Upgrade answer with the whole list, ordered by Sort and shaped by
 * Describe. Sort puts cards that fit the player's seat first and otherwise leaves their order
 * alone; without a seat it hands out the case's own list.
 */
namespace Zelk.PlayServer;

/// <summary>The cards themselves: looked at, made better, and played.</summary>
static class PropCards
{
    const int UpgradePercent = 60,
        UpgradeGold = 20;

    [Get("/api/bag/cardList")]
    static object List(Call call) => new { cardList = Describe(call, Sort(call, CardCase.Of(call, call.Uid))) };

    [Post("/api/bag/cleanLight")]
    static object Look(Call call)
    {
        var (own, which) = (CardCase.Of(call, call.Uid), call.Body.Map("condition"));
        if (call.Body.Text("group") == "cardPack")
        {
            var pack = own.Packs.FindIndex(one => one.Id == which.Text("groupId"));
            if (pack >= 0)
                own.Packs[pack] = own.Packs[pack] with { IsNew = false };
        }
        else
        {
            // A card is matched here by provider, game, level and room together, not by its group
            // id as in Upgrade and Pay. Nothing found gives -1, and the answer is then just the
            // unchanged list.
            var card = own.Cards.FindIndex(one =>
                one.Provider == which.Text("cardProvider")
                && one.GameId == which.Text("gameId")
                && one.Level == which.Int("level")
                && one.Room == which.Int("gameOption")
            );
            if (card >= 0)
                own.Cards[card] = own.Cards[card] with { IsNew = false };
        }

        own.Keep(call, call.Uid);
        return new { cardList = Describe(call, Sort(call, own)) };
    }

    /// <summary>A try that fails costs its gold, never the card.</summary>
    [Post("/api/bag/cardUpgrade")]
    static object Upgrade(Call call)
    {
        var own = CardCase.Of(call, call.Uid);
        if (own.Cards.Find(one => one.GroupId == call.Body.Text("groupId")) is not { } card || !card.CanGrow(call.Player))
            return call.Refuse("604.004", "card.cannotGrow");
        // Comes after the check of the card, so a card that can't grow costs nothing, and before
        // the draw, so a failed try is paid for too.
        if (!call.Wallet.Take(Currency.Gold, UpgradeGold, "card"))
            return call.Refuse("604.003", "b300");
        // Next(100) gives 0 to 99, so 0 to 59 succeed: 60 in 100. The better card has a count of 1
        // because one copy is raised, however many the stack holds.
        var (success, better) = (
            call.Chance("cards").Next(100) < UpgradePercent,
            card with
            {
                Level = card.Level + 1,
                Count = 1,
                IsNew = true,
            }
        );
        // A failed try leaves the case as it was, so there is nothing to keep.
        if (success)
        {
            own.TakeOne(card);
            own.Put(better);
            own.Keep(call, call.Uid);
        }

        var cards = Sort(call, own);
        // The index must come from the same sorted list that is sent. It points to the better card
        // after a success, else to the one that was tried.
        var currentIdx = cards.FindIndex(one => one.GroupId == (success ? better : card).GroupId);
        return new
        {
            cardList = Describe(call, cards),
            currentIdx,
            success,
            assetInfo = call.Wallet.Describe(),
        };
    }

    /// <summary>Pays a spin with a card. It goes in the same step as the spin is played, so that none is lost without one.</summary>
    public static bool Pay(Call call, Seat seat, string groupId, long bet)
    {
        // The bet must be exactly the card's bet at its present level, and the card must fit the
        // seat. False means that nothing was taken.
        var own = CardCase.Of(call, call.Uid);
        if (own.Cards.Find(one => one.GroupId == groupId) is not { } card || !card.IsFor(seat) || card.BetAt(card.Level) != bet)
            return false;
        own.TakeOne(card);
        own.Keep(call, call.Uid);
        return true;
    }

    [Shines("bag")]
    static bool HasNews(Call call) =>
        CardCase.Of(call, call.Uid) is var own
        && (own.Cards.Exists(static card => card.IsNew) || own.Packs.Exists(static pack => pack.IsNew));

    /// <summary>Whoever sits at a machine finds first what he can play there.</summary>
    static List<Card> Sort(Call call, CardCase own) =>
        Seats.Of(call, call.Uid) is { } seat ? [.. own.Cards.OrderByDescending(card => card.IsFor(seat))] : own.Cards;

    /// <summary>
    /// A card that can't grow shows its present bet as the upgrade bet, with probability and gold
    /// 0. The query runs only when it is enumerated.
    /// </summary>
    public static IEnumerable<object> Describe(Call call, IEnumerable<Card> cards) =>
        from card in cards
        let canGrow = card.CanGrow(call.Player)
        select new
        {
            groupId = card.GroupId,
            gameId = card.GameId,
            count = card.Count,
            cardProvider = card.Provider,
            cardProviderName = call.Say($"card.kind.{card.Provider}"),
            gameType = "slot",
            gameOption = card.Room,
            gameOptionName = call.Say($"hall{card.Room}"),
            level = card.Level,
            bet = card.BetAt(card.Level),
            upgradeBet = card.BetAt(canGrow ? card.Level + 1 : card.Level),
            upgradeProbability = canGrow ? UpgradePercent : 0,
            upgradeGold = canGrow ? UpgradeGold : 0,
            isNew = card.IsNew,
            description = call.Say("card.about"),
        };
}
