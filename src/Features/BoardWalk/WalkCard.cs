/// <summary>Says in words what the card that was drawn has done, or that it could do nothing.</summary>
public sealed class WalkCard(MonopolyChanceCardManager cards, WalkNews news)
{
    /// <summary>
    /// MonopolyUIController compares the drawn card with these two. It starts a walk for Move
    /// without calling Tell, and adds the offer of a ride after Tell for Tram.
    /// </summary>
    public const string Move = "chance01",
        Tram = "chance02";

    /// <summary>
    /// Call this before the first Tell: the manager's outcomes reach the news only through the
    /// handlers tied here. It returns the card itself, so the call can be chained to the
    /// constructor.
    /// </summary>
    public WalkCard Follow()
    {
        // The values of these three events are dropped, as a fixed text is said for each.
        cards._OnPropsFreezeRemaining.To(this, static (c, _) => c.Say("walk.gulls"));
        cards._OnBankruptcySellLand.To(this, static (c, _) => c.Say("walk.stormSold"));
        cards._OnBankruptcy.To(this, static (c, _) => c.Say("walk.stormAll"));
        // These four bring their finished text along, so it is shown as it comes, without a lookup
        // in Wording.
        foreach (var told in (StringEvent[])[cards._OnSellLandMsg, cards._OnRewardToken, cards._OnProps, cards._OnGetToken])
            told.To(news, static (n, text) => n.Say("🃏", text));
        // Each pair ties an event without a value to its text; key is a fresh variable in every
        // round, so each handler keeps its own.
        foreach (
            var (told, key) in ((SceneEvent, string)[])
                [
                    (cards._OnTimePlus, "walk.longer"),
                    (cards._OnTimeMinus, "walk.shorter"),
                    (cards._OnSellLandFail, "walk.noSale"),
                    (cards._OnRewardFail, "walk.noFeast"),
                    (cards._OnPropsFail, "walk.noThing"),
                    (cards._OnGetTokenFail, "walk.noPurse"),
                    (cards._OnTimeMinusFail, "walk.noRain"),
                    (cards._OnTimePlusFail, "walk.noSun"),
                ]
        )
            told.To(() => Say(key));
        return this;
    }

    /// <summary>One lies where the player stands.</summary>
    public void Offer() => news.Say("🃏", Wording.Of("walk.cardHere"), Wording.Of("walk.draw"), cards.CheckPlayerStatus);

    public void Tell(string card)
    {
        cards.SetChanceFateData();
        switch (card)
        {
            case Tram:
                // It waits at the place.
                break;
            case "chance03":
                cards.PlayPropsFreezeRemaining();
                break;
            case "chance04":
                // The storm is announced first, so that the news of land sold or lost, if the
                // check raises it, comes after.
                Say("walk.storm");
                cards.CheckBankruptcy();
                break;
            case "chance05":
                Say("walk.back");
                break;
            case "chance06":
                Say("walk.pause");
                break;
            case "chance07":
                cards.SellMyLand();
                break;
            case "chance08":
                cards.GetRewardToken();
                break;
            case "chance09":
                cards.ShowGetProps();
                break;
            case "chance10":
                cards.ShowGetToken();
                break;
            case "chance11":
                cards.ShowReduceLandTime();
                break;
            case "chance12":
                cards.ShowGetLandTime();
                break;
            default:
                // Cards without a case end here, and so would Move.
                news.Stroll();
                break;
        }
    }

    void Say(string key) => news.Say("🃏", Wording.Of(key));
}
